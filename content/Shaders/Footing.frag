// The dark where something stands: a soft box on a quad. With "_Stripes" both its sides are edged like a barrier, with so many white stripes.
#include "Parts/Surface.glsl"

uniform float _Stripes = 0.0;

void main()
{
    vec2 at = uv * 2.0 - 1.0;
    vec2 box = at * at;
    vec3 colour = _Color.rgb;
    float cover = 1.0 - smoothstep(0.15, 1.0, length(box));
    if (_Stripes > 0.0)
    {
        float aside = abs(at.x);
        float edge = smoothstep(0.78, 0.81, aside) * (1.0 - smoothstep(0.95, 0.98, aside));
        float along = abs(fract(uv.y * _Stripes + aside) - 0.5);
        colour = mix(colour, vec3(1.0), edge * smoothstep(0.22, 0.28, along));
        cover = max(cover, edge * (1.0 - smoothstep(0.5, 1.0, box.y)));
    }
    pixel = finish(colour, _Alpha * cover, additive);
}
