"""Trunk, limbs and scarf, bound to the shared skeleton."""
from mathutils import Vector

from kit import blob, lathe, place, pointing, ring, rounded_box, smoothstep, tube

from ..skeleton import BRIM_GIVE, ORIGINS, SIDES

TRUNK = [(0, 0.385), (0.12, 0.398), (0.185, 0.44), (0.21, 0.52), (0.208, 0.62), (0.20, 0.70), (0.185, 0.78), (0.15, 0.845),
         (0.08, 0.89)]
TRUNK_DEPTH = 0.86
SHOE = [(0.104, 0.04), (0.107, 0.075), (0.096, 0.118), (0.07, 0.15), (0.036, 0.167), (0, 0.172)]
SOLE = [(0, 0), (0.104, 0), (0.117, 0.012), (0.117, 0.034), (0.10, 0.048)]


def blend(value, stops):
    """Bone shares for a value along a chain of (value, bone) stops."""
    for (start, first), (end, second) in zip(stops, stops[1:]):
        if value <= end or second == stops[-1][1]:
            share = smoothstep((value - start) / (end - start))
            return {first: 1 - share, second: share}


def on_trunk(point):
    """The bone shares of anything worn on the trunk."""
    return blend(point.z, [(0.52, 'Hips'), (0.62, 'Spine'), (0.76, 'Chest')])


def on_scarf(point):
    """The bone shares of anything that trails from the neck."""
    return blend(point.y, [(0.10, 'Chest'), (0.21, 'Scarf1'), (0.38, 'Scarf2'), (0.56, 'Scarf3')])


def on_brim(point):
    """A brim sits firmly on the head, and gives at its edge."""
    share = BRIM_GIVE * smoothstep((point.xy.length - 0.36) / 0.09)
    return {'Head': 1 - share, 'Hat1': share}


def on_hat(point):
    """The bone shares of anything that wobbles on top of the head."""
    return blend(point.z, [(1.50, 'Head'), (1.66, 'Hat1'), (1.84, 'Hat2')])


def add_trunk(mesh, paint, profile=TRUNK, crisp=False):
    """The trunk, a little flatter than wide."""
    mesh.add(lathe(profile, 20), paint, place(scale=(1, TRUNK_DEPTH, 1)), on_trunk, crisp=crisp)


def add_belt(mesh, leather, buckle, radius=0.212, height=0.53):
    """A belt with a buckle in front."""
    mesh.add(ring((radius, radius * TRUNK_DEPTH), 0.018, 20, 4, flat=1.8), leather, place(z=height), on_trunk)
    mesh.add(rounded_box((0.085, 0.035, 0.066), 0.014), buckle, place(0, -radius * TRUNK_DEPTH - 0.014, height), on_trunk)


def add_collar(mesh, paint, thickness=0.05):
    """A roll of cloth round the neck."""
    mesh.add(ring((0.15, 0.142), thickness, 14, 6), paint, place(z=0.865, rx=6), 'Chest', least_light=0.8)


def scarf_path(reach=1.0, shift=(0, 0, 0)):
    """Points along the scarf's bones; reach stretches the free end."""
    first, second, third = (ORIGINS[f'Scarf{i}'] for i in (1, 2, 3))
    points = [first, second, third, third + (third - second) * reach]
    return [point + Vector(shift) * i for i, point in enumerate(points)]


def add_scarf(mesh, cloth, stripe, lining):
    """Two tails, the longer with a stripe near its end."""
    path = scarf_path(0.9)
    along = (path[3] - path[2]).normalized()

    def striped(point):
        return stripe if 0.06 < (point - path[2]).dot(along) < 0.125 else cloth

    long_tail = tube(path, [0.04, 0.07, 0.088, 0.094], 6, 3, flat=0.22, boxiness=2.6)
    mesh.add(long_tail, striped, bone=on_scarf, least_light=0.9, crisp=True)
    short_tail = tube(scarf_path(0.3, (0.045, -0.025, -0.02)), [0.03, 0.055, 0.066, 0.068], 6, 2, flat=0.22, boxiness=2.6)
    mesh.add(short_tail, lining, bone=on_scarf, least_light=0.9)


def add_arms(mesh, sleeve, cuff, hand, thickness=1.0):
    """Sleeves, cuffs and mitten hands."""
    for side, _ in SIDES:
        shoulder, elbow, wrist = (ORIGINS[bone + side] for bone in ('Arm', 'Forearm', 'Hand'))
        along = (wrist - shoulder).normalized()
        stops = [(-0.07, 'Chest'), (0.03, 'Arm' + side), (0.135, 'Arm' + side), (0.235, 'Forearm' + side)]
        radii = [radius * thickness for radius in (0.068, 0.074, 0.066, 0.060)]
        arm = tube([shoulder - along * 0.05, shoulder + along * 0.06, elbow, wrist], radii, 9, 2, up=(0, 1, 0), round_ends=False)
        mesh.add(arm, sleeve, bone=lambda point: blend((point - shoulder).dot(along), stops), least_light=0.8)
        at_wrist = pointing(wrist, along) @ place(scale=thickness ** 0.7)
        mesh.add(ring(0.062, 0.026, 12, 6), cuff, at_wrist @ place(z=-0.008), 'Hand' + side, 0.8)
        mesh.add(blob((0.080, 0.084, 0.090), 4, 2.3), hand, at_wrist @ place(z=0.078), 'Hand' + side, 0.8)
        mesh.add(blob((0.034, 0.036, 0.05), 2), hand, at_wrist @ place(0, -0.08, 0.07, rx=35), 'Hand' + side, 0.8)


def add_legs(mesh, trousers, boot, trim, sole, thickness=1.0):
    """Trouser legs and big round boots."""
    for side, x in SIDES:
        hip, knee, ankle = (ORIGINS[bone + side] for bone in ('Thigh', 'Shin', 'Foot'))
        stops = [(0.24, 'Shin' + side), (0.34, 'Thigh' + side), (0.42, 'Thigh' + side), (0.56, 'Hips')]
        radii = [radius * thickness for radius in (0.098, 0.088, 0.074)]
        leg = tube([hip + Vector((-0.012 * x, 0, 0.04)), knee, ankle], radii, 9, 3, up=(0, 1, 0), round_ends=False)
        mesh.add(leg, trousers, bone=lambda point: blend(point.z, stops), least_light=0.75)
        foot, shaft = 'Foot' + side, {'Foot' + side: 0.4, 'Shin' + side: 0.6}
        at_ankle = place(ankle.x, ankle.y, scale=(thickness ** 0.6, thickness ** 0.6, 1))
        mesh.add(lathe([(0.088, 0.07), (0.092, 0.13), (0.098, 0.19)], 12, capped=False), boot, at_ankle, shaft, 0.8)
        mesh.add(ring(0.088, 0.024, 12, 6), trim, at_ankle @ place(z=0.19), shaft, 0.8)
        at_shoe = at_ankle @ place(0.006 * x, -0.058, scale=(1, 1.5, 1))
        mesh.add(lathe(SHOE, 16, capped=False), boot, at_shoe, foot, 0.75)
        mesh.add(lathe(SOLE, 16, capped=False), sole, at_shoe, foot, 0.85)
