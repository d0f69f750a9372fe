"""Doze, the plush tiger: sleeps by the podium, lollops after a hero, cuddles a dizzy one, and can be ridden."""
from kit import colour
from workshop import toy_model
from workshop import palette as paint

from .features import EYE, TONGUE

FUR, BELLY, STRIPE = colour('FF9A33', 0.1), colour('FFF1DA', 0.05), colour('8A3E1E', 0.1)
PATCH = colour('58BDF5', 0.1)
HIP, SHOULDER = 0.62, 0.62


def stripes(toy, at, size, count, turn=0):
    """Bands of felt over a back."""
    x, y, z = at
    for i in range(count):
        toy.hoop((size, size * 0.92), 0.055, (x, y + i * 0.3, z), STRIPE, 14, 5, turn=(90 + turn, 0, 0), light=1)


@toy_model('Pets/Doze', reach=0.3, grounded=False, far=False)
def doze(toy):
    """a plush tiger the size of a pony"""
    with toy.moved(rz=180):
        with toy.part('Body', (0, 0, 0.75)):
            toy.ball((0.5, 0.78, 0.47), (0, 0.12, 0.05), FUR, 7, 2.3, light=0.8)
            toy.ball((0.36, 0.62, 0.3), (0, 0.1, -0.17), BELLY, 4, 2.2, light=0.9)
            stripes(toy, (0, -0.18, 0.06), 0.475, 3)
            toy.box((0.26, 0.3, 0.04), (0.24, 0.34, 0.42), PATCH, 0.02, turn=(0, 26, 14), light=1)
            with toy.part('Head', (0, -0.62, 0.28)):
                toy.ball((0.56, 0.48, 0.48), (0, -0.2, 0.22), FUR, 7, 2.2, light=0.82)
                toy.ball((0.3, 0.2, 0.2), (0, -0.58, 0.08), BELLY, 4, 2.6, light=0.95)
                toy.ball((0.09, 0.06, 0.065), (0, -0.77, 0.18), colour('FF7F96', 0.5), 3, 2.6, light=1)
                toy.pipe([(-0.11, -0.745, 0.05), (0, -0.775, 0.0), (0.11, -0.745, 0.05)], 0.017, EYE, 5, 2, light=1)
                for side in (-1, 1):
                    toy.ball((0.17, 0.08, 0.17), (side * 0.4, -0.1, 0.62), FUR, 3, turn=(0, side * 20, 0), light=0.95)
                    toy.ball((0.1, 0.05, 0.1), (side * 0.4, -0.17, 0.61), paint.ROSE, 2, turn=(0, side * 20, 0), light=1)
                    toy.ball((0.15, 0.06, 0.12), (side * 0.5, -0.36, 0.04), BELLY, 3, turn=(0, 0, side * 44), light=0.95)
                    for z, long in ((0.32, 0.16), (0.2, 0.13)):
                        toy.ball((0.03, long, 0.045), (side * 0.53, -0.1, z), STRIPE, 2, light=1)
                for x, long in ((-0.15, 0.13), (0, 0.18), (0.15, 0.13)):
                    toy.ball((0.045, long, 0.04), (x, -0.3, 0.655 - abs(x) * 0.25), STRIPE, 2, turn=(-14, 0, 0), light=1)
                with toy.part('Face', (0, -0.6, 0.33)):
                    for side in (-1, 1):
                        toy.ball((0.085, 0.05, 0.11), (side * 0.22, -0.005, 0), EYE, 3, turn=(0, 0, side * 18), light=1)
                        toy.ball(0.032, (side * 0.22 - 0.03, -0.045, 0.045), paint.WHITE, 2, light=1)
                with toy.part('Lids', (0, -0.6, 0.33)):
                    for side in (-1, 1):
                        toy.pipe([(side * 0.22 - 0.09, -0.03, 0.02), (side * 0.22, -0.055, -0.035), (side * 0.22 + 0.09, -0.03, 0.02)], 0.02, EYE, 5, 2, light=1)
            with toy.part('Tail', (0, 0.84, 0.2)):
                toy.pipe([(0, 0, 0), (0, 0.26, 0.06), (0.06, 0.5, 0.24), (0.04, 0.6, 0.52)], [0.09, 0.085, 0.08, 0.08], paint.bands((FUR, STRIPE), 0.12), 8, 4, light=0.95)
                toy.ball(0.11, (0.04, 0.61, 0.58), BELLY, 3, light=1)
            for name, x, y in (('LimbL', 0.3, -0.38), ('LimbR', -0.3, -0.38), ('HindL', 0.31, 0.56), ('HindR', -0.31, 0.56)):
                with toy.part(name, (x, y, -0.08)):
                    toy.ball((0.19, 0.2, 0.36), (0, 0, -0.26), FUR, 4, 2.4, light=0.85)
                    toy.ball((0.2, 0.25, 0.14), (0, -0.06, -0.54), BELLY, 3, 2.4, light=0.9)
