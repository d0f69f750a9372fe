namespace Tumbleway.RoadPlans;

/// <summary>
/// Lays coins where a runner who takes the marked way really passes: over jumps, under bars, up ramps, across lanes.
/// </summary>
/// <param name="linesPerEnergy">Of so many lines one ends in a bolt.</param>
public sealed class CoinTrail(Kit kit, CentreLine road, float beatLength, float speed, int linesPerEnergy)
{
    /// <summary>The name of the groups that lie off the marked way.</summary>
    public const string RoofLine = "RoofCoins";

    /// <summary>The name of the groups that lie along the flight of who is thrown up.</summary>
    public const string FlightLine = "FlightCoins";

    /// <summary>Metres from coin to coin.</summary>
    public const float Spacing = 3;

    private const float ChestHeight = 1;
    private const float RollDip = -0.3f;
    private const float RoofHeight = 3.2f;

    /// <summary>
    /// Before a low obstacle coins would hide it, from so many metres before the take-off to where they float clear of its top. That is
    /// over its middle, however far it reaches along the road.
    /// </summary>
    private const float FreeSight = 6;
    private const float ClearOfTop = 3;

    /// <summary>The coins of an arc lie closer, as there is only room for its second half.</summary>
    private const float ArcSpacing = 2;

    // An arc lies lower than the jump: the feet still take it, and a missed coin doesn't fly into the camera.
    private const float ArcShare = 0.7f;

    // Metres on either side of the border between two beats over which the coins change lane.
    private const float SwerveReach = 5;

    private readonly List<Lift> lifts = [];
    private readonly List<RoadSpot> gaps = [];
    private readonly List<Approach> approaches = [];

    /// <summary>Notes what an obstacle does to the height of whoever passes it.</summary>
    public void Pass(ObstacleKind kind, ObstacleComponentFieldInfoData record, RoadSpot spot)
    {
        var (near, far) = (spot.Along - kind.Size.Z / 2, spot.Along + kind.Size.Z / 2);
        float jump = speed * kit.JumpSeconds;
        switch (kind.Answer)
        {
            case Answer.Jump:
                Add(spot.Along - jump / 2, spot.Along + jump / 2, share => Arc(share) * kit.JumpHeight * ArcShare);
                approaches.Add(new(spot.Aside, kind.Size.X, spot.Along - jump / 2 - FreeSight, spot.Along - ClearOfTop, spot.Along + jump / 2));
                break;
            case Answer.Roll:
                Add(near - 2 * Spacing, far + 2 * Spacing, _ => RollDip);
                break;
            case Answer.Ramp:
                Add(near, far, share => share * RoofHeight);
                break;
            case Answer.Roof:
                Add(near, far, _ => RoofHeight);
                Add(far, far + speed * MathF.Sqrt(2 * RoofHeight / kit.Gravity), share => (1 - share * share) * RoofHeight);
                break;
            case Answer.Take when record.bounceTarget.Z > 0:
                float seconds = record.bounceTarget.Z / record.flySpeed;
                Add(spot.Along, spot.Along + record.bounceTarget.Z, share => Arc(share) * record.gravity * seconds * seconds / 8);
                break;
            case Answer.Take when record.splineNodePos is { } guides:
                var flight = Curve.Through([.. guides.Select(guide => new Vector2(guide.Z, guide.Y))]);
                Add(spot.Along, spot.Along + flight.EndTime, share => flight.Evaluate(share * flight.EndTime));
                break;
        }

        void Add(float from, float to, Func<float, float> height) => lifts.Add(new(spot.Aside, kind.Size.X, from, to, height));
    }

    public void LeaveRoom(RoadSpot spot) => gaps.Add(spot);

    /// <summary>One group for each marked cell. Now and then a bolt of energy takes the place of its last coin.</summary>
    public PickupSpawnGroupData[] Lay(List<Beat> beats) =>
        [.. beats.SelectMany((beat, index) => beat.CoinLanes.Select(lane => Spots(beats, index, lane).ToArray())).SelectMany(Groups)];

