"""Snowglobe Valley: what the town's streets don't have under snow."""
from math import atan2, cos, pi, radians, sin

from mathutils import Vector

from kit import colour, lathe, star, warp
from workshop import FACING, arc, around, rectangle, shuttle, spin, spread, swing, toy_model
from workshop import palette as paint
from workshop.trimmings import bead_eyes, cane, face

from .arches import CLEAR, bow_path, rib
from .facade import archway, cone_roof
from .folk import BEAR, BUNNY, CAT, FLIPPER, FOOT, FOX, KOALA, MOUSE, PIGLET, neighbour
from .overhead import SPAN
from .plants import PUFF
from .sky import DEPTH, foothills

SNOW = colour('FFFFFF', 0.25)
SHADE = colour('B9CDF5', 0.2)
ICE = colour('7CC8F4', 0.85)
PALE_ICE = colour('DDF4FF', 0.85)
DEEP_ICE = colour('3E86D8', 0.85)

# Snow on a tier of a fir, from its rim to its tip, like PUFF.
SNOWCAP = ((0.74, 0.3), (0.86, 0.34), (0.84, 0.42), (0.62, 0.62), (0.3, 0.87), (0, 1.03))


def tongues(depth, reach):
    """Lets the rim of a cap of snow hang down in waves; nothing moves within half of that reach."""
    def hang(point):
        share = max(0, point.xy.length / reach - 0.5)
        return Vector((point.x, point.y, point.z + depth * share * cos(7 * atan2(point.y, point.x))))

    return hang


def snowball(toy, at, radius, detail=4):
    """A ball of snow, blue underneath."""
    toy.ball(radius, at, paint.fade(SHADE, SNOW, -radius if isinstance(radius, (int, float)) else -radius[2], 0.2), detail, light=0.9)


@toy_model('Scenery/GreatSnowman', paint.RED, True, reach=1.8)
@toy_model('Scenery/GreatSnowmanTeal', paint.TEAL, False, reach=1.8)
def great_snowman(toy, scarf, has_hat):
    """a snowman as tall as a tree"""
    with toy.moved(scale=0.7):
        for z, radius in ((3.6, 5), (10.2, 3.9), (15.8, 3.1)):
            snowball(toy, (0, 0, z), (radius, radius, radius * 0.9), 5)
        toy.hoop(3.1, 0.85, (0, 0, 12.9), paint.gores((scarf, paint.WHITE), 14), 20, 7, light=0.9)
        # Who stands beside one sees nothing else of it.
        toy.hoop(4.8, 0.8, (0, 0, 4.4), paint.gores((scarf, paint.WHITE), 20), 40, 7, light=0.9)
        for _, angle in around(10):
            with toy.moved(rz=angle + 9):
                toy.cushion(star(0.75), 0.4, (0, -5.55, 4.4), paint.GOLD, 1, light=1)
        toy.slab([(-0.9, 0), (0.9, 0), (1.2, -5), (-0.5, -5)], 0.6, (1.6, -3.5, 12.6), scarf, light=0.95)
        with toy.whole():
            for x in (-1.15, 1.15):
                toy.ball((0.48, 0.3, 0.62), (x, -2.85, 16.5), paint.INK, 3, light=1)
                toy.ball(0.18, (x - 0.16, -3.12, 16.8), paint.WHITE, 2, light=1)
                toy.ball((0.62, 0.2, 0.4), (x * 1.75, -2.45, 15.2), paint.PINK, 3, light=1)
            toy.turned([(0.62, 0), (0, 3)], (0, -2.8, 15.7), paint.ORANGE, 8, turn=(97, 0, 0), light=1)
            for x, z in arc((1.5, 1), 205, 335, 5):
                toy.ball(0.22, (x, -2.92, z + 15), paint.INK, 2, light=1)
        for z in (8.6, 10.4):
            toy.ball((0.55, 0.35, 0.55), (0, -3.95, z), paint.BLUE, 3, light=1)
        for side in (-1, 1):
            toy.rod((side * 1.4, 0.7, 9.1), (side * 7, -1.2, 13.6), 0.28, paint.DARK_WOOD)
            snowball(toy, (side * 3.6, 0, 10.9), 0.85, 2)
            toy.ball((0.8, 0.7, 0.9), (side * 7.1, -1.25, 13.9), scarf, 3, light=0.95)
        if has_hat:
            toy.drum(3.1, 0.5, (0, 0, 18.2), paint.NAVY, 16, 0.15, light=0.9)
            toy.drum(2, 3, (0, 0, 19.8), paint.NAVY, 16, 0.2, light=0.9)
            toy.drum(2.08, 0.7, (0, 0, 18.9), scarf, 16, 0.05, light=0.95)
        else:
            toy.turned([(2.9, 17.2), (3, 18), (2.2, 20), (0.8, 21.6), (0, 21.8)], (0, 0, 0), paint.bands((scarf, paint.YELLOW), 0.9),
                       14, light=0.9)
            toy.ball(0.9, (0, 0, 22.2), paint.WHITE, 3, light=1)


