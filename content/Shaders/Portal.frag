// The other side of a gate: the colours of another sky, stirred slowly.
#include "Parts/Surface.glsl"

uniform vec4 _Deep = vec4(1.0);

void main()
{
    vec2 at = uv * 2.0 - 1.0;
    float far = length(at);
    float swirl = sin(atan(at.y, at.x) * 3.0 + far * 7.0 + position.z * 0.15) * 0.5 + 0.5;
    vec3 colour = mix(_Color.rgb, _Deep.rgb, smoothstep(-0.7, 0.8, at.y + swirl * 0.35));
    colour = mix(colour, vec3(1.0), smoothstep(0.8, 0.99, far) * 0.8);
    pixel = finish(colour, 1.0 - smoothstep(0.96, 1.0, far), additive);
}
