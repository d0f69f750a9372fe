"""The tall houses that wall the town's streets. A runner sees them at a flat angle, so they live by what sticks out of them."""
from dataclasses import dataclass

from kit import colour
from workshop import FACING, arc, around, rectangle, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import awning, flag, life_ring

from .facade import archway, chimney, cone_roof, door, gable_roof, porthole
from .folk import BEAR, BUNNY, CAT, neighbour

WIDTH = 8
DEPTH = 6
SHOP = 4.6
STOREY = 3.3

# Each storey stands this much further out than the one below.
JETTY = 0.3
DEEP_GLASS = colour('2F6FD0', 1)
PANE = paint.fade(colour('9BE6FF', 1), DEEP_GLASS, 0, 2.2)

# Not quite glossy enough to be lit at night.
DARK_PANE = paint.fade(colour('7FD3F2', 0.9), colour('2F6FD0', 0.9), 0, 2.2)


@dataclass
class Style:
    """What tells one house from the next; top and sign are functions of this file."""
    storeys: int
    wall: str
    shop: str
    roof: str
    cloth: tuple
    top: object
    sign: object = None
    lodger: object = None


def tall_window(toy, x, z, shutters=None, flowers=None, pane=PANE, width=1.25, height=2):
    """A round-topped window that stands on z."""
    with toy.moved(x, 0, z):
        if toy.near:
            toy.slab(archway(width + 0.4, height + 0.3), 0.3, (0, 0, -0.1), paint.WHITE, light=0.92)
            toy.patch(archway(width, height), (0, -0.17, 0), pane)
            toy.patch(rectangle(width, 0.09), (0, -0.2, height * 0.6), paint.WHITE)
        else:
            toy.patch(_plain_arch(width + 0.4, height + 0.35), (0, -0.08, -0.15), paint.WHITE)
            toy.patch(_plain_arch(width, height), (0, -0.14, 0), pane)
        toy.patch(rectangle(0.1, height), (0, -0.2, height / 2), paint.WHITE)
        for side in (-1, 1) if shutters else ():
            at = (side * (width / 2 + 0.45), -0.08, height * 0.42)
            if toy.near:
                toy.block((0.5, 0.16, height * 0.9), at, shutters, turn=(0, 0, -side * 14))
            else:
                toy.patch(rectangle(0.5, height * 0.9), at, shutters)
        if flowers:
            toy.block((width + 0.5, 0.6, 0.4), (0, -0.35, -0.2), paint.WOOD if toy.near else flowers)
            for i, across in spread(4, width + 0.6):
                toy.ball((0.32, 0.3, 0.27), (across, -0.45, 0.1), (flowers, paint.GREEN)[i % 2], light=0.9)


def flat_window(toy, x, z, width, height):
    """For walls that are seen in passing."""
    for out, size, paintwork in ((0.03, 0.3, paint.WHITE), (0.06, 0, PANE)):
        toy.patch(archway(width + size, height + size), (x, -out, z - size / 2), paintwork)
    toy.patch(rectangle(0.1, height), (x, -0.09, z + height / 2), paint.WHITE)
    toy.patch(rectangle(width, 0.09), (x, -0.09, z + height * 0.6), paint.WHITE)


def _plain_arch(width, height):
    return [(x, z + height - width / 2) for x, z in arc(width / 2, 0, 180, 3)] + [(-width / 2, 0), (width / 2, 0)]


