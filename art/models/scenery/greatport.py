"""The tall side of the water: liners, pierside houses, a crane over the road and a whale that leaps over it."""
from math import atan2, degrees

from kit import colour
from workshop import FACING, arc, around, circle, rectangle, shuttle, spin, spread, swing, toy_model
from workshop import palette as paint
from workshop.forms import loft
from workshop.trimmings import face, flag, life_ring

from .arches import CLEAR
from .biscuit import DEPTH
from .facade import cone_roof, porthole
from .harbour import container
from .harbourskylines import swell
from .waterside import bow_wave, deck_line, hull


WIDTH, LENGTH, HEIGHT = 9, 26, 8.5
BLUFF_PLAN = ((0, -1), (0.44, -1), (0.74, -0.89), (0.93, -0.6), (1, 0.15), (0.9, 0.7), (0.55, 0.97))


def on_hull(share, z):
    """A place on a liner's side between bow (-1) and stern (1): x, y, and the way it looks."""
    swell = 0.88 + 0.12 * (z / HEIGHT - 0.3) / 0.7
    (x0, y0), (x1, y1) = next(pair for pair in zip(BLUFF_PLAN[1:], BLUFF_PLAN[2:]) if share <= pair[1][1])
    x = x0 + (x1 - x0) * (share - y0) / (y1 - y0)
    return x * swell * WIDTH / 2, share * (0.4 + 0.6 * swell) * LENGTH / 2, degrees(atan2((y1 - y0) * LENGTH, (x1 - x0) * WIDTH))


@toy_model('Scenery/Liner', colour('D8322C', 0.5), paint.YELLOW, reach=2, grounded=False)
@toy_model('Scenery/LinerNavy', colour('2350A8', 0.5), paint.RED, reach=2, grounded=False)
@toy_model('Scenery/LinerTeal', colour('0F9A90', 0.5), paint.ORANGE, reach=2, grounded=False)
def liner(toy, coat, funnel):
    """a ship as tall as a house, 26 long"""
    hull(toy, WIDTH, LENGTH, HEIGHT, paint.fade(paint.darker(coat, 0.25), coat, 0, HEIGHT * 0.7), BLUFF_PLAN)
    bow_wave(toy, WIDTH, LENGTH, BLUFF_PLAN)
    toy.add(loft([deck_line(WIDTH * share, LENGTH * (0.4 + 0.6 * share), z, BLUFF_PLAN) for share, z in ((0.9, 2.6), (0.91, 3.2))]), (0, 0, 0),
            paint.WHITE, light=0.95)
    for side in (-1, 1):
        for share in (-0.72, -0.5, -0.28, -0.06, 0.16, 0.38, 0.6):
            for z in (4.2, 6.4):
                x, y, turn = on_hull(share, z)
                with toy.moved(side * x, y, z, rz=side * turn):
                    if toy.near:
                        toy.drum(0.62, 0.2, (0, 0, 0), paint.WHITE, 10, 0.05, turn=FACING, light=1)
                    toy.patch(circle(0.44, 10 if toy.near else 8), (0, -0.12, 0), paint.GLASS)
        x, y, turn = on_hull(-0.945, 4.1)
        toy.hoop(0.5, 0.16, (side * x, y, 4.1), paint.GOLD, *((10, 5) if toy.near else (8, 3)), turn=(90, 0, side * turn), light=1)
    with toy.moved(0, -LENGTH / 2 + 0.3, 6.3, rx=9):
        face(toy, (0, 0, 0), 1.5)
    curve = 0.2 if toy.near else 0
    for level, (wide, long) in enumerate(((6.8, 15), (5.8, 12.4), (4.8, 9.4))):
        floor = HEIGHT + level * 2.9
        toy.body((wide, long, 2.7), (0, 1.6, floor + 1.4), paint.WHITE, 0.3, 1)
        toy.box((wide + 0.8, long + 0.8, 0.3), (0, 1.6, floor + 2.8), (paint.CREAM, funnel)[level == 2], 0.12, light=0.95)
        for side in (-1, 1):
            for _, y in spread(round(long / 2.2), long):
                toy.patch(rectangle(1.3, 1.15, curve), (side * (wide / 2 + 0.02), 1.6 + y, floor + 1.5), paint.GLASS, turn=(0, 0, side * 90))
        for _, x in spread(round(wide / 1.6), wide - 0.5):
            toy.patch(rectangle(1.1, 1.15, curve), (x, 1.6 - long / 2 - 0.02, floor + 1.5), paint.GLASS)
    for y in (-0.6, 4):
        toy.turned([(1.3, 0), (1.3, 1.6), (1.3, 3.2), (1.3, 4.8), (1.45, 5.2)], (0, y, HEIGHT + 8.7),
                   paint.bands((funnel, paint.WHITE, funnel, paint.NAVY), 1.6), 12 if toy.near else 8, light=0.9)
    flag(toy, (0, -LENGTH / 2 + 2, HEIGHT), 4.5, funnel)
    for side in (-1, 1):
        for y in (-3, 1, 5) if toy.near else ():
            life_ring(toy, (side * 3.9, y, HEIGHT + 0.8), 0.6, (90, 0, 90))


