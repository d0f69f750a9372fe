"""What stands and swims in the open water of Windy Harbour. The origin is on the waterline."""
from kit import colour, star
from workshop import bob, rectangle, spread, swing, toy_model
from workshop import palette as paint
from workshop.forms import circle
from workshop.trimmings import bead_eyes, face, flag, life_ring

from .arches import CLEAR, POLE, poles_and_rope, rope_height
from .facade import porthole
from .harbour import container
from .waterside import bow_wave, hull


def pile(toy, x, y, height, radius=0.28):
    """A wooden post with a white cap."""
    toy.turned([(radius, -1), (radius, height - 0.35), (radius, height - 0.08), (0, height)], (x, y, 0),
               paint.bands((paint.WOOD, paint.WHITE), height + 0.65, -1), 7, light=0.85)


@toy_model('Scenery/Pier', grounded=False)
def pier(toy):
    """a deck on piles that carries a house, 0.9 above the waterline"""
    for i, y in spread(8, 8.4):
        toy.block((8.6, 0.98, 0.3), (0, y, 0.75), paint.mix(paint.PALE_WOOD, paint.WOOD, 0.2 * (i % 3)))
    for x in (-4.2, 4.2):
        for y in (-4.1, 0, 4.1):
            pile(toy, x, y, 1.8)
    life_ring(toy, (4.2, -4.45, 1), 0.45)


@toy_model('Scenery/Piles', grounded=False)
def piles(toy):
    """three mooring posts with a rope, 4 along X"""
    for x in (-2, 0, 2):
        pile(toy, x, 0, 1.7, 0.24)
    toy.pipe([(-2, 0, 1.25), (-1, 0, 0.85), (0, 0, 1.25), (1, 0, 0.85), (2, 0, 1.25)], 0.08, paint.SAND, 4, round_ends=False, light=0.95)


@toy_model('Scenery/Sandbank', grounded=False)
def sandbank(toy):
    """a tiny island that carries a palm or a lighthouse"""
    toy.patch(circle(3.3, 16), (0, 0, 0.06), paint.GLINT[:3] + (0,), turn=(-90, 0, 0))
    toy.turned([(3.1, -1.6), (2.9, 0.05), (2.3, 0.45), (1.2, 0.7), (0, 0.75)], (0, 0, 0), paint.SAND, 16, light=0.95)


@toy_model('Scenery/Steamer', reach=1, grounded=False, loop=6)
def steamer(toy):
    """a freighter that rocks"""
    bow_wave(toy, 6.6, 18)
    with toy.part('Boat', (0, 0, 0), swing('y', 2)):
        hull(toy, 6.6, 18, 2.8, paint.NAVY)
        container(toy, (-1.35, -1.6, 2.8), paint.ORANGE, 90)
        container(toy, (1.35, -1.6, 2.8), paint.TEAL, 90)
        container(toy, (0, -1.4, 5.4), paint.PINK, 90)
        toy.body((4.6, 4.4, 4.6), (0, 4.4, 5.1), paint.WHITE, 0.4, 1)
        toy.box((5.2, 5, 0.5), (0, 4.4, 7.5), paint.RED, 0.2, light=0.9)
        toy.turned([(1.1, 0), (1.1, 1.2), (1.1, 2.4), (1.2, 3.4)], (0, 4.8, 7.6),
                   paint.bands((paint.YELLOW, paint.WHITE, paint.NAVY), 1.2), light=0.9)
        flag(toy, (0, -7, 2.8), 3.4)
        for side in (-1, 1):
            for y in (3.4, 5.4):
                with toy.moved(side * 2.3, y, 5.8, rz=side * 90):
                    porthole(toy, (0, 0, 0), 0.5, frame=paint.GOLD)


