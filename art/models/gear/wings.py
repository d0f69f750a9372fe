"""Wings for the heroes' backs: one frame, and a row for each pair. Short and swept up, so that the back between them still reads."""
from kit import colour, spline, star
from workshop import around, circle, toy_model
from workshop import palette as paint

PLUM, LILAC = colour('8E3C96', 0.3), colour('C98AE0', 0.3)
BRASS, DARK_BRASS = colour('E8A93A', 0.9), colour('B9741E', 0.9)
VIOLET, TURQUOISE, ICE = colour('8A58E8', 1), colour('35CFCB', 1), colour('CFF6FF', 1)
AQUA = colour('1DB9A4', 0.4)



def soft(outline, steps=2):
    """The outline with its corners rounded."""
    count = len(outline)
    path = spline([(x, 0, z) for x, z in [outline[-1], *outline, outline[0], outline[1]]], steps)
    return [(point[0], point[2]) for point in path[steps:steps * (count + 1)]]


FEATHER = soft([(0, -0.07), (0.3, -0.12), (0.62, -0.07), (0.74, 0.04), (0.6, 0.11), (0.3, 0.1), (0, 0.07)])
FIN = [(0, -0.16), (0.42, -0.1), (0.86, 0.3), (0.7, 0.36), (0.36, 0.24), (0, 0.18)]
ROUND = soft([(0, -0.05), (0.2, -0.24), (0.5, -0.28), (0.74, -0.12), (0.78, 0.12), (0.6, 0.3), (0.28, 0.24)], 3)
SAIL = [(0, -0.12), (0.42, -0.16), (0.8, -0.04), (0.62, 0.22), (0.3, 0.5), (0.08, 0.66), (0.02, 0.3)]
KITE = [(0, 0), (0.34, -0.2), (0.8, 0), (0.34, 0.2)]
SHARD = [(0, -0.05), (0.2, -0.12), (0.78, 0), (0.2, 0.12), (0, 0.05)]

# Panels from the front one back: outline, thickness, paint, degrees up, size.
PAIRS = {
    'RocketFins': [(FIN, 0.12, paint.RED, 12, 1.05), (FIN, 0.1, paint.YELLOW, -22, 0.78), (FIN, 0.1, paint.BLUE, -48, 0.56)],
    'MothWings': [(ROUND, 0.1, PLUM, 30, 1.08), (ROUND, 0.09, LILAC, -24, 0.76)],
    'Sails': [(SAIL, 0.08, paint.WHITE, 8, 1.05), (SAIL, 0.08, paint.ORANGE, -42, 0.64)],
    'BrassFeathers': [(FEATHER, 0.08, BRASS, 52, 1.1), (FEATHER, 0.08, paint.MINT, 30, 1.14),
                      (FEATHER, 0.08, BRASS, 8, 1.05), (FEATHER, 0.08, paint.MINT, -14, 0.86)],
    'KiteWings': [(KITE, 0.07, paint.SKY, 40, 1.18), (KITE, 0.07, paint.PINK, 2, 0.92)],
    'CrystalWings': [(SHARD, 0.2, VIOLET, 58, 1.0), (SHARD, 0.2, TURQUOISE, 32, 1.2), (SHARD, 0.2, VIOLET, 6, 1.0),
                     (SHARD, 0.18, TURQUOISE, -20, 0.72)],
}


def wings(toy, name):
    """worn on a hero's back"""
    for side, part in ((1, 'WingR'), (-1, 'WingL')):
        with toy.part(part, (side * 0.1, 0, 0)), toy.moved(scale=(side, 1, 1)):
            for i, (outline, thickness, colour_of, degrees, size) in enumerate(PAIRS[name]):
                with toy.moved(0, 0.05 * i, -0.05 * i, ry=-degrees, scale=(size, 1, size)):
                    if name == 'CrystalWings':
                        toy.cushion([(x - 0.3, z) for x, z in outline], thickness, (0.3, 0, 0), colour_of, 1, light=0.95, faceted=True)
                    else:
                        toy.cushion([(x - 0.34, z - 0.03) for x, z in outline], thickness, (0.34, 0, 0.03), colour_of, 2, light=0.85)
            OWN[name](toy)
    if name == 'BrassFeathers':
        with toy.part('Turns', (0, -0.06, 0)):
            toy.drum(0.13, 0.09, (0, 0, 0), DARK_BRASS, 12, turn=(90, 0, 0), light=0.9)
            for _, angle in around(8):
                with toy.moved(ry=angle):
                    toy.block((0.07, 0.08, 0.08), (0.15, 0, 0), BRASS)
            toy.ball((0.05, 0.07, 0.05), (0, -0.03, 0), paint.MINT)
    else:
        toy.ball((0.13, 0.08, 0.13), (0, -0.01, 0), HUBS[name], 3, light=0.95)


