"""How named parts move. The looping motions make up a model's clip "idle", the others its clip "active"."""
from dataclasses import dataclass
from math import cos, pi, radians, sin

from mathutils import Quaternion, Vector

from kit import smoothstep

AXES = {'x': (1, 0, 0), 'y': (0, 1, 0), 'z': (0, 0, 1)}


@dataclass
class Motion:
    """One track of a clip; value gives the turn or the shift at a phase from 0 to 1."""
    clip: str
    track: str
    value: object


def spin(axis, turns=1):
    """Turns round and round."""
    return Motion('idle', 'rotation', lambda phase: Quaternion(AXES[axis], 2 * pi * turns * phase))


def swing(axis, degrees):
    """Rocks to both sides."""
    return Motion('idle', 'rotation', lambda phase: Quaternion(AXES[axis], radians(degrees) * sin(2 * pi * phase)))


def bob(height):
    """Floats up and down."""
    return Motion('idle', 'translation', lambda phase: Vector((0, 0, height * sin(2 * pi * phase))))


def bounce(height):
    """Hops on the spot, twice a turn."""
    return Motion('idle', 'translation', lambda phase: Vector((0, 0, height * abs(sin(2 * pi * phase)))))


def travel(start, end):
    """Goes from one offset to the other, and begins again: both ends must be out of sight."""
    return Motion('idle', 'translation', lambda phase: Vector(start).lerp(Vector(end), phase))


def shuttle(start, end):
    """Goes from one offset to the other and back."""
    return Motion('idle', 'translation', lambda phase: Vector(start).lerp(Vector(end), 0.5 - 0.5 * cos(2 * pi * phase)))


def hinge(axis, degrees):
    """Turns once and stays."""
    return Motion('active', 'rotation', lambda phase: Quaternion(AXES[axis], radians(degrees) * smoothstep(phase)))


def slide(offset, returns=False):
    """Moves once by the offset, and stays there unless it returns."""
    return Motion('active', 'translation', lambda phase: Vector(offset) * (sin(pi * phase) if returns else smoothstep(phase)))
