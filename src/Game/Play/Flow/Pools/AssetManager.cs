using LoadMap = System.Collections.Generic.Dictionary<int, System.Collections.Generic.Dictionary<int, Tumbleway.Game.LoadMapInfo>>;

namespace Tumbleway.Game;

/// <summary>
/// Builds ahead every road piece that a scene's sequences can bring, lends them to the streamer, and holds a few templates.
/// </summary>
public sealed class AssetManager : OnlyOne<AssetManager>
{
    /// <summary>The loading bar when the pieces are built and the object pools take over.</summary>
    public const float RoadLoaded = 0.7f;

    private const string SegmentFolder = "Segments/";
    private const float PiecesBuilt = 0.6f;
    private const int DestroyedPerStep = 10;
    private const int MapsPerScene = 5;
    private const float SparkleRest = 0.1f;

    private static byte[] segmentBytes = [];

    /// <summary>Where parked pieces lie.</summary>
    public Vector3 initLocation = new(0, 1000, 0);

    /// <summary>The scene of the road whose pieces are built.</summary>
    public int SceneId = 1;

    /// <summary>Short pieces, of which many more lie on the road at once than their sequences tell.</summary>
    public SparePieces[] sparePieces = [];

    /// <summary>0 to 1, for the loading screen.</summary>
    public float loadedAssetPercent;

    public bool isLoading;
    public Template? TresureBoxPrefab;
    public Template? BingGanHePrefab;
    public Template? HanBaoPrefab;
    public Template? XueGaoPrefab;
    public Template? FlyerPrefab;
    public Template? SnowBallPreafab;
    public Template? skillMusicPrefab;
    public Template? SwimRingPrefab;
    public Template? DriverTigerPrefab;
    public Template? pickUpParticle;
    public Template? pickUpEnergyParticle;
    public Template? enemyHurtEffect;
    public Template? levelEndPoint;
    public Template? rankLablePreafab;
    public Template? rewardItemPrefab;
    public Template? equipRoadPrefab;
    public Template? bossTreasurePrefab;
    public Template? sliderHittedTXPrefab;

    private double lastSparkleTime = double.NegativeInfinity;
    private int? waitingSceneId;

    public PiecePools Pieces => field ??= new PiecePools(Owner);

    /// <summary>A missing or damaged file is logged, and gives its spare or else null.</summary>
    public static Segment? LoadRoadSystemSegment(string name) =>
        ReadSegment(name, Content.ReadInto(ref segmentBytes, SegmentFolder + name, SegmentFile.Extension))
        ?? (Spares.Take(SegmentFolder + name + SegmentFile.Extension) is { } spare ? ReadSegment(name, spare) : null);

    public static SceneObject? GetRoadSystemObj(string name)
    {
        if (LoadRoadSystemSegment(name) is not { } segment)
        {
            return null;
        }
        using var file = Log.About(name);
        var root = new SceneObject(name);
        var model = new SceneObject(RoadModelConfig.ModelName, root);
        if (RoadModelConfig.CreateChunkFromSegmentGenerators(segment, root, model) is null)
        {
            root.DestroyNow();
        }
        return root.OrNull();
    }

    /// <summary>
    /// Builds the scene's pieces over several steps; the callback gets the scene's preloading table, if it has one.
    /// </summary>
    public void LoadAsset(Action<PreloadingData?> callback)
    {
        loadedAssetPercent = 0;
        this.StartRoutine(LoadSceneAsset(callback));
    }

    /// <summary>Changes to another scene's pieces, after the load that is under way if there is one.</summary>
    public void LoadNewGround(int sceneId)
    {
        if (isLoading)
        {
            waitingSceneId = sceneId;
        }
        else if (sceneId != SceneId)
        {
            RemoveAndLoadSceneMap(SceneId, sceneId, null);
        }
    }

    public void RemoveAndLoadSceneMap(int previousId, int nextId, Action? callback) =>
        this.StartRoutine(RemoveAndLoadMapAsset(previousId, nextId, callback));

    /// <summary>A parked piece, which is inactive, or else a new one.</summary>
    public SceneObject? GetRoad(int themeId, int id) => Pieces.Take(themeId, id) ?? Build(themeId, id);

