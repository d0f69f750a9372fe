"""Eggs, which crack open in the parts "Top" and "Bottom", and the rings that a small dragon puffs."""
from math import cos, pi, radians, sin

from mathutils import Vector

from kit import colour, star
from workshop import around, toy_model
from workshop import palette as paint

from .features import LINING, SHELL

TEETH = 9


def half_egg(toy, rising, skin, size=1.0):
    """One half of an egg that stands on the origin; both share a jagged edge."""
    sides, rows = TEETH * 2, 7

    def radius(z):
        z = z / size
        return size * 0.4 * max(0.0, 1 - ((z - 0.46) / (0.64 if z > 0.46 else 0.46)) ** 2) ** 0.5

    for inset, paint_ in ((0.0, skin), (0.02, LINING)):
        points, faces = [], []
        for row in range(rows + 1):
            share = sin(pi / 2 * row / rows)
            for i in range(sides):
                edge = size * (0.6 if i % 2 else 0.46)
                z = edge + (size * 1.1 - edge) * share if rising else edge * (1 - share)
                reach = max(0.0, radius(z) - inset)
                angle = 2 * pi * i / sides
                points.append(Vector((reach * cos(angle), reach * sin(angle), z)))
        for row in range(rows):
            for i in range(sides):
                a, b = row * sides + i, row * sides + (i + 1) % sides
                faces.append((a, b, b + sides, a + sides))
        if not rising:
            faces = [face[::-1] for face in faces]
        if inset:
            faces = [face[::-1] for face in faces]
        toy.add((points, faces), (0, 0, 0), paint_, light=0.95)


def dots(toy, rising, paints, size=1.0):
    for i, angle in around(5, 10 if rising else 46):
        z, reach = ((0.82, 0.325) if i % 2 else (0.72, 0.365)) if rising else ((0.3, 0.375) if i % 2 else (0.2, 0.33))
        with toy.moved(rz=angle):
            toy.ball((0.075 * size, 0.025 * size, 0.085 * size), (0, -reach * size, z * size), paints[i % len(paints)], 3,
                     turn=(-24 if rising else 34, 0, 0), light=1)


@toy_model('Pets/Egg', reach=0.2, grounded=False, far=False)
def egg(toy):
    """a surprise egg, and what a round bird drops"""
    for name, rising in (('Bottom', False), ('Top', True)):
        with toy.part(name, (0, 0, 0)):
            half_egg(toy, rising, SHELL)
            dots(toy, rising, (paint.PINK, paint.SKY, paint.YELLOW))


@toy_model('Pets/HeroEgg', reach=0.2, grounded=False, far=False)
def hero_egg(toy):
    """the egg of the lamplighter: plum, with golden stars"""
    plum = paint.fade(colour('7A3FC4', 0.9), colour('C06BE8', 0.9), 0.1, 1.0)
    for name, rising in (('Bottom', False), ('Top', True)):
        with toy.part(name, (0, 0, 0)):
            half_egg(toy, rising, plum)
            for i, angle in around(5, 12 if rising else 48):
                z, reach, lean = (0.78, 0.355, -24) if rising else (0.26, 0.37, 30)
                with toy.moved(rz=angle):
                    toy.cushion(star(0.1), 0.05, (0, -reach, z), paint.GOLD, 1, turn=(lean, 0, 0), light=1)
    with toy.part('GlowYolk', (0, 0, 0)):
        toy.ball((0.3, 0.3, 0.34), (0, 0, 0.5), colour('FFF3A8'), 3, light=1)


@toy_model('Pets/SmokeRing', reach=0.3, grounded=False, far=False)
def smoke_ring(toy):
    """puffed by a small dragon; it stands upright on the origin"""
    for i, angle in around(11):
        high, across = 1.15 + 0.85 * sin(radians(angle)), 0.85 * cos(radians(angle))
        size = 0.36 if i % 2 else 0.3
        toy.ball((size, size * 0.85, size), (across, 0, high), paint.fade(colour('C9B6F5', 0.1), colour('FFFFFF', 0.1), 0.1, 1.5), 3, light=0.95)
