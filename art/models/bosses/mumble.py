"""Mumble, a vacuum machine who swallows whatever shines, and what he and Big Snooze send out."""
from typing import NamedTuple

from kit import colour, star
from workshop import FACING, SIDEWAYS, arc, around, circle, rectangle, toy_model
from workshop import palette as paint

RUBBER = colour('3A3F6B', 0.5)
DUST = colour('B9B3D9', 0)


class Look(NamedTuple):
    """What he wears: by day, and when he races through the night."""
    shell: object
    trim: object
    cloth: object
    spots: object
    patch: object
    funnel: object


DAY = Look(colour('19B3A6', 0.85), paint.YELLOW, colour('FF8FB8', 0.1), paint.WHITE, paint.SKY, paint.RED)
NIGHT = Look(colour('FFD53A', 0.85), paint.INK, colour('3D46C8', 0.1), paint.LIGHT_GOLD, paint.ROSE, colour('FF5FA8', 0.7))


def racing_gear(toy):
    """A band of squares all round, and a lamp on either side to see by."""
    for i, angle in around(24):
        with toy.moved(rz=angle):
            for row in range(2):
                toy.block((0.66, 0.12, 0.33), (0, -2.45, 0.76 + row * 0.33), paint.INK if (i + row) % 2 else paint.WHITE, light=1)
    for side in (-1, 1):
        toy.rod((side * 1.7, -0.9, 2.7), (side * 2.35, -1.5, 3.3), 0.16, RUBBER, 8, light=0.9)
        toy.drum(0.62, 0.7, (side * 2.4, -1.5, 3.4), NIGHT.funnel, 18, 0.16, turn=FACING, light=1)
        toy.drum(0.5, 0.12, (side * 2.4, -1.88, 3.4), paint.WHITE, 18, 0.05, turn=FACING, light=1)


