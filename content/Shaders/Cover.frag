// Light to walk on: arrows in all colours that run ahead. It never fades out wholly, however deep it pulses.
#include "Parts/Surface.glsl"

void main()
{
    float along = uv.y * 4.0 - abs(uv.x - 0.5) * 2.0;
    float arrow = smoothstep(0.35, 0.45, abs(fract(along) - 0.5) * 2.0);
    vec3 hue = clamp(abs(fract(along * 0.25 + vec3(0.0, 0.67, 0.33)) * 6.0 - 3.0) - 1.0, 0.0, 1.0);
    float rim = smoothstep(0.0, 0.06, 0.5 - abs(uv.x - 0.5));
    float cover = mix(0.45, 0.75, arrow) + tint().a * 0.5;
    pixel = finish(mix(vec3(1.0), hue, 0.55), cover * rim, additive);
}