@toy_model('Scenery/GantryCrane', reach=1.5, grounded=False, loop=10)
def gantry_crane(toy):
    """spans the road: a crane that carries a box to and fro between its legs"""
    half, top = CLEAR + 2.2, 15
    for side in (-1, 1):
        for y in (-2.6, 2.6):
            toy.box((1.2, 1.2, top + 1.2), (side * half, y, top / 2 - 1.4), paint.YELLOW, 0.2, light=0.92)
            toy.box((2.2, 2, 3.2), (side * half, y, -0.8), paint.NAVY, 0.25, light=0.92)
        joints = [(side * half, (-1) ** i * 2.6, 1.5 + 4 * i) for i in range(4)]
        for low, high in zip(joints, joints[1:]):
            toy.rod(low, high, 0.24, paint.WHITE)
        for joint in joints:
            toy.block((1.5, 1.5, 0.9), joint, paint.NAVY, light=0.92)
    for y in (-2.6, 2.6):
        toy.box((44, 1.2, 1.8), (0, y, top), paint.YELLOW, 0.2, light=0.92)
        for _, x in spread(11, 44):
            toy.patch([(-0.8, -0.7), (0.2, -0.7), (0.8, 0.7), (-0.2, 0.7)], (x, -3.22, top), paint.NAVY)
    toy.body((4.6, 4, 3.6), (half - 0.5, 0, top + 2.6), paint.RED, 0.4, 1)
    face(toy, (half - 0.5, -2.05, top + 2.7), 1.25)
    with toy.part('Trolley', (0, 0, top), shuttle((-5, 0, 0), (5, 0, 0))):
        toy.box((4, 4, 0.7), (0, 0, 0.4), paint.NAVY, 0.15, light=0.95)  # between the beams
        for x in (-1.6, 1.6):
            toy.rod((x, 0, 0), (x, 0, -1.2), 0.1, paint.WHITE)
        container(toy, (0, 0, -3.6), paint.TEAL)


