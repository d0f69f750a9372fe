// Everything that is painted and lit like a toy.
#include "Parts/Surface.glsl"
#include "Parts/Shadow.glsl"
#include "Parts/ToyLook.glsl"

#ifdef TEXTURED
const float storey = 9.0;
#else
in float storey;
#endif

void main()
{
    vec4 base = vec4(paint.rgb, 1.0) * tint();
    pixel = finish(toyLook(base.rgb, facingOut(), storey), base.a, additive);
}
