"""Landmarks that do something as the hero comes."""
from kit import colour
from workshop import around, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import cane, face, star_sticker


@toy_model('Scenery/SnowyShed', reach=1.2)
def snowy_shed(toy):
    """a sleepy shed; the snow on its roof slides off"""
    toy.body((7, 6, 4.6), (0, 0, 2.2), colour('D9785A', 0.2), 0.3)
    for side in (-1, 1):
        toy.box((7.8, 4.4, 0.4), (0, side * 1.75, 5), paint.DARK_WOOD, 0.1, turn=(-side * 28, 0, 0), light=0.9)
    toy.slab([(-2.85, 4), (2.85, 4), (2.85, 4.18), (0, 5.68), (-2.85, 4.18)], 7.04, (0, 0, 0), colour('D9785A', 0.2), turn=(0, 0, 90))
    toy.box((1.7, 0.2, 2.7), (0, -3.05, 1.4), paint.TEAL, 0.1, light=0.95)
    for side in (-1, 1):
        toy.box((1.3, 0.2, 1.3), (side * 2.3, -3.05, 2.6), paint.LAMPLIGHT, 0.08, light=1)
    face(toy, (0, -3.06, 3.25), 0.5, 'sleepy')
    toy.body((1, 1, 2.2), (2.3, 1.2, 6.2), paint.STONE, 0.12, 1)
    with toy.part('Snow', (0, 0, 5.6)):
        toy.ball((4.1, 2.6, 0.85), (0, -1.2, 0), paint.WHITE, 4, 2.6, turn=(24, 0, 0), light=0.95)
        for x in (-2.6, 0.2, 2.5):
            toy.ball((1, 0.8, 0.7), (x, -3, -0.9), paint.WHITE, 3, light=0.95)


@toy_model('Scenery/RocketCrate')
def rocket_crate(toy):
    """a crate with three firework rockets that rise"""
    toy.box((4.4, 2, 1.4), (0, 0, 0.7), paint.PALE_WOOD, 0.1, light=0.9)
    for x in (-1.9, 1.9):
        toy.box((0.3, 2.2, 1.6), (x, 0, 0.8), paint.DARK_WOOD, 0.05, light=0.9)
    star_sticker(toy, (0, -1.02, 0.7), 0.5, paint.RED)
    for name, x, hull in (('RocketA', 1.1, paint.RED), ('RocketB', 0, paint.TEAL), ('RocketC', -1.1, paint.PURPLE)):
        with toy.part(name, (x, 0, 1)):
            toy.rod((0, 0, -0.6), (0, 0, 1), 0.07, paint.WOOD)
            toy.turned([(0.42, 0.9), (0.42, 2.5)], (0, 0, 0), paint.bands((hull, paint.WHITE), 0.4), 12, light=0.92)
            toy.turned([(0.55, 2.5), (0, 3.5)], (0, 0, 0), paint.LIGHT_GOLD, 12, light=0.95)


@toy_model('Scenery/GateArch', reach=1.2)
def gate_arch(toy):
    """spans the road: two striped towers and the beam over a toy gate"""
    for side in (-1, 1):
        cane(toy, (side * 6.4, 0, 0), 0.9, 10, (paint.TEAL, paint.WHITE), 1.6, 12)
        toy.turned([(1.5, 10), (0, 13)], (side * 6.4, 0, 0), paint.RED, 12, light=0.9)
        toy.ball(0.35, (side * 6.4, 0, 13.1), paint.GOLD, 3, light=0.95)
    toy.box((12.4, 1.1, 1.5), (0, 0, 9.6), paint.PALE_WOOD, 0.25, light=0.92)
    toy.ball((1.6, 0.9, 1.5), (0, -0.2, 10.9), paint.YELLOW, 4, light=0.9)
    face(toy, (0, -1.1, 10.9), 0.75)
    for i, x in spread(6, 10):
        star_sticker(toy, (x, -0.6, 9.6), 0.4, (paint.RED, paint.TEAL)[i % 2])
