"""What the set pieces of the road are made of."""
from math import atan2, cos, degrees, pi, sin

from kit import colour
from workshop import FACING, arc, around, spin, spread, swing, toy_model
from workshop import palette as paint
from workshop.trimmings import awning, bullseye, cane, face, flag, life_ring, star_sticker, way_up

WAY = 9.4

# What one runs or slides on is never yellow, or nobody would see the coins.
RULER_GREEN = colour('3FA58C', 0.3)
SLIDE_BLUES = colour('3C86D8', 0.6), colour('4C98E6', 0.6)


@toy_model('Obstacles/Drawbridge')
def drawbridge(toy):
    """the raised half of a bridge: rises to 1.2 and ends over the gap, whose middle is the origin"""
    length, rise, slope, middle = 10, 1.2, 6.84, -10
    with toy.moved(y=middle, z=rise / 2, rx=slope):
        way_up(toy, WAY, length, 9, lanes=())  # its signs say that one jumps at the end
        for i, x in spread(12, WAY):
            toy.box((WAY / 12 + 0.02, 0.5, 0.34), (x, length / 2 - 0.2, -0.1), (paint.RED, paint.WHITE)[i % 2], 0.05, light=0.95)


@toy_model('Scenery/BridgePosts')
def bridge_posts(toy):
    """two striped posts that hold the raised half of a bridge by its chains"""
    length = 10
    for side in (-1, 1):
        x, foot = side * (WAY / 2 + 0.7), -length / 2
        cane(toy, (x, foot, 0), 0.42, 7.5, (paint.RED, paint.WHITE), 1.25)
        toy.ball(0.65, (x, foot, 7.9), paint.GOLD, 3, light=0.95)
        for i in range(9):
            share = (i + 0.5) / 9
            link = (x - side * 0.5 * share, foot + (length - 0.6) * share, 7.3 - 5.9 * share)
            toy.ball((0.14, 0.26, 0.14), link, paint.SLATE, 1, turn=(-31, 0, 0))


@toy_model('Scenery/FarBank')
def far_bank(toy):
    """the striped kerb on which the other side of a gap begins"""
    for i, x in spread(12, WAY):
        toy.box((WAY / 12 + 0.02, 0.6, 0.9), (x, 0.3, -0.43), (paint.WHITE, paint.RED)[i % 2], 0.05, light=0.9)
    for side in (-1, 1):
        flag(toy, (side * (WAY / 2 + 0.7), 0.6, 0), 5, (paint.YELLOW, paint.TEAL)[side > 0])


@toy_model('Scenery/Ruler')
def ruler(toy):
    """24 m of a giant ruler that lies on the road, with pencils along its edges"""
    length = 24
    for _, y in spread(8, length):  # in pieces, so that it bends with the road
        toy.block((WAY, length / 8, 0.16), (0, y, 0.01), RULER_GREEN, light=0.97)
        toy.block((0.5, length / 8, 0.05), (-WAY / 2 + 0.25, y, 0.1), paint.CREAM, light=1)
    for i, y in spread(24, length):
        reach = (1.6, 0.8)[i % 4 != 0]
        toy.block((reach, 0.12, 0.03), (WAY / 2 - reach / 2, y, 0.1), paint.INK, light=1)
    for i, y in spread(2, length):
        for side in (-1, 1):
            with toy.moved(side * (WAY / 2 + 0.5), y, 0.5, rz=0):
                pencil = (paint.RED, paint.TEAL, paint.PINK, paint.BLUE)[i * 2 + (side > 0)]
                toy.turned([(0.5, -4.2), (0.5, 4.2)], (0, 0, 0), pencil, 6, turn=(90, 0, 0), light=0.9, faceted=True)
                toy.turned([(0.5, 0), (0.14, 0.95)], (0, -4.2, 0), paint.PALE_WOOD, 6, turn=(90, 0, 0), light=0.95, faceted=True)
                toy.turned([(0.15, 0), (0, 0.35)], (0, -5.1, 0), pencil, 6, turn=(90, 0, 0), light=0.9)
                toy.turned([(0.52, 0), (0.52, 0.6)], (0, 4.8, 0), paint.GOLD, 12, turn=(90, 0, 0), light=0.9)
                toy.turned([(0.5, 0), (0.5, 0.6), (0.3, 0.75)], (0, 4.8, 0), paint.ROSE, 10, turn=(-90, 0, 0), light=0.95)


