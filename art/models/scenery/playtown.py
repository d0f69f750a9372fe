"""Sunny Street's other streets: crayons to live in, flowerpots in bloom, and towers of building blocks."""
from kit import colour, star
from workshop import FACING, around, circle, toy_model
from workshop import palette as paint
from workshop.trimmings import awning, flag

from .facade import Dwelling, cone_roof, door, gable_roof, porthole, round_windows


def sharp(toy, height, coat, trim):
    """The point of a new crayon."""
    toy.turned([(4.1, 0), (3.8, 0.5), (1.5, 6), (1.2, 6.4), (0, 6.5)], (0, 0, height), paint.fade(coat, paint.lighter(coat, 0.3), height, height + 6),
               16, light=0.95)


def blunt(toy, height, coat, trim):
    """The point of one that has drawn a good deal, with a flag."""
    toy.turned([(4.1, 0), (3.8, 0.5), (2.5, 3.2), (0, 3.6)], (0, 0, height), paint.lighter(coat, 0.15), 16, light=0.95)
    flag(toy, (0, 0, height + 3.4), 3, trim)


@toy_model('Scenery/CrayonRed', Dwelling('F2503C', 'FFD04A', sharp), reach=1.8)
@toy_model('Scenery/CrayonBlue', Dwelling('3D7CF0', 'FF8FB8', blunt), reach=1.8)
@toy_model('Scenery/CrayonGreen', Dwelling('2FB46A', 'FF9A3C', sharp), reach=1.8)
def crayon(toy, style):
    """a crayon as tall as a house, with a shop in its wrapper"""
    coat, trim = colour(style.coat, 0.4), colour(style.trim, 0.4)
    wrapper = paint.lighter(coat, 0.42)
    toy.turned([(4.7, 0), (4.7, 0.6), (4.2, 0.9), (4.2, 2)], (0, 0, 0), coat, 16, light=0.9)
    toy.turned([(4.35, 2 + 1.1 * i) for i in range(11)], (0, 0, 0), paint.bands((coat, wrapper, wrapper, wrapper, wrapper), 1.1, 0.9), 16, light=0.92)
    toy.turned([(4.2, 13), (4.2, 14.6)], (0, 0, 0), coat, 16, light=0.92)
    with toy.moved(y=-4.35):
        with toy.moved(-0.3, -0.1, 0.2, scale=1.25):
            door(toy, 0, trim)
    with toy.moved(0, -3.9, 4.7):
        awning(toy, 5.4, 1.9, (0, 0, 0), trim, 7 if toy.near else 3)
    round_windows(toy, 4.3, 1.6, (-68, 68), paint.WHITE)
    round_windows(toy, 4.4, 7.6, (-72, -24, 24, 72), paint.WHITE)
    style.top(toy, 14.4, coat, trim)


def daisy(toy, height, coat, trim):
    """A daisy that looks down the street."""
    toy.rod((0, 0, height), (0, -0.6, height + 5.4), 0.45, paint.GREEN)
    with toy.moved(0, -0.9, height + 6.4, rz=30, rx=-8):
        for _, angle in around(9):
            with toy.moved(ry=angle):
                toy.ball((1.05, 0.4, 1.9), (0, 0, 2.5), trim, 2, light=0.95)
        toy.ball((1.6, 0.8, 1.6), (0, -0.2, 0), paint.YELLOW, 3, light=0.95)


def tulip(toy, height, coat, trim):
    """A tulip, half open."""
    toy.rod((0, 0, height), (0, 0, height + 3.6), 0.5, paint.GREEN)
    toy.turned([(0.4, 3.4), (2.3, 4.6), (2.8, 6.4), (2.2, 8.6), (1.2, 8.2), (0, 7)], (0, 0, height), paint.gores((trim, paint.lighter(trim, 0.25)), 6), 12,
               light=0.95)
    for side in (-1, 1):
        toy.ball((0.5, 1, 2.7), (side * 1.9, 0, height + 2.2), paint.LEAF, 2, turn=(0, side * 32, 0), light=0.9)


def cactus(toy, height, coat, trim):
    """A cactus with a flower on its head."""
    ribs = paint.gores((paint.TEAL, paint.GREEN), 12)
    toy.turned([(1.9, -0.4), (2.4, 1.8), (2.3, 5), (1.4, 7), (0, 7.6)], (0, 0, height), ribs, 12, light=0.92)
    for side in (-1, 1):
        toy.pipe([(side * 1.8, 0, height + 2.4), (side * 3.7, 0, height + 2.8), (side * 3.9, 0, height + 5.2)], 0.85, paint.GREEN, 8)
    for _, angle in around(6):
        with toy.moved(0, 0, height + 7.6, rz=angle):
            toy.ball((0.45, 0.9, 0.3), (0, -0.8, 0.1), trim, 2, light=1)


