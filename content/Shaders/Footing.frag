// The dark where something stands: a soft box on a quad.
#include "Parts/Surface.glsl"

void main()
{
    vec2 at = uv * 2.0 - 1.0;
    at *= at;
    pixel = finish(_Color.rgb, _Alpha * (1.0 - smoothstep(0.15, 1.0, length(at))), additive);
}
