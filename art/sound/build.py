"""Makes content/Audios, or the named sounds of it, and prints what each measures."""
import sys
from pathlib import Path

import numpy as np

from effects import EFFECTS
from motifs import MOTIFS
from studio import RATE, measure, mixdown, shape
from studio.score import Score
from voices import VOICES

HERE = Path(__file__).resolve().parent
AUDIOS = HERE.parent.parent / 'content' / 'Audios'
USUAL_PUNCH = -15
EFFECT_CEILING = -6
OGG_QUALITY = 3


def finished(make, level):
    sound = make()
    if getattr(make, 'loops', False):
        return shape.levelled(sound, USUAL_PUNCH + level, measure.punch, EFFECT_CEILING, window=0.004, loop=True)
    sound = shape.trimmed(sound, min(0.15, len(sound) / RATE / 5))
    sound = shape.low_cut(np.pad(sound, ((0, 240), (0, 0))), 45)
    return shape.levelled(sound, USUAL_PUNCH + level, measure.punch, EFFECT_CEILING, window=0.004)


def write(folder, name, sound):
    path = AUDIOS / folder / f'{name}.ogg'
    shape.save(path, sound, OGG_QUALITY)
    print(f'{folder}/{name:16} {len(sound) / RATE:6.2f} s {measure.loudness(sound):6.1f} LUFS   punch {measure.punch(sound):5.1f}'
          f'   small {measure.punch(measure.small(sound)):5.1f}   peak {measure.peak(sound):5.1f} dB {path.stat().st_size // 1024:5} KB')


def main(names):
    for path in sorted((HERE / 'scores').glob('*.tune')):
        if not names or path.stem in names:
            score = Score(path)
            write('Music', path.stem, mixdown.render(score))
            if score.head['loop'] == 'yes':
                (AUDIOS / 'Music' / f'{path.stem}.chords').write_text(mixdown.chords(score))
    for folder, recipes in (('Effects', EFFECTS), ('Motifs', MOTIFS), ('Voices', VOICES)):
        for name, (make, level) in recipes.items():
            if not names or name in names:
                write(folder, name, finished(make, level))


if __name__ == '__main__':
    main(sys.argv[1:])
