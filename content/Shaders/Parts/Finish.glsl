// Tint, fog, flash and blending, in whichever stage a surface is lit.
uniform vec2 fogRange;
#ifndef CORNERS
#include "Parts/Landmark.glsl"
#endif
uniform float additive;
uniform vec4 _Color = vec4(1.0);
uniform vec4 _TintColor = vec4(1.0);
uniform vec4 _MaskColor = vec4(1.0, 1.0, 1.0, 0.0);
uniform float _Alpha = 1.0;
uniform float _Haze = 0.25;
// Between which heights a backdrop's feet are lost in the mist, as sines of the angle to the eye's level.
uniform vec4 _Mist = vec4(-0.05, 0.05, 0.0, 0.0);
// What the runner must see stays clear for this share of the way into the fog.
uniform float _Clear = 0.0;
uniform sampler2D _MainTex;

#ifdef LANDMARK
#include "Parts/Clouds.glsl"
#endif

vec4 tint()
{
    vec4 colour = _Color * _TintColor * vec4(1.0, 1.0, 1.0, _Alpha);
#if defined(TEXTURED) && !defined(CORNERS)
    vec4 texel = texture(_MainTex, uv);
    colour *= vec4(texel.rgb / max(texel.a, 0.004), texel.a);
#endif
    return colour;
}

// What lies behind all that stands in a direction: before a backdrop the hills and clouds on the sky go on.
vec3 farAir(vec3 direction)
{
    vec3 air = airTowards(direction);
    if (backdrop > 0.0)
    {
        float around = turnTo(direction);
#ifndef PLAIN
        air = withFarHills(air, around, direction.y);
#endif
#ifdef LANDMARK
        air = withNearClouds(air, around, direction.y);
#endif
        air = withNearHills(air, around, direction.y);
    }
    return air;
}

float mist(float rise)
{
    return 1.0 - smoothstep(_Mist.x, _Mist.y, rise);
}

// Lays the air over a colour. The feet of a backdrop are lost in the mist on the horizon.
vec3 behindAir(vec3 colour, float cover)
{
    float range = length(sight);
    vec3 direction = sight / range;
    float haze = mix(_Haze, 1.0, mist(direction.y));
    float fog = mix(smoothstep(mix(fogRange.x, fogRange.y, _Clear), fogRange.y, range), haze, backdrop);
    return mix(colour, farAir(direction) * cover, fog);
}

// Pictures are blended with premultiplied alpha; light that only adds is colour without cover.
vec4 finish(vec3 colour, float alpha, float adds)
{
    // The flash lies on the rim, so that one still sees who it is.
    if (_MaskColor.a > 0.0)
    {
        float rim = 1.0 - abs(dot(normalize(normal), normalize(sight)));
        colour = mix(colour, _MaskColor.rgb, _MaskColor.a * smoothstep(0.3, 0.75, rim));
    }
#ifndef CORNERS
    colour = behindAir(colour, 1.0 - adds);
#endif
    return vec4(colour * alpha, alpha * (1.0 - adds));
}
