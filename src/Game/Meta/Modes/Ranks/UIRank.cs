namespace Tumbleway.Game;

/// <summary>Stand-in: the leaderboard's screen; there is none so far.</summary>
public static class UIRank
{
    /// <param name="isClose">What closing it leads to.</param>
    /// <param name="isShowName">Asks for the player's name first, if there is none yet.</param>
    public static void Show(bool isClose, bool isShowName) { }
}
