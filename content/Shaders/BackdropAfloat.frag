#define LANDMARK
#include "Fading.frag"
