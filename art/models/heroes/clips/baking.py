"""From poses to bone tracks: limbs, ground contact, faces, and the lag and swing of everything loose."""
from dataclasses import dataclass
from math import pi, radians, sin

from mathutils import Matrix, Quaternion, Vector

from kit import Clip

from ..skeleton import ARM_SPREAD, BRIM_GIVE, EYE_X, EYE_Z, HEAD, HIDDEN, OFFSETS, ORIGINS, PARENTS, SIDES, SWITCHED, on_face

RATE = 30
X, Y, Z = Vector((1, 0, 0)), Vector((0, 1, 0)), Vector((0, 0, 1))
MIDDLE = Vector((0, -0.08, 0.70))
ARM_LAG, HEAD_LAG = 0.025, 0.045
BLINK_SECONDS = 0.12
KEY_HALF_TURN_SECONDS = 0.9
FLUTTER_SECONDS = 0.28

# (bone, centre, radius) of the balls that may touch the ground.
CONTACTS = [('Head', HEAD, 0.39), ('Hips', Vector((0, 0, 0.55)), 0.17), ('Chest', Vector((0, 0.18, 0.66)), 0.16)]
CONTACTS += [('Foot' + side, Vector((0.125 * x, y, 0.04)), 0.04) for side, x in SIDES for y in (0.07, -0.17)]

# From the root of the tallest hat to its tip, and how small it may crumple where it meets the ground.
HAT_REACH = Vector((0, 0.12, 0.55))
CRUMPLED = 0.2

# From the same root to the front and the back of the widest brims.
BRIM_REACHES = (Vector((0, -0.48, 0)), Vector((0, 0.50, -0.25)), Vector((0, 0.54, -0.47)))

# Bone: (where its weight sits, swings a second, the most it may trail in degrees).
LOOSE = {
    'Pack': (Vector((0, 0.12, -0.16)), 4.5, 12),
    'Coat': (Vector((0, 0.10, -0.30)), 3.5, 14),
    'Hat1': (Vector((0, 0, 0.35)), 4.0, 10),
    'Hat2': (Vector((0, 0.10, 0.25)), 3.2, 16),
    'Lantern': (Vector((0, 0, -0.25)), 1.8, 40),
    'Scarf1': (Vector((0.15, 0.25, 0)), 4.0, 14),
    'Scarf2': (Vector((0.15, 0.25, 0)), 3.5, 22),
    'Scarf3': (Vector((0.15, 0.25, 0)), 3.0, 28),
}
SWING_DAMPING = 0.35
SWING_STEPS = 4
WARM_UP_LOOPS = 4

STILL = ('Root', 'HandL', 'HandR')
TURNED = [name for name in PARENTS if name not in STILL and (name not in SWITCHED or name.startswith(('EyeSwirl', 'Stars')))]


@dataclass(frozen=True)
class Motion:
    """A clip in the making: pose_at gives the pose for a time from 0 to 1; blinks are such times too."""
    name: str
    seconds: float
    pose_at: object
    loops: bool = False
    blinks: tuple = ()
    key_runs: bool = True
    least_frames: int = 16

    def bake(self):
        """The clip. All clips have the same tracks, so none inherits anything from the one before."""
        count = max(self.least_frames, round(self.seconds * RATE))
        frames = [self._frame(i / count) for i in range(count + 1)]
        for bone in LOOSE:
            self._swing(bone, frames)
        tracks = {('Hips', 'translation'): [frame.hips for frame in frames], ('Root', 'scale'): [frame.size for frame in frames]}
        tracks['Hat1', 'scale'] = [(frame.room_for_hat(),) * 3 for frame in frames]
        tracks.update({(bone, 'rotation'): [frame.turns[bone] for frame in frames] for bone in TURNED})
        tracks.update({(bone, 'scale'): [(1 if bone in frame.shown else HIDDEN,) * 3 for frame in frames] for bone in SWITCHED})
        return Clip(self.name, self.seconds, tracks)

    def _frame(self, t):
        pose, arms, head = (self._earlier(t, lag) for lag in (0, ARM_LAG, HEAD_LAG))
        pose = pose.but(left_arm=arms.left_arm, right_arm=arms.right_arm, head=head.head)
        if any(0 <= (t - blink) * self.seconds < BLINK_SECONDS for blink in self.blinks):
            pose = pose.but(face=pose.face._replace(eyes='Shut'))
        if self.key_runs:
            pose = pose.but(key=pose.key + 180 * t * self._cycles(KEY_HALF_TURN_SECONDS))
        flutter = 2 * pi * t * self._cycles(FLUTTER_SECONDS)
        return Frame(pose, flutter, whirl=360 * t * self._cycles(1.4))

    def _cycles(self, period):
        """A whole number, so that loops close."""
        return max(1, round(self.seconds / period))

    def _earlier(self, t, seconds):
        t -= seconds / self.seconds
        return self.pose_at(t % 1 if self.loops else max(0, t))

    def _swing(self, bone, frames):
        """Lets a weight on a spring follow the bone, and turns the bone after the weight."""
        arm, frequency, limit = LOOSE[bone]
        if bone == 'Lantern':
            for frame in frames:
                frame.turns[bone] = frame.world(PARENTS[bone]).to_quaternion().inverted()
        worlds = [frame.world(bone) for frame in frames]
        weight, speed = worlds[0] @ arm, Vector()
        step, pull = self.seconds / (len(frames) - 1) / SWING_STEPS, 2 * pi * frequency
        trails = [Quaternion()] * len(frames)
        for _ in range(WARM_UP_LOOPS if self.loops else 1):
            for i in range(1, len(frames)):
                drift = (worlds[i] @ arm - worlds[i - 1] @ arm) / (step * SWING_STEPS)
                for part in range(SWING_STEPS):
                    target = worlds[i - 1] @ arm + drift * step * (part + 1)
                    speed += ((target - weight) * pull ** 2 + (drift - speed) * 2 * SWING_DAMPING * pull) * step
                    weight = weight + speed * step
                axis, angle = arm.rotation_difference(worlds[i].inverted() @ weight).to_axis_angle()
                trails[i] = Quaternion(axis, min(angle, radians(limit)))
        if self.loops:
            trails[0] = trails[-1]
        for frame, trail in zip(frames, trails):
            frame.turns[bone] = frame.turns[bone] @ trail


