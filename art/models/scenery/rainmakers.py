"""Cloud Works' parks: where the rain is caught, and where clouds are stuffed."""
from math import cos, radians, sin

from kit import blob, colour
from workshop import around, toy_model
from workshop import palette as paint
from workshop.trimmings import face

from .cloudworks import BRASS, footing_cloud, pole_foot

DROP = paint.fade(colour('2F8CF0', 1), colour('BDEBFF', 1), -0.8, 0.8)
CANOPY = ((0, 0.42), (0.5, 0.3), (1, 0), (0.97, 0.14), (0.82, 0.4), (0.55, 0.6), (0.25, 0.7), (0, 0.73))


def umbrella(toy, at, size, cloth, drops):
    """An open umbrella, its rim on a height, from which rain drips."""
    with toy.moved(*at):
        outline = [(size * out, size * up) for out, up in (CANOPY if toy.near else CANOPY[::2] + CANOPY[-1:])]
        paints = paint.lined(paint.gores(cloth, 8), paint.mix(paint.WHITE, cloth[0], 0.4), size, size * 0.75)
        toy.turned(outline, (0, 0, 0), paints, 24 if toy.near else 8, light=0.92)
        toy.turned([(0.32, 0), (0.2, 1.1), (0, 1.5)], (0, 0, size * 0.72), BRASS, 8, light=0.95)
        for i, angle in around(drops if toy.near else 0):
            out = size * 0.98
            spot = (out * cos(radians(angle)), out * sin(radians(angle)), -0.55 - 0.5 * (i % 2))
            toy.turned([(0, -0.8), (0.5, -0.5), (0.55, -0.1), (0.25, 0.5), (0, 0.95)], spot, DROP, 8, light=1)


@toy_model('Scenery/UmbrellaCoral', 'FF6A5C', 'FFE2C8', paint.TEAL, reach=1.8)
@toy_model('Scenery/UmbrellaSky', '3F9CF2', 'FFF2A8', paint.PINK, reach=1.8)
@toy_model('Scenery/UmbrellaLime', '5CC86A', 'F4FFD0', paint.ORANGE, reach=1.8)
def umbrellas(toy, deep, pale, handle):
    """a family of umbrellas as tall as a house, which catches the rain"""
    deep, pale = colour(deep, 0.5), colour(pale, 0.4)
    pole_foot(toy, (0, 0), 1.9, deep)
    toy.turned([(0.5, 0), (0.42, 16.6)], (0, 0, 0), paint.fade(paint.lighter(handle, 0.3), paint.WHITE, 2, 13), 8, light=0.92)
    umbrella(toy, (0, 0, 13.6), 6.9, (deep, pale), 8)
    for x, y, height, size, cloth in ((-4.6, -2, 7.6, 3.5, (pale, handle)), (4.5, -2.6, 5, 2.9, (deep, handle))):
        toy.rod((x * 0.55, y * 0.4, 0), (x, y, height + 1.6), 0.24, paint.WHITE)
        pole_foot(toy, (x * 0.55, y * 0.4), 1, handle)
        umbrella(toy, (x, y, height), size, cloth, 0)


@toy_model('Scenery/PillowsRose', 'FF7FAE', 'FFD3E2', 'FFC84A', reach=1.8)
@toy_model('Scenery/PillowsMint', '35BFA6', 'C8F6E6', 'FF8A6A', reach=1.8)
@toy_model('Scenery/PillowsLilac', '8F6CE6', 'E2D6FF', '6FD8F0', reach=1.8)
def pillows(toy, deep, pale, trim):
    """a pile of pillows as tall as a house, stuffed with cloud"""
    deep, pale, trim = colour(deep, 0.1), colour(pale, 0.1), colour(trim, 0.3)
    footing_cloud(toy, 3.4)
    height = 0.4
    for i, (wide, high) in enumerate(((6.2, 2.1), (5.6, 2), (5.7, 2.1), (4.6, 1.8), (4.1, 1.7), (3, 1.4))):
        cloth = (deep, pale, trim)[i % 3]
        with toy.moved((0, 0.5, -0.4, 0.3, -0.2, 0.2)[i], 0, height + high, rz=(0, 14, -4, 20, -8, 12)[i], ry=(0, 3, -3, 4, -4, 5)[i]):
            cover = paint.fade(paint.darker(cloth, 0.12), cloth, -high, high * 0.3)
            toy.add(blob((wide, wide * 0.86, high), 4 if toy.near else 3, 3.2), (0, 0, 0), cover, light=0.86)
            for x in (-1, 1) if toy.near else ():
                for y in (-1, 1):
                    toy.ball(0.55, (x * wide * 0.86, y * wide * 0.74, 0), (trim, pale, deep)[i % 3], 2, light=0.95)
            if i == 2:
                face(toy, (0, -wide * 0.86 - 0.05, 0.1), 1.35, 'sleepy')
        height += high * 1.72
    toy.ball((1.5, 1.5, 1.2), (0.2, 0, height + 1), paint.WHITE, 3, light=0.95)


def wool_ball(toy, radius, thread, thin, most=4):
    """A ball of wool round the origin, with the strands that were wound last."""
    cover = paint.fade(paint.darker(thread, 0.12), thread, -radius, radius * 0.3)
    toy.add(blob(radius, 5 if toy.near and radius > 3 else 4), (0, 0, 0), cover, light=0.9)
    for lean, strands in ((24, (0.42, 0.54, 0.66, 0.78)), (-28, (-0.5, -0.62, -0.74)), (-30, (0.62, 0.74))):
        with toy.moved(ry=lean):
            for up in strands[:most] if toy.near else strands[1:2]:
                toy.hoop(radius * (1 - up * up) ** 0.5, radius * 0.055, (0, 0, radius * up), thin, 16, 3, light=0.95)


@toy_model('Scenery/WoolCoral', 'FF7A62', 'FFC0A8', paint.TEAL, reach=1.8)
@toy_model('Scenery/WoolTeal', '2FB0A8', 'A8EBDC', paint.ORANGE, reach=1.8)
@toy_model('Scenery/WoolBlue', '4C86E8', 'B8D4FF', paint.PINK, reach=1.8)
def wool(toy, deep, pale, knob):
    """a ball of wool as tall as a house, with its needles, and two small ones"""
    deep, pale = colour(deep, 0.1), colour(pale, 0.1)
    footing_cloud(toy, 3.4)
    for x, y, radius, thread, thin in ((0, 0.4, 5, deep, pale), (-4.8, -2.2, 2, pale, deep), (4.6, -2.8, 1.6, knob, paint.WHITE)):
        with toy.moved(x, y, radius * 0.92 + 0.3):
            wool_ball(toy, radius, thread, thin, 4 if radius > 3 else 2)
    for side in (-1, 1):
        toy.rod((side * 1.2, 1, 7), (side * 5, 1, 14.6), 0.36, paint.PALE_WOOD, 8)
        toy.ball(0.95, (side * 5, 1, 14.6), knob, 2, light=0.95)
    face(toy, (0, -4.75, 4.4), 1.5, 'sleepy')
