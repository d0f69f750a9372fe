"""What the heroes say: the same chirps, each from an own throat."""
from functools import partial

from studio.voice import Throat, say

THROATS = {
    'pip': Throat(330, 1.05, 0.010, 0.05),
    'luma': Throat(390, 1.18, 0.008, 0.07),
    'bo': Throat(235, 0.88, 0.014, 0.05),
    'tock': Throat(285, 0.97, 0.002, 0.01),
    'nimba': Throat(450, 1.28, 0.006, 0.12),
    'mica': Throat(355, 1.12, 0.020, 0.06),
    'echo': Throat(205, 0.85, 0.012, 0.14),
}

# name: (syllables, decibels against the usual loudness)
LINES = {
    'cheer': ('hu+0>3:100 ja+5>10>7:230', 0),
    'giggle': ('hi+7>8:85 hi+6>7:85 hi+5>6:85 hi+7>10:150', -1),
    'wow': ('wa+0>8>5:270', 0),
    'whee': ('wi+2>12>14>9:520', -1),
    'hello': ('he+2>4:120 jo+7>4:260', -1),
    'ouch': ('o+7>-3:190', 0),
    'dizzy': ('wo+7>4:190 wo+4>1:200 wu+1>-6:380', -1),
    'hum': ('m+0:180 m+4:180 m+7:200 m+5>4:330', -3),
    'hop': ('hu+3>10:130', -3),
    'talk': ('mo+2:90 be+0:80 da+5:95 ju+3>7:140', -2),
}

VOICES = {
    f'{hero}_{name}': (partial(say, syllables, throat), level)
    for hero, throat in THROATS.items()
    for name, (syllables, level) in LINES.items()
}
