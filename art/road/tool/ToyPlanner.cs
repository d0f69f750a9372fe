namespace Tumbleway.RoadPlans;

/// <summary>
/// Puts toys in the way, and stops where they come in waves, into an obstacle plan. Plans say "waits:Crate:wedge": an encounter, a toy,
/// and a lane or formation, all from the kit. There, ways are metres out, up and along the road; here they become the records'.
/// </summary>
public sealed class ToyPlanner(Kit kit, CentreLine road)
{
    /// <summary>Toys that stand in no block's place need not fit a lane.</summary>
    private const float LargeForFingers = 1.6f;

    private const float SecondsBetweenToys = 0.7f;
    private const float SecondsBetweenWaves = 0.3f;

    /// <summary>It has to stand there before the toys come that bowl it over.</summary>
    private const float SecondsForMover = 1.1f;

    /// <summary>Metres from a stop to the markers of its waves.</summary>
    private const float BeforeStop = 12;

    /// <summary>
    /// And from those to what rolls in: farther than any slash reaches, so that the toys of its lane always come past it.
    /// </summary>
    private const float BehindMarkers = 9;

    private static readonly Dictionary<string, CrossType> Meetings = new()
    {
        ["meets"] = CrossType.相遇,
        ["passes"] = CrossType.不相遇,
        ["chases"] = CrossType.追赶,
        ["backs"] = CrossType.倒退,
        ["stands"] = CrossType.静止,
        ["storms"] = CrossType.防守,
    };

    private readonly List<EnemyControlData> toys = [];
    private readonly List<DefendEnemyStopData> stops = [];
    private readonly List<DefendEnemyObstacleData> movers = [];

    public IReadOnlyList<EnemyControlData> Toys => toys;

    /// <summary>"toys ALONG WORD…" or "stop ALONG NAME".</summary>
    public static bool IsToyLine(PlanLine line) => line.Words is ["toys" or "stop", ..];

    public void Put(PlanLine line)
    {
        if (line[0] == "stop")
        {
            PutStop(line.Find(kit.All("stop"), line[2]), line.Number(1));
            return;
        }
        foreach (string word in line.Words.Skip(2))
        {
            foreach (var (lane, ahead) in Places(line, word))
            {
                Add(line, word, lane, line.Number(1) + ahead).startScale *= LargeForFingers;
            }
        }
    }

    public EnemyControlData Add(PlanLine line, string word, int lane, float along)
    {
        string[] parts = word.Split(':');
        var encounter = line.Find(kit.All("encounter"), parts[0]);
        var toy = line.Find(kit.All("toy"), parts.Length > 1 ? parts[1] : throw line.Mistake($"'{word}' names no toy"));
        var spot = new RoadSpot(lane * Kit.LaneWidth, encounter.Setting("trackHeight", 0f), along);
        var (position, rotation) = road.PoseAt(spot);
        int node = road.Points.TakeWhile(point => point.trackDistanceAbsolute <= along).Count() - 1;
        var record = new EnemyControlData
        {
            crossType = (int)encounter.Find(Meetings, encounter[2]),
            enemyId = toy.IdIn(SpawnType.小怪, 2),
            HP = 100,
            needCheckGround = true,
            standDelay = 0.3f,
            localPosition = Tidy.Round(position),
            localRotation = rotation,
            trackLength = along,
            trackShift = spot.Aside,
            curIndex = node = Math.Clamp(node, 0, road.Points.Count - 2),
            deltaDistance = MathF.Max(0, along - road.Points[node].trackDistanceAbsolute),
            enemyDeadBack =
                [.. kit.All("thrown").Values.Select(end => new EnemyDeadBackData { animationName = end[1], backDistance = end.Number(2) })],
        };
        RecordFields.Fill(record, [encounter, toy]);
        new ToyWays(road, spot, encounter).Fill(record);
        toys.Add(record);
        return record;
    }