def rocket(toy):
    """A booster at the end of each fin."""
    with toy.moved(0.62, -0.04, 0.16, ry=20):
        toy.turned([(0.05, -0.2), (0.09, -0.14), (0.1, 0.06), (0.06, 0.2), (0, 0.26)], (0, 0, 0), paint.WHITE, 10, light=0.95)
        toy.turned([(0, -0.42), (0.07, -0.24), (0.05, -0.18)], (0, 0, 0), paint.fade(paint.ORANGE, paint.LIGHT_GOLD, -0.42, -0.2), 8, light=1)
    toy.cushion(star(0.1), 0.1, (0.34, -0.07, 0.1), paint.WHITE, 1, light=1)


def lamps(toy):
    """A lamp in the middle of each spot."""
    for x, z, radius in ((0.42, 0.3, 0.15), (0.34, -0.2, 0.1)):
        toy.ball((radius, 0.06, radius), (x, -0.05, z), paint.YELLOW, 3, light=1)
        toy.ball((radius * 0.6, 0.06, radius * 0.6), (x, -0.08, z), paint.LAMPLIGHT, 3, light=1)


def rigging(toy):
    """Mast, stripes and a pennant."""
    toy.rod((0.04, -0.03, -0.2), (0.1, -0.03, 0.76), 0.032, paint.WOOD)
    toy.slab([(0, -0.07), (0.24, 0), (0, 0.07)], 0.03, (0.1, -0.03, 0.72), paint.RED)
    toy.cushion(circle(0.13, 12), 0.07, (0.32, -0.06, 0.14), AQUA, 1, light=1)
    toy.cushion(circle(0.06, 8), 0.09, (0.32, -0.07, 0.14), paint.WHITE, 1, light=1)


def tails(toy):
    """A cross of sticks and a tail with bows."""
    with toy.moved(0, -0.05, 0, ry=-40):
        toy.rod((0, 0, 0), (0.94, 0, 0), 0.02, paint.WHITE)
        toy.rod((0.4, 0, -0.23), (0.4, 0, 0.23), 0.02, paint.WHITE)
    toy.pipe([(0.74, 0, 0), (0.82, 0, -0.16), (0.7, 0, -0.3), (0.8, 0, -0.46)], 0.015, paint.WHITE, 5)
    for x, z, bow in ((0.8, -0.14, paint.YELLOW), (0.71, -0.3, paint.PINK), (0.79, -0.45, paint.SKY)):
        for turn in (25, -25):
            toy.ball((0.075, 0.03, 0.035), (x, -0.01, z), bow, 2, turn=(0, turn, 0), light=1)


def glints(toy):
    """Small clear stones."""
    for x, z in ((0.26, 0.34), (0.5, 0.18), (0.4, -0.06)):
        toy.ball((0.06, 0.06, 0.09), (x, -0.11, z), ICE, 2, light=1, faceted=True)


OWN = {'RocketFins': rocket, 'MothWings': lamps, 'Sails': rigging, 'BrassFeathers': lambda toy: None, 'KiteWings': tails,
       'CrystalWings': glints}
HUBS = {'RocketFins': paint.WHITE, 'MothWings': paint.YELLOW, 'Sails': AQUA, 'KiteWings': paint.WHITE, 'CrystalWings': TURQUOISE}

for pair in PAIRS:
    toy_model(f'Gear/{pair}', pair, grounded=False, reach=0.2, far=False)(wings)