def shop_front(toy, style):
    """A door, and a wide window under a deep awning."""
    paintwork = colour(style.shop, 0.3)
    toy.block((WIDTH, DEPTH, 1.1), (0, 0, -0.55), paint.darker(paintwork, 0.3), light=0.9)
    toy.block((2.3, 0.9, 1), (-2.6, -DEPTH / 2 - 0.4, -0.5), paint.STONE, light=0.95)
    toy.body((WIDTH, DEPTH, SHOP), (0, 0, SHOP / 2), paint.fade(paint.darker(paintwork, 0.3), paintwork, -SHOP / 2, 0), cuts=2)
    with toy.moved(y=-DEPTH / 2):
        with toy.moved(-2.6, -0.05, scale=1.15):
            door(toy, 0, style.cloth)
        for x in (0, 2.3):
            tall_window(toy, x, 0.9, width=1.7, height=2.5, flowers=paint.PINK if toy.near else None)
        awning(toy, WIDTH - 0.6, 1.9, (0, 0, SHOP - 0.1), style.cloth, 9 if toy.near else 5)
    for side in (-1, 1):
        with toy.moved(side * WIDTH / 2, rz=side * 90):
            for x in (-1.5, 1.5):
                flat_window(toy, x, 1.1, 1.5, 2.1)


def bay(toy, x, roof):
    """A round bay window with a little roof."""
    with toy.moved(x, -0.1):
        toy.turned([(0.3, -0.6), (1.45, 0.3), (1.45, 0.8)], (0, 0, 0), paint.WHITE, 8, light=0.85)
        toy.turned([(1.3, 0.8), (1.3, 2.6)], (0, 0, 0), paint.fade(paint.GLASS, DEEP_GLASS, 0.8, 2.8), 8, light=1)
        for _, angle in around(8) if toy.near else ():
            with toy.moved(rz=angle):
                toy.block((0.2, 0.2, 1.9), (1.3, 0, 1.7), paint.WHITE, light=0.95)
        toy.turned([(1.4, 2.5), (1.7, 2.6), (0.9, 3.2), (0, 3.6)], (0, 0, 0), roof, 8, light=0.9)


def balcony(toy, x, style):
    """A balcony, from which the lodger waves."""
    with toy.moved(x):
        tall_window(toy, 0, 0.3, width=1.5, height=2.5)
        toy.box((3.3, 1.7, 0.3), (0, -0.8, 0.1), paint.WHITE, 0.1, light=0.9)
        toy.box((3.2, 1.6, 0.75), (0, -0.8, 0.6), style.cloth, 0.15, light=0.9)
        toy.box((3.4, 1.8, 0.18), (0, -0.8, 1.05), paint.WHITE, light=0.95)
        if toy.near:
            with toy.moved(0, -1, 0.5, scale=0.95):
                neighbour(toy, style.lodger)


def pointed(toy, width, depth, height, wall, roof):
    """A steep gable."""
    gable_roof(toy, width, depth, height, 4.6, roof, wall)
    porthole(toy, (0, -depth / 2, height + 1.6), 0.65)
    if toy.near:
        chimney(toy, (2.2, 1, height + 3.2))


def bell(toy, width, depth, height, wall, roof):
    """A gable with round shoulders, before a roof."""
    half = width / 2
    shoulder = [(half + x, 2.2 + z) for x, z in arc((half - 1.9, 1.7), 270, 180, 4)]
    right = [(half, 0), *shoulder, *((x, 3 + z) for x, z in arc(1.9, 0, 75, 3))]
    outline = right + [(-x, z) for x, z in reversed(right)]
    toy.slab(outline, 0.7, (0, 0.3 - depth / 2, height), wall, light=0.95)
    toy.slab([(x * 1.07, z * 1.09) for x, z in outline], 0.5, (0, 0.45 - depth / 2, height), paint.WHITE, light=0.95)
    toy.slab([(-half, 0), (half, 0), (1, 3.3), (-1, 3.3)], depth - 0.8, (0, 0.5, height), roof, light=0.9)
    toy.ball(0.5, (0, 0.4 - depth / 2, height + 5.7), paint.GOLD, light=1)
    with toy.moved(y=-depth / 2 - 0.05):
        tall_window(toy, 0, height + 1.2, flowers=paint.RED)


