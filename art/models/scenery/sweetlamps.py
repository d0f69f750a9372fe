"""The street lamps of Biscuit Canyon, one for each quarter."""
from kit import colour
from workshop import toy_model
from workshop import palette as paint
from workshop.trimmings import cane

CREAM = colour('FFF3E0', 0.4)
CHOCOLATE = colour('6E3F2A', 0.5)
MINT = colour('5FD3B0', 0.6)
SYRUP = colour('F0568C', 0.6)
BLUSH = paint.mix(paint.LAMPLIGHT, paint.PINK, 0.45)  # Golden things beside the road would look like prizes.
ARM = ((0, 0, 4.9), (0, -0.2, 5.45), (0, -0.66, 5.66), (0, -1.08, 5.5), (0, -1.25, 5.1))


def shade(toy, profile, paintwork):
    """What hangs at the end of the arm, with a bulb in it."""
    toy.turned(profile, (0, -1.25, 4.75), paintwork, 10, light=0.95)
    toy.ball(0.3, (0, -1.25, 4.72), paint.LAMPLIGHT, light=1)


@toy_model('Scenery/CaneLamp')
def cane_lamp(toy):
    """a street lamp: a sugar cane with a gumdrop"""
    toy.turned([(0.44, 0), (0.42, 0.2), (0.26, 0.42), (0, 0.48)], (0, 0, 0), MINT, 8, light=0.85)
    cane(toy, (0, 0, 0.3), 0.13, 4.6, (paint.RED, paint.WHITE), 0.58, 5)
    for i, (start, end) in enumerate(zip(ARM, ARM[1:])):
        toy.rod(start, end, 0.13, (paint.RED, paint.WHITE)[i % 2], 5, light=0.92)
    shade(toy, [(0.46, 0), (0.42, 0.22), (0.24, 0.45), (0, 0.5)], MINT)


@toy_model('Scenery/ScoopLamp')
def scoop_lamp(toy):
    """a street lamp: a scoop of light in a cone, on a straw"""
    toy.turned([(0.44, 0), (0.4, 0.16), (0.14, 0.3)], (0, 0, 0), SYRUP, 8, light=0.85)
    cane(toy, (0, 0, 0.2), 0.1, 3.7, (paint.SKY, paint.WHITE), 0.62, 5)
    toy.turned([(0.06, 3.75), (0.46, 4.85), (0.54, 4.85), (0.54, 5.05), (0.3, 5.05)], (0, 0, 0), paint.PALE_WOOD, 10, light=0.92)
    toy.ball(0.5, (0, 0, 5.2), BLUSH, light=1)
    toy.ball(0.14, (0, 0, 5.74), paint.RED, 1, light=1)


@toy_model('Scenery/TeaLamp')
def tea_lamp(toy):
    """a street lamp: a cup that hangs on a spoon"""
    toy.turned([(0.3, 0), (0.62, 0.16), (0.6, 0.24), (0.2, 0.16), (0.1, 0.5), (0.09, 4.9)], (0, 0, 0), CREAM, 8, light=0.85)
    toy.pipe(ARM[:-1], 0.09, CREAM, 5, up=(1, 0, 0), round_ends=False)
    shade(toy, [(0.5, 0), (0.5, 0.1), (0.44, 0.34), (0.24, 0.56), (0.28, 0.66), (0, 0.66)], SYRUP)


@toy_model('Scenery/CocoaLamp')
def cocoa_lamp(toy):
    """a street lamp: a biscuit stick dipped in chocolate, with a sweet in its paper"""
    toy.turned([(0.4, 0), (0.4, 0.2), (0.16, 0.3), (0.13, 1.5)], (0, 0, 0), paint.PALE_WOOD, 8, light=0.85)
    toy.rod((0, 0, 1.4), (0, 0, 5), 0.17, CHOCOLATE, 7)
    toy.pipe(ARM, 0.1, CHOCOLATE, 5, up=(1, 0, 0), round_ends=False)
    toy.ball(0.4, (0, -1.25, 4.75), BLUSH, light=1)
    for side in (-1, 1):
        toy.turned([(0.06, 0.3), (0.3, 0.72)], (0, -1.25, 4.75), SYRUP, 6, turn=(side * 90, 0, 0), light=1)
