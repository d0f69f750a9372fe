namespace Tumbleway.RoadPlans;

/// <summary>Finds what would spoil a run on a piece. It reads only the segment, so it holds for the files as they are.</summary>
public sealed class PieceCheck(SegmentSequence segment, Kit kit)
{
    private const float LengthTolerance = 1;

    // A road that never turns further from its first heading crosses neither itself nor a neighbour.
    private const float WidestHeading = 40;

    // The ground beside a tighter bend would fold over itself.
    private const float LeastRadius = 130;
    private const float SteepestSlope = 0.1f;

    private const int MostToysToDodge = 11;
    private const int MostFaults = 5;

    /// <summary>Metres that one may run towards what one can't pass, with no way out of the lane. It is a second of a quick run.</summary>
    private const int LongestTrap = 28;

    /// <summary>How far from another way's middle a way may run that has no ground of its own.</summary>
    private const float SharedGround = 2;

    /// <summary>How far from its middle scenery that is run on may reach.</summary>
    private const float BridgeReach = 20;

    private readonly CentreLine[] ways = [.. segment.chunks!.Select((_, way) => new CentreLine(segment, way))];

    private CentreLine Road => ways[0];
    private GateCheck Gates => field ??= new(segment, Road);

    /// <summary>Where ways part and meet. Who comes from one to the other there has had no time to choose a lane.</summary>
    private float[] Joints => field ??= ways.Length == 1 ? [] :
    [
        .. from way in Enumerable.Range(0, ways.Length)
           let chunks = segment.Walk(way).ToList()
           from pair in chunks.Zip(chunks.Skip(1))
           where HasGround(pair.First) != HasGround(pair.Second)
           select pair.Second.absoluteDistance,
    ];

    /// <summary>The obstacle that a level asks to run into, which so bars no way.</summary>
    public int ToHit { get; init; }

    public IEnumerable<string> Faults(float length) => LengthFaults(length)
        .Concat(ways.SelectMany((_, way) => WayFaults(way).Select(fault => way == 0 ? fault : $"branch {way}: {fault}")))
        .Concat(SceneryFaults())
        .Concat(Gates.Faults)
        .Concat((segment.obstacles ?? []).SelectMany(
            (plan, index) => ObstacleFaults(plan).Select(fault => $"obstacle plan {index + 1}: {fault}")));

    private static bool HasGround(TrackChunk chunk) => chunk.trackMeshGenerator is not null;

    private static bool Exists(string template) => Content.FindFile(template, ".xml") is not null;

    private IEnumerable<string> LengthFaults(float length)
    {
        if (MathF.Abs(Road.Length - length) > LengthTolerance)
        {
            yield return $"the road is {Road.Length:0} m long, not {length}";
        }
    }

    private IEnumerable<string> WayFaults(int way)
    {
        var road = ways[way];
        var end = road.Points[^1];
        if (Rotations.Angle(end.rotation, Quaternion.Identity) > 0.1f || MathF.Abs(end.position.Y) > 0.01f)
        {
            yield return "the road must end as it began: its bends and its rises must each add up to 0";
        }

        if (Vector3.Distance(end.position, Road.Points[^1].position) > 0.1f)
        {
            yield return $"it ends {Vector3.Distance(end.position, Road.Points[^1].position):0.0} m from where the road ends";
        }

        // On a guide line the hero is carried, whichever way it turns.
        var points = PointsOn(chunk => !chunk.useSpline);
        if (points.Any(point => Vectors.Angle(point.forward.Flat, Vector3.UnitZ) > WidestHeading))
        {
            yield return $"the road turns more than {WidestHeading} degrees away and could cross another piece";
        }

        if (points.Any(point => MathF.Abs(point.forward.Y) > SteepestSlope))
        {
            yield return "the road is too steep";
        }

        // Measured over three steps, as the steps at the ends of a chunk are uneven.
        var grounded = PointsOn(chunk => !chunk.useSpline && chunk.roadShoulderMeshGenerator is not null);
        if (grounded.Zip(grounded.Skip(3)).Any(pair => Vector3.Distance(pair.First.position, pair.Second.position)
            < LeastRadius * float.DegreesToRadians(Vectors.Angle(pair.First.forward.Flat, pair.Second.forward.Flat))))
        {
            yield return "a bend is too sharp";
        }

        if (ways.Length > 1 && GroundlessPoints(way).Cast<TrackWaypoint?>().FirstOrDefault() is { } lost)
        {
            yield return $"at {lost.trackDistanceAbsolute:0} m it is hidden, and no other way has ground there";
        }

        TrackWaypoint[] PointsOn(Predicate<TrackChunk> isMeant) => [.. segment.Walk(way).Where(isMeant.Invoke).SelectMany(chunk => road.Points.Where(
            point => point.trackDistanceAbsolute >= chunk.absoluteDistance && point.trackDistanceAbsolute < chunk.absoluteDistance + chunk.Length() - 1))];
    }

    /// <summary>A hidden stretch leads over the ground of another way, or over scenery that belongs to its own.</summary>
    private IEnumerable<TrackWaypoint> GroundlessPoints(int way)
    {
        var bridges = segment.builds is [{ buildPathSelect: { } selects }, ..] ? selects.Where(bridge => bridge.pathId == way + 1).ToArray() : [];
        var grounds = Enumerable.Range(0, ways.Length).Except([way]).SelectMany(other => Points(other, hasGround: true)).ToList();
        return Points(way, hasGround: false).Where(point => !grounds.Exists(ground => Vector3.Distance(ground.position, point.position) < SharedGround)
            && !bridges.Any(bridge => Vector3.Distance(bridge.localPosition, point.position) < BridgeReach));

    }

