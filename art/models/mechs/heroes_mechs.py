"""The six mechs, one for each hero, in the hero's colours. Each has fists and a back that are only its own."""
from math import cos, radians, sin

from kit import colour, star
from workshop import FACING, around, circle, rectangle, spin, toy_model
from workshop import palette as paint
from workshop.trimmings import bead_eyes, life_ring

from .chassis import Look, badge, build

CORAL = colour('F4573F', 0.7)
PLUM, LILAC = colour('8E3C96', 0.5), colour('D9A2EC', 0.4)
SEA, DEEP_SEA = colour('17A89A', 0.6), colour('0E6F78', 0.5)
BRASS, DARK_BRASS, COPPER = colour('F0B548', 0.9), colour('B9741E', 0.9), colour('D9774A', 0.8)
CLOUD, SHADED_CLOUD = colour('FFFFFF', 0.2), colour('DDEBFF', 0.2)
VIOLET, TURQUOISE, ICE = colour('8A58E8', 1), colour('35CFCB', 1), colour('CFF6FF', 1)
RUBBER = colour('4A3A78', 0.3)


def glove(toy, x):
    """A boxing glove."""
    toy.drum(0.24, 0.2, (0, -0.06, 0), paint.WHITE, 12, 0.06, turn=FACING, light=0.95)
    toy.ball((0.34, 0.38, 0.34), (0, -0.42, 0.03), paint.RED, 4, 2.6, light=0.88)
    toy.ball((0.12, 0.22, 0.14), (-x * 0.28, -0.36, 0.2), paint.RED, 3, light=0.95)


def booster(toy):
    """A rocket's engine with its flame, between two fins."""
    with toy.moved(0, 0.86, 0.36):
        toy.turned([(0.42, 0), (0.4, 0.12), (0.27, 0.34), (0.3, 0.4)], (0, 0.42, 0), paint.WHITE, 16, turn=FACING, light=0.92)
        toy.turned([(0.3, 0), (0.24, 0.02)], (0, 0.43, 0), paint.INK, 16, turn=(-90, 0, 0), light=1)
        toy.hoop(0.41, 0.07, (0, 0.42, 0), paint.YELLOW, 16, 6, turn=FACING, light=1)
        for _, side in (('L', 1), ('R', -1)):
            fin = [(0, -0.3), (0.34, -0.38), (0.62, 0.5), (0.4, 0.55), (0, 0.3)]
            toy.plate([(side * a, b) for a, b in fin], 0.12, (side * 0.44, 0.08, 0.28), paint.BLUE, 0.04, light=0.92)
            toy.plate([(side * a, b) for a, b in ((0.42, 0.2), (0.6, 0.2), (0.63, 0.52), (0.4, 0.57))], 0.15, (side * 0.44, 0.08, 0.28),
                      paint.YELLOW, 0.03, light=0.96)
        with toy.part('GlowFlame', (0, 0.42, 0)):
            toy.turned([(0.22, 0), (0.26, 0.14), (0.15, 0.4), (0, 0.72)], (0, 0, 0), paint.fade(paint.LIGHT_GOLD, paint.ORANGE, 0, 0.6), 10,
                       turn=(-90, 0, 0), light=1)


def lantern(toy, x):
    """A lantern for a fist."""
    toy.drum(0.28, 0.1, (0, -0.1, 0), PLUM, 8, 0.03, turn=FACING, light=0.95)
    toy.drum(0.32, 0.1, (0, -0.68, 0), PLUM, 8, 0.03, turn=FACING, light=0.95)
    for _, angle in around(4, 45):
        toy.rod((0.28 * cos(radians(angle)), -0.1, 0.28 * sin(radians(angle))), (0.28 * cos(radians(angle)), -0.68, 0.28 * sin(radians(angle))),
                0.035, PLUM, 4)
    with toy.part('GlowFist' + ('L' if x > 0 else 'R'), (0, -0.39, 0)):
        toy.ball((0.25, 0.27, 0.25), (0, 0, 0), paint.LAMPLIGHT, 4, light=1)


def lamppost(toy):
    """A street lamp that bends out over the road, so that the hero shows beside it."""
    toy.pipe([(0.56, 0.86, 0.1), (0.66, 1.0, 1.0), (0.7, 0.97, 1.9), (0.92, 0.95, 2.35), (1.24, 0.95, 2.3)], 0.085, PLUM, 7, 3, light=0.9)
    toy.turned([(0.34, 0), (0.3, 0.12), (0.1, 0.34), (0, 0.4)], (1.26, 0.95, 1.94), PLUM, 8, light=0.92)
    with toy.part('GlowLamp', (1.26, 0.95, 1.76)):
        toy.turned([(0.14, -0.26), (0.25, -0.12), (0.27, 0.2)], (0, 0, 0), paint.LAMPLIGHT, 8, light=1)
    toy.body((1.2, 0.3, 0.62), (0, 0.98, 0.3), PLUM, 0.1, 2)
    with toy.part('GlowWindows', (0, 1.14, 0.3)):
        for side in (-1, 1):
            toy.patch(rectangle(0.42, 0.36, 0.1), (side * 0.29, 0.01, 0), paint.LAMPLIGHT, turn=(0, 0, 180))


