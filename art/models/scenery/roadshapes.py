"""What belongs to the roads that fork and lead through caverns."""
from math import cos, radians, sin

from kit import colour, lathe, star
from workshop import FACING, around, spread, toy_model
from workshop import palette as paint

TREETOPS = [paint.mix(paint.LEAF, paint.YOUNG_LEAF, share) for share in (0.15, 0.5, 0.3)] + [paint.lighter(paint.PINK, 0.1)]


@toy_model('Scenery/ForkIsle', reach=1.4)
def fork_isle(toy):
    """the green tongue of land between two ways, with a signpost for each"""
    def rim(steps=9):
        """From the tip, which lies towards the runner, round the broad end."""
        side = [(0.1 + 4.6 * ((y + 11) / 21) ** 1.7, y) for y in (-6 + 16 * i / steps for i in range(steps + 1))]
        end = [(4.7 * cos(radians(a)), 10 + 3.4 * sin(radians(a))) for a in range(15, 180, 15)]
        return side + end + [(-x, y) for x, y in reversed(side)]

    def apron():
        """Fills the wedge between the two roads, and reaches a little under both: arcs of 56 m and 20 degrees that part 50.3 m before."""
        radius = 56 / radians(20)
        side = [(radius * (1 - cos((50.3 + y) / radius)) - 3.6, y) for y in (-15, -11, -7, -3, 1, 6)]
        return side + [(-x, y) for x, y in reversed(side)]

    toy.slab(apron(), 2, (0, 0, -1.08), paint.STONE, turn=(-90, 0, 0), light=0.95)
    kerb = paint.bands((paint.RED, paint.WHITE), 1.78, -6)
    toy.slab([(x * 1.03, y) for x, y in rim()], 3.6, (0, 0, -1.25), kerb, turn=(-90, 0, 0), light=0.95)
    toy.slab([(x - 0.35 * (x > 0) + 0.35 * (x < 0), y * 0.97) for x, y in rim() if y > -2], 0.6, (0, 0, 0.265), paint.GRASS, turn=(-90, 0, 0), light=0.95)
    toy.turned([(0.85, 0), (0.85, 0.6), (0.85, 1.2), (0.85, 1.8), (0.65, 2.1)], (0, -6, -0.3), paint.bands((paint.RED, paint.WHITE), 0.6), 14, light=0.95)
    with toy.glowing():
        toy.ball(0.65, (0, -6, 2), paint.LAMPLIGHT, 3, light=1)
    toy.rod((0, -3.4, 0), (0, -3.4, 5.4), 0.2, paint.WHITE, 8)
    for side, z, coat, mark in ((-1, 4.7, paint.PINK, paint.GOLD), (1, 3.4, paint.TEAL, paint.WHITE)):
        toy.plate([(0.2 * side, -0.62), (2.6 * side, -0.62), (3.5 * side, 0), (2.6 * side, 0.62), (0.2 * side, 0.62)], 0.26, (0, -3.5, z), coat, 0.08)
        if side < 0:
            toy.drum(0.42, 0.1, (side * 1.5, -3.7, z), mark, 14, turn=FACING, light=1)
        else:
            toy.patch(star(0.5, 0.24, 5), (side * 1.5, -3.68, z), mark)
    for i, (x, y) in enumerate(((-2.4, 2), (2.2, 3), (0, 6), (-2.6, 7.5), (2.8, 8.4), (0.2, 10.6))):
        toy.ball((1.1, 1.1, 0.8), (x, y, 0.6), paint.LEAF, 2, light=0.85)
        for k, angle in around(5, i * 20):
            toy.ball(0.26, (x + 0.7 * cos(radians(angle)), y + 0.7 * sin(radians(angle)), 1.15), (paint.PINK, paint.YELLOW, paint.WHITE)[(i + k) % 3], 1, light=1)


@toy_model('Scenery/CrystalRose', paint.PINK, paint.ROSE, reach=2)
@toy_model('Scenery/CrystalTeal', paint.TEAL, paint.MINT, reach=2)
@toy_model('Scenery/CrystalPlum', paint.PURPLE, paint.SKY, reach=2)
def crystals(toy, low, high):
    """a cluster of shining crystals, as tall as a house"""
    shade = paint.fade(paint.darker(low, 0.35), high, 0, 9)
    for i, (x, y, lean, height, wide) in enumerate(((0, 0, 0, 17, 2.1), (2.6, -0.8, 16, 11, 1.5), (-2.5, -0.5, -15, 12.5, 1.6),
                                                   (1, -2.2, 8, 7, 1.1), (-1.4, -2.4, -9, 5.6, 0.95), (3.9, 0.4, 30, 6.4, 0.95))):
        with toy.moved(x, y, -1, ry=lean), toy.glowing(i in (0, 3, 5)):
            toy.turned([(wide * 0.75, 0), (wide, height * 0.25), (wide * 0.92, height * 0.8), (0, height)], (0, 0, 0), shade, 6, light=0.95, faceted=True)


