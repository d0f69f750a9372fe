"""The houses and shops of the toy town, by day and by night."""
from dataclasses import dataclass

from kit import colour, star
from workshop import FACING, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import awning, bead_eyes, party_balloon

from .facade import chimney, door, gable_roof, porthole, window

STOREY = 2.6
GROUND_FLOOR = 3.5
DEPTH = 5.6


@dataclass
class Style:
    """What tells one house from the next."""
    width: float
    floors: int
    wall: str
    roof: str
    door: tuple
    awning: tuple = None
    shutters: tuple = None
    flowers: tuple = paint.PINK
    glass: tuple = paint.GLASS


def walls(toy, style):
    """The walls with their door and windows; gives their height."""
    width, wall = style.width, colour(style.wall, 0.1)
    height = GROUND_FLOOR + STOREY * (style.floors - 1)
    toy.box((width + 0.3, DEPTH + 0.3, 1.2), (0, 0, -0.1), paint.STONE, 0.1)
    toy.body((width, DEPTH, height), (0, 0, height / 2), paint.fade(wall, paint.lighter(wall, 0.15), -height / 2, height / 2))
    with toy.moved(y=-DEPTH / 2):
        for side in (-1, 1):
            toy.box((0.38, 0.38, height), (side * (width / 2 - 0.06), 0.06, height / 2), paint.WHITE, light=0.9)
        with toy.moved(y=-0.08):
            door(toy, -width * 0.25, style.door, style.glass)
        if style.awning:
            window(toy, width * 0.18, 1.65, width * 0.34, 1.3, style.glass)
            awning(toy, width * 0.5, 1.2, (width * 0.18, 0, 3.2), style.awning)
        else:
            window(toy, width * 0.2, 1.9, glass=style.glass, shutters=style.shutters, flowers=style.flowers)
        for floor in range(1, style.floors):
            for i, x in spread(2, width * 0.9):
                flowers = style.flowers if (floor + i) % 2 else None
                window(toy, x, 1.9 + STOREY * floor, glass=style.glass, shutters=style.shutters, flowers=flowers)
    for side in (-1, 1):
        with toy.moved(side * width / 2, rz=side * 90):
            for floor in range(style.floors):
                window(toy, -side * 0.7, 1.9 + STOREY * floor, 1.3, glass=style.glass, shutters=style.shutters)
    return height


@toy_model('Scenery/HouseYellow', Style(6.2, 2, 'FFD36E', 'E9573F', paint.TEAL), reach=1.4)
@toy_model('Scenery/HouseBlue', Style(5.6, 3, '8FD3F0', '4A6FD0', paint.ORANGE, paint.RED, flowers=paint.YELLOW), reach=1.4)
@toy_model('Scenery/HousePink', Style(6.6, 1, 'FFA3A8', '7A55C7', paint.GREEN, paint.TEAL), reach=1.4)
@toy_model('Scenery/HouseMint', Style(6.4, 2, 'A2E8C2', 'F58A3A', paint.RED, shutters=paint.TEAL), reach=1.4)
@toy_model('Scenery/HouseTall', Style(5.2, 3, 'D2B8F7', '2FAFA0', paint.YELLOW, flowers=paint.RED), reach=1.4)
@toy_model('Scenery/HarbourHouse', Style(5.8, 2, 'F8F1E2', '3563B8', paint.RED, shutters=paint.BLUE), reach=1.4)
@toy_model('Scenery/NightHouseA', Style(6.2, 2, '7F86DC', '453C96', paint.ORANGE, glass=paint.LAMPLIGHT), reach=1.4)
@toy_model('Scenery/NightHouseB', Style(5.6, 3, '5F9DCB', '2C3F86', paint.RED, paint.PINK, glass=paint.LAMPLIGHT), reach=1.4)
@toy_model('Scenery/NightHouseC', Style(6.6, 1, 'BE7CC4', '5A3590', paint.TEAL, paint.ORANGE, glass=paint.LAMPLIGHT), reach=1.4)
def house(toy, style):
    """a gabled house"""
    height, rise = walls(toy, style), style.width * 0.44
    gable_roof(toy, style.width, DEPTH, height, rise, colour(style.roof, 0.35), paint.lighter(colour(style.wall, 0.1), 0.15))
    porthole(toy, (0, -DEPTH / 2, height + rise * 0.38), 0.42, style.glass)
    chimney(toy, (style.width * 0.26, 1, height + rise * 0.75))


