namespace Tumbleway.RoadPlans;

/// <summary>Dresses a piece: landmarks first, then the rows of each stretch in whatever room is left.</summary>
public sealed class SceneryPlanner(Kit kit, Way way, Random chance, Face face)
{
    // Things may stand a little into each other's boxes, as few fill their corners.
    private const float Footprint = 0.85f;
    private const float SearchStep = 1;
    private const string Embankment = "Embankment";
    private const string DuneEdge = "DuneEdge";
    private const string Threshold = "Threshold";
    private const float GroundReach = 100;

    /// <summary>What a kerb hides of the step behind it.</summary>
    private const float Kerb = 0.55f;

    /// <summary>How far a thing steps aside along the road for what stands there already, and a line for something that holds it.</summary>
    private const int FarthestStep = 6;
    private const int FarthestLineStep = 12;

    /// <summary>Lines end so far from the middle of the road, and so high; one grows by so much at an end to reach into the wall of a house.</summary>
    private const float LineEndsAside = 11;
    private const float LineEndsUp = 14.6f;
    private const float LineReach = 2;

    /// <summary>It ends so deep in the wall, which lies a little further back where it is drawn with fewer corners.</summary>
    private const float LineInWall = 1.1f;

    /// <summary>A wall goes on so far below the line. A canopy doesn't: from below one would see the line end in the air.</summary>
    private const float WallBelowLine = 5;

    /// <summary>So far from the road's edge stays free of what stands beside it.</summary>
    private const float Verge = 0.4f;

    /// <summary>What is so tall and reaches so far keeps off the pavement, too, or it fills the picture as one passes.</summary>
    private const float Pavement = 3.3f;
    private const float TallFrom = 6;
    private const float WideFrom = 2.5f;
    private const float RunnerHeight = 2.5f;
    private const float CameraHeight = 8;

    /// <summary>What is bulky is so many times further from the middle of the road than it reaches, or made smaller.</summary>
    private const float BulkyAway = 3.5f;

    /// <summary>The camera goes so far beside the road where that is kept free for it.</summary>
    private const float CameraRoom = 5;

    /// <summary>So many metres before an onlooker, and so high, one looks at them from the road and from the roof of a tram.</summary>
    private const float EyeHeight = 4.5f;
    private const float EyeOverRoofs = 7.5f;
    private static readonly float[] LooksFrom = [9, 13, 18, 25];

    /// <summary>So many metres before a house with a face one sees all of it, if it stands in the front row.</summary>
    private static readonly float[] SeesFaceFrom = [13, 17, 22, 27, 32];
    private static readonly float[] AcrossFace = [-1.8f, -1.2f, -0.6f, 0, 0.6f, 1.2f, 1.8f];
    private const float FrontRow = 20;

    /// <summary>So many metres before a friend nothing hides them, from the belt up.</summary>
    private static readonly float[] FriendSeenFrom = [9, 11, 13, 15, 18, 21, 25];
    private static readonly float[] AcrossFriend = [-0.8f, -0.4f, 0, 0.4f, 0.8f];
    private const float FriendHeight = 1.5f;

    /// <summary>What backs away needs room in so many places on its way.</summary>
    private const int StepsAway = 4;

    /// <summary>A fan that belongs to an obstacle plan has so much room before it and behind it.</summary>
    private const float Air = 3;

    /// <summary>As much room as whoever waits beside the road needs.</summary>
    private const string Onlooker = "Bear";

    private static readonly int[] Steps = StepsUpTo(FarthestStep);
    private static readonly int[] LineSteps = StepsUpTo(FarthestLineStep);

    private readonly CentreLine road = way.Line;
    private readonly List<Stretch> stretches = way.Stretches;
    private readonly List<string> misplaced = [];
    private readonly List<BuildInfoData> builds = [];
    private readonly List<BuildHoleControlData> walls = [];
    private readonly List<Bounds> taken = [];
    private readonly SceneryRoom room = new(kit, way.Stretches, face.Variant?.Setting("flooded", false) == true);
    private readonly List<(PlanLine Row, string Name, float Along)> hung = [];
    private (float Start, float End)[] flights = [];

