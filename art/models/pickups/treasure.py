"""Coins, gems and boxes."""
from math import hypot

from kit import colour, star
from workshop import FACING, arc, circle, hinge, rectangle, slide, toy_model
from workshop import palette as paint
from workshop.trimmings import parcel, parcel_lid

GOLDEN = dict(grounded=False, reach=0.2, tint=(0.35, 0.12, 0))
GOLDS = (colour('FFD21F', 1), paint.DARK_GOLD, colour('FFEC80', 1))


def star_coin(toy, radius, sides):
    """A coin with a raised rim, a dark edge and a star on both faces."""
    rim, field, emblem = GOLDS
    with toy.moved(scale=radius):
        profile = [(0, -0.08), (0.72, -0.08), (0.86, -0.19), (1, 0), (0.86, 0.19), (0.72, 0.08), (0, 0.08)]
        toy.turned(profile, (0, 0, 0), lambda point: rim if 0.8 < hypot(point.x, point.y) < 0.95 else field, sides, turn=FACING,
                   light=1)
        for turn in (0, 180):
            points = [(x, -0.11, z) for x, z in star(0.62, 0.33)] + [(0, -0.25, 0)]
            toy.add((points, [(i, (i + 1) % 10, 10) for i in range(10)]), (0, 0, 0), emblem, turn=(0, 0, turn), light=1)


def plain_coin(toy, radius):
    """A coin among others, of which one sees the front."""
    rim, field, emblem = (colour(gold, 0.2) for gold in ('FFC91F', 'F08C08', 'FFF08C'))
    toy.slab(circle(radius, 11), radius * 0.3, (0, 0, 0), rim, light=1)
    toy.patch(circle(radius * 0.8, 11), (0, -radius * 0.16, 0), field)
    toy.patch(star(radius * 0.66, radius * 0.35), (0, -radius * 0.18, 0), emblem)


@toy_model('Pickups/Coin', 0.62, 18, **GOLDEN)
@toy_model('Pickups/BigCoin', 1.15, 28, **GOLDEN)
def coin(toy, radius, sides):
    """a coin"""
    star_coin(toy, radius, sides)


@toy_model('Pickups/DoubleCoin', **GOLDEN)
def double_coin(toy):
    """two coins, one half behind the other, which seen from any side are two: counts twice"""
    for side in (-1, 1):
        with toy.moved(side * 0.2, side * 0.13, side * 0.42):
            star_coin(toy, 0.56, 14)


@toy_model('Pickups/Diamond', grounded=False)
def diamond(toy):
    """a diamond"""
    deep, bright = colour('2CA8F5', 1), colour('8CE8FF', 1)
    toy.turned([(0, -0.85), (0.85, 0.2)], (0, 0, 0), paint.gores((deep, paint.SKY), 8), 8, faceted=True, light=1)
    toy.turned([(0.85, 0.2), (0.5, 0.65)], (0, 0, 0), paint.gores((bright, paint.GLINT), 8), 8, faceted=True, light=1)


@toy_model('Pickups/Fragment', grounded=False)
def fragment(toy):
    """a jigsaw piece"""
    knob = [(x, z + 0.76) for x, z in arc(0.24, -55, 235, 8)]
    socket = [(x, z + 0.41) for x, z in arc(0.17, 50, -230, 8)]
    outline = []
    for edge in (knob, socket, knob, socket):
        outline = [(z, -x) for x, z in [*outline, (0.55, 0.55), *edge]]
    toy.slab(outline, 0.3, (0, 0, 0), paint.fade(paint.PURPLE, paint.lighter(paint.PURPLE, 0.5), -0.8, 0.8), turn=(0, 15, 0), light=1)
    toy.cushion(star(0.2), 0.46, (0, 0, 0), paint.WHITE, 2, light=1)


