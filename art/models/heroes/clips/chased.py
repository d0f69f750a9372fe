"""Before a chase: the hero leans beside a gate and whistles, hears it creak, and is off into the cart."""
from math import pi, sin

from kit import Model, model

from ..skeleton import bone_nodes
from .baking import Motion
from .pose import AKIMBO, BLOWING, CROUCH, HOORAY, LAUGHING, SMILING, STAND, STARTLED, Arm, Leg, Turn, through

WAIT_SECONDS = 1.6
FLIGHT_SECONDS = 2.2

LEANING = STAND.but(right_arm=AKIMBO, left_arm=Arm(-8, 30, 60, -40), legs=Leg(2, 6, -4, 10), spine=Turn(-6, 5), face=BLOWING)


# The stage turns the hero towards the gate.
TO_CAMERA = Turn(0, 0, 180)


def whistle(t):
    """Taps a foot and looks at the sky."""
    beat = sin(4 * pi * t)
    return LEANING.but(head=Turn(-14 + 3 * beat, 8, 14 * sin(2 * pi * t)), spine=Turn(-6, 5 + 2 * beat),
                       right_leg=Leg(14, 12, -18 + 12 * max(0, beat), 14), stretch=1 + 0.012 * beat, body=TO_CAMERA)


def get_away(t):
    """A look over the shoulder, a leap of fright, legs that spin on the spot, and one great bound aside."""
    look = STAND.but(head=Turn(0, 0, 70), spine=Turn(0, 0, 24), arms=Arm(0, 30, 30), face=SMILING)
    fright = HOORAY.but(face=STARTLED, stretch=1.16, legs=Leg(30, 50, 30, 30))
    spin = sin(26 * pi * t)
    scramble = STAND.but(spine=Turn(22), head=Turn(-12), face=STARTLED, left_leg=Leg(60 * spin, 60, 0, 6), right_leg=Leg(-60 * spin, 60, 0, 6),
                         left_arm=Arm(-70 * spin, 30, 80), right_arm=Arm(70 * spin, 30, 80), planted=0.4, hop=0.12)
    leap = HOORAY.but(legs=Leg(50, 70, 20, 16), face=LAUGHING)
    pose = through(t, (0, LEANING), (0.12, look), (0.27, look), (0.32, CROUCH.but(face=STARTLED)), (0.4, fright), (0.48, CROUCH), (0.53, scramble),
                   (0.74, scramble), (0.78, CROUCH), (0.85, leap), (0.95, CROUCH.but(face=LAUGHING)), (1, STAND.but(face=LAUGHING)))
    return pose.but(hop=pose.hop + through(t, (0.32, 0), (0.4, 0.7), (0.48, 0), (0.78, 0), (0.87, 1.1), (0.95, 0.45), (1, 0.45)),
                    sideways=through(t, (0.78, 0), (0.95, 1.65)), body=Turn(0, 0, through(t, (0.78, 180), (0.95, 360))))


@model('Heroes/Chased')
def chased():
    """The hero's part in the opening of a chase."""
    motions = [Motion('Whistling', WAIT_SECONDS, whistle), Motion('GetAway', FLIGHT_SECONDS, get_away)]
    return Model([bone_nodes()['Root']], clips=[motion.bake() for motion in motions])
