"""At the wheel of a mech, in the car as in the walking giant: the seat is at the origin."""
from math import pi, sin

from kit import Model, model

from ..skeleton import bone_nodes
from .baking import Motion
from .pose import GLAD, KEEN, LAUGHING, STAND, TUCK, Arm, Leg, Turn, through
from .running import bound

# From the ground to the seat of the car, in the skeleton's measure.
SEAT = 0.842

LEGS = Leg(86, 26, -6, 9)
HOLDING = Arm(52, 10, 34, -10)


def drive(t):
    """Both hands on the wheel, shaken by the engine."""
    shake = sin(2 * pi * t)
    return STAND.but(legs=LEGS, arms=HOLDING, spine=Turn(6 + 2 * shake, 2 * sin(4 * pi * t)), head=Turn(-8 - 2 * shake),
                     hop=0.012 + 0.012 * shake, wind=1, face=GLAD)


def jump_in(t):
    """A leap straight up, and down into the seat that has arrived meanwhile."""
    crouched = bound(0).but(legs=Leg(44, 84, -36, 8), arms=Arm(-40, 30, 30), spine=Turn(18), stretch=0.84, face=KEEN)
    high = TUCK.but(arms=Arm(30, 120, 20, 60), spine=Turn(14), head=Turn(-6), planted=0, hop=1.25, stretch=1.08, face=LAUGHING)
    landed = drive(0).but(arms=Arm(40, 40, 30), hop=SEAT, stretch=0.82, face=LAUGHING)
    return through(t, (0, bound(0)), (0.14, crouched), (0.5, high), (0.82, landed), (1, drive(0).but(hop=SEAT + 0.012)))


def punch_left(t):
    """Boxes along with the mech."""
    wound = drive(0).but(left_arm=Arm(-20, 40, 100, 20), spine=Turn(4, 0, 16), head=Turn(-6, 0, -10), face=KEEN)
    out = drive(0).but(left_arm=Arm(94, 8, 4), spine=Turn(16, 0, -20), head=Turn(-14, 0, 14), face=LAUGHING)
    return through(t, (0, drive(0)), (0.18, wound), (0.36, out), (0.6, out), (1, drive(0)))


def hooray(t):
    """Both arms up for the onlookers, then one hand waves."""
    up = drive(0).but(arms=Arm(10, 134, 14, 80), spine=Turn(-8), head=Turn(-8), hop=0.05, stretch=1.05, face=LAUGHING)
    wave = drive(0).but(right_arm=Arm(14, 116 + 18 * sin(8 * pi * t), 26, 80), head=Turn(-4, 8, 8), face=LAUGHING)
    return through(t, (0, drive(0)), (0.2, up), (0.42, up), (0.58, wave), (0.86, wave), (1, drive(0)))


@model('Heroes/Driving')
def driving():
    """What heroes do in a mech."""
    motions = [Motion('Drive', 0.5, drive, loops=True), Motion('JumpIn', 0.62, jump_in), Motion('PunchLeft', 0.36, punch_left),
               Motion('PunchRight', 0.36, lambda t: punch_left(t).mirrored()), Motion('DriveHooray', 1.8, hooray)]
    return Model([bone_nodes()['Root']], clips=[motion.bake() for motion in motions])
