"""What spans the road: 15 clear between the feet, and high enough for the camera over a hero on a tram's roof."""
from kit import colour, star
from workshop import FACING, arc, rectangle, spin, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import flag, flower, party_balloon

from .facade import cone_roof, porthole
from .plants import LEAF_SHADE, PETALS, foliage
from .sky import CLOUD_SHADE, CLOUD_WHITE, HEAP, puffs
from .street import paper_lantern

CLEAR = 7.5
POLE = CLEAR + 0.4
POLE_HEIGHT = 13.5
COCOA = colour('9A5A34', 0.5)
WAFER = colour('EDB262', 0.05)


def rope_height(x):
    """How high the rope between two poles hangs."""
    return POLE_HEIGHT - 0.3 - 1.3 * (1 - (x / POLE) ** 2)


def poles_and_rope(toy, colour):
    """Two striped poles with a sagging rope."""
    profile = [(0.4, -0.3), (0.4, 0.5), *((0.2, 0.7 + i * (POLE_HEIGHT - 0.7) / 7) for i in range(8))]
    for side in (-1, 1):
        toy.turned(profile, (side * POLE, 0, 0), paint.bands((colour, paint.WHITE), (POLE_HEIGHT - 0.7) / 7, 0.7), 7, light=0.9)
        toy.ball(0.42, (side * POLE, 0, POLE_HEIGHT + 0.2), paint.GOLD, light=1)
    toy.pipe([(x, 0, rope_height(x)) for x in (POLE * i / 4 for i in range(-4, 5))], 0.06, paint.WHITE, 3, 1, round_ends=False)


def floats(toy):
    """Under poles that may also stand in water, with foam round them there. They rise out of the highest pavement."""
    for side in (-1, 1):
        toy.turned([(1.3, -0.3), (0.8, 0.1)], (side * POLE, 0, 0), paint.WHITE, 10, light=1)
        toy.turned([(0.72, -0.3), (0.78, 0.8), (0.62, 1.02), (0.2, 1.08)], (side * POLE, 0, 0), paint.RED, 10, light=0.95)


def bow_path(radius, springing, steps=16):
    """A half circle over the road that starts at a height."""
    return [(x, 0, z + springing) for x, z in arc(radius, 0, 180, steps)]


# The inside of a tunnel, from foot to foot.
RIB = [(8.35, 0, 0), (8.35, 0, 7.4), (7.6, 0, 9), (4, 0, 10.9), (0, 0, 12), (-4, 0, 10.9), (-7.6, 0, 9), (-8.35, 0, 7.4), (-8.35, 0, 0)]


def rib(toy, thickness, coat, sides=6):
    """A beam that holds up a tunnel."""
    toy.pipe(RIB, thickness, coat, sides, 1, up=(0, 1, 0), round_ends=False, light=0.92)


def rib_lamps(toy, lamps=(paint.LAMPLIGHT,)):
    """Lamps that hang from such a beam."""
    with toy.glowing():
        for i, (x, _, z) in enumerate(RIB[2:-2]):
            toy.ball(0.42, (x * 0.93, -0.3, z - 0.75), lamps[i % len(lamps)], 2, light=1)


@toy_model('Scenery/BuntingArch')
def bunting_arch(toy):
    """spans the road: pennants"""
    poles_and_rope(toy, paint.TEAL)
    floats(toy)
    for i, x in spread(11, 2 * CLEAR):
        toy.slab([(-0.58, 0), (0, -1.35), (0.58, 0)], 0.06, (x, 0, rope_height(x)), paint.PARTY[i % 5], turn=(0, -x * 2.3, 0), light=1)


@toy_model('Scenery/LanternArch')
def lantern_arch(toy):
    """spans the road: paper lanterns"""
    poles_and_rope(toy, paint.NAVY)
    floats(toy)
    for i, x in spread(7, 2 * CLEAR):
        paper_lantern(toy, (x, 0, rope_height(x)), 0.7, (paint.RED, paint.ORANGE, paint.PINK)[i % 3])


