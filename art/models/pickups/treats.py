"""Things to eat."""
from math import cos, sin

from workshop import FACING, around, toy_model
from workshop import palette as paint

from .powers import FLOATING


@toy_model('Pickups/Apple', **FLOATING)
def apple(toy):
    """an apple"""
    profile = [(0, -0.58), (0.3, -0.68), (0.6, -0.42), (0.76, 0.05), (0.66, 0.44), (0.36, 0.62), (0, 0.46)]
    if toy.near:
        profile = [(0, -0.58), (0.14, -0.64), (0.29, -0.66), (0.46, -0.57), (0.6, -0.4), (0.7, -0.17), (0.76, 0.07), (0.75, 0.28),
                   (0.67, 0.46), (0.53, 0.59), (0.35, 0.63), (0.16, 0.57), (0, 0.46)]
    toy.turned(profile, (0, 0, 0), paint.RED[:3] + (1,), 24 if toy.near else 16, light=0.9)
    toy.rod((0, 0, 0.45), (-0.08, 0, 0.9), 0.06, paint.DARK_WOOD)
    toy.ball((0.3, 0.07, 0.16), (0.26, 0, 0.82), paint.LIME, turn=(0, -25, 0), light=1)


@toy_model('Pickups/IceCream', **FLOATING)
def ice_cream(toy):
    """an ice cream"""
    toy.turned([(0, -1.1), (0.45, -0.05)], (0, 0, 0), paint.gores((paint.PALE_WOOD, paint.SAND), 12), light=0.9)
    toy.ball((0.56, 0.56, 0.44), (0, 0, 0.15), paint.MINT, 4, light=0.85)
    toy.ball((0.47, 0.47, 0.4), (0, 0, 0.65), paint.PINK, 4, light=0.85)
    toy.ball(0.15, (0, 0, 1.12), paint.RED, light=1)


@toy_model('Pickups/Biscuit', **FLOATING)
def biscuit(toy):
    """a biscuit"""
    toy.drum(0.78, 0.3, (0, 0, 0), paint.PALE_WOOD, 18, 0.11, turn=FACING, light=0.95)
    for i in range(7):
        reach = 0.22 * (i + 0.4) ** 0.5
        toy.ball((0.17, 0.21, 0.15), (reach * cos(i * 2.4), 0, reach * sin(i * 2.4)), paint.DARK_WOOD, 3, light=1)


@toy_model('Pickups/Hamburger', **FLOATING)
def hamburger(toy):
    """a hamburger"""
    bun = paint.mix(paint.PALE_WOOD, paint.ORANGE, 0.35)
    toy.drum(0.75, 0.3, (0, 0, -0.5), bun, 14, 0.12, light=0.9)
    toy.drum(0.8, 0.25, (0, 0, -0.24), paint.DARK_WOOD, 14, 0.1)
    toy.block((1.35, 1.35, 0.07), (0, 0, -0.09), paint.YELLOW, turn=(0, 0, 45), light=1)
    toy.drum(0.84, 0.12, (0, 0, 0), paint.LIME, 9, light=1)
    toy.turned([(0.72, 0.05), (0.8, 0.18), (0.68, 0.48), (0.36, 0.68), (0, 0.73)], (0, 0, 0), bun, 14, light=0.95)
    for _, angle in around(6):
        with toy.moved(rz=angle):
            toy.ball((0.06, 0.1, 0.05), (0.47, 0, 0.63), paint.WHITE, 1, light=1)
