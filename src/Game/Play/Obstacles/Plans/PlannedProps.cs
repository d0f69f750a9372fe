namespace Tumbleway.Game;

/// <summary>
/// What a plan lends all at once when it is shown: power-ups, the props of races and the obstacles of defence levels.
/// </summary>
public sealed class PlannedProps(ObstacleGroup plan)
{
    /// <summary>The prop that stays away until the player's first parcel has been delivered.</summary>
    private const int GatedPropId = 2;

    private readonly List<SceneObject> lent = [];

    public List<DefendEnemyObstacle> DefendObstacles { get; } = [];

    public void Show()
    {
        foreach (var record in plan.propSpawnInfos)
        {
            if (Chance.Happens(record.showRate) && IsAllowed(record) && Lend<PropSpawn>(SpawnType.道具, record.spawnID) is { } prop)
            {
                prop.DeSerialize(record);
                prop.Owner.Active = true;
                prop.Init();
            }
        }
        var purse = GroundManager.instance?.rewardItem;
        var envelope = plan.buffPropInfos is [_, ..] && purse?.CheckRewardCreated() == true ? Chance.Pick(plan.buffPropInfos) : null;
        foreach (var record in plan.buffPropInfos)
        {
            var hasMoney = record == envelope;
            if (Chance.Happens(record.showRate)
                && Lend<BaseBuffProp>(SpawnType.道具赛道具, hasMoney ? BaseBuffProp.RedEnvelope : record.spawnID) is { } prop)
            {
                prop.DeSerialize(record);
                prop.money = hasMoney ? purse!.GetMoney() : null;
                prop.Owner.Active = true;
                if (hasMoney)
                {
                    purse!.Reset(false);
                }
            }
        }
        foreach (var record in plan.defendEnemyObstacleData)
        {
            if (Lend<DefendEnemyObstacle>(SpawnType.防守关障碍物, record.obstacleID) is { } obstacle)
            {
                DefendObstacles.Add(obstacle);
                ObstacleGroupTransition.TransDefendEnemyObstacle(obstacle, record);
                obstacle.Init();
            }
        }
        Array.ForEach(plan.propsRandomSpawn, static spot => spot.ShowProp());
    }

    /// <summary>What has left the plan, such as a prop that was taken, is no longer the plan's to give back.</summary>
    public void PutBack()
    {
        foreach (var thing in lent)
        {
            if (thing.Parent == plan.Owner)
            {
                SpawnManager.Instance?.PutbackSpawnObject(thing);
            }
        }
        lent.Clear();
        DefendObstacles.Clear();
        Array.ForEach(plan.propsRandomSpawn, static spot => spot.HideProp());
    }

    private static bool IsAllowed(PropSpawnInfo record)
    {
        var isHeldBack = record.spawnID == GatedPropId && DataController.instance is not { FirstPackageisDeliverd: true };
        if (isHeldBack)
        {
            BriscoLog.Log("第一次快递没有送达"); // the first parcel has not come
        }
        return !isHeldBack;
    }

    private T? Lend<T>(SpawnType type, int spawnID) where T : Component
    {
        if (SpawnManager.Instance?.GetSpawnObject(type, spawnID) is not { } thing)
        {
            return null;
        }
        thing.SetParent(plan.Owner);
        lent.Add(thing);
        return thing.Get<T>();
    }
}
