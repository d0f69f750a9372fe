"""The seven pets, in three stages each: the baby in its eggshell, the pet (part "shengji01") and the pet in costume ("shengji02").

The limbs, the tail and what a pet rides in belong to both later stages. Pets stand on the origin and look ahead, like the heroes.
"""
from math import cos, pi, sin

from kit import colour, star
from workshop import FACING, SIDEWAYS, around, circle, toy_model
from workshop import palette as paint

from .features import EYE, MIDDLE, SHELL, TONGUE, body, eggshell, eyes, puff, smile

LEATHER = colour('A8622F', 0.35)


class Bobble:
    """A round bird, who wears a pilot's cap later."""
    skin, spots, floats = colour('FFCB1F', 0.5), colour('FF9D2E', 0.4), False
    belly = colour('FFF0BE', 0.2)

    def body(self, toy):
        body(toy, self.skin, self.belly)
        eyes(toy, (0, -0.345, 0.58))
        toy.turned([(0.085, 0), (0.08, 0.035), (0.062, 0.08), (0.036, 0.125), (0.015, 0.15), (0, 0.155)], (0, -0.38, 0.485), paint.ORANGE, 18, turn=(90, 0, 0), light=1)
        toy.ball((0.05, 0.045, 0.02), (0, -0.41, 0.44), colour('E8721A', 0.5), 2, light=1)

    def limb(self, toy, side):
        toy.ball((0.07, 0.19, 0.27), (side * 0.06, 0.03, -0.17), colour('FFAE17', 0.5), 4, turn=(14, side * 22, 0), light=0.9)
        toy.ball((0.055, 0.1, 0.12), (side * 0.13, 0.1, -0.34), paint.ORANGE, 3, turn=(20, side * 24, 0), light=0.95)

    shoulder = (0.36, 0.0, 0.62)

    def tail(self, toy):
        for turn, paint_ in ((-34, paint.ORANGE), (0, paint.RED), (34, paint.ORANGE)):
            toy.ball((0.07, 0.045, 0.2), (turn * 0.0042, 0.1, 0.12), paint_, 3, turn=(-48, turn, 0), light=1)

    hip = (0, 0.36, 0.34)

    def child(self, toy):
        for turn, high in ((-32, 0.11), (0, 0.16), (32, 0.11)):
            toy.ball((0.045, 0.045, high), (turn * 0.0032, 0.03, 0.93 + high * 0.4), paint.RED if turn == 0 else paint.ORANGE, 3, turn=(-14, turn, 0), light=1)
        for side in (-1, 1):
            toy.ball((0.075, 0.11, 0.04), (side * 0.15, -0.08, 0.0), paint.ORANGE, 2, light=0.9)

    def costume(self, toy):
        for side in (-1, 1):
            toy.ball((0.075, 0.11, 0.04), (side * 0.15, -0.08, 0.0), paint.ORANGE, 2, light=0.9)
        toy.turned([(0.432, 0.62), (0.425, 0.7), (0.35, 0.83), (0.22, 0.92), (0, 0.965)], (0, 0.045, 0), LEATHER, 18, light=0.95)
        toy.hoop(0.425, 0.035, (0, 0.045, 0.63), colour('7E4A2A', 0.3), 18, 6, light=1)
        for side in (-1, 1):
            toy.hoop(0.09, 0.026, (side * 0.115, -0.3, 0.8), paint.GOLD, 14, 6, turn=(58, 0, side * 12), light=1)
            toy.ball((0.085, 0.03, 0.085), (side * 0.115, -0.3, 0.8), paint.GLASS, 3, turn=(-32, 0, side * 12), light=1)
        scarf(toy, paint.RED)


