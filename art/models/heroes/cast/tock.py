"""Tock: a clockwork kid with a big turning key on his back."""
from math import cos, pi, sin

from kit import blob, colour, extrude, lathe, model, place, ring, tube

from ..clips import acts
from ..figure import figure, hero_mesh
from ..parts.body import TRUNK_DEPTH, add_arms, add_collar, add_legs, add_trunk, on_hat, on_trunk
from ..parts.face import Features, add_head
from ..parts.headgear import Shell, shaded
from ..skeleton import HEAD, ORIGINS, SIDES

MINT, DEEP_MINT = colour('6CE0B4', 0.9), colour('34B894', 0.9)
BRASS, DARK_BRASS = colour('FFC23A', 1), colour('C8862A', 0.9)
STEEL = colour('7C8CA4', 0.8)
ENAMEL = colour('FFFAEC', 0.9)
CHERRY = colour('F4503C', 0.9)
FACE = Features(colour('FFEBC0', 0.75), colour('FF9678', 0.6), colour('22C8C0', 0.9), colour('9A6424', 0.8), eye_height=0.088,
                brow_thickness=0.015, nose=0.034)
BARREL = [(0, 0.39), (0.16, 0.395), (0.205, 0.43), (0.228, 0.53), (0.232, 0.63), (0.22, 0.73), (0.19, 0.82), (0.08, 0.87)]


def cog(radius, teeth):
    """The outline of a cogwheel."""
    corners = [(tooth + along, reach) for tooth in range(teeth) for along, reach in ((0, 0.76), (0.14, 1), (0.46, 1), (0.6, 0.76))]
    return [(radius * reach * cos(2 * pi * at / teeth), radius * reach * sin(2 * pi * at / teeth)) for at, reach in corners]


def add_casing(mesh):
    """The tin cap with its riveted seam, cog ears and a bobble on a spring."""
    shell = Shell(radius=0.368, above=50, beside=72, below=88, rings=9)
    shell.add(mesh, shaded(MINT, DEEP_MINT), DARK_BRASS, BRASS, 0.022)
    seam = [shell.point(pi / 2, back) for back in range(50, 232, 15)]
    mesh.add(tube(seam, 0.012, 4, 1, up=(1, 0, 0), flat=4, round_ends=False), DEEP_MINT, bone='Head', least_light=1)
    for back in range(116, 210, 22):
        mesh.add(blob(0.02, 2), BRASS, place(*shell.point(pi / 2, back, 0.01)), 'Head', 1)
    for _, x in SIDES:
        at_ear = place(0.385 * x, 0.02, HEAD.z - 0.01, rz=90)
        mesh.add(extrude(cog(0.145, 7), 0.07, 0.01), BRASS, at_ear, 'Head', 0.8)
        mesh.add(blob((0.055, 0.065, 0.055), 2), DEEP_MINT, at_ear, 'Head')
    mesh.add(lathe([(0.08, 1.54), (0.07, 1.58), (0, 1.595)], 10, capped=False), BRASS, place(y=0.03), 'Head')
    coil = [(0.036 * cos(i * pi / 3), 0.03 + 0.036 * sin(i * pi / 3), 1.58 + 0.009 * i) for i in range(22)]
    mesh.add(tube(coil, 0.011, 4, 1, round_ends=False), STEEL, bone=on_hat, least_light=0.9)
    mesh.add(blob(0.066, 3), CHERRY, place(0, 0.03, 1.82), 'Hat2')


def add_key(mesh):
    """Two loops on a shaft; it looks the same after half a turn, which the looping clips rely on."""
    axle = place(*ORIGINS['Key'], rx=-90)
    mesh.add(lathe([(0.085, -0.02), (0.08, 0.02), (0.04, 0.035)], 10), DARK_BRASS, axle, 'Chest')
    mesh.add(lathe([(0.034, 0), (0.034, 0.19), (0.07, 0.21), (0.07, 0.27), (0, 0.295)], 10), BRASS, axle, 'Key', 0.9, shades=False)
    for _, x in SIDES:
        loop = ring((0.115, 0.135), 0.052, 16, 6, flat=0.7)
        mesh.add(loop, BRASS, axle @ place(0.20 * x, 0, 0.24), 'Key', 0.92, shades=False)


def add_dial(mesh):
    """A clock on the chest."""
    at_dial = place(0, -0.195, 0.655, rx=88)
    mesh.add(lathe([(0.10, -0.03), (0.10, 0.012), (0, 0.018)], 14, capped=False), ENAMEL, at_dial, 'Spine', 1)
    mesh.add(ring(0.102, 0.016, 14, 4), BRASS, at_dial @ place(z=0.012), 'Spine', 1)
    for x, y in ((0.05, 0.055), (-0.042, 0.03)):
        mesh.add(tube([(0, 0, 0.022), (x, y, 0.02)], [0.011, 0.007], 4, 1), CHERRY, at_dial, 'Spine', 1)


@model('Heroes/Tock')
def tock():
    """Brass and mint."""
    mesh = hero_mesh()
    add_head(mesh, FACE)
    add_casing(mesh)
    add_trunk(mesh, MINT, BARREL)
    mesh.add(ring((0.218, 0.218 * TRUNK_DEPTH), 0.018, 20, 4, flat=1.6), BRASS, place(z=0.47), on_trunk)
    add_collar(mesh, DARK_BRASS, 0.036)
    add_dial(mesh)
    add_key(mesh)
    add_arms(mesh, STEEL, BRASS, ENAMEL, 0.8)
    add_legs(mesh, STEEL, DEEP_MINT, BRASS, BRASS, 0.78)
    for side, _ in SIDES:
        for bone, radius in (('Arm', 0.088), ('Forearm', 0.068), ('Shin', 0.086)):
            mesh.add(blob(radius, 3), BRASS if bone != 'Arm' else DEEP_MINT, place(*ORIGINS[bone + side]), bone + side, 0.85)
    return figure(mesh, acts.TOCK)
