"""Balloons that hold their breath."""
from workshop import circle, toy_model
from workshop import palette as paint

from .features import ANKLE, cheeks, eyes, feet

HIPS = ANKLE + 0.16


def held_breath(toy, rubber, shoes):
    """Puffed cheeks and a tiny mouth; the part "Body" swells from its knot."""
    with toy.part('Body', (0, 0, HIPS)):
        profile = [(0.16, 0), (0.07, 0.1), (0.42, 0.34), (0.82, 0.78), (0.95, 1.2), (0.84, 1.62), (0.5, 1.92), (0, 2.02)]
        toy.turned(profile, (0, 0, 0), rubber, 18, light=0.85)
        toy.patch(circle((0.14, 0.22), 8), (-0.5, -0.72, 1.66), paint.WHITE, turn=(-28, 20, -20))
        eyes(toy, (0, -0.76, 0), 0.72, 0.34, (0, 0, 1.32))
        for side in (-1, 1):
            toy.ball((0.3, 0.22, 0.26), (side * 0.46, -0.78, 0.84), paint.lighter(rubber, 0.2), 2, light=0.95)
        cheeks(toy, (0, -0.97, 0.84), 0.96, 0.12)
        toy.hoop(0.08, 0.05, (0, -0.86, 0.8), paint.INK, 8, 4, turn=(90, 0, 0), light=1)
    feet(toy, shoes, 0.9)


@toy_model('Enemies/Balloon', far=False)
def balloon(toy):
    """a balloon that holds its breath"""
    held_breath(toy, paint.RED, paint.YELLOW)


@toy_model('Enemies/WinterBalloon', far=False)
def winter_balloon(toy):
    """a balloon that holds its breath, in a bobble hat"""
    held_breath(toy, paint.TEAL, paint.PURPLE)
    with toy.part('Hat', (0, 0, HIPS + 1.62)):
        toy.hoop(0.74, 0.17, (0, 0, 0.04), paint.WHITE, 14, 5, light=0.95)
        toy.turned([(0.76, 0.05), (0.62, 0.42), (0.3, 0.66), (0, 0.72)], (0, 0, 0), paint.gores((paint.RED, paint.ROSE), 8), 16, light=0.9)
        toy.ball(0.2, (0, 0, 0.84), paint.WHITE, 2, light=1)


@toy_model('Enemies/BalloonRag', far=False)
def balloon_rag(toy):
    """the rubber that is left"""
    with toy.part('Rag', (0, 0, 1.3)):
        toy.ball((0.36, 0.12, 0.24), (0, 0, 0), paint.RED, 2, light=0.9)
        toy.ball((0.16, 0.1, 0.3), (0.2, 0, -0.24), paint.RED, 2, turn=(0, 30, 0), light=0.9)
