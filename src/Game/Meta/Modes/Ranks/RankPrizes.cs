namespace Tumbleway.Game;

/// <summary>
/// Pays the places that the player held as the leaderboard was settled. Each waits until the player comes for it, however many mornings
/// later that is.
/// </summary>
public static class RankPrizes
{
    private const string WaitingKey = "rankPlacesWon";

    private static DataController Profile => DataController.instance;

    /// <summary>A place that wins something waits to be paid.</summary>
    public static bool IsDue => Place > 0;

    /// <summary>The best of those that wait; 0 if none does.</summary>
    public static int Place => (IsOver ? Waiting.Append(Profile.CurMyRankIndex) : Waiting).Where(Wins).DefaultIfEmpty().Min();

    /// <summary>Among them is a hero or a board that the player lacks.</summary>
    public static bool BringNewcomer => IsDue && Of(Profile.RankMgr!.GetRankRewardByRankNum(Place)!).Exists(static prize => prize.IsOnce);

    private static bool IsOver => ProfileValues.ReadTime(Profile.NextRankRefresh) is { } deadline && Clock.Now > deadline;

    private static List<int> Waiting
    {
        get => NumberList.Parse<int>(PlayerUtils.GetString(WaitingKey));
        set => PlayerUtils.Save(WaitingKey, string.Join(',', value));
    }

    /// <summary>What a place wins. A hero or a board that the player has is no prize any more.</summary>
    public static List<RewadData> Of(GameRankReward reward) =>
        [.. reward.GetRewardLst_Common().Concat(reward.GetRewardLst_Special()).Where(prize => !prize.IsOnce || !Has(prize.ItemId))];

    /// <summary>Settles if it is time: the place waits to be paid, and whatever is run from now on counts for the next morning.</summary>
    public static void Settle()
    {
        using var together = Settings.Together();
        Profile.CheckWeeklyThursRefresh(static () =>
        {
            var place = Profile.CurMyRankIndex;
            BriscoLog.Log("DataController.CurMyRankIndex:{0}!", place);
            Profile.ReceiveRankReward();
            if (Wins(place))
            {
                Waiting = [.. Waiting, place];
            }
        });
    }

    /// <returns>The best place that waited, and what all of them have won together; null if there was nothing to pay.</returns>
    public static (int Place, List<RewadData> Prizes)? Pay()
    {
        using var together = Settings.Together();
        Settle();
        if (Place is not (> 0 and var best))
        {
            return null;
        }

        List<RewadData> prizes =
        [
            .. from place in Waiting.Where(Wins)
               from prize in Of(Profile.RankMgr!.GetRankRewardByRankNum(place)!)
               group prize by prize.ItemId into same
               select same.First().IsOnce ? same.First() : same.First() with { count = same.Sum(static prize => prize.count) },
        ];
        Waiting = [];
        prizes.ForEach(Give);
        return (best, prizes);
    }

    private static bool Wins(int place) => Profile.RankMgr?.GetRankRewardByRankNum(place) is not null;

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
