"""What sleeps on the road and jumps up when somebody comes."""
from kit import colour
from workshop import toy_model
from workshop import palette as paint
from workshop.trimmings import face

NIGHT = colour('6C5BD0', 0.3)


def sleepy_face(toy, at, size, asleep='sulky', awake='grumpy'):
    """Two faces in one place, of which a clip shows one."""
    with toy.part('Asleep', at):
        face(toy, (0, 0, 0), size, asleep)
    with toy.part('Awake', at):
        face(toy, (0, 0, 0), size, awake)


def nightcap(toy, at, size, cloth):
    """A cap whose tip hangs down at the side."""
    with toy.moved(*at, scale=size):
        toy.hoop(0.78, 0.2, (0, 0, 0.05), paint.WHITE, 18, 6, light=0.95)
        toy.pipe([(0, 0, 0.05), (0.02, 0, 0.7), (0.5, -0.05, 1.2), (1.1, -0.1, 0.9), (1.35, -0.1, 0.3)], [0.78, 0.6, 0.42, 0.25, 0.12],
                 cloth, 12, 4, light=0.85)
        toy.ball(0.24, (1.36, -0.1, 0.12), paint.WHITE, 3, light=0.95)


def pillow(toy, **moods):
    """It has a nightcap, and dozes until somebody comes."""
    with toy.part('Dozer', (0, 0, 0)):
        toy.ball((1.25, 0.95, 1.1), (0, 0, 1.1), paint.MINT, 5, 2.8, light=0.8)
        toy.hoop((1.24, 1.08), 0.07, (0, 0, 1.1), paint.TEAL, 24, 5, turn=(90, 0, 0), light=0.9)
        for side in (-1, 1):
            toy.ball((0.32, 0.42, 0.2), (side * 0.55, -0.45, 0.2), paint.TEAL, 3, light=0.9)
        sleepy_face(toy, (0, -0.97, 1.1), 0.62, **moods)
        nightcap(toy, (0, 0, 2.02), 0.9, NIGHT)


@toy_model('Obstacles/Sleeper', far=False)
def sleeper(toy):
    """change lane: a pillow with a nightcap that dozes on the road"""
    pillow(toy)


@toy_model('Obstacles/Cheerer', far=False)
def cheerer(toy):
    """a friendly pillow with a nightcap that cheers beside the finish line"""
    pillow(toy, asleep='sleepy', awake='happy')


@toy_model('Obstacles/SleepySnowman', far=False)
def sleepy_snowman(toy):
    """change lane: a snowman who snores"""
    with toy.part('Dozer', (0, 0, 0)):
        toy.ball(1.05, (0, 0, 0.95), paint.WHITE, 4, light=0.82)
        toy.ball(0.78, (0, 0, 2.3), paint.WHITE, 4, light=0.86)
        toy.hoop(0.7, 0.17, (0, 0, 1.75), paint.RED, 18, 6, light=0.92)
        for z in (0.7, 1.15):
            toy.ball(0.1, (0, -1.02, z), paint.INK, 2, light=1)
        toy.turned([(0.13, 0), (0, 0.5)], (0, -0.72, 2.25), paint.ORANGE, 8, turn=(90, 0, 0), light=0.95)
        for side in (-1, 1):
            toy.rod((side * 0.85, 0, 1.2), (side * 1.45, -0.1, 1.75), 0.07, paint.DARK_WOOD)
        sleepy_face(toy, (0, -0.8, 2.4), 0.4)
        nightcap(toy, (0, 0, 2.86), 0.66, paint.TEAL)
