namespace Tumbleway.Engine;

/// <summary>The bones of a skinned node, as indexes into the nodes of its file.</summary>
public sealed record ModelSkin(int[] Bones, Matrix4x4[] InverseRestPoses);