@toy_model('Bosses/MumbleByNight', NIGHT, far=False)
@toy_model('Bosses/Mumble', DAY, far=False)
def mumble(toy, look):
    """a boss, 7 high; parts Body, Bag, Hose, Eyes, EyesShut, Brush, WheelLeft, WheelRight"""
    with toy.part('Body', (0, 0, 1.0)):
        toy.turned([(2.0, 0), (2.45, 0.4), (2.5, 1.7), (2.1, 2.9), (1.2, 3.6), (0, 3.75)], (0, 0, 0), look.shell, 28, light=0.85)
        toy.hoop(2.48, 0.2, (0, 0, 0.55), paint.CREAM, 28, 6, light=1)
        toy.hoop(1.75, 0.14, (0, 0, 3.2), look.trim, 24, 6, light=1)
        for side in (-1, 1):
            toy.patch(circle((0.42, 0.3), 12), (side * 1.5, -2.08, 1.35), paint.ROSE, turn=(0, 0, side * 32))
            toy.ball(0.24, (side * 1.0, -1.4, 3.05), paint.RED, 2, light=1)
        if look is NIGHT:
            racing_gear(toy)
        for name in ('Eyes', 'EyesShut'):
            with toy.part(name, (0, -2.12, 2.15)):
                for side in (-1, 1):
                    x = side * 0.72
                    if name == 'EyesShut':
                        toy.patch(arc(0.4, 0, 180, 8) + arc(0.26, 180, 0, 8), (x, -0.18, -0.1), paint.INK, turn=(-22, 0, side * 12))
                        continue
                    with toy.moved(x=x, rx=-20, rz=side * 14):
                        toy.drum(0.66, 0.3, (0, 0.05, 0), paint.CREAM, 18, 0.08, turn=FACING, light=1)
                        toy.patch(circle(0.52, 18), (0, -0.13, 0), paint.WHITE)
                        toy.patch(circle(0.3, 14), (-side * 0.1, -0.16, -0.08), paint.INK)
                        toy.patch(star(0.14), (-side * 0.1 - 0.1, -0.18, 0.06), paint.LIGHT_GOLD)
        # His trunk: he blows and sucks with it.
        with toy.part('Hose', (0, -2.2, 1.2)):
            toy.pipe([(0, 0.3, 0), (0, -0.8, 0.1), (0, -1.6, -0.3), (0, -2.1, -0.5)], 0.5, RUBBER, 12, 4)
            for i, (y, z) in enumerate(((-0.4, 0.08), (-0.85, 0.06), (-1.3, -0.14), (-1.7, -0.34))):
                toy.hoop(0.53, 0.12, (0, y, z), look.trim if i % 2 else look.shell, 14, 5, turn=FACING, light=1)
            toy.turned([(0.55, 0), (1.0, 0.7), (1.0, 0.95), (0.8, 0.95), (0.4, 0.3)], (0, -1.9, -0.42), look.funnel, 18, turn=(100, 0, 0), light=1)
        # The bag on his head swells with what he has swallowed.
        with toy.part('Bag', (0, 0.9, 3.3)):
            toy.ball((1.5, 1.35, 1.6), (0, 0.3, 1.3), look.cloth, 5, light=0.85)
            toy.hoop(0.75, 0.2, (0, 0.1, 0.1), look.trim, 18, 6, light=1)
            for x, z, size in ((-0.7, 1.9, 0.34), (0.65, 2.1, 0.3), (0.1, 1.1, 0.36), (-0.95, 0.95, 0.26), (0.95, 1.15, 0.28)):
                toy.patch(star(size * 1.2) if look is NIGHT else circle(size, 12), (x, -1.12 + 0.28 * (x * x + (z - 1.3) ** 2), z), look.spots)
            toy.cushion(rectangle(1.0, 0.6, 0.1), 0.16, (0, -0.98, 1.5), look.patch, turn=(0, 0, 8), light=1)
        with toy.part('Brush', (0, -1.9, 0)):
            toy.body((3.2, 0.7, 0.4), (0, 0, 0.05), RUBBER, 0.16, 2)
            for i in range(9):
                toy.block((0.2, 0.5, 0.5), ((i - 4) * 0.36, 0, -0.35), paint.YELLOW if i % 2 else paint.ORANGE, light=1)
    for name, side in (('WheelLeft', -1), ('WheelRight', 1)):
        with toy.part(name, (side * 2.2, 0.3, 1.0)):
            toy.drum(1.0, 0.6, (side * 0.2, 0, 0), RUBBER, 20, 0.16, turn=SIDEWAYS, light=0.95)
            toy.drum(0.55, 0.7, (side * 0.22, 0, 0), look.shell if look is NIGHT else paint.YELLOW, 14, 0.1, turn=SIDEWAYS, light=1)


@toy_model('Bosses/DustBunny', far=False)
def dust_bunny(toy):
    """a ball of fluff with ears"""
    with toy.part('Ball', (0, 0, 0)):
        toy.ball(0.75, (0, 0, 0), DUST, 4, light=0.9)
        for _, angle in around(7):
            with toy.moved(rz=angle):
                toy.ball(0.3, (0, 0.66, -0.18), paint.lighter(DUST, 0.3), 2, light=0.95)
        for side in (-1, 1):
            toy.ball((0.18, 0.14, 0.5), (side * 0.3, 0, 0.95), DUST, 2, turn=(0, side * 12, 0), light=0.95)
            toy.patch(circle((0.13, 0.18), 12), (side * 0.26, -0.78, 0.12), paint.INK)
            toy.patch(circle(0.05, 6), (side * 0.26 - 0.04, -0.8, 0.18), paint.WHITE)
        toy.ball(0.1, (0, -0.8, -0.1), paint.PINK, 2, light=1)


@toy_model('Bosses/Sock', far=False)
def sock(toy):
    """a striped sock, rolled up in fright"""
    with toy.part('Body', (0, 0, 0)):
        toy.pipe([(0, 0, 0.9), (0, 0, 0.1), (0, -0.3, -0.4), (0, -0.95, -0.5)], 0.38, paint.bands((paint.RED, paint.WHITE), 0.26), 12, 4)
        toy.hoop(0.42, 0.12, (0, 0, 0.9), paint.TEAL, 14, 5, light=1)
        toy.ball((0.4, 0.42, 0.36), (0, -0.95, -0.5), paint.TEAL, 2, light=1)


