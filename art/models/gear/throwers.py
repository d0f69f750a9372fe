"""The heroes' toy throwers, held by a grip that stands on the origin. Each comes a second time: grown, gilded, and with a part that turns."""
from kit import colour, star
from workshop import FACING, around, toy_model
from workshop import palette as paint

PLUM = colour('8E3C96', 0.3)
BRASS = colour('E8A93A', 0.9)
VIOLET, TURQUOISE = colour('8A58E8', 1), colour('35CFCB', 1)
ROPE = colour('F0CF8C', 0.1)
GROWN = 1.22


def thrower(toy, draw, grip, trim, is_gilded):
    """thrown with by a hero"""
    metal = paint.GOLD if is_gilded else trim
    with toy.moved(scale=GROWN if is_gilded else 1):
        toy.pipe([(0, 0, -0.24), (0, 0, 0.14)], 0.055, grip, 10, 1, light=0.85)
        toy.ball((0.075, 0.075, 0.05), (0, 0, -0.25), metal, 2, light=0.95)
        toy.hoop(0.06, 0.028, (0, 0, 0.12), metal, 12, 6, light=0.95)
        draw(toy, metal)
        if is_gilded:
            for z in (-0.13, 0):
                toy.hoop(0.058, 0.018, (0, 0, z), paint.GOLD, 10, 4, light=0.95)
            with toy.part('Turns', (0, 0, 0.2)), toy.moved(rx=-18):
                toy.hoop(0.3, 0.02, (0, 0, 0), paint.GOLD, 20, 4, light=1)
                for _, angle in around(5):
                    with toy.moved(rz=angle):
                        toy.cushion(star(0.085), 0.06, (0.3, 0, 0), paint.YELLOW, 1, turn=(0, 0, 90), light=1)


def sling(toy, metal):
    """A fork with a star in its band."""
    for side in (-1, 1):
        toy.pipe([(0, 0, 0.1), (side * 0.15, 0, 0.22), (side * 0.2, 0, 0.5)], 0.05, paint.PALE_WOOD, 8, 3, up=(0, 1, 0), light=0.9)
        toy.ball(0.062, (side * 0.2, 0, 0.5), metal, 2, light=1)
        toy.rod((side * 0.2, -0.02, 0.46), (0, -0.06, 0.42), 0.018, paint.RED)
    toy.cushion(star(0.13), 0.12, (0, -0.07, 0.42), paint.YELLOW, 2, light=1)


def wand(toy, metal):
    """A lantern on a stick."""
    toy.turned([(0.05, 0.14), (0.15, 0.2), (0.15, 0.24)], (0, 0, 0), metal, 10, light=0.95)
    toy.turned([(0.12, 0.24), (0.16, 0.38), (0.12, 0.52)], (0, 0, 0), paint.LAMPLIGHT, 10, light=1)
    toy.turned([(0.16, 0.52), (0.1, 0.62), (0, 0.72)], (0, 0, 0), PLUM, 10, light=0.95)
    for _, angle in around(4, 45):
        with toy.moved(rz=angle):
            toy.pipe([(0.13, 0, 0.22), (0.175, 0, 0.38), (0.13, 0, 0.54)], 0.016, metal, 5, 2)


def lasso(toy, metal):
    """A life ring on a coil of rope."""
    toy.hoop(0.2, 0.075, (0, 0, 0.42), paint.ORANGE, 18, 8, turn=FACING, light=0.9)
    for _, angle in around(4, 45):
        with toy.moved(0, 0, 0.42, ry=angle):
            toy.hoop(0.082, 0.022, (0.2, 0, 0), paint.WHITE, 10, 5, light=1)
    toy.pipe([(0.06, -0.05, 0.12), (0.16, -0.1, 0.2), (0, -0.13, 0.24), (-0.16, -0.1, 0.18), (-0.05, -0.06, 0.1)], 0.028, ROPE, 6, 3)
    toy.ball(0.06, (0, 0, 0.64), metal, 2, light=1)


def flinger(toy, metal):
    """A wound-up plate with a cog on it."""
    toy.drum(0.17, 0.12, (0, 0, 0.42), paint.MINT, 16, 0.03, turn=FACING, light=0.9)
    toy.drum(0.2, 0.06, (0, 0, 0.42), metal, 12, 0.02, turn=FACING, light=0.95)
    for _, angle in around(8):
        with toy.moved(0, 0, 0.42, ry=angle):
            toy.box((0.07, 0.07, 0.08), (0.22, 0, 0), metal, 0.015, light=0.95)
    toy.ball((0.07, 0.06, 0.07), (0, -0.08, 0.42), paint.RED, 3, light=1)
    toy.rod((0, 0, 0.12), (0, 0, 0.24), 0.04, BRASS)


