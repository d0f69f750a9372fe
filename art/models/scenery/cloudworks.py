"""Cloud Works: boilers, propellers and pipes that stand on clouds, and the machine that makes them."""
from kit import colour, star
from workshop import FACING, arc, around, bob, circle, spin, spread, swing, toy_model, travel
from workshop import palette as paint
from workshop.trimmings import cane, face

from .arches import CLEAR, bow_path, rib, rib_lamps
from .facade import cone_roof, door, open_hoop, porthole
from .folk import BEAR, BUNNY, CAT, neighbour
from .overhead import bow_pillars
from .sky import BANK, HEAP, cloud_foot, landmark_bank, puffs

BRASS = colour('E8A33A', 0.8)
COPPER = colour('E2724A', 0.7)
TURQUOISE = colour('2FB5B0', 0.6)
LILAC = colour('8E74E0', 0.6)
STEEL = colour('5C6FA8', 0.6)
CITY_SHADE = colour('D8C8F4', 0)
CITY_BANK = ((0, -8, -9, 13), (-17, -9, -8, 11), (18, -9, -8.5, 11), (-33, -4, -7, 9), (34, -4, -7, 9), (-48, 0, -9, 7), (49, 0, -9, 7))


def gauge(toy, at, radius):
    """A dial with a needle."""
    toy.drum(radius * 1.2, 0.4, at, BRASS, 22, 0.08, turn=FACING, light=0.95)
    toy.patch(circle(radius, 22), (at[0], at[1] - 0.24, at[2]), paint.WHITE)
    toy.patch([(0.1, 0), (0.62 * radius, 0.62 * radius), (0, 0.1)], (at[0], at[1] - 0.27, at[2]), paint.RED)
    toy.patch(circle(radius * 0.16, 10), (at[0], at[1] - 0.3, at[2]), paint.INK)


def rivets(toy, radius, z, count=12):
    """A ring of rivets round a boiler."""
    for _, angle in around(count if toy.near else 0):
        with toy.moved(0, 0, z, rz=angle):
            toy.ball(0.17, (0, -radius, 0), BRASS, 1, light=1)


def footing_cloud(toy, size=3.4):
    """The cloud on which a thing stands."""
    puffs(toy, (-0.4, -0.8, 0), size, BANK[:4])


def pole_foot(toy, at, size, coat):
    """What a pole stands in, on the white ground of the clouds: a coloured stand with a wreath of cloud."""
    cloud_foot(toy, at, size)
    profile = [(1, -0.3), (1, 0.55), (0.9, 0.7), (0.5, 0.85), (0.34, 1.3), (0.2, 1.4)]
    toy.turned([(radius * size, z * size) for radius, z in profile], (*at, 0), paint.fade(paint.darker(coat, 0.2), coat, 0, size), 14, light=0.95)
    toy.hoop(size, 0.1 * size, (*at, 0.55 * size), BRASS, 14, 4, light=1)


def propeller(toy, length, blades, paints):
    """Blades round the origin, looking to the front."""
    toy.ball((length * 0.17, length * 0.22, length * 0.17), (0, -0.2, 0), BRASS, 3, light=0.95)
    for i, angle in around(blades):
        with toy.moved(ry=angle):
            toy.slab([(-0.1, 0), (0.1, 0), (length * 0.2, length * 0.72), (0, length), (-length * 0.13, length * 0.75)], 0.22, (0, 0, 0),
                     paints[i % len(paints)], light=1)


