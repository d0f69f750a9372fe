"""Reads a .tune file and turns its patterns into notes, timed in beats. The README tells the format."""
import random
import re
from dataclasses import dataclass, field

from .band import Note
from .harmony import Chord, pitch

DEFAULTS = {'bpm': '120', 'swing': '0.5', 'beats': '4', 'loop': 'yes', 'loudness': '-16', 'room': '0.15', 'drums': '-5', 'kit': '0'}
DRUMS = {
    'kick': 36, 'rim': 37, 'snare': 38, 'clap': 39, 'tom1': 50, 'tom2': 47, 'tom3': 43, 'hat': 42, 'open': 46, 'crash': 49,
    'ride': 51, 'tamb': 54, 'cowbell': 56, 'bongo1': 60, 'bongo2': 61, 'conga': 63, 'timbale': 65, 'shaker': 70, 'cabasa': 69,
    'whistle': 71, 'clave': 75, 'wood1': 76, 'wood2': 77, 'triangle': 81, 'bell': 53, 'splash': 55, 'jingle': 83,
}
ACCENTS = {'X': 15, '!': 14, '?': -18, 'o': -24}


@dataclass
class Section:
    lines: dict = field(default_factory=dict)
    up: int = 0

    def bars(self, key):
        return [bar.strip() for bar in self.lines.get(key, '').split('|')]

    def pattern(self, part, bar):
        """What a part plays in a bar, counted from 0: its line for just that bar, or else its repeating one."""
        for key in self.lines:
            name, _, only = key.partition('@')
            if name == part and str(bar + 1) in only.split(','):
                return self.bars(key)[0]
        return self.bars(part)[bar % len(self.bars(part))]


@dataclass
class Part:
    name: str
    kind: str
    options: dict
    notes: list = field(default_factory=list)
    held: list = field(default_factory=list)
    voicing: list = field(default_factory=list)

    def pitches(self, step, chord, up):
        match self.kind:
            case 'notes':
                return [pitch(name) + up for name in step.rstrip('!?').split('+')]
            case 'drum':
                return [DRUMS[self.options.get('sound', self.name)]]
            case 'chord':
                self.voicing = chord.voicing(self.voicing, pitch(self.options.get('centre', 'c4')), int(self.options.get('size', 3)))
                return self.voicing
            case 'bass':
                return [chord.bass_pitch(step, pitch(self.options.get('low', 'e2')))]
            case 'arp':
                return [chord.pitches_from(pitch(self.options.get('low', 'c4')))[int(step) - 1]]
        raise ValueError(f'{self.name} is of the unknown kind {self.kind}')


class Score:
    def __init__(self, path):
        self.head, self.parts, self.sections = dict(DEFAULTS), {}, {}
        self.length = 0.0
        self.chords = []  # (beat, Chord)
        self._touch = random.Random(1)
        self._read(path)
        for name in self.head['order'].split():
            self._play(self.sections[name])

    def number(self, key):
        return float(self.head[key])

    def _read(self, path):
        section, written = None, set()
        for line in path.read_text().splitlines():
            line = re.sub(r'(^|\s)//.*', '', line).strip()
            if heading := re.fullmatch(r'\[(\w+)\](?: like (\w+))?(?: up (-?\d+))?', line):
                model = self.sections[heading[2]] if heading[2] else Section()
                section = self.sections[heading[1]] = Section(dict(model.lines), model.up + int(heading[3] or 0))
                written = set()
            elif line.startswith('part '):
                _, name, kind, *options = line.split()
                self.parts[name] = Part(name, kind, dict(option.split('=') for option in options))
            elif line:
                key, text = (piece.strip('| ') for piece in line.split(':', 1))
                if section is None and key == 'like':
                    self._read(path.with_name(f'{text}.tune'))
                elif section is None:
                    self.head[key] = text
                elif key in written:
                    section.lines[key] += ' | ' + text
                else:
                    section.lines = {old: kept for old, kept in section.lines.items() if not old.startswith(key + '@')} | {key: text}
                    written.add(key)

    def _play(self, section):
        for bar, names in enumerate(section.bars('chords')):
            chords = [Chord(name, section.up) for name in names.split()]
            self.chords += [(self.length + index * self.number('beats') / len(chords), chord) for index, chord in enumerate(chords)]
            for part in self.parts.values():
                self._play_bar(part, section.pattern(part.name, bar), chords, section.up)
            self.length += self.number('beats')

    def _play_bar(self, part, pattern, chords, up):
        steps = (pattern.split() if part.kind == 'notes' else list(pattern.replace(' ', ''))) or ['.']
        length = self.number('beats') / len(steps)
        for index, step in enumerate(steps):
            if step == '-':
                for note in part.held:
                    note.length += length
                continue
            beat = index * length
            stress = 7 if beat == 0 else 3 if beat % 2 == 0 else 0 if beat % 1 == 0 else -6
            velocity = int(part.options.get('vel', 92)) + stress + ACCENTS.get(step[-1], 0) + self._touch.randint(-4, 4)
            pitches = [] if step == '.' else part.pitches(step, chords[index * len(chords) // len(steps)], up)
            part.held = [Note(self.length + beat, length, sounding, max(20, min(124, velocity))) for sounding in pitches]
            part.notes += part.held
