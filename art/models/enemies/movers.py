"""What gets into the way of a siege, and the cart in which a hero gets away."""
from math import cos, pi, sin

from workshop import FACING, SIDEWAYS, arc, spin, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import bead_eyes, flag, star_sticker, wheel


@toy_model('Enemies/Pram', far=False, loop=0.8)
def pram(toy):
    """a pram with a teddy in it, out for a walk by itself"""
    for name, y in (('FrontWheels', -0.8), ('RearWheels', 0.8)):
        with toy.part(name, (0, y, 0.42), spin('x')):
            for side in (-1, 1):
                wheel(toy, (side * 0.72, 0, 0), 0.42, paint.PINK)
    toy.ball((0.8, 1.35, 0.62), (0, 0, 1.12), paint.SKY, 4, 2.6, light=0.85)
    toy.hoop((0.78, 1.3), 0.09, (0, 0, 1.5), paint.WHITE, 14, 5, light=0.95)
    for i, angle in enumerate((8, 34, 60, 86)):
        with toy.moved(0, 0.62, 1.5, rx=-angle):
            toy.pipe([(0.78 * cos(a), 0, 0.78 * sin(a)) for a in (0, pi / 4, pi / 2, 3 * pi / 4, pi)], 0.16,
                     paint.BLUE if i % 2 else paint.SKY, 5, 2, light=0.9)
    toy.ball(0.4, (0, -0.15, 1.85), paint.PALE_WOOD, 3, light=0.9)
    for side in (-1, 1):
        toy.ball(0.16, (side * 0.32, -0.1, 2.16), paint.PALE_WOOD, 2, light=0.9)
    bead_eyes(toy, (0, -0.5, 1.92), 0.3, 0.06)
    toy.ball((0.16, 0.12, 0.12), (0, -0.52, 1.76), paint.CREAM, 2, light=1)
    toy.pipe([(-0.6, 1.2, 1.2), (-0.6, 1.9, 1.9), (0.6, 1.9, 1.9), (0.6, 1.2, 1.2)], 0.07, paint.WHITE, 5)


@toy_model('Enemies/MilkFloat', far=False, loop=0.8)
def milk_float(toy):
    """a milk float that delivers in a hurry"""
    for name, y in (('FrontWheels', -0.95), ('RearWheels', 0.95)):
        with toy.part(name, (0, y, 0.4), spin('x')):
            for side in (-1, 1):
                wheel(toy, (side * 0.82, 0, 0), 0.4)
    toy.body((1.8, 3.2, 0.5), (0, 0, 0.75), paint.MINT, 0.12, 1)
    toy.body((1.7, 1.0, 1.0), (0, -1.05, 1.5), paint.WHITE, 0.2, 1)
    toy.box((1.3, 0.1, 0.5), (0, -1.56, 1.66), paint.GLASS, 0.04, light=1)
    toy.box((1.9, 3.3, 0.14), (0, 0, 2.6), paint.MINT, 0.05, light=0.95)
    for side in (-1, 1):
        toy.rod((side * 0.8, 1.45, 1), (side * 0.8, 1.45, 2.55), 0.06, paint.WHITE)
        toy.rod((side * 0.8, -0.5, 1), (side * 0.8, -0.5, 2.55), 0.06, paint.WHITE)
        toy.ball(0.14, (side * 0.55, -1.6, 0.9), paint.LAMPLIGHT, 2, light=1)
    for _, x in spread(3, 1.5):
        for _, y in spread(3, 1.8):
            toy.turned([(0.17, 0), (0.19, 0.4), (0.09, 0.6), (0.09, 0.74)], (x, y + 0.45, 1), paint.WHITE, 8, light=1)
            toy.drum(0.11, 0.08, (x, y + 0.45, 1.76), paint.RED, 6, light=1)


@toy_model('Enemies/HatPile', far=False, loop=0.8)
def hat_pile(toy):
    """seven hats on a trolley"""
    for name, y in (('FrontWheels', -0.6), ('RearWheels', 0.6)):
        with toy.part(name, (0, y, 0.28), spin('x')):
            for side in (-1, 1):
                wheel(toy, (side * 0.6, 0, 0), 0.28, paint.RED)
    toy.box((1.5, 1.9, 0.16), (0, 0, 0.56), paint.WOOD, 0.05)
    height = 0.64
    for i, colour in enumerate((paint.PURPLE, paint.RED, paint.YELLOW, paint.TEAL, paint.PINK, paint.BLUE, paint.ORANGE)):
        shift = 0.12 * sin(i * 2.1)
        size = 1 - i * 0.06
        toy.drum(0.95 * size, 0.09, (shift, 0, height + 0.04), colour, 16, light=0.95)
        toy.turned([(0.6 * size, 0), (0.55 * size, 0.34), (0.3 * size, 0.44), (0, 0.46)], (shift, 0, height + 0.06), colour, 14, light=0.9)
        toy.turned([(0.61 * size, 0.02), (0.59 * size, 0.14)], (shift, 0, height + 0.06), paint.WHITE, 14, light=1)
        height += 0.37


@toy_model('Enemies/RunawayCart', far=False, loop=0.4)
def runaway_cart(toy):
    """a cart without brakes; who stands in it looks back over its tail, towards -Y"""
    for name, y in (('FrontWheels', -1.1), ('RearWheels', 1.1)):
        with toy.part(name, (0, y, 0.5), spin('x')):
            for side in (-1, 1):
                wheel(toy, (side * 1.15, 0, 0), 0.5)
    toy.body((2.0, 3.1, 0.28), (0, 0, 0.56), paint.WOOD, 0.08, 1)
    for side in (-1, 1):
        for _, z in spread(2, 0.8):
            toy.box((0.16, 3.2, 0.36), (side * 1.02, 0, 1.05 + z), paint.RED if z > 0 else paint.YELLOW, 0.05, light=0.9)
        star_sticker(toy, (side * 1.12, 0, 1.05), 0.3, paint.WHITE, turn=(0, 0, side * 90))
    for y, low in ((1.55, 0.5), (-1.55, 0.0)):
        toy.box((2.1, 0.16, 0.5 + low), (0, y, 0.92 + low / 2), paint.RED, 0.05, light=0.9)
    toy.pipe([(x, -1.66, 1.02 + z) for x, z in arc((0.5, 0.2), 180, 360, 4)], 0.07, paint.WHITE, 5, 1, light=1)
    flag(toy, (0.95, 1.5, 1.4), 1.9, paint.TEAL)
    toy.drum(0.42, 0.12, (0, 1.7, 1.3), paint.SLATE, 12, turn=FACING)
    toy.hoop(0.4, 0.07, (0, 1.8, 1.3), paint.WHITE, 12, 4, turn=FACING, light=0.95)
