#include "Parts/Screen.glsl"