@toy_model('Scenery/CrystalArch', '6A55B4', (paint.PINK, paint.TEAL, paint.PURPLE), reach=1.6, grounded=False)
@toy_model('Scenery/CrystalArchIce', '4C94D0', (paint.MINT, paint.SKY, paint.ROSE), reach=1.6, grounded=False)
@toy_model('Scenery/CrystalArchReef', '2F8C98', (paint.ORANGE, paint.PINK, paint.MINT), reach=1.6, grounded=False)
@toy_model('Scenery/CrystalArchSugar', 'A05A50', (paint.ROSE, paint.CREAM, paint.MINT), reach=1.6, grounded=False)
@toy_model('Scenery/CrystalArchDusk', 'A850A8', (paint.LIGHT_GOLD, paint.SKY, paint.ROSE), reach=1.6, grounded=False)
def crystal_arch(toy, rock_colour, coats):
    """a cavern's rib of rock from wall to wall, with a hole for the road and crystals that shine round it"""
    # The road crosses the cavern high up, so the feet stand far below it.
    hole = [(12.4, -46), (12, -3), (11.8, 5), (10.2, 9.6), (6.6, 13.2), (2.4, 14.6)]
    rock = [(19, -46), (18, -3), (20, 5), (26, 8.4), (43, 11), (43, 14), (0, 28)]
    rim = [(15, -46), (14.4, -3), (14.2, 6), (12, 11.4), (7.6, 15.6), (2.8, 17.4)]

    def band(inner, outer):
        """Both halves of an arch, from one foot to the other and back."""
        return [*mirrored(inner), *inner[::-1], *outer, *mirrored(outer)[::-1]]

    def mirrored(half):
        return [(-x, z) for x, z in half]

    stone = colour(rock_colour, 0.15)
    toy.slab(band(rim, rock), 2.4, (0, 0.6, 0), paint.fade(paint.darker(stone, 0.35), paint.darker(stone, 0.1), -6, 26), light=0.9)
    toy.slab(band(hole, [(x * 1.04, z + 0.6 * (z > 0)) for x, z in rim]), 3.2, (0, -0.8, 0), paint.fade(paint.darker(stone, 0.2), paint.lighter(stone, 0.22), -6, 17), light=0.92)
    for side in (-1, 1):
        for i, (x, z, lean, tall, wide) in enumerate((
                (12.2, -3.5, -6, 11, 1.3), (13.8, -3, 7, 14, 1.5), (11.4, -3.2, -16, 6.4, 0.9),
                (10.6, 12, -138, 4.4, 0.85), (7.4, 14.8, -156, 5, 1), (3.4, 16, -170, 3.6, 0.8))):
            coat = coats[(i + (side > 0)) % 3]
            with toy.moved(side * x, -2, z, ry=side * lean), toy.glowing(i % 3 != 2):
                toy.turned([(wide * 0.7, 0), (wide, tall * 0.3), (wide * 0.85, tall * 0.78), (0, tall)], (0, 0, 0),
                           paint.fade(paint.darker(coat, 0.1), paint.lighter(coat, 0.45), 0, tall), 6, light=0.95, faceted=True)


@toy_model('Scenery/CavernMouth', reach=2, far=False)
def cavern_mouth(toy):
    """a wooded hill with a hole for the road, and the end of the cavern behind it; the material brings the colour of the stone"""
    hole = [(-12.5, -60), (-12.5, 8), (-10.5, 14), (-5.5, 18.4), (0, 19.6), (5.5, 18.4), (10.5, 14), (12.5, 8), (12.5, -60)]
    # As low as the vault lets it be, so that one sees from afar where the hill ends and the sky begins.
    crest = [(60, -60), (60, -8), (54, 9), (44, 15), (31, 20), (17, 25), (0, 28.5), (-17, 24.6), (-31, 20), (-44, 14.6), (-54, 9), (-60, -8), (-60, -60)]
    rock = colour('D2D2D2', 0.15)
    toy.slab(hole + crest, 2, (0, 1, 0), paint.fade(paint.darker(rock, 0.3), paint.lighter(rock, 0.1), -10, 30), light=0.9)
    for side in (-1, 1):
        # A sill beside the road, or one would look out under the lawn behind it.
        toy.block((7.8, 3.4, 30), (side * 8.7, 0, -14.9), paint.darker(rock, 0.1), light=0.9)
        for i, (a, b) in enumerate(zip(hole[1:], hole[2:-1])):
            toy.ball((2.1, 2.8, 2.1), ((a[0] + b[0]) / 2, -0.6, (a[1] + b[1]) / 2), paint.lighter(rock, 0.1 + 0.12 * (i % 2)), 2, 2.6, light=0.92)
        for i, (x, z, size) in enumerate(((15.4, 1.5, 4), (16, 8.6, 3.6), (13.6, 14.6, 3.4), (9.2, 19.4, 3.2), (3.4, 22, 3.2), (21, -0.5, 3.4))):
            toy.ball((size * 1.1, 3.2, size), (side * x, -0.6, z), paint.darker(rock, 0.07 * (i % 3)), 2, 2.8, light=0.85)
        for i, (x, tall) in enumerate(((15, 9), (18.5, 6), (21, 8))):
            with toy.moved(side * x, -4, -0.8, ry=side * (6 + 9 * i)), toy.glowing():
                coat = (paint.PINK, paint.TEAL, paint.PURPLE)[i % 3]
                toy.turned([(1, -1), (1.4, tall * 0.3), (1.2, tall * 0.75), (0, tall)], (0, 0, 0), paint.fade(coat, paint.lighter(coat, 0.5), 0, tall), 6, light=0.95, faceted=True)
    with toy.part('Wood'):
        toy.slab(hole + crest, 1.2, (0, -0.9, 0), paint.fade(paint.darker(paint.LEAF, 0.1), paint.GRASS, 0, 26), light=0.9)
        for row in range(3):
            for i, x in spread(13 - row, 108 - 8 * row):
                z = 28 - abs(x) ** 1.25 * 0.125 - 7 * row
                size = 4 + 0.4 * ((i + row) * 2 % 3)
                if abs(x) > 17 - 4 * row and z > -4 or row == 0:
                    crown = TREETOPS[(i + 2 * row) % len(TREETOPS)]
                    for aside, up, share in ((0, 0, 1), (0.85, -0.45, 0.72), (-0.85, -0.3, 0.66))[:3 - (row > 0)]:
                        wide, deep = size * share, 2.8 * share
                        # Domes without a back, as nobody comes from there.
                        dome = lathe([(wide, 0), (wide * 0.78, deep * 0.62), (0, deep)], 14, capped=False)
                        toy.add(dome, (x + aside * size, -1.2 - 0.7 * row - 0.5 * abs(aside), z + up * size),
                                paint.fade(paint.darker(crown, 0.22), crown, 0, deep), turn=FACING, light=0.85)


