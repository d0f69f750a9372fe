// One corner of a mesh, placed in the world by its instance or by its bones.
layout(location = 0) in vec3 cornerPosition;
layout(location = 1) in vec3 cornerNormal;
layout(location = 2) in vec2 cornerUv;
layout(location = 3) in vec4 cornerColour;

// Placements are the three rows of an affine matrix, so a point multiplies from the left.
#ifdef SKINNED
layout(location = 4) in vec4 cornerBones;
layout(location = 5) in vec4 cornerWeights;
uniform mat3x4 bones[MAX_BONES];

mat3x4 placement()
{
    ivec4 bone = ivec4(cornerBones);
    return bones[bone.x] * cornerWeights.x + bones[bone.y] * cornerWeights.y
         + bones[bone.z] * cornerWeights.z + bones[bone.w] * cornerWeights.w;
}
#else
layout(location = 6) in mat3x4 instance;

mat3x4 placement()
{
    return instance;
}
#endif
