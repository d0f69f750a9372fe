"""Vehicles fill a lane, parked or driving towards the hero. All flat roofs are 3.2 high and can be run on."""
from kit import colour
from workshop import FACING, circle, rectangle, spin, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import face, star_sticker, warning_stripes, wheel

from .measures import LANE, ROOF

WIDTH = LANE - 0.1


def running_gear(toy, length, axles, mood='grumpy'):
    """Wheels, bumpers and head lamps."""
    for y in axles:
        for side in (-1, 1):
            wheel(toy, (side * 1.17, y, 0.58), 0.58)
    for end in (-1, 1):
        toy.box((LANE, 0.4, 0.5), (0, end * length / 2, 0.52), paint.WHITE, 0.1, light=0.9)
    if mood == 'grumpy':
        warning_stripes(toy, LANE - 0.2, 0.44, (0, -length / 2 - 0.22, 0.52))
    for side in (-1, 1):
        toy.ball((0.27, 0.16, 0.27), (side * 0.88, -length / 2, 1.1), paint.LAMPLIGHT, 3, light=1)


def coachwork(toy, length, lower, upper, roof, mood='grumpy'):
    """A two-coloured body whose windscreen has a face."""
    toy.box((WIDTH, length, 1.3), (0, 0, 1.02), lower, 0.2, light=0.88)
    toy.box((WIDTH - 0.08, length - 0.08, 1.7), (0, 0, 2.2), upper, 0.2, light=0.92)
    toy.box((LANE, length + 0.1, 0.36), (0, 0, ROOF - 0.18), roof, 0.15, light=0.95)
    toy.box((WIDTH + 0.08, length + 0.08, 0.16), (0, 0, 1.55), paint.WHITE, 0.06, light=0.95)
    toy.patch(rectangle(2.1, 1.08, 0.2), (0, -length / 2 + 0.01, 2.22), paint.GLASS)
    face(toy, (0, -length / 2, 2.2), 0.82, mood)
    for height in (1.05, 1.27):
        toy.patch(rectangle(0.9, 0.12, 0.05), (0, -length / 2 - 0.02, height), paint.darker(lower, 0.5))


def side_windows(toy, positions, width):
    """Windows on both sides."""
    for side in (-1, 1):
        for y in positions:
            toy.patch(rectangle(width, 0.92, 0.18), (side * WIDTH / 2, y, 2.24),
                      paint.fade(paint.GLASS, colour('2F5FB8', 1), -0.7, 0.5),
                      turn=(0, 0, side * 90))


def passengers(toy, positions):
    """Animals who look out of every other side window."""
    for side in (-1, 1):
        for i, y in enumerate(positions[::2]):
            with toy.moved(side * (WIDTH / 2 + 0.02), y, 2.15, rz=side * 90):
                fur = (paint.WOOD, paint.WHITE, paint.ORANGE)[i % 3]
                toy.patch(circle((0.44, 0.36), 10), (0, 0, 0), fur)
                for x in (-1, 1):
                    toy.patch(circle(0.15, 6), (x * 0.3, 0, 0.34), fur)
                    toy.patch(circle(0.06, 5), (x * 0.17, -0.02, 0.04), paint.INK)


@toy_model('Obstacles/Bus', 10, colour('F26A1B', 0.7), colour('FFB21F', 0.7), colour('FF8A1F', 0.7), (-3.2, 3.2))
@toy_model('Obstacles/BusSky', 10, colour('1478E0', 0.7), colour('4FC3FA', 0.7), colour('2199F0', 0.7), (-3.2, 3.2))
@toy_model('Obstacles/Tram', 14, colour('08998C', 0.7), colour('FFD98C', 0.7), colour('16B89E', 0.7), (-5.2, -3.8, 3.8, 5.2))
@toy_model('Obstacles/TramRose', 14, colour('E02F78', 0.7), colour('FFC9B0', 0.7), colour('F5568F', 0.7), (-5.2, -3.8, 3.8, 5.2))
@toy_model('Scenery/HomeTram', 14, colour('E02F78', 0.7), colour('FFC9B0', 0.7), colour('F5568F', 0.7), (-5.2, -3.8, 3.8, 5.2), 'happy')
def coach(toy, length, lower, upper, roof, axles, mood='grumpy'):
    """change lane, or run on its roof"""
    coachwork(toy, length, lower, upper, roof, mood)
    running_gear(toy, length, axles, mood)
    seats = [y for _, y in spread(round(length / 1.7), length - 0.8)]
    side_windows(toy, seats, 1.25)
    if toy.near:
        passengers(toy, seats)

    # Dark skylights, on which the hero and the coins stand out.
    for _, y in spread(round(length / 3.4), length - 0.6):
        with toy.moved(0, y, ROOF + 0.02, rx=-90):
            toy.patch(rectangle(1.8, 2.5, 0.35), (0, 0, 0), paint.lighter(roof, 0.55))
            toy.patch(rectangle(1.45, 2.15, 0.25), (0, -0.015, 0), paint.fade(paint.NAVY, colour('3F86E0', 0.8), -1, 1))
            toy.patch([(-0.6, 0.1), (0.1, 0.95), (-0.25, 0.95), (-0.6, 0.5)], (0, -0.03, 0), paint.SKY)


