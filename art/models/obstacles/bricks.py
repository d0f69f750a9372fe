"""Toy bricks that build things, and the crown on top."""
from workshop import around, circle, spread, toy_model
from workshop import palette as paint


@toy_model('Obstacles/Brick', paint.BLUE, far=False)
@toy_model('Obstacles/BrickRose', paint.PINK, far=False)
@toy_model('Obstacles/BrickTeal', paint.TEAL, far=False)
def brick(toy, plastic):
    """a toy brick of 1.5 m with four studs, standing on the origin"""
    toy.box((1.46, 1.46, 1.34), (0, 0, 0.68), plastic, 0.1, light=0.86)
    for _, x in spread(2, 1.46):
        for _, y in spread(2, 1.46):
            toy.drum(0.24, 0.16, (x, y, 1.42), paint.lighter(plastic, 0.15), 12, 0.05, light=0.95)
    toy.patch(circle(0.42, 16), (0, -0.75, 0.68), paint.lighter(plastic, 0.35))


@toy_model('Obstacles/Crown', far=False)
def crown(toy):
    """sits on a castle of bricks; origin at its rim"""
    toy.turned([(0.72, 0), (0.8, 0.08), (0.78, 0.5), (0.66, 0.5), (0.66, 0)], (0, 0, 0), paint.GOLD, 20, light=0.9)
    for i, angle in around(6):
        with toy.moved(rz=angle):
            toy.turned([(0.26, 0), (0, 0.62)], (0, -0.72, 0.42), paint.GOLD, 6, light=0.92)
            toy.ball(0.13, (0, -0.72, 1.08), (paint.RED, paint.TEAL)[i % 2], 2, light=1)
    toy.ball((0.62, 0.62, 0.5), (0, 0, 0.3), paint.RED, 3, light=0.85)


@toy_model('Scenery/WallPart', paint.BLUE, paint.SKY, far=False)
@toy_model('Scenery/WallPartRose', paint.PINK, paint.ROSE, far=False)
def wall_part(toy, card, panel):
    """one of the six plates of a wall over the road, 3 m wide and 2.6 m high"""
    toy.box((2.96, 0.7, 2.56), (0, 0, 1.3), card, 0.12, light=0.88)
    toy.box((2.3, 0.8, 1.9), (0, 0, 1.3), panel, 0.1, light=0.94)
    for x in (-1.25, 1.25):
        for z in (0.25, 2.35):
            toy.ball(0.11, (x, -0.38, z), paint.WHITE, 2, light=1)