@toy_model('Scenery/Whale', grounded=False, loop=3)
def whale(toy):
    """a whale that bobs and spouts"""
    skin = paint.fade(paint.WHITE, paint.BLUE, -1.4, -0.3)
    with toy.part('Body', (0, 0, 0), bob(0.25), swing('x', 3)):
        toy.ball((2.4, 3, 2.2), (0, 0, 1.1), skin, 5, 2.6, light=0.9)
        toy.pipe([(0, 2, 0.6), (0, 4, 1), (0, 4.9, 2.8)], [1.5, 0.8, 0.4], paint.BLUE, 8, up=(1, 0, 0), light=0.9)
        face(toy, (0, -3.02, 1.4), 1.1)
        toy.rod((0, -0.4, 3), (0, -0.4, 5), 0.22, paint.WHITE, light=1)
        for side in (-1, 1):
            toy.ball((1.1, 0.3, 0.55), (side * 0.85, 5, 3.3), paint.BLUE, 3, turn=(0, -side * 30, 0), light=0.9)
            toy.ball((1, 0.6, 0.22), (side * 2.7, -0.4, 0.6), paint.BLUE, turn=(0, -side * 25, 0), light=0.9)
            toy.ball((0.75, 0.45, 0.4), (side * 0.65, -0.4, 5.1), paint.WHITE, 3, turn=(0, side * 20, 0), light=1)


@toy_model('Scenery/WhaleBack', grounded=False, far=False, loop=2.4)
def whale_back(toy):
    """a whale so long that a road leads over its back; its face looks at the runner"""
    skin, fin = colour('7C86F2', 0.5), colour('5A62D8', 0.5)
    toy.ball((5.6, 12.4, 3.6), (0, 0, -3.54), paint.fade(paint.WHITE, skin, -5.4, -1.6), 7, 9, light=0.95)
    for x in (-0.95, 0.95):
        for i in range(11):
            toy.drum(0.2, 0.05, (x, -9.5 + 1.9 * i, 0.02), paint.WHITE, 8, 0.02, light=1)
    for side in (-1, 1):
        toy.ball((1.05, 1.2, 1.3), (side * 5, -9.6, 0.1), paint.WHITE, 4, light=1)
        toy.ball((0.6, 0.4, 0.8), (side * 5, -10.6, 0.25), paint.INK, 3, light=1)
        toy.ball(0.22, (side * 4.8, -10.95, 0.6), paint.WHITE, 2, light=1)
        toy.ball((0.9, 0.5, 0.45), (side * 5.4, -10.2, -1.4), paint.PINK, 3, light=1)
        toy.ball((2.8, 1.5, 0.4), (side * 6, 11.4, -0.6), fin, 4, turn=(0, -side * 20, side * 24), light=0.95)
        with toy.part(f'Fin{side}', (side * 5.4, -2, -1.6), swing('y', 14)):
            toy.ball((2.3, 1.5, 0.32), (side * 1.9, 0.5, 0), fin, 4, turn=(0, side * 12, side * 18), light=0.95)
        with toy.part(f'Spout{side}', (side * 5.6, 4 + side, -1), bob(0.35)):
            toy.turned([(0.3, 0), (0.22, 2.4), (0.4, 3.2)], (0, 0, 0), paint.GLINT, 8, light=1)
            for i in range(5):
                toy.ball(0.5 - 0.05 * i, (side * (0.3 + 0.3 * i), (-1) ** i * 0.35, 3.4 + 0.5 * (i % 3)), paint.WHITE, 2, light=1)


@toy_model('Scenery/Gull', grounded=False, loop=0.9)
def gull(toy):
    """a gull in flight"""
    toy.ball((0.36, 0.8, 0.34), (0, 0, 0), paint.WHITE, 3, light=1)
    toy.ball(0.3, (0, -0.75, 0.2), paint.WHITE, 3, light=1)
    toy.turned([(0.12, 0), (0, 0.42)], (0, -0.98, 0.16), paint.ORANGE, 5, turn=(95, 0, 0), light=1)
    bead_eyes(toy, (0, -0.98, 0.3), 0.28, 0.05)
    for name, side in (('LeftWing', -1), ('RightWing', 1)):
        with toy.part(name, (side * 0.2, 0, 0.1), swing('y', side * 20)):
            toy.ball((0.65, 0.42, 0.1), (side * 0.5, 0, 0.14), paint.WHITE, turn=(0, -side * 14, 0), light=1)
            toy.ball((0.55, 0.3, 0.08), (side * 1.45, 0.1, 0.24), paint.SLATE, turn=(0, side * 12, 0), light=1)


