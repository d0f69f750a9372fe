"""Snowglobe Valley's other streets: log cabins at dusk, houses of ice, and castles that were built in a snowball fight."""
from dataclasses import dataclass
from kit import colour
from workshop import FACING, SIDEWAYS, around, rectangle, spread, toy_model, travel
from workshop import palette as paint
from workshop.trimmings import bow, flag, parcel

from .facade import archway, cone_roof, door, gable_roof, porthole
from .folk import BEAR, BUNNY, CAT, neighbour
from .overhead import LINE_HEIGHT, line, sag
from .snowglobe import DEEP_ICE, ICE, PALE_ICE, SHADE, SNOW, snowball
from .townhouses import PANE, tall_window

LOG = 0.72
SMOKE = colour('C9BFEA', 0)


@dataclass
class Cabin:
    """What tells one cabin from the next."""
    storeys: int
    wood: str
    roof: str
    cloth: tuple
    lodger: object


def logs(toy, width, depth, storeys, wood):
    """Walls of round logs that cross at the corners; gives their height."""
    rows = 6 * storeys
    toy.block((width - 0.3, depth - 0.3, rows * LOG), (0, 0, rows * LOG / 2), paint.darker(wood, 0.2), light=0.8)
    for row in range(rows if toy.near else 0):
        shade = paint.mix(wood, paint.PALE_WOOD, 0.22 * (row % 3))
        toy.drum(LOG / 2, width + 1.1, (0, -depth / 2, (row + 0.5) * LOG), shade, 7, 0.05, turn=SIDEWAYS)
        for side in (-1, 1):
            toy.drum(LOG / 2, depth + 1.1, (side * width / 2, 0, (row + 1) * LOG), shade, 7, 0.05, turn=FACING)
    return rows * LOG


def smoking_chimney(toy, at):
    """A chimney of field stones, whose smoke rises."""
    x, y, z = at
    toy.box((1.5, 1.5, 5), (x, y, z), paint.GREY, 0.2, light=0.85)
    toy.box((1.9, 1.9, 0.6), (x, y, z + 2.4), SNOW, 0.2, light=0.95)
    for i, (drift, rise, size) in enumerate(((0, 0, 0.55), (0.7, 1.5, 0.85), (1.9, 3.1, 1.2))):
        after = ((0.7, 1.5), (1.2, 1.6), (1.5, 1.3))[i]
        with toy.part(f'Smoke{i}', (x + drift, y, z + 3.2 + rise), travel((0, 0, 0), (after[0], 0, after[1]))):
            for across, up, share in ((0, 0, 1), (0.7, 0.35, 0.7), (-0.6, 0.2, 0.65)):
                toy.ball(size * share, (size * across, 0, size * up), paint.fade(SMOKE, SNOW, -1, 0.6), 2, light=1)


@toy_model('Scenery/CabinRed', Cabin(1, 'B06A3C', 'D8442E', paint.RED, BEAR), reach=1.6, loop=5)
@toy_model('Scenery/CabinGreen', Cabin(2, '9C5E3A', '2F8E6A', paint.TEAL, BUNNY), reach=1.6, loop=5)
@toy_model('Scenery/CabinBlue', Cabin(1, 'C07E48', '3D62C8', paint.ORANGE, CAT), reach=1.6, loop=5)
def cabin(toy, style):
    """a log cabin with a smoking chimney, lower than the town's houses"""
    wood, roof = colour(style.wood, 0.1), colour(style.roof, 0.35)
    width, depth = 8.6, 6.4
    height = logs(toy, width, depth, style.storeys, wood)
    gable_roof(toy, width + 0.6, depth + 1.2, height, 5.4, roof, paint.mix(wood, paint.PALE_WOOD, 0.5))
    smoking_chimney(toy, (2.7, 0.8, height + 3.4))
    with toy.moved(y=-depth / 2 - 0.4):
        with toy.moved(-2.3, 0, 0.1, scale=1.25):
            door(toy, 0, style.cloth)
        tall_window(toy, 1.6, 1, style.cloth, paint.RED, width=2, height=2.4)
        if style.storeys > 1:
            for x in (-2.4, 2.4):
                tall_window(toy, x, 5.2, style.cloth, width=1.5, height=2.2)
            if toy.near:
                toy.box((3, 1.6, 0.9), (0, -0.7, 5), paint.PALE_WOOD, 0.12, light=0.92)
                with toy.moved(0, -0.8, 4.9):
                    neighbour(toy, style.lodger)
        with toy.moved(y=-0.25):
            porthole(toy, (0, 0, height + 1.7), 0.95, frame=paint.WHITE)
        toy.hoop(0.85, 0.25, (0.1, -0.2, height - 0.2), paint.LEAF, 12, 5, turn=FACING, light=0.95)
        with toy.moved(0.1, -0.4, height - 1.1):
            bow(toy, (0, 0, 0), 0.7, paint.RED)
    for side in (-1, 1):
        with toy.moved(side * (width / 2 + 0.4), rz=side * 90):
            for along in (-1.3, 1.5):
                toy.patch(rectangle(1.9, 2.1), (along, -0.02, 2.3), paint.WHITE)
                toy.patch(rectangle(1.5, 1.7), (along, -0.05, 2.3), PANE)
                toy.patch(rectangle(0.12, 1.7), (along, -0.08, 2.3), paint.WHITE)


