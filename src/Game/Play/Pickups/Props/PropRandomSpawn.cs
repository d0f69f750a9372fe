namespace Tumbleway.Game;

/// <summary>A place in an obstacle plan for a prop that is drawn by weight each time the plan is shown.</summary>
public sealed class PropRandomSpawn : Component
{
    /// <summary>The prop that leads to the rainbow, in Pools.xml.</summary>
    private const int Rainbow = 2;

    public WeightInfo[] spawnIds = [];

    public SceneObject? prop { get; private set; }

    public void ShowProp()
    {
        HideProp();
        prop = Draw() is { } id ? SpawnManager.Instance?.GetSpawnObject(SpawnType.道具, id) : null;
        if (prop?.Get<PropSpawn>() is not { } spawn)
        {
            return;
        }
        prop.SetParent(Owner, keepWorldPose: false);
        prop.ResetLocalPose();
        (spawn.isTriggered, spawn.isShow) = (false, true);
        prop.Active = true;
        spawn.Init();
    }

    public void HideProp()
    {
        if (prop?.Parent == Owner)
        {
            SpawnManager.Instance?.PutbackSpawnObject(prop);
        }
        prop = null;
    }

    public PropRandomSpawnData Serialize() => new()
    {
        localPosition = Owner.LocalPosition,
        localRotation = Owner.LocalRotation,
        spawnIds = [.. spawnIds.SelectMany(choice => new[] { choice.spawnId, choice.weight })],
    };

    public void DeSerialize(PropRandomSpawnData data)
    {
        (Owner.LocalPosition, Owner.LocalRotation) = (data.localPosition, data.localRotation);
        var pairs = (data.spawnIds ?? []).Chunk(2).Where(pair => pair.Length == 2);
        spawnIds = [.. pairs.Select(pair => new WeightInfo(pair[0], pair[1]))];
    }

    private int? Draw() =>
        Array.Exists(spawnIds, static choice => WeightOf(choice) > 0)
            ? spawnIds[Chance.WeightedIndex(spawnIds, static choice => WeightOf(choice))].spawnId
            : null;

    private static int WeightOf(WeightInfo choice) => choice.spawnId == Rainbow && !RainbowManger.MayBegin ? 0 : choice.weight;

    public record struct WeightInfo(int spawnId, int weight);
}
