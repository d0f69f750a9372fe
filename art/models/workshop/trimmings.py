"""Small things that many toys wear: faces, wheels, flags, bows, stripes and flowers."""
from math import cos, pi, sin

from kit import star

from . import palette as paint
from .forms import arc, chevron, circle, rectangle, spread
from .toy import FACING, SIDEWAYS

LAYER = 0.02
WIDE_CANE = 0.7


def face(toy, at, size, mood='happy'):
    """A flat face about twice as wide as size. What hurts is 'grumpy', or 'sulky' with its eyes shut; all else is 'happy' or 'sleepy'."""
    is_cross = mood in ('grumpy', 'sulky')
    with toy.moved(*at, scale=(size, 1, size)):
        for side in (-1, 1):
            x = side * 0.45
            if mood in ('sleepy', 'sulky'):
                toy.patch(_curve(0.28, 0.1), (x, -LAYER, 0.3), paint.INK)
            else:
                toy.patch(circle((0.29, 0.35), 14), (x, -LAYER, 0.22), paint.WHITE)
                toy.patch(circle((0.17, 0.22), 12), (x - side * 0.04, -2 * LAYER, 0.19), paint.INK)
                toy.patch(circle(0.065, 6), (x - side * 0.04 - 0.06, -3 * LAYER, 0.28), paint.WHITE)
            if is_cross:
                brow(toy, (x, -3 * LAYER, 0.52), side, 0.36)
            toy.patch(circle((0.17, 0.11), 8), (side * 0.78, -LAYER, -0.24), paint.PINK)
        if is_cross:
            toy.patch(_curve(0.3, 0.1), (0, -LAYER, -0.6), paint.INK, turn=(0, 180, 0))
        elif mood == 'sleepy':
            # A smile would look like a third eye that is shut.
            toy.patch(circle((0.13, 0.16), 12), (0, -LAYER, -0.42), paint.INK)
        else:
            toy.patch(_curve(0.3, 0.3), (0, -LAYER, -0.25), paint.INK)


def _curve(radius, thickness):
    """The lower half of a ring; a half disc when it is as thick as its radius."""
    inner = arc(radius - thickness, 360, 180, 6) if thickness < radius else []
    return arc(radius, 180, 360, 6) + inner


def brow(toy, at, side, reach):
    """The cross brow of all that hurts: it slopes down to the middle of the face."""
    toy.patch(circle((reach, reach * 0.25), 8), at, paint.INK, turn=(0, -side * 20, 0))


def warning_stripes(toy, width, height, at):
    """A white sticker with slanting red stripes. All that hurts whoever runs into it wears them at the front."""
    x, y, z = at
    toy.patch(rectangle(width, height), at, paint.WHITE)
    count = max(2, round(width / height / 1.4))
    stripe = width / count / 2
    lean = min(stripe, height) / 2
    for _, along in spread(count, width):
        corners = ((1, 1, lean), (-1, 1, lean), (-1, -1, -lean), (1, -1, -lean))
        toy.patch([(across * stripe / 2 + shift, up * height / 2) for across, up, shift in corners], (x + along, y - LAYER, z), paint.RED)


