// Where a point, measured from the eye, is drawn: the world bends away ahead of the camera.
uniform vec3 bendAhead;
uniform vec3 bendPull;
uniform float bendStart;
#include "Parts/Landmark.glsl"

vec3 bent(vec3 straight)
{
    float ahead = max(0.0, dot(straight, bendAhead) - bendStart) * (1.0 - backdrop);
    return straight + bendPull * ahead * ahead;
}
