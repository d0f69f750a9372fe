"""Snowglobe Valley's warm corners: mugs of cocoa and woolly hats, in which one lives."""
from math import cos, radians, sin

from kit import colour
from workshop import FACING, around, toy_model
from workshop import palette as paint
from workshop.trimmings import cane, face

from .facade import door, porthole

CREAM = paint.fade(colour('F3DCC8', 0.2), colour('FFFDF6', 0.3), 10, 14)
LIT = paint.LAMPLIGHT
ROW = 1.2


@toy_model('Scenery/MugRed', 'E2463E', 'FFE9D2', paint.TEAL, reach=1.8)
@toy_model('Scenery/MugTeal', '1FA39C', 'FFE27A', paint.RED, reach=1.8)
@toy_model('Scenery/MugPlum', '7C4AC4', 'FFB9D2', paint.ORANGE, reach=1.8)
def mug(toy, coat, pattern, straw):
    """a mug of cocoa as tall as a house, with cream and marshmallows"""
    coat, pattern = colour(coat, 0.7), colour(pattern, 0.5)
    toy.turned([(4.9, -0.3), (5.5, 0.5), (5.8, 10), (5.6, 10.6), (5.1, 10.4)], (0, 0, 0),
               paint.fade(paint.darker(coat, 0.2), coat, 0, 6), 24, light=0.92)
    for z in (1.5, 9.3):
        toy.hoop(5.62 + 0.02 * z, 0.34, (0, 0, z), pattern, 24 if toy.near else 10, 5, light=0.95)
    toy.hoop(2.3, 0.7, (6.2, 0, 5.6), coat, 20, 8, turn=FACING, light=0.92)
    swirl = [(5.2, 10), (5.5, 11), (4.9, 12), (4.1, 12.3), (4.3, 13.1), (3.5, 14),
             (2.6, 14.3), (2.7, 15), (1.8, 16), (0.7, 17.2), (0, 17.6)]
    toy.turned(swirl, (0, 0, 0), CREAM, 18, light=0.92)
    cane(toy, (-2.6, 0.8, 11.4), 0.5, 8.6, (paint.WHITE, straw), 1.2)
    for x, y, z, turn in ((2.6, -3.2, 12.7, 20), (-1.4, -3.9, 12.5, -15), (4, 0.6, 12.8, 50)):
        toy.drum(0.95, 1.5, (x, y, z), (paint.ROSE, paint.WHITE, pattern)[turn % 3], 12, 0.3, turn=(70, 0, turn), light=0.95)
    with toy.moved(y=-5.72), toy.wrapped(5.72):
        face(toy, (0, 0, 6.6), 1.7)
    with toy.moved(rz=-38), toy.moved(y=-5.45, scale=1.2):
        door(toy, 0, pattern, LIT)
    with toy.moved(rz=42), toy.moved(y=-5.6):
        porthole(toy, (0, 0, 3.4), 0.9, LIT)


@toy_model('Scenery/WoolHatRed', 'E8483F', 'FFF3E0', '2F6FC8', reach=1.8)
@toy_model('Scenery/WoolHatGold', 'F7A928', 'FFF3E0', 'E2487C', reach=1.8)
@toy_model('Scenery/WoolHatGreen', '2E9E6A', 'FFF3E0', 'F06A4A', reach=1.8)
def wool_hat(toy, coat, pale, trim):
    """a knitted hat as tall as a house, with a door in its brim"""
    coat, pale, trim = (colour(wool, 0.05) for wool in (coat, pale, trim))
    toy.turned([(6.2 * (1 - (i / 10) ** 2.6) ** 0.55, 3.4 + ROW * i) for i in range(11)], (0, 0, 0),
               paint.bands((coat, coat, pale, trim, trim, pale, coat, coat, trim, coat), ROW, 3.4), 24 if toy.near else 10, light=0.9)
    if not toy.near:
        toy.turned([(6.8, -0.2), (7.3, 1), (7.3, 3.4), (6.2, 4.4)], (0, 0, 0), pale, 20, light=0.88)
    for i, angle in around(22 if toy.near else 0):
        at = (6.35 * cos(radians(angle)), 6.35 * sin(radians(angle)), 2.1)
        toy.ball((1.02, 1.02, 2.3), at, (pale, paint.darker(pale, 0.07))[i % 2], 2, 2.6, light=0.88)
    toy.ball(2.5, (0, 0, 16.9), pale, 3, light=0.92)
    for i, angle in around(7 if toy.near else 0):
        toy.ball(1.25, (1.9 * cos(radians(angle)), 1.9 * sin(radians(angle)), 16.6 + 0.7 * (i % 2)), (trim, pale)[i % 2], 2, light=0.9)
    with toy.moved(y=-7.4, scale=1.35):
        door(toy, 0, trim, LIT)
    for angle in (-34, 34):
        with toy.moved(rz=angle), toy.moved(y=-6.25):
            porthole(toy, (0, 0, 6.6), 1, LIT, trim)
