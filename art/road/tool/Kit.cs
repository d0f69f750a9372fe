namespace Tumbleway.RoadPlans;

/// <summary>What a runner does about an obstacle.</summary>
public enum Answer { Take, Jump, Roll, Avoid, Roof, Ramp }

/// <summary>An obstacle template, with the size of its model and the lines that fill its records.</summary>
public sealed record ObstacleKind(int Id, string Name, Answer Answer, Vector3 Size, List<PlanLine> Fields);

/// <summary>The presets that all pieces share, read from the folder "kit".</summary>
public sealed class Kit
{
    public const float LaneWidth = 3;

    private readonly ILookup<string, PlanLine> entries;
    private readonly Dictionary<string, Vector3> sizes = [];

    public Kit()
    {
        entries = Directory.GetFiles(Path.Combine(Folder, "kit"), "*.txt").Order()
            .SelectMany(PlanLine.Read).ToLookup(line => line[0]);
        if (!TrackMaterialFactory.IsAvailable())
        {
            Template.Require("Road/Surfaces").Copy();
        }

        Obstacles = entries["obstacle"].ToDictionary(line => line[2], line => new ObstacleKind(
            (int)line.Number(1),
            line[2],
            line.Find(Enum.GetValues<Answer>().ToDictionary(answer => $"{answer}".ToLowerInvariant()), line[3]),
            SizeOf(line, $"Models/Obstacles/{line[2]}", $"Obstacle/{line[2]}"),
            [line, .. line.Block]));
        Grounds = entries["ground"].SelectMany(line => line.Block.Prepend(line.WithoutFirstWord().WithoutFirstWord()).SelectMany(row => row.Words)
            .Select(name => (Name: name, Ground: line[1]))).ToDictionary(entry => entry.Name, entry => entry.Ground);
        (Faces, Leaves) = (Numbers("face"), Numbers("leaves"));
        (KeepsClear, Bulky) = (Names("clear"), Names("bulky"));
        var hero = entries["hero"].Single();
        (TopSpeed, JumpSeconds, JumpHeight) = (hero.Setting("topSpeed", 0f), hero.Setting("jump", 0f), hero.Setting("height", 0f));
        (RollSeconds, SwerveSeconds) = (hero.Setting("roll", 0f), hero.Setting("swerve", 0f));
    }

    public static string Folder => Path.GetFullPath(Path.Combine(Content.Folder, "..", "art", "road"));

    public Dictionary<string, ObstacleKind> Obstacles { get; }

    /// <summary>For some scenery where it may stand: wet, dry, on an edge, or soft as a cloud.</summary>
    public Dictionary<string, string> Grounds { get; }

    /// <summary>How high some scenery has its face.</summary>
    public Dictionary<string, float> Faces { get; }

    /// <summary>How far some scenery backs away when a runner comes, at size 1.</summary>
    public Dictionary<string, float> Leaves { get; }

    /// <summary>Scenery that touches nothing up in the air.</summary>
    public HashSet<string> KeepsClear { get; }

    /// <summary>Scenery that is smaller in the front row.</summary>
    public HashSet<string> Bulky { get; }

    public float TopSpeed { get; }

    public float JumpSeconds { get; }

    public float JumpHeight { get; }

    public float RollSeconds { get; }

    public float SwerveSeconds { get; }

    public float Gravity => 8 * JumpHeight / (JumpSeconds * JumpSeconds);

    /// <summary>The entries of one sort, such as "pattern", by their names.</summary>
    public Dictionary<string, PlanLine> All(string sort) => entries[sort].ToDictionary(line => line[1]);

    /// <summary>How pickups arrive that a line lets "arrive": they fall, are thrown, come one by one.</summary>
    public IEnumerable<PlanLine> Arrival(PlanLine line) =>
        line.Setting("arrive") is { } name ? [line.Find(All("arrival"), name)] : [];

    public ObstacleKind? Obstacle(int id) => Obstacles.Values.FirstOrDefault(kind => kind.Id == id);

    public Vector3 SizeOfScenery(PlanLine line, string name) => SizeOf(line, $"Models/Scenery/{name}", $"Build/{name}");

    private Dictionary<string, float> Numbers(string sort) =>
        entries[sort].SelectMany(static line => line.Words.Skip(2).Select(name => (Name: name, Number: line.Number(1))))
            .ToDictionary(static entry => entry.Name, static entry => entry.Number);

    private HashSet<string> Names(string sort) => [.. entries[sort].SelectMany(static line => line.Words.Skip(1))];

    private Vector3 SizeOf(PlanLine line, string model, string? template = null)
    {
        if (!sizes.TryGetValue(model, out var size))
        {
            var sample = Model.Create(model) ?? (template is null ? null : Template.Load(template)?.Copy())
                ?? throw line.Mistake($"there is no {template ?? model}");
            size = sample.GetAllInChildren<MeshRenderer>(true)
                .Aggregate(Bounds.Empty, (sum, part) => sum.Including(part.Bounds)).Size;
            sample.DestroyNow();
        }

        return sizes[model] = size;
    }
}