    private IEnumerable<TrackWaypoint> Points(int way, bool hasGround) => segment.Walk(way).ToList()
        .Where(chunk => !chunk.useSpline && HasGround(chunk) == hasGround)
        .SelectMany(chunk => chunk.interpolatedWaypoints.Select(point => point.Transformed(chunk.position, chunk.rotation)));

    private IEnumerable<string> SceneryFaults()
    {
        var scenery = (segment.builds ?? []).Index().SelectMany(plan => (plan.Item.buildList ?? []).Select(build => (Plan: plan.Index + 1, build))).ToList();
        var missing = scenery.Select(thing => thing.build.buildName).Distinct().Where(name => !Exists($"Build/{name}")).ToHashSet();

        // Where ways part, what stands between them belongs to both.
        var kerb = new KerbCheck(Road);
        return missing.Select(name => $"there is no template Build/{name}").Concat(
            from thing in scenery
            where ways.Length == 1 && !missing.Contains(thing.build.buildName) && kerb.IsCrossedBy(thing.build)
            select $"scenery plan {thing.Plan}: {thing.build.buildName} at {Road.SpotOf(thing.build.localPosition).Along:0} m reaches over the kerb into a lane");
    }

    /// <summary>A plan with more toys than a runner could dodge is meant for enemy levels.</summary>
    private bool IsSlashed(ObstacleGroupData plan) =>
        plan.defendEnemyStop is [_, ..] || plan.enemys?.Length > MostToysToDodge || plan.enemys?.Any(IsForSlashes) == true;

    /// <summary>One that chases, or stands in the way until it is slashed from close by.</summary>
    private static bool IsForSlashes(EnemyControlData toy) =>
        toy.crossType == (int)CrossType.追赶 || (toy.crossType == (int)CrossType.静止 && toy.useOwnBeAttackDistance);

    private IEnumerable<string> ToyFaults(ObstacleGroupData plan)
    {
        foreach (var toy in plan.enemys ?? [])
        {
            bool hasWay = (CrossType)toy.crossType is CrossType.静止 or CrossType.追赶 || Vector3.Distance(toy.startPos, toy.endPos) > 1;
            string? fault = !hasWay ? "its way has no length"
                : toy.trackLength < 0 || toy.trackLength > Road.Length ? "it stands beyond the road"
                : null;
            if (fault is not null)
            {
                yield return $"the toy at {toy.trackLength:0} m: {fault}";
            }
        }
    }

    private IEnumerable<string> ObstacleFaults(ObstacleGroupData plan)
    {
        var records = plan.obstacleInfoList ?? [];
        if (Array.Find(records, record => !Exists($"Obstacle/{kit.Obstacle(record.obstacleID)?.Name}")) is { } unknown)
        {
            yield return $"there is no obstacle {unknown.obstacleID}";
            yield break;
        }

        foreach (string fault in PoolIds.Unknown(plan).Concat(ToyFaults(plan)))
        {
            yield return fault;
        }

        // Where the hero only slashes, toys may fill the road, and nothing else may stand on it.
        if (IsSlashed(plan))
        {
            if (records.Length > 0)
            {
                yield return "a road on which nobody can steer holds obstacles";
            }

            yield break;
        }

        foreach (string template in (plan.obstacleSpecials ?? []).Select(special => $"Obstacle/Special/{special.prefabName}").Where(name => !Exists(name)))
        {
            yield return $"there is no template {template}";
        }

        foreach (string fault in new RestCheck(kit, plan).Faults.Take(MostFaults))
        {
            yield return fault;
        }

        // There must be a way through wherever the moving groups are.
        var groups = new MovingGroups(plan);
        foreach (string fault in groups.Moments.SelectMany(moment => PassingFaults(plan, groups, moment)).Distinct().Take(MostFaults))
        {
            yield return fault;
        }
    }

    private IEnumerable<string> PassingFaults(ObstacleGroupData plan, MovingGroups groups, float moment)
    {
        var records = groups.At(moment).ToList();
        var coins = (plan.pickupGroups ?? []).SelectMany(group => group.position!.Select(
            coin => groups.PositionOf(group.containerId, group.localPosition + group.localRotation * coin, moment))).ToList();
        foreach (var (index, way) in ways.Index())
        {
            string where = index == 0 ? "" : $" of branch {index}";
            var course = new Course(kit, way, records.Where(record => record.obstacleID != ToHit), plan.enemys, Gates.WithoutJumps);
            foreach (string fault in new Lures(kit, way, records, plan.enemys).Faults(plan))
            {
                yield return fault + where;
            }

            foreach (int lane in Beat.Lanes)
            {
                if (course.DeadEnd(lane) is { } along)
                {
                    yield return $"at top speed nobody who enters in lane {lane} gets beyond {along} m{where}";
                }
            }

            // By the time one is beside them, moving groups have come to rest.
            bool isAtRest = moment == groups.Moments.Last();
            foreach (var (lane, from, to) in course.Traps().Where(trap => isAtRest
                && (trap.To - trap.From > LongestTrap || Joints.Any(joint => joint >= trap.From && joint < trap.To))))
            {
                yield return $"who is in lane {lane} at {from} m is shut in, and stopped at {to} m{where}";
            }

            foreach (var spot in coins.Select(way.SpotOf).Where(course.IsSolid).Take(1))
            {
                yield return $"the coin at {spot.Along:0} m{where} lies inside an obstacle";
            }
        }
    }
}