@toy_model('Scenery/BoilerTower', TURQUOISE, BRASS, BEAR, reach=1.8, loop=7)
@toy_model('Scenery/BoilerTowerCoral', COPPER, TURQUOISE, CAT, reach=1.8, loop=7)
@toy_model('Scenery/BoilerTowerLilac', LILAC, BRASS, BUNNY, reach=1.8, loop=7)
def boiler_tower(toy, coat, trim, lodger):
    """a boiler as tall as a house, with dials, a balcony and a propeller"""
    footing_cloud(toy)
    shade = paint.fade(paint.darker(coat, 0.2), coat, 0, 8)
    toy.turned([(4.4, 0), (4.6, 1), (4.6, 9), (4.1, 10)], (0, 0, 0), shade, 18, light=0.85)
    toy.turned([(3.7, 10), (3.7, 17), (3, 18.4), (1.2, 19.4), (0, 19.5)], (0, 0, 0), shade, 18, light=0.88)
    open_hoop(toy, 4.75, 0.32, 1.2, trim, -15, 29)
    rivets(toy, 5.05, 1.2)
    for z, radius in ((8.6, 4.75), (10.2, 4.2), (16.6, 3.85)):
        toy.hoop(radius, 0.32, (0, 0, z), trim, 20, 5, light=0.95)
        rivets(toy, radius + 0.3, z)
    with toy.moved(rz=-15), toy.moved(y=-4.65, scale=1.2):
        door(toy, 0, paint.RED)
    gauge(toy, (1.9, -4.4, 5.8), 1.15)
    for x, z in ((-1.7, 6.6), (1.4, 12.2), (-1.3, 14.4)):
        porthole(toy, (x, -4.5 if z < 9 else -3.55, z), 0.7, frame=BRASS)
    with toy.moved(-1.9, -4, 10):
        toy.turned([(0.3, -0.9), (1.6, 0), (1.6, 0.8)], (0, 0, 0), trim, 10, light=0.92)
        if toy.near:
            neighbour(toy, lodger)
    toy.pipe([(3.4, -0.6, 3), (6.4, -0.6, 3), (6.4, -0.6, 13), (2.8, -0.6, 14.8)], 0.62, COPPER if coat != COPPER else LILAC, 8,
             up=(0, 1, 0), light=0.9)
    toy.rod((0, 0, 19), (0, 0, 21.2), 0.35, BRASS)
    with toy.part('Rotor', (0, -0.5, 21.2), spin('y')):
        propeller(toy, 3.6, 4, (paint.RED, paint.WHITE))


@toy_model('Scenery/GasHolder', reach=1.8, loop=5)
def gas_holder(toy):
    """a tank that breathes in its frame, as tall as a house"""
    footing_cloud(toy, 3.8)
    toy.turned([(5.4, 0), (5.4, 6.5)], (0, 0, 0), paint.fade(paint.darker(STEEL, 0.2), STEEL, 0, 6), 20, light=0.88)
    with toy.part('Bell', (0, 0, 6), bob(0.9)):
        toy.turned([(5, 0), (5, 6), (4.2, 7.4), (2, 8.3), (0, 8.5)], (0, 0, 0),
                   paint.gores((LILAC, paint.lighter(LILAC, 0.35)), 12), 24, light=0.9)
        face(toy, (0, -5.05, 3.6), 1.9, 'sleepy')
        toy.ball(0.8, (0, 0, 8.8), BRASS, 3, light=0.95)
    for _, angle in around(8):
        with toy.moved(rz=angle):
            toy.rod((0, -6, -0.5), (0, -6, 16), 0.3, BRASS, 6, light=0.95)
            toy.ball(0.6, (0, -6, 16.4), paint.RED, 2, light=0.95)
    for z in (7.6, 15.4):
        toy.hoop(6, 0.26, (0, 0, z), BRASS, 24, 5, light=0.95)


