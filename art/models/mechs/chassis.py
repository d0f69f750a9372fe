"""The one chassis of all mechs: a toy car that stands up. At rest it stands; content/Animations/Mechs folds it into the car.

Wheels become shoulders and heels, and the bonnet becomes the chest. The hero sits in the open, on the node "player".
Everything is modelled with its front towards -Y and its left towards +X, as heroes are.
"""
from dataclasses import dataclass

from kit import star
from workshop import FACING, SIDEWAYS, around, circle, rectangle
from workshop import palette as paint
from workshop.trimmings import face

HIP = 1.75
THIGH = 0.65
SHIN = 0.65
WHEEL = 0.45
SIDES = (('L', 1), ('R', -1))


@dataclass(frozen=True)
class Look:
    """What tells one mech from another: its paints, and functions that add its fists, its back and its tyres' hubs."""
    coat: tuple
    trim: tuple
    limb: tuple
    fist: object
    back: object
    tyre: tuple = paint.SLATE
    hub: tuple = paint.YELLOW
    boot: tuple = None
    mood: str = 'happy'


def build(toy, look):
    """The whole mech, facing the way that it runs."""
    with toy.moved(rz=180), toy.part('Body', (0, 0, HIP)):
        tub(toy, look)
        bonnet(toy, look)
        look.back(toy)
        for side, x in SIDES:
            arm(toy, look, side, x)
            leg(toy, look, side, x)
        with toy.part('player', (0, 0.16, 0.6)):
            pass


def tub(toy, look):
    """A round cockpit with a thick rim, a seat and a wheel to hold on to."""
    toy.ball((0.86, 0.94, 0.56), (0, 0, 0.34), look.coat, 5, 4, light=0.8)
    toy.hoop((0.66, 0.72), 0.13, (0, 0, 0.86), look.trim, 20, 6, light=0.95)
    toy.patch(circle((0.62, 0.68), 16), (0, 0, 0.905), paint.darker(look.coat, 0.55), turn=(-90, 0, 0))
    toy.cushion(rectangle(0.9, 0.62, 0.26), 0.24, (0, 0.62, 1.0), look.trim, 2, turn=(-12, 0, 0), light=0.92)
    toy.box((1.3, 1.1, 0.3), (0, 0, -0.16), paint.SLATE, 0.1, light=0.85)
    toy.drum(0.2, 1.5, (0, 0.08, 0), paint.GREY, 10, 0.05, turn=SIDEWAYS)
    toy.hoop(0.2, 0.045, (0, -0.42, 1.12), paint.INK, 10, 4, turn=(-50, 0, 0), light=1)
    toy.rod((0, -0.52, 0.88), (0, -0.42, 1.12), 0.04, paint.GREY, 5)


def bonnet(toy, look):
    """Hangs down as the chest, with the face on it; as a bonnet it lies ahead of the driver."""
    with toy.part('Bonnet', (0, -0.8, 0.72)):
        with toy.moved(0, -0.12, -0.52):
            toy.ball((0.78, 0.24, 0.58), (0, 0, 0), look.coat, 4, 4, light=0.88)
            toy.ball((0.56, 0.2, 0.44), (0, -0.07, 0), look.trim, 3, 4, light=0.96)
            face(toy, (0, -0.275, 0.04), 0.36, look.mood)
        for _, x in SIDES:
            toy.ball((0.17, 0.13, 0.17), (x * 0.46, -0.2, -1.02), paint.LAMPLIGHT, 3, light=1)
            toy.hoop(0.16, 0.045, (x * 0.46, -0.26, -1.02), look.trim, 12, 5, turn=FACING, light=0.95)


def arm(toy, look, side, x):
    """A front wheel for a shoulder, and a spring with a fist at its end. The spring is 1 long, so that a blow can stretch it."""
    with toy.part('Shoulder' + side, (x * 1.16, 0.02, 0.86)):
        with toy.part('Strut' + side):
            toy.pipe([(0, 0, 0), (-x * 0.3, 0, -0.08), (-x * 0.62, 0, -0.52)], 0.13, paint.GREY, 8, 2, light=0.85)
        with toy.part('FrontWheel' + side):
            tyre(toy, look, x)
        with toy.part('Arm' + side, (x * 0.06, 0, 0)):
            with toy.part('Spring' + side):
                for i in range(5):
                    toy.hoop(0.15, 0.055, (0, -0.36 - 0.1 * i, 0), look.limb, 8, 4, turn=FACING, light=0.9)
                toy.rod((0, -0.2, 0), (0, -0.85, 0), 0.07, paint.GREY, 6)
            with toy.part('Fist' + side, (0, -0.85, 0)):
                look.fist(toy, x)


def leg(toy, look, side, x):
    """Thigh and shin, with a rear wheel for a heel and a toe cap before it."""
    boot = look.boot or look.coat
    with toy.part('Leg' + side, (x * 0.56, 0.08, 0)):
        toy.ball((0.25, 0.25, 0.25), (0, 0, 0), look.trim, 3, light=0.9)
        toy.box((0.26, 0.3, THIGH), (0, 0, -THIGH / 2), look.limb, 0.09, light=0.86)
        with toy.part('Shin' + side, (0, 0, -THIGH)):
            toy.drum(0.2, 0.34, (0, 0, 0), look.trim, 12, 0.05, turn=SIDEWAYS, light=0.92)
            toy.box((0.3, 0.36, SHIN - 0.04), (0, 0, -SHIN / 2), look.coat, 0.1, light=0.86)
            with toy.part('Heel' + side, (0, 0, -SHIN)):
                toy.ball((0.3, 0.5, 0.26), (0, -0.3, -WHEEL + 0.24), boot, 4, 3, light=0.9)
                toy.ball((0.27, 0.18, 0.18), (0, -0.68, -WHEEL + 0.2), look.trim, 3, light=0.95)
                with toy.part('RearWheel' + side, (x * 0.36, 0.06, 0)):
                    tyre(toy, look, x)


def tyre(toy, look, x):
    """A fat tyre with a star on its hub, so that one sees it turn."""
    toy.drum(WHEEL, 0.3, (0, 0, 0), look.tyre, 14, 0.11, turn=SIDEWAYS, light=0.85)
    toy.drum(WHEEL * 0.6, 0.34, (0, 0, 0), look.hub, 10, 0.05, turn=SIDEWAYS, light=0.95)
    for _, angle in around(5):
        with toy.moved(rx=angle):
            toy.block((0.37, 0.09, 0.07), (0, 0, WHEEL * 0.42), paint.darker(look.hub, 0.3), light=1)


def badge(toy, at, radius, coat, turn=(0, 0, 180)):
    """A puffed-up star, seen from behind."""
    toy.cushion(star(radius), 0.1, at, coat, 1, turn=turn, light=1)
