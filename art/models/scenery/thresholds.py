"""What eases the way from one kind of road to the next."""
from kit import colour
from workshop import spread, toy_model
from workshop import palette as paint

from .arches import rib, rib_lamps


@toy_model('Scenery/Threshold', far=False)
def threshold(toy):
    """lies across the road where its surface changes: a kerb of pale stones with a mosaic, 11 wide"""
    for i, x in spread(11, 11):
        toy.box((0.94, 0.85, 0.16), (x, -0.62, -0.01), paint.mix(paint.STONE, paint.CREAM, 0.3 * (i % 3)), 0.05, light=0.95)
        toy.box((0.94, 0.85, 0.16), (x, 0.62, -0.01), paint.mix(paint.STONE, paint.CREAM, 0.3 * ((i + 1) % 3)), 0.05, light=0.95)
    for i, x in spread(22, 11):
        toy.block((0.46, 0.36, 0.15), (x, 0, 0), (colour('2E7FA8', 0.4), colour('B4554A', 0.3))[i % 2], light=1)


@toy_model('Scenery/TunnelRib', reach=1, grounded=False)
def tunnel_rib(toy):
    """spans the road inside a tunnel: a rib with a row of lamps"""
    rib(toy, 0.55, colour('F2A33A', 0.3))
    rib_lamps(toy)
