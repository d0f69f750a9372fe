"""What carries a hero through the sky, and what is met up there. Vehicles head away from the runner."""
from math import cos, pi, radians, sin

from kit import colour, ring, star
from workshop import FACING, around, circle, spin, swing, toy_model
from workshop import palette as paint

from .sky import puffs

FLAT = (-90, 0, 0)
NOSE, TIP, TAIL = (0, 2.3), (2.05, -0.35), (0, -1.25)
STRIPES = (paint.PURPLE, paint.SKY, paint.GREEN, paint.YELLOW, paint.ORANGE, paint.RED)


def share(first, second, part):
    """A point on the way from one to the other."""
    return tuple(a + (b - a) * part for a, b in zip(first, second))


def bow(toy, at, cloth, size=1.0):
    """Two loops and a knot on a kite's tail."""
    with toy.moved(*at, scale=size):
        for side in (-1, 1):
            toy.ball((0.2, 0.08, 0.12), (side * 0.2, 0, 0), cloth, 2, turn=(0, side * 18, 0), light=1)
        toy.ball(0.08, (0, 0, 0), paint.WHITE, 2, light=1)


def sail(toy):
    """Both halves of the cloth, bent upwards, in rays from the nose, so that all colours meet at the hem."""
    for side in (-1, 1):
        with toy.moved(ry=-side * 11):
            for i, cloth in enumerate(STRIPES):
                corners = [NOSE, share(TIP, TAIL, i / len(STRIPES)), share(TIP, TAIL, (i + 1) / len(STRIPES))]
                toy.slab([(side * x, z) for x, z in corners], 0.09, (0, 0, 0), cloth, turn=FLAT, light=0.95)
            edge = [(side * NOSE[0], NOSE[1], 0.02), (side * TIP[0], TIP[1], 0.02), (side * TAIL[0], TAIL[1], 0.02)]
            for start, end in zip(edge, edge[1:]):
                toy.rod(start, end, 0.065, paint.WHITE, light=1)
            toy.ball(0.15, (side * TIP[0], TIP[1], 0), paint.GOLD, 2, light=1)


def streamers(toy):
    """Three ribbons with bows that swim in the wind behind the tail."""
    for i, (x, cloth, length) in enumerate(((-0.5, paint.PINK, 2.6), (0, paint.YELLOW, 3.4), (0.5, paint.SKY, 2.6))):
        with toy.part(f'Streamer{i}', (x * 0.6, TAIL[1] + abs(x) * 0.5, 0), swing('z', 9 + 3 * i)):
            path = [(x * j * 0.16 + 0.16 * sin(j * 1.5 + i), -length * j / 5, 0.12 * sin(j * 1.9 + i)) for j in range(6)]
            toy.pipe(path, 0.07, cloth, 6, 2, flat=0.4, light=1)
            for j in (2, 3, 5):
                bow(toy, path[j], (paint.WHITE, cloth, paint.PURPLE)[j % 3], 0.8)


@toy_model('Flights/GreatKite', grounded=False, far=False, loop=1.4)
def great_kite(toy):
    """carries a hero, who stands on its middle; the rainbow flight's"""
    sail(toy)
    toy.rod((0, NOSE[1], 0.05), (0, TAIL[1], 0.05), 0.08, paint.WHITE, light=1)
    toy.rod((-1.75, -0.05, 0.36), (1.75, -0.05, 0.36), 0.05, paint.WHITE, light=1)
    toy.drum(0.62, 0.1, (0, 0, 0.07), paint.WHITE, 20, light=1)
    toy.cushion(star(0.5), 0.12, (0, 0, 0.13), paint.GOLD, 2, turn=FLAT, light=1)
    toy.ball(0.2, (0, NOSE[1], 0.02), paint.RED, 3, light=1)
    toy.rod((-0.4, 0.58, 0.94), (0.4, 0.58, 0.94), 0.05, paint.RED, light=1)
    for side in (-1, 1):
        toy.rod((side * 0.36, 0.58, 0.94), (side * 0.42, 1.72, 0.12), 0.025, paint.WHITE, light=1)
        toy.ball(0.08, (side * 0.4, 0.58, 0.94), paint.GOLD, 2, light=1)
    for side in (-1, 1):
        with toy.part(f'Pinwheel{side}', (side * 1.0, 1.05, 0.32), spin('y', side)):
            for i, angle in around(6):
                with toy.moved(ry=angle):
                    toy.slab([(0, 0), (0.12, 0.2), (0.02, 0.44), (-0.1, 0.24)], 0.05, (0, 0, 0), (paint.PINK, paint.WHITE)[i % 2], light=1)
            toy.ball(0.08, (0, -0.04, 0), paint.GOLD, 2, light=1)
    streamers(toy)


