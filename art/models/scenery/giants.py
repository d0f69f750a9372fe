"""What walls a road outside the town: trees, hedges and toadstools as tall as houses."""
from math import atan2, cos, degrees, radians, sin

from kit import colour, star
from workshop import around, spread, swing, toy_model
from workshop import palette as paint
from workshop.trimmings import face, flower

from .facade import archway, cone_roof, door, gable_roof, porthole, window
from .folk import BEAR, BUNNY, CAT, neighbour
from .plants import LEAF_SHADE, PETALS, foliage
from .street import paper_lantern


@toy_model('Scenery/GreatTree', (paint.LEAF, paint.YOUNG_LEAF), paint.RED, BEAR, reach=2, tint=LEAF_SHADE)
@toy_model('Scenery/GreatBlossom', (colour('F2679F', 0.1), colour('FFD9E6', 0.1)), paint.TEAL, BUNNY, reach=2, tint=(0.4, 0.05, 0.3))
@toy_model('Scenery/GreatMaple', (colour('E8582A', 0.1), colour('FFC83E', 0.1)), paint.BLUE, CAT, reach=2, tint=(0.35, 0.05, 0.1))
def great_tree(toy, greens, roof, lodger):
    """a tree as tall as a house, with somebody living in it"""
    bark = paint.fade(paint.DARK_WOOD, paint.lighter(paint.WOOD, 0.15), -1, 9)
    toy.turned([(3, -0.6), (2.1, 0.8), (1.6, 3), (1.5, 8), (2.2, 12)], (0, 0, 0), bark, 10, light=0.8)
    for _, angle in around(5, 20):
        with toy.moved(rz=angle):
            toy.pipe([(1.2, 0, 2), (2.4, 0, 0.6), (3.6, 0, -0.5)], [0.9, 0.7, 0.3], bark, 6, round_ends=False)
    for x, y, z, radius in ((0, 0, 15.5, 5.2), (4, -0.6, 12.4, 3.6), (-4.1, 0.2, 12.8, 3.7), (0.4, 3.2, 12.5, 3.4),
                            (-0.4, -3, 13, 3.1), (1.4, -0.4, 19.6, 3.5), (-2.6, 0.4, 18.2, 2.9)):
        foliage(toy, (x, y, z), radius, 6 if radius > 3.5 else 5, (9, 22), greens)
    with toy.moved(0, -2, 4.6):
        toy.box((4.4, 3.4, 0.35), (0, -0.2, -0.15), paint.PALE_WOOD, light=0.9)
        toy.body((3.4, 2.4, 2.7), (0, 0, 1.4), paint.CREAM, cuts=1)
        gable_roof(toy, 3.4, 2.4, 2.7, 1.7, roof, paint.CREAM)
        with toy.moved(y=-1.2):
            window(toy, -0.75, 1.5, 0.95, 1.2, flowers=paint.PINK)
        if toy.near:
            with toy.moved(1.1, -1.5, 0.05, scale=0.9):
                neighbour(toy, lodger)
    for i, step in spread(7 if toy.near else 0, 4.4):
        toy.block((1.3, 0.16, 0.16), (0, -2.6, step + 2.3), paint.PALE_WOOD, light=0.95)
    for side in (-1, 1):
        paper_lantern(toy, (side * 3.4, -1.6, 10.2), 0.8, (paint.RED, paint.ORANGE)[side > 0])


@toy_model('Scenery/HedgeBunny', True, reach=2, tint=LEAF_SHADE)
@toy_model('Scenery/HedgeBear', False, reach=2, tint=LEAF_SHADE)
def hedge_animal(toy, is_bunny):
    """a clipped hedge in the shape of an animal, as tall as a house"""
    greens = (colour('1F8F58', 0.15), colour('9BE04E', 0.2))
    toy.drum(5, 1.6, (0, 0, 0.4), paint.BRICK, 16, 0.3)
    toy.hoop(5, 0.45, (0, 0, 1.2), paint.WHITE, 16, 6, light=0.95)
    for at, radius in (((0, 0, 5), 4.4), ((0, -0.6, 11.4), 3.7)):
        foliage(toy, at, radius, 5, (0, 17), greens)
    for side in (-1, 1):
        foliage(toy, (side * 2.6, -2.6, 2.3), 1.7, 3, (0, 10), greens)
        foliage(toy, (side * 3.5, -2, 6.4), 1.5, 3, (2, 12), greens)
        if is_bunny:
            toy.ball((1.35, 0.9, 3.2), (side * 1.9, 0, 17), paint.fade(*greens, -7, 3), 4, turn=(0, side * 12, 0), light=0.7)
            toy.ball((0.7, 0.3, 2.3), (side * 1.9, -0.75, 17), paint.PINK, 3, turn=(0, side * 12, 0), light=0.95)
        else:
            foliage(toy, (side * 2.9, 0, 14.2), 1.5, 3, (9, 17), greens)
        toy.ball((0.55, 0.3, 0.75), (side * 1.35, -4.15, 12), paint.INK, 3, light=1)
        toy.ball(0.22, (side * 1.35 - 0.2, -4.45, 12.35), paint.WHITE, 2, light=1)
        toy.ball((0.8, 0.25, 0.5), (side * 2.2, -3.7, 10.6), paint.PINK, 3, light=1)
    toy.ball((0.6, 0.4, 0.42), (0, -4.4, 11), paint.RED, 3, light=1)
    for i, angle in around(14 if toy.near else 7):
        with toy.moved(rz=angle):
            flower(toy, (0, -5.2, 1.6), 0.75, PETALS[i % 4], (0, 0, 0))
    toy.cushion([(0, 0.3), (1.6, 1.2), (1.6, -1.2), (0, -0.3), (-1.6, -1.2), (-1.6, 1.2)], 0.8, (0, -4, 8.3), paint.RED, 2, light=0.95)


