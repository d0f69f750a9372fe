"""On the road: the runs, changing lane, and other ways of getting along."""
from math import cos, pi, sin

from .baking import Motion
from .footwork import bounding
from .pose import GLAD, KEEN, LAUGHING, SMILING, STAND, STARTLED, STRAINING, WINCING, Arm, Leg, Turn, between, through

BOUND_SECONDS = 0.4

# Enough for a frame at each end of a foot's contact, and three between.
BOUND_FRAMES = 64


def stride(t, effort=0.5, face=KEEN):
    """A pose of the running cycle, from a jog at effort 0 to a sprint at 1."""
    phase = 2 * pi * t
    reach = 42 + 26 * effort

    def leg(angle):
        lifted = max(0, cos(angle + 0.25)) ** 0.8
        return Leg(16 + 8 * effort + reach * sin(angle), 24 + (80 + 20 * effort) * lifted, -10 - 8 * lifted - 22 * sin(angle), 2)

    def arm(angle):
        return Arm(2 + (44 + 26 * effort) * sin(angle), 39, 74 + 22 * sin(angle - 0.3), 4)

    lean = 7 + 13 * effort
    bounce = -cos(2 * phase - 0.3)
    return STAND.but(
        body=Turn(lean, 3 * cos(phase), -9 * sin(phase)), spine=Turn(7 + 2 * bounce, -5 * cos(phase), 22 * sin(phase)),
        head=Turn(-lean - 2 - 2.5 * bounce, 3 * cos(phase), -10 * sin(phase)),
        left_leg=leg(phase), right_leg=leg(phase + pi), left_arm=arm(phase + pi + 0.3), right_arm=arm(phase + 0.3),
        planted=0, hop=0.012 - 0.03 * effort + 0.036 * bounce, stretch=1 + 0.025 * bounce, sideways=-0.012 * cos(phase),
        wind=0.75 + 0.25 * effort, face=face)


def bound(t, face=KEEN):
    """The gait of the road: long leaps from one short footfall to the next."""
    return bounding(stride(t, 0.75, face), t)


def aeroplane(t):
    """Bounding with the arms spread, rocking for fun."""
    return bound(t, LAUGHING).but(arms=Arm(-14, 88, 6), spine=Turn(6, 12 * sin(2 * pi * t)))


def lean_left(t):
    """A sideways leap into the next lane."""
    leap = stride(0.25).but(body=Turn(10, 25, 16), spine=Turn(6, -8), head=Turn(-12, -10, 12), hop=0.09, stretch=1.04,
                            left_arm=Arm(-24, 52, 40), right_arm=Arm(18, 96, 24), left_leg=Leg(48, 70, 0, 16),
                            right_leg=Leg(-22, 22, 26, 10))
    return between(bound(t), leap, through(t, (0, 0), (0.25, 1), (0.5, 0.9), (1, 0)))


def knock_left(t):
    """Bumps into something on the left, and bounces off it."""
    running = bound(t)
    bump = running.but(body=Turn(6, 16), head=Turn(0, -16), sideways=0.2, stretch=1.1, left_arm=Arm(20, 70, 90, 70), face=WINCING)
    rebound = running.but(body=Turn(4, -15), head=Turn(0, 14), sideways=-0.08, stretch=0.94, arms=Arm(0, 80, 30), face=STARTLED)
    return through(t, (0, running), (0.2, bump), (0.55, rebound), (1, running))


def board(t):
    """Surfing sideways on a skateboard."""
    sway = sin(2 * pi * t)
    return STAND.but(body=Turn(4, 3 * sway, -58), spine=Turn(14, 0, 20), head=Turn(-12, -3 * sway, 36), wind=1, face=GLAD,
                     legs=Leg(30 + 5 * sway, 56 + 10 * sway, -26 - 5 * sway, 20),
                     left_arm=Arm(12, 74 + 9 * sway, 22), right_arm=Arm(-10, 70 - 9 * sway, 26))


