namespace Tumbleway.Game;

/// <summary>Reads the active sequencer up to its next piece, and acts on the markers and forks on the way.</summary>
public sealed class SequenceMarkers(GroundManager road)
{
    public const string StoryKey = "FirstCutScene";

    /// <summary>More than any sequence has in a row: after so many, the search has gone round without finding a piece.</summary>
    private const int MostMarkersInARow = 256;

    private readonly HashSet<SpecialKind> enteredLoops = [];
    private MapConfig? secondOfPair;
    private int markersInARow;
    private bool skipsOpening;
    private bool hasToldStory;

    /// <summary>The stretch that is run only once has been laid.</summary>
    public bool isSkipOnce { get; set; }

    /// <summary>Whether the next choice marker lays a pair of its candidates.</summary>
    public bool isChooseRoad { get; set; }

    /// <summary>Whether the next assist marker shows a piece; null until that is drawn.</summary>
    public bool? ShowsAssist { get; set; }

    public static bool IsStorySeen => PlayerUtils.GetBool(StoryKey);

    /// <summary>Whether the section after a marker of this kind may be left out.</summary>
    public static bool CheckSpecialSkip(SpecialKind kind) =>
        kind is SpecialKind.Tutorial or SpecialKind.SkipStory or SpecialKind.SkipStart
        or SpecialKind.Endless or SpecialKind.SkipFish or SpecialKind.Once
        or SpecialKind.LoopFirstTime or SpecialKind.LoopSecondTime;

    public void BeginLevel(bool skipsOpening)
    {
        this.skipsOpening = skipsOpening;
        isSkipOnce = false;
        enteredLoops.Clear();
    }

    public void Restart()
    {
        if (GameControl.instance is not { isLevelMode: true })
        {
            skipsOpening = road.isTutorial;
        }
        hasToldStory = isChooseRoad = false;
        ShowsAssist = null;
    }

    public void EnterLoop(SpecialKind kind) => enteredLoops.Add(kind);

    /// <param name="skipChance">The chance that a player who has seen the assist pieces doesn't get one.</param>
    public bool DrawAssist(float skipChance) => IsStorySeen && (!road.IsAssistShowed || Chance.Value >= skipChance);

    /// <summary>The piece that continues the road, or null if there is none now.</summary>
    public PieceChoice? ChoosePiece(bool advance)
    {
        markersInARow = 0;
        switch (road.groundType)
        {
            case GroundType.Rainbow:
                return RainbowManger.instance?.GetGoldLevelMapConfig(road.mapConfig?.sceneID ?? 1) is { } gold
                    ? new PieceChoice(gold)
                    : null;
            case GroundType.Boss:
                return Take(road.Boss.NextPiece());
            case GroundType.Choose:
                road.groundType = GroundType.Normal;
                return Take(secondOfPair);
            default:
                return Read(advance);
        }
    }

    private PieceChoice? Read(bool advance = true)
    {
        if (road.TimeTravel.HasRoadEnded)
        {
            return null;
        }
        if (advance)
        {
            road.mapRandom.Reuse(road.mapConfig);
            road.mapConfig = road.mapRandom.GetNextMapContent();
        }
        if (!road.TimeTravel.HasWrapped)
        {
            return Follow(road.mapConfig);
        }
        if (road.TimeTravel.HasRoadEnded)
        {
            return null;
        }
        road.TimeTravel.End();
        return ChoosePiece(advance: false);
    }

    private PieceChoice? Follow(MapConfig? record)
    {
        road.mapConfig = record;
        if (record is not { type: MapType.特殊 or MapType.分叉路 })
        {
            return Take(record);
        }
        if (++markersInARow > MostMarkersInARow)
        {
            Log.ErrorOnce($"The sequence on '{road.mapRandom.Owner.Name}' holds no piece that can be laid.");
            return null;
        }
        return record.type == MapType.特殊 ? AddSpecialRoad(record) : AddForksRoad(record.info);
    }

