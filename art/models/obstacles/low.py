"""Obstacles to jump over: all red and white, and no higher than 1.3."""
from workshop import SIDEWAYS, spin, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import star_sticker, striped_board

from .measures import LANE, ROAD

STRIPES = (paint.RED, paint.WHITE)


@toy_model('Obstacles/Barrier', LANE, 5, 2)
@toy_model('Obstacles/BarrierWide', ROAD, 15, 4)
def barrier(toy, width, stripes, legs):
    """jump"""
    for i in range(legs):
        x = (width - 0.6) * (i / (legs - 1) - 0.5)
        for side in (-1, 1):
            toy.box((0.42, 0.34, 0.3), (x, side * 0.5, 0.15), paint.GREY, 0.1)
        toy.ball(0.2, (x, 0, 1.22), paint.YELLOW, 3, light=1)
    for i, x in spread(stripes, width):
        toy.box((width / stripes + 0.03, 0.95, 0.62), (x, 0, 0.82), STRIPES[i % 2], 0.2, light=0.88)
        toy.box((width / stripes + 0.03, 1.2, 0.42), (x, 0, 0.34), STRIPES[(i + 1) % 2], 0.16, light=0.85)


@toy_model('Obstacles/Cones')
def cones(toy):
    """jump"""
    for _, x in spread(3, LANE):
        toy.box((0.88, 1.1, 0.2), (x, 0, 0.1), paint.RED, 0.07)
        profile = [(0.44 - i * 0.05, 0.12 + i * 0.22) for i in range(6)] + [(0, 1.32)]
        toy.turned(profile, (x, 0, 0), paint.bands((*STRIPES, *STRIPES, paint.RED, paint.RED), 0.22, 0.12), 10, light=0.85)


@toy_model('Obstacles/Hurdle')
def hurdle(toy):
    """jump"""
    for side in (-1, 1):
        toy.box((0.5, 1.2, 0.24), (side * 1.1, 0, 0.12), paint.RED, 0.1)
        toy.box((0.4, 0.5, 1.25), (side * 1.1, 0, 0.65), paint.WHITE, 0.12)
        toy.block((2.2, 0.2, 0.2), (0, side * 0.06, 0.45), paint.WHITE, turn=(0, side * 13, 0))
    striped_board(toy, (LANE, 0.75, 0.6), (0, 0, 0.98), STRIPES, 3)
    star_sticker(toy, (0, -0.4, 0.98), 0.25, paint.RED)


@toy_model('Obstacles/LowWall')
def low_wall(toy):
    """jump"""
    for row, widths in enumerate(((0.9, 0.9, 0.9), (0.45, 0.9, 0.9, 0.45), (0.9, 0.9, 0.9))):
        left = -LANE / 2
        for i, width in enumerate(widths):
            toy.box((width, 1, 0.4), (left + width / 2, 0, 0.2 + row * 0.4), STRIPES[(i + (row == 1)) % 2], 0.06, light=0.88)
            left += width
    for i, x in spread(6, LANE):
        toy.turned([(0.15, 0), (0.15, 0.1), (0.11, 0.13)], (x, 0, 1.18), STRIPES[i // 2 % 2], 8, light=0.9)


@toy_model('Obstacles/Drums')
def drums(toy):
    """jump"""
    for _, x in spread(2, LANE):
        with toy.moved(x):
            toy.turned([(0.62, 0.1), (0.62, 1.05)], (0, 0, 0), paint.RED, 14, light=0.9)
            for height in (0.11, 1.1):
                toy.drum(0.68, 0.22, (0, 0, height), paint.WHITE, 14, light=0.9)
            for i in range(10):
                with toy.moved(rz=i * 36):
                    toy.block((0.07, 0.06, 0.9), (0, -0.62, 0.6), paint.WHITE, turn=(0, 23 if i % 2 else -23, 0), light=1)


@toy_model('Obstacles/CandyLog', loop=1)
def candy_log(toy):
    """jump; may roll towards the hero"""
    with toy.part('Roller', (0, 0, 0.62), spin('x')):
        profile = [(0.45, -LANE / 2), *((0.62, z) for z in (-1.22, -0.81, -0.27, 0.27, 0.81, 1.22)), (0.45, LANE / 2)]
        toy.turned(profile, (0, 0, 0), paint.bands(STRIPES, 0.54, -LANE / 2), 16, turn=SIDEWAYS)
        toy.drum(0.44, LANE + 0.08, (0, 0, 0), paint.WHITE, turn=SIDEWAYS, light=1)
        for angle in (0, 120, 240):
            with toy.moved(rx=angle):
                star_sticker(toy, (0, -0.635, 0), 0.2, paint.WHITE)
