namespace Tumbleway.Engine;

/// <summary>
/// Asks the world what lies along a line or in a place. Triggers count unless said otherwise. Lists are emptied first, and come
/// back nearest first.
/// </summary>
public static class Probe
{
    /// <summary>Stands in for a length without end.</summary>
    private const float Longest = 100_000;

    private static readonly List<Hit> Scratch = [];

    public static bool Ray(
        Vector3 origin, Vector3 direction, out Hit hit, float length, LayerMask layers, bool triggersToo = true) =>
        Nearest(RayAll(origin, direction, Scratch, length, layers, triggersToo), out hit);

    public static List<Hit> RayAll(
        Vector3 origin, Vector3 direction, List<Hit> hits, float length, LayerMask layers, bool triggersToo = true)
    {
        var ray = new Ray(origin, direction);
        length = MathF.Min(length, Longest);
        hits.Clear();
        foreach (var shape in ShapeSpace.Near(Bounds.Of([origin, ray.PointAt(length)]).Grown(0.01f), layers, triggersToo))
        {
            AddHit(hits, shape, shape.CastRay(ray, length));
        }
        return Sorted(hits);
    }

    /// <summary>The ground or whatever else lies straight below a point.</summary>
    public static bool Down(Vector3 origin, out Hit hit, float length, LayerMask layers) =>
        Ray(origin, -Vector3.UnitY, out hit, length, layers);

    /// <summary>What a box meets on its way; what it overlaps at the start is hit at distance 0.</summary>
    public static List<Hit> BoxCast(
        Vector3 centre, Vector3 halfSize, Quaternion turn, Vector3 direction, List<Hit> hits, float length, LayerMask layers) =>
        Cast(Convex.Box(centre, halfSize, turn), direction, hits, length, layers);

    public static List<Shape> InSphere(Vector3 centre, float radius, List<Shape> shapes, LayerMask layers) =>
        Overlapping(Convex.Sphere(centre, radius), shapes, layers);

    internal static List<Hit> Cast(in Convex body, Vector3 direction, List<Hit> hits, float length, LayerMask layers)
    {
        (direction, length) = (direction.Normalized, MathF.Min(length, Longest));
        var region = body.Bounds.Including(body.Bounds.Shifted(direction * length));
        hits.Clear();
        foreach (var shape in ShapeSpace.Near(region, layers))
        {
            Gap? nearest = null;
            foreach (var part in ShapeSpace.PartsOf(shape, region))
            {
                nearest = body.Cast(direction, nearest?.Distance ?? length, part.Convex) ?? nearest;
            }
            AddHit(hits, shape, nearest);
        }
        return Sorted(hits);
    }

    private static List<Shape> Overlapping(in Convex body, List<Shape> shapes, LayerMask layers)
    {
        Cast(body, Vector3.Zero, Scratch, 0, layers);
        for (var i = 0; i < Scratch.Count; i++)
        {
            Scratch[i] = Scratch[i] with { Distance = Vector3.Distance(body.Origin, Scratch[i].Shape.Bounds.Centre) };
        }
        shapes.Clear();
        foreach (var hit in Sorted(Scratch))
        {
            shapes.Add(hit.Shape);
        }
        return shapes;
    }

    private static void AddHit(List<Hit> hits, Shape shape, Gap? gap)
    {
        if (gap is var (distance, point, normal))
        {
            hits.Add(new Hit(shape, point, normal, distance));
        }
    }

    private static List<Hit> Sorted(List<Hit> hits)
    {
        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return hits;
    }

    private static bool Nearest(List<Hit> hits, out Hit hit)
    {
        hit = hits.Count > 0 ? hits[0] : default;
        return hits.Count > 0;
    }
}
