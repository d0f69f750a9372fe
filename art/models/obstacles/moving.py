"""Toys that roll, spin, swing, stamp or float."""
from math import cos, pi, sin

from workshop import FACING, around, bob, slide, spin, spread, swing, toy_model
from workshop import palette as paint
from workshop.trimmings import bead_eyes, face_badge, face, star_sticker, warning_stripes, way_up

from .measures import LANE


def globe(radius, rings=10):
    """The profile of a ball."""
    return [(radius * sin(pi * i / rings), -radius * cos(pi * i / rings)) for i in range(rings + 1)]


@toy_model('Obstacles/BeachBall', loop=1.2)
def beach_ball(toy):
    """change lane; rolls behind its face"""
    _ball(toy, (paint.RED, paint.WHITE))
    face_badge(toy, (0, -LANE / 2 + 0.02, LANE / 2), 0.76)


@toy_model('Obstacles/PlayBall', loop=1.2)
def play_ball(toy):
    """hurts nobody: small at the kerb, or as tall as a house behind it"""
    _ball(toy, (paint.SKY, paint.WHITE, paint.YELLOW, paint.WHITE))


def _ball(toy, colours):
    with toy.part('Ball', (0, 0, LANE / 2), spin('x')):
        toy.turned(globe(LANE / 2, 12), (0, 0, 0), paint.gores(colours, 8), 24, turn=(20, 65, 0))


@toy_model('Obstacles/SpinningTop', 'grumpy', loop=0.8)
@toy_model('Scenery/HummingTop', 'happy', loop=0.8)
def spinning_top(toy, mood):
    """change lane; a top that wanders between lanes or along a path"""
    with toy.part('Top', (0, 0, 0), spin('z')), toy.moved(ry=5):
        toy.turned([(0, 0), (0.2, 0.35), (0.9, 0.85), (1.28, 1.3)], (0, 0, 0), paint.BLUE, 16)
        toy.hoop(1.24, 0.15, (0, 0, 1.4), paint.WHITE, light=0.95)
        toy.turned([(1.28, 1.5), (1.05, 1.95), (0.55, 2.3), (0.15, 2.42)], (0, 0, 0), paint.gores((paint.RED, paint.WHITE), 8), 16)
        toy.turned([(0.12, 2.4), (0.12, 2.85), (0.32, 2.95), (0.32, 3.2), (0, 3.35)], (0, 0, 0), paint.GOLD, 10)
    with toy.moved(0, -0.98, 1.86, rx=-32):
        face_badge(toy, (0, 0, 0), 0.6, mood)


@toy_model('Obstacles/Duck', True, loop=1)
@toy_model('Scenery/BathDuck', False, loop=1)
def duck(toy, is_cross):
    """change lane; a bath duck that waddles or swims"""
    with toy.part('Waddle', (0, 0, 0), swing('y', 7)):
        toy.ball((1.2, 1.5, 0.95), (0, 0.15, 0.9), paint.YELLOW, 5, 2.3, light=0.8)
        toy.ball((0.5, 0.7, 0.35), (0, 1.45, 1.5), paint.YELLOW, 3, turn=(45, 0, 0), light=0.85)
        toy.ball(0.88, (0, -0.5, 2.3), paint.YELLOW, 5, light=0.8)
        toy.ball((0.52, 0.45, 0.17), (0, -1.35, 2.12), paint.ORANGE, 3, light=0.9)
        bead_eyes(toy, (0, -1.22, 2.55), 0.75, 0.14, is_cross=is_cross)
        toy.turned([(0.48, 0), (0.45, 0.15), (0.58, 0.3), (0, 0.42)], (0, -0.45, 3.05), paint.BLUE, light=0.9)
        for side in (-1, 1):
            toy.ball((0.22, 0.8, 0.48), (side * 1.13, 0.25, 1.05), paint.GOLD, 3, turn=(15, 0, 0))


@toy_model('Obstacles/Stomper')
def stomper(toy):
    """pass while its head is up (gap 3); it drops to the road"""
    for side in (-1, 1):
        toy.box((0.5, 1.1, 0.3), (side * 1.4, 0, 0.15), paint.NAVY)
        toy.rod((side * 1.4, 0, 0), (side * 1.4, 0, 5.6), 0.14, paint.WHITE, 8)
    toy.box((3.3, 1, 0.6), (0, 0, 5.7), paint.NAVY, 0.2)
    with toy.part('Head', (0, 0, 3), slide((0, 0, -3), returns=True)):
        toy.body((2.5, 2, 2), (0, 0, 1.25), paint.SKY, 0.3, 1)
        toy.box((2.6, 2.15, 0.45), (0, 0, 0.22), paint.ORANGE, 0.15, light=0.9)
        warning_stripes(toy, 2.4, 0.4, (0, -1.1, 0.22))
        face(toy, (0, -1, 1.35), 0.9, 'grumpy')


