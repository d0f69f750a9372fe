"""Mica: a little climber in a crystal helmet, with a pickaxe of soft rubber."""
from kit import blob, colour, lathe, mix, model, place, pointing, ring, tube

from ..clips import acts
from ..figure import figure, hero_mesh
from ..parts.body import add_arms, add_belt, add_collar, add_legs, add_trunk, on_trunk
from ..parts.face import Features, add_head
from ..parts.headgear import add_ears, add_locks, add_short_hair
from ..skeleton import SIDES

VIOLET, DEEP_VIOLET = colour('8C5CF2', 0.85), colour('6238C8', 0.3)
CLOTH = colour('9468F0', 0.25)
TURQUOISE, ICE = colour('20D4D8', 1), colour('C8FFF8', 1)
RUBBER = colour('2CE0D0', 0.35)
WOOD, LEMON = colour('F4C070', 0.3), colour('FFE266', 0.7)
HAIR = colour('3E2C5C', 0.6)
FACE = Features(colour('F0B888', 0.25), colour('FA8078', 0.2), colour('A878FF', 0.9), colour('2C2448'), eye_height=0.11,
                brow_thickness=0.012, nose=0.024, mouth_width=0.08)

# (direction from the middle of the helmet, length, radius)
TALL_CRYSTAL = 0.18
CRYSTALS = [((0, 0.1, 1), 0.37, 0.105), ((0.55, 0.15, 1), 0.26, 0.085), ((-0.6, 0.1, 1), 0.29, 0.085),
            ((0.1, 0.8, 0.9), 0.24, 0.085), ((1, 0.35, 0.65), 0.15, 0.062), ((-1, 0.45, 0.6), 0.16, 0.062),
            ((-0.25, 1, 0.45), 0.13, 0.055), ((0.4, 1, 0.42), 0.11, 0.05)]


def add_crystal(mesh, at, length, radius, bone):
    """A six-sided crystal, paler towards its tip."""
    crystal = lathe([(radius * 0.7, -0.04), (radius, length * 0.62), (0, length)], 6, capped=False)
    mesh.add(crystal, lambda point: mix(TURQUOISE, ICE, point.z / length - 0.3), at, bone, 0.85, faceted=True)


def add_helmet(mesh):
    """A hard hat with a lamp, overgrown with crystals."""
    at_helmet = place(0, 0.03, 1.315, rx=-20)
    dome = [(0.378, 0), (0.368, 0.08), (0.33, 0.165), (0.26, 0.24), (0.15, 0.295), (0, 0.315)]
    mesh.add(lathe(dome, 24), VIOLET, at_helmet, 'Head')
    mesh.add(ring(0.385, 0.03, 24, 6), DEEP_VIOLET, at_helmet, 'Head', 0.85)
    for direction, length, radius in CRYSTALS:
        outward = pointing((0, 0, -0.03), direction) @ place(z=0.34)
        add_crystal(mesh, at_helmet @ place(rx=14) @ outward, length, radius, 'Hat1' if length > TALL_CRYSTAL else 'Head')
    at_lamp = at_helmet @ place(0, -0.335, 0.115, rx=92)
    mesh.add(lathe([(0.07, -0.03), (0.088, 0.05), (0.07, 0.062)], 12), TURQUOISE, at_lamp, 'Head', 0.9)
    mesh.add(lathe([(0.068, 0.06), (0.044, 0.084), (0, 0.092)], 12, capped=False), LEMON, at_lamp, 'Head', 1)


def add_hair(mesh):
    """A fringe and two pigtails that stick out."""
    add_short_hair(mesh, HAIR, beside=82)
    fringe = [((x, 0.27), (x * 1.25, 0.235), (x * 1.45, 0.205 - x * x * 2), 0.042) for x in (-0.16, -0.06, 0.05, 0.15)]
    add_locks(mesh, HAIR, fringe)
    for _, x in SIDES:
        add_locks(mesh, HAIR, [((0.20 * x, 0.23), (0.28 * x, 0.14), (0.31 * x, 0.0), 0.046)])
        pigtail = [(0.29 * x, 0.14, 1.07), (0.42 * x, 0.18, 1.08), (0.52 * x, 0.20, 1.04), (0.58 * x, 0.21, 1.09)]
        mesh.add(tube(pigtail, [0.04, 0.075, 0.055, 0.012], 8, 2), HAIR, bone='Head')
        mesh.add(ring(0.052, 0.02, 10, 4), TURQUOISE, place(0.345 * x, 0.155, 1.075, ry=90, rz=18 * x), 'Head', 1)


def add_pickaxe(mesh):
    """Slung across a small rucksack."""
    mesh.add(blob((0.15, 0.075, 0.14), 4, 3), DEEP_VIOLET, place(0, 0.22, 0.66), 'Pack')
    slung = place(0, 0.335, 0.62, ry=-42)
    mesh.add(tube([(0, 0, -0.33), (0, 0, 0.30)], 0.032, 8, 1), WOOD, slung, 'Pack', 0.9)
    mesh.add(lathe([(0.042, -0.32), (0.042, -0.19)], 8), TURQUOISE, slung, 'Pack', 0.9)
    head = [(-0.25, 0, 0.13), (-0.14, 0, 0.215), (0, 0, 0.245), (0.14, 0, 0.215), (0.25, 0, 0.13)]
    mesh.add(tube(head, [0.026, 0.052, 0.068, 0.052, 0.026], 8, 2, up=(0, 1, 0)), RUBBER, slung, 'Pack', 0.9)
    mesh.add(ring(0.066, 0.018, 10, 4, flat=2), LEMON, slung @ place(z=0.245, ry=90), 'Pack', 1)


@model('Heroes/Mica')
def mica():
    """Violet and turquoise."""
    mesh = hero_mesh()
    add_head(mesh, FACE)
    add_ears(mesh, FACE.skin)
    add_hair(mesh)
    add_helmet(mesh)
    add_trunk(mesh, CLOTH)
    add_belt(mesh, WOOD, TURQUOISE)
    add_collar(mesh, TURQUOISE, 0.044)
    for lean, length in ((0, 0.12), (-38, 0.08), (38, 0.08)):
        add_crystal(mesh, place(0, -0.178, 0.645, ry=lean), length, 0.028, on_trunk)
    add_pickaxe(mesh)
    add_arms(mesh, CLOTH, TURQUOISE, WOOD, 0.9)
    add_legs(mesh, DEEP_VIOLET, TURQUOISE, ICE, DEEP_VIOLET, 0.9)
    return figure(mesh, acts.MICA)
