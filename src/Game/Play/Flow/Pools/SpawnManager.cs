namespace Tumbleway.Game;

/// <summary>
/// Lends out every reusable object on the road. The taker places and activates it, and gives it back with
/// <see cref="PutbackSpawnObject"/>. Ids count from 1.
/// </summary>
public sealed class SpawnManager : OnlyOne<SpawnManager>
{
    public const string ObstacleFolder = "Obstacle/";
    public const string SceneryFolder = "Build/";

    private const string SnowFolder = "ObstacleSnow/";
    private const string TownWord = "城市"; // "town"
    private const string SnowWord = "雪地"; // "snow", which a snow variant has in its name instead
    private const string MusicItemName = "MusicItem";

    /// <summary>The obstacles' names by id; each is a template in the folder Obstacle.</summary>
    public string?[] prefabNames = [];

    /// <summary>Collectibles by id; the first is the coin.</summary>
    public Template?[] pickups = [];

    public Template?[] props = [];
    public Template?[] buffProps = [];
    public Template?[] bossPrefabs = [];
    public Template?[] enemys = [];
    public Template?[] defendEnemyObstacles = [];
    public PlebDropPropVO?[] dropPropSiteList = [];

    /// <summary>Coins made before the first run.</summary>
    public int CoinNum = 50;

    /// <summary>What is made with them, on top of the scene's preloading table: all that no plan of the road names.</summary>
    public SpareCopies[] spares = [];

    /// <summary>Tells of every copy that had to be made because its pool was empty.</summary>
    public bool showLog;

    [NotAuthored] public Template? mechaIcon;
    [NotAuthored] public Template? flyIcon;
    [NotAuthored] public SceneObject musicItem = null!;

    // Templates are kept for as long as the scene lives, whatever becomes of their pools. Only scenery goes with its country.
    private readonly Dictionary<(int Id, bool IsSnowy), Template?> obstacles = [];
    private readonly Dictionary<string, Template?> builds = [];
    private readonly List<DistortControl> distortControlList = [];

    public SpawnManager() => (Loader, Country) = (new PoolLoader(this), new CountryScenery(this));

    public static SpawnManager? Instance => instance ??= World.First<SpawnManager>();

    public CopyPools Pools => field ??= new CopyPools(Owner);
    public PoolLoader Loader { get; }
    public CountryScenery Country { get; }
    public MenuScenes MenuScenes { get; } = new();

    public static void AddDistortControl(DistortControl control) => instance?.distortControlList.Add(control);

    public static void RemoveDisortControl(DistortControl control) => instance?.distortControlList.Remove(control);

    /// <summary>Fills the pools for the scene's first run, over several steps.</summary>
    public void Init(PreloadingData? data, Action? callback) => this.StartRoutine(Loader.LoadAsset(data, callback));

    /// <summary>Replaces the pools by those of another scene of the road, over several steps.</summary>
    public void LoadSceneObject(int sceneID, PreloadingData? data, Action? callback) =>
        this.StartRoutine(Loader.LoadObjectAsset(sceneID, data, callback));

    public void LoadResPackResources(string packName, IEnumerable<Template> templates) => Loader.AddPack(packName, templates);

    public SceneObject? GetSpawnObjectByPrefab(Template? template)
    {
        if (template is null)
        {
            return null;
        }
        if (showLog && Pools.SpareCount(template.Name) == 0)
        {
            BriscoLog.Warning("****************:::: " + template.Name);
        }
        return Pools.Take(template);
    }

    /// <summary>An object of one of the pool categories.</summary>
    public SceneObject? GetSpawnObject(SpawnType type, int spawnID) => GetSpawnObjectByPrefab(TemplateOf(type, spawnID));

    /// <summary>An obstacle. One without a snow variant looks the same under snow.</summary>
    public SceneObject? GetSpawnObject(int ID, BuildStyle buildStyle)
    {
        var template = GetObstaclePrefab(ID, buildStyle);
        if (template is null)
        {
            Log.ErrorOnce($"ID: {ID} 的障碍物不存在！");
        }
        return GetSpawnObjectByPrefab(template);
    }

    /// <summary>The obstacle whose index, from 0, is the value of the kind.</summary>
    public SceneObject? GetSpawnObject(SpawnType type) => GetSpawnObject((int)type + 1, BuildStyle.普通);

    public SceneObject? GetBossObject(int bossID) => GetSpawnObject(SpawnType.Boss1, bossID);

    public SceneObject? GetBuildObjectByName(string? buildName) => GetSpawnObjectByPrefab(GetBuildPrefab(buildName));

    /// <summary>It has been read, and lacks its model, a material or something else.</summary>
    public bool IsBuildIncomplete(string name) => builds.GetValueOrDefault(name) is { IsComplete: false };

