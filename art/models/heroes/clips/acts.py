"""Each hero's own clips: the pose on being selected and a funny act, which start and end standing, and the way to run."""
from math import cos, pi, sin

from .baking import Motion
from .gaits import gait, glide, march, scramble, sneak, tiptoe, waddle
from .mishaps import SEATED
from .pose import (AKIMBO, ASLEEP, BLOWING, CONTENT, CROUCH, DIZZY, GLAD, HOORAY, KEEN, LAUGHING, STAND, STARTLED, STRAINING,
                   WINCING, WINKING, Arm, Leg, Turn, between, during, through)

SHEEPISH = STAND.but(right_arm=Arm(-10, 96, 70, 85), spine=Turn(2, 6), head=Turn(6, 10), face=LAUGHING)
WIDE_STANCE = Leg(8, 16, -8, 16)


def selected(pose):
    """A hop into the hero's favourite pose."""
    def pose_at(t):
        return through(t, (0, STAND), (0.11, CROUCH), (0.25, between(HOORAY, pose, 0.5).but(hop=0.17, stretch=1.1)),
                       (0.37, pose.but(stretch=0.88)), (0.46, pose.but(stretch=1.03)), (0.54, pose), (0.84, pose), (1, STAND))
    return Motion('Selected', 1.8, pose_at)


def false_start(t):
    """Pip counts down, shudders like a rocket, and lifts off by a hand's breadth."""
    shudder = sin(50 * pi * t)
    ready = CROUCH.but(arms=Arm(-20, 40, 4), body=Turn(0, 3 * shudder), stretch=0.82, wind=0.6, face=WINCING)
    rocket = STAND.but(legs=Leg(0, 0, 40, 0), arms=Arm(0, 34, 0), head=Turn(-14), hop=0.16, stretch=1.16, wind=1, face=LAUGHING)
    doubt = rocket.but(head=Turn(22), stretch=1, wind=0, face=STARTLED)
    return through(t, (0, STAND), (0.1, CROUCH), (0.32, ready), (0.38, rocket), (0.48, rocket), (0.54, doubt), (0.6, doubt),
                   (0.65, SEATED.but(stretch=0.8, face=WINCING)), (0.74, SEATED.but(face=LAUGHING)), (0.82, CROUCH),
                   (0.9, SHEEPISH), (1, STAND))


def chase_the_lantern(t):
    """Luma tries to look at her lantern, which keeps just behind her, until she is dizzy."""
    steps, reel = sin(22 * pi * t), 8 * pi * t
    peek = STAND.but(spine=Turn(-6, 0, 22), head=Turn(-16, -8, 28), left_arm=Arm(0, 110, 24, 80), face=STARTLED)
    chase = peek.but(left_leg=Leg(20 + 24 * steps, 40 + 30 * steps), right_leg=Leg(20 - 24 * steps, 40 - 30 * steps), wind=0.8,
                     face=KEEN)
    reeling = STAND.but(spine=Turn(10 * cos(reel), 14 * sin(reel)), head=Turn(0, 12 * sin(reel - 1)), arms=Arm(0, 56, 10),
                        face=DIZZY)
    pose = through(t, (0, STAND), (0.08, peek), (0.16, peek), (0.22, chase), (0.54, chase), (0.62, reeling), (0.82, reeling),
                   (0.9, SHEEPISH), (1, STAND))
    return pose.but(body=Turn(turn=through(t, (0.16, 0), (0.62, 1080))))


