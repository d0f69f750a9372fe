"""People of Pip's town, on the heroes' skeleton: one builder, and for each a hat and a trade."""
from math import cos, pi, sin

from kit import blob, colour, extrude, lathe, mix, model, place, ring, star, tube

from ..figure import figure, hero_mesh
from ..parts.body import add_arms, add_belt, add_collar, add_legs, add_trunk, on_brim, on_hat, on_trunk
from ..parts.face import Features, add_head
from ..parts.headgear import add_ears, add_locks, add_short_hair
from ..skeleton import SIDES

WHITE, CREAM = colour('FFF8EA', 0.3), colour('FFEBC8', 0.3)
RED, DEEP_RED = colour('F4503C', 0.5), colour('C93226', 0.5)
BLUE, NAVY = colour('3D78DE', 0.4), colour('2F4C9E', 0.4)
GREEN, DEEP_GREEN = colour('57B94E', 0.3), colour('2F8A44', 0.3)
YELLOW, GOLD = colour('FFC928', 0.6), colour('FFC21A', 1)
PURPLE, PINK, SKY = colour('7A4BE0', 0.5), colour('FF7FB0', 0.5), colour('58BDF5', 0.5)
LEATHER, STRAW, STRAW_SHADE = colour('8A5430', 0.3), colour('F3CF7C', 0.15), colour('D9A648', 0.15)
AT_HAT = place(0, 0.03, 1.34, rx=-12)

SKINS = {'fair': ('FFD2A8', 'FF8F80'), 'tan': ('E9AE7C', 'E8735E'), 'brown': ('A8683F', 'C2553F'), 'dark': ('7B4A2E', 'A8483A')}


def features(skin, iris, brow, **more):
    """A face of that skin."""
    tone, blush = SKINS[skin]
    return Features(colour(tone, 0.25), colour(blush, 0.2), colour(iris, 0.9), colour(brow), **more)


def cap(mesh, cloth, band, badge):
    """A round cap with a peak."""
    mesh.add(lathe([(0.355, -0.01), (0.36, 0.07), (0.41, 0.13), (0.40, 0.18), (0.25, 0.22), (0, 0.23)], 24, capped=False), cloth, AT_HAT, 'Head')
    mesh.add(ring(0.362, 0.026, 24, 4, flat=2.2), band, AT_HAT @ place(z=0.045), 'Head', 0.9)
    peak = [(0.36 * sin(a), -0.36 * cos(a) - 0.12 * cos(a) ** 2, 0.005 - 0.05 * cos(a)) for a in [(-60 + 12 * i) * pi / 180 for i in range(11)]]
    mesh.add(tube(peak, 0.05, 6, 1, up=(0, 0, 1), flat=0.4), band, AT_HAT, 'Head', 0.9)
    mesh.add(extrude(star(0.07), 0.03, 0.01), badge, AT_HAT @ place(0, -0.40, 0.10, rx=-14), 'Head', 1)


def baker(mesh):
    """A tall soft hat, and an apron with a biscuit on it."""
    mesh.add(lathe([(0.355, -0.02), (0.36, 0.13)], 24, capped=False), WHITE, AT_HAT, 'Head')
    for i in range(7):
        angle = 2 * pi * i / 7
        mesh.add(blob((0.19, 0.19, 0.16), 4), WHITE, AT_HAT @ place(0.23 * cos(angle), 0.23 * sin(angle), 0.24), on_hat, 0.85)
    mesh.add(blob((0.26, 0.26, 0.17), 4), WHITE, AT_HAT @ place(z=0.31), on_hat, 0.9)
    mesh.add(blob((0.185, 0.05, 0.2), 5, 3), WHITE, place(0, -0.155, 0.60), on_trunk, 0.95)
    mesh.add(lathe([(0.075, 0), (0.075, 0.02), (0, 0.028)], 14), colour('E2A24E', 0.2), place(0, -0.205, 0.62, rx=88), on_trunk, 1)
    for x, z in ((0.03, 0.64), (-0.035, 0.63), (0.005, 0.59)):
        mesh.add(blob(0.013, 2), LEATHER, place(x, -0.233, z), on_trunk, 1)


def postie(mesh):
    """A cap with a star, and a bag of letters."""
    cap(mesh, BLUE, NAVY, GOLD)
    strap = [(-0.19, 0.02, 0.86), (-0.08, -0.165, 0.74), (0.10, -0.175, 0.60), (0.235, -0.04, 0.47)]
    mesh.add(tube(strap, 0.026, 4, 3, up=(0, 1, 0), flat=0.5, round_ends=False), LEATHER, bone=on_trunk)
    mesh.add(blob((0.085, 0.15, 0.13), 4, 3.6), LEATHER, place(0.285, 0.0, 0.42), 'Hips')
    for i, tilt in enumerate((-10, 8, 20)):
        mesh.add(blob((0.018, 0.10, 0.08), 3, 5), WHITE if i != 1 else PINK, place(0.27 + 0.02 * i, -0.01, 0.545, rx=tilt), 'Hips', 1)


