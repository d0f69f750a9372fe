"""The shows that begin and end a fight, and what Echo throws."""
from effects import effect, knock, sparkle, tap, thump
from effects.bosses import MUMBLE, SNOOZE, cork, feathers, gulp, hose, ringing
from effects.set_pieces import snore
from studio.band import BRASS, TRUMPET, phrase
from studio.bricks import BRASSY, HOLLOW, SOFT, air, at, bell, mix, rising, run, slide, struck, swell, wood
from studio.shape import high_cut, room


@effect(0)
def snooze_enters():
    """He sleeps and snores, starts up, dozes off again with a sigh, and then remembers that he has come to ring."""
    start = mix(slide(0.3, (220, 880), struck(0.12), HOLLOW, wobble=0.06), SNOOZE.says('wo+7>16:210') * 1.2)
    return room(mix(snore() * 0.8, at(1.5, start), at(1.95, mix(thump(170, 55, 0.3), feathers(), tap() * 0.6)), at(2.35, SNOOZE.says('ha+9>12>0:650')),
                    at(3.08, mix(ringing(0.8), SNOOZE.says('wa+5>10:240 wo+9>4:420')) * 1.1)))


@effect(-1)
def snooze_tiptoes():
    """He walks home in his sleep, on his toes, so as to wake nobody. His bells do it for him."""
    steps = (at(0.38 * step, mix(tap(), wood(('e5', 'a4')[step % 2], 0.03) * 0.7, at(0.05, bell(('a6', 'd7')[step % 2], 0.05)) * 0.3)) for step in range(9))
    return room(mix(*steps, at(0.3, snore() * 0.5), at(1.9, snore() * 0.35)))


@effect(0)
def mumble_enters():
    """He sniffs to the left and to the right, finds something shiny, and swallows it."""
    sniffs = (at(start, air(0.2, (900, 1900), (2600, 5200), swell)) * 0.5 for start in (0.1, 0.38, 0.9, 1.18))
    coin = mix(bell('e6', 0.06), at(0.07, bell('a6', 0.09)))
    return room(mix(*sniffs, at(1.6, hose(0.95, 240, 1300)), at(2.1, coin) * 0.5, at(2.6, mix(gulp(420, 900, 0.2), cork(240)) * 1.3),
                    at(3.08, mix(thump(180, 60, 0.3), tap(700, 2200))), at(3.3, MUMBLE.says('mu+5>9:200 mo+12>7:380'))))


@effect(2)
def great_sneeze():
    """All of Mumble, and then a shower of coins."""
    breath = mix(slide(0.7, (110, 130, 220), rising, HOLLOW, wobble=0.05), air(0.7, (250, 900), (1200, 4500), rising))
    burst = mix(air(0.6, (1500, 300), (8000, 1800), struck(0.12, 0.003)) * 1.7, thump(180, 50, 0.45))
    coins = mix(*(at(0.05 * index + 0.003 * index ** 2, bell(note, 0.045)) for index, note in enumerate('a6 e6 d7 b6 a6 e7 d6 b6 e6 a6 d7 e6 b6 a6'.split())))
    return room(mix(breath, at(0.72, burst), at(0.95, coins) * 0.6))


@effect(0)
def into_dough():
    """Plop. It closes over him, and lets one bubble go."""
    return room(mix(thump(150, 48, 0.35), slide(0.24, (420, 130), struck(0.08), SOFT), at(0.06, air(0.4, (700, 250), (2200, 700), swell)) * 0.8,
                    at(0.75, slide(0.12, (150, 420), struck(0.04), SOFT)) * 0.7))


@effect(0)
def spring_runs_down():
    """Tick, tick... tick. Pfff."""
    ticks, time = [], 0.0
    for index in range(9):
        ticks.append(at(time, mix(wood('e5' if index % 2 else 'a5', 0.02), knock(1500, 6000) * 0.4)))
        time += 0.08 + 0.025 * index
    return room(mix(*ticks, at(time, mix(air(0.7, (1600, 500), (6000, 1600), struck(0.22, 0.03)), slide(0.6, (392, 196), swell, HOLLOW, wobble=0.05) * 0.5))))


