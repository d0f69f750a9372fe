"""What a hero carries only now and then. Each is modelled round the attachment point it hangs on."""
from kit import Mesh, Node, Occlusion, blob, colour, extrude, lathe, model, place, ring, star

from ..skeleton import SIDES

RED, WHITE, GOLD = colour('F4503C', 0.9), colour('FFF8EA', 0.8), colour('FFC928', 0.9)
STEEL = colour('7C8CA4', 0.8)
FIRE, CORE = colour('FF9A2C', 0), colour('FFF2A0', 0)
ROCKET = [(0.06, -0.2), (0.095, -0.12), (0.11, -0.02), (0.105, 0.08), (0.075, 0.17), (0.035, 0.23), (0, 0.25)]


@model('Heroes/Whistle')
def whistle():
    """The starting whistle."""
    mesh = Mesh(Occlusion(reach=0.05, darkest=0.7))
    mesh.add(blob((0.028, 0.06, 0.018), 2, 4), GOLD, place(0, -0.05, -0.02))
    mesh.add(lathe([(0.04, -0.036), (0.052, -0.026), (0.052, 0.026), (0.04, 0.036)], 12), GOLD, place(0, -0.115, -0.052, ry=90))
    mesh.add(blob((0.042, 0.022, 0.022), 2), RED, place(0, -0.115, -0.052))
    return mesh


@model('Heroes/RocketPack')
def rocket_pack():
    """Two rockets that stand either side of whatever the hero already has on the back."""
    mesh, flames = Mesh(Occlusion(reach=0.15, darkest=0.65)), Mesh(None)
    mesh.add(blob((0.24, 0.04, 0.05), 3, 4), STEEL)
    for _, x in SIDES:
        at = place(0.27 * x, 0.06, -0.04, ry=6 * x)
        mesh.add(lathe(ROCKET, 14), lambda point: RED if point.z > 0.08 else WHITE, at, crisp=True)
        mesh.add(ring(0.066, 0.022, 12, 5), STEEL, at @ place(z=-0.2))
        fin = extrude([(0, -0.14), (0.12, -0.23), (0.11, -0.1), (0, 0.02)], 0.03, 0.008)
        mesh.add(fin, RED, at @ place(0.08 * x, scale=(x, 1, 1)))
        mesh.add(extrude(star(0.055), 0.02, 0.006), GOLD, at @ place(0, 0.11, -0.02), least_light=1)
        flame = lathe([(0, -0.55), (0.05, -0.38), (0.072, -0.28), (0.05, -0.2)], 8)
        flames.add(flame, lambda point: CORE if point.z > -0.3 else FIRE, at)
    return Node('RocketPack', mesh, children=[Node('GlowFlames', flames)])