class Frame:
    """One pose as turns of bones."""

    def __init__(self, pose, flutter, whirl):
        self.turns = {bone: Quaternion() for bone in PARENTS}
        self.shown = set()
        self.size = (pose.stretch ** -0.5, pose.stretch ** -0.5, pose.stretch)
        self._turn_trunk(pose)
        self._turn_limbs(pose)
        self._blow(pose.wind, flutter)
        self._show_face(pose.face, whirl)
        lever = ORIGINS['Hips'] - MIDDLE
        self.hips = MIDDLE + _about(X, pose.body.lean) @ lever + X * pose.sideways
        lowest = min((self.world(bone) @ (centre - ORIGINS[bone])).z - radius for bone, centre, radius in CONTACTS)
        self.hips.z += max(-lowest, pose.hop - lowest * pose.planted)

    def world(self, bone):
        """The bone's placement in the model, before any stretch."""
        local = Matrix.LocRotScale(self.hips if bone == 'Hips' else OFFSETS[bone], self.turns[bone], None)
        return self.world(PARENTS[bone]) @ local if PARENTS[bone] else local

    def room_for_hat(self):
        """The share of a tall hat, and of a wide brim, that fits between the head and the ground."""
        hat = self.world('Hat1')
        root = hat.translation.z

        def room(reach, give):
            end = (hat @ reach).z
            return 1 + end / (root - end) / give if end < min(0, root) else 1

        return max(CRUMPLED, min(room(HAT_REACH, 1), *(room(reach, BRIM_GIVE) for reach in BRIM_REACHES)))

    def _turn_trunk(self, pose):
        self.turns['Hips'] = _about(Y, pose.body.tilt) @ _about(X, pose.body.lean) @ _about(Z, pose.body.turn)
        for bone, turn, share in (('Spine', pose.spine, 0.5), ('Chest', pose.spine, 0.5), ('Head', pose.head, 1)):
            self.turns[bone] = _about(Z, turn.turn * share) @ _about(Y, turn.tilt * share) @ _about(X, turn.lean * share)
        self.turns['Key'] = _about(Y, pose.key)

    def _turn_limbs(self, pose):
        for (side, x), arm, leg in zip(SIDES, (pose.left_arm, pose.right_arm), (pose.left_leg, pose.right_leg)):
            hanging = _about(Y, ARM_SPREAD * x)
            self.turns['Arm' + side] = _about(X, -arm.swing) @ _about(Y, -arm.out * x) @ _about(Z, arm.twist * x) @ hanging
            self.turns['Forearm' + side] = hanging.inverted() @ _about(X, -arm.bend) @ hanging
            self.turns['Thigh' + side] = _about(X, -leg.swing) @ _about(Y, -leg.out * x)
            self.turns['Shin' + side] = _about(X, leg.knee)
            self.turns['Foot' + side] = _about(Y, leg.out * x) @ _about(X, leg.toe)

    def _blow(self, wind, flutter):
        across_scarf = Vector((0.83, -0.55, 0))
        for i, droop in enumerate((-34, -30, -14)):
            wave = wind * (8 + 7 * i) * sin(flutter - 1.2 * i)
            sway = wind * (4 + 4 * i) * sin(flutter - 1.0 * i + 1)
            self.turns[f'Scarf{i + 1}'] = _about(Z, sway) @ _about(across_scarf, droop * (1 - wind) - 8 * wind * (i == 0) + wave)
        self.turns['Coat'] = _about(X, wind * (34 + 6 * sin(flutter)))
        self.turns['Hat2'] = _about(X, -8 * wind)

    def _show_face(self, face, whirl):
        self.shown = {f'Eye{face.eyes}L', 'EyeHappyR' if face.wink else f'Eye{face.eyes}R', 'Mouth' + face.mouth}
        for side, x in SIDES:
            self.turns['Brow' + side] = _about(X, -face.brow_lift) @ _about(on_face(0.13 * x, 0.16) - HEAD, face.frown * x)
            if face.eyes == 'Swirl':
                self.turns['EyeSwirl' + side] = _about(on_face(EYE_X * x * 0.8, EYE_Z) - HEAD, whirl)
        if face.eyes == 'Swirl':
            self.shown.add('Stars')
            self.turns['Stars'] = _about(Z, whirl)


def _about(axis, degrees):
    return Quaternion(axis, radians(degrees))
