"""The short effects. Tuned ones use only c d e g a, which fit all the music. What is gained rises, what is lost falls."""
from functools import partial

import numpy as np

from studio.band import BRASS, CELESTA, CLARINET, HARP, PIZZICATO, TRUMPET, phrase
from studio.bricks import BRASSY, HOLLOW, air, at, bell, mix, rising, run, slide, struck, swell, wood
from studio.harmony import hertz
from studio.shape import high_cut, room

EFFECTS = {}


def effect(level, each=None):
    """Registers an effect at `level` decibels against the usual loudness: the more often it is heard, the quieter.

    With `each`, one numbered effect is made for every value.
    """
    def register(make):
        if each is None:
            EFFECTS[make.__name__] = (make, level)
        for number, value in enumerate(each or (), 1):
            EFFECTS[f'{make.__name__}{number}'] = (partial(make, value), level)
        return make
    return register


def sparkle(length):
    return air(length, 5500, 13000, struck(length / 5, 0.01)) * 0.2


def knock(low=300, high=2200):
    return air(0.09, low, high, struck(0.018, 0.002))


def thump(start=190, end=75, length=0.2):
    return slide(length, (start, end), struck(length / 5.5, 0.002))


# Moving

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


# Bumping

@effect(1)
def hurt():
    return mix(slide(0.3, (520, 190, 150), struck(0.07), HOLLOW), knock(500, 3500) * 0.8,
               at(0.09, slide(0.25, (330, 140), struck(0.06), HOLLOW)) * 0.6)


@effect(-2)
def bump():
    return mix(thump(260, 120, 0.16), wood('g3') * 0.7, knock() * 0.6)


@effect(0)
def crash():
    return mix(thump(170, 60, 0.3), knock(400, 5000), at(0.04, run('e5 a4 d5 g4 c5 e4', 0.045, wood, 0.025)) * 0.7)


@effect(-3)
def pop():
    return mix(slide(0.1, (300, 900), struck(0.03)), at(0.05, bell('g6', 0.05)) * 0.5)


@effect(2)
def explosion():
    blast = mix(air(0.9, 40, (4500, 250), struck(0.13)) * 1.6, thump(150, 42, 0.55) * 1.2)
    return high_cut(np.tanh(1.6 * blast), 7000)


@effect(-2)
def dizzy():
    return room(run('g6 e6 a6 e6 g6 d6 e6 c6', 0.11, half=0.06))


@effect(-3)
def heart_lost():
    """Its notes wait until the knock that caused it has passed."""
    return mix(thump(110, 70) * 0.4, at(0.25, bell('e6', 0.06)), at(0.36, slide(0.3, (880, 587), struck(0.09), wobble=0.02)))


# Toys on the road. They are heard from ahead, under everything that the hero does.

@effect(-7)
def tram_bell():
    stroke = mix(bell('a6', 0.09), bell(hertz('a6') * 1.006, 0.12) * 0.6)
    return room(mix(stroke, at(0.17, stroke)))


@effect(-7, each=('e4 g4', 'a3 c4'))
def horn(notes):
    def toot(length):
        return mix(*(slide(length, (0.94 * hertz(note), *[hertz(note)] * 3), struck(0.3, 0.012), BRASSY) for note in notes.split()))
    return high_cut(mix(toot(0.11), at(0.16, toot(0.2))), 3500)


@effect(-8)
def ice_cream():
    return room(run('g5 e6 e6 d6 c6 a5 c6', 0.13, half=0.1))


@effect(-7)
def duck():
    nasal = ((1, 0.4), (2, 0.8), (3, 1), (4, 0.7), (5, 0.35), (7, 0.15))
    return mix(slide(0.13, (420, 520, 380), swell, nasal), at(0.17, slide(0.19, (400, 500, 330), swell, nasal)))


@effect(-4)
def jack_in_the_box():
    return mix(knock(500, 3000), slide(0.6, (220, 880, 660, 784), struck(0.18), wobble=0.13), at(0.08, bell('c7', 0.05)) * 0.3)


@effect(-5)
def stomp():
    return mix(thump(200, 65, 0.35), knock(200, 1500), wood('c4', 0.04) * 0.5, at(0.2, thump(220, 100, 0.14)) * 0.4)


@effect(-8)
def pendulum():
    return mix(wood('a4', 0.03), at(0.05, air(0.5, (500, 220), (1600, 700), swell)), at(0.5, wood('e4', 0.03)))


@effect(-9)
def spinning_top():
    return mix(slide(0.8, (587, 659, 587), swell, HOLLOW, wobble=0.025), slide(0.8, (880, 988, 880), swell, wobble=0.025) * 0.4)


@effect(-7)
def hopping():
    return mix(*(at(0.18 * index, slide(0.12, (start, 2 * start), struck(0.04))) for index, start in enumerate((262, 330, 392))))


@effect(-4)
def ferry():
    def hoot(length):
        return mix(*(slide(length, (hertz(note),) * 2, swell, HOLLOW) for note in ('c5', 'e5', 'a5')), air(length, 900, 3500, swell))
    return room(mix(hoot(0.22), at(0.26, hoot(0.55))))


@effect(-10, each=(1, 1.3))
def firework(height):
    crackle = (at(start, air(0.03, 2500, 9000, struck(0.006, 0.001), seed)) * (1 - start)
               for seed, start in enumerate((0.2, 0.27, 0.3, 0.39, 0.43, 0.52, 0.6, 0.71)))
    return room(mix(thump(140 * height, 60, 0.3), air(0.4, 150, (1800 * height, 400), struck(0.06)), *crackle))


# Collecting

