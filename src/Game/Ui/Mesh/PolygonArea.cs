namespace Tumbleway.Game;

/// <summary>A flat shape on its object, in the order of its outline.</summary>
public sealed class PolygonArea : Component
{
    public List<Vector2> points = [];
    public Vector2 offset;

    /// <summary>Whether a point in the object's own space lies inside.</summary>
    public bool Contains(Vector2 point)
    {
        var isInside = false;
        for (var (i, last) = (0, points.Count - 1); i < points.Count; last = i++)
        {
            var (a, b) = (points[i] + offset, points[last] + offset);
            isInside ^= a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y);
        }
        return isInside;
    }
}
