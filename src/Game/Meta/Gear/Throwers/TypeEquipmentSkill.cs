namespace Tumbleway.Game;

/// <summary>What the panel of a thrower's trick offers.</summary>
public enum TypeEquipmentSkill
{
    /// <summary>The trick of the first form.</summary>
    None,

    /// <summary>The trick of the second form.</summary>
    Evolution,

    /// <summary>The thrower's hero.</summary>
    UnlockRole,

    None_Game,
    Evolution_Game,
}
