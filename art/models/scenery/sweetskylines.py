"""What stands at the end of the streets in Biscuit Canyon's other quarters. One sees it only from the front."""
from math import cos, radians, sin

from kit import colour
from workshop import toy_model
from workshop import palette as paint
from workshop.trimmings import cane

from .biscuit import CHOCOLATE, CREAM, MILK_CHOCOLATE, SUGAR_HILLS
from .sky import DEPTH, foothills

GLASS = colour('C4E8FF', 0.2)
CHINA = colour('FFF6EC', 0.3)
BERRY = colour('FF8FB4', 0.1)
MINT = colour('8FE3C4', 0.1)
VANILLA = colour('FFE6AC', 0.1)
FLAVOURS = (BERRY, MINT, VANILLA, colour('B79CF0', 0.1))


def table(toy, cloth, hills=9):
    """The ground on which the landmark stands, behind hills of icing."""
    toy.turned([(25, DEPTH), (23, -8), (21, -6.4), (0, -6)], (0, 0, 0), cloth, 14, light=1)
    foothills(toy, SUGAR_HILLS, hills)


@toy_model('Scenery/SundaePalace', reach=4, far=False)
def sundae_palace(toy):
    """the skyline of the ice-cream parlours: a sundae between hills of ice cream"""
    table(toy, BERRY, 13)
    for i, (x, y, radius, height) in enumerate(((-38, 6, 16, 17), (39, 8, 18, 21), (-64, 4, 15, 11), (66, 4, 15, 13))):
        toy.turned([(radius * 1.3, DEPTH), (radius * 1.2, -8), (radius, height * 0.4), (radius * 0.7, height * 0.8), (0, height)],
                   (x, y, 0), FLAVOURS[i], 14, light=1)
        toy.ball((2.2, 2.2, 2), (x, y, height + 1), paint.RED, 2, light=1)
    toy.turned([(11, -6), (9, -5), (2.6, -3), (2.2, 2), (6, 5), (13.5, 14), (15.5, 21), (16.8, 22), (14, 22.4)], (0, 0, 0), GLASS, 18, light=1)
    for x, z, size, flavour in ((-6.6, 25, 9, BERRY), (6.8, 25.4, 8.8, MINT), (0, 35.6, 8.6, VANILLA)):
        toy.ball(size, (x, 0, z), flavour, 3, light=1)
        toy.hoop(size * 0.93, 1.3, (x, 0, z - size * 0.4), paint.lighter(flavour), 12, 4, light=1)
    toy.turned([(5.4, 0), (3.6, 2.6), (0, 4)], (0, 0, 42), CREAM, 10, light=1)
    toy.ball(2.7, (0, 0, 47.4), paint.RED, 3, light=1)
    with toy.moved(9, 2, 28, ry=24):
        cane(toy, (0, 0, 0), 1.1, 21, (paint.RED, paint.WHITE), 2.6, 6)
    toy.rod((-8, 2, 28), (-15, 2, 46), 1.7, paint.PALE_WOOD, 6)


