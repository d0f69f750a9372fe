namespace Tumbleway.Game;

/// <summary>The circle through three points.</summary>
public static class Triangle
{
    /// <summary>Its centre.</summary>
    public static Vector3 Excenter(Vector3 p1, Vector3 p2, Vector3 p3)
    {
        float denominator = 2 * Vector3.Cross(p1 - p2, p2 - p3).LengthSquared();
        return Share(p1, p2, p3) + Share(p2, p1, p3) + Share(p3, p1, p2);

        Vector3 Share(Vector3 corner, Vector3 a, Vector3 b) =>
            corner * (Vector3.DistanceSquared(a, b) * Vector3.Dot(corner - a, corner - b) / denominator);
    }

    public static float CircumcircleRaduis(Vector3 p1, Vector3 p2, Vector3 p3) => Vector3.Distance(Excenter(p1, p2, p3), p1);
}
