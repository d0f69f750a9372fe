"""What is picked up on the road, and the powers."""
import numpy as np

from effects import effect, sparkle
from studio.bricks import BRASSY, HOLLOW, air, at, bell, mix, rising, run, slide, struck, swell, wood
from studio.harmony import hertz


@effect(-4, each=[2 ** (step / 12) * hertz('a4') for step in range(25)])
def coin(note):
    """Every half-tone of two octaves: the game picks those that fit the music."""
    return mix(bell(note, 0.055), at(0.028, bell(2 * note, 0.04)) * 0.35, air(0.02, 5000, 12000, struck(0.004, 0.001)) * 0.4)


@effect(-1)
def diamond():
    return mix(run('d6 e6 a6 d7', 0.045, half=0.13), sparkle(0.3))


@effect(-2)
def collect():
    return mix(run('a5 d6 e6', 0.05, wood), at(0.1, bell('e6')) * 0.6)


@effect(-5, each='d5 e5 a5 b5 d6 e6 a6 b6 d7 e7'.split())
def wanted(note):
    """One more of what the level counts: it climbs to the next star."""
    return mix(wood(note, 0.06), at(0.045, bell(note, 0.07)) * 0.6, slide(0.06, (hertz(note) / 2, hertz(note)), struck(0.02)) * 0.4)


@effect(-4)
def energy():
    return mix(slide(0.14, (440, 1175), struck(0.06, 0.01)), at(0.08, bell('d6', 0.05)) * 0.7)


@effect(0)
def power_up():
    return mix(run('d5 e5 a5 d6 e6', 0.05, wood, 0.06), slide(0.3, (294, 1175), rising) * 0.4, at(0.25, bell('a6', 0.12)))


@effect(-5)
def power_ending():
    """In time with the flicker of a power's last moments."""
    return mix(run('a5 a5 a5', 0.25, wood, 0.035), run('e6 e6 e6', 0.25, half=0.03) * 0.4)


@effect(-4)
def power_down():
    return run('a5 e5 d5 a4', 0.07, wood)


@effect(0)
def shield():
    return mix(run('d5 a5 d6 e6', 0.05, half=0.14), slide(0.8, (294, 587), swell) * 0.35, air(0.8, (800, 3000), (2500, 9000), swell) * 0.35)


@effect(0)
def shield_break():
    return mix(air(0.16, 1500, 9000, struck(0.03, 0.001)), run('e7 b6 a7 a6 d7 b6 e6', 0.012, half=0.05) * 0.5)


@effect(-1)
def magnet():
    return mix(slide(0.6, (220, 440, 587), lambda time: swell(np.sqrt(time)), BRASSY, wobble=0.035), at(0.42, bell('a6', 0.06)) * 0.5)


@effect(0)
def double_coins():
    return mix(run('a5 d6 a5 d6 e6 a6', 0.07, half=0.07), sparkle(0.6))


@effect(0, each=((131, 196, 262), (262, 196, 131)))
def resize(stages):
    return mix(*(at(0.16 * index, slide(0.2, (start, start * 1.5), swell, BRASSY)) for index, start in enumerate(stages)))
