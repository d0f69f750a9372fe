"""Cones that hop along on two shoes."""
from workshop import around, toy_model
from workshop import palette as paint

from .features import ANKLE, cheeks, crown, eyes, feet, pout

BASE = ANKLE + 0.14


@toy_model('Enemies/Cone', far=False)
def cone(toy):
    """a traffic cone that hops"""
    traffic_cone(toy, paint.YELLOW)


@toy_model('Enemies/ConeChief', far=False)
def cone_chief(toy):
    """the cones' chief, in a paper crown"""
    traffic_cone(toy, paint.TEAL)
    crown(toy, (0, 0, BASE + 1.72), 0.34, paint.PINK)


def traffic_cone(toy, shoes):
    with toy.part('Body', (0, 0, BASE)):
        toy.body((1.6, 1.6, 0.24), (0, 0, 0.12), paint.ORANGE, 0.1, 1)
        profile = [(0.76, 0.2), (0.6, 0.64), (0.44, 1.08), (0.3, 1.52), (0.16, 1.96), (0, 2.0)]
        toy.turned(profile, (0, 0, 0), paint.bands((paint.ORANGE, paint.WHITE), 0.44, 0.2), 16, light=0.95)
        eyes(toy, (0, -0.42, 0), 0.62, 0.34, (0, 0, 1.02))
        pout(toy, (0, -0.72, 0.52), 0.42, 0.16)
        cheeks(toy, (0, -0.63, 0.58), 0.86, 0.1)
    feet(toy, shoes)


@toy_model('Enemies/IceCreamCone', far=False)
def ice_cream_cone(toy):
    """an ice cream on the run, in case it melts"""
    with toy.part('Body', (0, 0, BASE)):
        toy.turned([(0.24, 0), (0.42, 0.35), (0.66, 0.98), (0.74, 1.0), (0.74, 1.14)], (0, 0, 0), paint.gores((paint.PALE_WOOD, paint.SAND), 12), 24, light=0.85)
        toy.ball((0.8, 0.8, 0.62), (0, 0, 1.3), paint.ROSE, 3, light=0.9)
        for _, angle in around(7):
            with toy.moved(rz=angle):
                toy.ball((0.2, 0.14, 0.24), (0, -0.66, 1.08), paint.ROSE, 1, light=0.9)
        toy.ball((0.58, 0.58, 0.46), (0, 0, 1.82), paint.CREAM, 3, light=0.95)
        toy.ball(0.17, (0.05, 0, 2.32), paint.RED, 2, light=1)
        eyes(toy, (0, -0.62, 0), 0.66, 0.34, (0, 0, 1.36))
        pout(toy, (0, -0.64, 0.8), 0.4, 0.15)
        cheeks(toy, (0, -0.6, 0.86), 0.84, 0.1)
    feet(toy, paint.SKY)
