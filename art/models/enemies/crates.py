"""Things that looked like cargo until they got up."""
from workshop import spread, toy_model
from workshop import palette as paint
from workshop.trimmings import bow

from .features import ANKLE, cheeks, crown, eyes, feet, pout

SIDE = 1.66
HEIGHT = 1.2
RIM = HEIGHT / 2


def planks(toy):
    """The sides of a wooden box, with a gap for the eyes above its rim."""
    toy.box((SIDE * 0.9, SIDE * 0.9, HEIGHT * 0.96), (0, 0, 0), paint.DARK_WOOD, 0.05)
    for _, z in spread(3, HEIGHT):
        toy.box((SIDE, SIDE, HEIGHT / 3 - 0.06), (0, 0, z), paint.PALE_WOOD if z else paint.WOOD, 0.05, light=0.85)
    for x in (-1, 1):
        for y in (-1, 1):
            toy.box((0.24, 0.24, HEIGHT + 0.05), (x * (SIDE / 2 - 0.04), y * (SIDE / 2 - 0.04), 0), paint.WOOD, 0.04, light=0.9)


def wooden_crate(toy, shoes):
    with toy.part('Body', (0, 0, ANKLE + 0.2 + RIM)):
        planks(toy)
        pout(toy, (0, -SIDE / 2 - 0.05, -0.05), 0.56, 0.2)
        cheeks(toy, (0, -SIDE / 2 - 0.04, 0.02), 1.1)
        eyes(toy, (0, -SIDE / 2 + 0.22, 0.2), 0.8, 0.38, (0, 0, RIM))
        with toy.part('Lid', (0, SIDE / 2, RIM + 0.1)):
            for _, y in spread(3, SIDE + 0.1):
                toy.box((SIDE + 0.16, SIDE / 3 - 0.02, 0.18), (0, y - SIDE / 2, 0.5), paint.PALE_WOOD if y else paint.WOOD, 0.05, light=0.92)
            toy.box((0.22, SIDE + 0.1, 0.1), (0, -SIDE / 2, 0.62), paint.WOOD, 0.03, light=0.95)
    feet(toy, shoes)


@toy_model('Enemies/Crate', far=False)
def crate(toy):
    """a runaway crate: its eyes look out under the lid"""
    wooden_crate(toy, paint.GREEN)


@toy_model('Enemies/CrateChief', far=False)
def crate_chief(toy):
    """the crates' chief, with a paper crown on the lid"""
    wooden_crate(toy, paint.PURPLE)
    crown(toy, (0, 0, ANKLE + 0.2 + HEIGHT + 0.72), 0.62)


@toy_model('Enemies/Parcel', far=False)
def parcel(toy):
    """a birthday parcel that delivers itself"""
    with toy.part('Body', (0, 0, ANKLE + 0.2 + RIM)):
        toy.body((SIDE, SIDE, HEIGHT), (0, 0, 0), paint.PINK, 0.12, 1)
        for turn in (0, 90):
            toy.box((0.34, SIDE + 0.06, HEIGHT), (0, 0, 0), paint.YELLOW, 0.03, turn=(0, 0, turn), light=0.95)
        pout(toy, (0, -SIDE / 2 - 0.08, -0.12), 0.56, 0.2)
        cheeks(toy, (0, -SIDE / 2 - 0.05, -0.02), 1.2, 0.12)
        eyes(toy, (0, -SIDE / 2 + 0.22, 0.2), 0.8, 0.38, (0, 0, RIM))
        with toy.part('Lid', (0, SIDE / 2, RIM + 0.1)):
            toy.body((SIDE + 0.18, SIDE + 0.18, 0.3), (0, -SIDE / 2, 0.55), paint.ROSE, 0.08, 1)
            for turn in (0, 90):
                toy.box((0.36, SIDE + 0.22, 0.32), (0, -SIDE / 2, 0.55), paint.YELLOW, 0.03, turn=(0, 0, turn), light=0.95)
            bow(toy, (0, -SIDE / 2, 0.7), 0.85, paint.YELLOW)
    feet(toy, paint.BLUE)