def hung_over_water(toy, coat, count):
    """Poles that stand in the sea, with a rope; gives the number of each thing on it, when toy is where that hangs."""
    poles_and_rope(toy, coat)
    with toy.moved(z=-2):
        for side in (-1, 1):
            pile(toy, side * POLE, 0, 3.3, 0.6)
    for i, x in spread(count, 2 * CLEAR):
        with toy.moved(x, 0, rope_height(x), ry=-x * 2.3):
            yield i


@toy_model('Scenery/SignalArch')
def signal_arch(toy):
    """spans the road: ships' flags and a life belt"""
    cloths = ((paint.BLUE, paint.WHITE), (paint.YELLOW, paint.RED), (paint.WHITE, paint.TEAL))
    for i in hung_over_water(toy, paint.BLUE, 9):
        if i == 4:
            life_ring(toy, (0, 0, -0.75), 0.6)
            continue
        field, mark = cloths[i % 3]
        toy.block((1.2, 0.06, 1.2), (0, 0, -0.65), field, light=1)
        toy.patch(circle(0.36) if i % 2 else rectangle(1.2, 0.4), (0, -0.06, -0.65), mark)


# Head down, as it hangs by its tail.
PAPER_FISH = [(0, -0.25), (0.5, 0), (0.2, -0.55), (0.58, -1.15), (0.5, -1.75), (0, -2.2), (-0.5, -1.75), (-0.58, -1.15), (-0.2, -0.55), (-0.5, 0)]


@toy_model('Scenery/FishArch')
def fish_arch(toy):
    """spans the road: paper fish"""
    for i in hung_over_water(toy, paint.TEAL, 7):
        skin, belt = ((paint.ORANGE, paint.WHITE), (paint.TEAL, paint.YELLOW), (paint.PINK, paint.PURPLE))[i % 3]
        toy.slab(PAPER_FISH, 0.08, (0, 0, 0), skin, light=1)
        toy.patch([(-0.55, -1.3), (0.55, -1.3), (0.57, -1), (-0.57, -1)], (0, -0.06, 0), belt)
        for side in (-1, 1):
            toy.patch(circle(0.14, 6), (side * 0.24, -0.06, -1.7), paint.INK)


SCALLOP = [(-0.25, 0), (0.25, 0), (0.3, -0.3), (0.85, -0.75), (0.8, -1.25), (0.45, -1.6), (0, -1.72), (-0.45, -1.6), (-0.8, -1.25), (-0.85, -0.75), (-0.3, -0.3)]


@toy_model('Scenery/ShellArch')
def shell_arch(toy):
    """spans the road: scallops and starfish"""
    for i in hung_over_water(toy, paint.PURPLE, 9):
        if i % 2:
            toy.cushion(star(0.85, 0.42), 0.4, (0, 0, -0.85), paint.ORANGE, 1, light=1)
            continue
        coat = (paint.ROSE, paint.WHITE, paint.MINT)[i // 2 % 3]
        toy.slab(SCALLOP, 0.16, (0, 0, 0), coat, light=1)
        for x in (-0.52, -0.18, 0.18, 0.52):
            toy.patch([(x * 0.3, -0.3), (x - 0.06, -1.45 + x * x * 0.6), (x + 0.06, -1.45 + x * x * 0.6)], (0, -0.1, 0), paint.darker(coat, 0.3))


@toy_model('Scenery/ShipLampArch')
def ship_lamp_arch(toy):
    """spans the road: ships' lamps, green for one side and white for the other"""
    for i in hung_over_water(toy, paint.SLATE, 7):
        glass = (paint.LAMPLIGHT, paint.MINT)[i % 2]
        toy.turned([(0.55, -1.75), (0.5, -1.45), (0.5, -0.55), (0.66, -0.55), (0, 0)], (0, 0, 0),
                   paint.bands((paint.NAVY, glass, glass, glass, paint.NAVY, paint.NAVY), 0.3, -1.75), 6, light=1)
