"""Captain Clatter, a tin robot who loves his hat, with his boat on wheels, his sailors and what he throws."""
from math import cos, sin, tau

from kit import colour, star
from workshop import FACING, SIDEWAYS, arc, around, circle, rectangle, toy_model
from workshop import palette as paint
from workshop.trimmings import brow

TIN = colour('B9CBEA', 1)
DARK_TIN = colour('7D92C4', 0.9)
HULL = colour('F2583E', 0.8)
TRIM = colour('FFF3DC', 0.5)
COAT = colour('2E56B8', 0.7)
GO = colour('58D84A', 0.8)
DARK_GO = colour('2C9E48', 0.7)

# For his last visit, to which he comes dressed for a parade.
GILT = colour('FFC933', 1)
GALA = colour('FFFAF0', 0.6)
SASH = colour('E8405A', 0.8)

DECK = 3.3
LENGTH = 6.4


def hat(toy, size):
    """His pride: a captain's hat with an anchor of gold."""
    with toy.moved(scale=size):
        toy.drum(1.05, 0.5, (0, 0, 0.2), paint.NAVY, 24, 0.1, light=0.9)
        toy.hoop(1.04, 0.09, (0, 0, 0.4), paint.GOLD, 24, 6, light=1)
        toy.turned([(1.05, 0.42), (1.5, 0.85), (1.52, 1.05), (1.2, 1.25), (0, 1.36)], (0, 0, 0), TRIM, 24, light=0.95)
        toy.plate(arc((1.0, 0.62), 180, 360, 12), 0.14, (0, -0.98, 0.06), paint.INK, turn=(62, 0, 0), light=1)
        toy.cushion(star(0.44), 0.16, (0, -1.5, 0.86), paint.LIGHT_GOLD, turn=(-14, 0, 0), light=1)


def eyes(toy, at, radius, name='Eyes'):
    """Round, with a gleam, on a part that can blink."""
    with toy.part(name, at):
        for side in (-1, 1):
            x = side * radius * 1.12
            toy.drum(radius * 1.12, 0.12, (x, 0.04, 0), DARK_TIN, 18, 0.04, turn=FACING, light=1)
            toy.patch(circle(radius, 18), (x, -0.05, 0), paint.WHITE)
            toy.patch(circle(radius * 0.55, 14), (x - side * radius * 0.2, -0.08, -radius * 0.06), paint.INK)
            toy.patch(circle(radius * 0.2, 8), (x - side * radius * 0.2 - radius * 0.2, -0.1, radius * 0.18), paint.WHITE)


def rivets(toy, width, y, z, count):
    for i in range(count):
        toy.ball(0.11, ((i / (count - 1) - 0.5) * width, y, z), paint.GOLD, 1, light=1)


