// A road that towers into the sky.
#define ALOFT
#include "Track.frag"
