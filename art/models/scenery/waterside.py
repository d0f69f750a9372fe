"""Boats and the beach. A boat's origin is on the waterline, its bow to the front."""
from kit import colour
from workshop import spread, swing, toy_model
from workshop import palette as paint
from workshop.forms import circle, loft
from workshop.trimmings import bead_eyes, face, flag, life_ring

from .facade import door, gable_roof, porthole

HULL_PLAN = ((0, -1), (0.5, -0.75), (0.88, -0.35), (1, 0.15), (0.9, 0.7), (0.55, 0.97))


def hull(toy, width, length, height, colour, half=HULL_PLAN):
    """A plump hull with a white rail round a wooden deck. It lies deep: the water hides where it grows narrow."""

    def level(share, z):
        return deck_line(share * width, (0.4 + 0.6 * share) * length, z, half)

    toy.add(loft([level(0.8, -0.5), level(0.88, height * 0.3), level(1, height)]), (0, 0, 0), colour, light=0.9)
    toy.patch([(x, y) for x, y, _ in level(0.97, 0)], (0, 0, height + 0.03), paint.PALE_WOOD, turn=(-90, 0, 0))
    toy.pipe(level(1, height + 0.05), width * 0.055, paint.WHITE, 5, closed=True, light=0.95)


def deck_line(width, length, z, half=HULL_PLAN):
    """The outline of a hull at a height."""
    return [(x * width / 2, y * length / 2, z) for x, y in (*half, *((-x, y) for x, y in half[:0:-1]))]


def bow_wave(toy, width, length, half=HULL_PLAN):
    """The foam round a hull: a slope, which shows wherever the water stands, as that rises and falls with the road."""
    rims = [deck_line(width * 1.02 + more, length * 0.96 + 0.3 + more, z, half) for more, z in ((0.7, -0.35), (0, 0.3))]
    toy.add(loft(rims), (0, 0, 0), paint.WHITE, light=1)


@toy_model('Scenery/Sailboat', paint.BLUE, paint.RED, grounded=False, loop=4)
@toy_model('Scenery/SailboatYellow', paint.YELLOW, paint.TEAL, grounded=False, loop=4)
def sailboat(toy, colour, sail):
    """a sailing boat that rocks"""
    bow_wave(toy, 3, 7)
    with toy.part('Boat', (0, 0, 0), swing('y', 4)):
        hull(toy, 3, 7, 1.1, colour)
        toy.rod((0, -0.5, 1), (0, -0.5, 8), 0.11, paint.WOOD)
        flag(toy, (0, -0.5, 7.9), 1, paint.YELLOW)
        with toy.moved(y=-0.5, rz=55):
            for i in range(4):
                low, high = 2 + i * 1.4, 3.4 + i * 1.4
                cloth = [(0.15, low), (3.6 - i * 0.85, low), (2.75 - i * 0.85, high), (0.15, high)]
                toy.slab(cloth, 0.1, (0, 0, 0), (paint.WHITE, sail)[i % 2], light=1)
            toy.rod((0, 0, 1.9), (3.8, 0, 1.9), 0.09, paint.WOOD)
            toy.slab([(-0.2, 2), (-0.2, 7), (-2.6, 2)], 0.1, (0, 0, 0), paint.CREAM, light=1)


@toy_model('Scenery/Tugboat', grounded=False, loop=4)
def tugboat(toy):
    """a tug that rocks"""
    bow_wave(toy, 4.4, 8.5)
    with toy.part('Boat', (0, 0, 0), swing('y', 3)):
        hull(toy, 4.4, 8.5, 1.6, paint.RED)
        toy.body((2.7, 2.8, 2.5), (0, -0.3, 2.8), paint.WHITE, 0.3, 1)
        toy.box((3.2, 3.3, 0.4), (0, -0.3, 4.15), paint.BLUE, 0.17, light=0.9)
        face(toy, (0, -1.7, 3), 0.95)
        toy.turned([(0.65, 0), (0.65, 2.4), (0.65, 3.2), (0.75, 4)], (0, 2, 1.6),
                   paint.bands((paint.YELLOW, paint.YELLOW, paint.YELLOW, paint.WHITE, paint.NAVY, paint.NAVY), 0.8), light=0.9)
        for side in (-1, 1):
            life_ring(toy, (side * 2.2, 0.6, 1), 0.45, (90, 0, 90))
            with toy.moved(side * 1.35, -0.3, 3.1, rz=side * 90):
                porthole(toy, (0, 0, 0), 0.42, frame=paint.GOLD)


@toy_model('Scenery/Rowboat', grounded=False)
def rowboat(toy):
    """a small boat"""
    hull(toy, 2.1, 4.4, 0.7, paint.TEAL)
    for y in (-0.5, 0.9):
        toy.box((1.8, 0.5, 0.2), (0, y, 0.85), paint.WOOD)
    for side in (-1, 1):
        toy.rod((side * 0.3, 0, 1.15), (side * 2, 0.7, 0.35), 0.06, paint.CREAM)
        toy.ball((0.45, 0.07, 0.22), (side * 2.1, 0.75, 0.3), paint.ORANGE, turn=(0, 22, 22) if side > 0 else (0, -22, -22))


