"""Biscuit Canyon: cliffs of cake, houses of gingerbread, paper cacti and a teapot that boils over."""
from math import atan2, cos, degrees, radians, sin

from mathutils import Vector, noise

from kit import colour, lathe, star, warp
from workshop import FACING, arc, around, bob, heart, shuttle, spread, swing, toy_model, travel
from workshop import palette as paint
from workshop.trimmings import cane, face

from .arches import CLEAR, bow_path, rib, rib_lamps
from .overhead import SPAN
from .sky import DEPTH, foothills

SPONGE = colour('EDB262', 0.05)
TOAST = colour('C98440', 0.05)
CHOCOLATE = colour('6B3A22', 0.55)
MILK_CHOCOLATE = colour('9A5A34', 0.5)
CREAM = colour('FFF3DC', 0.3)
ICING = colour('FF9CBE', 0.6)
MINT_ICING = colour('8FE3C4', 0.6)
LEMON_ICING = colour('FFE27A', 0.6)
CARDBOARD = colour('D8A468', 0.02)


def glaze(toy, radius, at, icing, count):
    """Icing that covers a round cake, whose top edge is at, and runs down its side in so many drips."""
    steps = 6 if toy.near else 3

    def run(point):
        if point.z >= 0:
            return point
        drip, along = divmod(degrees(atan2(point.y, point.x)) % 360 / 360 * count + 0.5 + 1e-6, 1)
        length = 0.9 + 2.3 * (drip % count * 5 % 7) / 6
        rounded = max(0, 1 - ((along - 0.5) / 0.38) ** 2) ** 0.5
        return Vector((point.x, point.y, point.z * (0.7 + length * rounded)))

    rim = [(0.02, -1), (0.3, -0.94), (0.42, -0.75), (0.42, -0.2), (0.34, 0.2)] if toy.near else [(0.4, -1), (0.4, 0.2)]
    profile = [*((radius + out, z) for out, z in rim), *([(radius * 0.88, 0.6)] if toy.near else ()), (0, 0.7)]
    toy.add(warp(lathe(profile, count * steps, capped=False), run), at, icing, light=0.94)


def decorate(toy, radius, at, icing):
    """Piped cream round the foot of a cake, and sugar stars on its side, for who runs close by."""
    count = round(radius * 2.4)
    for i, angle in around(count if toy.near else 0):
        with toy.moved(*at, rz=angle):
            toy.ball((0.85, 0.8, 0.7), (0, -radius, 0.75), (CREAM, icing)[i % 2], 2, light=0.95)
            if i % 3 == 1 and 40 < angle < 320:
                toy.patch(star(0.62), (0, -radius - 0.06, 2.2 + i % 2 * 1.1), (paint.WHITE, paint.YELLOW)[i % 2])


def cherry(toy, at, radius):
    """A cherry on a dab of cream."""
    x, y, z = at
    if not toy.near:
        toy.ball(radius * 1.3, (x, y, z + radius * 1.2), paint.RED, 1 if radius < 0.6 else 2, light=0.9)
        return
    toy.turned([(radius * 1.9, 0), (radius * 1.5, radius * 0.8), (0, radius * 1.2)], at, CREAM, 8, light=0.95)
    toy.ball(radius, (x, y, z + radius * 1.5), paint.RED, 2 if radius < 0.8 else 3, light=0.9)
    toy.rod((x, y, z + radius * 2.3), (x + radius * 0.6, y, z + radius * 3.6), 0.09, paint.LEAF, 3)


@toy_model('Scenery/CakeCliff', ICING, (SPONGE, CREAM, TOAST, ICING), reach=2)
@toy_model('Scenery/CakeCliffMint', MINT_ICING, (MILK_CHOCOLATE, MINT_ICING, CHOCOLATE, CREAM), reach=2)
@toy_model('Scenery/CakeCliffLemon', LEMON_ICING, (TOAST, LEMON_ICING, SPONGE, CREAM), reach=2)
def cake_cliff(toy, icing, layers):
    """a layered cake as tall as a house"""
    floor = -0.5
    for tier, (radius, height) in enumerate(((6.6, 9), (5.2, 7), (3.6, 5))):
        at = (0.5 * tier, 0.6 * tier, floor)
        toy.turned([(radius, 0), (radius, height * 0.3), (radius, height * 0.4), (radius, height * 0.7), (radius, height * 0.8),
                    (radius, height)],
                   at, paint.bands((layers[0], layers[0], layers[0], layers[1], layers[2], layers[2], layers[2], layers[3]),
                                   height / 8), 24 if toy.near else 10,
                   light=0.88)
        top = floor + height
        glaze(toy, radius, (at[0], at[1], top), icing, 11 - 2 * tier)
        if tier == 0:
            decorate(toy, radius, at, icing)
        for i, angle in around(6 - tier, 12):
            reach = radius * 0.9
            cherry(toy, (at[0] + reach * cos(radians(angle)), at[1] + reach * sin(radians(angle)), top + 0.4), 0.55)
        floor = top + 0.3
    face(toy, (0, -6.75, 3.2), 1.7)
    with toy.moved(1, 1.2, floor + 0.3):
        cane(toy, (0, 0, 0), 0.5, 2.8, (paint.RED, paint.WHITE), 0.7)
        with toy.glowing():
            toy.ball((0.4, 0.4, 0.85), (0, 0, 3.6), paint.LAMPLIGHT, 2, light=1)


