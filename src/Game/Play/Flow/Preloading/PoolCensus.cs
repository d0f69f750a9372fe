namespace Tumbleway.Game;

/// <summary>Moves a runner over pairs of pieces and notes, for each template, the most copies that were on show at once.</summary>
public sealed class PoolCensus
{
    /// <summary>Metres between two looks; the narrowest gap between things that matters is far wider.</summary>
    private const float Stride = 2;

    private const float SceneryShowDistance = 200;
    private const float SceneryHideDistance = 50;

    private readonly Dictionary<string, Layout?> segmentList = [];

    public Dictionary<int, int> Obstacles { get; } = [];
    public Dictionary<string, int> Builds { get; } = [];

    public void Count(PiecePairs pairs, bool buildStatic)
    {
        var all = pairs.All().ToArray();
        var obstacles = new Tally<int>(this, Obstacles, ObstaclesOf, _ => false, ObstacleGroup.ShowDistance, ObstacleGroup.HideDistance);
        foreach (var (first, second) in DistinctIn(piece => piece with { SceneryPlan = 0 }))
        {
            obstacles.Add(first, second);
        }
        var scenery = new Tally<string>(this, Builds, SceneryOf,
            segment => buildStatic || segment.buildLoadType == BuildLoadType.仅允许静态加载, SceneryShowDistance, SceneryHideDistance);
        foreach (var (first, second) in DistinctIn(piece => piece with { ObstaclePlan = 0 }))
        {
            scenery.Add(first, second);
        }

        IEnumerable<(PlannedPiece, PlannedPiece)> DistinctIn(Func<PlannedPiece, PlannedPiece> aspect) =>
            all.DistinctBy(pair => (aspect(pair.First), aspect(pair.Second)));
    }

    /// <summary>The names of all scenery on these pieces.</summary>
    public HashSet<string> SceneryIn(PiecePairs pairs) =>
    [
        .. pairs.All().Select(pair => pair.First).DistinctBy(piece => piece with { ObstaclePlan = 0 })
            .SelectMany(piece => ReadSegment(piece) is { } layout ? SceneryOf(layout.Segment, piece) : []).Select(thing => thing.Item1),
    ];

    /// <summary>Takes over another census wherever that one needed more.</summary>
    public void Add(PoolCensus other)
    {
        Merge(other.Obstacles, Obstacles);
        Merge(other.Builds, Builds);

        static void Merge<TKey>(Dictionary<TKey, int> more, Dictionary<TKey, int> into) where TKey : notnull
        {
            foreach (var (key, count) in more)
            {
                into[key] = Math.Max(into.GetValueOrDefault(key), count);
            }
        }
    }

    /// <summary>Both are on show at once.</summary>
    public void AddOnTop(PoolCensus other)
    {
        foreach (var (build, count) in other.Builds)
        {
            Builds[build] = Builds.GetValueOrDefault(build) + count;
        }
    }

    private static IEnumerable<(int, Vector3)> ObstaclesOf(SegmentSequence segment, PlannedPiece piece) =>
        (PlanOf(segment.obstacles, piece.ObstaclePlan, piece)?.obstacleInfoList ?? [])
            .Select(record => (record.obstacleID, record.localPosition));

    private static IEnumerable<(string, Vector3)> SceneryOf(SegmentSequence segment, PlannedPiece piece)
    {
        var plan = PlanOf(segment.builds, piece.SceneryPlan, piece);
        SceneryRecord[] records = [.. plan?.buildList ?? [], .. plan?.buildHoleControl ?? [], .. plan?.buildPathSelect ?? []];
        return records.Select(record => (record.buildName ?? "", record.localPosition));
    }

    private static T? PlanOf<T>(T[]? plans, int id, PlannedPiece piece) where T : class
    {
        if (id > (plans?.Length ?? 0))
        {
            Log.ErrorOnce($"{piece.MapId}_{piece.ObstaclePlan}_{piece.SceneryPlan}不存在");
        }
        return plans?.ElementAtOrDefault(id - 1);
    }

    /// <summary>The points at which the runner looks, and the direction it faces there.</summary>
    private static IEnumerable<(Vector3 Position, Vector3 Forward)> Walk(TrackWaypoint[] path)
    {
        for (var i = 1; i < path.Length; i++)
        {
            var (from, to) = (RoadModelConfig.GetWaypointPosition(path[i - 1]), RoadModelConfig.GetWaypointPosition(path[i]));
            var strides = Math.Max(1, (int)MathF.Ceiling(Vector3.Distance(from, to) / Stride));
            for (var stride = 1; stride <= strides; stride++)
            {
                yield return (Vector3.Lerp(from, to, (float)stride / strides), (to - from).Normalized);
            }
        }
    }

    private Layout? ReadSegment(PlannedPiece piece)
    {
        var name = Ground.NameOf(piece.SceneId, piece.MapId);
        if (!segmentList.TryGetValue(name, out var layout))
        {
            segmentList[name] = layout = AssetManager.LoadRoadSystemSegment(name) is SegmentSequence segment
                ? new Layout(segment)
                : null;
        }
        return layout;
    }

