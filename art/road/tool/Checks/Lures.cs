namespace Tumbleway.RoadPlans;

/// <summary>
/// What a green arrow calls the hero to must do him no harm: in its lane nothing stands shortly before it, hidden behind it, in the way of
/// a flight or where that ends.
/// </summary>
public sealed class Lures
{
    /// <summary>By so many metres a flying hero must clear what he flies over.</summary>
    private const float Clearance = 0.4f;

    /// <summary>Every piece leaves so many of its first metres free.</summary>
    private const int FreeAtFirst = 10;

    private readonly Kit kit;
    private readonly CentreLine road;
    private readonly Dictionary<string, PlanLine> kinds;
    private readonly List<Footprint> dangers;

    /// <param name="records">The plan's obstacles, where they are at some moment.</param>
    public Lures(Kit kit, CentreLine road, IEnumerable<ObstacleComponentFieldInfoData> records, IEnumerable<EnemyControlData>? toys)
    {
        (this.kit, this.road, kinds) = (kit, road, kit.All("lure"));
        dangers = [.. Footprint.Of(kit, road, records.Where(record => !IsLure(record)), toys)
            .Where(thing => thing.Answer is not (Answer.Take or Answer.Ramp))];
    }

    public IEnumerable<string> Faults(ObstacleGroupData plan)
    {
        foreach (var lure in (plan.obstacleInfoList ?? []).Where(record => record.containerId == 0 && IsLure(record) && IsOnRoad(record)))
        {
            string name = $"the {kit.Obstacle(lure.obstacleID)!.Name} at {road.SpotOf(lure.localPosition).Along:0} m";
            if (!EndsOnPiece(lure))
            {
                yield return $"{name} leads too far onto the next piece";
            }
            else if (TrapsOf(lure).FirstOrDefault() is { } trap)
            {
                yield return $"{name} leads into what stands at {trap.Box.Centre.Z:0} m";
            }
        }
    }

    public bool EndsOnPiece(ObstacleComponentFieldInfoData lure) => WayOf(lure).To <= road.Length + FreeAtFirst;

    /// <summary>What hurts a hero who follows the arrow.</summary>
    public IEnumerable<Footprint> TrapsOf(ObstacleComponentFieldInfoData lure)
    {
        var (from, start, end, to) = WayOf(lure);
        int lane = LaneOf(lure);
        return dangers.Where(thing => thing.IsIn(lane) && thing.Box.Max.Z > from && thing.Box.Min.Z < to
            && (thing.Box.Min.Z < start || thing.Box.Max.Z > end || LeastHeight(thing.Box) < thing.Box.Max.Y + Clearance));

        float LeastHeight(Bounds box) => MathF.Min(HeightAt(lure, box.Min.Z - start), HeightAt(lure, box.Max.Z - start));
    }

    /// <summary>How high a hero is whom it has thrown so many metres.</summary>
    public static float HeightAt(ObstacleComponentFieldInfoData lure, float metres)
    {
        float seconds = metres / lure.flySpeed;
        return seconds * (lure.bounceTarget.Flat.Length() / lure.flySpeed - seconds) * lure.gravity / 2;
    }

    /// <summary>Metres along the road between which some plan throws the hero high up.</summary>
    public static (float Start, float End)[] FlightsOn(CentreLine road, IEnumerable<ObstacleGroupData> plans) =>
    [
        .. from plan in plans
           from record in plan.obstacleInfoList ?? []
           where record.containerId == 0 && record.bounceTarget != Vector3.Zero
           let start = road.SpotOf(record.localPosition).Along
           select (start, start + record.bounceTarget.Flat.Length()),
    ];

    /// <summary>Metres along the road between which the hero is led: he takes off at "start" and is down at "end".</summary>
    private (float From, float Start, float End, float To) WayOf(ObstacleComponentFieldInfoData lure)
    {
        var kind = kinds[kit.Obstacle(lure.obstacleID)!.Name];
        float start = road.SpotOf(lure.localPosition).Along;
        float end = start + lure.bounceTarget.Flat.Length();
        return (start - kind.Setting("before", 0f) * kit.TopSpeed, start, end, end + kind.Setting("behind", 0f) * kit.TopSpeed);
    }

    private int LaneOf(ObstacleComponentFieldInfoData lure) => (int)MathF.Round(road.SpotOf(lure.localPosition).Aside / Kit.LaneWidth);

    /// <summary>Some only wait at the kerb.</summary>
    private bool IsOnRoad(ObstacleComponentFieldInfoData lure) => Beat.Lanes.Contains(LaneOf(lure));

    private bool IsLure(ObstacleComponentFieldInfoData record) => kinds.ContainsKey(kit.Obstacle(record.obstacleID)!.Name);
}
