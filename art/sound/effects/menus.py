"""Buttons, panels and signals."""
import numpy as np

from effects import effect, knock, tap, thump
from studio.band import BRASS, phrase
from studio.bricks import BRASSY, HOLLOW, SOFT, air, at, bell, mix, run, slide, struck, swell, wood
from studio.shape import high_cut, room


@effect(-4)
def button():
    return mix(wood('g5', 0.022), air(0.012, 1500, 6000, struck(0.003, 0.001)) * 0.5)


@effect(-4)
def panel_open():
    return mix(run('c5 g5 c6', 0.045, wood, 0.045), air(0.2, (600, 1800), (1800, 6000), swell) * 0.3)


@effect(-5)
def panel_close():
    return mix(run('c6 g5 c5', 0.045, wood, 0.035), air(0.18, (1600, 500), (5000, 1500), swell) * 0.3)


@effect(-4)
def question():
    """Hm-hmm?"""
    return mix(wood('d5', 0.05), at(0.13, mix(wood('a5', 0.06), slide(0.16, (880, 988), struck(0.07), SOFT) * 0.4)))


@effect(-4)
def workshop():
    """A spanner from the drawer."""
    return mix(*(at(0.05 * index, knock(900 + 300 * index, 5500)) * 0.7 for index in range(4)), at(0.22, run('a5 d6', 0.07, half=0.08)))


@effect(-4)
def pieces():
    """Three pieces find their places."""
    return mix(*(at(0.1 * index, mix(knock(700, 4200) * 0.7, wood(note, 0.04))) for index, note in enumerate(('e5', 'a5', 'b5'))))


@effect(-4)
def list_unfolds():
    """A sheet with something to do on it."""
    folds = (at(0.09 * index, air(0.08, 1200 + 400 * index, 7000, struck(0.025, 0.002), seed=index)) for index in range(3))
    return mix(*folds, at(0.24, wood('b5', 0.05)))


@effect(-3)
def friend_calls():
    """A bell at the garden gate, pulled twice."""
    return room(mix(*(at(start, run('a5 e6 a5 e6', 0.045, half=0.08)) for start in (0, 0.32))))


@effect(-4)
def looks_round():
    """Who wants to race?"""
    return room(mix(run('d6 e6 d6 a6', 0.13, wood, 0.06), slide(0.5, (294, 440, 294), swell, HOLLOW) * 0.2))


@effect(-2)
def city_gate():
    """Two wings swing open, and a small bell greets."""
    return room(mix(thump(200, 110, 0.15) * 0.5, air(0.4, (300, 900), (1500, 4000), swell) * 0.5, at(0.25, run('d5 a5 d6 e6', 0.08, half=0.13))))


@effect(-3)
def refusal():
    """Uh-uh."""
    low = mix(slide(0.11, (233, 220), struck(0.09), HOLLOW), at(0.14, slide(0.18, (185, 165), struck(0.07), HOLLOW)))
    return mix(low * 0.6, tap(), slide(0.11, (932, 880), struck(0.05), SOFT) * 0.35, at(0.14, mix(tap(), slide(0.18, (740, 659), struck(0.05), SOFT) * 0.35)))


@effect(-3)
def hint():
    return run('e6 c6', 0.12, half=0.1)


@effect(-1)
def tick():
    return mix(wood('c5', 0.035), bell('c6', 0.03) * 0.35)


@effect(-6)
def count():
    """As long as a score takes to count up."""
    return run('c5 c5 d5 d5 e5 e5 g5 g5 a5 a5 c6 c6 d6 d6 e6', 0.055, wood, 0.015)


@effect(-3)
def curtain():
    return room(mix(air(0.35, (500, 1500), (1500, 5000), swell) * 0.5, at(0.15, run('g4 c5 e5 g5', 0.1, wood, 0.08)),
                    at(0.6, run('d6 c6', 0.14, half=0.13)) * 0.6))


