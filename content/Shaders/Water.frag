// A surface that is all water.
#define GROUND
#include "Parts/Surface.glsl"
#include "Parts/Shadow.glsl"
#include "Parts/WaterLook.glsl"

void main()
{
    vec4 own = tint();
    pixel = finish(waterLook() * own.rgb, own.a, additive);
}