@toy_model('Scenery/Jetty', grounded=False)
def jetty(toy):
    """a landing stage, its deck 1 above the waterline"""
    for i, y in spread(10, 9):
        toy.box((3, 0.84, 0.22), (0.06 * (i % 3 - 1), y, 0.9), paint.mix(paint.PALE_WOOD, paint.WOOD, 0.18 * (i % 3)), 0.05, light=0.9)
    for side in (-1, 1):
        for y in (-4, 0, 4):
            toy.turned([(0.24, -2), (0.24, 1.4), (0.24, 1.8), (0, 1.9)], (side * 1.5, y, 0),
                       paint.bands((paint.WOOD, paint.WHITE), 3.4, -2), 7, light=0.85)
    life_ring(toy, (1.5, -4.35, 1.1), 0.45)


@toy_model('Scenery/WaitingPlace', far=False, grounded=False)
def waiting_place(toy):
    """a round stand for one; it lies on a pavement or a lawn, and floats on the sea"""
    toy.turned([(0.8, -0.7), (1, -0.6), (1, -0.08), (0.94, 0), (0, 0)], (0, 0, 0), paint.PALE_WOOD, 18, light=0.95)
    toy.hoop(1, 0.1, (0, 0, -0.08), paint.gores((paint.RED, paint.WHITE), 12), 24, 6, light=0.95)


@toy_model('Scenery/BeachHut', paint.SKY, paint.RED, reach=1)
@toy_model('Scenery/BeachHutPink', paint.PINK, paint.TEAL, reach=1)
def beach_hut(toy, stripe, roof):
    """a striped hut"""
    toy.box((4.6, 4.8, 0.8), (0, -0.2, -0.2), paint.PALE_WOOD)
    for i, x in spread(7, 3.9):
        toy.block((3.9 / 7, 3.6, 3.4), (x, 0, 1.8), (stripe, paint.WHITE)[i % 2], light=0.95)
    gable_roof(toy, 3.9, 3.6, 3.5, 1.6, roof, paint.WHITE)
    life_ring(toy, (0, -1.9, 4), 0.36)
    with toy.moved(y=-1.8, z=0.2):
        door(toy, 0, paint.YELLOW)


@toy_model('Scenery/Parasol')
def parasol(toy):
    """a sunshade with a towel and a ball"""
    with toy.moved(ry=8):
        toy.rod((0, 0, -0.2), (0, 0, 4.2), 0.07, paint.WHITE)
        shade = [(0, 3.5), (2.3, 3), (2.3, 3.15), (1.4, 3.75), (0, 4.05)]
        toy.turned(shade, (0, 0, 0), paint.gores((paint.ORANGE, paint.WHITE), 10), 20, light=1)
    for i, y in spread(5, 2.8):
        toy.block((1.5, 0.56, 0.1), (1.2, y, 0.05), (paint.TEAL, paint.WHITE)[i % 2], light=1)
    toy.ball(0.5, (-1.2, -0.7, 0.48), paint.gores((paint.RED, paint.WHITE, paint.BLUE, paint.YELLOW), 4), 4, turn=(35, 20, 0))


@toy_model('Scenery/Rocks')
def rocks(toy):
    """smooth boulders"""
    stone = paint.fade(colour('8F94B8', 0.1), colour('D5D5E6', 0.1), -0.8, 1.2)
    for x, y, size in ((0, 0.2, 1.4), (1.6, -0.3, 0.85), (-1.3, -0.7, 0.6)):
        toy.ball((size, size * 0.85, size * 0.8), (x, y, size * 0.4), stone, 3, 2.8, turn=(10, x * 15 + 12, x * 40 + 25))


@toy_model('Scenery/Bollard')
def bollard(toy):
    """a mooring post with a gull on it"""
    toy.turned([(0.55, 0), (0.38, 0.2), (0.36, 0.9), (0.55, 1.05), (0.5, 1.25), (0, 1.35)], (0, 0, 0), paint.NAVY, 10)
    for height in (0.35, 0.55):
        toy.hoop(0.42, 0.1, (0, 0, height), paint.SAND, 10, 4)
    toy.ball((0.36, 0.55, 0.36), (0, 0.05, 1.68), paint.WHITE, 3, light=0.85)
    toy.ball(0.28, (0, -0.28, 2.1), paint.WHITE, 3, light=0.9)
    toy.turned([(0.1, 0), (0, 0.35)], (0, -0.5, 2.06), paint.ORANGE, 5, turn=(95, 0, 0), light=1)
    bead_eyes(toy, (0, -0.5, 2.18), 0.26, 0.05)
    for side in (-1, 1):
        toy.ball((0.1, 0.5, 0.22), (side * 0.32, 0.25, 1.74), paint.GREY, turn=(12, 0, 0))


@toy_model('Scenery/SandCastle')
def sand_castle(toy):
    """a castle of sand"""
    toy.patch(circle(2.4, 14), (0, 0, 0.05), paint.SAND, turn=(-90, 0, 0))
    toy.box((2.4, 2.4, 1.1), (0, 0, 0.5), paint.SAND)
    for x, y, height in ((-1.2, -1.2, 1.5), (1.2, -1.2, 1.5), (-1.2, 1.2, 1.5), (1.2, 1.2, 1.5), (0, 0, 2.5)):
        toy.turned([(0.62, 0), (0.48, height), (0.62, height + 0.1), (0, height + 0.8)], (x, y, 0),
                   paint.fade(paint.SAND, paint.PALE_WOOD, height - 0.5, height + 1), 8, light=0.8)
    toy.patch(circle((0.35, 0.7), 10), (0, -1.22, 0.05), paint.WOOD)
    flag(toy, (0, 0, 3.2), 1)
