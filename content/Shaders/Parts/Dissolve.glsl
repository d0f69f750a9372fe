// The samples of a pixel for smooth edges; 0 for none. The drawing keeps as many of them as alpha says.
uniform float edgeSamples = 0.0;

// What is left of this pixel, in an even grain between the shares that it can have, so that nothing needs to be sorted.
float dissolved(float presence)
{
    if (presence < 1.0)
    {
        float grain = fract(52.98 * fract(dot(floor(gl_FragCoord.xy), vec2(0.06711, 0.00584))));
        presence = edgeSamples > 0.0 ? presence + (grain - 0.5) / edgeSamples : step(grain + 0.001, presence);
    }
    if (presence <= 0.0)
    {
        discard;
    }
    return min(presence, 1.0);
}

// The same without a grain, in as many steps as a pixel has samples: for what is gone in a moment, in which dots would look like a fault.
float dissolvedInSteps(float presence)
{
    float steps = max(edgeSamples, 1.0);
    presence = floor(presence * steps + 0.5) / steps;
    if (presence <= 0.0)
    {
        discard;
    }
    return presence;
}

// What towers into the sky comes out of the air little by little. Painted all in the colour of the air, it would wipe out the castle behind it.
float emerged()
{
    return 1.0 - smoothstep(0.6, 1.0, smoothstep(fogRange.x, fogRange.y, length(sight)));
}