def gardener(mesh):
    """A straw hat with a daisy, and a sprout in the pocket."""
    brim = [(0.30, 0.01), (0.46, -0.02), (0.58, -0.05), (0.58, -0.02), (0.46, 0.02), (0.35, 0.05)]
    mesh.add(lathe(brim, 28, capped=False), lambda point: mix(STRAW, STRAW_SHADE, (point.xy.length - 0.36) / 0.2), AT_HAT, on_brim, 0.8)
    mesh.add(lathe([(0.36, 0.02), (0.33, 0.17), (0.22, 0.23), (0, 0.245)], 24, capped=False), STRAW, AT_HAT, 'Head')
    mesh.add(ring(0.352, 0.028, 24, 4, flat=2), GREEN, AT_HAT @ place(z=0.07), 'Head', 0.9)
    daisy = AT_HAT @ place(0.20, -0.31, 0.10, rx=70, rz=32)
    for i in range(7):
        mesh.add(blob((0.035, 0.055, 0.018), 2), WHITE, daisy @ place(rz=360 * i / 7) @ place(y=0.065), 'Head', 1)
    mesh.add(blob((0.045, 0.045, 0.03), 2), YELLOW, daisy @ place(z=0.015), 'Head', 1)
    mesh.add(blob((0.12, 0.035, 0.08), 4, 3), DEEP_GREEN, place(0, -0.185, 0.60), on_trunk, 0.95)
    for x, turn in ((-0.03, 24), (0.03, -24)):
        mesh.add(blob((0.026, 0.014, 0.06), 2), colour('9BE040', 0.3), place(x, -0.205, 0.715, ry=-turn), on_trunk, 1)


def driver(mesh):
    """A cap with a gold band, two rows of buttons and a whistle."""
    cap(mesh, RED, GOLD, WHITE)
    for x in (-0.075, 0.075):
        for z in (0.76, 0.69, 0.62):
            mesh.add(blob((0.022, 0.012, 0.022), 2), GOLD, place(x, -0.17 - 0.02 * (0.76 - z) / 0.14, z), on_trunk, 1)
    for _, x in SIDES:
        mesh.add(blob((0.07, 0.06, 0.025), 3), GOLD, place(0.185 * x, 0, 0.845, ry=24 * x), 'Chest', 1)


def seller(mesh):
    """A top hat, and three balloons that bob above the back."""
    mesh.add(lathe([(0.28, 0.02), (0.45, 0.0), (0.46, 0.025), (0.30, 0.05), (0.27, 0.12), (0.285, 0.33), (0, 0.35)], 24, capped=False), PURPLE, AT_HAT, on_brim, 0.85)
    mesh.add(ring(0.278, 0.034, 24, 4, flat=2), YELLOW, AT_HAT @ place(z=0.10), 'Head', 0.9)
    for x, y, z, paint in ((-0.36, 0.40, 1.92, RED), (0.36, 0.42, 1.98, SKY), (0.02, 0.58, 2.22, YELLOW)):
        mesh.add(tube([(0, 0.2, 0.8), (x * 0.5, y, 1.3), (x, y, z - 0.2)], 0.008, 3, 3, round_ends=False), WHITE, bone='Pack', least_light=1)
        mesh.add(blob((0.19, 0.19, 0.23), 5), paint, place(x, y, z), 'Pack', 0.95)
        mesh.add(lathe([(0.035, -0.03), (0, 0.02)], 6), paint, place(x, y, z - 0.23), 'Pack', 0.9)


# The trade, the face, the hair, and the paints of trunk, collar, cuffs, trousers and boots.
FOLK = {
    'Baker': (baker, features('fair', '6B8E23', 'B8602A', mouth_width=0.105), colour('C8702E', 0.4), RED, WHITE, WHITE, DEEP_RED, LEATHER),
    'Postie': (postie, features('brown', '5A3A22', '3A2418', lashes=True), colour('3A2418', 0.4), BLUE, YELLOW, NAVY, NAVY, LEATHER),
    'Gardener': (gardener, features('tan', '2F8A44', 'E8E2D8', freckles=True), colour('EDE6DA', 0.3), YELLOW, CREAM, YELLOW, GREEN, DEEP_GREEN),
    'TramDriver': (driver, features('dark', '3A2418', '241812'), colour('241812', 0.4), RED, WHITE, GOLD, NAVY, NAVY),
    'BalloonSeller': (seller, features('fair', '3C9CE8', 'E0A030', lashes=True), colour('F2B840', 0.5), PINK, YELLOW, WHITE, PURPLE, RED),
}


def townsperson(name):
    """Dressed by the row of that name."""
    add_trade, face, hair, coat, collar, cuffs, trousers, boots = FOLK[name]
    mesh = hero_mesh()
    add_head(mesh, face)
    add_ears(mesh, face.skin)
    add_short_hair(mesh, hair, beside=84)
    add_locks(mesh, hair, [((-0.12, 0.25), (-0.05, 0.225), (0.03, 0.20), 0.036), ((0.0, 0.26), (0.07, 0.23), (0.14, 0.205), 0.034)])
    add_trunk(mesh, coat)
    add_belt(mesh, boots, GOLD)
    add_collar(mesh, collar, 0.045)
    add_trade(mesh)
    add_arms(mesh, coat, cuffs, face.skin)
    add_legs(mesh, trousers, boots, cuffs, boots)
    return figure(mesh, [])


for folk in FOLK:
    model(f'Townsfolk/{folk}')(lambda folk=folk: townsperson(folk))