@toy_model('Scenery/ToadstoolHouse', colour('F0402E', 0.5), BUNNY, reach=1.8)
@toy_model('Scenery/ToadstoolHouseBlue', colour('3E6FE0', 0.5), CAT, reach=1.8)
def toadstool_house(toy, cap, lodger):
    """a toadstool with a door and windows, as tall as a house"""
    stalk = paint.fade(colour('E8CFA8', 0.1), paint.WHITE, 0, 9)
    toy.turned([(4, -0.5), (3.4, 1), (2.9, 4), (2.7, 8), (3.2, 11)], (0, 0, 0), stalk, 16, light=0.82)
    toy.turned([(3, 9.4), (6.6, 9.9), (6.9, 10.6), (6.2, 13), (4.6, 15.6), (2.4, 17.2), (0, 17.7)], (0, 0, 0),
               paint.fade(paint.darker(cap, 0.1), paint.lighter(cap, 0.18), 10, 18), 20, light=0.8)
    toy.hoop(5, 0.5, (0, 0, 9.7), paint.CREAM, 18, 5, light=0.9)
    for i in range(11):
        height = 11 + (i * 37 % 11) * 0.5
        reach = 6.85 - max(0, height - 11) ** 1.45 * 0.36
        toy.ball((0.95, 0.95, 0.95), (reach * cos(i * 2.4), reach * sin(i * 2.4), height), paint.WHITE, 3, light=0.95)
    with toy.moved(y=-3.65, scale=1.35):
        toy.slab(archway(1.75, 2.75), 0.9, (0, 0.5, 0), paint.WHITE, light=0.92)
        door(toy, 0, paint.TEAL)
    for angle, z in ((-38, 6.3), (6, 7.1)):
        with toy.moved(rz=angle):
            porthole(toy, (0, -2.72, z), 0.75, frame=paint.WOOD)
    if toy.near:
        with toy.moved(3.2, -1.1, 5.6):
            toy.turned([(0.2, -0.9), (1.5, 0), (1.5, 0.8)], (0, 0, 0), paint.WOOD, 10, light=0.9)
            neighbour(toy, lodger)
    with toy.moved(-3.4, 0, 13.4):
        toy.drum(0.55, 3.4, (0, 0, 1), paint.BRICK, 8)
        cone_roof(toy, 0.95, 1, 3, paint.YELLOW, 8)


def sand_window(toy, across, up):
    """A dark oval of upright strips, which can bend with a wall."""
    rim = [(-across * cos(radians(angle)), up * sin(radians(angle))) for angle in range(0, 181, 30)]
    for (x0, z0), (x1, z1) in zip(rim, rim[1:]):
        toy.patch([(x0, -z0), (x1, -z1), (x1, z1), (x0, z0)], (0, 0, 0), paint.DARK_WOOD)


