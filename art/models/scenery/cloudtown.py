"""Cloud Works' other streets: bobbins for the weavers of clouds, lofts for the makers of kites, and domes in which stars are polished."""
from math import cos, radians, sin

from kit import colour, star
from workshop import FACING, arc, around, circle, spin, spread, swing, toy_model
from workshop import palette as paint
from workshop.trimmings import cane

from .cloudworks import BRASS, STEEL, footing_cloud
from .facade import Dwelling, archway, door, open_hoop, porthole
from .folk import BEAR, BUNNY, CAT, neighbour
from .overhead import LINE_HEIGHT, line, sag

GLASS = paint.fade(colour('9BE6FF', 1), colour('2F6FD0', 1), -0.8, 0.8)


def thimble(toy, height, coat, trim):
    """A thimble for a roof."""
    toy.turned([(4.3, 0), (4.4, 0.5), (3.9, 0.9), (3.3, 4.6), (2.2, 6), (0, 6.4)], (0, 0, height),
               paint.lighter(STEEL, 0.3), 16, light=0.92)
    for row in range(3 if toy.near else 0):
        for _, angle in around(10, row * 18):
            with toy.moved(0, 0, height + 1.9 + row * 1.15, rz=angle):
                toy.ball((0.3, 0.16, 0.3), (0, -3.72 + 0.19 * row, 0), STEEL, 1, light=1)


def wool(toy, height, coat, trim):
    """A ball of wool with needles."""
    toy.ball((4.1, 4.1, 3.7), (0, 0, height + 3.1), trim, 4, light=0.9)
    for turn in ((0, 0, 0), (60, 20, 0), (-55, 40, 0), (90, 0, 30)):
        toy.hoop(3.95, 0.34, (0, 0, height + 3.1), paint.lighter(trim, 0.3), 18, 4, turn=turn, light=0.95)
    for side in (-1, 1):
        toy.rod((side * 3.4, -1.4, height + 0.4), (-side * 3.6, -1, height + 9.4), 0.25, paint.PALE_WOOD)
        toy.ball(0.62, (-side * 3.6, -1, height + 9.4), paint.RED, 2, light=1)


def button(toy, height, coat, trim):
    """A button that stands on its edge."""
    with toy.moved(0, 0, height + 4.1, rz=25):
        toy.drum(4.1, 1.2, (0, 0, 0), trim, 22, 0.3, turn=FACING, light=0.95)
        toy.hoop(3.4, 0.42, (0, -0.5, 0), paint.lighter(trim, 0.35), 20, 5, turn=FACING, light=0.95)
        for x, z in ((-1, -1), (1, -1), (-1, 1), (1, 1)):
            toy.patch(circle(0.55, 10), (x, -0.66, z), paint.NAVY)


@toy_model('Scenery/BobbinRose', Dwelling('F2608E', 'FFD98A', thimble, CAT), reach=1.8)
@toy_model('Scenery/BobbinTeal', Dwelling('25A8A0', 'FF8A5C', wool, BUNNY), reach=1.8)
@toy_model('Scenery/BobbinPlum', Dwelling('8A5CD8', '5FD8C8', button, BEAR), reach=1.8)
def bobbin(toy, style):
    """a bobbin as tall as a house, in which weavers live"""
    coat, trim = colour(style.coat, 0.3), colour(style.trim, 0.4)
    footing_cloud(toy, 3.2)
    toy.turned([(4.9, 0), (5.1, 0.4), (5.1, 1.2), (4.2, 1.6)], (0, 0, 0), paint.PALE_WOOD, 18, light=0.9)
    threads = (coat, paint.lighter(coat, 0.18), paint.darker(coat, 0.12))
    wound = [(4.05 + 0.5 * sin(radians(22.5 * i)), 1.5 + 1.2 * i) for i in range(9)]
    toy.turned(wound, (0, 0, 0), paint.bands(threads, 1.2, 1.5), 16, light=0.92)
    toy.turned([(4.2, 11), (5.1, 11.3), (5.1, 12.2), (4.6, 12.5)], (0, 0, 0), paint.PALE_WOOD, 18, light=0.92)
    with toy.moved(y=-4.3):
        with toy.moved(-0.9, 0, 1.2, scale=1.25):
            door(toy, 0, trim)
    for x, z in ((2.2, 4.2), (-2, 8), (1.5, 8.6)):
        porthole(toy, (x, -(4.55 ** 2 - x * x) ** 0.5 - 0.1, z), 0.78, GLASS, paint.WHITE)
    end = [(out, height, radians(130 - 10 * i)) for i, (out, height) in enumerate(wound)]
    toy.pipe([(out * sin(turn), -out * cos(turn), height) for out, height, turn in end], 0.2, paint.lighter(coat, 0.3), 5, light=0.95)
    if toy.near:
        with toy.moved(-3.3, -3.6, 12.3):
            neighbour(toy, style.lodger)
    style.top(toy, 12.3, coat, trim)