@toy_model('Scenery/BiscuitMountain', reach=2, far=False)
def biscuit_mountain(toy):
    """a mountain of layered biscuit for the horizon"""
    def weathered(point):
        wide = 1 + 0.13 * noise.noise(point.xy.normalized().to_3d() * 1.7)
        return Vector((point.x * wide, point.y * wide, point.z))

    floor = -1
    for i, (foot, top, height, layers) in enumerate(((31, 28, 8, (TOAST, SPONGE)), (23, 20.5, 15, (MILK_CHOCOLATE, TOAST)),
                                                     (15, 13, 22, (TOAST, SPONGE)))):
        wall = height - floor
        profile = [(foot, floor), (top + 0.7, floor + wall * 0.45), (top + 1.3, floor + wall * 0.5), (top, height - 0.8), (top - 1.2, height),
                   (0 if i == 2 else top - 7, height + 0.4)]
        toy.add(warp(lathe(profile, 22), weathered), (3 * i, -i, 0), paint.fade(*layers, floor, height), light=0.9)
        floor = height - 0.5
    cherry(toy, (5, -3, 22), 2.2)


@toy_model('Scenery/BiscuitStack', reach=1.6)
def biscuit_stack(toy):
    """a leaning tower of filled biscuits, as tall as a house"""
    for i in range(7):
        x = 0.55 * sin(i * 1.9)
        with toy.moved(x, 0.3 * cos(i * 2.3), i * 2.9, rz=i * 27):
            for z, wide in ((0.35, 4.6), (2.3, 4.6)):
                toy.drum(wide - i * 0.25, 0.95, (0, 0, z), (TOAST, CHOCOLATE)[i % 2], 18, 0.3, light=0.9)
            toy.drum(4.2 - i * 0.25, 1.2, (0, 0, 1.32), (ICING, CREAM, LEMON_ICING)[i % 3], 18, 0.3, light=0.95)
            for _, angle in around(9 if toy.near else 0):
                with toy.moved(rz=angle):
                    toy.ball(0.24, (0, 0.25 * i - 4.55, 2.3), CREAM, 1, light=1)
    toy.ball(1.5, (0.3, 0, 21), paint.RED, 4, light=0.9)
    face(toy, (0.4, -4.75, 6.8), 1.3)


@toy_model('Scenery/PaperCactus', paint.GREEN, reach=1.2)
@toy_model('Scenery/PaperCactusTeal', paint.TEAL, reach=1.2)
def paper_cactus(toy, paper):
    """a cactus of folded card, as tall as a house"""
    folds = paint.gores((paper, paint.lighter(paper, 0.3)), 14)

    def limb(at, radius, height):
        toy.turned([(radius * 0.9, 0), (radius, 0.5), (radius, height - radius), (radius * 0.7, height - radius * 0.35),
                    (0, height)], at, folds, 14,
                   light=0.85, faceted=True)

    limb((0, 0, -0.4), 2, 15)
    for side, low, high in ((-1, 5.4, 6.2), (1, 7.4, 5.2)):
        toy.turned([(1.05, 0), (1.05, 3)], (side * 1.2, 0, low + 0.6), folds, 10, turn=(0, side * 90, 0), light=0.85)
        limb((side * 4.2, 0, low - 0.6), 1.15, high)
        toy.cushion(star(1, 0.5, 8), 0.5, (side * 4.2, -0.6, low + high - 0.6), ICING, 1, light=1)
    toy.cushion(star(1.7, 0.9, 8), 0.7, (0.3, -0.9, 14.4), LEMON_ICING, 1, light=1)
    face(toy, (0, -2.05, 10.2), 1.15)
    toy.drum(3.4, 1.2, (0, 0, 0.1), CARDBOARD, 12, 0.15, light=0.95)


