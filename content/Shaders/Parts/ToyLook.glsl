// The toy look: soft sun, coloured sky and ground light, a little gloss and a rim. Vertex alpha is gloss.
#ifndef CORNERS
#include "Parts/Lamps.glsl"

uniform vec3 eye;
#if defined(PLAIN) && defined(TEXTURED)
in vec3 pooled;
#endif
#endif

uniform float _Gloss = 1.0;
uniform float _Glow = 0.0;
uniform float _Grey = 0.0;
// The share of shadows that doesn't reach a thing: on a small face they look like dirt.
uniform float _Unshaded = 0.0;
#ifdef SKINNED
uniform float _Rim = 0.55;
uniform float _Lamplit = 1.0;
const float SunInShade = 0.7;
#else
uniform float _Rim = 0.10;
uniform float _Lamplit = 0.0;
const float SunInShade = 0.3;
#endif

// A night sky sets these: warm light from the front for what is "_Lamplit", and light behind the windows of all the rest
// and of what says that it has "_Windows".
uniform vec4 _Lamplight = vec4(0.0);
uniform vec4 _WindowLight = vec4(0.0);
uniform float _Windows = 0.0;

// The light on the foot of a wall as a share of the sky's: less by day, more and warmer where shop windows are lit.
uniform vec4 _StreetLight = vec4(1.0);
uniform float _Wet = 0.0;

vec3 toLinear(vec3 colour)
{
    return colour * colour * (colour * 0.3 + 0.7);
}

// Rolls bright light off instead of clipping it, partly by its brightest part, so that sunlit paint keeps its colour.
vec3 toScreen(vec3 light)
{
    vec3 level = mix(light, vec3(max(light.r, max(light.g, light.b))), 0.3);
    light = clamp(light / (1.0 + max(level - 0.72, 0.0) * 0.7), 0.0, 1.0);
#ifdef PLAIN
    vec3 root = sqrt(light);
    return root * (1.13 - 0.13 * root);
#else
    return pow(light, vec3(1.0 / 2.2));
#endif
}

// "height" is in metres over the street.
vec3 toyLook(vec3 base, vec3 facing, float height)
{
    base = mix(base, vec3(dot(base, vec3(0.3, 0.55, 0.15))), _Grey);
    vec3 albedo = toLinear(base);
    vec3 towardsEye = -normalize(sight);
    vec3 sun = _SunLight.rgb * _SunStrength;
    float gloss = paint.a * _Gloss;

    // What matters to the runner keeps some of the sun in the shadow of a house.
    float sunward = dot(facing, towardsSun);
    float wrap = smoothstep(-0.18, 0.95, sunward);
    float reach = mix(sunReach(position, facing), 1.0, max(max(SunInShade * _Lamplit, _Unshaded), backdrop)) * smoothstep(-0.2, -0.05, sunward);
    vec3 ambient = mix(_GroundLight.rgb, _SkyLight.rgb, facing.y * 0.5 + 0.5);
    ambient *= mix(_StreetLight.rgb, vec3(1.0), max(clamp(height / 9.0, 0.0, 1.0), _Lamplit));
    ambient *= 1.0 - 0.12 * _Lamplit;
    float frontal = max(dot(facing, towardsEye * 0.94 + vec3(-0.28, 0.14, 0.0)), 0.0);
    ambient += _Lamplight.rgb * _Lamplit * (0.2 + frontal * frontal);
    vec3 shed = vec3(0.0), mirrored = vec3(0.0);
#ifdef LAMPLIT
    lampLight(position - eye, facing, shed, mirrored);
#elif defined(PLAIN) && defined(TEXTURED)
    // No house casts a shadow here, so the ground takes its share of shade evenly.
    shed = pooled;
    reach *= 0.6;
#endif
    vec3 light = albedo * (ambient + sun * wrap * reach + shed * (1.0 - 0.6 * _Lamplit)) + mirrored * _Wet * base.b;

    // Light that has bounced about in the paint keeps shade colourful.
    light += albedo * albedo * 0.16 * sun * (1.0 - wrap * reach);

#if !defined(PLAIN) || defined(SKINNED)
    float mirror = max(dot(facing, normalize(towardsSun + towardsEye)), 0.0);
    light += sun * pow(mirror, mix(12.0, 90.0, gloss)) * gloss * gloss * 0.45 * reach;
    float edge = 1.0 - clamp(dot(facing, towardsEye), 0.0, 1.0);
    edge *= edge * edge;
    light += edge * (_RimLight.rgb * _Rim * (0.45 + 0.55 * facing.y) * (0.4 + 0.6 * reach) + _SkyLight.rgb * gloss * 0.12);
#endif

    // Glass is the only bright blue paint with full gloss. Dark eyes have it, too.
    float window = step(0.95, paint.a) * step(max(paint.r, 0.5), paint.b) * max(1.0 - _Lamplit, _Windows) * _Gloss * _WindowLight.a;
    vec3 lit = _WindowLight.rgb * mix(vec3(1.0, 0.5, 0.2), vec3(1.0, 1.1, 1.1), paint.g);
    return mix(mix(toScreen(light), min(base * 1.1, 1.0), _Glow), lit, window);
}

#ifndef CORNERS
vec3 facingOut()
{
    return normalize(gl_FrontFacing ? normal : -normal);
}
#endif
