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

    private Mesh? surface;
    private Bounds[] groups = [];
    private Bounds localBounds = Bounds.Empty;

    public override Bounds Bounds => localBounds.Transformed(Owner.ToWorld);

    /// <summary>
    /// Takes on the triangles of a mesh, in the object's own space. It takes no copy, so the mesh has to be set again once it has
    /// changed. Copies of the object don't get it.
    /// </summary>
    public void SetSurface(Mesh? mesh)
    {
        surface = mesh;
        localBounds = Bounds.Empty;
        var corners = new Corners(mesh);
        Array.Resize(ref groups, (corners.Count + CornersPerGroup - 1) / CornersPerGroup);
        Array.Fill(groups, Bounds.Empty);
        for (var i = 0; i < corners.Count; i++)
        {
            ref var group = ref groups[i / CornersPerGroup];
            group = group.Including(corners[i]);
            localBounds = localBounds.Including(corners[i]);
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
        var corners = new Corners(surface);
        for (var i = NextTriangle(corners, 0, local); i < corners.Count; i = NextTriangle(corners, i + 3, local))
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
        var corners = new Corners(surface);
        for (var i = NextTriangle(corners, 0, reach); i < corners.Count; i = NextTriangle(corners, i + 3, reach))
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
    private int NextTriangle(Corners corners, int corner, in Bounds region)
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

    /// <summary>Three in a row are a triangle.</summary>
    private readonly ref struct Corners(Mesh? mesh)
    {
        private readonly ReadOnlySpan<Vector3> positions = mesh is null ? [] : mesh.Positions;
        private readonly ReadOnlySpan<ushort> triangles = mesh is null ? [] : mesh.Triangles;

        public int Count => triangles.Length / 3 * 3;

        public Vector3 this[int index] => positions[triangles[index]];
    }
}