@toy_model('Scenery/FestiveFir', reach=1.8)
def festive_fir(toy):
    """a snowy fir as tall as a house, hung with lights"""
    toy.turned([(1.2, -0.5), (0.9, 3)], (0, 0, 0), paint.DARK_WOOD, 8)
    needles = paint.fade(colour('14705A', 0.15), colour('4CBF86', 0.2), 0, 2.6)
    for tier, (base, radius, rise) in enumerate(((2, 5.6, 6.6), (6.6, 4.6, 6.2), (11, 3.5, 5.6), (15, 2.4, 4.8))):
        sides = 28 if toy.near else 12
        toy.add(lathe([(radius * out, rise * up) for out, up in (PUFF if toy.near else PUFF[::2])], sides), (0, 0, base), needles)
        # The snow hangs down in seven tongues, blue below, or it would melt into the white ground behind it.
        cap = warp(lathe([(radius * out, rise * up) for out, up in SNOWCAP], sides), tongues(rise * 0.07, radius * 0.6))
        toy.add(cap, (0, 0, base + 0.12), paint.fade(colour('8FB2EE', 0.2), SNOW, rise * 0.24, rise * 0.62), turn=(0, 0, tier * 25 + 25),
                light=0.95)
        for i, angle in around(7 - tier, tier * 25):
            at = (radius * cos(radians(angle)), radius * sin(radians(angle)), base + 0.5)
            with toy.glowing(i % 2 == 0):
                toy.ball(0.46, at, (paint.LAMPLIGHT, paint.RED, paint.LAMPLIGHT, paint.SKY)[i % 4], 2, light=1)
    with toy.glowing():
        toy.cushion(star(1.6), 0.7, (0, 0, 20.6), paint.LIGHT_GOLD, 2, light=1)


@toy_model('Scenery/IceSpires', '3E86D8', 'DDF4FF', reach=2)
@toy_model('Scenery/IceSpiresRose', 'D65AA8', 'FFE3F2', reach=2)
@toy_model('Scenery/IceSpiresMint', '1FA59A', 'D8FFF0', reach=2)
def ice_spires(toy, foot, tip):
    """a crown of ice crystals, as tall as a house"""
    ice = paint.fade(colour(foot, 0.85), colour(tip, 0.85), 0, 15)
    for x, y, radius, height, lean in ((0, 0.5, 2.5, 20, 0), (-3.4, -0.6, 1.9, 14, -11), (3.5, -0.4, 2, 15.5, 10), (-1.4, -2.6, 1.5, 9, -6),
                                       (2, -2.9, 1.3, 7, 12), (5.8, 0.6, 1.2, 8, 20), (-5.8, 0.8, 1.2, 7.4, -22)):
        toy.turned([(radius * 0.8, -1), (radius, height * 0.35), (radius * 0.85, height * 0.75), (0, height)], (x, y, 0), ice, 6,
                   turn=(0, lean, 0), faceted=True, light=0.9)
    toy.turned([(7.4, -0.8), (6.4, 0.8), (4, 1.5), (0, 1.6)], (0, 0, 0), paint.fade(SHADE, SNOW, -1, 1), 14, light=0.95)


