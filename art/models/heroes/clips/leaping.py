"""Off the ground and close to it. The game moves the hero up and down; these clips only pose."""
from math import cos, pi, sin

from kit import smoothstep

from .baking import Motion
from .pose import CROUCH, GLAD, HOORAY, KEEN, LAUGHING, STAND, STARTLED, TUCK, Arm, Leg, Turn, between, during, through
from .running import bound

AIR = STAND.but(planted=0, wind=0.9, face=GLAD)
SPRING = CROUCH.but(wind=0.7)
LAUNCH = AIR.but(legs=Leg(-8, 6, 42), arms=Arm(30, 112, 14, 60), spine=Turn(-8), head=Turn(-10), stretch=1.14)
DESCENT = AIR.but(left_leg=Leg(32, 34, 6, 8), right_leg=Leg(-6, 44, 24, 8), arms=Arm(-6, 104, 24, 70), spine=Turn(6),
                  head=Turn(4), stretch=1.05)
BALL = TUCK.but(planted=0, wind=0.6, face=LAUGHING)
STAR = AIR.but(legs=Leg(12, 6, 24, 48), arms=Arm(0, 116, 4), spine=Turn(-10), head=Turn(-6), face=LAUGHING)


def spun(pose, lean=0, turn=0):
    """The pose with the whole body turned further."""
    return pose.but(body=Turn(pose.body.lean + lean, pose.body.tilt, pose.body.turn + turn))


def jump(t):
    """A hurdler's leap with one fist up."""
    top = AIR.but(left_leg=Leg(84, 96, 10, 8), right_leg=Leg(-38, 62, 34, 8), right_arm=Arm(24, 120, 24, 70),
                  left_arm=Arm(-46, 54, 40), spine=Turn(4, 8, 14), head=Turn(-8, 6, -10), stretch=0.97)
    return through(t, (0, SPRING), (0.14, LAUNCH), (0.42, top), (0.6, top), (1, DESCENT))


def star_jump(t):
    """Arms and legs flung wide."""
    return through(t, (0, SPRING), (0.14, LAUNCH), (0.3, between(LAUNCH, BALL, 0.6)), (0.5, STAR), (0.68, STAR), (1, DESCENT))


def flip(t):
    """A forward somersault."""
    pose = through(t, (0, between(DESCENT, LAUNCH, 0.7)), (0.22, BALL), (0.62, BALL), (1, DESCENT))
    return spun(pose, lean=360 * smoothstep(t / 0.9))


def high_jump(t):
    """Shot upwards in a corkscrew."""
    return spun(through(t, (0, SPRING), (0.12, LAUNCH), (0.7, LAUNCH), (1, STAR)), turn=720 * smoothstep(t))


def fall(t):
    """Paddling in the air."""
    phase = 2 * pi * t
    return DESCENT.but(left_leg=Leg(16 + 26 * sin(phase), 42 + 22 * cos(phase), 16, 10), face=STARTLED,
                       right_leg=Leg(16 - 26 * sin(phase), 42 - 22 * cos(phase), 16, 10),
                       left_arm=Arm(18 * cos(phase), 104 + 14 * sin(phase), 20, 70),
                       right_arm=Arm(-18 * cos(phase), 104 - 14 * sin(phase), 20, 70))


def land(t):
    """Squashes, and is off the ground again at once, in the second leap of the run's cycle."""
    squashed = SPRING.but(arms=Arm(14, 62, 34), stretch=0.8, head=Turn(4))
    return through(t, (0, DESCENT.but(planted=1)), (0.2, squashed), (0.55, bound(0.5 + t / 2)), (1, bound(0.5 + t / 2)))


def roll(t):
    """Two tumbles as a ball, low enough for the beams nearly all the way."""
    ball = TUCK.but(wind=0.5, stretch=0.84)
    pose = through(t, (0, SPRING), (0.09, ball), (0.86, ball), (1, bound(0)))
    return spun(pose, lean=720 * between(t, smoothstep(t / 0.95), 0.45))


def slide(t):
    """A belly slide, like a penguin."""
    wiggle = sin(6 * pi * t)
    flat = STAND.but(body=Turn(84, 0, 6 * wiggle), spine=Turn(-12), head=Turn(-38), arms=Arm(-10, 76, 8), stretch=0.92, wind=1,
                     left_leg=Leg(-8, 44 + 24 * wiggle, 30, 14), right_leg=Leg(-8, 44 - 24 * wiggle, 30, 14), face=LAUGHING)
    return through(t, (0, SPRING), (0.12, flat), (0.82, flat), (0.93, SPRING), (1, bound(0)))


def fly(t):
    """Gliding with arms like wings."""
    phase = 2 * pi * t
    return AIR.but(body=Turn(62 + 3 * sin(phase), 0, 6 * cos(phase)), spine=Turn(-14), head=Turn(-36), wind=1,
                   arms=Arm(-6 + 8 * sin(phase + 1), 96, 8), hop=0.05 * sin(phase),
                   left_leg=Leg(-8 + 9 * sin(2 * phase), 30, 40, 8), right_leg=Leg(-8 - 9 * sin(2 * phase), 44, 40, 8))


def take_off(t):
    """From a crouch up into the glide."""
    return through(t, (0, SPRING), (0.2, LAUNCH.but(face=KEEN)), (0.55, HOORAY.but(planted=0, wind=1)), (1, fly(0)))


def fly_left(t):
    """Banks to the left."""
    pose, bank = fly(0), during(t, 0, 1, 0.4)
    return pose.but(body=pose.body._replace(tilt=38 * bank), head=pose.head._replace(tilt=-12 * bank))


MOTIONS = [
    Motion('Jump', 0.7, jump),
    Motion('JumpStar', 0.7, star_jump),
    Motion('Flip', 0.7, flip),
    Motion('HighJump', 0.9, high_jump),
    Motion('HighJump_Fall1', 0.5, lambda t: through(t, (0, STAR), (1, DESCENT))),
    Motion('HighJump_Fall2', 0.6, lambda t: between(STAR, flip(t), smoothstep(t / 0.2))),
    Motion('Fall', 0.5, fall, loops=True),
    Motion('Land', 0.26, land),
    Motion('Roll', 1.0, roll),
    Motion('Slide', 1.0, slide),
    Motion('TakeOff', 0.7, take_off),
    Motion('Fly', 1.4, fly, loops=True),
    Motion('FlyLeft', 0.5, fly_left),
    Motion('FlyRight', 0.5, lambda t: fly_left(t).mirrored()),
]
