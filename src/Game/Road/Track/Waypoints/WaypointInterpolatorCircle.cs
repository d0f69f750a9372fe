namespace Tumbleway.Game;

/// <summary>The arc through exactly three waypoints.</summary>
public sealed class WaypointInterpolatorCircle() : WaypointInterpolator(WaypointInterpolatorType.圆弧曲线)
{
    private const float SameWithin = 1e-10f; // squared

    /// <summary>True when a circle runs through the points: they are apart and <em>not</em> on one line.</summary>
    public static bool CheckPointsInSameLine(Vector3 p1, Vector3 p2, Vector3 p3)
    {
        var (toSecond, toThird) = ((p2 - p1).Normalized, (p3 - p1).Normalized);
        return Differ(p1, p2) && Differ(p1, p3) && Differ(p2, p3) && Differ(toSecond, toThird) && Differ(toSecond, -toThird);

        static bool Differ(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) >= SameWithin;
    }

    protected override TrackWaypoint[] Sample(TrackWaypoint[] waypoints, int resolution, bool isForceY)
    {
        if (waypoints is not [var first, var middle, var last]
            || !CheckPointsInSameLine(first.position, middle.position, last.position))
        {
            return [];
        }

        var centre = Triangle.Excenter(first.position, middle.position, last.position);
        float radius = Vector3.Distance(centre, first.position);
        List<TrackWaypoint> samples = [];
        float distance = 0;
        for (int i = 0; i < 2; i++)
        {
            waypoints[i].interpolatedStartAt = samples.Count;
            var (from, to) = (waypoints[i], waypoints[i + 1]);
            float angle = Vectors.Angle(from.position - centre, to.position - centre);
            int steps = StepsFor(radius * float.DegreesToRadians(angle), resolution);
            var here = from.position;
            for (int step = 0; step < steps; step++)
            {
                samples.Add(TrackWaypoint.BlendProfile(from, to, (float)step / steps) with
                {
                    position = here,
                    rotation = Rotations.Look(here - samples.LastOrDefault().position),
                    trackDistanceAbsolute = distance,
                });
                var next = centre + (Vector3.Lerp(from.position, to.position, (step + 1f) / steps) - centre).Normalized * radius;
                distance += Vector3.Distance(here, next);
                here = next;
            }
        }

        if (samples.Count == 0)
        {
            return [];
        }

        samples.Add(new() { trackDistanceAbsolute = distance });
        var result = Finish(samples, waypoints);
        result[0].rotation = Rotations.Look(result[1].position - result[0].position);
        result[^1].rotation = Rotations.Look(result[^1].position - result[^2].position);
        return result;
    }
}