    /// <summary>In some countries what is sand elsewhere looks like the rest of the ground.</summary>
    private readonly bool hasBeaches = face.Variant?.Setting("beaches", true) != false;

    /// <summary>Landmarks for which there is no room where they shall stand.</summary>
    public IReadOnlyList<string> Misplaced => misplaced;

    /// <param name="specials">What belongs to an obstacle plan, and may stand beside the road or have something there.</param>
    /// <param name="beside">The room that obstacles take beside the road, on their way to it or off it.</param>
    /// <param name="thrown">Metres along the road between which a hero may be thrown up to where lines hang.</param>
    public BuildGroupData Plan(
        List<PlanLine> landmarks, IEnumerable<(RoadSpot Spot, string Name)> specials, IEnumerable<Bounds> beside, (float Start, float End)[] thrown)
    {
        flights = thrown;
        foreach (var (spot, name) in specials)
        {
            foreach (float step in kit.KeepsClear.Contains(name) ? [-Air, 0, Air] : (float[])[0])
            {
                room.Add(Build(name, spot with { Along = spot.Along + step }, 0, 1));
            }
            if (ThingPlanner.IsBesideTheRoad(spot))
            {
                room.Add(Build(Onlooker, spot, 0, 1));
                room.KeepFree(ViewOfFriend(spot));
            }
        }
        foreach (var line in landmarks.Where(line => !LooseRecords.IsLoose(line)))
        {
            line.Allowing("out", "up", "size", "turn", "holes", "exact");
            string name = face.Varied(line[1]);
            float aside = line.Setting("out", 0f);

            // What stands in for a landmark is as tall; what spans the road or is in the hero's reach keeps its own size.
            float share = aside == 0 || line.Setting("exact", false) ? 1 : kit.SizeOfScenery(line, line[1]).Y / kit.SizeOfScenery(line, name).Y;
            Place(line, name, aside, line.Number(0), force: true, share: share);
            if (line.Setting("holes") is { } holes)
            {
                LeaveOut(holes.Split(';'));
            }
        }

        // Those who wait at the kerb may do so under a landmark.
        room.KeepFree(beside.SelectMany(PlacesIn));
        stretches.ForEach(CloseEnds);
        stretches.ForEach(Dress);
        hung.ForEach(Hang);
        return LooseRecords.Put(
            new BuildGroupData { buildList = [.. builds], buildHoleControl = walls is [] ? null : [.. walls], quarter = face.Quarter?[1] },
            landmarks, kit, road);
    }

    /// <summary>Of the scenery placed last, the parts with these numbers are missing.</summary>
    private void LeaveOut(string[] parts)
    {
        var whole = builds[^1];
        builds.RemoveAt(builds.Count - 1);
        walls.Add(new()
        {
            buildName = whole.buildName, localPosition = whole.localPosition,
            localRotation = whole.localRotation, localScale = whole.localScale,
            hideHolesIndex = parts,
        });
    }

