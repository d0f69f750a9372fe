"""Long things that rest in idle lanes outside the town. All roofs are 3.2 high and can be run on."""
from kit import colour
from workshop import FACING, circle, rectangle, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import face, life_ring, warning_stripes, wheel

from .measures import LANE, ROOF

WIDTH = LANE - 0.1


def dark_panels(toy, length, count, panel, rim):
    """A roof on which the hero and the coins stand out."""
    for _, y in spread(count, length):
        toy.block((2.3, length / count - 0.7, 0.08), (0, y, ROOF), rim, light=1)
        toy.block((1.9, length / count - 1.1, 0.1), (0, y, ROOF + 0.01), panel, light=1)


@toy_model('Obstacles/Caterpillar', colour('3DA637', 0.5), colour('9BDD3C', 0.5), paint.RED)
@toy_model('Obstacles/CaterpillarPlum', colour('8A3FC4', 0.5), colour('D58BF0', 0.5), paint.ORANGE)
def caterpillar(toy, body, belly, shoes):
    """change lane, or run on its back"""
    length, rings = 13, 4
    step = length / rings
    for i, y in spread(rings, length):
        skin = (body, paint.lighter(body, 0.22))[i % 2]
        toy.ball((WIDTH / 2, step / 2 + 0.15, 1.32), (0, y, 1.85), skin, 4, 5, light=0.85)
        for side in (-1, 1):
            toy.patch(circle(0.62, 14), (side * (WIDTH / 2 + 0.01), y, 1.95), belly, turn=(0, 0, side * 90))
            for foot in (-0.75, 0.75):
                toy.ball((0.42, 0.55, 0.42), (side * 1.05, y + foot, 0.4), shoes, 3, light=0.9)
    toy.box((LANE, length, 0.26), (0, 0, ROOF - 0.13), belly, 0.12, light=0.95)
    dark_panels(toy, length - 0.5, rings, paint.darker(body, 0.5), paint.darker(body, 0.25))
    face(toy, (0, -length / 2 - 0.16, 1.95), 1.05, 'grumpy')
    warning_stripes(toy, 1.9, 0.42, (0, -length / 2 - 0.16, 0.75))
    for side in (-1, 1):
        toy.pipe([(side * 0.7, -length / 2, 2.7), (side * 1.1, -length / 2 - 0.3, 3.3), (side * 1.35, -length / 2 - 0.5, 3.2)],
                 0.09, paint.INK, 5)
        toy.ball(0.24, (side * 1.35, -length / 2 - 0.5, 3.2), paint.YELLOW, 3, light=1)


@toy_model('Obstacles/Houseboat', colour('E8432E', 0.7), colour('FFE3B0', 0.5), colour('1C5C9C', 0.6))
@toy_model('Obstacles/HouseboatMint', colour('0E8F86', 0.7), colour('FFF0D0', 0.5), colour('B8482E', 0.6))
def houseboat(toy, hull, cabin, roof):
    """change lane, or run on its roof"""
    length = 13
    toy.box((WIDTH, length, 1.5), (0, 0, 0.65), hull, 0.35, light=0.88)
    toy.box((LANE, length + 0.1, 0.24), (0, 0, 1.4), paint.WHITE, 0.1, light=0.95)
    toy.box((WIDTH - 0.4, length - 1.2, 1.7), (0, 0.2, 2.2), cabin, 0.15, light=0.92)
    toy.box((LANE, length - 0.2, 0.3), (0, 0, ROOF - 0.15), roof, 0.13, light=0.95)
    dark_panels(toy, length - 0.8, 4, paint.darker(roof, 0.45), paint.lighter(roof, 0.45))
    face(toy, (0, -length / 2 + 0.38, 2.25), 0.8, 'grumpy')
    warning_stripes(toy, 2, 0.5, (0, -length / 2 - 0.02, 0.85))
    for side in (-1, 1):
        for _, y in spread(6, length - 1.8):
            toy.patch(rectangle(1, 0.85, 0.15), (side * (WIDTH / 2 - 0.19), y, 2.3), paint.GLASS, turn=(0, 0, side * 90))
        for y in (-3.5, 0, 3.5):
            life_ring(toy, (side * (WIDTH / 2 + 0.02), y, 0.75), 0.36, (90, 0, 90))


@toy_model('Obstacles/Freight', colour('F2701D', 0.5), colour('1D6FC4', 0.5))
@toy_model('Obstacles/FreightTeal', colour('12938A', 0.5), colour('E2466F', 0.5))
def freight(toy, first, second):
    """change lane, or run on its roof"""
    length = 13.4
    toy.box((LANE, length, 0.34), (0, 0, 0.72), paint.NAVY, 0.1, light=0.9)
    for y, coat in ((-length / 4, first), (length / 4, second)):
        toy.box((WIDTH, length / 2 - 0.25, 2.3), (0, y, 2.02), coat, 0.1, light=0.9)
        for _, along in spread(7 if toy.near else 0, length / 2 - 0.9):
            toy.block((WIDTH + 0.1, 0.4, 1.9), (0, y + along, 2.02), paint.lighter(coat, 0.18), light=0.95)
        with toy.moved(0, y):
            dark_panels(toy, length / 2 - 0.3, 2, paint.darker(coat, 0.5), paint.lighter(coat, 0.35))
    face(toy, (0, -length / 2 + 0.1, 2.05), 0.95, 'grumpy')
    warning_stripes(toy, LANE - 0.1, 0.5, (0, -length / 2 - 0.02, 0.74))
    for side in (-1, 1):
        toy.drum(0.26, 0.3, (side * 0.95, -length / 2 - 0.05, 1.2), paint.YELLOW, 8, turn=FACING)
        for y in (-5.2, -3.6, 3.6, 5.2):
            wheel(toy, (side * 1.17, y, 0.52), 0.52)
