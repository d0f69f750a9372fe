"""Shapes are pairs of (points, faces); faces list point indexes counter-clockwise as seen from outside."""
from math import cos, pi, radians, sin, tan

from mathutils import Matrix, Vector

MOST_TWIST = cos(radians(40))


def place(x=0, y=0, z=0, rx=0, ry=0, rz=0, scale=1):
    """A placement: scaled (one factor or three), turned about X, then Y, then Z in degrees, and moved."""
    turn = Matrix.Rotation(radians(rz), 4, 'Z') @ Matrix.Rotation(radians(ry), 4, 'Y') @ Matrix.Rotation(radians(rx), 4, 'X')
    return Matrix.Translation((x, y, z)) @ turn @ Matrix.Diagonal((*_triple(scale), 1))


def pointing(origin, direction):
    """A placement at origin whose Z axis points along direction."""
    return Matrix.Translation(origin) @ Vector((0, 0, 1)).rotation_difference(Vector(direction)).to_matrix().to_4x4()


def warp(shape, move):
    """The shape with every point passed through move."""
    points, faces = shape
    return [move(Vector(point)) for point in points], faces


def blob(radius=1, detail=4, boxiness=2.0):
    """A ball of 12 x detail^2 triangles with one radius or three; boxiness 2 is an ellipsoid, 4 a soft box, 8 nearly a box."""
    radii = _triple(radius)

    def surface(cell):
        direction = Vector([tan(c / detail * pi / 4) for c in cell])
        length = sum(abs(c) ** boxiness for c in direction) ** (1 / boxiness)
        return Vector([c / length * r for c, r in zip(direction, radii)])

    return _cube_grid(range(-detail, detail + 1, 2), surface)


def rounded_box(size, radius=0.05, detail=1, cuts=1):
    """A box of the given full extents with rounded edges; detail 0 is a plain box of 12 triangles.

    Large flat faces need cuts, or the occlusion of their corners darkens all of them.
    """
    halves = [extent / 2 for extent in size]
    radius = min(radius, *halves)
    steps = [-1 - i for i in range(detail, 0, -1)] + [-1 + 2 * i / cuts for i in range(cuts + 1)] + list(range(2, detail + 2))

    def surface(cell):
        if detail == 0:
            return Vector([c * half for c, half in zip(cell, halves)])
        inner = Vector([max(-1, min(1, c)) * (half - radius) for c, half in zip(cell, halves)])
        outward = Vector([tan((c - max(-1, min(1, c))) / detail * pi / 4) for c in cell])
        return inner + outward.normalized() * radius

    return _cube_grid(steps, surface)


def lathe(profile, sides=16, capped=True):
    """Turns a profile of (radius, z), listed from bottom to top, round the Z axis."""
    points, rows = [], []
    for radius, z in profile:
        first = len(points)
        if radius < 1e-4:
            points.append(Vector((0, 0, z)))
            rows.append([first] * sides)
        else:
            points += [Vector((radius * cos(2 * pi * i / sides), radius * sin(2 * pi * i / sides), z)) for i in range(sides)]
            rows.append(list(range(first, first + sides)))
    faces = _skin_rows(rows)
    if capped:
        faces += [tuple(row) for row in (rows[0][::-1], rows[-1]) if row[0] != row[1]]
    return points, faces


def spline(points, steps):
    """A Catmull-Rom curve through the points, with the given number of steps between each two."""
    points = [Vector(point) for point in points]
    curve = []
    for i in range(len(points) - 1):
        a, b, c, d = points[max(i - 1, 0)], points[i], points[i + 1], points[min(i + 2, len(points) - 1)]
        for step in range(steps):
            t = step / steps
            curve.append(0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t ** 2 + (3 * b - a - 3 * c + d) * t ** 3))
    return curve + [points[-1]]