def sea_hand(toy, x):
    """An anchor on the right, a life ring on the left."""
    if x > 0:
        toy.rod((0, 0, 0), (0, -0.25, 0), 0.08, DEEP_SEA, 6)
        life_ring(toy, (0, -0.5, 0), 0.33, turn=(90, 0, 0))
        return
    toy.rod((0, 0.05, 0), (0, -0.8, 0), 0.08, paint.NAVY, 8)
    toy.rod((0, -0.1, -0.22), (0, -0.1, 0.22), 0.06, paint.NAVY, 6)
    toy.pipe([(0, -0.42, 0.42), (0, -0.7, 0.3), (0, -0.82, 0), (0, -0.7, -0.3), (0, -0.42, -0.42)], 0.085, paint.NAVY, 8, 2, light=0.9)
    for side in (-1, 1):
        toy.ball((0.1, 0.14, 0.13), (0, -0.4, side * 0.43), paint.NAVY, 2, light=0.95)


def funnel(toy):
    """A funnel with a white band, and a stern hung with a tyre of rope."""
    toy.turned([(0.3, 0), (0.28, 0.9), (0.34, 0.94), (0.34, 1.04), (0.24, 1.06)], (0, 1.08, 0.36), paint.bands((paint.ORANGE, paint.WHITE, paint.ORANGE), 0.35), 16,
               turn=(-8, 0, 0), light=0.92)
    toy.patch(circle(0.25, 12), (0, 1.24, 1.42), paint.INK, turn=(-98, 0, 0))
    toy.ball((0.74, 0.4, 0.42), (0, 0.9, 0.3), SEA, 5, 3.4, light=0.88)
    toy.pipe([(-0.72, 0.95, 0.56), (-0.4, 1.24, 0.56), (0, 1.32, 0.56), (0.4, 1.24, 0.56), (0.72, 0.95, 0.56)], 0.07, paint.WHITE, 6, 3, light=0.95)
    toy.hoop(0.24, 0.1, (0, 1.36, 0.18), paint.PALE_WOOD, 14, 6, turn=FACING, light=0.9)


def cuckoo(toy, x):
    """A wooden bird that pops out beak first."""
    toy.ball((0.25, 0.32, 0.27), (0, -0.34, 0.02), paint.SKY, 3, light=0.9)
    toy.ball((0.16, 0.16, 0.14), (0, -0.5, -0.12), paint.WHITE, 3, light=0.95)
    toy.turned([(0.11, 0), (0.07, 0.16), (0, 0.3)], (0, -0.6, 0.04), paint.ORANGE, 8, turn=(90, 0, 0), light=1)
    bead_eyes(toy, (0, -0.56, 0.14), 0.24, 0.05)
    for side in (-1, 1):
        toy.ball((0.06, 0.2, 0.13), (side * 0.25, -0.26, 0), paint.BLUE, 1, turn=(0, 0, side * 14), light=0.95)
    toy.slab([(-0.03, 0), (0.03, 0), (0.04, 0.16), (-0.04, 0.16)], 0.2, (0, -0.34, 0.24), paint.RED, light=1)


def clock_house(toy):
    """A gabled little house with a clock, and weights that swing below."""
    wall, roof = paint.PALE_WOOD, paint.DARK_WOOD
    toy.slab([(-0.52, 0), (0.52, 0), (0.52, 0.72), (0, 1.22), (-0.52, 0.72)], 0.36, (0, 1.02, 0.12), wall, light=0.9)
    for side in (-1, 1):
        toy.box((0.92, 0.52, 0.11), (side * 0.33, 1.02, 1.07), roof, 0.04, turn=(0, side * 44, 0), light=0.92)
    toy.drum(0.35, 0.08, (0, 1.23, 0.55), BRASS, 16, 0.03, turn=FACING, light=1)
    toy.drum(0.29, 0.1, (0, 1.235, 0.55), paint.WHITE, 16, 0.02, turn=FACING, light=1)
    for _, angle in around(4):
        with toy.moved(0, 1.29, 0.55, ry=angle):
            toy.block((0.05, 0.02, 0.09), (0, 0, 0.22), paint.INK, light=1)
    with toy.part('Hands', (0, 1.3, 0.55), spin('y', -1)):
        toy.block((0.05, 0.02, 0.2), (0, 0, 0.09), paint.RED, light=1)
        toy.ball(0.04, (0, 0, 0), paint.RED, 2, light=1)
    for side in (-1, 1):
        toy.rod((side * 0.24, 1.12, 0.12), (side * 0.24, 1.12, -0.2 - 0.1 * side), 0.02, BRASS, 4)
        toy.ball((0.09, 0.09, 0.17), (side * 0.24, 1.12, -0.3 - 0.1 * side), COPPER, 3, light=0.95)


