#define FADES
#include "Toy.vert"