@toy_model('Scenery/LollipopTree', ICING, paint.RED, reach=1.2)
@toy_model('Scenery/LollipopTreeMint', MINT_ICING, paint.TEAL, reach=1.2)
def lollipop_tree(toy, first, second):
    """a lollipop as tall as a tree"""
    cane(toy, (0, 0, -0.4), 0.4, 8.4, (paint.WHITE, second), 1)
    for i, radius in enumerate((3.1, 2.5, 1.85, 1.2, 0.6)):
        toy.drum(radius, 0.9 + 0.1 * i, (0, 0, 10.4), (second, first)[i % 2], 20, 0.15, turn=FACING, light=0.95)
    toy.cushion([(0, 0.2), (1.3, 0.9), (1.3, -0.9), (0, -0.2), (-1.3, -0.9), (-1.3, 0.9)], 0.5, (0, -0.5, 7.2), LEMON_ICING, 1, light=1)


@toy_model('Scenery/Cupcake', ICING, reach=1.2)
@toy_model('Scenery/CupcakeLemon', LEMON_ICING, reach=1.2)
def cupcake(toy, icing):
    """a cupcake, taller than a van"""
    toy.turned([(2, -0.2), (2.7, 2.9)], (0, 0, 0), paint.gores((paint.RED, paint.WHITE), 24), 24, light=0.88)
    for radius, z in ((3, 3.3), (2.3, 4.7), (1.4, 5.9)):
        toy.ball((radius, radius, 1.1), (0, 0, z), icing, 4, 2.5, light=0.88)
    cherry(toy, (0, 0, 6.5), 0.7)
    for i in range(12 if toy.near else 0):
        toy.block((0.6, 0.18, 0.18), (2.4 * cos(i * 2.4), 2.4 * sin(i * 2.4), 3.9 + (i % 4) * 0.5),
                  (paint.SKY, paint.YELLOW, paint.WHITE)[i % 3],
                  turn=(0, 30, i * 50), light=1)
    face(toy, (0, -2.62, 1.7), 0.85)


@toy_model('Scenery/TeapotGeyser', reach=1.6, loop=3.2)
def teapot_geyser(toy):
    """a teapot as tall as a house that boils over"""
    pot = paint.fade(colour('2C8FB8', 0.8), colour('6FD0E0', 0.8), -5, 5)
    toy.turned([(6.4, -0.6), (5.6, 0.8), (3.4, 1.4)], (0, 0, 0), SPONGE, 14, light=0.9)
    toy.ball((5.2, 5, 5), (0, 0, 6.2), pot, 6, 2.3, light=0.85)
    toy.hoop(3.2, 0.5, (0, 0, 10.6), paint.WHITE, 20, 6, light=0.95)
    toy.pipe([(4.4, 0, 5), (7, 0, 6.4), (8, 0, 9.6), (9.2, 0, 10.4)], [1.6, 1.1, 0.85, 1], pot, 9, light=0.9)
    toy.pipe([(-4.2, 0, 9.2), (-7.6, 0, 9.4), (-8, 0, 5.6), (-4.6, 0, 3.6)], 0.62, paint.WHITE, 8, light=0.9)
    face(toy, (0, -5.02, 6.6), 2)
    for i, angle in around(8):
        with toy.moved(0, 0, 3.2, rz=angle):
            toy.cushion(heart(0.75), 0.25, (0, -4.15, 0), ICING, 1, light=1)
    with toy.part('Lid', (0, 0, 11), bob(0.55), swing('y', 6)):
        toy.turned([(3.2, 0), (2.8, 0.9), (1, 1.9), (0, 2)], (0, 0, 0), pot, 18, light=0.9)
        toy.ball(0.85, (0, 0, 2.6), paint.GOLD, 3, light=0.95)
    for name, lift in (('SteamA', 0), ('SteamB', 3.2)):
        with toy.part(name, (9.4, 0, 11 + lift), travel((0, 0, 0), (0.9, 0, 3.2))):
            toy.ball((1 + lift * 0.22, 0.9, 0.9 + lift * 0.12), (0, 0, 0), paint.WHITE, 3, light=1)
            toy.ball(0.7 + lift * 0.12, (-0.9, 0, 0.6), paint.WHITE, 3, light=1)


