// The road and the ground beside it: land where the texture is opaque, water where it is clear.
#include "Parts/Surface.glsl"
#include "Parts/Shadow.glsl"
#include "Parts/ToyLook.glsl"
#include "Parts/WaterLook.glsl"

#ifdef PLAIN
const int Taps = 2;
#else
const int Taps = 4;
#endif

// Any coarser, and the columns of the atlas would run into each other.
const float CoarsestLevel = 3.5;

// The road is seen at a flat angle. Several samples along it keep it calm in the distance and still sharp across.
vec4 ground()
{
    vec2 texels = vec2(textureSize(_MainTex, 0));
    vec2 covered = fwidth(uv);
    float level = min(log2(max(covered.x * texels.x, covered.y * texels.y / float(Taps))) - 0.5, CoarsestLevel);
    vec4 sum = vec4(0.0);
    for (int tap = 0; tap < Taps; tap++)
    {
        sum += textureLod(_MainTex, uv + vec2(0.0, covered.y * ((float(tap) + 0.5) / float(Taps) - 0.5)), level);
    }
    return sum / float(Taps);
}

void main()
{
    vec4 texel = ground();
    vec3 colour = vec3(0.0);
    if (texel.a > 0.004)
    {
        colour = toyLook(paint.rgb * _Color.rgb * texel.rgb / texel.a) * texel.a;
    }
    if (texel.a < 0.996)
    {
        colour += waterLook() * (1.0 - texel.a);
    }
    pixel = finish(colour, 1.0, 0.0);
}
