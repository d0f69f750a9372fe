"""Trees, bushes and flowers."""
from math import atan2, cos, radians, sin

from mathutils import Vector, noise

from kit import blob, colour, lathe, warp
from workshop import around, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import flower

LEAF_SHADE = (0, 0.12, 0.16)
PETALS = (paint.PINK, paint.WHITE, paint.YELLOW, paint.RED)
CROWN = (((0, 0, 4.5), 1.85, 7), ((1.25, 0.2, 3.55), 1.2, 5), ((-1.2, -0.1, 3.7), 1.28, 5),
         ((0.1, -1.05, 3.4), 1.1, 5), ((0, 1.05, 3.6), 1.15, 5), ((0.55, -0.2, 5.7), 1.1, 5))

# A tier of a fir from its underside to its tip: (share of its radius, share of its height). Snow lies where it looks up.
PUFF = ((0, 0.16), (0.8, 0), (0.95, 0.04), (1, 0.13), (0.95, 0.25), (0.78, 0.43), (0.5, 0.66), (0.22, 0.87), (0, 1))


def foliage(toy, at, radius, detail, heights, greens=(paint.LEAF, paint.YOUNG_LEAF)):
    """A lumpy ball of leaves that grows lighter between two heights."""
    def lumpy(point):
        return point * (1 + 0.09 * noise.noise(point.normalized() * 2.2 + Vector(at)))

    shape = warp(blob((radius, radius, radius * 0.88), detail if toy.near else max(2, detail // 2)), lumpy)
    toy.add(shape, at, paint.fade(*greens, heights[0] - at[2], heights[1] - at[2]), light=0.55)


def trunk(toy, height, radius):
    """A trunk that widens at the roots."""
    profile = [(radius * 1.7, -0.3), (radius * 1.1, 0.5), (radius * 0.85, height)]
    toy.turned(profile, (0, 0, 0), paint.fade(paint.DARK_WOOD, paint.WOOD, -0.5, 1.5), 8, light=0.75)


@toy_model('Scenery/Tree', paint.LEAF, paint.YOUNG_LEAF, reach=1.6, tint=LEAF_SHADE)
@toy_model('Scenery/BlossomTree', colour('F2679F', 0.1), colour('FFD9E6', 0.1), reach=1.6, tint=(0.4, 0.05, 0.3))
@toy_model('Scenery/AutumnTree', colour('EE6A2C', 0.1), colour('FFD84A', 0.1), reach=1.6, tint=(0.35, 0.05, 0.1))
def tree(toy, *greens):
    """a round tree"""
    trunk(toy, 3.2, 0.33)
    for at, radius, detail in CROWN:
        foliage(toy, at, radius, detail, (2.4, 6.6), greens)


@toy_model('Scenery/Poplar', reach=1.2, tint=LEAF_SHADE)
def poplar(toy):
    """a slim tree for rows"""
    trunk(toy, 2, 0.25)
    for height, radius in ((2.7, 1.35), (4.1, 1.25), (5.4, 1), (6.4, 0.65)):
        foliage(toy, (0.1 * sin(height * 3), 0, height), radius, 5, (1.2, 7))


@toy_model('Scenery/Pine', reach=1.2, tint=LEAF_SHADE)
def pine(toy):
    """a fir tree"""
    def frilled(point):
        reach = 1 + 0.06 * cos(7 * atan2(point.y, point.x))
        return Vector((point.x * reach, point.y * reach, point.z))

    trunk(toy, 1.6, 0.28)
    needles = paint.fade(colour('1F8A5B', 0.15), colour('86D68A', 0.2), 0, 2.4)
    for base, radius, rise in ((1.2, 2.1, 2.5), (2.8, 1.7, 2.3), (4.3, 1.25, 2.3)):
        outline = PUFF if toy.near else PUFF[::2]
        tier = lathe([(radius * out, rise * up) for out, up in outline], 28 if toy.near else 12)
        toy.add(warp(tier, frilled) if toy.near else tier, (0, 0, base), needles, turn=(0, 0, base * 20))


@toy_model('Scenery/Palm', reach=0.8, tint=LEAF_SHADE)
def palm(toy):
    """a palm for the waterside"""
    for i in range(6):
        toy.turned([(0.3 if i else 0.66, 0), (0.44 - i * 0.02, 1), (0.25, 1.1)], (0.03 * i * i, 0, i - 0.2), (paint.WOOD, paint.PALE_WOOD)[i % 2], 7,
                   turn=(0, i * 3.5, 0), light=0.8)
    with toy.moved(1.05, 0, 5.8):
        for i, angle in around(7):
            with toy.moved(rz=angle, ry=-14 * (i % 2)):
                toy.pipe([(0, 0, 0), (1.1, 0, 0.65), (2.2, 0, 0.45), (3, 0, -0.5)], [0.15, 0.6, 0.55, 0.04],
                         paint.mix(paint.LEAF, paint.YOUNG_LEAF, 0.25 + 0.35 * (i % 2)), 4, flat=0.25, round_ends=False, light=0.8)
        for side in (-1, 1):
            toy.ball(0.3, (side * 0.28, -0.3, -0.2), paint.DARK_WOOD)


@toy_model('Scenery/Bush', tint=LEAF_SHADE)
def bush(toy):
    """a flowering bush"""
    for at, radius in (((0, 0, 0.6), 0.95), ((0.9, 0.1, 0.4), 0.68), ((-0.85, -0.1, 0.45), 0.74)):
        foliage(toy, at, radius, 3, (0, 1.5))
        for i, angle in around(4, at[0] * 50):
            with toy.moved(*at, rz=angle), toy.moved(rx=-25 - 15 * (i % 2)):
                flower(toy, (0, -radius * 1.02, 0), 0.19, PETALS[i % 3], (0, 0, 0))


@toy_model('Scenery/Hedge', tint=LEAF_SHADE)
def hedge(toy):
    """a clipped hedge, 6 along X"""
    for _, x in spread(3, 6):
        toy.ball((1.15, 0.7, 0.85), (x, 0, 0.7), paint.fade(paint.LEAF, paint.YOUNG_LEAF, -0.7, 1.3), 3, 4)
    for x in (-2, 2):
        foliage(toy, (x, 0, 1.9), 0.58, 3, (1, 2.5))


@toy_model('Scenery/FlowerBed', tint=LEAF_SHADE)
def flower_bed(toy):
    """a round bed of giant tulips"""
    toy.drum(2, 0.7, (0, 0, 0.05), paint.STONE, 14, 0.12)
    toy.ball((1.75, 1.75, 0.6), (0, 0, 0.15), paint.GREEN, 3)
    for i in range(9):
        reach, height = 0.5 * i ** 0.5, 1.9 - i * 0.09
        x, y = reach * cos(i * 2.4), reach * sin(i * 2.4)
        toy.rod((x * 0.8, y * 0.8, 0.4), (x, y, height), 0.06, paint.LEAF, 3)
        toy.turned([(0, -0.1), (0.28, 0.05), (0.33, 0.3), (0.2, 0.62), (0, 0.45)], (x, y, height),
                   (paint.RED, paint.YELLOW, paint.PINK)[i % 3], 6, light=0.9)


@toy_model('Scenery/Sunflowers', tint=LEAF_SHADE)
def sunflowers(toy):
    """three tall flowers in a small bed"""
    toy.turned([(1.5, -0.1), (1.5, 0.22), (1.3, 0.3), (1.2, 0.2)], (0, 0.1, 0), paint.STONE, 14, light=0.9)
    toy.ball((1.25, 1.25, 0.3), (0, 0.1, 0.1), paint.GREEN, 2)
    for x, y, height in ((-1, 0, 2.4), (0.1, 0.4, 3.4), (1.1, -0.1, 2.7)):
        toy.rod((x * 0.7, y, -0.1), (x, y, height), 0.08, paint.LEAF, 4)
        toy.ball((0.5, 0.2, 0.08), (x * 0.85 + 0.35, y, height * 0.45), paint.GREEN, turn=(0, -30, 0))
        with toy.moved(x, y - 0.1, height, rx=-15):
            petals = [(radians(angle), 0.5 if i % 3 == 0 else 0.8) for i, angle in around(24)]
            toy.slab([(reach * cos(angle), reach * sin(angle)) for angle, reach in petals], 0.08, (0, 0, 0), paint.YELLOW, light=1)
            toy.ball((0.36, 0.16, 0.36), (0, -0.05, 0), paint.DARK_WOOD)


@toy_model('Scenery/Toadstools')
def toadstools(toy):
    """spotted mushrooms"""
    for x, y, size, cap in ((0, 0.2, 1.35, paint.RED), (1.6, -0.4, 0.75, paint.ORANGE), (-1.4, -0.5, 0.6, paint.PINK)):
        with toy.moved(x, y, scale=size, ry=x * 6):
            toy.turned([(0.42, -0.1), (0.4, 0.4), (0.28, 1.1)], (0, 0, 0), paint.CREAM, 8, light=0.8)
            toy.turned([(0, 0.1), (0.9, -0.05), (1, 0.1), (0.87, 0.48), (0.5, 0.8), (0, 0.9)], (0, 0, 1), cap)
            for i, angle in around(5, 20):
                with toy.moved(z=1, rz=angle), toy.moved(rx=35 + 22 * (i % 2)):
                    toy.turned([(0.2, 0.88), (0, 0.99)], (0, 0, 0), paint.WHITE, 7, light=1)


@toy_model('Scenery/Reeds', tint=LEAF_SHADE)
def reeds(toy):
    """a clump of bulrushes"""
    for i in range(12):
        height = 1.8 + (i * 7 % 5) * 0.3
        with toy.moved(rz=i * 137.5), toy.moved(0.2 * i ** 0.5, ry=3 + i * 1.6):
            toy.turned([(0.14, -0.4), (0.11, height * 0.5), (0, height)], (0, 0, 0),
                       paint.fade(paint.LEAF, paint.YOUNG_LEAF, 0, height), 4, light=0.8)
            if i % 3 == 0:
                toy.ball((0.15, 0.15, 0.42), (0, 0, height * 0.85), paint.WOOD, boxiness=3)
