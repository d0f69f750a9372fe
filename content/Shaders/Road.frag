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

uniform float _Wet = 0.0;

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

// Lanterns mirrored in a wet road: long rippled smears of colour, brightest by the kerbs and faint where the hero runs.
vec3 reflections()
{
    const vec3 Lanterns[4] = vec3[](vec3(1.0, 0.62, 0.2), vec3(1.0, 0.3, 0.55), vec3(1.0, 0.78, 0.35), vec3(0.2, 0.75, 0.95));
    float ripple = sin(position.z * 4.3) * sin(position.z * 1.7 + time * 2.0) * (1.0 - smoothstep(15.0, 45.0, length(sight)));
    float across = uv.x * 7.0 + ripple * 0.07;
    float along = position.z / 17.0 + floor(across) * 0.37;
    float luck = scatter(vec2(floor(across), mod(floor(along), 64.0)));
    float smear = smoothstep(1.0, 0.1, length(fract(vec2(across, along)) * 2.0 - 1.0));
    return Lanterns[int(luck * 3.99)] * smear * (0.16 + 0.9 * abs(uv.x - 0.5)) * (0.85 + 0.15 * ripple);
}

void main()
{
    vec4 texel = ground();
    vec3 colour = vec3(0.0);
    if (texel.a > 0.004)
    {
        colour = toyLook(paint.rgb * _Color.rgb * texel.rgb / texel.a) * texel.a;
    }
    if (_Wet > 0.0)
    {
        colour += reflections() * _Wet * (1.0 - colour);
    }
    if (texel.a < 0.996)
    {
        colour += waterLook() * (1.0 - texel.a);
    }
    pixel = finish(colour, 1.0, 0.0);
}
