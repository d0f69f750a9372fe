// What stands before the clouds. Some drivers would otherwise work these out for all toys.
#define LANDMARK
#include "Toy.frag"
