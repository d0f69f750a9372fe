"""Bumps, and getting over them."""
from math import cos, pi, sin

from .baking import Motion
from .pose import ASLEEP, CROUCH, DIZZY, HOORAY, KEEN, STAND, STARTLED, WINCING, Arm, Leg, Turn, between, during, through
from .running import bound

BUMPED = STAND.but(body=Turn(-20), spine=Turn(-8), head=Turn(14), arms=Arm(56, 62, 20), left_leg=Leg(52, 30, -10, 12),
                   right_leg=Leg(24, 44, 0, 12), hop=0.1, stretch=1.1, wind=0.4, face=WINCING)
SEATED = STAND.but(body=Turn(-8), legs=Leg(82, 2, -8, 22), arms=Arm(-22, 40, 8), spine=Turn(8), face=DIZZY)

FALLING = STAND.but(body=Turn(66, 24), spine=Turn(16, 6), head=Turn(-34, 16), left_arm=Arm(118, 26, 12), right_arm=Arm(-60, 70, 20),
                    left_leg=Leg(70, 92, 10, 10), right_leg=Leg(-34, 40, 30, 8), stretch=0.84, face=WINCING)


def hurt(t):
    """Thrown up, lands on one hand and a knee, pushes off, shakes the head and runs on."""
    shaken = bound(t).but(body=Turn(26), arms=Arm(10, 84, 40, 40), head=Turn(-10, 0, 26 * sin(8 * pi * t)), stretch=0.95, face=STARTLED)
    return through(t, (0, bound(0).but(stretch=0.84, face=WINCING)), (0.1, BUMPED), (0.2, BUMPED), (0.34, FALLING), (0.6, FALLING),
                   (0.76, shaken), (1, bound(t)))


def stumble(t):
    """Trips, and saves it with windmill arms."""
    running, whirl = bound(2 * t), 5 * pi * t
    tripping = running.but(body=Turn(38, 8 * sin(2 * pi * t)), head=Turn(-34), face=STARTLED,
                           left_arm=Arm(60 * sin(whirl), 84 + 28 * cos(whirl), 14),
                           right_arm=Arm(-60 * sin(whirl), 84 - 28 * cos(whirl), 14))
    return between(running, tripping, through(t, (0, 0), (0.15, 1), (0.6, 0.8), (1, 0)))


def dizzy_loop(t):
    """Sits and sways under circling stars."""
    phase = 2 * pi * t
    return SEATED.but(spine=Turn(8 + 7 * cos(phase), 9 * sin(phase)), head=Turn(8 * cos(phase - 0.7), 12 * sin(phase - 0.7)))


def dizzy(t):
    """Bounces back, plops down and bounces once more."""
    flying = BUMPED.but(body=Turn(-38), legs=Leg(62, 20, 0, 20), arms=Arm(20, 108, 20), hop=0.34)
    plop = SEATED.but(stretch=0.78, head=Turn(16), arms=Arm(0, 70, 10), face=WINCING)
    rebound = SEATED.but(hop=0.09, stretch=1.06, legs=Leg(100, 10, 0, 24), arms=Arm(0, 80, 10))
    return through(t, (0, STAND.but(stretch=0.86, face=WINCING)), (0.1, BUMPED), (0.26, flying), (0.44, plop), (0.58, rebound),
                   (0.72, SEATED.but(stretch=0.92)), (1, dizzy_loop(0)))


def dizzy_top(t):
    """Spins like a top, reels, and sits down."""
    whirling = STAND.but(arms=Arm(0, 98, 6), legs=Leg(2, 12, 20, 4), head=Turn(-6), hop=0.06, stretch=1.06, wind=0.6, face=DIZZY)
    reeling = STAND.but(spine=Turn(-14, 16), head=Turn(6, -14), arms=Arm(0, 70, 10), left_leg=Leg(26, 30, -8, 12), face=DIZZY)
    pose = through(t, (0, STAND.but(stretch=0.86, face=WINCING)), (0.1, BUMPED), (0.22, whirling), (0.5, whirling), (0.66, reeling),
                   (0.8, SEATED.but(stretch=0.8, face=WINCING)), (0.9, SEATED.but(stretch=1.04, hop=0.05)), (1, dizzy_loop(0)))
    return pose.but(body=pose.body._replace(turn=through(t, (0.08, 0), (0.66, 1080))))


def dizzy_flop(t):
    """Dives flat on the tummy, pushes up, and sits back."""
    diving = STAND.but(body=Turn(64), head=Turn(-30), arms=Arm(140, 26, 10), legs=Leg(-12, 30, 30, 10), hop=0.3, wind=0.8, face=STARTLED)
    flat = STAND.but(body=Turn(84), spine=Turn(-4), head=Turn(-34), arms=Arm(138, 40, 14), legs=Leg(-8, 16, 40, 14), face=WINCING)
    kneeling = CROUCH.but(body=Turn(22), legs=Leg(76, 118, 10, 14), arms=Arm(44, 30, 20), face=DIZZY)
    return through(t, (0, STAND.but(stretch=0.86, face=WINCING)), (0.16, diving), (0.32, flat.but(stretch=0.9)), (0.4, flat.but(hop=0.04)),
                   (0.54, flat), (0.72, kneeling), (0.88, SEATED.but(stretch=0.9)), (1, dizzy_loop(0)))


def rise(t):
    """Shakes the stars off and jumps up, ready to run."""
    shaking = SEATED.but(head=Turn(0, 0, 26 * sin(14 * pi * t) * during(t, 0, 0.36)), face=WINCING)
    return through(t, (0, dizzy_loop(0)), (0.08, shaking), (0.3, shaking), (0.46, CROUCH), (0.66, HOORAY.but(hop=0.3, stretch=1.1)),
                   (0.86, CROUCH), (1, STAND.but(face=KEEN)))


def sigh(t):
    """Hangs the head and scuffs a boot."""
    breath = sin(2 * pi * t)
    return STAND.but(spine=Turn(14 + 3 * breath), head=Turn(12, 5, 9 * breath), arms=Arm(10, 17, 6), stretch=0.97 - 0.015 * breath,
                     right_leg=Leg(6 + 14 * sin(4 * pi * t), 28, 10), face=ASLEEP)


MOTIONS = [
    Motion('Hurt', 0.9, hurt),
    Motion('Stumble', 0.8, stumble),
    Motion('Dizzy', 1.2, dizzy),
    Motion('DizzyTop', 1.5, dizzy_top),
    Motion('DizzyFlop', 1.5, dizzy_flop),
    Motion('DizzyLoop', 1.6, dizzy_loop, loops=True),
    Motion('Rise', 1.2, rise),
    Motion('Sigh', 2.0, sigh, loops=True),
]
