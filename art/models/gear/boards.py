"""The heroes' skateboards: a deck on four wheels for each, as a row of parameters, and one thing that is only its own.

A foot stands on the origin, and the nose points the way the hero rides.
"""
from kit import colour, star
from workshop import arc, chevron, circle, rectangle, toy_model
from workshop import palette as paint
from workshop.trimmings import wheel

UP = (-90, 0, 0)
BISCUIT, CRUST, CREAM = colour('E2A24E', 0.15), colour('B8722C', 0.15), colour('FFF3D2', 0.5)
AQUA, FOAM = colour('1FC4C8', 0.8), colour('E8FFFC', 0.6)
IVORY, EBONY = colour('FFF8EA', 0.9), colour('2B2950', 0.9)
THREAD = colour('FFD23C', 1)


def plank(width, length):
    """The outline of a deck with round ends."""
    straight = length - width * 1.15
    return [(x, z + straight) for x, z in arc((width, width * 1.15), 0, 180, 8)] + [(x, z - straight) for x, z in arc((width, width * 1.15), 180, 360, 8)]


def rounded_deck(toy, top, edge, width=0.36, length=1.08):
    """A soft plank."""
    toy.cushion(plank(width + 0.02, length + 0.02), 0.1, (0, 0, -0.085), edge, 1, turn=UP, light=0.9)
    toy.cushion(plank(width, length), 0.1, (0, 0, -0.05), top, 2, turn=UP, light=1)


def star_deck(toy):
    """Pip's first board: blue, with a star on nose and tail."""
    rounded_deck(toy, paint.BLUE, paint.WHITE)
    for y, size in ((0.72, 0.22), (-0.72, 0.22)):
        toy.cushion(star(size), 0.05, (0, y, 0.01), paint.YELLOW, 1, turn=UP, light=1)
    toy.patch(chevron(0.3), (0, 0.28, 0.004), paint.SKY, turn=UP)
    toy.patch(chevron(0.3), (0, -0.1, 0.004), paint.SKY, turn=UP)


def biscuit_deck(toy):
    """Two biscuits with cream between them, and chocolate drops."""
    toy.cushion(plank(0.4, 1.06), 0.1, (0, 0, -0.05), BISCUIT, 2, turn=UP, light=1)
    toy.cushion(plank(0.37, 1.02), 0.1, (0, 0, -0.11), CREAM, 1, turn=UP, light=1)
    toy.cushion(plank(0.4, 1.06), 0.08, (0, 0, -0.16), CRUST, 1, turn=UP, light=0.9)
    for i in range(6):
        y = -0.65 + 0.26 * i
        for side in (-1, 1):
            toy.ball(0.045, (side * 0.36, y, -0.05), CRUST, 2, light=1)
    for x, y in ((0.16, 0.6), (-0.14, 0.4), (0.1, 0.06), (-0.17, -0.2), (0.14, -0.46), (-0.08, -0.74), (-0.06, 0.82)):
        toy.ball((0.05, 0.05, 0.03), (x, y, 0), paint.DARK_WOOD, 2, light=0.9)


def surf_deck(toy):
    """A small surfboard with a stripe and a fin."""
    outline = [(0, 1.24), (0.2, 0.98), (0.34, 0.5), (0.37, 0), (0.32, -0.55), (0.2, -0.95), (0, -1.04)]
    outline += [(-x, z) for x, z in outline[-2:0:-1]]
    toy.cushion(outline, 0.13, (0, 0, -0.06), paint.ORANGE, 2, turn=UP, light=1)
    toy.cushion([(x * 0.62, z * 0.86) for x, z in outline], 0.15, (0, 0, -0.057), paint.WHITE, 2, turn=UP, light=1)
    toy.cushion([(x * 0.26, z * 0.82) for x, z in outline], 0.19, (0, 0, -0.057), AQUA, 1, turn=UP, light=1)
    toy.cushion([(-0.17, -0.06), (0.17, -0.06), (0.04, 0.14), (-0.13, 0.2)], 0.1, (0, -0.84, 0.04), AQUA, 1, turn=(0, 0, 90), light=1)


