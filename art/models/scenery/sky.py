"""What stands on the horizon or hangs in the sky."""
from math import cos, pi, radians, sin, sqrt

from kit import colour
from workshop import around, toy_model
from workshop import palette as paint

from .facade import cone_roof, porthole
from .plants import foliage, trunk

DEPTH = -45  # From a hilltop one sees a skyline's feet over the edge of the land.
CLOUD_SHADE, CLOUD_WHITE = colour('DCEEFF', 0), colour('FFFFFF', 0)
HEAP = ((0, 0, 1), (0.95, -0.15, 0.72), (-0.95, -0.12, 0.78), (0.4, 0.45, 0.68), (-1.6, -0.32, 0.46), (1.6, -0.32, 0.44))
BANK = ((-0.6, 0.1, 0.85), (0.6, 0, 0.72), (-1.6, -0.15, 0.6), (1.55, -0.15, 0.56), (-2.35, -0.3, 0.38), (2.25, -0.3, 0.36))


def puffs(toy, at, size, heap=HEAP):
    """A cloud made of balls, given as (x, z, radius)."""
    with toy.moved(*at, scale=size):
        for x, z, radius in heap:
            toy.ball((radius, radius * 0.75, radius * 0.8), (x, 0, z), paint.fade(CLOUD_SHADE, CLOUD_WHITE, -0.7 - z, 0.3 - z),
                     4 if radius > 0.6 else 3, light=1)


def cloud_foot(toy, at, size):
    """A wreath of cloud round the foot of a pole."""
    x, y = at
    for i, angle in around(6):
        radius = size * (0.62, 0.46, 0.54)[i % 3]
        toy.ball((radius, radius, radius * 0.9), (x + size * 0.66 * cos(radians(angle)), y + size * 0.66 * sin(radians(angle)), radius * 0.25),
                 paint.fade(CLOUD_SHADE, CLOUD_WHITE, -radius, radius * 0.4), 3 if size > 1.5 and toy.near else 2, light=1)


def landmark_bank(toy, balls, shade=CLOUD_SHADE):
    """The clouds on which a landmark stands, given as (x, y, z, radius)."""
    for x, y, z, radius in balls:
        toy.ball((radius, radius * 0.6, radius * 0.8), (x, y, z), paint.fade(shade, CLOUD_WHITE, 0, radius * 0.6), 3, light=1)


def foothills(toy, coat, height):
    """The land before a landmark's foot, from side to side of the picture. Without it what has straight walls seems to hang in the mist."""
    for x, radius, rise in ((-104, 30, -4), (-76, 32, 2), (-45, 34, 5), (-15, 30, 0), (16, 28, -2), (46, 36, 6), (80, 32, 1), (106, 30, -4)):
        crest = height + rise
        toy.turned([(radius, DEPTH), (radius * 0.97, crest - 15), (radius * 0.8, crest - 6), (radius * 0.45, crest - 1.2), (0, crest)], (x, -36, 0),
                   coat, 16, light=1)


@toy_model('Scenery/Cloud', HEAP, grounded=False, far=False)
@toy_model('Scenery/CloudLong', BANK, grounded=False, far=False)
def cloud(toy, heap):
    """a cloud"""
    puffs(toy, (0, 0, 0), 4, heap)


def round_tree(toy, at, size):
    foliage(toy, at, size, 2, (at[2] - 2.2, at[2] + 5.8))


def fir(toy, at, size):
    needles = paint.fade(colour('1F8A5B', 0.1), colour('5CBF86', 0.1), 0, size * 2.4)
    for base, radius in ((-0.5, 0.95), (0.5, 0.75), (1.4, 0.5)):
        toy.turned([(radius * size, 0), (radius * size * 0.75, size * 0.3), (0, size * 1.3)], at, needles, 7, light=1)
        at = (at[0], at[1], at[2] + size * 0.85)


@toy_model('Scenery/Hill', round_tree, colour('5DB85A', 0), colour('A6DE6A', 0), reach=2, far=False)
@toy_model('Scenery/FirHill', fir, colour('DCE8FA', 0), colour('FFFFFF', 0), reach=2, far=False)
def hill(toy, tree, foot, crown):
    """a wooded hill for the horizon"""
    def height(radius):
        return 16 * (1 - (radius / 30) ** 2)

    toy.turned([(radius, height(radius)) for radius in (31, 27, 22, 16, 10, 5, 0)], (0, 0, 0),
               paint.fade(foot, crown, 0, 16), 20, light=1)
    for i in range(11):
        reach = 7 + i * 1.8
        tree(toy, (reach * cos(i * 2.4), reach * sin(i * 2.4), height(reach) + 1.2), 2.6 + i % 3 * 0.6)


