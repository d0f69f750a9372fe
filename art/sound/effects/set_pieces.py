"""Things to play with on the road, and the shapes that the road takes."""
import numpy as np

from effects import effect, endless, knock, sparkle, thump
from effects.bosses import cork, tin
from effects.mechs import toot
from studio.bricks import BRASSY, HOLLOW, SOFT, air, at, bell, mix, rising, run, slide, struck, swell, wood
from studio.harmony import hertz
from studio.shape import high_cut, room


@effect(-2)
def guide_line():
    """The road tips over into a loop: air rushes up and past."""
    return room(mix(air(1.5, (250, 1900), (1200, 8000), lambda time: swell(np.sqrt(time))), slide(1.5, (147, 294, 587), swell, SOFT, wobble=0.01) * 0.4,
                    at(0.5, run('d5 e5 a5 b5 d6 e6', 0.11, half=0.12)) * 0.35))


@effect(-1)
def pipe_run():
    """Into a pipe of glass: everything rings, hollow and near."""
    hum = mix(slide(0.9, (196, 220, 220), swell, HOLLOW), slide(0.9, (494, 587), swell, HOLLOW) * 0.3)
    return room(mix(air(0.9, (350, 800), (1100, 2100), swell) * 1.2, hum, knock(600, 2600), at(0.08, bell('a6', 0.14)) * 0.35), 1.4, 0.4)


@effect(-2)
def climb_wall():
    """Hands and feet."""
    return mix(*(at(0.085 * index, mix(wood(note, 0.03), knock(600, 3500) * 0.6)) for index, note in enumerate('d5 a4 e5 b4 a5 d5 b5'.split())),
               air(0.6, (400, 900), (1800, 4200), swell) * 0.4)


@effect(-2)
def fan_wind():
    """A great fan: its blades chop the wind."""
    return air(2, (220, 420), (1400, 4200), lambda time: swell(time) ** 0.7 * (0.7 + 0.3 * np.sin(2 * np.pi * (7 + 3 * time) * time)))


@effect(-1)
def kite_rise():
    """Cloth flaps, a line sings, and up."""
    flaps = mix(*(at(start, air(0.09, 250, 2600, struck(0.025, 0.004), seed=seed)) for seed, start in enumerate((0, 0.12, 0.22, 0.31, 0.4, 0.5, 0.62))))
    return room(mix(flaps * 1.2, air(1.3, (400, 1500), (1800, 6500), swell) * 0.9, slide(1.3, (294, 587, 880), swell, SOFT, wobble=0.015) * 0.35))


@effect(1)
def rocket_start():
    """Three little beeps, a puffing start, and lift-off."""
    beeps = mix(*(at(0.35 * index, slide(0.11, (pitch, pitch), swell, HOLLOW)) for index, pitch in enumerate((587, 587, 1175))))
    puffs = mix(*(at(1 + 0.11 * index - 0.004 * index ** 2, air(0.12, 120, 1500 + 130 * index, struck(0.03))) for index in range(9)))
    burn = at(1.7, mix(air(1.4, (90, 400), (1600, 5200), swell) * 1.5, slide(1.4, (98, 392), swell, BRASSY, wobble=0.04) * 0.5))
    return room(mix(beeps * 0.5, puffs, burn))


@effect(-3)
def sling_pull():
    """Rubber that is asked for a lot."""
    creaks = (at(0.11 * index, slide(0.12, (start, start * 1.35), swell, BRASSY, wobble=0.05)) for index, start in enumerate((130, 150, 175, 205, 240)))
    return mix(*creaks, slide(0.62, (147, 330), rising, HOLLOW) * 0.5)


@effect(0)
def sling_shot():
    twang = slide(0.5, (110, 330, 294, 294), struck(0.11, 0.002), BRASSY, wobble=0.12)
    return mix(high_cut(twang, 3200), at(0.03, air(0.6, (500, 2400), (2500, 9000), swell)) * 0.9)


@effect(-5)
def bricks():
    """Toy bricks find each other."""
    notes = 'e5 a4 d5 b4 g4 e5 a4 d5 e4 a4 d4'.split()
    return mix(*(at(0.06 * index + 0.02 * (index % 3), mix(wood(note, 0.025), knock(700, 3600) * 0.4)) for index, note in enumerate(notes)))


@effect(-2)
def snore():
    """In through the nose, out through the lips, in a whistle."""
    return mix(high_cut(slide(0.5, (130, 160, 142), swell, BRASSY, wobble=0.14), 3600) * 0.8, air(0.5, 700, 2400, swell) * 0.5,
               at(0.6, air(0.6, (1100, 700), (3200, 1900), swell)) * 0.3, at(0.6, slide(0.6, (1480, 1760, 988), swell, SOFT, wobble=0.02)) * 0.7)


