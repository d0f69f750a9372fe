namespace Tumbleway.RoadPlans;

/// <summary>Dresses a piece: landmarks first, then the rows of each stretch in whatever room is left.</summary>
/// <param name="variant">The kit's variant for another country; none for the first.</param>
/// <param name="quarter">The part of that country's towns in which the piece lies, if it is one with a look of its own.</param>
public sealed class SceneryPlanner(
    Kit kit, CentreLine road, List<Stretch> stretches, Random chance, PlanLine? variant, PlanLine? quarter = null)
{
    // Things may stand a little into each other's boxes, as few fill their corners.
    private const float Footprint = 0.85f;
    private const float SearchStep = 1;
    private const string Embankment = "Embankment";
    private const string Threshold = "Threshold";
    private const float GroundReach = 100;

    /// <summary>What a kerb hides of the step behind it.</summary>
    private const float Kerb = 0.55f;

    /// <summary>Whatever is no wider, such as an onlooker, stands in nothing else, and nothing in it.</summary>
    private const float Slim = 3.3f;

    /// <summary>The share of its narrower side that a thing fills all round.</summary>
    private const float Core = 0.75f;

    /// <summary>How far an onlooker or a tree steps aside for the other.</summary>
    private const int FarthestStep = 4;

    /// <summary>Lines hang from the fronts of houses, which stand so far from the middle of the road and are at least so tall.</summary>
    private const float FrontsAside = 11;
    private const float FrontHeight = 7;

    private readonly List<BuildInfoData> builds = [];
    private readonly List<BuildHoleControlData> walls = [];
    private readonly List<Bounds> taken = [];
    private readonly List<(Bounds Box, bool IsSlim)> cores = [];
    private readonly List<(string Mast, float Along, BuildInfoData Line)> hung = [];

    public BuildGroupData Plan(List<PlanLine> landmarks)
    {
        foreach (var line in landmarks.Where(line => !LooseRecords.IsLoose(line)))
        {
            line.Allowing("out", "up", "size", "turn", "holes");
            string name = Varied(line[1]);
            float aside = line.Setting("out", 0f);

            // What stands in for a landmark is as tall; what spans the road keeps its own size.
            float share = aside == 0 ? 1 : kit.SizeOfScenery(line, line[1]).Y / kit.SizeOfScenery(line, name).Y;
            Place(line, name, aside, line.Number(0), force: true, share: share);
            if (line.Setting("holes") is { } holes)
            {
                LeaveOut(holes.Split(';'));
            }
        }

        stretches.ForEach(CloseEnds);
        stretches.ForEach(Dress);
        hung.ForEach(HoldUp);
        return LooseRecords.Put(
            new BuildGroupData { buildList = [.. builds], buildHoleControl = walls is [] ? null : [.. walls], quarter = quarter?[1] },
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

    /// <summary>What the quarter, or else the whole variant, has in place of a template or a dressing.</summary>
    private string Varied(string name) => Swapped(quarter, name) ?? Swapped(variant, name) ?? name;

    private static string? Swapped(PlanLine? swaps, string name) => swaps?.Block.Find(swap => swap.Words.Skip(1).Contains(name))?[0];

    /// <summary>A threshold where the surface changes, portals on a tunnel, and a wall wherever land and water meet.</summary>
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
                string portal = Varied(usual);
                Add(portal, new(0, 0, along), turn, 1);
                taken.Add(Bounds.Around(new(0, 0, along), kit.SizeOfScenery(stretch.Surface, portal)));
            }

            if (turn == 0 && neighbour is not null && neighbour.Floor != stretch.Floor)
            {
                Add(Threshold, new(0, 0, along), 0, 1, lies: true);
            }

            foreach (int side in (int[])[-1, 1])
            {
                if (IsWet(stretch, side) && !IsWet(neighbour, side))
                {
                    AddEmbankment(stretch, side, along);
                }
            }
        }

        static bool IsWet(Stretch? stretch, int side) => stretch?.GroundAt(side * GroundReach / 2) < -1;
    }

    private void AddEmbankment(Stretch stretch, int side, float along)
    {
        var size = kit.SizeOfScenery(stretch.Line, Embankment);
        float first = stretch.Chunk.waypoints[0].halfWidth + Kerb + size.X / 2;
        for (float aside = first; aside < GroundReach; aside += size.X)
        {
            Add(Embankment, new(side * aside, 0, along), 0, 1);
            taken.Add(Bounds.Around(new(side * aside, 0, along), size));
        }
    }

    private void Dress(Stretch stretch)
    {
        foreach (var (setting, side) in new[] { ("over", 0), ("left", -1), ("right", 1) })
        {
            string names = stretch.Line.Setting(setting) ?? (side == 0 ? Overhead(stretch) : stretch.Line.Setting("sides")) ?? "";
            foreach (string name in names.Split('+', StringSplitOptions.RemoveEmptyEntries).SelectMany(name => Varied(name).Split('+')))
            {
                stretch.Line.Find(kit.All("dressing"), name).Block.ForEach(row => AddRow(row, stretch, side));
            }
        }
    }

    private string? Overhead(Stretch stretch) => stretch.Surface.Setting("ceiling") is null ? variant?.Setting("over") : null;

    /// <summary>Sets a mast wherever no house holds the end of a line. Beside another way of the road none can stand, so the line goes.</summary>
    private void HoldUp((string Mast, float Along, BuildInfoData Line) hanging)
    {
        bool hasNeighbour = stretches.Exists(static stretch => stretch.Line.Setting("open") is not null);
        foreach (int side in (int[])[-1, 1])
        {
            var front = Bounds.Around(new(side * (FrontsAside + 1), 0, hanging.Along), new(2, 1, 1));
            if (taken.Exists(box => box.HalfSize.Y > FrontHeight && box.Overlaps(front)))
            {
                continue;
            }

            if (hasNeighbour)
            {
                builds.Remove(hanging.Line);
                return;
            }

            Add(hanging.Mast, new(side * FrontsAside, 0, hanging.Along), 0, 1);
        }
    }

    private void AddRow(PlanLine row, Stretch stretch, int side)
    {
        row.Allowing("out", "every", "first", "gap", "scatter", "up", "size", "turn", "tight", "lanes", "lies", "ends");
        float every = row.Setting("every", 0f);
        float scatter = row.Setting("scatter", 0f);
        string[] pack = [.. row.Words.Select(Varied)];
        Queue<string> names = [];

        // Spaced rows keep their step across the stretches of a piece; the right one is half a step behind the left.
        float phase = row.Setting("first", every / 2) + (side > 0 ? every / 2 : 0);
        float along = stretch.Start + (every > 0 ? Maths.Repeat(phase - stretch.Start, every) : 0);
        while (along < stretch.End)
        {
            if (names.Count == 0)
            {
                names = new(pack.OrderBy(_ => chance.Next()));
            }

            float aside = side * (row.Setting("out", 0f) + Between(0, scatter));
            aside += row.Setting("lanes", 0) > 0 ? chance.Next(-1, 2) * Kit.LaneWidth : 0;
            if (every > 0)
            {
                Place(row, names.Dequeue(), aside, along + Between(-1, 1) * MathF.Min(scatter, every / 2), within: stretch);
                along += every;
            }
            else if (Place(row, names.Peek(), aside, along, within: stretch))
            {
                along += kit.SizeOfScenery(row, names.Dequeue()).X / 2 + row.Setting("gap", 0f) * Between(0.5f, 1.5f)
                    + pack.Min(name => kit.SizeOfScenery(row, name).X) / 2;
            }
            else
            {
                along += SearchStep;
            }
        }
    }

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
        var box = Bounds.Around(Vector3.Zero, kit.SizeOfScenery(line, name) * scale * footprint);
        box = line.Setting("turn") == "any" ? box : box.Transformed(Matrix4x4.CreateRotationY(float.DegreesToRadians(turn)));
        box = box.Shifted(new(aside, 0, along));
        var height = line.Setting("up", Vector2.Zero);
        bool stands = height.Y <= 0 && footprint > 0;
        if (stands && !force && (taken.Exists(box.Overlaps) || box.Min.Z < within?.Start || box.Max.Z > within?.End))
        {
            return false;
        }

        bool isBeside = aside != 0 && height.Y <= 0 && !lies && line.Setting("lanes", 0) == 0;
        if ((isBeside ? StepAside(kit.SizeOfScenery(line, name) * scale, aside, along, force) : 0) is not { } step)
        {
            return false;
        }

        along += step;
        box = box.Shifted(new(0, 0, step));
        if (stands)
        {
            taken.Add(box);
        }

        var stretch = within ?? stretches.FindLast(stretch => stretch.Start <= along) ?? stretches[0];
        Add(name, new(aside, stretch.GroundAt(aside) + Between(height.X, height.Y), along), turn, scale, lies);
        if (line.Setting("ends") is { } mast)
        {
            hung.Add((mast, along, builds[^1]));
        }

        return true;
    }

    /// <returns>By how many metres along the road a thing must give way, so that no onlooker stands in a tree; null if it has no room.</returns>
    private int? StepAside(Vector3 size, float aside, float along, bool force)
    {
        bool isSlim = MathF.Max(size.X, size.Z) <= Slim;
        float width = MathF.Min(size.X, size.Z) * Core;
        foreach (int step in force ? [0] : Enumerable.Range(0, 2 * FarthestStep + 1).Select(static i => i % 2 == 0 ? -i / 2 : (i + 1) / 2))
        {
            var core = Bounds.Around(new(aside, 0, along + step), new(width, size.Y, width));
            if (force || !cores.Exists(other => (isSlim || other.IsSlim) && other.Box.Overlaps(core)))
            {
                cores.Add((core, isSlim));
                return step;
            }
        }

        return null;
    }

    /// <summary>Scenery stands upright, also on a slope, unless it lies on the road.</summary>
    private void Add(string name, RoadSpot spot, float turn, float scale, bool lies = false)
    {
        var (position, rotation) = road.PoseAt(spot with { Up = 0 });
        builds.Add(new()
        {
            buildName = name,
            localPosition = Tidy.Round(position + Vector3.UnitY * spot.Up),
            localRotation = Tidy.Round(Rotations.ToEuler(rotation) * (lies ? Vector3.One : Vector3.UnitY) + Vector3.UnitY * turn),
            localScale = Tidy.Round(new Vector3(scale)),
        });
    }

    private float Between(float least, float most) => float.Lerp(least, most, chance.NextSingle());
}
