"""Power-ups: each has a silhouette and a main colour of its own."""
from kit import colour, star
from workshop import FACING, arc, around, heart, toy_model
from workshop import palette as paint
from workshop.trimmings import star_sticker

from .treasure import star_coin

FLOATING = dict(grounded=False, reach=0.25)


@toy_model('Pickups/Heart', **FLOATING)
def life(toy):
    """one more heart"""
    toy.cushion(heart(0.9, 28), 0.8, (0, 0, 0), paint.fade(paint.RED[:3] + (1,), paint.PINK[:3] + (1,), -0.2, 1.6), 4, light=1)


@toy_model('Pickups/Energy', **FLOATING)
def energy(toy):
    """a bolt of energy"""
    bolt = [(0.42, 1), (-0.62, -0.14), (-0.12, -0.2), (-0.42, -1), (0.62, 0.14), (0.12, 0.2)]
    toy.cushion(bolt, 0.55, (0, 0, 0), paint.fade(paint.ORANGE, paint.LIGHT_GOLD, -1, 0.4), 2, light=1, faceted=True)


@toy_model('Pickups/Shield', **FLOATING)
def shield(toy):
    """power-up: takes one hit"""
    half = [(0, -1.05), (0.42, -0.78), (0.72, -0.35), (0.85, 0.15), (0.85, 0.7), (0.42, 0.8), (0, 1)]
    outline = half + [(-x, z) for x, z in half[-2:0:-1]]
    toy.plate(outline, 0.3, (0, 0, 0), paint.WHITE, 0.08, light=1)
    toy.cushion([(x * 0.82, z * 0.82) for x, z in outline], 0.66, (0, 0, 0), paint.fade(paint.BLUE, paint.SKY, -0.6, 0.8), light=1)
    toy.cushion(star(0.5), 0.92, (0, 0, 0), paint.YELLOW, 2, light=1)


@toy_model('Pickups/Magnet', **FLOATING)
def magnet(toy):
    """power-up: pulls coins"""
    path = [(-0.6, 0, 0.45), *((x, 0, z - 0.1) for x, z in arc(0.6, 180, 360, 8)), (0.6, 0, 0.45)]
    toy.pipe(path, 0.28, paint.RED, 12, 1, up=(0, 1, 0), round_ends=False, boxiness=4, light=0.9)
    for side in (-1, 1):
        toy.box((0.6, 0.6, 0.5), (side * 0.6, 0, 0.66), paint.WHITE, 0.1, light=1)


@toy_model('Pickups/DoubleCoins', **FLOATING)
def double_coins(toy):
    """power-up: coins count twice"""
    with toy.moved(-0.35, 0.16, 0.25, ry=-12):
        star_coin(toy, 0.75, 20)
    with toy.moved(0.35, -0.16, -0.25, ry=12):
        star_coin(toy, 0.75, 20)


@toy_model('Pickups/GrowUp', **FLOATING)
def grow_up(toy):
    """power-up: a potion that makes the hero a giant"""
    flask = [(0, -0.95), (0.5, -0.88), (0.78, -0.52), (0.8, -0.15), (0.6, 0.22), (0.28, 0.42)]
    toy.turned(flask, (0, 0, 0), paint.fade(paint.GREEN[:3] + (1,), paint.LIME, -0.8, 0.3), 16, light=1)
    toy.turned([(0.28, 0.38), (0.26, 0.65), (0.38, 0.7), (0.36, 0.82)], (0, 0, 0), paint.GLINT, light=0.95)
    toy.drum(0.24, 0.3, (0, 0, 0.92), paint.WOOD, 10)
    arrow = [(-0.14, -0.4), (0.14, -0.4), (0.14, 0), (0.38, 0), (0, 0.42), (-0.38, 0), (-0.14, 0)]
    toy.slab(arrow, 1.68, (0, 0, -0.3), paint.WHITE, light=1)


@toy_model('Pickups/Rocket', **FLOATING)
def rocket(toy):
    """power-up: flight"""
    with toy.moved(ry=25):
        toy.turned([(0.3, -0.65), (0.48, -0.25), (0.52, 0.15), (0.42, 0.55)], (0, 0, 0), paint.WHITE, 14, light=0.9)
        toy.turned([(0.44, 0.53), (0.26, 0.9), (0, 1.15)], (0, 0, 0), paint.RED, 14, light=1)
        flame = paint.fade(paint.ORANGE, paint.LIGHT_GOLD, -1.3, -0.7)
        toy.turned([(0, -1.3), (0.26, -0.9), (0.2, -0.65)], (0, 0, 0), flame, 8, light=1)
        toy.drum(0.27, 1.06, (0, 0, 0.12), paint.YELLOW, turn=FACING, light=1)
        toy.drum(0.18, 1.12, (0, 0, 0.12), paint.SKY, turn=FACING, light=1)
        for _, angle in around(4):
            toy.plate([(0.3, -0.55), (0.82, -0.9), (0.78, -0.35), (0.42, -0.02)], 0.14, (0, 0, 0), paint.BLUE, turn=(0, 0, angle))


