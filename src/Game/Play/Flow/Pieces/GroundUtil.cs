namespace Tumbleway.Game;

/// <summary>Tests whether a point lies over a stretch of road. Heights are ignored.</summary>
public static class GroundUtil
{
    /// <summary>A and B are the corners of one end, C and D of the other, A and C on the same side. Edges count as inside.</summary>
    public static bool IsPointInRect(Vector3 point, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var sides = new Vector4(Cross(b - a, point - a), Cross(d - b, point - b), Cross(c - d, point - d), Cross(a - c, point - c));
        return Vector4.GreaterThanOrEqualAll(sides, Vector4.Zero) || Vector4.LessThanOrEqualAll(sides, Vector4.Zero);
    }

    /// <summary>The stretch from A to B, whose far edge lies across the following stretch to C.</summary>
    public static bool IsPointInQuad(Vector3 point, Vector3 a, Vector3 b, Vector3 c, float halfWidthA, float halfWidthB) =>
        IsBetween(point, a, LeftOf(b - a) * halfWidthA, b, LeftOf(c - b) * halfWidthB);

    public static bool IsPointInQuad(Vector3 point, SceneObject a, SceneObject b, float halfWidthA, float halfWidthB) =>
        IsBetween(point, a.Position, -a.Right * halfWidthA, b.Position, -b.Right * halfWidthB);

    public static bool IsPointInQuad(Vector3 point, Vector3 a, SceneObject b, float halfWidthA, float halfWidthB)
    {
        var side = LeftOf(b.Position - a);
        var left = Vector3.Dot(side, b.Right) > 0 ? -side : side;
        return IsBetween(point, a, left * halfWidthA, b.Position, -b.Right * halfWidthB);
    }

    public static bool IsPointInQuad(Vector3 point, SceneObject a, Vector3 b, float halfWidth) =>
        IsBetween(point, a.Position, -a.Right * halfWidth, b, LeftOf(b - a.Position) * halfWidth);

    /// <summary>Positive when the second vector points to the left of the first.</summary>
    public static float Cross(Vector3 first, Vector3 second) => first.X * second.Z - first.Z * second.X;

    public static float TriangleArea(Vector3 a, Vector3 b, Vector3 c) => Vector3.Cross(b - a, c - a).Length() / 2;

    public static Vector3 LeftOf(Vector3 direction) => Vector3.Cross(direction.Flat, Vector3.UnitY).Normalized;

    private static bool IsBetween(Vector3 point, Vector3 a, Vector3 leftOfA, Vector3 b, Vector3 leftOfB) =>
        IsPointInRect(point, a + leftOfA, a - leftOfA, b + leftOfB, b - leftOfB);
}