    /// <summary>Counts one sort of things, obstacles or scenery, on pairs of pieces.</summary>
    /// <param name="showsAll">Whether all of a piece's things are on show as long as the piece is.</param>
    private sealed class Tally<TKey>(PoolCensus census, Dictionary<TKey, int> needed,
        Func<SegmentSequence, PlannedPiece, IEnumerable<(TKey Key, Vector3 Position)>> thingsOf,
        Func<SegmentSequence, bool> showsAll, float showDistance, float hideDistance) where TKey : notnull
    {
        private readonly Dictionary<PlannedPiece, Dictionary<TKey, int>> alone = [];
        private readonly Dictionary<PlannedPiece, Dictionary<TKey, int>> beginnings = [];

        public void Add(PlannedPiece first, PlannedPiece second)
        {
            if (census.ReadSegment(first) is not { } near)
            {
                return;
            }
            if (second == default || census.ReadSegment(second) is not { } far)
            {
                Take(Alone(first, near));
            }
            else if (first.MapId == second.MapId)
            {
                Take(MostAtOnce(first, near, second, far, _ => true));
            }
            else
            {
                // Most pairs can't need more than is there already, which is quickly told.
                var (here, ahead) = (Alone(first, near), Beginning(second, far));
                var scarce = here.Keys.Union(ahead.Keys)
                    .Where(key => here.GetValueOrDefault(key) + ahead.GetValueOrDefault(key) > needed.GetValueOrDefault(key)).ToHashSet();
                if (scarce.Count > 0)
                {
                    Take(MostAtOnce(first, near, second, far, scarce.Contains));
                }
            }
        }

        private void Take(Dictionary<TKey, int> counts)
        {
            foreach (var (key, count) in counts)
            {
                needed[key] = Math.Max(needed.GetValueOrDefault(key), count);
            }
        }

        /// <summary>What a piece needs if nothing follows.</summary>
        private Dictionary<TKey, int> Alone(PlannedPiece piece, Layout layout) => alone.TryGetValue(piece, out var counts) ? counts
            : alone[piece] = MostAtOnce(piece, layout, default, null, _ => true);

        /// <summary>All that a piece can show to who isn't on it yet, or has just come.</summary>
        private Dictionary<TKey, int> Beginning(PlannedPiece piece, Layout layout) => beginnings.TryGetValue(piece, out var counts) ? counts
            : beginnings[piece] = thingsOf(layout.Segment, piece)
                .Where(thing => showsAll(layout.Segment) || thing.Position.Length() <= showDistance + hideDistance)
                .CountBy(thing => thing.Key).ToDictionary();

        /// <summary>
        /// The runner crosses both pieces' joint: it looks from every point of the first, and of the second as far as the first is
        /// seen.
        /// </summary>
        private Dictionary<TKey, int> MostAtOnce(
            PlannedPiece first, Layout near, PlannedPiece second, Layout? far, Predicate<TKey> isWanted)
        {
            Dictionary<TKey, int> most = [];
            foreach (var (path, ownLooks) in near.Paths)
            {
                var looks = ownLooks.ToList();
                var things = thingsOf(near.Segment, first).Where(thing => isWanted(thing.Key))
                    .Select(thing => (thing.Key, thing.Position, IsFixed: showsAll(near.Segment))).ToList();
                if (far is not null)
                {
                    var (joint, turn) = (RoadModelConfig.GetWaypointPosition(path[^1]), path[^1].ModelRotation * path[^1].rotation);

                    // What follows itself, as in a fight with a boss, comes again and again, and much of it is short.
                    var times = first.MapId == second.MapId ? 1 + (int)((showDistance + hideDistance) / joint.Length()) : 1;
                    var (start, heading) = (joint, turn);
                    for (; times > 0; times--)
                    {
                        var (place, facing) = (start, heading);
                        things.AddRange(thingsOf(far.Segment, second).Where(thing => isWanted(thing.Key))
                            .Select(thing => (thing.Key, place + facing * thing.Position, showsAll(far.Segment))));
                        (start, heading) = (start + heading * joint, heading * turn);
                    }
                    looks.AddRange(far.Paths.SelectMany(next => next.Looks.TakeWhile(look => look.Position.Length() <= hideDistance))
                        .Select(look => (joint + turn * look.Position, turn * look.Forward)));
                }
                foreach (var kind in things.GroupBy(thing => thing.Key))
                {
                    var places = kind.ToArray();
                    var count = places.Length <= most.GetValueOrDefault(kind.Key) ? 0
                        : looks.Max(look => places.Count(thing => thing.IsFixed || IsOnShow(thing.Position - look.Position, look.Forward)));
                    most[kind.Key] = Math.Max(most.GetValueOrDefault(kind.Key), count);
                }
            }
            return most;
        }

        private bool IsOnShow(Vector3 offset, Vector3 forward)
        {
            var reach = Vector3.Dot(offset, forward) < 0 ? hideDistance : showDistance;
            return offset.LengthSquared() <= reach * reach;
        }
    }

    private sealed class Layout(SegmentSequence segment)
    {
        public SegmentSequence Segment => segment;

        public (TrackWaypoint[] Path, (Vector3 Position, Vector3 Forward)[] Looks)[] Paths { get; } =
        [
            .. Enumerable.Range(0, segment.GetTrackCount())
                .Select(track => new TrackWalk(segment, track).ToEnd())
                .Where(path => path.Length >= 2)
                .Select(path => (path, Walk(path).ToArray())),
        ];
    }
}