@toy_model('Scenery/CloudMachine', reach=1.6, loop=4)
def cloud_machine(toy):
    """the machine that makes clouds: it sucks in water and puffs them out of its trumpet"""
    footing_cloud(toy, 3.6)
    toy.body((9, 6.4, 7.4), (0, 0, 4), paint.fade(paint.darker(COPPER, 0.15), COPPER, -3, 2), 0.9, 2)
    for z, height in ((0.1, 3), (7.8, 0.7)):
        toy.box((9.6, 7, height), (0, 0, z), BRASS, 0.25, light=0.95)
    face(toy, (-1.2, -3.25, 4.8), 1.6)
    gauge(toy, (2.8, -3.2, 5.4), 0.95)
    for i, x in enumerate((2, 2.9, 3.8)):
        toy.rod((x, -3.2, 2.6), (x, -3.9, 3.2 + 0.3 * i), 0.1, paint.WHITE)
        toy.ball(0.3, (x, -4, 3.3 + 0.3 * i), (paint.RED, paint.YELLOW, TURQUOISE)[i], 2, light=1)
    toy.turned([(1.4, 8), (1.1, 11.5), (1.2, 13.6), (2, 15.4), (3.6, 16.8), (3.9, 17)], (0, 0, 0), TURQUOISE, 18, light=0.9)
    toy.hoop(3.9, 0.35, (0, 0, 17), BRASS, 22, 6, light=0.95)
    for name, start in (('PuffA', 0), ('PuffB', 5)):
        with toy.part(name, (0, 0, 17.2 + start), travel((0, 0, 0), (0.8, 0, 5))):
            size = 1.4 + start * 0.24
            for x, z, radius in HEAP[:3]:
                toy.ball((radius * size, radius * size * 0.8, radius * size * 0.8), (x * size, 0, z * size), paint.WHITE, 3, light=1)
    for name, x, size in (('GearA', -5, 2), ('GearB', -5, 1.3)):
        with toy.part(name, (x, -1 if size > 1.5 else 1.6, 5.8 if size > 1.5 else 3.2), spin('x', 1 if size > 1.5 else -1)):
            toy.drum(size, 0.5, (0, 0, 0), BRASS, 14, turn=(0, 90, 0), light=0.95)
            for _, angle in around(8):
                with toy.moved(rx=angle):
                    toy.block((0.5, 0.6, 0.6), (0, 0, size), BRASS, light=0.95)


@toy_model('Scenery/WindFan', paint.RED, reach=1.2, loop=4)
@toy_model('Scenery/WindFanTeal', TURQUOISE, reach=1.2, loop=4)
def wind_fan(toy, blade):
    """a propeller on a mast, as tall as a house"""
    pole_foot(toy, (0, 0), 2.3, blade)
    toy.turned([(1.15, 0), (0.65, 14)], (0, 0, 0), paint.fade(STEEL, paint.WHITE, 1, 11), 10, light=0.92)
    toy.ball((1.3, 2.4, 1.3), (0, 0.6, 14.6), BRASS, 4, 2.6, light=0.9)
    toy.hoop(6.2, 0.28, (0, -1.6, 14.6), paint.WHITE, 28, 5, turn=FACING, light=0.95)
    with toy.part('Blades', (0, -1.7, 14.6), spin('y')):
        propeller(toy, 5.8, 5, (blade, paint.YELLOW))


@toy_model('Scenery/WindFlower', paint.PINK, paint.WHITE, paint.YELLOW, reach=1.2, loop=6)
@toy_model('Scenery/WindFlowerBlue', paint.BLUE, paint.SKY, paint.ORANGE, reach=1.2, loop=5)
def wind_flower(toy, petal, tip, heart):
    """a flower in a pot, as tall as a house, whose petals turn in the wind"""
    cloud_foot(toy, (0, 0), 2.6)
    pot = [(1.5, -0.3), (2.1, 2.2), (2.4, 2.2), (2.4, 3), (2, 3), (1.9, 2.7), (0, 2.7)]
    toy.turned(pot, (0, 0, 0), paint.fade(paint.darker(COPPER, 0.2), COPPER, 0, 2), 16, light=0.92)
    top = 11.4
    toy.turned([(0.7, 2.6), (0.45, top)], (0, 0, 0), paint.fade(paint.darker(paint.GREEN, 0.2), paint.YOUNG_LEAF, 2, 10), 8, light=0.92)
    for side, z in ((-1, 4.2), (1, 5.4)):
        toy.ball((1.7, 0.8, 0.28), (side * 1.9, 0, z + 0.5), paint.LEAF, 3, turn=(0, side * -24, 0), light=0.95)
    with toy.part('Petals', (0, -1.1, top), spin('y')):
        for i, angle in around(8):
            with toy.moved(ry=angle):
                toy.ball((1.5, 0.35, 2.4), (0, 0.12 * (i % 2), 3.2), paint.fade(petal, tip, -1.8, 2.2), 3, light=0.95)
        toy.drum(1.9, 1.1, (0, 0, 0), heart, 20, 0.3, turn=FACING, light=0.95)
    # The face doesn't turn.
    toy.drum(1.6, 0.3, (0, -1.75, top), paint.lighter(heart, 0.25), 20, 0.1, turn=FACING, light=1)
    face(toy, (0, -1.92, top + 0.1), 1.15)


