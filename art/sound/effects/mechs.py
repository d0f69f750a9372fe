"""Each mech has three sounds of its own: it drives up, it changes its form with a clack, and it bops something away."""
from effects import effect, knock, thump
from studio.bricks import BRASSY, HOLLOW, SOFT, air, at, bell, mix, run, slide, struck, swell, wood
from studio.harmony import hertz
from studio.shape import high_cut, room

# In the order of the heroes: rocket racer, lamp cart, tugboat, clock car, propeller cloud, mine cart.
KINDS = range(6)
ROOTS = ('c4', 'e4', 'g3', 'a4', 'd5', 'd4')


def toot(notes, step, length):
    """A little steam horn."""
    return mix(*(at(step * i, high_cut(slide(length, (hertz(note) * 0.94, hertz(note), hertz(note)), swell, BRASSY), 2400))
                 for i, note in enumerate(notes.split())))


ARRIVALS = (
    lambda: air(0.5, (300, 1400), (2500, 7000), swell) * 0.8,
    lambda: run('g5 c6 e6', 0.09, half=0.14),
    lambda: toot('g3 c4', 0.2, 0.24),
    lambda: mix(slide(0.13, (hertz('g5'),) * 2, swell, HOLLOW), at(0.17, slide(0.2, (hertz('e5'),) * 2, swell, HOLLOW))),
    lambda: mix(*(at(0.055 * i, air(0.07, 500, 2600, swell, seed=i)) for i in range(9))) * 0.9,
    lambda: mix(*(at(0.07 * i, bell(note, 0.05)) for i, note in enumerate(('d6', 'a6', 'e6', 'c7')))),
)

BLOWS = (
    lambda: slide(0.28, (180, 420, 230, 360, 250), struck(0.12), SOFT, wobble=0.05),
    lambda: run('e6 c7', 0.04, half=0.09),
    lambda: mix(bell('g4', 0.2), bell('d5', 0.12) * 0.5),
    lambda: slide(0.16, (hertz('g5') * 1.1, hertz('e5')), swell, HOLLOW),
    lambda: air(0.24, 180, (1800, 500), struck(0.09)) * 1.3,
    lambda: mix(*(at(0.035 * i, knock(700 + 400 * i, 5000)) for i in range(4))),
)


@effect(-2, each=KINDS)
def mech_arrive(kind):
    """A toy engine that revs and brakes, and a greeting."""
    root = hertz(ROOTS[kind]) / 3
    engine = high_cut(slide(0.62, (root, 2.6 * root, 2 * root, 0.9 * root), swell, BRASSY, wobble=0.12), 1800)
    return room(mix(engine * 0.7, at(0.4, air(0.16, 1500, 5000, swell)) * 0.35, at(0.3, ARRIVALS[kind]())))


@effect(-2, each=KINDS)
def mech_change(kind):
    """A ratchet that runs up, and everything clacks home."""
    root = hertz(ROOTS[kind])
    ratchet = mix(*(at(0.05 * i, knock(500 + 260 * i, 4200) * (0.5 + 0.08 * i)) for i in range(6)))
    clack = mix(thump(190, 70, 0.2), knock(300, 3000), wood(ROOTS[kind], 0.09), bell('c6', 0.06) * 0.4)
    return room(mix(ratchet, slide(0.32, (root * 0.7, root * 1.9), swell, HOLLOW) * 0.35, at(0.34, clack), at(0.36, BLOWS[kind]()) * 0.7))


@effect(-4, each=KINDS)
def mech_blow(kind):
    """A soft thump, and what the fist is made of."""
    return mix(thump(230, 80, 0.14), knock(300, 2600) * 0.6, at(0.02, BLOWS[kind]()) * 0.8)