def boxed_clown(toy, box, edge, is_cross):
    """A clown on a spring in an open box."""
    toy.body((2.4, 2.4, 2.3), (0, 0, 1.2), box, cuts=1)
    for height in (0.15, 2.25):
        toy.box((2.6, 2.6, 0.3), (0, 0, height), edge, light=0.9)
    for angle in (-90, 90):
        with toy.moved(rz=angle):
            star_sticker(toy, (0, -1.22, 1.15), 0.75)
    with toy.part('Jack', (0, 0, 3.15), slide((0, 0, 1.7))):
        coil = [(0.45 * cos(i * pi / 3), 0.45 * sin(i * pi / 3), -2.6 + i * 0.085) for i in range(24)]
        toy.pipe(coil, 0.09, paint.WHITE, 4, 1, round_ends=False, light=0.9)
        toy.turned([(0.4, -0.8), (1.1, -0.7), (0.4, -0.45)], (0, 0, 0), paint.gores((paint.PINK, paint.WHITE), 12))
        toy.ball(0.78, (0, 0, 0), paint.CREAM, 4, light=0.9)
        toy.ball(0.2, (0, -0.8, -0.1), paint.RED, light=1)
        bead_eyes(toy, (0, -0.68, 0.2), 0.6, 0.11, is_cross)
        corners, middle = (-0.45, -0.32) if is_cross else (-0.3, -0.46)
        toy.pipe([(-0.3, -0.65, corners), (0, -0.68, middle), (0.3, -0.65, corners)], 0.05, paint.RED, 4, light=1)
        toy.turned([(0.6, 0.5), (0.3, 1.1), (0, 1.6)], (0, 0, 0), paint.TEAL, 10, light=0.9)
        toy.ball(0.18, (0, 0, 1.6), paint.YELLOW)


@toy_model('Obstacles/JackBox')
def jack_box(toy):
    """change lane; a clown jumps out of it"""
    boxed_clown(toy, paint.BLUE, paint.ORANGE, is_cross=True)
    warning_stripes(toy, 2.2, 0.7, (0, -1.22, 1.2))


@toy_model('Scenery/JollyJack')
def jolly_jack(toy):
    """hops beside the hero on the results, and hurts nobody"""
    boxed_clown(toy, paint.PURPLE, paint.YELLOW, is_cross=False)
    star_sticker(toy, (0, -1.22, 1.15), 0.75)


@toy_model('Obstacles/Pendulum', loop=2.6)
def pendulum(toy):
    """change lane; spans the road and swings across all three lanes"""
    for side in (-1, 1):
        toy.turned([(0.7, 0), (0.7, 0.4), (0.32, 0.8), (0.28, 11)], (side * 6, 0, 0), paint.TEAL, 10, light=0.85)
        toy.ball(0.6, (side * 6, 0, 11), paint.ORANGE, 3, light=0.9)
    toy.rod((-6, 0, 11), (6, 0, 11), 0.26, paint.WHITE, 8)
    with toy.part('Swing', (0, 0, 11), swing('y', 20)):
        toy.drum(0.55, 0.8, (0, 0, 0), paint.ORANGE, turn=FACING)
        toy.rod((0, 0, 0), (0, 0, -8.4), 0.09, paint.WHITE)
        toy.drum(1.3, 1, (0, 0, -9.5), paint.gores((paint.RED, paint.WHITE), 10), 20, 0.25, turn=FACING, light=0.95)
        toy.drum(1.02, 1.1, (0, 0, -9.5), paint.CREAM, 20, turn=FACING, light=1)
        face(toy, (0, -0.57, -9.5), 0.8, 'grumpy')


@toy_model('Obstacles/FloatingPlatform', grounded=False, loop=0.5)
def floating_platform(toy):
    """run on it; its deck is at height 0"""
    toy.box((LANE, 8, 0.6), (0, 0, -0.32), paint.TEAL, 0.2, light=0.9)
    way_up(toy, LANE - 0.4, 7.5, 7)
    for name, y in (('FrontPropeller', -2.6), ('RearPropeller', 2.6)):
        with toy.part(name, (0, y, -1), spin('z')):
            toy.turned([(0, -0.3), (0.28, 0), (0.2, 0.4)], (0, 0, 0), paint.ORANGE, 8)
            for _, angle in around(3):
                with toy.moved(rz=angle):
                    toy.ball((0.55, 0.24, 0.06), (0.7, 0, 0), paint.WHITE, turn=(20, 0, 0), light=1)


@toy_model('Obstacles/Buoy', grounded=False)
def buoy(toy):
    """change lane; rocks on the river"""
    with toy.part('Float', (0, 0, 0), swing('y', 8), bob(0.1)):
        toy.hoop(1, 0.35, (0, 0, 0.2), paint.WHITE, light=0.9)
        profile = [(1.05, 0), (0.95, 0.8), (0.8, 1.6), (0.62, 2.4), (0.3, 2.6)]
        toy.turned(profile, (0, 0, 0), paint.bands((paint.RED, paint.WHITE), 0.8), 14, light=0.85)
        toy.ball(0.4, (0, 0, 2.85), paint.LAMPLIGHT, 3, light=1)
        toy.turned([(0.55, 0), (0, 0.45)], (0, 0, 3.1), paint.NAVY, 10, light=0.9)
        bead_eyes(toy, (0, -0.68, 2), 0.5, 0.11, is_cross=True)