@toy_model('Scenery/LeapingWhale', grounded=False, loop=7)
def leaping_whale(toy):
    """leaps over the road in a bow, out of the water on one side and into it on the other"""
    reach = 25
    skin = paint.fade(paint.WHITE, colour('3D78DE', 0.7), -1.7, -0.5)
    with toy.part('Leap', (0, 0, -6.5), spin('y')):
        with toy.moved(0, 0, reach):
            toy.ball((3.4, 1.9, 1.85), (0.6, 0, 0), skin, 6, 2.5, light=0.9)
            toy.pipe([(-1.6, 0, -0.1), (-4, 0, -0.7), (-5.6, 0, -1)], [1.4, 0.75, 0.4], skin, 8, up=(0, 1, 0), light=0.9)
            for side in (-1, 1):
                toy.ball((0.7, 1.15, 0.22), (-6, side * 0.95, -1), paint.BLUE, 3, turn=(0, 0, side * 25), light=0.9)
                toy.ball((0.5, 1.3, 0.2), (1.4, side * 2.2, -0.9), paint.BLUE, 3, turn=(side * 28, 0, side * -20), light=0.9)
            for x in (1.4, 2.9):
                toy.ball((0.4, 0.2, 0.55), (x, -1.68 + (x - 1.4) * 0.28, 0.35), paint.INK, 3, light=1)
                toy.ball(0.12, (x - 0.08, -1.82 + (x - 1.4) * 0.28, 0.52), paint.WHITE, 2, light=1)
            toy.ball((0.36, 0.1, 0.2), (0.7, -1.78, -0.25), paint.PINK, 2, light=1)
            for i, (x, z) in enumerate(((-7.6, -1.4), (-8.8, -0.4), (-9.6, -2.2), (-10.8, -1.2))):
                toy.ball(0.5 - i * 0.07, (x, (-1) ** i * 0.8, z), paint.GLINT, 2, light=1)


@toy_model('Scenery/StarBuoy', grounded=False, loop=3)
def star_buoy(toy):
    """a swimming ring as big as a boat, with a bear asleep in it"""
    with toy.moved(scale=0.75), toy.part('Ring', (0, 0, 0.2), swing('y', 5)):
        toy.hoop(2.4, 1.7, (0, 0, 0.5), paint.gores((paint.RED, paint.WHITE), 12), 36 if toy.near else 24, 10, light=0.9)
        toy.ball((1.3, 1.1, 0.9), (0, 0.2, 1.1), paint.WOOD, 3, light=0.9)
        with toy.moved(0, -1.1, 1.9, rx=-35):
            toy.ball((1, 0.85, 0.85), (0, 0, 0), paint.WOOD, 4, light=0.92)
            face(toy, (0, -0.86, 0), 0.5, 'sleepy')
            for side in (-1, 1):
                toy.ball(0.35, (side * 0.75, 0, 0.75), paint.WOOD, 3, light=0.9)


@toy_model('Scenery/LighthouseGate', reach=1.5, grounded=False)
def lighthouse_gate(toy):
    """spans the road: two lighthouses with a bridge between them, and a ship's wheel"""
    half = CLEAR + 3
    for side, stripe in ((-1, paint.RED), (1, paint.BLUE)):
        with toy.moved(side * half):
            toy.turned([(3.4, -2), (3.2, 1), (2.6, 2)], (0, 0, 0), paint.STONE, 14, light=0.9)
            toy.turned([(2.6 - i * 0.1, i * 2.6) for i in range(8)], (0, 0, 0), paint.bands((paint.WHITE, stripe), 2.6), 14, light=0.88)
            toy.turned([(1.9, 18.2), (2.9, 18.9), (2.9, 19.3), (1.4, 19.4)], (0, 0, 0), paint.NAVY, 14, light=0.85)
            toy.turned([(1.35, 19.4), (1.35, 21.4)], (0, 0, 0), paint.LAMPLIGHT, 10, light=1)
            cone_roof(toy, 2.3, 2.8, 21.2, stripe, 14)
            for z in (5.4, 10.6):
                porthole(toy, (0, -2.5, z), 0.62, frame=paint.YELLOW)
    bridge = [(x, z + 10.6) for x, z in arc((CLEAR + 1, 3), 180, 0, 10)]
    toy.slab([*bridge, (CLEAR + 1, 16), (-CLEAR - 1, 16)], 2.2, (0, 0, 0),
             paint.fade(colour('2F6FC4', 0.3), colour('4FA3E8', 0.3), 10, 16), light=0.95)
    toy.box((2 * CLEAR + 2, 2.8, 0.5), (0, 0, 16), paint.WHITE, 0.15, light=0.95)
    for _, x in spread(9, 2 * CLEAR):
        toy.rod((x, -1.1, 16), (x, -1.1, 17.2), 0.1, paint.WHITE, 4)
    toy.box((2 * CLEAR, 0.2, 0.2), (0, -1.1, 17.2), paint.WHITE, light=0.95)
    with toy.moved(0, -1.5, 16):
        toy.hoop(2.3, 0.36, (0, 0, 0), paint.PALE_WOOD, 18, 6, turn=FACING, light=0.95)
        for i, angle in around(8):
            with toy.moved(ry=angle):
                toy.rod((0, 0, 0), (0, 0, 3.2), 0.18, paint.WOOD)
                toy.ball(0.3, (0, 0, 3.2), paint.GOLD, 2, light=1)
        toy.ball((0.8, 0.5, 0.8), (0, -0.1, 0), paint.GOLD, 3, light=1)


