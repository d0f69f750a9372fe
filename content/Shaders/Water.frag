// A surface that is all water.
#define GROUND
#include "Parts/Surface.glsl"
#include "Parts/Shadow.glsl"
#include "Parts/WaterLook.glsl"

// Where one swims or wades in lanes, ropes with floats part them: the middle of the road and its width in metres, across the texture.
uniform vec4 _Ropes = vec4(0.0);

const float RopeAside = 1.5;
const float FloatLength = 0.8;

// Flat stones lie just under shallow water, one beside the other in each lane, for who goes through it on foot. Where the corners are clear
// it is deep, for boats.
uniform vec4 _Stones = vec4(0.0);

const float Lane = 3.0;
const float StoneLength = 2.0;
const float Tile = 8.0;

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

// The water above the stones: they show through, with foam along their edges.
vec3 stones(vec3 water)
{
    float aside = (uv.x - _Ropes.x) * _Ropes.y / Lane + 0.5;
    float lane = clamp(floor(aside), -1.0, 1.0);
    float along = uv.y * Tile / StoneLength + 0.37 * lane;
    float number = floor(along) * 3.0 + lane;
    vec2 at = (vec2(aside - lane, fract(along)) - 0.5) * vec2(Lane, StoneLength);
    at += 0.05 * sin(at.yx * 3.0 + vec2(number, number * 1.7));
    vec2 corner = abs(at) - vec2(1.2, 0.9) + 0.45;
    float edge = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - 0.45;
    float soft = 0.03 + fwidth(aside) * Lane;
    float lapping = 0.05 + 0.03 * sin(time * 2.0 + number);
    vec3 stone = _Stones.rgb * (0.95 + 0.05 * sin(number * 2.4));
    stone *= min(sqrt(_SkyLight.rgb + _SunLight.rgb * _SunStrength * 0.4), 1.0);
    vec3 look = mix(water, mix(stone, water, 0.22), 1.0 - smoothstep(-soft, soft, edge));
    return mix(look, _Foam.rgb, 0.5 * (1.0 - smoothstep(lapping, lapping + soft, abs(edge))));
}

void main()
{
    vec4 own = tint();
    vec3 look = waterLook();
    if (_Stones.a * paint.a > 0.0)
    {
        look = mix(look, stones(look), paint.a);
    }
    if (_Ropes.y > 0.0)
    {
        vec4 rope = ropes();
        look = mix(look, rope.rgb, rope.a);
    }
    pixel = finish(look * own.rgb, own.a, additive);
}
