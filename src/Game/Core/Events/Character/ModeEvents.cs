namespace Tumbleway.Game;

/// <summary>A runner begins or ends a balancing stretch.</summary>
public sealed class BalanceChangeEvent(bool isBalance, CharacterControl characterCtrl) : GameEvent(Name)
{
    public const string Name = "BALANCE_CHANGE_EVT";

    public bool isBalance = isBalance;
    public CharacterControl characterCtrl = characterCtrl;
}

/// <summary>A runner begins or ends a climb.</summary>
public sealed class ClimbChangeEvent(bool isClimb, CharacterControl characterCtrl) : GameEvent(Name)
{
    public const string Name = "CLIMB_CHANGE_EVT";

    public bool isClimb = isClimb;
    public CharacterControl characterCtrl = characterCtrl;
}

/// <summary>A runner begins or ends a rowing stretch.</summary>
public sealed class RowingChangeEvent(bool isRowing, CharacterControl characterCtrl) : GameEvent(Name)
{
    public const string Name = "ROWING_CHANGE_EVT";

    public bool isRowing = isRowing;
    public CharacterControl characterCtrl = characterCtrl;
}

/// <summary>A runner begins or ends a swim.</summary>
public sealed class SwimingChangeEvent(bool isSwiming, CharacterControl characterCtrl) : GameEvent(Name)
{
    public const string Name = "SWIM_CHANGE_EVT";

    public bool isSwiming = isSwiming;
    public CharacterControl characterCtrl = characterCtrl;
}

/// <summary>A runner gets on or off a snowball.</summary>
public sealed class SnowBallChangeEvent(
    bool isSnowBall,
    float scaleSize = 2,
    float rollSpeed = 1,
    CharacterControl? characterCtrl = null) : GameEvent(Name)
{
    public const string Name = "SNOW_CHANGE_EVT";

    public bool isSnowBall = isSnowBall;
    public float scaleSize = scaleSize;
    public float rollSpeed = rollSpeed;
    public CharacterControl? characterCtrl = characterCtrl;
}

/// <summary>The hero has put on the gear of the lesson.</summary>
public sealed class EquipCreatedEvent(bool isRide) : GameEvent(Name)
{
    public const string Name = "EQUIP_CREATED_EVT";

    public bool isRide = isRide;
}

/// <summary>A mini-game starts.</summary>
public sealed class SpecialGameEvent(SpecialGameType eventType, int param) : GameEvent(Name)
{
    public const string Name = "SPECIAL_GAME_EVT";

    public SpecialGameType eventType = eventType;
    public int param = param;
}

/// <summary>A runner teases the others.</summary>
public sealed class CharacterScoffEvent(CharacterControl characterCtrl) : GameEvent(Name)
{
    public const string Name = "CHARACTER_SCOFF_EVT";

    public CharacterControl characterCtrl = characterCtrl;
}

/// <summary>The target of a mission level is met.</summary>
public sealed class ModelLevelCompleteEvent() : GameEvent(Name)
{
    public const string Name = "MODEL_LEVEL_COMPLETE_EVT";
}
