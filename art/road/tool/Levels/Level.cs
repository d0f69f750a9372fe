using System.Xml.Linq;

namespace Tumbleway.RoadPlans;

/// <summary>A line of levels.txt, and all that is made from it.</summary>
public sealed class Level
{
    private const int QuietPiece = 41;
    private const int LeadInPiece = 44;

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

    /// <summary>Its index among the level's pieces.</summary>
    private const int LeadIn = -1;

    // Seconds that a plain run and an expert's may be late for the first and the third star. The second asks for a run that is earlier by
    // that much, but never for as much as the third.
    private const int Patience = 10;
    private const int Haste = 2;

    // Views in CameraAdjust: of one who is chased, and of one who slashes.
    private const int ViewBack = 4;
    private const int ViewOfToys = 5;

    /// <summary>Two plain slashes, which deal a little more than a hundred each.</summary>
    private const int ToughPoints = 200;

    /// <summary>How long toys wait for the hero's slash, by map, as a share of what they do in the first country.</summary>
    private static readonly float[] ToyPatience = [1, 0.9f, 0.84f, 0.76f, 0.7f, 0.66f];

    private static readonly float[] Shares = [0.4f, 0.65f, 0.85f];

    /// <summary>The power-ups whose time counts.</summary>
    private static readonly int[] CountedPowerUps = [1, 5];

    private readonly Kit kit;
    private readonly PlanLine line;
    private readonly (Piece Piece, int Plan)[] pieces;
    private readonly IReadOnlyList<int> loops;

    /// <summary>What leads into the level, if the level brings something of its own for it.</summary>
    private readonly Piece? leadIn;
    private readonly MapLibCountry country;
    private readonly int scenery;

    public Level(PlanLine line, Kit kit, IReadOnlyDictionary<string, Piece> known, MapLibCountry[] countries)
    {
        (this.kit, this.line) = (kit, line.Allowing("speed", "expert", "opening", "arrive", "tough", "sturdy", "patience", "quick"));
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
        leadIn = line.Block.Exists(addition => addition.Number(0) == LeadInPiece) ? known[$"{LeadInPiece}"] : null;
        if (line.Block.Find(addition => addition.Number(0) != LeadInPiece && pieces.All(entry => entry.Piece.Number != addition.Number(0))) is { } stray)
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
        .Concat(leadIn is null ? [] : [OwnName(LeadIn)]);

    public bool Uses(Piece piece) =>
        piece.Number is GameOver.FinishPiece or GameOver.NearFinishPiece or QuietPiece or RunUpPiece || piece.Number == leadIn?.Number || pieces.Any(entry => entry.Piece.Number == piece.Number);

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
        LevelType.Enemy when Target != "" => line.Find(kit.All("toy"), Target).IdIn(SpawnType.小怪, 2),
        _ => 0,
    };

    private Vector2 Speeds => line.Setting("speed", Vector2.Zero) is { X: > 0 } speeds ? speeds : throw line.Mistake("speed is missing");

    /// <summary>The level's own pieces: those of the road with its one scenery and with what the level asks for.</summary>
    public IReadOnlyList<OwnPiece> OwnPieces => field ??=
    [
        .. pieces.Index().Where(entry => IsOwn(entry.Item.Piece)).Select(entry => Adapt(entry.Item, entry.Index)),
        .. leadIn is null ? Array.Empty<OwnPiece>() : [new(OwnName(LeadIn), SegmentOf(leadIn, leadIn.PlanNumber("easy")), 0)],
    ];

    /// <summary>The sequence: a back marker with a short run-up, the pieces, the finish, and what one sees behind it.</summary>
    public XElement Road()
    {
        var (first, last) = (Speeds.X, Speeds.Y);
        int opening = line.Setting("opening", 0);

        // A duel begins at once: nothing else happens until the first opponent is reached. Before other fights the run-up is short.
        List<(int Map, int Plan, int Scenery, float Speed)> entries = Type == LevelType.TurnBased ? []
            : leadIn is not null && opening == 0 ? [(OwnNumber(LeadIn), 1, 1, first)]
            : [(MeetsAtOnce ? RunUpPiece : QuietPiece, Type == LevelType.RunAfter || !MeetsAtOnce ? 1 : 0, scenery, first)];
        entries.AddRange(pieces.Select((entry, index) => IsOwn(entry.Piece)
            ? (OwnNumber(index), 1, 1, SpeedOf(index))
            : (entry.Piece.Number, entry.Plan, scenery, SpeedOf(index))));
        if (!GameHelper.isSpecialLevel(Id))
        {
            int finish = IsFight ? GameOver.NearFinishPiece : GameOver.FinishPiece;
            entries.AddRange([(finish, FinishPlan, scenery, last), (QuietPiece, 0, scenery, last), (QuietPiece, 0, scenery, last)]);
        }

        List<XElement> contents = [.. entries.Select(entry => new XElement("entry", new XAttribute("mapID", entry.Map),
            new XAttribute("obstacleID", entry.Plan), new XAttribute("speed", entry.Speed),
            HasPipes(entry.Map) ? new XAttribute("pipeSpeed", entry.Speed + FasterInPipes) : null))];
        for (int loop = loops.Count - 1; loop >= 0; loop--)
        {
            // Each reaches to the next one's beginning. The streamer leaves it out until the level asks for it.
            int end = loop + 1 < loops.Count ? loops[loop + 1] : pieces.Length;
            contents.Insert(loops[loop] + 1, Marker(SpecialKind.LoopFirstTime + loop, end - loops[loop]));
            entries.Insert(loops[loop] + 1, entries[0]);
        }
        if (Type == LevelType.BossWar)
        {
            // The piece that follows comes again and again until the boss is beaten.
            contents.Insert(1, Marker(SpecialKind.Boss, 1));
            entries.Add(entries[^1]);
        }

        // What leaves the opening's piece by air comes down where the next list begins.
        XElement[] lists = opening == 0 ? [List(true, [Marker(SpecialKind.Back), .. contents])] :
        [
            List(false, [Marker(SpecialKind.Back), .. leadIn is null ? [] : new[] { Before(OwnNumber(LeadIn), 1) }, Before(opening, scenery)]),
            List(true, contents),
        ];
        XElement Before(int map, int decoration) => new("entry", new XAttribute("mapID", map), new XAttribute("obstacleID", 1),
            new XAttribute("decorationID", decoration), new XAttribute("speed", first));
        var styles = entries.Select(entry => entry.Scenery);
        styles = opening == 0 ? styles.Prepend(scenery) : styles;

        return new("Object", new XElement("MapRandom",
            MeetsAtOnce || leadIn is not null ? new XAttribute("firstMetres", FirstMetres) : null,
            new XElement("mapContentArrList", lists),
            new XElement("sceneBuildIDsCountryArr", new XElement("country",
                new XAttribute("countryName", country.countryName), new XAttribute("skyboxName", country.skyboxName),
                new XElement("sceneBuildIDsArr", new XElement("style",
                    new XAttribute("maps", string.Join(',', styles))))))), Racers());
    }

