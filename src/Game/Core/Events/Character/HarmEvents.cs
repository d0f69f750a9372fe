namespace Tumbleway.Game;

/// <summary>A runner meets an obstacle.</summary>
public sealed class CharacterGetObstacleEvent(
    object? obstacleComp,
    CharacterControl playerControl,
    int type,
    int trackId) : GameEvent(Name)
{
    public const string Name = "CHARACTER_GET_OBSTACLE_EVT";

    private static CharacterGetObstacleEvent? reused;

    public object? obstacleComp = obstacleComp;
    public CharacterControl playerControl = playerControl;
    public int type = type;
    public int trackId = trackId;

    public static CharacterGetObstacleEvent Reused(object? obstacleComp, CharacterControl playerControl, int type, int trackId)
    {
        reused ??= new(obstacleComp, playerControl, type, trackId);
        (reused.obstacleComp, reused.playerControl) = (obstacleComp, playerControl);
        (reused.type, reused.trackId) = (type, trackId);
        return reused;
    }
}

/// <summary>The player is hit by an opponent.</summary>
public sealed class CharacterGetHurtEvent(int damage) : GameEvent(Name)
{
    public const string Name = "CHARACTER_GET_HURT_EVT";

    public int damage = damage;
}

/// <summary>The player meets something that ends the run at once.</summary>
public sealed class CharacterGetDeathEvent(DeathType deathType) : GameEvent(Name)
{
    public const string Name = "CHARACTER_GET_DEATH_EVT";

    public DeathType deathType = deathType;
}

/// <summary>The player is out of hit points.</summary>
public sealed class CharacterDieEvent() : GameEvent(Name)
{
    public const string Name = "CHARACTER_DIE_EVT";
}

/// <summary>The player is revived.</summary>
public sealed class CharacterResurrectionEvent() : GameEvent(Name)
{
    public const string Name = "CHARACTER_RESURRECTION_EVT";
}
