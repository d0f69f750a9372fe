namespace Tumbleway.Game;

/// <summary>Tells the mission level, if one is played, of things that it may ask for.</summary>
public static class LevelTarget
{
    public static void Count(LevelType type, int id)
    {
        if (GameControl.instance is { isLevelMode: true }
            && LevelModelManager.Instance is { } level && level.CompareTarget(type, id))
        {
            level.AddLevelTargetProgress();
        }
    }
}
