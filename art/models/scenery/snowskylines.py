"""What stands at the end of the streets in Snowglobe Valley's other quarters. One sees it only from the front."""
from kit import colour, star
from workshop import around, arc, toy_model
from workshop import palette as paint
from workshop.trimmings import flag

from .facade import archway
from .sky import DEPTH, foothills

SNOW = colour('FFFFFF', 0)
SHADE = colour('A8BCEC', 0)
FIR = colour('2F9C84', 0)
FIR_TIP = colour('7CD0B4', 0)
CORAL = colour('F2604C', 0.1)
TEAL = colour('2FA8B4', 0.1)
SUNNY = colour('FFC63E', 0.1)
WINDOW = colour('FFE08A', 0)
ICE = colour('C4DCFA', 0)
WALL = colour('9CC0F0', 0)


def snow_hills(toy, hills):
    """Round white hills, given as (x, y, radius, height), and more before the landmark's foot."""
    foothills(toy, paint.fade(SHADE, SNOW, -22, 4), 0)
    for x, y, radius, height in hills:
        toy.turned([(radius * 1.1, DEPTH), (radius, -10), (radius * 0.8, height * 0.55), (radius * 0.42, height * 0.9), (0, height)], (x, y, 0),
                   paint.fade(SHADE, SNOW, -6, height * 0.7), 16, light=1)


def fir(toy, at, size, baubles=0):
    """A fir in four tiers, with snow on each."""
    with toy.moved(*at, scale=size):
        toy.turned([(1.6, -4), (1.4, 4)], (0, 0, 0), paint.WOOD, 8, light=1)
        for i, (radius, z) in enumerate(((12, 3), (9.6, 11), (7.2, 19), (4.8, 27))):
            toy.turned([(radius * 0.5, -0.6), (radius, 0), (radius * 0.2, 12)], (0, 0, z), paint.fade(FIR, FIR_TIP, 0, 12), 11, light=1)
            toy.hoop(radius * 0.97, 0.6, (0, 0, z + 0.3), SNOW, 11, 3, light=1)
            for j, angle in around(baubles, 20 * i):
                with toy.moved(0, 0, z + 3, rz=angle):
                    toy.ball(1.25, (0, -radius * 0.82, 0), (CORAL, SUNNY, TEAL, paint.PINK)[(i + j) % 4], 1, light=1)


@toy_model('Scenery/GiantFir', reach=4, far=False)
def giant_fir(toy):
    """the skyline of the cabins: a fir in its best, as tall as a mountain, over the roofs of a village"""
    snow_hills(toy, ((0, 8, 30, 4), (-36, 10, 26, 12), (38, 10, 28, 16), (-66, 8, 20, 7), (68, 8, 20, 9)))
    fir(toy, (0, 4, 4), 1.06, 9)
    toy.cushion(star(5), 2, (0, 3, 47), paint.LIGHT_GOLD, 1, light=1)
    for x, z, size in ((-46, 10, 0.36), (-27, 10, 0.42), (30, 14, 0.4), (49, 12, 0.46), (-66, 6, 0.3), (67, 8, 0.32)):
        fir(toy, (x, 2, z), size)
    for x, z, coat, roof in ((-17, 0, SUNNY, CORAL), (18, 0, CORAL, TEAL), (-36, 2, TEAL, SUNNY), (39, 3, SUNNY, CORAL)):
        toy.block((8.6, 6, 14), (x, -20, z - 2), coat, light=1)
        toy.slab([(-6.4, 0), (6.4, 0), (0, 6)], 8, (x, -20, z + 5), roof, light=1)
        toy.slab([(-3.2, 3.1), (3.2, 3.1), (0, 6.2)], 8.6, (x, -20, z + 5), SNOW, light=1)
        toy.patch(archway(3, 3.4), (x, -23.2, z), WINDOW)
        toy.ball((14, 5, 9), (x, -25, z - 10), SNOW, 3, light=1)


