namespace Tumbleway.RoadPlans;

/// <summary>Turns a row of patterns into an obstacle plan: the cast fills the cells, and coins follow the marked way.</summary>
public sealed class ObstaclePlanner
{
    public const string TrainSign = "=";

    private const string PowerUp = "*";
    private const string BlockSign = "B";

    /// <summary>Every so many blocks a toy takes the place of one, where a plan has toys.</summary>
    private const int BlocksPerToy = 2;

    private const string RampSign = "/";
    private const string ParkedRole = "parked";
    private const string TasksSetting = "tasks";
    private const float PowerUpHeight = 1.4f;
    private const int LinesPerEnergy = 4;

    // Wagons are pushed into each other a little, so that no foot finds a gap between their roofs.
    private const float Coupling = 0.2f;

    private readonly Kit kit;
    private readonly Way way;
    private readonly CentreLine road;
    private readonly PlanLine section;
    private readonly PlanLine cast;
    private readonly Random chance;
    private readonly float beatLength;
    private readonly CoinTrail coins;
    private readonly ToyPlanner toys;
    private readonly List<ObstacleComponentFieldInfoData> obstacles = [];
    private readonly List<PropRandomSpawnData> props = [];
    private readonly string[] blockToys;
    private readonly int tasks;

    /// <summary>In what share of the runs something stands on the way of the coins.</summary>
    private readonly float taskChance;

    /// <summary>What one jumps over there in the others.</summary>
    private readonly ObstacleKind? harmless;
    private readonly bool isForLevel;
    private readonly List<PlanLine> lines;
    private ObstacleKind? lastPicked;
    private int blocks;

    /// <param name="way">Only the section's lines for this way are laid.</param>
    /// <param name="content">The section's lines, and those that a level adds.</param>
    /// <param name="isForLevel">Then the coins lead over and under all that the patterns say.</param>
    public ObstaclePlanner(Kit kit, Way way, PlanLine section, PlanLine cast, Random chance, List<PlanLine> content, bool isForLevel)
    {
        (this.kit, this.way, road, this.cast, this.chance, this.isForLevel) = (kit, way, way.Line, cast, chance, isForLevel);
        this.section = section.Allowing("cast", "toys", "bolts", "parks", TasksSetting);
        lines = Features.Unfold(kit, way.Own(content));
        var difficulty = section.Find(kit.All("difficulty"), section[1]);
        beatLength = difficulty.Setting("beat", 0f);
        tasks = isForLevel ? int.MaxValue : section.Setting(TasksSetting, difficulty.Setting(TasksSetting, int.MaxValue));
        taskChance = isForLevel ? 1 : difficulty.Setting("chance", 1f);
        harmless = difficulty.Setting("else") is { } other ? difficulty.Find(kit.Obstacles, other) : null;
        coins = new CoinTrail(kit, road, beatLength, difficulty.Setting("speed", 0f), section.Setting("bolts", LinesPerEnergy));
        toys = new ToyPlanner(kit, road);
        blockToys = section.Setting("toys")?.Split(',') ?? [];
    }

    public ObstacleGroupData Plan()
    {
        var beats = Beat.Ease(Beat.ReadAll(lines.Where(line => !ThingPlanner.IsThing(line) && !ToyPlanner.IsToyLine(line)), kit), tasks);
        beats = isForLevel ? beats : Beat.OpenBehindCoins(beats);
        if (beats.Count * beatLength > road.Length + 1)
        {
            throw section.Mistake($"{beats.Count} beats of {beatLength} m don't fit on the piece");
        }

        foreach (var (index, beat) in beats.Index())
        {
            Fill(beat, (index + 0.5f) * beatLength);
        }

        lines.FindAll(ToyPlanner.IsToyLine).ForEach(toys.Put);
        var trail = coins.Lay(beats);
        var roofCoins = cast.Block.Find(role => role[0] == ParkedRole) is { } parked ? Park(parked, beats, trail) : [];
        var plan = new ObstacleGroupData
        {
            obstacleInfoList = [.. obstacles],
            pickupGroups = [.. trail, .. roofCoins],
            propsRandom = [.. props],
            flyTriggers = way.Stretches.Exists(stretch => stretch.Chunk.useSpline) ? [.. way.Stretches.SelectMany(FlightSwitches)] : null,
        };
        return new ThingPlanner(kit, way).Put(toys.Into(plan), lines);
    }