class Fidget:
    """A hamster who runs in a ball, and wins a race."""
    skin, spots, floats = colour('F39A45', 0.2), colour('58BDF5', 0.4), False
    belly = colour('FFF3E0', 0.15)
    shoulder, hip = (0.3, -0.16, 0.4), (0, 0.38, 0.26)

    def body(self, toy):
        body(toy, self.skin, self.belly)
        for side in (-1, 1):
            toy.ball((0.13, 0.1, 0.12), (side * 0.17, -0.32, 0.42), self.belly, 3, light=0.95)
        eyes(toy, (0, -0.36, 0.6), 0.36)
        toy.ball((0.04, 0.03, 0.03), (0, -0.43, 0.5), TONGUE, 2, light=1)
        toy.ball((0.035, 0.014, 0.04), (0, -0.425, 0.41), paint.WHITE, 2, 4, light=1)

    def limb(self, toy, side):
        toy.ball((0.075, 0.11, 0.075), (side * 0.03, -0.07, -0.04), colour('FFC7A0', 0.2), 3, light=0.95)

    def tail(self, toy):
        toy.ball(0.075, (0, 0.04, 0), self.belly, 2, light=1)

    def ears(self, toy):
        for side in (-1, 1):
            toy.ball((0.125, 0.055, 0.125), (side * 0.26, 0.02, 0.87), self.skin, 3, turn=(0, side * 18, 0), light=0.95)
            toy.ball((0.08, 0.03, 0.08), (side * 0.265, -0.03, 0.875), paint.ROSE, 2, turn=(0, side * 18, 0), light=1)
        toy.ball((0.1, 0.16, 0.03), (0, 0.12, 0.905), paint.WHITE, 3, turn=(-16, 0, 0), light=1)

    child = ears

    def costume(self, toy):
        self.ears(toy)
        with toy.moved(0, 0.02, 0.9, rx=-8):
            toy.turned([(0.2, -0.04), (0.2, 0.06), (0.15, 0.13), (0, 0.17)], (0, 0, 0), paint.RED, 14, light=1)
            toy.cushion(circle((0.16, 0.1), 12), 0.035, (0, -0.2, -0.01), paint.RED, 1, turn=(-90, 0, 0), light=1)
            toy.ball(0.04, (0, 0, 0.18), paint.WHITE, 2, light=1)
        toy.hoop(0.33, 0.035, (0, 0, 0.34), paint.BLUE, 18, 6, light=1)
        toy.drum(0.12, 0.04, (0, -0.42, 0.24), paint.GOLD, 14, turn=FACING, light=1)
        toy.cushion(star(0.07), 0.04, (0, -0.445, 0.24), paint.WHITE, 1, light=1)

    def ride(self, toy):
        """The ball around it."""
        with toy.part('Ball', (0, 0, MIDDLE + 0.04)):
            for turn in (0, 90):
                toy.hoop(0.66, 0.036, (0, 0, 0), paint.gores((paint.SKY, paint.WHITE), 12), 24, 5, turn=(turn, 0, 0), light=1)
            for side in (-1, 1):
                toy.drum(0.15, 0.06, (side * 0.655, 0, 0), paint.RED, 14, turn=SIDEWAYS, light=1)
                toy.cushion(star(0.085), 0.05, (side * 0.69, 0, 0), paint.YELLOW, 1, turn=(0, 0, 90), light=1)
            with toy.part('Glass', (0, 0, 0)):
                toy.ball(0.64, (0, 0, 0), colour('BFEBFF', 1), 7, light=1)


