"""The rides and ornaments of the park, and the podium of the hub."""
from math import cos, radians, sin

from kit import star
from workshop import FACING, around, bob, spin, toy_model
from workshop import palette as paint
from workshop.trimmings import flag

from .facade import archway


@toy_model('Scenery/Fountain', reach=1)
def fountain(toy):
    """a fountain"""
    toy.turned([(3.3, -0.2), (3.2, 0.7), (3.4, 0.8), (3.3, 1.05), (2.9, 1.05), (2.8, 0.6)], (0, 0, 0), paint.STONE, 18, light=0.85)
    toy.turned([(2.85, 0.8), (1.6, 0.82), (0, 0.82)], (0, 0, 0), paint.WATER, 18, light=0.9)
    toy.turned([(0.8, 0.8), (0.4, 1.4), (0.45, 2.1), (1.5, 2.6), (1.6, 2.9), (1.35, 2.9)], (0, 0, 0), paint.WHITE, 14, light=0.8)
    jet = [(1.35, 2.92), (0.3, 3), (0.2, 3.9), (0.5, 4.4), (0, 4.7)]
    toy.turned(jet, (0, 0, 0), paint.fade(paint.WATER, paint.GLINT, 3, 4.6), light=1)
    toy.cushion(star(0.75), 0.5, (0, 0, 5.2), paint.GOLD, 2, light=1)
    for _, angle in around(6):
        with toy.moved(rz=angle):
            toy.pipe([(1.3, 0, 2.9), (1.85, 0, 2.9), (2.25, 0, 2), (2.35, 0, 0.8)], [0.1, 0.14, 0.15, 0.2],
                     paint.fade(paint.GLINT, paint.GLASS, 0.8, 2.5), 4, up=(0, 1, 0), round_ends=False, light=1)


def _pony(toy, colour):
    toy.ball((0.85, 0.38, 0.42), (0, 0, 0), paint.WHITE, light=0.9)
    toy.ball((0.28, 0.24, 0.6), (0.65, 0, 0.45), paint.WHITE, turn=(0, 20, 0), light=0.9)
    toy.ball((0.46, 0.24, 0.26), (0.98, 0, 0.85), paint.WHITE, turn=(0, 25, 0), light=0.9)
    toy.ball((0.2, 0.14, 0.55), (0.45, 0, 0.68), colour, turn=(0, 25, 0), light=0.9)
    toy.box((0.6, 0.8, 0.4), (-0.1, 0, 0.25), colour, 0.15, light=0.9)
    for end in (-1, 1):
        toy.block((0.2, 0.5, 0.8), (end * 0.65, 0, -0.55), paint.WHITE, turn=(0, -end * 25, 0))


@toy_model('Scenery/Carousel', reach=1, loop=10)
def carousel(toy):
    """a landmark of the park"""
    toy.drum(4.6, 0.9, (0, 0, 0.1), paint.BLUE, 20, 0.15)
    with toy.part('Ride', (0, 0, 0.55), spin('z')):
        toy.drum(4.2, 0.3, (0, 0, 0.1), paint.CREAM, 20, light=0.9)
        toy.turned([(1, 0), (1, 4.6)], (0, 0, 0), paint.gores((paint.TEAL, paint.MINT), 10), 10, light=0.9)
        toy.drum(4.6, 0.7, (0, 0, 4.5), paint.YELLOW, 24, 0.15, light=0.9)
        toy.turned([(4.5, 4.85), (2.4, 5.8), (0.8, 7), (0, 7.9)], (0, 0, 0), paint.gores((paint.PINK, paint.WHITE), 12), 24, light=1)
        flag(toy, (0, 0, 7.7), 1.6, paint.TEAL)
        for i, angle in around(5):
            with toy.moved(rz=angle):
                toy.rod((0, -3.2, 0), (0, -3.2, 4.4), 0.08, paint.GOLD)
                with toy.moved(0, -3.2, 1.5 + 0.5 * (i % 2)):
                    _pony(toy, paint.PARTY[i])
        for _, angle in around(12):
            with toy.moved(rz=angle):
                toy.patch(star(0.24), (0, -4.63, 4.5), paint.RED)


@toy_model('Scenery/FerrisWheel', reach=1, loop=24)
def ferris_wheel(toy):
    """a landmark for the second row"""
    radius, hub = 8, 11
    toy.box((11, 4.5, 1), (0, 0, 0.2), paint.STONE, 0.2)
    for y in (-1.5, 1.5):
        for side in (-1, 1):
            toy.rod((side * 4.4, y, 0.5), (0, y, hub), 0.3, paint.BLUE, 8)
    toy.drum(1, 3.6, (0, 0, hub), paint.WHITE, turn=FACING)
    toy.cushion(star(1.6), 0.7, (0, -1.9, hub), paint.GOLD, 2, light=1)
    with toy.part('Wheel', (0, 0.9, hub), spin('y')):
        toy.hoop(radius, 0.26, (0, 0, 0), paint.RED, 32, 5, turn=FACING, light=0.9)
        toy.hoop(radius * 0.55, 0.18, (0, 0, 0), paint.YELLOW, 24, 4, turn=FACING, light=0.9)
        for i, angle in around(8):
            x, z = radius * cos(radians(angle)), radius * sin(radians(angle))
            toy.rod((0, 0, 0), (x, 0, z), 0.13, paint.WHITE, 5, light=1)
            with toy.part(f'Cabin{i + 1}', (x, -1, z), spin('y', -1)):
                colour = paint.PARTY[i % 4]
                toy.turned([(0.6, -2.1), (1, -1.8), (1.05, -1.2)], (0, 0, 0), colour, 8, light=0.9)
                toy.turned([(0.85, -1.2), (0.85, -0.5)], (0, 0, 0), paint.GLASS, 8, light=0.9)
                toy.turned([(1.15, -0.5), (0.7, -0.05), (0, 0.2)], (0, 0, 0), colour, 8, light=0.9)


