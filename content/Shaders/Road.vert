// In plain light the corners bring all that changes slowly over the ground.
#if defined(PLAIN) && defined(TEXTURED)
#define GROUND
#define CORNERS
#endif
#include "Surface.vert"
