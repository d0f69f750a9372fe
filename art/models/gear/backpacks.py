"""Backpacks that are little homes: each with straps on its back."""
from math import cos, pi, sin

from kit import colour, spline, star
from workshop import around, rectangle, toy_model
from workshop import palette as paint

HONEY, CLAY = colour('FFB020', 1), colour('D9702E', 0.3)
STRAP = colour('8A5430', 0.3)


def honey_pot(toy):
    """A clay pot that runs over, with a bee on it."""
    belly = [(0.2, 0), (0.33, 0.03), (0.42, 0.12), (0.47, 0.26), (0.485, 0.42), (0.46, 0.58), (0.4, 0.72), (0.32, 0.8), (0.31, 0.86), (0.34, 0.92)]
    toy.turned([(point.x, point.y) for point in spline(belly, 3)], (0, 0, 0), CLAY, 40, light=0.9)
    toy.hoop(0.34, 0.06, (0, 0, 0.9), paint.WOOD, 28, 8, light=0.95)
    toy.ball((0.33, 0.33, 0.1), (0, 0, 0.9), HONEY, 4, light=1)
    for angle, end in ((-34, 0.62), (3, 0.48), (31, 0.66)):
        with toy.moved(rz=angle):
            path = [(0, -0.26, 0.94), (0, -0.36, 0.955), (0, -0.405, 0.9), (0, -0.4, 0.8), (0, -0.42, 0.7), (0, -0.46, end)]
            toy.pipe(path, [0.09, 0.085, 0.075, 0.06, 0.055, 0.075], HONEY, 12, 5, up=(1, 0, 0), light=1)
    with toy.moved(0.18, -0.44, 0.34, rz=20):
        toy.ball((0.12, 0.08, 0.085), (0, 0, 0), paint.YELLOW, 3, light=1)
        for x in (-0.045, 0.045):
            toy.hoop(0.08, 0.014, (x, 0, 0), paint.INK, 12, 4, turn=(0, 90, 0), light=1)
        for side in (-1, 1):
            toy.ball((0.06, 0.02, 0.09), (0.01 + side * 0.035, -0.02, 0.11), paint.GLINT, 2, turn=(0, side * 28, 0), light=1)


def snail_house(toy):
    """A coiled shell with a door, and its owner looking out."""
    steps = 34
    path, radii = [], []
    for i in range(steps + 1):
        share = i / steps
        angle, reach = 2.4 * 2 * pi * share - 0.6, 0.03 + 0.3 * share ** 1.15
        path.append((reach * cos(angle), -0.2 + 0.2 * share, 0.55 + reach * sin(angle)))
        radii.append(0.04 + 0.17 * share)
    toy.pipe(path, radii, paint.bands((paint.PINK, paint.ROSE, paint.WHITE), 0.17), 12, 1, up=(0, 1, 0), light=0.92)
    toy.ball((0.5, 0.2, 0.1), (0.08, 0, 0.09), paint.SAND, 3, light=0.95)
    toy.ball((0.13, 0.13, 0.2), (0.5, -0.04, 0.24), paint.SAND, 3, light=1)
    for side in (-1, 1):
        toy.rod((0.5 + side * 0.05, -0.06, 0.38), (0.52 + side * 0.1, -0.08, 0.58), 0.024, paint.SAND)
        toy.ball(0.055, (0.52 + side * 0.1, -0.1, 0.6), paint.WHITE, 2, light=1)
        toy.ball(0.028, (0.52 + side * 0.1, -0.145, 0.6), paint.INK, 2, light=1)
    toy.ball((0.05, 0.02, 0.016), (0.52, -0.165, 0.24), paint.RED, 2, light=1)


def lunch_box(toy):
    """A tin with a handle, a carrot and a sandwich looking out."""
    toy.box((0.92, 0.46, 0.62), (0, 0, 0.33), paint.TEAL, 0.1, light=0.95)
    toy.box((0.96, 0.5, 0.1), (0, 0, 0.62), paint.WHITE, 0.04, light=1)
    toy.cushion(star(0.2), 0.08, (0, -0.24, 0.32), paint.YELLOW, 2, light=1)
    toy.pipe([(-0.2, 0, 0.66), (-0.18, 0, 0.82), (0.18, 0, 0.82), (0.2, 0, 0.66)], 0.035, paint.RED, 8, 3, light=1)
    with toy.moved(0.36, -0.02, 0.72, ry=24):
        toy.turned([(0, -0.2), (0.07, 0.02), (0.06, 0.1), (0, 0.12)], (0, 0, 0), paint.ORANGE, 10, light=1)
        for turn in (-22, 0, 22):
            toy.ball((0.025, 0.02, 0.09), (turn * 0.002, 0, 0.18), paint.LEAF, 2, turn=(0, turn, 0), light=1)
    with toy.moved(-0.34, -0.02, 0.72, ry=-14):
        toy.slab([(-0.15, 0), (0.15, 0), (0, 0.22)], 0.2, (0, 0, 0), paint.CREAM)
        toy.slab([(-0.17, 0), (0.17, 0), (0, 0.2)], 0.06, (0, 0, 0), paint.LIME)


def tiny_tent(toy):
    """A striped tent with its door tied back, a lantern and a pennant."""
    stripes = paint.gores((paint.RED, paint.WHITE), 10)
    toy.turned([(0.5, 0), (0.5, 0.4)], (0, 0, 0), stripes, 20, light=0.95)
    toy.turned([(0.56, 0.38), (0.4, 0.58), (0.16, 0.86), (0, 0.98)], (0, 0, 0), stripes, 20, light=1)
    for _, angle in around(10):
        with toy.moved(rz=angle):
            toy.ball((0.05, 0.08, 0.07), (0.54, 0, 0.37), paint.YELLOW, 2, light=1)
    toy.cushion([(-0.16, -0.18), (0.16, -0.18), (0.08, 0.14), (0, 0.18), (-0.08, 0.14)], 0.06, (0, -0.49, 0.2), paint.NAVY, 1, light=0.9)
    toy.ball(0.055, (0, -0.53, 0.3), paint.LAMPLIGHT, 2, light=1)
    toy.rod((0, 0, 0.94), (0, 0, 1.24), 0.02, paint.WOOD)
    toy.slab([(0, -0.08), (0.24, 0), (0, 0.08)], 0.03, (0.01, 0, 1.14), paint.SKY)


BACKPACKS = {'HoneyPot': honey_pot, 'SnailHouse': snail_house, 'LunchBox': lunch_box, 'TinyTent': tiny_tent}


def backpack(toy, draw):
    """a backpack"""
    draw(toy)
    for side in (-1, 1):
        toy.pipe([(side * 0.2, 0.26, 0.72), (side * 0.27, 0.48, 0.5), (side * 0.22, 0.26, 0.14)], 0.045, STRAP, 6, 3, light=0.9)


for name, draw_backpack in BACKPACKS.items():
    toy_model(f'Gear/Backpacks/{name}', draw_backpack, reach=0.18, far=False)(backpack)
