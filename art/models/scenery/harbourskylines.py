"""What stands at the end of the streets in Windy Harbour's other quarters. One sees it only from the front."""
from math import cos, radians, sin

from kit import colour, star
from workshop import rectangle, toy_model
from workshop import palette as paint

from .sky import DEPTH

SURF = colour('E4FBFF', 0.2)
DEEP_SEA = colour('3A9CD8', 0.3)
WHALE = colour('4C8CE6', 0.2)
BELLY = colour('F4F7FF', 0.1)
SHELL = (colour('FF9DB8', 0.2), colour('FFD9C8', 0.2))


def swell(toy, at, wide):
    """A wave with foam on it, on which something floats; it goes down as far as one sees from a hilltop."""
    with toy.moved(*at, scale=(wide / 10, 1, 1)):
        toy.turned([(11.4, DEPTH), (11, -5), (10, -2)], (0, 0, 0), DEEP_SEA, 12, light=1)
        toy.turned([(10.4, -2.6), (9.6, -0.4), (0, 0)], (0, 0, 0), SURF, 12, light=1)


def sails(toy, x, height, wide, cloths):
    """A mast with three sails and a pennant."""
    toy.rod((x, 0, 2), (x, 0, height + 5), 0.8, paint.WOOD)
    for level in range(3):
        half, low, tall = wide * (1 - level * 0.2) / 2, 11 + level * (height - 10) / 3, (height - 10) / 3.5
        toy.slab([(-half, 0), (0, 1.4), (half, 0), (half * 0.84, tall), (-half * 0.84, tall)], 1, (x, -1.6, low), cloths[level % 2], light=1)
    toy.slab([(0, 0), (7, 1.7), (0, 3.4)], 0.4, (x, 0, height + 2), paint.YELLOW, light=1)


@toy_model('Scenery/TallShip', reach=4, far=False)
def tall_ship(toy):
    """the skyline of the boathouses: a ship as large as a castle, and boats round it"""
    swell(toy, (0, 0, -2), 38)
    toy.slab([(-31, 13), (-25, -3), (22, -3), (33, 14), (24, 12), (20, 7), (-14, 6), (-18, 12)], 12, (0, 0, 0), paint.BRICK, light=1)
    toy.slab([(-29.6, 9.4), (-28.4, 6), (27.6, 6), (30, 9.4)], 12.6, (0, 0, -2.6), paint.CREAM, light=1)
    for x in range(-20, 24, 8):
        toy.patch(rectangle(2.6, 2.6), (x, -6.6, 1), paint.LAMPLIGHT)
    toy.rod((30, 0, 13), (45, 0, 21), 0.8, paint.WOOD)
    sails(toy, -16, 42, 17, (paint.WHITE, paint.RED))
    sails(toy, 2, 54, 21, (paint.RED, paint.WHITE))
    sails(toy, 19, 40, 15, (paint.WHITE, paint.RED))
    for x, size, cloth in ((-62, 1.2, paint.YELLOW), (64, 1.4, paint.TEAL)):
        swell(toy, (x, 2, -2), 14)
        with toy.moved(x, 2, 0, scale=size):
            toy.slab([(-8, 4), (-5, -2), (5, -2), (8.4, 4.4)], 5, (0, 0, 0), paint.WHITE, light=1)
            toy.slab([(-6.4, 0), (0, 0), (0, 17)], 0.6, (-0.4, 0, 5), cloth, light=1)
            toy.slab([(0, 0), (5.4, 0), (0, 13)], 0.6, (0.8, 0, 5), paint.WHITE, light=1)


