// The vertex stage of every shader that has none of its own. It bends the world away ahead of the camera.
#include "Parts/Corner.glsl"

uniform mat4 viewProjection;
uniform vec3 bendAhead;
uniform vec3 bendPull;
uniform float bendStart;
uniform float backdrop;
// Nearer to the eye than y metres a thing shrinks into a point w metres over its origin, and at x it is gone.
// With z at 1, heights don't count.
uniform vec4 _NearShrink = vec4(-2.0, -1.0, 0.0, 0.0);
uniform vec4 _MainTex_Tiling = vec4(1.0, 1.0, 0.0, 0.0);

// "centroid" keeps stray pixels off the edges when they are smoothed. The position does without: far from the origin some
// drivers get it so wrong at the edges that shadows draw the triangles.
out vec3 position;
centroid out vec3 sight;
centroid out vec3 normal;
centroid out vec4 paint;
centroid out vec2 uv;

void main()
{
    mat3x4 place = placement();
    vec3 origin = vec4(0.0, 0.0, 0.0, 1.0) * place;
    float size = smoothstep(_NearShrink.x, _NearShrink.y, length(origin * vec3(1.0, 1.0 - _NearShrink.z, 1.0)));
    vec3 straight = vec4(cornerPosition * size, 1.0) * place + vec3(0.0, _NearShrink.w * (1.0 - size), 0.0);
    position = eye + straight;
    normal = vec4(cornerNormal, 0.0) * place;
    paint = cornerColour;
    uv = cornerUv * _MainTex_Tiling.xy + _MainTex_Tiling.zw;

    float ahead = max(0.0, dot(straight, bendAhead) - bendStart) * (1.0 - backdrop);
    sight = straight + bendPull * ahead * ahead;
    gl_Position = viewProjection * vec4(sight, 1.0);
}