@toy_model('Bosses/GoldenBoat', GILT, GALA, SASH, far=False)
@toy_model('Bosses/TinBoat', HULL, TIN, COAT, far=False)
def tin_boat(toy, hull, lids, stripe):
    """his boat, 8 wide; the clip "transform" opens the two lids over its deck"""
    toy.body((7.6, LENGTH, 1.9), (0, 0, 2.1), hull, 0.8, 3)
    toy.body((7.9, LENGTH + 0.3, 0.5), (0, 0, 3.1), TRIM, 0.24, 2)
    toy.body((6.4, LENGTH - 0.6, 0.7), (0, 0, 1.05), paint.darker(hull, 0.3), 0.3, 2)
    rivets(toy, 6.6, -LENGTH / 2 - 0.05, 2.65, 9)
    # The hatch that the mines roll out of, as a surprised mouth, and a name plate.
    with toy.part('Ring', (0, -LENGTH / 2 - 0.05, 1.95)):
        toy.hoop(1.05, 0.2, (0, 0, 0), paint.GOLD, 22, 6, turn=FACING, light=1)
    toy.patch(circle(1.0, 20), (0, -LENGTH / 2 - 0.06, 1.95), paint.INK)
    for side in (-1, 1):
        toy.patch(circle((0.55, 0.4), 14), (side * 2.35, -LENGTH / 2 - 0.06, 1.9), paint.ROSE)
        toy.drum(0.62, 0.22, (side * 3.86, -1.2, 2.2), paint.GOLD, 16, 0.06, turn=SIDEWAYS, light=1)
        toy.drum(0.46, 0.26, (side * 3.86, -1.2, 2.2), paint.GLASS, 16, 0.06, turn=SIDEWAYS, light=1)
    for name, x, y in (('WheelFrontLeft', -1, 1), ('WheelFrontRight', 1, 1), ('WheelBackLeft', -1, -1), ('WheelBackRight', 1, -1)):
        with toy.part(name, (x * 3.5, y * 2.1, 1.05)):
            toy.drum(1.05, 0.9, (0, 0, 0), paint.INK, 20, 0.22, turn=SIDEWAYS, light=0.9)
            toy.drum(0.6, 1.0, (0, 0, 0), paint.YELLOW, 14, 0.1, turn=SIDEWAYS, light=1)
            for _, angle in around(5):
                with toy.moved(rx=angle):
                    toy.ball(0.12, (x * 0.5, 0, 0.36), paint.WHITE, 1, light=1)
    with toy.part('Bumper', (0, -LENGTH / 2 - 0.2, 1.05)):
        toy.body((6.8, 0.5, 0.6), (0, 0, 0), TRIM, 0.24, 2)
        rivets(toy, 6, -0.25, 0, 7)
    with toy.part('Funnel', (2.4, 1.9, DECK)):
        toy.turned([(0.62, 0), (0.56, 1.9), (0.72, 2.0), (0.72, 2.35), (0.5, 2.4), (0.46, 1.8)], (0, 0, 0), paint.YELLOW, 16, light=0.9)
        toy.hoop(0.6, 0.1, (0, 0, 1.3), hull, 16, 6, light=1)
    # The lids meet in the middle of the boat; he peeps out between them.
    for name, side in (('LidLeft', -1), ('LidRight', 1)):
        with toy.part(name, (side * 3.4, -0.2, DECK)):
            with toy.moved(x=-side * 3.4):
                outline = [(0.02 * side, 0), (0.02 * side, 2.5), (side * 1.3, 2.32), (side * 2.4, 1.6), (side * 3.2, 0.75), (side * 3.4, 0)]
                toy.slab(outline, 4.6, (0, 0, 0), lids, light=0.92)
                toy.slab([(x * 1.02, z * 1.05) for x, z in outline], 0.4, (0, -2.25, 0), stripe, light=0.95)
                toy.patch(circle(0.62, 18), (side * 1.3, -2.48, 1.15), paint.INK)
                toy.hoop(0.66, 0.12, (side * 1.3, -2.46, 1.15), paint.GOLD, 18, 6, turn=FACING, light=1)
                toy.patch(circle(0.46, 16), (side * 1.3, -2.52, 1.12), paint.WHITE)
                toy.patch(circle(0.24, 12), (side * 1.16, -2.56, 1.06), paint.INK)
    with toy.part('Hat', (0, -0.4, DECK + 2.45)):
        hat(toy, 1.15)


