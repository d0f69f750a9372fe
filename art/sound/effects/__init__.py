"""The short effects. Tuned ones of a run use only d e a b, which fit all its music. What is gained rises, what is lost falls.

The files beside this one hold them; a new feature adds its own.
"""
import importlib
from functools import partial, wraps
from pathlib import Path

import numpy as np

from studio.bricks import air, at, slide, struck

EFFECTS = {}


def effect(level, each=None):
    """Registers an effect at `level` decibels against the usual loudness: the more often it is heard, the quieter.

    With `each`, one numbered effect is made for every value.
    """
    def register(make):
        if each is None:
            EFFECTS[make.__name__] = (make, level)
        for number, value in enumerate(each or (), 1):
            EFFECTS[f'{make.__name__}{number}'] = (partial(make, value), level)
        return make
    return register


def endless(make):
    """For what goes on and on: the end runs over into the beginning."""
    @wraps(make)
    def joined():
        sound = make()
        seam = len(sound) // 4
        ramp = np.linspace(0, 1, seam)[:, None]
        return np.concatenate([sound[seam:-seam], sound[-seam:] * np.sqrt(1 - ramp) + sound[:seam] * np.sqrt(ramp)])
    joined.loops = True
    return joined


def sparkle(length):
    return air(length, 5500, 13000, struck(length / 5, 0.01)) * 0.2


def knock(low=300, high=2200):
    return air(0.09, low, high, struck(0.018, 0.002))


def tap(low=800, high=1700):
    """What is left of a thump where the speakers are small."""
    return air(0.07, low, high, struck(0.014, 0.001))


def thump(start=190, end=75, length=0.2):
    return slide(length, (start, end), struck(length / 5.5, 0.002))


for script in sorted(Path(__file__).parent.glob('[!_]*.py')):
    importlib.import_module(f'effects.{script.stem}')
