"""The toy fish of the market. They look along +X, as wide as they are long."""
from workshop import palette as paint
from workshop import swing, toy_model

SEA = dict(far=False, grounded=False, reach=0.3, loop=0.8)


@toy_model('Fish/LeafFish', paint.LIME, paint.LEAF, 0.7, 0.5, **SEA)
@toy_model('Fish/BubbleFish', paint.SKY, paint.WHITE, 0.72, 0.68, **SEA)
@toy_model('Fish/MintFish', paint.MINT, paint.TEAL, 0.9, 0.5, **SEA)
@toy_model('Fish/MoonFish', paint.STONE, paint.GREY, 0.75, 0.75, **SEA)
@toy_model('Fish/CherryFish', paint.RED, paint.PINK, 0.95, 0.62, **SEA)
@toy_model('Fish/PlumFish', paint.PURPLE, paint.ROSE, 1.05, 0.66, **SEA)
@toy_model('Fish/SunFish', paint.YELLOW, paint.ORANGE, 1.15, 0.9, **SEA)
@toy_model('Fish/ToyWhale', paint.BLUE, paint.SKY, 1.6, 0.95, **SEA)
def fish(toy, body, fins, length, height):
    """a wooden fish that wags its tail"""
    wide = 0.55 * height
    toy.ball((length, wide, height), (0, 0, 0), paint.fade(paint.lighter(body, 0.45), body, -0.8 * height, 0.1), 3, light=0.95)
    for side in (-1, 1):
        toy.ball(0.16, (0.56 * length, side * 0.72 * wide, 0.24 * height), paint.WHITE, 2, light=1)
        toy.ball(0.09, (0.66 * length, side * 0.86 * wide, 0.25 * height), paint.INK, 2, light=1)
        toy.slab([(0, 0), (-0.42, -0.26), (-0.3, 0.08)], 0.08, (0.1 * length, side * 0.98 * wide, -0.1 * height), fins, light=0.9)
    toy.slab([(-0.5 * length, 0), (0.3 * length, 0), (-0.3 * length, 0.36 * height)], 0.1, (0, 0, 0.86 * height), fins, light=0.9)
    with toy.part('Tail', (-0.86 * length, 0, 0), swing('z', 24)):
        toy.slab([(0.1, 0), (-0.62, 0.58 * height), (-0.44, 0), (-0.62, -0.58 * height)], 0.12, (0, 0, 0), fins, light=0.9)