class Puddle:
    """A frog with a rain hat, and later a whole raincoat."""
    skin, spots, floats = colour('55C94A', 0.6), colour('8FE06A', 0.5), True
    belly = colour('E9FBC0', 0.3)
    shoulder, hip = (0.33, 0.02, 0.16), None
    coat = colour('FFC81E', 0.9)

    def body(self, toy):
        body(toy, self.skin, self.belly, size=(0.46, 0.4, 0.42))
        for side in (-1, 1):
            toy.ball((0.15, 0.14, 0.15), (side * 0.21, -0.1, 0.82), self.skin, 4, light=0.9)
            toy.ball((0.11, 0.06, 0.11), (side * 0.215, -0.19, 0.83), paint.WHITE, 3, light=1)
        eyes(toy, (0, -0.245, 0.825), 0.43, 0.068, cheeks=False)
        for side in (-1, 1):
            toy.ball((0.06, 0.03, 0.042), (side * 0.3, -0.325, 0.55), paint.PINK, 2, turn=(0, 0, side * 38), light=1)
        smile(toy, (0, -0.4, 0.56), 0.3, 0.075, 0.016)

    def limb(self, toy, side):
        toy.ball((0.12, 0.2, 0.13), (side * 0.08, 0.02, 0), self.skin, 3, turn=(-20, 0, side * 16), light=0.85)
        toy.ball((0.1, 0.15, 0.035), (side * 0.1, -0.16, -0.13), self.skin, 3, turn=(0, 0, side * 18), light=0.9)

    def hat(self, toy):
        with toy.moved(0, 0.1, 0.84, rx=-14):
            toy.turned([(0.38, -0.035), (0.39, 0), (0.24, 0.045), (0.225, 0.15), (0.15, 0.23), (0, 0.25)], (0, 0, 0), self.coat, 18, light=0.95)
            toy.hoop(0.235, 0.022, (0, 0, 0.06), paint.BLUE, 16, 5, light=1)

    child = hat

    def costume(self, toy):
        self.hat(toy)
        with toy.moved(scale=(1, 0.9, 1)):
            toy.turned([(0.55, 0.1), (0.53, 0.22), (0.5, 0.34), (0.48, 0.42)], (0, 0, 0), self.coat, 20, light=0.95)
            toy.hoop(0.55, 0.03, (0, 0, 0.11), paint.BLUE, 20, 5, light=1)
            toy.hoop(0.465, 0.045, (0, 0, 0.43), self.coat, 20, 6, light=1)
        for z, y in ((0.2, -0.49), (0.33, -0.47)):
            toy.ball((0.04, 0.025, 0.04), (0, y, z), paint.BLUE, 2, light=1)
        toy.ball((0.1, 0.03, 0.1), (0, 0.475, 0.28), paint.SKY, 3, turn=(10, 0, 0), light=1)
        toy.turned([(0.085, 0), (0, 0.15)], (0, 0.47, 0.33), paint.SKY, 10, turn=(10, 0, 0), light=1)


class Ember:
    """A dragon the size of a teapot, and dressed like one in the end."""
    skin, spots, floats = colour('EE4F3B', 0.7), colour('FFB02E', 0.5), False
    belly = colour('FFDE8A', 0.3)
    shoulder, hip = (0.27, 0.24, 0.62), (0, 0.33, 0.22)
    china, glaze = colour('FFFDF5', 1), colour('3E86E8', 1)

    def body(self, toy):
        body(toy, self.skin, self.belly)
        eyes(toy, (0, -0.35, 0.66), 0.36)
        toy.ball((0.19, 0.13, 0.115), (0, -0.36, 0.49), self.skin, 4, 2.4, light=0.95)
        for side in (-1, 1):
            toy.ball((0.022, 0.016, 0.028), (side * 0.065, -0.475, 0.53), EYE, 2, light=1)
        smile(toy, (0, -0.475, 0.455), 0.13, 0.03)

    def limb(self, toy, side):
        membrane = colour('FF9A2B', 0.5)
        wing = [(0, 0), (0.14, 0.3), (0.42, 0.42), (0.5, 0.16), (0.36, 0.14), (0.32, -0.02), (0.19, 0.02), (0.12, -0.1)]
        toy.slab([(side * x, z) for x, z in wing], 0.035, (0, 0, 0), membrane, light=1)
        toy.pipe([(0, 0, 0), (side * 0.14, 0, 0.3), (side * 0.42, 0, 0.42)], 0.032, self.skin, 6, 2, light=1)

    def tail(self, toy):
        toy.pipe([(0, -0.04, 0), (0, 0.16, -0.05), (0.05, 0.32, 0.04), (0.04, 0.38, 0.2)], [0.13, 0.1, 0.06, 0.035], self.skin, 8, 3, light=0.9)
        toy.ball((0.08, 0.07, 0.13), (0.04, 0.39, 0.28), paint.ORANGE, 3, light=1)
        toy.ball((0.045, 0.06, 0.08), (0.04, 0.405, 0.27), paint.YELLOW, 2, light=1)

    def horns(self, toy):
        for side in (-1, 1):
            toy.pipe([(side * 0.2, 0, 0.82), (side * 0.27, 0.03, 0.94), (side * 0.25, 0.05, 1.05)], [0.06, 0.045, 0.015], SHELL, 7, 2, light=1)
            toy.ball((0.09, 0.12, 0.05), (side * 0.16, -0.1, 0.01), self.skin, 2, light=0.9)

    def spikes(self, toy):
        for z, y, size in ((0.82, 0.22, 0.1), (0.66, 0.37, 0.12), (0.48, 0.41, 0.11)):
            toy.slab([(-size, -size * 0.7), (size, -size * 0.7), (0, size)], 0.05, (0, y, z), paint.YELLOW, turn=(0, 0, 90), light=1)

    def child(self, toy):
        self.horns(toy)
        self.spikes(toy)

    def costume(self, toy):
        self.horns(toy)
        with toy.moved(0, 0.02, 0.88, rx=-6):
            toy.turned([(0.27, -0.03), (0.28, 0.01), (0.2, 0.09), (0.07, 0.12), (0.05, 0.15), (0.08, 0.2), (0, 0.26)], (0, 0, 0), self.china, 18, light=1)
            toy.hoop(0.275, 0.026, (0, 0, 0), self.glaze, 18, 5, light=1)
        toy.turned([(0.47, 0.14), (0.475, 0.3), (0.44, 0.46)], (0, 0.03, 0), paint.gores((self.glaze, self.china), 16), 32, light=1)
        for z in (0.14, 0.46):
            toy.hoop(0.47 if z < 0.3 else 0.44, 0.035, (0, 0.03, z), self.china, 18, 5, light=1)


