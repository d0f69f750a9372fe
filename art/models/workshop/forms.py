"""Outlines of (x, z), rows of positions, and thrifty shapes that the kit lacks."""
from math import cos, pi, radians, sin, tan

from mathutils import Vector
from mathutils.geometry import tessellate_polygon

ARC_TURN = radians(46)
ARC_EVENNESS = 1.7


def spread(count, width):
    """(number, position) of the middles of equal cells across a width that is centred on 0."""
    return [(i, width * ((i + 0.5) / count - 0.5)) for i in range(count)]


def around(count, start=0.0):
    """(number, degrees) of equal steps round a circle."""
    return [(i, start + 360 * i / count) for i in range(count)]


def arc(radius, start, end, steps):
    """Points on a circle, or on an ellipse of two radii, from one angle to another in degrees."""
    wide, high = radius if isinstance(radius, tuple) else (radius, radius)
    angles = (radians(start + (end - start) * i / steps) for i in range(steps + 1))
    return [(wide * cos(angle), high * sin(angle)) for angle in angles]


def circle(radius, steps=12):
    """The outline of a circle or an ellipse."""
    return arc(radius, 0, 360, steps)[:-1]


def rectangle(width, height, corner=0.0):
    """The outline of a rectangle, with rounded corners if a radius is given."""
    outline = []
    for quarter, (x, z) in enumerate(((1, 1), (-1, 1), (-1, -1), (1, -1))):
        bend = arc(corner, quarter * 90, quarter * 90 + 90, 2) if corner else [(0, 0)]
        outline += [(x * (width / 2 - corner) + dx, z * (height / 2 - corner) + dz) for dx, dz in bend]
    return outline


def rounded(outline, corner):
    """The outline with twice the points on its arcs, as often as one of their corners would stand out by more than that."""
    corners = [Vector(point) for point in outline]
    count = len(corners)
    edges = [corners[(i + 1) % count] - corners[i] for i in range(count)]
    turns = [edges[i - 1].angle_signed(edges[i], 0) for i in range(count)]
    made = []
    for i, edge in enumerate(edges):
        made.append(corners[i])
        bends = turns[i], turns[(i + 1) % count]
        turn = max(bends, key=abs)
        neighbours = min(edges[i - 1].length, edges[(i + 1) % count].length)
        is_arc = bends[0] * bends[1] > 0 and abs(turn) < ARC_TURN and edge.length < ARC_EVENNESS * neighbours
        rise = edge.length / 2 * tan(turn / 4)
        if is_arc and abs(rise) > corner:
            made.append(corners[i] + edge / 2 + Vector((-edge.y, edge.x)).normalized() * rise)
    return [tuple(point) for point in made] if len(made) == count else rounded(made, corner)


def chevron(width):
    """The outline of a chevron that points down."""
    return [(x * width / 2, z * width / 2) for x, z in ((-1, 0.85), (-1, 0.05), (0, -0.85), (1, 0.05), (1, 0.85), (0, -0.05))]


def heart(radius, steps=24):
    """The outline of a heart."""
    angles = (2 * pi * i / steps for i in range(steps))
    return [(radius * sin(a) * abs(sin(a)) ** 1.2, radius * (13 * cos(a) - 4 * cos(2 * a) - 2 * cos(3 * a) + 1) / 16)
            for a in angles]


def loft(loops):
    """A closed skin over loops of equally many points; points that coincide are merged."""
    numbers = {}
    rows = [[numbers.setdefault(tuple(round(c, 5) for c in point), len(numbers)) for point in loop] for loop in loops]
    faces = [rows[0][::-1], rows[-1]]
    for lower, upper in zip(rows, rows[1:]):
        faces += [(lower[i - 1], lower[i], upper[i], upper[i - 1]) for i in range(len(lower))]
    faces = [face for face in (tuple(dict.fromkeys(face)) for face in faces) if len(face) >= 3]
    return _turned_outwards([Vector(point) for point in numbers], faces)


def bevelled_box(size, bevel, longest_piece):
    """A box with cut edges, 44 triangles; a long one is divided along Y so that it can bend with the road."""
    x, y, z = (extent / 2 for extent in size)
    bevel = min(bevel, 0.9 * min(x, y, z))

    def section(along, out):
        a, b = x - bevel, z - bevel
        corners = ((a + out, b), (a, b + out), (-a, b + out), (-a - out, b))
        return [(sign * across, along, sign * up) for sign in (1, -1) for across, up in corners]

    pieces = max(1, round(2 * y / longest_piece))
    middle = [section((y - bevel) * (2 * i / pieces - 1), bevel) for i in range(pieces + 1)]
    return loft([section(-y, 0), *middle, section(y, 0)])


def cushion(outline, depth, rings):
    """A puffed-up plate; the origin must see all of the outline."""
    angles = [pi * i / (2 * rings) for i in range(2 * rings + 1)]
    return loft([[(x * sin(a) ** 0.6, cos(a) * depth / 2, z * sin(a) ** 0.6) for x, z in outline] for a in angles])


def flat(outline):
    """One side only of any outline, looking to the front."""
    points = [Vector((x, 0, z)) for x, z in outline]
    faces = tessellate_polygon([points])
    return points, [(a, b, c) if (points[b] - points[a]).cross(points[c] - points[a]).y < 0 else (c, b, a) for a, b, c in faces]


def prism(outline, depth):
    """Any outline, drawn out along Y with sharp edges."""
    outline, count = counter_clockwise(outline), len(outline)
    points = [Vector((x, y, z)) for y in (-depth / 2, depth / 2) for x, z in outline]
    front = flat(outline)[1]
    back = [tuple(i + count for i in face[::-1]) for face in front]
    return points, front + back + [(i, (i - 1) % count, (i - 1) % count + count, i + count) for i in range(count)]


def counter_clockwise(outline):
    """The outline, reversed if it ran the other way."""
    area = sum(ax * bz - bx * az for (ax, az), (bx, bz) in zip(outline, [*outline[1:], outline[0]]))
    return list(outline if area > 0 else outline[::-1])


def _turned_outwards(points, faces):
    volume = sum(points[face[0]].dot(points[b].cross(points[c])) for face in faces for b, c in zip(face[1:], face[2:]))
    return points, faces if volume > 0 else [face[::-1] for face in faces]