def tube(path, radius, sides=8, steps=2, closed=False, up=(0, 0, 1), flat=1.0, round_ends=True, boxiness=2.0):
    """A smooth tube through the path, with one radius or one for each point; flat below 1 makes a ribbon, thin along up.

    A closed tube takes its path as it is; an open one is smoothed with the given steps. Where the path passes up itself,
    the tube goes on as before: turned round at once, it would shrink to a point there.
    """
    radii = list(radius) if isinstance(radius, (list, tuple)) else [radius] * len(path)
    centres = [Vector(point) for point in path]
    if not closed:
        centres = spline(centres, steps)
        radii = [point.x for point in spline([(r, 0) for r in radii], steps)]
    if round_ends and not closed:
        reach = min(1, flat * 1.5)
        start = (centres[0] - centres[1]).normalized() * radii[0] * reach
        end = (centres[-1] - centres[-2]).normalized() * radii[-1] * reach
        centres = [centres[0] + start, centres[0] + start * 0.7, *centres, centres[-1] + end * 0.7, centres[-1] + end]
        radii = [0, radii[0] * 0.7, *radii, radii[-1] * 0.7, 0]

    points, rows, count, last = [], [], len(centres), None
    for i, (centre, size) in enumerate(zip(centres, radii)):
        first = len(points)
        if size == 0:
            points.append(centre)
            rows.append([first] * sides)
            continue
        before, after = (i - 1, (i + 1) % count) if closed else (max(i - 1, 0), min(i + 1, count - 1))
        along = (centres[after] - centres[before]).normalized()
        across = along.cross(Vector(up))
        across = (across if across.length > 1e-3 else along.cross(Vector((0, 1, 0)))).normalized()
        carried = (last - along * last.dot(along)).normalized() if last else across
        if carried.length > 0 and across.dot(carried) < MOST_TWIST:
            across = carried
        last = across
        for side in range(sides):
            x, y = cos(2 * pi * side / sides), sin(2 * pi * side / sides)
            length = (abs(x) ** boxiness + abs(y) ** boxiness) ** (1 / boxiness)
            points.append(centre + (across * x + along.cross(across) * y * flat) * size / length)
        rows.append(list(range(first, first + sides)))
    return points, _skin_rows(rows + rows[:1] if closed else rows)


def ring(radius, thickness, steps=16, sides=6, flat=1.0):
    """A ring round the Z axis with one radius or two (along X and Y)."""
    wide, deep = radius if isinstance(radius, tuple) else (radius, radius)
    path = [(wide * cos(2 * pi * i / steps), deep * sin(2 * pi * i / steps), 0) for i in range(steps)]
    return tube(path, thickness, sides, closed=True, flat=flat)


def extrude(outline, depth, bevel=0.02):
    """A bevelled plate from an outline of (x, z), counter-clockwise from the front; its middle must see all of the outline."""
    corners = [Vector(corner) for corner in outline]
    count = len(corners)
    middle = sum(corners, Vector((0, 0))) / count
    points, rows = [Vector((middle.x, depth / 2, middle.y))], [[0] * count]
    for y, inset in ((depth / 2, bevel), (depth / 2 - bevel, 0), (bevel - depth / 2, 0), (-depth / 2, bevel)):
        rows.append(list(range(len(points), len(points) + count)))
        for corner in corners:
            x, z = corner - (corner - middle).normalized() * inset
            points.append(Vector((x, y, z)))
    rows.append([len(points)] * count)
    points.append(Vector((middle.x, -depth / 2, middle.y)))
    return points, _skin_rows(rows)


def star(radius, inner_radius=None, tips=5, turn=90):
    """The outline of a star, for extrude."""
    radii = (radius, inner_radius or radius * 0.52)
    angles = [radians(turn) + pi * i / tips for i in range(2 * tips)]
    return [(radii[i % 2] * cos(angle), radii[i % 2] * sin(angle)) for i, angle in enumerate(angles)]


def _triple(value):
    return tuple(value) if isinstance(value, (tuple, list)) else (value,) * 3


def _skin_rows(rows):
    """Faces between successive loops of point indexes; a loop that repeats one index is a tip."""
    faces = []
    for lower, upper in zip(rows, rows[1:]):
        for i in range(len(lower)):
            following = (i + 1) % len(lower)
            face = tuple(dict.fromkeys((lower[i], lower[following], upper[following], upper[i])))
            if len(face) >= 3:
                faces.append(face)
    return faces


def _cube_grid(steps, surface):
    """The six sides of a cube, divided at the steps, with each grid cell's corner moved to surface(corner)."""
    steps, indexes, faces = list(steps), {}, []
    for axis in range(3):
        for level in (steps[0], steps[-1]):
            for i in range(len(steps) - 1):
                for j in range(len(steps) - 1):
                    face = []
                    for di, dj in ((0, 0), (1, 0), (1, 1), (0, 1)):
                        cell = [level] * 3
                        cell[(axis + 1) % 3], cell[(axis + 2) % 3] = steps[i + di], steps[j + dj]
                        face.append(indexes.setdefault(tuple(cell), len(indexes)))
                    faces.append(tuple(face if level > 0 else reversed(face)))
    return [surface(cell) for cell in indexes], faces
