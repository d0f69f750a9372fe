using System.Xml.Linq;

namespace Tumbleway.RoadPlans;

/// <summary>A line of levels.txt, and all that is made from it.</summary>
public sealed class Level
{
    private const int QuietPiece = 41;

    // Each is another kind of street, so that no two levels that follow one another begin alike.
    private const int FirstLeadInPiece = 44;
    private const int LastLeadInPiece = 48;

    /// <summary>A retreat leads back to its end, so that every level but a duel has one.</summary>
    private const int RunUpPiece = 43;
    private const int LevelsOfACountry = 8;

    /// <summary>Where that is so, the first piece begins so far before the hero, and the arch of the first street stands behind the camera.</summary>
    private const int FirstMetres = 8;

    /// <summary>The word before the pieces of a stretch that the level can send its runners to.</summary>
    private const string Loop = "loop";

    /// <summary>There is one on each map but the first.</summary>
    private const int FirstDuel = 503;

    private const int PickupsOnAPiece = 12;
    private const int OthersOnAPiece = 4;

    /// <summary>A single pad saves a runner little.</summary>
    private const int PadsOnAPiece = 9;

    /// <summary>A piece that a level has for itself is numbered by the level and by its place there.</summary>
    private const int FirstOwnPiece = 1000;
    private const int OwnPiecesOfALevel = 10;

    // Their indexes among the level's pieces.
    private const int LeadIn = -1;
    private const int Opening = 8;

    private const float FasterInPipes = 6;

    /// <summary>From the hero's first step to the first piece, and from the last to the line.</summary>
    private const int LeadMetres = 260;

    // Views in CameraAdjust: of one who is chased, and of one who slashes.
    private const int ViewBack = 4;
    private const int ViewOfToys = 5;

    /// <summary>How long toys wait for the hero's slash, by map, as a share of what they do in the first country.</summary>
    private static readonly float[] ToyPatience = [1, 0.9f, 0.84f, 0.76f, 0.7f, 0.66f];

    /// <summary>The power-ups whose time counts.</summary>
    private static readonly int[] CountedPowerUps = [1, 5];

    private readonly Kit kit;
    private readonly PlanLine line;
    private readonly (Piece Piece, int Plan)[] pieces;

    /// <summary>Where the stretches behind such a word begin, by the pieces' indices.</summary>
    private readonly List<int> loops;

    /// <summary>What leads into the level, if the level brings something of its own for it.</summary>
    private readonly Piece? leadIn;

    /// <summary>What comes before a level that begins with a flight.</summary>
    private readonly Piece? opening;
    private readonly MapLibCountry country;
    private readonly int scenery;

    public Level(PlanLine line, Kit kit, IReadOnlyDictionary<string, Piece> known, MapLibCountry[] countries)
    {
        (this.kit, this.line) = (kit, line.Allowing("speed", "expert", "third", "opening", "arrive", "tough", "sturdy", "patience", "quick"));
        Id = (int)line.Number(1);
        Type = line.Find(Enum.GetValues<LevelType>().ToDictionary(type => $"{type}"), line[2]);
        pieces =
        [
            .. line.Words.Skip(3).Where(word => word.Contains(':')).Select(word => word.Split(':')).Select(halves =>
            {
                var piece = line.Find(known, halves[0]);
                return piece.PlanNumber(halves[1]) is > 0 and var plan ? (piece, plan)
                    : throw line.Mistake($"piece {piece.Number} has no plan '{halves[1]}'");
            }),
        ];
        var words = line.Words.Skip(3).Where(word => word == Loop || word.Contains(':')).ToList();
        loops = [.. words.Index().Where(word => word.Item == Loop).Select((word, before) => word.Index - before)];
        if (pieces.Length == 0 || pieces.DistinctBy(entry => entry.Piece).Count() < pieces.Length)
        {
            throw line.Mistake("a level needs pieces, and none of them twice");
        }
        opening = line.Setting("opening", 0) is > 0 and var square ? known[$"{square}"] : null;
        leadIn = line.Block.Find(addition => addition.Number(0) is >= FirstLeadInPiece and <= LastLeadInPiece) is { } own ? known[own[0]] : null;
        if (line.Block.Find(addition => addition.Number(0) is var number
            && number != leadIn?.Number && pieces.All(entry => entry.Piece.Number != number)) is { } stray)
        {
            throw stray.Mistake("the level has no such piece");
        }

        int map = Type == LevelType.TurnBased ? Id - FirstDuel + 1 : GameHelper.isSpecialLevel(Id) ? 0 : (Id - 1) / LevelsOfACountry;
        country = countries[map % countries.Length];
        scenery = country.sceneBuildIDsArr[0].Plans[0];
    }

