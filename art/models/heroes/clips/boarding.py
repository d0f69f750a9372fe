"""On a skateboard: up and down, carving, a jump and a crouch. The easy stance between them is the shared clip "Board"."""
from math import pi, sin

from kit import Model, model

from ..skeleton import bone_nodes
from .baking import Motion
from .pose import GLAD, KEEN, LAUGHING, STARTLED, Arm, Leg, Turn, between, through
from .running import board, bound

SIDEWAYS = -58


def hop_on(t):
    """Tucks up and comes down on the deck."""
    tuck = board(0).but(legs=Leg(70, 96, -10, 14), arms=Arm(0, 100, 20, 60), hop=0.45, planted=0, stretch=1.06, face=LAUGHING)
    squashed = board(0).but(legs=Leg(46, 84, -38, 20), stretch=0.88, face=GLAD)
    return through(t, (0, bound(0)), (0.4, tuck), (0.7, squashed), (1, board(0)))


def hop_off(t):
    """A leap forwards, back into the run."""
    leap = bound(0.2).but(hop=0.3, arms=Arm(10, 96, 20), stretch=1.06, face=LAUGHING)
    return through(t, (0, board(0)), (0.45, leap), (1, bound(0)))


def carve_left(t):
    """Leans far into the turn, one hand down to the road."""
    deep = board(0).but(body=Turn(10, 34, SIDEWAYS + 22), spine=Turn(22, 8, 14), head=Turn(-18, -18, 30), legs=Leg(46, 84, -36, 22),
                        left_arm=Arm(6, 44, 14), right_arm=Arm(-14, 128, 18), stretch=0.95, face=KEEN)
    return between(board(t), deep, through(t, (0, 0), (0.3, 1), (0.55, 0.85), (1, 0)))


def carve_right(t):
    """The same with the back to the turn."""
    deep = board(0).but(body=Turn(-6, -32, SIDEWAYS - 16), spine=Turn(4, -10, 26), head=Turn(-8, 16, 44), legs=Leg(44, 80, -34, 22),
                        left_arm=Arm(10, 126, 18), right_arm=Arm(0, 46, 14), stretch=0.95, face=KEEN)
    return between(board(t), deep, through(t, (0, 0), (0.3, 1), (0.55, 0.85), (1, 0)))


def trick(t):
    """Knees up and arms out, while the board turns over underneath."""
    high = board(0).but(legs=Leg(78, 104, -16, 30), arms=Arm(-6, 104, 12, 40), spine=Turn(16, 0, 14), planted=0, hop=0.5, stretch=1.05,
                        face=LAUGHING)
    ready = board(0).but(legs=Leg(34, 62, -28, 20), arms=Arm(-4, 88, 16), planted=0, hop=0.1, face=GLAD)
    return through(t, (0, board(0)), (0.22, high), (0.62, high), (0.9, ready), (1, ready))


def duck(t):
    """Sits down on the heels and holds on to the nose."""
    low = board(0).but(body=Turn(10, 0, SIDEWAYS + 14), legs=Leg(98, 134, -34, 20), spine=Turn(46, 0, 18), head=Turn(-34, 0, 30),
                       left_arm=Arm(58, 30, 20), right_arm=Arm(-44, 60, 12), stretch=0.86, face=KEEN)
    shaking = low.but(head=Turn(-34, 4 * sin(10 * pi * t), 30))
    return through(t, (0, board(0)), (0.12, shaking), (0.8, shaking), (1, board(0)))


def land(t):
    """Takes the weight in the knees."""
    squashed = board(0).but(legs=Leg(52, 92, -40, 20), spine=Turn(24, 0, 20), stretch=0.86, face=GLAD)
    return through(t, (0, trick(1)), (0.35, squashed), (1, board(0)))


def fall(t):
    """Balances on the air."""
    sway = sin(2 * pi * t)
    return trick(1).but(body=Turn(4, 4 * sway, SIDEWAYS), arms=Arm(-4 + 10 * sway, 96, 16))


def wobble(t):
    """Arms whirling, back from a bump at the road's edge."""
    sway = sin(6 * pi * t)
    return board(t).but(body=Turn(6, 16 * sway, SIDEWAYS), arms=Arm(40 * sway, 100, 10), face=STARTLED)


@model('Heroes/Boarding')
def boarding():
    """What heroes do on a skateboard."""
    motions = [Motion('BoardOn', 0.5, hop_on), Motion('BoardOff', 0.45, hop_off), Motion('CarveLeft', 0.45, carve_left),
               Motion('CarveRight', 0.45, carve_right), Motion('BoardTrick', 0.7, trick), Motion('BoardDuck', 1.0, duck),
               Motion('BoardLand', 0.26, land), Motion('BoardFall', 0.6, fall, loops=True),
               Motion('BoardWobble', 0.46, wobble)]
    return Model([bone_nodes()['Root']], clips=[motion.bake() for motion in motions])
