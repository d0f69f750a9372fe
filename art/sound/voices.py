"""What the heroes say: the same chirps, each from an own throat. Pets each have four words of their own."""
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

# Each pet's throat, and what it says as a greeting, on the way to help, for joy, and once it has learned something.
PETS = {
    'bobble': (Throat(560, 1.42, 0.008, 0.05), 'pi+0>7:80 pi+5>12:110', 'pi+7:55 pi+9:55 pi+12>17:120', 'pi+0>5:70 hi+4>9:70 pi+7>16>14:230',
               'pi+0:90 pi+4:90 pi+7:90 jo+12>14>12:400'),
    'fidget': (Throat(640, 1.5, 0.014, 0.1), 'hi+2>4:55 hi+2>4:55 hi+5>9:80', 'wi+0>12>10:210', 'hi+5>9:60 hi+7>11:60 hi+9>13:60 wi+7>16:160',
               'hi+4:70 hi+7:70 hi+11:70 wi+9>16>14:240 hi+16>18:190'),
    'puddle': (Throat(205, 0.86, 0.05, 0.06), 'wo-2>5:110 ba+5>-1:130', 'bo+0>10:120 bo+2>12:130', 'wo+0>7:90 ba+4>10:90 wa+7>14>9:220',
               'ba-3>0:150 ba+0>4:150 wo+4>9>7:430'),
    'ember': (Throat(300, 1.08, 0.045, 0.16), 'ja+0>7>4:190', 'hu+2>-3:90 ha+5>12:200', 'ja+0>9:100 ja+5>12:110 ha+9>14:170',
               'ha+0>4:130 ha+4>7:130 ja+5>14>12:420'),
    'marble': (Throat(420, 1.2, 0.006, 0.05), 'mu+0>3:150 ju+3>8:170', 'wu-5>4>14:300', 'mu+0>5:100 ja+7>10:100 ju+9>16:200',
               'mu+0>4:160 ju+4>7:160 wa+7>14>12:440'),
    'waffle': (Throat(270, 0.98, 0.03, 0.08), 'wa+3>8>0:100 wa+5>10>2:120', 'wa+0>9>-2:130', 'wa+4>9:80 wa+4>9:80 wu+0>12>15:260',
               'wa+0>5:110 wa+2>7:110 wu+4>12:200 wa+9>7:300'),
    'glim': (Throat(700, 1.55, 0.003, 0.04), 'mi+0>4:130 ni+7>9:160', 'ni+0>7>12:260', 'mi+0>7:90 ni+5>12:90 hi+12>17>16:240',
               'ni+0:110 ni+4:110 ni+7:110 mi+12>16>19:420'),
}

VOICES = {
    f'{hero}_{name}': (partial(say, syllables, throat), level)
    for hero, throat in THROATS.items()
    for name, (syllables, level) in LINES.items()
}
VOICES |= {
    f'{pet}_{word}': (partial(say, syllables, throat), -2)
    for pet, (throat, *lines) in PETS.items()
    for word, syllables in zip(('hello', 'helps', 'joy', 'proud'), lines)
}
