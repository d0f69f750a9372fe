"""Legs that bound: each foot stands flat for a moment, moving straight back at an even pace, and is well clear of the ground
for the rest of the cycle. The game's Stride plays that moment at the speed of the road, and must know its share and length.
"""
from math import acos, atan2, cos, degrees, hypot, pi, radians, sin

import numpy as np

from ..skeleton import OFFSETS, ORIGINS
from .baking import Frame
from .pose import Leg

CONTACT_SHARE = 1 / 16
CONTACT_LENGTH = 0.32
HIPS_LOW, HIPS_HIGH = 0.41, 0.50

THIGH = -OFFSETS['ShinL'].z
SHIN = hypot(OFFSETS['FootL'].y, OFFSETS['FootL'].z)
SHIN_SLANT = degrees(atan2(OFFSETS['FootL'].y, -OFFSETS['FootL'].z))
ANKLE_HEIGHT = ORIGINS['FootL'].z
HEEL, TOE, SOLE_ROUNDING = -0.06, 0.18, 0.04
DRAWN_UP = Leg(90, 90)

# From push-off to touch-down: (share of the swing, ankle ahead of the hip, sole above the ground, degrees the toe points down).
SWING = [
    (0.00, -CONTACT_LENGTH / 2, 0.00, 0),
    (0.03, -0.21, 0.05, 12),
    (0.12, -0.27, 0.11, 55),
    (0.26, -0.28, 0.15, 90),
    (0.42, -0.17, 0.08, 85),
    (0.56, 0.02, 0.07, 45),
    (0.70, 0.18, 0.15, 5),
    (0.84, 0.27, 0.17, -25),
    (0.96, 0.23, 0.07, -12),
    (1.00, CONTACT_LENGTH / 2, 0.00, 0),
]


def bounding(pose, t):
    """The pose on bounding legs; the right foot is in the middle of its contact at t = 0, the left at 0.5."""
    pose = pose.but(legs=DRAWN_UP, planted=0, hop=0, body=pose.body._replace(tilt=0))
    height = HIPS_LOW + (HIPS_HIGH - HIPS_LOW) * sin(2 * pi * t) ** 2
    frame = Frame(pose, flutter=0, whirl=0)
    hop = height - frame.hips.z

    def leg(side, phase):
        ahead, clearance, pitch = _foot_at(phase)
        hip = frame.world('Thigh' + side).translation
        ahead = ahead * pose.stretch ** 0.5 + hip.y - frame.hips.y
        return _reaching(ahead, hip.z + hop - clearance - _depth_of_sole(pitch), pitch, pose.body.lean)

    return pose.but(hop=hop, right_leg=leg('R', t), left_leg=leg('L', t + 0.5))


def _foot_at(phase):
    since_touch = (phase + CONTACT_SHARE / 2) % 1
    if since_touch <= CONTACT_SHARE:
        return CONTACT_LENGTH * (0.5 - since_touch / CONTACT_SHARE), 0, 0
    shares, *columns = zip(*SWING)
    return [float(np.interp((since_touch - CONTACT_SHARE) / (1 - CONTACT_SHARE), shares, column)) for column in columns]


def _depth_of_sole(pitch):
    """How far the shoe reaches below the ankle."""
    tipped = max(end * sin(radians(pitch)) for end in (HEEL, TOE))
    return tipped + (ANKLE_HEIGHT - SOLE_ROUNDING) * cos(radians(pitch)) + SOLE_ROUNDING


def _reaching(ahead, down, pitch, lean):
    """The leg of a leaning body whose ankle is that far from the hip, or as near as it gets."""
    span = min(hypot(ahead, down), 0.995 * (THIGH + SHIN))
    thigh = degrees(atan2(ahead, down) + acos((THIGH ** 2 + span ** 2 - SHIN ** 2) / (2 * THIGH * span)))
    knee = 180 - degrees(acos((THIGH ** 2 + SHIN ** 2 - span ** 2) / (2 * THIGH * SHIN))) - SHIN_SLANT
    return Leg(thigh + lean, knee, pitch + thigh - knee, 0)
