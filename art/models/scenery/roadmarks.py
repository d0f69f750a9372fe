"""What lies flat on the road. It is paler and duller than anything that the runner must answer."""
from kit import colour, star
from workshop import circle, rectangle, spread, toy_model

FLAT = dict(rx=-90)
LIFT = 0.035
PAINT = colour('A9A4C2', 0)


@toy_model('Scenery/Crossing', far=False)
def crossing(toy):
    """lies on the road: stripes from kerb to kerb"""
    with toy.moved(z=LIFT, **FLAT):
        for _, x in spread(7, 9.4):
            toy.patch(rectangle(0.72, 3.6, 0.15), (x, 0, 0), PAINT)


@toy_model('Scenery/Drain', far=False)
def drain(toy):
    """lies on the road: an iron lid"""
    for layer, (outline,
                code) in enumerate(((circle(1.05, 16), '8A86B0'), (circle(0.88, 16), '2E3060'), (circle(0.78, 16), '4A4C85'),
                                             (star(0.58), '7876A8'))):
        with toy.moved(z=LIFT + layer * 0.008, **FLAT):
            toy.patch(outline, (0, 0, 0), colour(code, 0))