    /// <summary>Any of a scene's first maps, for a road without a sequencer.</summary>
    public int GetNextMapId(int sceneId) => Chance.Range(1, GetMaxSubID(sceneId) + 1);

    public int GetMaxSubID(int sceneId) => MapsPerScene;

    /// <summary>Parks a piece. The scene's own first piece is only put out of the way.</summary>
    public void addObject(SceneObject piece, int sceneId, int mapId, bool active = false)
    {
        piece.Active = active;
        if (piece != GroundManager.instance?.FirstPlace)
        {
            piece.Position = initLocation;
            Pieces.Park(piece, sceneId, mapId);
        }
        else if (GameControl.instance is { isLevelMode: true })
        {
            piece.Destroy();
        }
    }

    /// <summary>At most one every tenth of a second.</summary>
    public SceneObject? getPickupParticle(bool isEnergy)
    {
        if (Clock.PreciseTime - lastSparkleTime < SparkleRest)
        {
            return null;
        }
        lastSparkleTime = Clock.PreciseTime;
        return Lend(isEnergy ? pickUpEnergyParticle : pickUpParticle);
    }

    public SceneObject? GetTresureBox() => TresureBoxPrefab?.Copy();

    public SceneObject? GetBingGanHe() => BingGanHePrefab?.Copy();

    public SceneObject? GetHanBao() => HanBaoPrefab?.Copy();

    public SceneObject? GetXueGao() => XueGaoPrefab?.Copy();

    public SceneObject? GetFlyer() => Lend(FlyerPrefab);

    public SceneObject? GetSnowBall() => SnowBallPreafab?.Copy();

    public SceneObject? getSkillMusic() => skillMusicPrefab?.Copy();

    public SceneObject? GetSwimRing() => SwimRingPrefab?.Copy();

    public SceneObject? getDriverTiger() => DriverTigerPrefab?.Copy();

    public SceneObject? getLevelEndPoint() => levelEndPoint?.Copy();

    public SceneObject? getRankLabel() => rankLablePreafab?.Copy();

    public SceneObject? getRewardItem() => rewardItemPrefab?.Copy();

    public SceneObject? getEquipRoad() => equipRoadPrefab?.Copy();

    public SceneObject? GetEnemyHurtEffect() => Lend(enemyHurtEffect);

    public SceneObject? getBossTreasure() => Lend(bossTreasurePrefab);

    public SceneObject? GetSliderHittedTX() => Lend(sliderHittedTXPrefab);

    private static SceneObject? Lend(Template? template) => SpawnManager.instance?.GetSpawnObjectByPrefab(template);

    private static Segment? ReadSegment(string name, ArraySegment<byte>? bytes)
    {
        using var file = Log.About(name);
        try
        {
            var segment = SegmentFile.Read(name, bytes ?? throw new InvalidDataException("---------->" + name));
            return file.HasErrors ? null : segment;
        }
        catch (InvalidDataException damage)
        {
            Log.ErrorOnce(damage.Message);
            return null;
        }
    }

    private static SceneObject? Build(int sceneId, int mapId)
    {
        var name = Ground.NameOf(sceneId, mapId);
        var path = $"Scene{sceneId}/{name}";
        var piece = Template.Load(path) is { } template && Content.FindFile(SegmentFolder + name, SegmentFile.Extension) is null
            ? template.Copy(prepare: copy => copy.Name = name)
            : GetRoadSystemObj(name);
        if (piece is null)
        {
            Log.ErrorOnce(path + " 不存在！");
        }
        return piece;
    }

    private static IEnumerable<MapRandom?> PlacesIn(PreloadingData? table, GroundManager road) =>
        table?.subMapRandomIDs.Select(id => road.subMapRandoms.ElementAtOrDefault(id)) ?? [];

    private static LoadMap CollectPieces(GroundManager road, bool onlyCurrentList, IEnumerable<MapRandom?> others)
    {
        LoadMap pieces = [];
        if (onlyCurrentList)
        {
            road.mapRandom.GetCurrentSceneMapID(pieces, road.GetMapRandomDict());
        }
        else
        {
            road.mapRandom.GetAllMapID(pieces, road.GetMapRandomDict());
        }
        foreach (var sequencer in others.OfType<MapRandom>())
        {
            LoadMap more = [];
            sequencer.GetAllMapID(more, null);
            Merge(more, into: pieces);
        }
        return pieces;
    }

