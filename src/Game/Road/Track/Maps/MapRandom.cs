namespace Tumbleway.Game;

/// <summary>
/// The designed order of one road's pieces. It walks through its lists without end and hands out piece after piece.
/// </summary>
public sealed class MapRandom : Component
{
    /// <summary>A stretch of a list that can be run again and again.</summary>
    public readonly record struct MapData(int type, int SceneMapId, int Length);

    public MapContentArr[] mapContentArrList = [];
    public MapLib[] mapLib = [new("3_1,3_2,3_3,3_4,3_5,3_15", "纯岩石")];
    public MapLib[] mapPackage = [new("1_16,1_17", "连续螃蟹难")];
    public MapLib[] mapPackageIDsArr = [new("1,2", "连续螃蟹难")];
    public MapLibCountry[] sceneBuildIDsCountryArr = [];
    public bool isShowDistanceFlag;

    /// <summary>A library then gives what it hasn't given for long, also from one run to the next.</summary>
    public bool avoidsRepeats;

    /// <summary>The pieces lie in so many quarters of a country's towns by turns. A quarter rests for a while, if it can.</summary>
    public int quarters = 1;

    /// <summary>The pieces that lie in town, in the park or by the water. The next one is drawn from other surroundings, if it can be.</summary>
    public MapLib[] surroundings = [];

    /// <summary>Metres from the hero to the first piece; 0 leaves the whole street in which runs begin before them.</summary>
    public float firstMetres;

    // For trying a road out: repeats the entries from start to end (from 1) of the current list.
    public bool isDebug;
    public int mapContentStartID;
    public int mapContentEndID;

    public int SceneID = 1; // the current list, from 1
    public int SceneMapId; // the position in it, from 0
    public int countryID;
    public int buildStyleId;
    public int[]? buildStyleIDs; // the scenery plan for each position of the current list

    private readonly Dictionary<int, MapData> stretches = [];
    private MapData? stretch;
    private int[] loopCounts = [];
    private int ArrayMapId;
    private MapLib? drawnPackage;
    private MapConfig? spare;
    private bool hasBegun;
    private int latestBeginning;

    public MapRandom() => Drawn = new(this);

    public static MapRandom? self { get; private set; }

    /// <summary>How often each list has been run through.</summary>
    public int[] sceneLoopCount =>
        loopCounts.Length == mapContentArrList.Length ? loopCounts : loopCounts = new int[mapContentArrList.Length];

    /// <summary>Where <see cref="avoidsRepeats"/> is set.</summary>
    public DrawnPieces Drawn { get; }

    public int GroundID => LastPiece.MapID;

    public int ObstaclesID => LastPiece.ObstacleID;

    public int DecorationID => LastPiece.DecorationID;

    public int PathID => LastPiece.PathID;

    public bool m_isMapData => stretch is not null;

    internal int LoadMapInfoPreMapID { get; set; }

    private MapPiece LastPiece { get; set; }

    private MapContentArr CurrentList => mapContentArrList[SceneID - 1];

    public void ResetMapRandom(int country, int style)
    {
        countryID = country;
        Rewind();
        if (avoidsRepeats)
        {
            Drawn.Keep();
        }
        buildStyleIDs = mapContentArrList.Length > 0 ? GetBuildStyleIDs(style == 0 && avoidsRepeats ? AnotherBeginning() : style) : null;
    }

    /// <summary>The next piece or marker; null when there is none to give.</summary>
    public MapConfig? GetNextMapContent()
    {
        if (isDebug && SceneMapId > mapContentEndID - 1)
        {
            sceneLoopCount[SceneID - 1] += m_isMapData ? 0 : 1;
            (SceneMapId, ArrayMapId) = (Math.Max(mapContentStartID - 1, 0), 0);
        }

        if (stretch is { } repeated && (SceneMapId < repeated.SceneMapId || SceneMapId >= repeated.SceneMapId + repeated.Length))
        {
            EnterNextList(repeated.SceneMapId);
        }

        if (FindEntry() is not { } entry)
        {
            return null;
        }

        switch (entry.type)
        {
            case MapType.指定:
                return Config(entry, Styled(PieceOf(entry), SceneMapId++));
            case MapType.随机:
                LastPiece = avoidsRepeats ? Drawn.Next(mapLib[entry.mapID - 1].Pieces) : Chance.Pick(mapLib[entry.mapID - 1].Pieces);
                return Config(entry, Styled(LastPiece, SceneMapId++));
            case MapType.打组:
                return Config(entry, NextOf(mapPackage[entry.mapID - 1]));
            case MapType.随机组:
                return Config(entry, NextOf(drawnPackage ??= Chance.Pick(PackagesOf(entry))));
            case MapType.特殊 or MapType.分叉路:
                SceneMapId++;
                var marker = Config(entry, PieceOf(entry) with { ObstacleID = 0 });
                (marker.speed, marker.info) = (entry.speed, entry.info);
                return marker;
            default:
                return null;
        }
    }

