namespace Tumbleway.Game;

/// <summary>How a chunk runs between its waypoints. Chunks store these names.</summary>
public enum WaypointInterpolatorType
{
    三次插值样条曲线, // cubic Hermite spline
    直线, // straight lines
    贝塞尔曲线, // Bézier curve
    圆弧曲线, // circular arc
}

/// <summary>Turns the few authored waypoints of a chunk into one for every few units of road.</summary>
public abstract class WaypointInterpolator(WaypointInterpolatorType type)
{
    public readonly WaypointInterpolatorType type = type;

    /// <summary>Also writes the chunk's length and the start of each stretch into the authored waypoints.</summary>
    public TrackWaypoint[] Generate(TrackWaypoint[] waypoints, int resolution, bool isForceY) =>
        waypoints.Length < 2 ? [] : Sample(waypoints, resolution, isForceY);

    public static void NormalizeTrackDistance(
        float distanceAbsolute, TrackWaypoint[] waypoints, TrackWaypoint[] interpolatedWaypoints)
    {
        if (distanceAbsolute > 0 && waypoints.Length >= 2 && interpolatedWaypoints.Length >= 2)
        {
            Normalize(interpolatedWaypoints, distanceAbsolute);
            Normalize(waypoints, distanceAbsolute);
        }
    }

    public static TrackWaypoint Interpolate(TrackWaypoint[] waypoints, Vector3 pos) => Interpolate(waypoints, pos, out _, 0);

    /// <summary>
    /// The waypoint beside a point, seen from above; <paramref name="lastT"/> is its place on its stretch, unclamped.
    /// </summary>
    public static TrackWaypoint Interpolate(TrackWaypoint[] waypoints, Vector3 pos, out float lastT, int startAtIndex)
    {
        lastT = 0;
        for (int i = startAtIndex; i < waypoints.Length - 1; i++)
        {
            lastT = MathUtils.ProjectPointToLineSegmentIgnoringYAndReturnT(
                waypoints[i].position, waypoints[i + 1].position, pos);
            if (lastT <= 1 || i == waypoints.Length - 2)
            {
                return Between(waypoints[i], waypoints[i + 1], lastT);
            }
        }

        return default;
    }

    /// <summary>The waypoint at a share of the chunk's length.</summary>
    public static TrackWaypoint InterpolateFromTrackDistance(TrackWaypoint[] waypoints, float trackDistance)
    {
        float share = Math.Clamp(trackDistance, 0, 1);
        for (int i = 0; i < waypoints.Length - 1; i++)
        {
            var (from, to) = (waypoints[i].trackDistanceNormalized, waypoints[i + 1].trackDistanceNormalized);
            if (share >= from && share <= to)
            {
                return Between(waypoints[i], waypoints[i + 1], to > from ? (share - from) / (to - from) : 0);
            }
        }

        return default;
    }

    protected abstract TrackWaypoint[] Sample(TrackWaypoint[] waypoints, int resolution, bool isForceY);

    protected static int StepsFor(float length, int resolution) => (int)MathF.Ceiling(length / resolution);

    /// <summary>Measures the samples, and puts the exact ends in place of the first and the last.</summary>
    protected static TrackWaypoint[] Finish(List<TrackWaypoint> samples, TrackWaypoint[] waypoints)
    {
        TrackWaypoint[] result = [.. samples];
        NormalizeTrackDistance(result[^1].trackDistanceAbsolute, waypoints, result);
        result[0] = waypoints[0];
        result[^1] = waypoints[^1];
        return result;
    }

    private static void Normalize(TrackWaypoint[] waypoints, float length)
    {
        foreach (ref var waypoint in waypoints.AsSpan())
        {
            waypoint.trackDistanceNormalized = 1 / length * waypoint.trackDistanceAbsolute;
        }

        (waypoints[0].trackDistanceNormalized, waypoints[0].trackDistanceAbsolute) = (0, 0);
        (waypoints[^1].trackDistanceNormalized, waypoints[^1].trackDistanceAbsolute) = (1, length);
    }

    private static TrackWaypoint Between(in TrackWaypoint from, in TrackWaypoint to, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return TrackWaypoint.BlendProfile(from, to, t) with
        {
            position = Vector3.Lerp(from.position, to.position, t),
            rotation = Quaternion.Lerp(from.rotation, to.rotation, t),
            trackDistanceNormalized = float.Lerp(from.trackDistanceNormalized, to.trackDistanceNormalized, t),
            trackDistanceAbsolute = float.Lerp(from.trackDistanceAbsolute, to.trackDistanceAbsolute, t),
        };
    }
}

public static class WaypointInterpolatorFactory
{
    private static readonly WaypointInterpolatorCubicHermitSpline cspline = new();
    private static readonly WaypointInterpolatorLineal lineal = new();
    private static readonly WaypointInterpolatorDeCasteljau decasteljau = new();
    private static readonly WaypointInterpolatorCircle circle = new();

    public static WaypointInterpolator GetInterpolator(WaypointInterpolatorType type) => type switch
    {
        WaypointInterpolatorType.三次插值样条曲线 => cspline,
        WaypointInterpolatorType.贝塞尔曲线 => decasteljau,
        WaypointInterpolatorType.圆弧曲线 => circle,
        _ => lineal,
    };
}
