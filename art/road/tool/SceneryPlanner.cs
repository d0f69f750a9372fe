namespace Tumbleway.RoadPlans;

/// <summary>Dresses a piece: landmarks first, then the rows of each stretch in whatever room is left.</summary>
public sealed class SceneryPlanner(Kit kit, Way way, Random chance, Face face)
{
    /// <summary>What is so tall and reaches so far keeps off the pavement, too, or it fills the picture as one passes.</summary>
    public const float Pavement = 3.3f;
    private const float TallFrom = 6;
    private const float WideFrom = 2.5f;

    // Things may stand a little into each other's boxes, as few fill their corners.
    private const float Footprint = 0.85f;
    private const float SearchStep = 1;

    /// <summary>What spins or rises begins to so many metres ahead of the hero.</summary>
    private const float MovesAhead = 80;

    // In metres and seconds: it takes off gently, and is gone as one passes.
    private const float TakeOffSpeed = 2;
    private const float TakeOffGain = 2;

    /// <summary>So far from the road's edge stays free of what stands beside it.</summary>
    private const float Verge = 0.4f;

    private const float RunnerHeight = 2.5f;
    private const float CameraHeight = 8;

    /// <summary>What is bulky is so many times further from the middle of the road than it reaches, or made smaller.</summary>
    private const float BulkyAway = 3.5f;

    /// <summary>The camera goes so far beside the road where that is kept free for it.</summary>
    private const float CameraRoom = 5;

    /// <summary>What backs away needs room in so many places on its way.</summary>
    private const int StepsAway = 4;

    /// <summary>The front row begins so far from the middle of the road. What stands there more seldom than every so many metres is no row.</summary>
    private const float FrontRowFrom = 11;
    private const float SeldomFrom = 30;

    /// <summary>A fan that belongs to an obstacle plan has so much room before it and behind it.</summary>
    private const float Air = 3;

    /// <summary>As much room as whoever waits beside the road needs.</summary>
    private const string Onlooker = "Bear";

    /// <summary>What closes a gap in the front row is as large as the rest, or else smaller.</summary>
    private static readonly float[] SizesInGaps = [1, 0.8f, 0.6f];

    /// <summary>How far a thing steps aside along the road for what stands there already.</summary>
    private static readonly int[] Steps = StepsUpTo(6);

    private readonly CentreLine road = way.Line;
    private readonly List<Stretch> stretches = way.Stretches;
    private readonly List<string> misplaced = [];
    private readonly List<BuildInfoData> builds = [];
    private readonly List<BuildHoleControlData> holed = [];
    private readonly List<Bounds> taken = [];
    private readonly SceneryRoom room = new(kit, way.Stretches, face.Variant?.Setting("flooded", false) == true);
    private readonly List<(PlanLine Row, string Name, float Along)> hung = [];
    private readonly Sights sights = new(kit, way.Line);
    private readonly Walls walls = new();

    /// <summary>Landmarks for which there is no room where they shall stand.</summary>
    public IReadOnlyList<string> Misplaced => misplaced;

    /// <param name="specials">What belongs to an obstacle plan, and may stand beside the road or have something there.</param>
    /// <param name="beside">The room that obstacles take beside the road, on their way to it or off it.</param>
    /// <param name="thrown">Metres along the road between which a hero may be thrown up to where lines hang.</param>
    public BuildGroupData Plan(
        List<PlanLine> landmarks, IEnumerable<(RoadSpot Spot, string Name)> specials, IEnumerable<Bounds> beside, (float Start, float End)[] thrown)
    {
        foreach (var (spot, name) in specials)
        {
            foreach (float step in kit.KeepsClear.Contains(name) ? [-Air, 0, Air] : (float[])[0])
            {
                room.Add(road.Build(name, spot with { Along = spot.Along + step }, 0, 1));
            }
            if (ThingPlanner.IsBesideTheRoad(spot))
            {
                room.Add(road.Build(Onlooker, spot, 0, 1));
                room.KeepFree(sights.OfFriend(spot));
            }
        }
        foreach (var line in landmarks.Where(line => !LooseRecords.IsLoose(line)))
        {
            line.Allowing("out", "up", "size", "turn", "holes", "exact", "spins", "rises");
            string name = face.Varied(line[1]);
            float aside = line.Setting("out", 0f);

            // What stands in for a landmark is as tall; what spans the road or is in the hero's reach keeps its own size.
            float share = aside == 0 || line.Setting("exact", false) ? 1 : kit.SizeOfScenery(line, line[1]).Y / kit.SizeOfScenery(line, name).Y;
            Place(line, name, aside, line.Number(0), force: true, share: share);
            if (line.Setting("holes") is { } holes)
            {
                LeaveOut(holes.Split(';'));
            }
            if (MotionOf(line) is { } motion)
            {
                builds[^1].buildCompInfo = motion;
            }
        }

        // Those who wait at the kerb may do so under a landmark.
        room.KeepFree(beside.SelectMany(PlacesIn));
        var ends = new StretchEnds(kit, way, face, room, taken);
        stretches.ForEach(stretch => builds.AddRange(ends.Close(stretch)));
        stretches.ForEach(Dress);
        stretches.ForEach(CloseGaps);
        var lines = new HungLines(way, room, sights, thrown);
        hung.ForEach(line => builds.AddRange(lines.Hang(line.Name, face.Varied(line.Row.Setting("ends")!), line.Along)));
        return LooseRecords.Put(
            new BuildGroupData { buildList = [.. builds], buildHoleControl = holed is [] ? null : [.. holed], quarter = face.Quarter?[1] },
            landmarks, kit, road);
    }

