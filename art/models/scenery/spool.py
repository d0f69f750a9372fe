"""The Great Spool, from which the road unrolls."""
from math import pi

from mathutils import Vector

from kit import colour, star
from workshop import SIDEWAYS, spin, toy_model, travel
from workshop import palette as paint

RADIUS, ROAD, KERB = 2.2, 2.5, 0.45
REPEATS = 8
PERIOD = 2 * pi * RADIUS / REPEATS
ASPHALT = colour('7F86B8', 0.05)


def _lawn(toy):
    """A green that stays level under the road and falls away behind the spool and to the sides."""
    def height(x, y):
        return -max(0, abs(x) - 4) ** 2 / 34 - max(0, y - 3) ** 2 / 30 - 0.12

    xs, ys = [-15 + i * 1.5 for i in range(21)], [-21 + i * 1.5 for i in range(24)]
    points = [(x, y, height(x, y)) for y in ys for x in xs]
    wide = len(xs)
    faces = [(i, i + 1, i + wide + 1, i + wide) for row in range(len(ys) - 1) for i in range(row * wide, row * wide + wide - 1)]
    toy.add(([Vector(point) for point in points], faces), (0, 0, 0), paint.GRASS, light=1, shades=False)


def _reel(toy):
    """The drum with the road wound round it, between two striped discs."""
    def belt(start, end, radius, colours):
        toy.turned([(radius - 0.2, start), (radius, start), (radius, end), (radius - 0.2, end)], (0, 0, 0), colours, 8 * REPEATS, light=1)

    with toy.moved(ry=90):
        belt(-ROAD, ROAD, RADIUS, ASPHALT)
        for side in (-1, 1):
            middle = side * (ROAD + KERB / 2)
            belt(middle - KERB / 2, middle + KERB / 2, RADIUS + 0.13, paint.gores((paint.RED, paint.WHITE), 4 * REPEATS))
            belt(side * ROAD / 3 - 0.07, side * ROAD / 3 + 0.07, RADIUS + 0.02, paint.gores((paint.WHITE, ASPHALT), 2 * REPEATS))
            disc = side * (ROAD + KERB + 0.42)
            toy.drum(RADIUS + 0.75, 0.7, (0, 0, disc), paint.gores((paint.YELLOW, paint.ORANGE), 2 * REPEATS), 8 * REPEATS, 0.16, light=0.9)
            toy.hoop(RADIUS + 0.72, 0.15, (0, 0, disc - side * 0.3), paint.WHITE, 4 * REPEATS, light=1)
    for i in range(REPEATS):
        with toy.moved(rx=360 / REPEATS * i):
            toy.patch(star(0.42), (0, 0, RADIUS + 0.05), paint.YELLOW, turn=(-90, 0, 0))


def _stretch(toy):
    """The unrolled road, with a painted star in each period. It is one period longer than what is seen, so that it can move by one."""
    length = 20
    middle = PERIOD - length / 2
    toy.block((2 * ROAD, length, 0.1), (0, middle, -0.05), ASPHALT, light=1)
    count = round(length / PERIOD * 4)
    for i in range(count // 4):
        toy.patch(star(0.42), (0, PERIOD * (0.5 - i), 0.03), paint.YELLOW, turn=(-90, 0, 0))
    for side in (-1, 1):
        for i in range(count):
            along = PERIOD - (i + 0.5) * PERIOD / 4
            toy.block((KERB, PERIOD / 4, 0.26), (side * (ROAD + KERB / 2), along, 0), (paint.RED, paint.WHITE)[i % 2], light=1)
            if i % 4 == 0:
                toy.block((0.14, PERIOD / 2, 0.02), (side * ROAD / 3, along, 0.01), paint.WHITE, light=1)


@toy_model('Scenery/GreatSpool', reach=0.8, far=False, loop=PERIOD / 3.4)
def great_spool(toy):
    """the title's giant reel, from which the road comes out towards the player; its drum is 5.6 high"""
    _lawn(toy)
    with toy.part('Stretch', (0, 0, 0), travel((0, 0, 0), (0, -PERIOD, 0))):
        _stretch(toy)
    with toy.part('Reel', (0, 0, RADIUS), spin('x', -1 / REPEATS)):
        _reel(toy)
    for side in (-1, 1):
        x = side * (ROAD + KERB + 1.25)
        for lean in (-1, 1):
            toy.rod((x, lean * 1.7, -0.4), (x, 0, RADIUS), 0.3, paint.BLUE, 10)
        toy.drum(0.75, 0.8, (x, 0, RADIUS), paint.RED, 20, 0.14, turn=SIDEWAYS)
        toy.ball(0.5, (x, 0, RADIUS + 0.95), paint.GOLD, 3, light=0.9)