@toy_model('Scenery/FlowerArch', reach=1.2, tint=LEAF_SHADE)
def flower_arch(toy):
    """spans the road: leaves and blossoms"""
    radius = CLEAR + 1.2
    path = [(radius, 0, 1.3), (radius, 0, 2.9), *bow_path(radius, 4.5, 16), (-radius, 0, 2.9), (-radius, 0, 1.3)]
    for i, (x, _, z) in enumerate(path):
        foliage(toy, (x, 0, z), 1.15 + 0.15 * (i % 2), 3, (z - 1.3, z + 1.5))
        flower(toy, (x + 0.25 * (i % 3 - 1), -1.35, z), 0.55, PETALS[i % 3], (0, i * 25, 0))
    for side in (-1, 1):
        toy.box((2.4, 2.4, 1.2), (side * radius, 0, 0.3), paint.BRICK, 0.15)


@toy_model('Scenery/RainbowArch', grounded=False)
def rainbow_arch(toy):
    """spans the road: a rainbow on two clouds"""
    for i, stripe in enumerate(paint.RAINBOW):
        toy.pipe(bow_path(13.8 - i * 0.7, 1.5, 20), 0.42, stripe, 6, 1, up=(0, 1, 0), flat=1.6, round_ends=False, light=1)
    for side in (-1, 1):
        puffs(toy, (side * 12.3, 0, 1.2), 2.5, HEAP[:4])
        for x, y, z, radius in ((9.4, -0.3, 2, 1.35), (10.9, -1.2, 2.5, 1.3), (12.7, -1.2, 2.7, 1.4), (14.4, -1, 2, 1.1)):
            # Round the stripes, or they look cut off.
            toy.ball(radius, (side * x, y, z), paint.fade(CLOUD_SHADE, CLOUD_WHITE, -radius, radius * 0.4), 3, light=1)


@toy_model('Scenery/TunnelPortal', reach=1.5)
def tunnel_portal(toy):
    """spans the road: the mouth of a tunnel, 15 wide and 11.5 high"""
    springing, half, top = 4, 13, 14
    opening = [(CLEAR + 0.3, -1), *((x, z) for x, _, z in bow_path(CLEAR + 0.3, springing, 12)), (-CLEAR - 0.3, -1)]
    toy.slab([*opening, (-half, -1), (-half, top), (half, top), (half, -1)], 2, (0, 0, 0),
             paint.fade(paint.BRICK, paint.lighter(paint.ORANGE, 0.45), -2, top), light=1)
    for i in range(13):
        with toy.moved(z=springing, ry=(i - 6) * 15):
            # Neighbours overlap, so every other stone stands out.
            toy.box((2.1, 2.8 + 0.16 * (i % 2), 1.5), (0, 0, CLEAR + 0.75), (paint.WHITE, paint.SKY)[i % 2], 0.2, light=0.9)
    toy.box((2 * half, 2.8, 0.7), (0, 0, top), paint.WHITE, 0.2, light=0.95)
    for _, x in spread(7, 21):
        toy.box((1.7, 2.2, 1.2), (x, 0, top + 0.9), paint.CREAM, 0.2, light=0.9)
    toy.cushion(star(1.5), 0.9, (0, -1.6, top - 0.6), paint.GOLD, 2, light=1)
    for side in (-1, 1):
        for i in range(2):
            toy.box((1.5, 2.8, 1.9), (side * (CLEAR + 0.75), 0, 0.1 + i * 1.9), (paint.WHITE, paint.SKY)[i], 0.2, light=0.9)
        for x, z in ((9.8, 7.4), (8.6, 10.3), (9.6, 11.2), (6.2, 12.4), (7.9, 12.4), (10, 4.2)):
            toy.patch(rectangle(1.5, 0.7, 0.15), (side * x, -1.04, z), paint.BRICK)
        with toy.moved(side * half):
            toy.turned([(2.6, -1), (2.3, 3), (2.2, top), (2.6, top + 0.8)], (0, 0, 0), paint.CREAM, 16, light=0.9)
            cone_roof(toy, 3.2, 5, top + 0.8, paint.BLUE, 16)
            porthole(toy, (0, -2.25, 10), 0.65)


def footway(toy, side, coat):
    """The girder beside the deck of a hanging bridge, 30 long, to which its cables are tied. A deck that bends stays above it."""
    for _, y in spread(5, 30):
        toy.block((2.6, 6.02, 0.5), (side * CLEAR, y, -0.6), coat, light=0.95)


