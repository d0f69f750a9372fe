// A soap bubble: clear in the middle, many-coloured towards the edge, and with a white band in a violet rim, so that it shows on every ground.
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
    vec3 shine = normalize(left * 0.42 + cross(towardsEye, left) * 0.46 + towardsEye * 0.78);
    float glint = smoothstep(0.972, 0.98, dot(facing, shine));
    float band = smoothstep(0.36, 0.5, edge);
    float rim = smoothstep(0.56, 0.68, edge);
    vec3 skin = mix(colour.rgb, sheen, 0.15 + 0.5 * edge) + band * 0.35;
    skin = mix(skin, mix(vec3(0.3, 0.16, 0.85), colour.rgb * vec3(0.1, 0.5, 0.95), 0.35), rim) + glint;
    pixel = finish(min(skin, 1.0), colour.a * min(_Film + edge * edge * 0.9 + band * 0.2 + rim * 0.3 + glint * 0.8, 1.0), additive);
}