@toy_model('Scenery/Igloo', reach=1.2)
def igloo(toy):
    """an igloo with a flag"""
    blocks = paint.bands((SNOW, colour('BCD6FA', 0.3)), 1.1)
    toy.turned([(5, -0.4), (4.9, 1.6), (4.3, 3.4), (3, 5), (1.4, 5.8), (0, 6)], (0, 0, 0), blocks, 18, light=0.9)
    toy.slab(archway(4, 4), 3, (0, -4.6, 0), paint.mix(ICE, PALE_ICE, 0.4), light=0.95)
    toy.patch(archway(2.8, 3.3), (0, -6.13, 0), paint.NAVY)
    toy.rod((1.6, 0, 5), (1.6, 0, 8.2), 0.1, paint.WOOD)
    toy.slab([(0, -0.7), (2, 0), (0, 0.7)], 0.08, (1.6, 0, 7.4), paint.RED, light=1)


@toy_model('Scenery/SnowGlobe', reach=1.2, loop=10)
def snow_globe(toy):
    """a snow globe as tall as a house, with a turning village in it"""
    toy.turned([(7, -0.5), (6.8, 1.6), (5.8, 2), (5.8, 4), (6.4, 4.4), (6.4, 5)], (0, 0, 0), colour('C8403C', 0.5), 24, light=0.88)
    toy.hoop(6.3, 0.35, (0, 0, 5), paint.GOLD, 24, 6, light=0.95)
    for _, angle in around(10):
        with toy.moved(rz=angle):
            toy.cushion(star(0.8), 0.4, (0, -6, 3), paint.GOLD, 1, light=1)
    with toy.part('Village', (0, 0, 5), spin('z')):
        toy.turned([(5.4, 0), (3, 1), (0, 1.3)], (0, 0, 0), SNOW, 16, light=0.95)
        for i, angle in around(3):
            with toy.moved(rz=angle), toy.moved(0, -2.6, 0.6, scale=0.85):
                toy.block((2.4, 2.2, 2.6), (0, 0, 1.2), (paint.ROSE, paint.MINT, paint.YELLOW)[i], light=0.95)
                toy.slab([(-1.8, 0), (1.8, 0), (0, 1.8)], 2.6, (0, 0, 2.5), SNOW, light=1)
                toy.patch(archway(0.8, 1.3), (0, -1.13, 0), paint.BLUE)
        toy.turned([(0.4, 1), (0.4, 2)], (0, 0, 0), paint.DARK_WOOD, 6)
        for z, radius in ((2, 1.9), (3.7, 1.4), (5.2, 0.9)):
            toy.turned([(radius, 0), (0, 2.5)], (0, 0, z), paint.fade(paint.LEAF, SNOW, 0, 2.4), 9, light=0.9)
    for i in range(20 if toy.near else 9):
        height = 7 + (i * 31 % 17) * 0.5
        reach = (36 - (height - 10.5) ** 2) ** 0.5 * 0.9
        toy.ball(0.24, (reach * cos(i * 2.4), reach * sin(i * 2.4), height), SNOW, 1, light=1)
    # Nobody can paint glass, so the far half of the globe is a bowl with the sky in it, and the near half is left out.
    shell = [*arc((6.2, 6.2), -90, 0, 7), *reversed(arc((5.9, 5.9), -90, 0, 7))]
    toy.turned(shell, (0, 0, 10.4), lambda point: paint.mix(colour('BFE4FF', 0.6), colour('5E9CEC', 0.6), (6 - point.y) / 12), 20,
               turn=FACING, light=1)
    toy.hoop(6.1, 0.3, (0, 0, 10.4), PALE_ICE, 24, 5, turn=FACING, light=1)
    toy.ball(0.8, (0, 0, 16.9), paint.GOLD, 3, light=1)


