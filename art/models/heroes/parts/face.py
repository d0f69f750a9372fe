"""The head and every look of its face. Each look is a set of thin patches on a bone of its own, which clips scale away."""
from dataclasses import dataclass
from math import cos, hypot, pi, sin

from mathutils import Vector

from kit import blob, colour, mix, place, smoothstep, star, tube, with_gloss

from ..skeleton import EYE_X, EYE_Z, HEAD, HEAD_BOXINESS, HEAD_RADII, MOUTH_Z, ORIGINS, SIDES, on_face

WHITE = colour('FFFFFF', 0.9)
INK = colour('2A1B2E', 0.9)
THROAT = colour('8E2434', 0.4)
TONGUE = colour('FF7D7D', 0.4)
STAR = colour('FFD83A', 0.8)
DIZZY_STARS = 4


@dataclass(frozen=True)
class Features:
    """What makes one face differ from the next."""
    skin: tuple
    blush: tuple
    iris: tuple
    brow: tuple
    eye_height: float = 0.106
    brow_thickness: float = 0.013
    nose: float = 0.03
    mouth_width: float = 0.092
    lashes: bool = False
    freckles: bool = False
    toothy: bool = False


def add_head(mesh, features):
    """The head with all its looks, and the stars that circle it when dizzy."""
    def skin(point):
        return mix(features.skin, features.blush, 0.16 * smoothstep((-0.08 - point.z) / 0.25))

    points, faces = blob(HEAD_RADII, 10, HEAD_BOXINESS)
    uncovered = [face for face in faces if min(points[i].y for i in face) < 0.1]
    mesh.add((points, uncovered), skin, place(*HEAD), 'Head', least_light=0.84)
    if features.nose:
        nose = blob((features.nose, features.nose * 0.85, features.nose * 0.75), 3)
        rosy = with_gloss(mix(features.skin, features.blush, 0.55), 0.5)
        mesh.add(nose, rosy, place(*on_face(0, -0.066)), 'Head', 1, shades=False)
    for side, x in SIDES:
        _add_cheek(mesh, features, x)
        _add_open_eye(mesh, features, side, x)
        _add_drawn_eyes(mesh, features, side, x)
        brow = [on_face(across * x, z, 0.006) for across, z in ((0.075, 0.150), (0.130, 0.163), (0.185, 0.138))]
        radii = [features.brow_thickness * share for share in (0.8, 1, 0.6)]
        _paint(mesh, tube(brow, radii, 4, 2), features.brow, 'Brow' + side)
    _add_mouths(mesh, features)
    for i in range(DIZZY_STARS):
        orbit = place(*ORIGINS['Stars'], rz=360 * i / DIZZY_STARS) @ place(0, -0.52, 0.04 * (-1) ** i)
        mesh.add(_puffed_star(0.125), STAR, orbit, 'Stars', 1, shades=False)


def _puffed_star(radius):
    outline = [(x, 0, z) for x, z in star(radius)]
    count = len(outline)
    front = [(i, (i + 1) % count, count) for i in range(count)]
    back = [((i + 1) % count, i, count + 1) for i in range(count)]
    return outline + [(0, -radius * 0.4, 0), (0, radius * 0.4, 0)], front + back


def _paint(mesh, shape, paint, bone):
    mesh.add(shape, paint, bone=bone, least_light=1, shades=False)


def _oval(x, z, wide, high, lift, rings=1, sides=14):
    """A round patch that follows the face."""
    points = [on_face(x, z, lift)]
    for ring in range(1, rings + 1):
        for i in range(sides):
            angle = 2 * pi * i / sides
            points.append(on_face(x + cos(angle) * wide * ring / rings, z + sin(angle) * high * ring / rings, lift))
    faces = []
    for i in range(sides):
        following = (i + 1) % sides
        faces.append((0, 1 + i, 1 + following))
        faces += [(row + i, row + sides + i, row + sides + following, row + following)
                  for row in range(1, len(points) - sides, sides)]
    return points, faces


def _stroke(path, width, lift=0.008):
    """A drawn line through (x, z) points of the face, thinner at its ends."""
    path = [Vector(point) for point in path]
    points = []
    for i, point in enumerate(path):
        along = (path[min(i + 1, len(path) - 1)] - path[max(i - 1, 0)]).normalized()
        across = Vector((-along.y, along.x)) * width * (0.25 if i in (0, len(path) - 1) else 0.5)
        points += [on_face(*(point + across), lift), on_face(*(point - across), lift)]
    return points, [(i, i + 1, i + 3, i + 2) for i in range(0, len(points) - 2, 2)]


def _arc(x, z, wide, high, start=0.0, end=pi, steps=8):
    angles = (start + (end - start) * i / steps for i in range(steps + 1))
    return [(x + wide * cos(angle), z + high * sin(angle)) for angle in angles]


def _add_cheek(mesh, features, x):
    centre = on_face(0.212 * x, -0.112)

    def blush(point):
        return mix(features.blush, features.skin, 0.75 * smoothstep(hypot(point.x - centre.x, point.z - centre.z) / 0.03 - 0.7))

    mesh.add(_oval(0.212 * x, -0.112, 0.052, 0.036, 0.003, 2, 10), blush, bone='Head', least_light=0.9, shades=False)
    if features.freckles:
        for across, z in ((0.185, -0.118), (0.215, -0.100), (0.222, -0.130)):
            _paint(mesh, _oval(across * x, z, 0.007, 0.007, 0.006, sides=5), features.brow, 'Head')


