"""What drops from above or rolls along, and what clears the way."""
from kit import colour
from workshop import FACING, SIDEWAYS, around, circle, spin, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import face, star_sticker, warning_stripes, wheel

ICE = colour('BDEBFF', 1)
DEEP_ICE = colour('62C3F0', 1)


@toy_model('Obstacles/Icicle', far=False)
def icicle(toy):
    """change lane: an icicle that stands on its tip where it has dropped"""
    toy.turned([(0, 0), (0.3, 0.9), (0.62, 2.2), (0.85, 3.2), (0.7, 3.5), (0, 3.6)], (0, 0, 0), paint.fade(DEEP_ICE, ICE, 0, 3.2), 9, light=0.88, faceted=True)
    for x, y, height in ((-0.6, 0.1, 1.7), (0.58, -0.15, 1.4)):
        toy.turned([(0, -height), (0.28, -0.3), (0.3, 0)], (x, y, 3.3), ICE, 7, light=0.92, faceted=True)
    toy.ball((0.95, 0.9, 0.3), (0, 0, 3.5), paint.WHITE, 3, light=0.95)


@toy_model('Obstacles/FallenRocket', far=False)
def fallen_rocket(toy):
    """change lane: a firework rocket that has come down on its nose"""
    toy.turned([(0, 0), (0.45, 0.7), (0.6, 1.1)], (0, 0, 0), paint.PURPLE, 14, light=0.9)
    toy.turned([(0.55, 1.1), (0.55, 2.9)], (0, 0, 0), paint.bands((paint.RED, paint.WHITE), 0.45), 14, light=0.9)
    toy.drum(0.62, 0.2, (0, 0, 2.95), paint.GOLD, 14, light=0.95)
    toy.rod((0.5, 0, 1.4), (0.5, 0, 4.4), 0.08, paint.WOOD)
    star_sticker(toy, (0, -0.57, 2), 0.4, paint.LIGHT_GOLD)


@toy_model('Obstacles/Snowball', grounded=False, far=False, loop=0.9)
def snowball(toy):
    """a snowball as tall as a hero's chest, its middle on the origin; it rolls away from the runner"""
    with toy.part('Ball', (0, 0, 0), spin('x', -1)):
        toy.ball(0.95, (0, 0, 0), colour('E4F2FF', 0.1), 4, light=0.8)
        for i, angle in around(7):
            with toy.moved(rx=angle, rz=25 * (i % 3)):
                toy.ball((0.42, 0.26, 0.12), (0.3 * (i % 2), 0, 0.87), colour('8CCBF5', 0.2), 2, light=0.95)
        toy.pipe([(0.55, -0.5, 0.5), (0.85, -0.7, 0.75)], 0.05, paint.DARK_WOOD, 5, 2)
        toy.ball((0.2, 0.1, 0.06), (-0.4, 0.6, 0.65), paint.LEAF, 2, light=0.95)


@toy_model('Obstacles/Sweeper', loop=0.7)
def sweeper(toy):
    """a road sweeper with a brush as wide as two lanes; drives away from the runner"""
    toy.body((2.1, 2.6, 1.6), (0, 0, 1.35), paint.TEAL, 0.35, 1)
    toy.box((1.8, 1.3, 1.1), (0, 0.5, 2.5), paint.GLASS, 0.2, light=0.92)
    toy.box((2, 1.5, 0.22), (0, 0.5, 3.1), paint.WHITE, 0.1, light=0.95)
    toy.ball(0.22, (0, 0.5, 3.32), paint.ORANGE, 3, light=1)
    for x in (-0.95, 0.95):
        for y in (-0.8, 0.9):
            wheel(toy, (x, y, 0.5), 0.5)
    face(toy, (0, -1.32, 1.45), 0.6)
    with toy.part('Brush', (0, 1.95, 0.62), spin('x', -1)):
        toy.turned([(0.3, -2.6), (0.3, 2.6)], (0, 0, 0), paint.WHITE, 8, turn=SIDEWAYS, light=0.9)
        for i, x in spread(9, 5):
            for _, angle in around(6, 30 * (i % 2)):
                with toy.moved(x, 0, 0, rx=angle):
                    toy.block((0.42, 0.16, 0.42), (0, 0, 0.42), (paint.LIME, paint.LIGHT_GOLD)[i % 2], light=0.92)


