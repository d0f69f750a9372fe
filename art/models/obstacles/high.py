"""Obstacles to roll under: all purple and yellow, with chevrons that point down at the gap."""
from workshop import FACING, SIDEWAYS, bob, chevron, hinge, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import face, party_balloon

from .measures import LANE, ROAD, ROLL_GAP


def posts(toy, width, height):
    """Two yellow posts, as far apart as the obstacle is wide."""
    profile = [(0.27, 0), (0.27, 0.15), (0.13, 0.3), (0.13, height)]
    for side in (-1, 1):
        toy.turned(profile, (side * width / 2, 0, 0), paint.YELLOW, 8, light=0.85)
        toy.ball(0.23, (side * width / 2, 0, height + 0.12), paint.PURPLE, light=0.9)


def chevrons(toy, count, width, at, size):
    """A row of arrows that say: down!"""
    for _, x in spread(count, width):
        toy.slab(chevron(size), 0.14, (at[0] + x, at[1], at[2]), paint.YELLOW, light=1)


@toy_model('Obstacles/Beam', LANE, 3)
@toy_model('Obstacles/BeamWide', ROAD + 0.6, 9)
def beam(toy, width, pads):
    """roll; the gap is 1.7 high"""
    radius, half = 0.62, width / pads / 2
    posts(toy, width, 3.4)
    toy.rod((-width / 2, 0, ROLL_GAP + radius), (width / 2, 0, ROLL_GAP + radius), radius - 0.1, paint.WHITE, 10, light=0.95)
    for _, x in spread(pads, width - 0.1):
        toy.drum(radius, half * 1.75, (x, 0, ROLL_GAP + radius), paint.PURPLE, 14, 0.1, turn=SIDEWAYS, light=0.9)
    chevrons(toy, pads, width - 0.1, (0, -radius, ROLL_GAP + radius), 0.64)


@toy_model('Obstacles/Banner')
def banner(toy):
    """roll, too tall to jump; the gap is 1.7 high"""
    posts(toy, LANE, 4.7)
    toy.box((LANE - 0.2, 0.22, 2.7), (0, 0, ROLL_GAP + 1.45), paint.fade(paint.PURPLE, paint.lighter(paint.PURPLE, 0.2), -1, 1.4))
    for height in (ROLL_GAP + 0.12, 4.5):
        toy.rod((-LANE / 2, 0, height), (LANE / 2, 0, height), 0.15, paint.YELLOW, 8, light=0.95)
    for height in (2.65, 3.65):
        chevrons(toy, 1, 0, (0, -0.13, height), 1.45)


@toy_model('Obstacles/Gate')
def gate(toy):
    """roll; a cross gate whose arm can lift; the gap is 1.7 high"""
    toy.box((0.5, 0.7, 2.9), (-1.25, 0.3, 1.45), paint.YELLOW, 0.12)
    toy.box((1, 0.8, 0.9), (-1, 0.3, 3.3), paint.YELLOW, 0.2, light=0.95)
    face(toy, (-1, -0.1, 3.32), 0.4, 'grumpy')
    toy.box((0.22, 0.4, 1.8), (1.3, -0.15, 0.9), paint.YELLOW)
    with toy.part('Arm', (-1.25, -0.2, ROLL_GAP + 0.5), hinge('y', -80)):
        toy.box((2.9, 0.26, 1), (1.25, 0, 0), paint.PURPLE, 0.12, light=0.95)
        toy.drum(0.2, 0.4, (0, 0, 0), paint.WHITE, 10, turn=FACING)
        chevrons(toy, 3, 2.4, (1.45, -0.14, 0), 0.66)


@toy_model('Obstacles/BalloonBar')
def balloon_bar(toy):
    """roll; floats on balloons; the gap is 1.7 high"""
    with toy.part('Float', (0, 0, ROLL_GAP + 0.65), bob(0.1)):
        toy.box((LANE, 0.5, 1.1), (0, 0, 0), paint.PURPLE, 0.2, light=0.95)
        chevrons(toy, 3, 2.4, (0, -0.26, 0), 0.68)
        for i, x in spread(3, 2.8):
            party_balloon(toy, (x, 0, 1.7 + 0.4 * (i % 2)), 0.55, (paint.YELLOW, paint.PURPLE)[i % 2], (x * 0.9, 0, 0.5))


@toy_model('Obstacles/PipeArch')
def pipe_arch(toy):
    """roll through, 3 long; the gap is 1.7 high"""
    for side in (-1, 1):
        toy.box((0.3, 3, 2), (side * 1.25, 0, 1), paint.YELLOW, 0.1)
    toy.body((LANE + 0.1, 3.1, 1.5), (0, 0, ROLL_GAP + 0.75), paint.PURPLE, 0.3, 2)
    chevrons(toy, 2, 2.2, (0, -1.56, ROLL_GAP + 0.75), 0.95)