    /// <summary>
    /// A threshold where the surface changes, portals on a tunnel, a wall wherever land and water meet, also at the foot of a hill, and stones
    /// where a beach ends.
    /// </summary>
    private void CloseEnds(Stretch stretch)
    {
        int index = stretches.IndexOf(stretch);
        foreach (var (along, neighbour, turn) in new[]
        {
            (stretch.Start, stretches.ElementAtOrDefault(index - 1), 0f),
            (stretch.End, stretches.ElementAtOrDefault(index + 1), 180f),
        })
        {
            if (stretch.Surface.Setting("portal") is { } usual && neighbour?.Surface != stretch.Surface)
            {
                string portal = face.Varied(usual);
                builds.Add(Build(portal, new(0, 0, along), turn, 1));
                room.Add(builds[^1]);
                taken.Add(Bounds.Around(new(0, 0, along), kit.SizeOfScenery(stretch.Surface, portal)));
            }

            if (turn == 0 && neighbour is not null && neighbour.Floor != stretch.Floor)
            {
                builds.Add(Build(Threshold, new(0, 0, along), 0, 1, lies: true));
            }

            foreach (int side in (int[])[-1, 1])
            {
                if (!stretch.IsHidden && IsWet(stretch, side) && !IsWet(neighbour, side))
                {
                    AddEmbankment(stretch, side, along, aside => stretch.GroundAt(aside) < 0);
                }
                else if (hasBeaches && stretch.IsSandyAt(side * GroundReach / 2) && neighbour?.IsSandyAt(side * GroundReach / 2) != true)
                {
                    AddEmbankment(stretch, side, along, aside => MathF.Abs(aside) > stretch.HalfWidth + Pavement, DuneEdge);
                }
                else if (neighbour?.Chunk.sidewallMeshGenerator is SidewallMeshGeneratorHill && IsWet(stretch, side, room.IsFlooded))
                {
                    // The first stone lies before the end of what the hill stands on.
                    AddEmbankment(stretch, side, along, aside => neighbour.GroundAt(aside + (side * 2 * Kerb)) > stretch.GroundAt(aside) + Kerb / 2);
                }
            }
        }

        static bool IsWet(Stretch? stretch, int side, bool isFlooded = false) => stretch?.IsWetAt(side * GroundReach / 2, isFlooded) == true;
    }

    private void AddEmbankment(Stretch stretch, int side, float along, Predicate<float> isShore, string stones = Embankment)
    {
        var size = kit.SizeOfScenery(stretch.Line, stones);
        float shore = stretch.HalfWidth + Kerb;
        while (shore < GroundReach && !isShore(side * shore))
        {
            shore += Kerb / 2;
        }
        for (float aside = shore + size.X / 2; aside < GroundReach; aside += size.X)
        {
            builds.Add(Build(stones, new(side * aside, 0, along), 0, 1));
            taken.Add(Bounds.Around(new(side * aside, 0, along), size));
        }
    }

    private void Dress(Stretch stretch)
    {
        foreach (var (setting, side) in new[] { ("over", 0), ("left", -1), ("right", 1) })
        {
            List<PlanLine> rows = [];
            string names = stretch.Line.Setting(setting) ?? (side == 0 ? Overhead(stretch) : stretch.Line.Setting("sides")) ?? "";
            foreach (string name in names.Split('+', StringSplitOptions.RemoveEmptyEntries).SelectMany(name => face.Varied(name).Split('+')))
            {
                rows.AddRange(stretch.Line.Find(kit.All("dressing"), name).Block);
            }

            // Who looks on finds a free place between the rest.
            rows.OrderBy(row => kit.Grounds.GetValueOrDefault(row.Words[0]) == "folk").ToList().ForEach(row => AddRow(row, stretch, side));
        }
    }

    /// <summary>What a country hangs over all its roads, once only where several ways run side by side.</summary>
    private string? Overhead(Stretch stretch) =>
        way.IsBranch || stretch.Surface.Setting("ceiling") is not null ? null : face.Variant?.Setting("over");

