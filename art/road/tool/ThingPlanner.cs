namespace Tumbleway.RoadPlans;

/// <summary>
/// Puts single things into a plan: "WORD ALONG [LANE [UP]] NAME setting=value …". Under a group the metres count from the group's place.
/// </summary>
public sealed class ThingPlanner(Kit kit, Way way)
{
    /// <summary>"ease 108 324 for=BoostPad" takes away what stands on the beats at these metres, and leaves the coins, perhaps with a treat below.</summary>
    public const string EaseWord = "ease";

    public const string SpecialFolder = "Obstacle/Special/";
    private const float RowHeight = 1;

    // Metres round a stop that are free of coins.
    private const float BeforeStop = 3;
    private const float BehindStop = 26;

    /// <summary>By so much a thing may stand out of one that covers it.</summary>
    private const float Tolerance = 0.1f;

    /// <summary>A beat is eased with what reaches into its middle.</summary>
    private const float Breath = 8;

    /// <summary>How far ahead of the hero a group begins to move, so that nobody sees it start.</summary>
    private const float WakesAt = 120;

    /// <summary>So far from the middle nobody runs any more.</summary>
    private const float Beside = 5.5f;

    private const string SpecialWord = "special";

    private static readonly string[] Words = ["put", "view", "clear", EaseWord, "place", "row", "dots", "group", SpecialWord, Features.SceneryWord];

    private readonly CentreLine road = way.Line;

    /// <summary>The groups of a piece's ways end up in one plan.</summary>
    private int containers = 100 * Array.IndexOf(Piece.WayNames, way.Name);

    public static bool IsThing(PlanLine line) => Words.Contains(line[0]);

    /// <summary>Whether one of the lines takes away what stands there.</summary>
    /// <param name="length">The thing's own.</param>
    public static bool IsEased(IEnumerable<PlanLine> lines, float along, float length = 0) => lines.Any(line => line[0] == EaseWord
        && Enumerable.Range(1, line.Words.Length - 1).Any(place => MathF.Abs(line.Number(place) - along) <= Breath + length / 2));

    public static IEnumerable<(RoadSpot Spot, string Name)> Specials(IEnumerable<PlanLine> lines) =>
        lines.Where(static line => line[0] == SpecialWord).Select(static line => Read(line));

    public static bool IsBesideTheRoad(RoadSpot spot) => MathF.Abs(spot.Aside) > Beside;

    public ObstacleGroupData Put(ObstacleGroupData plan, IReadOnlyCollection<PlanLine> lines)
    {
        foreach (var line in lines.Where(line => line[0] == "clear"))
        {
            Clear(plan, line.Number(1), line.Number(1) + line.Number(2));
        }

        foreach (var line in lines.Where(line => line[0] == EaseWord))
        {
            for (int place = 1; place < line.Words.Length; place++)
            {
                ClearObstacles(plan, line.Number(place) - Breath, line.Number(place) + Breath, stays: TrainsWithRamps(plan));
                if (line.Setting("for") is { } treat)
                {
                    PutUnderCoins(plan, line.Find(kit.Obstacles, treat), line.Number(place));
                }
            }
        }

        LooseRecords.Put(plan, lines, kit, road);
        ClearStops(plan);
        PutAll(plan, lines, carrier: 0);
        return plan;
    }

    private void PutAll(ObstacleGroupData plan, IEnumerable<PlanLine> lines, int carrier)
    {
        foreach (var line in lines)
        {
            Action<ObstacleGroupData, PlanLine, int>? put = line[0] switch
            {
                "place" => PutObstacle,
                "row" => PutRow,
                "dots" => PutDots,
                "group" => PutGroup,
                SpecialWord => PutSpecial,
                _ when carrier > 0 => throw line.Mistake($"a group carries only what is placed, rows and groups, not '{line[0]}'"),
                _ => null,
            };
            put?.Invoke(plan, line, carrier);
        }
    }

    /// <summary>Where the hero stands before somebody, coins would hang between the two all the time.</summary>
    private void ClearStops(ObstacleGroupData plan)
    {
        var stops = (plan.defendEnemyStop ?? []).Select(stop => stop.localPosition)
            .Concat((plan.turnBasedStop ?? []).Select(stop => stop.localPosition));
        foreach (var along in stops.Select(stop => road.SpotOf(stop).Along).ToList())
        {
            ClearCoins(plan, place => place < along - BeforeStop || place > along + BehindStop);
        }
    }

    private void ClearCoins(ObstacleGroupData plan, Predicate<float> stays)
    {
        foreach (var group in plan.pickupGroups ?? [])
        {
            group.position = [.. group.position!.Where(coin => stays(road.SpotOf(group, coin).Along))];
        }
        plan.pickupGroups = [.. (plan.pickupGroups ?? []).Where(group => group.position is [_, ..])];
    }