    /// <summary>A line beside the marked way, up a ramp and along the roofs.</summary>
    public PickupSpawnGroupData LayAlong(int lane, float from, float to)
    {
        float aside = lane * Kit.LaneWidth;
        var spots = Enumerable.Range(1, (int)((to - from) / Spacing) - 1).Select(step => from + step * Spacing)
            .Select(along => new RoadSpot(aside, ChestHeight + LiftAt(aside, along), along));
        var group = Coins([.. spots]);
        group.name = RoofLine;
        return group;
    }

    private static float Arc(float share) => 4 * share * (1 - share);

    private IEnumerable<RoadSpot> Spots(List<Beat> beats, int index, int lane)
    {
        var (start, end) = (index * beatLength, (index + 1) * beatLength);
        var (before, after) = (Link(index - 1), Link(index + 1));
        foreach (float along in Places(lane * Kit.LaneWidth, start, end))
        {
            // Where the way doesn't go on, a line stops short, so that there is time to reach the next one.
            if ((before is null && along < start + Spacing) || (after is null && along > end - Spacing))
            {
                continue;
            }

            float lanes = along < (start + end) / 2
                ? Maths.SmoothStep(before ?? lane, lane, Maths.ShareOf(start - SwerveReach, start + SwerveReach, along))
                : Maths.SmoothStep(lane, after ?? lane, Maths.ShareOf(end - SwerveReach, end + SwerveReach, along));
            var spot = new RoadSpot(lanes * Kit.LaneWidth, ChestHeight + LiftAt(lane * Kit.LaneWidth, along), along);
            if (!gaps.Exists(gap => gap.Aside == lane * Kit.LaneWidth && MathF.Abs(gap.Along - spot.Along) < 1.6f * Spacing))
            {
                yield return spot;
            }
        }

        // The lane in a neighbouring beat that this line joins: the same, or the next one where both beats have a single line.
        int? Link(int neighbour) => beats.ElementAtOrDefault(neighbour)?.CoinLanes.ToArray() switch
        {
            { } others when others.Contains(lane) => lane,
            [var other] when Math.Abs(other - lane) == 1 && beats[index].CoinLanes.Count() == 1
                && !new[] { beats[index], beats[neighbour] }.Any(beat => beat.HasTrain(lane) || beat.HasTrain(other)) => other,
            _ => null,
        };
    }

    /// <summary>In even steps, but none on the way to a low obstacle, and shorter ones over it.</summary>
    private IEnumerable<float> Places(float aside, float start, float end)
    {
        float along = start + Spacing / 2;
        while (along < end)
        {
            var low = approaches.Find(low => MathF.Abs(low.Aside - aside) < low.Width / 2 && along >= low.From && along < low.FlightTo);
            if (along < low?.FlightFrom)
            {
                along = low.FlightFrom;
                continue;
            }

            yield return along;
            along += low is null ? Spacing : ArcSpacing;
        }
    }

    private float LiftAt(float aside, float along) => lifts
        .Where(lift => MathF.Abs(lift.Aside - aside) < lift.Width / 2 && along >= lift.From && along <= lift.To)
        .Select(lift => lift.Height(Maths.ShareOf(lift.From, lift.To, along)))
        .DefaultIfEmpty()
        .Max();

    private PickupSpawnGroupData[] Groups(RoadSpot[] line, int index)
    {
        if ((index + 1) % linesPerEnergy != 0 || line.Length < 2)
        {
            return [Coins(line)];
        }

        // The shine of a bolt would hide a low obstacle behind it.
        return approaches.Exists(low => MathF.Abs(low.Aside - line[^1].Aside) < low.Width / 2
            && line[^1].Along < low.FlightFrom && line[^1].Along > low.From - FreeSight)
            ? [Bolt(line[0]), Coins(line[1..])]
            : [Coins(line[..^1]), Bolt(line[^1])];
    }

    private PickupSpawnGroupData Coins(RoadSpot[] spots) => PickupRecords.Lay(road, "Coins", PickupId.Coin, spots[0], spots);

    private PickupSpawnGroupData Bolt(RoadSpot spot) => PickupRecords.Lay(road, "Energy", PickupId.RaceEnergy, spot, [spot]);

    /// <summary>No coins from here to where the flight over an obstacle is high enough.</summary>
    private sealed record Approach(float Aside, float Width, float From, float FlightFrom, float FlightTo);

    private sealed record Lift(float Aside, float Width, float From, float To, Func<float, float> Height);
}
