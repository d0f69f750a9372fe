// In plain light toys are lit at their corners: they are small, and a driver without a graphics card pays for each pixel.
#if defined(PLAIN) && !defined(TEXTURED)
#define CORNERS
#endif
#if !defined(SKINNED) && !defined(TEXTURED) && !defined(FADES) && !defined(LANDMARK)
#define LOOKS_ON
#endif
#include "Surface.vert"
