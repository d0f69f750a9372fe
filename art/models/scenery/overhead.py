"""What fills the sky over a street. It stays between the camera over a tram's roof (11) and the sky road (21)."""
from math import cos, radians, sin

from kit import colour, star
from workshop import FACING, arc, around, circle, rectangle, spread, swing, toy_model, travel
from workshop import palette as paint
from workshop.trimmings import flag

from .arches import CLEAR
from .facade import cone_roof, gable_roof
from .plants import foliage
from .street import paper_lantern
from .towers import clock
from .townhouses import tall_window

# Lines reach into the walls of the houses.
SPAN = 11
LINE_HEIGHT = 14.6


def sag(x):
    """How far a line hangs below its ends."""
    return -1.7 * (1 - (x / SPAN) ** 2)


def line(toy):
    """A rope from wall to wall."""
    toy.pipe([(x, 0, sag(x)) for x in (SPAN * i / 4 for i in range(-4, 5))], 0.06, paint.WHITE, 3, 1, round_ends=False)


def mast_foot(toy, coat):
    """A mast stands in it, and goes on below where the ground falls away."""
    toy.turned([(0.95, -0.4), (0.95, 0.25), (0.8, 0.5), (0.3, 0.62)], (0, 0, 0), coat, 12, light=0.92)


@toy_model('Scenery/LineMast')
def line_mast(toy):
    """holds the end of a line where no house does"""
    toy.turned([(0.28, -6), (0.28, 0), *((0.24, i * LINE_HEIGHT / 9) for i in range(10))], (0, 0, 0),
               paint.bands((paint.RED, paint.WHITE), LINE_HEIGHT / 9), 8, light=0.9)
    mast_foot(toy, paint.STONE)
    toy.ball(0.42, (0, 0, LINE_HEIGHT + 0.2), paint.GOLD, light=1)


@toy_model('Scenery/PencilMast')
def pencil_mast(toy):
    """holds the end of a line: a long pencil"""
    mast_foot(toy, paint.PINK)
    toy.turned([(0.36, -6), (0.36, LINE_HEIGHT - 1.2)], (0, 0, 0), paint.YELLOW, 6, faceted=True, light=0.92)
    toy.turned([(0.36, -1.2), (0.14, -0.1)], (0, 0, LINE_HEIGHT), paint.PALE_WOOD, 6, light=1)
    toy.turned([(0.15, -0.12), (0, 0.5)], (0, 0, LINE_HEIGHT), paint.BLUE, 6, light=1)


@toy_model('Scenery/BeanMast')
def bean_mast(toy):
    """holds the end of a line: a beanstalk with a flower on top"""
    toy.pipe([(0, 0, -6), (0, 0, 0), *((0.22 * (-1) ** i, 0, LINE_HEIGHT * (i + 0.5) / 5) for i in range(5)), (0, 0, LINE_HEIGHT)], 0.22, paint.GREEN, 6)
    for i in range(6):
        toy.ball((0.75, 0.3, 0.14), ((-1) ** i * 0.75, 0, 2 + i * LINE_HEIGHT / 7), paint.LEAF, 2, turn=(0, (-1) ** i * -24, 0), light=0.95)
    toy.turned([(0.6, -0.4), (0.85, 0.6), (1, 0.6), (1, 0.95), (0.8, 0.95), (0.7, 0.8), (0, 0.8)], (0, 0, 0), paint.ORANGE, 12, light=0.92)
    for _, angle in around(5):
        with toy.moved(0, 0, LINE_HEIGHT + 0.3, ry=angle):
            toy.ball((0.3, 0.18, 0.42), (0, 0, 0.5), paint.PINK, 2, light=1)
    toy.ball(0.34, (0, 0, LINE_HEIGHT + 0.3), paint.YELLOW, 2, light=1)


