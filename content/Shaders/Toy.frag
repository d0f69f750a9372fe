// Everything that is painted and lit like a toy.
#include "Parts/Surface.glsl"
#include "Parts/Shadow.glsl"
#include "Parts/ToyLook.glsl"

#ifdef TEXTURED
const float storey = 9.0;
#else
in float storey;
#endif

// Snow or icing, which the sky lays on all that looks up, but for what is "_Bare".
uniform vec4 _Cover = vec4(1.0, 1.0, 1.0, 0.0);
uniform float _Bare = 0.0;

vec3 covered(vec3 colour, vec3 facing)
{
#if !defined(SKINNED) && !defined(TEXTURED)
    float edge = 0.5 + 0.05 * sin(position.x * 2.3 + position.z * 1.1) + 0.04 * sin(position.z * 3.1);
    colour = mix(colour, _Cover.rgb, smoothstep(edge, edge + 0.12, facing.y) * _Cover.a * (1.0 - _Bare));
#endif
    return colour;
}

#ifdef FADES
uniform vec4 _NearFade = vec4(-2.0, -1.0, 0.0, 0.0);

// Pixel by pixel, in an even grain, so that nothing needs to be sorted.
void fade()
{
    float grain = fract(52.98 * fract(dot(floor(gl_FragCoord.xy), vec2(0.06711, 0.00584))));
    if (smoothstep(_NearFade.x, _NearFade.y, length(sight.xz)) <= grain)
    {
        discard;
    }
}
#endif

void main()
{
#ifdef FADES
    fade();
#endif
    vec4 base = vec4(paint.rgb, 1.0) * tint();
    vec3 facing = facingOut();
    pixel = finish(toyLook(covered(base.rgb, facing), facing, storey), base.a, additive);
}