    public Template? GetBuildPrefab(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            return null;
        }
        return builds.TryGetValue(name, out var known) ? known : builds[name] = Content.Borrow<Template>(SceneryFolder + name);
    }

    public Template? GetObstaclePrefab(int obstacleID, BuildStyle style = BuildStyle.普通)
    {
        var key = (obstacleID, IsSnowy: style == BuildStyle.雪地);
        if (!obstacles.TryGetValue(key, out var template) && GetObstacleName(obstacleID) is { } name)
        {
            var snowName = name.Replace(TownWord, SnowWord);
            var snowy = key.IsSnowy && snowName != name ? Template.Load(SnowFolder + snowName) : null;
            obstacles[key] = template = snowy ?? Template.Load(ObstacleFolder + name);
        }
        return template;
    }

    public string? GetObstacleName(int obstacleID) => EntryOf(prefabNames, obstacleID);

    public Template? TemplateOf(SpawnType type, int spawnID) =>
        type == SpawnType.障碍物 ? GetObstaclePrefab(spawnID) : EntryOf(PoolOf(type) ?? [], spawnID);

    /// <summary>The templates of a pool by their ids from 1; null for kinds that are not pooled so.</summary>
    public Template?[]? PoolOf(SpawnType type) => type switch
    {
        SpawnType.Boss1 => bossPrefabs,
        SpawnType.收集物 => pickups,
        SpawnType.道具 => props,
        SpawnType.道具赛道具 => buffProps,
        SpawnType.小怪 => enemys,
        SpawnType.防守关障碍物 => defendEnemyObstacles,
        _ => null,
    };

    /// <summary>Deactivates the object and files it under its template's name.</summary>
    public void PutbackSpawnObject(SceneObject? spawned)
    {
        if (!Exists)
        {
            spawned?.Destroy();
        }
        else if (spawned is not null)
        {
            Pools.Return(spawned);
        }
    }

    /// <summary>Puts a prop that a rival drops at one of the drop sites; an unknown site means the first.</summary>
    public void SetDropPropSite(int ind, SceneObject prop, Vector3 playerPos)
    {
        if ((dropPropSiteList.ElementAtOrDefault(ind) ?? dropPropSiteList.FirstOrDefault()) is not { } site)
        {
            BriscoLog.Error("掉落位置必须有数据");
            return;
        }
        prop.SetPose(playerPos + site.pos, site.rot);
        prop.LocalScale = site.scale;
    }

    public void ClearMusicItem()
    {
        while (musicItem.Children.Count > 0)
        {
            var item = musicItem.Children[0];
            item.SetParent(Owner);
            PutbackSpawnObject(item);
        }
        if (GroundManager.instance?.telephoneFare is not null)
        {
            PlayerControl.Instance?.Owner.Get<PlayerTelephoneFare>()?.ClearAll();
        }
    }

    public void SetGameOverResultScActive(bool active) => MenuScenes.GameOverResultSc?.Active = active;

    public void SetTaskProgressActive(bool active) => MenuScenes.TaskProgressSc?.Active = active;

    public void SetHighScoreSceneActive(bool active) => MenuScenes.highScoreScene?.Active = active;

    public void SetAssignmentActive(bool active)
    {
        MenuScenes.assignmentScene?.Active = active;
        SetTaskProgressActive(active);
    }

    /// <summary>A copy for the authoring tools, which never sees a pool.</summary>
    public SceneObject? GetSpawnObjectInEdit(SpawnType type, int spawnID) =>
        TemplateOf(type, spawnID) is { } template ? CopyPools.MakeCopy(template) : null;

    public SceneObject? GetSpawnObjectInEdit(SpawnType type) => GetSpawnObjectInEdit((int)type + 1);

    public SceneObject? GetSpawnObjectInEdit(int ID) => GetSpawnObjectInEdit(SpawnType.障碍物, ID);

    public SceneObject? GetBuildObjectInEdit(string name)
    {
        if (GetBuildPrefab(name) is { } template)
        {
            return CopyPools.MakeCopy(template);
        }
        BriscoLog.Error($"error: 未找到build({name})!");
        return null;
    }

    /// <summary>Gives every collectible and prop the pool and the id under which it is lent.</summary>
    public void UpdateObstacleID()
    {
        foreach (var type in new[] { SpawnType.收集物, SpawnType.道具 })
        {
            foreach (var (index, template) in PoolOf(type)!.Index())
            {
                if (template?.Root.Get<SpawnBase>() is { } spawn)
                {
                    (spawn.type, spawn.spawnID) = (type, index + 1);
                }
            }
        }
    }

    /// <summary>Takes this template for a scenery name from now on.</summary>
    public void AddBuildPrefab(Template template) => builds[template.Name] = template;

    public void ForgetBuildPrefab(string name) => builds.Remove(name);

    protected override void Created()
    {
        base.Created();
        musicItem = World.Find(MusicItemName) ?? new SceneObject(MusicItemName);
        UpdateObstacleID();
    }

    private static T? EntryOf<T>(T?[] table, int id) where T : class => id >= 1 && id <= table.Length ? table[id - 1] : null;
}