    /// <summary>Who is led along a line can't fly: that is closed shortly before it, and opened again behind.</summary>
    private IEnumerable<FlyTriggerData> FlightSwitches(Stretch stretch)
    {
        const float Before = 4;
        const float Behind = 6;
        foreach (var (along, type) in stretch.Chunk.useSpline ? [(stretch.Start - Before, 0), (stretch.End + Behind, 1)] : Array.Empty<(float, int)>())
        {
            var (position, rotation) = road.PoseAt(new(0, 2, along));
            yield return new()
            {
                localPosition = Tidy.Round(position), localRotation = rotation, localScale = Vector3.One,
                colliderSize = new(12, 6, 1), type = type,
            };
        }
    }

    private void Fill(Beat beat, float middle)
    {
        string across = string.Concat(Beat.Lanes.Select(beat.SignIn));
        if (Beat.Lanes.All(lane => beat.SignIn(lane) != "") && cast.Block.Exists(role => role[0] == across))
        {
            Add(Pick(beat, across), across, 0, middle, [.. Beat.Lanes.Where(beat.AsksOnCoinWay)]);
            return;
        }

        foreach (int lane in Beat.Lanes)
        {
            switch (beat.SignIn(lane))
            {
                case "":
                    break;
                case PowerUp:
                    AddPowerUp(lane, middle);
                    break;
                case RampSign:
                    var ramp = Pick(beat, RampSign);
                    float top = AddTrain(beat, lane, middle + beatLength / 2, beatLength / 3);
                    Add(ramp, RampSign, lane, top - ramp.Size.Z / 2 + Coupling);
                    break;
                case TrainSign:
                    AddTrain(beat, lane, middle + beatLength / 2, beatLength);
                    break;
                case BlockSign when blockToys.Length > 0 && ++blocks % BlocksPerToy == 0:
                    if (isForLevel || !ThingPlanner.IsEased(lines, middle))
                    {
                        toys.Add(section, blockToys[blocks / BlocksPerToy % blockToys.Length], lane, middle);
                    }
                    break;
                case var sign:
                    Add(Pick(beat, sign), sign, lane, middle, beat.AsksOnCoinWay(lane) ? [lane] : []);
                    break;
            }
        }
    }

    /// <summary>Couples wagons backwards from the end until they are as long as asked, and answers where they begin.</summary>
    private float AddTrain(Beat beat, int lane, float end, float length)
    {
        float start = end;
        while (end - start < length - 1)
        {
            var wagon = Pick(beat, TrainSign);
            start -= wagon.Size.Z - Coupling;
            Add(wagon, TrainSign, lane, start + (wagon.Size.Z - Coupling) / 2);
        }

        return start;
    }

