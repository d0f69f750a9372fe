namespace Tumbleway.Engine;

/// <summary>Where a ray, a cast or a mover met a shape.</summary>
public readonly record struct Hit(Shape Shape, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Owner => Shape.Owner;
}
