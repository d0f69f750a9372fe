"""Paints each hero's head for the interface, from the built models, into content/Sprites/Heads."""
import sys
from pathlib import Path

import numpy as np

sys.path.insert(0, str(Path(__file__).resolve().parents[1]))
from preview.glb import MODELS, ModelFile
from preview.painter import paint, save_png

OUTPUT = MODELS.parent / 'Sprites' / 'Heads'
SIZE = 256
YAW, PITCH = 14, 3
MARGIN = 1.05


def portrait(file):
    """The head alone, as large as fits."""
    vertices, triangles = file.posed()
    triangles = triangles[file.moves_with('Head')[triangles].all(axis=1)]
    centre, span = np.array([0, 2.2, 0]), 3.0
    rows, columns = np.nonzero(paint(vertices, triangles, SIZE, centre, span, YAW, PITCH, samples=1)[..., 3])
    middle = np.array([columns.min() + columns.max() - SIZE, SIZE - rows.min() - rows.max()]) / 2 * span / SIZE
    centre += (middle[0] * np.cos(np.radians(YAW)), middle[1], middle[0] * np.sin(np.radians(YAW)))
    span *= max(np.ptp(rows), np.ptp(columns)) / SIZE * MARGIN
    return paint(vertices, triangles, SIZE, centre, span, YAW, PITCH, samples=4)


def main(names):
    """Paints the named heroes, or all."""
    OUTPUT.mkdir(parents=True, exist_ok=True)
    for path in sorted((MODELS / 'Heroes').glob('*.glb')):
        file = ModelFile(path)
        if 'skins' in file.document and (not names or path.stem in names):
            save_png(OUTPUT / f'{path.stem}.png', portrait(file))


main(sys.argv[sys.argv.index('--') + 1:])
