// Ground without water. Some drivers work the water out for every pixel, whether it shows or not.
#define DRY
#include "Road.frag"
