"""What all pets have in common: the egg-shaped body, the shiny eyes, the half eggshell of a baby and the puff of cloud under it."""
from math import cos, pi, sin

from mathutils import Vector

from kit import colour
from workshop import arc
from workshop import palette as paint

EYE = colour('241D45', 1)
TONGUE = colour('FF6F8E', 0.4)
SHELL, LINING = colour('FFF4DC', 0.35), colour('F3D9B4', 0.1)

# Where the middle of a body is, and how far it reaches.
MIDDLE = 0.46
WIDE, HIGH = 0.42, 0.46


def body(toy, skin, belly=None, boxiness=2.15, size=(WIDE, 0.4, HIGH)):
    """A round body, with a paler belly that looks to the front."""
    toy.ball(size, (0, 0, MIDDLE), skin, 6, boxiness, light=0.78)
    if belly:
        toy.ball((size[0] * 0.66, size[1] * 0.4, size[2] * 0.56), (0, -size[1] * 0.66, MIDDLE - 0.15), belly, 3, 2.2, light=0.9)


def eyes(toy, at, apart=0.34, radius=0.098, cheeks=True, cheek=paint.PINK):
    """Two large shiny eyes in the part "Face", which blinks; at is between them."""
    x, y, z = at
    with toy.part('Face', at):
        for side in (-1, 1):
            out = side * apart / 2
            toy.ball((radius, radius * 0.5, radius * 1.25), (out, 0, 0), EYE, 4, turn=(0, 0, side * 20), light=1)
            toy.ball(radius * 0.36, (out - radius * 0.3, -radius * 0.4, radius * 0.5), paint.WHITE, 3, light=1)
            toy.ball(radius * 0.18, (out + radius * 0.34, -radius * 0.42, -radius * 0.45), paint.WHITE, 2, light=1)
    if cheeks:
        for side in (-1, 1):
            toy.ball((0.062, 0.03, 0.042), (x + side * (apart / 2 + 0.09), y + 0.045, z - 0.125), cheek, 2, turn=(0, 0, side * 38), light=1)


def smile(toy, at, width=0.1, depth=0.035, thickness=0.013):
    """A small curved mouth."""
    x, y, z = at
    toy.pipe([(x + dx, y, z + dz) for dx, dz in arc((width / 2, depth), 180, 360, 8)], thickness, EYE, 6, 1, light=1)


# The shell stands clear of the widest belly.
OUTSIDE, INSIDE = 0.525, 0.505


def eggshell(toy, spots):
    """The lower half of an egg, with a jagged rim and spots, in the part "Shell"."""
    with toy.part('Shell', (0, 0, 0)):
        for size, paint_, inside in ((OUTSIDE, SHELL, False), (INSIDE, LINING, True)):
            toy.add(_half_egg(size, inside), (0, 0, 0), paint_, light=0.95)
        for angle, z, size in ((15, 0.16, 0.06), (75, 0.1, 0.045), (130, 0.19, 0.055), (200, 0.12, 0.06), (262, 0.17, 0.05), (318, 0.1, 0.05)):
            with toy.moved(rz=angle):
                toy.ball((size * 1.2, 0.03, size * 1.2), (0, -_shell_radius(OUTSIDE, z), z), spots, 2, turn=(32, 0, 0), light=1)


def _shell_radius(size, z):
    return size * max(0.0, 1 - ((z - 0.4) / 0.46) ** 2) ** 0.5


def _half_egg(size, inside, teeth=9, rows=7):
    points, faces, sides = [], [], teeth * 4
    for row in range(rows + 1):
        for i in range(sides):
            angle, z = 2 * pi * i / sides, 0.42 * (row / rows) ** 1.3 * (0.74, 0.87, 1, 0.87)[i % 4]
            radius = _shell_radius(size, z)
            points.append(Vector((radius * cos(angle), radius * sin(angle) * 0.96, z)))
    for row in range(rows):
        for i in range(sides):
            a, b = row * sides + i, row * sides + (i + 1) % sides
            faces.append((a, b, b + sides, a + sides))
    faces.append(tuple(range(sides))[::-1])
    return points, [face[::-1] for face in faces] if inside else faces


def puff(toy):
    """The little cloud on which a pet without wings floats, in the part "Puff"."""
    with toy.part('Puff', (0, 0, 0)):
        white = paint.fade(colour('BFE4FF', 0.1), colour('FFFFFF', 0.1), -0.16, 0.02)
        for x, y, radius in ((0, 0, 0.26), (0.27, 0.04, 0.19), (-0.27, 0.02, 0.2), (0.12, 0.2, 0.19), (-0.14, 0.2, 0.18), (0.13, -0.18, 0.18), (-0.13, -0.19, 0.19)):
            toy.ball((radius, radius, radius * 0.62), (x, y, -0.05), white, 4, light=0.95)
