namespace Tumbleway.Game;

/// <summary>Collects the numbers of baked light from road pieces that were prepared below it, and hands them out again.</summary>
public sealed class RoadBakingReceiver : Component
{
    private const string SceneName = "Baking";

    /// <summary>By the name of the road piece.</summary>
    public readonly Dictionary<string, List<RoadBakingData>> roadBakingDic = [];

    private static RoadBakingReceiver? instance;

    public static RoadBakingReceiver? Instance => instance = instance.OrNull() ?? World.Find(SceneName)?.Get<RoadBakingReceiver>();

    /// <summary>One entry for each mesh of the road's model.</summary>
    public static List<LightmapBakingData> GetRoadBakingData(SceneObject road) =>
        road.Child(RoadModelConfig.ModelName) is { } model ? LightOf(model) : [];

    /// <summary>One entry for each child that has meshes.</summary>
    public static List<LightmapBakingArrayData> GetBuildBakingData(SceneObject build) =>
    [
        .. build.Children.Select(LightOf).Where(light => light.Count > 0)
            .Select(light => new LightmapBakingArrayData { lightmapBakingData = [.. light] }),
    ];

    /// <summary>Gives the meshes of a road's model their numbers back, or -1 where there are none.</summary>
    public static void Apply(RoadBakingData? data, SceneObject road)
    {
        foreach (var (index, mesh) in (road.Child(RoadModelConfig.ModelName)?.GetAllInChildren<MeshRenderer>() ?? []).Index())
        {
            var light = data?.roadBakingData?.ElementAtOrDefault(index);
            (mesh.LightmapIndex, mesh.LightmapScaleOffset) = (
                light?.lightmapIndex ?? -1, light?.lightmapTilingOffset ?? mesh.LightmapScaleOffset);
        }
    }

    public RoadBakingData? GetRoadBakingData(string roadName, int buildId) =>
        roadBakingDic.GetValueOrDefault(roadName)?.Find(record => record.buildId == buildId);

    /// <summary>Takes the numbers of every road piece below, which is destroyed afterwards.</summary>
    public void SaveData()
    {
        ClearData();
        while (Owner.Children is [var road, ..])
        {
            Harvest(road);
            road.DestroyNow();
        }
    }

    public void ClearData() => roadBakingDic.Clear();

    protected override void Created() => instance = this;

    private static List<LightmapBakingData> LightOf(SceneObject thing) => thing.GetAllInChildren<MeshRenderer>().ConvertAll(mesh =>
        new LightmapBakingData { lightmapIndex = mesh.LightmapIndex, lightmapTilingOffset = mesh.LightmapScaleOffset });

    private void Harvest(SceneObject road)
    {
        var buildId = road.Get<RoadBakingTools>()?.buildId ?? 0;
        if (GetRoadBakingData(road.Name, buildId) is not null)
        {
            Log.Error($"{road.Name}的第{buildId}个装饰已存在，忽略");
            return;
        }

        roadBakingDic.TryAdd(road.Name, []);
        var plans = road.Nearest("Builds")?.Get<DataSerializableArrayBehavior>()?.GetSortedProxies();
        roadBakingDic[road.Name].Add(new RoadBakingData
        {
            buildId = buildId,
            roadBakingData = [.. GetRoadBakingData(road)],
            buildBakingData = plans?.ElementAtOrDefault(buildId) is { } plan ? [.. GetBuildBakingData(plan.Owner)] : [],
        });
    }
}
