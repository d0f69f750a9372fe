"""The three bosses. Each is made of what it is: Big Snooze of bells and pillows, Mumble of hose and gulps, Captain Clatter of tin and corks.

What warns of a blow begins with its clip and rises; what is thrown or broken falls.
"""
from effects import effect, knock, sparkle, tap, thump
from studio.bricks import BRASSY, HOLLOW, SOFT, air, at, bell, mix, rising, run, slide, struck, swell, wood
from studio.harmony import hertz
from studio.shape import high_cut, room
from voices import Person

SNOOZE, MUMBLE, CLATTER = Person('snooze'), Person('mumble'), Person('clatter')


def feathers(length=0.25):
    return air(length, (300, 200), (2200, 700), struck(length / 5, 0.006))


def ringing(length, step=0.045):
    return mix(*(at(index * step, bell(('a6', 'd7')[index % 2], 0.07)) for index in range(int(length / step))))


def gulp(start, end, length=0.16):
    return slide(length, (start, start * 0.7, end), struck(0.07, 0.01), SOFT)


def hose(length, start, end):
    """Air through a long, soft pipe."""
    return mix(air(length, (start, end), (start * 5, end * 5), swell), slide(length, (start * 0.4, end * 0.4), swell, HOLLOW, wobble=0.05) * 0.5)


def tin(note, half=0.06):
    pitch = hertz(note)
    return mix(bell(pitch, half), bell(pitch * 1.47, half * 0.7) * 0.6, bell(pitch * 2.09, half * 0.5) * 0.5, knock(900, 5000) * 0.6)


def cork(start=420):
    return mix(slide(0.07, (start, start * 2.6), struck(0.018, 0.001), SOFT) * 1.2, air(0.03, 900, 6000, struck(0.006, 0.001)))


@effect(-7, each=('a5', 'd6', 'e6'))
def snooze_hit(note):
    return mix(thump(230, 90, 0.16), feathers(), at(0.015, bell(note, 0.07)) * 0.55)


@effect(-2)
def snooze_gone():
    """The bells run down, and a big head finds its pillow."""
    dying = mix(*(at(0.05 * index + 0.006 * index ** 2, bell(('a6', 'd7')[index % 2], 0.08) * (1 - index / 15)) for index in range(14)))
    return room(mix(dying, at(0.9, mix(thump(150, 60, 0.4), feathers(0.5))), at(1.25, SNOOZE.says('ho+3>7>0:500 wu-2>-9:700')) * 1.4))


@effect(-1)
def snooze_winds_up():
    """A yawn, as wide as he is."""
    return mix(SNOOZE.says('ha+12>19>24:620'), air(0.62, (900, 1700), (2600, 4600), rising) * 0.3)


@effect(-5)
def snooze_throws():
    return mix(air(0.35, (400, 1100), (1800, 4200), swell), feathers(0.2), thump(170, 110, 0.1) * 0.5)


@effect(-3)
def snooze_calls():
    return room(mix(ringing(0.32), at(0.42, ringing(0.4))))


@effect(-3)
def snooze_rushes():
    """Two fat legs in a hurry, and all that rattles."""
    return mix(*(at(start, mix(thump(170, 60, 0.2) * 0.6, tap(700, 2200), bell('a5', 0.03) * 0.4)) for start in (0, 0.2, 0.37, 0.52, 0.65, 0.77)))


@effect(-3)
def snooze_strikes():
    """A spring is wound up, tooth by tooth."""
    teeth = (at(0.075 * index, wood(110 * 2 ** (index / 7) * 2, 0.02) * (0.5 + index / 20)) for index in range(12))
    return mix(*teeth, slide(0.95, (196, 587), rising, BRASSY, wobble=0.02) * 0.3)


@effect(-3)
def snooze_groans():
    """After a shower of blows: all the bells still shake."""
    return room(mix(SNOOZE.says('wo+7>2:170 ho+2>-8:430'), ringing(0.4) * 0.35))


@effect(-1)
def snooze_tantrum():
    stamps = (at(start, thump(190, 60, 0.25)) for start in (0.1, 0.45, 0.8))
    return room(mix(ringing(1.1, 0.055), *stamps, SNOOZE.says('wa+5>12:300 wo+9>3:330 wa+6>12>2:420')))


@effect(-7, each=(175, 210, 250))
def mumble_hit(start):
    return mix(thump(start, 80, 0.15), gulp(start * 2.4, start * 1.2) * 0.8, tap())


@effect(-2)
def mumble_gone():
    """The motor dies, and all that he swallowed comes out again."""
    motor = high_cut(slide(1, (150, 120, 60, 38), lambda time: 1 - time / time[-1], BRASSY, wobble=0.07), 1500)
    marbles = mix(*(at(0.06 * index + 0.004 * index ** 2, bell(note, 0.05)) for index, note in enumerate('e7 b6 d7 a6 e6 b6 d6 a5 e6 a5'.split())))
    return room(mix(motor, at(0.75, cork(240)) * 1.2, at(0.85, marbles) * 0.6))


@effect(-1)
def mumble_winds_up():
    """Gulp, gulp, gulp: his cheeks fill."""
    return mix(*(at(0.145 * index, mix(gulp(520 * 1.3 ** index, 1240 * 1.3 ** index, 0.11), gulp(260, 500, 0.1) * 0.5, tap(900, 3600))) for index in range(4)))


