"""What racers use on each other. All of it is silly, and none of it hurts."""
from math import cos, pi, radians, sin

from kit import colour, star
from workshop import around, toy_model
from workshop import palette as paint

BANANA = paint.fade(colour('FFB320', 0.4), colour('FFE866', 0.4), -0.3, 0.5)
SOAP = colour('BFEBFF', 1)
FLOATING = dict(grounded=False, reach=0.25, far=False)


def ring(count, radius, start=0):
    """(number, x, y) of equal steps round a circle."""
    return [(i, radius * cos(radians(turn)), radius * sin(radians(turn))) for i, turn in around(count, start)]


@toy_model('Races/MysteryBox', **FLOATING)
def mystery_box(toy):
    """holds one of the six, and nobody knows which"""
    toy.body((1.3, 1.3, 1.3), (0, 0, 0), paint.fade(paint.PURPLE, paint.PINK, -0.6, 0.7), 0.2, 3)
    for turn in (0, 90, 180, 270):
        with toy.moved(rz=turn):
            toy.cushion(star(0.42), 0.14, (0, -0.66, 0), paint.YELLOW, light=1)
    for turn in (0, 90):
        with toy.moved(rz=turn):
            toy.box((0.26, 1.36, 1.36), (0, 0, 0), paint.GOLD, 0.06, light=1)
    for side in (-1, 1):
        toy.ball((0.3, 0.14, 0.2), (side * 0.26, 0, 0.78), paint.GOLD, 2, light=1, turn=(0, side * 24, 0))


@toy_model('Races/PaperPlane', **FLOATING)
def paper_plane(toy):
    """finds the racer ahead by itself"""
    for side in (-1, 1):
        toy.slab([(0, -0.7), (side * 0.75, 0.55), (side * 0.1, 0.62)], 0.05, (0, 0, 0.1), paint.WHITE, light=1, turn=(-90, side * 8, 0))
        toy.slab([(0, -0.7), (side * 0.12, 0.62), (0, 0.62)], 0.05, (0, 0, 0), paint.SKY, light=0.9, turn=(-90, side * 60, 0))
        toy.ball((0.05, 0.05, 0.08), (side * 0.16, -0.1, 0.2), paint.INK, 2, light=1)


@toy_model('Races/Umbrella', **FLOATING)
def umbrella(toy):
    """keeps everything off its owner"""
    for i in range(8):
        angle = i * pi / 4
        band = paint.RED if i % 2 else paint.WHITE
        rim = [(1.15 * cos(angle + step * pi / 16), 1.15 * sin(angle + step * pi / 16)) for step in range(5)]
        toy.pipe([(0, 0, 0.62), (0.6 * cos(angle + pi / 8), 0.6 * sin(angle + pi / 8), 0.47),
                  (1.05 * cos(angle + pi / 8), 1.05 * sin(angle + pi / 8), 0.06)], 0.3, band, 8, 2, light=1, boxiness=3)
        toy.ball(0.06, (*rim[0], -0.06), paint.GOLD, 1, light=1)
    toy.rod((0, 0, -0.9), (0, 0, 1), 0.05, paint.WOOD)
    toy.ball(0.1, (0, 0, 1), paint.GOLD, 2, light=1)


@toy_model('Races/BananaPeel', far=False)
def banana_peel(toy):
    """lies on the road with its four arms out, and grins"""
    for i, x, y in ring(4, 1, 45):
        toy.pipe([(x * 0.08, y * 0.08, 0.5), (x * 0.3, y * 0.3, 0.42), (x * 0.62, y * 0.62, 0.1), (x * 0.85, y * 0.85, 0.09)],
                 [0.16, 0.17, 0.13, 0.04], BANANA, 8, 2, light=1)
    toy.ball((0.2, 0.2, 0.26), (0, 0, 0.55), BANANA, 3, light=1)
    toy.rod((0, 0, 0.72), (0.04, 0, 0.95), 0.06, paint.WOOD)
    for side in (-1, 1):
        toy.ball((0.05, 0.04, 0.07), (side * 0.08, -0.18, 0.6), paint.INK, 2, light=1)


@toy_model('Races/Bubble', **FLOATING)
def bubble(toy):
    """a soap bubble that lifts up whoever runs into it"""
    for i, x, y in ring(5, 0.95):
        toy.ball((0.13, 0.1, 0.26), (x, y, 0.3), paint.GLINT, 2, light=1, turn=(0, 0, 72 * i))
    for height, radius in ((-0.7, 0.68), (0, 0.98), (0.7, 0.68)):
        toy.hoop(radius, 0.035, (0, 0, height), SOAP, 24, 5, light=1)
    for turn in (0, 60, 120):
        toy.hoop(0.98, 0.035, (0, 0, 0), SOAP, 24, 5, turn=(90, turn, 0), light=1)


@toy_model('Races/Saucer', **FLOATING)
def saucer(toy):
    """hovers over one racer and drizzles"""
    toy.turned([(0, -0.12), (0.5, -0.2), (1.05, 0), (0.6, 0.22), (0.42, 0.26)], (0, 0, 0), paint.fade(paint.TEAL, paint.MINT, -0.2, 0.3), 20,
               light=1)
    toy.ball((0.44, 0.44, 0.36), (0, 0, 0.24), paint.SKY, 3, light=1)
    for i, x, y in ring(8, 0.88):
        toy.ball(0.09, (x, y, 0.08), paint.YELLOW if i % 2 else paint.PINK, 2, light=1)
    for i, x, y in ring(6, 0.4):
        toy.ball((0.04, 0.04, 0.14), (x, y, -0.5 - 0.14 * (i % 3)), paint.SKY, 2, light=1)
    for side in (-1, 1):
        toy.ball((0.06, 0.05, 0.09), (side * 0.14, -0.36, 0.34), paint.INK, 2, light=1)


@toy_model('Races/Mark', **FLOATING)
def mark(toy):
    """hangs over the racer whom a paper plane has chosen"""
    toy.hoop(0.6, 0.08, (0, 0, 0), paint.RED, 24, 6, turn=(90, 0, 0), light=1)
    toy.hoop(0.3, 0.07, (0, 0, 0), paint.WHITE, 18, 6, turn=(90, 0, 0), light=1)
    toy.ball(0.12, (0, 0, 0), paint.RED, 2, light=1)
