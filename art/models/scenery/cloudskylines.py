"""What stands at the end of the streets in Cloud Works' other quarters. One sees it only from the front."""
from math import cos, radians, sin

from kit import colour, star
from workshop import around, circle, toy_model
from workshop import palette as paint

from .cloudworks import BRASS, CITY_BANK, CITY_SHADE
from .facade import archway
from .rainmakers import wool_ball
from .sky import landmark_bank

ROSE = colour('F2608E', 0.1)
SEA_GREEN = colour('25A8A0', 0.1)
PLUM = colour('8A5CD8', 0.1)
SUNNY = colour('FFC04A', 0.1)
INDIGO = colour('4A4FC0', 0.2)


def bobbin(toy, at, radius, height, thread):
    """A bobbin with its thread."""
    with toy.moved(*at):
        for z in (0, height):
            toy.drum(radius * 1.3, 2, (0, 0, z), paint.PALE_WOOD, 14, 0.4, light=1)
        wound = [(radius * (1 + 0.1 * (i % 2)), 1 + (height - 2) * i / 8) for i in range(9)]
        toy.turned(wound, (0, 0, 0), paint.bands((thread, paint.lighter(thread, 0.2)), (height - 2) / 8, 1), 12, light=1)


@toy_model('Scenery/WoolHill', reach=4, far=False)
def wool_hill(toy):
    """the skyline of the weavers: a ball of wool as large as a hill, with its needles, between bobbins"""
    landmark_bank(toy, CITY_BANK, CITY_SHADE)
    for side in (-1, 1):
        toy.rod((side * 15, 5, 4), (-side * 19, 5, 47), 1.1, paint.PALE_WOOD, 6, light=1)
        toy.ball(2.8, (-side * 19, 5, 47), paint.RED, 2, light=1)
    with toy.moved(0, 2, 15.6):
        wool_ball(toy, 17, ROSE, paint.lighter(ROSE, 0.45))
    for x, radius, height, thread in ((-28, 5.4, 17, SEA_GREEN), (29, 5.8, 21, PLUM), (-43, 4.2, 9, SUNNY), (43, 4, 10, SEA_GREEN)):
        bobbin(toy, (x, 0, -2), radius, height, thread)
    toy.pipe([(11, -13, 5), (17, -14, 2), (22, -12, 6), (26, -9, 3), (32, -9, 4)], 0.8, ROSE, 5, 3, light=1)


@toy_model('Scenery/KiteCastle', reach=4, far=False)
def kite_castle(toy):
    """the skyline of the makers of kites: a kite as large as a castle, over the tents in which it was made"""
    landmark_bank(toy, CITY_BANK, CITY_SHADE)
    for x, radius, height, coat in ((0, 9, 7, SEA_GREEN), (-19, 7, 8, ROSE), (19, 7.4, 9, SUNNY), (-35, 5.4, 5, PLUM), (35, 5.4, 5, ROSE)):
        toy.turned([(radius * 0.86, -6), (radius * 0.86, height * 0.6)], (x, 0, 0), paint.WHITE, 12, light=1)
        toy.turned([(radius, 0), (radius * 0.45, height * 0.55), (0, height * 1.25)], (x, 0, height * 0.6), paint.gores((coat, paint.WHITE), 12), 12,
                   light=1)
        toy.patch(archway(radius * 0.5, radius * 0.6), (x, -radius * 0.9, -1), INDIGO)
    with toy.moved(0, 0, 33, ry=12):
        for side, upper, lower in ((-1, ROSE, SUNNY), (1, SUNNY, SEA_GREEN)):
            toy.slab([(0, 15), (side * 15, 2), (0, 2)], 0.8, (0, 0, 0), upper, light=1)
            toy.slab([(0, -18), (side * 15, 2), (0, 2)], 0.8, (0, 0, 0), lower, light=1)
        for side in (-1, 1):
            toy.patch(circle(1.3, 10), (side * 4, -0.6, 4), paint.INK)
        toy.pipe([(-4.4, -0.8, -0.6), (0, -0.8, -3.4), (4.4, -0.8, -0.6)], 0.55, paint.INK, 5, 3, light=1)
    toy.pipe([(0, 1, 33), (-3, 1, 22), (-2, 1, 11)], 0.35, paint.WHITE, 4, 3, light=1)
    tail = [(3.8, 0, 15.4), (10, 0, 13), (17, 0, 17), (24, 0, 23), (32, 0, 22), (39, 0, 27)]
    toy.pipe(tail, 0.4, paint.WHITE, 5, 3, light=1)
    for i, (x, _, z) in enumerate(tail[1:]):
        for side in (-1, 1):
            toy.slab([(0, 0), (side * 3.2, 2), (side * 3.2, -2)], 0.5, (x, -0.6, z), (ROSE, SUNNY, SEA_GREEN)[i % 3], light=1)
    for x, z, size, coat in ((-29, 29, 5, SEA_GREEN), (-41, 19, 4, SUNNY)):
        with toy.moved(x, 0, z, ry=-18):
            toy.slab([(0, size), (size * 0.8, 0), (0, -size * 1.3), (-size * 0.8, 0)], 0.6, (0, 0, 0), coat, light=1)


@toy_model('Scenery/StarGlass', reach=4, far=False)
def star_glass(toy):
    """the skyline of the polishers of stars: a telescope as large as a tower looks out of its dome, for stars to fetch"""
    landmark_bank(toy, CITY_BANK, CITY_SHADE)
    for x, radius, height, coat in ((-25, 7, 8, PLUM), (26, 7.6, 10, SEA_GREEN), (-42, 5, 4, SEA_GREEN), (42, 5, 4, PLUM), (0, 14, 13, INDIGO)):
        toy.turned([(radius, -6), (radius, height)], (x, 0, 0), paint.lighter(coat, 0.2), 16, light=1)
        toy.hoop(radius, 0.8, (x, 0, height), BRASS, 16, 4, light=1)
        roof = [(radius * cos(radians(up)), radius * sin(radians(up))) for up in (0, 25, 50, 72, 90)]
        toy.turned(roof, (x, 0, height), paint.gores((coat, SUNNY), 12), 24, light=1)
        for _, angle in around(8, 22.5):
            if cos(radians(angle)) > 0:
                with toy.moved(x, 0, 0, rz=angle):
                    toy.patch(archway(radius * 0.36, radius * 0.55), (0, -radius - 0.2, height * 0.3), colour('FFE08A', 0))
    with toy.moved(2, -6, 21, ry=34):
        toy.turned([(4, -5), (4, 9), (5, 9.4), (5, 20), (6.2, 20.4), (6.2, 24), (4.8, 24)], (0, 0, 0), paint.bands((BRASS, ROSE), 7, 2), 14, light=1)
        toy.ball((4.8, 4.8, 1), (0, 0, 23.6), paint.GLINT, 2, light=1)
    for x, z, size, turn in ((-14, 43, 5.4, 12), (-31, 32, 4, -14), (32, 42, 3.6, 10), (-43, 20, 3, 8), (41, 24, 3.4, -12)):
        toy.cushion(star(size), 2, (x, 0, z), paint.LIGHT_GOLD, 1, turn=(0, turn, 0), light=1)
