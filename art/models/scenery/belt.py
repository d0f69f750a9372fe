"""A conveyor belt that goes round on the road."""
from math import atan2, cos, degrees, pi, sin

from kit import colour
from workshop import toy_model
from workshop import palette as paint


@toy_model('Scenery/RoundBelt', far=False)
def round_belt(toy):
    """lies on the road: an oval belt on which things ride round, 3 m aside and 8 m ahead and back"""
    steps = 32
    for i in range(steps):
        angle = 2 * pi * (i + 0.5) / steps
        x, y = 3 * cos(angle), 8 * sin(angle)
        heading = -degrees(atan2(-3 * sin(angle), 8 * cos(angle)))
        with toy.moved(x, y, 0, rz=heading):
            toy.block((1.5, 1.25, 0.06), (0, 0, 0.05), (colour('4C5578', 0.3), colour('5C6690', 0.3))[i % 2], light=0.97)
            for side in (-1, 1):
                toy.block((0.12, 1.3, 0.1), (side * 0.78, 0, 0.07), paint.LIME, light=0.97)