@toy_model('Obstacles/GreatStomper', far=False)
def great_stomper(toy):
    """a stamp as tall as a house, its face on the origin"""
    toy.body((2.7, 2.7, 1.7), (0, 0, 1.1), paint.RED, 0.3, 1)
    toy.box((2.9, 2.9, 0.4), (0, 0, 0.22), paint.INK, 0.1, light=0.9)
    toy.turned([(0.95, 1.9), (0.7, 2.6), (0.62, 3.6), (0.95, 4.6), (1.1, 5.2), (0.7, 5.9), (0, 6.1)], (0, 0, 0), paint.PALE_WOOD, 18, light=0.85)
    face(toy, (0, -1.37, 1.2), 0.85, 'grumpy')
    warning_stripes(toy, 2.7, 0.36, (0, -1.47, 0.22))


@toy_model('Obstacles/SwitchPlate', far=False)
def switch_plate(toy):
    """a plate to step on: something lights up ahead"""
    toy.drum(1.2, 0.16, (0, 0, 0.06), paint.TEAL, 24, 0.06, light=0.95)
    toy.drum(0.95, 0.22, (0, 0, 0.1), paint.LIME, 24, 0.06, light=1)
    toy.patch([(x * 0.55, z * 0.55) for x, z in circle(1, 5)], (0, 0, 0.225), paint.WHITE, turn=(-90, 0, 0))


@toy_model('Obstacles/HopRing', grounded=False, loop=3)
def hop_ring(toy):
    """an upright ring that throws whoever runs through 10 m ahead; its middle on the origin"""
    with toy.part('Ring', (0, 0, 0), spin('y')):
        toy.hoop(1.55, 0.28, (0, 0, 0), paint.gores((paint.TEAL, paint.LIME), 12), 26, 8, turn=FACING, light=0.95)
        for _, angle in around(5):
            with toy.moved(ry=angle):
                star_sticker(toy, (0, -0.3, 1.55), 0.34, paint.LIGHT_GOLD)


def arrows(toy, side):
    toy.turned([(0.28, 0), (0.13, 0.2), (0.11, 3.3)], (0, 0, 0), paint.WHITE, 10, light=0.9)
    toy.ball(0.2, (0, 0, 3.42), paint.GOLD, 3, light=0.95)
    arrow = [(-0.85, -0.28), (0.45, -0.28), (0.95, 0), (0.45, 0.28), (-0.85, 0.28)]
    for height, paint_of in ((2.8, paint.TEAL), (2.1, paint.LIME)):
        corners = arrow if side > 0 else [(-x, z) for x, z in reversed(arrow)]
        toy.slab(corners, 0.12, (side * 0.25, -0.12, height), paint_of, light=0.95)


@toy_model('Obstacles/SignpostLeft')
def signpost_left(toy):
    """racers read it: they change to the left"""
    arrows(toy, -1)


@toy_model('Obstacles/SignpostRight')
def signpost_right(toy):
    """racers read it: they change to the right"""
    arrows(toy, 1)


@toy_model('Scenery/RoadHole', far=False)
def road_hole(toy):
    """a hole across one lane, with a striped rim; jump it"""
    toy.box((2.7, 3.4, 0.05), (0, 0, 0.05), colour('1B1730'), 0.01, light=1)
    for i, x in spread(6, 2.9):
        for y in (-1.85, 1.85):
            toy.box((0.49, 0.36, 0.3), (x, y, 0.12), (paint.RED, paint.WHITE)[i % 2], 0.06, light=0.92)
    for side in (-1, 1):
        for i, y in spread(6, 3.4):
            toy.box((0.3, 0.56, 0.3), (side * 1.4, y, 0.12), (paint.WHITE, paint.RED)[i % 2], 0.06, light=0.92)