def opening(toy, width, depth, z, colour):
    """What one sees from the front through the top of an empty box: its far wall, and below that its dark floor."""
    toy.patch(rectangle(width, depth, 0.1), (0, 0, z), paint.darker(colour, 0.2), turn=(-90, 0, 0))
    toy.patch(rectangle(width - 0.08, depth * 0.58, 0.06), (0, depth * -0.19, z + 0.005), paint.darker(colour, 0.6), turn=(-90, 0, 0))


@toy_model('Pickups/GiftBox', grounded=False, reach=0.3)
def gift_box(toy):
    """a parcel whose lid pops off, and whose coins can go"""
    with toy.moved(z=-0.75):
        parcel(toy, 1.3, paint.PINK, paint.YELLOW)
        opening(toy, 1.08, 1.08, 1.045, paint.darker(paint.PINK, 0.2))
        with toy.part('Heap', (0, 0, 1.02)):
            for x, y, lean in ((-0.3, 0.24, -14), (0.27, 0.26, 10), (0, 0.02, -4), (-0.29, -0.2, 12), (0.3, -0.19, -12)):
                with toy.moved(x, y, rx=-40, ry=lean):
                    plain_coin(toy, 0.28)
        with toy.part('Lid', (0, 0, 1), slide((0, 0, 1.1)), hinge('y', 30)):
            parcel_lid(toy, 1.3, paint.PINK, paint.YELLOW)


CHEST = dict(grounded=False, reach=0.3, far=False)
HEAP = ((-0.42, -0.2, 0.26, 50, -20), (-0.1, -0.26, 0.32, 62, 8), (0.3, -0.22, 0.3, 55, 24), (0.5, 0.05, 0.22, 30, 50), (-0.2, 0.12, 0.36, 30, -30),
        (0.14, 0.1, 0.38, 35, 15))


def heap_of_coins(toy):
    """Coins, with a gem or two between them."""
    toy.ball((0.72, 0.47, 0.22), (0, 0, 0.1), paint.GOLD, 3, light=0.95)
    for x, y, z, tilt, lean in HEAP:
        with toy.moved(x, y, z, rx=tilt, ry=lean):
            toy.drum(0.19, 0.08, (0, 0, 0), paint.LIGHT_GOLD, 12, 0.03, light=1)
    toy.ball((0.11, 0.11, 0.12), (-0.5, -0.02, 0.28), paint.SKY, light=1)
    toy.ball((0.1, 0.1, 0.11), (0.16, -0.36, 0.24), paint.PINK, light=1)


def heap_of_gems(toy):
    """Cut gems in a bed of glitter."""
    toy.ball((0.72, 0.47, 0.2), (0, 0, 0.1), paint.SKY, 3, light=0.95)
    for (x, y, z, tilt, lean), cut in zip(HEAP, (paint.GLINT, colour('8CE8FF', 1), paint.GLINT, colour('FF9CC8', 1), colour('8CE8FF', 1), paint.GLINT)):
        with toy.moved(x, y, z, rx=tilt / 2, ry=lean):
            toy.turned([(0, -0.2), (0.21, 0.05), (0.12, 0.15)], (0, 0, 0), cut, 7, faceted=True, light=1)


def vault(toy, length, wood, metal, velvet):
    """A lid that is hollow, so that it is no back to lean on: one looks into its lining."""
    toy.slab(arc(0.56, 0, 180, 8) + arc(0.46, 180, 0, 8), length, (0, 0, 0), wood, turn=(0, 0, 90))
    toy.slab(arc(0.47, 0, 180, 8) + arc(0.45, 180, 0, 8), length - 0.02, (0, 0, 0), paint.darker(velvet, 0.25), turn=(0, 0, 90))
    for side in (-1, 1):
        toy.plate(arc(0.56, 0, 180, 8), 0.1, (side * (length / 2 - 0.05), 0, 0), wood, 0.02, turn=(0, 0, 90))
        toy.block((length + 0.08, 0.12, 0.1), (0, side * 0.53, 0.03), metal)
        toy.block((0.12, 1.06, 0.1), (side * (length / 2 - 0.02), 0, 0.03), metal)


