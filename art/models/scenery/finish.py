"""What lies and hangs at the finish line of a level, under the gate."""
from kit import star
from workshop import rectangle, spread, toy_model
from workshop import palette as paint

from .arches import CLEAR
from .roadmarks import FLAT, LIFT

RIBBON_HEIGHT = 1.5


@toy_model('Scenery/FinishRibbon', grounded=False, far=False)
def finish_ribbon(toy):
    """a red ribbon across the road, in two halves that meet in a rosette"""
    half = CLEAR + 0.2
    for name, side in (('Left', -1), ('Right', 1)):
        with toy.part(name, (side * half, 0, RIBBON_HEIGHT)):
            for i in range(6):
                length = half / 6
                sag = 0.16 * (i + 0.5) / 6
                toy.box((length + 0.05, 0.05, 0.46), (-side * (i + 0.5) * length, 0, -sag), paint.RED, 0.02, light=1)
                toy.box((length + 0.05, 0.07, 0.1), (-side * (i + 0.5) * length, 0, -sag), paint.WHITE, 0.02, light=1)
    with toy.part('Rosette', (0, 0, RIBBON_HEIGHT - 0.16)):
        toy.cushion(star(0.62), 0.3, (0, -0.1, 0), paint.GOLD, light=1)
        for side in (-1, 1):
            toy.box((0.22, 0.06, 0.9), (side * 0.2, 0, -0.62), paint.RED, 0.02, turn=(0, side * -14, 0), light=1)


@toy_model('Scenery/FinishStrip', far=False)
def finish_strip(toy):
    """lies on the road: three rows of black and white"""
    with toy.moved(z=LIFT, **FLAT):
        toy.patch(rectangle(2 * CLEAR - 1, 3.3), (0, 0, 0), paint.WHITE)
    with toy.moved(z=LIFT + 0.01, **FLAT):
        for row in range(3):
            for i, x in spread(14, 2 * CLEAR - 2):
                if (i + row) % 2:
                    toy.patch(rectangle(1, 1), (x, 0, row - 1), paint.INK)