    /// <summary>Takes back a record that nobody needs any more; the next piece is handed out in it.</summary>
    public void Reuse(MapConfig? record) => spare = record;

    /// <summary>All pieces that the next entry could give. It must be a fixed or a drawn one.</summary>
    public MapConfig[] GetNextAllMapContents()
    {
        if (FindEntry() is not { } entry)
        {
            return [];
        }

        var pieces = entry.type switch
        {
            MapType.指定 => [PieceOf(entry)],
            MapType.随机 => mapLib[entry.mapID - 1].Pieces,
            _ => throw new InvalidOperationException("只支持指定和随机类型"),
        };
        int position = SceneMapId++;
        return [.. pieces.Select(piece => Config(entry, Styled(piece, position)))];
    }

    public MapConfig? SkipMap(int count)
    {
        SceneMapId += count;
        return GetNextMapContent();
    }

    /// <summary>Goes on from a list and a position in it, both from 1.</summary>
    public MapConfig? GotoNewSceneAndMap(int list, int position)
    {
        if (list < 1 || list > mapContentArrList.Length || position < 1 || position > GetSceneMapCount(list))
        {
            return null;
        }

        (SceneID, SceneMapId, ArrayMapId, drawnPackage) = (list, position - 1, 0, null);
        return GetNextMapContent();
    }

    /// <summary>Remembers the stretch that begins at the current position, once for each kind.</summary>
    public void AddMapData(int kind, int length) => stretches.TryAdd(kind, new(kind, SceneMapId, length));

    /// <summary>From now on only the stretch of that kind is handed out, if there is one.</summary>
    public void SetMapData(int kind) => stretch = stretches.GetValueOrDefault(kind) is { Length: > 0 } found ? found : null;

    public void SetMapDataFinish() => stretch = null;

    public void ParseConfig(string piece) => LastPiece = MapPiece.Parse(piece);

    public int GetFirstSceneID() => CurrentList.SceneID;

    public int GetSceneMapID() => SceneMapId;

    public int GetSceneMapCount(int list)
    {
        if (list >= 1 && list <= mapContentArrList.Length)
        {
            return mapContentArrList[list - 1].mapContents.Length;
        }

        Log.Error($"sceneID：{list}无效！");
        return 0;
    }

    public int[] GetAllSceneID()
    {
        int[] scenes = Array.ConvertAll(mapContentArrList, list => list.SceneID);
        Array.ForEach(scenes, scene => Log.Info(scene.ToString()));
        return scenes;
    }

    /// <summary>The pieces and markers in a list (from 1); a drawn package counts with all its candidates.</summary>
    public int GetRoadCount(int list)
    {
        int count = mapContentArrList[list - 1].mapContents.Sum(entry =>
            entry.type is MapType.打组 or MapType.随机组 ? PackagesOf(entry).Sum(package => package.Count) : 1);
        Log.Info("GetRoadCount:" + count);
        return count;
    }

    /// <summary>
    /// The pieces that count for the distance shown; in each list only up to a counting marker of the given kind.
    /// </summary>
    public int GetDistanceRoadCount(int? specialKind = null) => !isShowDistanceFlag ? 0 : mapContentArrList.Sum(list =>
        list.mapContents.Where(entry => entry.distanceFlag)
            .TakeWhile(entry => entry.type != MapType.特殊 || entry.mapID != specialKind)
            .Count(entry => entry.type is MapType.指定 or MapType.随机));

    /// <summary>The positions of the markers of these kinds in a list (from 0), each followed by those of its section.</summary>
    public int[] GetSpecialRoadsIndex(int listIndex, int[] specialKinds) =>
    [
        .. mapContentArrList[listIndex].mapContents.Index()
            .Where(entry => entry.Item.type == MapType.特殊 && specialKinds.Contains(entry.Item.mapID))
            .SelectMany(marker => Enumerable.Range(marker.Index, Math.Max((int)marker.Item.speed, 0) + 1)),
    ];

    public int[]? GetBuildStyleIDs(int style) => GetBuildStyleIDs(CurrentList, countryID, style);

    /// <summary>The scenery plans of a list, by its own style, else the given one, else (for 0) a drawn one.</summary>
    public int[]? GetBuildStyleIDs(MapContentArr list, int country, int style)
    {
        if (!list.useBuildStyle)
        {
            buildStyleId = 0;
            return null;
        }

        var styles = CountryAt(country)!.sceneBuildIDsArr;
        buildStyleId = list.buildStyleID >= 1 ? list.buildStyleID : style != 0 ? style : Chance.Range(1, styles.Length + 1);
        return styles[buildStyleId - 1].Plans;
    }

    /// <summary>A road that lies in one country, as a mission level's does, has that one wherever the run is said to be.</summary>
    public MapLibCountry? CountryAt(int country) =>
        sceneBuildIDsCountryArr is [var only] ? only : sceneBuildIDsCountryArr.ElementAtOrDefault(country);

    public int[] GetSceneBuildIDsCountryRandom(int country) =>
        Chance.Pick(CountryAt(country)!.sceneBuildIDsArr).Plans;