@toy_model('Obstacles/Tub', far=False, grounded=False)
def tub(toy):
    """a washing tub with a duck's head, in which a hero rows"""
    staves = paint.gores((paint.WOOD, paint.PALE_WOOD), 18)
    toy.turned([(0.75, 0), (1.02, 0.12), (1.18, 0.75), (1.08, 0.75), (1, 0.36), (0, 0.36)], (0, 0, 0), staves, 18, light=0.85)
    for i, middle in spread(5, 2):  # a floor from wall to wall, well over the water outside
        edge = [(x, (1.05 ** 2 - x ** 2) ** 0.5) for x in (middle + share for share in (-0.2, -0.1, 0, 0.1, 0.2))]
        toy.slab(edge + [(x, -y) for x, y in edge[::-1]], 0.08, (0, 0, 0.37), (paint.PALE_WOOD, paint.WOOD)[i % 2], turn=FACING, light=0.95)
    for z, radius in ((0.22, 1.08), (0.62, 1.18)):
        toy.hoop(radius, 0.06, (0, 0, z), paint.GOLD, 18, 5, light=0.95)
    toy.ball(0.36, (0, 1.25, 1.15), paint.YELLOW, 3, light=0.95)
    toy.ball((0.2, 0.24, 0.09), (0, 1.6, 1.08), paint.ORANGE, 2, light=0.95)
    for side in (-1, 1):
        toy.ball(0.07, (side * 0.2, 1.52, 1.27), paint.INK, 2, light=1)


@toy_model('Obstacles/SwimRing', far=False, grounded=False)
def swim_ring(toy):
    """a rubber ring with a swan's tail"""
    toy.hoop(0.85, 0.36, (0, 0, 0), paint.gores((paint.PINK, paint.WHITE), 10), 40, 12, light=0.92)
    for i, turn in ((0, -24), (1, 0), (2, 24)):
        with toy.moved(rz=turn):
            toy.ball((0.13, 0.34, 0.2), (0, -1.15, 0.22), paint.WHITE, 3, turn=(-35, 0, 0), light=0.95)


@toy_model('Scenery/TubPier', loop=2)
def tub_pier(toy):
    """spans the road: the gate where a trip on the water begins"""
    for side in (-1, 1):
        cane(toy, (side * 6.2, 0, -2), 0.45, 10, (paint.BLUE, paint.WHITE), 1.25)
        life_ring(toy, (side * 6.2, -0.6, 3), 0.8)
        toy.ball(0.6, (side * 6.2, 0, 8.3), paint.GOLD, 3, light=0.95)
    toy.pipe([(-6.2, 0, 7), (-3, 0, 8.6), (0, 0, 9.2), (3, 0, 8.6), (6.2, 0, 7)], 0.3, paint.WHITE, 8, 3, light=0.95)
    with toy.part('Duck', (0, 0, 9.4), swing('y', 8)):
        toy.ball((1.3, 1.5, 1), (0, 0, 0.9), paint.YELLOW, 3, light=0.9)
        toy.ball(0.85, (0, -0.8, 2.3), paint.YELLOW, 3, light=0.95)
        toy.ball((0.5, 0.5, 0.2), (0, -1.7, 2.15), paint.ORANGE, 2, light=0.95)
        for side in (-1, 1):
            toy.ball(0.16, (side * 0.42, -1.5, 2.6), paint.INK, 2, light=1)


@toy_model('Obstacles/Melon', far=False, grounded=False)
def melon(toy):
    """a laughing melon, its middle on the origin"""
    toy.ball((1.15, 1.15, 1.05), (0, 0, 0), paint.gores((paint.LEAF, paint.LIME), 16), 4, light=0.9)
    face(toy, (0, -1.16, 0), 0.7)
    toy.pipe([(0, 0, 1), (0.08, 0, 1.25), (0.3, 0, 1.4)], 0.08, paint.DARK_WOOD, 6, 3)
    toy.ball((0.35, 0.2, 0.05), (-0.3, 0, 1.15), paint.GREEN, 2, turn=(0, 20, 0), light=0.95)