@toy_model('Scenery/PotDaisy', Dwelling('E0764A', 'FFF4E0', daisy), reach=1.8)
@toy_model('Scenery/PotTulip', Dwelling('3FA0C8', 'FF6E9C', tulip), reach=1.8)
@toy_model('Scenery/PotCactus', Dwelling('D8A040', 'FF7FB0', cactus), reach=1.8)
def flowerpot(toy, style):
    """a flowerpot in which somebody lives, under what grows there"""
    coat, trim = colour(style.coat, 0.25), colour(style.trim, 0.3)
    toy.turned([(4.9, 0), (5, 0.7), (3.7, 0.9)], (0, 0, 0), paint.lighter(coat, 0.3), 16, light=0.9)
    toy.turned([(3.7, 0.8), (4.8, 9)], (0, 0, 0), paint.fade(paint.darker(coat, 0.2), coat, 0, 7), 16, light=0.92)
    toy.hoop(4.4, 0.35, (0, 0, 5.4), trim, 18, 5, light=0.95)
    toy.turned([(4.8, 8.8), (5.3, 9), (5.4, 11), (4.8, 11.2), (4.5, 10.6), (0, 10.8)], (0, 0, 0), paint.lighter(coat, 0.18), 16, light=0.92)
    with toy.moved(0, -4, 0.5, rx=8):
        with toy.moved(scale=1.35):
            door(toy, 0, trim)
    round_windows(toy, 3.9, 2, (-66, 66), paint.WHITE, lean=7.5)
    round_windows(toy, 4.45, 6, (-70, -24, 24, 70), paint.WHITE, 1.3, 7.5)
    for i, angle in around(9 if toy.near else 0):
        with toy.moved(0, 0, 11.2, rz=angle):
            toy.ball((1.3, 1, 0.8), (0, -3.8, 0), (paint.LEAF, paint.YOUNG_LEAF, paint.GREEN)[i % 3], 2, light=0.9)
    style.top(toy, 10.8, coat, trim)


def gabled(toy, height, coat, trim):
    """The block with the red slopes."""
    gable_roof(toy, 7.6, 5.6, height, 4.6, trim, coat)


def pointed(toy, height, coat, trim):
    """The cone that never stands still."""
    cone_roof(toy, 3.7, 5.6, height, trim, 14)
    toy.ball(0.7, (0, 0, height + 5.7), paint.GOLD, 2, light=1)


def bridged(toy, height, coat, trim):
    """The round one."""
    toy.drum(2.9, 5.4, (0, 0, height + 2.8), trim, 18, 0.2, turn=FACING, light=0.95)
    toy.patch(star(1.6), (0, -2.75, height + 2.8), paint.WHITE)


@toy_model('Scenery/BlocksYellow', Dwelling('FFC83C', 'F4503C', gabled), reach=1.8)
@toy_model('Scenery/BlocksTeal', Dwelling('2DB8A8', 'FF8A3C', pointed), reach=1.8)
@toy_model('Scenery/BlocksPink', Dwelling('FF86B4', '5A6CE8', bridged), reach=1.8)
def blocks(toy, style):
    """a tower of building blocks; nobody has put them quite straight"""
    coat, trim = colour(style.coat, 0.35), colour(style.trim, 0.45)
    cream = colour('FFF0D4', 0.2)
    for level, (size, paintwork, turn, shift) in enumerate(((8.4, coat, 0, 0), (7.6, cream, 7, 0.3), (7, trim, -6, -0.3))):
        low = (0, 6.4, 12)[level]
        with toy.moved(shift, 0, low, rz=turn):
            height = (6.4, 5.6, 3.4)[level]
            toy.body((size, size - 1.6, height), (0, 0, height / 2), paintwork, 0.35, 2)
            if level == 2:
                continue
            for angle, half in ((-90, size / 2), (0, size / 2 - 0.8), (90, size / 2)):
                with toy.moved(rz=angle), toy.moved(y=-half):
                    if level == 0 and angle == 0:
                        with toy.moved(-1.8, 0, 0.1, scale=1.35):
                            door(toy, 0, trim)
                        porthole(toy, (2, 0, 3.2), 1.2)
                    else:
                        toy.patch(circle(2, 18), (0, -0.04, height / 2), paint.WHITE)
                        porthole(toy, (0, -0.05, height / 2), 1.1, frame=(trim, coat)[level])
    style.top(toy, 15.3, cream, coat)
