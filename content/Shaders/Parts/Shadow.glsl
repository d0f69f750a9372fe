// How much of the sun reaches a point, 0 to 1. In plain light, shadows fall only on the ground.
uniform sampler2DShadow shadowMap;
uniform mat4 shadowProjection;
uniform vec3 shadowEye;
uniform float shadowTexel;
uniform float shadowLift;

// From sample to sample, in texels. Each is smooth by itself, so wider steps soften the teeth of an edge at no cost.
const float ShadowStep = 1.6;

float sunReach(vec3 point, vec3 facing)
{
#if SHADOW_TAPS == 0 || (defined(PLAIN) && !defined(GROUND))
    return 1.0;
#else
    vec3 at = (shadowProjection * vec4(point - shadowEye + facing * shadowLift, 1.0)).xyz * 0.5 + 0.5;
    at.z -= 0.0004;
    float light = 0.0;
    for (int x = 0; x < SHADOW_TAPS; x++)
    {
        for (int y = 0; y < SHADOW_TAPS; y++)
        {
            vec2 aside = (vec2(x, y) - float(SHADOW_TAPS - 1) * 0.5) * ShadowStep * shadowTexel;
            light += texture(shadowMap, vec3(at.xy + aside, min(at.z, 1.0)));
        }
    }
    vec2 fromMiddle = abs(at.xy - 0.5);
    float inside = 1.0 - smoothstep(0.43, 0.49, max(fromMiddle.x, fromMiddle.y));
    return mix(1.0, light / float(SHADOW_TAPS * SHADOW_TAPS), inside);
#endif
}
