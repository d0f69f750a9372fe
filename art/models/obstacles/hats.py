"""What common obstacles wear in the farther countries. The origin is where the head ends."""
from workshop import around, spin, toy_model
from workshop import palette as paint


@toy_model('Obstacles/WoollyHat', far=False, grounded=False)
def woolly_hat(toy):
    """worn in Snowglobe Valley"""
    toy.turned([(1.15, -0.25), (1.2, 0.05), (1.15, 0.3)], (0, 0, 0), paint.gores((paint.WHITE, paint.CREAM), 20), 20, light=0.9)
    rings = [(1.08, 0.3), (1.04, 0.65), (0.9, 1), (0.66, 1.3), (0.36, 1.5), (0, 1.58)]
    toy.turned(rings, (0, 0, 0), paint.bands((paint.PURPLE, paint.SKY), 0.35, 0.3), 16, light=0.88)
    toy.ball(0.42, (0, 0, 1.8), paint.WHITE, 3, light=0.95)


@toy_model('Obstacles/BakerHat', far=False, grounded=False)
def baker_hat(toy):
    """worn in Biscuit Canyon"""
    toy.turned([(0.95, -0.1), (0.98, 0.75)], (0, 0, 0), paint.gores((paint.WHITE, paint.CREAM), 18), 18, light=0.92)
    toy.ball((0.9, 0.9, 0.5), (0, 0, 1.1), paint.WHITE, 3, light=0.92)
    for _, angle in around(6):
        with toy.moved(rz=angle):
            toy.ball((0.52, 0.52, 0.48), (0, 0.78, 1.08), paint.WHITE, 3, light=0.9)


@toy_model('Obstacles/PropellerHat', far=False, grounded=False, loop=0.8)
def propeller_hat(toy):
    """worn in Cloud Works"""
    toy.turned([(1.2, -0.1), (1.15, 0.3), (0.85, 0.7), (0.4, 0.92), (0, 0.98)], (0, 0, 0),
               paint.gores((paint.TEAL, paint.YELLOW), 8), 16, light=0.9)
    toy.box((1.5, 0.7, 0.14), (0, -1.25, 0.02), paint.TEAL, 0.06, light=0.95)
    toy.rod((0, 0, 0.9), (0, 0, 1.35), 0.08, paint.WHITE)
    with toy.part('Blades', (0, 0, 1.38), spin('z')):
        for side in (-1, 1):
            toy.ball((0.6, 0.2, 0.07), (side * 0.58, 0, 0), (paint.PURPLE, paint.ORANGE)[side > 0], 2, turn=(side * 18, 0, 0), light=1)
        toy.ball(0.15, (0, 0, 0.02), paint.WHITE, 2, light=1)
