namespace Tumbleway.Game;

/// <summary>A runner picks up a prop.</summary>
public sealed class CharacterGetPropEvent(
    CharacterControl characterCtrl,
    PropSpawnType propType,
    float duration,
    int itemID) : GameEvent(Name)
{
    public const string Name = "CHARACTER_GET_PROP_EVT";

    private static CharacterGetPropEvent? reused;

    public CharacterControl characterCtrl = characterCtrl;
    public PropSpawnType propType = propType;
    public float duration = duration;
    public int itemID = itemID;

    public static CharacterGetPropEvent Reused(CharacterControl characterCtrl, PropSpawnType propType, float duration, int itemID)
    {
        reused ??= new(characterCtrl, propType, duration, itemID);
        (reused.characterCtrl, reused.propType) = (characterCtrl, propType);
        (reused.duration, reused.itemID) = (duration, itemID);
        return reused;
    }
}

/// <summary>The pet uses its skill.</summary>
public sealed class UsePetSkillEvent(SkillType skillType, float duration) : GameEvent(Name)
{
    public const string Name = "USE_PET_SKILL_EVT";

    public SkillType skillType = skillType;
    public float duration = duration;
}

/// <summary>The obstacles before the player are cleared away.</summary>
public sealed class CharacterCleanObstacleEvent() : GameEvent(Name)
{
    public const string Name = "CHARACTER_INVINCIBLE_EVT";
}

/// <summary>A prop lets the player fly.</summary>
public sealed class CharacterFlyByItemEvent() : GameEvent(Name)
{
    public const string Name = "CHARACTER_USE_FLY_EVT";
}

/// <summary>The pet lets the player fly.</summary>
public sealed class CharacterFlyByPetEvent(float duration) : GameEvent(Name)
{
    public const string Name = "CHARACTER_FLY_BY_PET_EVT";

    public float duration = duration;
}

/// <summary>The player turns into a giant.</summary>
public sealed class CharacterGrowUpEvent(float duration) : GameEvent(Name)
{
    public const string Name = "CHARACTER_GROW_UP_EVT";

    public float duration = duration;
}

/// <summary>The player attracts coins.</summary>
public sealed class CharacterUseMagnetEvent(float duration) : GameEvent(Name)
{
    public const string Name = "CHARACTER_US_MANET_EVT";

    public float duration = duration;
}
