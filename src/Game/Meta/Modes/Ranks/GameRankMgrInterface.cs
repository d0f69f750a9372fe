namespace Tumbleway.Game;

/// <summary>The leaderboard: the player among twenty of the town's toys.</summary>
public interface GameRankMgrInterface : IGameRankRewardMgrInterface
{
    bool IsGetSuccess { get; }

    GameRankData? MyRankData { get; }

    /// <summary>Everybody, the highest score first once <see cref="GetRankList"/> has run.</summary>
    List<GameRankData> RankDataList { get; }

    int Preiod { get; }

    /// <summary>Loads or makes the list and sorts it.</summary>
    void GetRankList(Action? getSuccess);

    void SetRankList(float score, string headIcon, Action? callBack);

    void SendLoadingFinish();

    /// <summary>Enters a run that has ended.</summary>
    void SubmitScore_GameOver(int score, int metres);

    /// <summary>Keeps the place that the next settlement pays.</summary>
    void SaveCurMyRankIndex(int myScore);

    void ClearMyRankData();
}

public interface IGameRankRewardMgrInterface
{
    /// <summary>Null for a place that wins nothing.</summary>
    GameRankReward? GetRankRewardByRankNum(int rankNum);
}
