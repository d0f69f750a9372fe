"""Eggs: they wobble, crack and deal cards."""
from effects import effect, knock, thump
from studio.bricks import at, bell, mix, run, slide, struck, wood


@effect(-2)
def egg_wobble():
    """Three taps from inside, each more impatient."""
    taps = (at(0.05 + 0.28 * i, mix(wood(note), knock(700, 2600) * 0.5)) for i, note in enumerate(('e4', 'g4', 'a4')))
    return mix(*taps, at(0.95, run('a4 c5 d5 e5 g5', 0.055, wood, 0.05)))


@effect(0)
def egg_crack():
    return mix(knock(900, 4200), at(0.05, knock(1400, 5200) * 0.8), thump(190, 90, 0.12), at(0.08, run('c5 e5 g5 c6 e6', 0.05, bell, 0.2)))


@effect(-5)
def egg_card():
    return mix(slide(0.09, (500, 1100), struck(0.03)) * 0.5, at(0.05, bell('c6', 0.06)))