@toy_model('Scenery/WaitingKite', grounded=False, far=False, loop=1.8)
def waiting_kite(toy):
    """hovers over a lane until a hero takes hold of it; its cloth looks at the runner"""
    with toy.part('Kite', (0, 0, 4.2), swing('y', 7)), toy.moved(rx=68):
        sail(toy)
        toy.drum(0.55, 0.1, (0, 0, -0.07), paint.WHITE, 20, light=1)
        toy.cushion(star(0.46), 0.14, (0, 0, -0.12), paint.GOLD, 2, turn=FLAT, light=1)
    with toy.part('Tail', (0, 0, 3.0), swing('x', 10)):
        path = [(0.2 * sin(j * 1.4), 0.1 * j, -0.42 * j) for j in range(6)]
        toy.pipe(path, 0.05, paint.WHITE, 5, 2, light=1)
        for j in range(1, 5):
            bow(toy, path[j], (paint.PINK, paint.YELLOW, paint.TEAL, paint.RED)[j % 4], 1.3)
        toy.hoop(0.34, 0.09, (path[5][0], path[5][1], path[5][2] - 0.3), paint.GOLD, 18, 6, turn=FACING, light=1)


ROCKET = [(0.3, -1.9), (0.52, -1.5), (0.66, -0.6), (0.68, 0.3), (0.56, 1.1)]


def tin_rocket(toy):
    """The rocket's hull along its way, with its back at the origin."""
    with toy.moved(0, 0, -0.62, rx=-90):
        toy.turned(ROCKET, (0, 0, 0), paint.fade(colour('E4E9FF', 0.8), paint.WHITE, -1.8, 0.4), 22, light=0.92)
        toy.turned([(0.58, 1.08), (0.44, 1.6), (0.2, 2.05), (0, 2.2)], (0, 0, 0), paint.fade(paint.RED, paint.lighter(paint.RED, 0.2), 1, 2.2), 22, light=0.95)
        toy.hoop(0.6, 0.09, (0, 0, 1.08), paint.GOLD, 22, 6, light=1)
        toy.hoop(0.56, 0.08, (0, 0, -1.45), paint.GOLD, 22, 6, light=1)
        toy.turned([(0.46, -2.2), (0.34, -1.9), (0.2, -1.8)], (0, 0, 0), paint.SLATE, 14, light=0.9)
        toy.ball(0.13, (0, 0, 2.24), paint.YELLOW, 3, light=1)
        for i, angle in around(3, 30):
            with toy.moved(rz=angle):
                toy.plate([(0.45, -0.7), (1.22, -1.75), (1.2, -2.3), (0.42, -1.8)], 0.16, (0, 0, 0), (paint.BLUE, paint.TEAL, paint.BLUE)[i], light=0.95)
    for side in (-1, 1):
        with toy.moved(side * 0.66, 0.55, -0.58, rz=side * 90):
            toy.drum(0.27, 0.1, (0, 0, 0), paint.GOLD, 16, turn=FACING, light=1)
            toy.drum(0.19, 0.14, (0, 0, 0), paint.GLASS, 14, turn=FACING, light=1)
        star_at = (side * 0.69, -0.45, -0.6)
        with toy.moved(*star_at, rz=side * 90):
            toy.cushion(star(0.26), 0.08, (0, 0, 0), paint.YELLOW, 1, light=1)
    toy.ball((0.42, 0.6, 0.12), (0, -0.1, 0), paint.RED, 3, 3.0, light=0.95)
    toy.pipe([(-0.4, 0.72, 0.42), (0, 0.8, 0.46), (0.4, 0.72, 0.42)], 0.06, paint.GOLD, 8, 2, light=1)
    toy.rod((0, 0.75, -0.05), (0, 0.8, 0.46), 0.06, paint.SLATE)


@toy_model('Flights/TinRocket', grounded=False, far=False)
def rocket(toy):
    """carries a hero, who sits on it at the origin; the shuttle flight's"""
    tin_rocket(toy)


@toy_model('Scenery/LaunchPad', reach=1.2, far=False, loop=1.2)
def launch_pad(toy):
    """a toy launching tower beside and behind a waiting rocket; spans no lane but its own"""
    toy.drum(1.45, 0.22, (0, 0, 0.05), colour('5F6AA8', 0.4), 24, light=0.9)
    toy.hoop(1.42, 0.1, (0, 0, 0.16), paint.YELLOW, 24, 5, light=1)
    for i, angle in around(8):
        with toy.moved(rz=angle):
            toy.block((0.3, 0.36, 0.05), (0, -1.1, 0.18), (paint.WHITE, paint.RED)[i % 2], light=1)


