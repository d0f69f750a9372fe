// Everything that is painted and lit like a toy. In plain light, "Toy.vert" has done it all but for what has a texture.
#include "Parts/Surface.glsl"

#if defined(PLAIN) && !defined(TEXTURED)
#define LIT_AT_CORNERS
centroid in vec4 lit;
#ifdef COVERED
centroid in vec3 cover;
#include "Parts/Cover.glsl"
#endif
#else
#include "Parts/Shadow.glsl"
#include "Parts/ToyLook.glsl"
#include "Parts/Cover.glsl"

#ifdef TEXTURED
const float storey = 9.0;
#else
in float storey;
#endif
#endif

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
#ifdef LIT_AT_CORNERS
    pixel = lit;
#ifdef COVERED
    pixel.rgb = mix(lit.rgb, cover.rgb, coverOn(normalize(normal)));
#endif
    // A wall may reach far into the air, so that is laid over it pixel by pixel.
    pixel.rgb = behindAir(pixel.rgb, pixel.a);
#else
    vec4 base = vec4(paint.rgb, 1.0) * tint();
    vec3 facing = facingOut();
    pixel = finish(toyLook(covered(base.rgb, facing), facing, storey), base.a, additive);
#endif
}
