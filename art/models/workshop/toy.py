"""Puts a toy together from simple pieces, once in full and once plainly for the distance."""
from contextlib import contextmanager
from math import acos, ceil, cos, pi, sin

from mathutils import Matrix, Quaternion, Vector

from kit import Clip, Mesh, Model, Node, Occlusion, blob, extrude, lathe, model, place, pointing, ring, rounded_box, tube

from . import catalogue, forms

FACING = (90, 0, 0)
SIDEWAYS = (0, 90, 0)
ORIGIN = (0, 0, 0)
TOWARDS_RUNNER = Matrix.Diagonal((-1, -1, 1, 1))
LONGEST_PIECE = 2.8
FAR_FROM_TRIANGLES = 550
MOVING_FAR_FROM_TRIANGLES = 1500
SMALLEST_FAR_SHARE = 0.075
LARGEST_FAR_SHARE = 0.7
CORNER = 0.012
MOST_SIDES = 24
HOUSE_SIZE = 13
ACTIVE_SECONDS = 0.45
CLIP_SAMPLES = 25


class Toy:
    """Every piece takes its form, a position, a paint and optionally turn=(x, y, z) in degrees and light=, its least brightness."""

    def __init__(self, name, occlusion, smallest=0.0):
        self.root = Node(name, Mesh(occlusion))
        self.near = smallest == 0
        self.motions = []
        self.finer = 0  # adds detail to all that is round: for what is small on the road and fills a screen elsewhere
        self._occlusion = occlusion
        self._smallest = smallest
        self._node = self.root
        self._glow = Node('Glow' if self.near else 'GlowFar', Mesh(None))
        self._frame = TOWARDS_RUNNER
        self._wall = None
        self._mark = 0

    @property
    def has_parts(self):
        """Whether anything can move. The plain version of such a toy has moving parts of its own, so only heavy ones get it."""
        return any(child is not self._glow for child in self.root.children)

    @contextmanager
    def glowing(self, glows=True):
        """Pieces added inside shine by themselves. Not for use inside a part."""
        outer = self._node
        if glows:
            self._node = self._glow
            if not any(child is self._glow for child in self.root.children):
                self.root.children.append(self._glow)
        yield
        self._node = outer

    @contextmanager
    def moved(self, x=0, y=0, z=0, **turn_and_scale):
        """Pieces added inside are placed in this frame."""
        outer = self._frame
        self._frame = outer @ place(x, y, z, **turn_and_scale)
        yield
        self._frame = outer

    @contextmanager
    def wrapped(self, radius):
        """Stickers added inside bend round an upright wall of that radius, which they touch at the front."""
        self._wall = self._frame, radius
        yield
        self._wall = None

    @contextmanager
    def marked(self, mark):
        """Pieces added inside bear a number by which a shader knows them."""
        outer, self._mark = self._mark, mark
        yield
        self._mark = outer

    @contextmanager
    def whole(self):
        """Pieces added inside stay in the plain version, however small they are: an animal without ears is none."""
        outer, self._smallest = self._smallest, 0
        yield
        self._smallest = outer

    @contextmanager
    def part(self, name, pivot=ORIGIN, *motions):
        """Pieces added inside go into a child node, and are placed from its pivot."""
        parent, outer = self._node, self._frame
        name = name if self.near else name + 'Far'
        self._node = Node(name, Mesh(Occlusion(self._occlusion.reach, 0.6)), tuple(outer @ Vector(pivot)))
        self._frame = outer.to_3x3().to_4x4()
        parent.children.append(self._node)
        self.motions += [(self._node, motion) for motion in motions]
        yield
        self._node, self._frame = parent, outer

    def add(self, shape, at, paint, turn=ORIGIN, light=0.62, faceted=False, shades=True):
        """Any shape of the kit. Small pieces other than stickers are left out of the plain version."""
        placement = self._frame @ place(*at, *turn)
        if self._wall:
            wall, radius = self._wall
            shape, placement = (_bent(shape[0], wall.inverted() @ placement, radius), shape[1]), wall
        is_sticker = not shades
        if self.near or is_sticker or max(catalogue.extents(placement @ Vector(point) for point in shape[0])) >= self._smallest:
            self._node.mesh.add(shape, paint, placement, least_light=light, crisp=hasattr(paint, 'crisp'),
                                faceted=faceted, shades=shades, mark=self._mark)

    def box(self, size, at, paint, bevel=0.08, light=0.78, **options):
        """A box with softened edges."""
        if self.near:
            self.add(forms.bevelled_box(size, bevel, LONGEST_PIECE), at, paint, light=light, **options)
        else:
            self.block(size, at, paint, **options)

    def block(self, size, at, paint, light=0.85, **options):
        """A plain box, for slats and bars."""
        self.add(rounded_box(size, detail=0), at, paint, light=light, faceted=True, **options)

    def body(self, size, at, paint, radius=0.15, cuts=3, **options):
        """A large rounded box, divided so that shade can gather on it."""
        if self.near:
            self.add(rounded_box(size, radius, 1, cuts), at, paint, light=0.76, **options)
        else:
            self.block(size, at, paint, **options)

    def ball(self, radius, at, paint, detail=2, boxiness=2.0, **options):
        """A ball with one radius or three."""
        self.add(blob(radius, detail + self.finer if self.near else min(detail, 2), boxiness), at, paint, **options)

    def turned(self, profile, at, paint, sides=12, **options):
        """A profile of (radius, z) from bottom to top, turned on the lathe."""
        is_crisp = hasattr(paint, 'crisp')
        if self.near and not is_crisp and not options.get('faceted'):
            sides = _without_corners(sides + 8 * self.finer, max(radius for radius, _ in profile))
        self.add(lathe(profile, sides if self.near or is_crisp else min(sides, max(6, sides // 2))), at, paint, **options)

    def drum(self, radius, height, at, paint, sides=12, bevel=0.06, light=0.78, **options):
        """A cylinder with softened rims, placed by its middle."""
        half, bevel = height / 2, min(bevel, height * 0.45)
        profile = [(radius - bevel, -half), (radius, bevel - half), (radius, half - bevel), (radius - bevel, half)]
        self.turned(profile if self.near else [(radius, -half), (radius, half)], at, paint, sides, light=light, **options)

    def rod(self, start, end, radius, paint, sides=6, light=0.8):
        """A straight round bar."""
        length = (Vector(end) - Vector(start)).length
        points, faces = lathe([(radius, 0), (radius, length)], sides if self.near else 4)
        aim = pointing(start, Vector(end) - Vector(start))
        self.add(([aim @ point for point in points], faces), ORIGIN, paint, light=light)

    def pipe(self, path, radius, paint, sides=6, steps=2, light=0.7, **options):
        """A smooth tube through the path; further options are those of the kit's tube."""
        self.add(tube(path, radius, sides if self.near else 4, steps if self.near else 1, **options), ORIGIN, paint, light=light)

    def hoop(self, radius, thickness, at, paint, steps=16, sides=6, **options):
        """A ring round the upright axis."""
        if self.near and not hasattr(paint, 'crisp'):
            steps = _without_corners(steps + 8 * self.finer, max(radius) if isinstance(radius, tuple) else radius)
        self.add(ring(radius, thickness, steps, sides if self.near else 3), at, paint, **options)

    def plate(self, outline, depth, at, paint, bevel=0.05, light=0.85, **options):
        """An upright bevelled plate whose middle sees all of its outline."""
        if self.near:
            self.add(extrude(forms.counter_clockwise(self._rounded(outline)), depth, bevel), at, paint, light=light, **options)
        else:
            self.slab(outline, depth, at, paint, **options)

    def slab(self, outline, depth, at, paint, light=0.85, **options):
        """An upright sharp-edged plate of any outline."""
        self.add(forms.prism(self._rounded(outline), depth), at, paint, light=light, faceted=True, **options)

    def cushion(self, outline, depth, at, paint, rings=3, **options):
        """An upright puffed-up plate."""
        self.add(forms.cushion(outline, depth, rings if self.near else 1), at, paint, **options)

    def patch(self, outline, at, paint, **options):
        """A sticker that looks to the front."""
        self.add(forms.flat(self._rounded(outline)), at, paint, light=1, shades=False, **options)

    def _rounded(self, outline):
        """From nearby one would count the corners of a door's arch, an eye or a round window."""
        return forms.rounded(outline, CORNER / self._frame.median_scale) if self.near else outline


def _bent(points, placement, radius):
    """The points, placed and then taken round a wall whose front is at the origin."""
    placed = [placement @ Vector(point) for point in points]
    return [Vector(((radius - y) * sin(x / radius), radius - (radius - y) * cos(x / radius), z)) for x, y, z in placed]


def _without_corners(sides, radius):
    """What is round needs the more sides the wider it is; what has few is meant to have corners."""
    return max(sides, min(MOST_SIDES, ceil(pi / acos(1 - CORNER / radius)))) if sides >= 12 and radius > CORNER else sides


def toy_model(path, *arguments, reach=0.7, grounded=True, tint=Occlusion().tint, loop=2.0, far=True):
    """Registers maker(toy, *arguments) as a model; its docstring goes into the catalogue.

    reach is how far shade spreads from creases, loop the seconds of the clip "idle".
    far=False makes no plain version: for what is always seen from the same distance.
    """
    occlusion = Occlusion(reach, 0.45, tint, 0 if grounded else None)

    def register(maker):
        @model(path)
        def make():
            toy = Toy(path.split('/')[-1], occlusion)
            maker(toy, *arguments)
            if far and catalogue.triangles(toy.root) > (MOVING_FAR_FROM_TRIANGLES if toy.has_parts else FAR_FROM_TRIANGLES):
                width, length, height = catalogue.extents(catalogue.points(toy.root))
                size = min(max(width, length, height), 2 * height, HOUSE_SIZE)
                plain = Toy('Far', occlusion, size * SMALLEST_FAR_SHARE)
                maker(plain, *arguments)
                if catalogue.triangles(plain.root) < catalogue.triangles(toy.root) * LARGEST_FAR_SHARE:
                    toy.root.children.append(plain.root)
                    toy.motions += plain.motions
            for node in toy.root.walk():
                node.mesh = node.mesh if node.mesh.triangles else None
            made = Model([toy.root], clips=_clips(toy.motions, loop), scale=1)
            catalogue.record(path, made, maker.__doc__.splitlines()[0])
            return made
        return maker
    return register


def _clips(motions, loop):
    tracks = {}
    for node, motion in motions:
        values = [motion.value(i / (CLIP_SAMPLES - 1)) for i in range(CLIP_SAMPLES)]
        if motion.track == 'rotation':
            samples = [Quaternion((turn.w, -turn.x, -turn.y, turn.z)) for turn in values]
        else:
            samples = [Vector(node.at) + TOWARDS_RUNNER @ shift for shift in values]
        tracks.setdefault(motion.clip, {})[node.name, motion.track] = samples
    return [Clip(name, loop if name == 'idle' else ACTIVE_SECONDS, tracks[name]) for name in sorted(tracks)]