    public int Id { get; }

    public LevelType Type { get; }

    public string Name => $"Level{Id}";

    /// <summary>What the pieces are called that only this level has.</summary>
    public IEnumerable<string> OwnNames => pieces.Index().Where(entry => IsOwn(entry.Item.Piece)).Select(entry => OwnName(entry.Index))
        .Concat(leadIn is null ? [] : [OwnName(LeadIn)]).Concat(opening is null ? [] : [OwnName(Opening)]);

    public bool Uses(Piece piece) => piece.Number is GameOver.FinishPiece or GameOver.NearFinishPiece or QuietPiece or RunUpPiece
        || piece.Number == leadIn?.Number || piece.Number == opening?.Number || pieces.Any(entry => entry.Piece.Number == piece.Number);

    public bool HasTimeGate => pieces.Any(entry => entry.Piece.HasTimeGate);

    internal int ObstacleToHit => Type == LevelType.GetObstacle ? TargetId : 0;

    internal string Target => line.Words.ElementAtOrDefault(3) is { } word && !word.Contains(':') ? word : "";

    /// <summary>What it asks for must be laid on each of its pieces.</summary>
    private bool LaysGoals => Type is LevelType.GetProp or LevelType.Enemy || Target != "";

    private bool HasToys => Type is LevelType.Enemy or LevelType.RunAfter;

    /// <summary>From 0.</summary>
    private int Map => Math.Min((Id - 1) / LevelsOfACountry, ToyPatience.Length - 1);

    private bool IsFight => Type is LevelType.Boss or LevelType.BossWar or LevelType.Enemy or LevelType.RunAfter;

    /// <summary>Somebody waits for the hero just ahead.</summary>
    private bool MeetsAtOnce => IsFight || Type == LevelType.TurnBased || GameHelper.isSpecialLevel(Id);

    /// <summary>Who chases the hero comes along to the line. Where one runs, there is a last spurt.</summary>
    private int FinishPlan => Type == LevelType.BuffPropMatch || (IsFight && Type != LevelType.RunAfter) ? 1 : 2;

    private int TargetId => Type switch
    {
        LevelType.GetPickup => (int)line.Find(Enum.GetValues<PickupId>().ToDictionary(pickup => $"{pickup}"), Target),
        LevelType.GetObstacle or LevelType.RunDistance => line.Find(kit.Obstacles, Target).Id,
        LevelType.Enemy when Target != "" => ToyId(Target),
        _ => 0,
    };

    private Vector2 Speeds => line.Setting("speed", Vector2.Zero) is { X: > 0 } speeds ? speeds : throw line.Mistake("speed is missing");

    /// <summary>The level's own pieces: those of the road with its one scenery and with what the level asks for.</summary>
    public IReadOnlyList<OwnPiece> OwnPieces => field ??=
    [
        .. pieces.Index().Where(entry => IsOwn(entry.Item.Piece)).Select(entry => Adapt(entry.Item, entry.Index)),
        .. leadIn is null ? Array.Empty<OwnPiece>() : [new(OwnName(LeadIn), SegmentOf(leadIn, leadIn.PlanNumber("easy")), 0)],
        .. opening is null ? Array.Empty<OwnPiece>() : [Adapt((opening, opening.PlanNumber("easy")), Opening)],
    ];

