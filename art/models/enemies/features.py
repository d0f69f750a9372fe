"""What all toys in the way have in common: big eyes under cross brows, a pout, and big feet. Their clips move the parts by these names."""
from workshop import arc, around, circle
from workshop import palette as paint
from workshop.trimmings import brow

ANKLE = 0.34
STANCE = 0.4


def eyes(toy, at, apart=0.78, radius=0.36, pivot=(0, 0, 0), look=0.0):
    """Two eyes in a part "Eyes" that can blink and pop; look turns the pupils aside."""
    with toy.part('Eyes', pivot):
        x, y, z = at
        for side in (-1, 1):
            centre = (x + side * apart / 2, y, z)
            toy.ball((radius, radius * 0.62, radius * 1.12), centre, paint.WHITE, 3, light=1)
            front = y - radius * 0.62
            pupil = (centre[0] - side * radius * 0.14 + look, front - 0.02, z - radius * 0.04)
            toy.patch(circle((radius * 0.56, radius * 0.7), 16), pupil, paint.INK)
            toy.patch(circle(radius * 0.2, 8), (pupil[0] - radius * 0.16, front - 0.04, z + radius * 0.3), paint.WHITE)
            brow(toy, (centre[0], front - 0.06, z + radius * 0.95), side, radius * 1.05)


def feet(toy, colour, size=1.0):
    """Two shoes in the parts "FootL" and "FootR", each with a stump of a leg; they pivot at the ankle."""
    for name, side in (('FootL', 1), ('FootR', -1)):
        with toy.part(name, (side * STANCE, 0, ANKLE)), toy.moved(scale=size):
            toy.ball((0.3, 0.46, 0.22), (0, -0.14, -0.15), colour, 3, 2.4, light=0.85)
            toy.ball((0.31, 0.47, 0.09), (0, -0.14, -0.28), paint.WHITE, 2, 2.6, light=0.9)
            toy.rod((0, 0.06, -0.1), (0, 0.06, 0.4), 0.11, paint.INK, 6)


def cheeks(toy, at, apart, radius=0.14):
    """Two pink spots beside a mouth."""
    x, y, z = at
    for side in (-1, 1):
        toy.patch(circle((radius * 1.25, radius * 0.85), 10), (x + side * apart / 2, y - 0.04, z), paint.PINK)


def pout(toy, at, width=0.5, depth=0.18, colour=paint.INK):
    """A mouth with its corners down that stands a little out of a face."""
    x, y, z = at
    toy.pipe([(x + dx, y, z + dz - depth) for dx, dz in arc((width / 2, depth), 180, 0, 4)], 0.05, colour, 4, 1, light=1)


def crown(toy, at, radius, colour=paint.YELLOW):
    """A crown cut out of party paper."""
    with toy.part('Crown', at):
        toy.turned([(radius, 0), (radius * 1.06, 0.34)], (0, 0, 0), colour, 14, light=0.9)
        for i, angle in around(7):
            with toy.moved(rz=angle):
                toy.slab([(-radius * 0.46, 0), (radius * 0.46, 0), (0, 0.42)], 0.06, (0, -radius * 1.02, 0.3), colour, light=0.95)
                toy.ball(0.1, (0, -radius * 1.06, 0.76), paint.PARTY[i % 5], 1, light=1)
