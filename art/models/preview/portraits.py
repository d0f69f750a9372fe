"""Paints pictures for the interface from the built models: heads, gear and the goals of levels, into folders of content/Sprites."""
import sys
from pathlib import Path

import numpy as np
from mathutils import Matrix

sys.path.insert(0, str(Path(__file__).resolve().parents[1]))
from preview.glb import MODELS, ModelFile
from preview.painter import paint, save_png

SPRITES = MODELS.parent / 'Sprites'
SIZE = 256
ICON_SIZE = 160

# The goal of a level is the largest thing on its card.
GOAL_SIZE = 320
LEAN = -35
YAW, PITCH = 14, 3
MARGIN = 1.05

# The parts that a baby, a pet and a pet in costume lack.
GROWN = ('LimbL', 'LimbR', 'Tail', 'Ball', 'Glass')
NOT_IN_STAGE = (('shengji01', 'shengji02', *GROWN), ('shengji02', 'Shell', 'Puff'), ('shengji01', 'Shell', 'Puff'))
GLASS = np.array([0.72, 0.93, 1])

# What lies flat, such as a skateboard, is seen from above and across.
FLAT_VIEW = 135, 42
FLAT_SHARE = 0.88

# What a mission level can ask for.
GOALS = {
    'Pickups': ('Apple', 'Biscuit'),
    'Obstacles': ('Pinata', 'Trampoline', 'BoostPad'),
    'Enemies': ('Crate', 'Barrel', 'Balloon', 'WinterBalloon', 'Cone', 'IceCreamCone', 'PropellerMouse', 'DrummerMouse', 'RunawayCart'),
    'Bosses': ('BigSnooze', 'Mumble', 'Clatter', 'TickingSailor', 'SnoozeAtMidnight', 'MumbleByNight', 'ClatterInWhite'),
}


def portrait(file):
    """The head alone, as large as fits."""
    vertices, triangles = file.posed()
    triangles = triangles[file.moves_with('Head')[triangles].all(axis=1)]
    return fitted(vertices, triangles, SIZE, np.array([0, 2.2, 0]), 3.0, YAW, PITCH)


def fitted(vertices, triangles, size, centre, span, yaw, pitch):
    """As large as fits, once it is seen how much of a larger picture is taken."""
    rows, columns = np.nonzero(paint(vertices, triangles, size, centre, span, yaw, pitch, samples=1)[..., 3])
    middle = np.array([columns.min() + columns.max() - size, size - rows.min() - rows.max()]) / 2 * span / size
    centre = centre + (middle[0] * np.cos(np.radians(yaw)), middle[1], middle[0] * np.sin(np.radians(yaw)))
    span *= max(np.ptp(rows), np.ptp(columns)) / size * MARGIN
    return paint(vertices, triangles, size, centre, span, yaw, pitch, samples=4)


def upright_icon(file):
    """The whole thing as it stands."""
    return icon(file, leans=False)


def icon(file, leans=True, size=ICON_SIZE):
    """The whole thing, as large as fits; what is held is tilted."""
    vertices, triangles = file.posed()
    positions = vertices[:, :3]
    if leans and np.ptp(positions[:, 1]) > np.ptp(positions[:, 0]):
        sin, cos = np.sin(np.radians(LEAN)), np.cos(np.radians(LEAN))
        turn = np.array([[cos, -sin, 0], [sin, cos, 0], [0, 0, 1]])
        vertices = vertices.copy()
        vertices[:, :3] = positions @ turn
        if vertices.shape[1] >= 6:
            vertices[:, 3:6] = vertices[:, 3:6] @ turn
        positions = vertices[:, :3]
    low, high = positions.min(axis=0), positions.max(axis=0)
    reach = high - low
    if reach[2] > 2 * reach[1]:
        return paint(vertices, triangles, size, (low + high) / 2, reach[2] * FLAT_SHARE, *FLAT_VIEW, samples=4)
    return paint(vertices, triangles, size, (low + high) / 2, reach[:2].max() * MARGIN, 180 + YAW, PITCH, samples=4)


