namespace Tumbleway.Engine;

/// <summary>A capsule along the object's up axis.</summary>
public class CapsuleShape : ConvexShape
{
    [Authored]
    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    /// <summary>From tip to tip.</summary>
    [Authored]
    public float Height { get; set => Change(ref field, value); } = 2;

    internal override Convex InWorld
    {
        get
        {
            var scale = Vector3.Abs(Owner.WorldScale);
            var radius = Radius * MathF.Max(scale.X, scale.Z);
            return Convex.Capsule(Owner.PointToWorld(Centre), Axis * MathF.Max(0, Height * scale.Y / 2 - radius), radius);
        }
    }

    private protected virtual Vector3 Axis => Owner.Up;
}
