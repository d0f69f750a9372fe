namespace Tumbleway.Engine;

/// <summary>A box along the object's axes.</summary>
public sealed class BoxShape : ConvexShape
{
    [Authored]
    public Vector3 Size { get; set => Change(ref field, value); } = Vector3.One;

    internal override Convex InWorld
    {
        get
        {
            var (axes, half) = (Owner.ToWorld, Size / 2);
            return new Convex(
                Vector3.Transform(Centre, axes),
                axes.X.AsVector3() * half.X,
                axes.Y.AsVector3() * half.Y,
                axes.Z.AsVector3() * half.Z,
                Radius: 0);
        }
    }
}
