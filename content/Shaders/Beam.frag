// The light of a spotlight in dusty air: narrow above, wide and faint below.
#include "Parts/Surface.glsl"

void main()
{
    float down = uv.y;
    float across = abs(uv.x * 2.0 - 1.0) / mix(0.12, 1.0, down);
    float soft = 1.0 - smoothstep(0.3, 1.0, across);
    float length = smoothstep(0.0, 0.04, down) * mix(1.0, 0.25, down) * (1.0 - smoothstep(0.82, 1.0, down));
    pixel = finish(_Color.rgb, soft * length * _Alpha * _Color.a, additive);
}
