"""Big Snooze, an alarm clock who wants everyone to sleep in. The hands of his dial are his moustache."""
from math import cos, pi, sin
from typing import NamedTuple

from kit import colour, star
from workshop import FACING, arc, around, circle, rectangle, toy_model
from workshop import palette as paint

HEIGHT = 3.9
RADIUS = 2.75
FRONT = -1.25

SLIPPER = colour('FF8FB8', 0.2)
STEEL = colour('B9C4E6', 0.9)


class Look(NamedTuple):
    """What he wears: by day, and at midnight, when all that is drawn on his dial shines like the paint of old alarm clocks."""
    case: object
    dial: object
    marks: object
    lines: object
    pillow: object
    pillow_knobs: object


DAY = Look(colour('6C63D9', 0.7), colour('FFF3D6', 0.3), colour('6C63D9', 0.7), paint.INK, paint.SKY, paint.YELLOW)
MIDNIGHT = Look(colour('8A4BD8', 0.7), colour('20307E', 0.5), colour('C8FF9A'), colour('D9FFB4'), paint.PURPLE, colour('C8FF9A'))


def clock(toy, look):
    """The case with its rim, and the dial with twelve marks."""
    toy.drum(RADIUS, 2.2, (0, 0, 0), look.case, 28, 0.45, turn=FACING)
    toy.hoop(RADIUS - 0.12, 0.24, (0, FRONT + 0.12, 0), paint.GOLD, 28, 8, turn=FACING, light=0.95)
    toy.drum(RADIUS - 0.3, 0.2, (0, FRONT + 0.12, 0), look.dial, 28, 0.05, turn=FACING, light=1)
    for i, angle in around(12):
        with toy.moved(ry=angle):
            size = (0.2, 0.42) if i % 3 == 0 else (0.11, 0.26)
            toy.patch(rectangle(*size, 0.05), (0, FRONT, RADIUS - 0.72), look.marks)


def back(toy, look):
    """What the hero sees of him in a chase: the key that winds him up, and the maker's star."""
    toy.patch(star(0.9), (0, 1.13, -1.1), paint.lighter(look.case, 0.3), turn=(0, 0, 180))
    with toy.part('Key', (0, 1.1, 0.5)):
        toy.rod((0, 0, 0), (0, 0.75, 0), 0.16, STEEL)
        for side in (-1, 1):
            toy.hoop(0.52, 0.17, (side * 0.58, 0.85, 0), paint.GOLD, 16, 6, turn=FACING, light=0.95)


def eyes(toy, look):
    """Wide open, half asleep, and shut: each is a part of its own, of which a clip shows one."""
    for name in ('EyesOpen', 'EyesSleepy', 'EyesShut'):
        with toy.part(name, (0, FRONT - 0.03, 0.75)):
            for side in (-1, 1):
                x = side * 0.78
                if name == 'EyesShut':
                    toy.patch(arc(0.42, 180, 360, 8) + arc(0.29, 360, 180, 8), (x, -0.02, 0.12), look.lines)
                    continue
                toy.patch(circle((0.52, 0.64), 18), (x, 0, 0), paint.WHITE)
                toy.patch(circle((0.26, 0.34), 14), (x - side * 0.08, -0.02, -0.06), paint.INK)
                toy.patch(circle(0.1, 8), (x - side * 0.08 - 0.1, -0.04, 0.08), paint.WHITE)
                if name == 'EyesSleepy':
                    toy.slab(arc(0.58, 0, 180, 10) + [(-0.58, -0.05), (0.58, -0.05)], 0.08, (x, -0.07, 0.06), paint.lighter(look.case, 0.2),
                             turn=(0, side * 8, 0), light=1)


def mouths(toy, look):
    """A smile, a yawn and a pout."""
    with toy.part('MouthSmile', (0, FRONT - 0.03, -0.95)):
        toy.patch(arc(0.62, 180, 360, 12), (0, 0, 0.2), look.lines)
        toy.patch(circle((0.3, 0.16), 10), (0, -0.02, -0.22), SLIPPER)
    with toy.part('MouthYawn', (0, FRONT - 0.03, -1.05)):
        toy.patch(circle((0.56, 0.72), 18), (0, 0, 0), look.lines)
        toy.patch(circle((0.36, 0.24), 12), (0, -0.02, -0.38), SLIPPER)
    with toy.part('MouthPout', (0, FRONT - 0.03, -1.05)):
        toy.patch(arc(0.4, 0, 180, 8) + arc(0.24, 180, 0, 8), (0, 0, -0.2), look.lines)


def moustache(toy, look):
    """The two hands of the dial."""
    for name, side in (('HandLeft', -1), ('HandRight', 1)):
        with toy.part(name, (0, FRONT - 0.1, -0.12)):
            outline = [(0, -0.1), (side * 0.5, -0.2), (side * 1.05, -0.14), (side * 1.45, 0.12), (side * 0.95, 0.12), (side * 0.4, 0.14),
                       (0, 0.1)]
            toy.slab(outline, 0.1, (0, 0, 0), look.lines, light=1)
    toy.ball((0.3, 0.24, 0.26), (0, FRONT - 0.16, -0.08), paint.RED, 3, light=1)