@toy_model('Scenery/TeapotTower', reach=4, far=False)
def teapot_tower(toy):
    """the skyline of the teacups: a teapot as large as a castle, between towers of cups"""
    table(toy, CHINA)
    for i, (x, y, cups, size) in enumerate(((-40, 6, 2, 1.2), (41, 8, 2, 1.35), (-65, 4, 1, 1.25), (67, 4, 1, 1.4))):
        with toy.moved(x, y, 0, scale=size):
            toy.turned([(13, DEPTH), (11, -5), (0, -4.6)], (0, 0, 0), CHINA, 10, light=1)
            for level in range(cups):
                cup = FLAVOURS[(i + level) % 4]
                toy.turned([(4.4, -5), (8.4, 0), (9.4, 6), (0, 5)], (0, 0, 10.4 * level), cup, 11, light=1)
                toy.turned([(9.9, 5.2), (10, 6.4)], (0, 0, 10.4 * level), CHINA, 11, light=1)
    toy.turned([(9, -6), (10, -5), (15.4, 2), (17, 10), (15.4, 18), (10, 23.4), (8.6, 24)], (0, 0, 0), BERRY, 20, light=1)
    toy.hoop(17, 1, (0, 0, 10), CHINA, 20, 4, light=1)
    toy.turned([(10.4, 23), (10.4, 24.4), (7, 28), (2, 29.6)], (0, 0, 0), CHINA, 16, light=1)
    toy.ball(2.8, (0, 0, 31.6), paint.YELLOW, 2, light=1)
    toy.pipe([(-13, 0, 3), (-20, 0, 5), (-23, 0, 14), (-28, 0, 20)], 2.8, BERRY, 7, 2, light=1)
    toy.pipe([(14, 0, 19), (22, 0, 20), (25, 0, 12), (21, 0, 4), (14, 0, 3)], 1.7, BERRY, 6, 2, light=1)
    for angle in (-48, -16, 16, 48):
        x, y = 16.4 * sin(radians(angle)), -16.4 * cos(radians(angle))
        toy.ball((2.2, 1, 2.2), (x, y, 15), CHINA, 1, turn=(0, 0, angle), light=1)
        toy.ball((2.2, 1, 2.2), (x, y, 4.6), CHINA, 1, turn=(0, 0, angle), light=1)
    for x, z, size in ((-30, 27, 3.2), (-33, 33, 4), (-29, 40, 5), (-34, 47, 3.6)):
        toy.ball(size, (x, 0, z), paint.WHITE, 2, light=1)


@toy_model('Scenery/GumballTower', reach=4, far=False)
def gumball_tower(toy):
    """the skyline of the chocolate bars: a globe full of gumballs, between blocks of chocolate"""
    table(toy, CREAM, 2)
    for i, (x, y, width, height) in enumerate(((-39, 6, 24, 19), (40, 8, 26, 24), (-65, 4, 22, 11), (67, 4, 22, 13))):
        bar = (MILK_CHOCOLATE, CHOCOLATE)[i % 2]
        toy.block((width, 14, height - DEPTH), (x, y, (height + DEPTH) / 2), paint.darker(bar), light=1)
        for row in range(3):
            for column in (-1, 0, 1):
                toy.block((width * 0.29, 2, 6), (x + column * width / 3, y - 7, height - 4.2 - row * 7.4), bar, light=1)
        paper, edge = ((paint.TEAL, paint.PINK), (paint.PURPLE, paint.YELLOW))[i % 2], height - 8.6
        toy.block((width + 1.4, 17, edge - DEPTH), (x, y, (edge + DEPTH) / 2), paper[0], light=1)
        toy.block((width + 1.8, 17.6, 2), (x, y, edge - 2.6), paper[1], light=1)
        for tooth in range(8):
            toy.slab([(-1, 0), (1, 0), (0, 2)], 16, (x + (tooth - 3.5) * width / 8, y, edge), paint.WHITE, light=1)
    toy.turned([(15, -6), (13.4, -4), (10.4, 8), (12.4, 10), (12.4, 12)], (0, 0, 0), paint.RED, 18, light=1)
    toy.ball((4.4, 1.4, 4.4), (0, -11.4, 2.6), paint.YELLOW, 3, light=1)
    toy.block((5.6, 1.6, 1.2), (0, -12.6, 2.6), CREAM, light=1)
    toy.ball(15, (0, 0, 25), GLASS, 4, light=1)
    for row, (up, count) in enumerate(((-30, 6), (-8, 7), (14, 6))):
        for i in range(count):
            aside = (i - (count - 1) / 2) * 26
            out = 13.6 * cos(radians(up))
            toy.ball(2.7, (out * sin(radians(aside)), -out * cos(radians(aside)), 25 + 13.6 * sin(radians(up))),
                     paint.PARTY[(i * 2 + row) % 5], 2, light=1)
    toy.turned([(9.6, 0), (9, 2), (3, 5), (0, 5.4)], (0, 0, 37), paint.RED, 16, light=1)
    toy.ball(2.4, (0, 0, 44), paint.YELLOW, 2, light=1)