@effect(-4, each='g5 a5 c6 d6 e6 g6 a6 c7'.split())
def coin(note):
    return mix(bell(note, 0.055), at(0.028, bell(2 * hertz(note), 0.04)) * 0.35, air(0.02, 5000, 12000, struck(0.004, 0.001)) * 0.4)


@effect(-1)
def diamond():
    return mix(run('c6 e6 g6 c7', 0.045, half=0.13), sparkle(0.3))


@effect(-2)
def collect():
    return mix(run('g5 c6 e6', 0.05, wood), at(0.1, bell('e6')) * 0.6)


@effect(-4)
def energy():
    return mix(slide(0.14, (440, 1175), struck(0.06, 0.01)), at(0.08, bell('d6', 0.05)) * 0.7)


@effect(0)
def power_up():
    return mix(run('c5 e5 g5 c6 e6', 0.05, wood, 0.06), slide(0.3, (262, 1047), rising) * 0.4, at(0.25, bell('g6', 0.12)))


@effect(-5)
def power_ending():
    """In time with the flicker of a power's last moments."""
    return mix(run('a5 a5 a5', 0.25, wood, 0.035), run('e6 e6 e6', 0.25, half=0.03) * 0.4)


@effect(-4)
def power_down():
    return run('a5 e5 c5 g4', 0.07, wood)


@effect(0)
def shield():
    return mix(run('c5 g5 c6 e6', 0.05, half=0.14), slide(0.8, (262, 523), swell) * 0.35, air(0.8, (800, 3000), (2500, 9000), swell) * 0.35)


@effect(0)
def shield_break():
    return mix(air(0.16, 1500, 9000, struck(0.03, 0.001)), run('e7 c7 g7 a6 d7 g6 e6', 0.012, half=0.05) * 0.5)


@effect(-1)
def magnet():
    return mix(slide(0.6, (196, 392, 523), lambda time: swell(np.sqrt(time)), BRASSY, wobble=0.035), at(0.42, bell('g6', 0.06)) * 0.5)


@effect(0)
def double_coins():
    return mix(run('g5 c6 g5 c6 e6 g6', 0.07, half=0.07), sparkle(0.6))


@effect(0, each=((131, 196, 262), (262, 196, 131)))
def resize(stages):
    return mix(*(at(0.16 * index, slide(0.2, (start, start * 1.5), swell, HOLLOW)) for index, start in enumerate(stages)))


# Menus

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


# Rewards

@effect(1)
def unlock():
    chime = phrase(CELESTA, (0, 0.8, 'c5+g5', 90), (0.1, 0.8, 'e5+c6', 96), (0.2, 1, 'g5+e6', 104), (0.32, 1.2, 'c6+g6', 112))
    return room(mix(knock(900, 5000) * 0.9, at(0.06, wood('g4', 0.03)) * 0.8, at(0.17, chime)))


@effect(1)
def upgrade():
    return room(mix(run('c5 d5 e5 g5 a5 c6 e6', 0.055, wood, 0.06) * 0.8, at(0.385, mix(bell('g6', 0.16), bell('c7', 0.16) * 0.6)),
                    slide(0.4, (131, 523), rising) * 0.35))


@effect(0, each=('c5 c6 g6', 'e5 e6 c7', 'g5 g6 e7'))
def star(notes):
    low, middle, high = notes.split()
    return room(mix(wood(low, 0.06) * 0.8, bell(middle, 0.16), at(0.05, bell(high, 0.13)) * 0.6, sparkle(0.35)))


@effect(1)
def chest():
    creak = (at(0.055 * index, slide(0.05, (130 + 14 * index, 170 + 18 * index), struck(0.02), BRASSY)) * 0.5 for index in range(5))
    return room(mix(*creak, at(0.3, knock(250, 1800)) * 1.2, at(0.36, mix(run('e5 g5 c6 e6 g6 c7', 0.05, half=0.13), sparkle(0.7)))))


@effect(0)
def reward():
    return room(mix(phrase(TRUMPET, (0, 0.1, 'g4', 100), (0.12, 0.45, 'c5+e5', 112)), at(0.12, run('c6 e6 g6', 0.06, half=0.12)) * 0.6))


@effect(0)
def rainbow():
    notes = 'c5 d5 e5 g5 a5 c6 d6 e6 g6 a6 c7'.split()
    return room(mix(phrase(HARP, *((0.05 * index, 0.9, note, 90 + 2 * index) for index, note in enumerate(notes))), at(0.4, sparkle(0.9))))


@effect(1)
def new_best():
    party_horn = slide(0.45, (392, 523, 523, 523), struck(0.4, 0.02), BRASSY, wobble=0.02)
    return room(mix(knock(900, 6000) * 1.5, party_horn * 0.5, at(0.1, run('c6 e6 g6 c7 g6 c7 e7', 0.07, half=0.12)), at(0.2, sparkle(1.2))))


@effect(2)
def win():
    lead = phrase(TRUMPET, (0, 0.13, 'g4', 104), (0.16, 0.13, 'c5', 108), (0.32, 0.2, 'd5', 110), (0.56, 0.13, 'a4', 106), (0.72, 0.9, 'e5', 118))
    brass = phrase(BRASS, (0.32, 0.2, 'g3+d4', 96), (0.72, 0.9, 'c4+e4+g4', 108))
    return room(mix(lead, brass * 0.55, at(0.72, run('c6 e6 g6 c7', 0.08, half=0.15)) * 0.3))


@effect(0)
def lose():
    lead = phrase(CLARINET, (0, 0.22, 'g4', 96), (0.26, 0.22, 'e4', 92), (0.52, 0.22, 'd4', 90), (0.8, 0.8, 'a3', 92))
    return room(mix(lead, phrase(PIZZICATO, (0, 0.2, 'c3', 96), (0.52, 0.2, 'g2', 96), (0.8, 0.5, 'd3', 100)) * 0.7))
