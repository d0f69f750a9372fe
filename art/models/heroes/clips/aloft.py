"""On the lines of a kite, and waving from a rocket."""
from math import pi, sin

from kit import Model, model

from ..skeleton import bone_nodes
from .baking import Motion
from .driving import drive
from .pose import GLAD, KEEN, LAUGHING, STAND, Arm, Leg, Turn, between, through


def surf(t):
    """Leans back into the lines, knees soft."""
    sway = sin(2 * pi * t)
    return STAND.but(body=Turn(-9 + 2 * sway, 3 * sway, -12), spine=Turn(6 - 2 * sway, 0, 6), head=Turn(-4, -3 * sway, 6), wind=1, face=GLAD,
                     left_leg=Leg(34 + 5 * sway, 40 + 8 * sway, -14, 14), right_leg=Leg(2 + 4 * sway, 34 + 8 * sway, -18, 16),
                     arms=Arm(66 + 4 * sway, 8, 18 - 6 * sway))


def surf_left(t):
    """Pulls the kite round with the whole weight."""
    deep = surf(0).but(body=Turn(-12, 30, 8), spine=Turn(8, 10, 12), head=Turn(-6, -22, 10), legs=Leg(40, 70, -28, 22),
                       left_arm=Arm(58, 22, 46), right_arm=Arm(78, 2, 6), stretch=0.96, face=KEEN)
    return between(surf(t), deep, through(t, (0, 0), (0.3, 1), (0.55, 0.85), (1, 0)))


def surf_trick(t):
    """Feet off the cloth, hanging from the bar."""
    high = surf(0).but(body=Turn(-34, 0, 0), legs=Leg(84, 40, 20, 20), arms=Arm(84, 8, 4), hop=0.42, planted=0, stretch=1.05, face=LAUGHING)
    return through(t, (0, surf(0)), (0.24, high), (0.62, high), (1, surf(0)))


def surf_duck(t):
    """Sits down under whatever comes."""
    low = surf(0).but(body=Turn(-16, 0, -10), legs=Leg(92, 126, -34, 18), spine=Turn(38), head=Turn(-26), arms=Arm(92, 10, 10), stretch=0.88, face=KEEN)
    return through(t, (0, surf(0)), (0.14, low), (0.8, low), (1, surf(0)))


def farewell(t):
    """One hand at the wheel, the other waves to all who stay behind."""
    wave = drive(0).but(right_arm=Arm(12, 122 + 20 * sin(6 * pi * t), 22, 80), spine=Turn(0, 6), head=Turn(-6, 8, -14), hop=0.03,
                        stretch=1.03, face=LAUGHING)
    return through(t, (0, drive(0)), (0.14, wave), (0.86, wave), (1, drive(0)))


@model('Heroes/Aloft')
def aloft():
    """What heroes do off the ground."""
    motions = [Motion('Surf', 1.2, surf, loops=True), Motion('SurfLeft', 0.45, surf_left),
               Motion('SurfRight', 0.45, lambda t: surf_left(t).mirrored()), Motion('SurfTrick', 0.7, surf_trick),
               Motion('SurfDuck', 1.0, surf_duck), Motion('Farewell', 1.4, farewell)]
    return Model([bone_nodes()['Root']], clips=[motion.bake() for motion in motions])
