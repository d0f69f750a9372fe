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
        if (lines.Find(line => line[0] is not ("piece" or "road" or "branch" or "scenery" or "obstacles")) is { } odd)
        {
            throw odd.Mistake($"'{odd[0]}' is none of road, branch, scenery, obstacles");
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

        var branch = Stretch.ReadAll(Block("branch"), kit);
        var segment = new SegmentSequence
        {
            chunks = [.. new[] { stretches, branch }.Where(track => track.Count > 0).Select(track => track.Select(stretch => stretch.Chunk).ToArray())],
            isForceVerticalY = !stretches.Exists(stretch => stretch.Chunk.useSpline),
        };
        var line = new CentreLine(segment);
        var branchLine = branch.Count > 0 ? new CentreLine(segment, 1) : null;
        PlanLine?[] variants = [null, .. kit.All("variant").Values];
        var planners = variants.Select(variant => new SceneryPlanner(kit, line, stretches, new Random(Number), variant));
        segment.builds = [.. planners.Select(planner => planner.Plan(Block("scenery")))];
        if (branchLine is not null)
        {
            foreach (var (index, variant) in variants.Index())
            {
                var more = new SceneryPlanner(kit, branchLine, branch, new Random(Number), variant).Plan([]);
                segment.builds[index].buildList = [.. segment.builds[index].buildList!, .. more.buildList!];
            }
        }
        segment.obstacles =
        [
            .. sections["obstacles"].Select((section, index) =>
            {
                var cast = section.Find(kit.All("cast"), section.Setting("cast") ?? head.Setting("cast", "town"));
                var plan = new ObstaclePlanner(kit, line, section, cast, new Random(Number * 10 + index)).Plan();
                if (branchLine is not null)
                {
                    var more = new ObstaclePlanner(kit, branchLine, section, cast, new Random(Number * 10 + index + 5), isBranch: true).Plan();
                    plan.obstacleInfoList = [.. plan.obstacleInfoList!, .. more.obstacleInfoList!];
                    plan.pickupGroups = [.. plan.pickupGroups!, .. more.pickupGroups!];
                    plan.propsRandom = [.. plan.propsRandom!, .. more.propsRandom!];
                }
                return plan;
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
