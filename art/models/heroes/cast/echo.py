"""Echo: a shadow-coloured runner with a white grin, always a step ahead."""
from kit import colour, mix, model, place, tube

from ..clips import acts
from ..figure import figure, hero_mesh
from ..parts.body import add_arms, add_belt, add_collar, add_legs, add_scarf, add_trunk, on_hat, on_trunk
from ..parts.face import Features, add_head
from ..parts.headgear import Shell, shaded
from ..skeleton import SIDES

NIGHT, MIDNIGHT = colour('3A48A8', 0.5), colour('232A6E', 0.4)
WHITE, MOONLIGHT = colour('FFFFFF', 0.4), colour('B4C8FF', 0.4)
FACE = Features(colour('7C88E0', 0.3), colour('B490F0', 0.2), colour('8CE4FF', 0.9), MIDNIGHT, eye_height=0.085,
                brow_thickness=0.015, nose=0, mouth_width=0.15, toothy=True)


def add_hood(mesh):
    """A hood with two wisps that stream back like smoke, and ripples on its back."""
    shell = Shell(radius=0.375, rings=10)
    shell.add(mesh, shaded(NIGHT, MIDNIGHT), MIDNIGHT, MOONLIGHT, 0.018)
    for _, x in SIDES:
        path = [(0.17 * x, 0, 1.42), (0.25 * x, 0.05, 1.62), (0.32 * x, 0.22, 1.74), (0.42 * x, 0.44, 1.72)]
        wisp = tube(path, [0.11, 0.115, 0.095, 0.04], 10, 3, up=(1, 0, 0))
        mesh.add(wisp, lambda point: mix(NIGHT, WHITE, (point.y - 0.2) / 0.16), bone=on_hat)
    for back in (168, 152, 136):
        ripple = [shell.point(0.35 + 0.305 * i, back, 0.002) for i in range(9)]
        mesh.add(tube(ripple, 0.016, 5, 1, up=(0, 1, 0)), WHITE, bone='Head', least_light=1, shades=False)


@model('Heroes/Echo')
def echo():
    """Night blue and white."""
    mesh = hero_mesh()
    add_head(mesh, FACE)
    add_hood(mesh)
    add_trunk(mesh, NIGHT)
    add_belt(mesh, MIDNIGHT, WHITE)
    for z in (0.63, 0.70):
        chevron = tube([(-0.07, 0.01, 0), (0, -0.005, 0.04), (0.07, 0.01, 0)], 0.014, 4, 1, up=(0, 1, 0))
        mesh.add(chevron, WHITE, place(0, -0.178, z), on_trunk, 1)
    add_collar(mesh, WHITE)
    add_scarf(mesh, WHITE, NIGHT, MOONLIGHT)
    add_arms(mesh, NIGHT, WHITE, FACE.skin, 0.88)
    add_legs(mesh, MIDNIGHT, NIGHT, WHITE, WHITE, 0.88)
    return figure(mesh, acts.ECHO)
