// A soft round shadow on a quad.
#include "Parts/Surface.glsl"

uniform float _ShadowStrength = 0.5;

void main()
{
    vec4 colour = tint();
    float cover = 1.0 - smoothstep(0.35, 1.0, length(uv * 2.0 - 1.0));
    pixel = finish(colour.rgb, colour.a * cover * _ShadowStrength, additive);
}
