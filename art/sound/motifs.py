"""Each hero's few notes on an own instrument: plain when chosen, as a fanfare when unlocked, and stumbling in the funny act."""
from dataclasses import dataclass
from functools import partial

from studio.band import BRASS, phrase
from studio.bricks import at, mix, run, slide, swell
from studio.shape import room

TRUMPET, CELESTA, ACCORDION, MUSIC_BOX, PAN_FLUTE, KALIMBA, VIBRAPHONE = 56, 8, 21, 10, 75, 108, 11


@dataclass(frozen=True)
class Motif:
    program: int
    notes: str  # one for each step; a dot rests
    step: float  # seconds

    @property
    def seconds(self):
        return self.step * (len(self.notes.split()) - 1)

    def played(self, last_length, backwards=False, slowing=0):
        """Every step takes `slowing` more than the one before."""
        names = self.notes.split()[::-1 if backwards else 1]
        chords = [(self.step * index * (1 + slowing * index / 2), self.step * 0.85, name, 100) for index, name in enumerate(names)]
        start, _, name, _ = chords.pop()
        return phrase(self.program, *(chord for chord in chords if chord[2] != '.'), (start, last_length, name, 110))


HEROES = {
    'pip': Motif(TRUMPET, 'g4 c5 e5 . d5 g5', 0.1),
    'luma': Motif(CELESTA, 'e5 a5 g5 e6 d6', 0.14),
    'bo': Motif(ACCORDION, 'c4 . g3 c4 d4 e4', 0.13),
    'tock': Motif(MUSIC_BOX, 'c6 g5 c6 g5 a5 . c6', 0.11),
    'nimba': Motif(PAN_FLUTE, 'g5 a5 c6 a5 e6', 0.13),
    'mica': Motif(KALIMBA, 'c5 e5 d5 g5 e5 a5 c6', 0.085),
    'echo': Motif(VIBRAPHONE, 'a4 e5 . a4 e5 d5', 0.12),
}


def chosen(motif):
    return room(motif.played(0.3))


def unlocked(motif):
    finish = mix(phrase(BRASS, (0, 0.7, 'c4+g4+c5', 104)) * 0.5, run('c6 e6 g6 c7', 0.07, half=0.14) * 0.3)
    return room(mix(motif.played(0.8), at(motif.seconds, finish)))


def funny(motif):
    """Backwards and ever slower, until a slide whistle picks it up again."""
    return room(mix(motif.played(0.15, backwards=True, slowing=0.25), at(2 * motif.seconds, slide(0.25, (523, 1047), swell)) * 0.3))


def stumbling(motif):
    """It forgets the end, scratches its head, and slips on the last note."""
    tries = mix(motif.played(0.12), at(motif.seconds + 0.45, motif.played(0.12, slowing=0.12)))
    return room(mix(tries, at(2.4 * motif.seconds + 0.75, slide(0.35, (880, 330, 392), swell, wobble=0.04)) * 0.3))


MOTIFS = {
    f'{hero}_{make.__name__}': (partial(make, motif), level)
    for hero, motif in HEROES.items()
    for make, level in ((chosen, -3), (unlocked, 1), (funny, -5), (stumbling, -5))
}