class Marble:
    """A snail on wheels, who takes up racing."""
    skin, spots, floats = colour('FF9CC4', 0.5), colour('9A6BF2', 0.5), False
    belly = colour('FFE3EE', 0.3)
    shoulder, hip = (0.34, 0.04, 0.07), (0, 0.26, 0.58)

    def body(self, toy):
        body(toy, self.skin, self.belly, size=(0.37, 0.38, 0.46))
        eyes(toy, (0, -0.34, 0.6), 0.32)
        smile(toy, (0, -0.385, 0.46), 0.12, 0.04)

    def limb(self, toy, side):
        toy.rod((-side * 0.2, 0, 0), (side * 0.06, 0, 0), 0.045, paint.GOLD)
        toy.drum(0.19, 0.13, (side * 0.06, 0, 0), paint.SLATE, 16, 0.035, turn=SIDEWAYS, light=0.95)
        toy.drum(0.11, 0.15, (side * 0.065, 0, 0), paint.YELLOW, 12, 0.02, turn=SIDEWAYS, light=1)
        toy.cushion(star(0.07), 0.04, (side * 0.145, 0, 0), paint.RED, 1, turn=(0, 0, 90), light=1)

    def tail(self, toy):
        """The shell: a great swirl that looks back."""
        steps, coil, line, radii = 34, [], [], []
        for i in range(steps + 1):
            share = i / steps
            angle, reach = 2.35 * 2 * pi * share - 1.9, 0.03 + 0.235 * share ** 1.05
            thick = 0.05 + 0.125 * share
            across, up, back = reach * cos(angle), reach * sin(angle), 0.26 - 0.17 * share
            coil.append((across, back, up))
            line.append((across, back + thick * 0.86, up))
            radii.append(thick)
        toy.pipe(coil, radii, paint.fade(colour('7A48EA', 0.9), colour('B06CFF', 0.9), -0.3, 0.35), 10, 1, up=(0, 1, 0), light=0.95)
        toy.pipe(line, [thick * 0.36 for thick in radii], colour('FFF3C4', 0.8), 5, 1, up=(0, 1, 0), light=1)

    def stalks(self, toy):
        for side in (-1, 1):
            toy.pipe([(side * 0.1, -0.12, 0.86), (side * 0.16, -0.16, 1.02), (side * 0.2, -0.18, 1.1)], 0.032, self.skin, 6, 2, light=1)
            toy.ball(0.062, (side * 0.205, -0.185, 1.13), colour('8D5AF0', 0.9), 3, light=1)

    child = stalks

    def costume(self, toy):
        self.stalks(toy)
        toy.turned([(0.385, 0.7), (0.36, 0.8), (0.26, 0.9), (0, 0.955)], (0, 0.02, 0), paint.WHITE, 18, light=1)
        toy.pipe([(0, -0.33, 0.77), (0, -0.2, 0.91), (0, 0.02, 0.965), (0, 0.24, 0.9), (0, 0.36, 0.77)], 0.05, paint.RED, 8, 2, light=1, flat=0.5)
        for side in (-1, 1):
            toy.pipe([(side * 0.2, 0.2, 0.12), (side * 0.22, 0.44, 0.08), (side * 0.24, 0.6, 0.15)], [0.05, 0.055, 0.075], paint.GOLD, 8, 2, light=1)
        toy.rod((0.24, 0.3, 0.4), (0.34, 0.42, 1.16), 0.016, paint.WHITE, 5)
        toy.slab([(0, -0.09), (0.28, 0), (0, 0.09)], 0.025, (0.33, 0.41, 1.08), paint.RED, light=1)