    public int GetRandomCountryID() => Chance.Range(0, sceneBuildIDsCountryArr.Length);

    /// <summary>Adds every piece that this road and its forks can bring, by scene id and map id.</summary>
    public void GetAllMapID(Dictionary<int, Dictionary<int, LoadMapInfo>> loadMap, IReadOnlyDictionary<int, MapRandom>? forks) =>
        new MapPieceCollector(this, loadMap, forks, []).AddAll();

    public void GetCurrentSceneMapID(
        Dictionary<int, Dictionary<int, LoadMapInfo>> loadMap, IReadOnlyDictionary<int, MapRandom>? forks) =>
        new MapPieceCollector(this, loadMap, forks, []).Add(CurrentList);

    public void GetMapContentMapIDS(MapContent? previous, MapContent entry, Dictionary<int, LoadMapInfo> pieces,
        Dictionary<int, Dictionary<int, LoadMapInfo>> loadMap, IReadOnlyDictionary<int, MapRandom>? forks) =>
        new MapPieceCollector(this, loadMap, forks, []).Add(previous, entry, pieces);

    public void AddToMapDiction(Dictionary<int, LoadMapInfo> pieces, int mapID)
    {
        if (!pieces.TryAdd(mapID, new(mapID, 1)) && mapID == LoadMapInfoPreMapID)
        {
            pieces[mapID].num = 2;
        }

        LoadMapInfoPreMapID = mapID;
    }

    /// <summary>The packages that an entry can bring.</summary>
    internal MapLib[] PackagesOf(MapContent entry)
    {
        if (entry.type == MapType.打组 && entry.mapID > mapPackage.Length)
        {
            Log.Error("打组ID超过组数量");
        }

        int[] numbers = entry.type switch
        {
            MapType.打组 => [entry.mapID],
            MapType.随机组 => MapLib.Numbers(mapPackageIDsArr[entry.mapID - 1].maps),
            _ => [],
        };
        return [.. numbers.Where(number => number <= mapPackage.Length).Select(number => mapPackage[number - 1])];
    }

    protected override void Started()
    {
        self = this;
        if (!hasBegun)
        {
            Rewind();
        }
    }

    private static MapPiece PieceOf(MapContent entry) => new(entry.mapID, entry.obstacleID, entry.decorationID, entry.pathID);

    private void Rewind()
    {
        (SceneID, SceneMapId) = isDebug ? (SceneID, Math.Max(mapContentStartID - 1, 0)) : (1, 0);
        (ArrayMapId, drawnPackage, hasBegun) = (0, null, true);
        Array.Clear(sceneLoopCount);
    }

    /// <summary>The entry at the current position, going on into the next lists for one full round at most.</summary>
    private MapContent? FindEntry()
    {
        hasBegun = true;
        for (int tried = 0; mapContentArrList.Length > 0 && tried <= mapContentArrList.Length; tried++)
        {
            if (SceneMapId < CurrentList.mapContents.Length)
            {
                return CurrentList.mapContents[SceneMapId];
            }

            EnterNextList(stretch?.SceneMapId ?? 0);
        }

        Log.Error($"The road '{Owner.Name}' has no pieces.");
        return null;
    }

    /// <summary>A style in which the last run didn't begin.</summary>
    private int AnotherBeginning()
    {
        int count = CurrentList.useBuildStyle ? CountryAt(countryID)!.sceneBuildIDsArr.Length : 0;
        int others = latestBeginning == 0 ? count : count - 1;
        return others < 1 ? 0 : latestBeginning = (latestBeginning + Chance.Range(0, others)) % count + 1;
    }

    private void EnterNextList(int position)
    {
        sceneLoopCount[SceneID - 1]++;
        (SceneID, SceneMapId, ArrayMapId) = (SceneID % mapContentArrList.Length + 1, position, 0);
        buildStyleIDs = GetBuildStyleIDs(0);
    }

    private MapPiece NextOf(MapLib package)
    {
        LastPiece = package.Pieces[ArrayMapId++];
        if (ArrayMapId >= package.Count)
        {
            (ArrayMapId, drawnPackage) = (0, null);
            SceneMapId++;
        }

        return LastPiece;
    }

    private MapPiece Styled(MapPiece piece, int position) =>
        position < buildStyleIDs?.Length ? piece with { DecorationID = buildStyleIDs[position] } : piece;

    private MapConfig Config(MapContent entry, MapPiece piece)
    {
        int loop = sceneLoopCount[SceneID - 1];
        bool isRepeat = CurrentList.useSpeed2 && loop >= 1 && !isDebug && !m_isMapData;
        var config = spare ?? new MapConfig();
        spare = null;
        (config.type, config.sceneID, config.loop, config.info) = (entry.type, CurrentList.SceneID, loop, null);
        (config.mapID, config.obstacleID, config.decorationID, config.pathID) = piece;
        (config.speed, config.pipeSpeed) = (isRepeat ? entry.speed2 : entry.speed, entry.pipeSpeed);
        config.distanceFlag = entry.distanceFlag;
        return config;
    }
}
