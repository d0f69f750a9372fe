// Snow or icing, which the sky lays on all that looks up, but for what is "_Bare".
uniform vec4 _Cover = vec4(1.0, 1.0, 1.0, 0.0);
uniform float _Bare = 0.0;

float coverOn(vec3 facing)
{
    float edge = 0.5 + 0.05 * sin(position.x * 2.3 + position.z * 1.1) + 0.04 * sin(position.z * 3.1);
    return smoothstep(edge, edge + 0.12, facing.y) * _Cover.a * (1.0 - _Bare);
}

vec3 covered(vec3 colour, vec3 facing)
{
#if !defined(SKINNED) && !defined(TEXTURED)
    colour = mix(colour, _Cover.rgb, coverOn(facing));
#endif
    return colour;
}