RIBBON = [(-0.7, 0), (0.7, 0), (0.7, -2), (0.35, -1.7), (0, -2), (-0.35, -1.7), (-0.7, -2)]
BOW = [(-0.8, 0.45), (0.8, -0.45), (0.8, 0.45), (-0.8, -0.45)]


@toy_model('Scenery/PomponLine', grounded=False, far=False, loop=2.8)
def pompon_line(toy):
    """spans a street of tall houses: balls of wool and strips of cloth"""
    with toy.part('Line', (0, 0, LINE_HEIGHT), swing('x', 10)):
        line(toy)
        for i, x in spread(11, 18):
            cloth = (paint.PINK, paint.TEAL, paint.ORANGE, paint.PURPLE)[i % 4]
            if i % 2:
                toy.slab(RIBBON, 0.08, (x, 0, sag(x)), cloth, light=1)
            else:
                toy.ball(0.68, (x, 0, sag(x) - 0.8), cloth, 2, light=0.95)


def diamond(toy, height, coat, trim):
    """A kite that faces the runner, with a tail of bows."""
    with toy.part('Kite', (0, -0.6, height + 5), swing('y', 7)):
        for corner, cloth in (((-3.3, 0), coat), ((3.3, 0), trim)):
            toy.slab([(0, 4), corner, (0, 0)], 0.16, (0, 0, 0), cloth, light=1)
            toy.slab([(0, -4.6), corner, (0, 0)], 0.16, (0, 0, 0), paint.WHITE if cloth is coat else paint.lighter(coat, 0.3), light=1)
        for i in range(3):
            toy.slab(BOW, 0.12, (0.7 * (-1) ** i, 0, -5.6 - 1.3 * i), (trim, coat)[i % 2], light=1)


def windmill(toy, height, coat, trim):
    """A paper windmill."""
    toy.rod((0, 0, height), (0, 0, height + 5), 0.25, paint.WHITE)
    with toy.part('Sails', (0, -0.8, height + 5), spin('y')):
        for i, angle in around(6):
            with toy.moved(ry=angle):
                toy.slab([(0, 0), (2.1, 2.2), (0, 4.3)], 0.14, (0, 0, 0), (coat, paint.WHITE, trim)[i % 3], light=1)
        toy.ball(0.7, (0, -0.2, 0), BRASS, 2, light=1)


def windsock(toy, height, coat, trim):
    """A windsock on a mast, which points at the road."""
    toy.rod((0, 0, height), (0, 0, height + 5.2), 0.22, paint.WHITE)
    with toy.part('Sock', (0, 0, height + 4.6), swing('z', 16)):
        with toy.moved(rx=96):
            toy.turned([(1.3, 0), (1.2, 1.6), (1.05, 3.2), (0.9, 4.8), (0.7, 6.4)], (0, 0, 0), paint.bands((coat, paint.WHITE), 1.6), 12,
                       light=0.95)


@toy_model('Scenery/LoftCoral', Dwelling('FF7A66', 'FFC84A', diamond), reach=1.8, loop=4)
@toy_model('Scenery/LoftSky', Dwelling('4FB4F0', 'FF8FB8', windmill), reach=1.8, loop=5)
@toy_model('Scenery/LoftMint', Dwelling('4CCB9E', 'FF9A4A', windsock), reach=1.8, loop=4)
def kite_loft(toy, style):
    """a loft under striped canvas, in which kites are made; it flies its newest one"""
    coat, trim = colour(style.coat, 0.35), colour(style.trim, 0.4)
    footing_cloud(toy, 3)
    toy.body((7.6, 6.2, 5), (0, 0, 2.9), paint.fade(colour('F2E4D8', 0.1), paint.WHITE, -2.5, 1.5), 0.4, 2)
    for x in (-3.7, 3.7):
        cane(toy, (x, -3.1, 0), 0.3, 6.2, (paint.WHITE, trim), 1)
    with toy.moved(y=-3.1):
        with toy.moved(-1.9, 0, 0.4, scale=1.15):
            door(toy, 0, trim)
        porthole(toy, (1.6, -0.1, 2.9), 1, GLASS, trim)
    for side in (-1, 1):
        with toy.moved(side * 3.8, rz=side * 90):
            porthole(toy, (0, -0.1, 3), 0.95, GLASS, trim)
    toy.turned([(5.6, 5), (5.4, 5.5), (3.1, 7.6), (1.6, 10.2), (0.5, 12.6), (0, 12.9)], (0, 0, 0), paint.gores((coat, paint.WHITE), 12), 12,
               light=0.94)
    for _, angle in around(12 if toy.near else 0, 15):
        with toy.moved(rz=angle):
            toy.slab(arc((0.95, 0.8), 180, 360, 4), 0.12, (0, -5.45, 5.1), trim, light=1)
    style.top(toy, 12.2, coat, trim)


