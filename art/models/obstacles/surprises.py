"""What one runs into without harm: it pops, rattles, bursts or splashes. What pays is teal."""
from kit import colour
from workshop import around, bob, bounce, swing, toy_model
from workshop import palette as paint
from workshop.trimmings import bow, bullseye, face, star_sticker


@toy_model('Obstacles/Surprise', far=False)
def surprise(toy):
    """a parcel with a big bow that bursts into confetti"""
    toy.box((1.9, 1.9, 1.5), (0, 0, 0.77), paint.PINK, 0.12, light=0.9)
    toy.box((2.1, 2.1, 0.42), (0, 0, 1.62), paint.lighter(paint.PINK, 0.2), 0.12, light=0.95)
    for size in ((0.36, 2.14, 1.86), (2.14, 0.36, 1.86)):
        toy.box(size, (0, 0, 0.94), paint.TEAL, 0.05, light=0.95)
    bow(toy, (0, 0, 1.85), 1.3, paint.TEAL)
    bullseye(toy, (0, -1.1, 0.76), 0.58)


@toy_model('Obstacles/CoinBox', far=False, loop=1.2)
def coin_box(toy):
    """a teal box with a coin on it; coins burst out"""
    toy.box((2, 1.8, 1.3), (0, 0, 0.67), paint.TEAL, 0.12, light=0.92)
    for x in (-0.86, 0.86):
        toy.box((0.22, 1.9, 1.4), (x, 0, 0.7), paint.LIGHT_GOLD, 0.05, light=0.95)
    toy.drum(0.52, 0.12, (0, -0.95, 0.72), paint.GOLD, 18, 0.05, turn=(90, 0, 0), light=1)
    star_sticker(toy, (0, -1.03, 0.72), 0.34, paint.LIGHT_GOLD)
    with toy.part('Lid', (0, 0.8, 1.34), swing('x', 7)):
        toy.box((2.1, 1.9, 0.36), (0, -0.8, 0.16), paint.MINT, 0.14, light=0.95)


@toy_model('Obstacles/Skittles', loop=0.9)
def skittles(toy):
    """three merry pins with a target on the belly, which wobble for joy: they want to be bowled over"""
    pin = [(0.34, 0), (0.48, 0.18), (0.53, 0.56), (0.42, 1), (0.23, 1.28), (0.26, 1.44), (0.42, 1.76), (0.36, 2.06), (0.18, 2.24), (0, 2.28)]
    for name, x, y, lean in (('PinA', -0.84, 0.35, 12), ('PinB', 0, -0.4, -12), ('PinC', 0.84, 0.35, 12)):
        with toy.part(name, (x, y, 0), swing('y', lean), bounce(0.22)):
            toy.turned(pin, (0, 0, 0), paint.WHITE, 16, light=1)
            toy.hoop(0.29, 0.09, (0, 0, 1.28), paint.TEAL, 16, 5, light=1)
            face(toy, (0, -0.44, 1.76), 0.3)
            bullseye(toy, (0, -0.52, 0.62), 0.5)


@toy_model('Obstacles/BathBubble', grounded=False, far=False, loop=2.2)
def bath_bubble(toy):
    """three soap bubbles, small enough to see the way behind them; origin in the largest one's centre"""
    with toy.part('Film', (0, 0, 0), swing('y', 12), bob(0.3)):
        toy.ball(0.48, (0, 0, 0), paint.GLINT, 5, light=1)
        toy.ball(0.3, (0.7, 0.1, 0.5), paint.GLINT, 4, light=1)
        toy.ball(0.2, (-0.6, -0.1, 0.42), paint.GLINT, 3, light=1)


@toy_model('Obstacles/Hydrant')
def hydrant(toy):
    """splashes whoever runs into it"""
    body = colour('2FA4D8', 0.6)
    toy.turned([(0.85, 0), (0.85, 0.2), (0.6, 0.32), (0.58, 1.5), (0.78, 1.58), (0.78, 1.75), (0.6, 1.85)], (0, 0, 0), body, 16, light=0.85)
    toy.turned([(0.62, 1.8), (0.56, 2.1), (0.36, 2.32), (0.16, 2.4), (0.16, 2.6), (0, 2.66)], (0, 0, 0), paint.WHITE, 16, light=0.92)
    for side in (-1, 1):
        toy.drum(0.3, 0.55, (side * 0.75, 0, 1.05), paint.WHITE, 12, 0.08, turn=(0, 90, 0), light=0.92)
    toy.drum(0.16, 0.2, (0, -0.62, 0.62), paint.WHITE, 10, 0.05, turn=(90, 0, 0), light=0.92)
    face(toy, (0, -0.62, 1.2), 0.36)


@toy_model('Obstacles/HoneyPot')
def honey_pot(toy):
    """sticks to a rival"""
    toy.turned([(0.7, 0), (1, 0.4), (1.02, 1), (0.78, 1.45), (0.82, 1.6)], (0, 0, 0), paint.CREAM, 18, light=0.85)
    honey = colour('F2A21C', 1)
    toy.turned([(0.9, 1.5), (0.95, 1.75), (0.5, 1.95), (0, 2)], (0, 0, 0), honey, 18, light=0.95)
    for i, angle in around(7, 12):
        with toy.moved(rz=angle):
            toy.ball((0.17, 0.1, 0.28 + 0.12 * (i % 3)), (0, -0.9, 1.38), honey, 2, light=0.95)
    face(toy, (0, -1.03, 0.78), 0.42, 'sleepy')


@toy_model('Obstacles/Tin', paint.RED, paint.WHITE, far=False)
@toy_model('Obstacles/TinBlue', paint.BLUE, paint.LIGHT_GOLD, far=False)
def tin(toy, label, mark):
    """an empty tin at the kerb that flies when it is brushed"""
    toy.drum(0.45, 1.1, (0, 0, 0.55), paint.GREY, 14, 0.05, light=0.9)
    toy.drum(0.47, 0.72, (0, 0, 0.55), label, 14, 0.02, light=0.95)
    star_sticker(toy, (0, -0.5, 0.55), 0.24, mark)


@toy_model('Obstacles/BangBalloon', paint.PINK, grounded=False, far=False)
@toy_model('Obstacles/BangBalloonSky', paint.SKY, grounded=False, far=False)
@toy_model('Obstacles/BangBalloonLime', paint.LIME, grounded=False, far=False)
def bang_balloon(toy, rubber):
    """a small balloon on a string, its middle on the origin"""
    toy.turned([(0, -0.98), (0.16, -0.92), (0.1, -0.84), (0.42, -0.55), (0.72, -0.05), (0.74, 0.35), (0.5, 0.74), (0, 0.9)],
               (0, 0, 0), rubber, 16, light=0.88)
    toy.ball((0.1, 0.06, 0.2), (-0.34, -0.52, 0.36), paint.WHITE, 2, turn=(0, 25, 0), light=1)
    toy.pipe([(0, 0, -0.95), (0.1, 0, -1.4), (-0.08, 0, -1.9), (0, 0, -2.3)], 0.025, paint.WHITE, 4, 3, light=1)
