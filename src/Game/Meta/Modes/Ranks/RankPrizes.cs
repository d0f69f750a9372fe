namespace Tumbleway.Game;

/// <summary>Pays the place that the player held when the leaderboard was settled.</summary>
public static class RankPrizes
{
    private static DataController Profile => DataController.instance;

    /// <summary>A settlement is due, and the player's place wins something.</summary>
    public static bool IsDue => ProfileValues.ReadTime(Profile.NextRankRefresh) is { } deadline && Clock.Now > deadline
        && Profile.RankMgr?.GetRankRewardByRankNum(Profile.CurMyRankIndex) is not null;

    /// <summary>What a place wins. A hero or a board that the player has is no prize any more.</summary>
    public static List<RewadData> Of(GameRankReward reward) =>
        [.. reward.GetRewardLst_Common().Concat(reward.GetRewardLst_Special()).Where(prize => !prize.IsOnce || !Has(prize.ItemId))];

    /// <summary>Settles if it is time. Prizes, scores and the next deadline are one saved change.</summary>
    /// <returns>The place and what it won; null if there was nothing to pay.</returns>
    public static (int Place, List<RewadData> Prizes)? Settle()
    {
        (int Place, List<RewadData> Prizes)? paid = null;
        using (Settings.Together())
        {
            Profile.CheckWeeklyThursRefresh(() => paid = Pay());
        }
        return paid;
    }

    private static (int Place, List<RewadData> Prizes)? Pay()
    {
        if (Profile.IsReceiveReankReward)
        {
            return null;
        }

        var place = Profile.CurMyRankIndex;
        BriscoLog.Log("DataController.CurMyRankIndex:{0}!", place);
        Profile.ReceiveRankReward();
        if (Profile.RankMgr?.GetRankRewardByRankNum(place) is not { } reward)
        {
            return null;
        }

        var prizes = Of(reward);
        foreach (var prize in prizes)
        {
            Give(prize);
        }
        return (place, prizes);
    }

    private static bool Has(int itemId) => ItemManager.instance.GetItem(itemId).Count > 0;

    private static void Give(RewadData prize)
    {
        Prizes.Give(prize.ItemId, prize.Amount);
        if (prize.type == ItemID.VIP)
        {
            Profile.AddNoAdsEndTime((int)TimeSpan.FromDays(prize.count).TotalSeconds);
        }
    }
}
