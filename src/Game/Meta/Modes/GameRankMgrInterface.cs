namespace Tumbleway.Game;

/// <summary>The leaderboard.</summary>
public interface GameRankMgrInterface
{
    /// <summary>Loads or builds the list, sorted by score.</summary>
    void GetRankList(Action whenReady);

    void ClearMyRankData();

    void SendLoadingFinish();

    /// <summary>Enters the run that has just ended.</summary>
    void SubmitScore_GameOver();
}
