"""Small acts beside the hub's podium."""
from kit import colour
from workshop import arc, circle, toy_model
from workshop import palette as paint

GREEN, LIME = colour('5CCB4F', 0.6), colour('E9FBC0', 0.3)
BROWN, FACE = colour('9A5B34', 0.1), colour('FFD9B0', 0.1)


@toy_model('Scenery/Frog')
def frog(toy):
    """sits, once it has jumped out of its tub"""
    toy.ball((0.34, 0.3, 0.25), (0, 0, 0.26), GREEN, 4, light=0.9)
    toy.ball((0.25, 0.12, 0.17), (0, -0.2, 0.22), LIME, 3, light=0.95)
    for side in (-1, 1):
        toy.ball((0.12, 0.11, 0.12), (side * 0.17, -0.08, 0.5), GREEN, 3, light=0.95)
        toy.ball((0.085, 0.05, 0.085), (side * 0.175, -0.15, 0.51), paint.WHITE, 3, light=1)
        toy.ball((0.042, 0.03, 0.05), (side * 0.165, -0.19, 0.51), paint.INK, 2, light=1)
        toy.ball((0.13, 0.21, 0.14), (side * 0.31, 0.06, 0.14), GREEN, 3, turn=(0, 0, side * 20), light=0.85)
        toy.ball((0.1, 0.14, 0.035), (side * 0.34, -0.17, 0.035), GREEN, 2, turn=(0, 0, side * 24), light=0.9)
    toy.patch(arc(0.13, 200, 340, 6), (0, -0.318, 0.37), paint.RED)


@toy_model('Scenery/FrogTub')
def tub(toy):
    """is full of water"""
    toy.turned([(0.5, 0), (0.62, 0.36), (0.66, 0.4), (0.6, 0.4), (0.58, 0.33), (0, 0.33)], (0, 0, 0), paint.BLUE, 18, light=0.95)
    toy.hoop(0.57, 0.035, (0, 0, 0.17), paint.YELLOW, 18, 5, light=1)
    toy.ball((0.57, 0.57, 0.02), (0, 0, 0.335), colour('9BE4FF', 0.9), 4, light=1)


@toy_model('Scenery/Monkey')
def monkey(toy):
    """swings by on a rope; it turns about a point on the rope"""
    toy.pipe([(0, 0, 3), (0, 0, -2.75)], 0.03, colour('F3DFB4', 0.1), 6, 1, light=1)
    with toy.moved(0, 0, -3.55):
        toy.ball((0.27, 0.22, 0.32), (0, 0, 0), BROWN, 4, light=0.9)
        toy.ball((0.18, 0.1, 0.22), (0, -0.15, -0.02), FACE, 3, light=1)
        toy.ball((0.32, 0.28, 0.28), (0, -0.02, 0.48), BROWN, 4, light=0.95)
        toy.ball((0.24, 0.12, 0.2), (0, -0.21, 0.43), FACE, 3, light=1)
        toy.patch(arc(0.11, 195, 345, 6), (0, -0.335, 0.43), paint.RED)
        for side in (-1, 1):
            toy.ball((0.06, 0.1, 0.11), (side * 0.32, 0, 0.5), FACE, 2, light=0.95)
            toy.patch(circle((0.035, 0.05), 6), (side * 0.09, -0.33, 0.53), paint.INK)
            toy.pipe([(side * 0.13, 0, -0.24), (side * 0.27, -0.12, -0.4), (side * 0.2, -0.3, -0.5)], 0.075, BROWN, 6, 2, light=0.85)
            toy.ball((0.09, 0.13, 0.07), (side * 0.19, -0.34, -0.52), FACE, 2, light=0.95)
        toy.pipe([(0.2, 0, 0.16), (0.16, -0.02, 0.5), (0.02, 0, 0.84)], 0.07, BROWN, 6, 2, light=0.95)
        toy.ball((0.1, 0.1, 0.1), (0, 0, 0.86), FACE, 2, light=1)
        toy.pipe([(-0.2, 0, 0.14), (-0.45, -0.1, 0.3), (-0.52, -0.16, 0.56)], 0.065, BROWN, 6, 2, light=0.95)
        toy.ball((0.09, 0.09, 0.09), (-0.53, -0.17, 0.6), FACE, 2, light=1)
        toy.pipe([(0, 0.18, -0.2), (0.1, 0.42, -0.34), (0.02, 0.56, -0.1), (-0.1, 0.5, 0.08)], 0.04, BROWN, 6, 3, light=0.9)
