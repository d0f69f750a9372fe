"""Short joys on the way, and being carried."""
from math import pi, sin

from .baking import Motion
from .pose import GLAD, LAUGHING, STAND, STARTLED, WINKING, Arm, Leg, Turn, between, during, through
from .running import BOUND_SECONDS, bound

JOY_SECONDS = 2 * BOUND_SECONDS


def found(t):
    """Runs on with a treasure held high."""
    running = bound(2 * t)
    lifted = running.but(arms=Arm(12, 128, 14, 80), spine=Turn(-10), head=Turn(-16), stretch=1.05, face=LAUGHING)
    return between(running, lifted, during(t, 0, 1, 0.2))


def wish(t):
    """Runs on and claps for somebody to come along."""
    running, clap = bound(2 * t), sin(8 * pi * t)
    clapping = running.but(arms=Arm(14, 122 + 18 * clap, 40, 80), head=Turn(-8, 12), face=GLAD)
    return between(running, clapping, during(t, 0, 1, 0.2))


def carried(t):
    """Hangs by both hands, and the legs swing."""
    swing = sin(2 * pi * t)
    return STAND.but(body=Turn(12 + 6 * swing), arms=Arm(6, 142, 4, 80), head=Turn(-18 - 6 * swing), planted=0, wind=0.9, face=LAUGHING,
                     left_leg=Leg(14 + 20 * swing, 26, 24, 6), right_leg=Leg(4 - 20 * swing, 34, 24, 6))


def selfie(t):
    """Leans in, holds a hand out, says cheese, and looks at the picture."""
    posing = STAND.but(right_arm=Arm(104, 34, 8), left_arm=Arm(6, 108, 50, 80), body=Turn(0, 7), head=Turn(-6, 12, -14), left_leg=Leg(20, 50, -20, 6),
                       face=WINKING)
    looking = STAND.but(right_arm=Arm(66, 6, 70, -20), head=Turn(14, 0, -16), spine=Turn(6), face=STARTLED)
    return through(t, (0, STAND), (0.16, posing), (0.52, posing.but(stretch=1.03)), (0.66, looking), (0.8, looking.but(face=LAUGHING)), (1, STAND))


MOTIONS = [
    Motion('Found', JOY_SECONDS, found),
    Motion('Wish', JOY_SECONDS, wish),
    Motion('Selfie', 2.6, selfie),
    Motion('Carried', 1.0, carried, loops=True),
]
