// The clouds painted on the sky. A landmark that goes up in the haze before them has to show them, too.
uniform vec4 _Clouds = vec4(1.0);
uniform vec4 _CloudShade = vec4(0.78, 0.87, 0.98, 1.0);

// "around" is the compass direction in turns, "rise" the sine of the height.
vec3 withClouds(vec3 colour, float around, float rise, float count, float height, float cover)
{
    float cell = mod(floor(around * count), count);
    float size = mix(0.62, 0.95, scatter(vec2(cell, count)));
    float lift = height * mix(0.7, 1.3, scatter(vec2(count, cell)));
    vec2 p = vec2(fract(around * count) - 0.5, (rise - lift) * count / Turn) * 2.4 / size;
    p.x *= scatter(vec2(cell, 3.0)) < 0.5 ? -1.0 : 1.0;

    float back = min(length(p - vec2(0.12, 0.24)) - 0.40, length(p - vec2(-0.36, 0.14)) - 0.29);
    float ends = min(length(p - vec2(0.56, 0.06)) - 0.26, length(p - vec2(-0.68, -0.01)) - 0.19);
    float belly = length(vec2(max(abs(p.x + 0.05) - 0.6, 0.0), p.y + 0.02)) - 0.18;
    float outline = min(min(back, ends), belly);
    float lit = smoothstep(-0.3, 0.3, p.y + outline * 0.5);
    return mix(colour, mix(_CloudShade.rgb, _Clouds.rgb, lit), (1.0 - smoothstep(-0.012, 0.012, outline)) * cover * _Clouds.a);
}

vec3 withNearClouds(vec3 colour, float around, float rise)
{
    return withClouds(colour, around + time * 0.0006 + 0.012, rise, 23.0, 0.225, 0.96);
}
