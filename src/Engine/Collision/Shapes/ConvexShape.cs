namespace Tumbleway.Engine;

/// <summary>A shape in one piece. Only these can sense.</summary>
public abstract class ConvexShape : Shape
{
    /// <summary>In the object's own space.</summary>
    [Authored]
    public Vector3 Centre { get; set => Change(ref field, value); }

    public override Bounds Bounds => InWorld.Bounds;

    internal abstract Convex InWorld { get; }

    internal override void Collect(in Bounds region, List<Part> parts) => parts.Add(new Part(this, InWorld));

    internal override Gap? CastRay(Ray ray, float length) =>
        Convex.Sphere(ray.Origin, 0).Cast(ray.Direction, length, InWorld) is { Distance: > 0 } gap ? gap : null;
}
