"""Before a level and after it. Past the finish line the hero is carried on at a steady pace until the marked moment, and stands from
there on."""
from math import pi, sin

from kit import Model, model

from ..skeleton import bone_nodes
from .baking import Motion
from .greetings import cheer
from .pose import (AKIMBO, ASLEEP, CONTENT, CROUCH, GLAD, HOORAY, KEEN, LAUGHING, SMILING, STAND, STARTLED, TUCK, WINCING, WINKING,
                   Arm, Leg, Turn, during, through)
from .running import BOUND_SECONDS, bound, stride

OPENING_SECONDS = 4.0
VICTORY_SECONDS = 4.4
DEFEAT_SECONDS = 4.0

# The shares of the clips at which the hero comes to a stand; content/Cameras/WinCamera.xml names the same.
VICTORY_STOP = 0.3
DEFEAT_STOP = 0.35


def hop(t, start, end, height):
    """The height of a jump between two moments."""
    return 4 * height * (t - start) * (end - t) / (end - start) ** 2 if start < t < end else 0


def leap_in(t, flight, seconds=VICTORY_SECONDS):
    """Two bounds, and a leap that ends where the hero stops."""
    running = bound(t * seconds / BOUND_SECONDS % 1, GLAD)
    return through(t, (0.12, running), (0.17, flight), (0.27, flight), (VICTORY_STOP, CROUCH.but(face=LAUGHING))).but(
        planted=0 if t < VICTORY_STOP - 0.01 else 1, hop=running.hop if t < 0.12 else hop(t, 0.12, VICTORY_STOP, 0.85))


def victory(t):
    """A star in the air, a pirouette, two hops for joy, and a look at those muscles."""
    if t < VICTORY_STOP:
        return leap_in(t, HOORAY.but(legs=Leg(0, 16, 30, 44), stretch=1.08))
    joy = cheer(max(t - 0.57, 0) / 0.13 % 1)
    muscles = STAND.but(arms=Arm(16, 84, 76, 80), legs=Leg(10, 20, -10, 16), spine=Turn(-8, 5), head=Turn(-6, 8), face=WINKING)
    pose = through(t, (VICTORY_STOP, CROUCH.but(face=LAUGHING)), (0.36, CROUCH.but(stretch=0.85, face=LAUGHING)),
                   (0.43, HOORAY.but(stretch=1.08)), (0.51, HOORAY), (0.57, CROUCH.but(arms=Arm(20, 44, 100), face=GLAD)),
                   (0.575, joy), (0.83, joy), (0.9, muscles), (1, muscles))
    return pose.but(body=Turn(turn=through(t, (0.39, 0), (0.55, 360))), hop=hop(t, 0.4, 0.55, 0.34))


def silly_victory(t):
    """A somersault over the line, the chicken dance, and a bow."""
    if t < VICTORY_STOP:
        return leap_in(t, TUCK.but(face=LAUGHING)).but(body=Turn(through(t, (0.14, 0), (0.28, 360))))
    step, flap = sin(14 * pi * (t - 0.38)), sin(28 * pi * t)
    dancing = STAND.but(arms=Arm(-6, 70 + 32 * flap, 112, -60), body=Turn(8, 15 * step, 34 * step), head=Turn(-6, -20 * step),
                        left_leg=Leg(20 + 44 * max(0, -step), 40 + 44 * max(0, -step), -20, 14), stretch=1 + 0.04 * flap,
                        right_leg=Leg(20 + 44 * max(0, step), 40 + 44 * max(0, step), -20, 14), sideways=0.12 * step, face=LAUGHING)
    bow = STAND.but(spine=Turn(44), head=Turn(10), left_arm=Arm(-30, 50, 20), right_arm=Arm(30, 20, 96), legs=Leg(10, 20, -8, 8),
                    face=CONTENT)
    proud = STAND.but(arms=AKIMBO, spine=Turn(-8), head=Turn(-8, 6), legs=Leg(0, 6, -4, 14), face=GLAD)
    return through(t, (VICTORY_STOP, CROUCH.but(face=LAUGHING)), (0.35, CROUCH.but(stretch=0.85, face=LAUGHING)), (0.4, dancing),
                   (0.74, dancing), (0.81, bow), (0.87, bow), (0.93, proud), (1, proud))


def defeat(t):
    """Trots out, puffs, shrugs, and smiles all the same."""
    trot = stride(t * DEFEAT_SECONDS / 0.62 % 1, 0, SMILING)
    puff = sin(10 * pi * t)
    puffed = STAND.but(spine=Turn(30 + 4 * puff), head=Turn(2 - 3 * puff), arms=Arm(38, 22, 20), legs=Leg(26, 40, -14, 10),
                       face=STARTLED)
    shrug = STAND.but(arms=Arm(14, 40, 92, 70), spine=Turn(-4), head=Turn(-4, 12), stretch=1.03, face=SMILING)
    smile = STAND.but(right_arm=Arm(-10, 96, 74, 85), left_arm=AKIMBO, spine=Turn(0, 5), head=Turn(-2, 10), face=LAUGHING)
    wave = 10 * sin(22 * pi * t) * during(t, 0.8, 1, 0.05)
    return through(t, (0, trot), (DEFEAT_STOP - 0.05, trot), (DEFEAT_STOP + 0.03, puffed), (0.52, puffed), (0.58, shrug), (0.7, shrug),
                   (0.78, smile.but(head=Turn(-2, 10 + wave))), (1, smile))


def wake_up_call(t):
    """A ringing clock gives the hero a start, then a yawn that won't end; the shake of a head, and after him!"""
    shiver = sin(60 * pi * t)
    start = STAND.but(arms=Arm(30, 100, 104, 60), spine=Turn(4, 3 * shiver), head=Turn(8, 4 * shiver), stretch=0.9, legs=Leg(24, 40, -16, 8),
                      face=WINCING)
    yawn = STAND.but(right_arm=Arm(60, 70, 110, 40), left_arm=Arm(-10, 124, 20, 80), spine=Turn(-12, 8), head=Turn(-16, 8), stretch=1.08,
                     face=ASLEEP)
    nod = STAND.but(spine=Turn(16, 6), head=Turn(28, 10), arms=Arm(8, 20, 10), face=ASLEEP)
    shake = nod.but(head=Turn(4, 0, 24 * sin(34 * pi * t)), spine=Turn(4), face=STARTLED)
    get_set = STAND.but(left_leg=Leg(52, 72, -30), right_leg=Leg(-14, 48, 6), body=Turn(12), spine=Turn(14), head=Turn(-22),
                        left_arm=Arm(-52, 30, 70), right_arm=Arm(48, 26, 90), face=KEEN)
    return through(t, (0, STAND), (0.05, start.but(hop=0.25, stretch=1.08, face=STARTLED)), (0.1, start), (0.26, start), (0.34, yawn),
                   (0.5, yawn), (0.57, nod), (0.64, nod), (0.67, shake), (0.77, shake), (0.85, get_set), (1, get_set))


@model('Heroes/Levels')
def levels():
    """The hero's part in the shows of the mission levels."""
    motions = [Motion('WakeUpCall', OPENING_SECONDS, wake_up_call), Motion('MissionVictory', VICTORY_SECONDS, victory), Motion('MissionVictory2', VICTORY_SECONDS, silly_victory),
               Motion('MissionFail', DEFEAT_SECONDS, defeat)]
    return Model([bone_nodes()['Root']], clips=[motion.bake() for motion in motions])
