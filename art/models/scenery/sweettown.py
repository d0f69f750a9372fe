"""Biscuit Canyon's other streets: ice creams in their cups, towers of teacups, and bars of chocolate in bright paper."""
from kit import colour
from workshop import rectangle, toy_model
from workshop import palette as paint

from .facade import archway, door, porthole, round_windows

CREAM = colour('FFF3E0', 0.4)
COCOA = colour('6E3F2A', 0.5)
MILK_CHOCOLATE = colour('9A5B38', 0.5)


@toy_model('Scenery/SundaeBerry', '5AC8E8', ('FF6E9C', 'FFE9C8', 'B07CE8'), reach=1.8)
@toy_model('Scenery/SundaeMint', 'FF8FB8', ('7CE0BC', '8A5A3C', 'FFF0D8'), reach=1.8)
@toy_model('Scenery/SundaePeach', '7C8CF0', ('FFB070', 'FF7C8C', 'FFE58A'), reach=1.8)
def sundae(toy, cup, scoops):
    """an ice cream in a paper cup, as tall as a house"""
    cup, stripe = colour(cup, 0.3), 360 / 14
    toy.turned([(4.8, 0), (4.9, 0.6), (3.7, 0.8), (4.84, 8.4), (4.9, 8.8)], (0, 0, 0), paint.gores((cup, CREAM), 14), 14, light=0.93)
    toy.hoop(5, 0.45, (0, 0, 8.9), CREAM, 18, 5, light=0.95)
    for (x, y, z, size), flavour in zip(((-2, 0.3, 10.4, 3.3), (2.1, -0.1, 10.6, 3.2), (0.1, 0, 14.4, 3.1)), scoops):
        toy.ball((size, size, size * 0.92), (x, y, z), colour(flavour, 0.25), 4, light=0.92)
        if toy.near:
            toy.hoop(size * 0.93, 0.5, (x, y, z - size * 0.42), paint.lighter(colour(flavour, 0.25), 0.15), 14, 5, light=0.92)
    toy.ball(0.95, (0.1, 0, 18), paint.RED, 3, light=1)
    toy.pipe([(0.1, 0, 18.7), (0.5, 0, 19.6), (1.2, 0, 20.2)], 0.1, paint.LEAF, 4)
    toy.rod((-2.2, 0.4, 12), (-4.2, 0.4, 19), 0.62, paint.PALE_WOOD)
    with toy.moved(0, -4.1, 0.4, rx=8), toy.moved(scale=1.35):
        door(toy, 0, cup)
    round_windows(toy, 3.95, 3.2, (-2 * stripe, 2 * stripe), CREAM, lean=8.5)
    round_windows(toy, 4.3, 5.6, (-stripe, stripe), CREAM, 1.2, 8.5)


@toy_model('Scenery/TeacupsRose', ('FF8FB0', 'FFF3E0', '7CC8E8'), reach=1.8)
@toy_model('Scenery/TeacupsMint', ('6CD0B4', 'FFD98A', 'FFF3E0'), reach=1.8)
@toy_model('Scenery/TeacupsBlue', ('5A8CE0', 'FFF3E0', 'FF9F7A'), reach=1.8)
def teacups(toy, coats):
    """three teacups on top of each other, and cocoa in the highest"""
    low = 0
    for level, coat in enumerate(coats):
        size, paintwork = 1 - 0.13 * level, colour(coat, 0.7)
        with toy.moved((0, 0.35, -0.3)[level], 0, low, scale=size):
            toy.turned([(2.6, 0), (5.2, 0.7), (5.3, 1), (2.8, 0.6)], (0, 0, 0), paint.lighter(paintwork, 0.3), 18, light=0.95)
            toy.turned([(2.4, 0.5), (2.7, 1), (4, 2.6), (4.5, 4.8), (4.6, 6.6), (4.3, 6.6)], (0, 0, 0), paintwork, 24, light=0.93)
            toy.hoop(4.5, 0.28, (0, 0, 5.5), paint.GOLD, 18, 4, light=0.97)
            side = (1, -1)[level % 2]
            toy.pipe([(side * 4.2, -0.6, 5.4), (side * 6.1, -0.9, 5.2), (side * 5.9, -0.9, 2.9), (side * 3.9, -0.6, 2.5)], 0.42, paintwork, 10, 6)
            if level:
                round_windows(toy, 4.1, 2.9, (-50, 0, 50), CREAM, 1.3, 10)
            else:
                with toy.moved(0, -4.3, 0.8, rx=6), toy.moved(scale=1.4):
                    door(toy, 0, paint.RED)
                round_windows(toy, 4.1, 2.9, (-60, 60), CREAM, 1.3, 10)
        low += 6.3 * size
    toy.turned([(3.2, 0), (2.2, 0.35), (0, 0.5)], (-0.3, 0, low - 0.3), COCOA, 14, light=0.95)
    for x, y, size in ((-1.3, -0.6, 0.9), (0.6, 0.3, 1), (0.1, -1.4, 0.75)):
        toy.ball(size, (x, y, low + 0.3), CREAM, 2, boxiness=3, light=1)


@toy_model('Scenery/ChocolateRed', 'E8443C', 'FFD04A', MILK_CHOCOLATE, reach=1.8)
@toy_model('Scenery/ChocolateTeal', '1FA89C', 'FFB0C8', COCOA, reach=1.8)
@toy_model('Scenery/ChocolateViolet', '7A54D8', 'FFE08A', colour('FFE9CC', 0.4), reach=1.8)
def chocolate(toy, wrapper, trim, bar):
    """a bar of chocolate that stands in its paper"""
    wrapper, trim = colour(wrapper, 0.45), colour(trim, 0.5)
    toy.body((8.4, 4.6, 19), (0, 0, 9.5), paint.darker(bar, 0.1), 0.2, 2)
    for row in range(4):
        for _, x in ((0, -2.7), (1, 0), (2, 2.7)):
            toy.box((2.4, 5.2, 2.2), (x, 0, 10.6 + 2.5 * row), bar, 0.3, light=0.93)
    toy.body((9.2, 5.8, 8.6), (0, 0, 4.3), paint.fade(paint.darker(wrapper, 0.2), wrapper, -4.3, 0), 0.2, 2)
    for i in range(8):
        toy.slab([(-0.6, 0), (0.6, 0), (0, 1.2)], 6, (-4 + 1.15 * i, 0, 8.5), colour('DCE4F4', 1), light=0.97)
    toy.box((9.5, 6.1, 1.1), (0, 0, 7), trim, 0.1, light=0.95)
    with toy.moved(y=-2.95):
        with toy.moved(-2.2, 0, 0.1, scale=1.4):
            door(toy, 0, trim)
        toy.slab(archway(2.8, 3.7), 0.3, (2, 0, 1.1), CREAM, light=0.95)
        toy.patch(archway(2.2, 3.2), (2, -0.2, 1.3), paint.GLASS)
        toy.patch(rectangle(0.12, 3), (2, -0.23, 2.8), CREAM)
    with toy.moved(y=-2.65):
        for x, row in ((-2.7, 1), (2.7, 2), (0, 3)):
            porthole(toy, (x, 0, 10.6 + 2.5 * row), 0.72, frame=CREAM)
    for side in (-1, 1):
        with toy.moved(side * 4.65, rz=side * 90):
            for x in (-1.2, 1.2):
                porthole(toy, (x, 0, 3.6), 0.9, frame=CREAM)
