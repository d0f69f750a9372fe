// The shine in the air round a lamp.
#include "Parts/Surface.glsl"
#include "Parts/Canvas.glsl"

in float strength;

// Beside the canvas a lamp comes so near that its shine would hide whoever stands behind it.
float distant()
{
    float aside = min((besideCanvas(sight) - 1.0) * 0.5, 1.0);
    return 1.0 - 0.75 * aside * (1.0 - smoothstep(8.0, 22.0, length(sight)));
}

void main()
{
    float near = max(1.0 - length(uv * 2.0 - 1.0), 0.0);
    pixel = finish(_Color.rgb, near * near * strength * _Alpha * _Color.a * distant(), additive);
}
