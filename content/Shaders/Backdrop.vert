#define LANDMARK
#include "Toy.vert"
