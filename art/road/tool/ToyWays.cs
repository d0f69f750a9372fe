namespace Tumbleway.RoadPlans;

/// <summary>
/// The ways of a toy, from the lines under its encounter: "from", "via" and "to" for the way onto the road, "run" and "leave" for those
/// that go on from there. Each point is metres out from the middle of the road, up, and along the road, all from the marker.
/// </summary>
internal sealed class ToyWays(CentreLine road, RoadSpot marker, PlanLine encounter)
{
    public void Fill(EnemyControlData record)
    {
        var (start, guides, end) = (PointsOf("from"), PointsOf("via"), PointsOf("to"));
        Vector3[] way = [start.FirstOrDefault(), .. guides, end.FirstOrDefault()];
        (record.startPos, record.startRot) = (way[0], way[0] == way[^1] ? Rotations.FromEuler(0, 180, 0) : FacingAt(way, 0));
        (record.endPos, record.endRot) = (way[^1], FacingAt(way, way.Length - 1));
        record.bezierPointsPos = guides;
        record.bezierPointsRot = [.. guides.Select((_, index) => FacingAt(way, index + 1))];

        var (runs, leaves) = (PointsOf("run"), PointsOf("leave"));
        if (leaves is [])
        {
            return;
        }

        Vector3[] on = [way[^1], .. runs, .. leaves];
        if (record.dontMeetEnemy is { } passing)
        {
            passing.moveType = DontMeetEnemyMoveType.空中落地移动;
            (passing.exitStartPos, passing.exitStartRot) = (on[^2], FacingAt(on, on.Length - 2));
            (passing.exitEndPos, passing.exitEndRot) = (on[^1], FacingAt(on, on.Length - 1));
            passing.runBezierPointsPos = runs[..^1];
            passing.runBezierPointsRot = [.. runs[..^1].Select((_, index) => FacingAt(on, index + 1))];
        }
        else if (record.defendEnemy is { } crossing)
        {
            crossing.moveType = DefendEnemyMoveType.曲线移动不攻击;
            (crossing.runEndPos, crossing.runEndRot) = (on[^1], FacingAt(on, on.Length - 1));
            crossing.runBezierPointsPos = runs;
            crossing.runBezierPointsRot = [.. runs.Select((_, index) => FacingAt(on, index + 1))];
        }
    }

    private Vector3[] PointsOf(string name) => encounter.Block.Find(line => line[0] == name) is not { } way ? []
        : [.. way.Words.Skip(1).Select(TextValues.Parse<Vector3>).Select(point => Tidy.Round(road.Offset(marker, Spot(point))))];

    private RoadSpot Spot(Vector3 point) =>
        new(marker.Aside + (marker.Aside < 0 ? -point.X : point.X), marker.Up + point.Y, marker.Along + point.Z);

    /// <summary>A way leaves each point in the direction from the one before to the one after.</summary>
    private static Quaternion FacingAt(Vector3[] way, int index) =>
        (way[Math.Min(index + 1, way.Length - 1)] - way[Math.Max(index - 1, 0)]).Normalized is var direction && direction != Vector3.Zero
            ? Rotations.Look(direction)
            : Quaternion.Identity;
}
