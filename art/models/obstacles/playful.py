"""What bounces, speeds up or slows down the hero, and what bursts when one runs through it or taps it."""
from math import cos, radians, sin

from kit import colour, star
from workshop import FACING, around, chevron, hinge, rectangle, slide, spread, swing, toy_model
from workshop import palette as paint
from workshop.trimmings import bullseye, star_sticker

from .measures import LANE

LYING = (-90, 0, 0)


@toy_model('Obstacles/TakeSign')
def take_sign(toy):
    """floats over flat things that are worth taking; origin in its centre"""
    arrow = [(-0.25, -0.6), (0.25, -0.6), (0.25, 0), (0.65, 0), (0, 0.75), (-0.65, 0), (-0.25, 0)]
    toy.slab(arrow, 0.25, (0, 0, 0), paint.LIME, light=1)


@toy_model('Obstacles/Trampoline')
def trampoline(toy):
    """take it: throws the hero high"""
    toy.hoop(1.12, 0.25, (0, 0, 0.52), paint.gores((paint.GREEN, paint.LIME), 10), 20, light=0.9)
    for _, angle in around(6):
        with toy.moved(rz=angle):
            toy.rod((1.2, 0, 0), (1.08, 0, 0.45), 0.1, paint.WHITE)
    with toy.part('Mat', (0, 0, 0.6), slide((0, 0, -0.35), returns=True)):
        toy.drum(1, 0.08, (0, 0, 0), paint.BLUE, 16, light=1)
        star_sticker(toy, (0, 0, 0.06), 0.7, turn=LYING)
    with toy.part('Arrow', (0, 0.9, 1.7), swing('z', 20)):
        take_sign(toy)


@toy_model('Obstacles/BoostPad')
def boost_pad(toy):
    """take it: speeds the hero up"""
    toy.box((2.5, 6, 0.2), (0, 0, 0.03), colour('12876F', 0.6), light=1)
    for side in (-1, 1):
        toy.box((0.24, 6.1, 0.34), (side * 1.23, 0, 0.1), paint.LIME, 0.1, light=1)
    with toy.glowing():
        for i, y in spread(3, 5.6):
            toy.slab(chevron(2), 0.14, (0, y, 0.17), paint.lighter(paint.LIME, i * 0.25), turn=FACING)


@toy_model('Obstacles/Puddle')
def puddle(toy):
    """avoid or jump: sticky mud slows the hero down. Its pale rim shows on any road, and its cross eyes over the coins"""
    mud = colour('7A4526', 1)
    shore = [(radians(angle), 1 + 0.12 * sin(radians(angle * 7))) for _, angle in around(40)]
    for size, thickness, ring in ((1, 0.2, colour('FFE9C9', 0.3)), (0.84, 0.34, mud)):
        outline = [(1.3 * size * reach * cos(angle), 2 * size * reach * sin(angle)) for angle, reach in shore]
        toy.cushion(outline, thickness, (0, 0, 0.03), ring, 2, turn=FACING, light=1)
    for x, y, radius in ((-0.5, 0.7, 0.22), (0.4, 1.2, 0.28), (0.6, -1.2, 0.15)):
        toy.ball(radius, (x, y, 0.14), paint.lighter(mud, 0.2), 3, light=0.9)
    for side in (-1, 1):
        toy.ball(0.46, (side * 0.48, -0.5, 0.46), paint.WHITE, 3, light=1)
        toy.ball((0.23, 0.14, 0.28), (side * 0.38, -0.86, 0.58), paint.INK, 3, light=1)
        toy.box((0.94, 0.42, 0.24), (side * 0.46, -0.48, 0.9), mud, 0.09, turn=(0, -side * 22, 0), light=1)


@toy_model('Obstacles/Pinata')
def pinata(toy):
    """bursts for whoever runs through it or taps it"""
    toy.turned([(0.8, 0), (0.8, 0.2), (0.14, 0.35), (0.12, 1.4)], (0, 0, 0), paint.WHITE, 10)
    with toy.part('Star', (0, 0, 2.1), swing('y', 10)):
        toy.cushion(star(1.5, 0.95), 1.3, (0, 0, 0), paint.fade(paint.TEAL, paint.MINT, -1.2, 1.2), 4, light=0.9)
        for (x, z), tassel in zip(star(1.5)[::2], paint.PARTY):
            toy.ball(0.22, (x, 0, z), tassel, light=1)
        bullseye(toy, (0, -0.62, 0), 0.72)


@toy_model('Obstacles/BlockWall')
def block_wall(toy):
    """tumbles apart for whoever runs through it or taps it"""
    size, colours = LANE / 2, (paint.PINK, paint.MINT, paint.SKY)
    for row in range(3):
        for column, x in spread(2, LANE):
            away, height = 1 if x > 0 else -1, size * (row + 0.5)
            tumble = slide((away * (1.2 + row * 0.8), row * 1.5, 0.15 - row * size)), hinge('y', away * (50 + row * 30))
            with toy.part(f'Block{row * 2 + column + 1}', (x, 0, height), *tumble):
                toy.box((size, size, size), (0, 0, 0), colours[(row + column * 2) % 3], 0.12)
                toy.patch(rectangle(0.85, 0.85, 0.15), (0, -size / 2 - 0.02, 0), paint.lighter(colours[(row + column * 2) % 3], 0.4))
    with toy.part('Target', (0, -0.8, 2), slide((0, 2, -1.9)), hinge('x', -90)):
        bullseye(toy, (0, 0, 0), 0.9)