def puffer(toy, metal):
    """A horn with a cloud in its mouth."""
    toy.turned([(0.05, 0.12), (0.08, 0.26), (0.17, 0.38), (0.19, 0.42)], (0, 0, 0), paint.SKY, 14, light=0.9)
    toy.hoop(0.185, 0.03, (0, 0, 0.42), metal, 16, 6, light=1)
    for x, y, z, radius in ((0, 0, 0.5, 0.16), (-0.12, -0.03, 0.46, 0.11), (0.12, 0.02, 0.47, 0.12), (0.02, -0.1, 0.47, 0.1)):
        toy.ball(radius, (x, y, z), paint.WHITE, 3, light=1)


def popper(toy, metal):
    """A cone full of crystals."""
    toy.turned([(0.05, 0.1), (0.17, 0.34)], (0, 0, 0), paint.bands((VIOLET, paint.WHITE), 0.06), 12, light=0.95)
    toy.hoop(0.175, 0.028, (0, 0, 0.34), metal, 14, 6, light=1)
    for x, y, tilt, height, stone in ((0, 0, 0, 0.38, TURQUOISE), (-0.08, 0.02, -18, 0.28, VIOLET), (0.08, -0.02, 18, 0.3, VIOLET),
                                      (0.01, -0.08, 0, 0.22, paint.PINK)):
        with toy.moved(x, y, 0.3, ry=tilt):
            toy.turned([(0.05, 0), (0.065, height * 0.6), (0, height)], (0, 0, 0), stone, 6, light=1, faceted=True)


THROWERS = {
    'StarSling': (sling, paint.BLUE, paint.RED), 'LightWand': (wand, paint.WOOD, paint.ORANGE), 'RopeRing': (lasso, paint.TEAL, paint.WHITE),
    'CogFlinger': (flinger, paint.DARK_WOOD, BRASS), 'CloudPuffer': (puffer, paint.PINK, paint.WHITE),
    'CrystalPopper': (popper, VIOLET, TURQUOISE),
}

for name, looks in THROWERS.items():
    toy_model(f'Gear/{name}', *looks, False, grounded=False, reach=0.12, far=False)(thrower)
    toy_model(f'Gear/{name}Gold', *looks, True, grounded=False, reach=0.12, far=False)(thrower)

THROWN = {
    'Star': lambda toy: toy.cushion(star(0.3), 0.24, (0, 0, 0), paint.YELLOW, 2, light=1),
    'Light': lambda toy: (toy.ball(0.24, (0, 0, 0), paint.LAMPLIGHT, 3, light=1), toy.hoop(0.28, 0.03, (0, 0, 0), PLUM, 16, 5, light=1)),
    'Ring': lambda toy: toy.hoop(0.26, 0.09, (0, 0, 0), paint.ORANGE, 18, 8, turn=FACING, light=1),
    'Cog': lambda toy: cog(toy),
    'Cloud': lambda toy: [toy.ball(radius, (x, 0, z), paint.WHITE, 3, light=1)
                          for x, z, radius in ((0, 0.05, 0.22), (-0.2, -0.04, 0.15), (0.2, -0.03, 0.16))],
    'Crystal': lambda toy: toy.turned([(0, -0.3), (0.16, 0), (0, 0.3)], (0, 0, 0), TURQUOISE, 6, light=1, faceted=True),
}


def cog(toy):
    """A cog that flies flat."""
    toy.drum(0.22, 0.12, (0, 0, 0), BRASS, 14, 0.03, turn=FACING, light=1)
    toy.drum(0.1, 0.15, (0, 0, 0), paint.MINT, 10, 0.03, turn=FACING, light=1)
    for _, angle in around(7):
        with toy.moved(ry=angle):
            toy.box((0.1, 0.1, 0.11), (0.25, 0, 0), BRASS, 0.02, light=1)


def thrown(toy, draw):
    """thrown by a hero"""
    draw(toy)


for name, draw_thrown in THROWN.items():
    toy_model(f'Gear/Thrown/{name}', draw_thrown, grounded=False, reach=0.12, far=False)(thrown)
