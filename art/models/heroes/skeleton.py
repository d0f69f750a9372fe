"""The one skeleton of all heroes. Bones rest unturned, so their axes are the model's: X to the hero's left, Y back, Z up."""
from mathutils import Vector

from kit import Node

SIDES = (('L', 1), ('R', -1))
HEAD = Vector((0, 0, 1.19))
HEAD_RADII = (0.345, 0.32, 0.325)
HEAD_BOXINESS = 2.15
EYE_X, EYE_Z, MOUTH_Z = 0.126, 0.0, -0.14
ARM_SPREAD = 47

# The share by which the edge of a brim follows the hat's bone, so that it folds in when the hat crumples.
BRIM_GIVE = 0.5

EYE_LOOKS = ('Open', 'Shut', 'Happy', 'Squeezed', 'Swirl')
MOUTH_LOOKS = ('Smile', 'Laugh', 'Oh', 'Grit')

# Not quite zero, so that a hidden bone's matrix can still be inverted.
HIDDEN = 0.001


def on_face(x, z, lift=0.0):
    """The point of the face at x and z from the middle of the head, lifted forwards off the skin."""
    wide, deep, high = HEAD_RADII
    rest = max(0.0, 1 - abs(x / wide) ** HEAD_BOXINESS - abs(z / high) ** HEAD_BOXINESS)
    return HEAD + Vector((x, -deep * rest ** (1 / HEAD_BOXINESS) - lift, z))


def _bones():
    bones = {
        'Root': (None, (0, 0, 0)),
        'Hips': ('Root', (0, 0, 0.46)),
        'Spine': ('Hips', (0, 0, 0.56)),
        'Chest': ('Spine', (0, 0, 0.70)),
        'Head': ('Chest', (0, 0, 0.88)),
        'Coat': ('Hips', (0, 0.10, 0.55)),
        'Pack': ('Chest', (0, 0.17, 0.80)),
        'Key': ('Chest', (0, 0.20, 0.66)),
        'Scarf1': ('Chest', (0.10, 0.14, 0.86)),
        'Scarf2': ('Scarf1', (0.22, 0.30, 0.84)),
        'Scarf3': ('Scarf2', (0.32, 0.48, 0.82)),
        'Hat1': ('Head', (0, 0.03, 1.52)),
        'Hat2': ('Hat1', (0, 0.08, 1.74)),
        'Lantern': ('Hat2', (0.36, 0.20, 1.90)),
        'Stars': ('Head', (0, 0, 1.66)),
    }
    for side, x in SIDES:
        bones['Arm' + side] = ('Chest', (0.19 * x, 0, 0.79))
        bones['Forearm' + side] = ('Arm' + side, (0.325 * x, 0, 0.665))
        bones['Hand' + side] = ('Forearm' + side, (0.455 * x, 0, 0.545))
        bones['Thigh' + side] = ('Hips', (0.115 * x, 0, 0.46))
        bones['Shin' + side] = ('Thigh' + side, (0.12 * x, 0, 0.29))
        bones['Foot' + side] = ('Shin' + side, (0.125 * x, 0.01, 0.12))
        bones['Brow' + side] = ('Head', HEAD)
        for look in EYE_LOOKS:
            bones[f'Eye{look}{side}'] = ('Head', on_face(EYE_X * x, EYE_Z, 0.008))
    for look in MOUTH_LOOKS:
        bones['Mouth' + look] = ('Head', on_face(0, MOUTH_Z, 0.006))
    return bones


_BONES = _bones()
PARENTS = {name: parent for name, (parent, _) in _BONES.items()}
ORIGINS = {name: Vector(origin) for name, (_, origin) in _BONES.items()}
OFFSETS = {name: ORIGINS[name] - ORIGINS[parent] if parent else ORIGINS[name] for name, parent in PARENTS.items()}
SWITCHED = [name for name in PARENTS if name.startswith(('Eye', 'Mouth', 'Stars'))]
SHOWN_AT_REST = ('EyeOpenL', 'EyeOpenR', 'MouthLaugh')

ATTACHMENTS = {
    'kaichang': ('Root', (0, 0, 0)),
    'Quad': ('Root', (0, 0, 0.01)),
    'SliderFeetPos': ('Root', (0, 0, 0)),
    'SliderBackPos': ('Chest', (0, 0.36, 0.66)),
    'FlyBag': ('Chest', (0, 0.24, 0.66)),
    'WingPoint': ('Chest', (0, 0.22, 0.76)),
    'hurtEffect': ('Chest', (0, -0.20, 0.75)),
    'shaozi': ('Head', on_face(0, MOUTH_Z)),
    'Jingchedeng': ('Head', (0, 0, 1.62)),
    'weaponParent': ('HandR', (-0.515, 0, 0.49)),
    'LeftHandPoint': ('HandL', (0.515, 0, 0.49)),
}


def bone_nodes():
    """A fresh tree of the bones, by name."""
    nodes = {}
    for name, parent in PARENTS.items():
        size = HIDDEN if name in SWITCHED and name not in SHOWN_AT_REST else 1
        nodes[name] = Node(name, at=OFFSETS[name], scale=(size,) * 3)
        if parent:
            nodes[parent].children.append(nodes[name])
    return nodes
