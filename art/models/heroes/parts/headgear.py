"""Helmets, hoods and hair: shells round the head that leave the face open."""
from dataclasses import dataclass
from math import cos, hypot, pi, radians, sin

from mathutils import Vector

from kit import blob, mix, place, tube

from ..skeleton import HEAD, HEAD_RADII, SIDES, on_face


@dataclass(frozen=True)
class Shell:
    """A ball round the head with an opening for the face, given in degrees from straight ahead."""
    radius: float = 0.385
    above: float = 48
    beside: float = 66
    below: float = 76
    around: int = 28
    rings: int = 8

    def point(self, around, back, lift=0.0):
        """around: radians from the hero's left, over the top; back: degrees from straight ahead."""
        back = radians(back)
        return HEAD + Vector((sin(back) * cos(around) * 1.03, -cos(back), sin(back) * sin(around))) * (self.radius + lift)

    def opening(self, around):
        """How far back the edge lies in that direction."""
        return 1 / hypot(cos(around) / self.beside, sin(around) / (self.above if sin(around) > 0 else self.below))

    def add(self, mesh, paint, lining, rim=None, rim_thickness=0.026):
        """The shell, the lining that closes the gap to the face, and a rim if it has a colour."""
        angles = [2 * pi * i / self.around for i in range(self.around)]
        rows = [[self.point(a, self.opening(a) + (180 - self.opening(a)) * ring / self.rings) for a in angles]
                for ring in range(self.rings)]
        points, faces = _bridge(rows)
        last = len(points) - self.around
        faces += [(last + i, len(points), last + (i + 1) % self.around) for i in range(self.around)]
        mesh.add((points + [self.point(0, 180)], faces), paint, bone='Head')
        inside = [self.point(a, self.opening(a) + 4, min(HEAD_RADII) - 0.01 - self.radius) for a in angles]
        mesh.add(_bridge([inside, rows[0]]), lining, bone='Head', least_light=0.8)
        if rim:
            mesh.add(tube(rows[0], rim_thickness, 6, closed=True, up=(0, 1, 0)), rim, bone='Head', least_light=0.85)


def shaded(top, bottom):
    """A paint that darkens towards the neck."""
    return lambda point: mix(top, bottom, (HEAD.z + 0.1 - point.z) / 0.45)


def add_short_hair(mesh, paint, beside):
    """Hair from the forehead to the nape, ending at the sides so many degrees back from straight ahead."""
    shell = Shell(radius=0.362, above=52, beside=beside, below=136, around=24, rings=6)
    shell.add(mesh, paint, paint)
    angles = [pi * i / 12 for i in range(-1, 14)]
    hairline = tube([shell.point(angle, shell.opening(angle), -0.01) for angle in angles], 0.026, 6, 1, up=(0, 1, 0))
    mesh.add(hairline, paint, bone='Head', least_light=0.85)


def add_locks(mesh, paint, locks, lift=0.012):
    """Hair on the forehead: each lock is three (x, z) points of the face and a thickness."""
    for *path, thickness in locks:
        points = [on_face(x, z, lift) for x, z in path]
        lock = tube(points, [thickness, thickness * 0.95, thickness * 0.3], 6, 2, up=(0, 1, 0), flat=0.65)
        mesh.add(lock, paint, bone='Head', least_light=0.85, shades=False)


def add_ears(mesh, skin):
    """Round ears, for heads that no helmet covers."""
    for _, x in SIDES:
        mesh.add(blob((0.055, 0.036, 0.066), 3), skin, place(0.37 * x, -0.07, HEAD.z - 0.05, rz=-20 * x), 'Head', 0.85)


def _bridge(rows):
    count = len(rows[0])
    faces = [(start + i, start + count + i, start + count + (i + 1) % count, start + (i + 1) % count)
             for start in range(0, (len(rows) - 1) * count, count) for i in range(count)]
    return [point for row in rows for point in row], faces