def pillow(toy, x):
    """A pillow with tassels."""
    toy.cushion(rectangle(0.92, 0.68, 0.14), 0.46, (0, -0.34, 0), paint.ROSE if x > 0 else paint.SKY, 3, light=0.94)
    for a, b in ((-0.44, -0.32), (0.44, -0.32), (-0.44, 0.32), (0.44, 0.32)):
        toy.ball(0.08, (a, -0.34, b), paint.WHITE, 2, light=1)
    toy.cushion(star(0.2), 0.08, (0, -0.57, 0), paint.WHITE, 1, light=1)


def propeller(toy):
    """Clouds round the back, and the propeller that drives them."""
    for x, z, radius in ((-0.56, 0.2, 0.36), (0.56, 0.2, 0.36), (-0.36, 0.56, 0.3), (0.38, 0.58, 0.32), (0, 0.12, 0.4)):
        toy.ball((radius, radius * 0.8, radius * 0.9), (x, 0.92, z), paint.fade(SHADED_CLOUD, CLOUD, -0.3, 0.2), 3, light=0.92)
    toy.drum(0.16, 0.36, (0, 1.28, 0.36), paint.PINK, 12, 0.05, turn=FACING, light=0.95)
    with toy.part('Propeller', (0, 1.44, 0.36), spin('y', 2)):
        toy.ball((0.17, 0.2, 0.17), (0, 0.04, 0), paint.YELLOW, 3, light=1)
        for i, angle in around(3):
            with toy.moved(ry=angle):
                toy.plate([(-0.07, 0.1), (0.07, 0.1), (0.2, 0.62), (0.1, 0.86), (-0.1, 0.86), (-0.2, 0.62)], 0.07, (0, 0, 0),
                          (paint.PINK, paint.WHITE, paint.SKY)[i], 0.02, turn=(0, 0, 14), light=0.96)


def drill(toy, x):
    """A soft rubber drill with a bright spiral."""
    toy.drum(0.3, 0.16, (0, -0.1, 0), paint.YELLOW, 14, 0.05, turn=FACING, light=0.95)
    toy.turned([(0.29, 0), (0.27, 0.14), (0.21, 0.34), (0.12, 0.54), (0, 0.7)], (0, -0.16, 0), paint.bands((TURQUOISE, VIOLET), 0.14), 12, turn=FACING,
               light=0.92)


def crystals(toy):
    """A mine cart's load of crystals."""
    toy.slab([(-0.62, 0), (0.62, 0), (0.78, 0.52), (-0.78, 0.52)], 0.5, (0, 0.98, 0.02), paint.WOOD, light=0.88)
    for z, width in ((0.08, 1.36), (0.5, 1.62)):
        toy.box((width, 0.6, 0.11), (0, 0.98, z), paint.SLATE, 0.04, light=0.9)
    for x, y, height, lean, stone in ((-0.52, 0.98, 0.7, -24, TURQUOISE), (-0.2, 1.05, 1.02, -8, VIOLET), (0.16, 0.95, 0.86, 8, ICE),
                                      (0.5, 1.02, 0.94, 22, VIOLET), (0.3, 1.16, 0.6, 14, TURQUOISE)):
        toy.turned([(0.13, 0), (0.2, height * 0.25), (0.17, height * 0.7), (0, height)], (x, y, 0.42), stone, 6, turn=(0, lean, 0), light=0.9,
                   faceted=True)


LOOKS = {
    'Rumble': Look(CORAL, paint.YELLOW, paint.BLUE, glove, booster, hub=paint.YELLOW, boot=paint.BLUE),
    'Beacon': Look(paint.YELLOW, PLUM, LILAC, lantern, lamppost, hub=paint.LAMPLIGHT, boot=PLUM),
    'Tugger': Look(SEA, paint.WHITE, paint.ORANGE, sea_hand, funnel, tyre=paint.NAVY, hub=paint.ORANGE, boot=paint.ORANGE),
    'Cuckoo': Look(paint.MINT, BRASS, COPPER, cuckoo, clock_house, tyre=paint.DARK_WOOD, hub=BRASS, boot=BRASS),
    'Zephyr': Look(CLOUD, paint.PINK, paint.SKY, pillow, propeller, tyre=paint.SKY, hub=paint.WHITE, boot=paint.PINK),
    'Geode': Look(VIOLET, TURQUOISE, RUBBER, drill, crystals, hub=TURQUOISE, boot=TURQUOISE, mood='happy'),
}

for name in LOOKS:
    @toy_model(f'Mechs/{name}', LOOKS[name], far=False, loop=0.6)
    def mech(toy, look):
        """a car that stands up; content/Animations/Mechs folds and moves it"""
        build(toy, look)