@toy_model('Scenery/BeadMast')
def bead_mast(toy):
    """holds the end of a line: beads on a stick"""
    toy.rod((0, 0, -6), (0, 0, LINE_HEIGHT), 0.16, paint.WHITE)
    mast_foot(toy, paint.PURPLE)
    for i in range(7):
        toy.ball((0.42, 0.42, 0.36), (0, 0, 0.4 + i * LINE_HEIGHT / 6.2), (paint.TEAL, paint.ORANGE, paint.PURPLE)[i % 3], 2, light=0.95)


SHIRT = [(-0.5, 0), (-1, -0.35), (-0.8, -0.75), (-0.55, -0.6), (-0.55, -1.5), (0.55, -1.5), (0.55, -0.6), (0.8, -0.75),
         (1, -0.35), (0.5, 0)]
TROUSERS = [(-0.5, 0), (-0.65, -1.7), (-0.12, -1.7), (0, -0.7), (0.12, -1.7), (0.65, -1.7), (0.5, 0)]
SOCK = [(-0.22, 0), (-0.22, -0.95), (0, -1.2), (0.6, -1.2), (0.6, -0.85), (0.22, -0.75), (0.22, 0)]
DRESS = [(-0.35, 0), (-0.3, -0.6), (-0.8, -1.6), (0.8, -1.6), (0.3, -0.6), (0.35, 0)]


@toy_model('Scenery/Washing', grounded=False, far=False, loop=2.6)
def washing(toy):
    """spans a street of tall houses: washing in the wind"""
    things = ((SOCK, paint.YELLOW), (SHIRT, paint.RED), (TROUSERS, paint.LIME), (DRESS, paint.PINK), (SHIRT, paint.WHITE),
              (SOCK, paint.ORANGE), (SHIRT, paint.TEAL))
    with toy.part('Line', (0, 0, LINE_HEIGHT), swing('x', 14)):
        line(toy)
        for (outline, cloth), (i, x) in zip(things, spread(len(things), 14)):
            with toy.moved(x, 0, sag(x), rx=i % 3 * 9 - 14, ry=-x * 1.8):
                toy.slab(outline, 0.08, (0, 0, 0), cloth, light=1)
                toy.block((0.12, 0.16, 0.36), (0, 0, 0), paint.PALE_WOOD, light=1)


@toy_model('Scenery/Pennants', grounded=False, far=False, loop=2.2)
def pennants(toy):
    """spans a street of tall houses: pennants"""
    with toy.part('Line', (0, 0, LINE_HEIGHT), swing('x', 12)):
        line(toy)
        for i, x in spread(13, 19):
            toy.slab([(-0.62, 0), (0, -1.45), (0.62, 0)], 0.05, (x, 0, sag(x)), (paint.RED, paint.WHITE, paint.YELLOW)[i % 3],
                     turn=(0, -x * 1.8, 0), light=1)


@toy_model('Scenery/LanternLine', grounded=False, far=False)
def lantern_line(toy):
    """spans a street of tall houses: paper lanterns"""
    with toy.moved(z=LINE_HEIGHT):
        line(toy)
        for i, x in spread(5, 15):
            paper_lantern(toy, (x, 0, sag(x)), 0.75, (paint.RED, paint.PINK)[i % 2])


@toy_model('Scenery/BalloonArch', grounded=False)
def balloon_arch(toy):
    """spans the road: a bow of balloons"""
    radius, springing = CLEAR + 0.6, 4.6
    legs = [(radius, z) for z in (0.8, 2.1, 3.4)]
    path = legs + [(x, z + springing) for x, z in arc(radius, 0, 180, 19)] + [(-x, z) for x, z in reversed(legs)]
    for i, (x, z) in enumerate(path):
        cloth = (paint.RED, paint.ORANGE, paint.YELLOW, paint.WHITE)[i % 4][:3] + (0.9,)
        if not toy.near:
            toy.ball(1.15, (x, 0, z), cloth, light=1)
            continue
        for _, angle in around(3, i * 60):
            outwards = 0.62 * cos(radians(angle))
            lean = (x / radius, max(z - springing, 0) / radius)
            toy.ball(0.74, (x + lean[0] * outwards, 0.62 * sin(radians(angle)), z + lean[1] * outwards), cloth, 3, light=0.8)