    /// <summary>What the streamer lays: a back marker, a run-up, the pieces, the finish, and what one sees behind it.</summary>
    public XElement Road()
    {
        // What leaves an opening's piece by air comes down where the next list begins.
        List<Entry> way = [.. RunUp(hasOpening: opening is not null), .. Stretches(), .. Finish()];
        List<XElement> lists = [];
        if (opening is not null)
        {
            XElement[] before = leadIn is null ? [] : [Decorated(OwnNumber(LeadIn))];
            lists.Add(List([Marker(SpecialKind.Back).Content, .. before, Decorated(OwnNumber(Opening))]));
        }
        else
        {
            way.Insert(0, Marker(SpecialKind.Back));
        }
        lists.Add(List(way.Select(entry => entry.Content)));
        lists[^1].SetAttributeValue("useBuildStyle", "true");

        return new("Object", new XElement("MapRandom",
            MeetsAtOnce || leadIn is not null ? new XAttribute("firstMetres", FirstMetres) : null,
            new XElement("mapContentArrList", lists),
            new XElement("sceneBuildIDsCountryArr", new XElement("country",
                new XAttribute("countryName", country.countryName), new XAttribute("skyboxName", country.skyboxName),
                new XElement("sceneBuildIDsArr", new XElement("style",
                    new XAttribute("maps", string.Join(',', way.Select(entry => entry.Scenery)))))))), Racers());

        static XElement List(IEnumerable<XElement> contents) => new("list", new XElement("mapContents", contents));

        XElement Decorated(int map) => new("entry", new XAttribute("mapID", map), new XAttribute("obstacleID", 1),
            new XAttribute("decorationID", 1), new XAttribute("speed", Speeds.X));
    }

    /// <summary>
    /// A duel begins at once: nothing else happens until the first opponent is reached. Before other fights the run-up is short, but
    /// for a chase: its first toys come on it, once the goal has been told.
    /// </summary>
    private Entry[] RunUp(bool hasOpening) => Type == LevelType.TurnBased ? []
        : leadIn is not null && !hasOpening ? [EntryOf(OwnNumber(LeadIn), 1, 1, Speeds.X)]
        : MeetsAtOnce && Type != LevelType.RunAfter ? [EntryOf(RunUpPiece, 0, scenery, Speeds.X)]
        : [EntryOf(QuietPiece, Type == LevelType.RunAfter ? 2 : 1, scenery, Speeds.X)];

    private IEnumerable<Entry> Stretches()
    {
        if (Type == LevelType.BossWar)
        {
            // The piece that follows comes again and again until the boss is beaten.
            yield return Marker(SpecialKind.Boss, count: 1);
        }
        foreach (var (index, (piece, plan)) in pieces.Index())
        {
            if (loops.IndexOf(index) is >= 0 and var loop)
            {
                // It reaches to the next one's beginning. The streamer leaves it out until the level asks for it.
                int end = loop + 1 < loops.Count ? loops[loop + 1] : pieces.Length;
                yield return Marker(SpecialKind.LoopFirstTime + loop, end - index);
            }
            yield return IsOwn(piece) ? EntryOf(OwnNumber(index), 1, 1, SpeedOf(index)) : EntryOf(piece.Number, plan, scenery, SpeedOf(index));
        }
    }

    private Entry[] Finish() => GameHelper.isSpecialLevel(Id) ? [] :
    [
        EntryOf(IsFight ? GameOver.NearFinishPiece : GameOver.FinishPiece, FinishPlan, scenery, Speeds.Y),
        EntryOf(QuietPiece, 0, scenery, Speeds.Y),
        EntryOf(QuietPiece, 0, scenery, Speeds.Y),
    ];

    private Entry EntryOf(int map, int plan, int scenery, float speed) => new(scenery, new("entry",
        new XAttribute("mapID", map), new XAttribute("obstacleID", plan), new XAttribute("speed", speed),
        HasPipes(map) ? new XAttribute("pipeSpeed", speed + FasterInPipes) : null));

    private Entry Marker(SpecialKind kind, int count = 0) => new(scenery, new("entry",
        new XAttribute("type", MapType.特殊), new XAttribute("mapID", (int)kind), count > 0 ? new XAttribute("speed", count) : null));

    /// <summary>In a race any other hero may run.</summary>
    private IEnumerable<XElement> Racers() => Type == LevelType.BuffPropMatch
        ? Enumerable.Range(1, NPCManager.Models).Select(hero =>
            new XElement("Object", new XAttribute("name", $"Racer{hero}"), new XElement("NpcLevelInfo", new XAttribute("hero", hero))))
        : [];