@toy_model('Scenery/SkiLift', reach=1.2, loop=14)
def ski_lift(toy):
    """spans the road: a ski lift, its cabins gliding from one tower to the other"""
    half, top, rope = CLEAR + 2.4, 20.5, 2.6
    for side in (-1, 1):
        with toy.moved(side * half):
            toy.turned([(1.4, -0.5), (1.3, 0.6), (0.7, 1), (0.7, 1.2)], (0, 0, 0), paint.RED, 12, light=0.92)
            cane(toy, (0, 0, 1.2), 0.55, top - 1.2, (paint.TEAL, PALE_ICE), 2.2, 10)
            toy.drum(rope, 0.5, (0, 0, top + 1), paint.YELLOW, 24, 0.1, light=0.95)
            toy.drum(rope * 0.7, 0.7, (0, 0, top + 1), paint.RED, 20, 0.1, light=0.95)
            cone_roof(toy, 2.2, 1.9, top + 1.4, paint.RED, 16)
            toy.turned([(1.35, 0), (0.7, 0.65), (0, 1.3)], (0, 0, top + 2.15), SNOW, 12, light=1)
    for y in (-rope, rope):
        toy.rod((-half, y, top + 1), (half, y, top + 1), 0.11, paint.INK, 4)
    for name, y, start in (('There', -rope, -1), ('Back', rope, 1)):
        with toy.part(name, (0, y, top + 1), shuttle((start * 3, 0, 0), (start * -3, 0, 0))):
            for x, coat in ((-3.2, paint.SKY if y < 0 else paint.YELLOW), (3.2, paint.PINK if y < 0 else paint.LIME)):
                with toy.moved(x):
                    toy.rod((0, 0, 0), (0, 0, -1.2), 0.1, paint.INK, 4)
                    toy.box((2.6, 2, 2.5), (0, 0, -2.4), coat, 0.4, light=0.92)
                    toy.patch(rectangle(1.9, 1.1, 0.3), (0, -1.02, -2.1), paint.GLASS)
                    face(toy, (0, -1.05, -2.3), 0.55)
                    toy.box((2.7, 2.1, 0.3), (0, 0, -1.1), SNOW, 0.12, light=1)


@toy_model('Scenery/IceArch', reach=1.2, grounded=False)
def ice_arch(toy):
    """spans the road: a bow of ice with icicles"""
    path = bow_path(CLEAR + 2, 4.6, 15)
    for i, (x, _, z) in enumerate(path):
        # Slim legs, or they fill the picture and hide the doors behind them.
        size = (1.9, 1.5)[i % 2] * (0.66 + 0.34 * sin(pi * i / (len(path) - 1)))
        toy.ball((size, size * 0.85, size), (x, 0, z), paint.fade(ICE, PALE_ICE, -1.4, 1), 2, 3.4, turn=(0, x * 6, 20 * i),
                 faceted=True, light=0.95)
        if 1 < i < len(path) - 2:
            toy.turned([(0, -2.2 + 0.5 * (i % 3)), (0.42, 0)], (x * 0.93, -0.2, z - 0.9), paint.fade(PALE_ICE, ICE, -2, 0), 5, light=1)
    for side in (-1, 1):
        snowball(toy, (side * (CLEAR + 2), 0, 0.5), (1.7, 1.6, 1.1), 3)
        toy.ball((1.05, 0.95, 2.2), (side * (CLEAR + 2), 0, 2.8), paint.fade(DEEP_ICE, ICE, -2, 1), 2, 3, faceted=True, light=0.95)


@toy_model('Scenery/SnowLine', grounded=False, far=False, loop=2.6)
def snow_line(toy):
    """spans a street of tall houses: stars, mittens and bells on a rope"""
    def height(x):
        return -1.7 * (1 - (x / SPAN) ** 2)

    with toy.part('Line', (0, 0, 14.6), swing('x', 12)):
        toy.pipe([(x, 0, height(x)) for x in (SPAN * i / 4 for i in range(-4, 5))], 0.1, paint.LEAF, 4, 1, round_ends=False)
        for i, x in spread(9, 17):
            with toy.moved(x, 0, height(x) + 0.16):  # high enough to touch the rope
                if i % 3 == 0:
                    toy.cushion(star(0.95), 0.35, (0, 0, -1), paint.GOLD, 1, light=1)
                elif i % 3 == 1:
                    toy.ball((0.5, 0.25, 0.72), (0, 0, -1), paint.RED, 2, light=1)
                    toy.ball((0.22, 0.2, 0.36), (0.5, 0, -0.8), paint.RED, 2, turn=(0, 30, 0), light=1)
                    toy.block((0.95, 0.4, 0.34), (0, 0, -0.35), SNOW, light=1)
                else:
                    toy.slab(star(0.9, 0.3, 6), 0.1, (0, 0, -1), PALE_ICE, light=1)