    /// <summary>Takes away what patterns have laid on a stretch.</summary>
    private void Clear(ObstacleGroupData plan, float from, float to)
    {
        ClearObstacles(plan, from, to);
        plan.propsRandom = [.. (plan.propsRandom ?? [])
            .Where(prop => road.SpotOf(prop.localPosition).Along is var along && (along < from || along > to))];
        plan.enemys = plan.enemys?.Where(toy => toy.trackLength < from || toy.trackLength > to).ToArray() is [_, ..] left ? left : null;
        ClearCoins(plan, along => along < from || along > to);
    }

    private void ClearObstacles(ObstacleGroupData plan, float from, float to, HashSet<ObstacleComponentFieldInfoData>? stays = null)
    {
        plan.obstacleInfoList = [.. (plan.obstacleInfoList ?? []).Where(record => stays?.Contains(record) == true
            || IsOutside(record.localPosition, kit.Obstacle(record.obstacleID)!.Size.Z / 2))];

        bool IsOutside(Vector3 position, float reach) =>
            road.SpotOf(position).Along is var along && (along + reach < from || along - reach > to);
    }

    /// <summary>
    /// "chance=0.5" lets it appear in half of the runs; "else=Crate" puts a smaller thing of the same answer within it, which shows in
    /// the others.
    /// </summary>
    private void PutObstacle(ObstacleGroupData plan, PlanLine line, int carrier)
    {
        var (spot, name) = Read(line);
        var kind = line.Find(kit.Obstacles, name);
        if (line.Setting("else") is { } other)
        {
            var smaller = line.Find(kit.Obstacles, other);
            if (smaller.Answer != kind.Answer || Vector3.Max(smaller.Size - new Vector3(Tolerance), kind.Size) != kind.Size)
            {
                throw line.Mistake($"{other} must ask for the same as {name}, and fit into it");
            }
            Add(smaller, line.Without([.. line.Settings.Select(setting => setting.Name)]));
        }

        var record = Add(kind, line.Without("chance", "else"));
        if (line.Setting("chance", 0f) is > 0 and var chance)
        {
            (record.random, record.randomRate) = (true, chance);
        }

        ObstacleComponentFieldInfoData Add(ObstacleKind kind, PlanLine fields)
        {
            var record = ObstacleRecords.Make(kind, (int)MathF.Round(spot.Aside / Kit.LaneWidth), [fields]);
            record.containerId = carrier;
            if (carrier > 0)
            {
                record.localPosition = InGroup(spot);
            }
            else
            {
                record.StandAt(road, spot);
            }
            plan.obstacleInfoList = [.. plan.obstacleInfoList ?? [], record];
            return record;
        }
    }

    /// <summary>Without its ramp, or with a gap behind that, a train would stop who follows the coins onto it.</summary>
    private HashSet<ObstacleComponentFieldInfoData> TrainsWithRamps(ObstacleGroupData plan)
    {
        const float Coupling = 1;
        HashSet<ObstacleComponentFieldInfoData> trains = [];
        Dictionary<int, float> ends = []; // of the train that was seen last in each lane
        foreach (var record in (plan.obstacleInfoList ?? []).OrderBy(record => road.SpotOf(record.localPosition).Along))
        {
            var (kind, spot) = (kit.Obstacle(record.obstacleID)!, road.SpotOf(record.localPosition));
            var (lane, reach) = ((int)MathF.Round(spot.Aside / Kit.LaneWidth), kind.Size.Z / 2);
            if (kind.Answer == Answer.Ramp || (kind.Answer == Answer.Roof && spot.Along - reach < ends.GetValueOrDefault(lane, -1) + Coupling))
            {
                trains.Add(record);
                ends[lane] = spot.Along + reach;
            }
        }
        return trains;
    }

    private void PutUnderCoins(ObstacleGroupData plan, ObstacleKind treat, float along)
    {
        var coins = (plan.pickupGroups ?? []).SelectMany(group => group.position!.Select(coin => road.SpotOf(group, coin)))
            .Where(static coin => coin.Up < 2 * RowHeight);
        int lane = (int)MathF.Round(coins.MinBy(coin => MathF.Abs(coin.Along - along)).Aside / Kit.LaneWidth);
        var record = ObstacleRecords.Make(treat, lane, []);
        record.StandAt(road, new(lane * Kit.LaneWidth, 0, along));
        plan.obstacleInfoList = [.. plan.obstacleInfoList ?? [], record];
    }

    private void PutRow(ObstacleGroupData plan, PlanLine line, int carrier)
    {
        var (spot, name) = Read(line, RowHeight);
        float gap = line.Setting("gap", CoinTrail.Spacing);
        float first = line.Setting("first", 0f);
        PutPickups(plan, line, carrier, spot, name, Enumerable.Range(0, line.Setting("count", 6)).Select(
            index => spot with { Along = spot.Along + first + index * gap }));
    }

