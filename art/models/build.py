"""Builds content/Models from the scripts in the folders beside this file. Runs inside Blender: art/build models [names]

A name is a model (Pip), a folder (Heroes) or a pattern (House*); without names everything is built.
"""
import importlib
import sys
from fnmatch import fnmatch
from pathlib import Path

HERE = Path(__file__).resolve().parent
OUTPUT = HERE.parents[1] / 'content' / 'Models'
NOT_MODELS = ('kit', 'preview')

sys.path.insert(0, str(HERE))
from kit import gltf, scene


def import_model_scripts():
    """Importing a script registers its models."""
    for script in sorted(HERE.glob('*/**/*.py')):
        parts = script.relative_to(HERE).with_suffix('').parts
        if parts[0] not in NOT_MODELS and parts[-1] != '__init__':
            importlib.import_module('.'.join(parts))


def is_named(path, name):
    """Whether the name stands for the model at this path."""
    return any(fnmatch(part.lower(), name.lower()) for part in (path, *path.split('/')))


def build(path):
    """Makes one model, and writes its file if that changed."""
    made = scene.makers[path]()
    data = gltf.encode(made)
    file = OUTPUT / f'{path}.glb'
    if not file.exists() or file.read_bytes() != data:
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_bytes(data)
    triangles = sum(len(node.mesh.triangles) for top in made.nodes for node in top.walk() if node.mesh)
    print(f'{path:40}{triangles:7} triangles{len(data) // 1024:6} KB', flush=True)


def main(names):
    """Builds the named models, or all."""
    import_model_scripts()
    for name in names:
        if not any(is_named(path, name) for path in scene.makers):
            sys.exit(f'No model is called {name}.')
    for path in sorted(scene.makers):
        if not names or any(is_named(path, name) for name in names):
            build(path)


main(sys.argv[sys.argv.index('--') + 1:] if '--' in sys.argv else [])
