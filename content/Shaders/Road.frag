// The road and the ground beside it: land where the texture is opaque, water where it is clear.
#define GROUND
#include "Parts/Surface.glsl"
#include "Parts/Shadow.glsl"
#include "Parts/ToyLook.glsl"
#ifndef DRY
#include "Parts/WaterLook.glsl"
#endif

#ifdef ALOFT
#include "Parts/Dissolve.glsl"

in float range;

void emerge()
{
    float presence = emergedAt(range);
    if (emerging > 0.0)
    {
        pixel *= presence;
    }
    else
    {
        pixel.a = dissolved(presence);
    }
}
#endif

#if defined(PLAIN) && defined(TEXTURED)
#define LIT_AT_CORNERS
centroid in vec4 shine;
centroid in vec4 air;
#endif

const int Taps = 4;

// How steeply the ground rises where its texture grows lighter.
uniform float _Relief = 0.0;

// What tints the open land here and there, so that a wide white floor isn't empty.
uniform vec4 _Drifts = vec4(1.0);

// Repaints the coloured stones of a kerb that has white ones between them.
uniform vec4 _Edging = vec4(0.0);

// The columns of the atlas that show open land and such a kerb.
const vec2 Land = vec2(0.188, 0.25);
const vec2 Edging = vec2(0.5, 0.5625);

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

// Broad soft patches, longer along the road than across.
vec3 drifts()
{
    if (_Drifts.rgb == vec3(1.0) || uv.x < Land.x || uv.x > Land.y)
    {
        return vec3(1.0);
    }
    vec2 at = position.xz * vec2(0.3, 0.17);
    float heap = sin(at.x + 1.4 * sin(at.y * 0.7)) + sin(at.y * 1.3 + 1.1 * sin(at.x * 0.8));
    return mix(vec3(1.0), _Drifts.rgb, smoothstep(-0.5, 1.1, heap));
}

vec3 edged(vec3 stone)
{
    if (_Edging.a == 0.0 || uv.x < Edging.x || uv.x > Edging.y)
    {
        return stone;
    }
    return mix(_Edging.rgb, stone, smoothstep(0.35, 0.85, stone.r));
}

float heightAt(vec2 at)
{
    return textureLod(_MainTex, at, 2.2).b;
}

// Light stones stand proud of dark joints, so their edges catch the sun and the lamps.
vec3 relief()
{
    vec3 facing = facingOut();
    if (_Relief > 0.0)
    {
        // Tiles run forwards and backwards by turns.
        vec2 aside = vec2(0.007, 0.0);
        vec2 ahead = vec2(0.0, 0.009 * sign(dFdy(uv.y)));
        vec2 rise = vec2(heightAt(uv + aside) - heightAt(uv - aside), heightAt(uv + ahead) - heightAt(uv - ahead));
        facing.xz -= rise * _Relief * (1.0 - smoothstep(15.0, 45.0, length(sight)));
    }
    return normalize(facing);
}

#ifdef LIT_AT_CORNERS
void main()
{
    vec4 texel = texture(_MainTex, uv, -1.0);
    vec3 base = paint.rgb * _Color.rgb * drifts() * edged(texel.rgb / max(texel.a, 0.004));
    vec3 albedo = toLinear(base);
    vec3 sun = _SunLight.rgb * _SunStrength;
    float direct = shine.a * sunReach(position, vec3(0.0, 1.0, 0.0));
    vec3 light = albedo * (shine.rgb + sun * direct + albedo * sun * (0.16 - 0.16 * direct));
    vec3 colour = mix(toScreen(light), min(base * 1.1, 1.0), _Glow);
#ifndef DRY
    colour = mix(waterLook(), colour, texel.a);
#endif
    pixel = vec4(mix(colour, air.rgb, air.a), 1.0);
#ifdef ALOFT
    emerge();
#endif
}
#else
void main()
{
    vec4 texel = ground();
    vec3 facing = relief();
    vec3 colour = vec3(0.0);
    if (texel.a > 0.004)
    {
        colour = toyLook(paint.rgb * _Color.rgb * drifts() * edged(texel.rgb / texel.a), facing, 9.0) * texel.a;
    }
#ifndef DRY
    if (texel.a < 0.996)
    {
        colour += waterLook() * (1.0 - texel.a);
    }
#endif
    pixel = finish(colour, 1.0, 0.0);
#ifdef ALOFT
    emerge();
#endif
}
#endif
