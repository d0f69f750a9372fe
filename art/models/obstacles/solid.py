"""Big solid toys that fill a lane: change lane, or climb them by a ramp."""
from workshop import around, rectangle, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import awning, face, warning_stripes, way_up

from .measures import LANE, ROOF

TRIANGLE = (-1, -0.8), (1, -0.8), (0, 1)


def wooden_crate(toy, size, frame, mood=None):
    """A crate of planks in a painted frame, with a face if a mood is given and a brace if not."""
    bar, edge = size * 0.14, size * 0.43
    for i, z in spread(4, size * 0.92):
        plank = paint.mix(paint.PALE_WOOD, paint.ORANGE, 0.25 * (i % 2))
        toy.box((size * 0.92, size * 0.92, size * 0.235), (0, 0, size / 2 + z), plank, 0.04, light=0.92)
    for _, angle in around(4):
        with toy.moved(rz=angle):
            toy.box((bar * 1.1, bar * 1.1, size), (edge, edge, size / 2), frame, 0.07, light=0.9)
            for height in (bar / 2, size - bar / 2 - 0.02):
                toy.block((size - 2 * bar, bar * 0.9, bar), (0, -edge, height), frame, light=0.95)
            if angle or not mood:
                toy.block((size * 1.05, bar * 0.7, bar), (0, -edge, size / 2), frame, turn=(0, 45, 0), light=0.9)
    warning_stripes(toy, size - 2 * bar, bar * 0.9, (0, -edge - bar * 0.47, bar / 2))
    if mood:
        face(toy, (0, -size * 0.46, size / 2), size * 0.33, mood)


@toy_model('Obstacles/Crate')
def crate(toy):
    """change lane"""
    wooden_crate(toy, LANE, paint.WOOD, 'grumpy')


@toy_model('Obstacles/CrateStack')
def crate_stack(toy):
    """change lane; too tall to jump"""
    wooden_crate(toy, LANE, paint.BLUE)
    with toy.moved(z=LANE, rz=8):
        wooden_crate(toy, 2.2, paint.TEAL, 'sulky')


def play_block(toy, size, colour):
    """A nursery block round the origin, with white panels on its sides."""
    toy.box((size, size, size), (0, 0, 0), colour, size * 0.08, light=0.92)
    for angle in (-90, 0, 90):
        with toy.moved(rz=angle):
            toy.patch(rectangle(size * 0.72, size * 0.72, size * 0.1), (0, -size / 2 - 0.02, 0), paint.WHITE)


@toy_model('Obstacles/ToyBlocks', True)
@toy_model('Scenery/NurseryBlocks', False)
def toy_blocks(toy, is_cross):
    """change lane; too tall to jump"""
    with toy.moved(z=LANE / 2):
        play_block(toy, LANE, paint.BLUE)
        if is_cross:
            face(toy, (0, -LANE / 2 - 0.04, 0.05), 0.82, 'grumpy')
            warning_stripes(toy, 2.2, 0.3, (0, -LANE / 2 - 0.02, -1.14))
        else:
            face(toy, (0, -LANE / 2 - 0.04, 0), 0.9)
    with toy.moved(z=LANE + 1.05, rz=-12):
        play_block(toy, 2.1, paint.ORANGE)
        for angle in (-90, 0, 90):
            with toy.moved(rz=angle):
                toy.patch([(x * 0.58, z * 0.58) for x, z in TRIANGLE], (0, -1.09, 0), paint.ORANGE)


@toy_model('Obstacles/Luggage')
def luggage(toy):
    """change lane; too tall to jump"""
    for size, z, turn, skin, trim in (((LANE, 2.3, 1.7), 0.92, 0, paint.BRICK, paint.CREAM),
                                      ((2.4, 2, 1.3), 2.42, -9, paint.TEAL, paint.ORANGE),
                                      ((1.9, 1.6, 1), 3.58, 13, paint.NAVY, paint.YELLOW)):
        width, depth, height = size
        with toy.moved(0, 0, z, rz=turn):
            toy.box(size, (0, 0, 0), skin, 0.16, light=0.88)
            toy.box((width + 0.06, depth + 0.06, 0.12), (0, 0, 0.1), paint.darker(skin, 0.35), 0.04, light=0.9)
            for x in (-0.3, 0.3):
                toy.block((0.2, depth + 0.1, height + 0.06), (x * width, 0, 0), trim, light=0.95)
            toy.pipe([(-0.35, -depth / 2, 0.2), (-0.3, -depth / 2 - 0.25, 0.32), (0.3, -depth / 2 - 0.25, 0.32),
                      (0.35, -depth / 2, 0.2)], 0.08,
                     paint.INK, 5, round_ends=False, light=0.95)
    face(toy, (0, -1.2, 0.72), 0.72, 'grumpy')
    warning_stripes(toy, 2.4, 0.24, (0, -1.22, 0.16))


@toy_model('Obstacles/Kiosk')
def kiosk(toy):
    """change lane; too tall to jump"""
    toy.body((2.5, 2.5, 3.8), (0, 0, 1.9), paint.GREEN)
    toy.box((LANE, LANE, 0.4), (0, 0, 0.2), paint.darker(paint.GREEN))
    toy.patch(rectangle(1.9, 1.4, 0.2), (0, -1.28, 2.35), paint.CREAM)
    face(toy, (0, -1.29, 2.2), 0.65, 'grumpy')
    warning_stripes(toy, 2.3, 0.6, (0, -1.27, 0.9))
    toy.box((2.3, 0.6, 0.18), (0, -1.35, 1.55), paint.WHITE)
    awning(toy, LANE, 0.7, (0, -1.2, 3.65), paint.RED, 5)
    toy.box((2.8, 2.8, 0.3), (0, 0, 3.85), paint.WHITE, light=0.95)
    toy.turned([(1.3, 0), (1.25, 0.45), (0.75, 0.95), (0.15, 1.2), (0.22, 1.45), (0, 1.65)], (0, 0, 3.95), paint.ORANGE, light=0.85)


@toy_model('Obstacles/Ramp')
def ramp(toy):
    """run up; rises from the road at its near end to 3.2 at its far end"""
    length, slope = 9, 19.57
    for x in (-1.22, 1.22):
        side = [(-length / 2, 0), (length / 2, 0), (length / 2, ROOF - 0.1)]
        toy.slab(side, 0.24, (x, 0, 0), paint.WOOD, turn=(0, 0, 90), light=0.95)
    toy.block((2.3, 0.2, ROOF - 0.2), (0, length / 2 - 0.15, ROOF / 2 - 0.1), paint.WOOD)
    with toy.moved(z=ROOF / 2, rx=slope):
        run = (length ** 2 + ROOF ** 2) ** 0.5
        way_up(toy, 2.5, run, 9)
        for x in (-1.25, 1.25):
            toy.box((0.24, run, 0.3), (x, 0, -0.04), paint.WHITE, light=0.95)