class Waffle:
    """A square-nosed puppy on guard."""
    skin, spots, floats = colour('E9A956', 0.25), colour('B9733A', 0.3), True
    belly = colour('FFF0D6', 0.15)
    brown = colour('A9642F', 0.25)
    shoulder, hip = (0.24, -0.2, 0.14), (0, 0.37, 0.28)

    def body(self, toy):
        body(toy, self.skin, self.belly, 3.0, (0.4, 0.37, 0.44))
        eyes(toy, (0, -0.335, 0.665), 0.38)
        toy.ball((0.16, 0.13, 0.12), (0, -0.37, 0.49), self.belly, 4, 4.5, light=1)
        toy.ball((0.07, 0.04, 0.05), (0, -0.495, 0.555), EYE, 3, 3, light=1)
        toy.ball((0.045, 0.02, 0.055), (0.02, -0.49, 0.4), TONGUE, 2, 3, light=1)
        for x in (-0.15, 0, 0.15):
            toy.box((0.035, 0.03, 0.5), (x, 0.368, 0.46), self.brown, 0.012, light=1)
        for z in (0.3, 0.46, 0.62):
            toy.box((0.5, 0.03, 0.035), (0, 0.368, z), self.brown, 0.012, light=1)

    def limb(self, toy, side):
        toy.ball((0.1, 0.13, 0.09), (0, -0.06, -0.06), self.belly, 3, 3, light=0.9)

    def tail(self, toy):
        toy.pipe([(0, -0.02, 0), (0, 0.12, 0.08), (0, 0.16, 0.24)], [0.07, 0.065, 0.05], self.brown, 8, 2, light=1)
        toy.ball(0.06, (0, 0.16, 0.26), self.belly, 2, light=1)

    def ears(self, toy):
        for side in (-1, 1):
            toy.ball((0.07, 0.13, 0.22), (side * 0.42, -0.02, 0.66), self.brown, 4, 2.6, turn=(0, -side * 14, 0), light=0.95)

    def child(self, toy):
        self.ears(toy)
        toy.hoop(0.4, 0.035, (0, 0, 0.3), paint.RED, 20, 6, light=1)
        toy.drum(0.07, 0.03, (0, -0.43, 0.24), paint.GOLD, 12, turn=FACING, light=1)

    def costume(self, toy):
        self.ears(toy)
        with toy.moved(0, 0.02, 0.9):
            toy.turned([(0.26, -0.03), (0.27, 0.14), (0.24, 0.17), (0, 0.18)], (0, 0, 0), paint.NAVY, 18, light=1)
            toy.hoop(0.265, 0.024, (0, 0, 0.02), paint.GOLD, 18, 5, light=1)
            toy.cushion(star(0.08), 0.05, (0, -0.27, 0.08), paint.GOLD, 1, light=1)
            toy.cushion(circle((0.19, 0.1), 12), 0.03, (0, -0.24, -0.03), EYE, 1, turn=(-74, 0, 0), light=1)
        cape = [(-0.24, 0.26), (0.24, 0.26), (0.4, -0.34), (0.2, -0.3), (0, -0.36), (-0.2, -0.3), (-0.4, -0.34)]
        toy.plate(cape, 0.035, (0, 0.45, 0.42), paint.RED, 0.012, turn=(-8, 0, 0), light=1)
        toy.cushion(star(0.14), 0.05, (0, 0.485, 0.54), paint.YELLOW, 1, turn=(-8, 0, 0), light=1)
        toy.hoop(0.36, 0.035, (0, 0.04, 0.69), paint.GOLD, 18, 5, light=1)