@toy_model('Scenery/Balloon', (paint.RED, paint.YELLOW, paint.WHITE, paint.TEAL), grounded=False)
@toy_model('Scenery/BalloonPink', (paint.PINK, paint.WHITE, paint.PURPLE, paint.WHITE), grounded=False)
def balloon(toy, cloths):
    """a hot-air balloon"""
    envelope = [(0.8, -4.4), (1.3, -3.65), (1.8, -2.9), (2.42, -2), (2.95, -1.1), (3.3, -0.25), (3.45, 0.6), (3.38, 1.55), (3.1, 2.4), (2.62, 3.1),
                (2, 3.65), (1.42, 4), (0.8, 4.2), (0, 4.3)]
    toy.turned(envelope if toy.near else [*envelope[::2], envelope[-1]], (0, 0, 0), paint.gores(cloths, 12), 24 if toy.near else 12, light=1)
    toy.box((1.4, 1.4, 1.1), (0, 0, -6.5), paint.WOOD, 0.2)
    toy.box((1.6, 1.6, 0.25), (0, 0, -5.95), paint.DARK_WOOD)
    for _, angle in around(4, 45):
        with toy.moved(rz=angle):
            toy.rod((0.85, 0, -6), (0.8, 0, -4.3), 0.05, paint.DARK_WOOD, 3)


@toy_model('Scenery/FloatingIsland', reach=1.6, grounded=False)
def floating_island(toy):
    """an island in the sky; its lawn is at height 0"""
    rock = paint.fade(colour('9A6FB0', 0.1), paint.PALE_WOOD, -7, -1)
    toy.turned([(0, -8), (1.8, -6.2), (2.7, -4), (4.8, -2.8), (5.6, -0.6)], (0, 0, 0), rock, 9, faceted=True, light=0.85)
    toy.turned([(5.2, -1), (6, -0.9), (6.2, -0.4), (5.7, 0), (3, 0.05), (0, 0.05)], (0, 0, 0), paint.GRASS, 18, light=0.8)
    with toy.moved(-1.8, 0.5):
        toy.drum(1.6, 3.6, (0, 0, 1.8), paint.CREAM, 14)
        cone_roof(toy, 2.3, 3.4, 3.5, paint.RED, 14)
        porthole(toy, (0, -1.6, 2.1), 0.45)
    with toy.moved(2.7, -0.5):
        trunk(toy, 2, 0.28)
        foliage(toy, (0, 0, 3), 1.7, 4, (1.5, 4.5))
    foliage(toy, (0.6, -3.6, 0.4), 0.9, 3, (0, 1.3))
    puffs(toy, (3.2, -3, -3.6), 1.6, HEAP[:3])


@toy_model('Scenery/LittleWorld', grounded=False, far=False)
def little_world(toy):
    """the title screen's planet, 8 in radius, with the road round it; it rolls about X"""
    radius, road, kerb, sides = 8, 2.5, 0.45, 48

    def belt(start, end, lift, colours, rows=1):
        heights = [start + (end - start) * i / rows for i in range(rows + 1)]
        crest = [(sqrt(radius ** 2 - z ** 2) + lift, z) for z in heights]
        toy.turned([(crest[0][0] - 0.3, start), *crest, (crest[-1][0] - 0.3, end)], (0, 0, 0), colours, sides, light=1)

    with toy.moved(ry=90):
        globe = [(radius * sin(pi * i / 20), -radius * cos(pi * i / 20)) for i in range(21)]
        toy.turned(globe, (0, 0, 0), paint.GRASS, sides, light=1)
        asphalt = colour('7F86B8', 0.05)
        belt(-road, road, 0.05, asphalt, rows=6)
        for side in (-1, 1):
            middle = side * (road + kerb / 2)
            belt(middle - kerb / 2, middle + kerb / 2, 0.18, paint.gores((paint.RED, paint.WHITE), sides))
            belt(side * road / 3 - 0.07, side * road / 3 + 0.07, 0.07, paint.gores((paint.WHITE, asphalt), sides))
