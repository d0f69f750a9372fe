namespace Tumbleway.Game;

/// <summary>Straight stretches. At a corner the road pivots on its inner edge and the outer edges are mitred.</summary>
public sealed class WaypointInterpolatorLineal() : WaypointInterpolator(WaypointInterpolatorType.直线)
{
    protected override TrackWaypoint[] Sample(TrackWaypoint[] waypoints, int resolution, bool isForceY)
    {
        List<TrackWaypoint> samples = [];
        float distance = 0;
        var (from, to) = (waypoints[0], waypoints[1]);
        for (int i = 0; i < waypoints.Length - 1; i++)
        {
            if (i > 0)
            {
                var (lastFrom, lastTo) = (from, to);
                int inner = InnerSide(waypoints[i - 1], waypoints[i], waypoints[i + 1]);
                from = inner == 0 ? lastTo : Pivoted(waypoints[i], waypoints[i + 1], inner);
                to = waypoints[i + 1].WithPose(waypoints[i + 1].position, from.rotation);
                if (inner != 0)
                {
                    samples.Add(lastTo with { trackDistanceAbsolute = distance });
                    samples.Add(Mitre(lastFrom, lastTo, from, to, inner) with { trackDistanceAbsolute = distance });
                    distance += Vector3.Distance(samples[^1].position, from.position);
                }
            }

            waypoints[i].interpolatedStartAt = samples.Count;
            float length = Vector3.Distance(from.position, to.position);
            int steps = StepsFor(length, resolution);
            for (int step = 0; step < steps; step++)
            {
                float t = (float)step / steps;
                samples.Add(TrackWaypoint.BlendProfile(from, to, t) with
                {
                    position = Vector3.Lerp(from.position, to.position, t),
                    rotation = Quaternion.Slerp(from.rotation, to.rotation, t),
                    trackDistanceAbsolute = distance,
                });
                distance += length / steps;
            }
        }

        samples.Add(new() { trackDistanceAbsolute = distance });
        var result = Finish(samples, waypoints);
        result[^1].rotation = to.rotation;
        return result;
    }

    /// <summary>1 for a turn to the right, -1 to the left, 0 for none.</summary>
    private static int InnerSide(in TrackWaypoint before, in TrackWaypoint corner, in TrackWaypoint after) =>
        Vector3.Dot(before.tangent, (after.position - corner.position).Normalized).CompareTo(0f);

    private static Vector3 EdgeOf(in TrackWaypoint waypoint, int side) => side > 0 ? waypoint.positionRight : waypoint.positionLeft;

    private static TrackWaypoint Pivoted(in TrackWaypoint corner, in TrackWaypoint after, int inner)
    {
        var pivot = EdgeOf(corner, inner);
        var heading = Rotations.Look(EdgeOf(after, inner) - pivot);
        return corner.WithPose(pivot - heading * Vector3.UnitX * corner.halfWidth * inner, heading);
    }

    private static TrackWaypoint Mitre(
        TrackWaypoint lastFrom, TrackWaypoint lastTo, TrackWaypoint from, TrackWaypoint to, int inner)
    {
        var pivot = EdgeOf(from, inner);
        float opening = Vectors.Angle(EdgeOf(lastFrom, inner) - EdgeOf(lastTo, inner), EdgeOf(to, inner) - pivot);
        float gap = Vector3.Distance(EdgeOf(lastTo, -inner), EdgeOf(from, -inner));
        var tip = EdgeOf(lastTo, -inner) + lastTo.forward * (gap / 2 / MathF.Sin(float.DegreesToRadians(opening / 2)));
        return from.WithPose((tip + pivot) / 2, Quaternion.Slerp(lastTo.rotation, from.rotation, 0.5f)) with
        {
            halfWidth = Vector3.Distance(tip, pivot) / 2,
        };
    }
}
