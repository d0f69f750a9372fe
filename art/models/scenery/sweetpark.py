"""Biscuit Canyon's parks: trees of candyfloss, and jellies as tall as houses."""
from math import cos, radians, sin

from kit import colour
from workshop import around, toy_model
from workshop import palette as paint
from workshop.trimmings import cane, face

from .biscuit import cherry

CREAM = colour('FFF3DC', 0.3)


@toy_model('Scenery/CandyflossRose', 'FF8CC0', 'FFC4DE', paint.RED, reach=2)
@toy_model('Scenery/CandyflossBlue', '6CB8FF', 'B8E2FF', paint.BLUE, reach=2)
@toy_model('Scenery/CandyflossViolet', 'B48CFF', 'DCC8FF', paint.PURPLE, reach=2)
def candyfloss(toy, deep, pale, stripes):
    """a cloud of candyfloss on its stick, as tall as a house"""
    floss = paint.fade(colour(deep, 0.05), colour(pale, 0.05), -4, 3.6)
    cane(toy, (0, 0, -0.5), 0.75, 9.5, (paint.WHITE, stripes), 1.5)
    toy.turned([(1, 6.2), (3, 8.8), (0, 8.8)], (0, 0, 0), paint.gores((paint.WHITE, stripes), 12), 12, light=0.9)
    toy.ball((5, 4.7, 4.3), (0, 0, 12.4), floss, 4, light=0.86)
    for i, angle in around(5, 54):
        size = 2.7 + 0.35 * (i * 2 % 3)
        toy.ball(size, (3.7 * cos(radians(angle)), 3.4 * sin(radians(angle)), 10.9 + 0.5 * (i % 2)), floss, 3, light=0.84)
    for x, y, z, size in ((-1.9, -0.4, 15.3, 3), (2.1, 0.3, 15, 2.8), (0.2, 0, 17.4, 2.5), (0.9, 0, 19.4, 1.3)):
        toy.ball(size, (x, y, z), floss, 3, light=0.9)
    face(toy, (0, -6.2, 11.7), 1.4)


@toy_model('Scenery/JellyLime', '4FC04A', 'B8F07A', reach=2)
@toy_model('Scenery/JellyBerry', 'D8285C', 'FF86A4', reach=2)
@toy_model('Scenery/JellyOrange', 'F07A1C', 'FFC45A', reach=2)
def jelly(toy, deep, pale):
    """a jelly turned out of its mould, as tall as a house"""
    deep, pale = colour(deep, 1), colour(pale, 1)
    toy.turned([(5, -0.6), (7, 0.2), (7.1, 0.5), (0, 0.4)], (0, 0, 0), paint.WHITE, 24, light=0.95)
    flutes = 10
    for z, wide, high, count in ((2.9, 5.5, 3.1, flutes), (7.7, 4.1, 2.9, flutes - 2)):
        body = paint.fade(deep, pale, -high, high)
        toy.ball((wide, wide, high), (0, 0, z), body, 4, 3.5, light=0.86)
        for i, angle in around(count, 180 / count):
            at = (wide * 0.86 * cos(radians(angle)), wide * 0.86 * sin(radians(angle)), z)
            toy.ball((wide * 0.29, wide * 0.29, high * 0.98), at, body, 2, 2.8, light=0.86)
    toy.ball((2.9, 2.9, 2), (0, 0, 11.6), paint.fade(deep, pale, -2, 2), 3, 2.6, light=0.92)
    toy.turned([(2.5, 0), (2.4, 0.7), (1.2, 1.5), (0, 1.7)], (0, 0, 13.2), CREAM, 12, light=0.95)
    cherry(toy, (0, 0, 14.5), 0.9)
    for i, angle in around(12, 15):
        toy.ball(0.75, (6.2 * cos(radians(angle)), 6.2 * sin(radians(angle)), 0.8), (CREAM, pale)[i % 2], 2, light=0.95)
    face(toy, (0, -2.95, 11.6), 1.35)
