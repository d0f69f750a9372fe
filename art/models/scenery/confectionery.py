"""Biscuit Canyon's fairground sweets: towers of macaroons, tubs of popcorn and a gate of sugar canes."""
from math import atan2, cos, floor, pi, radians, sin

from kit import colour, star
from workshop import arc, around, circle, heart, toy_model
from workshop import palette as paint
from workshop.trimmings import face

from .biscuit import MILK_CHOCOLATE, cherry

FILLING = colour('FFF3DC', 0.3)
SHELL = ((0.93, 0), (1.01, 0.05), (0.97, 0.13), (0.93, 0.36), (0.7, 0.53), (0.32, 0.61), (0, 0.62))
FOOT = 0.1


def shell(toy, at, size, coat, looks_up):
    """Half a macaroon with its pale, crumbly foot."""
    edge = paint.lighter(coat, 0.4)
    rise = size if looks_up else -size / 2
    profile = [(size * out, rise * up) for out, up in SHELL[::1 if toy.near else 2][::1 if looks_up else -1]]
    toy.turned(profile, at, lambda point: edge if abs(point.z) < abs(rise) * FOOT else coat, 20, light=0.9)


@toy_model('Scenery/MacaroonsRose', 'FF8FB4', '8FE0C4', 'FFD36A', reach=1.8)
@toy_model('Scenery/MacaroonsSky', '7CC4F8', 'FFB48A', 'C9A2F6', reach=1.8)
@toy_model('Scenery/MacaroonsLime', 'A8D85A', 'FF9FC0', '8AD2F4', reach=1.8)
def macaroons(toy, *colours):
    """a leaning tower of macaroons, as tall as a house"""
    height = 0.0
    for i, size in enumerate((6.2, 5.4, 4.7, 3.6)):
        coat = colour(colours[i % 3], 0.35)
        half, gap = size * 0.3, size * 0.16
        with toy.moved((0, 0.5, -0.4, 0.3)[i], 0, height, ry=(0, 4, -5, 6)[i]):
            shell(toy, (0, 0, half), size, coat, False)
            toy.turned([(size * 0.9, 0), (size * 0.95, gap / 2), (size * 0.9, gap)], (0, 0, half), FILLING, 16, light=0.95)
            shell(toy, (0, 0, half + gap), size, coat, True)
        height += half + gap + size * 0.56
    cherry(toy, (0.2, 0, height + 0.6), 1.2)
    face(toy, (0.6, -5.35, 9.9), 1.4)


@toy_model('Scenery/PopcornRed', paint.RED, reach=1.8)
@toy_model('Scenery/PopcornBlue', paint.BLUE, reach=1.8)
@toy_model('Scenery/PopcornTeal', paint.TEAL, reach=1.8)
def popcorn(toy, stripes):
    """a tub of popcorn on a biscuit, as tall as a house"""
    toy.turned([(5.7, -0.4), (5.7, 0.4), (4.2, 0.7)], (0, 0, 0), MILK_CHOCOLATE, 12, light=0.9)
    toy.turned([(4.26, 0.2), (5.9, 11), (5.5, 11)], (0, 0, 0), paint.gores((stripes, paint.WHITE), 16), 32 if toy.near else 16, light=0.92)
    for i, angle in around(16 if toy.near else 0, 11.25):
        with toy.moved(rz=angle):
            toy.slab(arc((1.15, 0.9), 0, 180, 5), 0.2, (0, -5.8, 10.9), (paint.WHITE, stripes)[i % 2], light=1)
    corn = (colour('FFF6DC', 0.1), colour('FFE49A', 0.1), colour('FFF0C4', 0.1))
    toy.ball((5.2, 5.2, 4.6), (0, 0, 11.6), corn[1], 2, light=0.85)
    for row, (count, out, height) in enumerate(((11, 4.9, 12.2), (9, 3.9, 14.2), (6, 2.3, 15.9), (1, 0, 17))):
        for i, angle in around(count if toy.near else (count + 1) // 2, row * 17):
            at = (out * cos(radians(angle)), out * sin(radians(angle)), height + 0.5 * (i % 2))
            toy.ball((1.6, 1.5, 1.35) if toy.near else 2, at, corn[(i + row) % 3], 2, light=0.9)
    with toy.moved(0, -5.15, 5.8, rx=8.5), toy.wrapped(5.15):
        toy.cushion(circle(2.9, 28), 0.6, (0, -0.1, 0), paint.WHITE, 2, light=0.95)
        toy.cushion(star(2.1), 0.3, (0, -0.4, 0), paint.YELLOW, 2, light=1)


GATE = (10.1, 6.2)
GATE_STRIPES = 17
CANE_HEIGHT = 12
CANE_STRIPE = 1.5
CANE_FOOT = -6  # On a bank its post goes on below the edge.


@toy_model('Scenery/CaneArch', reach=1.2, grounded=False)
def cane_arch(toy):
    """spans the road: a sugar cane bent into a gate, with a heart on top"""
    wide, tall = GATE

    def stripes(point):
        turn = atan2(max(0, point.z - CANE_HEIGHT) / tall, point.x / wide)
        stripe = turn / pi * GATE_STRIPES if point.z > CANE_HEIGHT else (CANE_HEIGHT - point.z) / CANE_STRIPE + 1
        return (paint.RED, paint.WHITE)[floor(stripe) % 2]

    stripes.crisp = True
    post = [CANE_FOOT, *(CANE_STRIPE * i for i in range(int(CANE_HEIGHT / CANE_STRIPE)))]
    bow = [(x, 0, CANE_HEIGHT + z) for x, z in arc(GATE, 0, 180, GATE_STRIPES)]
    toy.pipe([*((wide, 0, z) for z in post), *bow, *((-wide, 0, z) for z in reversed(post))], 1.1, stripes, 10, 1, up=(0, 1, 0), light=0.92)
    for side in (-1, 1):
        for lean in (-1, 1):
            loop = (side * wide + lean * 1.4, -1.3, 5.8)
            toy.ball((1.5, 0.7, 0.9), loop, paint.TEAL, 2, turn=(0, -lean * 25, 0), light=0.92)
        toy.ball(0.8, (side * wide, -1.5, 5.6), paint.YELLOW, 2, light=0.95)
    toy.cushion(heart(1.9), 1.2, (0, -0.4, CANE_HEIGHT + tall + 1.6), paint.PINK, 2, light=0.95)
