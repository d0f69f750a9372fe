"""Luma: a lamplighter in a long coat, with a glowing lantern that sways from her pointed hat."""
from math import cos, pi, sin

from kit import Mesh, Node, blob, colour, extrude, lathe, model, place, ring, smoothstep, star, tube, warp

from ..clips import acts
from ..figure import figure, hero_mesh
from ..parts.body import add_arms, add_belt, add_collar, add_legs, add_trunk, on_brim, on_hat, on_trunk
from ..parts.face import Features, add_head
from ..parts.headgear import add_locks, add_short_hair
from ..skeleton import ORIGINS, SIDES

PLUM, DEEP_PLUM = colour('9A3A8E', 0.3), colour('6A2668', 0.3)
YELLOW, GOLD = colour('FFD23C', 0.3), colour('F7A81B', 0.9)
CREAM = colour('FFF3DC', 0.3)
HAIR = colour('4A2420', 0.55)
FLAME = colour('FFF2A0', 0)
FACE = Features(colour('C98858', 0.3), colour('E0645A', 0.2), colour('F0A030', 0.9), colour('3A1C1A'), lashes=True,
                brow_thickness=0.011, nose=0.026, mouth_width=0.082)


def add_hair(mesh):
    """A bob with a parting and two puffs."""
    add_short_hair(mesh, HAIR, beside=72)
    for _, x in SIDES:
        add_locks(mesh, HAIR, [((0.02 * x, 0.26), (0.17 * x, 0.225), (0.29 * x, 0.09), 0.046)])
        mesh.add(blob(0.125, 4), HAIR, place(0.37 * x, 0.13, 0.99), 'Head')
        mesh.add(ring(0.085, 0.022, 10, 4), YELLOW, place(0.325 * x, 0.115, 1.06, ry=-38 * x), 'Head', 0.9)


def add_hat(mesh):
    """The hat, pushed back from her face, with its tip bent over to carry the lantern."""
    def wavy(point):
        return point.x, point.y, point.z + 0.16 * point.x ** 2 * smoothstep(point.xy.length / 0.5)

    at_brim = place(0, 0.04, 1.41, rx=-14)
    brim = lathe([(0.26, -0.012), (0.46, -0.03), (0.505, -0.022), (0.505, 0.004), (0.45, 0.012), (0.28, 0.04)], 24, capped=False)
    mesh.add(warp(brim, wavy), PLUM, at_brim, on_brim, 0.8)
    path = [(0, 0.04, 1.42), (0, 0.08, 1.60), (0.03, 0.12, 1.79), (0.13, 0.16, 1.94), (0.27, 0.19, 1.97), ORIGINS['Lantern']]
    mesh.add(tube(path, [0.325, 0.235, 0.14, 0.08, 0.046, 0.026], 16, 2, up=(0, 1, 0), round_ends=False), PLUM, bone=on_hat)
    mesh.add(blob(0.04, 2), GOLD, place(*ORIGINS['Lantern']), 'Hat2')
    band = lathe([(0.32, 0.03), (0.328, 0.045), (0.292, 0.125), (0.26, 0.13)], 20, capped=False)
    mesh.add(band, YELLOW, at_brim, 'Head', 0.85)
    mesh.add(extrude(star(0.085), 0.03, 0.01), CREAM, at_brim @ place(0, -0.322, 0.09, rx=-22), 'Head', 1)
    mesh.add(extrude(star(0.075), 0.03, 0.01), YELLOW, place(0, 0.318, 1.61, rx=14), on_hat, 1)


def add_lantern(mesh):
    """Adds the frame; returns the light, which glows and so needs a node of its own."""
    hook = place(*ORIGINS['Lantern'])
    mesh.add(lathe([(0.098, -0.13), (0.06, -0.085), (0.014, -0.06), (0.012, 0)], 10), GOLD, hook, 'Lantern', 0.9)
    mesh.add(lathe([(0.05, -0.325), (0.08, -0.305), (0.07, -0.28)], 10), GOLD, hook, 'Lantern', 0.9)
    for i in range(4):
        bar = tube([(0.08, 0, -0.13), (0.104, 0, -0.21), (0.07, 0, -0.29)], 0.009, 3, 2, up=(0, 1, 0), round_ends=False)
        mesh.add(bar, GOLD, hook @ place(rz=45 + 90 * i), 'Lantern', 1)
    return Node('GlowLantern', Mesh(None).add(blob((0.098, 0.098, 0.105), 3), FLAME), at=(0, 0, -0.21))


def on_skirt(point):
    """The front of the coat follows the knees, the back blows out."""
    loose = smoothstep((0.56 - point.z) / 0.16)
    back, left = smoothstep(point.y / 0.2 + 0.4), smoothstep(point.x / 0.24 + 0.5)
    coat, legs = loose * back, 0.75 * loose * (1 - back)
    return {'Hips': 1 - coat - legs, 'Coat': coat, 'ThighL': legs * left, 'ThighR': legs * (1 - left)}


def add_coat(mesh):
    """The long coat with its cape and buttons."""
    add_trunk(mesh, YELLOW)
    skirt = lathe([(0.18, 0.47), (0.30, 0.31), (0.325, 0.305), (0.315, 0.35), (0.28, 0.42), (0.24, 0.49), (0.205, 0.55)], 20, False)
    mesh.add(skirt, lambda point: YELLOW if point.z > 0.36 else PLUM, place(scale=(1, 0.92, 1)), on_skirt, 0.8, crisp=True)
    add_belt(mesh, PLUM, CREAM, 0.214, 0.55)
    for i in range(9):
        angle = 2 * pi * (i + 0.5) / 9
        petal = place(0.165 * sin(angle), -0.15 * cos(angle), 0.80, rx=-32, rz=360 * (i + 0.5) / 9)
        mesh.add(blob((0.075, 0.03, 0.085), 2), PLUM, petal, 'Chest', 0.8)
    add_collar(mesh, CREAM, 0.04)
    for z in (0.63, 0.70):
        mesh.add(blob((0.022, 0.014, 0.022), 2), DEEP_PLUM, place(0, -0.18, z), on_trunk)
    for _, x in SIDES:
        mesh.add(blob((0.08, 0.03, 0.052), 2), PLUM, place(0.075 * x, 0.21, 0.565, ry=-14 * x), 'Hips', 0.9)


@model('Heroes/Luma')
def luma():
    """Yellow and plum."""
    mesh = hero_mesh()
    add_head(mesh, FACE)
    add_hair(mesh)
    add_hat(mesh)
    light = add_lantern(mesh)
    add_coat(mesh)
    add_arms(mesh, YELLOW, PLUM, FACE.skin, 0.92)
    add_legs(mesh, CREAM, DEEP_PLUM, GOLD, YELLOW, 0.85)
    return figure(mesh, acts.LUMA, [('Lantern', light)])
