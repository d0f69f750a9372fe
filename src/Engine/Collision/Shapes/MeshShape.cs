namespace Tumbleway.Engine;

/// <summary>A surface of triangles, such as a stretch of road. Their fronts wind clockwise.</summary>
public sealed class MeshShape : Shape
{
    /// <summary>
    /// Neighbours in the list are neighbours on the road, so one box around each run of triangles sorts most out.
    /// </summary>
    private const int CornersPerGroup = 3 * 8;

    /// <summary>Share of a triangle by which rays may miss it, so that none slips through a seam.</summary>
    private const float Seam = 1e-4f;

    private readonly List<Vector3> corners = [];
    private readonly List<Bounds> groups = [];
    private Bounds localBounds = Bounds.Empty;

    public override Bounds Bounds => localBounds.Transformed(Owner.ToWorld);

    /// <summary>Takes a copy, in the object's own space. Copies of the object don't get it.</summary>
    public void SetTriangles(ReadOnlySpan<Vector3> positions, ReadOnlySpan<int> indexes)
    {
        corners.Clear();
        groups.Clear();
        corners.EnsureCapacity(indexes.Length);
        groups.EnsureCapacity(indexes.Length / CornersPerGroup + 1);
        localBounds = Bounds.Empty;
        foreach (var index in indexes[..(indexes.Length / 3 * 3)])
        {
            if (corners.Count % CornersPerGroup == 0)
            {
                groups.Add(Bounds.Empty);
            }
            corners.Add(positions[index]);
            groups[^1] = groups[^1].Including(positions[index]);
            localBounds = localBounds.Including(positions[index]);
        }
        Changed();
    }

    internal override void Collect(in Bounds region, List<Part> parts)
    {
        var toWorld = Owner.ToWorld;
        if (!Matrix4x4.Invert(toWorld, out var toLocal))
        {
            return;
        }
        var local = region.Transformed(toLocal);
        for (var i = NextTriangle(0, local); i < corners.Count; i = NextTriangle(i + 3, local))
        {
            parts.Add(new Part(this, Convex.Triangle(
                Vector3.Transform(corners[i], toWorld),
                Vector3.Transform(corners[i + 1], toWorld),
                Vector3.Transform(corners[i + 2], toWorld))));
        }
    }

    internal override Gap? CastRay(Ray ray, float length)
    {
        if (!Matrix4x4.Invert(Owner.ToWorld, out var toLocal))
        {
            return null;
        }
        var origin = Vector3.TransformNormal(ray.Origin - Owner.Position, toLocal);
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        var reach = Bounds.Of([origin, origin + direction * length]).Grown(Seam);

        Gap? nearest = null;
        for (var i = NextTriangle(0, reach); i < corners.Count; i = NextTriangle(i + 3, reach))
        {
            var (a, b) = (corners[i + 1] - corners[i], corners[i + 2] - corners[i]);
            if (Pierce(origin - corners[i], direction, a, b) is { } distance && distance <= length)
            {
                length = distance;
                var normal = Vector3.TransformNormal(Vector3.Cross(a, b), Matrix4x4.Transpose(toLocal));
                nearest = new Gap(distance, ray.PointAt(distance), normal.Normalized);
            }
        }
        return nearest;
    }

    private static float? Pierce(Vector3 origin, Vector3 direction, Vector3 a, Vector3 b)
    {
        var normal = Vector3.Cross(a, b);
        var facing = -Vector3.Dot(direction, normal);
        if (facing <= 0)
        {
            return null;
        }
        var side = Vector3.Cross(origin, direction);
        var (u, v) = (Vector3.Dot(b, side) / facing, -Vector3.Dot(a, side) / facing);
        var distance = Vector3.Dot(origin, normal) / facing;
        return distance >= 0 && u >= -Seam && v >= -Seam && u + v <= 1 + Seam ? distance : null;
    }

    /// <summary>The first corner of the next triangle that may reach into the region; past the end if there is none.</summary>
    private int NextTriangle(int corner, in Bounds region)
    {
        while (corner < corners.Count)
        {
            if (corner % CornersPerGroup == 0 && !groups[corner / CornersPerGroup].Overlaps(region))
            {
                corner += CornersPerGroup;
            }
            else if (Bounds.Of([corners[corner], corners[corner + 1], corners[corner + 2]]).Overlaps(region))
            {
                break;
            }
            else
            {
                corner += 3;
            }
        }
        return corner;
    }
}
