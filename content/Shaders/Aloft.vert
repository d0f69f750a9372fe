#define ALOFT
#include "Road.vert"
