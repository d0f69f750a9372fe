"""Snowglobe Valley's warm corners: mugs of cocoa and woolly hats, in which one lives."""
from math import atan2, cos, radians, sin

from mathutils import Vector

from kit import colour, lathe, warp
from workshop import FACING, around, toy_model
from workshop import palette as paint
from workshop.trimmings import cane, face

from .facade import door, open_hoop, porthole

CREAM = paint.fade(colour('F3DCC8', 0.2), colour('FFFDF6', 0.3), 10, 14)
LIT = paint.LAMPLIGHT
ROW = 1.2
RIBS, RIB_DEPTH = 22, 0.035


@toy_model('Scenery/MugRed', 'E2463E', 'FFE9D2', paint.TEAL, reach=1.8)
@toy_model('Scenery/MugTeal', '1FA39C', 'FFE27A', paint.RED, reach=1.8)
@toy_model('Scenery/MugPlum', '7C4AC4', 'FFB9D2', paint.ORANGE, reach=1.8)
def mug(toy, coat, pattern, straw):
    """a mug of cocoa as tall as a house, with cream and marshmallows"""
    coat, pattern = colour(coat, 0.7), colour(pattern, 0.5)
    toy.turned([(4.9, -0.3), (5.5, 0.5), (5.8, 10), (5.6, 10.6), (5.1, 10.4)], (0, 0, 0),
               paint.fade(paint.darker(coat, 0.2), coat, 0, 6), 24, light=0.92)
    toy.hoop(5.8, 0.34, (0, 0, 9.3), pattern, 24 if toy.near else 10, 5, light=0.95)
    open_hoop(toy, 5.65, 0.34, 1.5, pattern, -38, 26)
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


def brim(toy, wool):
    """The folded edge of a knitted hat, with soft ribs for who runs close by."""
    def depth(point):
        return 0.5 - 0.5 * cos(RIBS * atan2(point.y, point.x))

    def ribbed(point):
        share = 1 - RIB_DEPTH * depth(point)
        return Vector((point.x * share, point.y * share, point.z))

    profile = [(6.6, -0.2), (7.25, 0.5), (7.36, 1.8), (7.3, 3.4), (6.8, 4.3), (5.9, 4.5)]
    if toy.near:
        toy.add(warp(lathe(profile, 4 * RIBS, capped=False), ribbed), (0, 0, 0),
                lambda point: paint.darker(wool, 0.1 * depth(point)), light=0.88)
    else:
        inner = [(radius * (1 - RIB_DEPTH), z) for radius, z in profile[::2]]
        toy.add(lathe(inner, 20, capped=False), (0, 0, 0), paint.darker(wool, 0.05), light=0.88)


@toy_model('Scenery/WoolHatRed', 'E8483F', 'FFF3E0', '2F6FC8', reach=1.8)
@toy_model('Scenery/WoolHatGold', 'F7A928', 'FFF3E0', 'E2487C', reach=1.8)
@toy_model('Scenery/WoolHatGreen', '2E9E6A', 'FFF3E0', 'F06A4A', reach=1.8)
def wool_hat(toy, coat, pale, trim):
    """a knitted hat as tall as a house, with a door in its brim"""
    coat, pale, trim = (colour(wool, 0.05) for wool in (coat, pale, trim))
    toy.turned([(6.2 * (1 - (i / 10) ** 2.6) ** 0.55, 3.4 + ROW * i) for i in range(11)], (0, 0, 0),
               paint.bands((coat, coat, pale, trim, trim, pale, coat, coat, trim, coat), ROW, 3.4), 24 if toy.near else 10, light=0.9)
    brim(toy, pale)
    toy.ball(2.5, (0, 0, 16.9), trim, 3, light=1)
    for i, angle in around(7 if toy.near else 0):
        toy.ball(1.25, (1.9 * cos(radians(angle)), 1.9 * sin(radians(angle)), 16.6 + 0.7 * (i % 2)), (trim, paint.lighter(trim, 0.25))[i % 2], 2, light=1)
    with toy.moved(y=-7.4, scale=1.35):
        door(toy, 0, trim, LIT)
    for angle in (-34, 34):
        with toy.moved(rz=angle), toy.moved(y=-6.25):
            porthole(toy, (0, 0, 6.6), 1, LIT, trim)
