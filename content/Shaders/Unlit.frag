// Colour and texture as they are. "_VertexAlpha" 1 reads vertex alpha as cover.
#include "Parts/Surface.glsl"

uniform float _VertexAlpha = 0.0;

void main()
{
    vec4 colour = vec4(paint.rgb, mix(1.0, paint.a, _VertexAlpha)) * tint();
    pixel = finish(colour.rgb, colour.a, additive);
}
