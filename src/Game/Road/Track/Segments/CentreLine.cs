namespace Tumbleway.Game;

/// <summary>A place on a road: to the right of its middle, above it, and along it from its start.</summary>
public readonly record struct RoadSpot(float Aside, float Up, float Along);

/// <summary>The middle of one of a segment's tracks, for turning places on the road into positions and back.</summary>
public sealed class CentreLine
{
    private readonly List<TrackWaypoint> points = [];

    public CentreLine(SegmentSequence segment, int track = 0)
    {
        foreach (var chunk in segment.Walk(track))
        {
            points.AddRange(chunk.interpolatedWaypoints.Skip(points.Count == 0 ? 0 : 1).Select(point =>
                point.Transformed(chunk.position, chunk.rotation) with
                {
                    trackDistanceAbsolute = chunk.absoluteDistance + point.trackDistanceAbsolute,
                }));
        }
    }

    public IReadOnlyList<TrackWaypoint> Points => points;

    public float Length => points[^1].trackDistanceAbsolute;

    /// <summary>Beyond its ends the road is taken to run straight on.</summary>
    public (Vector3 Position, Quaternion Rotation) PoseAt(RoadSpot spot)
    {
        int index = Math.Clamp(points.FindLastIndex(point => point.trackDistanceAbsolute <= spot.Along), 0, points.Count - 2);
        var (from, to) = (points[index], points[index + 1]);
        float share = (spot.Along - from.trackDistanceAbsolute) / (to.trackDistanceAbsolute - from.trackDistanceAbsolute);
        var rotation = Rotations.BlendLinear(from.rotation, to.rotation, share);
        return (Vector3.Lerp(from.position, to.position, share) + rotation * new Vector3(spot.Aside, spot.Up, 0), rotation);
    }

    /// <summary>The way from one place to another, in the axes of something that stands at the first.</summary>
    public Vector3 Offset(RoadSpot from, RoadSpot to)
    {
        var (position, rotation) = PoseAt(from);
        return Quaternion.Conjugate(rotation) * (PoseAt(to).Position - position);
    }

    public RoadSpot SpotOf(Vector3 position)
    {
        var nearest = points.MinBy(point => Vector3.DistanceSquared(point.position, position));
        var local = Quaternion.Conjugate(nearest.rotation) * (position - nearest.position);
        return new(local.X, local.Y, nearest.trackDistanceAbsolute + local.Z);
    }
}
