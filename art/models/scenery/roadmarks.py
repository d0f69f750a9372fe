"""What lies flat on the road. It is paler and duller than anything that the runner must answer."""
from random import Random

from kit import colour, star
from workshop import circle, rectangle, spread, toy_model

FLAT = dict(rx=-90)
LIFT = 0.035
PAINT = colour('A9A4C2', 0)
HUMP = colour('7A5CC8', 0.2), colour('F4ECFF', 0.2)


@toy_model('Scenery/Crossing', far=False)
def crossing(toy):
    """lies on the road: stripes from kerb to kerb"""
    with toy.moved(z=LIFT, **FLAT):
        for _, x in spread(7, 9.4):
            toy.patch(rectangle(0.72, 3.6, 0.15), (x, 0, 0), PAINT)


@toy_model('Scenery/TurnLeft', 1, far=False)
@toy_model('Scenery/TurnRight', -1, far=False)
def turn(toy, side):
    """lies on the road: an arrow that turns off to one side"""
    shaft = [(-0.24, -3), (0.24, -3), (0.24, -0.6), (0.55, 0.35), (1.1, 1.1), (0.75, 1.45), (0.05, 0.6), (-0.24, -0.5)]
    head = [(0.3, 1.95), (1.65, 0.65), (1.9, 2.3)]
    with toy.moved(z=LIFT, **FLAT):
        for outline in (shaft, head):
            toy.patch([(side * x, y) for x, y in (outline if side > 0 else outline[::-1])], (0, 0, 0), colour('F4F1FF', 0))


@toy_model('Scenery/Drain', far=False)
def drain(toy):
    """lies on the road: a small grating at the kerb"""
    with toy.moved(z=LIFT, **FLAT):
        toy.patch(rectangle(0.7, 1.3, 0.1), (0, 0, 0), colour('77727E', 0))
        for _, along in spread(6, 1.14):
            toy.patch(rectangle(0.52, 0.11), (0, -0.008, along), colour('4E4A58', 0))


@toy_model('Scenery/Rosette', far=False)
def rosette(toy):
    """lies on the road: a great painted star in a ring, where somebody is met"""
    rays = 16
    for layer, (outline, code) in enumerate(((circle(4.6, 40), 'A9A4C2'), (circle(4.25, 40), '7A76A0'), (star(3.9), 'A9A4C2'),
                                             (star(3.3), '8C88B0'))):
        with toy.moved(z=LIFT + layer * 0.008, **FLAT):
            toy.patch(outline, (0, 0, 0), colour(code, 0))
    for ray in range(rays):
        with toy.moved(z=LIFT + 0.034, rz=ray * 360 / rays):
            with toy.moved(y=4.42, **FLAT):
                toy.patch(rectangle(0.5, 0.2, 0.05), (0, 0, 0), colour('7A76A0', 0))


@toy_model('Scenery/Confetti', far=False)
def confetti(toy):
    """lies on the road: paper from a parade, 9 m of it"""
    chance = Random(5)
    for scrap in range(54):
        x, y, size = chance.uniform(-4.5, 4.5), chance.uniform(-4.5, 4.5), chance.uniform(0.1, 0.2)
        code = ('F2A0B4', 'F3CF7C', '8FD0EC', 'A6DCAE', 'C8AEF0', 'F6EEE4')[scrap % 6]
        with toy.moved(x, y, LIFT + 0.03, rz=chance.uniform(0, 180)):
            with toy.moved(**FLAT):
                toy.patch(rectangle(size * 1.7, size), (0, 0, 0), colour(code, 0))


@toy_model('Scenery/RoadHump', far=False)
def road_hump(toy):
    """lies on the road: a striped hump from kerb to kerb, no higher than a sole"""
    for i, x in spread(10, 9.6):
        toy.rod((x - 0.48, 0, -0.5), (x + 0.48, 0, -0.5), 0.66, HUMP[i % 2], 16, light=0.95)
