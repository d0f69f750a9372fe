// Light that is worked out at the corners, for plain light.
#include "Parts/Air.glsl"
#include "Parts/Hills.glsl"
#include "Parts/Finish.glsl"

#ifdef GROUND
// What the sky and the lamps shed, and the share of the sun; then the air before it, and how thick that is.
centroid out vec4 shine;
centroid out vec4 air;

void lightCorner(vec3 pooled)
{
    vec3 up = normalize(normal);
    float sunward = dot(up, towardsSun);
    shine.rgb = mix(_GroundLight.rgb, _SkyLight.rgb, up.y * 0.5 + 0.5) + pooled;

    // No house casts a shadow here, so the ground takes its share of shade evenly.
    shine.a = 0.6 * smoothstep(-0.18, 0.95, sunward) * smoothstep(-0.2, -0.05, sunward);
    float range = length(sight);
    air = vec4(airTowards(sight / range), smoothstep(mix(fogRange.x, fogRange.y, _Clear), fogRange.y, range));
}
#else
#include "Parts/Shadow.glsl"
#include "Parts/ToyLook.glsl"
#include "Parts/Cover.glsl"

uniform float twoSided;

centroid out vec4 lit;
#ifdef COVERED
// Snow or icing in the same light; which of the two shows is decided pixel by pixel.
centroid out vec3 cover;
#endif

void lightCorner(float height)
{
    vec4 base = vec4(paint.rgb, 1.0) * tint();
    vec3 facing = normalize(normal);
    facing = twoSided > 0.0 && dot(facing, sight) > 0.0 ? -facing : facing;
#ifdef COVERED
    lit = finish(toyLook(base.rgb, facing, height), base.a, additive);
    cover = finish(toyLook(_Cover.rgb, facing, height), base.a, additive).rgb;
#else
    lit = finish(toyLook(base.rgb, facing, height), base.a, additive);
#endif
}
#endif