    /// <summary>What a landmark does as the hero comes.</summary>
    private static BuildComponentInfoData? MotionOf(PlanLine line) =>
        line.Setting("spins", 0f) is not 0 and var speed ? new()
        {
            moveType = (int)BuildComponent.MoveType.Rotation, rotateType = (int)BuildComponent.RotateType.Y, speed = speed, activeDis = MovesAhead,
        }
        : line.Setting("rises", 0f) is not 0 and var height ? new()
        {
            moveType = (int)BuildComponent.MoveType.TwoPoints, target = height * Vector3.UnitY, speed = TakeOffSpeed, acceration = TakeOffGain,
            activeDis = MovesAhead,
        }
        : null;

    /// <summary>Of the scenery placed last, the parts with these numbers are missing.</summary>
    private void LeaveOut(string[] parts)
    {
        var whole = builds[^1];
        builds.RemoveAt(builds.Count - 1);
        holed.Add(new()
        {
            buildName = whole.buildName, localPosition = whole.localPosition,
            localRotation = whole.localRotation, localScale = whole.localScale,
            hideHolesIndex = parts,
        });
    }

    private void Dress(Stretch stretch)
    {
        foreach (int side in (int[])[0, -1, 1])
        {
            // Who looks on finds a free place between the rest.
            RowsAlong(stretch, side).OrderBy(row => kit.Grounds.GetValueOrDefault(row.Words[0]) == "folk").ToList()
                .ForEach(row => AddRow(row, stretch, side));
        }
    }

    private List<PlanLine> RowsAlong(Stretch stretch, int side)
    {
        string names = stretch.Line.Setting(side switch { 0 => "over", < 0 => "left", _ => "right" })
            ?? (side == 0 ? Overhead(stretch) : stretch.Line.Setting("sides")) ?? "";
        return [.. names.Split('+', StringSplitOptions.RemoveEmptyEntries).SelectMany(name => face.Varied(name).Split('+'))
            .SelectMany(name => stretch.Line.Find(kit.All("dressing"), name).Block)];
    }

    /// <summary>Where the front row has a gap, for want of room or at an end, something of its kind hides the bare ground.</summary>
    private void CloseGaps(Stretch stretch)
    {
        foreach (int side in (int[])[-1, 1])
        {
            if (RowsAlong(stretch, side).Find(IsFrontRow) is not { } row)
            {
                continue;
            }
            foreach (var (start, end) in walls.GapsAlong(stretch, side, stretches[^1].End))
            {
                CloseGap(row, stretch, side, start, end);
            }
        }
    }

    private void CloseGap(PlanLine row, Stretch stretch, int side, float start, float end)
    {
        string[] pack = [.. row.Words.Select(face.Varied).OrderBy(_ => chance.Next())];
        foreach (float share in SizesInGaps)
        {
            foreach (string name in pack)
            {
                foreach (int step in Steps.Where(step => MathF.Abs(step) < (end - start) / 2))
                {
                    if (Place(row, name, side * row.Setting("out", 0f), (start + end) / 2 + step, within: stretch, share: share))
                    {
                        return;
                    }
                }
            }
        }
    }

