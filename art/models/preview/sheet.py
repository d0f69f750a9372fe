"""Contact sheets of built models: each from several sides, or the frames of clips.

art/preview sheet.png 'Heroes/*' --yaws -20 180
art/preview sheet.png Heroes/Pip --clips Run Jump --clips-from Heroes/Clips --yaws 70
"""
import argparse
import sys
from pathlib import Path

import numpy as np

sys.path.insert(0, str(Path(__file__).resolve().parents[1]))
from preview.glb import MODELS, ModelFile
from preview.painter import paint, save_png

BACKDROP = (0.62, 0.74, 0.88)


def parse_options():
    """The options after Blender's own."""
    parser = argparse.ArgumentParser(prog='art/preview', description=__doc__)
    parser.add_argument('picture', type=Path)
    parser.add_argument('models', nargs='+', help='paths or patterns below content/Models')
    parser.add_argument('--yaws', nargs='+', type=float, default=[-25, 160])
    parser.add_argument('--pitch', type=float, default=12)
    parser.add_argument('--size', type=int, default=300, help='of one cell, in pixels')
    parser.add_argument('--columns', type=int, default=6)
    parser.add_argument('--clips', nargs='+', default=[], help='one row for each')
    parser.add_argument('--clips-from', help='the model that holds the clips which the shown one lacks')
    return parser.parse_args(sys.argv[sys.argv.index('--') + 1:])


def cells(file, options):
    """The pictures of one model."""
    positions = file.posed()[0][:, :3]
    low, high = positions.min(axis=0), positions.max(axis=0)
    centre, span = (low + high) / 2, (high - low).max() * (1.25 if options.clips else 1.15)
    poses = [] if options.clips else [None]
    for clip in options.clips:
        source = file if clip in file.clips else ModelFile(MODELS / f'{options.clips_from}.glb')
        poses += [source.sample(clip, (frame + 0.5) / options.columns) for frame in range(options.columns)]
    return [paint(*file.posed(pose), options.size, centre, span, yaw, options.pitch) for yaw in options.yaws for pose in poses]


def main(options):
    """Lays all cells out in rows on the backdrop."""
    files = [ModelFile(path) for pattern in options.models for path in sorted(MODELS.glob(f'{pattern}.glb'))]
    pictures = [cell for file in files if 'meshes' in file.document for cell in cells(file, options)]
    pictures += [np.zeros_like(pictures[0])] * (-len(pictures) % options.columns)
    sheet = np.vstack([np.hstack(pictures[i:i + options.columns]) for i in range(0, len(pictures), options.columns)])
    sheet[..., :3] = sheet[..., :3] * sheet[..., 3:] + (1 - sheet[..., 3:]) * BACKDROP
    sheet[..., 3] = 1
    save_png(options.picture, sheet)


main(parse_options())
