namespace Tumbleway.Engine;

/// <summary>A mesh with the material it is drawn with.</summary>
public sealed record ModelSurface(Mesh Mesh, Material Material);