    public ModelLevelMessage Row()
    {
        float way = pieces.Sum(entry => entry.Piece.Length);
        int[] stars = StarConditions.Of(Type, line.Setting("expert", 0), OwnPieces.Sum(piece => piece.Goals));
        stars[^1] = line.Setting("third", stars[^1]);
        return new()
        {
            levelID = Id,
            levelType = (int)Type,
            levelTargetID = TargetId,
            completeCircle = Type == LevelType.BossWar ? 1 : 0,
            cameraID = Type switch { LevelType.RunAfter => ViewBack, LevelType.Enemy or LevelType.Boss or LevelType.TurnBased => ViewOfToys, _ => 1 },
            Star_Condition_Str = string.Join('#', stars),
            limitTime = Type == LevelType.RunDistance ? stars[0] : 0,
            minNumber = Type is LevelType.RunDistance or LevelType.BuffPropMatch ? (int)way + LeadMetres : 0,
        };
    }

    /// <summary>The lines under the level's own add things to its pieces: "9 feature 200 SlidingCrates" to piece 9.</summary>
    private IEnumerable<PlanLine> AdditionsTo(Piece piece) => line.Block
        .Where(addition => addition.Number(0) == piece.Number).Select(addition => addition.WithoutFirstWord());

    private bool IsOwn(Piece piece) => LaysGoals || AdditionsTo(piece).Any() || (HasToys && Map > 0);

    private OwnPiece Adapt((Piece Piece, int Plan) entry, int index)
    {
        var segment = SegmentOf(entry.Piece, entry.Plan);
        var goals = new GoalPlanner(kit, segment, segment.obstacles![0]);
        var toys = new LevelToys(segment.obstacles![0]);
        var sturdy = line.Setting("sturdy", "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        toys.Toughen(oneOf: line.Setting("tough", 0), [.. sturdy.Select(ToyId)]);
        if (HasToys)
        {
            // Chasers come in sight long before they strike, so they must be quicker about it.
            float patience = Type == LevelType.RunAfter ? MathF.Pow(ToyPatience[Map], 3) : line.Setting("patience", ToyPatience[Map]);
            toys.Hurry(patience, line.Setting("quick", 1f));
        }
        int laid = Type switch
        {
            LevelType.GetPickup => goals.LayPickups((PickupId)TargetId, PickupsOnAPiece, kit.Arrival(line)),
            LevelType.GetProp => goals.LayPowerUps(CountedPowerUps, OthersOnAPiece),
            LevelType.Enemy => toys.Count(Target == "" ? null : TargetId),
            _ when Target == "" => 0,
            _ => goals.LayObstacles(
                line.Find(kit.Obstacles, Target), Type == LevelType.RunDistance ? PadsOnAPiece : OthersOnAPiece),
        };
        return new(OwnName(index), segment, laid);
    }

    private int ToyId(string name) => line.Find(kit.All("toy"), name).IdIn(SpawnType.小怪, 2);

    private SegmentSequence SegmentOf(Piece piece, int plan)
    {
        var segment = piece.Build(isForLevel: true, [.. AdditionsTo(piece)]);
        (segment.obstacles, segment.builds) = ([segment.obstacles![plan - 1]], [segment.builds![scenery - 1]]);
        return segment;
    }

    private bool HasPipes(int map) =>
        pieces.Index().Any(entry => (IsOwn(entry.Item.Piece) ? OwnNumber(entry.Index) : entry.Item.Piece.Number) == map && entry.Item.Piece.HasPipes);

    private string OwnName(int index) => $"Road_1_{OwnNumber(index)}";

    private int OwnNumber(int index) => FirstOwnPiece + Id * OwnPiecesOfALevel + index + 1;

    private float SpeedOf(int index) => pieces.Length == 1 ? Speeds.X
        : MathF.Round(float.Lerp(Speeds.X, Speeds.Y, index / (pieces.Length - 1f)), 1);

    /// <summary>A piece or a marker in the level's sequence.</summary>
    private sealed record Entry(int Scenery, XElement Content);

    /// <param name="Goals">How many things that the level asks for lie on it.</param>
    public sealed record OwnPiece(string Name, SegmentSequence Segment, int Goals);
}
