// The samples of a pixel for smooth edges; 0 for none. The drawing keeps as many of them as alpha says.
uniform float edgeSamples = 0.0;

// At 1 for what comes out of the fog where pixels have no samples: it is blended with what lies behind it.
uniform float emerging = 0.0;

// What is left of this pixel, in as many steps as it has samples, so that nothing needs to be sorted. A grain would make them finer, but its
// dots look like a fault.
float dissolved(float presence)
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
float emergedAt(float range)
{
    return 1.0 - smoothstep(0.6, 1.0, mix(smoothstep(fogRange.x, fogRange.y, range), mist(sight.y / range), backdrop));
}

float emerged()
{
    return emergedAt(length(sight));
}
