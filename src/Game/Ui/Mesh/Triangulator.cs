/*
 * Triangulates an outline by ear clipping. Triangulate works on a list of indices, put into
 * anticlockwise order by the sign of Area, and cuts off each corner that IsEar accepts until two
 * are left. The points themselves are never changed.
 */
namespace Tumbleway.Game;

/// <summary>Cuts a polygon into triangles, ear by ear.</summary>
public sealed class Triangulator(IReadOnlyList<Vector2> points)
{
    /// <summary>Three places in the list of points for each triangle. A shape that crosses itself may be left unfinished.</summary>
    public int[] Triangulate()
    {
        if (points.Count < 3)
        {
            return [];
        }

        List<int> left = [.. Enumerable.Range(0, points.Count)];
        // IsEar takes only left turns as ears, so a clockwise outline has to be reversed.
        if (Area() <= 0)
        {
            left.Reverse();
        }
        List<int> triangles = [];
        // Two rounds without an ear end the search, so an outline that has none cannot loop for
        // ever; each ear found renews the allowance.
        var (tries, place) = (2 * left.Count, left.Count - 1);
        while (left.Count > 2)
        {
            if (tries-- == 0)
            {
                return [.. triangles];
            }
            var before = place < left.Count ? place : 0;
            place = (before + 1) % left.Count;
            var after = (place + 1) % left.Count;
            if (IsEar(left, before, place, after))
            {
                triangles.AddRange([left[before], left[place], left[after]]);
                left.RemoveAt(place);
                tries = 2 * left.Count;
            }
        }
        // Reversing the flat list also flips each triangle: 0, 1, 2 becomes 2, 1, 0, which is
        // clockwise.
        triangles.Reverse();
        return [.. triangles];
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Above 0 when the outline runs anticlockwise.</summary>
    private float Area()
    {
        var twice = 0f;
        for (var i = 0; i < points.Count; i++)
        {
            twice += Cross(points[i], points[(i + 1) % points.Count]);
        }
        return twice / 2;
    }

    private bool IsEar(List<int> left, int before, int place, int after)
    {
        var (a, b, c) = (points[left[before]], points[left[place]], points[left[after]]);
        // Rejects inward corners and those on a straight line.
        if (Cross(b - a, c - a) < float.Epsilon)
        {
            return false;
        }
        for (var i = 0; i < left.Count; i++)
        {
            var point = points[left[i]];
            // Another remaining point in or on the triangle forbids the cut.
            if (i != before && i != place && i != after
                && Cross(c - b, point - b) >= 0 && Cross(a - c, point - c) >= 0 && Cross(b - a, point - a) >= 0)
            {
                return false;
            }
        }
        return true;
    }
}
