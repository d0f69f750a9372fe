namespace Tumbleway.Game;

/// <summary>One step of a <see cref="GuidManager"/>.</summary>
[Inline]
public sealed class GuidStep
{
    /// <summary>Whether the step before this one blocks everything but what it lifts.</summary>
    public bool isForce = true;

    public Vector3 vec3Finger;
    public SceneObject? transformParentFinger;

    /// <summary>Takes the shelter and, above it, the lifted objects.</summary>
    public SceneObject? transformParnetHighLight;

    public List<SceneObject> listHighLight = [];
}