@toy_model('Bosses/ClatterInWhite', GALA, SASH, far=False)
@toy_model('Bosses/Clatter', COAT, paint.GOLD, far=False)
def captain_clatter(toy, coat, belt):
    """a boss, 7 high on his deck; parts Body, Head, Jaw, Eyes, Hat, ArmLeft, ArmRight"""
    with toy.part('Body', (0, 0, 0)):
        toy.turned([(1.3, 0), (1.75, 0.5), (1.8, 2.1), (1.5, 2.75), (0.8, 2.95), (0, 2.98)], (0, 0, 0), coat, 26, light=0.85)
        toy.hoop(1.78, 0.16, (0, 0, 0.85), belt, 26, 6, light=1)
        toy.cushion(rectangle(0.9, 0.7, 0.15), 0.3, (0, -1.86, 0.85), paint.LIGHT_GOLD, light=1)
        for z in (1.45, 2.05):
            for side in (-1, 1):
                toy.ball(0.16, (side * 0.5, -1.72, z), paint.GOLD, 2, light=1)
        toy.patch(arc(0.7, 180, 360, 10), (0, -1.68, 2.72), TRIM, turn=(-18, 0, 0))
        with toy.part('Head', (0, 0, 2.95)):
            toy.drum(0.6, 0.4, (0, 0, 0.1), DARK_TIN, 16, 0.06)
            toy.body((3.1, 2.5, 2.0), (0, 0, 1.3), TIN, 0.6, 3)
            for side in (-1, 1):
                toy.drum(0.42, 0.4, (side * 1.65, 0, 1.3), paint.RED, 14, 0.1, turn=SIDEWAYS, light=1)
                toy.patch(circle((0.34, 0.24), 12), (side * 1.15, -1.26, 0.78), paint.ROSE)
            eyes(toy, (0, -1.27, 1.55), 0.52)
            toy.ball((0.3, 0.28, 0.26), (0, -1.36, 1.0), paint.RED, 3, light=1)
            with toy.part('Jaw', (0, -0.2, 0.42)):
                toy.body((2.5, 2.3, 0.55), (0, -0.05, -0.1), DARK_TIN, 0.2, 2)
                toy.patch(rectangle(1.9, 0.2, 0.08), (0, -1.22, 0.02), paint.WHITE)
            with toy.part('Hat', (0, 0, 2.2)):
                hat(toy, 1.2)
        for name, side in (('ArmLeft', -1), ('ArmRight', 1)):
            with toy.part(name, (side * 1.7, 0, 2.3)):
                toy.ball(0.55, (0, 0, 0), paint.GOLD, 3, light=1)
                toy.pipe([(0, 0, 0), (side * 0.8, -0.2, -0.3), (side * 1.15, -0.8, -1.1)], 0.3, TIN, 10, 3)
                toy.hoop(0.36, 0.13, (side * 1.15, -0.8, -1.1), coat, 14, 6, light=1)
                toy.ball((0.52, 0.52, 0.56), (side * 1.18, -0.92, -1.5), paint.WHITE, 3, light=0.95)
                toy.ball(0.22, (side * 0.8, -1.1, -1.3), paint.WHITE, 2, light=0.95)


@toy_model('Bosses/Bounce', far=False)
def bounce(toy):
    """the spring under the captain, 3 high and as wide as he is"""
    for z in (0.1, 2.9):
        toy.drum(1.55, 0.2, (0, 0, z), paint.GOLD, 20, 0.06, light=1)
    turns, steps = 4, 10
    toy.pipe([(1.2 * cos(step * tau / steps), 1.2 * sin(step * tau / steps), 0.2 + 2.6 * step / (turns * steps))
              for step in range(turns * steps + 1)], 0.2, HULL, 8, 2, light=1)


