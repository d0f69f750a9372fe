"""Toys in the way: a yelp when they are hit, a farewell when they go, and notes that rise with the streak."""
from effects import effect, knock, tap, thump
from studio.bricks import BRASSY, HOLLOW, SOFT, air, at, bell, mix, rising, run, slide, struck, swell, wood
from studio.harmony import hertz
from studio.shape import high_cut, room


@effect(-8, each=('d5', 'e5', 'a5', 'b5', 'd6', 'e6', 'a6', 'b6', 'd7', 'e7'))
def streak(note):
    """One more pop of the bubble wrap. The note comes once the toy's own farewell was heard."""
    pitch = hertz(note)
    return room(mix(slide(0.05, (pitch * 0.5, pitch * 1.5), struck(0.02)) * 0.6, at(0.11, bell(note, 0.12))))


@effect(-4)
def crate_hit():
    return mix(knock(900, 4200), wood('g5', 0.04), at(0.05, wood('d5', 0.05)))


@effect(-4)
def crate_gone():
    """Four boards that clatter apart."""
    boards = (at(0.06 * i, mix(wood(note, 0.04), knock(1400, 6500) * 0.9)) for i, note in enumerate(('a5', 'd6', 'e5', 'b5')))
    return mix(*boards, at(0.2, air(0.16, 900, 5000, swell)) * 0.4)


@effect(-8)
def mouse_hit():
    return slide(0.13, (1500, 2300, 1700), swell, HOLLOW)


@effect(-7)
def mouse_gone():
    return mix(slide(0.12, (1700, 2500), swell, HOLLOW), at(0.14, slide(0.3, (2300, 900), swell, HOLLOW, wobble=0.06)))


@effect(-4)
def balloon_hit():
    return mix(slide(0.16, (600, 1040, 520), struck(0.08), wobble=0.08), air(0.1, 1200, 5000, struck(0.03)) * 0.5)


@effect(-4)
def balloon_gone():
    return mix(slide(0.75, (620, 380, 540, 300, 420, 180), swell, BRASSY, wobble=0.12) * 0.7, air(0.7, 900, 4200, swell) * 0.5)


@effect(-4)
def cone_hit():
    return mix(slide(0.14, (520, 1040), struck(0.05)), knock(1200, 5000) * 0.8)


@effect(-4)
def cone_gone():
    """It hops away on its rim."""
    hops = (at(0.1 * i, mix(slide(0.1, (start, 1.8 * start), struck(0.04), HOLLOW), knock(1800, 7000) * 0.6)) for i, start in enumerate((1047, 784, 523)))
    return mix(*hops)


@effect(-8)
def flyer_hit():
    return mix(slide(0.12, (1300, 2000, 1500), swell, HOLLOW), air(0.16, 300, 1800, struck(0.05)) * 0.5)


@effect(-7)
def flyer_gone():
    return mix(slide(0.6, (980, 880, 660, 330), swell, HOLLOW, wobble=0.09), at(0.5, knock(600, 3000)) * 0.5)


@effect(-2)
def chief_arrives():
    """Three steps that shake the street, and a horn that says who it is."""
    steps = (at(start, mix(thump(200, 60, 0.3) * 0.8, tap(700, 2400))) for start in (0, 0.34, 0.68))
    horn = mix(*(at(start, high_cut(slide(length, (hertz(note) * 0.95, hertz(note), hertz(note)), swell, BRASSY), 4200))
                 for start, length, note in ((0.1, 0.2, 'd4'), (0.42, 0.2, 'd4'), (0.76, 0.5, 'a4'))))
    return room(mix(*steps, horn * 0.7))


@effect(-6)
def chief_hit():
    return mix(thump(210, 90, 0.16), high_cut(slide(0.2, (hertz('c4'), hertz('g3')), struck(0.1), BRASSY), 2600) * 0.6, tap())


@effect(-4)
def chief_gone():
    return room(mix(thump(220, 60, 0.35), run('a5 e5 d5 a4', 0.12, half=0.1), at(0.45, air(0.3, 500, 4000, swell)) * 0.4))


@effect(-8)
def pram():
    """Wheels in want of oil, and a rattle."""
    squeaks = (at(0.19 * i, slide(0.12, (1250, 1700, 1350) if i % 2 else (1050, 1400, 1150), swell, HOLLOW)) for i in range(4))
    return mix(*squeaks, *(at(0.05 + 0.095 * i, knock(2500, 7000) * 0.35) for i in range(7)))


@effect(-8)
def milk_float():
    """Bottles that chat in their crates."""
    notes = ('e6', 'b6', 'g6', 'd7', 'a6', 'e6', 'b6')
    return mix(slide(0.8, (130, 165, 130), swell, BRASSY) * 0.35, *(at(0.09 * i, bell(note, 0.06)) for i, note in enumerate(notes)))


@effect(-8)
def hat_pile():
    """Seven hats that nearly keep their balance."""
    return mix(slide(0.75, (330, 440, 350, 494, 392), swell, HOLLOW, wobble=0.09), *(at(0.17 * i, thump(260, 150, 0.08) * 0.6) for i in range(4)))


@effect(-5)
def bowled():
    """A strike, and off it goes."""
    pins = (at(0.04 * i, wood(note, 0.05)) for i, note in enumerate(('c5', 'g4', 'e5', 'a4', 'd5')))
    return room(mix(thump(230, 80, 0.2), *pins, at(0.12, slide(0.5, (500, 1900), swell, HOLLOW, wobble=0.04)) * 0.6))


def crate_blow():
    return mix(*(at(0.07 * i, wood(note, 0.035)) for i, note in enumerate(('d5', 'g5', 'b5', 'e6'))), slide(0.3, (587, 1319), rising, BRASSY) * 0.25)


def mouse_blow():
    return mix(*(at(0.085 * i, slide(0.08, (start, start * 1.35), swell, HOLLOW)) for i, start in enumerate((1100, 1300, 1550, 1850))))


def balloon_blow():
    """A thumb on rubber, three times."""
    return mix(*(at(0.13 * i, slide(0.11, (start, start * 0.55), swell, BRASSY, wobble=0.05)) for i, start in enumerate((760, 900, 1080))))


def cone_blow():
    return mix(*(at(0.12 * i, slide(0.13, (start, 2.2 * start), swell, HOLLOW)) for i, start in enumerate((440, 587, 784))))


def flyer_blow():
    """Two wings clap, faster and faster."""
    return mix(*(at(start, mix(knock(1700, 6500), slide(0.05, (1500, 850), struck(0.02), HOLLOW) * 0.5)) for start in (0, 0.12, 0.22, 0.3, 0.36, 0.41)))


def chief_blow():
    return high_cut(mix(slide(0.22, (hertz('d4'),) * 2, swell, BRASSY), at(0.2, slide(0.3, (hertz('a4'), hertz('b4')), swell, BRASSY))), 2600)


@effect(-2, each=(crate_blow, mouse_blow, balloon_blow, cone_blow, flyer_blow, chief_blow))
def blow(call):
    """What a toy calls before it strikes. It ends just before the blow, and isn't one sweep upwards, as a step to the right is."""
    return call()
