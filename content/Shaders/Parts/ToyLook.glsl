// The toy look: soft sun, coloured sky and ground light, a little gloss and a rim. Vertex alpha is gloss.
uniform float _Gloss = 1.0;
uniform float _Glow = 0.0;
uniform float _Grey = 0.0;
#ifdef SKINNED
uniform float _Rim = 0.55;
#else
uniform float _Rim = 0.10;
#endif

vec3 toLinear(vec3 colour)
{
    return colour * colour * (colour * 0.3 + 0.7);
}

// Rolls bright light off instead of clipping it.
vec3 toScreen(vec3 light)
{
    light *= 1.02;
    light = clamp(light / (1.0 + max(light - 0.72, 0.0) * 0.85), 0.0, 1.0);
#ifdef PLAIN
    vec3 root = sqrt(light);
    return root * (1.13 - 0.13 * root);
#else
    return pow(light, vec3(1.0 / 2.2));
#endif
}

vec3 toyLook(vec3 base)
{
    base = mix(base, vec3(dot(base, vec3(0.3, 0.55, 0.15))), _Grey);
    vec3 albedo = toLinear(base);
    vec3 facing = normalize(gl_FrontFacing ? normal : -normal);
    vec3 towardsEye = -normalize(sight);
    vec3 sun = _SunLight.rgb * _SunStrength;
    float gloss = paint.a * _Gloss;

    float sunward = dot(facing, towardsSun);
    float wrap = smoothstep(-0.18, 0.95, sunward);
    float reach = sunReach(position, facing) * smoothstep(-0.2, -0.05, sunward);
    vec3 ambient = mix(_GroundLight.rgb, _SkyLight.rgb, facing.y * 0.5 + 0.5);
    vec3 light = albedo * (ambient + sun * wrap * reach);
    light += albedo * albedo * 0.10 * sun * (1.0 - wrap);

#if !defined(PLAIN) || defined(SKINNED)
    float mirror = max(dot(facing, normalize(towardsSun + towardsEye)), 0.0);
    light += sun * pow(mirror, mix(12.0, 90.0, gloss)) * gloss * gloss * 0.32 * reach;
    float edge = 1.0 - clamp(dot(facing, towardsEye), 0.0, 1.0);
    edge *= edge * edge;
    light += edge * (_RimLight.rgb * _Rim * (0.45 + 0.55 * facing.y) * (0.4 + 0.6 * reach) + _SkyLight.rgb * gloss * 0.12);
#endif

    return mix(toScreen(light), min(base * 1.1, 1.0), _Glow);
}