@toy_model('Scenery/Gantry', reach=1.2, far=False, loop=1.6)
def gantry(toy):
    """a red lattice tower with lamps, beside the launching pad"""
    for x in (-0.8, 0.8):
        for y in (-0.8, 0.8):
            toy.rod((x, y, 0), (x * 0.8, y * 0.8, 11), 0.13, paint.RED)
    for i in range(6):
        z, w = 0.4 + i * 2, 0.8 - i * 0.025
        for turn in (0, 90, 180, 270):
            with toy.moved(rz=turn):
                toy.rod((-w, -w, z), (w, -w, z), 0.07, paint.WHITE, 4)
                toy.rod((-w, -w, z), (w, -w, z + 1.9) if i < 5 else (w, -w, z), 0.06, paint.RED, 4)
    toy.box((2, 2, 0.3), (0, 0, 11), paint.WHITE)
    toy.turned([(0.9, 11.2), (0.5, 12.4), (0, 13)], (0, 0, 0), paint.BLUE, 12, light=0.95)
    with toy.glowing():
        toy.ball(0.28, (0, 0, 13.2), paint.LAMPLIGHT, 2, light=1)
        for z in (2.4, 6.4, 10.4):
            toy.ball(0.2, (0, -0.95, z), paint.LAMPLIGHT, 2, light=1)
    with toy.part('Flag', (0, 0, 12.6), swing('z', 14)):
        toy.slab([(0, 0), (2, 0.35), (0, 0.9)], 0.06, (0.1, 0, 0), paint.YELLOW, light=1)


PLANETS = {
    'Peach': (colour('FF9C7C', 0.3), colour('FFD59A', 0.3), colour('FFEFC4', 0.4)),
    'Mint': (colour('3FC7B4', 0.3), colour('A6F0C8', 0.3), colour('FF9CC8', 0.4)),
    'Plum': (colour('8A5CF0', 0.3), colour('D3A4FF', 0.3), colour('FFD85C', 0.4)),
}


@toy_model('Scenery/PlanetPeach', 'Peach', grounded=False, far=False, loop=14)
@toy_model('Scenery/PlanetMint', 'Mint', grounded=False, far=False, loop=11)
@toy_model('Scenery/PlanetPlum', 'Plum', grounded=False, far=False, loop=17)
def planet(toy, name):
    """a toy planet of 5 m with a sleepy face and a ring"""
    low, high, band = PLANETS[name]
    toy.ball(5, (0, 0, 0), paint.fade(low, high, -5, 5), 6, light=1)
    for z, r in ((2.1, 4.62), (-1.9, 4.7)):
        toy.add(ring(r, 0.34, 30, 5, 0.6), (0, 0, z), paint.mix(high, band, 0.5), light=1)
    for side in (-1, 1):
        toy.pipe([(side * 1.1, -4.86, 0.7), (side * 1.6, -4.8, 0.4), (side * 2.1, -4.6, 0.7)], 0.13, paint.INK, 6, 3, light=1)
        toy.ball((0.5, 0.14, 0.32), (side * 2.4, -4.45, -0.5), paint.PINK, 2, light=1)
    # It snores: a smile would look like a third eye that is shut.
    toy.ball((0.42, 0.16, 0.5), (0, -4.86, -1.05), colour('7A2A4E', 0.2), 3, light=1)
    if name != 'Mint':
        with toy.part('Ring', (0, 0, 0), spin('z')), toy.moved(rx=16, ry=12):
            toy.add(ring(6.5, 0.65, 40, 6, 0.16), (0, 0, 0), band, light=1)
            toy.add(ring(7.6, 0.26, 40, 5, 0.3), (0, 0, 0), paint.WHITE, light=1)


@toy_model('Scenery/PaperStar', paint.YELLOW, grounded=False, far=False, loop=3)
@toy_model('Scenery/PaperStarPink', paint.PINK, grounded=False, far=False, loop=4)
def paper_star(toy, cloth):
    """a folded star that hangs on a thread"""
    with toy.part('Star', (0, 0, 0), swing('z', 24)):
        toy.cushion(star(1.5), 0.6, (0, 0, 0), cloth, 1, light=1, faceted=True)
    toy.rod((0, 0, 1.4), (0, 0, 26), 0.03, paint.WHITE, 3, light=1)