    /// <summary>
    /// Fills idle lanes with rows of vehicles, which must ask for no further move from any lane and shut nobody in. A row that would
    /// ask for one gets a ramp, and coins on its roofs. Returns those coins.
    /// </summary>
    private List<PickupSpawnGroupData> Park(PlanLine vehicles, List<Beat> beats, PickupSpawnGroupData[] trail)
    {
        var bare = new Course(kit, road, obstacles, toys.Toys);
        var spots = trail.SelectMany(group => group.position!.Select(coin => road.SpotOf(group, coin))).ToList();
        bool hasRamps = cast.Block.Exists(role => role[0] == RampSign);
        List<PickupSpawnGroupData> roofCoins = [];
        foreach (int lane in (int[])[-1, 1])
        {
            foreach (var (from, to) in Parking.Bays(lane, beats, beatLength, bare, spots, section.Setting("parks")))
            {
                foreach (var part in Parking.Parts(from, to).Where(part => Parking.IsSeenFromAfar(part.From, bare)))
                {
                    if (!Parking.IsLuredInto(part.From, lane, spots) && TryRow(lane, part.From, part.To, withRamp: false))
                    {
                        break;
                    }

                    if (hasRamps && TryRow(lane, part.From, part.To, withRamp: true))
                    {
                        roofCoins.Add(coins.LayAlong(lane, part.From, road.SpotOf(obstacles[^1].localPosition).Along));
                        break;
                    }
                }
            }
        }

        return roofCoins;

        bool TryRow(int lane, float along, float end, bool withRamp)
        {
            int before = obstacles.Count;
            var pack = vehicles.Words.Skip(1).Select(name => vehicles.Find(kit.Obstacles, name)).OrderBy(_ => chance.Next());
            foreach (var kind in withRamp ? pack.Prepend(Pick(beats[0], RampSign)) : pack)
            {
                if (along + kind.Size.Z <= end)
                {
                    Add(kind, ParkedRole, lane, along + kind.Size.Z / 2);
                    along += kind.Size.Z - Coupling;
                }
            }

            var course = new Course(kit, road, obstacles, toys.Toys);
            bool isKept = obstacles.Count > before + (withRamp ? 1 : 0)
                && Beat.Lanes.All(first => course.FewestMoves(first) == bare.FewestMoves(first))
                && Beat.Lanes.All(other => other == lane || course.IsAsOpenAs(bare, other));
            obstacles.RemoveRange(before, isKept ? 0 : obstacles.Count - before);
            return isKept;
        }
    }

    private void AddPowerUp(int lane, float along)
    {
        var spot = new RoadSpot(lane * Kit.LaneWidth, PowerUpHeight, along);
        var (position, rotation) = road.PoseAt(spot);
        int[] weights = [.. kit.All("prop").Values.SelectMany(prop => new[] { prop.IdIn(SpawnType.道具, 1), prop.Setting("weight", 1) })];
        props.Add(new() { localPosition = Tidy.Round(position), localRotation = rotation, spawnIds = weights });
        coins.LeaveRoom(spot);
    }

    /// <summary>One of the cast for a sign, and another than the last if there is a choice.</summary>
    private ObstacleKind Pick(Beat beat, string sign)
    {
        var role = cast.Block.Find(role => role[0] == sign)
            ?? throw beat.Line.Mistake($"the cast '{cast[1]}' has nothing for '{sign}'");
        var kinds = role.Words.Skip(1).Select(name => role.Find(kit.Obstacles, name)).ToList();
        if (kinds.Count > 2)
        {
            kinds.RemoveAll(kind => kind == lastPicked);
        }

        return lastPicked = kinds[chance.Next(kinds.Count)];
    }

    /// <param name="coinLanes">Those in which coins lead over or under it.</param>
    private void Add(ObstacleKind kind, string sign, int lane, float along, params int[] coinLanes)
    {
        var spot = new RoadSpot(lane * Kit.LaneWidth, 0, along);
        var record = ObstacleRecords.Make(kind, lane, kit.All("sign").Values.Where(line => line[1] == sign));

        // Nothing invites to jump over what isn't there, but a train with a ramp stays. In levels the coins stay as they were counted.
        if (isForLevel || sign is RampSign or TrainSign or ParkedRole || !ThingPlanner.IsEased(lines, along, kind.Size.Z))
        {
            coins.Pass(kind, record, spot);
        }
        record.StandAt(road, spot);
        obstacles.Add(record);
        if (coinLanes.Length > 0 && taskChance < 1 && kind != harmless)
        {
            (record.random, record.randomRate) = (true, taskChance);
            if (kind.Answer == harmless?.Answer)
            {
                Array.ForEach(coinLanes, coinLane => Add(harmless, sign, coinLane, along));
            }
        }
    }
}
