// What flies about is drawn in front of the road that would cut it off.
#define PULLED
#include "Surface.vert"
