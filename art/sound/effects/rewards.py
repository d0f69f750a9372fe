"""What is won, and what is lost."""
from effects import effect, knock, sparkle
from studio.band import BRASS, CELESTA, CLARINET, HARP, PIZZICATO, TRUMPET, phrase
from studio.bricks import BRASSY, at, bell, mix, rising, run, slide, struck, wood
from studio.shape import room


@effect(1)
def unlock():
    chime = phrase(CELESTA, (0, 0.8, 'c5+g5', 90), (0.1, 0.8, 'e5+c6', 96), (0.2, 1, 'g5+e6', 104), (0.32, 1.2, 'c6+g6', 112))
    return room(mix(knock(900, 5000) * 0.9, at(0.06, wood('g4', 0.03)) * 0.8, at(0.17, chime)))


@effect(1)
def upgrade():
    return room(mix(run('c5 d5 e5 g5 a5 c6 e6', 0.055, wood, 0.06) * 0.8, at(0.385, mix(bell('g6', 0.16), bell('c7', 0.16) * 0.6)),
                    slide(0.4, (131, 523), rising) * 0.35))


@effect(0, each=('d5 d6 a6', 'e5 e6 b6', 'a5 a6 e7'))
def star(notes):
    low, middle, high = notes.split()
    return room(mix(wood(low, 0.06) * 0.8, bell(middle, 0.16), at(0.05, bell(high, 0.13)) * 0.6, sparkle(0.35)))


@effect(1)
def chest():
    creak = (at(0.055 * index, slide(0.05, (130 + 14 * index, 170 + 18 * index), struck(0.02), BRASSY)) * 0.5 for index in range(5))
    return room(mix(*creak, at(0.3, knock(250, 1800)) * 1.2, at(0.36, mix(run('e5 g5 c6 e6 g6 c7', 0.05, half=0.13), sparkle(0.7)))))


@effect(0, each=(('g4', 'c5+e5', 'c6 e6 g6'), ('c5', 'e5+g5', 'e6 g6 c7'), ('e4', 'g4+c5', 'g5 c6 e6')))
def reward(notes):
    """Ta-daa! It comes so often that it has three ways to say it."""
    up, chord, glitter = notes
    return room(mix(phrase(TRUMPET, (0, 0.1, up, 100), (0.12, 0.45, chord, 112)), at(0.12, run(glitter, 0.06, half=0.12)) * 0.6))


@effect(0)
def rainbow():
    notes = 'd5 e5 a5 b5 d6 e6 a6 b6 d7'.split()
    return room(mix(phrase(HARP, *((0.05 * index, 0.9, note, 90 + 2 * index) for index, note in enumerate(notes))), at(0.4, sparkle(0.9))))


@effect(1)
def new_best():
    party_horn = slide(0.45, (392, 523, 523, 523), struck(0.4, 0.02), BRASSY, wobble=0.02)
    return room(mix(knock(900, 6000) * 1.5, party_horn * 0.5, at(0.1, run('c6 e6 g6 c7 g6 c7 e7', 0.07, half=0.12)), at(0.2, sparkle(1.2))))


@effect(2)
def win():
    lead = phrase(TRUMPET, (0, 0.13, 'g4', 104), (0.16, 0.13, 'c5', 108), (0.32, 0.2, 'd5', 110), (0.56, 0.13, 'a4', 106), (0.72, 0.9, 'e5', 118))
    brass = phrase(BRASS, (0.32, 0.2, 'g3+d4', 96), (0.72, 0.9, 'c4+e4+g4', 108))
    return room(mix(lead, brass * 0.55, at(0.72, run('c6 e6 g6 c7', 0.08, half=0.15)) * 0.3))


@effect(0)
def lose():
    lead = phrase(CLARINET, (0, 0.22, 'g4', 96), (0.26, 0.22, 'e4', 92), (0.52, 0.22, 'd4', 90), (0.8, 0.8, 'a3', 92))
    return room(mix(lead, phrase(PIZZICATO, (0, 0.2, 'c3', 96), (0.52, 0.2, 'g2', 96), (0.8, 0.5, 'd3', 100)) * 0.7))


@effect(0)
def next_time():
    """Not first, and still good friends: it ends on a question that has an answer."""
    lead = phrase(CLARINET, (0, 0.16, 'd5', 96), (0.18, 0.16, 'b4', 94), (0.36, 0.3, 'e5', 100), (0.76, 0.16, 'd5', 96), (0.94, 0.8, 'a5', 104))
    return room(mix(lead, phrase(PIZZICATO, (0, 0.2, 'g3+b3', 100), (0.36, 0.2, 'a3+c4', 100), (0.76, 0.2, 'd3+f#3', 100), (0.94, 0.6, 'd4+f#4', 104)) * 0.7,
                    at(0.98, run('d6 f#6 a6', 0.07, half=0.12)) * 0.25))


@effect(-2)
def festive_week():
    """Seven days, seven notes, and a ribbon round them."""
    chime = phrase(CELESTA, *((0.11 * day, 0.5, note, 88 + 3 * day) for day, note in enumerate('d5 e5 a5 b5 d6 e6 a6'.split())))
    return room(mix(chime, phrase(HARP, (0.77, 1, 'd4+a4+d5+f#5', 92)) * 0.6, at(0.8, sparkle(0.7))))
