"""The toy box from which a whole gang breaks out."""
from kit import star
from workshop import arc, circle, hinge, spread, toy_model
from workshop import palette as paint
from workshop.trimmings import flag

HALF = 4.2
SPRING = 4.4
TOP = 13

# Across, up and size of those who look out.
EYES = ((-2.7, 1.6, 0.3), (-1.2, 2.6, 0.4), (0.5, 1.5, 0.34), (2.4, 2.2, 0.42), (-2.2, 4.3, 0.34), (0.2, 4.4, 0.46), (2.3, 5, 0.3), (-0.9, 6.4, 0.3))


@toy_model('Scenery/ToyGate', reach=1.4, far=False)
def toy_gate(toy):
    """closes the road: a wall with an arch, and many eyes in the dark behind it"""
    opening = [(HALF, -1), *((x, z + SPRING) for x, z in arc(HALF, 0, 180, 10)), (-HALF, -1)]
    wall = paint.fade(paint.PURPLE, paint.lighter(paint.PURPLE, 0.35), -2, TOP)
    toy.slab([*opening, (-15, -1), (-15, TOP), (15, TOP), (15, -1)], 1.8, (0, 0, 0), wall, light=1)
    for i, x in spread(11, 30):
        if i % 2 == 0:
            toy.box((2, 2.1, 1.6), (x, 0, TOP + 0.7), paint.PINK, 0.2, light=1)
    # The stones of the arch lie side by side, down to the ground.
    rim = arc(HALF + 0.65, 0, 180, 10)
    stones = [(x, z + SPRING, 90 - 18 * i) for i, (x, z) in enumerate(rim)]
    stones += [(side * rim[0][0], SPRING - 1.46 * row, 90) for side in (-1, 1) for row in (1, 2, 3)]
    for i, (x, z, turn) in enumerate(stones):
        toy.box((1.42, 2.2, 1.5), (x, 0, z), (paint.YELLOW, paint.WHITE)[i % 2], 0.15, turn=(0, turn, 0), light=1)
    for side in (-1, 1):
        toy.box((9.2, 0.5, 1.3), (side * 10.2, -0.9, 0.6), paint.PINK, 0.15, light=1)
        toy.slab(circle(1.5, 18), 0.4, (side * 9, -0.9, 5.4), paint.WHITE, light=1)
        toy.slab(circle(1.15, 18), 0.5, (side * 9, -0.95, 5.4), paint.YELLOW, light=1)
        for size in ((2.4, 0.3, 0.2), (0.2, 0.3, 2.4)):
            toy.box(size, (side * 9, -1.2, 5.4), paint.WHITE, 0.04, light=1)
        for x, z in ((6.6, 2.6), (8.4, 2.6), (11.4, 3), (7, 7.6), (11.2, 7.8), (12.4, 5.6)):
            toy.box((1.5, 0.3, 0.7), (side * x, -0.9, z), paint.lighter(paint.PURPLE, 0.2), 0.1, light=1)
    for side in (-1, 1):
        toy.turned([(2.6, -1), (2.5, 14), (3.1, 14.6), (3.1, 16.4)], (side * 12, 0, 0), paint.SKY, 14, light=0.95)
        toy.turned([(3.4, 16.2), (1.6, 20), (0, 22.4)], (side * 12, 0, 0), paint.RED, 14, light=0.95)
        flag(toy, (side * 12, 0, 22.2), 3, paint.YELLOW)
        toy.slab(star(1.3), 0.2, (side * 7.2, -1, 9.4), paint.YELLOW, light=1)
    dark = paint.darker(paint.PURPLE, 0.8)
    toy.box((2 * HALF + 0.6, 0.3, SPRING + HALF + 1), (0, 1.2, (SPRING + HALF) / 2), dark, 0.05)
    for x, z, size in EYES:
        for side in (-1, 1):
            toy.ball((size, size * 0.5, size * 1.15), (x + side * size * 1.1, 1, z), paint.WHITE, 2, light=1)
            toy.patch(circle((size * 0.5, size * 0.62), 10), (x + side * size * 0.95, 1 - size * 0.56, z), paint.INK)


@toy_model('Scenery/ToyGateWings', far=False)
def toy_gate_wings(toy):
    """the wings of that gate"""
    for name, side in (('WingL', -1), ('WingR', 1)):
        with toy.part(name, (side * HALF, -0.3, 0), hinge('z', side * -105)):
            for i, out in spread(4, HALF):
                from_hinge = HALF / 2 + out
                height = SPRING + (HALF ** 2 - (HALF - from_hinge) ** 2) ** 0.5 - 0.15
                toy.box((HALF / 4 - 0.04, 0.4, height), (-side * from_hinge, 0, height / 2), (paint.ORANGE, paint.YELLOW)[i % 2], 0.08,
                        light=0.95)
            for z in (1.6, 4.6):
                toy.box((HALF, 0.5, 0.4), (-side * HALF / 2, 0, z), paint.SLATE, 0.08, light=0.95)
            toy.ball(0.28, (-side * (HALF - 0.5), -0.4, 3), paint.GOLD, 2, light=1)