@toy_model('Scenery/BridgePylon', paint.RED, paint.STONE, paint.WHITE, reach=1, grounded=False)
@toy_model('Scenery/CocoaPylon', COCOA, WAFER, paint.PINK, reach=1, grounded=False)
def bridge_pylon(toy, coat, feet, rings):
    """spans the road: the tower of a hanging bridge, its feet 10 below the deck and its beams below the sky road"""
    for side in (-1, 1):
        with toy.moved(side * (CLEAR + 0.9)):
            toy.box((1.6, 1.8, 17), (0, 0, 6.5), coat, 0.25, light=0.92)
            toy.box((2.6, 3, 9.5), (0, 0, -5.25), feet, 0.3, light=0.92)
            toy.box((2.1, 2.3, 0.6), (0, 0, 15), paint.WHITE, 0.2, light=0.95)
            flag(toy, (0, 0, 15.2), 2.4, paint.YELLOW)
            for reach in (-15, -10, -5, 5, 10, 15):
                toy.rod((0, 0, 10 + abs(reach) * 0.3), (0, reach, 0), 0.1, paint.WHITE, 4, light=1)
        footway(toy, side, coat)
    for height in (11.6, 14.2):
        toy.box((2 * CLEAR + 1, 1.2, 0.8), (0, 0, height), coat, 0.2, light=0.92)
    for _, x in spread(6, 2 * CLEAR):
        toy.hoop(0.8, 0.17, (x, 0, 12.9), rings, 12, 4, turn=FACING, light=1)


@toy_model('Scenery/BridgeArch', paint.TEAL, paint.STONE, paint.YELLOW, reach=1, grounded=False)
@toy_model('Scenery/IcingArch', paint.PINK, WAFER, COCOA, reach=1, grounded=False)
def bridge_arch(toy, coat, feet, beams):
    """spans the road: the bows of a bridge, 30 long"""
    def height(y):
        return 17 * (1 - (y / 15) ** 2)

    for side in (-1, 1):
        x = side * (CLEAR + 0.6)
        toy.pipe([(x, y, height(y)) for y in (i * 2.5 for i in range(-6, 7))], 0.55, coat, 8, 1, up=(1, 0, 0), light=0.9)
        for y in range(-12, 13, 3):
            toy.rod((x, y, -0.5), (x, y, height(y)), 0.11, paint.WHITE, 4, light=1)
        footway(toy, side, coat)
        for y in (-15, 15):
            toy.box((1.8, 2.6, 9), (x + side * 0.3, y, -3.5), feet, 0.25, light=0.9)
            toy.box((3, 3.8, 7), (x + side * 0.9, y, -4.9), feet, 0.35, light=0.85)
    for y in (-4, 0, 4):
        toy.rod((-CLEAR - 0.6, y, height(y)), (CLEAR + 0.6, y, height(y)), 0.32, beams, 8, light=1)


@toy_model('Scenery/FinishGate', reach=1)
def finish_gate(toy):
    """spans the road: the end of a race or a level"""
    for side in (-1, 1):
        x = side * (CLEAR + 0.9)
        toy.drum(1.1, 1, (x, 0, 0.3), paint.YELLOW, bevel=0.2)
        toy.drum(0.75, 12, (x, 0, 6), paint.BLUE, bevel=0.2, light=0.9)
        for i, (dx, dz) in enumerate(((-0.9, 2), (0.1, 3), (1, 1.9))):
            party_balloon(toy, (x + dx, 0, 12 + dz), 0.85, paint.PARTY[i], (x, 0, 12))
    toy.box((2 * CLEAR + 1, 0.6, 2.5), (0, 0, 10.6), paint.WHITE, 0.2, light=1)
    for i, x in spread(15, 2 * CLEAR):
        toy.patch(rectangle(1, 1), (x, -0.33, 10.1 + i % 2), paint.INK)
        toy.patch(rectangle(1, 1), (x, 0.33, 10.1 + i % 2), paint.INK, turn=(0, 0, 180))
    toy.cushion(star(2), 1.1, (0, -0.4, 12), paint.GOLD, light=1)


@toy_model('Scenery/TimeGate', reach=1, loop=6)
def time_gate(toy):
    """spans the road: a ring of stars that leads to another place"""
    toy.hoop(CLEAR + 1.2, 0.7, (0, 0, 3.5), paint.gores((paint.SKY, paint.WHITE), 16), 32, 8, turn=FACING, light=0.95)
    with toy.part('GlowStars', (0, -0.8, 3.5), spin('y')):
        for i, (x, z) in enumerate(arc(CLEAR + 1.2, 0, 324, 9)):
            toy.cushion(star(1.1), 0.6, (x, 0, z), (paint.LIGHT_GOLD, paint.PINK)[i % 2], 1, light=1)
