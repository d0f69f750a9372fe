"""How each hero runs on the road: all bound, as the road is faster than their legs, but each holds body and arms in a way of its own."""
from math import cos, pi, sin

from .baking import Motion
from .footwork import bounding
from .pose import Arm, Turn
from .running import BOUND_FRAMES, BOUND_SECONDS, stride


def gait(manner):
    """The clip of a manner, which changes the pose that all share at an angle of the cycle."""
    return Motion('Sprint', BOUND_SECONDS, lambda t: bounding(manner(stride(t, 0.75), 2 * pi * t), t), loops=True, least_frames=BOUND_FRAMES)


def tiptoe(pose, phase):
    """Upright and light, with one hand on the hat and the other held out, as if on a wall."""
    sway = sin(phase)
    return pose.but(body=Turn(5, 3 * sway), spine=Turn(0, -9 * sway, 8 * sway), head=Turn(-4, 8 * sway), stretch=1.05,
                    left_arm=Arm(-8, 74 + 16 * sway, 14, 40), right_arm=Arm(-4, 122 + 4 * sway, 62, 85))


def waddle(pose, phase):
    """Broad and heavy: he rolls from side to side, with his elbows far out."""
    sway = sin(phase)
    return pose.but(body=Turn(10, 13 * sway, -7 * cos(phase)), spine=Turn(4, -5 * sway, 14 * cos(phase)), head=Turn(-10, -9 * sway), stretch=0.96,
                    sideways=0.035 * sway, left_arm=Arm(18 * cos(phase), 58, 92, -30), right_arm=Arm(-18 * cos(phase), 58, 92, -30))


def march(pose, phase):
    """Like clockwork: bolt upright, with straight arms that swing up to the shoulder."""
    swing = 78 * max(-1, min(1, 1.5 * cos(phase)))
    return pose.but(body=Turn(2), spine=Turn(0), head=Turn(-2), left_arm=Arm(swing, 30, 4), right_arm=Arm(-swing, 30, 4))


def glide(pose, phase):
    """Bent far forwards, with the arms stretched back like the wings of a swallow."""
    sway = sin(phase)
    return pose.but(body=Turn(30, 4 * sway), spine=Turn(8, -4 * sway), head=Turn(-34), wind=1,
                    left_arm=Arm(-62, 44 + 6 * sway, 4), right_arm=Arm(-62, 44 - 6 * sway, 4))


def scramble(pose, phase):
    """As if up a rock: one hand after the other reaches high."""
    def arm(angle):
        reach = 0.5 + 0.5 * sin(angle)
        return Arm(20 - 20 * reach, 44 + 106 * reach, 84 - 74 * reach)

    return pose.but(body=Turn(16, 6 * sin(phase)), spine=Turn(8, -10 * sin(phase)), head=Turn(-22), left_arm=arm(phase), right_arm=arm(phase + pi))


def sneak(pose, phase):
    """Low and quiet as a shadow, with both arms trailing behind."""
    sway = sin(phase)
    return pose.but(body=Turn(26, 0, 8 * sway), spine=Turn(14), head=Turn(-36, 0, -8 * sway), stretch=0.93,
                    left_arm=Arm(-34, 30 + 6 * sway, 6), right_arm=Arm(-34, 30 - 6 * sway, 6))
