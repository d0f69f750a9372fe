"""Walls to climb beside the road, 8 m at a time and as tall as three heroes. Each has things to hold on to."""
from math import cos, radians, sin

from kit import colour, star
from workshop import FACING, around, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import life_ring

from .biscuit import CHOCOLATE, CREAM, ICING, LEMON_ICING, MINT_ICING, TOAST
from .cloudworks import BRASS, COPPER, LILAC, TURQUOISE, gauge
from .facade import porthole
from .snowglobe import DEEP_ICE, ICE, PALE_ICE, SNOW
from .street import paper_lantern

WAFER = colour('E0A458', 0.05)
PAPER = colour('FFD9A0', 0.1)

# Where the hands go: across and up. No hold is golden, or nobody would see the coins that lie before it.
HOLDS = ((-3, 1.3), (-1, 2.5), (1, 1.5), (3, 2.9), (-2.8, 4.6), (-0.6, 5.4), (1.6, 4.3), (3.1, 6), (-2, 7))


@toy_model('Scenery/BiscuitWall', ICING, (MINT_ICING, LEMON_ICING), reach=1)
@toy_model('Scenery/BiscuitWallMint', MINT_ICING, (ICING, CREAM), reach=1)
def biscuit_wall(toy, icing, holds):
    """8 m of a wafer wall with biscuits to hold on to, as tall as three heroes"""
    toy.box((7.9, 1.1, 8.4), (0, 0.6, 4.1), paint.fade(paint.darker(WAFER, 0.1), WAFER, -4, 3), 0.2, light=0.85)
    for _, x in spread(4, 7.9):
        toy.block((0.16, 0.1, 8), (x, 0.02, 4.1), TOAST, light=0.8)
    for _, z in spread(4, 8):
        toy.block((7.8, 0.1, 0.16), (0, 0.02, 4.1 + z), TOAST, light=0.8)
    toy.box((8.2, 1.7, 0.8), (0, 0.6, 8.5), icing, 0.3, light=0.95)
    for i, x in spread(7, 7.6):
        length = (1.1, 2.1, 0.8, 1.6, 1, 1.9, 0.7)[i]
        toy.ball((0.5, 0.28, length * 0.8), (x, 0, 8.7 - length * 0.8), icing, 2, 2.6, light=0.95)
    for i, (x, z) in enumerate(HOLDS):
        toy.drum(0.52, 0.42, (x, -0.16, z), (TOAST, CHOCOLATE)[i % 2], 12, 0.12, turn=FACING, light=0.95)
        toy.drum(0.32, 0.2, (x, -0.42, z), holds[i % 2], 10, 0.08, turn=FACING, light=1)


@toy_model('Scenery/HullWall', paint.RED, reach=1)
@toy_model('Scenery/HullWallNavy', paint.NAVY, reach=1)
def hull_wall(toy, hull):
    """8 m of a ship's side with ropes and life rings to hold on to"""
    toy.box((8.05, 1.1, 8.4), (0, 0.6, 4.1), paint.fade(paint.darker(hull, 0.2), hull, -4, 3), 0.08, light=0.9)
    toy.box((8.1, 1.25, 1.1), (0, 0.6, 0.6), paint.WHITE, 0.08, light=0.9)
    for _, z in spread(3, 6):
        toy.block((8, 0.1, 0.14), (0, 0.02, 4.6 + z), paint.darker(hull, 0.25), light=0.9)
    for x in (-2.4, 2.4):
        porthole(toy, (x, 0, 6.9), 0.62)
    toy.box((8.2, 1.8, 0.5), (0, 0.6, 8.5), paint.WHITE, 0.15, light=0.95)
    for _, x in spread(3, 8):
        toy.rod((x, 0.2, 8.6), (x, 0.2, 10), 0.1, paint.WHITE)
    for z in (9.3, 10):
        toy.rod((-4, 0.2, z), (4, 0.2, z), 0.09, paint.GOLD)
    for i, (x, z) in enumerate(HOLDS[:7]):
        if i % 2:
            toy.drum(0.5, 0.42, (x, -0.16, z), paint.TEAL, 12, 0.12, turn=FACING, light=0.95)
            toy.drum(0.26, 0.2, (x, -0.42, z), paint.WHITE, 10, 0.08, turn=FACING, light=1)
        else:
            life_ring(toy, (x, -0.25, z), 0.62)


