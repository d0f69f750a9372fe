namespace Tumbleway.Game;

/// <summary>Stand-in: counts nothing, as there are no achievements so far.</summary>
public static class AchievementManager
{
    /// <summary>The one that the profile keeps, ready for use.</summary>
    public static IAchievementManager? Create() => null;
}
