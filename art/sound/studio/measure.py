"""Measuring instead of hearing."""
import numpy as np
from scipy import signal

from . import RATE

# The ear's weighting of BS.1770 at 48 kHz.
WEIGHTING = np.array([
    [1.53512485958697, -2.69169618940638, 1.19839281085285, 1, -1.69065929318241, 0.73248077421585],
    [1.0, -2.0, 1.0, 1, -1.99004745483398, 0.99007225036621],
])


def stereo(sound):
    return np.stack([sound, sound], 1) if sound.ndim == 1 else sound


def _powers(sound, window, hop):
    weighted = signal.sosfilt(WEIGHTING, stereo(sound), axis=0) ** 2
    running = np.concatenate([[0], np.cumsum(weighted.sum(1))])
    size = min(int(window * RATE), len(weighted))
    starts = np.arange(0, len(weighted) - size + 1, int(hop * RATE))
    return (running[starts + size] - running[starts]) / size + 1e-12


def _decibels(power):
    return -0.691 + 10 * np.log10(power)


def loudness(sound):
    """LUFS over the whole length, with both gates."""
    powers = _powers(sound, 0.4, 0.1)
    powers = powers[_decibels(powers) > -70]
    if not len(powers):
        return -99.0
    return float(_decibels(powers[_decibels(powers) > _decibels(powers.mean()) - 10].mean()))


def punch(sound):
    """Loudness of the loudest 200 ms: the measure for short effects."""
    padded = np.pad(stereo(sound), ((0, RATE // 5), (0, 0)))
    return float(_decibels(_powers(padded, 0.2, 0.01).max()))


def peak(sound):
    """Decibels, including the peaks between samples."""
    return float(20 * np.log10(np.abs(signal.resample_poly(stereo(sound), 4, 1, axis=0)).max() + 1e-9))


def small(sound):
    """As a telephone or a tablet plays it."""
    return signal.sosfilt(signal.butter(4, 400, 'high', fs=RATE, output='sos'), stereo(sound), axis=0)


def _bands(sound, edges):
    frequencies, _, spectrum = signal.stft(stereo(sound).mean(1), RATE, nperseg=2048, noverlap=1024)
    powers = np.abs(spectrum) ** 2
    places = np.searchsorted(frequencies, edges)
    return np.array([powers[low:max(high, low + 1)].sum(0) for low, high in zip(places, places[1:])])


def standing_out(sound, rest, lowest=700):
    """The share of a sound's energy above `lowest` that lies where it is louder than all the rest together."""
    edges = np.geomspace(100, 16000, 31)
    own, others = (_bands(one, edges)[edges[:-1] >= lowest] for one in (sound, rest))
    return float(own[own > others].sum() / (own.sum() + 1e-12))
