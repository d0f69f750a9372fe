"""The skateboard: its wheels, stepping on, and losing it."""
import numpy as np

from effects import effect, knock, thump
from studio.bricks import air, at, bell, mix, run, slide, struck, swell, wood


@effect(-11)
def board_wheels():
    """Overlaps with its next turn, so that the wheels rumble on."""
    clatter = (at(0.02 + 0.115 * i, knock(500, 1900)) * (0.5 if i % 2 else 0.3) for i in range(5))
    return mix(air(0.66, 160, 900, lambda time: swell(time) ** 0.6 * (0.75 + 0.25 * np.sin(2 * np.pi * 17 * time))), *clatter)


@effect(-2)
def board_on():
    return mix(slide(0.2, (300, 760), struck(0.07)), at(0.16, mix(thump(210, 90, 0.14), wood('g4') * 0.7, knock())),
               at(0.2, run('c5 g5 c6', 0.05, bell, 0.06)) * 0.5)


@effect(-2)
def board_ready():
    return mix(run('g5 c6 e6 g6', 0.07, bell, 0.1), at(0.3, knock(400, 1800) * 0.6))


@effect(-1)
def board_lost():
    return mix(thump(200, 80), knock() * 0.8, at(0.05, slide(0.5, (420, 980, 300), struck(0.16), wobble=0.08)),
               at(0.42, run('g4 e4 c4', 0.07, wood, 0.04)) * 0.7)