    private bool IsFrontRow(PlanLine row) =>
        row.Setting("out", 0f) is > FrontRowFrom and < Sights.FrontRow && row.Setting("every", 0f) < SeldomFrom && row.Setting("up") is null
        && Walls.AreTall(row.Words.Select(face.Varied), row.Setting("size", Vector2.One).X);

    /// <summary>What a country hangs over all its roads, once only where several ways run side by side.</summary>
    private string? Overhead(Stretch stretch) =>
        way.IsBranch || stretch.Surface.Setting("ceiling") is not null ? null : face.Variant?.Setting("over");

    private void AddRow(PlanLine row, Stretch stretch, int side)
    {
        row.Allowing("out", "every", "first", "gap", "scatter", "up", "size", "turn", "tight", "lanes", "lies", "ends");
        float every = row.Setting("every", 0f);
        float scatter = row.Setting("scatter", 0f);
        string[] pack = [.. row.Words.Select(face.Varied)];
        List<string> names = [];
        string? neighbour = null;

        // Spaced rows keep their step across the stretches of a piece; the right one is half a step behind the left.
        float phase = row.Setting("first", every / 2) + (side > 0 ? every / 2 : 0);
        float along = stretch.Start + (every > 0 ? Maths.Repeat(phase - stretch.Start, every) : 0);
        while (along < stretch.End)
        {
            if (names.Count == 0)
            {
                names = [.. pack.OrderBy(_ => chance.Next())];
            }

            float aside = side * (row.Setting("out", 0f) + Between(0, scatter));
            aside += row.Setting("lanes", 0) > 0 ? chance.Next(-1, 2) * Kit.LaneWidth : 0;
            if (every > 0)
            {
                float place = along + Between(-1, 1) * MathF.Min(scatter, every / 2);
                int next = Math.Max(0, names.FindIndex(name => !room.HasTwinAt(name, road.PoseAt(new(aside, 0, place)).Position)));
                Place(row, names[next], aside, place, within: stretch);
                names.RemoveAt(next);
                along += every;
                continue;
            }

            // Two houses of a kind, side by side, look like one whose windows are cut.
            string drawn = names.Find(name => name != neighbour) ?? names[0];
            if (Place(row, drawn, aside, along, within: stretch))
            {
                along += kit.SizeOfScenery(row, drawn).X / 2 + row.Setting("gap", 0f) * Between(0.5f, 1.5f)
                    + pack.Min(name => kit.SizeOfScenery(row, name).X) / 2;
                names.Remove(drawn);
                neighbour = drawn;
            }
            else
            {
                along += SearchStep;
            }
        }
    }

    /// <summary>The nearest first.</summary>
    public static int[] StepsUpTo(int farthest) => [.. Enumerable.Range(0, 2 * farthest + 1).Select(static i => i % 2 == 0 ? -i / 2 : (i + 1) / 2)];

    private Stretch StretchAt(float along) => stretches.FindLast(stretch => stretch.Start <= along) ?? stretches[0];

