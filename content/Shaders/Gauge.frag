// A bar with round ends in a white frame, on a quad of any length that faces the camera. "_FillAmount" is the share that is left.
#include "Parts/Surface.glsl"

const vec3 Groove = vec3(0.015, 0.03, 0.12);

uniform float _FillAmount = 1.0;

// How far outside a bar the point is; it reaches from one x to another and has round ends.
float beyond(vec2 point, float from, float to, float radius)
{
    return length(vec2(point.x - clamp(point.x, from, to), point.y)) - radius;
}

void main()
{
    float ends = length(vec2(dFdx(uv.y), dFdy(uv.y))) / length(vec2(dFdx(uv.x), dFdy(uv.x))) - 1.0;
    vec2 point = (uv * 2.0 - 1.0) * vec2(ends + 1.0, 1.0);
    float soft = max(fwidth(point.y), 0.001);

    float frame = beyond(point, -ends, ends, 1.0);
    float groove = beyond(point, -ends, ends, 0.74);
    float filled = beyond(point, -ends, mix(-ends, ends, _FillAmount), 0.6) + (_FillAmount <= 0.0 ? 9.0 : 0.0);

    vec3 bar = tint().rgb * mix(0.8, 1.15, smoothstep(-0.3, 0.3, point.y));
    vec3 colour = mix(vec3(1.0), Groove, smoothstep(soft, -soft, groove));
    colour = mix(colour, bar, smoothstep(soft, -soft, filled));
    pixel = finish(colour, smoothstep(soft, -soft, frame + soft), additive);
}
