namespace Tumbleway.Game;

/// <summary>A place on a <see cref="Spline"/>: the point before it and the distance from there.</summary>
public readonly record struct SplineTrackInfo(Vector3 position, int wayPointIndex, float deltaDistance);

/// <summary>The straight stretches through a row of road nodes, for a hero who follows a line instead of the lanes.</summary>
public sealed class Spline : Component
{
    private const float LookAhead = 1.1f;

    /// <summary>Metres. A shorter slope is a lip of the road, to which nobody bows.</summary>
    private const float ShortestSlope = 1;

    public SceneObject[] nodes = [];

    private Vector3[] point = [];
    private float[] length = []; // of the stretch that ends at each point

    public float lengthTotal { get; private set; }

    public int prevCount { get; private set; } = -1;

    /// <summary>Takes the nodes' places as they are now.</summary>
    public void Init() => Reset(Array.ConvertAll(nodes, node => node.Position));

    public void Reset(Vector3[] points)
    {
        point = points;
        length = new float[points.Length];
        lengthTotal = 0;
        for (int i = 1; i < points.Length; i++)
        {
            lengthTotal += length[i] = Vector3.Distance(points[i - 1], points[i]);
            prevCount = points.Length;
        }
    }

    public SplineTrackInfo GetPointAtDistance(float distance) => GetPointAtLineDistance(MathF.Min(distance, lengthTotal));

    /// <summary>Beyond the last point the last stretch goes on.</summary>
    public SplineTrackInfo GetPointAtLineDistance(float distance)
    {
        if (distance <= 0 || point.Length < 2)
        {
            return new(point.FirstOrDefault(), 0, 0);
        }

        int from = 0;
        for (; from < point.Length - 2 && distance > length[from + 1]; from++)
        {
            distance -= length[from + 1];
        }

        return new(point[from] + (point[from + 1] - point[from]).Normalized * distance, from, distance);
    }

    /// <summary>One node ahead of the position, so that the hero leans into what comes.</summary>
    public Quaternion GetQuaternionAtDistance(float distance)
    {
        distance = MathF.Min(distance, lengthTotal);
        int node = 0;
        float reached = 0;
        while (reached < distance && node < point.Length - 2)
        {
            reached += length[++node];
        }

        float t = length[node + 1] > 0 ? 1 - (reached - distance) / length[node + 1] : 1;
        return Quaternion.Lerp(HeadingFrom(node), HeadingFrom(node + 1), Math.Clamp(t, 0, 1));
    }

    /// <summary>The place on the line that lies nearest: a loop passes over its own start.</summary>
    public float GetDistanceByPosition(Vector3 position)
    {
        var (distance, reached, least) = (0f, 0f, float.PositiveInfinity);
        for (int i = 1; i < nodes.Length; i++)
        {
            var (start, stretch) = (nodes[i - 1].Position, nodes[i].Position - nodes[i - 1].Position);
            float along = Math.Clamp(Vector3.Dot(stretch.Normalized, position - start), 0, stretch.Length());
            float away = Vector3.DistanceSquared(position, start + stretch.Normalized * along);
            (distance, least) = away < least ? (reached + along, away) : (distance, least);
            reached += stretch.Length();
        }

        return distance;
    }

    public Vector3 GetForward(float distance, float totalLen) =>
        (GetPointAtDistance(MathF.Min(distance * LookAhead, totalLen)).position - GetPointAtDistance(distance).position).Normalized;

    private Quaternion HeadingFrom(int node)
    {
        while (node < point.Length - 1 && length[node + 1] < ShortestSlope)
        {
            node++;
        }
        return nodes[node].Rotation;
    }
}