@toy_model('Pickups/Rainbow', **FLOATING)
def rainbow(toy):
    """power-up: the way to the sky road"""
    for i, stripe in enumerate((paint.RED, paint.YELLOW, paint.GREEN, paint.SKY)):
        path = [(x, 0, z - 0.4) for x, z in arc(1 - i * 0.19, 0, 180, 10)]
        toy.pipe(path, 0.12, stripe, 6, 1, up=(0, 1, 0), flat=1.8, round_ends=False, light=1)
    for side in (-1, 1):
        for x, z, radius in ((0.52, -0.5, 0.28), (0.8, -0.42, 0.34), (1.08, -0.52, 0.25)):
            toy.ball(radius, (side * x, 0, z), paint.WHITE, light=1)


def wing(toy, colour):
    """Three feathers that fan out along +X."""
    for i, length in enumerate((0.62, 0.52, 0.4)):
        with toy.moved(ry=-42 + i * 27):
            toy.ball((length, 0.1, 0.2), (length * 0.9, 0, 0), paint.mix(paint.WHITE, colour, i * 0.3), 3, light=0.95)


@toy_model('Pickups/Sprint', **FLOATING)
def sprint(toy):
    """power-up: a winged shoe for a dash"""
    with toy.moved(ry=-12):
        toy.ball((0.88, 0.42, 0.34), (-0.08, 0, -0.32), paint.ORANGE, 4, 2.8, light=0.9)
        toy.ball((0.42, 0.38, 0.58), (0.34, 0, 0), paint.ORANGE, 3, 3.5, light=0.9)
        toy.ball((0.95, 0.47, 0.15), (-0.08, 0, -0.6), paint.WHITE, 4, 3.5, light=1)
        toy.hoop(0.33, 0.1, (0.34, 0, 0.54), paint.WHITE, 10, 4, light=1)
        for i in range(2):
            toy.box((0.1, 0.5, 0.1), (-0.15 - i * 0.25, 0, 0.05 - i * 0.06), paint.WHITE, 0.04, light=1)
        for side in (-1, 1):
            with toy.moved(0.3, side * 0.44, -0.05, scale=0.8):
                wing(toy, paint.SKY)


@toy_model('Pickups/Wings', **FLOATING)
def wings(toy):
    """power-up: the flying machine"""
    toy.cushion(star(0.48), 0.45, (0, 0, -0.15), paint.GOLD, 2, light=1)
    for turn in (0, 180):
        with toy.moved(z=-0.2, rz=turn), toy.moved(0.15):
            wing(toy, paint.SKY)


@toy_model('Pickups/Whistle', **FLOATING)
def whistle(toy):
    """power-up: calls a helper or the ride"""
    toy.drum(0.58, 0.7, (0.25, 0, -0.15), paint.TEAL, 18, 0.12, turn=FACING, light=1)
    toy.box((1.2, 0.62, 0.36), (-0.4, 0, 0.25), paint.TEAL, 0.1, light=1)
    toy.block((0.2, 0.4, 0.05), (-0.1, 0, 0.43), paint.INK)
    toy.hoop(0.2, 0.06, (0.88, 0, 0.2), paint.GOLD, 10, 4, turn=FACING)
    for turn in (0, 180):
        with toy.moved(0.25, 0, -0.15, rz=turn):
            star_sticker(toy, (0, -0.37, 0), 0.36)


@toy_model('Pickups/StarSling', **FLOATING)
def star_sling(toy):
    """power-up: a toy thrower"""
    toy.pipe([(0, 0, -0.9), (0, 0, -0.2)], 0.19, paint.BLUE, 8, 1)
    for side in (-1, 1):
        toy.pipe([(0, 0, -0.25), (side * 0.5, 0, 0.1), (side * 0.65, 0, 0.8)], 0.15, paint.PALE_WOOD, 8, 3, up=(0, 1, 0), light=0.9)
        toy.rod((side * 0.64, 0, 0.7), (0, 0, 0.5), 0.06, paint.RED)
    toy.cushion(star(0.42), 0.36, (0, 0, 0.52), paint.GOLD, 2, light=1)


@toy_model('Pickups/Wheels', **FLOATING)
def wheels(toy):
    """parts for a skateboard: a pair of wheels"""
    with toy.moved(ry=-20, rz=-35):
        toy.rod((-0.62, 0, 0), (0.62, 0, 0), 0.13, paint.GOLD, 8, light=1)
        for x in (-0.5, 0.5):
            toy.drum(0.66, 0.42, (x, 0, 0), paint.TEAL, 18, 0.14, turn=(0, 90, 0), light=1)
            toy.drum(0.34, 0.5, (x, 0, 0), paint.YELLOW, 12, 0.05, turn=(0, 90, 0), light=1)


@toy_model('Pickups/Limelight', far=False, **FLOATING)
def limelight(toy):
    """the rays behind a hero who shows a power; the material brings their colour"""
    toy.turned([(24, 0), (0, 0.4)], (0, 0, 0), paint.gores((colour('FFFFFF'), colour('C8C8DC')), 32), 32, turn=FACING, light=1)
