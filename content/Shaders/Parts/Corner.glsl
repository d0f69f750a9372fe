// One corner of a mesh, placed in the world by its instance or by its bones.
layout(location = 0) in vec3 cornerPosition;
layout(location = 1) in vec3 cornerNormal;
layout(location = 2) in vec2 cornerUv;
layout(location = 3) in vec4 cornerColour;

uniform vec3 eye;

// Placements are the three rows of an affine matrix, so a point multiplies from the left. They are measured from the eye
// before anything else is done with them: many kilometres down the road, world positions are too coarse to draw with.
mat3x4 fromEye(mat3x4 place)
{
    place[0].w -= eye.x;
    place[1].w -= eye.y;
    place[2].w -= eye.z;
    return place;
}

#ifdef SKINNED
layout(location = 4) in vec4 cornerBones;
layout(location = 5) in vec4 cornerWeights;
uniform mat3x4 bones[MAX_BONES];

mat3x4 placement()
{
    ivec4 bone = ivec4(cornerBones);
    return fromEye(bones[bone.x]) * cornerWeights.x + fromEye(bones[bone.y]) * cornerWeights.y
         + fromEye(bones[bone.z]) * cornerWeights.z + fromEye(bones[bone.w]) * cornerWeights.w;
}
#else
layout(location = 6) in mat3x4 instance;

mat3x4 placement()
{
    return fromEye(instance);
}
#endif
