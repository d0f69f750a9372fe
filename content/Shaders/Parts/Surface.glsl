// What the pixels of all surfaces share.
#include "Parts/Air.glsl"
#include "Parts/Hills.glsl"

in vec3 position;
centroid in vec3 sight;
centroid in vec3 normal;
centroid in vec4 paint;
centroid in vec2 uv;
out vec4 pixel;

#include "Parts/Finish.glsl"