def mech(file):
    """The walking machine from the front."""
    vertices, triangles = file.posed()
    low, high = vertices[:, :3].min(axis=0), vertices[:, :3].max(axis=0)
    return fitted(vertices, triangles, ICON_SIZE, (low + high) / 2, (high - low).max() * 1.6, -2 * YAW, 2 * PITCH)


def pet(file, stage):
    """One stage of a pet, from the front."""
    hidden = {(name, 'scale'): (1e-4,) * 3 for name in NOT_IN_STAGE[stage]}
    vertices, triangles = file.posed(hidden)
    seen = vertices[triangles].max(axis=1)[:, :3] - vertices[triangles].min(axis=1)[:, :3]
    triangles = triangles[seen.max(axis=1) > 1e-3]
    turn = np.array(Matrix.Rotation(np.radians(YAW), 3, 'Y'))
    positions = vertices[triangles.reshape(-1), :3] @ turn.T
    low, high = positions.min(axis=0), positions.max(axis=0)
    view = ICON_SIZE, (low + high) / 2 @ turn, (high - low)[:2].max() * MARGIN, YAW, PITCH
    is_glass = file.moves_with('Glass')[triangles].all(axis=1)
    picture = paint(vertices, triangles[~is_glass], *view, samples=4)
    return behind_glass(picture, vertices, triangles[is_glass], view) if is_glass.any() else picture


def behind_glass(picture, vertices, triangles, view):
    """Glass shows where it turns away from the eye."""
    vertices = vertices.copy()
    facing = vertices[:, 3:6] @ np.array(Matrix.Rotation(np.radians(YAW), 3, 'Y'))[2]
    vertices[:, 6:9], vertices[:, -1] = 0.08 + 0.7 * (1 - np.clip(facing, 0, 1)[:, None]) ** 2, 1
    glass = paint(vertices, triangles, *view, samples=4)
    share, behind = glass[..., :1] * glass[..., 3:], picture[..., 3:]
    seen = share + behind * (1 - share)
    return np.concatenate([(GLASS * share + picture[..., :3] * behind * (1 - share)) / np.maximum(seen, 1e-6), seen], axis=2)


def pets(names):
    """Each pet in its stages, and the eggs."""
    output = SPRITES / 'Pets'
    output.mkdir(parents=True, exist_ok=True)
    for path in sorted((MODELS / 'Pets').glob('*.glb')):
        if names and path.stem not in names:
            continue
        file = ModelFile(path)
        if any(node.get('name') == 'shengji01' for node in file.document['nodes']):
            for stage in range(len(NOT_IN_STAGE)):
                save_png(output / f'{path.stem}{stage + 1}.png', pet(file, stage))
        elif path.stem.endswith('Egg'):
            save_png(output / f'{path.stem}.png', upright_icon(file))


def main(names):
    """Paints the named models, or all."""
    pets(names)
    for folder, draw in (('Heroes', portrait), ('Townsfolk', portrait), ('Gear', icon), ('Gear/Backpacks', upright_icon),
                         ('Mechs', mech)):
        output = SPRITES / {'Heroes': 'Heads', 'Townsfolk': 'Heads'}.get(folder, folder)
        output.mkdir(parents=True, exist_ok=True)
        for path in sorted((MODELS / folder).glob('*.glb')):
            file = ModelFile(path)
            if (folder != 'Heroes' or 'skins' in file.document) and (not names or path.stem in names):
                save_png(output / f'{path.stem}.png', draw(file))

    goals = SPRITES / 'Goals'
    goals.mkdir(exist_ok=True)
    for path in (MODELS / folder / f'{name}.glb' for folder, things in GOALS.items() for name in things):
        if path.exists() and (not names or path.stem in names):
            save_png(goals / f'{path.stem}.png', icon(ModelFile(path), leans=False, size=GOAL_SIZE))


main(sys.argv[sys.argv.index('--') + 1:])
