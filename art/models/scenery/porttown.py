"""Windy Harbour's other streets: houses under upturned boats, shells to live in, and a row of beacons."""
from dataclasses import dataclass

from kit import colour
from workshop import around, toy_model
from workshop import palette as paint
from workshop.trimmings import flag, life_ring

from .facade import PANE, archway, cone_roof, door, porthole, round_windows
from .folk import BEAR, BUNNY, CAT, neighbour

PEARL = colour('FFF1E6', 0.6)

# Of a shell's lower rooms: where in degrees, and with which radius.
ROOM_WINDOWS = {0: ((-66, 66), 0.95), 1: ((-60, 0, 60), 0.85), 2: ((-40, 40), 0.65)}


def keel(width, height):
    """The outline of a boat that lies on its rim, seen from its bow."""
    right = [(width / 2 * (1 - share ** 2.2), height * share) for share in (0, 0.25, 0.45, 0.62, 0.78, 0.9)]
    return [*right, (0, height), *((-x, z) for x, z in reversed(right))]


@toy_model('Scenery/BoatHouseRed', 'E8503A', 'FFD04A', reach=1.8)
@toy_model('Scenery/BoatHouseNavy', '2F58B8', 'FF8A5C', reach=1.8)
@toy_model('Scenery/BoatHouseMint', '2DA890', 'FF8FB8', reach=1.8)
def boat_house(toy, coat, trim):
    """a house whose roof was a boat; its mast still has a flag"""
    coat, trim = colour(coat, 0.4), colour(trim, 0.4)
    toy.body((8.4, 6.2, 5), (0, 0, 2.5), paint.fade(paint.darker(paint.PALE_WOOD, 0.2), paint.PALE_WOOD, -2.5, 1), 0.2, 2)
    planks = paint.bands((coat, paint.lighter(coat, 0.14)), 1.3, 4.6)
    for depth, share in ((7.4, 1), (4.4, 1.05)):
        toy.slab([(x * share, z * share) for x, z in keel(9.6, 12.4)], depth, (0, 0, 4.7), coat if share > 1 else planks, light=0.92)
    toy.box((10.4, 7.9, 0.6), (0, 0, 4.7), paint.WHITE, 0.15, light=0.95)
    with toy.moved(y=-3.75):
        for z, size in ((6.2, 1.15), (10.4, 0.95)):
            porthole(toy, (0, 0, z + 1), size, frame=trim)
        if toy.near:
            for x in (-2.7, 2.7):
                life_ring(toy, (x, -0.2, 6.9), 0.85)
    with toy.moved(y=-3.15):
        with toy.moved(-2, 0, 0.1, scale=1.3):
            door(toy, 0, trim)
        porthole(toy, (1.9, 0, 2.8), 1.15, frame=paint.WHITE)
    for side in (-1, 1):
        with toy.moved(side * 4.25, rz=side * 90):
            for x in (-1.5, 1.5):
                porthole(toy, (x, 0, 2.8), 0.9)
    toy.rod((0, 0, 16.5), (0, 0, 19.4), 0.25, paint.PALE_WOOD)
    flag(toy, (0, 0, 18), 3.4, trim)


@toy_model('Scenery/ShellRose', 'FF8FA8', 'FFD9C8', 0, reach=1.8)
@toy_model('Scenery/ShellLilac', '9A7CE8', 'E8DCFF', 1, reach=1.8)
@toy_model('Scenery/ShellSun', 'FF9F4A', 'FFEBB8', 0, reach=1.8)
def shell(toy, coat, trim, lean):
    """a sea shell with a door; the higher, the narrower its rooms"""
    coat, trim = colour(coat, 0.6), colour(trim, 0.6)
    toy.turned([(5.6, -0.4), (5.4, 0.5), (4.2, 0.9)], (0, 0, 0), paint.SAND, 16, light=0.9)
    low, radius = 0.4, 4.9
    for turn in range(7):
        height = radius * 0.95
        angles, window = ROOM_WINDOWS.get(turn, ((), 0))
        with toy.moved((0.25, -0.25)[turn % 2] * (1 + lean), 0, low, ry=(3, -3)[turn % 2]):
            toy.turned([(radius * 0.84, 0), (radius, height * 0.35), (radius * 0.97, height * 0.65), (radius * 0.74, height * 1.08)], (0, 0, 0),
                       paint.fade(coat, trim, 0, height), 16, light=0.93)
            for angle in angles:
                with toy.moved(rz=angle), toy.moved(0, -radius, height / 2, rx=4):
                    porthole(toy, (0, 0, 0), window, PANE, PEARL, 0.6)
        low, radius = low + height * 0.86, radius * 0.78
    toy.ball(1, (0, 0, low + 0.6), PEARL, 3, light=1)
    with toy.moved(y=-4.9):
        toy.slab(archway(3.4, 4.3), 1.9, (0, 0.8, 0.3), PEARL, light=0.95)
        with toy.moved(0, -0.2, 0.3, scale=1.3):
            door(toy, 0, coat)
    for _, angle in around(5 if toy.near else 0, 36):
        with toy.moved(rz=angle):
            toy.ball((0.7, 0.6, 0.45), (0, -5.6, 0.2), (PEARL, coat)[int(angle) % 2], 2, light=0.95)


@toy_model('Scenery/BeaconRed', 'F0503C', 15, BEAR, reach=1.8)
@toy_model('Scenery/BeaconBlue', '2F6FD8', 12, CAT, reach=1.8)
@toy_model('Scenery/BeaconTeal', '1F9E9A', 13.5, BUNNY, reach=1.8)
def beacon(toy, coat, height, lodger):
    """a lighthouse that is a dwelling-house, too"""
    coat = colour(coat, 0.4)
    toy.body((9, 6.4, 4.6), (0, 0, 2.3), paint.fade(paint.darker(paint.CREAM, 0.15), paint.CREAM, -2.3, 1), 0.25, 2)
    toy.box((9.8, 7.2, 0.7), (0, 0, 4.7), coat, 0.2, light=0.95)
    steps = int(height / 1.5) + 1
    toy.turned([(3.5 - 1.1 * i / steps, 4.8 + 1.5 * i) for i in range(steps)], (0, 0, 0), paint.bands((coat, coat, paint.WHITE, paint.WHITE), 1.5, 4.8), 16,
               light=0.93)
    top = 4.8 + 1.5 * (steps - 1)
    toy.turned([(2.4, -0.6), (3.4, 0), (3.4, 0.5), (1.7, 0.5)], (0, 0, top), paint.WHITE, 16, light=0.95)
    with toy.glowing():
        toy.turned([(1.7, 0.5), (1.7, 2.8)], (0, 0, top), paint.LAMPLIGHT, 10, light=1)
    cone_roof(toy, 2.5, 2.9, top + 2.7, coat, 14)
    with toy.moved(y=-3.25):
        with toy.moved(-2.6, 0, 0.1, scale=1.25):
            door(toy, 0, coat)
        for x in (0.4, 2.9):
            porthole(toy, (x, 0, 2.6), 0.85, frame=coat)
    for z, angles, width in ((6.6, (-70, 0, 70), 1.1), (11, (-40, 40), 1)):
        round_windows(toy, 3.5 - 1.1 * (z - 4.8) / (1.5 * steps), z, angles, paint.WHITE, width, lean=-4)
    if toy.near:
        with toy.moved(2.6, -2.4, 4.9):
            neighbour(toy, lodger)
