"""What effects are built from. Lengths are seconds."""
import numpy as np
from scipy import signal

from . import RATE
from .harmony import hertz
from .measure import stereo

# Timbres, as (multiple of the frequency, strength).
SOFT = ((1, 1), (2, 0.25), (3, 0.1))
HOLLOW = ((1, 1), (3, 0.22), (5, 0.06))
BRASSY = tuple((multiple, multiple ** -1.3) for multiple in range(1, 8))
HIGHEST = 18000


def clock(length):
    return np.arange(int(length * RATE)) / RATE


def struck(half, attack=0.003):
    """An envelope that starts at once and is half as loud after every `half` seconds."""
    return lambda time: np.minimum(1, time / attack) * 0.5 ** (time / half) * np.minimum(1, (time[-1] - time) / 0.01)


def swell(time):
    """An envelope that comes and goes."""
    return np.sin(np.pi * time / time[-1]).clip(0) ** 1.5


def rising(time):
    """An envelope that grows until just before its end."""
    return time / time[-1] * np.minimum(1, (time[-1] - time) / 0.08)


def slide(length, stops, envelope, timbre=SOFT, wobble=0):
    """A tone that glides through the frequencies; `wobble` is the depth of a quick vibrato."""
    time = clock(length)
    frequency = np.exp(np.interp(time, np.linspace(0, length, len(stops)), np.log(stops)))
    frequency *= 1 + wobble * np.sin(2 * np.pi * 13 * time)
    phase = 2 * np.pi * np.cumsum(frequency) / RATE
    return envelope(time) * sum(strength * np.sin(multiple * phase) * (multiple * frequency < HIGHEST) for multiple, strength in timbre)


def air(length, low, high, envelope=np.ones_like, seed=1):
    """A band of noise; an edge given as (start, end) moves."""
    margin = 2048
    noise = np.random.default_rng(seed).standard_normal(int(length * RATE) + 2 * margin)
    frequencies, _, spectrum = signal.stft(noise, RATE, nperseg=1024, noverlap=768)
    low, high = (np.geomspace(*np.broadcast_to(edge, 2), spectrum.shape[1]) for edge in (low, high))
    spectrum /= (1 + (low / (frequencies[:, None] + 1)) ** 6) * (1 + (frequencies[:, None] / high) ** 6)
    sound = signal.istft(spectrum, RATE, nperseg=1024, noverlap=768)[1][margin:margin + int(length * RATE)]
    return sound / (sound.std() + 1e-9) * 0.3 * envelope(clock(length))


def _ring(note, half, partials):
    time = clock(half * 7)
    return sum(strength * np.sin(2 * np.pi * hertz(note) * multiple * time) * struck(half * lasts, 0.0015)(time)
               for multiple, strength, lasts in partials if hertz(note) * multiple < HIGHEST)


def bell(note, half=0.09):
    """A toy glockenspiel."""
    return _ring(note, half, ((1, 1, 1), (2, 0.3, 0.6), (3.01, 0.22, 0.3), (5.4, 0.1, 0.12)))


def wood(note, half=0.05):
    """A marimba bar."""
    return _ring(note, half, ((1, 1, 1), (3.93, 0.3, 0.25)))


def at(start, sound):
    return np.concatenate([np.zeros((int(start * RATE), *sound.shape[1:])), sound])


def mix(*sounds):
    total = np.zeros((max(len(sound) for sound in sounds), 2))
    for sound in sounds:
        total[:len(sound)] += stereo(sound)
    return total


def aside(sound, share):
    """Louder by that share on one side than in the middle, and softer on the other; to the left with a share below 0."""
    return stereo(sound) * (1 - share, 1 + share)


def run(notes, step, instrument=bell, half=0.09):
    """The notes one after another."""
    return mix(*(at(index * step, instrument(note, half)) for index, note in enumerate(notes.split())))
