#define LANDMARK
#include "Fading.vert"