@toy_model('Scenery/IceWall', 0, reach=1)
@toy_model('Scenery/IceWallTall', 1, reach=1)
def ice_wall(toy, order):
    """8 m of blue ice under snow, with bright knobs to hold on to"""
    toy.box((8.05, 1.1, 8.4), (0, 0.6, 4.1), paint.fade(DEEP_ICE, ICE, -4, 3), 0.12, light=0.9)
    for i, (x, z, wide, tall) in enumerate(((-2.9, 1.9, 2, 3.2), (-0.7, 3.4, 2.2, 4.4), (1.7, 1.7, 2.3, 3), (3.1, 4.8, 1.7, 3.4), (-2.8, 5.7, 2, 3.2), (1.3, 5.8, 2, 3))):
        toy.plate([(-wide / 2, -tall / 2), (wide / 2, -tall / 2 + 0.5), (wide / 2 - 0.3, tall / 2), (-wide / 2 + 0.4, tall / 2 - 0.4)],
                  0.34 + i % 2 * 0.2, (x, 0, z), paint.mix(ICE, PALE_ICE, 0.2 + 0.12 * ((i + order) % 4)), 0.1, light=0.95)
    toy.box((8.3, 2, 0.9), (0, 0.6, 8.6), SNOW, 0.35, light=1)
    for i, x in spread(9, 7.6):
        length = (1.5, 0.8, 2.2, 1.1, 1.9, 0.7, 1.6, 2.4, 1)[(i + order * 4) % 9]
        toy.turned([(0, -length), (0.3, 0)], (x, -0.28, 8.3), paint.fade(PALE_ICE, SNOW, -2, 0), 6, light=1)
    for i, (x, z) in enumerate(HOLDS):
        toy.ball((0.5, 0.4, 0.42), (x, -0.3, z), (paint.RED, paint.WHITE, paint.PINK, paint.PURPLE)[(i + order) % 4], 2, 2.6, light=1)


@toy_model('Scenery/LanternWall', paint.PURPLE, reach=1)
@toy_model('Scenery/LanternWallRose', paint.RED, reach=1)
def lantern_wall(toy, frame):
    """8 m of a paper screen that glows, with lanterns to hold on to"""
    toy.box((8.05, 0.9, 8.3), (0, 0.7, 4.1), paint.darker(frame, 0.3), 0.08, light=0.9)
    for i, x in spread(3, 7.8):
        for k, z in ((0, 2.2), (1, 6)):
            with toy.glowing():
                toy.plate([(-1.15, -1.7), (1.15, -1.7), (1.15, 1.7), (-1.15, 1.7)], 0.12, (x, 0.2, z), paint.mix(PAPER, (paint.PINK, paint.YELLOW, paint.ORANGE)[(i + k) % 3], 0.25), 0.02, light=1)
            toy.patch(star(0.75, 0.4, 5) if (i + k) % 2 else [(0.7 * cos(radians(a)), 0.7 * sin(radians(a))) for a in range(0, 360, 30)],
                      (x, 0.1, z), paint.mix(frame, paint.WHITE, 0.35))
    for _, x in spread(4, 8):
        toy.block((0.3, 0.5, 8.3), (x, 0.15, 4.1), frame, light=0.95)
    for z in (0.2, 4.1, 8):
        toy.block((8, 0.5, 0.3), (0, 0.15, z), frame, light=0.95)
    toy.box((8.3, 2.2, 0.4), (0, 0.6, 8.6), paint.darker(frame, 0.15), 0.12, light=0.95)
    toy.box((8.2, 1.5, 0.4), (0, 0.6, 9), paint.GOLD, 0.12, light=0.95)
    for i, (x, z) in enumerate(HOLDS):
        paper_lantern(toy, (x, -0.35, z), 0.5, (paint.TEAL, paint.PINK, paint.BLUE)[i % 3])


@toy_model('Scenery/PipeWall', TURQUOISE, COPPER, reach=1)
@toy_model('Scenery/PipeWallLilac', LILAC, TURQUOISE, reach=1)
def pipe_wall(toy, plate, pipes):
    """8 m of a boiler's side: pipes, a gauge, and taps to hold on to"""
    toy.box((8.05, 1.1, 8.4), (0, 0.6, 4.1), paint.fade(paint.darker(plate, 0.25), plate, -4, 3), 0.08, light=0.9)
    for x in (-3.6, 3.6):
        toy.rod((x, -0.1, 0), (x, -0.1, 8.4), 0.34, pipes, 10)
    toy.pipe([(-3.6, -0.15, 3.4), (-1.6, -0.15, 3.4), (-1.2, -0.15, 3.8), (-1.2, -0.15, 8.3)], 0.26, paint.lighter(pipes, 0.15), 8, light=0.9)
    toy.pipe([(3.6, -0.15, 5), (2.6, -0.15, 5), (2.2, -0.15, 4.6), (2.2, -0.15, 0)], 0.26, BRASS, 8, light=0.9)
    for z in (0.5, 7.7):
        toy.block((8, 0.14, 0.5), (0, 0, z), BRASS, light=0.95)
        for _, x in spread(7, 7):
            toy.ball(0.13, (x, -0.1, z), paint.WHITE, 1, light=1)
    gauge(toy, (0.6, -0.1, 6.5), 0.8)
    toy.box((8.2, 1.7, 0.6), (0, 0.6, 8.6), pipes, 0.25, light=0.95)
    for i, (x, z) in enumerate(HOLDS[:8]):
        tap = (paint.RED, paint.TEAL, paint.WHITE)[i % 3]
        toy.rod((x, 0, z), (x, -0.4, z), 0.14, BRASS)
        toy.hoop(0.46, 0.13, (x, -0.42, z), tap, 12, 6, turn=FACING, light=1)
        for _, angle in around(3, 30):
            reach = (0.42 * cos(radians(angle)), 0.42 * sin(radians(angle)))
            toy.rod((x - reach[0], -0.42, z - reach[1]), (x + reach[0], -0.42, z + reach[1]), 0.07, tap, 4)
