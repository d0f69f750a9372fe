"""The hero's feet, jumps and flights."""
import numpy as np

from effects import effect, knock, thump
from studio.bricks import HOLLOW, air, at, mix, rising, run, slide, struck, swell
from studio.shape import room


@effect(-3)
def jump():
    return mix(slide(0.26, (260, 430, 760), struck(0.09, 0.006)), air(0.26, (500, 1500), (1800, 5000), struck(0.06, 0.03)) * 0.5)


@effect(-5)
def roll():
    return air(0.42, (250, 700), (1100, 2600), lambda time: swell(time) ** 0.5 * (0.55 + 0.45 * np.sin(2 * np.pi * 12 * time)))


@effect(-4)
def land():
    return mix(thump(), knock() * 0.5)


@effect(-7, each=(1, 1.15))
def lane(height):
    return air(0.17, (700 * height, 1700 * height), (2200 * height, 5200 * height), swell)


@effect(-14, each=(1, 1.2))
def footstep(height):
    return mix(thump(170 * height, 110, 0.07), knock(600, 2600) * 0.4)


@effect(-1)
def boing():
    return slide(0.55, (140, 420, 520, 560), struck(0.16), HOLLOW, wobble=0.09)


@effect(0)
def speed_up():
    return mix(air(0.75, (300, 2500), (1200, 9000), rising), slide(0.75, (196, 392, 784), rising) * 0.5,
               at(0.5, run('g5 c6 e6 g6', 0.045, half=0.06)) * 0.55)


@effect(-2)
def slow_down():
    return mix(slide(0.6, (523, 330, 147), struck(0.25, 0.01), HOLLOW, wobble=0.03), splash() * 0.7)


@effect(-2)
def splash():
    drops = (at(start, slide(0.07, (pitch, pitch * 1.7), struck(0.02))) * 0.4 for start, pitch in ((0.08, 700), (0.15, 950), (0.23, 820)))
    return mix(air(0.4, (900, 400), (6000, 2000), struck(0.07, 0.008)), *drops)


@effect(0)
def fly():
    return room(mix(air(1.1, (300, 1400), (900, 5000), swell), at(0.1, run('c5 e5 g5 a5 c6 e6 g6', 0.085, half=0.1)) * 0.6,
                    slide(1.1, (262, 523), swell, wobble=0.01) * 0.35))


@effect(-3)
def whoosh():
    return air(0.6, (300, 1500), (1400, 6000), swell)


@effect(-9, each=(1, 1.25))
def wade(height):
    drop = slide(0.06, (620 * height, 1100 * height), struck(0.018))
    return mix(air(0.2, (1100 * height, 600), (6500, 2600), struck(0.04, 0.01)), at(0.06, drop) * 0.3)
