namespace Tumbleway.RoadPlans;

/// <summary>Lays what a level asks for on the way that a plan's coins mark, spread evenly, so that one run can get it all.</summary>
public sealed class GoalPlanner
{
    /// <summary>Metres without any other obstacle before and behind one that is to be hit.</summary>
    private const int RoomBefore = 8;
    private const int RoomBehind = 7;

    private const float CoinHeight = 1;
    private const float Clearing = 5;

    private const float PowerUpHeight = 1.4f;

    /// <summary>A place is taken rather than one that is so many metres nearer, but at which an obstacle would have to go.</summary>
    private const float CostOfTrap = 12;

    /// <summary>Metres from coin to coin along a flight.</summary>
    private const float FlightSpacing = 4;

    private readonly Kit kit;
    private readonly CentreLine road;
    private readonly ObstacleGroupData plan;
    private readonly Course course;

    public GoalPlanner(Kit kit, SegmentSequence segment, ObstacleGroupData plan)
    {
        (this.kit, this.plan, road) = (kit, plan, new CentreLine(segment));
        course = new Course(kit, road, new MovingGroups(plan).At(0));
    }

    private IEnumerable<Coin> Coins =>
        from line in plan.pickupGroups ?? []
        where line.spawnID == (int)PickupId.Coin && line.name is not (CoinTrail.RoofLine or CoinTrail.FlightLine)
            && line.containerId == 0 && !line.isTriggerCreate
        from place in line.position!.Index()
        select new Coin(line, place.Index, road.SpotOf(line, place.Item));

    /// <summary>Every so many metres a coin gives way to the pickup.</summary>
    /// <param name="arrival">The lines that say how the pickups arrive.</param>
    /// <returns>How many lie there now, with those of the plan's own.</returns>
    public int LayPickups(PickupId pickup, int count, IEnumerable<PlanLine> arrival)
    {
        var coins = Spread(count, static _ => 0);
        foreach (var coin in coins)
        {
            plan.pickupGroups = [.. plan.pickupGroups!, RecordFields.Fill(OneOf(coin, pickup), arrival)];
            Clear(coin.Spot, within: 1);
        }

        return plan.pickupGroups!.Where(group => group.spawnID == (int)pickup && group.spawnType == (int)BrokenLineSpawnType.收集物)
            .Sum(group => group.position!.Length);
    }

    public int LayObstacles(ObstacleKind kind, int count)
    {
        var groups = new MovingGroups(plan);
        var lures = new Lures(kit, road, groups.Moments.SelectMany(groups.At).Distinct(), plan.enemys);
        var coins = Spread(count, coin => IsOnGround(coin) ? CostOf(lures, RecordAt(coin, kind)) : null);
        foreach (var record in coins.Select(coin => RecordAt(coin, kind)).ToList())
        {
            var traps = lures.TrapsOf(record).Select(trap => trap.Obstacle).ToHashSet();
            plan.obstacleInfoList = [.. (plan.obstacleInfoList ?? []).Where(other => !traps.Contains(other)), record];
            Clear(road.SpotOf(record.localPosition), Clearing);
            LineFlight(record);
        }

        return plan.obstacleInfoList?.Count(record => record.obstacleID == kind.Id) ?? 0;
    }

    /// <summary>
    /// Metres by which a place is worse for all that must go, so that nobody is hurt there; null if something can't: who is on a ramp
    /// needs all of the roofs behind it.
    /// </summary>
    private float? CostOf(Lures lures, ObstacleComponentFieldInfoData record)
    {
        var traps = lures.TrapsOf(record).ToList();
        bool canAllGo = traps.TrueForAll(trap =>
            trap is { Answer: not Answer.Roof, Obstacle: { containerId: 0 } other } && plan.obstacleInfoList!.Contains(other));
        return canAllGo && lures.EndsOnPiece(record) ? traps.Count * CostOfTrap : null;
    }

    /// <summary>Coins all along the flight of who is thrown up, in place of those on the ground below.</summary>
    private void LineFlight(ObstacleComponentFieldInfoData record)
    {
        if (record.bounceTarget == Vector3.Zero)
        {
            return;
        }

        var pad = road.SpotOf(record.localPosition);
        float length = record.bounceTarget.Flat.Length();
        for (float along = 0; along <= length; along += FlightSpacing)
        {
            Clear(pad with { Along = pad.Along + along }, FlightSpacing / 2 + 0.1f);
        }

        var (position, rotation) = road.PoseAt(pad);
        var places = Enumerable.Range(1, (int)(length / FlightSpacing) - 1).Select(step => step * FlightSpacing).Select(metres =>
            Tidy.Round(record.bounceTarget * (metres / length) + Vector3.UnitY * (CoinHeight + Lures.HeightAt(record, metres))));
        plan.pickupGroups = [.. plan.pickupGroups!, PickupRecords.Make(CoinTrail.FlightLine, PickupId.Coin, position, rotation, places)];
    }

