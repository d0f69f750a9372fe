"""Keeps CATALOGUE.md in step with the models: each one that is built rewrites its row."""
from pathlib import Path

from mathutils import Vector

FILE = Path(__file__).resolve().parents[1] / 'CATALOGUE.md'
MODELS = FILE.parents[2] / 'content/Models'
HEAD = """# Catalogue of obstacles, pickups and scenery

Written by the build. Sizes are width x height x length in the game's metres. Fronts look along -Z, at the runner:
turn a house by 90 degrees on the right of the road and by -90 on the left. The origin is on the ground (or the
waterline) in the middle; pickups, clouds and other flying things have it in their centre. The clip "idle" loops,
"active" plays once. A node "Far" holds the plain version for the distance.

Red and white means jump, purple and yellow means roll, big and solid means change lane, green arrows mean take it.

| model | size | lowest | triangles (far) | parts | clips | meant as |
|---|---|---|---|---|---|---|
"""


def points(node, origin=Vector()):
    """All corners of a node and its children at rest."""
    origin = origin + Vector(node.at)
    own = [origin + vertex.position for vertex in node.mesh.vertices] if node.mesh else []
    return own + [point for child in node.children for point in points(child, origin)]


def triangles(top):
    """How many triangles a node and its children have."""
    return sum(len(node.mesh.triangles) for node in top.walk() if node.mesh)


def extents(corners):
    """The size of the box round the corners."""
    return [max(axis) - min(axis) for axis in zip(*corners)]


def record(path, model, purpose):
    """Adds or replaces the row of one model, and drops those of models that are gone."""
    root = model.nodes[0]
    corners = points(root)
    width, length, height = extents(corners)
    far = sum(triangles(child) for child in root.children if child.name == 'Far')
    cells = (
        f'`{path}`',
        f'{width:.1f} x {height:.1f} x {length:.1f}',
        f'{round(min(corner.z for corner in corners), 1) + 0.0:.1f}',
        f'{triangles(root) - far}' + (f' ({far})' if far else ''),
        ', '.join(node.name for node in root.walk() if node is not root and not node.name.endswith('Far')),
        ', '.join(clip.name for clip in model.clips),
        purpose,
    )
    lines = FILE.read_text().splitlines() if FILE.exists() else []
    others = {line.split('`')[1]: line for line in lines if line.startswith('| `')}
    rows = [line for name, line in others.items() if name != path and (MODELS / f'{name}.glb').exists()]
    FILE.write_text(HEAD + '\n'.join(sorted([*rows, f'| {" | ".join(cells)} |'])) + '\n')
