"""The Great Spool, from which the road unrolls."""
from math import cos, exp, pi, radians, sin

from mathutils import Quaternion, Vector

from kit import colour, star
from workshop import SIDEWAYS, spin, toy_model, travel
from workshop import palette as paint
from workshop.motions import Motion

RADIUS, ROAD, KERB = 2.2, 2.5, 0.45
REPEATS = 8
PERIOD = 2 * pi * RADIUS / REPEATS
ASPHALT = colour('7F86B8', 0.05)

# Where the road leaves the drum, as an angle from its top, and the radius of the bend that lays it flat.
LEAVES, BEND = radians(62), 4.2

# The half periods of road that bend, from behind the drum's top to the flat.
SLOPE = (-1, 12)


def _lawn(toy):
    """A green that stays level under the road and falls away behind the spool; beside it hills roll on as far as a wide window sees."""
    def height(x, y):
        aside = max(0, abs(x) - 4)
        return 1.3 * exp(-((abs(x) - 19) / 6) ** 2) - 2.4 * (1 - exp(-aside ** 2 / 80)) - max(0, y - 3) ** 2 / 30 - 0.12

    xs, ys = [-36 + i * 1.5 for i in range(49)], [-21 + i * 1.5 for i in range(24)]
    points = [(x, y, height(x, y)) for y in ys for x in xs]
    wide = len(xs)
    faces = [(i, i + 1, i + wide + 1, i + wide) for row in range(len(ys) - 1) for i in range(row * wide, row * wide + wide - 1)]
    toy.add(([Vector(point) for point in points], faces), (0, 0, 0), paint.GRASS, light=1, shades=False)


def _reel(toy):
    """The drum between two striped discs."""
    with toy.moved(ry=90):
        toy.turned([(RADIUS - 0.2, -ROAD), (RADIUS, -ROAD), (RADIUS, ROAD), (RADIUS - 0.2, ROAD)], (0, 0, 0), ASPHALT, 8 * REPEATS, light=1)
        for side in (-1, 1):
            disc = side * (ROAD + KERB + 0.42)
            toy.drum(RADIUS + 0.75, 0.7, (0, 0, disc), paint.gores((paint.YELLOW, paint.ORANGE), 2 * REPEATS), 8 * REPEATS, 0.16, light=0.9)
            toy.hoop(RADIUS + 0.72, 0.15, (0, 0, disc - side * 0.3), paint.WHITE, 4 * REPEATS, light=1)


def _way(along):
    """How far forward and how high the road is, and its slope, so far from the top of the drum."""
    if along < LEAVES * RADIUS:
        angle = along / RADIUS
        return RADIUS * sin(angle), RADIUS + RADIUS * cos(angle), angle
    forward, height, slope = _way(LEAVES * RADIUS - 1e-6)
    straight = (height - BEND * (1 - cos(LEAVES))) / sin(LEAVES)
    on = along - LEAVES * RADIUS
    down = min(on, straight)
    forward, height = forward + down * cos(LEAVES), height - down * sin(LEAVES)
    if on <= straight:
        return forward, height, slope
    slope = max(0, LEAVES - (on - straight) / BEND)
    forward += BEND * (sin(LEAVES) - sin(slope)) + max(0, on - straight - BEND * LEAVES)
    return forward, BEND * (1 - cos(slope)), slope


def _asphalt(toy):
    """The road from where it leaves the drum; it is plain, so it can stay where it is."""
    steps = [LEAVES * RADIUS - 0.4 + i * 0.3 for i in range(66)]
    points = [Vector((x, -_way(along)[0], _way(along)[1])) for along in steps for x in (-ROAD, ROAD)]
    faces = [(i, i + 2, i + 3, i + 1) for i in range(0, len(points) - 2, 2)]
    toy.add((points, faces), (0, 0, 0), ASPHALT, light=1, shades=False)


def _marks(toy, start):
    """The kerbs of half a period, and what is painted on it: a star at the start of every other one, and the dashes after it."""
    half = PERIOD / 2
    for side in (-1, 1):
        for i, paint_of_kerb in enumerate((paint.RED, paint.WHITE)):
            toy.block((KERB, half / 2, 0.26), (side * (ROAD + KERB / 2), (0.5 - i) * half / 2, 0), paint_of_kerb, light=1)
        if start % 2 == 0:
            toy.block((0.14, half, 0.02), (side * ROAD / 3, 0, 0.02), paint.WHITE, light=1)
    if start % 2 == 0:
        toy.patch(star(0.42), (0, half / 2, 0.09), paint.YELLOW, turn=(-90, 0, 0))


def _unrolling(start):
    """Follows the way for one period, up to the drum: the heroes on it run towards the player."""
    def at(phase):
        return _way((start + 0.5 - 2 * phase) * PERIOD / 2)

    forward, height, _ = at(0)
    return (0, -forward, height), (
        Motion('idle', 'translation', lambda phase: Vector((0, forward - at(phase)[0], at(phase)[1] - height))),
        Motion('idle', 'rotation', lambda phase: Quaternion((1, 0, 0), at(phase)[2])),
    )


@toy_model('Scenery/GreatSpool', reach=0.8, far=False, loop=PERIOD / 3.4)
def great_spool(toy):
    """the title's giant reel, from which the road comes down towards the player; its drum is 5.6 high"""
    _lawn(toy)
    _asphalt(toy)
    for start in range(SLOPE[0], SLOPE[1]):
        pivot, motions = _unrolling(start)
        with toy.part(f'Slat{start}', pivot, *motions):
            _marks(toy, start)
    with toy.part('Stretch', (0, 0, 0), travel((0, 0, 0), (0, PERIOD, 0))):
        for start in range(SLOPE[1], SLOPE[1] + 14):
            with toy.moved(0, -_way((start + 0.5) * PERIOD / 2)[0], 0):
                _marks(toy, start)
    with toy.part('Reel', (0, 0, RADIUS), spin('x', -1 / REPEATS)):
        _reel(toy)
    for side in (-1, 1):
        x = side * (ROAD + KERB + 1.25)
        for lean in (-1, 1):
            toy.rod((x, lean * 1.7, -0.4), (x, 0, RADIUS), 0.3, paint.BLUE, 10)
        toy.drum(0.75, 0.8, (x, 0, RADIUS), paint.RED, 20, 0.14, turn=SIDEWAYS)
        toy.ball(0.5, (x, 0, RADIUS + 0.95), paint.GOLD, 3, light=0.9)
