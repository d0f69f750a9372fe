// A surface that is all water.
#define GROUND
#include "Parts/Surface.glsl"
#include "Parts/Shadow.glsl"
#include "Parts/WaterLook.glsl"

// Where one swims or wades in lanes, ropes with floats part them: the middle of the road and its width in metres, across the texture.
uniform vec4 _Ropes = vec4(0.0);

const float RopeAside = 1.5;
const float FloatLength = 0.8;

// The colour of a float and how much it covers.
vec4 ropes()
{
    float aside = abs(abs(uv.x - _Ropes.x) * _Ropes.y - RopeAside) + 0.04 * sin(position.z * 1.1 + time * 2.0);
    float along = position.z / FloatLength;
    float bead = length(vec2(aside / 0.17, (fract(along) - 0.5) / 0.44));
    float soft = 0.12 + 2.0 * fwidth(aside);
    float cover = 1.0 - smoothstep(1.0 - soft, 1.0 + soft, bead);
    vec3 colour = mod(floor(along), 4.0) < 1.0 ? vec3(1.0, 0.42, 0.36) : vec3(1.0, 0.98, 0.94);
    colour *= min(sqrt(_SkyLight.rgb + _SunLight.rgb * _SunStrength * 0.4), 1.0) * (1.0 - 0.22 * bead * bead);
    return vec4(colour, cover);
}

void main()
{
    vec4 own = tint();
    vec3 look = waterLook();
    if (_Ropes.y > 0.0)
    {
        vec4 rope = ropes();
        look = mix(look, rope.rgb, rope.a);
    }
    pixel = finish(look * own.rgb, own.a, additive);
}
