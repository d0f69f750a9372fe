// A soap bubble: clear in the middle, bright and many-coloured towards the edge, and with a deep blue rim that shows on snow, too.
#include "Parts/Surface.glsl"

void main()
{
    vec4 colour = tint();
    vec3 facing = normalize(normal);
    vec3 towardsEye = -normalize(sight);
    float edge = 1.0 - abs(dot(facing, towardsEye));
    float swirl = edge * 5.0 + facing.y * 3.0 + sin(facing.x * 4.0 + time * 1.7) + time * 2.0;
    vec3 sheen = 0.5 + 0.5 * cos(swirl + vec3(0.0, 2.1, 4.2));
    vec3 left = normalize(cross(vec3(0.0, 1.0, 0.0), towardsEye));
    vec3 shine = normalize(left * 0.6 + cross(towardsEye, left) * 0.62 + towardsEye * 0.5);
    float glint = smoothstep(0.984, 0.99, dot(facing, shine));
    float rim = smoothstep(0.5, 0.75, edge);
    vec3 skin = mix(colour.rgb, sheen, 0.3 * edge) + smoothstep(0.3, 0.5, edge) * 0.4;
    skin = mix(skin, colour.rgb * vec3(0.1, 0.5, 0.95), rim * 0.85) + glint;
    pixel = finish(min(skin, 1.0), colour.a * min(0.04 + edge * edge * 0.9 + rim * 0.3 + glint * 0.7, 1.0), additive);
}
