"""Wordless voices: vowels drawn by their formants."""
import re
from dataclasses import dataclass

import numpy as np
from scipy import signal

from . import RATE, shape
from .bricks import air, clock

FORMANTS = {
    'a': (950, 1500, 3300), 'e': (600, 2400, 3500), 'i': (380, 3000, 3900), 'o': (560, 1000, 3200),
    'u': (400, 900, 3100), 'y': (420, 2100, 3300), 'm': (300, 1300, 2600),
}
FORMANT_SHAPES = ((1, 130), (0.55, 200), (0.3, 320))  # strength and width of each
MOUTH_AT_START = {'w': 'u', 'j': 'i', 'm': 'm', 'n': 'm', 'b': 'u', 'p': 'u', 'd': 'e'}
BRIGHTEST = 9000


@dataclass
class Throat:
    hertz: float
    smallness: float
    roughness: float
    breath: float


def _syllable(text):
    """Rows of half-tones, loudness, puff of air and three formants, one row per sample."""
    match = re.fullmatch(r'([wjmnbpdh]?)([aeiouym])([+-][-+>\d]+):(\d+)', text)
    if not match:
        raise ValueError(f'not a syllable: {text}')
    start, vowel, steps, length = match[1], match[2], [int(step) for step in match[3].split('>')], int(match[4]) / 1000
    time = clock(length)
    opening = np.clip(time / min(0.06, length / 3), 0, 1)
    opening = opening * opening * (3 - 2 * opening)
    first, last = np.array(FORMANTS[MOUTH_AT_START.get(start, vowel)]), np.array(FORMANTS[vowel])
    attack = np.minimum(1, time / (0.008 if start in ('b', 'p', 'd') else 0.02))
    release = np.minimum(1, (length - time) / min(0.05, length / 3)) ** 1.3
    nasal = 0.45 + 0.55 * opening if start in ('m', 'n') else 1
    puff = np.exp(-time / 0.02) * (2.5 if start in ('h', 'p') else 0)
    half_tones = np.interp(time, np.linspace(0, length, len(steps)), steps)
    return np.column_stack([half_tones, attack * release * nasal, puff, first * (last / first) ** opening[:, None]])


def say(line, throat):
    """Syllables such as 'ja+4>9:160': start sound, vowel, gliding half-tones above the throat's pitch, milliseconds."""
    rows = np.concatenate([_syllable(text) for text in line.split()])
    half_tones, loudness, puff, formants = rows[:, 0], rows[:, 1], rows[:, 2], rows[:, 3:] * throat.smallness

    # The pitch slides from syllable to syllable; it never jumps.
    kernel = np.hanning(1441)
    half_tones = signal.fftconvolve(np.pad(half_tones, 720, 'edge'), kernel / kernel.sum(), 'valid')
    tremble = shape.high_cut(np.random.default_rng(int(throat.hertz)).standard_normal(len(rows)), 25)
    vibrato = 0.006 * np.sin(2 * np.pi * 6 * np.arange(len(rows)) / RATE) + 0.6 * throat.roughness * tremble / tremble.std()
    frequency = throat.hertz * 2 ** (half_tones / 12) * (1 + vibrato)
    phase = 2 * np.pi * np.cumsum(frequency) / RATE

    def overtone(multiple):
        resonance = sum(strength / (1 + ((multiple * frequency - formants[:, index]) / width) ** 2)
                        for index, (strength, width) in enumerate(FORMANT_SHAPES))
        return (resonance + 0.015) * np.sin(multiple * phase + 0.7 * multiple ** 2) / multiple ** 0.55 * (multiple * frequency < BRIGHTEST)

    sung = sum(overtone(multiple) for multiple in range(1, int(BRIGHTEST / frequency.min()) + 1))
    hiss = air(len(rows) / RATE + 0.01, 900, 7000)[:len(rows)]
    breathed = hiss * (throat.breath * loudness + 0.25 * puff * np.maximum(loudness, 0.3))
    return shape.low_cut(np.pad(sung * loudness + breathed, (0, 480)), 120)
