namespace Tumbleway.RoadPlans;

/// <summary>What a template of scenery fills, in little cubes, as it stands at rest. What turns for ever fills all that it sweeps, and a shadow nothing.</summary>
public sealed class Solid
{
    /// <summary>The edge of a cube.</summary>
    public const float Grain = 0.5f;

    private const int StepsOfTurn = 48;

    private static readonly Dictionary<string, Solid> known = [];

    private readonly HashSet<(int X, int Y, int Z)> cubes = [];
    private readonly Vector3[] columns;

    private Solid(SceneObject? sample)
    {
        foreach (var part in sample?.GetAllInChildren<MeshRenderer>() ?? [])
        {
            if (!part.IsFarVersion && part.Mesh is { Bounds.Size.Y: > 0 } mesh)
            {
                var turn = part.Owner.GetInParents<TweenPlayer>() is { Kind: TweenKind.Turn, Loops: < 0 } player ? player : null;
                for (int step = 0; step < (turn is null ? 1 : StepsOfTurn); step++)
                {
                    Add(mesh, part.Owner);
                    turn?.Owner.LocalRotation *= Rotations.FromEuler((turn.To - turn.From) / StepsOfTurn);
                }
            }
        }
        Fill();
        Cubes = [.. cubes.Select(cube => (new Vector3(cube.X, cube.Y, cube.Z) + new Vector3(0.5f)) * Grain)];
        columns = [.. Cubes.GroupBy(static cube => cube.Flat).Select(static column => column.MinBy(static cube => cube.Y))];
        Foot = [.. Cubes.Where(cube => cube.Y < Box.Min.Y + Grain)];
        Ankles = [.. Cubes.Where(static cube => cube.Y is > 0 and < Grain)];
    }

    public Bounds Box { get; private set; } = Bounds.Empty;

    /// <summary>The middles of all cubes.</summary>
    public Vector3[] Cubes { get; }

    /// <summary>Those on which it stands.</summary>
    public Vector3[] Foot { get; }

    /// <summary>Those just over the ground.</summary>
    public Vector3[] Ankles { get; }

    /// <summary>How far the foot reaches from the middle.</summary>
    public float FootReach => Foot.Select(static cube => cube.Flat.Length()).DefaultIfEmpty().Max();

    /// <summary>How far it reaches to the left below that height, turned by so many degrees.</summary>
    public float ReachLeft(float turn, float height)
    {
        var (ahead, aside) = MathF.SinCos(float.DegreesToRadians(turn));
        return columns.Where(place => place.Y < height).Select(place => -place.X * aside - place.Z * ahead).DefaultIfEmpty().Max();
    }

    /// <summary>Its front at that height.</summary>
    public Vector3 FrontAt(float height) => new(0, height, Cubes.Where(cube => MathF.Abs(cube.Y - height) < 1 && MathF.Abs(cube.X) < 1)
        .Select(static cube => cube.Z).DefaultIfEmpty().Min());

    public static Solid Of(string name)
    {
        if (!known.TryGetValue(name, out var solid))
        {
            // What sways begins anywhere, but here always at the same moment.
            Chance.Seed(0);
            var sample = (Template.Load($"Build/{name}") ?? Template.Load(ThingPlanner.SpecialFolder + name))?.Copy();
            solid = known[name] = new(sample);
            sample?.DestroyNow();
        }
        return solid;
    }

    public bool Holds(Vector3 place)
    {
        var cube = place / Grain;
        return cubes.Contains(((int)MathF.Floor(cube.X), (int)MathF.Floor(cube.Y), (int)MathF.Floor(cube.Z)));
    }

    private void Add(Mesh mesh, SceneObject owner)
    {
        var corners = mesh.Positions.ToArray().Select(owner.PointToWorld).ToArray();
        Box = corners.Aggregate(Box, (box, corner) => box.Including(corner));
        foreach (var three in mesh.Triangles.ToArray().Chunk(3))
        {
            AddSkin(corners[three[0]], corners[three[1]], corners[three[2]]);
        }
    }

    private void AddSkin(Vector3 a, Vector3 b, Vector3 c)
    {
        int steps = 1 + (int)(MathF.Max(Vector3.Distance(a, b), MathF.Max(Vector3.Distance(b, c), Vector3.Distance(c, a))) / Grain * 1.5f);
        for (int i = 0; i <= steps; i++)
        {
            for (int j = 0; j <= steps - i; j++)
            {
                var place = (a + (b - a) * i / steps + (c - a) * j / steps) / Grain;
                cubes.Add(((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y), (int)MathF.Floor(place.Z)));
            }
        }
    }

    /// <summary>Whatever can't be reached from outside is full.</summary>
    private void Fill()
    {
        if (cubes.Count == 0)
        {
            return;
        }
        var (least, most) = (Lowest(cubes), Highest(cubes));
        HashSet<(int, int, int)> air = [least];
        Queue<(int X, int Y, int Z)> front = new([least]);
        while (front.TryDequeue(out var cube))
        {
            foreach (var next in new[]
            {
                cube with { X = cube.X - 1 }, cube with { X = cube.X + 1 }, cube with { Y = cube.Y - 1 },
                cube with { Y = cube.Y + 1 }, cube with { Z = cube.Z - 1 }, cube with { Z = cube.Z + 1 },
            })
            {
                if (next.X >= least.X && next.Y >= least.Y && next.Z >= least.Z && next.X <= most.X && next.Y <= most.Y && next.Z <= most.Z
                    && !cubes.Contains(next) && air.Add(next))
                {
                    front.Enqueue(next);
                }
            }
        }
        for (int x = least.X; x <= most.X; x++)
        {
            for (int y = least.Y; y <= most.Y; y++)
            {
                for (int z = least.Z; z <= most.Z; z++)
                {
                    if (!air.Contains((x, y, z)))
                    {
                        cubes.Add((x, y, z));
                    }
                }
            }
        }

        static (int X, int Y, int Z) Lowest(HashSet<(int X, int Y, int Z)> all) =>
            (all.Min(cube => cube.X) - 1, all.Min(cube => cube.Y) - 1, all.Min(cube => cube.Z) - 1);

        static (int X, int Y, int Z) Highest(HashSet<(int X, int Y, int Z)> all) =>
            (all.Max(cube => cube.X) + 1, all.Max(cube => cube.Y) + 1, all.Max(cube => cube.Z) + 1);
    }
}