@toy_model('Scenery/PipeBridge', reach=1.5, loop=6)
def pipe_bridge(toy):
    """spans the road: pipes with a glass tube, through which parcels of cloud shoot"""
    half, top = CLEAR + 2.3, 14.6
    for side in (-1, 1):
        with toy.moved(side * half):
            toy.turned([(2.3, -1.5), (2.3, 1.1), (1.8, 1.6)], (0, 0, 0), BRASS, 14, light=0.92)
            toy.turned([(1.7, 1), (1.5, top - 2)], (0, 0, 0),
                       paint.fade(paint.darker(TURQUOISE, 0.2), TURQUOISE, 0, 9), 14, light=0.9)
            for z in (6, 10.6):
                toy.hoop(1.75, 0.28, (0, 0, z), BRASS, 14, 5, light=0.95)
            toy.ball((2.5, 2.5, 2.5), (0, 0, top), TURQUOISE, 4, light=0.88)
            gauge(toy, (0, -2.4, top), 1.2)
    toy.pipe([(-22, 0, top + 2.7), (22, 0, top + 2.7)], 0.8, COPPER, 10, 1, light=0.92)
    toy.pipe([(-22, 0, top - 2.2), (22, 0, top - 2.2)], 0.55, LILAC, 10, 1, light=0.92)
    for _, x in spread(8, 2 * half):
        toy.hoop(1.75, 0.16, (x, 0, top), BRASS, 16, 5, turn=(0, 90, 0), light=0.95)
    for y, z in ((-1.7, 0), (1.7, 0), (0, 1.7)):
        toy.rod((-half, y, top + z), (half, y, top + z), 0.09, paint.GLINT, 4)
    with toy.part('Post', (0, 0, top), travel((-half, 0, 0), (half, 0, 0))):
        for x, wrapping in ((-1.5, paint.WHITE), (1.5, paint.PINK)):
            toy.ball((1.3, 1.05, 1.05), (x, 0, 0), wrapping, 3, light=1)


@toy_model('Scenery/CogGate', reach=1.5, loop=12)
def cog_gate(toy):
    """spans the road: a clockwork gate whose wheels turn"""
    opening = [(CLEAR, -1), *((x, z + 7) for x, z in arc((CLEAR, 4.5), 0, 180, 12)), (-CLEAR, -1)]
    toy.slab([*opening, (-11, -1), (-11.5, 15), (-7, 17.5), (7, 17.5), (11.5, 15), (11, -1)], 2.6, (0, 0, 0),
             paint.fade(paint.darker(STEEL, 0.2), paint.lighter(STEEL, 0.2), 0, 14), light=1)
    for i, (x, z) in enumerate(arc((CLEAR + 0.45, 4.95), 0, 180, 14)):
        toy.box((1.4, 3.3, 1.1), (x, 0, z + 7), (BRASS, COPPER)[i % 2], 0.16, turn=(0, x * 7, 0), light=0.92)
    bow_pillars(toy, 2.6, paint.lighter(STEEL, 0.3))
    for name, x, z, size, turns in (('CogA', 0, 15.4, 3, 1), ('CogB', -4.9, 14.6, 2, -1), ('CogC', 4.9, 14.6, 2, -1)):
        with toy.part(name, (x, -1.8, z), spin('y', turns)):
            toy.drum(size, 0.6, (0, 0, 0), (BRASS, COPPER)[turns < 0], 18, turn=FACING, light=0.95)
            for _, angle in around(10 if size > 2.5 else 7):
                with toy.moved(ry=angle):
                    toy.block((size * 0.3, 0.6, size * 0.3), (0, 0, size * 1.05), (BRASS, COPPER)[turns < 0], light=0.95)
            toy.drum(size * 0.45, 0.2, (0, -0.4, 0), (TURQUOISE, paint.WHITE)[turns < 0], 12, turn=FACING, light=0.95)
            toy.cushion(star(size * 0.36), 0.3, (0, -0.55, 0), paint.GOLD, 1, light=1)
    for side in (-1, 1):
        with toy.moved(side * 12):
            toy.turned([(2, -1), (1.9, 15), (2.5, 16)], (0, 0, 0), paint.fade(paint.darker(TURQUOISE, 0.2), TURQUOISE, 0, 9), 14, light=0.9)
            cone_roof(toy, 2.9, 4, 16, paint.RED, 14)
            puffs(toy, (0, -1, 0), 2, HEAP[:4])
            _gate_tower(toy, -side, CAT if side < 0 else BUNNY)
        _gate_pillar(toy, side)


