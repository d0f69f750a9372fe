"""Bo: a broad harbour boy in a sou'wester, with a coil of rope on his back."""
from math import cos, pi, sin

from kit import blob, colour, lathe, mix, model, place, ring, smoothstep, tube, warp

from ..clips import acts
from ..figure import figure, hero_mesh
from ..parts.body import add_arms, add_collar, add_legs, add_trunk, on_brim, on_trunk
from ..parts.face import Features, add_head
from ..parts.headgear import add_ears, add_locks, add_short_hair
from ..skeleton import SIDES

ORANGE, DEEP_ORANGE = colour('FF9A1C', 0.8), colour('F07410', 0.7)
TEAL, DEEP_TEAL = colour('17B0A8', 0.25), colour('0E858C', 0.25)
CREAM = colour('FFF6E4', 0.25)
ROPE, ROPE_SHADE = colour('F6DCA4', 0.1), colour('CFA060', 0.1)
HAIR = colour('C8501E', 0.4)
FACE = Features(colour('FFC9A0', 0.25), colour('FF8470', 0.2), colour('3C9CE8', 0.9), colour('A8421A'), eye_height=0.09,
                brow_thickness=0.02, nose=0.044, mouth_width=0.108, freckles=True)
BELLY = [(0, 0.37), (0.16, 0.385), (0.25, 0.44), (0.285, 0.52), (0.288, 0.60), (0.28, 0.65), (0.268, 0.70), (0.25, 0.75),
         (0.225, 0.80), (0.18, 0.85), (0.08, 0.89)]
BIB_TOP, STRIPE = 0.65, 0.05


def add_souwester(mesh):
    """Tipped forwards, with a brim that turns up in front: most of him is seen from behind."""
    def shaped(point):
        brim = smoothstep((point.xy.length - 0.35) / 0.11)
        back, front = (smoothstep(sign * point.y / 0.5) for sign in (1, -1))
        return point.x * (1 + 0.06 * brim), point.y * (1 + brim * (0.02 * back - 0.12 * front)), point.z + brim * (
            0.19 * front - 0.02 * back)

    at_hat = place(0, 0.0, 1.36, rx=-6)
    crown = [(0.365, 0), (0.355, 0.09), (0.315, 0.18), (0.23, 0.25), (0.12, 0.285), (0, 0.295)]
    mesh.add(lathe(crown, 24, capped=False), ORANGE, at_hat, 'Head')
    brim = [(0.28, 0), (0.39, -0.03), (0.435, -0.06), (0.455, -0.055), (0.445, -0.035), (0.40, -0.004), (0.35, 0.03)]
    mesh.add(warp(lathe(brim, 28, capped=False), shaped), lambda point: mix(ORANGE, DEEP_ORANGE, point.xy.length / 0.2 - 1.8),
             at_hat, on_brim, 0.8)
    mesh.add(ring(0.362, 0.018, 24, 4, flat=2.2), TEAL, at_hat @ place(z=0.06), 'Head', 0.9)
    mesh.add(blob((0.05, 0.05, 0.035), 2), TEAL, at_hat @ place(z=0.30), 'Head')
    for i in range(6):
        seam = tube([(radius, 0, z) for radius, z in crown[1:]], 0.008, 3, 1, up=(0, 1, 0), round_ends=False)
        mesh.add(seam, DEEP_ORANGE, at_hat @ place(rz=60 * i), 'Head', 1, shades=False)


def add_rope(mesh):
    """Three turns of twisted rope, tied at the top."""
    for radius, depth in ((0.205, 0.285), (0.135, 0.30), (0.175, 0.35)):
        steps = 20
        path = [(radius * cos(2 * pi * i / steps), depth, 0.63 + radius * sin(2 * pi * i / steps)) for i in range(steps)]
        points, faces = tube(path, 0.04, 6, closed=True, up=(0, 1, 0))
        for strand, paint in enumerate((ROPE, ROPE_SHADE)):
            own = [face for number, face in enumerate(faces) if (number // 6 % 3 == 0) == strand]
            mesh.add((points, own), paint, bone='Pack', least_light=0.75)
    mesh.add(ring((0.08, 0.085), 0.024, 10, 4, flat=1.8), DEEP_ORANGE, place(0, 0.315, 0.80, ry=90), 'Pack', 0.9)
    mesh.add(tube([(-0.17, 0.33, 0.52), (-0.22, 0.35, 0.42), (-0.19, 0.36, 0.33)], [0.034, 0.034, 0.046], 6), ROPE, bone='Pack')


def add_dungarees(mesh):
    """Over a striped jersey, with an anchor on the bib."""
    def cloth(point):
        if point.z < BIB_TOP or (point.z < 0.75 and point.y < -0.2):
            return TEAL
        return CREAM if int((point.z - BIB_TOP) / STRIPE) % 2 == 0 else DEEP_TEAL

    add_trunk(mesh, cloth, BELLY, crisp=True)
    for _, x in SIDES:
        brace = [(0.12 * x, -0.203, 0.73), (0.125 * x, -0.16, 0.82), (0.13 * x, -0.06, 0.88)]
        mesh.add(tube(brace, 0.028, 4, 2, up=(0, 1, 0), flat=0.5, round_ends=False), TEAL, bone=on_trunk)
        mesh.add(blob((0.028, 0.016, 0.028), 2), ORANGE, place(0.12 * x, -0.212, 0.72), on_trunk, 1)
    shank = [(0, -0.243, 0.68), (0, -0.254, 0.60), (0, -0.25, 0.53)]
    stock = [(-0.035, -0.246, 0.65), (0.035, -0.246, 0.65)]
    flukes = [(-0.07, -0.243, 0.58), (-0.045, -0.246, 0.54), (0, -0.25, 0.525), (0.045, -0.246, 0.54), (0.07, -0.243, 0.58)]
    for path in (shank, stock, flukes):
        mesh.add(tube(path, 0.012, 4, 1, up=(0, 1, 0)), CREAM, bone=on_trunk, least_light=1, shades=False)


@model('Heroes/Bo')
def bo():
    """Teal and orange."""
    mesh = hero_mesh()
    add_head(mesh, FACE)
    add_ears(mesh, FACE.skin)
    add_short_hair(mesh, HAIR, beside=86)
    add_locks(mesh, HAIR, [((-0.10, 0.26), (-0.04, 0.23), (-0.05, 0.19), 0.04), ((0.0, 0.26), (0.06, 0.235), (0.11, 0.215), 0.036)])
    for _, x in SIDES:
        add_locks(mesh, HAIR, [((0.19 * x, 0.24), (0.275 * x, 0.16), (0.315 * x, 0.04), 0.052)])
    add_souwester(mesh)
    add_dungarees(mesh)
    add_collar(mesh, CREAM, 0.058)
    add_rope(mesh)
    add_arms(mesh, CREAM, TEAL, FACE.skin, 1.3)
    add_legs(mesh, TEAL, ORANGE, DEEP_ORANGE, DEEP_TEAL, 1.2)
    return figure(mesh, acts.BO)