class Glim:
    """A firefly in a jar, which becomes a lantern."""
    skin, spots, floats = colour('FFE85C', 0.3), colour('7AE0C0', 0.4), False
    shoulder, hip = (0.2, 0.3, 0.74), None
    lid = colour('F0604C', 0.6)

    def body(self, toy):
        with toy.part('GlowLight', (0, 0, 0)):
            toy.ball((0.33, 0.31, 0.36), (0, 0, MIDDLE - 0.02), paint.fade(colour('FFF9A8'), colour('FFD93B'), 0.2, 0.8), 6, light=1)
        toy.ball((0.3, 0.29, 0.16), (0, -0.01, 0.7), colour('6B4FC9', 0.6), 4, light=0.95)
        eyes(toy, (0, -0.29, 0.53), 0.27, 0.085)
        smile(toy, (0, -0.33, 0.42), 0.1, 0.035)
        with toy.part('Glass', (0, 0, 0)):
            toy.turned([(0.36, 0.04), (0.46, 0.14), (0.47, 0.5), (0.45, 0.8), (0.34, 0.94), (0.34, 0.98)], (0, 0, 0), colour('D4F6FF', 1), 20, light=1)

    def limb(self, toy, side):
        toy.ball((0.2, 0.03, 0.3), (side * 0.16, 0.06, 0.18), colour('CFF5FF', 1), 4, turn=(-14, side * 44, 0), light=1)
        toy.ball((0.13, 0.03, 0.2), (side * 0.2, 0.05, -0.06), colour('A9E6FF', 1), 3, turn=(-14, side * 84, 0), light=1)

    def child(self, toy):
        toy.turned([(0.34, 0.96), (0.36, 0.98), (0.36, 1.09), (0.33, 1.12), (0, 1.13)], (0, 0, 0), self.lid, 18, light=1)
        toy.hoop(0.36, 0.022, (0, 0, 1.0), paint.WHITE, 18, 5, light=1)
        toy.drum(0.38, 0.07, (0, 0, 0.03), paint.WOOD, 18, light=0.95)

    def costume(self, toy):
        toy.drum(0.44, 0.08, (0, 0, 0.02), paint.GOLD, 18, light=1)
        for _, angle in around(6, 30):
            with toy.moved(rz=angle):
                toy.pipe([(0.43, 0, 0.04), (0.5, 0, 0.5), (0.4, 0, 0.96)], 0.022, paint.GOLD, 5, 2, light=1)
        toy.turned([(0.5, 0.95), (0.4, 1.02), (0.16, 1.18), (0.07, 1.24), (0, 1.28)], (0, 0, 0), self.lid, 18, light=1)
        toy.hoop(0.49, 0.028, (0, 0, 0.96), paint.GOLD, 18, 5, light=1)
        toy.hoop(0.1, 0.022, (0, 0, 1.34), paint.GOLD, 14, 5, turn=FACING, light=1)
        for side in (-1, 1):
            toy.cushion(star(0.12), 0.05, (0, side * 0.4, 1.05), paint.YELLOW, 1, turn=(side * 48, 0, 0), light=1)


def scarf(toy, cloth):
    """Wound round the neck, with two ends that fly behind."""
    toy.hoop(0.38, 0.05, (0, 0.02, 0.36), cloth, 20, 6, light=1)
    for side, reach in ((-1, 0.36), (1, 0.28)):
        toy.pipe([(side * 0.05, 0.4, 0.36), (side * 0.1, 0.4 + reach * 0.6, 0.38), (side * 0.16, 0.4 + reach, 0.3)], [0.05, 0.07, 0.075], cloth, 8, 2,
                 flat=0.35, light=1)


def pet(toy, who):
    """runs along with a hero"""
    toy.finer = 1
    with toy.moved(rz=180):
        puff(toy)
        if hasattr(who, 'ride'):
            who.ride(toy)
        with toy.part('Body', (0, 0, 0)):
            who.body(toy)
            eggshell(toy, who.spots)
            x, y, z = who.shoulder
            for name, side in (('LimbL', 1), ('LimbR', -1)):
                with toy.part(name, (side * x, y, z)):
                    who.limb(toy, side)
            if who.hip:
                with toy.part('Tail', who.hip):
                    who.tail(toy)
            for name, draw in (('shengji01', who.child), ('shengji02', who.costume)):
                with toy.part(name, (0, 0, 0)):
                    draw(toy)


for kind in (Bobble, Fidget, Puddle, Ember, Marble, Waffle, Glim):
    toy_model(f'Pets/{kind.__name__}', kind(), reach=0.16, grounded=False, far=False)(pet)