@toy_model('Scenery/ShipIsle', reach=4, far=False)
def ship_isle(toy):
    """the skyline of the harbour: an island with a lighthouse and a ship under sail"""
    rock = paint.fade(colour('6FA8C8', 0), colour('E8E0C8', 0), -4, 14)
    for x, radius, height in ((-6, 17, 13), (12, 14, 9), (-24, 11, 6)):
        toy.turned([(radius * 1.2, DEPTH), (radius, -8), (radius * 0.8, height * 0.4), (radius * 0.5, height * 0.8), (0, height)], (x, 0, 0), rock, 9, light=0.95,
                   faceted=True)
    for i in range(6):
        toy.turned([(4.4 - i * 0.35, 9 + i * 5.4), (4.05 - i * 0.35, 14.4 + i * 5.4)], (-6, -3, 0),
                   (paint.WHITE, paint.RED)[i % 2], 10, light=1)
    toy.turned([(4, 41.4), (4, 42.6), (2.2, 42.7), (2.2, 46.4)], (-6, -3, 0), paint.NAVY, 10, light=1)
    toy.ball(2.1, (-6, -3.8, 44.6), paint.LAMPLIGHT, 3, light=1)
    toy.turned([(3.4, 46), (0, 50.5)], (-6, -3, 0), paint.RED, 10, light=1)
    for x, wall, roof in ((8, paint.WHITE, paint.BLUE), (14.5, paint.ROSE, paint.RED), (21, paint.CREAM, paint.TEAL)):
        toy.block((5, 5, 9), (x, -7, 8), wall, light=1)
        toy.slab([(-3.2, 0), (3.2, 0), (0, 4)], 5.6, (x, -7, 12.5), roof, light=1)
        toy.patch(rectangle(1.5, 2), (x, -9.6, 9), paint.BLUE)
    swell(toy, (38, -6, -1), 15)
    with toy.moved(38, -6, 0):
        toy.slab([(-9, 4.5), (-6, -3), (7, -3), (11, 6), (7, 3.5), (-5, 3)], 5, (0, 0, 0), paint.BRICK, light=1)
        for x, tall in ((-4, 22), (3, 27)):
            toy.rod((x, 0, 0), (x, 0, tall + 3), 0.4, paint.WOOD)
            for level in range(3):
                wide, low = 5.6 - level * 1.1, 5 + level * (tall - 4) / 3
                toy.slab([(-wide, 0), (wide, 0), (wide * 0.8, tall / 3.6), (-wide * 0.8, tall / 3.6)], 0.5, (x, -0.6, low),
                         (paint.WHITE, paint.RED)[level % 2], light=1)
            toy.slab([(0, 0), (4, 1), (0, 2)], 0.2, (x, 0, tall + 1.4), paint.YELLOW, light=1)
