// A quad that turns to the eye, as large as its object is scaled, and stands a little before the lamp that it belongs to.
#include "Parts/Corner.glsl"
#include "Parts/Bend.glsl"

uniform mat4 viewProjection;

out vec3 position;
centroid out vec3 sight;
centroid out vec3 normal;
centroid out vec4 paint;
centroid out vec2 uv;
out float strength;

void main()
{
    mat3x4 place = placement();
    vec3 middle = bent(vec4(0.0, 0.0, 0.0, 1.0) * place);
    normal = -normalize(middle);
    vec3 right = normalize(cross(normal, vec3(0.0, 1.0, 0.0)));
    float size = length(vec4(1.0, 0.0, 0.0, 0.0) * place);

    // What passes close by would flash through the whole picture.
    strength = smoothstep(1.7, 5.0, length(middle) / size);
    sight = middle + (right * cornerPosition.x + cross(right, normal) * cornerPosition.y + normal * 0.2) * size;
    position = eye + sight;
    paint = cornerColour;
    uv = cornerUv;
    gl_Position = viewProjection * vec4(sight, 1.0);
}