@toy_model('Scenery/CircusTent', reach=1.2)
def circus_tent(toy):
    """a big striped tent"""
    cloth = paint.gores((paint.ORANGE, paint.WHITE), 16)
    toy.turned([(4.9, -0.3), (4.6, 2), (4.6, 3.8)], (0, 0, 0), cloth, 32, light=0.85)
    toy.turned([(5.1, 3.7), (3, 5), (1.2, 6.8), (0, 8.6)], (0, 0, 0), cloth, 32, light=1)
    toy.hoop(5, 0.3, (0, 0, 3.7), paint.BLUE, 24, light=0.9)
    toy.slab(archway(2.9, 3.3), 0.8, (0, -4.6, 0), paint.YELLOW, light=1)
    toy.patch(archway(2.2, 2.95), (0, -5.03, 0), paint.NAVY)
    flag(toy, (0, 0, 8.3), 2, paint.BLUE)


@toy_model('Scenery/Pinwheel', loop=1.5)
def pinwheel(toy):
    """a giant paper windmill"""
    toy.rod((0, 0.2, -0.2), (0, 0.2, 4.3), 0.1, paint.WHITE)
    with toy.part('Sails', (0, 0, 4.2), spin('y')):
        toy.ball(0.24, (0, -0.15, 0), paint.WHITE, light=1)
        for i, angle in around(5):
            toy.plate([(0, 0), (0.85, 0.6), (0.65, 1.6), (0, 1)], 0.16, (0, 0, 0), paint.PARTY[i], turn=(0, angle, 0), light=1)


@toy_model('Scenery/Podium', reach=0.5, far=False)
def podium(toy):
    """the hero's stand in the hub; its top is 0.7 high"""
    toy.drum(2.7, 0.3, (0, 0, 0.12), paint.WHITE, 40, 0.1, light=0.85)
    toy.drum(2.3, 0.4, (0, 0, 0.42), paint.BLUE, 40, light=0.8)
    toy.hoop(2.25, 0.11, (0, 0, 0.63), paint.GOLD, 40, light=1)
    toy.turned([(2.2, 0.6), (2.2, 0.69), (0, 0.69)], (0, 0, 0), paint.gores((paint.CREAM, paint.SAND), 20), 40, light=1)
    toy.patch(star(1.5), (0, 0, 0.7), paint.YELLOW, turn=(-90, 0, 0))
    with toy.glowing():
        for _, angle in around(16):
            with toy.moved(rz=angle):
                toy.ball(0.09, (2.31, 0, 0.4), paint.LAMPLIGHT)


@toy_model('Scenery/Kite', grounded=False, loop=3)
def kite(toy):
    """a kite that dances in the sky"""
    with toy.part('Sail', (0, 0, 0), bob(0.5)), toy.moved(ry=20):
        corners = ((0, 1.6), (-1.3, 0), (0, -2.2), (1.3, 0))
        for i, corner in enumerate(corners):
            toy.slab([(0, 0), corners[i - 1], corner], 0.08, (0, 0, 0), paint.PARTY[i], light=1)
        tail = [(0.5 * sin(i * 1.6), 0, -2.2 - i) for i in range(5)]
        toy.pipe(tail, 0.04, paint.WHITE, 3, up=(0, 1, 0), round_ends=False, light=1)
        for i, at in enumerate(tail[1:]):
            toy.slab(star(0.35, 0.15, 4, 45), 0.1, at, paint.PARTY[i], light=1)


@toy_model('Scenery/WinnersPodium', reach=0.5, far=False)
def winners_podium(toy):
    """three steps for the first three places; their tops are 1.5, 1 and 0.6 high, 2.1 apart"""
    steps = ((0, 1.5, paint.YELLOW, NUMERALS[0]), (-2.1, 1.0, paint.SKY, NUMERALS[1]), (2.1, 0.6, paint.RED, NUMERALS[2]))
    for x, height, front, numeral in steps:
        toy.body((2.06, 1.9, height - 0.1), (x, 0, (height - 0.1) / 2), front, 0.12)
        toy.box((2.16, 2.0, 0.16), (x, 0, height - 0.08), paint.WHITE, 0.07, light=0.92)
        toy.box((2.1, 1.94, 0.14), (x, 0, 0.07), paint.WHITE, 0.05, light=0.85)
        size = min(0.62, height - 0.34)
        toy.pipe([(x + size * across, -0.99, height * 0.5 + size * up) for across, up in numeral], size * 0.17, paint.WHITE,
                 8, 4, light=1)
    for x in (-3.14, 3.14):
        toy.ball(0.13, (x, -0.9, 0.2), paint.GOLD, light=1)


# Written with one stroke, half a metre wide and one high, round their middles.
NUMERALS = (
    ((-0.2, 0.26), (0.02, 0.46), (0.02, 0.1), (0.02, -0.48)),
    ((-0.27, 0.24), (-0.05, 0.47), (0.25, 0.28), (0.08, -0.06), (-0.27, -0.45), (-0.1, -0.46), (0.3, -0.45)),
    ((-0.26, 0.36), (0.02, 0.48), (0.24, 0.26), (0.0, 0.04), (0.27, -0.2), (0.04, -0.47), (-0.28, -0.34)),
)
