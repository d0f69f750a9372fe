"""Tall landmarks."""
from workshop import FACING, around, circle, rectangle, spin, toy_model
from workshop import palette as paint
from workshop.trimmings import flag

from .facade import cone_roof, door, porthole, window


def round_walls(toy, profile, colour):
    """A round tower on a stone foot."""
    foot = profile[0][0]
    toy.drum(foot + 0.25, 1.3, (0, 0, 0), paint.STONE, 20, 0.15)
    toy.turned(profile, (0, 0, 0), colour, 20, light=0.8)
    with toy.moved(y=-foot - 0.08):
        door(toy, 0, paint.RED)


@toy_model('Scenery/Tower', reach=1.4)
def tower(toy):
    """a round tower with a pointed roof"""
    round_walls(toy, [(2.1, 0.5), (1.95, 3), (1.85, 6.5), (1.9, 8.2), (2.3, 8.8), (2.3, 9.2)], paint.CREAM)
    cone_roof(toy, 2.95, 5.4, 9.1, paint.TEAL)
    flag(toy, (0, 0, 14.3), 1.8)
    for i, angle in around(12):
        with toy.moved(rz=angle):
            toy.box((0.65, 0.4, 0.65), (0, -2.25, 8.55), (paint.WHITE, paint.YELLOW)[i % 2], light=0.9)
    for angle, height in ((0, 4.4), (0, 6.9), (90, 5.4), (-90, 5.4)):
        with toy.moved(rz=angle), toy.moved(y=-1.9):
            window(toy, 0, height, 0.8, 1.1, flowers=paint.PINK if height < 5 else None)


@toy_model('Scenery/ClockTower', reach=1.4)
def clock_tower(toy):
    """a square tower with a clock on three sides"""
    toy.box((4.5, 4.5, 1.3), (0, 0, 0), paint.STONE, 0.12)
    toy.body((4, 4, 9), (0, 0, 4.5), paint.fade(paint.BRICK, paint.lighter(paint.ORANGE, 0.4), -5, 4))
    toy.body((4.6, 4.6, 4), (0, 0, 10.8), paint.CREAM, cuts=2)
    for height, width in ((3.5, 4.3), (8.8, 5), (12.8, 5.2)):
        toy.box((width, width, 0.4), (0, 0, height), paint.WHITE, 0.12, light=0.9)
    toy.turned([(3.9, 0), (3.9, 0.25), (2.2, 1.7), (0.9, 3.6), (0, 5.2)], (0, 0, 13), paint.fade(paint.BLUE, paint.SKY, 0, 5), 4,
               turn=(0, 0, 45), faceted=True, light=0.9)
    flag(toy, (0, 0, 17.9), 1.8, paint.YELLOW)
    with toy.moved(y=-2.1):
        door(toy, 0, paint.BLUE)
    for angle in (-90, 0, 90):
        with toy.moved(rz=angle):
            with toy.moved(y=-2):
                window(toy, 0, 6.1, 1, 1.8)
            with toy.moved(0, -2.3, 10.8):
                clock(toy)


def clock(toy):
    """A clock face, 3.3 across."""
    toy.drum(1.65, 0.3, (0, 0, 0), paint.GOLD, 20, 0.1, turn=FACING, light=0.95)
    toy.patch(circle(1.38, 20), (0, -0.19, 0), paint.WHITE)
    for _, angle in around(12):
        with toy.moved(ry=angle):
            toy.patch(rectangle(0.1, 0.22), (0, -0.22, 1.15), paint.NAVY)
    for angle, length in ((-55, 0.8), (60, 1.1)):
        toy.patch([(0, -0.2), (0.14, 0), (0, length), (-0.14, 0)], (0, -0.25, 0), paint.INK, turn=(0, angle, 0))


@toy_model('Scenery/Windmill', reach=1.4, loop=8)
def windmill(toy):
    """a landmark of the park"""
    round_walls(toy, [(2.9, 0.5), (2.7, 2.8), (2.3, 5.8), (1.95, 8.4)], paint.fade(paint.CREAM, paint.WHITE, 0, 8))
    toy.drum(3.2, 0.3, (0, 0, 3.4), paint.WOOD, 16)
    toy.turned([(2.1, 0), (2.5, 0), (2.5, 0.3), (2.1, 1.5), (1.2, 2.5), (0.2, 2.9), (0.3, 3.2), (0, 3.5)], (0, 0, 8.2), paint.RED, 16)
    for angle in (-70, 0, 70):
        with toy.moved(rz=angle):
            porthole(toy, (0, -2.35, 5.6), 0.42)
    toy.rod((0, 0, 9), (0, -3.3, 9), 0.3, paint.DARK_WOOD)
    with toy.part('Sails', (0, -3.4, 9), spin('y')):
        toy.ball(0.6, (0, -0.1, 0), paint.YELLOW, 3)
        for i, angle in around(4, 30):
            with toy.moved(ry=angle):
                toy.box((0.28, 0.28, 4.3), (0, 0, 2.15), paint.WOOD)
                for row in range(3):
                    cloth = paint.WHITE if row % 2 else (paint.SKY, paint.PINK)[i % 2]
                    toy.box((1.3 + row * 0.12, 0.14, 1), (0.75 + row * 0.06, 0, 1.85 + row), cloth, 0.05, light=0.95)


@toy_model('Scenery/Lighthouse', reach=1.4, loop=4)
def lighthouse(toy):
    """a landmark of the waterside"""
    round_walls(toy, [(2.6 - i * 0.16, 0.4 + i * 2.2) for i in range(6)], paint.bands((paint.WHITE, paint.RED), 2.2, 0.4))
    for height, radius in ((6, 2.2), (10.2, 1.9)):
        porthole(toy, (0, -radius, height), 0.4, frame=paint.YELLOW)
    toy.turned([(1.8, 11), (2.7, 11.6), (2.7, 11.9), (1.2, 12)], (0, 0, 0), paint.NAVY, 16, light=0.8)
    toy.hoop(2.55, 0.09, (0, 0, 12.8), paint.WHITE, 16, 4)
    for i, angle in around(12):
        with toy.moved(rz=angle):
            toy.rod((2.55, 0, 11.9), (2.55, 0, 12.8), 0.07, paint.WHITE, 4)
            if i % 2:
                toy.rod((1.45, 0, 11.9), (1.45, 0, 14.4), 0.11, paint.WHITE, 4)
    cone_roof(toy, 2.1, 2.2, 14.3, paint.RED, 16)
    toy.ball(0.3, (0, 0, 16.6), paint.YELLOW)
    with toy.part('GlowLamp', (0, 0, 13.2), spin('z')):
        toy.ball(1, (0, 0, 0), paint.LAMPLIGHT, 3, light=1)
        toy.turned([(0.85, -1.15), (0.5, 0), (0.85, 1.15)], (0, 0, 0), paint.YELLOW, 10, turn=FACING, light=1)