def sailor(toy, coat, cap, is_ticking):
    with toy.part('Body', (0, 0, 0.45)):
        toy.turned([(0.42, 0), (0.62, 0.2), (0.6, 0.75), (0.4, 0.95), (0, 0.98)], (0, 0, 0), coat, 16, light=0.9)
        toy.hoop(0.61, 0.07, (0, 0, 0.32), paint.WHITE, 16, 5, light=1)
        toy.ball((0.62, 0.56, 0.52), (0, 0, 1.4), TIN if not is_ticking else paint.lighter(coat, 0.45), 3, light=0.95)
        eyes(toy, (0, -0.55, 1.45), 0.2)
        toy.patch(arc(0.2, 180, 360, 8), (0, -0.57, 1.2), paint.INK)
        toy.turned([(0.5, 1.72), (0.62, 1.86), (0.6, 2.02), (0, 2.06)], (0, 0, 0), cap, 16, light=1)
        if is_ticking:
            # An egg timer's bell and a face that says "hit me".
            toy.turned([(0.34, 2.05), (0.3, 2.3), (0, 2.42)], (0, 0, 0), paint.GOLD, 14, light=1)
            toy.ball(0.1, (0, 0, 2.48), paint.RED, 2, light=1)
            toy.cushion(star(0.3), 0.12, (0, -0.62, 0.55), paint.LIGHT_GOLD, light=1)
        else:
            toy.ball(0.12, (0, 0, 2.1), paint.RED, 2, light=1)
            toy.patch(circle(0.13, 10), (0, -0.63, 0.55), paint.GOLD)
        with toy.part('Key', (0, 0.6, 0.6)):
            for side in (-1, 1):
                toy.hoop(0.18, 0.06, (side * 0.2, 0.16, 0), paint.GOLD, 12, 5, turn=FACING, light=1)
    for name, side in (('FootL', -1), ('FootR', 1)):
        with toy.part(name, (side * 0.3, 0, 0.2)):
            toy.ball((0.26, 0.38, 0.2), (0, -0.08, 0), paint.INK if not is_ticking else DARK_GO, 2, light=0.95)


@toy_model('Bosses/TinSailor', far=False)
def tin_sailor(toy):
    """marches down a lane; parts Body, Eyes, Key, FootL, FootR"""
    sailor(toy, paint.RED, paint.WHITE, is_ticking=False)


@toy_model('Bosses/TickingSailor', far=False)
def ticking_sailor(toy):
    """the green one that flies back"""
    sailor(toy, GO, DARK_GO, is_ticking=True)


@toy_model('Bosses/BathMine', far=False)
def bath_mine(toy):
    """a cross red ball with knobs and warning stripes, also on its top, that bobs over a lane"""
    with toy.part('Ball', (0, 0, 0)):
        toy.ball(1.0, (0, 0, 0), HULL, 5, light=0.85)
        toy.hoop(1.0, 0.15, (0, 0, 0), TRIM, 22, 6, light=1)
        for _, angle in around(9, 90):
            toy.pipe([(x, y, 0) for x, y in arc(1.0, angle - 10, angle + 10, 3)], 0.17, paint.RED, 6, 1, light=1)
        for z, count, out in ((0.62, 5, 0.8), (-0.62, 5, 0.8)):
            for _, angle in around(count, 18):
                with toy.moved(rz=angle):
                    toy.ball(0.17, (0, out, z), paint.GOLD, 2, light=1)
        # Of one that lies right before the hero no more than this is seen.
        toy.turned([(0.84, 0.58), (0.64, 0.82), (0.36, 0.98), (0, 1.05)], (0, 0, 0), paint.gores((paint.WHITE, paint.RED), 10), 20, light=1)
        toy.ball(0.2, (0, 0, 1.08), paint.GOLD, 2, light=1)
        eyes(toy, (0, -0.98, 0.28), 0.24)
        for side in (-1, 1):
            brow(toy, (side * 0.3, -1.12, 0.5), side, 0.3)
        toy.patch(arc(0.24, 0, 180, 8) + arc(0.14, 180, 0, 8), (0, -1.02, -0.5), paint.INK)


@toy_model('Bosses/CorkMissile', far=False)
def cork_missile(toy):
    """a cork with fins and a cross face"""
    with toy.part('Body', (0, 0, 1.1)):
        toy.turned([(0.45, -0.9), (0.62, -0.5), (0.66, 0.6), (0.5, 0.95), (0, 1.02)], (0, 0, 0), paint.PALE_WOOD, 16, turn=FACING, light=0.9)
        toy.hoop(0.66, 0.1, (0, -0.1, 0), HULL, 16, 6, turn=FACING, light=1)
        eyes(toy, (0, -0.92, 0.1), 0.2)
        for _, angle in around(3, 90):
            with toy.moved(ry=angle):
                toy.slab([(0.3, -0.1), (1.1, -0.1), (0.9, 0.1), (0.3, 0.1)], 0.7, (0, 0.8, 0), paint.RED, light=1)
