"""Plays a score, instrument by instrument, and mixes it."""
import random

import numpy as np

from . import RATE, band, measure, shape

MUSIC_CEILING = -4  # decibels; with it, effects over the music don't overdrive the speakers
RINGING = 4  # seconds that instruments get to die away
DRUM_SHARE_OF_ROOM = 0.4


def _seconds(score, beat):
    whole, share = divmod(beat + 1e-9, 1)
    swing = score.number('swing')
    swung = share * 2 * swing if share < 0.5 else swing + (share - 0.5) * 2 * (1 - swing)
    return (whole + swung) * 60 / score.number('bpm')


def _timed(score, part, up=0):
    """A part's notes in seconds, each a hair early or late as a player's would be."""
    touch = random.Random(part.name)
    gate = float(part.options.get('gate', 1 if part.kind == 'drum' else 0.92))
    early = float(part.options.get('early', 0)) / 1000
    return [
        band.Note(_seconds(score, note.start) - early + touch.uniform(-0.003, 0.005),
                  (_seconds(score, note.start + note.length) - _seconds(score, note.start)) * gate, note.pitch + up, note.velocity)
        for note in part.notes
    ]


def _stem(score, notes, program, level, kind, options):
    loop = score.head['loop'] == 'yes'
    size = round(_seconds(score, score.length) * RATE)
    sound = band.perform(notes, program, size / RATE + RINGING, drums=kind == 'drum')
    if loop:
        sound[:len(sound) - size] += sound[size:]
        sound = sound[:size]
    sound = shape.low_cut(sound, float(options.get('lowcut', 30 if kind in ('drum', 'bass') else 140)), loop=loop)
    if 'highcut' in options:
        sound = shape.high_cut(sound, float(options['highcut']), loop=loop)
    pan = float(options.get('pan', 0)) / 100
    sound = sound * [min(1, 1 - pan), min(1, 1 + pan)]
    return kind, shape.gain(sound, level - measure.loudness(sound) - 20)


def _stems(score):
    parts = [part for part in score.parts.values() if part.notes]
    if drums := [note for part in parts if part.kind == 'drum' for note in _timed(score, part)]:
        yield _stem(score, drums, int(score.head['kit']), score.number('drums'), 'drum', {})
    for part in parts:
        if part.kind == 'drum':
            continue
        level = float(part.options.get('level', -8))
        yield _stem(score, _timed(score, part), int(part.options['program']), level, part.kind, part.options)
        if 'also' in part.options:
            program, softer, up = (int(number) for number in part.options['also'].split(':'))
            yield _stem(score, _timed(score, part, up), program, level + softer, part.kind, part.options)


def chords(score):
    """The second from which each chord sounds, and its tones in half-tones above c. What rubs against the root is left out."""
    rows, before = [], None
    for beat, chord in score.chords:
        tones = sorted({(chord.root + step) % 12 for step in chord.steps if step != 11})
        if tones != before:
            rows.append(' '.join([f'{_seconds(score, beat):.3f}', *map(str, tones)]))
        before = tones
    return '\n'.join(rows) + '\n'


def render(score):
    loop = score.head['loop'] == 'yes'
    dry = sent = 0
    for kind, sound in _stems(score):
        dry = dry + sound
        sent = sent + sound * {'drum': DRUM_SHARE_OF_ROOM, 'bass': 0}.get(kind, 1)
    mix = shape.room(sent, 1.1, score.number('room'), loop)
    mix[:len(dry)] += np.asarray(dry - sent)
    mix = shape.levelled(shape.low_cut(mix, 35, loop=loop), score.number('loudness'), measure.loudness, MUSIC_CEILING, loop=loop)
    return mix if loop else shape.trimmed(mix, 0.3)