def bells(toy, _):
    """Two bells, the hammer between them, and the snooze button in front of it."""
    for name, side in (('BellLeft', -1), ('BellRight', 1)):
        with toy.part(name, (side * 1.35, 0, RADIUS - 0.2)):
            with toy.moved(ry=side * 24):
                toy.rod((0, 0, -0.2), (0, 0, 0.5), 0.12, STEEL)
                toy.turned([(1.05, 0.35), (1.08, 0.5), (0.98, 0.95), (0.7, 1.32), (0.3, 1.5), (0, 1.54)], (0, 0, 0), paint.GOLD, 18,
                           light=0.95)
                toy.ball(0.17, (0, 0, 1.62), paint.DARK_GOLD, light=1)
    with toy.part('Hammer', (0, 0.35, RADIUS - 0.1)):
        toy.rod((0, 0, 0), (0, 0, 1.15), 0.08, STEEL)
        toy.ball((0.34, 0.2, 0.2), (0, 0, 1.2), STEEL, 2, light=1)
    with toy.part('Button', (0, -0.5, RADIUS - 0.05)):
        toy.drum(0.62, 0.4, (0, 0, 0.12), paint.RED, 18, 0.14, light=1)
        toy.cushion(star(0.4), 0.1, (0, 0, 0.34), paint.LIGHT_GOLD, turn=(-90, 0, 0), light=1)


def limbs(toy, look):
    """Mittens and slippers. The right mitten holds the pillow."""
    for name, side in (('ArmLeft', -1), ('ArmRight', 1)):
        with toy.part(name, (side * (RADIUS - 0.1), 0, -0.3)):
            toy.pipe([(0, 0, 0), (side * 0.5, -0.15, -0.35), (side * 0.7, -0.35, -1.0)], 0.2, look.case, 8, 3)
            toy.ball((0.42, 0.4, 0.46), (side * 0.72, -0.4, -1.3), paint.WHITE, 3, light=0.95)
            toy.ball(0.18, (side * 0.42, -0.55, -1.15), paint.WHITE, 2, light=0.95)
            if name == 'ArmRight':
                with toy.part('Pillow', (side * 0.8, -0.75, -1.75)):
                    toy.cushion(rectangle(1.9, 1.35, 0.3), 0.75, (0, 0, 0), look.pillow, 4, light=0.95)
                    for x, z in ((-0.9, -0.62), (0.9, -0.62), (-0.9, 0.62), (0.9, 0.62)):
                        toy.ball(0.16, (x, 0, z), look.pillow_knobs, 1, light=1)
    for name, side in (('FootLeft', -1), ('FootRight', 1)):
        with toy.part(name, (side * 1.15, 0, -RADIUS + 0.35)):
            toy.rod((0, 0, 0), (0, 0, -0.85), 0.24, STEEL)
            toy.ball((0.62, 0.95, 0.42), (0, -0.35, -1.1), SLIPPER, 3, light=0.9)
            toy.ball(0.26, (0, -1.1, -0.85), paint.WHITE, 2, light=1)


def night_sky(toy):
    """Behind the hands of the dial."""
    for x, z, size in ((-1.35, -0.95, 0.26), (1.3, -1.25, 0.2), (1.62, -0.55, 0.14), (-1.0, -1.62, 0.14), (0, 1.55, 0.2)):
        toy.patch(star(size), (x, FRONT - 0.01, z), MIDNIGHT.marks)


@toy_model('Bosses/SnoozeAtMidnight', MIDNIGHT, far=False)
@toy_model('Bosses/BigSnooze', DAY, far=False)
def big_snooze(toy, look):
    """a boss, 8 high; the clips in Animations/Bosses choose one pair of eyes and one mouth"""
    with toy.part('Clock', (0, 0, HEIGHT)):
        for part in (clock, back, eyes, mouths, moustache, bells, limbs):
            part(toy, look)
        if look is MIDNIGHT:
            night_sky(toy)


@toy_model('Bosses/Spring', far=False)
def spring(toy):
    """what jumps out of a clock that has had enough"""
    toy.pipe([(0.42 * cos(step * pi / 4), 0.42 * sin(step * pi / 4), step * 0.075) for step in range(29)], 0.09, STEEL, 6, 2, light=1)
    toy.cushion(star(0.62), 0.3, (0, 0, 2.6), paint.LIGHT_GOLD, light=1)


@toy_model('Bosses/Plaster', far=False)
def plaster(toy):
    """two crossed plasters"""
    for turn in (35, -35):
        with toy.moved(ry=turn):
            toy.cushion(rectangle(1.9, 0.62, 0.28), 0.2, (0, 0, 0), colour('FFC9A0', 0.3), 3, light=1)
            toy.cushion(rectangle(0.6, 0.5, 0.08), 0.26, (0, 0, 0), colour('FFE3C8', 0.3), 2, light=1)
