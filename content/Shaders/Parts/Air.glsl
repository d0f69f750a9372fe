// The colours of the air and the light in it. The sky material in use sets them for all shaders.
uniform vec4 _Zenith = vec4(0.20, 0.56, 0.95, 1.0);
uniform vec4 _Middle = vec4(0.50, 0.80, 0.99, 1.0);
uniform vec4 _Horizon = vec4(0.80, 0.92, 0.98, 1.0);
// How much the air deepens again where one looks down into it. Over land it must not, or the hills would float.
uniform float _Abyss = 0.25;
uniform vec4 _SunLight = vec4(1.0, 0.876, 0.69, 1.0);
uniform float _SunStrength = 1.45;
uniform vec4 _SkyLight = vec4(0.60, 0.70, 0.92, 1.0);
uniform vec4 _GroundLight = vec4(0.50, 0.44, 0.40, 1.0);
uniform vec4 _RimLight = vec4(1.0, 0.95, 0.85, 1.0);
uniform vec4 _GlowDirection = vec4(-0.22, 0.30, 1.0, 0.0);
uniform vec4 _GlowColour = vec4(1.0, 0.85, 0.55, 1.0);
uniform vec3 towardsSun;
uniform float time;

// The horizon lies a little low, where the bent world drops out of sight.
const float HorizonDip = 0.06;

// A number from 0 to 1 that looks random.
float scatter(vec2 seed)
{
    return fract(sin(dot(seed, vec2(12.9898, 78.233))) * 43758.5453);
}

vec3 airColour(float rise)
{
    rise += HorizonDip;
    vec3 low = mix(_Horizon.rgb, _Middle.rgb, smoothstep(0.0, 0.18, rise));
    low = mix(low, mix(_Middle.rgb, _Zenith.rgb, 0.3), _Abyss * (1.0 - smoothstep(-0.16, 0.0, rise)));
    return mix(low, _Zenith.rgb, smoothstep(0.11, 0.48, rise));
}

// The air in a direction, brighter round the sun or moon: what comes out of it in any other colour stands there as a dark shape.
vec3 airTowards(vec3 direction)
{
    vec3 fromGlow = direction - normalize(_GlowDirection.xyz);
    float glow = 0.3 / (1.0 + dot(fromGlow, fromGlow) * 90.0) * smoothstep(-0.05, 0.1, direction.y);
    return airColour(direction.y) + _GlowColour.rgb * _GlowColour.a * glow;
}
