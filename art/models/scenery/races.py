"""What turns a street into a race course."""
from kit import star
from workshop import rectangle, spread, toy_model
from workshop import palette as paint

ROWS = 3
WIDTH = 5.2


@toy_model('Scenery/Grandstand')
def grandstand(toy):
    """three rows of benches under a striped roof; the folk on them come with the template"""
    for row, band in enumerate((paint.RED, paint.YELLOW, paint.SKY)):
        height = 0.42 * (row + 1)
        toy.box((WIDTH, 0.72, height), (0, 0.72 * row, height / 2), paint.WHITE, 0.04)
        toy.box((WIDTH + 0.06, 0.34, 0.1), (0, 0.72 * row + 0.14, height + 0.03), band, 0.03, light=1)
    for side in (-1, 1):
        toy.rod((side * (WIDTH / 2 - 0.1), 1.8, 0), (side * (WIDTH / 2 - 0.1), 1.8, 3.1), 0.07, paint.WHITE)
        toy.rod((side * (WIDTH / 2 - 0.1), -0.3, 0), (side * (WIDTH / 2 - 0.1), -0.3, 2.75), 0.07, paint.WHITE)
    for i, x in spread(8, WIDTH + 0.3):
        band = paint.RED if i % 2 else paint.WHITE
        toy.box(((WIDTH + 0.3) / 8, 2.5, 0.09), (x, 0.75, 2.95), band, 0.02, turn=(8, 0, 0), light=1)
        toy.ball((0.3, 0.05, 0.16), (x, -0.5, 2.72), band, 2, light=1)
    for side in (-1, 1):
        toy.cushion(star(0.3), 0.12, (side * (WIDTH / 2), -0.4, 3.2), paint.GOLD, light=1)


@toy_model('Scenery/StartGrid', far=False)
def start_grid(toy):
    """painted on the road: a chequered line and three boxes to start from"""
    for lane in (-1, 0, 1):
        x = lane * 1.9
        for side in (-1, 1):
            toy.patch(rectangle(0.09, 1.7), (x + side * 0.72, 0, 0.02), paint.WHITE, turn=(-90, 0, 0))
        toy.patch(rectangle(1.53, 0.09), (x, 0.85, 0.02), paint.WHITE, turn=(-90, 0, 0))
    for row in range(2):
        for i, x in spread(16, 5.9):
            band = paint.INK if (i + row) % 2 else paint.WHITE
            toy.patch(rectangle(0.37, 0.37), (x, -1.2 - 0.37 * row, 0.02), band, turn=(-90, 0, 0))