# The outline of a sledge from the side, its front on the left, and of the board that curls up there.
SLEDGE_SIDE = [(-1.3, 0.62), (1.5, 0.62), (1.75, 0.9), (1.85, 1.55), (1.6, 1.5), (1.3, 1.12), (0.2, 0.98), (-0.9, 1.02), (-1.5, 1.3),
               (-1.7, 1.55), (-2, 1.8), (-2.2, 1.5), (-2.15, 1.2), (-1.8, 0.82)]
SLEDGE_FRONT = [(-1.2, 0.66), (-1.2, 0.8), (-1.7, 0.94), (-1.97, 1.24), (-2.03, 1.45), (-1.95, 1.7), (-2.08, 1.75), (-2.17, 1.45), (-2.09, 1.18),
                (-1.76, 0.82)]


@toy_model('Scenery/GiftSledge')
def gift_sledge(toy):
    """a sledge with parcels"""
    for side in (-1, 1):
        toy.pipe([(side * 0.78, 2, 0.14), (side * 0.78, -1.5, 0.14), (side * 0.78, -2.4, 0.45), (side * 0.78, -2.7, 1.1),
                  (side * 0.78, -2.4, 1.5)], 0.11, paint.YELLOW, 6, light=0.95)
        toy.slab(SLEDGE_SIDE, 0.14, (side * 0.78, 0, 0), paint.RED, turn=(0, 0, 90), light=0.95)
        for y in (-1, 1.1):
            toy.rod((side * 0.78, y, 0.14), (side * 0.78, y, 0.7), 0.09, paint.YELLOW, light=0.95)
    toy.slab(SLEDGE_FRONT, 1.5, (0, 0, 0), paint.RED, turn=(0, 0, 90), light=0.95)
    toy.block((1.5, 0.14, 0.7), (0, 1.62, 1), paint.RED, light=0.95)
    toy.block((1.5, 2.9, 0.14), (0, 0.15, 0.7), paint.PALE_WOOD, light=0.9)
    for x, y, size, wrapping, ribbon in ((-0.12, 0.8, 1.2, paint.TEAL, paint.YELLOW), (0.15, -0.5, 1, paint.PINK, paint.WHITE)):
        with toy.moved(x, y, 0.77, rz=x * 30):
            parcel(toy, size, wrapping, ribbon)
            bow(toy, (0, 0, size * 0.8), size * 0.5, ribbon)


@dataclass
class IceHouse:
    """What tells one house of ice from the next; the top is a function of this file."""
    storeys: int
    deep: str
    trim: tuple
    top: object


def onion(toy, radius, height, trim):
    """A swollen roof with a point."""
    profile = [(0.86, 0), (1.12, 0.18), (1.16, 0.4), (0.86, 0.72), (0.36, 1), (0.1, 1.35), (0, 1.7)]
    toy.turned([(r * radius, height + z * radius * 1.25) for r, z in profile], (0, 0, 0), paint.gores((trim, SNOW), 12), 12, light=0.95)
    toy.ball(0.5, (0, 0, height + radius * 2.15), paint.GOLD, 2, light=1)


