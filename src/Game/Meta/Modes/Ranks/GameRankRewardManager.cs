namespace Tumbleway.Game;

/// <summary>What each place of the leaderboard wins. Where ranges overlap, the earlier row holds.</summary>
public sealed class GameRankRewardManager : IGameRankRewardMgrInterface
{
    public const string RankRewardConigFileName = "RankReward";

    public List<GameRankReward> m_RankRewardList { get; private set; } = [];

    public void LoadConfig()
    {
        m_RankRewardList = FileUtil.LoadRows<GameRankReward>(RankRewardConigFileName, LoadCallBack);
        if (m_RankRewardList.Count == 0)
        {
            BriscoLog.Error("排行榜奖励表错误");
        }
        m_RankRewardList.ForEach(row => row.Init());
    }

    public GameRankReward? GetRankRewardByRankNum(int rankNum) => m_RankRewardList.Find(row => row.Holds(rankNum));

    /// <summary>A newer table waits for the next start.</summary>
    private static void LoadCallBack(string name) => BriscoLog.Log("LoadCallBack => {0}", name);
}
