"""Real instruments: notes go as MIDI through fluidsynth and its General MIDI sound font."""
import os
import struct
import subprocess
import tempfile
import warnings
from dataclasses import dataclass

import numpy as np
from scipy.io import wavfile

from . import RATE
from .harmony import pitch

FONT = os.environ.get('SOUNDFONT', '/usr/share/sounds/sf2/FluidR3_GM.sf2')
TICKS_PER_SECOND = 960
DRUM_CHANNEL = 9
CELESTA, MARIMBA, PIZZICATO, HARP, TRUMPET, BRASS, CLARINET = 8, 12, 45, 46, 56, 61, 71

warnings.filterwarnings('ignore', category=wavfile.WavFileWarning)


@dataclass
class Note:
    start: float
    length: float
    pitch: int
    velocity: int


def _varying_length(number):
    parts = [number & 127]
    while number := number >> 7:
        parts.insert(0, number & 127 | 128)
    return bytes(parts)


def _midi(notes, program, channel, seconds):
    events = [(0, bytes([0xC0 | channel, program])), (seconds, bytes([0xB0 | channel, 7, 100]))]
    events += [(note.start + max(0.02, note.length), bytes([0x80 | channel, note.pitch, 0])) for note in notes]
    events += [(max(0, note.start), bytes([0x90 | channel, note.pitch, note.velocity])) for note in notes]
    track, now = b'\0\xff\x51\x03' + (1_000_000).to_bytes(3, 'big'), 0
    for tick, message in sorted(((round(time * TICKS_PER_SECOND), message) for time, message in events), key=lambda event: event[0]):
        track += _varying_length(tick - now) + message
        now = tick
    track += b'\0\xff\x2f\0'
    return b'MThd' + struct.pack('>IHHH', 6, 0, 1, TICKS_PER_SECOND) + b'MTrk' + struct.pack('>I', len(track)) + track


def perform(notes, program, seconds, drums=False):
    """Notes timed in seconds, as a dry sound of exactly that length."""
    with tempfile.TemporaryDirectory() as folder:
        with open(f'{folder}/notes.mid', 'wb') as file:
            file.write(_midi(notes, program, DRUM_CHANNEL if drums else 0, seconds))
        subprocess.run(['fluidsynth', '-ni', '-R', '0', '-C', '0', '-g', '0.6', '-r', str(RATE), '-O', 'float', '-T', 'wav',
                        '-F', f'{folder}/sound.wav', FONT, f'{folder}/notes.mid'], check=True, capture_output=True)
        sound = wavfile.read(f'{folder}/sound.wav')[1].astype(float)[:round(seconds * RATE)]
    return np.pad(sound, ((0, round(seconds * RATE) - len(sound)), (0, 0)))


def phrase(program, *chords):
    """A few (start, length, 'c5+e5', velocity) for an effect, at full scale."""
    notes = [Note(start, length, pitch(name), velocity) for start, length, names, velocity in chords for name in names.split('+')]
    sound = perform(notes, program, max(note.start + note.length for note in notes) + 1.5)
    return sound / np.abs(sound).max()
