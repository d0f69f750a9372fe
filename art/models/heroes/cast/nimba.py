"""Nimba: a cloud pilot in a puffy white hood, with a kite on her back and its tail for a scarf."""
from math import pi

from kit import blob, colour, extrude, lathe, mix, model, place, pointing, ring, spline, tube

from ..clips import acts
from ..figure import figure, hero_mesh
from ..parts.body import add_arms, add_belt, add_collar, add_legs, add_trunk, on_scarf, on_trunk, scarf_path
from ..parts.face import Features, add_head
from ..parts.headgear import Shell, add_locks
from ..skeleton import HEAD, SIDES

WHITE, MIST = colour('FFFFFF', 0.1), colour('CDE4FF', 0.1)
SKY, DEEP_SKY = colour('5CC0FA', 0.3), colour('3A9CE8', 0.3)
PINK, ROSE = colour('FF8FBE', 0.4), colour('F25C9E', 0.5)
LEMON = colour('FFE266', 0.5)
GLASS = colour('9CE8FF', 1)
FACE = Features(colour('FFDCC0', 0.25), colour('FF94A4', 0.2), colour('58A8FF', 0.9), colour('D8588E'), lashes=True,
                brow_thickness=0.010, nose=0.022, mouth_width=0.078)

# (turns round the face from the left side, degrees back from straight ahead, radius)
PUFFS = [(-0.09, 84, 0.115), (0.0, 82, 0.14), (0.095, 78, 0.15), (0.195, 82, 0.17), (-0.04, 118, 0.17), (0.12, 120, 0.19),
         (-0.16, 132, 0.14)]
MIDDLE_PUFFS = [(0.25, 118, 0.2), (0.25, 166, 0.2)]


def add_hood(mesh):
    """A cloud of puffs, bluer underneath."""
    shell = Shell(radius=0.365, above=55, beside=64, below=80, around=22, rings=4)
    shell.add(mesh, MIST, PINK, SKY, 0.028)
    mirrored = [(0.5 - turn, back, radius) for turn, back, radius in PUFFS]
    for turn, back, radius in PUFFS + mirrored + MIDDLE_PUFFS:
        centre = shell.point(2 * pi * turn, back, 0.115 - radius)
        points, faces = blob(radius, 5 if radius > 0.16 else 4)
        outside = [face for face in faces if any((centre + points[i] - HEAD).length > 0.335 for i in face)]
        mesh.add((points, outside), lambda point: mix(WHITE, MIST, -point.z / radius), place(*centre), 'Head', 0.88)
    # The strap of her goggles: from behind, a white hood alone would be lost before clouds.
    half = [(0.135, 57, 0.03), (0.12, 74, 0.09), (0.1, 92, 0.11), *((0.09, back, 0.105) for back in range(112, 176, 20))]
    around = half + [(0.5 - turn, back, lift) for turn, back, lift in reversed(half)]
    strap = [shell.point(2 * pi * turn, back, lift) for turn, back, lift in around]
    mesh.add(tube(strap, 0.06, 6, 2), ROSE, bone='Head', least_light=0.9)
    mesh.add(blob((0.1, 0.05, 0.1), 3), LEMON, place(*shell.point(0, 180, 0.14)), 'Head', 0.95)
    for _, x in SIDES:
        add_locks(mesh, PINK, [((0.03 * x, 0.25), (0.16 * x, 0.222), (0.27 * x, 0.11), 0.044)])
        at_lens = pointing((0.105 * x, -0.245, 1.51), (0.2 * x, -0.8, 0.6))
        mesh.add(ring(0.08, 0.025, 12, 5, flat=1.4), ROSE, at_lens, 'Head', 0.9)
        mesh.add(lathe([(0.08, -0.05), (0.075, 0.01), (0.04, 0.03), (0, 0.035)], 10, capped=False), GLASS, at_lens, 'Head', 1)


def add_kite(mesh):
    """The kite, and its tail with bows."""
    def panels(point):
        return ROSE if (point.x > 0) == (point.z > 0) else LEMON

    corners = [(0.19, 0, 0), (0, 0, 0.13), (-0.19, 0, 0), (0, 0, -0.27), (0, 0.07, 0), (0, -0.05, 0)]
    faces = [face for i in range(4) for face in (((i + 1) % 4, i, 4), (i, (i + 1) % 4, 5))]
    at_kite = place(0, 0.225, 0.69)
    mesh.add((corners, faces), panels, at_kite, 'Pack', 1, crisp=True, faceted=True)
    for i in range(4):
        mesh.add(tube([corners[i], corners[(i + 1) % 4]], 0.014, 4, 1, up=(0, 1, 0)), WHITE, at_kite, 'Pack', 1)
    path = scarf_path(2.2)
    mesh.add(tube(path, [0.03, 0.024, 0.02, 0.016], 4, 3, flat=0.6), ROSE, bone=on_scarf, least_light=1)
    stations = spline(path, 4)
    for station, paint in ((5, PINK), (8, LEMON), (10, SKY), (12, PINK)):
        for _, x in SIDES:
            wing = extrude([(0, 0), (0.11, -0.065), (0.12, 0), (0.11, 0.065)], 0.036, 0.01)
            at_knot = place(*stations[station], rz=-30) @ place(rx=-55, scale=(x, 1, 1))
            mesh.add(wing, paint, at_knot, on_scarf(stations[station]), 1)


@model('Heroes/Nimba')
def nimba():
    """White, sky blue and pink."""
    mesh = hero_mesh()
    add_head(mesh, FACE)
    add_hood(mesh)
    add_trunk(mesh, SKY)
    add_belt(mesh, WHITE, ROSE)
    for x, z, radius in ((-0.045, 0.675, 0.032), (0, 0.69, 0.044), (0.045, 0.675, 0.032)):
        mesh.add(blob((radius, 0.02, radius), 2), WHITE, place(x, -0.174, z), on_trunk, 1)
    add_collar(mesh, PINK)
    add_kite(mesh)
    add_arms(mesh, SKY, WHITE, PINK, 0.95)
    add_legs(mesh, DEEP_SKY, WHITE, PINK, ROSE, 0.95)
    return figure(mesh, acts.NIMBA)