def flat_roofed_shop(toy, style):
    """Walls under a flat roof that can carry a giant sign; gives the roof's height."""
    height, trim = walls(toy, style), colour(style.roof, 0.4)
    toy.box((style.width + 0.5, DEPTH + 0.5, 0.35), (0, 0, height + 0.1), paint.WHITE, 0.12, light=0.9)
    toy.box((style.width + 0.9, DEPTH + 0.9, 0.6), (0, 0, height + 0.55), trim, 0.2, light=0.9)
    return height + 0.85


@toy_model('Scenery/Bakery', reach=1.4)
def bakery(toy):
    """a shop with a giant cupcake on its roof"""
    roof = flat_roofed_shop(toy, Style(6.8, 1, 'FFE6BC', 'FF7FB0', paint.WOOD, paint.PINK))
    with toy.moved(0, -0.4, roof):
        toy.turned([(1.3, 0), (1.85, 1.7)], (0, 0, 0), paint.gores((paint.TEAL, paint.MINT), 20), 20, light=0.8)
        cream = [(1.7, 1.6), (2.1, 1.8), (2.1, 2.25), (1.55, 2.55), (1.62, 2.9), (1, 3.25), (1.02, 3.55), (0.5, 3.85), (0, 3.95)]
        toy.turned(cream, (0, 0, 0), paint.fade(paint.PINK, paint.WHITE, 1.2, 4), 16)
        toy.ball(0.48, (0, 0, 4.25), paint.RED, 3)


@toy_model('Scenery/ToyShop', reach=1.4)
def toy_shop(toy):
    """a shop with a giant teddy on its roof"""
    roof = flat_roofed_shop(toy, Style(6.8, 1, '7CCBF5', 'FFC928', paint.RED, paint.ORANGE))
    fur = paint.mix(paint.WOOD, paint.PALE_WOOD, 0.5)
    with toy.moved(0, -1, roof):
        toy.ball((1.2, 1.05, 1.25), (0, 0, 1.1), fur, 3)
        toy.ball((1.25, 1.1, 1.05), (0, -0.1, 2.9), fur, 4)
        toy.ball((0.52, 0.4, 0.4), (0, -1.05, 2.65), paint.CREAM, light=0.9)
        with toy.whole():
            toy.ball((0.2, 0.14, 0.14), (0, -1.42, 2.78), paint.INK)
            bead_eyes(toy, (0, -1.08, 3.15), 1, 0.13)
        toy.plate(star(0.55), 0.2, (0, -1.05, 1.2), paint.YELLOW)
        for side in (-1, 1):
            toy.ball((0.45, 0.25, 0.45), (side * 0.95, 0, 3.8), fur)
            toy.ball((0.45, 0.85, 0.45), (side * 0.9, -1.1, 0.42), fur)
            toy.ball((0.8, 0.38, 0.38), (side * 1.4, -0.3, 1.7), fur, turn=(0, -side * 25, 0))
        party_balloon(toy, (2.5, -0.3, 4.4), 0.8, paint.RED, (2, -0.3, 2))


@toy_model('Scenery/Cafe', reach=1.4)
def cafe(toy):
    """a shop with a giant teapot on its roof"""
    roof = flat_roofed_shop(toy, Style(6.2, 2, 'FFB27A', '2DB8A8', paint.BLUE, paint.GREEN))
    with toy.moved(0, -0.5, roof):
        pot = [(0.9, 0), (1.5, 0.5), (1.7, 1.0), (1.65, 1.5), (1.3, 2.1), (0.8, 2.4)]
        toy.turned(pot, (0, 0, 0), paint.bands((paint.WHITE, paint.WHITE, paint.BLUE, paint.WHITE, paint.WHITE), 0.5), 16)
        toy.turned([(0.95, 2.35), (0.8, 2.65), (0.15, 2.85), (0.32, 3.1), (0, 3.35)], (0, 0, 0), paint.BLUE)
        toy.pipe([(1.4, 0, 0.9), (2.2, 0, 1.3), (2.45, 0, 2.1), (2.8, 0, 2.4)], [0.45, 0.34, 0.24, 0.22], paint.WHITE, up=(0, 1, 0))
        toy.hoop(0.75, 0.18, (-1.85, 0, 1.35), paint.BLUE, 12, turn=FACING)
