"""The tools with which music, effects and voices are made. Sounds are numpy arrays, one or two channels, at RATE."""

RATE = 48000  # what most desktop devices run at, so that the player need not resample