def way_up(toy, width, run, boards, top=0, lanes=(0,)):
    """Green boards with arrows along the middle: the one sign for all that one runs up or gets on."""
    for i, y in spread(boards, run):
        toy.box((width, run / boards + 0.02, 0.2), (0, y, top - 0.1), paint.darker(paint.LEAF, 0.08 + 0.1 * (i % 2)), 0.04, light=0.95)
    for _, y in spread(boards // 2, run):
        for x in lanes:
            toy.patch(chevron(1.7), (x, y, top + 0.03), paint.lighter(paint.LIME, 0.3), turn=(-90, 0, 180))


def face_badge(toy, at, radius, mood='grumpy'):
    """The face of what rolls or spins: on a board of its own, which doesn't turn with the rest."""
    x, y, z = at
    toy.drum(radius, 0.4, at, paint.CREAM, 18, 0.12, turn=FACING, light=1)
    face(toy, (x, y - 0.21, z), radius * 0.74, mood)


def bead_eyes(toy, at, apart, radius, is_cross=False):
    """Two shiny eyes that stand out of a round head."""
    x, y, z = at
    for side in (-1, 1):
        toy.ball((radius, radius * 0.6, radius * 1.3), (x + side * apart / 2, y, z), paint.INK, 3, light=1)
        toy.ball(radius * 0.35, (x + side * apart / 2 - radius * 0.3, y - radius * 0.45, z + radius * 0.45), paint.WHITE, light=1)
        if is_cross:
            brow(toy, (x + side * apart / 2, y - radius * 0.8, z + radius * 1.7), side, radius * 1.7)


def star_sticker(toy, at, radius, colour=paint.YELLOW, **options):
    """A flat star that looks to the front."""
    toy.patch(star(radius), at, colour, **options)


def bullseye(toy, at, radius):
    """Green rings round a golden star: run into this. Like all that is green it does one good."""
    x, y, z = at
    toy.drum(radius, 0.12, at, paint.WHITE, 16, turn=FACING, light=1)
    for layer, (share, ring) in enumerate(((0.86, paint.GREEN), (0.62, paint.WHITE))):
        toy.patch(circle(radius * share, 16), (x, y - 0.06 - (layer + 1) * LAYER, z), ring)
    star_sticker(toy, (x, y - 0.06 - 3 * LAYER, z), radius * 0.6, paint.GOLD)


def wheel(toy, at, radius, hub=paint.YELLOW):
    """A fat tyre on an axle along X."""
    toy.drum(radius, radius * 0.7, at, paint.SLATE, 12, radius * 0.22, turn=SIDEWAYS)
    if toy.near:
        toy.turned([(0, -radius * 0.48), (radius * 0.55, -radius * 0.36), (radius * 0.55, radius * 0.36), (0, radius * 0.48)],
                   at, hub, 8, turn=SIDEWAYS, light=0.9)


def cane(toy, at, radius, height, colours, stripe=1.4, sides=8):
    """A striped post that stands on at."""
    rings = max(1, round(height / stripe))
    if toy.near and radius > WIDE_CANE:
        sides = 2 * sides
    toy.turned([(radius, height * i / rings) for i in range(rings + 1)], at, paint.bands(colours, height / rings), sides, light=0.92)


def flag(toy, at, height, colour=paint.RED):
    """A pole with a pennant."""
    with toy.moved(*at, scale=height):
        toy.rod((0, 0, 0), (0, 0, 1), 0.035, paint.WHITE)
        toy.slab([(0, -0.2), (0.7, 0), (0, 0.2)], 0.04, (0.03, 0, 0.73), colour)
        toy.ball(0.07, (0, 0, 1.02), paint.YELLOW)


def bow(toy, at, size, colour):
    """The bow on a parcel."""
    with toy.moved(*at, scale=size):
        toy.ball(0.22, (0, 0, 0.14), colour)
        for side in (-1, 1):
            toy.hoop((0.36, 0.2), 0.13, (side * 0.44, 0, 0.34), colour, 8, 5, turn=(90, -side * 28, 0), light=0.8)


def parcel(toy, size, wrapping, ribbon):
    """A wrapped cube standing on the origin; its lid is parcel_lid."""
    toy.box((size * 0.92, size * 0.92, size * 0.8), (0, 0, size * 0.4), wrapping, size * 0.05)
    for turn in (0, 90):
        toy.box((size * 0.2, size * 0.95, size * 0.8), (0, 0, size * 0.39), ribbon, 0.03, turn=(0, 0, turn), light=0.9)


def parcel_lid(toy, size, wrapping, ribbon):
    """A lid with a bow, its rim on the origin."""
    toy.box((size, size, size * 0.24), (0, 0, size * 0.1), paint.lighter(wrapping, 0.15), size * 0.05, light=0.9)
    for turn in (0, 90):
        toy.box((size * 0.2, size * 1.03, size * 0.27), (0, 0, size * 0.1), ribbon, size * 0.04, turn=(0, 0, turn), light=0.9)
    bow(toy, (0, 0, size * 0.21), size * 0.45, ribbon)


def striped_board(toy, size, at, colours, count):
    """A board along X of alternating blocks."""
    width, depth, height = size
    for i, x in spread(count, width):
        toy.box((width / count + 0.03, depth, height), (at[0] + x, at[1], at[2]), colours[i % 2], 0.04, light=0.9)


def awning(toy, width, depth, at, colour, count=6):
    """A striped, scalloped canopy that slopes down to the front from at."""
    stripe = width / count
    with toy.moved(*at):
        for i, x in spread(count, width):
            cloth = (colour, paint.WHITE)[i % 2]
            toy.block((stripe, depth * 1.09, 0.08), (x, -depth / 2, -depth * 0.22), cloth, turn=(24, 0, 0), light=1)
            if toy.near:
                toy.slab(arc((stripe / 2, 0.32), 180, 360, 4), 0.06, (x, -depth, -depth * 0.43), cloth, light=1)


def flower(toy, at, radius, colour, turn=(-35, 0, 0)):
    """Five petals round a yellow eye, looking up and to the front."""
    reaches = [(radius * (0.5 if i % 3 == 0 else 1), 2 * pi * i / 15) for i in range(15)]
    with toy.moved(*at, rx=turn[0], ry=turn[1], rz=turn[2]):
        toy.patch([(reach * cos(angle), reach * sin(angle)) for reach, angle in reaches], (0, 0, 0), colour)
        toy.patch(circle(radius * 0.36, 6), (0, -LAYER, 0), paint.ORANGE if colour == paint.YELLOW else paint.YELLOW)


def life_ring(toy, at, radius, turn=(90, 0, 0)):
    """An orange and white life belt."""
    toy.hoop(radius, radius * 0.36, at, paint.gores((paint.ORANGE, paint.WHITE), 8), 24 if toy.near else 16, 6, turn=turn, light=0.9)


def party_balloon(toy, at, radius, colour, tied_to):
    """A balloon on a string."""
    profile = [(0.12, -1.35), (0.06, -1.2), (0.55, -0.8), (0.93, -0.2), (1, 0.2), (0.82, 0.68), (0.42, 0.98), (0, 1.06)]
    toy.turned([(r * radius, z * radius) for r, z in profile], at, colour[:3] + (1,), 15, light=0.9)
    toy.rod(tied_to, (at[0], at[1], at[2] - radius * 1.3), 0.025, paint.WHITE, 3)