@effect(2)
def brass_and_cheers():
    lead = phrase(TRUMPET, (0, 0.13, 'a4', 106), (0.15, 0.13, 'a4', 104), (0.3, 0.13, 'd5', 110), (0.45, 0.3, 'e5', 110), (0.8, 1.1, 'a5', 118))
    band = phrase(BRASS, (0.3, 0.4, 'd4+a4', 100), (0.8, 1.1, 'd4+f#4+a4', 112))
    crowd = mix(*(slide(1.5, (low, low * 1.5, low * 1.2), swell, HOLLOW, wobble=0.03) * 0.2 for low in (330, 392, 466, 523)), air(1.5, 700, 4500, swell) * 0.8)
    return room(mix(lead, band * 0.6, at(0.7, crowd) * 0.6, at(0.9, sparkle(1))))


@effect(-1)
def party_popper():
    return mix(cork(260) * 1.3, air(0.12, 500, 8000, struck(0.02, 0.001)), at(0.1, sparkle(0.6)) * 1.5, at(0.12, run('a6 e6 d6 b5', 0.07, half=0.05)) * 0.3)


@effect(-3)
def thrown_bell():
    return mix(air(0.4, (500, 1400), (2200, 5000), swell) * 0.8, *(at(0.11 * index, bell('b5', 0.07)) * (0.8 - 0.15 * index) for index in range(4)))


@effect(-3)
def ice_lolly():
    return mix(air(0.3, (700, 1800), (3000, 7000), swell) * 0.6, at(0.08, run('e7 b6 e7', 0.05, half=0.05)) * 0.7)


@effect(-2)
def beach_ball():
    return mix(slide(0.35, (260, 600, 480, 540), struck(0.12), HOLLOW, wobble=0.07) * 0.7, tap(700, 2200),
               at(0.32, mix(slide(0.2, (300, 560, 480), struck(0.07), HOLLOW), tap(700, 2200))) * 0.5)


@effect(-3)
def leaves():
    return mix(*(at(0.055 * index, air(0.1, 1800 + 300 * (index % 4), 9000, swell, seed=index)) for index in range(11)), air(0.7, (300, 900), (1500, 4000), swell) * 0.7)


@effect(-2)
def rope():
    return mix(*(at(0.19 * index, air(0.2, (350, 900), (1600 + 500 * index, 4800), swell)) for index in range(3)), at(0.55, knock(500, 3800)))


@effect(-3)
def kites():
    flaps = mix(*(at(0.06 * index, air(0.05, 350, 3200, struck(0.015, 0.003), seed=index)) for index in range(10)))
    return mix(flaps, slide(0.6, (587, 880), swell, SOFT, wobble=0.03) * 0.3, air(0.6, (600, 1500), (2500, 6000), swell) * 0.5)


@effect(-6)
def popper_lands():
    """Cardboard, with half of the confetti still in it."""
    return mix(thump(240, 130, 0.1) * 0.6, tap(900, 3200), at(0.06, air(0.3, 3500, 10000, struck(0.07, 0.01))) * 0.5)


@effect(-6)
def bell_lands():
    return mix(tap(1500, 5000) * 0.7, bell('b5', 0.08), at(0.14, bell('b5', 0.05)) * 0.5, at(0.23, bell('b5', 0.03)) * 0.3)


@effect(-6)
def lolly_lands():
    """Ice breaks."""
    return mix(tap(1800, 6000), *(at(0.025 + 0.03 * index, bell(note, 0.03)) * (0.7 - 0.1 * index) for index, note in enumerate('e7 b6 d7 a6 e7'.split())))


@effect(-6)
def ball_lands():
    bounces = ((0, 1), (0.2, 0.6), (0.33, 0.35))
    return mix(*(at(start, mix(slide(0.13, (240, 520, 440), struck(0.045), HOLLOW), tap(700, 2200) * 0.6)) * strength for start, strength in bounces))


@effect(-7)
def leaves_land():
    """They settle, one after the other."""
    return mix(*(at(0.05 * index + 0.012 * (index % 3), air(0.07, 2200 - 90 * index, 8000, swell, seed=20 + index)) * (1 - index / 12) for index in range(9)))


@effect(-6)
def rope_lands():
    """Slap, and the rest of it."""
    return mix(tap(600, 3000) * 1.2, thump(180, 110, 0.08) * 0.4, *(at(0.05 + 0.045 * index, air(0.05, 500, 2200, swell, seed=index)) * 0.6 for index in range(5)))


@effect(-6)
def kite_lands():
    """Paper and two sticks."""
    return mix(wood('d5', 0.025), at(0.05, wood('a4', 0.02)) * 0.7, air(0.25, (1800, 700), (6500, 2600), struck(0.06, 0.01)))
