// The toy look: soft sun, coloured sky and ground light, a little gloss and a rim. Vertex alpha is gloss.
uniform float _Gloss = 1.0;
uniform float _Glow = 0.0;
uniform float _Grey = 0.0;
#ifdef SKINNED
uniform float _Rim = 0.55;
uniform float _Lamplit = 1.0;
#else
uniform float _Rim = 0.10;
uniform float _Lamplit = 0.0;
#endif

// A night sky sets these: warm light from the front for what is "_Lamplit", and light behind the windows of all the rest.
uniform vec4 _Lamplight = vec4(0.0);
uniform vec4 _WindowLight = vec4(0.0);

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
    ambient += _Lamplight.rgb * _Lamplit * (0.45 + 0.55 * max(dot(facing, towardsEye), 0.0));
    vec3 light = albedo * (ambient + sun * wrap * reach);
    light += albedo * albedo * 0.10 * sun * (1.0 - wrap);

#if !defined(PLAIN) || defined(SKINNED)
    float mirror = max(dot(facing, normalize(towardsSun + towardsEye)), 0.0);
    light += sun * pow(mirror, mix(12.0, 90.0, gloss)) * gloss * gloss * 0.32 * reach;
    float edge = 1.0 - clamp(dot(facing, towardsEye), 0.0, 1.0);
    edge *= edge * edge;
    light += edge * (_RimLight.rgb * _Rim * (0.45 + 0.55 * facing.y) * (0.4 + 0.6 * reach) + _SkyLight.rgb * gloss * 0.12);
#endif

    // Glass is the only blue paint with full gloss.
    float window = step(0.95, paint.a) * step(paint.r, paint.b) * (1.0 - _Lamplit) * _Gloss * _WindowLight.a;
    return mix(mix(toScreen(light), min(base * 1.1, 1.0), _Glow), _WindowLight.rgb * (0.35 + 0.75 * paint.g), window);
}
