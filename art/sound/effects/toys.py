"""Toys on the road. They are heard from ahead, under everything that the hero does."""
import numpy as np

from effects import effect, knock, tap, thump
from studio.bricks import BRASSY, HOLLOW, SOFT, air, at, bell, mix, run, slide, struck, swell, wood
from studio.harmony import hertz
from studio.shape import high_cut, room


@effect(-3)
def tram_bell():
    stroke = mix(bell('a6', 0.09), bell(hertz('a6') * 1.006, 0.12) * 0.6)
    return room(mix(stroke, at(0.17, stroke)))


@effect(-3, each=('e5 g5', 'a4 c5'))
def horn(notes):
    def toot(length):
        pitches = [multiple * hertz(note) for note in notes.split() for multiple in (1, 2)]
        return mix(*(slide(length, (0.94 * pitch, *[pitch] * 3), struck(0.3, 0.012), BRASSY) for pitch in pitches))
    return high_cut(mix(toot(0.11), at(0.16, toot(0.2))), 6000)


@effect(-8)
def ice_cream():
    return room(run('g5 e6 e6 d6 c6 a5 c6', 0.13, half=0.1))


@effect(-7)
def duck():
    nasal = ((1, 0.4), (2, 0.8), (3, 1), (4, 0.7), (5, 0.35), (7, 0.15))
    return mix(slide(0.13, (420, 520, 380), swell, nasal), at(0.17, slide(0.19, (400, 500, 330), swell, nasal)))


@effect(-6)
def frog():
    """It croaks twice, the second time as a question."""
    throat = ((1, 1), (2, 0.9), (3, 0.5), (4, 0.5), (6, 0.2))

    def rattle(time):
        return swell(time) * (0.6 + 0.4 * np.sin(2 * np.pi * 34 * time))
    return mix(slide(0.16, (210, 300, 260), rattle, throat), at(0.2, slide(0.22, (230, 330, 420), rattle, throat)))


@effect(-5)
def tiger_stirs():
    """The bubble at his nose bursts, and he asks what the matter is; then he yawns."""
    ask = slide(0.3, (230, 260, 380), swell, HOLLOW, wobble=0.02)
    yawn = mix(slide(0.8, (300, 470, 360, 190), swell, HOLLOW, wobble=0.02), air(0.8, (300, 200), (1200, 500), swell) * 0.4)
    return mix(tap(900, 4000) * 0.6, at(0.22, ask), at(1.9, yawn * 0.8))


@effect(-4)
def jack_in_the_box():
    return mix(knock(500, 3000), slide(0.6, (220, 880, 660, 784), struck(0.18), wobble=0.13), at(0.08, bell('c7', 0.05)) * 0.3)


@effect(-2)
def stomp():
    return mix(thump(200, 65, 0.35) * 0.7, tap(1000, 4500) * 1.4, wood('c6', 0.03) * 0.5, at(0.2, mix(thump(220, 100, 0.14), tap())) * 0.4)


@effect(-8)
def pendulum():
    return mix(wood('a4', 0.03), at(0.05, air(0.5, (500, 220), (1600, 700), swell)), at(0.5, wood('e4', 0.03)))


@effect(-9)
def spinning_top():
    return mix(slide(0.8, (587, 659, 587), swell, HOLLOW, wobble=0.025), slide(0.8, (880, 988, 880), swell, wobble=0.025) * 0.4)


@effect(-7)
def hopping():
    return mix(*(at(0.18 * index, slide(0.12, (start, 2 * start), struck(0.04))) for index, start in enumerate((262, 330, 392))))


def rocket(height, starts):
    crackle = (at(start, air(0.03, 2500, 9000, struck(0.006, 0.001), seed)) * (1 - start) for seed, start in enumerate(starts))
    return mix(thump(140 * height, 60, 0.3), air(0.4, 150, (1800 * height, 400), struck(0.06)), *crackle)


@effect(-10)
def firework1():
    return room(rocket(1, (0.2, 0.27, 0.3, 0.39, 0.43, 0.52, 0.6, 0.71)))


@effect(-10)
def firework2():
    """One of those that whistle before they burst."""
    return room(mix(slide(0.42, (700, 1900), swell, SOFT, wobble=0.02) * 0.35, at(0.42, rocket(1.4, (0.1, 0.13, 0.15, 0.2, 0.22)))))


@effect(-10)
def firework3():
    """A small one, and its echo."""
    return room(mix(rocket(1.9, (0.05, 0.07, 0.1, 0.14)), at(0.24, rocket(1.6, (0.04, 0.09, 0.12, 0.2))) * 0.6))


@effect(-10)
def firework4():
    """A great willow that comes down in sparks."""
    return room(rocket(0.7, [0.15 + 0.05 * index + 0.013 * (index % 3) for index in range(16)]))


@effect(0)
def alarm_clock():
    """Big Snooze rings: two bells in a hurry."""
    strokes = [at(i * 0.055, bell(('c7', 'e7')[i % 2], 0.14)) for i in range(20)]
    return room(mix(*strokes, slide(1.1, (1900, 2050, 1900), swell, BRASSY, wobble=0.05) * 0.12))


@effect(-1)
def big_yawn():
    """A whole street gapes."""
    return room(mix(slide(1.2, (260, 420, 330, 150), swell, HOLLOW, wobble=0.02), at(0.12, slide(1.0, (380, 560, 420, 220), swell, HOLLOW) * 0.4),
                    air(1.2, (300, 200), (1200, 500), swell) * 0.5))


@effect(-6)
def whistled_tune():
    """Somebody waits and has nothing better to do."""
    notes = (('e6', 0.16), ('g6', 0.16), ('e6', 0.16), ('c6', 0.3), ('d6', 0.16), ('e6', 0.42))
    starts = [sum(length for _, length in notes[:index]) for index in range(len(notes))]
    return room(mix(*(at(start, slide(length, (0.96 * hertz(note), *[hertz(note)] * 3), swell, wobble=0.008))
                      for start, (note, length) in zip(starts, notes))))


@effect(-3)
def gate_opens():
    """Old hinges, and what hops out between them."""
    creak = slide(0.7, (180, 240, 210, 330, 290, 420), swell, BRASSY, wobble=0.06) * 0.35
    return room(mix(knock(300, 2000), at(0.04, creak), at(0.75, hopping()) * 0.7, at(1.25, hopping()) * 0.5))


@effect(-1)
def gate_shuts():
    return room(mix(thump(170, 60, 0.3) * 0.6, tap(500, 2400) * 1.2, wood('g4', 0.04) * 0.6))