@toy_model('Obstacles/Van')
def van(toy):
    """change lane, or run on its roof"""
    coachwork(toy, 6, paint.BLUE, paint.SKY, paint.WHITE)
    running_gear(toy, 6, (-1.8, 1.8))
    side_windows(toy, (-1.95,), 1.3)
    for side in (-1, 1):
        star_sticker(toy, (side * WIDTH / 2, 0.8, 2.2), 0.58, turn=(0, 0, side * 90))
    star_sticker(toy, (0, 0, ROOF + 0.03), 0.95, paint.SKY, turn=(-90, 0, 0))


@toy_model('Obstacles/IceCreamVan')
def ice_cream_van(toy):
    """change lane; the cone is in the way on its roof"""
    coachwork(toy, 6, paint.PINK, paint.WHITE, paint.MINT)
    running_gear(toy, 6, (-1.8, 1.8))
    side_windows(toy, (-1.8, 0, 1.8), 1.4)
    # A part of its own, which can leave the picture while the roof still carries the hero.
    with toy.part('Cone', (0, -1.4, ROOF)):
        toy.turned([(0.25, 0), (0.7, 1.2), (0.78, 1.3)], (0, 0, 0), paint.PALE_WOOD, 10, light=0.85)
        toy.ball((0.9, 0.9, 0.75), (0, 0, 1.7), paint.ROSE, 4)
        toy.ball(0.24, (0, 0, 2.55), paint.RED)


def vault(more):
    """A roof that falls away to both sides, or from above one would take it for a strip on the road."""
    half = [(0.45, 0), (1.1, -0.18), (1.42, -0.55)]
    return [(x, ROOF + more + z) for x, z in (*((-x, z) for x, z in half[::-1]), *half)]


@toy_model('Obstacles/Wagon', paint.BLUE)
@toy_model('Obstacles/WagonGreen', paint.GREEN)
@toy_model('Scenery/HomeWagon', paint.BLUE, 'happy')
@toy_model('Scenery/HomeWagonGreen', paint.GREEN, 'sleepy')
def wagon(toy, coat, mood='grumpy'):
    """change lane, or run on its roof; several make a train"""
    toy.box((WIDTH - 0.1, 7.8, 2.3), (0, 0, 1.75), coat, 0.12, light=0.9)
    toy.slab(vault(0), 8, (0, 0, 0), paint.lighter(coat, 0.25), light=0.95)
    toy.box((LANE, 8, 0.3), (0, 0, 0.8), paint.NAVY)
    for _, y in spread(6, 9):
        toy.box((LANE - 0.04, 0.26, 2.1), (0, y, 1.8), paint.lighter(coat, 0.2), light=0.9)
        toy.slab(vault(0.07), 0.34, (0, y * 0.9, 0), paint.darker(coat), light=1)
    face(toy, (0, -3.9, 1.95), 0.95, mood)
    if mood == 'grumpy':
        warning_stripes(toy, LANE - 0.1, 0.5, (0, -4.02, 0.8))
    for side in (-1, 1):
        toy.drum(0.26, 0.3, (side * 0.95, -4.05, 1.25), paint.YELLOW, 8, turn=FACING)
        for y in (-2.6, 2.6):
            wheel(toy, (side * 1.2, y, 0.52), 0.52, paint.ORANGE)


@toy_model('Obstacles/ToyCar', True, loop=1)
@toy_model('Scenery/WindUpCar', False, loop=1)
def toy_car(toy, is_cross):
    """change lane; a wind-up car that drives"""
    toy.ball((1.25, 2, 0.62), (0, 0, 0.95), paint.ORANGE, 5, 4, light=0.8)
    toy.ball((1.08, 1.2, 0.95), (0, 0.25, 1.7), paint.GLASS, 4, 4, light=0.9)
    toy.ball((1.12, 1.2, 0.25), (0, 0.25, 2.5), paint.WHITE, 4, 3.5, light=0.9)
    toy.box((2.3, 0.35, 0.3), (0, -1.95, 0.55), paint.WHITE, 0.12, light=0.9)
    if is_cross:
        face(toy, (0, -0.96, 1.85), 0.6, 'grumpy')
        warning_stripes(toy, 2.15, 0.3, (0, -2.14, 0.55))
    else:
        face(toy, (0, -0.96, 1.85), 0.6)
    for side in (-1, 1):
        toy.ball((0.26, 0.16, 0.26), (side * 0.72, -1.9, 1.1), paint.LAMPLIGHT, 3, light=1)
    for name, y in (('FrontWheels', -1.15), ('RearWheels', 1.15)):
        with toy.part(name, (0, y, 0.52), spin('x')):
            for side in (-1, 1):
                wheel(toy, (side * 1.12, 0, 0), 0.52, paint.WHITE)
    with toy.part('Key', (0, 0.3, 2.7), spin('z')):
        toy.rod((0, 0, 0), (0, 0, 0.6), 0.1, paint.GOLD)
        for side in (-1, 1):
            toy.hoop(0.28, 0.11, (side * 0.36, 0, 0.65), paint.GOLD, 10, 5, turn=FACING, light=0.9)