def piano_deck(toy):
    """An octave and a half of keys."""
    toy.box((0.8, 2.1, 0.09), (0, 0, -0.09), paint.RED, 0.04, light=0.95)
    for i in range(9):
        toy.box((0.68, 0.205, 0.07), (0, -0.88 + 0.22 * i, -0.03), IVORY, 0.025, light=1)
    for i in (0, 1, 3, 4, 5, 7):
        toy.box((0.4, 0.11, 0.07), (-0.14, -0.77 + 0.22 * i, 0.02), EBONY, 0.02, light=0.95)
    for side in (-1, 1):
        toy.ball((0.1, 0.06, 0.06), (side * 0.3, -1.08, -0.08), paint.GOLD, 2, light=1)


def cloud_deck(toy):
    """A row of puffs with a rainbow at the tail."""
    for x, y, radius in ((0, 0.82, 0.3), (-0.16, 0.45, 0.31), (0.17, 0.4, 0.3), (-0.18, 0, 0.32), (0.18, -0.04, 0.33),
                         (-0.16, -0.46, 0.31), (0.17, -0.5, 0.3), (0, -0.84, 0.31)):
        toy.ball((radius, radius, 0.12), (x, y, -0.1), paint.fade(paint.SKY, paint.WHITE, -0.14, 0.02), 3, light=1)
    for i, band in enumerate((paint.RED, paint.YELLOW, paint.SKY)):
        radius = 0.3 - 0.07 * i
        toy.pipe([(-radius, -1.02, -0.08), (-radius * 0.7, -1.04, radius * 0.7 - 0.06), (0, -1.05, radius - 0.05),
                  (radius * 0.7, -1.04, radius * 0.7 - 0.06), (radius, -1.02, -0.08)], 0.036, band, 6, 2, light=1)


def spool_deck(toy):
    """A gilded plank with a spool of golden thread under the tail."""
    rounded_deck(toy, paint.GOLD, paint.PURPLE)
    toy.patch(rectangle(0.08, 1.7, 0.04), (0.13, 0, 0.004), paint.LIGHT_GOLD, turn=UP)
    toy.patch(rectangle(0.08, 1.7, 0.04), (-0.13, 0, 0.004), paint.LIGHT_GOLD, turn=UP)
    toy.patch(circle(0.2, 16), (0, 0.05, 0.006), paint.PURPLE, turn=UP)
    with toy.moved(0, -0.98, 0.02):
        toy.drum(0.13, 0.5, (0, 0, 0), paint.bands((THREAD, paint.DARK_GOLD), 0.05), 14, 0.02, turn=(0, 90, 0), light=1)
        for side in (-1, 1):
            toy.drum(0.2, 0.07, (side * 0.28, 0, 0), paint.RED, 16, 0.02, turn=(0, 90, 0), light=1)
            toy.cushion(star(0.1), 0.05, (side * 0.325, 0, 0), paint.GOLD, 1, turn=(0, 0, 90), light=1)


BOARDS = {
    'StarDeck': (star_deck, paint.YELLOW), 'BiscuitBoard': (biscuit_deck, paint.PINK), 'StreetSurfer': (surf_deck, paint.WHITE),
    'PianoRoller': (piano_deck, paint.GOLD), 'CloudCruiser': (cloud_deck, paint.SKY), 'GoldenSpool': (spool_deck, paint.GOLD),
}


def board(toy, draw, hub):
    """ridden by a hero"""
    draw(toy)
    for y in (0.62, -0.62):
        toy.block((0.34, 0.12, 0.1), (0, y, -0.17), paint.SLATE)
        for x in (-0.25, 0.25):
            wheel(toy, (x, y, -0.21), 0.11, hub)


for name, looks in BOARDS.items():
    toy_model(f'Gear/{name}', *looks, grounded=False, reach=0.12, far=False)(board)