def crystals(toy, radius, height, trim):
    """A crown of ice crystals."""
    ice = paint.fade(trim, PALE_ICE, 0, 5)
    toy.turned([(radius * 0.5, -0.4), (radius * 0.56, 3), (0, 7)], (0, 0, height), ice, 6, faceted=True, light=0.95)
    for _, angle in around(6):
        with toy.moved(0, 0, height, rz=angle):
            toy.turned([(0.75, -0.6), (0.85, 1.5), (0, 4)], (0, -radius * 0.72, 0), ice, 5, turn=(14, 0, 0), faceted=True, light=0.95)


def dome(toy, radius, height, trim):
    """A cap of snow with a flag."""
    toy.turned([(radius * 1.1, -0.3), (radius * 1.1, 0.4), (radius * 0.85, 1.9), (radius * 0.4, 2.9), (0, 3.1)], (0, 0, height),
               paint.fade(SHADE, SNOW, -0.4, 1), 14, light=0.95)
    flag(toy, (0, 0, height + 2.9), 3, trim)


@toy_model('Scenery/IceHouseRose', IceHouse(3, '6C5CD8', colour('FF8FC0', 0.6), onion), reach=1.8)
@toy_model('Scenery/IceHouseMint', IceHouse(2, '2F9EB8', colour('5FE8D0', 0.8), crystals), reach=1.8)
@toy_model('Scenery/IceHouseBlue', IceHouse(3, '3E78E0', colour('FFD85A', 0.6), dome), reach=1.8)
def ice_house(toy, style):
    """a round house of ice blocks, lit from within"""
    deep, radius = colour(style.deep, 0.85), 4.4
    snowball(toy, (0, 0, -0.3), (radius + 1.3, radius + 1, 1.3), 3)
    for storey in range(style.storeys):
        low, size = 4.5 * storey, radius - 0.55 * storey
        rows = [paint.mix(deep, PALE_ICE, share) for share in (0.3, 0.5, 0.4)]
        toy.turned([(size + 0.1, low + 1.5 * i) for i in range(4)], (0, 0, 0), paint.bands(rows, 1.5, low), 10, faceted=True, light=0.95)
        toy.hoop(size + 0.25, 0.34, (0, 0, low + 4.5), SNOW, 16, 5, light=0.95)
        for i, angle in enumerate((-68, 0, 68)):
            with toy.moved(rz=angle), toy.moved(y=-size * 0.98):
                if storey == 0 and i == 1:
                    toy.slab(archway(3, 3.9), 0.9, (0, 0, 0), SNOW, light=0.95)
                    with toy.glowing():
                        toy.patch(archway(2, 3.2), (0, -0.47, 0), paint.fade(paint.ORANGE, paint.LAMPLIGHT, 0, 2.6))
                else:
                    toy.slab(archway(1.9, 2.7), 0.4, (0, 0, low + 1), SNOW, light=0.95)
                    with toy.glowing():
                        toy.patch(archway(1.3, 2.2), (0, -0.23, low + 1.1), paint.fade(paint.ORANGE, paint.LAMPLIGHT, low + 0.6, low + 2.6))
    top, size = 4.5 * style.storeys, radius - 0.55 * (style.storeys - 1)
    for i, angle in around(10 if toy.near else 0):
        with toy.moved(0, 0, top - 0.1, rz=angle):
            toy.turned([(0, -1.5 - 0.6 * (i % 3)), (0.28, 0)], (0, -size * 1.12, 0), PALE_ICE, 4, light=1)
    style.top(toy, size, top, style.trim)


@toy_model('Scenery/IceLamp')
def ice_lamp(toy):
    """a street lamp: a light frozen into a crystal"""
    snowball(toy, (0, 0, 0), (0.8, 0.8, 0.4), 2)
    toy.turned([(0.3, 0), (0.2, 3.6), (0.55, 3.9)], (0, 0, 0), paint.fade(DEEP_ICE, ICE, 0, 3.6), 6, faceted=True, light=0.95)
    with toy.glowing():
        toy.turned([(0.35, 3.9), (0.75, 4.7), (0, 6.1)], (0, 0, 0), paint.fade(paint.LAMPLIGHT, PALE_ICE, 4.2, 5.8), 6,
                   faceted=True, light=1)


