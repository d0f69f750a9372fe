"""What turns a street into a race course or a parade."""
from kit import colour, star
from workshop import rectangle, spread, toy_model
from workshop import palette as paint

WIDTH = 6.4
ROW = 1.1
STEP = 0.65
BACK = 3.1


@toy_model('Scenery/Grandstand')
def grandstand(toy):
    """three rows of benches before a striped wall, open above for who hops; the folk on them come with the template"""
    for row, band in enumerate((paint.RED, paint.YELLOW, paint.SKY)):
        height = STEP * (row + 1)
        toy.box((WIDTH, ROW, height), (0, ROW * row, height / 2), paint.WHITE, 0.04)
        toy.box((WIDTH + 0.06, 0.5, 0.1), (0, ROW * row - 0.2, height), band, 0.03, light=1)
    for side in (-1, 1):
        toy.rod((side * WIDTH / 2, BACK, 0), (side * WIDTH / 2, BACK, 4.2), 0.09, paint.WHITE)
        toy.cushion(star(0.4), 0.14, (side * WIDTH / 2, BACK, 4.5), paint.GOLD, light=1)
    for i, x in spread(8, WIDTH):
        toy.box((WIDTH / 8, 0.1, 1.9), (x, BACK, 2.9), paint.RED if i % 2 else paint.WHITE, 0.02, light=1)


@toy_model('Scenery/StartGrid', far=False)
def start_grid(toy):
    """painted on the road: a chequered line and three boxes to start from"""
    lane, edge = 3, 0.14
    for x in (-lane, 0, lane):
        for side in (-1, 1):
            toy.patch(rectangle(edge, 2.7), (x + side * 1.15, 0, 0.03), paint.WHITE, turn=(-90, 0, 0))
        toy.patch(rectangle(2.44, edge), (x, 1.35, 0.03), paint.WHITE, turn=(-90, 0, 0))
    for row in range(2):
        for i, x in spread(16, 9.6):
            band = paint.INK if (i + row) % 2 else paint.WHITE
            toy.patch(rectangle(0.6, 0.6), (x, -1.9 - 0.6 * row, 0.03), band, turn=(-90, 0, 0))


@toy_model('Scenery/Cushions', 'F28C80', 'FBEFDC')
@toy_model('Scenery/CushionsBlue', '6FA6DC', 'F4F6FA')
@toy_model('Scenery/CushionsMint', '8FD8C0', 'F9B8CC')
@toy_model('Scenery/CushionsBrass', 'B49AE4', 'F2CC80')
def cushions(toy, *codes):
    """soft blocks along the kerb, 6 along X, which keep the folk off the road"""
    for i, x in spread(2, 6):
        toy.body((2.94, 0.62, 0.95), (x, 0, 0.45), colour(codes[i], 0.25), 0.2, 1)
