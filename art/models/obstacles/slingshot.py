"""The slingshot over the road and what belongs to it."""
from kit import colour
from workshop import spread, toy_model
from workshop import palette as paint
from workshop.trimmings import cane, star_sticker

BAND = colour('E8506A', 0.5)


@toy_model('Scenery/SlingPosts')
def sling_posts(toy):
    """spans the road: the two horns of a giant slingshot; its bands end at 6.2 m height and 5.6 m aside"""
    for side in (-1, 1):
        toy.turned([(1.2, 0), (1.2, 0.5), (0.75, 0.8)], (side * 6.6, 0, 0), paint.TEAL, 14, light=0.88)
        toy.pipe([(side * 6.6, 0, 0.5), (side * 6.9, 0, 2.4), (side * 6.5, 0, 4.4), (side * 5.7, 0, 6.3)], 0.62, paint.PALE_WOOD, 12, 4, light=0.85)
        toy.ball(0.8, (side * 5.6, 0, 6.6), paint.GOLD, 3, light=0.92)
        toy.hoop(0.66, 0.16, (side * 6.75, 0, 3.2), paint.TEAL, 16, 6, light=0.92)
        toy.hoop(0.66, 0.16, (side * 6.85, 0, 2.2), paint.LIME, 16, 6, light=0.92)
        star_sticker(toy, (side * 6.6, -1.22, 0.28), 0.22)


@toy_model('Scenery/SlingPouch', grounded=False, far=False)
def sling_pouch(toy):
    """a soft seat; its ears, where the bands are tied, are 1.3 m aside"""
    toy.ball((1.2, 0.5, 0.8), (0, -0.3, 0), BAND, 4, 2.6, light=0.85)
    toy.ball((1, 0.42, 0.62), (0, -0.05, 0.05), colour('FF8FA0', 0.3), 4, 2.4, light=0.92)
    for side in (-1, 1):
        toy.ball(0.26, (side * 1.25, 0, 0.1), paint.GOLD, 3, light=0.95)


@toy_model('Scenery/SlingBand', grounded=False, far=False)
def sling_band(toy):
    """a rubber band, 1 m long from the origin to the back; it is stretched to its length"""
    for _, z in spread(2, 0.36):
        toy.block((0.14, 1, 0.12), (0, 0.5, z), BAND, light=0.95)
