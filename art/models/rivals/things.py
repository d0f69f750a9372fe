"""What Echo wears and throws."""
from math import cos, pi, radians, sin

from kit import colour
from workshop import around, toy_model
from workshop import palette as paint
from workshop.trimmings import face, face_badge, warning_stripes

FLOATING = dict(grounded=False, reach=0.25, far=False)
MAPLE = (colour('F2792B', 0.1), colour('F7B733', 0.1), colour('D9482F', 0.1))


@toy_model('Rivals/Scowl', **FLOATING)
def scowl(toy):
    """the face of what turns as it comes"""
    face_badge(toy, (0, 0, 0), 0.46)


@toy_model('Rivals/PartyPopper', **FLOATING)
def party_popper(toy):
    """a cone that bursts with a bang and a lot of paper"""
    toy.turned([(0.06, -0.75), (0.5, 0.45), (0.42, 0.5)], (0, 0, 0), paint.bands((paint.PURPLE, paint.YELLOW), 0.3), 16, light=1)
    for i, turn in around(9, 10):
        x, y = cos(radians(turn)), sin(radians(turn))
        toy.pipe([(x * 0.2, y * 0.2, 0.4), (x * 0.5, y * 0.5, 0.9), (x * 0.8, y * 0.8, 0.75)], 0.045, paint.RAINBOW[i % 6], 5, 2, light=1)
    face_badge(toy, (0, -0.3, 0.08), 0.38)


@toy_model('Rivals/SkippingRope', **FLOATING)
def skipping_rope(toy):
    """as wide as the road, with pennants, as a rope alone is hardly seen from afar"""
    way = [(4.4 * share, 0, 1 + 0.5 * share * share) for share in (x / 9 for x in range(-9, 10))]
    for i, (start, end) in enumerate(zip(way, way[1:])):
        toy.rod(start, end, 0.17, (paint.WHITE, paint.RED)[i // 2 % 2], 8, light=1)
    for i, (x, y, z) in enumerate(way[1:-1:2]):
        toy.slab([(-0.42, 0), (0, -0.75), (0.42, 0)], 0.06, (x, y, z - 0.05), (paint.YELLOW, paint.TEAL)[i % 2], light=1)
    for side in (-1, 1):
        toy.drum(0.24, 1.7, (side * 4.4, 0, 0.85), paint.YELLOW, 12, 0.04, light=1)
        toy.ball(0.3, (side * 4.4, 0, 1.9), paint.RED, 2, light=1)


@toy_model('Rivals/IceLolly', **FLOATING)
def ice_lolly(toy):
    """comes down from above, point first"""
    toy.body((0.85, 0.5, 1.3), (0, 0, 0.2), paint.fade(paint.PINK, paint.YELLOW, -0.3, 0.8), 0.16, 3)
    toy.box((0.2, 0.12, 0.7), (0, 0, 1.1), paint.PALE_WOOD, 0.05, light=1)
    face(toy, (0, -0.26, 0.42), 0.31, 'grumpy')
    warning_stripes(toy, 0.6, 0.2, (0, -0.26, -0.12))


@toy_model('Rivals/Kite', **FLOATING)
def kite(toy):
    """tall, with a tail of bows"""
    toy.plate([(0, 1.7), (0.8, 0.75), (0, -0.5), (-0.8, 0.75)], 0.1, (0, 0, 0.4), paint.fade(paint.TEAL, paint.YELLOW, 0.2, 1.8), light=1)
    for i in range(4):
        toy.ball((0.22, 0.08, 0.1), (0.08 * (-1) ** i, 0, -0.2 - 0.22 * i), paint.RAINBOW[i], 2, light=1)
    face(toy, (0, -0.06, 0.9), 0.5, 'grumpy')


@toy_model('Rivals/BeachBall', **FLOATING)
def beach_ball(toy):
    """rolls along in a row with others"""
    toy.ball(0.68, (0, 0, 0), paint.WHITE, 4, light=1)
    for i, turn in around(3):
        with toy.moved(rz=turn):
            toy.ball((0.46, 0.71, 0.62), (0, 0, 0), paint.PARTY[i], 4, light=1)


@toy_model('Rivals/LeafWhirl', **FLOATING)
def leaf_whirl(toy):
    """a gust full of leaves"""
    for ring in range(6):
        radius, height = 0.2 + 0.13 * ring, 0.32 * ring
        for i, turn in around(3 + ring, 40 * ring):
            x, y = radius * cos(radians(turn)), radius * sin(radians(turn))
            toy.ball((0.19, 0.05, 0.13), (x, y, height), MAPLE[(i + ring) % 3], 2, light=1, turn=(30, 20, turn))


@toy_model('Rivals/Bell', **FLOATING)
def bell(toy):
    """the one thing that flies back"""
    toy.turned([(0.72, -0.6), (0.62, -0.45), (0.46, 0.1), (0.34, 0.42), (0, 0.55)], (0, 0, 0), paint.GOLD, 20, light=1)
    toy.hoop(0.68, 0.07, (0, 0, -0.55), paint.LIGHT_GOLD, 20, 6, light=1)
    toy.ball(0.17, (0, 0, -0.68), paint.DARK_GOLD, 2, light=1)
    toy.hoop(0.14, 0.05, (0, 0, 0.68), paint.RED, 14, 6, turn=(90, 0, 0), light=1)
    for side in (-1, 1):
        toy.ball((0.24, 0.1, 0.14), (side * 0.24, -0.1, 0.5), paint.RED, 2, light=1, turn=(0, side * 20, 0))


@toy_model('Rivals/Cape', **FLOATING)
def cape(toy):
    """hangs from the shoulders"""
    toy.pipe([(-0.26, 0, 0.06), (0, -0.06, 0.02), (0.26, 0, 0.06)], 0.05, paint.GOLD, 6, 2, light=1)
    for i in range(5):
        x = (i - 2) * 0.13
        toy.pipe([(x, 0.02, 0.04), (x * 1.3, 0.14, -0.3), (x * 1.9, 0.34, -0.72)], 0.085, paint.RED if i % 2 else paint.PURPLE, 6, 3, light=1)


@toy_model('Rivals/PaperCrown', **FLOATING)
def paper_crown(toy):
    """sits a little askew"""
    for i, turn in around(10):
        x, y = 0.4 * cos(radians(turn)), 0.4 * sin(radians(turn))
        toy.box((0.27, 0.04, 0.22), (x, y, 0), paint.YELLOW, 0.01, light=1, turn=(0, 0, turn + 90))
        toy.slab([(-0.12, 0), (0.12, 0), (0, 0.2)], 0.04, (x, y, 0.1), paint.GOLD, light=1, turn=(0, 0, turn + 90))
        toy.ball(0.04, (x, y, 0.31), paint.PARTY[i % 5], 2, light=1)


@toy_model('Rivals/RollerSkate', **FLOATING)
def roller_skate(toy):
    """one for each foot"""
    toy.box((0.17, 0.34, 0.06), (0, 0, 0), paint.TEAL, 0.02, light=1)
    for y in (-0.11, 0.11):
        for x in (-0.07, 0.07):
            toy.drum(0.055, 0.05, (x, y, -0.07), paint.YELLOW, 10, 0.01, turn=(0, 90, 0), light=1)
