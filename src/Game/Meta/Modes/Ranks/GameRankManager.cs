namespace Tumbleway.Game;

/// <summary>Stand-in: there is no leaderboard so far.</summary>
public static class GameRankManager
{
    /// <summary>The one that the profile keeps, ready for use.</summary>
    public static GameRankMgrInterface? Create() => null;
}
