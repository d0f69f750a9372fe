#include "Road.vert"