def tug_of_war(t):
    """Bo hauls on a rope that isn't there, and wins too suddenly."""
    heave = sin(12 * pi * t)
    haul = STAND.but(body=Turn(-12 - 7 * heave, 0, 35), left_leg=Leg(26, 10, -4, 8), right_leg=Leg(8, 56, -30, 14), head=Turn(12),
                     left_arm=Arm(58 - 14 * heave, 6, 30 + 22 * heave), right_arm=Arm(48 - 14 * heave, 4, 54 + 22 * heave),
                     face=WINCING if heave > 0 else STRAINING)
    on_his_back = SEATED.but(body=Turn(-62, 0, 20), head=Turn(24), legs=Leg(70 + 14 * heave, 24, 0, 20), arms=Arm(20, 96, 10),
                             face=STARTLED)
    return through(t, (0, STAND), (0.1, haul), (0.52, haul), (0.59, on_his_back.but(hop=0.14)),
                   (0.65, on_his_back.but(stretch=0.86)), (0.76, SEATED.but(face=LAUGHING)), (0.84, CROUCH),
                   (0.92, SHEEPISH), (1, STAND))


STOPPED = STAND.but(spine=Turn(24, 6), head=Turn(10, 14), left_arm=Arm(44, 22, 70), right_arm=Arm(12, 20, 4),
                    left_leg=Leg(42, 50, 0), face=ASLEEP)


def run_down(t):
    """Tock marches slower and slower, and stops in mid-step."""
    spent = 1 - (1 - t) ** 2
    step = sin(7 * pi * spent)
    march = STAND.but(left_leg=Leg(50 * max(0, step), 60 * max(0, step)), right_leg=Leg(50 * max(0, -step), 60 * max(0, -step)),
                      left_arm=Arm(-44 * step, 22, 70), right_arm=Arm(44 * step, 22, 70), head=Turn(0, 7 * step), face=STARTLED)
    return through(t, (0, STAND), (0.1, march.but(face=GLAD)), (0.6, march), (1, STOPPED)).but(key=720 * spent)


def wind_up(t):
    """Tock gropes for his key, gives it three turns and whirs back to life."""
    crank = sin(12 * pi * t)
    winding = STAND.but(spine=Turn(10, 0, -26), head=Turn(0, 0, -22), right_arm=Arm(-64 + 14 * crank, 32, 44 + 24 * crank, -80),
                        stretch=0.95 + 0.03 * crank, face=STRAINING)
    pose = through(t, (0, STOPPED), (0.14, winding), (0.56, winding), (0.62, CROUCH), (0.74, HOORAY.but(hop=0.3, stretch=1.14)),
                   (0.88, CROUCH.but(face=LAUGHING)), (1, STAND))
    key = through(t, (0.12, 0), (0.26, -180), (0.41, -360), (0.56, -540), (1, 540))
    return pose.but(key=key, head=pose.head._replace(turn=pose.head.turn + through(t, (0.62, 0), (0.9, 360))))


def run_down_and_wind_up(t):
    """Tock's whole act, with only a short stop."""
    return run_down(min(1, t / 0.42)) if t < 0.56 else wind_up((t - 0.56) / 0.44)


def float_asleep(t):
    """Nimba yawns, drifts off the ground in her sleep, and wakes up there."""
    drift = sin(6 * pi * t)
    yawn = STAND.but(arms=Arm(0, 112, 40, 80), spine=Turn(-10), head=Turn(-14), stretch=1.07, face=ASLEEP)
    afloat = STAND.but(body=Turn(-20, 26 + 5 * drift), head=Turn(12, 10), legs=Leg(44, 56, 24), arms=Arm(24, 22, 86, -50),
                       hop=0.36 + 0.04 * drift, wind=0.4, face=ASLEEP)
    flapping = STAND.but(arms=Arm(0, 88 + 30 * sin(40 * pi * t), 6), head=Turn(16), legs=Leg(10, 30, 30, 16), hop=0.42,
                         face=STARTLED)
    return through(t, (0, STAND), (0.12, yawn), (0.18, yawn), (0.38, afloat), (0.62, afloat), (0.67, flapping), (0.78, flapping),
                   (0.84, CROUCH.but(stretch=0.8, face=WINCING)), (0.92, SHEEPISH), (1, STAND))


