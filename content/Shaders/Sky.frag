// A painted sky: gradient, sun or moon, stars, fireworks, far hills, and puffy clouds above and below them.
#include "Parts/Air.glsl"
#include "Parts/Hills.glsl"
#include "Parts/Clouds.glsl"

in vec2 screen;
out vec4 pixel;

uniform vec3 viewRight;
uniform vec3 viewUp;
uniform vec3 viewForward;
uniform float _Moon = 0.0;
uniform float _Stars = 0.0;
uniform float _Fireworks = 0.0;

float stars(float around, float rise)
{
    vec2 at = vec2(around * 180.0, rise * 180.0 / Turn);
    vec2 cell = floor(at);
    float luck = scatter(cell);
    float away = length(fract(at) - 0.2 - 0.6 * vec2(scatter(cell + 7.0), scatter(cell + 13.0)));
    return (1.0 - smoothstep(0.0, 0.09 * luck, away)) * step(0.55, luck) * (1.1 + 0.5 * sin(time * 2.0 + luck * 90.0));
}

// Each slice of the compass sends up one rocket after the other, which opens into three rings of sparks.
vec3 fireworks(float around, float rise)
{
    const float Slices = 20.0;
    const float Rays = 16.0;
    float slice = mod(floor(around * Slices), Slices);
    float clock = time / 2.6 + slice * 0.38;
    float age = fract(clock);
    float luck = scatter(vec2(slice, mod(floor(clock), 64.0)));
    vec2 p = vec2(fract(around * Slices) - 0.5, (rise - mix(0.15, 0.33, luck) + 0.03 * age * age) * Slices / Turn) * 2.0;

    float opened = (1.0 - pow(1.0 - age, 5.0)) * mix(0.7, 0.95, fract(luck * 7.0));
    float ring = clamp(round(length(p) / opened * 3.0), 1.0, 3.0);
    float fromRay = (fract(atan(p.y, p.x) / Turn * Rays + ring * 0.5) - 0.5) * Turn / Rays * length(p);
    float spark = 1.0 - smoothstep(0.01, 0.02 + 0.011 * ring, length(vec2(fromRay, (length(p) - opened * ring / 3.0) * 0.35)));
    float flash = 0.3 * (1.0 - smoothstep(0.0, 1.0, length(p))) * (1.0 - age);
    vec3 hue = 0.65 + 0.35 * cos(Turn * (luck * 5.0 + ring * 0.08 + vec3(0.0, 0.33, 0.67)));
    return hue * (spark * 1.2 + flash) * (1.0 - smoothstep(0.55, 1.0, age));
}

// A sleeping moon. It is measured on the screen, where perspective can't stretch it.
vec3 withMoon(vec3 colour)
{
    vec3 way = _GlowDirection.xyz / dot(_GlowDirection.xyz, viewForward);
    vec2 spread = vec2(length(viewRight), length(viewUp));
    vec2 p = (screen * spread - vec2(dot(way, viewRight), dot(way, viewUp)) / spread) / 0.058;
    vec2 eye = vec2(abs(p.x) - 0.38, p.y - 0.2);
    vec2 mouth = p + vec2(0.0, 0.16);
    float lines = min(max(abs(length(eye) - 0.17), eye.y + 0.04), max(abs(length(mouth) - 0.26), mouth.y + 0.14));
    vec3 moon = mix(vec3(0.98, 0.93, 0.72), vec3(0.86, 0.72, 0.55), smoothstep(0.7, 1.3, length(p - vec2(-0.25, 0.25))));
    moon = mix(moon, vec3(0.98, 0.62, 0.58), 1.0 - smoothstep(0.08, 0.2, length(eye - vec2(0.18, -0.42))));
    moon = mix(moon, vec3(0.3, 0.18, 0.3), 1.0 - smoothstep(0.035, 0.06, lines));
    return mix(colour, moon, _Moon * (1.0 - smoothstep(0.97, 1.0, length(p))));
}

void main()
{
    vec3 direction = normalize(viewForward + viewRight * screen.x + viewUp * screen.y);
    float rise = direction.y;
    float around = turnTo(direction);
    vec3 colour = airTowards(direction);
#ifndef PLAIN
    colour += _Stars * stars(around, rise) * smoothstep(0.02, 0.2, rise);
    colour = withClouds(colour, around + time * 0.0003, rise, 37.0, 0.1, 0.65);
    colour = withFarHills(colour, around, rise);
#endif
    colour = withNearClouds(colour, around, rise);
#ifdef NIGHT
    // Nothing hides its face, as clouds at night are thin.
    if (_Moon > 0.0 && distance(direction, normalize(_GlowDirection.xyz)) < 0.08)
    {
        colour = withMoon(colour);
    }
    if (_Fireworks > 0.0)
    {
        colour += fireworks(around, rise) * _Fireworks;
    }
#endif
    colour = withNearHills(colour, around, rise);
    if (rise < -HorizonDip)
    {
        colour = withClouds(colour, around + time * 0.0005, rise + 0.2, 53.0, 0.085, 0.7);
        colour = withClouds(colour, around + time * 0.001, rise + 0.3, 31.0, 0.11, 0.95);
    }
    pixel = vec4(colour, 1.0);
}