@toy_model('Pickups/Chest', paint.WOOD, paint.lighter(paint.WOOD, 0.1), paint.GOLD, paint.PURPLE, heap_of_coins, **CHEST)
@toy_model('Pickups/CoinChest', paint.RED, paint.lighter(paint.RED, 0.12), paint.LIGHT_GOLD, paint.PURPLE, heap_of_coins, **CHEST)
@toy_model('Pickups/GemChest', paint.BLUE, paint.SKY, paint.WHITE, paint.PINK, heap_of_gems, **CHEST)
def chest(toy, wood, lid, metal, velvet, heap):
    """a treasure chest that opens and can be emptied, with a hollow lid; those that are bought are lacquered, red for coins and blue for diamonds"""
    toy.box((1.6, 1.1, 0.8), (0, 0, -0.3), wood)
    toy.box((1.7, 1.2, 0.16), (0, 0, 0.04), metal, 0.04, light=0.95)
    opening(toy, 1.46, 0.96, 0.125, paint.DARK_WOOD)
    with toy.part('Heap', (0, 0, 0.12)), toy.moved(z=-0.12):
        heap(toy)
    toy.box((1.7, 1.2, 0.14), (0, 0, -0.64), metal, 0.04, light=0.9)
    for x in (-0.58, 0.58):
        toy.box((0.22, 1.18, 0.7), (x, 0, -0.28), metal, 0.04, light=0.9)
    toy.box((0.56, 0.12, 0.44), (0, -0.57, -0.24), metal, 0.05, light=1)
    toy.patch(circle(0.07, 8), (0, -0.64, -0.22), paint.DARK_WOOD)
    toy.patch([(-0.03, 0), (0.03, 0), (0.06, -0.16), (-0.06, -0.16)], (0, -0.64, -0.22), paint.DARK_WOOD)
    with toy.part('Lid', (0, 0.55, 0.12), hinge('x', -105)), toy.moved(y=-0.55):
        vault(toy, 1.6, lid, metal, velvet)
        for x in (-0.58, 0.58):
            toy.slab(arc(0.62, 0, 180, 8) + arc(0.52, 180, 0, 8), 0.22, (x, 0, 0), metal, turn=(0, 0, 90))
        toy.box((0.34, 0.14, 0.36), (0, -0.62, 0.02), metal, 0.06, light=1)
        toy.ball((0.1, 0.08, 0.11), (0, -0.7, 0.04), paint.PINK if metal is paint.WHITE else paint.RED, light=1)


@toy_model('Pickups/MysteryBox', grounded=False, reach=0.3)
def mystery_box(toy):
    """a box with a surprise for races"""
    toy.body((1.5, 1.5, 1.5), (0, 0, 0), paint.fade(paint.BLUE, paint.MINT, -0.75, 1.1), 0.22, 1)
    hook = [(x, z + 0.2) for x, z in arc(0.36, 180, -70, 8)] + [(0.1, -0.24), (-0.1, -0.24)]
    hook += [(x, z + 0.2) for x, z in [(-0.1, -0.19), *arc(0.16, -70, 180, 6)]]
    for turn in (0, 90, 180, 270):
        with toy.moved(rz=turn):
            toy.patch(hook, (0, -0.77, 0), paint.WHITE)
            toy.patch(circle(0.12, 8), (0, -0.77, -0.44), paint.WHITE)


@toy_model('Pickups/Letter', grounded=False, reach=0.2)
def letter(toy):
    """a golden balloon with a bright face, round as no obstacle is; the game writes its letter on it"""
    toy.ball((0.98, 0.66, 0.98), (0, 0, 0), GOLDS[0], 4, light=1)
    toy.turned([(0.3, -1.22), (0.08, -0.96)], (0, 0, 0), GOLDS[1], 8, light=1)
    toy.hoop(0.74, 0.09, (0, -0.6, 0), paint.PINK, 18, 5, turn=FACING, light=1)
    with toy.glowing():
        toy.drum(0.7, 0.5, (0, -0.5, 0), paint.WHITE, 18, 0.08, turn=FACING, light=1)
