// What the sun sees. Shadows are cast in the straight world.
#include "Parts/Corner.glsl"

uniform mat4 viewProjection;

void main()
{
    gl_Position = viewProjection * vec4(vec4(cornerPosition, 1.0) * placement(), 1.0);
}
