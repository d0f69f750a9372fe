"""Pip: a curious kid in a round rocket helmet with a crest, a scarf and a star pack."""
from math import pi, sin

from kit import blob, colour, extrude, lathe, mix, model, place, star, tube

from ..clips import acts
from ..figure import figure, hero_mesh
from ..parts.body import add_arms, add_belt, add_collar, add_legs, add_scarf, add_trunk, on_trunk
from ..parts.face import Features, add_head
from ..parts.headgear import Shell, add_locks, shaded
from ..skeleton import HEAD, SIDES

CORAL, DEEP_CORAL = colour('FF5A3C', 0.85), colour('E23E2A', 0.85)
BLUE, DEEP_BLUE = colour('2F86EA', 0.25), colour('2260C4', 0.25)
YELLOW, AMBER = colour('FFC928', 0.55), colour('F9A410', 0.4)
CREAM = colour('FFF3DC', 0.45)
LEATHER, TAN = colour('8A5430', 0.3), colour('C2864E', 0.3)
HAIR = colour('8A4B26', 0.5)
FACE = Features(colour('FFD2A8', 0.25), colour('FF8F80', 0.2), colour('2CC496', 0.9), colour('6B3A22'))


def add_helmet(mesh):
    """The helmet with its crest, ear cups and lamp."""
    shell = Shell(around=32, rings=11)
    shell.add(mesh, shaded(CORAL, DEEP_CORAL), LEATHER, CREAM)
    add_locks(mesh, HAIR, [((-0.16, 0.24), (-0.08, 0.225), (0.02, 0.205), 0.04),
                           ((-0.02, 0.28), (0.06, 0.24), (0.14, 0.215), 0.036)])
    stations = range(62, 200, 11)
    heights = [0.03 + 0.075 * sin(pi * (i + 0.5) / len(stations)) ** 0.8 for i in range(len(stations))]
    crest = tube([shell.point(pi / 2, back, 0.012) for back in stations], heights, 8, 1, up=(1, 0, 0), flat=0.62, boxiness=2.4)
    mesh.add(crest, YELLOW, bone='Head', least_light=0.85)
    for _, x in SIDES:
        at_ear = place(0.372 * x, 0.03, HEAD.z - 0.02, ry=90 * x)
        mesh.add(lathe([(0.112, 0), (0.114, 0.04), (0.095, 0.06), (0, 0.062)], 14, capped=False), CREAM, at_ear, 'Head')
        mesh.add(lathe([(0.068, 0.055), (0.064, 0.08), (0.04, 0.096), (0, 0.10)], 12, capped=False), YELLOW, at_ear, 'Head')
    at_brow = place(0, -0.245, HEAD.z + 0.295, rx=50)
    mesh.add(lathe([(0.07, -0.02), (0.074, 0.03), (0.054, 0.046)], 12), CREAM, at_brow, 'Head', 0.9)
    mesh.add(lathe([(0.052, 0.044), (0.036, 0.066), (0, 0.074)], 12, capped=False), colour('FFF08A', 1), at_brow, 'Head', 1)


def add_pack(mesh):
    """The star pack and its straps."""
    mesh.add(blob((0.16, 0.092, 0.15), 4, 3.4), TAN, place(0, 0.245, 0.645), 'Pack')
    mesh.add(blob((0.168, 0.10, 0.062), 4, 3.2), LEATHER, place(0, 0.247, 0.755), 'Pack')
    mesh.add(extrude(star(0.095), 0.035, 0.012), YELLOW, place(0, 0.345, 0.655), 'Pack', 0.95)
    for _, x in SIDES:
        strap = [(0.11 * x, -0.10, 0.84), (0.125 * x, -0.135, 0.73), (0.125 * x, -0.15, 0.62), (0.12 * x, -0.152, 0.55)]
        mesh.add(tube(strap, 0.022, 4, 2, up=(0, 1, 0), flat=0.6, round_ends=False), LEATHER, bone=on_trunk)


@model('Heroes/Pip')
def pip():
    """Coral, blue and yellow."""
    mesh = hero_mesh()
    add_head(mesh, FACE)
    add_helmet(mesh)
    add_trunk(mesh, lambda point: mix(BLUE, DEEP_BLUE, (0.53 - point.z) / 0.08))
    add_belt(mesh, LEATHER, YELLOW)
    mesh.add(extrude(star(0.064), 0.024, 0.008), YELLOW, place(0, -0.178, 0.69, rx=-6), on_trunk, 0.95)
    add_collar(mesh, YELLOW)
    add_scarf(mesh, YELLOW, CORAL, AMBER)
    add_pack(mesh)
    add_arms(mesh, BLUE, YELLOW, CREAM)
    add_legs(mesh, DEEP_BLUE, CORAL, CREAM, CREAM)
    return figure(mesh, acts.PIP)