def _add_open_eye(mesh, features, side, x):
    bone, middle, high = 'EyeOpen' + side, EYE_X * x, features.eye_height
    inner = middle - 0.010 * x

    def iris(point):
        return mix(features.iris, INK, smoothstep((point.z - HEAD.z - EYE_Z + high * 0.55) / high))

    _paint(mesh, _oval(middle, EYE_Z, 0.082, high, 0.005, 2, 18), WHITE, bone)
    _paint(mesh, _oval(inner, EYE_Z - 0.002, 0.063, high * 0.80, 0.010, 1, 18), INK, bone)
    _paint(mesh, _oval(inner, EYE_Z - 0.005, 0.053, high * 0.68, 0.012), iris, bone)
    _paint(mesh, _oval(inner, EYE_Z + 0.002, 0.033, high * 0.42, 0.014, sides=12), INK, bone)
    _paint(mesh, _oval(inner - 0.020, EYE_Z + high * 0.36, 0.022, 0.025, 0.017, sides=10), WHITE, bone)
    _paint(mesh, _oval(inner + 0.026, EYE_Z - high * 0.34, 0.010, 0.011, 0.017, sides=6), WHITE, bone)
    _paint(mesh, _stroke(_arc(middle, EYE_Z, 0.082, high, 0.1, pi - 0.1), 0.017 if features.lashes else 0.010), INK, bone)
    if features.lashes:
        for angle in (0.35, 0.75):
            lash = [(middle + x * 0.082 * cos(angle) * reach, EYE_Z + high * sin(angle) * reach) for reach in (0.98, 1.14, 1.32)]
            _paint(mesh, _stroke(lash, 0.016), INK, bone)


def _add_drawn_eyes(mesh, features, side, x):
    middle = EYE_X * x
    turns = [i / 20 for i in range(1, 21)]
    lines = {
        'Shut': [_arc(middle, EYE_Z - 0.005, 0.074, -0.036)],
        'Happy': [_arc(middle, EYE_Z - 0.025, 0.068, 0.068)],
        'Squeezed': [[(middle + x * reach, EYE_Z + up * (reach + 0.06) * 0.45) for reach in (-0.066, -0.05, 0.05, 0.064)]
                     for up in (1, -1)],
        'Swirl': [[(middle + 0.084 * t * cos(t * 12), EYE_Z + 0.084 * t * sin(t * 12)) for t in turns]],
    }
    for look, strokes in lines.items():
        for path in strokes:
            _paint(mesh, _stroke(path, 0.018 if look == 'Swirl' else 0.025, 0.011), INK, f'Eye{look}{side}')


def _crescent(wide, top, depth, lift, curl, cover=(0.0, 1.0)):
    """An open mouth, or the part of it between two shares of its depth."""
    points, columns = [], 10
    for i in range(columns + 1):
        across = -cos(pi * i / columns)
        lip = top + curl * across ** 2
        points += [on_face(wide * across, lip - depth * share * max(0, 1 - across ** 2) ** 0.55, lift) for share in cover]
    return points, [(i, i + 1, i + 3, i + 2) for i in range(0, 2 * columns, 2)]


def _add_mouths(mesh, features):
    wide, top = features.mouth_width, MOUTH_Z + 0.008
    _paint(mesh, _crescent(wide, top, 0.088, 0.008, 0.022), WHITE if features.toothy else THROAT, 'MouthLaugh')
    if features.toothy:
        _paint(mesh, _crescent(wide, top, 0.058, 0.008, 0.04), WHITE, 'MouthSmile')
        for across in (-0.5, 0, 0.5):
            gap = [(across * wide, top + 0.022 * across ** 2 - down) for down in (0, 0.04, 0.078)]
            _paint(mesh, _stroke(gap, 0.007, 0.011), features.skin, 'MouthLaugh')
    else:
        _paint(mesh, _crescent(wide * 0.80, top - 0.001, 0.020, 0.011, 0.014), WHITE, 'MouthLaugh')
        _paint(mesh, _oval(0, top - 0.064, wide * 0.48, 0.019, 0.011, sides=10), TONGUE, 'MouthLaugh')
        _paint(mesh, _stroke(_arc(0, top + 0.022, wide * 0.95, -0.058, 0.3, pi - 0.3), 0.017), THROAT, 'MouthSmile')
    _paint(mesh, _oval(0, MOUTH_Z - 0.024, 0.036, 0.044, 0.007, sides=12), WHITE if features.toothy else THROAT, 'MouthOh')
    _paint(mesh, _oval(0, MOUTH_Z - 0.047, 0.022, 0.014, 0.010, sides=8), TONGUE, 'MouthOh')
    _paint(mesh, _oval(0, MOUTH_Z - 0.018, wide * 0.92, 0.038, 0.008, sides=12), THROAT, 'MouthGrit')
    _paint(mesh, _oval(0, MOUTH_Z - 0.018, wide * 0.82, 0.029, 0.010, sides=12), WHITE, 'MouthGrit')
    bite = [(wide * across, MOUTH_Z - 0.018) for across in (-0.8, -0.3, 0.3, 0.8)]
    _paint(mesh, _stroke(bite, 0.006, 0.013), THROAT, 'MouthGrit')
