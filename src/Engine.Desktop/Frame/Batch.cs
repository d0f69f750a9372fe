namespace Tumbleway.Engine.Desktop;

/// <summary>One draw call: instances of a mesh, one skinned mesh, or (without a mesh) a stretch of the quads.</summary>
internal record struct Batch(Material Material, Mesh? Mesh, SkinnedMeshRenderer? Skin, bool IsMirrored, int First, int Count);
