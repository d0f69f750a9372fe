"""What a model file holds (nodes, meshes, bones, clips) and the register of all models."""
from dataclasses import dataclass, field

WORLD_SCALE = 1.58

makers = {}


@dataclass
class Node:
    """A named point at an offset from its parent. Its mesh, if any, is modelled round that point."""
    name: str
    mesh: object = None
    at: tuple = (0, 0, 0)
    children: list = field(default_factory=list)
    scale: tuple = (1, 1, 1)

    def walk(self):
        """This node and all below it, parents first."""
        yield self
        for child in self.children:
            yield from child.walk()


@dataclass
class Clip:
    """Evenly spaced samples over the seconds, by (node name, 'translation' | 'rotation' | 'scale').

    Translations are offsets from the parent, rotations are quaternions.
    """
    name: str
    seconds: float
    tracks: dict


@dataclass
class Model:
    """Top nodes, the names of those nodes that are bones, and clips. Use scale=1 for a model made in the game's metres."""
    nodes: list
    bones: list = ()
    clips: list = ()
    scale: float = WORLD_SCALE


def model(path, *arguments):
    """Registers a function as the maker of content/Models/<path>.glb; stack several with different arguments for variants.

    The function returns a Mesh, a Node or a Model.
    """
    def register(maker):
        if path in makers:
            raise ValueError(f'two models are called {path}')
        makers[path] = lambda: _as_model(path.split('/')[-1], maker(*arguments))
        return maker
    return register


def _as_model(name, made):
    if isinstance(made, Model):
        return made
    return Model([made if isinstance(made, Node) else Node(name, made)])
