"""The hero's feet, jumps and flights."""
import numpy as np

from effects import effect, knock, tap, thump
from motifs import HEROES
from studio.band import phrase
from studio.bricks import BRASSY, HOLLOW, SOFT, air, aside, at, mix, rising, run, slide, struck, swell, wood
from studio.shape import room


@effect(-3)
def jump():
    return mix(slide(0.26, (260, 430, 760), struck(0.09, 0.006)), air(0.26, (500, 1500), (1800, 5000), struck(0.06, 0.03)) * 0.5)


@effect(-5)
def roll():
    return air(0.42, (250, 700), (1100, 2600), lambda time: swell(time) ** 0.5 * (0.55 + 0.45 * np.sin(2 * np.pi * 12 * time)))


@effect(-7, each=(-1, 1))
def lane(side):
    """To the left it falls, to the right it rises, and each comes from where it goes."""
    swish = air(0.2, (500, 3600)[::side], (800, 6400)[::side], lambda time: swell(time) ** 0.5)
    return aside(mix(swish, slide(0.2, (330, 1175)[::side], swell, SOFT) * 0.3), 0.3 * side)


def street(number):
    return mix(thump(165 + 14 * number, 105, 0.07) * 0.6, tap(700 + 90 * number, 2500 + 250 * number))


def planks(number):
    return mix(wood(('a3', 'g3', 'b3', 'a3')[number], 0.025) * 0.5, wood(('a4', 'g4', 'b4', 'a4')[number], 0.014) * 0.3, tap(600 + 60 * number, 2000))


def snow(number):
    return mix(*(at(0.018 * grain, air(0.03, 900 + 260 * grain, 5200 + 300 * number, struck(0.008, 0.002), seed=4 * number + grain)) for grain in range(3)),
               thump(140, 90, 0.06) * 0.5)


def biscuit(number):
    return mix(knock(700 + 120 * number, 3400) * 0.7, at(0.022, air(0.03, 2000, 7000, struck(0.006, 0.001), seed=number)) * 0.5, thump(190, 120, 0.05) * 0.5)


def cobbles(number):
    return mix(knock(900 + 130 * number, 3600) * 0.7, wood(('d4', 'e4', 'b3', 'd4')[number], 0.014) * 0.6)


def cloud(number):
    return mix(slide(0.09, (230 + 20 * number, 150), swell, SOFT) * 0.5, air(0.12, 500, 2200 + 200 * number, swell, seed=number))


GROUNDS = (street, planks, snow, biscuit, cobbles, cloud)


@effect(-14, each=[(ground, number) for ground in GROUNDS for number in range(4)])
def footstep(step):
    """Four for each country, in its order."""
    ground, number = step
    return ground(number)


def onto_street():
    return mix(thump() * 0.6, tap(700, 2300), at(0.03, tap(900, 2600)) * 0.5)


def onto_planks():
    return mix(thump(150, 90, 0.12) * 0.3, wood('a3', 0.035) * 0.7, wood('e4', 0.035), wood('b4', 0.03), at(0.07, wood('g4', 0.025)) * 0.6)


def into_snow():
    grains = (at(0.018 * grain, air(0.05, 900 + 180 * grain, 4800, struck(0.014, 0.004), seed=grain)) * (1 - grain / 12) for grain in range(9))
    return mix(thump(130, 80, 0.12) * 0.35, *grains)


def onto_biscuit():
    crumbs = (at(0.05 + 0.03 * crumb, air(0.03, 2500 + 500 * (crumb % 3), 9000, struck(0.005, 0.001), seed=crumb)) * 0.7 for crumb in range(7))
    return mix(thump(190, 110, 0.1) * 0.4, tap(1500, 5000) * 1.2, *crumbs)


def onto_cobbles():
    return mix(thump(170, 90, 0.12) * 0.35, wood('d5', 0.022), tap(1200, 3800), at(0.055, mix(wood('a5', 0.02), tap(1400, 4200))) * 0.8)


def into_cloud():
    return mix(slide(0.24, (300, 130), swell, SOFT) * 0.6, air(0.28, (500, 300), (2600, 1300), swell))


@effect(-4, each=(onto_street, onto_planks, into_snow, onto_biscuit, onto_cobbles, into_cloud))
def land(fall):
    """Both feet at once, and the whole hero on them: one for each country, in its order."""
    return fall()


@effect(-4)
def land_in_water():
    drops = (at(start, slide(0.06, (pitch, pitch * 1.7), struck(0.02))) * 0.35 for start, pitch in ((0.09, 800), (0.17, 1050)))
    return mix(thump(170, 80, 0.12) * 0.5, air(0.3, (900, 500), (6500, 2200), struck(0.06, 0.006)), *drops)


@effect(-10, each=(1, 1.12))
def paddle(height):
    """A blade dips in, and drips."""
    return mix(air(0.3, (500 * height, 300), (2600, 1200), swell), at(0.24, slide(0.05, (760 * height, 1300), struck(0.014))) * 0.4)


@effect(-11, each=(1, 1.1, 0.93))
def beam(height):
    """It bears one more step, and says so."""
    return mix(slide(0.16, (150 * height, 200 * height, 170 * height), swell, BRASSY, wobble=0.06) * 0.4, wood('a4', 0.02) * 0.4, tap() * 0.6)


@effect(-1)
def boing():
    return slide(0.55, (140, 420, 520, 560), struck(0.16), HOLLOW, wobble=0.09)


@effect(0)
def speed_up():
    return mix(slide(0.16, (294, 784), struck(0.06)) * 0.7, air(0.75, (600, 2500), (2400, 9000), lambda time: 0.45 + 0.55 * rising(time)), slide(0.75, (196, 392, 784), rising) * 0.5,
               at(0.5, run('a5 d6 e6 a6', 0.045, half=0.06)) * 0.55)


@effect(-2)
def slow_down():
    return mix(slide(0.6, (523, 330, 147), struck(0.25, 0.01), HOLLOW, wobble=0.03), splash() * 0.7)


@effect(-2)
def splash():
    drops = (at(start, slide(0.07, (pitch, pitch * 1.7), struck(0.02))) * 0.4 for start, pitch in ((0.08, 700), (0.15, 950), (0.23, 820)))
    return mix(air(0.4, (900, 400), (6000, 2000), struck(0.07, 0.008)), *drops)


@effect(0)
def fly():
    return room(mix(air(1.1, (300, 1400), (900, 5000), swell), at(0.1, run('d5 e5 a5 b5 d6 e6 a6', 0.085, half=0.1)) * 0.6,
                    slide(1.1, (262, 523), swell, wobble=0.01) * 0.35))


@effect(-6, each=HEROES.values())
def soar(motif):
    """Air rushes past, and the hero's own instrument climbs on it."""
    notes = 'd5 e5 a5 b5 e6'.split()
    climb = phrase(motif.program, *((0.12 * step, 0.4, note, 96) for step, note in enumerate(notes)))
    return room(mix(air(1.3, (400, 1500), (1400, 6000), swell), at(0.15, climb) * 0.6))


@effect(-3)
def whoosh():
    return air(0.6, (300, 1500), (1400, 6000), swell)


@effect(-9, each=(1, 1.25))
def wade(height):
    drop = slide(0.06, (620 * height, 1100 * height), struck(0.018))
    return mix(air(0.2, (1100 * height, 600), (6500, 2600), struck(0.04, 0.01)), at(0.06, drop) * 0.3)
