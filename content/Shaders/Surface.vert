// The vertex stage of every shader that has none of its own. It bends the world away ahead of the camera.
#include "Parts/Corner.glsl"
#include "Parts/Bend.glsl"
#include "Parts/Canvas.glsl"
#include "Parts/Lamps.glsl"

uniform mat4 viewProjection;
#ifndef CORNERS
uniform float time;
#endif
// Nearer to the eye than y metres a thing shrinks into its origin, and at x it is gone. With z at 1, heights don't count, and with w at 1
// a wide window leaves it no more room than a narrow one.
uniform vec4 _NearShrink = vec4(-2.0, -1.0, 0.0, 0.0);
uniform vec4 _MainTex_Tiling = vec4(1.0, 1.0, 0.0, 0.0);

// "centroid" keeps stray pixels off the edges when they are smoothed. The position does without: far from the origin some
// drivers get it so wrong at the edges that shadows draw the triangles.
out vec3 position;
centroid out vec3 sight;
centroid out vec3 normal;
centroid out vec4 paint;
centroid out vec2 uv;
#ifndef TEXTURED
out float storey;
#elif defined(PLAIN)
// In plain light the lamps reach only the ground, corner by corner.
out vec3 pooled;
#endif

#ifdef FADES
flat out vec3 middle;
#endif

#ifdef ALOFT
// How far away this counts when it comes out of the air. What towers over the road's start does so as a whole, with its far side.
out float range;
const vec2 Towers = vec2(5.0, 12.0);
const float FarSide = 12.0;
#endif

#ifdef PULLED
// Metres by which a particle counts as nearer to the eye, so that the road under it doesn't cut it off.
uniform float _Nearer = 0.0;
#endif

#ifdef CORNERS
#include "Parts/Corners.glsl"
#endif

#ifdef LOOKS_ON
#include "Parts/Onlooker.glsl"
#endif

void main()
{
    mat3x4 place = placement();
    vec3 origin = vec4(0.0, 0.0, 0.0, 1.0) * place;
#ifdef FADES
    middle = origin;
#endif
    float away = length(origin * vec3(1.0, 1.0 - _NearShrink.z, 1.0)) * mix(besideCanvas(origin), 1.0, _NearShrink.w);
    float size = smoothstep(_NearShrink.x, _NearShrink.y, away);
    vec3 corner = cornerPosition;
    vec3 facing = cornerNormal;
#ifdef LOOKS_ON
    if (_Dance.z > 0.0)
    {
        lookOn(corner, facing, place, origin, cornerUv.x);
    }
#endif
    corner *= size;
    vec3 straight = vec4(corner, 1.0) * place;
    position = eye + straight;
    normal = vec4(facing, 0.0) * place;
    paint = cornerColour;
    uv = cornerUv * _MainTex_Tiling.xy + _MainTex_Tiling.zw;
#ifndef TEXTURED
    storey = straight.y - origin.y;
#elif defined(PLAIN)
    vec3 mirrored;
    lampLight(straight, vec3(0.0, 1.0, 0.0), pooled, mirrored);
#endif

    sight = bent(straight);
#ifdef ALOFT
    range = mix(length(sight), length(origin) + FarSide, smoothstep(Towers.x, Towers.y, straight.y - origin.y));
#endif
    gl_Position = viewProjection * vec4(sight, 1.0);
#ifdef PULLED
    if (_Nearer > 0.0)
    {
        vec4 pulled = viewProjection * vec4(sight * max(0.1, 1.0 - _Nearer / length(sight)), 1.0);
        gl_Position.z = pulled.z / pulled.w * gl_Position.w;
    }
#endif
#if defined(CORNERS) && defined(GROUND)
    lightCorner(pooled);
#elif defined(CORNERS)
    lightCorner(storey);
#endif
}
