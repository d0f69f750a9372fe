"""The stalls of the night fair: a clockwork dial, a wheel of lanterns, and cards."""
from effects import effect, knock, sparkle
from studio.bricks import HOLLOW, SOFT, air, at, bell, mix, rising, run, slide, struck, swell, wood
from studio.shape import room


@effect(-9, each=('c6', 'd6', 'e6', 'g6'))
def peg(note):
    """The hand passes a peg."""
    return mix(wood(note, 0.012), air(0.012, 2500, 9000, struck(0.003, 0.001)) * 0.4)


@effect(-5)
def wind_up():
    """A key is turned three times, and a spring lets go."""
    clicks = mix(*(at(turn * 0.22 + tooth * 0.034, wood('g4' if tooth % 2 else 'a4', 0.012) * 0.7) for turn in range(2) for tooth in range(5)))
    return mix(clicks, at(0.44, slide(0.34, (220, 880), rising, SOFT, wobble=0.02) * 0.4), at(0.5, air(0.3, (600, 2500), (2500, 8000), swell) * 0.3))


@effect(-2)
def dial_stops():
    """A little clock strikes."""
    return room(mix(wood('c5', 0.06), run('g5 e5 c6', 0.11, half=0.16), at(0.33, run('g6 c7', 0.07, half=0.12)) * 0.6))


@effect(-5)
def star_wheel():
    """As long as the wheel turns: a music box that runs ever slower over the wind of the wheel."""
    box, time = [], 0.0
    for index, note in enumerate(('c5 g5 e6 c6 ' 'd5 a5 e6 d6 ' 'c5 g5 e6 c6 ' 'a4 e5 c6 a5 ' 'g4 d5 g5 c6').split()):
        box.append(at(time, bell(note, 0.14) * 0.8))
        time += 0.085 + 0.0075 * index
    return room(mix(*box, air(3, (400, 300), (2600, 900), swell) * 0.22))


@effect(-2)
def lantern_star():
    """A star flies to its lantern and lights it."""
    return room(mix(slide(0.2, (520, 1560), swell) * 0.3, at(0.16, run('e6 g6 c7', 0.05, half=0.14)), at(0.2, sparkle(0.4))))


@effect(-3)
def lantern_out():
    """A star is blown out."""
    return mix(air(0.3, (900, 300), (4000, 900), swell) * 0.5, at(0.08, run('g5 e5 d5', 0.09, wood, 0.05)))


@effect(1)
def lantern_prize():
    """All lanterns are lit."""
    return room(mix(run('c5 e5 g5 c6 e6 g6', 0.075, half=0.16), at(0.48, mix(bell('c6', 0.35), bell('e6', 0.35), bell('g6', 0.35))),
                    at(0.5, sparkle(0.9)) * 1.4))


@effect(-6)
def card_shuffle():
    return mix(*(at(index * 0.032 + (0.12 if index > 8 else 0), air(0.03, 1500, 7000, struck(0.007, 0.002), seed=index) * 0.5) for index in range(18)))


@effect(-3)
def card_flip():
    return mix(air(0.16, (700, 2400), (3000, 8000), swell) * 0.5, at(0.14, knock(500, 3000) * 0.7), at(0.14, wood('g5', 0.03)))


@effect(0)
def guess_right():
    return room(mix(run('g5 c6 e6', 0.08, half=0.13), at(0.24, mix(bell('g6', 0.22), bell('c7', 0.2) * 0.6)), at(0.26, sparkle(0.5))))


@effect(-3)
def guess_wrong():
    """More comical than sad: a slide whistle that sits down."""
    return mix(slide(0.5, (880, 990, 392), swell, HOLLOW, wobble=0.02) * 0.7, at(0.5, wood('c4', 0.08)))


@effect(-4, each=((440, 660), (520, 740)))
def giggle(pitches):
    """Echo behind his cards."""
    low, high = pitches
    return mix(*(at(index * 0.11, slide(0.09, (low * 1.05 ** -index, high * 1.05 ** -index), swell, HOLLOW, wobble=0.03)) for index in range(5)))
