"""Whom one meets in a duel besides the giants of the toys in the way."""
from math import cos, pi, sin

from workshop import arc, circle, rectangle, toy_model
from workshop import palette as paint
from workshop.trimmings import brow


def feet_and_eyes(toy, eyes_at, size, shoes):
    with toy.part('Eyes', eyes_at):
        for name, side in (('BrowL', -1), ('BrowR', 1)):
            toy.patch(circle((size, size * 1.2), 16), (side * size * 1.15, 0, 0), paint.WHITE)
            toy.patch(circle(size * 0.55, 12), (side * size * 1.0, -0.03, -0.04), paint.INK)
            toy.patch(circle(size * 0.18, 8), (side * size * 1.0 - 0.06, -0.05, 0.06), paint.WHITE)
            with toy.part(name, (side * size * 1.15, -0.07, size)):
                brow(toy, (0, 0, 0), side, size)
    for name, side in (('FootL', -1), ('FootR', 1)):
        with toy.part(name, (side * 0.4, 0, 0.34)):
            toy.ball((0.3, 0.44, 0.26), (0, -0.1, -0.1), shoes, 2, light=0.95)


@toy_model('Enemies/ToyChest', far=False)
def toy_chest(toy):
    """a chest that would rather stay shut"""
    toy.body((2.1, 1.5, 1.05), (0, 0, 1.05), paint.WOOD, 0.14, 3)
    for x in (-0.8, 0.8):
        toy.box((0.24, 1.58, 1.12), (x, 0, 1.05), paint.GOLD, 0.05)
    with toy.part('Lid', (0, 0.7, 1.58)):
        toy.body((2.2, 1.6, 0.62), (0, -0.7, 0.24), paint.DARK_WOOD, 0.28, 3)
        for x in (-0.8, 0.8):
            toy.box((0.26, 1.68, 0.66), (x, -0.7, 0.24), paint.GOLD, 0.1)
    toy.cushion(rectangle(0.46, 0.5, 0.12), 0.24, (0, -0.82, 1.5), paint.LIGHT_GOLD, light=1)
    toy.patch(arc(0.2, 180, 360, 8), (0, -0.78, 0.92), paint.INK)
    feet_and_eyes(toy, (0, -0.8, 1.2), 0.2, paint.RED)


@toy_model('Enemies/ThrowerStand', far=False)
def thrower_stand(toy):
    """shows off a thrower, and won't give it away"""
    toy.turned([(0.95, 0.5), (1.0, 0.75), (0.7, 1.0), (0.42, 1.2), (0.42, 1.7), (0.75, 1.9), (0.78, 2.05), (0, 2.08)], (0, 0, 0), paint.PURPLE, 20, light=0.9)
    toy.hoop(0.98, 0.1, (0, 0, 0.64), paint.GOLD, 20, 6, light=1)
    toy.hoop(0.76, 0.08, (0, 0, 1.96), paint.GOLD, 20, 6, light=1)
    toy.patch(arc(0.16, 180, 360, 8), (0, -0.92, 0.8), paint.INK, turn=(40, 0, 0))
    feet_and_eyes(toy, (0, -0.5, 1.42), 0.17, paint.YELLOW)


@toy_model('Enemies/Swirl', grounded=False, far=False)
def swirl(toy):
    """a curl that circles round a dizzy head"""
    turns, steps = 1.6, 16
    for colour, radius, depth in ((paint.WHITE, 0.125, 0.06), (paint.RED, 0.085, -0.03)):
        path = [(0.44 * share * cos(2 * pi * turns * share), depth, 0.44 * share * sin(2 * pi * turns * share))
                for share in (step / steps for step in range(1, steps + 1))]
        toy.pipe(path, radius, colour, sides=6, light=1, up=(0, 1, 0))