@toy_model('Scenery/StarGate', grounded=False, far=False, loop=5)
def star_gate(toy):
    """a ring of lamps through which one flies, 9 wide, its middle on the origin"""
    with toy.part('Ring', (0, 0, 0), spin('y', 0.2)):
        toy.hoop(5, 0.32, (0, 0, 0), paint.PURPLE, 40, 6, turn=FACING, light=1)
        for i, angle in around(10):
            with toy.moved(ry=angle), toy.moved(0, -0.2, 5):
                toy.cushion(star(0.7), 0.5, (0, 0, 0), (paint.YELLOW, paint.PINK, paint.SKY)[i % 3], 1, light=1)


@toy_model('Scenery/CompanionKite', (paint.PINK, paint.YELLOW, paint.TEAL), grounded=False, far=False, loop=2.2)
@toy_model('Scenery/CompanionKiteBlue', (paint.BLUE, paint.SKY, paint.ORANGE), grounded=False, far=False, loop=2.6)
@toy_model('Scenery/CompanionKiteRed', (paint.RED, paint.ORANGE, paint.PURPLE), grounded=False, far=False, loop=1.9)
def companion_kite(toy, cloths):
    """a kite that flies along beside the way"""
    with toy.part('Kite', (0, 0, 0), swing('y', 12)):
        halves = [(0, 2.4), (1.5, 0.6), (0, -2)]
        for side in (-1, 1):
            with toy.moved(rz=side * 14):
                toy.slab([(side * x, z) for x, z in halves], 0.1, (0, 0, 0), cloths[0], light=1)
                toy.slab([(side * x * 0.62, z * 0.62 + 0.06) for x, z in halves], 0.16, (0, 0, 0), cloths[1], light=1)
        toy.ball(0.2, (0, -0.16, 0.6), paint.WHITE, 2, light=1)
        with toy.part('Tail', (0, 0, -2), swing('y', 16)):
            path = [(0.35 * sin(j * 1.3), 0.1 * j, -0.75 * j) for j in range(7)]
            toy.pipe(path, 0.05, paint.WHITE, 4, 2, light=1)
            for j in range(1, 7):
                bow(toy, path[j], cloths[j % 3], 1.6)


@toy_model('Scenery/SunRainbow', reach=4, far=False, grounded=False)
def sun_rainbow(toy):
    """the skyline of the kites' sky: a low sun under a rainbow, on clouds"""
    for i, cloth in enumerate(paint.RAINBOW):
        path = [(52 * cos(a) * (1 - i * 0.055), 6, 50 * sin(a) * (1 - i * 0.055) - 4) for a in (pi * j / 24 for j in range(25))]
        toy.pipe(path, 1.45, paint.lighter(cloth, 0.3), 6, 1, up=(0, 1, 0), light=1)
    with toy.glowing():
        toy.patch(circle(15, 40), (0, 4, 11), colour('FFE9A0', 0))
        toy.patch(circle(12.4, 40), (0, 3.8, 11), colour('FFF8DC', 0))
    for x, z, size in ((-48, -8, 12), (-30, -9, 9), (-12, -10, 10), (8, -10, 11), (28, -9, 9), (48, -8, 12)):
        puffs(toy, (x, 0, z), size)


@toy_model('Scenery/MoonTown', reach=4, far=False, grounded=False)
def moon_town(toy):
    """the skyline of the starry sky: a sleeping crescent with a little town on it"""
    outline = [(26 * cos(radians(a)), 26 * sin(radians(a))) for a in range(60, 301, 12)]
    inner = [(10 + 20.5 * cos(radians(a)), 3 + 21 * sin(radians(a))) for a in range(292, 76, -12)]
    toy.slab(outline + inner, 5, (0, 0, 22), colour('FFE9A6', 0.1), light=1)
    toy.pipe([(-16, -3, 26), (-14, -3, 24.4), (-11.6, -3, 25.6)], 0.55, paint.INK, 5, 3, light=1)
    toy.pipe([(-13, -3, 17), (-11, -3, 15.8), (-9, -3, 17)], 0.5, paint.INK, 5, 3, light=1)
    toy.ball((2.2, 0.6, 1.5), (-16.5, -2.6, 20), paint.PINK, 2, light=1)
    for x, z, h, roof in ((-3, 1, 9, paint.RED), (3, -0.4, 13, paint.BLUE), (9, 1.4, 8, paint.TEAL)):
        toy.block((4.4, 4, h), (x, -1, z + h / 2), paint.CREAM, light=1)
        toy.slab([(-3, 0), (3, 0), (0, 5)], 4.6, (x, -1, z + h), roof, light=1)
        with toy.glowing():
            toy.patch(circle(0.9, 10), (x, -3.1, z + h * 0.62), paint.LAMPLIGHT)
