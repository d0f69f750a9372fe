"""Mixes what the game played, as the speakers would, and measures it: loudness, peaks, clashes and repeats.

    dotnet run --project bench -- sounds FOLDER
    /usr/bin/python3 art/sound/listen.py FOLDER [names]
"""
import re
import subprocess
import sys
from bisect import bisect_right
from collections import Counter, defaultdict
from functools import cache
from pathlib import Path

import numpy as np
from scipy.io import wavfile

from build import AUDIOS
from studio import RATE, measure

CENTRED = 0.6875  # what the sound library leaves of a sound that comes from both sides
FADE = 0.02  # seconds from one volume to the next
LOWEST_COIN = 69  # a4
STEPS_AND_HITS = re.compile(r'Effects/(footstep|step_|wade|lane|land|roll|jump|energy)|_hit\d?$')
LONGEST_MIX = 600


@cache
def clip(name):
    wave = subprocess.run(['oggdec', '-Q', '-o', '-', AUDIOS.parent / f'{name}.ogg'], check=True, capture_output=True).stdout
    # The header of a stream has no length.
    samples = np.frombuffer(wave[44:len(wave) - len(wave) % 4], np.int16).astype(np.float32) / 32768
    return np.repeat(samples[:, None], 2, 1) if wave[22] == 1 else samples[:len(samples) // 2 * 2].reshape(-1, 2)


@cache
def chords(name):
    path = AUDIOS.parent / f'{name}.chords'
    rows = [line.split() for line in path.read_text().splitlines()] if path.exists() else []
    return [float(row[0]) for row in rows], [{int(tone) for tone in row[1:]} for row in rows]


class Playing:
    def __init__(self, start, bus, volume, pitch, name, loops, begins):
        self.start, self.pitch, self.name, self.loops, self.begins = start, float(pitch), name, loops == '1', float(begins)
        self.volumes = [(start, float(volume))]
        self.bus = bus
        self.end = np.inf

    @property
    def is_music(self):
        return self.loops

    @property
    def stops(self):
        length = len(clip(self.name)) / RATE / self.pitch
        return self.end if self.loops else min(self.end, self.start + length)

    def place(self, time):
        return (self.begins + (time - self.start) * self.pitch) % (len(clip(self.name)) / RATE)

    def volume(self, time):
        own, common = (volumes[bisect_right(volumes, (time, 9)) - 1][1] for volumes in (self.volumes, self.bus))
        return own * common

    def sound(self):
        time = np.arange(int((self.stops - self.start) * RATE)) / RATE
        source = clip(self.name)
        at = self.begins * RATE + time * RATE * self.pitch
        if self.pitch == 1:
            sound = source[at.astype(int) % len(source)]
        else:
            sound = np.column_stack([np.interp(at, np.arange(len(source)), source[:, side]) for side in (0, 1)])
        for volumes in (self.volumes, self.bus):
            sound = sound * np.interp(time + self.start, *curve(volumes))[:, None]
        return sound * CENTRED


def curve(volumes):
    """The volumes as points between which they change evenly."""
    times, levels = [], []
    for start, volume in volumes:
        times += [start, start + FADE]
        levels += [levels[-1] if levels else volume, volume]
    return times, levels


def read(path):
    """All playings, and how long it went on. A pause is an end: the game starts music anew after one."""
    playings, buses, now = {}, defaultdict(lambda: [(0.0, 1.0)]), 0.0
    for line in path.read_text().splitlines():
        time, what, number, *how = line.split()
        now = float(time)
        if what == 'play':
            playings[number] = Playing(now, buses[how.pop()], *how)
        elif what == 'bus':
            buses[number].append((now, float(how[0])))
        elif what == 'adjust' and number in playings:
            playings[number].volumes.append((now, float(how[0])))
        elif what in ('stop', 'pause') and number in playings:
            playings[number].end = min(playings[number].end, now)
    for playing in playings.values():
        playing.end = min(playing.end, now)
    return sorted(playings.values(), key=lambda playing: playing.start), now


def mixed(playings, seconds):
    mix = np.zeros((int(seconds * RATE) + RATE, 2))
    for playing in playings:
        if playing.start < seconds:
            sound = playing.sound()[:int((seconds - playing.start) * RATE)]
            begin = int(playing.start * RATE)
            mix[begin:begin + len(sound)] += sound
    return mix[:int(seconds * RATE)]


def clashes(playings):
    """The share of coins half a tone off from a note of the chord that sounds."""
    music = [playing for playing in playings if playing.is_music and chords(playing.name)[0]]
    heard = off = 0
    for coin in playings:
        if not re.fullmatch(r'Audios/Effects/coin\d+', coin.name):
            continue
        tune = next((tune for tune in music if tune.start <= coin.start < tune.end and tune.volume(coin.start) > 0), None)
        if tune is None:
            continue
        starts, tones = chords(tune.name)
        chord = tones[bisect_right(starts, tune.place(coin.start)) - 1]
        tone = (LOWEST_COIN + int(coin.name.rsplit('coin', 1)[1]) - 1) % 12
        heard += 1
        off += tone not in chord and bool({(tone + 1) % 12, (tone - 1) % 12} & chord)
    return off / heard if heard else 0


def repeats(playings):
    """How many steps and hits sound exactly as the one before of their kind."""
    latest, found, count = {}, 0, 0
    for playing in playings:
        if match := STEPS_AND_HITS.search(playing.name):
            kind = match[1] or playing.name
            count += 1
            found += latest.get(kind) == (playing.name, playing.pitch)
            latest[kind] = playing.name, playing.pitch
    return found, count


@cache
def warnings():
    """The clips of the keys that are marked as warnings."""
    lines = (AUDIOS / 'MusicData.txt').read_text().splitlines()
    return {f'Audios/{name}' for line in lines if '!:' in line for name in re.split('[|,]', line.split(':')[1])}


def standing_out(playings, whole):
    """How much of the warnings a small speaker lets through, on average."""
    shares = []
    for playing in playings:
        begin = int(playing.start * RATE)
        if playing.name in warnings() and playing.volume(playing.start) == 1 and begin < len(whole) - RATE:
            sound = playing.sound()[:len(whole) - begin]
            shares.append(measure.standing_out(sound, whole[begin:begin + len(sound)] - sound))
    return f'{np.mean(shares):.0%}' if shares else '-'


def shares_of_music(playings):
    shares = defaultdict(float)
    for playing in playings:
        if playing.is_music and 'Music/' in playing.name:
            ends = [start for start, _ in playing.volumes[1:]] + [playing.end]
            shares[playing.name.rsplit('/')[-1]] += sum(end - start for (start, volume), end in zip(playing.volumes, ends) if volume > 0.02)
    total = sum(shares.values()) or 1
    return ', '.join(f'{name} {seconds / total:.0%}' for name, seconds in sorted(shares.items(), key=lambda share: -share[1]))


def main(folder, *names):
    print(f'{"":10}{"minutes":>8}{"LUFS":>7}{"music":>7}{"peak":>7}{"a minute":>10}{"coins off":>11}{"warnings":>10}{"repeats":>12}')
    for path in sorted(Path(folder).glob('*.log')):
        if names and path.stem not in names:
            continue
        playings, seconds = read(path)
        audible = [playing for playing in playings if any(volume > 0 for _, volume in playing.volumes)]
        length = min(seconds, LONGEST_MIX)
        whole = mixed(audible, length)
        music = mixed([playing for playing in audible if playing.is_music], length)
        same, steps = repeats(audible)
        print(f'{path.stem:10}{seconds / 60:8.1f}{measure.loudness(whole):7.1f}{measure.loudness(music):7.1f}{measure.peak(whole):7.1f}'
              f'{len(audible) / seconds * 60:10.0f}{clashes(audible):11.0%}{standing_out(audible, whole):>10}{same:6} of {steps}')
        if seconds > LONGEST_MIX:
            print(f'  music: {shares_of_music(audible)}')
            for name, count in Counter(playing.name.removeprefix('Audios/') for playing in audible).most_common():
                print(f'  {count:6} {name}')


if __name__ == '__main__':
    main(*sys.argv[1:])
