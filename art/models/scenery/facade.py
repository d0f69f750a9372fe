"""Windows, doors and roofs. Windows and doors sit on a wall at y = 0 of the current frame."""
from dataclasses import dataclass
from math import atan2, degrees, hypot

from kit import colour
from workshop import FACING, arc, circle, rectangle, spread
from workshop import palette as paint

EAVES = 0.45
PANE = paint.fade(colour('9BE6FF', 1), colour('2F6FD0', 1), 0, 2.2)


@dataclass
class Dwelling:
    """What tells one house of a street from the next. The top is a function that builds it."""
    coat: str
    trim: str
    top: object
    lodger: object = None


def window(toy, x, z, width=1.0, height=1.25, glass=paint.GLASS, shutters=None, flowers=None):
    """A framed window with cross bars, and shutters or a flower box if their colours are given."""
    with toy.moved(x, 0, z):
        lit = glass == paint.LAMPLIGHT
        with toy.glowing(lit):
            low = paint.ORANGE if lit else paint.darker(glass, 0.1)
            toy.patch(rectangle(width, height), (0, -0.13, 0), paint.fade(low, glass, -height, 0))
        if not toy.near:
            toy.patch(rectangle(width + 0.3, height + 0.3), (0, -0.06, 0), paint.WHITE)
            return
        toy.box((width + 0.3, 0.22, height + 0.3), (0, 0, 0), paint.WHITE, 0.07, light=0.92)
        glint = [(-0.42, 0.05), (-0.08, 0.42), (-0.28, 0.42), (-0.42, 0.27)]
        if not lit:
            toy.patch([(gx * width, gz * height) for gx, gz in glint], (0, -0.145, 0), paint.lighter(glass, 0.7))
        toy.patch(rectangle(0.08, height), (0, -0.16, 0), paint.WHITE)
        toy.patch(rectangle(width, 0.08), (0, -0.16, 0), paint.WHITE)
        if shutters:
            for side in (-1, 1):
                toy.block((0.38, 0.14, height + 0.1), (side * (width / 2 + 0.36), 0, 0), shutters)
        if flowers:
            toy.block((width + 0.3, 0.42, 0.3), (0, -0.25, -height / 2 - 0.14), paint.WOOD)
            for i, across in spread(3, width + 0.2):
                toy.ball((0.24, 0.2, 0.2), (across, -0.3, -height / 2 + 0.08), (flowers, paint.GREEN)[i % 2], light=0.9)
        else:
            toy.block((width + 0.5, 0.42, 0.14), (0, -0.1, -height / 2 - 0.18), paint.WHITE)


def porthole(toy, at, radius, glass=paint.GLASS, frame=paint.WHITE, depth=0.1):
    """A round window; its frame reaches so deep into the wall."""
    toy.turned([(radius * 1.35, -depth), (radius * 1.35, 0.08), (radius * 1.15, 0.15)], at, frame, turn=FACING, light=0.92)
    with toy.glowing(glass == paint.LAMPLIGHT):
        toy.patch(circle(radius), (at[0], at[1] - 0.18, at[2]), glass)


def archway(width, height):
    """The outline of a round-topped opening that stands on z = 0."""
    return [(x, z + height - width / 2) for x, z in arc(width / 2, 0, 180, 6)] + [(-width / 2, 0), (width / 2, 0)]


def round_windows(toy, radius, height, angles, frame, width=1.5, lean=0):
    """Round-topped windows that stand on a height of a round wall; 0 degrees looks to the front.

    radius is the wall's at their foot, and lean tells in degrees how far it widens upwards. Their frames are beads that lie round it.
    """
    side, top = width / 2 + 0.1, width * 1.75
    bead = [(side, 0, 0)] + [(x, 0, z) for x, z in archway(2 * side, top)[:-2]] + [(-side, 0, 0)]
    for angle in angles:
        with toy.moved(rz=angle), toy.moved(0, -radius, height, rx=lean):
            toy.patch(archway(width + 0.1, width * 1.7), (0, -0.05, 0), PANE)
            toy.patch(rectangle(0.1, width * 1.65), (0, -0.08, width * 0.82), frame)
            with toy.wrapped(radius):
                toy.pipe(bead, 0.17, frame, 6, 1, light=0.95)
                toy.pipe([(-side - 0.25, -0.05, 0), (0, -0.05, 0), (side + 0.25, -0.05, 0)], 0.2, frame, 6, light=0.95)


def door(toy, x, colour, glass=paint.GLASS):
    """A round-topped door with a step."""
    toy.slab(archway(1.75, 2.75), 0.24, (x, 0, 0), paint.WHITE, light=0.92)
    toy.patch(archway(1.35, 2.55), (x, -0.16, 0), paint.fade(paint.darker(colour), colour, 0, 1.5))
    if toy.near:
        toy.patch(circle(0.33, 10), (x, -0.19, 1.85), glass)
        toy.ball(0.09, (x + 0.45, -0.2, 1.15), paint.YELLOW, light=1)
        toy.box((2.1, 0.9, 0.28), (x, -0.35, 0.12), paint.STONE)


def open_hoop(toy, radius, thickness, height, colour, doorway, width):
    """A ring round a wall that ends at both sides of a doorway, which is so many degrees from the front and so many wide."""
    ends = arc(radius, doorway + width / 2 - 90, doorway - width / 2 + 270, 24 if toy.near else 9)
    toy.pipe([(x, y, height) for x, y in ends], thickness, colour, 5, 1, light=0.95)


def gable_roof(toy, width, depth, eaves_height, rise, colour, wall):
    """Rows of thick shingles over a gable that looks to the front."""
    toy.slab([(-width / 2, 0), (width / 2, 0), (0, rise)], depth - 0.04, (0, 0, eaves_height - 0.05), wall, light=0.95)
    slope, length = degrees(atan2(rise, width / 2)), hypot(rise, width / 2) + 0.7
    rows = 5 if toy.near else 2
    for side in (-1, 1):
        with toy.moved(0, 0, eaves_height + rise + 0.1, ry=side * slope):
            for i, along in spread(rows, length):
                toy.box((length / rows + 0.2, depth + 2 * EAVES, 0.3), (side * (along + length / 2), 0, 0),
                        paint.lighter(colour, 0.1 * (i % 2)), 0.11, turn=(0, -side * 6, 0), light=0.72)
    ridge = eaves_height + rise + 0.2
    toy.pipe([(0, -depth / 2 - EAVES, ridge), (0, depth / 2 + EAVES, ridge)], 0.26, paint.darker(colour, 0.1), steps=1)


def cone_roof(toy, radius, rise, height, colour, sides=20):
    """A pointed roof that flares at the rim."""
    profile = [(0.8, 0), (0.98, -0.02), (1, 0.03), (0.8, 0.19), (0.53, 0.44), (0.26, 0.73), (0.06, 0.97), (0, 1)]
    toy.turned([(r * radius, z * rise) for r, z in profile], (0, 0, height),
               paint.fade(colour, paint.lighter(colour, 0.35), 0, rise), sides)


def chimney(toy, at):
    """A brick chimney, placed by its middle."""
    toy.box((0.8, 0.8, 2.2), at, paint.BRICK)
    toy.box((1.05, 1.05, 0.28), (at[0], at[1], at[2] + 1.1), paint.WHITE)