@toy_model('Scenery/CanalLane', reach=1.4)
def canal_lane(toy):
    """the stone rims of a canal that takes one lane of the road for 48 m"""
    long, half = 48, 5 / 3
    for i, y in spread(12, long):
        coat = (paint.STONE, paint.lighter(paint.STONE, 0.35))[i % 2]
        for side in (-1, 1):
            toy.block((0.26, long / 12, 0.7), (side * half, y, -0.28), coat, light=0.95)
    for end in (-1, 1):
        toy.block((2 * half, 0.3, 0.7), (0, end * (long - 0.3) / 2, -0.28), paint.STONE, light=0.95)


@toy_model('Scenery/CloudPath', reach=1.6, grounded=False)
def cloud_path(toy):
    """12 m of a way over the clouds: a row of soft cushions for each lane, with their crowns at the height of the road"""
    for lane, coat in zip((-1, 0, 1), (paint.mix(paint.PINK, paint.WHITE, 0.62), paint.WHITE, paint.mix(paint.SKY, paint.WHITE, 0.55))):
        for i, y in spread(4, 12):
            wide, tall = 1.6 + 0.1 * ((i + lane) % 2), 0.8 + 0.15 * (i % 2)
            toy.ball((wide, 1.95, tall), (lane * 3, y, 0.02 - tall), coat, 2, 3.4, light=1)
    for side in (-1, 1):
        for i, y in spread(4, 12):
            size = 1.4 + 0.5 * (i % 2)
            toy.ball((size * 1.2, size * 1.1, size), (side * (5.7 + 0.5 * (i % 2)), y, -1.2), paint.WHITE, 2, 2.4, light=1)


@toy_model('Scenery/DuneEdge', reach=1.2, grounded=False)
def dune_edge(toy):
    """16 m of stones and tufts between sand and lawn, across the road's direction"""
    for i, x in spread(9, 16):
        y = (0.2, -0.5, 0.55, -0.1, 0.7, 0, -0.6, 0.4, -0.3)[i]
        toy.ball((1.25, 0.95 + 0.15 * (i % 2), 0.34 + 0.12 * (i * 2 % 3)), (x, y, 0), (paint.SAND, paint.GRASS, paint.STONE)[i % 3], 2, 2.7, light=0.95)
        if i % 3 == 1:
            for k in range(5):
                toy.turned([(0.13, 0), (0, 1.3)], (x - 0.6 + 0.3 * k, y, 0.2), paint.LEAF, 3, turn=(0, (k - 2) * 14, 0), light=1)


@toy_model('Scenery/QuayWall', reach=1.2, grounded=False)
def quay_wall(toy):
    """16 m of a wall between land and water, across the road's direction"""
    stone = paint.lighter(paint.STONE, 0.2)
    toy.block((16, 1.5, 3.3), (0, 0, -1.5), paint.fade(paint.SAND, stone, -1.6, 1.6), light=0.9)
    for i, x in spread(7, 16):
        wide, high = 1.2 + 0.12 * (i % 2), 0.62 + 0.14 * (i * 2 % 3)
        toy.ball((wide, 1.15, high), (x, 0.05, -0.05), (stone, paint.STONE, paint.SAND)[i % 3], 2, 2.7, light=0.95)
