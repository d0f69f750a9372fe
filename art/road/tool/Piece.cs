namespace Tumbleway.RoadPlans;

/// <summary>The plan of one road piece: its road, its scenery and an obstacle plan for each difficulty.</summary>
public sealed class Piece
{
    public const float UsualLength = 360;

    /// <summary>How the names of all gates to other places begin.</summary>
    private const string TimeGate = "TimeGate";

    /// <summary>The sections that lay a way through the piece; lines for a branch begin with its name.</summary>
    public static readonly string[] WayNames = ["road", "branch", "branch2"];

    /// <summary>What a change of lane does where ways lie side by side.</summary>
    private static readonly Dictionary<string, PipeRoadType> LaneChanges = new()
    {
        ["free"] = PipeRoadType.无,
        ["over"] = PipeRoadType.变道换路径,
        ["never"] = PipeRoadType.禁止变道,
    };

    private readonly ILookup<string, PlanLine> sections;
    private readonly PlanLine head;
    private readonly Kit kit;

    public Piece(string file, string text, Kit kit)
    {
        var lines = PlanLine.Parse(text, File = file);
        this.kit = kit;
        sections = lines.ToLookup(line => line[0]);
        head = lines is [{ Words: ["piece", ..] } first, ..] ? first.Allowing("scene", "cast", "length", "treasures", "quarters", "change", "keep")
            : throw new PlanMistake($"{file}: the first line must be 'piece NUMBER'");
        if (lines.Find(line => line[0] is not ("piece" or "scenery" or "look" or "obstacles") && !WayNames.Contains(line[0])) is { } odd)
        {
            throw odd.Mistake($"'{odd[0]}' is none of {string.Join(", ", WayNames)}, scenery, look, obstacles");
        }
    }

    public string File { get; }

    public int Number => (int)head.Number(1);

    public string Name => $"Road_{head.Setting("scene", 1)}_{Number}";

    public float Length => head.Setting("length", UsualLength);

    /// <summary>In pipes the hero has another speed.</summary>
    public bool HasPipes =>
        Stretch.ReadAll(Block("road"), kit).Exists(stretch => stretch.Chunk.trackMeshGenerator is TrackMeshGeneratorDefault3D);

    /// <summary>It leads to other places.</summary>
    public bool HasTimeGate => Block("scenery").Exists(line => line[1].StartsWith(TimeGate));

    /// <summary>How the piece looks in each of its scenery plans.</summary>
    private Face[] Faces =>
    [
        new(null, QuarterOf(null)), .. kit.All("variant").Values.Select(variant => new Face(variant, QuarterOf(variant))),
        .. sections["look"].Select(FaceOf),
    ];

    private bool HasTreasures => Length == UsualLength && head.Setting("treasures", true);

    public static IEnumerable<Piece> ReadAll(Kit kit) =>
        Directory.GetFiles(Path.Combine(Kit.Folder, "pieces"), "*.txt", SearchOption.AllDirectories).Order()
            .Select(file => new Piece(Path.GetFileName(file), System.IO.File.ReadAllText(file), kit));

    /// <summary>The number, from 1, of the obstacle plan with that difficulty; 0 if the piece has none.</summary>
    public int PlanNumber(string difficulty) => sections["obstacles"].ToList().FindIndex(section => section[1] == difficulty) + 1;

    public string DifficultyOf(int obstaclePlan) => sections["obstacles"].ElementAt(obstaclePlan - 1)[1];

    /// <summary>What kind of street one sees so many metres along: the surface, and what lines it on the left and on the right.</summary>
    /// <param name="sceneryPlan">From 1.</param>
    public string KindOfStreetAt(float along, int sceneryPlan)
    {
        var (stretches, face) = (Stretch.ReadAll(Block(WayNames[0]), kit), Faces[sceneryPlan - 1]);
        var here = stretches.FindLast(stretch => stretch.Start <= along) ?? stretches[0];
        return string.Join(' ', new[] { here.Floor, Lining("left"), Lining("right") }.Distinct());

        string Lining(string side) =>
            face.Varied((here.Line.Setting(side) ?? here.Line.Setting("sides") ?? "nothing").Split('+')[0]).Split('+')[0];
    }

