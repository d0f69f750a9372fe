namespace Tumbleway.Game;

/// <summary>Tells the mission level, if one is played, of things that it may ask for.</summary>
public static class LevelTarget
{
    /// <summary>Whether a thing on the road brings the player nearer to the goal.</summary>
    public static bool IsWanted(SceneObject thing) => LevelModelManager.Instance is { } level && level.type switch
    {
        LevelType.GetPickup => thing.GetInParents<PickupSpawn>()?.spawnID == level.targetID,
        LevelType.GetProp => thing.Tag == Tags.Prop,
        LevelType.GetObstacle or LevelType.RunDistance => thing.GetInParents<ObstacleComponent>()?.obstacleID == level.targetID,
        _ => false,
    };

    /// <summary>Whether the level counts these pickups, so that all of them must be there.</summary>
    public static bool Counts(PickupId pickup) => GameControl.instance is { isLevelMode: true } && LevelModelManager.Instance is { } level
        && level.type switch
        {
            LevelType.GetPickup => (int)pickup == level.targetID,
            LevelType.GetCoins => pickup == PickupId.Coin,
            _ => false,
        };

    /// <summary>How far the pickups that the level counts have come, as <see cref="ModelLevelMessage.WayToStar"/> has it; null for all others.</summary>
    public static float? WayToStar(PickupSpawn pickup) =>
        LevelModelManager.Instance is { type: LevelType.GetPickup } level && pickup.spawnID == level.targetID
            ? ModelLevelManager.instance.getModelLevelMessage(level.levelID)?.WayToStar(level.Count.ResultIfWon)
            : null;

    public static void Count(LevelType type, int id)
    {
        if (GameControl.instance is { isLevelMode: true }
            && LevelModelManager.Instance is { } level && level.CompareTarget(type, id))
        {
            level.AddLevelTargetProgress();
        }
    }
}
