"""What hurts, breaks or bursts."""
import numpy as np

from effects import effect, knock, tap, thump
from studio.bricks import HOLLOW, air, at, bell, mix, run, slide, struck, wood
from studio.shape import high_cut, room


@effect(1)
def hurt():
    return mix(slide(0.3, (520, 190, 150), struck(0.07), HOLLOW), knock(500, 3500) * 0.8,
               at(0.09, slide(0.25, (330, 140), struck(0.06), HOLLOW)) * 0.6)


@effect(-2)
def bump():
    return mix(thump(260, 120, 0.16) * 0.6, wood('g4', 0.03) * 0.5, tap(700, 2400))


@effect(0)
def crash():
    return mix(thump(170, 60, 0.3), knock(400, 5000), at(0.04, run('e5 a4 d5 b4 d5 e4', 0.045, wood, 0.025)) * 0.7)


@effect(-3)
def pop():
    return mix(slide(0.1, (300, 900), struck(0.03)), at(0.05, bell('a6', 0.05)) * 0.5)


@effect(2)
def explosion():
    blast = mix(air(0.9, 40, (4500, 250), struck(0.13)) * 1.6, thump(150, 42, 0.55) * 1.2)
    return high_cut(np.tanh(1.6 * blast), 7000)


@effect(-2)
def dizzy():
    return room(run('a6 e6 b6 e6 a6 d6 e6 b5', 0.11, half=0.06))


@effect(-3)
def heart_lost():
    """Its notes wait until the knock that caused it has passed."""
    return mix(thump(110, 70) * 0.4, at(0.25, bell('e6', 0.06)), at(0.36, slide(0.3, (880, 587), struck(0.09), wobble=0.02)))