@effect(-5)
def mumble_throws():
    return mix(cork(210) * 1.1, air(0.3, (900, 300), (4500, 1200), struck(0.09, 0.004)))


@effect(-3)
def mumble_calls():
    return room(mix(*(at(0.15 * index, gulp(260 + 50 * index, 420 + 60 * index)) for index in range(4))))


@effect(-3)
def mumble_rushes():
    motor = high_cut(slide(0.9, (70, 160, 190), lambda time: swell(time) ** 0.5, BRASSY, wobble=0.06), 3000)
    return mix(motor * 0.6, slide(0.9, (560, 1280, 1520), rising, HOLLOW, wobble=0.04) * 0.5, *(at(0.09 * index, tap(900, 3200) * 0.6) for index in range(10)))


@effect(-3)
def mumble_strikes():
    """He sucks, harder and harder."""
    return mix(hose(1, 220, 1300), slide(1, (147, 440), rising, HOLLOW, wobble=0.06) * 0.5)


@effect(-3)
def mumble_groans():
    """Something has gone down the wrong way."""
    return room(mix(MUMBLE.says('mo+9>3:190 mu+1>-9:450'), at(0.12, gulp(420, 180)) * 0.5))


@effect(-1)
def mumble_tantrum():
    rattle = mix(*(at(0.07 * index, knock(300 + 90 * (index % 4), 3000) * 0.5) for index in range(16)))
    return room(mix(high_cut(slide(1.2, (90, 210, 120, 240, 100), swell, BRASSY, wobble=0.1), 2200), rattle, MUMBLE.says('mo+0>7:350 mu+9>2:380 mo+7>-3:430')))


@effect(-7, each=('d5', 'e5', 'b4'))
def clatter_hit(note):
    return mix(tin(note), thump(210, 90, 0.12) * 0.8, at(0.06, tin('a5', 0.025)) * 0.4)


@effect(-2)
def clatter_gone():
    """A whole tin crew goes down the stairs, and the ship's whistle with it."""
    crew = mix(*(at(0.085 * index, tin(note, 0.05) * (1 - index / 16)) for index, note in enumerate('e6 b5 d6 a5 b5 e5 a5 d5 e5 a4'.split())))
    return room(mix(crew, at(0.5, slide(0.9, (880, 990, 294), swell, HOLLOW, wobble=0.04)) * 0.5))


@effect(1)
def captain_arrives():
    """A ship's bell, twice two strokes, and his laugh."""
    stroke = mix(bell('e6', 0.22), bell(hertz('e6') * 1.007, 0.2) * 0.6, bell('b5', 0.2) * 0.4)
    bells = mix(*(at(start, stroke) for start in (0, 0.17, 0.5, 0.67)))
    return room(mix(bells * 0.7, at(1, CLATTER.says('ha+7:120 ha+5:120 ha+7:120 ha+3:130 ho+0>-3:330')) * 1.2))


@effect(-3)
def captain_winds_up():
    """A ratchet, and a lid that creaks."""
    return mix(*(at(0.045 * index, knock(500 + 260 * index, 4600) * (0.4 + 0.09 * index)) for index in range(7)),
               slide(0.33, (220, 494), rising, BRASSY, wobble=0.03) * 0.3)


@effect(-6)
def captain_mine():
    return mix(cork(300), at(0.09, slide(0.16, (330, 180), struck(0.06), SOFT)) * 0.6, at(0.05, tin('a5', 0.03)) * 0.3)


@effect(-6)
def captain_throws():
    """A tin sailor whirls off."""
    return mix(cork(380), *(at(0.05 + 0.06 * index, tin(note, 0.02) * (0.5 - index * 0.08)) for index, note in enumerate('e6 b5 e6 b5 e6'.split())),
               air(0.35, (500, 1200), (2400, 5000), swell) * 0.6)


@effect(0)
def captain_unfolds():
    """A ship turns into a stage: chains, hatches, and everything clacks home."""
    chain = mix(*(at(0.06 * index, knock(700 + 120 * (index % 3), 5200) * 0.6) for index in range(18)))
    hatches = mix(*(at(start, mix(thump(180, 70, 0.2), tin(note, 0.05) * 0.7)) for start, note in ((0, 'a4'), (0.45, 'd5'), (0.85, 'e5'), (1.25, 'a5'))))
    return room(mix(chain, hatches, slide(1.3, (110, 330), rising, BRASSY, wobble=0.02) * 0.3, at(1.3, sparkle(0.5))))


@effect(0)
def boss_warning():
    """A floorboard that gives way to something large."""
    creaks = (at(start, slide(length, (low, low * 1.5, low * 1.7), swell, BRASSY, wobble=0.08)) for start, length, low in
              ((0, 0.28, 236), (0.32, 0.26, 280), (0.6, 0.45, 330)))
    splinters = (at(0.09 * index + 0.02 * (index % 3), tap(1100, 4800) * (0.5 + index / 14)) for index in range(11))
    return room(mix(*creaks, slide(1.05, (98, 196), rising, HOLLOW) * 0.4, *splinters))


@effect(-4)
def bell_hit():
    """A large bell with a hand on it."""
    return mix(bell('e5', 0.06), bell(hertz('e5') * 1.19, 0.05) * 0.5, bell('e4', 0.08) * 0.6, thump(200, 90, 0.12))
