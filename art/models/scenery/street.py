"""What stands on the pavement."""
from workshop import FACING, rectangle, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import awning, face, party_balloon


def lamp_post(toy, colour, reach=1.25):
    """A post whose arm bends to the front and ends at (0, -reach, 5.3)."""
    profile = [(0.36, 0), (0.36, 0.16), (0.2, 0.3), (0.11, 0.6), (0.09, 4.8), (0.16, 4.9), (0.09, 5)]
    toy.turned(profile, (0, 0, 0), colour, 8, light=0.8)
    toy.pipe([(0, 0, 4.9), (0, -0.16 * reach, 5.45), (0, -0.64 * reach, 5.62), (0, -reach, 5.3)], 0.075, colour, 5, up=(1, 0, 0), round_ends=False)


@toy_model('Scenery/Lamp')
def lamp(toy):
    """a street lamp; its arm reaches to the front"""
    lamp_post(toy, paint.BLUE)
    toy.turned([(0.46, 0), (0.42, 0.1), (0.15, 0.38), (0, 0.4)], (0, -1.27, 5), paint.BLUE, 16, light=0.9)
    toy.ball(0.3, (0, -1.27, 4.92), paint.LAMPLIGHT, light=1)


def paper_lantern(toy, at, radius, colour, close=False):
    """A glowing lantern that hangs from at. One that the camera passes close by is rounder, and shows its ribs."""
    with toy.moved(*at, scale=radius), toy.glowing():
        glow = paint.fade(paint.mix(colour, paint.LAMPLIGHT, 0.6), colour, -2, -0.9)
        round_side = [(0.4, -1.9), (0.72, -1.72), (0.92, -1.4), (1, -1.02), (0.92, -0.64), (0.72, -0.33), (0.4, -0.15)]
        toy.turned(round_side if close else [(0.4, -1.9), (0.88, -1.5), (1, -1), (0.88, -0.55), (0.4, -0.15)], (0, 0, 0), glow, 18, light=1)
        for width, height in round_side[2:-2] if close else ():
            toy.hoop(width, 0.035, (0, 0, height), paint.mix(colour, paint.RED, 0.35), 18, 3, light=1)
        toy.rod((0, 0, -2.05), (0, 0, 0), 0.36, paint.DARK_GOLD, light=1)


@toy_model('Scenery/LanternPost')
def lantern_post(toy):
    """a street lamp with a paper lantern, which hangs higher than who waits behind it, and well beside the road"""
    with toy.moved(y=0.7, scale=1.2):
        lamp_post(toy, paint.NAVY, reach=0.75)
        paper_lantern(toy, (0, -0.77, 5.35), 0.36, paint.ORANGE, close=True)


@toy_model('Scenery/Bench')
def bench(toy):
    """a bench"""
    for y in (-0.25, 0.15):
        toy.box((3, 0.38, 0.14), (0, y, 0.8), paint.PALE_WOOD, 0.05)
    for height in (1.2, 1.6):
        toy.box((3, 0.12, 0.34), (0, 0.25 + height * 0.15, height), paint.PALE_WOOD, 0.05, turn=(-9, 0, 0))
    for x in (-1.25, 1.25):
        toy.rod((x, 0.4, 0), (x, 0.6, 1.7), 0.09, paint.TEAL)
        toy.pipe([(x, -0.42, 0), (x, -0.45, 0.9), (x, -0.2, 1.2), (x, 0.5, 1.2)], 0.09, paint.TEAL, 5, up=(1, 0, 0), round_ends=False)


@toy_model('Scenery/Postbox')
def postbox(toy):
    """a letter box with a face"""
    toy.turned([(0.4, 0), (0.4, 0.15), (0.18, 0.3), (0.18, 0.9)], (0, 0, 0), paint.NAVY, 8)
    toy.body((1.1, 0.9, 1.3), (0, 0, 1.45), paint.YELLOW, 0.2, 1)
    toy.box((1.3, 1.1, 0.25), (0, 0, 2.15), paint.BLUE, 0.11)
    face(toy, (0, -0.45, 1.3), 0.4)
    toy.patch(rectangle(0.6, 0.1), (0, -0.47, 1.76), paint.NAVY)


@toy_model('Scenery/Fence')
def fence(toy):
    """a picket fence, 6 along X"""
    for height in (0.45, 1):
        toy.block((6, 0.1, 0.18), (0, 0.1, height), paint.CREAM)
    for _, x in spread(10, 6):
        toy.slab([(-0.19, -0.1), (0.19, -0.1), (0.19, 1.25), (0, 1.5), (-0.19, 1.25)], 0.12, (x, 0, 0), paint.WHITE, light=0.9)


@toy_model('Scenery/MarketStall', paint.TEAL, (paint.PINK, paint.SKY, paint.YELLOW))
@toy_model('Scenery/FruitStall', paint.ORANGE, (paint.RED, paint.LIME, paint.ORANGE))
def stall(toy, cloth, wares):
    """a market stall"""
    toy.box((3.8, 1.8, 1.2), (0, 0, 0.6), paint.PALE_WOOD)
    toy.box((3.2, 0.1, 0.6), (0, -0.92, 0.6), cloth, 0.04)
    for x in (-1.8, 1.8):
        for y in (-0.8, 0.8):
            toy.rod((x, y, 1), (x, y, 3.6), 0.08, paint.WHITE)
    for turn in (0, 180):
        with toy.moved(rz=turn):
            awning(toy, 4.3, 1.4, (0, 0, 4), cloth, 7)
    toy.box((4.4, 0.4, 0.14), (0, 0, 4.06), paint.WHITE, 0.05, light=1)
    for i, x in spread(3, 3.4):
        with toy.moved(x, -0.2, 1.4, rx=14):
            toy.block((1.02, 1.2, 0.3), (0, 0, 0), paint.WOOD)
            for at in ((-0.24, -0.3, 0.28), (0.24, -0.3, 0.28), (0, 0.15, 0.4)):
                toy.ball(0.28, at, wares[i], light=0.8)


@toy_model('Scenery/BalloonCart')
def balloon_cart(toy):
    """a cart with a bunch of balloons"""
    toy.box((2, 1.2, 1.3), (0, 0, 0.85), paint.SKY, 0.15)
    toy.box((2.2, 1.4, 0.18), (0, 0, 1.55), paint.WHITE)
    for y in (-0.68, 0.68):
        toy.drum(0.55, 0.16, (-0.4, y, 0.55), paint.YELLOW, turn=FACING)
    toy.rod((0.8, 0, 0), (0.8, 0, 0.6), 0.15, paint.WHITE)
    for i, at in enumerate(((-0.95, 0, 3.7), (0, -0.5, 3.5), (0.95, 0.1, 3.8), (-0.45, 0.3, 4.7), (0.55, 0, 4.8))):
        party_balloon(toy, at, 0.58, paint.PARTY[i], (0, 0, 1.6))