@toy_model('Bosses/PillowAtMidnight', paint.PURPLE, colour('D9FFB4'), far=False)
@toy_model('Bosses/Pillow', paint.SKY, paint.YELLOW, far=False)
def pillow(toy, cloth, knobs):
    """soft, but not at that speed"""
    with toy.part('Body', (0, 0, 0)):
        toy.cushion(rectangle(1.9, 1.3, 0.3), 0.8, (0, 0, 0), cloth, 4, light=0.95)
        toy.patch(star(0.36), (0, -0.42, 0), paint.LIGHT_GOLD)
        for x, z in ((-0.9, -0.6), (0.9, -0.6), (-0.9, 0.6), (0.9, 0.6)):
            toy.ball(0.17, (x, 0, z), knobs, 2, light=1)


@toy_model('Bosses/LittleClock', far=False)
def little_clock(toy):
    """Big Snooze's nephews; parts FootL, FootR and Eyes as the toys in the way have them"""
    with toy.part('Body', (0, 0, 0)):
        toy.drum(0.95, 0.8, (0, 0, 1.45), paint.PURPLE, 20, 0.16, turn=FACING, light=0.9)
        toy.hoop(0.9, 0.1, (0, -0.36, 1.45), paint.GOLD, 20, 6, turn=FACING, light=1)
        toy.patch(circle(0.8, 20), (0, -0.42, 1.45), paint.WHITE)
        toy.patch(arc(0.24, 180, 360, 8), (0, -0.45, 1.25), paint.INK)
        for side in (-1, 1):
            toy.turned([(0.34, 0), (0.3, 0.25), (0, 0.36)], (side * 0.55, 0, 2.3), paint.GOLD, 12, turn=(0, side * 24, 0), light=1)
        with toy.part('Eyes', (0, -0.46, 1.62)):
            for side in (-1, 1):
                toy.patch(circle((0.2, 0.24), 12), (side * 0.3, 0, 0), paint.INK)
                toy.patch(circle(0.07, 6), (side * 0.3 - 0.05, -0.02, 0.08), paint.WHITE)
    for name, side in (('FootL', -1), ('FootR', 1)):
        with toy.part(name, (side * 0.4, 0, 0.34)):
            toy.ball((0.3, 0.42, 0.26), (0, -0.1, -0.1), paint.PINK, 2, light=0.95)


@toy_model('Bosses/Nightcap', far=False)
def nightcap(toy):
    """for who sleeps at noon"""
    toy.hoop(1.0, 0.26, (0, 0, 0.1), paint.WHITE, 20, 6, light=1)
    toy.turned([(1.0, 0.1), (0.85, 0.9), (0.5, 1.7)], (0, 0, 0), paint.bands((paint.RED, paint.WHITE), 0.4), 18, light=0.9)
    toy.pipe([(0, 0, 1.6), (0.3, 0, 2.2), (1.0, 0, 2.3), (1.6, 0, 1.7)], 0.4, paint.RED, 10, 4)
    toy.ball(0.42, (1.75, 0, 1.4), paint.WHITE, 3, light=1)


@toy_model('Bosses/DoughBowl', far=False)
def dough_bowl(toy):
    """a mixing bowl with dough for a whole town, in which somebody sleeps"""
    toy.turned([(2.6, 0), (2.8, 0.2), (4.1, 1.7), (4.3, 2.0), (4.1, 2.05), (3.9, 1.8), (0, 1.6)], (0, 0, 0), paint.SKY, 30, light=0.9)
    toy.hoop(4.2, 0.2, (0, 0, 2.0), paint.WHITE, 30, 8, light=1)
    for _, angle in around(9):
        with toy.moved(rz=angle):
            toy.ball((1.3, 1.0, 0.9), (0, 3.0, 2.1), paint.CREAM, 3, light=1)
    toy.ball((3.3, 3.3, 1.0), (0, 0, 1.9), paint.CREAM, 4, light=1)