def _gate_tower(toy, inwards, lodger):
    """What the tower of a gate shows to who comes along the road: windows with light, a balcony, brass."""
    for z in (2.4, 6.1, 10.6, 14.4):
        toy.hoop(2.05, 0.2, (0, 0, z), BRASS, 14, 4, light=0.95)
    with toy.moved(rz=inwards * 24):
        for z in (4.3, 12.6):
            porthole(toy, (0, -1.95, z), 0.72, paint.LAMPLIGHT, COPPER)
        with toy.moved(0, -2.1, 7.4):
            toy.turned([(0.2, -1.2), (1.25, 0), (1.25, 0.75)], (0, 0, 0), COPPER, 12, light=0.92)
            toy.hoop(1.28, 0.12, (0, 0, 0.78), BRASS, 12, 4, light=0.95)
            if toy.near:
                neighbour(toy, lodger)


def _gate_pillar(toy, side):
    """A pillar of a gate: a lamp, a star, and pipes up the wall beside it."""
    x, front = side * (CLEAR + 0.5), -1.5
    for z, height in ((0.5, 1.6), (6.2, 0.5)):
        toy.box((1.75, 3.3, height), (x, 0, z), BRASS, 0.14, light=0.95)
    toy.box((1.1, 0.2, 1.5), (x, front, 2.4), TURQUOISE, 0.08, light=1)
    toy.cushion(star(0.42), 0.2, (x, front - 0.15, 2.4), paint.GOLD, 1, light=1)
    toy.rod((x, front, 5.5), (x, front - 0.9, 5.5), 0.11, BRASS)
    toy.turned([(0.62, 0), (0.3, 0.4), (0, 0.55)], (x, front - 0.9, 5), BRASS, 10, light=0.95)
    with toy.glowing():
        toy.ball((0.5, 0.5, 0.62), (x, front - 0.9, 4.6), paint.LAMPLIGHT, 3, light=1)
    for aside, coat, top in ((1.15, COPPER, 12.6), (1.75, LILAC, 11)):
        outer = x + side * aside
        toy.rod((outer, front - 0.1, -0.5), (outer, front - 0.1, top), 0.24, coat, 8, light=0.92)
        toy.ball(0.4, (outer, front - 0.1, top), BRASS, 2, light=0.95)
        for z in (1.6, 5, 8.6) if toy.near else ():
            toy.drum(0.36, 0.3, (outer, front - 0.1, z), BRASS, 8, light=0.95)


@toy_model('Scenery/KiteLine', grounded=False, far=False, loop=2.6)
def kite_line(toy):
    """spans the road: windsocks and little clouds on a rope"""
    def height(x):
        return -1.7 * (1 - (x / 11) ** 2)

    with toy.part('Line', (0, 0, 14.6), swing('x', 12)):
        toy.pipe([(x, 0, height(x)) for x in (2.75 * i for i in range(-4, 5))], 0.08, BRASS, 4, 1, round_ends=False)
        for i, x in spread(7, 17):
            with toy.moved(x, 0, height(x) - 1):
                if i % 2:
                    cane(toy, (0, 0, -1.6), 0.5, 2.3, (paint.RED, paint.WHITE), 0.6)
                else:
                    for dx, dz, radius in HEAP[:3]:
                        toy.ball((radius * 0.62, 0.35, radius * 0.55), (dx * 0.62, 0, dz * 0.62), paint.WHITE, 2, light=1)