@toy_model('Scenery/MelonCannon', loop=1.6)
def melon_cannon(toy):
    """spans the road: a fruit stall on stilts whose cannon lobs melons"""
    for side in (-1, 1):
        cane(toy, (side * 6.3, 0, 0), 0.4, 8, (paint.LEAF, paint.WHITE), 1.3)
    toy.box((13.4, 3.4, 0.5), (0, 0, 8.1), paint.PALE_WOOD, 0.08, light=0.9)
    for i, x in spread(6, 11):
        if abs(x) > 2:
            toy.ball(0.85, (x, 0.3 * (i % 2), 9.1), paint.gores((paint.LEAF, paint.LIME), 12), 3, light=0.9)
    awning(toy, 13, 2.6, (0, 0.8, 13), paint.GREEN, 8)
    for side in (-1, 1):
        toy.rod((side * 6, 0.6, 8.3), (side * 6, 0.6, 13), 0.16, paint.WHITE)
    with toy.part('Cannon', (0, -0.6, 9.4), swing('x', 6)):
        toy.turned([(0.9, -0.9), (1.2, 0), (1.15, 1.6), (1.35, 2.1), (1.35, 2.4), (1, 2.4), (1, 1.2)], (0, 0, 0),
                   paint.bands((paint.RED, paint.YELLOW), 0.8), 14, turn=(65, 0, 0), light=0.9)


SLIDE = [(0, 0.3), (4, 0.9), (8, 2.4), (12, 4.4), (16, 6.6), (20, 8.6), (24, 10), (28, 10.6), (32, 10.2), (36, 8.8), (40, 7.2),
         (44, 6.4), (48, 6.8), (52, 7.6), (56, 7.8), (60, 7), (64, 5.4), (68, 4), (72, 3.6), (76, 4), (80, 4), (84, 3), (88, 1.6),
         (92, 0.6), (96, 0.3)]


def stream(toy, length, water):
    """Water that runs down in foamy arrows."""
    toy.box((3, length + 0.1, 0.3), (0, 0, 0), water, 0.05, light=0.95)
    for side in (-1, 1):
        for along, width in ((0.32, 0.3), (0.18, 0.14), (-0.18, 0.3), (-0.32, 0.14)):
            toy.box((1.25, width, 0.05), (side * 0.5, length * along, 0.15), paint.WHITE, 0, turn=(0, 0, -side * 32), light=1)


