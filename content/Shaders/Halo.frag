// The shine in the air round a lamp.
#include "Parts/Surface.glsl"

void main()
{
    float near = max(1.0 - length(uv * 2.0 - 1.0), 0.0);
    pixel = finish(_Color.rgb, near * near * _Alpha * _Color.a, additive);
}