@toy_model('Obstacles/FerryBell', far=False)
def ferry_bell(toy):
    """a brass bell on a mast; it swings beside the deck, and hides nothing in the next lane"""
    toy.turned([(0.2, 0), (0.1, 0.14), (0.08, 3.1)], (0, 0, 0), paint.bands((paint.WHITE, paint.TEAL), 0.5), 10, light=0.92)
    toy.ball(0.15, (0, 0, 3.2), paint.GOLD, 3, light=0.95)
    toy.pipe([(0, 0, 2.6), (0.2, 0, 2.95), (0.48, 0, 2.95)], 0.06, paint.TEAL, 8, 6)
    with toy.part('Bell', (0.48, 0, 2.92)):
        toy.turned([(0.36, -0.66), (0.3, -0.48), (0.23, -0.17), (0.1, -0.03), (0, 0)], (0, 0, 0), paint.GOLD, 16, light=0.9)
        toy.ball(0.1, (0, 0, -0.68), paint.DARK_GOLD, 2, light=0.95)


@toy_model('Obstacles/IceSlide', far=False)
def ice_slide(toy):
    """a sheet of ice across a lane, with an arrow to the left: it pushes aside"""
    toy.cushion([(1.45 * x, 3.2 * z) for x, z in ((1, -0.7), (0.7, -1), (-0.6, -0.95), (-1, -0.6), (-0.9, 0.6), (-0.5, 1), (0.6, 0.9), (1, 0.5))],
                0.12, (0, 0, 0.03), ICE, 1, turn=FACING, light=1)
    arrow = [(-1.05, 0), (-0.2, 0.8), (-0.2, 0.35), (0.95, 0.35), (0.95, -0.35), (-0.2, -0.35), (-0.2, -0.8)]
    toy.patch(arrow, (0, 0, 0.11), paint.TEAL, turn=(-90, 0, 0))


@toy_model('Scenery/LiftBarrier', far=False)
def lift_barrier(toy):
    """spans the road: two striped arms that lift as somebody comes"""
    for side, name in ((-1, 'ArmL'), (1, 'ArmR')):
        toy.box((1.1, 1.1, 2), (side * 5.6, 0, 1), paint.WHITE, 0.15, light=0.92)
        toy.box((1.2, 1.2, 0.4), (side * 5.6, 0, 0.9), paint.RED, 0.1, light=0.92)
        toy.ball(0.48, (side * 5.6, 0, 2.35), paint.LIGHT_GOLD, 3, light=1)
        with toy.part(name, (side * 5.6, -0.65, 1.6)):
            for i in range(6):
                toy.box((0.92, 0.3, 0.62), (-side * (0.3 + 0.9 * i), 0, 0), (paint.RED, paint.WHITE)[i % 2], 0.08, light=0.95)
            toy.drum(0.75, 0.2, (-side * 2.6, -0.2, 0), paint.WHITE, 16, 0.06, turn=FACING, light=0.98)
            star_sticker(toy, (-side * 2.6, -0.33, 0), 0.5, paint.RED)


@toy_model('Pickups/SpringGlove', grounded=False, far=False)
def spring_glove(toy):
    """a boxing glove as wide as a lane on the end of a spring; flies away from the runner, its middle on the origin"""
    with toy.moved(0, 0, 0, rz=180):
        toy.drum(0.85, 0.6, (0, 0.55, 0), paint.WHITE, 16, 0.15, turn=FACING, light=0.95)
        toy.ball((1.25, 1.35, 1.2), (0, -0.75, 0.1), paint.RED, 5, 2.6, light=0.88)
        toy.ball((0.42, 0.8, 0.5), (-1.02, -0.5, 0.75), paint.RED, 3, light=0.95)
        star_sticker(toy, (0, -0.1, 1.3), 0.5, paint.LIGHT_GOLD)
        for i in range(7):
            toy.hoop(0.5 - 0.03 * i, 0.1, (0, 1 + 0.42 * i, 0), (paint.TEAL, paint.WHITE)[i % 2], 14, 5, turn=FACING, light=0.95)
