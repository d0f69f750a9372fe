namespace Tumbleway.Game;

/// <summary>Draws a curve along each edge of the road and samples the middle between them.</summary>
public abstract class EdgeCurveInterpolator(WaypointInterpolatorType type) : WaypointInterpolator(type)
{
    /// <summary>A point of one edge; the two directions are as long as the stretch.</summary>
    protected abstract Vector3 Edge(Vector3 from, Vector3 leaving, Vector3 to, Vector3 arriving, float t);

    protected override TrackWaypoint[] Sample(TrackWaypoint[] waypoints, int resolution, bool isForceY)
    {
        List<TrackWaypoint> samples = [];
        float distance = 0;
        for (int i = 0; i < waypoints.Length - 1; i++)
        {
            waypoints[i].interpolatedStartAt = samples.Count;
            var (from, to) = (waypoints[i], waypoints[i + 1]);
            float length = Vector3.Distance(from.position, to.position);
            int steps = StepsFor(length, resolution);
            var here = from.position;
            for (int step = 0; step < steps; step++)
            {
                float ahead = (step + 1f) / steps;
                var left = Edge(from.positionLeft, from.forward * length, to.positionLeft, to.forward * length, ahead);
                var right = Edge(from.positionRight, from.forward * length, to.positionRight, to.forward * length, ahead);
                var next = (left + right) / 2;
                var direction = (next - here).Normalized;
                var up = isForceY ? Vector3.UnitY : Vector3.Cross(direction, (right - left).Normalized);
                samples.Add(TrackWaypoint.BlendProfile(from, to, (float)step / steps) with
                {
                    position = here,
                    rotation = Rotations.Look(direction, up),
                    trackDistanceAbsolute = distance,
                });
                distance += Vector3.Distance(here, next);
                here = next;
            }
        }

        samples.Add(new() { trackDistanceAbsolute = distance });
        return Finish(samples, waypoints);
    }
}

/// <summary>Cubic Hermite curves: even steps on a straight road.</summary>
public sealed class WaypointInterpolatorCubicHermitSpline() : EdgeCurveInterpolator(WaypointInterpolatorType.三次插值样条曲线)
{
    protected override Vector3 Edge(Vector3 from, Vector3 leaving, Vector3 to, Vector3 arriving, float t) =>
        MathUtils.CubicHermitSpline(from, leaving, to, arriving, t);
}

/// <summary>Bézier curves with their handles half a stretch out: tighter in the middle of a bend.</summary>
public sealed class WaypointInterpolatorDeCasteljau() : EdgeCurveInterpolator(WaypointInterpolatorType.贝塞尔曲线)
{
    protected override Vector3 Edge(Vector3 from, Vector3 leaving, Vector3 to, Vector3 arriving, float t) =>
        MathUtils.BezierDeCasteljau(from, from + leaving / 2, to - arriving / 2, to, t);
}
