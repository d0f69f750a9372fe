"""What racers carry on their backs, so that one sees them from afar."""
from workshop import toy_model
from workshop import palette as paint


@toy_model('Races/Pennant', grounded=False, far=False)
def pennant(toy):
    """a springy rod with a little flag"""
    toy.pipe([(0, 0, -0.1), (0, 0.05, 0.5), (0, 0.16, 1.15)], 0.018, paint.WHITE, 6, 3)
    toy.slab([(0, 0), (0.42, -0.15), (0, -0.3)], 0.03, (0.01, 0.16, 1.12), paint.RED, light=1)
    toy.ball(0.05, (0, 0.16, 1.17), paint.GOLD, 2, light=1)
