"""Turns a hero's mesh and own clips into a model on the shared skeleton."""
from mathutils import Vector

from kit import Mesh, Model, Node, Occlusion

from .skeleton import ATTACHMENTS, ORIGINS, PARENTS, bone_nodes


def hero_mesh():
    """An empty mesh with the warm, light shade that suits skin and cloth."""
    return Mesh(Occlusion(reach=0.24, darkest=0.58, tint=(0.24, 0.06, 0.14)))


def figure(mesh, clips, carried=()):
    """The model of a hero; carried lists (bone, node) for rigid parts that need a node of their own."""
    bones = bone_nodes()
    for name, (bone, point) in ATTACHMENTS.items():
        bones[bone].children.append(Node(name, at=Vector(point) - ORIGINS[bone]))
    for bone, node in carried:
        bones[bone].children.append(node)
    return Model([Node('Body', mesh), bones['Root']], list(PARENTS), [motion.bake() for motion in clips])