def _penguin(toy):
    toy.ball((0.72, 0.62, 0.95), (0, 0, 1), paint.NAVY, 4, 2.4, light=0.9)
    toy.ball((0.54, 0.3, 0.76), (0, -0.4, 0.92), paint.WHITE, 3, light=0.95)
    toy.ball((0.5, 0.45, 0.45), (0, -0.05, 1.95), paint.NAVY, 3, light=0.9)
    toy.turned([(0.15, 0), (0, 0.4)], (0, -0.42, 1.88), paint.ORANGE, 6, turn=(95, 0, 0), light=1)
    bead_eyes(toy, (0, -0.42, 2.05), 0.36, 0.07)
    toy.hoop(0.42, 0.15, (0, 0, 1.6), paint.RED, 12, 5, light=0.95)
    for side in (-1, 1):
        with toy.marked(FLIPPER):
            toy.ball((0.16, 0.3, 0.62), (side * 0.74, 0, 1.2), paint.NAVY, 2, turn=(0, side * -35, 0), light=0.9)
        with toy.marked(FOOT):
            toy.ball((0.3, 0.42, 0.12), (side * 0.3, -0.15, 0.1), paint.ORANGE, 2, light=1)


@toy_model('Scenery/Penguin', None)
@toy_model('Scenery/WinterBear', BEAR)
@toy_model('Scenery/WinterBunny', BUNNY, paint.PURPLE)
@toy_model('Scenery/WinterCat', CAT, paint.GREEN, paint.WHITE)
@toy_model('Scenery/WinterFox', FOX, paint.BLUE, paint.WHITE)
@toy_model('Scenery/WinterKoala', KOALA, paint.YELLOW, paint.PINK)
@toy_model('Scenery/WinterMouse', MOUSE, paint.RED, paint.MINT)
@toy_model('Scenery/WinterPiglet', PIGLET, paint.SKY)
def well_wrapped(toy, kind, hat=paint.TEAL, scarf=paint.YELLOW):
    """cheers from the snow, in boots and a scarf"""
    if kind is None:
        _penguin(toy)
        return
    neighbour(toy, kind, looks_on=True)
    with toy.moved(0, -0.02, 1.17, scale=(1, 0.95, 1)):
        toy.hoop(0.47, 0.15, (0, 0, 0), scarf, 12, 6, light=0.95)
    toy.ball((0.17, 0.1, 0.34), (0.3, -0.5, 0.86), scarf, 2, 2.6, turn=(0, -10, 0), light=0.98)
    with toy.moved(0, 0.04, 2.02, scale=(1, 0.85, 1)):
        toy.turned([(0.7, -0.04), (0.76, 0), (0.74, 0.14), (0.56, 0.55), (0, 0.8)], (0, 0, 0), hat, 12, light=0.95)
    toy.ball(0.2, (0, 0.04, 2.88), paint.WHITE, 2, light=1)
    with toy.marked(FOOT):
        for side in (-1, 1):
            toy.ball((0.28, 0.4, 0.28), (side * 0.28, -0.1, 0.2), paint.RED, 2, light=0.95)


