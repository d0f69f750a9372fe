"""What one sees through the glass of the tunnel under the sea."""
from math import atan2, cos, degrees, pi, sin

from kit import colour
from workshop import arc, around, swing, toy_model, travel
from workshop import palette as paint


# High enough for the camera behind a hero who has grown.
HULL = (9.4, 20)


@toy_model('Scenery/HullRib', colour('F0B23C', 0.7), None, reach=1, grounded=False)
@toy_model('Scenery/HullRibShells', colour('FF9CBE', 0.5), paint.CREAM, reach=1, grounded=False)
def hull_rib(toy, metal, shells):
    """spans the road inside the glass tube: a rib with lamps, or with shells"""
    path = [(x, 0, z) for x, z in arc(HULL, 0, 180, 14)]
    toy.pipe(path, 0.5, metal, 6, 1, up=(0, 1, 0), round_ends=False, light=0.95)
    if shells:
        fan = [(-0.35, -1.1), (0.35, -1.1), *arc(1.25, 15, 165, 6)]
        for i, (x, _, z) in enumerate(path[1:-1]):
            toy.slab(fan, 0.4, (x * 0.97, -0.55, z - 0.2), (shells, paint.YELLOW)[i % 2], light=1)
        return
    with toy.glowing():
        for x, _, z in path[2:-2:2]:
            toy.ball(0.5, (x * 0.95, -0.3, z - 0.7), paint.LAMPLIGHT, 2, light=1)


@toy_model('Scenery/GlassHull', far=False, grounded=False)
def glass_hull(toy):
    """24 m of a glass tube round the road"""
    outline = [*arc(HULL, 0, 180, 14)]
    for (ax, az), (bx, bz) in zip(outline, outline[1:]):
        length = ((bx - ax) ** 2 + (bz - az) ** 2) ** 0.5
        with toy.moved((ax + bx) / 2, 0, (az + bz) / 2):
            toy.block((length + 0.05, 24, 0.08), (0, 0, 0), paint.GLINT, turn=(0, -degrees(atan2(bz - az, bx - ax)), 0), light=1)


def _coral(toy, paints):
    """a branching coral"""
    for i, angle in around(5, 20):
        lean = 0.5 + 0.25 * (i % 2)
        x, y = cos(angle * pi / 180), sin(angle * pi / 180)
        height = 3.2 + 0.8 * (i % 3)
        toy.pipe([(0, 0, 0), (x * lean, y * lean, height * 0.5), (x * lean * 2, y * lean * 2, height)], 0.42, paints[i % 2], 7, 3, light=0.85)
        toy.ball(0.62, (x * lean * 2, y * lean * 2, height), paints[(i + 1) % 2], 2, light=0.95)
    toy.ball((1.3, 1.3, 0.6), (0, 0, 0.2), paints[0], 2)


toy_model('Scenery/CoralPink', (paint.PINK, paint.ROSE))(_coral)
toy_model('Scenery/CoralOrange', (paint.ORANGE, paint.YELLOW))(_coral)
toy_model('Scenery/CoralPurple', (paint.PURPLE, paint.SKY))(_coral)


@toy_model('Scenery/SeaGrass', loop=3)
def sea_grass(toy):
    """tall weed that sways"""
    with toy.part('Blades', (0, 0, 0), swing('y', 7)):
        for i, angle in around(6):
            x, y = 0.5 * cos(angle * pi / 180), 0.5 * sin(angle * pi / 180)
            bend = (0.5, -0.4)[i % 2]
            toy.pipe([(x, y, 0), (x + bend, y, 2), (x - bend, y, 4), (x + bend, y, 5.5 + i % 3)], 0.24, (paint.GREEN, paint.LIME)[i % 2], 5, 3,
                     flat=0.4, light=0.85)


@toy_model('Scenery/FishSchool', far=False, grounded=False, loop=7)
def fish_school(toy):
    """five round fish that swim by"""
    for i, (y, z) in enumerate(((0, 0), (1.8, 1.1), (-1.6, 1.4), (0.4, 2.6), (-2.6, -0.4))):
        colours = (paint.YELLOW, paint.ORANGE) if i % 2 else (paint.TEAL, paint.YELLOW)
        with toy.part(f'Fish{i}', (i * 1.4, y, z), travel((-14, 0, 0), (14, 0, 0))):
            toy.ball((0.85, 0.4, 0.62), (0, 0, 0), colours[0], 3, light=0.95)
            toy.slab([(-0.7, 0), (-1.4, 0.5), (-1.25, 0), (-1.4, -0.5)], 0.1, (0, 0, 0), colours[1])
            for side in (-1, 1):
                toy.ball(0.12, (0.5, side * 0.34, 0.16), paint.INK, 2, light=1)
