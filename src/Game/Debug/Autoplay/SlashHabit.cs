namespace Tumbleway.Game;

/// <summary>How a bot fights toys and bosses.</summary>
public enum SlashHabit
{
    /// <summary>Swipes over the nearest target.</summary>
    Aims,

    /// <summary>Swipes anywhere, again and again, without looking.</summary>
    SwipesAnywhere,

    /// <summary>Presses space for each blow.</summary>
    UsesKeys,

    /// <summary>Presses space as fast as it can, without looking.</summary>
    HammersKeys,
}