@toy_model('Scenery/ShellPalace', reach=4, far=False)
def shell_palace(toy):
    """the skyline of the shells: a scallop with its pearl, as large as a castle, between towers of sea snails"""
    swell(toy, (0, 0, -2), 36)
    toy.turned([(26, -4), (20, 1), (0, 3)], (0, 0, 0), paint.SAND, 14, light=1)
    for i in range(9):
        angle = radians(-68 + i * 17)
        reach = 35 - abs(i - 4) * 1.7
        tip = (reach * sin(angle), 4, 4 + reach * cos(angle))
        toy.pipe([(0, 3, 3), (tip[0] * 0.55, 4.6, 4 + (tip[2] - 4) * 0.55), tip], [1.6, 4, 5.2], SHELL[i % 2], 8, 1, light=1)
    toy.ball(7.4, (0, -6, 9), paint.WHITE, 3, light=1)
    toy.ball((1.9, 0.6, 2.4), (-2.6, -12.6, 12), paint.GLINT, 2, light=1)
    for side, height, skin in ((-1, 30, colour('C9A2F6', 0.2)), (1, 25, colour('FFD36A', 0.2))):
        with toy.moved(side * 44, 4, 0, ry=side * -5):
            toy.turned([(13, DEPTH), (13, -4), (11, 0)], (0, 0, 0), paint.SAND, 10, light=1)
            for ring in range(5):
                size = 10 - ring * 1.8
                toy.ball((size, size, size * 0.62), (0, 0, 4 + ring * height / 5.4), (skin, paint.lighter(skin, 0.4))[ring % 2], 2, light=1)
            toy.cushion(star(4.4), 1.4, (0, -1, height + 5), paint.RED, 1, light=1)


@toy_model('Scenery/WhaleIsle', reach=4, far=False)
def whale_isle(toy):
    """the skyline of the beacons: a whale that carries a little town on its back"""
    swell(toy, (0, 0, -3), 50)
    toy.ball((34, 13, 17), (-4, 0, 4), WHALE, 4, light=1)
    toy.ball((29, 11, 8), (-8, -3.4, -3), BELLY, 4, light=1)
    toy.pipe([(20, 0, 4), (34, 0, 7), (41, 0, 17), (42, 0, 25)], [11, 7, 4, 2.6], WHALE, 8, 2, light=1)
    for side in (-1, 1):
        toy.ball((8.4, 2.6, 3.4), (42 + side * 7, 0, 28), WHALE, 3, turn=(0, side * -24, 0), light=1)
    toy.ball((2.6, 1, 3.2), (-24, -8.8, 11.5), paint.INK, 3, light=1)
    toy.ball(1, (-24.8, -9.9, 12.9), paint.WHITE, 2, light=1)
    toy.ball((3, 1, 1.8), (-18.6, -11.3, 7.4), paint.PINK, 2, light=1)
    for i in range(5):
        toy.turned([(4 - i * 0.35, i * 5), (3.65 - i * 0.35, i * 5 + 5)], (8, 0, 18), (paint.TEAL, paint.WHITE)[i % 2], 10, light=1)
    toy.ball(2.4, (8, 0, 44.4), paint.LAMPLIGHT, 2, light=1)
    toy.turned([(3.8, 0), (0, 5)], (8, 0, 46), paint.RED, 10, light=1)
    for x, z, wall, roof in ((-7, 19.4, paint.WHITE, paint.BLUE), (-0.4, 19.8, paint.ROSE, paint.RED), (16.6, 16.4, paint.CREAM, paint.TEAL)):
        toy.block((5.4, 5, 9), (x, -2, z + 3), wall, light=1)
        toy.slab([(-3.5, 0), (3.5, 0), (0, 4.2)], 5.6, (x, -2, z + 7.5), roof, light=1)
        toy.patch(rectangle(1.7, 2.2), (x, -4.6, z + 4.4), paint.BLUE)
    for side in (-1, 1):
        toy.pipe([(-22, 0, 16), (-22 + side * 1.4, 0, 29), (-22 + side * 7, 0, 34), (-22 + side * 10.4, 0, 28)], [1.2, 1.8, 2.2, 1.4], SURF, 6, 2, light=1)
