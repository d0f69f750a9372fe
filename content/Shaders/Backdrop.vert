#include "Toy.vert"
