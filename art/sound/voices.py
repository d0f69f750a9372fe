"""What heroes, pets and bosses say: a file in `people` for each, with a throat and a line of syllables for each word."""
import re
from functools import partial
from pathlib import Path

from studio import RATE
from studio.bricks import at, mix
from studio.voice import Throat, say

PEOPLE = Path(__file__).resolve().parent / 'people'
AGAIN_AFTER = 0.1


class Person:
    def __init__(self, name):
        self.throat, self.level, self.echoes, self.lines = None, 0, False, {}
        for row in re.sub('//.*', '', (PEOPLE / f'{name}.voice').read_text()).split('\n'):
            key, _, text = row.partition(': ')
            match key.split():
                case ['throat']:
                    self.throat = Throat(*map(float, text.split()))
                case ['level']:
                    self.level = int(text)
                case ['echoes']:
                    self.echoes = True
                case ['like']:
                    model = Person(text)
                    self.level, self.lines = model.level, dict(model.lines)
                case [line, *louder]:
                    self.lines[line] = text, int(louder[0]) if louder else 0

    def says(self, text):
        line = say(text, self.throat)
        if not self.echoes:
            return line
        last = say(text.split()[-1], self.throat)
        start, beat = len(line) / RATE + AGAIN_AFTER, len(last) / RATE + AGAIN_AFTER
        return mix(line, at(start, last * 0.45), at(start + beat, last * 0.2))


VOICES = {
    f'{path.stem}_{line}': (partial(person.says, text), person.level + louder)
    for path in sorted(PEOPLE.glob('*.voice'))
    if (person := Person(path.stem)).throat
    for line, (text, louder) in person.lines.items()
}