def telescope(toy, height, coat, trim):
    """A telescope that looks out over the road."""
    with toy.moved(0, -1.4, height + 2.4, rx=52):
        toy.turned([(1.35, 0), (1.35, 3), (1, 3.2), (1, 6), (1.35, 6.2), (1.35, 7)], (0, 0, 0), paint.bands((BRASS, trim), 3.1), 12,
                   light=0.95)
        with toy.glowing():
            toy.patch(circle(1.1, 12), (0, 0, 7.05), paint.LAMPLIGHT, turn=(-90, 0, 0))


def great_star(toy, height, coat, trim):
    """A star that hangs out to dry."""
    toy.rod((0, 0, height + 3), (0, 0, height + 5.4), 0.2, BRASS)
    with toy.glowing():
        for turn in (35, 125):
            toy.cushion(star(3.1), 1.1, (0, 0, height + 7.6), paint.LIGHT_GOLD, 2, turn=(0, 0, turn), light=1)


def crescent(toy, height, coat, trim):
    """A moon that has come in for repairs."""
    outline = [*arc(3.4, 60, 300, 14), *((x + 1.5, z) for x, z in arc(2.9, 285, 75, 12))]
    toy.rod((0, 0, height + 3), (0, 0, height + 4.4), 0.2, BRASS)
    with toy.glowing():
        toy.slab(outline, 1, (0, 0, height + 7.2), paint.LAMPLIGHT, turn=(0, 0, 40), light=1)


@toy_model('Scenery/DomeIndigo', Dwelling('4A4FC0', 'FFC84A', telescope), reach=1.8)
@toy_model('Scenery/DomePlum', Dwelling('8A3FA8', '5FD8E8', great_star), reach=1.8)
@toy_model('Scenery/DomeTeal', Dwelling('1F7F9E', 'FF8FB8', crescent), reach=1.8)
def star_dome(toy, style):
    """a domed workshop in which stars are polished, lit from within"""
    coat, trim = colour(style.coat, 0.5), colour(style.trim, 0.6)
    footing_cloud(toy, 3.2)
    toy.turned([(4.6, 0), (4.5, 1), (4.3, 10)], (0, 0, 0), paint.fade(paint.darker(coat, 0.25), coat, 0, 7), 16, light=0.92)
    open_hoop(toy, 4.6, 0.3, 0.9, BRASS, 0, 29)
    for z in (5.2, 10):
        toy.hoop(4.6, 0.3, (0, 0, z), BRASS, 18, 5, light=0.95)
    toy.turned([(4.5, 10), (4.4, 11.4), (3.6, 13.2), (2.1, 14.5), (0, 15)], (0, 0, 0),
               paint.gores((trim, paint.lighter(coat, 0.3)), 12), 18, light=0.94)
    for z, angles in ((1.5, (-62, 62)), (6, (-70, -25, 25, 70))):
        for angle in angles:
            with toy.moved(rz=angle), toy.moved(y=-4.5):
                toy.slab(archway(1.9, 3.1), 0.3, (0, 0, z), BRASS, light=0.95)
                with toy.glowing():
                    toy.patch(archway(1.35, 2.6), (0, -0.18, z + 0.15), paint.fade(paint.ORANGE, paint.LAMPLIGHT, z, z + 2.4))
    with toy.moved(y=-4.55), toy.moved(scale=1.3):
        door(toy, 0, paint.RED)
    style.top(toy, 11.4, coat, trim)


@toy_model('Scenery/StarLine', grounded=False, far=False)
def star_line(toy):
    """spans a street of tall houses: polished stars, hung up to shine, with room for the moon's face"""
    with toy.moved(z=LINE_HEIGHT):
        line(toy)
        for i, x in spread(8, 18):
            is_small = i in (1, 3, 4, 6)
            toy.slab(star((1, 0.62)[is_small]), 0.25, (x, 0, sag(x) - 1.2 + 0.3 * is_small), (paint.LIGHT_GOLD, paint.GLINT)[is_small], light=1)
