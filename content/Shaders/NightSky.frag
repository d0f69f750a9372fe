// With a moon and fireworks, which some drivers would otherwise work out by day too.
#define NIGHT
#include "Sky.frag"
