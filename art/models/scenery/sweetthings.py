"""What stands between the houses of Biscuit Canyon: gummy bears, doughnuts, jelly cubes, biscuit friends and jars of sugar canes."""
from math import cos, radians, sin

from kit import colour
from workshop import arc, around, toy_model
from workshop import palette as paint
from workshop.toy import FACING
from workshop.trimmings import face

from .biscuit import CREAM, ICING, MINT_ICING, TOAST, cherry


@toy_model('Scenery/GummyRed', 'D8284C', 'FF8494', reach=1.2)
@toy_model('Scenery/GummyLime', '58B02C', 'C4F070', reach=1.2)
@toy_model('Scenery/GummyBlue', '2C7CE0', '8CD4FF', reach=1.2)
def gummy_bear(toy, deep, pale):
    """a gummy bear, taller than a van"""
    deep, pale = colour(deep, 1), colour(pale, 1)
    jelly = paint.fade(deep, pale, -2, 2)
    toy.ball((2, 1.7, 2.3), (0, 0, 2.1), jelly, 6, 2.3, light=0.9)
    toy.turned([(1.3, 0), (1.22, 0.42), (0.95, 0.68), (0.5, 0.84), (0, 0.88)], (0, -1.12, 2), pale, 24, turn=FACING, light=0.95)
    toy.ball((1.9, 1.55, 1.6), (0, 0, 5.3), jelly, 6, 2.4, light=0.92)
    for side in (-1, 1):
        toy.ball((0.7, 0.5, 0.7), (side * 1.4, 0.1, 6.7), jelly, 4, light=0.92)
        toy.ball((0.62, 0.62, 1.15), (side * 2.05, -0.4, 3.7), jelly, 4, turn=(0, side * 40, 0), light=0.92)
        toy.ball((0.85, 1.2, 0.8), (side * 1.15, -1, 0.6), jelly, 4, light=0.9)
    face(toy, (0, -1.62, 5.3), 1)


@toy_model('Scenery/DoughnutsRose', ICING, MINT_ICING, colour('8A5436', 0.5), reach=1.2)
@toy_model('Scenery/DoughnutsMint', MINT_ICING, colour('FFD968', 0.4), ICING, reach=1.2)
def doughnuts(toy, *icings):
    """three doughnuts on top of each other, taller than a van"""
    dough, low = colour('E8A95C', 0.1), 0
    for level, (icing, size) in enumerate(zip(icings, (1, 0.9, 0.78))):
        with toy.moved((0, 0.25, -0.15)[level], 0, low, scale=size):
            toy.hoop(1.95, 1.05, (0, 0, 0.95), dough, 16, 8, light=0.9)
            toy.hoop(1.95, 1.02, (0, 0, 1.3), icing, 16, 8, light=0.95)
            for i, angle in around(12 if toy.near else 0, 10):
                out = 1.95 + 0.5 * (i % 3 - 1)
                toy.block((0.5, 0.17, 0.17), (out * cos(radians(angle)), out * sin(radians(angle)), 2.32 - 0.14 * abs(i % 3 - 1)),
                          (paint.WHITE, paint.YELLOW, paint.SKY)[i % 3], turn=(0, 0, i * 50), light=1)
        low += 1.95 * size
    cherry(toy, (-0.15, 0, low + 0.5), 0.8)
    face(toy, (0, -3.03, 1.05), 0.75)


@toy_model('Scenery/JellyCubes', reach=1.2)
def jelly_cubes(toy):
    """three cubes of jelly, taller than a van"""
    for x, z, turn, deep, pale in ((-1.7, 1.5, 8, 'E83C78', 'FF9CBC'), (1.7, 1.5, -10, '2CA8C8', '9CECF0'), (0.1, 4.6, 4, 'F08A1C', 'FFD070')):
        with toy.moved(x, 0, z, rz=turn):
            toy.body((3.1, 3.1, 3.1), (0, 0, 0), paint.fade(colour(deep, 1), colour(pale, 1), -1.6, 1.6), 0.5, 2)
            for i in range(5 if toy.near else 0):
                toy.ball(0.15, (1.1 * cos(i * 2.4), 1.1 * sin(i * 2.4), 1.6), CREAM, 1, light=1)
    with toy.moved(0.1, 0, 4.6, rz=4):
        face(toy, (0, -1.6, 0), 1)


@toy_model('Scenery/BiscuitBear', 0.75, 0.75, paint.RED, reach=1.2)
@toy_model('Scenery/BiscuitBunny', 0.6, 1.7, paint.TEAL, reach=1.2)
def biscuit_friend(toy, ear_width, ear_height, buttons):
    """a friend cut out of biscuit, taller than a van"""
    def cut(x, z, wide, high, lean=0):
        with toy.moved(x, 0, z, ry=lean), toy.moved(scale=(wide, 1, high)):
            toy.drum(1, 0.9, (0, 0, 0), TOAST, 22, 0.15, turn=FACING, light=0.92)

    for side in (-1, 1):
        cut(side * 1.15, 6.9 + ear_height * 0.6, ear_width, ear_height, side * 10)
        cut(side * 1.95, 3.5, 1.25, 0.7, -side * 35)
        cut(side * 0.95, 0.8, 0.85, 1.15, side * 8)
        toy.patch(arc(0.42, 0, 360, 10), (side * 2.5, -0.48, 3.9), CREAM)
        toy.patch(arc(0.42, 0, 360, 10), (side * 1, -0.48, 0.5), CREAM)
    cut(0, 2.7, 1.65, 2)
    cut(0, 5.9, 2, 1.75)
    toy.hoop(1.62, 0.1, (0, -0.44, 5.9), CREAM, 22, 4, turn=FACING, light=1)
    for z in (2, 3.1):
        toy.ball((0.3, 0.2, 0.3), (0, -0.5, z), buttons, 2, light=1)
    toy.ball((0.75, 0.25, 0.42), (-0.55, -0.55, 4.15), buttons, 2, turn=(0, 20, 0), light=1)
    toy.ball((0.75, 0.25, 0.42), (0.55, -0.55, 4.15), buttons, 2, turn=(0, -20, 0), light=1)
    face(toy, (0, -0.5, 5.9), 1.05)


@toy_model('Scenery/CaneJar', paint.RED, paint.TEAL, reach=1.2)
@toy_model('Scenery/CaneJarViolet', paint.PURPLE, paint.RED, reach=1.2)
def cane_jar(toy, stripes, pot):
    """a jar of sugar canes, taller than a van"""
    toy.turned([(1.7, -0.2), (2.2, 2.9), (2.45, 2.9), (2.45, 3.4), (1.9, 3.4), (1.9, 2.9), (0, 2.9)], (0, 0, 0),
               paint.gores((pot, paint.WHITE), 16), 16, light=0.92)
    canes = paint.bands((paint.WHITE, stripes), 0.7)
    for x, y, lean, turn, height in ((-0.9, -0.2, -9, 180, 6.4), (0.9, -0.3, 8, 0, 6), (0.1, 0.7, 0, 15, 7.6)):
        with toy.moved(x, y, 0, ry=lean), toy.moved(rz=turn):
            crook = [(0.85 - across, 0, height + up) for across, up in arc(0.85, 0, 180, 8)]
            toy.pipe([*((0, 0, z * height / 5) for z in range(1, 5)), *crook, (1.7, 0, height - 0.7)], 0.36, canes, 8, 2, up=(0, 1, 0), light=0.95)
    toy.drum(1.3, 0.15, (0, -2.02, 1.6), CREAM, 20, 0.05, turn=(95, 0, 0), light=1)
    face(toy, (0, -2.2, 1.6), 0.75)
