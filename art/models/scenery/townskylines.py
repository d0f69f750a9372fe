"""What stands at the end of the streets in the town's other quarters, by day and by night. One sees it only from the front."""
from kit import colour, star
from workshop import FACING, arc, around, circle, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import flag

from .facade import archway
from .sky import landmark_bank
from .skyline import CASTLE_BANK, WINDOW

CORAL = colour('F2604C', 0.2)
SKY = colour('4F9CF2', 0.2)
LEAF = colour('3FBF78', 0.2)
SUNNY = colour('FFC63E', 0.2)
VIOLET = colour('9A6CE6', 0.2)
CLAY = colour('E8865A', 0.1)


def great_crayon(toy, at, radius, height, coat):
    """A crayon with its wrapper and its point."""
    with toy.moved(*at):
        toy.turned([(radius, 0), (radius, height * 0.12)], (0, 0, 0), coat, 12, light=1)
        toy.turned([(radius * 1.05, height * 0.12), (radius * 1.05, height * 0.7)], (0, 0, 0), paint.lighter(coat, 0.4), 12, light=1)
        toy.turned([(radius, height * 0.7), (radius, height * 0.78), (radius * 0.34, height * 0.97), (0, height)], (0, 0, 0), coat, 12, light=1)
        for z in (0.18, 0.64):
            toy.hoop(radius * 1.06, radius * 0.1, (0, 0, height * z), coat, 11, 3, light=1)


@toy_model('Scenery/CrayonCup', reach=4, far=False)
def crayon_cup(toy):
    """the skyline of the crayons: a cup as large as a castle, full of them"""
    landmark_bank(toy, CASTLE_BANK)
    for x, lean, height, coat in ((-7, -13, 36, VIOLET), (7.5, 15, 34, LEAF), (0, 2, 45, CORAL), (-3.6, -24, 31, SUNNY), (3.8, 26, 31, SKY)):
        with toy.moved(x, 2, 2, ry=lean):
            great_crayon(toy, (0, 0, 0), 3.7, height, coat)
    toy.turned([(11.6, -6), (13.4, 19), (14.2, 19.4), (14.2, 21)], (0, 0, 0), paint.gores((paint.WHITE, SKY), 16), 32, light=1)
    toy.cushion(star(5.6), 2, (0, -13, 9.4), paint.GOLD, 1, light=1)
    for x, height, coat in ((-24, 22, LEAF), (24.5, 25, SUNNY), (-34, 14, CORAL), (34.5, 16, VIOLET)):
        great_crayon(toy, (x, 0, -3), 3.9, height, coat)
        toy.patch(archway(2.6, 4), (x, -4.4, 1.4), WINDOW)


def great_flower(toy, at, height, size, petals):
    """A flower that looks down the street."""
    x, y, z = at
    toy.pipe([(x, y, z), (x * 1.12, y, z + height * 0.5), (x, y, z + height)], 1.1, paint.LEAF, 6, 3, light=1)
    for side in (-1, 1):
        toy.ball((4.2, 1, 1.8), (x + side * 4, y, z + height * 0.4), LEAF, 2, turn=(0, side * -28, 0), light=1)
    with toy.moved(x, y - 1, z + height, scale=size):
        for i, angle in around(11):
            with toy.moved(ry=angle):
                toy.ball((1.5, 0.5, 2.9), (0, 0, 5), (petals, paint.lighter(petals, 0.2))[i % 2], 2, light=1)
        toy.ball((4.2, 1.6, 4.2), (0, -0.4, 0), SUNNY if petals is not SUNNY else CLAY, 3, light=1)
        for side in (-1, 1):
            toy.ball((0.5, 0.3, 0.75), (side * 1.4, -1.9, 0.7), paint.INK, 1, light=1)
        toy.pipe([(-1.5, -1.9, -0.9), (0, -2, -1.9), (1.5, -1.9, -0.9)], 0.24, paint.INK, 4, 3, light=1)


@toy_model('Scenery/FlowerTowers', reach=4, far=False)
def flower_towers(toy):
    """the skyline of the flowerpots: flowers as tall as towers, which smile down the street"""
    landmark_bank(toy, CASTLE_BANK)
    for x, pot, height, size, petals, coat in ((0, 10, 27, 1.25, CORAL, SKY), (-21, 7.4, 18, 0.95, SUNNY, CLAY), (21.5, 7.6, 21, 1, VIOLET, SUNNY),
                                               (-36, 5, 10, 0.66, paint.WHITE, CORAL), (36, 5, 11, 0.7, paint.PINK, LEAF)):
        great_flower(toy, (x, 1, pot), height, size, petals)
        toy.turned([(pot * 0.66, -6), (pot * 0.92, pot * 0.8)], (x, 0, 0), coat, 16, light=1)
        toy.turned([(pot * 1.08, 0), (pot * 1.08, pot * 0.36), (pot * 0.8, pot * 0.36)], (x, 0, pot * 0.72), paint.lighter(coat, 0.3), 16, light=1)
        toy.patch(archway(pot * 0.5, pot * 0.56), (x, -pot * 0.88, -1), WINDOW)


def bridge_block(toy, at, width, height, coat):
    """A building block with an arch cut out of it."""
    half = width / 2
    bow = [(x, z) for x, z in arc(width * 0.3, 180, 0, 10)]
    toy.slab([(-half, height), (-half, 0), *bow, (half, 0), (half, height)], 7, at, coat, light=1)


@toy_model('Scenery/BlockCastle', reach=4, far=False)
def block_castle(toy):
    """the skyline of the building blocks: the castle that somebody built of them"""
    landmark_bank(toy, CASTLE_BANK)
    bridge_block(toy, (0, -4, -3), 22, 14, CORAL)
    toy.block((30, 7, 4.6), (0, -4, 13.3), SUNNY, light=1)
    for side, coat, roof in ((-1, SKY, LEAF), (1, LEAF, VIOLET)):
        toy.block((7.6, 7, 17), (side * 15.4, -4, 2.5), coat, light=1)
        toy.turned([(3.6, 0), (3.6, 9)], (side * 11, -4, 15.6), paint.WHITE, 14, light=1)
        toy.turned([(4.8, 0), (0, 8)], (side * 11, -4, 24.6), roof, 14, light=1)
        toy.block((9, 7, 9), (side * 26, -3, 0), (SUNNY, VIOLET)[side > 0], light=1)
        toy.block((9, 7, 9), (side * 26.6, -3, 9), (CORAL, SKY)[side > 0], light=1)
        toy.slab([(-5.4, 0), (5.4, 0), (0, 6.4)], 7, (side * 26.6, -3, 13.5), (SKY, CORAL)[side > 0], light=1)
        toy.drum(4.2, 7, (side * 37, -2, 0), (LEAF, SUNNY)[side > 0], 16, 0.4, turn=FACING, light=1)
        toy.patch(circle(1.8, 12), (side * 26.3, -6.7, 9), paint.WHITE)
    toy.block((12, 7, 10), (0, -4, 20.6), SKY, light=1)
    toy.cushion(star(3.4), 1.4, (0, -7.8, 20.6), paint.GOLD, 1, light=1)
    bridge_block(toy, (0, -4, 25.6), 14, 8, VIOLET)
    toy.slab([(-8.4, 0), (8.4, 0), (0, 9.4)], 7, (0, -4, 33.6), CORAL, light=1)
    flag(toy, (0, -4, 42.6), 8, SUNNY)
    for _, x in spread(3, 16):
        toy.patch(archway(2, 2.6), (x, -7.7, 12), paint.WHITE)