@toy_model('Scenery/SlideUp', 0, True)
@toy_model('Scenery/SlideDown', 12, False)
def slide(toy, first, is_up):
    """one half of a chute of 96 m, around its middle: up a lift of cushions, or down in waves"""
    half = 12
    middle = SLIDE[first + half // 2][0]
    floor = [(y - middle, z - 0.35) for y, z in SLIDE[first:first + half + 1]]
    for i, ((ay, az), (by, bz)) in enumerate(zip(floor, floor[1:])):
        length = ((by - ay) ** 2 + (bz - az) ** 2) ** 0.5
        with toy.moved(0, (ay + by) / 2, (az + bz) / 2, rx=degrees(atan2(bz - az, by - ay))):
            if is_up:
                way_up(toy, 3, length, 4, 0.15)
            else:
                stream(toy, length, SLIDE_BLUES[i % 2])
            for side in (-1, 1):
                toy.box((0.35, length + 0.1, 1), (side * 1.6, 0, 0.35), paint.RAINBOW[i % 6], 0.12, light=0.92)
        if i % 4 == 2 and az > 2:
            cane(toy, (0, ay, -0.2), 0.45, az - 0.1, (paint.RED, paint.WHITE), 1.4)


@toy_model('Obstacles/PaperBox', paint.PALE_WOOD, paint.RED, far=False)
@toy_model('Obstacles/PaperBoxTeal', paint.TEAL, paint.YELLOW, far=False)
@toy_model('Obstacles/PaperBoxPink', paint.PINK, paint.WHITE, far=False)
def paper_box(toy, card, tape):
    """a light box of 1.5 m, standing on the origin"""
    toy.box((1.46, 1.46, 1.46), (0, 0, 0.75), card, 0.08, light=0.9)
    toy.box((0.3, 1.5, 1.5), (0, 0, 0.75), tape, 0.04, light=0.95)
    bullseye(toy, (0, -0.78, 0.75), 0.56)


@toy_model('Obstacles/HelperHat', far=False, grounded=False)
def helper_hat(toy):
    """Bo's hat: he will come"""
    toy.turned([(1.25, 0), (1.2, 0.12), (0.7, 0.25), (0.62, 0.7), (0.3, 0.95), (0, 1)], (0, 0, 0), paint.ORANGE, 18, light=0.9)
    toy.hoop(0.7, 0.08, (0, 0, 0.3), paint.TEAL, 18, 5, light=0.95)


@toy_model('Obstacles/HelperCloud', far=False, grounded=False)
def helper_cloud(toy):
    """Nimba's cloud: she will come"""
    for x, z, radius in ((0, 0.5, 0.62), (-0.65, 0.35, 0.45), (0.65, 0.35, 0.45), (-0.3, 0.2, 0.4), (0.3, 0.2, 0.4)):
        toy.ball(radius, (x, 0, z), paint.WHITE, 3, light=0.95)


@toy_model('Obstacles/Boot')
def boot(toy):
    """a giant's rain boot, sole on the origin"""
    toy.body((2.5, 4.2, 1.6), (0, -0.5, 1), paint.RED, 0.6)
    toy.box((2.7, 4.5, 0.4), (0, -0.5, 0.2), paint.INK, 0.12)
    toy.turned([(1.2, 0), (1.15, 3), (1.3, 5.6)], (0, 0.6, 1.2), paint.RED, 14, light=0.85)
    toy.turned([(1.45, 0), (1.5, 0.7), (1.2, 0.7)], (0, 0.6, 6.6), paint.YELLOW, 14, light=0.95)
    star_sticker(toy, (0, -0.66, 4), 0.6)
    toy.turned([(1, 0), (0.9, 14)], (0, 0.6, 7), paint.gores((paint.SKY, paint.BLUE), 10), 12, light=0.9)


@toy_model('Obstacles/Pie', far=False, grounded=False)
def pie(toy):
    """a cream pie with its cream to the front"""
    toy.turned([(0.6, -0.2), (0.85, 0.12), (0.8, 0.16), (0, 0.16)], (0, 0, 0), paint.PALE_WOOD, 16, turn=(90, 0, 0), light=0.9)
    for _, angle in around(8):
        with toy.moved(ry=angle):
            toy.ball(0.24, (0.55, -0.24, 0), paint.WHITE, 2, light=0.97)
    toy.ball((0.55, 0.3, 0.55), (0, -0.28, 0), paint.WHITE, 3, light=0.97)
    toy.ball(0.16, (0, -0.58, 0), paint.RED, 2, light=0.95)


@toy_model('Obstacles/PieSplat', far=False, grounded=False)
def pie_splat(toy):
    """what a cream pie leaves on a window: cream with long drops and a cherry"""
    toy.ball((1.0, 0.2, 1.0), (0, 0, 0), paint.WHITE, 3, light=1)
    drops = (0.95, 1.25, 1.0, 1.3, 1.55, 1.4, 0.95, 1.3, 1.05)
    for drop, (_, angle) in zip(drops, around(len(drops))):
        with toy.moved(ry=angle):
            toy.ball((0.3, 0.16, drop / 2 + 0.1), (0, 0, drop / 2), paint.WHITE, 2, light=1)
            toy.ball((0.27, 0.18, 0.3), (0, 0, drop), paint.WHITE, 3, light=1)
            toy.ball((0.11, 0.09, 0.11), (0.14, 0, drop + 0.5), paint.WHITE, 2, light=1)
    toy.ball((0.5, 0.2, 0.5), (0, -0.1, 0), paint.PINK, 3, light=1)
    toy.ball(0.22, (0.04, -0.3, 0.04), paint.RED, 3, light=0.95)


@toy_model('Obstacles/PieStand')
def pie_stand(toy):
    """a striped table for a cream pie"""
    for side in (-1, 1):
        cane(toy, (side * 0.75, 0, 0), 0.14, 0.95, (paint.RED, paint.WHITE), 0.24)
    toy.box((2, 0.8, 0.16), (0, 0, 0.98), paint.RED, 0.05, light=0.95)


@toy_model('Scenery/SmallTimeGate', reach=1, loop=6)
def small_time_gate(toy):
    """a ring of stars over one lane that leads to another place"""
    toy.hoop(1.9, 0.42, (0, 0, 1.95), paint.gores((paint.PURPLE, paint.LIGHT_GOLD), 12), 24, 8, turn=(90, 0, 0), light=0.95)
    with toy.part('GlowStars', (0, -0.5, 1.95), spin('y')):
        for i, (x, z) in enumerate(arc(1.95, 0, 300, 5)):
            toy.cushion(_star(0.42), 0.3, (x, 0, z), (paint.LIGHT_GOLD, paint.PINK)[i % 2], 1, light=1)


def _star(radius):
    return [(radius * (1, 0.48)[i % 2] * sin(pi * i / 5), radius * (1, 0.48)[i % 2] * cos(pi * i / 5)) for i in range(10)]