@toy_model('Scenery/SandFort', reach=1.8)
def sand_fort(toy):
    """a castle of sand, as tall as a house"""
    dune = colour('F5D08A', 0.05)
    wet = colour('D99F58', 0.05)
    toy.turned([(8, -0.8), (7, 0.5), (5.6, 1.2), (0, 1.3)], (0, 0, 0), dune, 14, light=0.85)
    for x, y, radius, height, windows in ((0, 1.4, 2.9, 17, (0.91,)), (-4, -1.2, 2, 10.5, (0.31, 0.8)), (4, -1.2, 2, 12.5, (0.31, 0.8)),
                                             (0, -3, 1.6, 6.5, (0.62,))):
        toy.turned([(radius * 1.25, 0), (radius, height * 0.75), (radius * 1.3, height * 0.8), (radius * 1.3, height)], (x, y, 0),
                   paint.fade(wet, dune, 0, height * 0.7), 12, light=0.85)
        for _, angle in around(6):
            with toy.moved(x, y, height, rz=angle):
                toy.block((radius * 0.6, 0.7, 0.9), (0, -radius * 1.05, 0.35), dune, light=0.95)
        toy.turned([(radius * 0.95, 0), (0, radius * 2)], (x, y, height), paint.fade(wet, dune, 0, radius * 2), 12, light=0.9)
        if height > 8:
            toy.rod((x, y, height + radius * 1.8), (x, y, height + radius * 1.8 + 2.6), 0.09, paint.WHITE)
            toy.slab([(0, -0.8), (2, 0), (0, 0.8)], 0.08, (x, y, height + radius * 1.8 + 1.8), (paint.RED, paint.TEAL)[x > 0], light=1)
        shaft = height * 0.75
        for share in windows:
            wall = radius * (1.25 - 0.25 * share)
            with toy.moved(x, y - wall - 0.04, shaft * share, rx=-degrees(atan2(radius * 0.25, shaft))), toy.wrapped(wall):
                if radius > 2.5:
                    face(toy, (0, 0, 0), 1.5)
                else:
                    sand_window(toy, radius * 0.36, radius * 0.5)
    toy.cushion(star(1.5), 0.6, (-2.2, -4.9, 2.3), paint.ORANGE, 2, turn=(-20, 12, 0), light=0.95)
    with toy.moved(5.6, -4.2, 1.6, rz=25):
        toy.turned([(1, 0), (1.35, 2.1), (1.45, 2.2)], (0, 0, 0), paint.RED, 12, light=0.9)
        toy.hoop(1.3, 0.16, (0, 0, 2.2), paint.YELLOW, 12, 5, turn=(60, 0, 0), light=1)


@toy_model('Scenery/GreatSunflower', reach=1, tint=LEAF_SHADE)
def great_sunflower(toy):
    """a sunflower as tall as a house, with a face"""
    toy.pipe([(0, 0, -0.5), (0.5, 0.2, 5), (0, 0, 11.4)], 0.42, paint.fade(paint.LEAF, paint.YOUNG_LEAF, -4, 12), 7)
    for side, z in ((-1, 2.6), (1, 4.4), (-1, 6)):
        toy.ball((2.1, 0.85, 0.3), (side * 2, 0, z), paint.fade(paint.LEAF, paint.YOUNG_LEAF, -1, 1), 3, turn=(0, -side * 28, 0))
    with toy.moved(0, -0.6, 12.6, rx=-12):
        for i, angle in around(14):
            with toy.moved(ry=angle):
                toy.ball((0.82, 0.3, 1.5), (0, 0.1 + 0.12 * (i % 2), 2.7), (paint.YELLOW, paint.ORANGE)[i % 2], 2, light=0.95)
        toy.ball((2.1, 0.75, 2.1), (0, 0, 0), paint.WOOD, 4, light=0.95)
        face(toy, (0, -0.76, 0.05), 1.15)


@toy_model('Scenery/BoughArch', reach=1.5, tint=LEAF_SHADE, grounded=False, loop=3)
def bough_arch(toy):
    """spans the road: two boughs that meet, with swings and lanterns under them"""
    for side in (-1, 1):
        toy.pipe([(side * 14, 1, -0.6), (side * 13.2, 0.7, 4), (side * 12.7, 0.5, 9), (side * 9, 0, 13), (side * 3, -0.3, 15.2), (0, 0, 15.4)],
                 [1.7, 1.15, 0.95, 0.65, 0.4, 0.3], paint.fade(paint.DARK_WOOD, paint.WOOD, 2, 13), 8)
        for x, z, radius in ((10.5, 13.4, 2.5), (7, 15.6, 2.1), (3.4, 17, 1.7), (0.9, 16.7, 1.3)):
            foliage(toy, (side * x, 0.5, z), radius, 3, (11, 18))
        paper_lantern(toy, (side * 5.6, -0.2, 14.2), 0.7, (paint.RED, paint.PINK)[side > 0])
    with toy.part('Swing', (1.2, -0.2, 15), swing('x', 22)):
        for side in (-1, 1):
            toy.rod((side * 0.8, 0, 0), (side * 0.8, 0, -2.6), 0.06, paint.WHITE, 4)
        toy.box((2, 0.9, 0.2), (0, 0, -2.6), paint.RED, light=0.95)
        with toy.moved(0, 0, -2.6, scale=0.85):
            neighbour(toy, BEAR)
