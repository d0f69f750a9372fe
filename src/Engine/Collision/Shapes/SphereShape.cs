namespace Tumbleway.Engine;

/// <summary>A ball; it grows with the object's largest scale.</summary>
public sealed class SphereShape : ConvexShape
{
    [Authored]
    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    internal override Convex InWorld
    {
        get
        {
            var scale = Vector3.Abs(Owner.WorldScale);
            return Convex.Sphere(Owner.PointToWorld(Centre), Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
        }
    }
}