@toy_model('Scenery/TownGlobe', reach=4, far=False)
def town_globe(toy):
    """the skyline of the ice houses: a snow globe as large as a hill, with a town in it"""
    snow_hills(toy, ((0, 8, 34, 0), (-38, 10, 26, 14), (40, 10, 28, 18), (-66, 8, 20, 7), (68, 8, 20, 9)))
    toy.turned([(18, DEPTH), (18, -4), (16, -3), (14.6, 4), (15.4, 5), (15.4, 7)], (0, 0, 0), CORAL, 20, light=1)
    toy.hoop(15.6, 1, (0, 0, 6), SUNNY, 20, 4, light=1)
    toy.ball(19, (0, 0, 24), paint.fade(colour('F4FBFF', 0.2), colour('6CB4F4', 0.2), -14, 16), 4, light=1)
    drift = [(-13.6, 0), *arc(13.6, 180, 360, 12)]
    toy.slab([(x, z * 0.5) for x, z in drift], 1, (0, -18.4, 17), SNOW, light=1)
    for x, width, height, coat, roof in ((-7, 5.4, 7, SUNNY, CORAL), (0, 6, 12, paint.WHITE, TEAL), (7, 5.4, 8, paint.ROSE, paint.BLUE)):
        toy.block((width, 1, height), (x, -19, 16 + height / 2), coat, light=1)
        toy.slab([(-width * 0.68, 0), (width * 0.68, 0), (0, width * 0.9)], 1.2, (x, -19, 16 + height), roof, light=1)
        toy.patch(archway(width * 0.4, width * 0.5), (x, -19.6, 17 + height * 0.3), WINDOW)
    for x, z in ((-11, 30), (-5, 36), (4, 34), (11, 31), (-13, 23), (13.4, 24), (0, 39)):
        toy.ball(0.9, (x, -(19.4 ** 2 - x * x - (z - 24) ** 2) ** 0.5, z), SNOW, 1, light=1)


@toy_model('Scenery/SnowmanHill', reach=4, far=False)
def snowman_hill(toy):
    """the skyline of the snow forts: the largest snowman of all, behind the walls that were built for him"""
    snow_hills(toy, ((0, 10, 30, 2), (-38, 12, 26, 14), (40, 12, 28, 18), (-66, 8, 20, 7), (68, 8, 20, 9)))
    body = paint.fade(SHADE, SNOW, -14, 4)
    toy.ball((19, 15, 17), (0, 2, 4), body, 4, light=1)
    toy.ball((13, 12, 12), (0, 0, 26), paint.fade(SHADE, SNOW, -10, 0), 4, light=1)
    toy.hoop(10.6, 2, (0, 0, 17.4), CORAL, 18, 6, light=1)
    toy.slab([(-2.2, 0), (2.2, 0), (3, -12), (-1.6, -12)], 1.4, (7, -13.4, 17), CORAL, light=1)
    for side in (-1, 1):
        toy.ball((1.5, 0.8, 1.9), (side * 4.4, -11, 29), paint.INK, 2, light=1)
        toy.ball((1.9, 0.7, 1.2), (side * 7.4, -9.8, 25), paint.PINK, 2, light=1)
        toy.pipe([(side * 15, 0, 12), (side * 25, -1, 19), (side * 31, -1, 27)], 1.1, paint.WOOD, 5, 2, light=1)
        toy.ball(3.4, (side * 31.4, -1, 28.4), TEAL, 2, light=1)
    toy.pipe([(-4, -11.6, 23.4), (0, -12.4, 21.6), (4, -11.6, 23.4)], 0.6, paint.INK, 5, 3, light=1)
    toy.turned([(1.9, 0), (0, 8)], (0, -11, 26.4), paint.ORANGE, 8, turn=(80, 0, 0), light=1)
    toy.turned([(12.4, 0), (12.8, 1.4), (12.4, 3)], (0, 0, 33), paint.lighter(TEAL, 0.4), 18, light=1)
    toy.turned([(11.4, 0), (9.6, 5.4), (4, 9.6), (0, 10.4)], (0, 0, 35.6), paint.gores((TEAL, SUNNY), 12), 24, light=1)
    toy.ball(3, (0, 0, 47.4), SNOW, 2, light=1)
    for x, width, height, coat in ((0, 54, 5, ICE), (-33, 14, 13, WALL), (33, 14, 14, WALL)):
        toy.block((width, 6, height + 16), (x, -19, height / 2 - 8), paint.fade(SHADE, coat, -16, 0), light=1)
        count = round(width / 4.7) | 1
        for i in range(0, count, 2):
            toy.block((width / count, 7, 3.4), (x + (i - (count - 1) / 2) * width / count, -19, height + 1.7), SNOW, light=1)
    for side, coat in ((-1, CORAL), (1, TEAL)):
        toy.patch(archway(5, 6), (side * 33, -22.2, 2), paint.BLUE)
        flag(toy, (side * 33, -19, 17), 11, coat)
    toy.ball((64, 5, 9), (0, -25, -11), SNOW, 4, light=1)