@toy_model('Scenery/WaferBridge', reach=1.5, loop=14)
def wafer_bridge(toy):
    """spans the road: a bridge of wafers on two sugar canes, over which a jelly bear rides"""
    for side in (-1, 1):
        for y in (-1.7, 1.7):
            cane(toy, (side * (CLEAR + 2.2), y, -0.8), 1.2, 13.8, (paint.RED, paint.WHITE), 1.5, 10)
        toy.ball((2.6, 2.8, 1.2), (side * (CLEAR + 2.2), 0, 0.2), CREAM, 3, light=0.95)
        cherry(toy, (side * (CLEAR + 2.2), 0, 15.2), 1.1)
    for z, filling in ((13, TOAST), (13.75, ICING), (14.5, TOAST)):
        toy.box((40, 4.8, 0.8), (0, 0, z), filling, 0.12, light=0.92)
    for _, x in spread(26 if toy.near else 9, 39):
        toy.block((0.12, 0.1, 0.7), (x, -2.42, 14.5), CHOCOLATE, light=1)
    bow = arc((CLEAR + 1, 3.4), 0, 180, 12)
    toy.slab([*((x, z + 9.3) for x, z in bow), (-CLEAR - 1, 12.7), (CLEAR + 1, 12.7)], 2.6, (0, 0, 0), MILK_CHOCOLATE, light=0.95)
    toy.cushion(heart(1.7), 0.8, (0, -2.6, 13.8), paint.RED, 2, light=1)
    with toy.part('Rider', (0, 0, 15), shuttle((-17, 0, 0), (17, 0, 0))):
        toy.box((4.4, 2.4, 1.6), (0, 0, 1.3), CHOCOLATE, 0.3, light=0.95)
        for x in (-1.4, 1.4):
            toy.drum(0.75, 2.7, (x, 0, 0.6), TOAST, 12, 0.1, turn=FACING, light=0.95)
        for x, jelly in ((-1.1, paint.LIME), (1.1, paint.RED)):
            toy.ball((0.75, 0.65, 0.9), (x, 0, 2.6), jelly, 3, light=0.95)
            toy.ball(0.66, (x, 0, 3.8), jelly, 3, light=0.95)
            for side in (-1, 1):
                toy.ball(0.26, (x + side * 0.48, 0, 4.4), jelly, 2, light=1)
                toy.ball(0.1, (x + side * 0.24, -0.62, 3.95), paint.INK, 1, light=1)


@toy_model('Scenery/DoughnutArch', reach=1.2, grounded=False)
def doughnut_arch(toy):
    """spans the road: a bitten doughnut as a gate"""
    path = [(CLEAR + 2.6, 0, -1), *bow_path(CLEAR + 2.6, 4, 18), (-CLEAR - 2.6, 0, -1)]
    toy.pipe(path, 1.4, SPONGE, 10, 1, up=(0, 1, 0), round_ends=False, light=0.88)
    toy.pipe([(x * 1.01, -0.37, z + 0.09) for x, _, z in path[1:-1]], 1.22, ICING, 10, 1, up=(0, 1, 0), light=0.92)
    for i, (x, _, z) in enumerate(path[2:-2]):
        for k in range(3 if toy.near else 1):
            toy.block((0.95, 0.3, 0.3), (x * (1.03 - 0.05 * k), -1.51 + 0.12 * k * k, z + 0.36 - k * 0.45),
                      (paint.WHITE, LEMON_ICING, paint.SKY, paint.RED)[(i + k) % 4],
                      turn=(0, i * 47 + k * 70, 0), light=1)


@toy_model('Scenery/SweetLine', grounded=False, far=False, loop=2.6)
def sweet_line(toy):
    """spans the road from cliff to cliff: liquorice hung with sweets"""
    def height(x):
        return -1.7 * (1 - (x / SPAN) ** 2)

    with toy.part('Line', (0, 0, 14.6), swing('x', 12)):
        toy.pipe([(x, 0, height(x)) for x in (SPAN * i / 4 for i in range(-4, 5))], 0.1, CHOCOLATE, 4, 1, round_ends=False)
        for i, x in spread(9, 17):
            with toy.moved(x, 0, height(x) - 0.9):
                sweet = (paint.RED, LEMON_ICING, paint.TEAL, ICING)[i % 4]
                if i % 2:
                    toy.ball((0.68, 0.45, 0.6), (0, 0, 0), sweet, 2, light=0.95)
                    for side in (-1, 1):
                        toy.slab([(0, 0), (side * 0.75, 0.5), (side * 0.75, -0.5)], 0.16, (side * 0.5, 0, 0), sweet, light=1)
                else:
                    toy.hoop(0.5, 0.24, (0, 0, 0), sweet, 12, 5, turn=FACING, light=1)