@toy_model('Scenery/IcicleLine', grounded=False, far=False, loop=3.2)
def icicle_line(toy):
    """spans a street of tall houses: icicles, with lights between them"""
    with toy.moved(z=LINE_HEIGHT):
        line(toy)
        for i, x in spread(17, 20):
            if i % 4 == 2:
                with toy.glowing():
                    toy.ball(0.42, (x, 0, sag(x) - 0.5), (paint.LAMPLIGHT, paint.PINK, paint.MINT)[i // 4 % 3], 2, light=1)
            else:
                toy.turned([(0, -1.3 - 0.7 * (i * 5 % 3)), (0.26, 0)], (x, 0, sag(x)), paint.fade(PALE_ICE, ICE, -2, 0), 4, light=1)


@toy_model('Scenery/SnowFort', paint.RED, '8CB8F4', True, reach=1.8)
@toy_model('Scenery/SnowKeep', paint.TEAL, 'FFA8C8', False, reach=1.8)
def snow_fort(toy, cloth, syrup, is_wide):
    """a castle of snow, whose defenders have snowballs in store"""
    blocks = paint.bands((SNOW, colour(syrup, 0.25)), 1.6)
    towers = ((-3.9, -0.6, 2.1, 9), (3.9, -0.6, 2.1, 11.5)) if is_wide else ((0, 0.6, 3.1, 15),)
    toy.block((11, 3.4, 6.6), (0, 0.4, 3.3), paint.fade(SHADE, SNOW, -3.3, 1), light=0.9)
    for i, x in spread(5, 10.6):
        if is_wide and i == 2:
            toy.block((2, 0.5, 0.9), (x, -1.05, 6.8), SNOW, light=0.95)
            with toy.moved(x, -0.2, 6.6), toy.whole():
                neighbour(toy, BUNNY)
        else:
            toy.block((1.2, 3.6, 1.2), (x, 0.4, 7.1), SNOW, light=0.95)
    for x, y, radius, height in towers:
        courses = [(radius, 1.6 * i) for i in range(1, int(height / 1.6))]
        toy.turned([(radius * 1.15, -0.5), *courses, (radius, height - 1), (radius * 1.3, height)], (x, y, 0), blocks, 12, light=0.92)
        for _, angle in around(7):
            with toy.moved(x, y, height, rz=angle):
                toy.block((radius * 0.55, 0.7, 1.3), (0, -radius * 1.1, 0.4), SNOW, light=0.95)
        with toy.moved(x, y):
            rise = radius * 2.6  # so steep that snow slides off, and doesn't lie in blotches
            cone_roof(toy, radius * 1.05, rise, height + 0.2, cloth, 12)
            flag(toy, (0, 0, height + rise), 2.6, paint.YELLOW)
            for level in range(1, int(height / 4)):
                toy.patch(archway(0.9, 1.7), (0, -radius - 0.06, level * 3.8), paint.NAVY)
    with toy.moved(y=0 if is_wide else -1.1):
        toy.slab(archway(3.4, 4.4), 0.6 if is_wide else 1.2, (0, -1.6, 0), colour('9FBDF0', 0.3), light=0.95)
        front = -1.93 if is_wide else -2.23
        toy.patch(archway(2.6, 3.9), (0, front, 0), paint.WOOD)
        for x in (-0.65, 0, 0.65):
            toy.patch(rectangle(0.1, 3.2), (x, front - 0.03, 1.7), paint.DARK_WOOD)
    if not is_wide:
        toy.box((3.2, 2.2, 0.5), (0, -3, 4.7), SNOW, 0.12, light=0.92)
        with toy.moved(0, -3.3, 4.95), toy.whole():
            neighbour(toy, CAT)
    for i, (x, z) in enumerate(((0, 0), (1.1, 0), (2.2, 0), (0.55, 0.9), (1.65, 0.9), (1.1, 1.8))):
        snowball(toy, (x - 5.2, -2.6, 0.5 + z), 0.62, 2)


@toy_model('Scenery/SnowWall')
def snow_wall(toy):
    """a low wall of snow blocks"""
    for i, x in spread(4, 6):
        toy.box((1.46, 0.9, 0.95), (x, 0, 0.42), (SNOW, colour('D2E0FC', 0.25))[i % 2], 0.14, light=0.92)
    for i, x in spread(2, 6):
        toy.box((1.5, 0.8, 0.8), (x, 0, 1.25), (colour('D2E0FC', 0.25), SNOW)[i % 2], 0.14, light=0.95)