def stubborn_treasure(t):
    """Mica spots something in the ground, tugs it out and holds it up."""
    tug = sin(20 * pi * t)
    scout = STAND.but(right_arm=Arm(96, 30, 64, -20), left_arm=AKIMBO, spine=Turn(10, 0, 28 * sin(10 * pi * t)), face=KEEN)
    found = STAND.but(head=Turn(18), arms=Arm(0, 76, 20), hop=0.1, stretch=1.08, face=STARTLED)
    pull = CROUCH.but(spine=Turn(30 + 9 * tug), head=Turn(-20), arms=Arm(52, 4, 6), stretch=0.93 - 0.04 * tug, face=WINCING)
    return through(t, (0, STAND), (0.07, scout), (0.25, scout), (0.32, found), (0.41, pull), (0.63, pull),
                   (0.7, HOORAY.but(hop=0.3, body=Turn(-18), stretch=1.12)), (0.79, CROUCH.but(face=GLAD)), (0.87, HOORAY),
                   (1, STAND))


def snicker(t):
    """Echo tiptoes on the spot, and can't keep from laughing."""
    step, shake = sin(10 * pi * t), sin(36 * pi * t)
    sneak = STAND.but(left_leg=Leg(20 + 50 * max(0, step), 70, 10), right_leg=Leg(20 + 50 * max(0, -step), 70, 10),
                      arms=Arm(40, 20, 100), spine=Turn(14), head=Turn(-12, 0, 24 * step), face=BLOWING)
    laugh = STAND.but(arms=Arm(14, 30, 84, -60), spine=Turn(-12 + 4 * shake), head=Turn(-12), stretch=1 + 0.03 * shake,
                      face=LAUGHING)
    return between(STAND, through(t, (0.45, sneak), (0.55, laugh)), during(t, 0, 1))


PIP = [selected(STAND.but(right_arm=Arm(16, 122, 8), left_arm=AKIMBO, legs=WIDE_STANCE, spine=Turn(-6, 10), head=Turn(-6, 8),
                          wind=0.8, face=WINKING)),
       Motion('Funny', 4.0, false_start)]
LUMA = [selected(STAND.but(arms=Arm(-8, 58, 10), left_leg=Leg(22, 40, -18, -4), right_leg=Leg(-18, 62, 30, -12), spine=Turn(12, -8),
                           head=Turn(-4, -10), face=CONTENT)),
        Motion('Funny', 4.0, chase_the_lantern),
        gait(tiptoe)]
BO = [selected(STAND.but(arms=Arm(18, 82, 80, 80), legs=Leg(20, 40, -20, 24), spine=Turn(-8), head=Turn(-2, 0, 14), face=GLAD)),
      Motion('Funny', 4.0, tug_of_war),
      gait(waddle)]
TOCK = [selected(STAND.but(right_arm=Arm(40, 92, 74, 70), left_arm=Arm(0, 18, 0), legs=Leg(0, 0, 0, 0), spine=Turn(-8),
                           head=Turn(-4, 6), face=GLAD)),
        Motion('Funny', 5.5, run_down_and_wind_up, key_runs=False),
        Motion('RunDown', 2.3, run_down, key_runs=False),
        Motion('WindUp', 2.4, wind_up, key_runs=False),
        gait(march)]
NIMBA = [selected(STAND.but(arms=Arm(-6, 92, 4), body=Turn(10, 14), right_leg=Leg(-34, 54, 36, 14), left_leg=Leg(12, 8, -6, -12),
                            head=Turn(-12, -8), wind=1, face=LAUGHING)),
         Motion('Funny', 4.5, float_asleep),
         gait(glide)]
MICA = [selected(STAND.but(left_arm=Arm(60, 74, 4), right_arm=AKIMBO, left_leg=Leg(62, 76, -12, 14), spine=Turn(-4, -6, 10),
                           head=Turn(-10, -6, 10), face=WINKING)),
        Motion('Funny', 4.2, stubborn_treasure),
        gait(scramble)]
ECHO = [selected(STAND.but(arms=AKIMBO, legs=WIDE_STANCE, body=Turn(0, 0, 28), head=Turn(6, -8, -26), wind=0.9, face=KEEN)),
        Motion('Funny', 3.6, snicker),
        gait(sneak)]