def turreted(toy, width, depth, height, wall, roof):
    """A hipped roof with a turret on the street."""
    with toy.moved(z=height, scale=(width / depth, 1, 1)):
        toy.turned([(depth * 0.8, 0), (depth * 0.8, 0.3), (depth * 0.55, 2.4), (0, 3.3)], (0, 0, 0),
                   paint.fade(roof, paint.lighter(roof, 0.3), 0, 3.3), 4, turn=(0, 0, 45), faceted=True, light=0.9)
    with toy.moved(0, 0.7 - depth / 2, height):
        toy.turned([(1.2, -0.6), (1.9, 0.2), (1.9, 2.9)], (0, 0, 0), wall, 12, light=0.85)
        cone_roof(toy, 2.6, 4.4, 2.8, roof, 14)
        flag(toy, (0, 0, 6.9), 1.6, paint.YELLOW)
        for angle in (-55, 0, 55):
            with toy.moved(rz=angle), toy.moved(y=-1.85):
                tall_window(toy, 0, 0.8, width=0.8, height=1.5)


def doughnut(toy):
    """A doughnut. Signs are 3 across, and hang by their middle."""
    toy.hoop(0.95, 0.55, (0, 0, 0), paint.PALE_WOOD, 14, 8, turn=FACING, light=0.9)
    for side in (-1, 1):
        toy.hoop(0.95, 0.47, (0, side * 0.17, 0), paint.PINK, 14, 8, turn=FACING, light=0.95)
        for i, angle in around(9) if toy.near else ():
            with toy.moved(ry=angle):
                sugar = (paint.WHITE, paint.YELLOW, paint.SKY)[i % 3]
                toy.block((0.3, 0.1, 0.1), (0, side * 0.63, 0.95), sugar, turn=(0, i * 50, 0), light=1)


def cornet(toy):
    """An ice cream."""
    toy.turned([(0, -2), (0.8, 0), (0.85, 0.15)], (0, 0, 0), paint.PALE_WOOD, 10, light=0.9)
    toy.ball((0.98, 0.98, 0.75), (0, 0, 0.5), paint.MINT, 3, light=0.9)
    toy.ball((0.8, 0.8, 0.65), (0, 0, 1.3), paint.ROSE, 3, light=0.9)


def fish(toy):
    """A fish."""
    toy.ball((1.1, 0.4, 0.72), (0.2, 0, 0), paint.ORANGE, 4, light=0.95)
    toy.slab([(-0.7, 0), (-1.6, 0.75), (-1.35, 0), (-1.6, -0.75)], 0.3, (0, 0, 0), paint.YELLOW, light=1)
    for side in (-1, 1):
        toy.ball((0.2, 0.1, 0.24), (0.7, side * 0.36, 0.18), paint.WHITE, 2, light=1)
        toy.ball((0.1, 0.1, 0.13), (0.73, side * 0.42, 0.18), paint.INK, 2, light=1)
        for x in (-0.25, 0.2):
            toy.block((0.14, 0.06, 0.9), (x, side * 0.39, 0), paint.WHITE, light=1)


def belt(toy):
    """A life belt."""
    life_ring(toy, (0, 0, 0), 1.05)


