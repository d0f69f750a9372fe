"""The working harbour."""
from workshop import FACING, rectangle, spread, swing, toy_model
from workshop import palette as paint
from workshop.trimmings import face, star_sticker

from .facade import archway, gable_roof, porthole, window


def container(toy, at, colour, turn=0):
    """A ribbed freight box, 6 along X, standing on at."""
    with toy.moved(*at, rz=turn):
        toy.box((6, 2.6, 2.6), (0, 0, 1.3), colour, 0.12, light=0.88)
        for _, x in spread(6 if toy.near else 0, 5.6):
            toy.block((0.35, 2.76, 2.1), (x, 0, 1.3), paint.lighter(colour, 0.2), light=0.95)
        for side in (-1, 1):
            star_sticker(toy, (side * 3.02, 0, 1.3), 0.8, paint.WHITE, turn=(0, 0, side * 90))


@toy_model('Scenery/Containers', reach=1)
def containers(toy):
    """a stack of freight boxes"""
    container(toy, (-0.4, -1.45, 0), paint.ORANGE)
    container(toy, (0.5, 1.45, 0), paint.BLUE)
    container(toy, (0, 0.2, 2.6), paint.TEAL, 12)


@toy_model('Scenery/Crane', reach=1, loop=12)
def crane(toy):
    """a landmark of the harbour; its jib swings 8 to the front, above 8.5"""
    toy.box((4.4, 4.4, 1.2), (0, 0, 0.2), paint.STONE, 0.15)
    for angle in (0, 90, 180, 270):
        with toy.moved(rz=angle):
            toy.rod((1.6, 1.6, 0.6), (0.9, 0.9, 9), 0.22, paint.BLUE)
            for i in range(3):
                low, high, lean = 1.57 - i * 0.22, 1.35 - i * 0.22, (-1) ** i
                toy.rod((lean * low, low, 1 + i * 2.6), (-lean * high, high, 3.6 + i * 2.6), 0.13, paint.WHITE, 4)
                toy.block((0.55, 0.55, 0.6), (low, low, 1 + i * 2.6), paint.NAVY, light=0.92)
    toy.drum(1.7, 0.6, (0, 0, 9), paint.NAVY)
    with toy.part('Jib', (0, 0, 9.3), swing('z', 35)):
        toy.body((3, 3.6, 2.7), (0, 0.3, 1.35), paint.YELLOW, 0.35, 1)
        toy.patch(rectangle(2.2, 1.5, 0.3), (0, -1.52, 1.35), paint.GLASS)
        face(toy, (0, -1.53, 1.3), 0.9)
        toy.box((2.4, 1.4, 1.6), (0, 2.6, 1.2), paint.NAVY, 0.2)
        toy.box((0.8, 9.4, 0.8), (0, -3.7, 4.5), paint.ORANGE, 0.15, turn=(-25, 0, 0), light=0.95)
        toy.drum(0.65, 1, (0, -8, 6.5), paint.WHITE, turn=(0, 90, 0))
        toy.rod((0, -8.3, 6.4), (0, -8.3, 1), 0.06, paint.INK, 4)
        toy.box((1.8, 1.8, 1.8), (0, -8.3, 0.2), paint.PALE_WOOD, 0.12, light=0.95)
        star_sticker(toy, (0, -9.22, 0.2), 0.6, paint.RED)


@toy_model('Scenery/Warehouse', reach=1.4)
def warehouse(toy):
    """a wide brick storehouse"""
    toy.box((9.3, 7.3, 1.2), (0, 0, -0.1), paint.STONE, 0.1)
    toy.body((9, 7, 5.4), (0, 0, 2.7), paint.lighter(paint.BRICK, 0.12))
    gable_roof(toy, 9, 7, 5.4, 3, paint.TEAL, paint.CREAM)
    porthole(toy, (0, -3.5, 6.6), 0.65)
    with toy.moved(y=-3.55):
        toy.slab(archway(4, 4.5), 0.4, (0, 0, 0), paint.WHITE, light=0.95)
        toy.patch(archway(3.4, 4.2), (0, -0.23, 0), paint.BLUE)
        toy.patch(rectangle(0.1, 4.2), (0, -0.26, 2.1), paint.NAVY)
    for x in (-3.2, 3.2):
        with toy.moved(y=-3.5):
            window(toy, x, 2.9, 1, 1.6)
        with toy.moved(4.5 * x / abs(x), rz=90 * x / abs(x)):
            for across in (-1.6, 1.6):
                window(toy, across, 2.9, 1.4, 1.6)


@toy_model('Scenery/Barrels')
def barrels(toy):
    """a heap of barrels"""
    staves = paint.bands((paint.WOOD, paint.NAVY, paint.PALE_WOOD, paint.PALE_WOOD, paint.NAVY, paint.WOOD), 0.3, -0.9)
    profile = [(0.55, -0.9), (0.66, -0.6), (0.73, -0.4), (0.77, 0), (0.73, 0.4), (0.66, 0.6), (0.55, 0.9)]
    for x, z in ((-0.78, 0.75), (0.78, 0.75), (0, 2.05)):
        toy.turned(profile, (x, 0, z), staves, 10, turn=FACING, light=0.8)
        toy.drum(0.48, 1.86, (x, 0, z), paint.PALE_WOOD, 8, turn=FACING, light=0.95)
