"""The paints of the toy world, and patterns made of them."""
from math import atan2, floor, hypot, pi

from kit import colour, mix

WHITE = colour('FFF8EA', 0.4)
CREAM = colour('FFEBC8')
STONE = colour('E9DCC6', 0.1)
SAND = colour('F6DDA4', 0.05)
GREY = colour('8C93AE')
SLATE = colour('565C80')
INK = colour('2B2950', 0.6)
RED = colour('F4503C', 0.7)
BRICK = colour('DD7A58', 0.1)
ORANGE = colour('FF9030', 0.6)
YELLOW = colour('FFC928', 0.7)
LIME = colour('9BE040', 0.6)
GREEN = colour('4DBB55', 0.5)
TEAL = colour('2DB8A8', 0.6)
MINT = colour('8FE6C8', 0.4)
SKY = colour('58BDF5', 0.6)
BLUE = colour('3D78DE', 0.7)
NAVY = colour('2F4C9E', 0.5)
PURPLE = colour('7A4BE0', 0.6)
PINK = colour('FF7FB0', 0.5)
ROSE = colour('FFB5CC', 0.3)
GOLD = colour('FFC21A', 1)
DARK_GOLD = colour('F59A0C', 1)
LIGHT_GOLD = colour('FFE36B', 1)
PALE_WOOD = colour('EDB36A', 0.2)
WOOD = colour('B8753F', 0.2)
DARK_WOOD = colour('7E4A2A', 0.15)
GLASS = colour('7FD3F2', 1)
GLINT = colour('DDF6FF', 1)
WATER = colour('45B8F0', 1)
LAMPLIGHT = colour('FFE98C', 0.2)
LEAF = colour('2E9E4A', 0.15)
YOUNG_LEAF = colour('B5E04A', 0.2)
GRASS = colour('7CCB50', 0.05)

PARTY = (RED, YELLOW, TEAL, PINK, BLUE)
RAINBOW = (RED, ORANGE, YELLOW, GREEN, SKY, PURPLE)


def lighter(paint, share=0.25):
    """The paint with some white in it."""
    return mix(paint, (1, 1, 1, paint[3]), share)


def darker(paint, share=0.18):
    """The paint with some night blue in it, which keeps shade colourful."""
    return mix(paint, (0.15, 0.08, 0.3, paint[3]), share)


def fade(low, high, bottom, top):
    """A blend from one paint to another between two heights of a shape."""
    return lambda point: mix(low, high, (point.z - bottom) / (top - bottom))


def gores(paints, count):
    """Slices round a shape's upright axis, as on a beach ball."""
    return _crisp(lambda point: paints[floor(atan2(point.y, point.x) % (2 * pi) / (2 * pi) * count) % len(paints)])


def bands(paints, width, start=0.0):
    """Stripes across a shape's upright axis."""
    return _crisp(lambda point: paints[floor((point.z - start) / width) % len(paints)])


def lined(outside, lining, radius, height):
    """A bell of cloth with a lining of one colour, which begins below a cone of that size."""
    return _crisp(lambda point: lining if point.z < height * (1 - hypot(point.x, point.y) / radius) else outside(point))


def _crisp(pattern):
    pattern.crisp = True
    return pattern
