"""The toy animals who live in the town and cheer from its pavements. Their material makes each of them do something else."""
from dataclasses import dataclass

from kit import colour
from workshop import arc, circle, toy_model
from workshop import palette as paint
from workshop.trimmings import party_balloon

# How the shader knows the limbs of an onlooker, and what only some of them hold.
ARM, FLIPPER, FOOT, BALLOON, ICE_CREAM = 1, 2, 3, 4, 5


@dataclass
class Kind:
    """Ears are three radii, and how far from the middle they stand."""
    fur: tuple
    shirt: tuple
    ear: tuple
    ears_apart: float


BEAR = Kind(colour('C98446', 0.1), paint.TEAL, (0.27, 0.15, 0.27), 0.55)
BUNNY = Kind(colour('FFF4EA', 0.1), paint.PINK, (0.19, 0.12, 0.62), 0.3)
CAT = Kind(colour('FFB04A', 0.1), paint.BLUE, (0.22, 0.12, 0.34), 0.48)
MOUSE = Kind(colour('A9A4D6', 0.1), paint.YELLOW, (0.42, 0.12, 0.42), 0.66)
FOX = Kind(colour('F2682E', 0.1), paint.LIME, (0.25, 0.12, 0.42), 0.5)
PIGLET = Kind(colour('FF9FB6', 0.1), paint.PURPLE, (0.2, 0.1, 0.22), 0.5)
KOALA = Kind(colour('7F9DB8', 0.1), paint.ORANGE, (0.36, 0.2, 0.32), 0.78)
LAMB = Kind(colour('F3C9A6', 0.1), paint.SKY, (0.32, 0.14, 0.17), 0.84)


def neighbour(toy, kind, looks_on=False):
    """An animal 2.3 tall with both arms up. One who looks on can move them."""
    limbs, dots = (3, 12) if toy.near else (2, 6)
    toy.ball((0.52, 0.44, 0.58), (0, 0, 0.75), kind.shirt, 3, light=0.85)
    toy.ball((0.74, 0.6, 0.62), (0, 0, 1.7), kind.fur, 4, 2.6, light=0.92)
    toy.patch(circle((0.3, 0.22), dots + 2), (0, -0.62, 1.52), paint.CREAM)
    toy.patch(arc(0.15, 180, 360, dots // 2 + 1), (0, -0.64, 1.52), paint.RED)
    toy.patch(circle((0.09, 0.06), dots), (0, -0.64, 1.63), paint.INK)
    for side in (-1, 1):
        toy.patch(circle((0.08, 0.12), dots), (side * 0.3, -0.61, 1.8), paint.INK)
        toy.ball(kind.ear, (side * kind.ears_apart, 0, 2.05 + kind.ear[2] * 0.7), kind.fur, limbs, turn=(0, side * 12, 0),
                 light=0.9)
        with toy.marked(ARM if looks_on else 0):
            toy.ball((0.17, 0.17, 0.42), (side * 0.72, -0.1, 1.25), kind.fur, limbs, turn=(0, side * 42, 0), light=0.9)
        with toy.marked(FOOT if looks_on else 0):
            toy.ball((0.22, 0.3, 0.2), (side * 0.26, -0.08, 0.17), kind.fur, limbs - 1, light=0.85)


def ice_cream(toy):
    """A tenth of its size and hidden in the hand; the shader brings it out."""
    with toy.marked(ICE_CREAM), toy.moved(0.92, -0.1, 1.47, scale=(0.1, 0.1, 0.1)):
        toy.turned([(0, 0), (0.2, 0.55)], (0.15, -0.1, 0), paint.GOLD, 6, light=1, shades=False)
        toy.ball(0.28, (0.15, -0.1, 0.68), paint.PINK, 2, light=1, shades=False)


@toy_model('Scenery/Bear', BEAR, paint.RED)
@toy_model('Scenery/Bunny', BUNNY, None)
@toy_model('Scenery/Cat', CAT, None)
@toy_model('Scenery/Mouse', MOUSE, None)
@toy_model('Scenery/Fox', FOX, None)
@toy_model('Scenery/Piglet', PIGLET, paint.SKY)
@toy_model('Scenery/Koala', KOALA, None)
@toy_model('Scenery/Lamb', LAMB, None)
def onlooker(toy, kind, balloon):
    """cheers from the pavement"""
    neighbour(toy, kind, looks_on=True)
    if kind is LAMB:
        for x, y, z, radius in ((0, -0.3, 2.3, 0.36), (-0.4, -0.12, 2.26, 0.32), (0.4, -0.12, 2.26, 0.32), (0, 0.22, 2.2, 0.46)):
            toy.ball(radius, (x, y, z), paint.WHITE, 2, light=0.95)
    if balloon:
        with toy.marked(BALLOON):
            party_balloon(toy, (1.1, 0, 3.6), 0.55, balloon, (1, -0.1, 1.5))
    else:
        ice_cream(toy)