@toy_model('Scenery/CloudWhale', grounded=False, loop=12)
def cloud_whale(toy):
    """an airship in the shape of a whale that swims through the sky"""
    skin = paint.fade(colour('FFE3EF', 0.3), LILAC, -2.6, 0)
    with toy.part('Body', (0, 0, 0), bob(0.9), swing('z', 5)):
        toy.ball((4, 7.5, 3.4), (0, 0, 0), skin, 7, 2.4, light=0.9)
        toy.pipe([(0, 6, 0.2), (0, 9, 1), (0, 10.6, 2.4)], [2, 1.1, 0.5], skin, 8, up=(1, 0, 0), light=0.9)
        for side in (-1, 1):
            toy.ball((2, 0.8, 0.3), (side * 1.7, 11, 2.8), LILAC, 3, turn=(0, 0, side * 20), light=0.9)
            toy.ball((2.6, 1.2, 0.3), (side * 4.8, -1.4, -1), LILAC, 3, turn=(0, side * 25, 0), light=0.9)
        face(toy, (0, -7.55, 0.3), 1.9)
        toy.box((3, 5, 1.8), (0, 0.4, -4.2), paint.PALE_WOOD, 0.3, light=0.95)
        for side in (-1, 1):
            for y in (-1.6, 0.4, 2.4):
                toy.patch(circle(0.5, 8), (side * 1.53, y, -4), paint.GLASS, turn=(0, 0, side * 90))


@toy_model('Scenery/GlassPortal', reach=1.5)
def glass_portal(toy):
    """spans the road: the mouth of a glass tube, 15 wide and 11.5 high"""
    path = [(CLEAR + 1.6, 0, -1), *bow_path(CLEAR + 1.6, 4, 18), (-CLEAR - 1.6, 0, -1)]
    toy.pipe(path, 1.5, TURQUOISE, 10, 1, up=(0, 1, 0), round_ends=False, light=0.9)
    for i, (x, _, z) in enumerate(path[1:-1]):
        if i % 3 == 0:
            toy.ball(0.62, (x, -1.4, z), BRASS, 2, light=0.95)
    with toy.moved(0, -1, CLEAR + 6.2):
        toy.ball((2.4, 1.5, 1.7), (0, 0, 0), COPPER, 4, 2.8, light=0.9)
        face(toy, (0, -1.5, 0), 0.95)
    for side in (-1, 1):
        puffs(toy, (side * 12, -0.6, 0.4), 3.2, HEAP)
        # The tube's square corners hide behind them.
        puffs(toy, (side * 10.2, 0.6, 12.4), 3, HEAP)
        toy.pipe([(side * (CLEAR + 1.6), 0.4, 9), (side * 13, 0.4, 9.6), (side * 14, 0.4, 0)], 0.8, BRASS, 8, light=0.9)


@toy_model('Scenery/GlassRib', reach=1, grounded=False)
def glass_rib(toy):
    """spans the road inside a glass tube: a brass rib with lamps"""
    rib(toy, 0.5, BRASS)
    rib_lamps(toy)


@toy_model('Scenery/FlyingCity', reach=4, far=False)
def flying_city(toy):
    """the skyline of Cloud Works: a city of boilers on clouds, held up by propellers"""
    landmark_bank(toy, CITY_BANK, CITY_SHADE)
    for x, radius, height, coat in ((0, 6, 26, TURQUOISE), (-13, 4.6, 17, COPPER), (13, 4.6, 19, LILAC), (-24, 3.6, 11, BRASS),
                                    (24, 3.6, 12, COPPER),
                                    (-6.4, 2.6, 30, BRASS), (7, 2.4, 28, COPPER)):
        toy.turned([(radius, -4), (radius, height - 2), (radius * 0.6, height), (0, height + 1)], (x, 0, 0), coat, 10, light=1)
        toy.hoop(radius * 1.05, 0.5, (x, 0, height * 0.55), paint.CREAM, 12, 4, light=1)
        for z in (height * 0.35, height * 0.75):
            toy.patch(circle(radius * 0.32, 8), (x, -radius - 0.1, z), colour('FFE08A', 0))
    for x, z, size in ((-13, 24, 7), (13, 26, 7), (0, 36, 9)):
        toy.rod((x, 0, z - 8), (x, 0, z), 0.5, BRASS)
        for i, angle in around(4, 20):
            with toy.moved(x, -1, z, ry=angle):
                toy.slab([(0, 0), (1.3, size * 0.7), (0, size), (-0.9, size * 0.7)], 0.3, (0, 0, 0),
                         (paint.RED, paint.WHITE)[i % 2], light=1)
