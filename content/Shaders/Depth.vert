// What the sun sees. Shadows are cast in the straight world.
#include "Parts/Corner.glsl"

uniform mat4 viewProjection;

#ifndef SKINNED
uniform float time;
// The eye that will see the shadows.
uniform vec3 viewer;
uniform vec4 _NearShrink = vec4(-2.0, -1.0, 0.0, 0.0);
#include "Parts/Onlooker.glsl"
#endif

void main()
{
    mat3x4 place = placement();
    vec3 corner = cornerPosition;
#ifndef SKINNED
    if (_Dance.z > 0.0)
    {
        vec3 facing = cornerNormal;
        vec3 origin = vec4(0.0, 0.0, 0.0, 1.0) * place + eye - viewer;
        lookOn(corner, facing, place, origin, cornerUv.x);
        corner *= smoothstep(_NearShrink.x, _NearShrink.y, length(origin.xz));
    }
#endif
    gl_Position = viewProjection * vec4(vec4(corner, 1.0) * place, 1.0);
}
