// A soft round shadow on a quad, or a light.
#include "Parts/Surface.glsl"

uniform float _ShadowStrength = 0.5;

// 1 for a light that is the sun's: by night there is none.
uniform float _Sunny = 0.0;

void main()
{
    vec4 colour = tint();
    float cover = 1.0 - smoothstep(0.35, 1.0, length(uv * 2.0 - 1.0));
    pixel = finish(colour.rgb, colour.a * cover * _ShadowStrength * mix(1.0, smoothstep(0.3, 1.0, _SunStrength), _Sunny), additive);
}