    private ObstacleComponentFieldInfoData RecordAt(Coin coin, ObstacleKind kind)
    {
        var record = RecordFields.Fill(
            new ObstacleComponentFieldInfoData { obstacleID = kind.Id, localScale = Vector3.One, aiType = (int)AIType.忽略 }, kind.Fields);
        record.StandAt(road, coin.Spot with { Up = 0 });
        return record;
    }

    /// <summary>They replace those that the plan has by itself.</summary>
    public int LayPowerUps(int[] ids, int count)
    {
        List<PropRandomSpawnData> props = [];
        foreach (var coin in Spread(count, coin => HasRoom(coin) ? 0 : null))
        {
            var (position, rotation) = road.PoseAt(coin.Spot with { Up = PowerUpHeight });
            int[] weights = [.. ids.SelectMany(id => new[] { id, 1 })];
            props.Add(new() { localPosition = Tidy.Round(position), localRotation = rotation, spawnIds = weights });
            Clear(coin.Spot, Clearing);
        }

        plan.propsRandom = [.. props];
        return props.Count;
    }

    private static PickupSpawnGroupData OneOf(Coin coin, PickupId pickup) =>
        PickupRecords.Make($"{pickup}", pickup, coin.Line.localPosition, coin.Line.localRotation, [coin.Place]);

    /// <summary>
    /// One coin for each equal share of the road, as near to its middle as there is a fit one, and rather in an outer lane: whoever
    /// only runs straight on gets little.
    /// </summary>
    /// <param name="costOf">Metres by which a coin's place is worse than others; null if it won't do.</param>
    private List<Coin> Spread(int count, Func<Coin, float?> costOf)
    {
        float share = road.Length / count;
        var fit = Coins.Select(coin => (Coin: coin, Cost: costOf(coin))).Where(place => place.Cost is not null).ToList();
        List<Coin> chosen = [];
        for (int i = 0; i < count && fit.Count > 0; i++)
        {
            float middle = (i + 0.5f) * share;
            var next = fit.MinBy(place =>
                MathF.Abs(place.Coin.Spot.Along - middle) + (IsInMiddle(place.Coin) ? share / 3 : 0) + place.Cost).Coin;
            chosen.Add(next);
            fit.RemoveAll(place => MathF.Abs(place.Coin.Spot.Along - next.Spot.Along) < share / 2);
        }

        return chosen;
    }

    private static bool IsInMiddle(Coin coin) => MathF.Abs(coin.Spot.Aside) < Kit.LaneWidth / 2;

    private static int LaneOf(Coin coin) => (int)MathF.Round(coin.Spot.Aside / Kit.LaneWidth);

    private static bool IsOnGround(Coin coin) =>
        MathF.Abs(coin.Spot.Aside - LaneOf(coin) * Kit.LaneWidth) < 0.2f && MathF.Abs(coin.Spot.Up - CoinHeight) < 0.1f;

    private bool HasRoom(Coin coin)
    {
        int lane = LaneOf(coin);
        return IsOnGround(coin) && Enumerable.Range((int)coin.Spot.Along - RoomBefore, RoomBefore + RoomBehind)
            .All(metre => metre >= 0 && course.At(lane, metre) == Answer.Take);
    }

    private void Clear(RoadSpot spot, float within)
    {
        foreach (var line in Coins.Where(coin => MathF.Abs(coin.Spot.Along - spot.Along) < within
            && MathF.Abs(coin.Spot.Aside - spot.Aside) < Kit.LaneWidth / 2).GroupBy(coin => coin.Line).ToList())
        {
            var taken = line.Select(coin => coin.Index).ToHashSet();
            line.Key.position = [.. line.Key.position!.Where((_, index) => !taken.Contains(index))];
        }

        plan.pickupGroups = [.. plan.pickupGroups!.Where(line => line.position!.Length > 0)];
    }

    private sealed record Coin(PickupSpawnGroupData Line, int Index, RoadSpot Spot)
    {
        public Vector3 Place { get; } = Line.position![Index];
    }
}
