"""Notes and chords by name. A pitch is a MIDI number; a tone is a pitch without its octave."""
import re

LETTERS = {'c': 0, 'd': 2, 'e': 4, 'f': 5, 'g': 7, 'a': 9, 'b': 11}
ACCIDENTALS = {'': 0, '#': 1, 'b': -1}
CHORD_KINDS = {
    '': (0, 4, 7), 'm': (0, 3, 7), '7': (0, 4, 7, 10), 'm7': (0, 3, 7, 10), 'maj7': (0, 4, 7, 11), '6': (0, 4, 7, 9),
    'm6': (0, 3, 7, 9), 'sus4': (0, 5, 7), 'sus2': (0, 2, 7), 'dim': (0, 3, 6), 'dim7': (0, 3, 6, 9), 'aug': (0, 4, 8),
    'add9': (0, 2, 4, 7), '5': (0, 7), '7sus4': (0, 5, 7, 10), 'm7b5': (0, 3, 6, 10),
}


def tone(name):
    return LETTERS[name[0].lower()] + ACCIDENTALS[name[1:]]


def pitch(note):
    """Of a note such as 'f#5'."""
    if not re.fullmatch(r'[a-g][#b]?\d', note):
        raise ValueError(f'not a note: {note}')
    return tone(note[:-1]) + 12 * (int(note[-1]) + 1)


def hertz(note):
    """Of a note; a number is a frequency already."""
    return 440 * 2 ** ((pitch(note) - 69) / 12) if isinstance(note, str) else note


class Chord:
    """Such as 'Am7' or 'D/F#', moved up by some half-tones."""

    def __init__(self, text, up=0):
        match = re.fullmatch(r'([A-G][#b]?)([a-z0-9]*)(?:/([A-G][#b]?))?', text)
        if not match or match[2] not in CHORD_KINDS:
            raise ValueError(f'not a chord: {text}')
        self.steps = CHORD_KINDS[match[2]]
        self.root = (tone(match[1]) + up) % 12
        self.bass = (tone(match[3] or match[1]) + up) % 12
        self.tones = [(self.root + step) % 12 for step in self.steps]

    def pitches_from(self, lowest, tones=None):
        return [candidate for candidate in range(lowest, lowest + 40) if candidate % 12 in (tones or self.tones)]

    def voicing(self, before, centre, size):
        """The close position that stays round the centre and moves least from the one before."""
        tones = self.tones
        if len(tones) > size:
            spare = 0 if 11 in self.steps else 7  # the bass has the root of a major seventh
            tones = [kept for kept, step in zip(tones, self.steps) if step != spare][:size]
        choices = [self.pitches_from(low, tones)[:size] for low in range(centre - 9, centre + 4) if low % 12 in tones]
        return min(choices, key=lambda choice: (
            abs(sum(choice) / size - centre) * 0.7 + sum(abs(new - old) for new, old in zip(choice, before))))

    def bass_pitch(self, degree, lowest):
        """Of the degree '1', '3', '5', '6', '7' or '8'."""
        if degree in '18':
            return lowest + (self.bass - lowest) % 12 + (12 if degree == '8' else 0)
        candidates, usual = {'3': ((3, 4, 5), 4), '5': ((6, 7, 8), 7), '6': ((), 9), '7': ((9, 10, 11), 9)}[degree]
        above = (self.root - lowest) % 12 + next((step for step in self.steps if step in candidates), usual)
        return lowest + (above - 12 if degree in '57' and above >= 15 else above)
