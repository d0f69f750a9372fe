// A soft shadow lies on a road that may curve upwards around it.
#define PULLED
#include "Surface.vert"