    private PieceChoice? AddSpecialRoad(MapConfig marker)
    {
        var kind = (SpecialKind)marker.mapID;
        switch (kind)
        {
            case SpecialKind.Tutorial when road.isTutorial:
                (road.isTutorial, road.isEquipRoad) = (false, true);
                return Read();
            case SpecialKind.Boss:
                road.groundType = GroundType.Boss;
                return Take(road.Boss.Begin(groups: (int)marker.speed));
            case SpecialKind.SkipStory when !IsStorySeen:
                hasToldStory = true;
                return Read() is { } story ? story with { Key = StoryKey } : null;
            case SpecialKind.SkipStart when skipsOpening:
                skipsOpening = false;
                return Skip(marker);
            case SpecialKind.SkipFish when hasToldStory:
                hasToldStory = false;
                return Skip(marker);
            case SpecialKind.Back:
                road.Restarts.MarkNextPiece();
                return Read();
            case SpecialKind.Once when !isSkipOnce:
                isSkipOnce = true;
                return Read();
            case SpecialKind.LoopFirstTime or SpecialKind.LoopSecondTime when !enteredLoops.Contains(kind):
                road.mapRandom.AddMapData(marker.mapID, (int)marker.speed);
                return Skip(marker);
            case SpecialKind.StartPosition:
                return Read() is { } piece ? piece with { IsJoinedAtStart = true } : null;
            case SpecialKind.NormalRun:
                LevelModelManager.Instance?.type = LevelType.Run;
                return Read();
            case SpecialKind.Enemy:
                LevelModelManager.Instance?.type = LevelType.Enemy;
                SteerHeroToMiddle();
                return Read();
            case SpecialKind.Choose:
                return Choose(marker);
            case SpecialKind.Assist:
                return Assist(marker);
            case SpecialKind.Tutorial or SpecialKind.SkipStory or SpecialKind.Once:
                return Skip(marker);
            case SpecialKind.SkipStart or SpecialKind.SkipFish or SpecialKind.Endless:
            case SpecialKind.LoopFirstTime or SpecialKind.LoopSecondTime:
                return Read();
            default:
                return null;
        }
    }

    /// <summary>The piece after the fork still comes from the old sequencer; the path on the last piece picks the new one.</summary>
    private PieceChoice? AddForksRoad(string? sequenceIds)
    {
        var path = Math.Max(0, (road.nextMapGround?.curRoadID ?? 1) - 1);
        var choice = Read();
        if (!int.TryParse(sequenceIds?.Split(',').ElementAtOrDefault(path), out var id))
        {
            Log.ErrorOnce($"The fork '{sequenceIds}' names no sequence for path {path + 1}.");
        }
        else if (id < 0)
        {
            road.Sequences.ReturnFromFork();
        }
        else if (id != road.mapRandomID)
        {
            road.Sequences.SwitchTo(id);
        }
        return choice;
    }

    private PieceChoice? Choose(MapConfig marker)
    {
        var laysPair = isChooseRoad && road.Sequences.CountryRecord is not { isChooseSkip: true } && (int)marker.speed >= 2;
        var candidates = NextRecords((int)marker.speed, areLaid: laysPair);
        var alternatives = NextRecords(marker.decorationID, areLaid: !laysPair);
        if (laysPair)
        {
            Chance.Source.Shuffle(candidates);
            (road.groundType, secondOfPair) = (GroundType.Choose, candidates[1]);
            road.mapRandom.Drawn.Remember(candidates[1]?.mapID ?? 0);
            return Take(candidates[0]);
        }
        return alternatives is [] ? Read() : Take(Chance.Pick(alternatives));
    }

    private PieceChoice? Assist(MapConfig marker)
    {
        var shows = ShowsAssist ?? DrawAssist(marker.pipeSpeed);
        ShowsAssist = null;
        return shows && marker.speed >= 1 ? Take(Chance.Pick(NextRecords((int)marker.speed)), StoryKey) : Skip(marker);
    }

    private PieceChoice? Skip(MapConfig marker)
    {
        road.mapRandom.Reuse(marker);
        return Follow(road.mapRandom.SkipMap((int)marker.speed));
    }

    private PieceChoice? Take(MapConfig? record, string key = "")
    {
        road.mapConfig = record;
        return record is null ? null : new PieceChoice(record, key);
    }

    private MapConfig?[] NextRecords(int count, bool areLaid = true)
    {
        MapConfig?[] records = [.. Enumerable.Range(0, Math.Max(0, count)).Select(_ => road.mapRandom.GetNextMapContent())];
        foreach (var record in areLaid ? [] : records)
        {
            road.mapRandom.Drawn.Forget(record?.mapID ?? 0);
        }
        return records;
    }

    private static void SteerHeroToMiddle()
    {
        if (PlayerControl.Instance is not { character.trackId: not 0 and var lane } hero)
        {
            return;
        }
        if (hero.characterState is { } state)
        {
            state.HandleSwipe(lane < 0 ? SwipeDir.Right : SwipeDir.Left);
        }
        else
        {
            hero.character.trackId = 0;
        }
    }
}
