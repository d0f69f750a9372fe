"""Buttons, panels and signals."""
from effects import effect, thump
from studio.band import BRASS, phrase
from studio.bricks import HOLLOW, air, at, bell, mix, run, slide, struck, swell, wood
from studio.shape import room


@effect(-4)
def button():
    return mix(wood('g5', 0.022), air(0.012, 1500, 6000, struck(0.003, 0.001)) * 0.5)


@effect(-4)
def panel_open():
    return mix(run('c5 g5 c6', 0.045, wood, 0.045), air(0.2, (600, 1800), (1800, 6000), swell) * 0.3)


@effect(-5)
def panel_close():
    return mix(run('c6 g5 c5', 0.045, wood, 0.035), air(0.18, (1600, 500), (5000, 1500), swell) * 0.3)


@effect(-3)
def refusal():
    return mix(slide(0.11, (233, 220), struck(0.09), HOLLOW), at(0.14, slide(0.18, (185, 165), struck(0.07), HOLLOW)))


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