    private static XElement List(bool usesStyle, List<XElement> contents) =>
        new("list", usesStyle ? new XAttribute("useBuildStyle", "true") : null, new XElement("mapContents", contents));

    /// <summary>In a race any other hero may run.</summary>
    private IEnumerable<XElement> Racers() => Type == LevelType.BuffPropMatch
        ? Enumerable.Range(1, NPCManager.Models).Select(hero =>
            new XElement("Object", new XAttribute("name", $"Racer{hero}"), new XElement("NpcLevelInfo", new XAttribute("hero", hero))))
        : [];

    private static XElement Marker(SpecialKind kind, int count = 0)
    {
        var marker = new XElement("entry", new XAttribute("type", MapType.特殊), new XAttribute("mapID", (int)kind));
        marker.Add(count > 0 ? new XAttribute("speed", count) : null);
        return marker;
    }

    public ModelLevelMessage Row()
    {
        float way = pieces.Sum(entry => entry.Piece.Length);
        int plainRun = (int)pieces.Select((entry, index) => entry.Piece.Length / SpeedOf(index)).Sum() + LeadSeconds;
        int expert = line.Setting("expert", 0);
        int laid = OwnPieces.Sum(piece => piece.Goals);
        int[] stars = Type switch
        {
            LevelType.GetPickup or LevelType.GetObstacle or LevelType.Enemy => [.. Shares.Select(share => (int)MathF.Round((expert > 0 ? expert : laid) * share))],
            LevelType.GetCoins or LevelType.GetScores or LevelType.GetProp => [.. Shares.Select(share => (int)MathF.Round(expert * share))],
            LevelType.RunDistance when Math.Min(expert, plainRun - 2 * Haste) + Haste is var third =>
                [plainRun + Patience, Math.Max(plainRun - Haste, third + Haste), third],
            LevelType.BuffPropMatch => [3, 2, 1],
            LevelType.BossWar => [999, expert + 2 * Patience, expert + Haste],
            _ => [1, 2, 3],
        };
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

    private const float FasterInPipes = 6;

    // From the hero's first step to the first piece, and from the last to the line.
    private const int LeadMetres = 260;
    private int LeadSeconds => (int)(LeadMetres / Speeds.X);

    /// <summary>The lines under the level's own add things to its pieces: "9 feature 200 SlidingCrates" to piece 9.</summary>
    private IEnumerable<PlanLine> AdditionsTo(Piece piece) => line.Block
        .Where(addition => addition.Number(0) == piece.Number).Select(addition => addition.WithoutFirstWord());

    private bool IsOwn(Piece piece) => LaysGoals || AdditionsTo(piece).Any() || (HasToys && Map > 0);

    private OwnPiece Adapt((Piece Piece, int Plan) entry, int index)
    {
        var segment = SegmentOf(entry.Piece, entry.Plan);
        var goals = new GoalPlanner(kit, segment, segment.obstacles![0]);
        if (line.Setting("tough", 0) is > 0 and var oneOf)
        {
            goals.ToughenToys(ToughPoints, oneOf);
        }
        var sturdy = line.Setting("sturdy", "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        goals.StrengthenToys(ToughPoints, [.. sturdy.Select(toy => line.Find(kit.All("toy"), toy).IdIn(SpawnType.小怪, 2))]);
        if (HasToys)
        {
            // Chasers come in sight long before they strike, so they must be quicker about it.
            goals.HurryToys(Type == LevelType.RunAfter ? MathF.Pow(ToyPatience[Map], 3) : line.Setting("patience", ToyPatience[Map]), line.Setting("quick", 1f));
        }
        int laid = Type switch
        {
            LevelType.GetPickup => goals.LayPickups((PickupId)TargetId, PickupsOnAPiece, kit.Arrival(line)),
            LevelType.GetProp => goals.LayPowerUps(CountedPowerUps, OthersOnAPiece),
            LevelType.Enemy => goals.CountToys(Target == "" ? null : TargetId),
            _ when Target == "" => 0,
            _ => goals.LayObstacles(
                line.Find(kit.Obstacles, Target), Type == LevelType.RunDistance ? PadsOnAPiece : OthersOnAPiece),
        };
        return new(OwnName(index), segment, laid);
    }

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

    /// <param name="Goals">How many things that the level asks for lie on it.</param>
    public sealed record OwnPiece(string Name, SegmentSequence Segment, int Goals);
}
