"""Collects coloured shapes into one mesh and bakes soft, tinted shade into its colours."""
from dataclasses import dataclass
from math import cos, sin, sqrt

from mathutils import Matrix, Vector
from mathutils.bvhtree import BVHTree

GOLDEN_ANGLE = 2.399963
RAY_COUNT = 40
RAY_LIFT = 0.012


@dataclass(frozen=True)
class Occlusion:
    """How creases darken: within which reach, down to which brightness, towards which tint, and above which ground height."""
    reach: float = 0.35
    darkest: float = 0.45
    tint: tuple = (0.10, 0.05, 0.22)
    ground: float = None


@dataclass
class Vertex:
    """A finished corner; weights maps bone names to shares, and a shader may know its mark."""
    position: Vector
    normal: Vector
    colour: tuple
    weights: dict
    least_light: float
    mark: int


class Mesh:
    """One draw call's worth of triangles. Pass occlusion=None for things that glow."""

    def __init__(self, occlusion=Occlusion()):
        self.occlusion = occlusion
        self.vertices = []
        self.triangles = []
        self.shading_triangles = []

    def add(self, shape, colour, at=Matrix(), bone=None, least_light=0.0, crisp=False, faceted=False, shades=True, mark=0):
        """Adds a shape at a placement.

        colour: a colour, or a function of the shape's own point. With crisp it is asked once a face, for sharp stripes.
        bone: a bone's name, a dictionary of shares, or a function of the placed point that gives one.
        least_light: the darkest that occlusion may make this shape; 1 leaves it alone.
        faceted: flat faces, for crystals and plain boxes.  shades: whether it darkens its neighbours.
        mark: a number by which a shader tells the shape from the others.
        """
        points, faces = shape
        points = [Vector(point) for point in points]
        placed = [at @ point for point in points]
        if at.determinant() < 0:
            faces = [face[::-1] for face in faces]
        face_normals = [_area_normal([placed[i] for i in face]) for face in faces]
        normals = _smooth_normals(len(points), faces, face_normals)
        paint = colour if callable(colour) else lambda point: colour
        known = {}
        for number, (face, face_normal) in enumerate(zip(faces, face_normals)):
            if face_normal.length < 1e-10:
                continue
            face_colour = paint(sum((points[i] for i in face), Vector()) / len(face)) if crisp else None
            corners = []
            for i in face:
                key = (i, face_colour, number if faceted else None)
                if key not in known:
                    known[key] = len(self.vertices)
                    normal = (face_normal if faceted or normals[i].length == 0 else normals[i]).normalized()
                    weights = _weights(bone, placed[i])
                    self.vertices.append(Vertex(placed[i], normal, face_colour or paint(points[i]), weights, least_light, mark))
                corners.append(known[key])
            fan = [(corners[0], b, c) for b, c in zip(corners[1:], corners[2:])]
            self.triangles += fan
            if shades:
                self.shading_triangles += fan
        return self

    def baked_colours(self):
        """Each vertex's colour, darkened by what stands near it."""
        if self.occlusion is None:
            return [vertex.colour for vertex in self.vertices]
        points, faces = [vertex.position for vertex in self.vertices], list(self.shading_triangles)
        if self.occlusion.ground is not None:
            faces.append(tuple(range(len(points), len(points) + 4)))
            points += [Vector((x * 200, y * 200, self.occlusion.ground)) for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
        tree = BVHTree.FromPolygons(points, faces)
        rays = _hemisphere()
        return [self._shade(vertex, tree, rays) for vertex in self.vertices]

    def _shade(self, vertex, tree, rays):
        if vertex.least_light >= 1:
            return vertex.colour
        reach, darkest = self.occlusion.reach, self.occlusion.darkest
        turn = Vector((0, 0, 1)).rotation_difference(vertex.normal)
        origin = vertex.position + vertex.normal * RAY_LIFT
        distances = (tree.ray_cast(origin, turn @ ray, reach)[3] for ray in rays)
        blocked = sum(1 - 0.6 * distance / reach for distance in distances if distance is not None) / len(rays)
        light = max(vertex.least_light, 1 - (1 - darkest) * blocked)
        shaded = (channel * (light + (1 - light) * tint) for channel, tint in zip(vertex.colour, self.occlusion.tint))
        return (*shaded, vertex.colour[3])


def _hemisphere():
    rays = []
    for i in range(RAY_COUNT):
        spread = (i + 0.5) / RAY_COUNT
        rays.append(Vector((sqrt(spread) * cos(i * GOLDEN_ANGLE), sqrt(spread) * sin(i * GOLDEN_ANGLE), sqrt(1 - spread))))
    return rays


def _area_normal(corners):
    return sum(((b - corners[0]).cross(c - corners[0]) for b, c in zip(corners[1:], corners[2:])), Vector())


def _smooth_normals(count, faces, face_normals):
    """Large faces count for more than their area, so that flat sides stay flat and the bevels do the bending."""
    normals = [Vector() for _ in range(count)]
    for face, normal in zip(faces, face_normals):
        for i in face:
            normals[i] += normal * sqrt(normal.length) * 1e4
    return normals


def _weights(bone, point):
    shares = bone(point) if callable(bone) else bone
    return {shares: 1.0} if isinstance(shares, str) else shares or {}
