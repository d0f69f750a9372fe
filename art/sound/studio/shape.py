"""Filters, limiter, reverb and saving. With `loop`, a sound is treated as if it had always been playing."""
import subprocess
import tempfile

import numpy as np
from scipy import ndimage, signal
from scipy.io import wavfile

from . import RATE
from .measure import stereo


def gain(sound, decibels):
    return sound * 10 ** (decibels / 20)


def _filtered(sound, kind, hertz, order, loop):
    sections = signal.butter(order, hertz, kind, fs=RATE, output='sos')
    lead_in = min(len(sound), 2 * RATE) if loop else 0
    return signal.sosfilt(sections, np.concatenate([sound[len(sound) - lead_in:], sound]), axis=0)[lead_in:]


def low_cut(sound, hertz, order=2, loop=False):
    return _filtered(sound, 'high', hertz, order, loop)


def high_cut(sound, hertz, order=2, loop=False):
    return _filtered(sound, 'low', hertz, order, loop)


def limit(sound, ceiling, loop=False, window=0.012):
    """Looks ahead, so that the sound stays under the ceiling without clicks."""
    sound = stereo(sound)
    allowed = np.minimum(1, gain(1, ceiling) / (np.abs(sound).max(1) + 1e-9))
    size = int(window * RATE) | 1
    edges = 'wrap' if loop else 'nearest'
    kernel = np.hanning(size + 2)[1:-1]
    lowest = ndimage.minimum_filter1d(allowed, size, mode=edges)
    return sound * ndimage.convolve1d(lowest, kernel / kernel.sum(), mode=edges)[:, None]


def levelled(sound, target, measure, ceiling, **limiter):
    """Brought to a loudness. Limiting takes some away again, hence the rounds."""
    for _ in range(3):
        sound = limit(gain(sound, target - measure(sound)), ceiling, **limiter)
    return sound


def room(sound, seconds=0.9, amount=0.12, loop=False):
    """Reverb from decaying noise. On a loop the tail comes round to the start, which makes the seam exact."""
    sound = stereo(sound)
    time = np.arange(int(seconds * RATE)) / RATE
    envelope = np.exp(-6.9 * time / seconds) * np.minimum(1, time / 0.012)
    response = np.random.default_rng(7).standard_normal((len(time), 2)) * envelope[:, None]
    response = low_cut(high_cut(response, 5500, 1), 250, 1)
    response /= np.sqrt((response ** 2).sum(0))
    dry = sound if loop else np.pad(sound, ((0, len(time)), (0, 0)))
    spectrum = np.fft.rfft(dry, axis=0) * np.fft.rfft(response, len(dry), axis=0)
    return dry + amount * np.fft.irfft(spectrum, len(dry), axis=0)


def trimmed(sound, fade):
    """Without silence at the ends: it starts at once and ends in a fade of that many seconds."""
    onset = 24
    sound = stereo(sound)
    audible = np.nonzero(np.abs(sound).max(1) > gain(np.abs(sound).max(), -52))[0]
    sound = sound[max(0, audible[0] - onset):audible[-1] + 1].copy()
    ending = min(int(fade * RATE), len(sound) // 4)
    sound[-ending:] *= np.linspace(1, 0, ending)[:, None] ** 2
    sound[:onset] *= np.linspace(0, 1, onset)[:, None]
    return sound


def save(path, sound, quality):
    """As OGG Vorbis; the same sound gives the same bytes."""
    if np.abs(sound[:, 0] - sound[:, 1]).max() < 1e-6:
        sound = sound.mean(1)
    dither = np.random.default_rng(1).triangular(-1, 0, 1, sound.shape)
    path.parent.mkdir(parents=True, exist_ok=True)
    with tempfile.NamedTemporaryFile(suffix='.wav') as wave:
        wavfile.write(wave.name, RATE, np.clip(np.round(sound * 32767 + dither), -32768, 32767).astype(np.int16))
        subprocess.run(['oggenc', '-Q', '-q', str(quality), '-s', '1', '-o', path, wave.name], check=True)