    /// <summary>The same plan always gives the same segment.</summary>
    /// <param name="isForLevel">Then it has no letters and chests.</param>
    /// <param name="additions">Lines that a level adds to each obstacle plan.</param>
    public SegmentSequence Build(bool isForLevel = false, List<PlanLine>? additions = null)
    {
        additions ??= [];
        var stretches = WayNames.ToDictionary(way => way, way => Stretch.ReadAll(Block(way), kit));
        if (stretches[WayNames[0]].Count == 0)
        {
            throw head.Mistake("the piece has no road");
        }

        string[] names = [.. WayNames.Where(way => stretches[way].Count > 0)];
        var segment = new SegmentSequence
        {
            chunks = [.. names.Select(way => stretches[way].Select(stretch => stretch.Chunk).ToArray())],
            isForceVerticalY = !stretches.Values.Any(way => way.Exists(stretch => stretch.TurnsOver)),
            pipeType = head.Find(LaneChanges, head.Setting("change", "free")),
            keepPathID = head.Setting("keep", false),
            defaultPathIDChanged = head.Setting("keep", false),
        };
        Way[] ways = [.. names.Select((name, index) => new Way(name, stretches[name], new CentreLine(segment, index)))];
        List<PlanLine> landmarks = [.. Block("scenery"), .. Features.SceneryIn(kit, [.. Block("obstacles"), .. additions])];
        List<PlanLine> things = [.. Features.Unfold(kit, [.. Block("obstacles"), .. additions])];
        segment.obstacles =
        [
            .. sections["obstacles"].Select((section, index) =>
            {
                var cast = section.Find(kit.All("cast"), section.Setting("cast") ?? head.Setting("cast", "town"));

                // Levels ease their pieces themselves.
                List<PlanLine> content = [.. section.Block.Where(line => !isForLevel || line[0] != ThingPlanner.EaseWord), .. additions];
                return RecordFields.Joined(ways.Select((way, number) =>
                    new ObstaclePlanner(kit, way, section, cast, new Random(Number * 10 + index + number * 5), content, isForLevel).Plan()));
            }),
        ];
        segment.builds = [.. Faces.Select(face => RecordFields.Joined(ways.Select(way =>
        {
            var planner = new SceneryPlanner(kit, way, new Random(Number), face);
            var scenery = planner.Plan(way.Own(landmarks), ThingPlanner.Specials(things),
                Footprint.Beside(kit, way.Line, segment.obstacles), Lures.FlightsOn(way.Line, segment.obstacles));

            // A level lies in one country only.
            (isForLevel ? [] : planner.Misplaced).ToList().ForEach(Log.Warning);
            return scenery;
        })))];
        if (HasTreasures && !isForLevel)
        {
            TreasurePlanner.Lay(kit, segment, Number);
        }
        return segment;
    }

    /// <summary>The pieces lie in the quarters of a country by turns, so that neighbours seldom look alike.</summary>
    private PlanLine? QuarterOf(PlanLine? variant)
    {
        if (!head.Setting("quarters", true))
        {
            return null;
        }
        PlanLine?[] quarters = [null, .. kit.All("quarter").Values.Where(quarter => quarter.Setting("of") == variant?[1])];
        return quarters[Number % quarters.Length];
    }

    /// <summary>A look has swaps of its own, or names a quarter in which the piece can lie, too.</summary>
    private Face FaceOf(PlanLine look)
    {
        if (look.Words is not [_, var name])
        {
            return new(look, null);
        }
        var quarter = look.Find(kit.All("quarter"), name);
        return new(quarter.Setting("of") is { } variant ? quarter.Find(kit.All("variant"), variant) : null, quarter);
    }

    private List<PlanLine> Block(string section) => [.. sections[section].SelectMany(line => line.Block)];
}
