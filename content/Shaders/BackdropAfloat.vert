#include "Fading.vert"
