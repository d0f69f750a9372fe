// A soap bubble: clear in the middle, many-coloured towards the edge, and with a thin light there that is soft on both sides. A small gleam
// wanders along the edge, where it hides nobody inside.
#include "Parts/Surface.glsl"

// How much of the film one sees in the middle.
uniform float _Film = 0.04;

void main()
{
    vec4 colour = tint();
    vec3 facing = normalize(normal);
    vec3 towardsEye = -normalize(sight);
    float edge = 1.0 - abs(dot(facing, towardsEye));
    float swirl = edge * 5.0 + facing.y * 3.0 + sin(facing.x * 4.0 + time * 1.7) + time * 2.0;
    vec3 sheen = 0.5 + 0.5 * cos(swirl + vec3(0.0, 2.1, 4.2));
    vec3 left = normalize(cross(vec3(0.0, 1.0, 0.0), towardsEye));
    float round = 0.8 + 0.35 * sin(time * 0.9);
    vec3 shine = left * (0.84 * cos(round)) + cross(towardsEye, left) * (0.84 * sin(round)) + towardsEye * 0.54;
    float glint = 0.6 * smoothstep(0.978, 0.999, dot(facing, shine));
    float light = smoothstep(0.4, 0.8, edge);
    float fading = 1.0 - smoothstep(0.84, 1.0, edge);
    vec3 skin = mix(colour.rgb, sheen, 0.15 + 0.45 * edge) + light * 0.4 + glint;
    pixel = finish(min(skin, 1.0), colour.a * min(_Film + edge * edge * 0.5 + light * 0.35 + glint * 0.8, 1.0) * fading, additive);
}
