namespace Tumbleway.RoadPlans;

/// <summary>The plan of one road piece: its road, its scenery and an obstacle plan for each difficulty.</summary>
public sealed class Piece
{
    public const float UsualLength = 360;

    private readonly ILookup<string, PlanLine> sections;
    private readonly PlanLine head;
    private readonly Kit kit;

    public Piece(string file, string text, Kit kit)
    {
        var lines = PlanLine.Parse(text, File = file);
        this.kit = kit;
        sections = lines.ToLookup(line => line[0]);
        head = lines is [{ Words: ["piece", ..] } first, ..] ? first.Allowing("scene", "cast", "length", "treasures")
            : throw new PlanMistake($"{file}: the first line must be 'piece NUMBER'");
        if (lines.Find(line => line[0] is not ("piece" or "road" or "scenery" or "obstacles")) is { } odd)
        {
            throw odd.Mistake($"'{odd[0]}' is none of road, scenery, obstacles");
        }
    }

    public string File { get; }

    public int Number => (int)head.Number(1);

    public string Name => $"Road_{head.Setting("scene", 1)}_{Number}";

    public float Length => head.Setting("length", UsualLength);

    private bool HasTreasures => Length == UsualLength && head.Setting("treasures", true);

    public static IEnumerable<Piece> ReadAll(Kit kit) =>
        Directory.GetFiles(Path.Combine(Kit.Folder, "pieces"), "*.txt", SearchOption.AllDirectories).Order()
            .Select(file => new Piece(Path.GetFileName(file), System.IO.File.ReadAllText(file), kit));

    /// <summary>The number, from 1, of the obstacle plan with that difficulty; 0 if the piece has none.</summary>
    public int PlanNumber(string difficulty) => sections["obstacles"].ToList().FindIndex(section => section[1] == difficulty) + 1;

    /// <summary>The same plan always gives the same segment.</summary>
    /// <param name="isForLevel">Then it has no letters and chests.</param>
    public SegmentSequence Build(bool isForLevel = false)
    {
        var stretches = Stretch.ReadAll(Block("road"), kit);
        if (stretches.Count == 0)
        {
            throw head.Mistake("the piece has no road");
        }

        var segment = new SegmentSequence { chunks = [[.. stretches.Select(stretch => stretch.Chunk)]], isForceVerticalY = true };
        var line = new CentreLine(segment);
        PlanLine?[] variants = [null, .. kit.All("variant").Values];
        var planners = variants.Select(variant => new SceneryPlanner(kit, line, stretches, new Random(Number), variant));
        segment.builds = [.. planners.Select(planner => planner.Plan(Block("scenery")))];
        segment.obstacles =
        [
            .. sections["obstacles"].Select((section, index) =>
            {
                var cast = section.Find(kit.All("cast"), section.Setting("cast") ?? head.Setting("cast", "town"));
                return new ObstaclePlanner(kit, line, section, cast, new Random(Number * 10 + index)).Plan();
            }),
        ];
        if (HasTreasures && !isForLevel)
        {
            TreasurePlanner.Lay(kit, segment, Number);
        }
        return segment;
    }

    private List<PlanLine> Block(string section) => [.. sections[section].SelectMany(line => line.Block)];
}