def arch_wall(toy, half, top, depth, wall, stones):
    """A wall with a flat bow for the road, 15 wide and 11.5 high."""
    springing, bow = 7, (CLEAR, 4.5)
    opening = [(CLEAR, -1), *((x, z + springing) for x, z in arc(bow, 0, 180, 12)), (-CLEAR, -1)]
    toy.slab([*opening, (-half, -1), (-half, top), (half, top), (half, -1)], depth, (0, 0, 0),
             paint.fade(paint.darker(wall, 0.15), wall, 0, 9), light=1)
    for i, (x, z) in enumerate(((8.4, 10.9), (7, 12), (7.9, 12.6), (3.9, 12.6), (8.6, 5), (8.5, 2.6))):
        for side in (-1, 1):
            toy.patch(rectangle(1.1, 0.48, 0.14), (side * x, -depth / 2 - 0.03, z - side * 0.1),
                      paint.darker(wall, 0.14 + 0.06 * (i % 2)))
    for i, (x, z) in enumerate(arc((bow[0] + 0.45, bow[1] + 0.45), 0, 180, 14)):
        # Neighbours overlap, so every other stone stands out.
        toy.box((1.45, depth + 0.5 + 0.16 * (i % 2), 1.15), (x, 0, z + springing), stones[i % 2], 0.16, turn=(0, x * 7 + (x / 8) ** 5 * 34, 0),
                light=0.9)
    bow_pillars(toy, depth, paint.lighter(wall, 0.35))


def bow_pillars(toy, depth, coat):
    """What the lowest stones of a gate's bow rest on. In a wide picture one passes close by, so bills are posted there."""
    for side in (-1, 1):
        toy.box((1.5, depth + 0.4, 7.6), (side * (CLEAR + 0.5), 0, 2.7), coat, 0.16, light=0.92)
        with toy.moved(side * (CLEAR - 0.25), rz=-side * 90):
            toy.patch(rectangle(depth - 0.4, 3.9, 0.3), (0, -0.03, 3.9), (paint.TEAL, paint.BLUE)[side > 0])
            toy.patch(rectangle(depth - 0.9, 3.4, 0.2), (0, -0.06, 3.9), paint.CREAM)
            toy.patch(star(0.85), (0, -0.09, 4.3), (paint.ORANGE, paint.PINK)[side > 0])
            toy.patch(rectangle(1.5, 0.35, 0.15), (0, -0.09, 2.9), paint.BLUE)


@toy_model('Scenery/Gatehouse', reach=1.5)
def gatehouse(toy):
    """spans the road: a town gate with a clock between two towers"""
    wall, roof = colour('FFAE4F', 0.1), colour('1FA89C', 0.4)
    arch_wall(toy, 10, 15.4, 3, wall, (paint.CREAM, paint.PALE_WOOD))
    toy.box((20, 3.7, 0.45), (0, 0, 15.4), paint.WHITE, 0.15, light=0.95)
    with toy.moved(rz=90):
        gable_roof(toy, 3.4, 18, 15.6, 2.6, roof, wall)
    toy.slab([(-2.9, 0), (2.9, 0), (2.9, 4.2), (0, 7), (-2.9, 4.2)], 1.2, (0, -1.4, 12.5), paint.CREAM, light=0.95)
    for side in (-1, 1):
        toy.box((4.9, 2, 0.5), (side * 1.65, -1.4, 18.15), paint.RED, 0.18, turn=(0, side * 44, 0), light=0.95)
        with toy.moved(y=-1.5):
            tall_window(toy, side * 4.9, 12.7, paint.TEAL, paint.PINK)
        with toy.moved(side * 10):
            toy.turned([(2.6, -1), (2.4, 4), (2.3, 15), (2.9, 15.8), (2.9, 17.6)], (0, 0, 0),
                       paint.fade(paint.darker(paint.CREAM, 0.15), paint.CREAM, 0, 8), 16, light=0.9)
            cone_roof(toy, 3.7, 6.5, 17.5, paint.RED, 16)
            flag(toy, (0, 0, 23.7), 2, paint.YELLOW)
            with toy.moved(rz=-side * 25), toy.moved(y=-2.4):
                tall_window(toy, 0, 12.4, width=1)
                toy.slab([(-0.9, 0), (-0.9, -4), (0, -4.9), (0.9, -4), (0.9, 0)], 0.15, (0, -0.15, 11), paint.BLUE, light=1)
                toy.patch(star(0.65), (0, -0.26, 8.8), paint.YELLOW)
    with toy.moved(0, -2.1, 15.2, scale=1.35):
        clock(toy)


