"""What is heard in a duel: the hero's three tricks, and the blow that finds them."""
from effects import effect, knock, thump
from studio.bricks import HOLLOW, SOFT, air, at, mix, rising, run, slide, struck, swell, wood
from studio.shape import room


@effect(-3)
def toss():
    return mix(air(0.26, (500, 1400), (2200, 5200), swell), at(0.2, mix(thump(250, 120, 0.12), wood('e5', 0.03))))


@effect(-1)
def sneeze():
    """Ha... tchoo!"""
    breath = mix(slide(0.34, (330, 520), rising, HOLLOW, wobble=0.03) * 0.6, air(0.34, (500, 1500), (2000, 6000), rising) * 0.5)
    return room(mix(breath, at(0.36, mix(air(0.3, (1800, 700), (9000, 3000), struck(0.07, 0.002)) * 1.4, slide(0.16, (700, 240), struck(0.05), HOLLOW)))))


@effect(0)
def tumble():
    """Head over heels, three times, and a landing with a flourish."""
    turns = (at(0.16 * index, mix(air(0.2, (400 + 150 * index, 1100), (1800, 4200), swell), slide(0.14, (260 + 90 * index, 520 + 150 * index), swell, SOFT)))
             for index in range(3))
    return room(mix(*turns, at(0.52, mix(thump(200, 60, 0.3), knock(300, 3200), run('e5 a5 d6', 0.05, half=0.1) * 0.6))))


@effect(-1)
def duel_back():
    """Boing! Right into its own face, and three stars."""
    return room(mix(thump(320, 90, 0.2), slide(0.32, (260, 620, 380, 560, 430), struck(0.12), HOLLOW, wobble=0.05),
                    at(0.12, run('a5 d6 e6 a6', 0.06, half=0.12) * 0.7)))


@effect(-3)
def duel_return():
    """Back over the net."""
    return mix(thump(280, 140, 0.12), wood('b4', 0.05), at(0.03, slide(0.3, (420, 980), swell, HOLLOW)) * 0.6)


@effect(-3)
def duel_hurt():
    return mix(thump(240, 80, 0.2), knock(400, 3600) * 0.8, at(0.05, slide(0.2, (470, 190), struck(0.06), HOLLOW)) * 0.5)


@effect(-3)
def duellist_hit():
    """Soft wood, and a squeak that hadn't been there before."""
    return mix(thump(230, 100, 0.16), wood('a4', 0.04) * 0.7, at(0.06, slide(0.14, (900, 1500, 1100), swell, HOLLOW)) * 0.5)