    public ObstacleGroupData Into(ObstacleGroupData plan)
    {
        plan.enemys = toys is [] ? null : [.. toys];
        plan.defendEnemyStop = stops is [] ? null : [.. stops];
        plan.defendEnemyObstacle = movers is [] ? null : [.. movers];
        return plan;
    }

    /// <summary>The lanes that a word's last part means, and how far ahead each lies: a lane's number, or a formation.</summary>
    private IEnumerable<(int Lane, float Ahead)> Places(PlanLine line, string word)
    {
        string last = word.Split(':')[^1];
        string[] places = int.TryParse(last, out _) ? [last] : line.Find(kit.All("formation"), last).Words[2..];
        float ahead = 0;
        foreach (string place in places)
        {
            if (place[0] == '+')
            {
                ahead += TextValues.Parse<float>(place[1..]);
            }
            else
            {
                yield return (TextValues.Parse<int>(place), ahead);
            }
        }
    }

    /// <summary>Each line under a stop is a wave. All follow each other without a pause, as far as the stop has room for them.</summary>
    private void PutStop(PlanLine stop, float along)
    {
        var (position, _) = road.PoseAt(new(0, 0, along));
        stops.Add(RecordFields.Fill(
            new DefendEnemyStopData { localPosition = Tidy.Round(position), maxEnemyCount = 5, distance = 60 }, [stop]));
        float time = SecondsBetweenWaves;
        foreach (var wave in stop.Block)
        {
            EnemyControlData? last = null;
            foreach (string word in wave.Words)
            {
                foreach (var (lane, ahead) in Places(wave, word))
                {
                    if (kit.All("mover").TryGetValue(word.Split(':')[0], out var mover))
                    {
                        AddMover(mover, lane, along + BeforeStop + BehindMarkers, time);
                        time += SecondsForMover;
                        continue;
                    }
                    last = Add(wave, word, lane, along + BeforeStop + ahead);
                    last.startScale *= LargeForFingers;
                    last.appearTime = time;
                    (last.defendEnemy ??= new()).appearTime = time;
                    time += SecondsBetweenToys;
                }
            }

            if (last is null)
            {
                throw wave.Mistake("a wave needs toys");
            }

            time += SecondsBetweenWaves;
        }
    }

    private void AddMover(PlanLine mover, int lane, float along, float time)
    {
        int side = lane < 0 ? -1 : 1;
        var spot = new RoadSpot(lane * Kit.LaneWidth + side * mover.Setting("from", 16f), 0, along);
        var (position, rotation) = road.PoseAt(spot);
        var inward = Rotations.FromEuler(0, -side * 90, 0);
        var record = new DefendEnemyObstacleData
        {
            obstacleID = mover.IdIn(SpawnType.防守关障碍物, 2),
            appearTime = time,
            localPosition = Tidy.Round(position),
            localRotation = rotation,
            localScale = Vector3.One,
            stopPointPos = OnRoad(lane * Kit.LaneWidth, 0),
            exitPointPos = OnRoad(-side * mover.Setting("from", 16f), 2),
            hitPointPos = OnRoad(-side * 9, 14) + Vector3.UnitY * 8,
            runSpeed = 9,
            exitSpeed = 9,
            hitSpeed = 24,
            waitTime = 3,
            waitForAniTime = 0.7f,
            waitSpecialAniName = "wait",
            RotWhenHited = true,
            rotAngle = 720,
            rotSpeed = 12,
            Rot_localRotation = Rotations.FromEuler(0, 90, 0),
        };
        record.hitPointRot = Quaternion.Conjugate(inward) * Rotations.FromEuler(-30, 0, 0);
        record.localRotation = rotation * inward;
        movers.Add(record);

        // The points lie in the mover's own axes, which look across the road.
        Vector3 OnRoad(float aside, float ahead) =>
            Tidy.Round(Quaternion.Conjugate(inward) * road.Offset(spot, new(aside, 0, along + ahead)));
    }
}