@toy_model('Scenery/Viaduct', reach=1.5, loop=5)
def viaduct(toy):
    """spans the road: a railway bridge, over which a toy train runs from one house into the other"""
    deck = 13
    arch_wall(toy, 11, deck, 3, colour('F0705A', 0.1), (paint.WHITE, paint.CREAM))
    toy.box((22, 3.8, 0.5), (0, 0, deck), paint.WHITE, 0.15, light=0.95)
    for side in (-1, 1):
        toy.cushion(star(0.9), 0.5, (side * 6.6, -1.6, 11.7), paint.GOLD, 2, light=1)
        with toy.moved(side * 15):
            toy.body((13, 5, 19), (0, 0, 8.5), paint.fade(paint.darker(paint.CREAM, 0.15), paint.CREAM, -8, 0))
            with toy.moved(rz=90):
                toy.slab([(-3.2, 0), (3.2, 0), (0, 3.4)], 14, (0, 0, 17.9), paint.BLUE, light=1)
            toy.box((13.4, 5.4, 1.6), (0, 0, 0), paint.STONE, 0.15)
            with toy.moved(y=-2.5):
                for z in (5, 9.5, 14):
                    tall_window(toy, -side * 4.6, z, paint.BLUE, paint.RED)
                    for x in (0, side * 4.6) if toy.near and z < 14 else ():
                        tall_window(toy, x, z, paint.BLUE)
            for x, radius in ((-5, 1.3), (2.6, 1.2), (5.4, 1.5)):
                foliage(toy, (x, -3, 0.6), radius, 3, (0, 2.2))
    with toy.part('Train', (0, 0, deck + 0.25), travel((-14.8, 0, 0), (14.8, 0, 0))):
        _train(toy)


def _train(toy):
    with toy.moved(4):
        toy.drum(0.95, 2.6, (0.7, 0, 1.6), paint.TEAL, 12, 0.25, turn=(0, 90, 0), light=0.95)
        toy.box((1.7, 2, 2.5), (-1.1, 0, 1.9), paint.YELLOW, 0.2, light=0.95)
        toy.box((2.2, 2.3, 0.3), (-1.1, 0, 3.25), paint.RED, 0.12, light=0.95)
        toy.patch(rectangle(1, 0.9, 0.2), (-1.1, -1.03, 2.4), paint.GLASS)
        toy.turned([(0.3, 0), (0.35, 0.7), (0.6, 1.1), (0.5, 1.3)], (1.2, 0, 2.3), paint.RED, 8, light=0.95)
        for i in range(3):
            toy.ball(0.5 + 0.16 * i, (0.9 - i * 1.25, 0, 4.1 + 0.25 * i), paint.WHITE, 3, light=1)
    for x, coach in ((-0.1, paint.PINK), (-4.1, paint.SKY)):
        toy.box((3.5, 2, 2.1), (x, 0, 1.7), coach, 0.2, light=0.95)
        toy.box((3.8, 2.3, 0.3), (x, 0, 2.85), paint.WHITE, 0.12, light=0.95)
        for _, across in spread(3, 3.2):
            toy.patch(rectangle(0.75, 0.85, 0.15), (x + across, -1.03, 2), paint.GLASS)
    for x in (-5.1, -3.1, -1.1, 0.9, 3, 5):
        toy.drum(0.6, 2.3, (x, 0, 0.6), paint.NAVY, 10, turn=FACING, light=0.95)
        toy.patch(circle(0.3, 8), (x, -1.18, 0.6), paint.YELLOW)