    /// <summary>"dots 10 0 Coin 0,0 3,0.4 3,-0.4": a figure of pickups, each so many metres and lanes from the place.</summary>
    private void PutDots(ObstacleGroupData plan, PlanLine line, int carrier)
    {
        var (spot, name) = Read(line, RowHeight);
        PutPickups(plan, line, carrier, spot, name, line.Words.SkipWhile(word => word != name).Skip(1).Select(word => word.Split(',')).Select(
            dot => spot with { Along = spot.Along + TextValues.Parse<float>(dot[0]), Aside = spot.Aside + TextValues.Parse<float>(dot[1]) * Kit.LaneWidth }));
    }

    private void PutPickups(
        ObstacleGroupData plan, PlanLine line, int carrier, RoadSpot spot, string name, IEnumerable<RoadSpot> places)
    {
        var pickup = line.Find(Enum.GetValues<PickupId>().ToDictionary(id => $"{id}"), name);
        var row = carrier > 0
            ? PickupRecords.Make($"{name}s", pickup, InGroup(spot), Quaternion.Identity, places.Select(place => InGroup(place) - InGroup(spot)))
            : PickupRecords.Lay(road, $"{name}s", pickup, spot, places);
        row.containerId = carrier;
        RecordFields.Fill(row, [.. kit.Arrival(line), line.Without("count", "gap", "first", "arrive")]);

        // Those of the moving groups come first, as the road workshop writes them.
        plan.pickupGroups = [.. (plan.pickupGroups ?? []).Append(row).OrderBy(group => group.containerId > 0 ? 0 : 1)];
    }

    /// <summary>
    /// "swings to=6,0,0" goes there and back, "comes to=0,0,-60" once, "circles way=-3,0,0;0,0,-8;3,0,0;0,0,8" round and round,
    /// or with once=true a single time; all at speed=N.
    /// </summary>
    private void PutGroup(ObstacleGroupData plan, PlanLine line, int carrier)
    {
        line.Allowing("to", "way", "speed", "wakes", "once");
        var (spot, motion) = Read(line);
        var (position, rotation) = carrier > 0 ? (InGroup(spot), Quaternion.Identity) : road.PoseAt(spot);
        Vector3[] guides = motion == "circles"
            ? TextValues.Parse<string>(line.Setting("way") ?? "").Split(';').Select(TextValues.Parse<Vector3>).ToArray()
            : [];
        var group = new ObstacleContainerFieldInfoData
        {
            containerId = ++containers,
            parentContainerId = carrier,
            localPosition = Tidy.Round(position),
            localRotation = rotation,
            localScale = Vector3.One,
            activeDistance = line.Setting("wakes", WakesAt),
            moveSpeed = line.Setting("speed", 3f),
            PointB = line.Setting("to", Vector3.Zero),
            spaceType = (int)(carrier > 0 ? MoveSpaceType.相对局部位置移动 : MoveSpaceType.相对世界位置移动),
            AutoClose = true,
            isLoop = motion != "comes" && !line.Setting("once", false),
        };
        if (motion == "circles")
        {
            group.type = (int)ObstacleContainerType.曲线移动;
            (group.splineNodePos, group.splineNodeRot) = (guides, [.. guides.Select(_ => Quaternion.Identity)]);
        }
        else if (motion is not ("swings" or "comes") || group.PointB == Vector3.Zero)
        {
            throw line.Mistake("a group swings to=…, comes to=…, or circles way=…");
        }

        plan.obstacleContainerList = [.. plan.obstacleContainerList ?? [], group];
        PutAll(plan, line.Block, group.containerId);
    }

    private void PutSpecial(ObstacleGroupData plan, PlanLine line, int carrier)
    {
        var (spot, name) = Read(line.Allowing());
        if (carrier > 0 || Content.FindFile(SpecialFolder + name, ".xml") is null)
        {
            throw line.Mistake(carrier > 0 ? "a group can't carry it" : $"there is no {SpecialFolder}{name}");
        }

        var (position, rotation) = road.PoseAt(spot);
        plan.obstacleSpecials =
        [
            .. plan.obstacleSpecials ?? [],
            new() { prefabName = name, localPosition = Tidy.Round(position), localRotation = rotation, localScale = Vector3.One },
        ];
    }

    private static Vector3 InGroup(RoadSpot spot) => new(spot.Aside, spot.Up, spot.Along);

    /// <summary>The numbers after the word, and the name behind them.</summary>
    private static (RoadSpot Spot, string Name) Read(PlanLine line, float height = 0)
    {
        float[] numbers = [.. line.Words.Skip(1).TakeWhile(word => word[^1] is >= '0' and <= '9' && word[0] is '-' or (>= '0' and <= '9'))
            .Select((_, index) => line.Number(index + 1))];
        return (new(numbers.ElementAtOrDefault(1) * Kit.LaneWidth, height + numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(0)), line[1 + numbers.Length]);
    }
}