def ride(t):
    """Astride an animal or at the controls of a machine; the seat is at the origin."""
    bounce = sin(2 * pi * t)
    return STAND.but(legs=Leg(88, 18, -10, 30), arms=Arm(58, 18, 36 + 8 * bounce), spine=Turn(8 + 4 * bounce),
                     head=Turn(-8 - 4 * bounce), hop=0.015 + 0.015 * bounce, wind=0.9, face=GLAD)


def climb(t):
    """Along a wall on the right, with both feet on it and the arms spread."""
    running = bound(t, GLAD)
    return running.but(body=running.body._replace(tilt=54), spine=Turn(6, -10), head=Turn(-14, -26, 6), planted=0,
                       left_arm=Arm(-14, 78, 10), right_arm=Arm(24, 74, 30))


def balance(t):
    """Quick small steps along something narrow."""
    wobble = sin(2 * pi * t)
    return stride(2 * t, 0, STARTLED).but(body=Turn(4, 8 * wobble), spine=Turn(2, -16 * wobble), head=Turn(4, 8 * wobble),
                                          left_arm=Arm(0, 88 + 18 * wobble, 10), right_arm=Arm(0, 88 - 18 * wobble, 10))


def swim(t):
    """A doggy paddle with the chin up."""
    phase = 2 * pi * t
    kick = 24 * sin(2 * phase)
    return STAND.but(body=Turn(58, 0, 10 * sin(phase)), spine=Turn(-12), head=Turn(-38), planted=0, hop=-0.25, wind=0.7,
                     left_arm=Arm(95 + 40 * sin(phase), 38, 45 + 35 * cos(phase)), left_leg=Leg(kick - 10, 30, 40),
                     right_arm=Arm(95 - 40 * sin(phase), 38, 45 - 35 * cos(phase)), right_leg=Leg(-kick - 10, 30, 40))


def row(t):
    """Seated, pulling with both arms."""
    pull = sin(2 * pi * t)
    return STAND.but(legs=Leg(90, 10, -10, 10), arms=Arm(40 + 40 * pull, 36, 55 - 40 * pull), spine=Turn(4 + 22 * pull),
                     head=Turn(-10 * pull), wind=0.5, face=STRAINING if cos(2 * pi * t) < 0 else SMILING)


def throw(t):
    """An overarm throw without breaking stride."""
    running = bound(t)
    back = running.but(spine=Turn(-8, 0, -40), head=Turn(-6, 0, 34), right_arm=Arm(-40, 92, 84, 80), left_arm=Arm(70, 24, 20))
    release = running.but(spine=Turn(20, 0, 36), head=Turn(-24, 0, -30), right_arm=Arm(92, 20, 6), face=GLAD)
    return through(t, (0, running), (0.3, back), (0.5, release), (0.65, release), (1, running))


MOTIONS = [
    Motion('Jog', 0.6, lambda t: stride(t, 0, SMILING), loops=True),
    Motion('Run', 0.46, stride, loops=True),
    Motion('Sprint', BOUND_SECONDS, bound, loops=True, least_frames=BOUND_FRAMES),
    Motion('RunPlayful', BOUND_SECONDS, aeroplane, loops=True, least_frames=BOUND_FRAMES),
    Motion('LeanLeft', 0.4, lean_left),
    Motion('LeanRight', 0.4, lambda t: lean_left(t).mirrored()),
    Motion('KnockLeft', 0.46, knock_left),
    Motion('KnockRight', 0.46, lambda t: knock_left(t).mirrored()),
    Motion('Throw', 0.46, throw),
    Motion('Board', 1.2, board, loops=True),
    Motion('Ride', 0.5, ride, loops=True),
    Motion('Climb', BOUND_SECONDS, climb, loops=True),
    Motion('ClimbLeft', BOUND_SECONDS, lambda t: climb(t).mirrored(), loops=True),
    Motion('Balance', 1.0, balance, loops=True),
    Motion('Swim', 0.7, swim, loops=True),
    Motion('Row', 0.9, row, loops=True),
]
