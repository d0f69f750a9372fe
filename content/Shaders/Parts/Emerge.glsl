// An even grain, pixel by pixel, so that nothing that is half there needs to be sorted.
float grain()
{
    return fract(52.98 * fract(dot(floor(gl_FragCoord.xy), vec2(0.06711, 0.00584))));
}

// What towers into the sky comes out of the air little by little. Painted all in the colour of the air, it would wipe out the castle behind it.
void emerge()
{
    float fog = smoothstep(fogRange.x, fogRange.y, length(sight));
    if (smoothstep(0.75, 1.0, fog) > grain())
    {
        discard;
    }
}