@effect(-4)
def wake():
    """Boing... yip!"""
    return mix(slide(0.3, (160, 420, 520), struck(0.1), HOLLOW, wobble=0.08), at(0.2, slide(0.16, (620, 1250, 1100), swell, HOLLOW)) * 0.7)


@effect(-7)
def bubble():
    return mix(slide(0.07, (480, 1500), struck(0.018, 0.001), SOFT), at(0.03, air(0.03, 2500, 9000, struck(0.005, 0.001))) * 0.4)


@effect(-2)
def skittles():
    """Three pins, and none of them stays."""
    return room(mix(thump(230, 90, 0.16), *(at(start, mix(wood(note, 0.045), knock(800, 4500) * 0.5))
                                          for start, note in ((0, 'd5'), (0.05, 'a4'), (0.09, 'e5'), (0.2, 'b4'), (0.27, 'd5'), (0.36, 'a4')))))


@effect(-5)
def tins():
    return mix(tin('d5', 0.05), at(0.08, tin('a5', 0.04)) * 0.7, at(0.19, tin('e5', 0.03)) * 0.5)


@effect(-1)
def hydrant():
    """The cap flies, and the street gets a bath."""
    drops = (at(0.35 + 0.07 * index, slide(0.06, (pitch, pitch * 1.7), struck(0.018))) * 0.3 for index, pitch in enumerate((820, 640, 960, 700, 880, 560)))
    return mix(tin('b4', 0.05) * 0.7, at(0.04, air(0.8, (1500, 500), (8000, 2600), struck(0.22, 0.02))), *drops)


@effect(-1)
def parcel():
    """Paper tears, and there is a party inside."""
    tear = mix(*(at(0.024 * index, air(0.03, 1200 + 250 * index, 8000, struck(0.01), seed=index)) for index in range(9)))
    return room(mix(tear, at(0.24, mix(cork(420), run('d5 a5 d6 e6 a6', 0.05, half=0.1), sparkle(0.5)))))


@effect(-1)
def coinbox():
    return room(mix(slide(0.12, (170, 240), swell, BRASSY) * 0.5, at(0.1, knock(400, 2600)), at(0.14, run('a5 d6 e6 a6 b6 e7', 0.045, half=0.09)) * 0.8))


@effect(-4)
def icicle():
    """Glass, but friendly."""
    return room(mix(thump(190, 90, 0.14) * 0.7, at(0.01, run('e7 b6 a6 e6', 0.028, half=0.07)) * 0.7))


@effect(-3)
def balloon_bang():
    return mix(air(0.1, 300, 7000, struck(0.02, 0.0008)) * 1.3, thump(260, 110, 0.09), at(0.08, slide(0.3, (880, 330), swell, HOLLOW, wobble=0.1)) * 0.25)


@effect(-7)
@endless
def snow_roll():
    """A ball of snow that grows."""
    crunches = (at(0.09 * index, air(0.1, 500 + 170 * (index % 4), 4200, struck(0.025, 0.008), seed=index)) for index in range(14))
    return mix(*crunches, high_cut(air(1.35, 60, 420), 600) * 0.8)


@effect(-9)
@endless
def sweeper():
    """A broom that turns, and a motor that hums to itself."""
    brush = air(1.35, 1200, 5200, lambda time: 0.55 + 0.45 * np.sin(2 * np.pi * 8 * time))
    return mix(brush * 0.7, slide(1.35, (147, 147), np.ones_like, BRASSY, wobble=0.02) * 0.2)


@effect(-5)
def switch():
    """A click, and the lamps come on one by one."""
    return mix(knock(900, 4500), at(0.03, wood('d5', 0.02)), at(0.12, run('d6 e6 a6 b6', 0.09, half=0.08)) * 0.5)


@effect(-2)
def ferry_bell():
    return room(mix(bell('a5', 0.3), bell(hertz('a5') * 1.006, 0.26) * 0.6, bell('e6', 0.2) * 0.3))


@effect(-2)
def buoy_bell():
    """A dull bell that a wave tips."""
    return room(mix(bell('d5', 0.24), bell(hertz('d5') * 1.5, 0.16) * 0.3, at(0.42, bell('d5', 0.2) * 0.5)))


@effect(-6)
def gate_creak():
    """A big toy gate swings aside."""
    return room(mix(slide(0.95, (150, 205, 175, 262, 240, 330), swell, BRASSY, wobble=0.05) * 0.6, at(0.85, mix(thump(170, 80, 0.16), knock(300, 2200) * 0.5))))


@effect(0)
def tug_toots():
    """Two short blows of a small steam horn, over the water."""
    steam = (at(start, air(length, 2200, 7500, swell)) * 0.4 for start, length in ((0, 0.2), (0.26, 0.2), (0.52, 0.45)))
    return room(mix(toot('d5 d5', 0.26, 0.2), at(0.52, toot('a5', 0.1, 0.45)), *steam))