@toy_model('Scenery/IcePortal', reach=1.5)
def ice_portal(toy):
    """spans the road: the mouth of an ice cave, 15 wide and 11.5 high"""
    opening = [(CLEAR + 0.3, -1), *((x, z) for x, _, z in bow_path(CLEAR + 0.3, 4, 12)), (-CLEAR - 0.3, -1)]
    ridge = [(13.5, -1), (14, 6), (12, 11), (9, 13), (5.5, 16.4), (1.5, 15.2), (-3, 17.6), (-7, 14.4), (-11, 12.6), (-14, 7), (-13.5, -1)]
    toy.slab([*opening, *reversed(ridge)], 2.6, (0, 0, 0), paint.fade(colour('5B4FB0', 0.2), colour('9A92EA', 0.2), 0, 17), light=1)
    # One cover of snow, as single heaps look as if they hung in the sky.
    hem = [(x, z - (0, 0.9)[i % 2]) for i, (x, _, z) in enumerate(bow_path(CLEAR + 3.4, 4.6, 15))]
    toy.slab([(12.4, -1), *hem, (-12.4, -1), *reversed(ridge)], 3.2, (0, 0, 0), paint.fade(SHADE, SNOW, 3, 13), light=0.95)
    for i, (x, _, z) in enumerate(bow_path(CLEAR + 1.1, 4, 13)):
        toy.ball((1.4, 1.7, 1.3), (x, -0.5, z), (ICE, PALE_ICE)[i % 2], 2, 3.2, turn=(0, x * 8, 15 * i), faceted=True, light=0.95)
        toy.turned([(0, -1.7 - 0.7 * (i % 3)), (0.4, 0)], (x * 0.86, -1, z - 0.6), paint.fade(PALE_ICE, ICE, -2, 0), 5, light=1)
    for x, z in ((13.4, 7.4), (11.2, 11.4), (8, 14), (4.8, 16.2), (1, 15.6), (-3.2, 17.4), (-7, 14.6), (-10.6, 12.6), (-13.4, 8)):
        snowball(toy, (x, 0.9, z - 0.3), (3, 2.2, 1.5), 3)
    for side in (-1, 1):
        snowball(toy, (side * 11.4, -1.4, 0.4), (3.6, 2.6, 2), 3)


@toy_model('Scenery/IceRib', reach=1, grounded=False)
def ice_rib(toy):
    """spans the road inside a cave: a rib of ice with icicles and lamps"""
    rib(toy, 0.6, ICE, 5)
    for i, x in spread(7, 13):
        toy.turned([(0, -1.6 - 0.6 * (i % 2)), (0.35, 0)], (x, 0, 11.8 - abs(x) * 0.33), paint.fade(PALE_ICE, ICE, -2, 0), 5, light=1)
    with toy.glowing():
        for x in (-5.6, 0, 5.6):
            toy.ball(0.42, (x, -0.5, 10.9 - abs(x) * 0.3), paint.LAMPLIGHT, 2, light=1)


@toy_model('Scenery/IcePalace', reach=4, far=False)
def ice_palace(toy):
    """the skyline of the valley: a palace of ice between white mountains"""
    foothills(toy, paint.fade(SHADE, SNOW, -22, 4), 0)
    rock = paint.fade(colour('8FA8E0', 0), colour('FFFFFF', 0), 4, 26)
    for x, y, radius, height in ((-34, 8, 26, 34), (36, 10, 28, 42), (-58, 4, 22, 24), (62, 4, 22, 26), (0, 14, 30, 26)):
        toy.turned([(radius, DEPTH), (radius, -10), (radius * 0.55, height * 0.45), (0, height)], (x, y, 0), rock, 6, faceted=True, light=1)
    ice = paint.fade(colour('6FB4F0', 0.3), colour('F2FBFF', 0.3), 0, 26)
    for x, radius, height in ((0, 4.6, 34), (-9, 3.2, 25), (9, 3.2, 27), (-17, 2.7, 17), (17, 2.7, 18), (-4.5, 2, 22), (4.5, 2, 21)):
        toy.turned([(radius, -6), (radius, height * 0.68), (radius * 1.25, height * 0.72), (0, height + radius * 2.4)], (x, -6, 0), ice, 7,
                   faceted=True, light=1)
        toy.patch(archway(radius * 0.7, radius * 1.4), (x, -6 - radius * 1.05, height * 0.45), colour('FFE08A', 0))
    toy.block((36, 6, 10), (0, -5, 2), ice, light=1)
    toy.patch(archway(6, 9), (0, -8.2, -2), colour('3E6FD0', 0))


@toy_model('Scenery/SnowClump', grounded=False, far=False)
def snow_clump(toy):
    """a ball of snow as tall as a hero, out of an avalanche"""
    snowball(toy, (0, 0, 0), 1.25, 3)
    for x, y, z, radius in ((0.8, -0.5, 0.5, 0.55), (-0.7, 0.6, 0.6, 0.6), (-0.4, -0.9, -0.4, 0.5), (0.6, 0.7, -0.6, 0.55)):
        snowball(toy, (x, y, z), radius, 2)
