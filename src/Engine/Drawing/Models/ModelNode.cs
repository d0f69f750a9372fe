namespace Tumbleway.Engine;

/// <summary>A named part of a model. <paramref name="Parent"/> is the index of an earlier node, or -1.</summary>
public sealed record ModelNode(
    string Name, int Parent, Vector3 Position, Quaternion Rotation, Vector3 Scale, ModelSurface[] Surfaces, ModelSkin? Skin);
