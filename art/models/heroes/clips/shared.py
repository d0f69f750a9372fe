"""The clips that all heroes share, on a skeleton without a mesh."""
from kit import Model, model

from ..skeleton import bone_nodes
from . import greetings, leaping, mishaps, moments, running


@model('Heroes/Clips')
def shared_clips():
    """Clips bind to nodes by name, so these play on any hero."""
    motions = greetings.MOTIONS + running.MOTIONS + leaping.MOTIONS + mishaps.MOTIONS + moments.MOTIONS
    return Model([bone_nodes()['Root']], clips=[motion.bake() for motion in motions])