@effect(-2)
def whistle():
    return mix(slide(0.12, (1900, 2093), swell, wobble=0.02), at(0.16, slide(0.4, (2000, 2093, 2093), swell, wobble=0.03)))


@effect(2)
def go():
    return mix(phrase(BRASS, (0, 0.42, 'c4+g4+c5+e5', 118)) * 0.8, bell('c6', 0.12), bell('g6', 0.1) * 0.6, thump(170, 60) * 0.8)


@effect(-4)
def shop_door():
    """The bell over a shop's door."""
    return room(mix(knock(400, 2400) * 0.5, at(0.03, run('b6 e7 b6', 0.075, half=0.12)) * 0.8))


@effect(-5)
def hush():
    """Everything holds its breath."""
    return room(mix(run('a5 e5', 0.11, wood, 0.08), air(0.4, (2200, 500), (6000, 1500), swell) * 0.3))


@effect(-4)
def map_unrolls():
    """A large sheet, smoothed with one hand."""
    crackle = (at(0.045 * index + 0.01 * (index % 3), air(0.05, 1500 + 250 * (index % 4), 7500, struck(0.01, 0.002), seed=index)) * 0.5 for index in range(8))
    return mix(air(0.42, (500, 1700), (2600, 6800), swell), *crackle, at(0.36, mix(thump(240, 150, 0.08) * 0.4, tap())))


@effect(-4)
def ranks():
    """A small roll on the drum for whoever is first."""
    return mix(*(at(0.045 * index, knock(250, 1700) * (0.35 + 0.08 * index)) for index in range(8)), at(0.38, run('d6 a6', 0.07, half=0.12)))


@effect(-4)
def engines():
    """Three who can't wait."""
    revs = (at(start, high_cut(slide(0.26, (low, 2.4 * low, 1.3 * low), swell, BRASSY, wobble=0.1), 1700))
            for start, low in ((0, 66), (0.14, 82), (0.3, 98)))
    return mix(*revs, at(0.5, run('e6 a6', 0.06, half=0.08)) * 0.4)


@effect(-4)
def wings_chosen():
    return mix(*(at(0.075 * index, air(0.09, 500 + 120 * index, 3600, swell, seed=index)) for index in range(4)), at(0.2, bell('a6', 0.1)) * 0.3)


@effect(0)
def wings_grown():
    flutter = mix(*(at(0.06 * index, air(0.08, 500 + 90 * index, 3800 + 300 * index, swell, seed=index)) for index in range(8)))
    return room(mix(flutter, at(0.3, run('d5 a5 d6 e6 a6', 0.06, half=0.15))))


@effect(-4)
def gear_chosen():
    """A clasp clicks shut."""
    return mix(knock(1200, 6000), at(0.07, mix(wood('d5', 0.03), knock(500, 3000) * 0.6)))


@effect(0)
def gear_grown():
    """Three turns of a spanner, and it shines."""
    turns = (at(0.1 * index, mix(knock(800 + 250 * index, 5000), wood(('a4', 'd5', 'e5')[index], 0.03))) for index in range(3))
    return room(mix(*turns, at(0.33, run('a5 d6 a6', 0.05, half=0.16))))


@effect(-2)
def time_turns():
    """A clock that can't decide which way to go."""
    ticks = (at(0.06 * index, wood('e6' if index % 2 else 'a5', 0.012) * (0.4 + 0.05 * index)) for index in range(12))
    return room(mix(*ticks, slide(0.9, (220, 880, 294, 1175), swell, HOLLOW, wobble=0.03) * 0.5, air(0.9, (400, 2200), (1800, 8000), swell) * 0.6))


@effect(-4)
def skates():
    """Wheels bite into the road."""
    return mix(air(0.5, (2600, 1100), (8000, 3200), lambda time: swell(time) * (0.7 + 0.3 * np.sin(2 * np.pi * 31 * time))), thump(180, 110, 0.1) * 0.5)
