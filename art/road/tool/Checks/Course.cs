namespace Tumbleway.RoadPlans;

/// <summary>An obstacle plan as three lanes of one-metre cells, and the search for a way through it at top speed.</summary>
public sealed class Course
{
    // The share at each end of a jump or a roll during which it doesn't yet, or no longer, clear anything.
    private const float Margin = 0.2f;

    // Metres.
    private const int DecidesEarlier = 8;

    private readonly Kit kit;
    private readonly Answer[,] cells;
    private readonly List<Bounds> solids = [];

    /// <summary>Where one is in a boat, or does something else that leaves neither jump nor roll.</summary>
    private readonly IReadOnlyList<(float From, float To)> withoutJumps;

    public Course(
        Kit kit, CentreLine road, IEnumerable<ObstacleComponentFieldInfoData> records, IEnumerable<EnemyControlData>? toys = null,
        IReadOnlyList<(float From, float To)>? withoutJumps = null)
    {
        (this.kit, this.withoutJumps) = (kit, withoutJumps ?? []);
        cells = new Answer[Beat.Lanes.Length, (int)road.Length];
        foreach (var thing in Footprint.Of(kit, road, records, toys))
        {
            Mark(thing);
            if (thing is { Obstacle: not null, Answer: Answer.Jump or Answer.Avoid or Answer.Roof })
            {
                solids.Add(thing.Box);
            }
        }
    }

    private int Length => cells.GetLength(1);

    /// <summary>The places from which a runner can still reach the end.</summary>
    private bool[,] WaysOn => field ??= FindWaysOn();

    public Answer At(int lane, int along) => along < Length ? cells[lane + 1, along] : Answer.Take;

    public bool IsSolid(RoadSpot spot) => solids.Exists(box => box.Contains(new(spot.Aside, spot.Up, spot.Along)));

    /// <summary>The furthest metre that a runner reaches; null when that is the end.</summary>
    public int? DeadEnd(int firstLane)
    {
        int furthest = ReachedFrom(firstLane).Max(static place => place.Along);
        return furthest >= Length ? null : furthest;
    }

    /// <summary>Stretches of a lane, on the road or on roofs, from which nothing leads on, however one got there.</summary>
    public IEnumerable<(int Lane, int From, int To)> Traps()
    {
        foreach (int lane in Beat.Lanes)
        {
            int from = 0;
            for (int along = 0; along <= Length; along++)
            {
                if (along == Length || !IsTrap(lane, along))
                {
                    if (along > from)
                    {
                        yield return (lane, from, along);
                    }
                    from = along + 1;
                }
            }
        }

        bool IsTrap(int lane, int along) => At(lane, along) is Answer.Take or Answer.Ramp or Answer.Roof && !WaysOn[lane + 1, along];
    }

    /// <summary>How many swipes the laziest way through takes; null if there is none.</summary>
    public int? FewestMoves(int firstLane)
    {
        HashSet<(int Lane, int Along)> reached = [];
        var open = new PriorityQueue<(int Lane, int Along), int>([((firstLane, 0), 0)]);
        while (open.TryDequeue(out var here, out int moves))
        {
            if (here.Along >= Length)
            {
                return moves;
            }

            foreach (var next in reached.Add(here) ? Moves(here.Lane, here.Along) : [])
            {
                open.Enqueue(next, moves + (next == (here.Lane, here.Along + 1) ? 0 : 1));
            }
        }

        return null;
    }

    /// <summary>Whether a runner in this lane may decide on a way nearly as late as on another course.</summary>
    public bool IsAsOpenAs(Course other, int lane)
    {
        int lost = 0;
        for (int along = 0; along < Length && lost <= DecidesEarlier; along++)
        {
            lost = other.WaysOn[lane + 1, along] && !WaysOn[lane + 1, along] ? lost + 1 : 0;
        }

        return lost <= DecidesEarlier;
    }

    private HashSet<(int Lane, int Along)> ReachedFrom(int firstLane)
    {
        HashSet<(int Lane, int Along)> reached = [(firstLane, 0)];
        var open = new Stack<(int Lane, int Along)>(reached);
        while (open.TryPop(out var here))
        {
            foreach (var next in here.Along < Length ? Moves(here.Lane, here.Along).Where(reached.Add) : [])
            {
                open.Push(next);
            }
        }

        return reached;
    }

    private bool[,] FindWaysOn()
    {
        var ways = new bool[Beat.Lanes.Length, Length];
        for (int along = Length - 1; along >= 0; along--)
        {
            foreach (int lane in Beat.Lanes)
            {
                ways[lane + 1, along] = Moves(lane, along).Any(next => next.Along >= Length || ways[next.Lane + 1, next.Along]);
            }
        }

        return ways;
    }

    private void Mark(Footprint thing)
    {
        foreach (int lane in Beat.Lanes.Where(thing.IsIn))
        {
            for (int along = Math.Max((int)thing.Box.Min.Z, 0); along <= thing.Box.Max.Z && along < Length; along++)
            {
                cells[lane + 1, along] = thing.Answer;
            }
        }
    }

    /// <summary>One move at a time: a child doesn't change lane in the air.</summary>
    private IEnumerable<(int Lane, int Along)> Moves(int lane, int along)
    {
        bool isUp = At(lane, along) is Answer.Ramp or Answer.Roof;
        if (At(lane, along + 1) is Answer.Take or Answer.Ramp || (isUp && At(lane, along + 1) == Answer.Roof))
        {
            yield return (lane, along + 1);
        }

        int swerve = Metres(kit.SwerveSeconds);
        foreach (int other in Beat.Lanes.Where(other => Math.Abs(other - lane) == 1))
        {
            if (Enumerable.Range(along, swerve + 1).All(metre => IsOpen(lane, metre) && IsOpen(other, metre))
                && (At(other, along + swerve) != Answer.Roof || At(other, along) == Answer.Roof))
            {
                yield return (other, along + swerve);
            }
        }

        if (withoutJumps.Any(stretch => along >= stretch.From && along <= stretch.To))
        {
            yield break;
        }

        foreach (var (answer, length) in new[] { (Answer.Jump, Metres(kit.JumpSeconds)), (Answer.Roll, Metres(kit.RollSeconds)) })
        {
            if (Enumerable.Range(0, length + 1).All(metre => At(lane, along + metre) == Answer.Take
                || (At(lane, along + metre) == answer && metre >= length * Margin && metre <= length * (1 - Margin))))
            {
                yield return (lane, along + length);
            }
        }

        bool IsOpen(int side, int metre) => At(side, metre) == Answer.Take || (isUp && At(side, metre) == Answer.Roof);
    }

    private int Metres(float seconds) => (int)MathF.Ceiling(seconds * kit.TopSpeed);
}
