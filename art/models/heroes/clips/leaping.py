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
FROG = AIR.but(legs=Leg(74, 132, 24, 52), arms=Arm(34, 66, 62, -10), spine=Turn(26), head=Turn(-6), hop=0.1, stretch=0.86, face=LAUGHING)
STAR = AIR.but(legs=Leg(12, 6, 24, 48), arms=Arm(0, 116, 4), spine=Turn(-10), head=Turn(-6), face=LAUGHING)


def spun(pose, lean=0, turn=0):
    """The pose with the whole body turned further."""
    return pose.but(body=Turn(pose.body.lean + lean, pose.body.tilt, pose.body.turn + turn))


def jump(t):
    """Knees up to the ears, a wiggle at the top, and feet first down again."""
    def tucked(side):
        return FROG.but(body=Turn(10, 13 * side, 16 * side), head=Turn(-8, -8 * side))
    return through(t, (0, SPRING), (0.13, LAUNCH), (0.34, tucked(1)), (0.58, tucked(-1)), (0.78, STAR.but(stretch=1.08)), (1, DESCENT))


def star_jump(t):
    """Whirls round as a ball, and bursts open."""
    pose = through(t, (0, SPRING), (0.13, LAUNCH), (0.3, BALL), (0.46, BALL), (0.62, STAR.but(stretch=1.1)), (0.78, STAR), (1, DESCENT))
    return spun(pose, turn=360 * smoothstep((t - 0.1) / 0.52))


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
    """Swims through the air with great strokes, then rolls once about itself for joy."""
    stroke = 2 * pi * 4 * t
    swimming = 1 - during(t, 0.56, 0.94, 0.1)
    sway = sin(stroke / 2) * swimming
    kick = 34 * sin(stroke * 2) * (0.4 + 0.6 * swimming)
    pull = sin(stroke)
    gliding = AIR.but(
        body=Turn(58 - 9 * pull * swimming, 22 * sway, 20 * sway), spine=Turn(-14 + 10 * pull, 12 * sway), head=Turn(-34, -14 * sway),
        arms=Arm(8 + 34 * pull, 92 + 34 * cos(stroke), 12 + 18 * max(0, pull)), hop=0.13 * sin(stroke - 0.9), sideways=0.12 * sway,
        left_leg=Leg(4 + kick, 30 - 0.6 * kick, 36, 14), right_leg=Leg(4 - kick, 30 + 0.6 * kick, 36, 14), stretch=1 + 0.07 * pull, wind=1)
    rolling = AIR.but(body=Turn(66), spine=Turn(-10), head=Turn(-34), arms=Arm(8, 156, 4), legs=Leg(-6, 10, 44, 3), hop=0.16, stretch=0.92,
                      wind=1, face=LAUGHING)
    return spun(between(rolling, gliding, swimming), turn=360 * smoothstep((t - 0.6) / 0.3))


def take_off(t):
    """From a crouch up into the glide."""
    return through(t, (0, SPRING), (0.2, LAUNCH.but(face=KEEN)), (0.55, HOORAY.but(planted=0, wind=1)), (1, fly(0)))


def fly_left(t):
    """Throws itself over to the left, one arm ahead."""
    bank = during(t, 0, 1, 0.35)
    banked = fly(0).but(body=Turn(60, 58, 24), spine=Turn(-10, 18), head=Turn(-30, -34), sideways=0.12, stretch=0.95, face=LAUGHING,
                        left_arm=Arm(10, 150, 6), right_arm=Arm(-24, 34, 20), left_leg=Leg(-4, 20, 40, 4), right_leg=Leg(34, 70, 30, 26))
    return between(fly(0), banked, bank)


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
    Motion('Fly', 2.8, fly, loops=True),
    Motion('FlyLeft', 0.5, fly_left),
    Motion('FlyRight', 0.5, lambda t: fly_left(t).mirrored()),
]
