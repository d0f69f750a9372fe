"""What stands at the end of every street, far away. One sees it only from the front."""
from kit import colour, star
from workshop import spread, toy_model
from workshop import palette as paint

from .facade import archway
from .sky import landmark_bank

WALL = colour('FFF0DC', 0.1)
PINK_WALL = colour('FFC2CE', 0.1)
WINDOW = colour('4F8FE0', 1)
CASTLE_BANK = ((0, -10, -7, 11), (-15, -11, -6, 10), (16, -11, -6.5, 10), (-29, -5, -6, 8.5), (30, -5, -5.5, 9), (-41, -2, -8, 6.5), (42, -2, -8, 6))


def spire(toy, at, radius, height, roof, wall=WALL):
    """A round tower with a gallery and a steep roof."""
    with toy.moved(*at):
        toy.turned([(radius, -6), (radius, height - 2), (radius * 1.25, height - 1), (radius * 1.25, height)], (0, 0, 0), wall,
                   8, light=0.85)
        roof_line = [(radius * 1.55, 0), (radius * 0.8, radius * 1.5), (0, radius * 3.6)]
        toy.turned(roof_line, (0, 0, height), paint.fade(roof, paint.lighter(roof, 0.3), 0, radius * 3.6), 8, light=1)
        toy.slab([(0, -0.6), (0, 2.6), (2.4, 1.9), (0.2, 1.2), (0.2, -0.6)], 0.1, (-0.1, 0, height + radius * 3.6), paint.YELLOW,
                 light=1)
        for z in range(round(height) - 5, 3, -6):
            toy.patch(archway(radius * 0.6, radius * 1.05), (0, -radius - 0.1, z), WINDOW)


@toy_model('Scenery/CloudCastle', reach=4, far=False)
def castle(toy):
    """the skyline of the town: a castle on a cloud"""
    landmark_bank(toy, CASTLE_BANK)
    toy.block((34, 8, 12), (0, -5, 3), WALL)
    for _, x in spread(11, 33):
        toy.block((1.7, 1, 1.5), (x, -8.6, 9.6), WALL, light=1)
    toy.patch(archway(6.4, 8), (0, -9.1, 0), paint.BRICK)
    toy.patch(archway(4.6, 7), (0, -9.2, 0), WINDOW)
    toy.block((17, 8, 22), (0, 3, 11), PINK_WALL)
    toy.slab([(-9.5, 0), (9.5, 0), (0, 8)], 9, (0, 3, 22), paint.BLUE, light=1)
    toy.cushion(star(2.6), 1, (0, -1.8, 24.6), paint.GOLD, 1, light=1)
    for _, x in spread(4, 14):
        toy.patch(archway(1.8, 4), (x, -1.1, 15), WINDOW)
    spire(toy, (0, 9, 0), 3.8, 40, paint.RED)
    for side in (-1, 1):
        spire(toy, (side * 10, 0, 0), 2.8, 27 + side * 2.5, paint.BLUE)
        spire(toy, (side * 18, -6, 0), 3.2, 14, paint.RED, PINK_WALL)
        spire(toy, (side * 27, 2, -3), 2.4, 17 - side * 3, paint.TEAL)