@toy_model('Scenery/GingerRose', Style(3, 'C97F42', 'FFF0D8', 'FF9CBE', paint.PINK, bell, doughnut), reach=1.6)
@toy_model('Scenery/GingerMint', Style(2, 'E0A25C', '7A4426', '8FE3C4', paint.TEAL, turreted, cornet), reach=1.6)
@toy_model('Scenery/GingerCream', Style(3, 'A8623A', 'FFD98A', 'FFF3DC', paint.ORANGE, pointed, lodger=BUNNY), reach=1.6)
@toy_model('Scenery/PortBlue', Style(3, '4FA3E8', 'FFF4E2', 'E8503A', paint.RED, pointed, fish), reach=1.6)
@toy_model('Scenery/PortWhite', Style(2, 'FFF1DC', '2F6FC4', '2458B4', paint.BLUE, turreted, belt), reach=1.6)
@toy_model('Scenery/PortCoral', Style(2, 'FF7A5C', 'FFF1DC', '1C7F9E', paint.TEAL, bell, lodger=CAT), reach=1.6)
@toy_model('Scenery/PortSand', Style(3, 'FFD98A', '16948C', '1C5CB0', paint.ORANGE, pointed, lodger=BEAR), reach=1.6)
@toy_model('Scenery/TownCoral', Style(3, 'FF8468', '1F9E9A', '2C5FC4', paint.TEAL, pointed, lodger=BUNNY), reach=1.6)
@toy_model('Scenery/TownButter', Style(2, 'FFD056', 'E0604A', 'E8503A', paint.RED, turreted, doughnut), reach=1.6)
@toy_model('Scenery/TownSky', Style(3, '62C4F5', '2F58B8', 'F07A32', paint.ORANGE, bell, lodger=BEAR), reach=1.6)
@toy_model('Scenery/TownRose', Style(2, 'FF9DBB', '8A4FC0', '6A48C8', paint.PINK, pointed, cornet), reach=1.6)
@toy_model('Scenery/TownMint', Style(2, '6FDDB0', 'F08A3C', 'E8503A', paint.YELLOW, bell, lodger=CAT), reach=1.6)
@toy_model('Scenery/TownCream', Style(3, 'FFB766', 'C8503C', '1FA89C', paint.BLUE, turreted), reach=1.6)
def townhouse(toy, style):
    """a tall house with a shop, for the front row; a sign or a balcony hangs over the pavement"""
    wall, roof = colour(style.wall, 0.1), colour(style.roof, 0.4)
    shop_front(toy, style)
    for storey in range(style.storeys):
        out = JETTY * (storey + 1)
        width, depth, floor = WIDTH + out * 0.5, DEPTH + out, SHOP + STOREY * storey
        with toy.moved(0, -out / 2, floor):
            toy.body((width, depth, STOREY), (0, 0, STOREY / 2), paint.fade(wall, paint.darker(wall, 0.1), 0.4, STOREY / 2),
                     cuts=2)
            toy.box((width + 0.3, depth + 0.3, 0.34), (0, 0, 0.05), paint.lighter(wall, 0.45), 0.12, light=0.9)
            with toy.moved(y=-depth / 2):
                _storey_front(toy, style, storey, wall, roof)
            for side in (-1, 1):
                with toy.moved(side * width / 2, rz=side * 90):
                    tall_window(toy, -side * 1.3, 0.75, pane=(PANE, DARK_PANE)[storey % 2])
    with toy.moved(y=-out / 2):
        toy.box((width + 0.5, depth + 0.5, 0.36), (0, 0, floor + STOREY), paint.WHITE, 0.12, light=0.9)
        style.top(toy, width, depth, floor + STOREY, wall, roof)
    if style.sign:
        with toy.moved(0, -DEPTH / 2, SHOP + 3.9):
            toy.rod((0, 0, 0), (0, -3, 0), 0.09, paint.NAVY)
            with toy.whole():
                toy.rod((0, -2.2, 0), (0, -2.2, -0.8), 0.06, paint.NAVY)
            with toy.moved(0, -2.2, -1.6, rz=90, scale=0.8):
                style.sign(toy)


def _storey_front(toy, style, storey, wall, roof):
    if storey == 0:
        for x in (-2.4, 2.4):
            tall_window(toy, x, 0.85, paint.darker(wall, 0.3), (paint.RED, paint.YELLOW)[x > 0])
    elif storey == 1:
        tall_window(toy, -2.4, 0.85, paint.darker(wall, 0.3), pane=DARK_PANE if style.lodger else PANE)
        if style.lodger:
            balcony(toy, 1.9, style)
        else:
            bay(toy, 2.1, roof)
    else:
        for i, x in spread(3, WIDTH - 0.6):
            tall_window(toy, x, 0.85, flowers=paint.PINK if i == 1 else None, pane=(PANE, PANE, DARK_PANE)[i])