    /// <summary>
    /// Hangs a line where houses can hold its ends, or else masts, if possible where nobody hides their feet. Beside another way of the road
    /// none can stand, so there the line goes, and where a hero would be thrown into it.
    /// </summary>
    private void Hang((PlanLine Row, string Name, float Along) line)
    {
        bool hasNeighbour = stretches.Exists(static stretch => stretch.Line.Setting("open") is not null);
        foreach (var (isSeen, along) in from isSeen in new[] { true, false } from step in LineSteps select (isSeen, line.Along + step))
        {
            if (along < 0 || along > stretches[^1].End || Array.Exists(flights, flight => along > flight.Start && along < flight.End))
            {
                continue;
            }
            var held = (Left: WallBeside(-1, along), Right: WallBeside(1, along));
            var hanging = BuildLine(line.Name, held.Left ?? LineEndsAside, held.Right ?? LineEndsAside, along);
            string mast = face.Varied(line.Row.Setting("ends")!);
            var places = new[] { (Wall: held.Left, Side: -1), (Wall: held.Right, Side: 1) }.Where(static end => end.Wall is null)
                .Select(end => new RoadSpot(end.Side * LineEndsAside, 0, along)).ToArray();
            var masts = places.Select(place => Build(mast, place, 0, 1)).ToArray();
            if ((masts is [] || !hasNeighbour) && places.All(place => room.HasGroundFor(mast, place, 0, 1)) && masts.Append(hanging).All(room.HasRoomFor)
                && (!isSeen || masts.All(post => room.IsSeen(post, EyesBefore(along)))))
            {
                builds.AddRange(masts.Append(hanging));
                Array.ForEach(masts, room.Add);
                room.Add(hanging);
                return;
            }
        }
    }

    /// <summary>How far from the middle of the road a line ends in a wall, if there is one that hides its end from who comes.</summary>
    private float? WallBeside(int side, float along) => Enumerable.Range(0, 5).Select(part => LineEndsAside + part * LineReach / 4)
        .Where(aside => new[] { along, along - Solid.Grain }
            .Select(place => road.PoseAt(new(side * aside, 0, place)).Position + Vector3.UnitY * LineEndsUp)
            .All(end => room.IsFull(end) && room.IsFull(end - Vector3.UnitY * WallBelowLine)))
        .Select(static aside => (float?)(aside + LineInWall)).FirstOrDefault();

    private BuildInfoData BuildLine(string name, float left, float right, float along)
    {
        var line = Build(name, new((right - left) / 2, 0, along), 0, 1);
        line.localScale = Tidy.Round(new Vector3((left + right) / (2 * LineEndsAside), 1, 1));
        return line;
    }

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
    private static int[] StepsUpTo(int farthest) => [.. Enumerable.Range(0, 2 * farthest + 1).Select(static i => i % 2 == 0 ? -i / 2 : (i + 1) / 2)];

    private Stretch StretchAt(float along) => stretches.FindLast(stretch => stretch.Start <= along) ?? stretches[0];