@toy_model('Scenery/CakePortal', reach=1.5)
def cake_portal(toy):
    """spans the road: a tunnel into a cake, 15 wide and 11.5 high"""
    half, top = 14, 15
    opening = [(CLEAR + 0.3, -1), *((x, z) for x, _, z in bow_path(CLEAR + 0.3, 4, 12)), (-CLEAR - 0.3, -1)]
    for low, high, layer in ((-1, 5, SPONGE), (5, 6.4, CREAM), (6.4, 11.8, TOAST)):
        for side in (-1, 1):
            inner = [(x, z) for x, z in opening if x * side > 0 and low <= z <= high]
            def reach(z):
                return CLEAR + 0.3 if z <= 4 else max(0, (CLEAR + 0.3) ** 2 - (z - 4) ** 2) ** 0.5
            edge = [(side * reach(z), z) for z in (low + (high - low) * i / 6 for i in range(7))]
            toy.slab([*edge, (side * half, high), (side * half, low)], 2.4, (0, 0, 0), layer, light=1)
    toy.block((2 * half, 2.4, 3.4), (0, 0, 13.4), SPONGE, light=1)
    toy.box((2 * half + 1, 3.6, 1.2), (0, 0, top + 0.4), ICING, 0.4, light=0.95)
    for i, x in spread(15, 2 * half):
        toy.ball((1, 0.55, 0.9 + 0.55 * (i * 5 % 4)), (x, -1.5, top), ICING, 2, 2.5, light=0.95)
    for i, (x, _, z) in enumerate(bow_path(CLEAR + 0.9, 4, 13)):
        toy.ball((1.15, 1.7, 1.15), (x, -0.4, z), (CHOCOLATE, CREAM)[i % 2], 3, light=0.9)
    for _, x in spread(5, 24):
        cherry(toy, (x, 0, top + 0.9), 0.95)


@toy_model('Scenery/WaferRib', reach=1, grounded=False)
def wafer_rib(toy):
    """spans the road inside a tunnel: a rib of chocolate with glowing sweets"""
    rib(toy, 0.62, CHOCOLATE)
    rib_lamps(toy, (paint.LAMPLIGHT, paint.PINK))


SUGAR_HILLS = paint.fade(SPONGE, colour('FFC4D4', 0.05), -10, 8)


@toy_model('Scenery/BirthdayCastle', reach=4, far=False)
def birthday_castle(toy):
    """the skyline of the canyon: a birthday cake with towers, between table mountains of biscuit"""
    for x, y, radius, height in ((-40, 6, 15, 17), (40, 8, 17, 21), (-64, 4, 14, 12), (66, 4, 14, 11)):
        toy.turned([(radius * 1.3, DEPTH), (radius * 1.2, -10), (radius, height * 0.5), (radius, height)], (x, y, 0),
                   paint.bands((colour('E89A5A', 0), colour('FFD9A0', 0), colour('C8703E', 0)), 3), 9, faceted=True, light=1)
        toy.turned([(radius * 1.05, 0), (radius * 0.9, 1.8), (0, 2.2)], (x, y, height), CREAM, 9, light=1)
    toy.turned([(23, DEPTH), (21, -7), (19, -5.6), (0, -5.5)], (0, 0, 0), colour('FFD9A0', 0), 14, light=1)
    foothills(toy, SUGAR_HILLS, 7)
    floor = -6
    for radius, height, layer, icing in ((17, 14, SPONGE, ICING), (12, 10, CREAM, MINT_ICING), (7.4, 8, ICING, CREAM)):
        toy.turned([(radius, 0), (radius, height)], (0, 0, floor), layer, 14, light=1)
        toy.turned([(radius + 0.9, -1.6), (radius + 0.9, 0.4), (0, 1.4)], (0, 0, floor + height), icing, 14, light=1)
        for i, x in spread(round(radius / 1.7), radius * 1.9):
            y = -(max(radius ** 2 - x ** 2, 0)) ** 0.5
            toy.ball((1.4, 0.7, 2.2 + i % 3), (x, y, floor + height - 1), icing, 2, light=1)
        floor += height + 0.6
    for i, x in enumerate((-13, -6.5, 0, 6.5, 13)):
        base = (9, 19.5, 28, 19.5, 9)[i]
        cane(toy, (x, -2, base), 0.9, 6.4, (paint.RED, paint.WHITE), 1.4, 6)
        toy.ball((0.9, 0.9, 1.8), (x, -2, base + 8), colour('FFD23A', 0), 2, light=1)
