"""In the menus, and before and after a run."""
from math import pi, sin

from .baking import Motion
from .pose import (AKIMBO, BLOWING, CONTENT, CROUCH, GLAD, HOORAY, KEEN, LAUGHING, SMILING, STAND, WINKING, Arm, Leg, Turn,
                   between, during, through)


def idle(t):
    """Breathes, bobs and looks about."""
    breath, sway = sin(6 * pi * t), sin(2 * pi * t)
    look = during(t, 0.2, 0.45, 0.07) - 0.8 * during(t, 0.5, 0.72, 0.07)
    return STAND.but(legs=Leg(9 + 4 * breath, 18 + 8 * breath, -9 - 4 * breath, 5), arms=Arm(2 * breath, 25 - 2 * breath, 28),
                     spine=Turn(1.5 * breath, -3 * sway, 7 * look), head=Turn(-2, 4 * sway + 4 * look, 17 * look),
                     sideways=0.012 * sway, stretch=1 - 0.008 * breath, face=SMILING if 0.2 < t < 0.74 else GLAD)


def wave(t):
    """A big hello."""
    swing = sin(8 * pi * t)
    waving = STAND.but(right_arm=Arm(22, 98 + 10 * swing, 30 + 26 * swing, 85), left_arm=AKIMBO, spine=Turn(0, 10 + 2 * swing),
                       head=Turn(-4, 9), right_leg=Leg(0, 8, 6, 14), face=LAUGHING if 0.4 < t < 0.7 else GLAD)
    return between(STAND, waving, during(t, 0, 1, 0.16))


def cheer(t):
    """Hops for joy."""
    return through(t, (0, CROUCH.but(arms=Arm(20, 44, 100), face=GLAD)), (0.42, HOORAY.but(hop=0.18, stretch=1.08)),
                   (0.58, HOORAY.but(hop=0.2, legs=Leg(-4, 70, 30, 16))), (1, CROUCH.but(arms=Arm(20, 44, 100), face=GLAD)))


def level_up(t):
    """A pirouette in the air, then shows off the new muscles."""
    muscles = STAND.but(arms=Arm(16, 84, 76, 80), legs=Leg(10, 20, -10, 16), spine=Turn(-8), head=Turn(-6), face=WINKING)
    top = HOORAY.but(hop=0.24, stretch=1.1)
    pose = through(t, (0, STAND), (0.13, CROUCH), (0.3, top), (0.37, top), (0.52, CROUCH.but(stretch=0.84, face=LAUGHING)),
                   (0.63, muscles), (0.86, muscles), (1, STAND))
    return pose.but(body=Turn(turn=through(t, (0.15, 0), (0.5, 360))))


def opening(t):
    """Blows the starting whistle, and gets set."""
    breathe_in = STAND.but(right_arm=Arm(84, 8, 62, -30), left_arm=AKIMBO, spine=Turn(-12), head=Turn(-8), stretch=1.07,
                           face=CONTENT)
    blow = breathe_in.but(spine=Turn(14), head=Turn(-8, 3 * sin(30 * pi * t)), left_arm=Arm(-40, 56, 10), stretch=0.95,
                          face=BLOWING)
    get_set = STAND.but(left_leg=Leg(52, 72, -30), right_leg=Leg(-14, 48, 6), body=Turn(12), spine=Turn(14), head=Turn(-22),
                        left_arm=Arm(-52, 30, 70), right_arm=Arm(48, 26, 90), face=KEEN)
    return through(t, (0, STAND), (0.22, breathe_in), (0.3, blow), (0.6, blow), (0.8, get_set), (1, get_set))


def wacky(t):
    """A silly chicken dance."""
    step, flap = sin(6 * pi * t), sin(12 * pi * t)
    dancing = STAND.but(arms=Arm(-6, 66 + 22 * flap, 116, -60), body=Turn(6, 9 * step, 18 * step), head=Turn(-6, -16 * step),
                        left_leg=Leg(20 + 40 * max(0, -step), 40 + 40 * max(0, -step), -20, 14), stretch=1 + 0.04 * flap,
                        right_leg=Leg(20 + 40 * max(0, step), 40 + 40 * max(0, step), -20, 14), face=LAUGHING)
    return between(STAND, dancing, during(t, 0, 1, 0.12))


MOTIONS = [
    Motion('Idle', 4.8, idle, loops=True, blinks=(0.19, 0.5, 0.9)),
    Motion('Wave', 1.6, wave),
    Motion('Cheer', 0.7, cheer, loops=True),
    Motion('LevelUp', 1.8, level_up),
    Motion('Opening', 2.0, opening),
    Motion('Wacky', 2.0, wacky),
]