    /// <summary>Beside the road a thing faces the road, on it the runner.</summary>
    private bool Place(PlanLine line, string name, float aside, float along, bool force = false, Stretch? within = null,
        float share = 1)
    {
        var range = line.Setting("size", Vector2.One);
        float scale = Between(range.X, range.Y) * share;
        float footprint = line.Setting("tight", Footprint);
        bool lies = line.Setting("lies", 0) > 0;
        float turn = lies ? 0
            : MathF.Sign(aside) * (line.Setting("turn") == "any" ? Between(0, 360) : 90 - line.Setting("turn", 0f));
        bool isOnRoad = lies || line.Setting("lanes", 0) > 0;
        if (kit.Bulky.Contains(name) && aside != 0 && MathF.Abs(aside) < FrontRow)
        {
            scale *= MathF.Min(1, MathF.Abs(aside) / BulkyAway / ReachToRoad(CameraHeight));
        }
        bool standsIn = within is null && name != line[1] && !line.Setting("exact", false);
        if ((within is not null || standsIn) && !isOnRoad && aside != 0 && line.Setting("up") is null)
        {
            float halfWidth = (within ?? StretchAt(along)).HalfWidth;
            float least = halfWidth + Verge + ReachToRoad(RunnerHeight);
            if (within?.Line.Setting("free") == (aside < 0 ? "left" : "right") && MathF.Abs(aside) < least + CameraRoom)
            {
                return false;
            }
            float bulk = footprint > 0 && Solid.Of(name).Box.Max.Y * scale > TallFrom ? ReachToRoad(CameraHeight) : 0;
            least = MathF.Max(least, bulk > WideFrom ? halfWidth + Pavement + bulk : 0);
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

            var build = Build(name, spot with { Up = stretch.FootingAt(aside, footing) + up }, turn, scale, lies);
            Vector3[] view = isOnRoad ? [] : ViewOfFace(build, spot, scale);
            BuildInfoData[] places = [build, .. WayFrom(build)];
            bool fits = isOnRoad
                || (!view.Any(room.IsFull) && places.All(room.HasRoomFor)
                    && (line.Setting("up") is not null ? room.HasAirFor(name, spot, turn, scale)
                        : (force && aside == 0) || room.HasGroundFor(name, spot, turn, scale))
                    && room.IsInSight(build, EyesBefore(spot.Along)));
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

    private Vector3[] EyesBefore(float along) =>
    [
        .. from before in LooksFrom
           from height in new[] { EyeHeight, EyeOverRoofs }
           select road.PoseAt(new(0, height, MathF.Max(0, along - before))).Position,
    ];

    /// <summary>Places between the face of a house, if it has one, and who comes along the road.</summary>
    private Vector3[] ViewOfFace(BuildInfoData build, RoadSpot spot, float scale)
    {
        if (!kit.Faces.TryGetValue(build.buildName!, out float height) || MathF.Abs(spot.Aside) > FrontRow)
        {
            return [];
        }
        var rotation = Rotations.FromEuler(build.localRotation);
        var face = build.localPosition + rotation * (Solid.Of(build.buildName!).FrontAt(height) * scale);
        var aside = rotation * Vector3.UnitX * scale;
        return
        [
            .. from before in SeesFaceFrom
               let eye = road.PoseAt(new(0, EyeHeight, MathF.Max(0, spot.Along - before))).Position
               from part in AcrossFace.Select(across => face + aside * across)
               let way = eye - part
               from step in Enumerable.Range(3, (int)(way.Length() / Solid.Grain) - 3)
               select part + Vector3.Normalize(way) * (step * Solid.Grain),
        ];
    }

    /// <summary>Places between a friend who has something to say and who comes along the road.</summary>
    private IEnumerable<Vector3> ViewOfFriend(RoadSpot spot) =>
        from before in FriendSeenFrom
        let eye = road.PoseAt(new(0, EyeHeight, MathF.Max(0, spot.Along - before))).Position
        from across in AcrossFriend
        let face = road.PoseAt(spot with { Aside = spot.Aside + across, Up = spot.Up + FriendHeight }).Position
        from step in Enumerable.Range(2, (int)(Vector3.Distance(eye, face) / Solid.Grain) - 2)
        select face + Vector3.Normalize(eye - face) * (step * Solid.Grain);

    /// <summary>A grain apart, all through a box whose sides are metres to the right of the road's middle, up, and along.</summary>
    private IEnumerable<Vector3> PlacesIn(Bounds box) =>
        from aside in Grains(box.Min.X, box.Max.X)
        from up in Grains(box.Min.Y, box.Max.Y)
        from along in Grains(box.Min.Z, box.Max.Z)
        select road.PoseAt(new(aside, up, along)).Position;

    private static IEnumerable<float> Grains(float from, float to) =>
        Enumerable.Range(0, 1 + (int)((to - from) / Solid.Grain)).Select(grain => from + grain * Solid.Grain);

    /// <summary>Scenery stands upright, also on a slope, unless it lies on the road.</summary>
    private BuildInfoData Build(string name, RoadSpot spot, float turn, float scale, bool lies = false)
    {
        var (position, rotation) = road.PoseAt(spot with { Up = 0 });
        return new()
        {
            buildName = name,
            localPosition = Tidy.Round(position + Vector3.UnitY * spot.Up),
            localRotation = Tidy.Round(Rotations.ToEuler(rotation) * (lies ? Vector3.One : Vector3.UnitY) + Vector3.UnitY * turn),
            localScale = Tidy.Round(new Vector3(scale)),
        };
    }

    private float Between(float least, float most) => float.Lerp(least, most, chance.NextSingle());
}
