// Colour and texture as they are. "_VertexAlpha" 1 reads vertex alpha as cover; "_FillAmount" cuts a bar off.
#include "Parts/Surface.glsl"

uniform float _VertexAlpha = 0.0;
uniform float _FillAmount = 1.0;

void main()
{
    vec4 colour = vec4(paint.rgb, mix(1.0, paint.a, _VertexAlpha)) * tint();
    bool emptied = _FillAmount < 1.0 && uv.x > _FillAmount;
    pixel = finish(colour.rgb, emptied ? 0.0 : colour.a, additive);
}