    /// <summary>Beside the road a thing faces the road, on it the runner, unless a landmark there is turned.</summary>
    private bool Place(PlanLine line, string name, float aside, float along, bool force = false, Stretch? within = null,
        float share = 1)
    {
        var range = line.Setting("size", Vector2.One);
        float scale = Between(range.X, range.Y) * share;
        float footprint = line.Setting("tight", Footprint);
        bool lies = line.Setting("lies", 0) > 0;
        float turn = lies ? 0 : aside == 0 && within is null ? line.Setting("turn", 0f)
            : MathF.Sign(aside) * (line.Setting("turn") == "any" ? Between(0, 360) : 90 - line.Setting("turn", 0f));
        bool isOnRoad = lies || line.Setting("lanes", 0) > 0;
        if (kit.Bulky.Contains(name) && aside != 0 && MathF.Abs(aside) < Sights.FrontRow)
        {
            scale *= MathF.Min(1, MathF.Abs(aside) / BulkyAway / ReachToRoad(CameraHeight));
        }
        bool standsIn = within is null && name != line[1] && !line.Setting("exact", false);
        if ((within is not null || standsIn) && !isOnRoad && aside != 0 && line.Setting("up") is null)
        {
            float least = Stretch.LanesReach + Verge + ReachToRoad(RunnerHeight);
            if (within?.Line.Setting("free") == (aside < 0 ? "left" : "right") && MathF.Abs(aside) < least + CameraRoom)
            {
                return false;
            }
            float bulk = footprint > 0 && Solid.Of(name).Box.Max.Y * scale > TallFrom ? ReachToRoad(CameraHeight) : 0;
            least = MathF.Max(least, bulk > WideFrom ? Stretch.LanesReach + Pavement + bulk : 0);
            aside = MathF.CopySign(MathF.Max(MathF.Abs(aside), least), aside);
        }

        var box = Bounds.Around(Vector3.Zero, kit.SizeOfScenery(line, name) * scale * footprint);
        box = line.Setting("turn") == "any" ? box : box.Transformed(Matrix4x4.CreateRotationY(float.DegreesToRadians(turn)));
        box = box.Shifted(new(aside, 0, along));
        var height = line.Setting("up", Vector2.Zero);
        bool stands = height.Y <= 0 && footprint > 0;
        if (stands && !force && (taken.Exists(box.Overlaps) || box.Min.Z < within?.Start || box.Max.Z > within?.End))
        {
            return false;
        }

        if (line.Setting("ends") is not null)
        {
            hung.Add((line, name, along));
            return true;
        }

        float up = Between(height.X, height.Y);
        float footing = Solid.Of(name).FootReach * scale * Stretch.FootingShare;
        foreach (int step in isOnRoad ? [0] : Steps)
        {
            var spot = new RoadSpot(aside, up, along + step);
            var stretch = within ?? StretchAt(spot.Along);
            if (step != 0 && (spot.Along < stretch.Start || spot.Along > stretch.End))
            {
                continue;
            }

            var build = road.Build(name, spot with { Up = stretch.FootingAt(aside, footing) + up }, turn, scale, lies);
            Vector3[] view = isOnRoad ? [] : sights.OfFace(build, spot, scale);
            BuildInfoData[] places = [build, .. WayFrom(build)];
            bool fits = isOnRoad
                || (!view.Any(room.IsFull) && places.All(room.HasRoomFor)
                    && (line.Setting("up") is not null ? room.HasAirFor(name, spot, turn, scale)
                        : (force && aside == 0) || room.HasGroundFor(name, spot, turn, scale))
                    && room.IsInSight(build, sights.EyesBefore(spot.Along)));
            if (!fits && !force)
            {
                continue;
            }

            if (!fits)
            {
                string place = face.Quarter?[1] ?? face.Variant?[1] ?? "the first country";
                misplaced.Add(line.Mistake($"in {place} the {name} stands in something else, or half in water").Message);
            }
            if (stands)
            {
                taken.Add(box.Shifted(new(0, 0, step)));
            }
            if (!isOnRoad)
            {
                Array.ForEach(places, room.Add);
                walls.Add(name, spot, turn, scale);
                room.KeepFree(view);
            }
            builds.Add(build);
            return true;
        }
        return false;

        float ReachToRoad(float height) => Solid.Of(name).ReachLeft(aside < 0 ? turn + 180 : turn, height / scale) * scale;
    }

    /// <summary>Where a thing comes by that backs away: it needs room there, too.</summary>
    private IEnumerable<BuildInfoData> WayFrom(BuildInfoData build) =>
        Enumerable.Range(1, kit.Leaves.ContainsKey(build.buildName!) ? StepsAway : 0).Select(step => new BuildInfoData
        {
            buildName = build.buildName, localRotation = build.localRotation, localScale = build.localScale,
            localPosition = build.localPosition + Vector3.Transform(
                Vector3.UnitZ * (kit.Leaves[build.buildName!] * build.localScale.Z * step / StepsAway), Rotations.FromEuler(build.localRotation)),
        });

    /// <summary>A grain apart, all through a box whose sides are metres to the right of the road's middle, up, and along.</summary>
    private IEnumerable<Vector3> PlacesIn(Bounds box) =>
        from aside in Grains(box.Min.X, box.Max.X)
        from up in Grains(box.Min.Y, box.Max.Y)
        from along in Grains(box.Min.Z, box.Max.Z)
        select road.PoseAt(new(aside, up, along)).Position;

    private static IEnumerable<float> Grains(float from, float to) =>
        Enumerable.Range(0, 1 + (int)((to - from) / Solid.Grain)).Select(grain => from + grain * Solid.Grain);

    private float Between(float least, float most) => float.Lerp(least, most, chance.NextSingle());
}
