"""A pose in a puppeteer's words. Angles are degrees; positive is forwards, to the hero's left, or away from the body."""
from typing import NamedTuple

from kit import smoothstep


class Arm(NamedTuple):
    """twist aims the elbow's bend: 0 forwards, 90 outwards and up, -90 in towards the hip."""
    swing: float = 0
    out: float = 24
    bend: float = 24
    twist: float = 0


class Leg(NamedTuple):
    """toe points the foot down."""
    swing: float = 5
    knee: float = 10
    toe: float = -5
    out: float = 3


class Turn(NamedTuple):
    """Leaning forwards, tilting to the left and turning to the left."""
    lean: float = 0
    tilt: float = 0
    turn: float = 0

    def mirrored(self):
        """The same towards the other side."""
        return Turn(self.lean, -self.tilt, -self.turn)


class Face(NamedTuple):
    """Looks from the skeleton's lists; frown lowers the inner ends of the brows."""
    eyes: str = 'Open'
    mouth: str = 'Smile'
    brow_lift: float = 0
    frown: float = 0
    wink: bool = False


SMILING = Face()
GLAD = Face('Open', 'Laugh', 2)
LAUGHING = Face('Happy', 'Laugh', 2)
CONTENT = Face('Happy', 'Smile')
WINKING = Face('Open', 'Laugh', 1, wink=True)
KEEN = Face('Open', 'Smile', 0, 12)
STRAINING = Face('Open', 'Grit', -1, 20)
WINCING = Face('Squeezed', 'Grit', -5, 18)
STARTLED = Face('Open', 'Oh', 4, -14)
BLOWING = Face('Squeezed', 'Oh', -3, 10)
ASLEEP = Face('Shut', 'Oh', -4, -14)
DIZZY = Face('Swirl', 'Oh', 0, -20)


class Pose(NamedTuple):
    """body turns the whole hero about its middle; stretch above 1 makes it tall and thin.

    planted 1 stands its lowest point on the ground, 0 lets it hang at its standing height; hop lifts it from there.
    wind, 0 to 1, blows the scarf and the coat out; key is the angle of a wind-up key, on top of its steady turning.
    """
    body: Turn = Turn()
    spine: Turn = Turn()
    head: Turn = Turn()
    left_arm: Arm = Arm()
    right_arm: Arm = Arm()
    left_leg: Leg = Leg()
    right_leg: Leg = Leg()
    hop: float = 0
    sideways: float = 0
    planted: float = 1
    stretch: float = 1
    wind: float = 0
    key: float = 0
    face: Face = SMILING

    def but(self, arms=None, legs=None, **changes):
        """This pose with changes; arms and legs set both sides."""
        if arms:
            changes = {'left_arm': arms, 'right_arm': arms, **changes}
        if legs:
            changes = {'left_leg': legs, 'right_leg': legs, **changes}
        return self._replace(**changes)

    def mirrored(self):
        """Left and right exchanged."""
        return self._replace(body=self.body.mirrored(), spine=self.spine.mirrored(), head=self.head.mirrored(),
                             left_arm=self.right_arm, right_arm=self.left_arm, left_leg=self.right_leg, right_leg=self.left_leg,
                             sideways=-self.sideways)


def between(first, second, share):
    """Blends two poses or parts of poses; what is no number changes half way."""
    if isinstance(first, tuple):
        return type(first)(*(between(a, b, share) for a, b in zip(first, second)))
    if isinstance(first, (str, bool)):
        return first if share < 0.5 else second
    return first + (second - first) * share


def through(t, *keys):
    """The value at t of an eased path through (time, value) keys."""
    for (start, first), (end, second) in zip(keys, keys[1:]):
        if t <= end:
            return between(first, second, smoothstep((t - start) / (end - start)))
    return keys[-1][1]


def during(t, start, end, ease=0.1):
    """1 between start and end, easing in and out just within them."""
    return smoothstep((t - start) / ease) * smoothstep((end - t) / ease)


STAND = Pose()
CROUCH = STAND.but(legs=Leg(48, 88, -40, 8), arms=Arm(-38, 28, 30), spine=Turn(20), head=Turn(-10), stretch=0.9, face=KEEN)
HOORAY = STAND.but(legs=Leg(0, 14, 30, 12), arms=Arm(10, 118, 16, 80), spine=Turn(-8), head=Turn(-8), face=LAUGHING)
TUCK = STAND.but(legs=Leg(112, 122, 12, 8), arms=Arm(52, 26, 72, -20), spine=Turn(48), head=Turn(26), face=WINCING)
AKIMBO = Arm(-12, 52, 92, -78)
