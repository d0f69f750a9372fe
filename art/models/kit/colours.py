"""Colours are (red, green, blue, gloss), each 0 to 1: sRGB as it should look, gloss from cloth to polished."""


def colour(code, gloss=0.3):
    """The colour of a six-digit hex code."""
    return tuple(int(code[i:i + 2], 16) / 255 for i in (0, 2, 4)) + (gloss,)


def with_gloss(base, gloss):
    """The same colour with another gloss."""
    return base[:3] + (gloss,)


def mix(first, second, share):
    """Blends two colours, or any tuples of numbers; the share of the second is held within 0 to 1."""
    share = max(0.0, min(1.0, share))
    return tuple(a + (b - a) * share for a, b in zip(first, second))


def smoothstep(t):
    """Eases from 0 to 1 as t goes from 0 to 1, and stays there outside."""
    t = max(0.0, min(1.0, t))
    return t * t * (3 - 2 * t)