    private static void Merge(LoadMap more, LoadMap into)
    {
        foreach (var (sceneId, maps) in more)
        {
            into.TryAdd(sceneId, []);
            foreach (var (mapId, wanted) in maps)
            {
                into[sceneId].TryAdd(mapId, wanted);
                into[sceneId][mapId].num = Math.Max(into[sceneId][mapId].num, wanted.num);
            }
        }
    }

    private IEnumerator<Wait> LoadSceneAsset(Action<PreloadingData?> callback)
    {
        isLoading = true;
        PreloadingData? table = null;
        if (PlayerControl.Instance is not null && GroundManager.instance is { } road)
        {
            var endless = QualityManager.IsReduced ? "Endless_Low_1" : "Endless";
            var isLevel = GameControl.instance is { isLevelMode: true };
            table = PreloadingData.Load(isLevel ? $"Level{road.levelID}" : endless);
            var races = isLevel ? [] : road.PKMapRandomPool;
            MapRandom?[] others = QualityManager.isLow
                ? [.. races]
                : [.. isLevel ? PlacesIn(table, road) : road.subMapRandoms, .. races, road.flyRewardRoad?.mapRandom];
            var pieces = CollectPieces(road, QualityManager.isLow, others);
            var spares = sparePieces.ToDictionary(spare => spare.mapID, spare => new LoadMapInfo(spare.mapID, spare.count));
            Merge(new() { [SceneId] = spares }, into: pieces);
            yield return Wait.For(PreloadingAllRoads(pieces, PiecesBuilt));
        }

        // A run hardly ever reads another piece.
        DataSerializerPool.EmptyAllPools();
        segmentBytes = [];
        (isLoading, loadedAssetPercent) = (false, RoadLoaded);
        callback(table);
        LoadWaitingScene();
    }

    /// <summary>
    /// Builds all copies of one map in each step, or of several on the way home, and moves the loading bar on by <paramref name="progress"/> in all.
    /// </summary>
    private IEnumerator<Wait> PreloadingAllRoads(LoadMap pieces, float progress)
    {
        var wanted = pieces.SelectMany(scene => scene.Value.Select(map => (scene.Key, map.Key, map.Value.num))).ToArray();
        foreach (var (index, (sceneId, mapId, copies)) in wanted.Index())
        {
            var built = 0;
            for (; built < copies && Build(sceneId, mapId) is { } piece; built++)
            {
                addObject(piece, sceneId, mapId);
            }
            if (built > 0)
            {
                loadedAssetPercent += progress / wanted.Length;
                if (index % LoadGameSceneUI.LoadingHaste == 0)
                {
                    yield return Wait.Step;
                }
            }
        }
    }

    // The pieces of the run's first scene stay parked for as long as the scene lives.
    private IEnumerator<Wait> RemoveAndLoadMapAsset(int previousId, int nextId, Action? callback)
    {
        isLoading = true;
        var road = GroundManager.instance!;
        for (var destroyed = 1; previousId != road.firstSceneID && Pieces.DestroyOne(previousId); destroyed++)
        {
            if (destroyed % DestroyedPerStep == 0)
            {
                yield return Wait.Step;
            }
        }

        PreloadingData? table = null;
        if (nextId != road.firstSceneID)
        {
            table = PreloadingData.Load($"Endless_Low_{nextId}");

            // The sequencer goes on from where it is.
            var current = road.mapRandom.SceneID;
            road.mapRandom.SceneID = Math.Clamp(nextId, 1, road.mapRandom.mapContentArrList.Length);
            var pieces = CollectPieces(road, onlyCurrentList: true, PlacesIn(table, road));
            road.mapRandom.SceneID = current;
            yield return Wait.For(PreloadingAllRoads(pieces, progress: 0));
        }
        SpawnManager.instance?.LoadSceneObject(nextId, table, () =>
        {
            (SceneId, isLoading) = (nextId, false);
            callback?.Invoke();
            LoadWaitingScene();
        });
    }

    private void LoadWaitingScene()
    {
        if (waitingSceneId is { } sceneId)
        {
            waitingSceneId = null;
            LoadNewGround(sceneId);
        }
    }
}
