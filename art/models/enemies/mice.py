"""Wind-up mice: on foot, in a barrel, and with a propeller on the head."""
from workshop import FACING, SIDEWAYS, around, circle, spin, toy_model
from workshop import palette as paint
from workshop.trimmings import face_badge, star_sticker

from .features import ANKLE, STANCE, eyes, feet, pout

HIPS = ANKLE + 0.1


def mouse(toy, fur, belly):
    """Nose, whiskers, round ears and a key in the back; the part "Key" turns."""
    with toy.part('Body', (0, 0, HIPS)):
        toy.ball((0.72, 0.68, 0.8), (0, 0, 0.72), fur, 4, 2.2, light=0.8)
        toy.ball((0.5, 0.3, 0.5), (0, -0.46, 0.5), belly, 2, light=0.95)
        for side in (-1, 1):
            toy.drum(0.44, 0.16, (side * 0.62, 0.08, 1.62), fur, 14, turn=FACING, light=0.85)
            toy.patch(circle(0.3, 12), (side * 0.62, -0.02, 1.62), paint.PINK)
            for lift in (-0.06, 0.08):
                toy.rod((side * 0.2, -0.78, 0.78), (side * 0.72, -0.8, 0.8 + lift * 2), 0.02, paint.INK, 3)
        eyes(toy, (0, -0.52, 0), 0.6, 0.32, (0, 0, 1.14))
        toy.ball(0.16, (0, -0.84, 0.82), paint.PINK, 2, light=1)
        pout(toy, (0, -0.74, 0.62), 0.3, 0.1)
        toy.pipe([(0, 0.6, 0.2), (0, 1.0, 0.1), (0.2, 1.3, 0.4), (0, 1.5, 0.8)], 0.06, paint.PINK, 5)
        with toy.part('Key', (0, 0.68, 0.9), spin('y')):
            toy.rod((0, 0, 0), (0, 0.34, 0), 0.07, paint.GOLD)
            for side in (-1, 1):
                toy.hoop((0.17, 0.2), 0.06, (side * 0.17, 0.42, 0), paint.GOLD, 8, 4, turn=FACING, light=0.95)


@toy_model('Enemies/Mouse', far=False)
def barrel_mouse(toy):
    """the mouse that travels by barrel"""
    mouse(toy, paint.GREY, paint.WHITE)
    feet(toy, paint.RED, 0.9)


@toy_model('Enemies/DrummerMouse', far=False)
def drummer_mouse(toy):
    """the mouse that travels by drum"""
    mouse(toy, paint.PALE_WOOD, paint.CREAM)
    feet(toy, paint.BLUE, 0.9)


@toy_model('Enemies/Barrel', far=False, loop=0.7)
def barrel(toy):
    """rolls along with the mouse in it"""
    with toy.part('Roller', (0, 0, 1.02), spin('x')):
        staves = [(0.8, -1.05), (0.96, -0.55), (1.02, 0), (0.96, 0.55), (0.8, 1.05)]
        toy.turned(staves, (0, 0, 0), paint.gores((paint.WOOD, paint.PALE_WOOD), 12), 12, turn=SIDEWAYS, light=0.85)
        for x, radius in ((-0.72, 0.95), (0.72, 0.95), (0, 1.05)):
            toy.turned([(radius, -0.09), (radius + 0.04, 0), (radius, 0.09)], (x, 0, 0), paint.gores((paint.RED, paint.WHITE), 16), 16,
                       turn=SIDEWAYS, light=0.9)
        for side in (-1, 1):
            toy.drum(0.78, 0.1, (side * 1.0, 0, 0), paint.DARK_WOOD, 12, turn=SIDEWAYS)
    _look_to_runner(toy)


@toy_model('Enemies/Drum', far=False, loop=0.7)
def drum(toy):
    """rolls along with the drummer in it"""
    with toy.part('Roller', (0, 0, 1.02), spin('x')):
        toy.turned([(0.94, -0.85), (0.94, 0.85)], (0, 0, 0), paint.gores((paint.RED, paint.WHITE), 16), 16, turn=SIDEWAYS, light=0.9)
        for side in (-1, 1):
            toy.drum(1.02, 0.24, (side * 0.85, 0, 0), paint.BLUE, 16, turn=SIDEWAYS, light=0.95)
            toy.drum(0.9, 0.3, (side * 0.85, 0, 0), paint.CREAM, 16, turn=SIDEWAYS, light=1)
    _look_to_runner(toy)


def _look_to_runner(toy):
    """What a mouse rolls in lies with its back to the runner, so the face is there."""
    with toy.moved(rz=180):
        face_badge(toy, (0, -0.92, 1.02), 0.7)


def flying_mouse(toy, fur, belly):
    mouse(toy, fur, belly)
    with toy.part('Propeller', (0, 0, HIPS + 1.72), spin('z')):
        toy.rod((0, 0, -0.34), (0, 0, 0.2), 0.07, paint.GOLD)
        toy.ball(0.13, (0, 0, 0.2), paint.RED, 2, light=1)
        for _, angle in around(2):
            with toy.moved(rz=angle):
                toy.ball((0.62, 0.16, 0.05), (0.62, 0, 0.12), paint.YELLOW, 2, turn=(18, 0, 0), light=1)
    for name, side in (('FootL', 1), ('FootR', -1)):
        with toy.part(name, (side * STANCE, 0, ANKLE)):
            toy.ball((0.2, 0.36, 0.14), (0, -0.1, -0.12), paint.PINK, 2, light=0.9)


@toy_model('Enemies/PropellerMouse', far=False)
def propeller_mouse(toy):
    """a wind-up mouse that has learned to fly"""
    flying_mouse(toy, paint.SKY, paint.WHITE)


@toy_model('Enemies/LanternMouse', far=False)
def lantern_mouse(toy):
    """flies by night, with a lantern in its paws"""
    flying_mouse(toy, paint.PURPLE, paint.ROSE)
    with toy.part('Lantern', (0, -0.62, HIPS + 0.1)):
        toy.drum(0.26, 0.1, (0, 0, -0.02), paint.INK, 8)
        toy.ball((0.24, 0.24, 0.3), (0, 0, -0.32), paint.LAMPLIGHT, 2, light=1)
        toy.drum(0.22, 0.08, (0, 0, -0.62), paint.INK, 8)


@toy_model('Enemies/BrokenPropeller', far=False, loop=0.4)
def broken_propeller(toy):
    """what is left in the air"""
    with toy.part('Propeller', (0, 0, 1.6), spin('z')):
        toy.ball(0.13, (0, 0, 0.1), paint.RED, 2, light=1)
        for _, angle in around(2):
            with toy.moved(rz=angle):
                toy.ball((0.62, 0.16, 0.05), (0.62, 0, 0.02), paint.YELLOW, 2, turn=(18, 0, 0), light=1)
    with toy.part('Star', (0, 0, 1.6)):
        star_sticker(toy, (0, 0, 0), 0.3)
