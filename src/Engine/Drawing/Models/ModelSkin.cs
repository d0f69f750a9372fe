namespace Tumbleway.Engine;

/// <summary>The bones of a skinned node, as indexes into the nodes of its file.</summary>
/// <param name="InverseRestPoses">For each bone, from the mesh's space into the bone's own, in the pose in which the mesh was made.</param>
public sealed record ModelSkin(int[] Bones, Matrix4x4[] InverseRestPoses);
