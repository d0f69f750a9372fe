namespace Tumbleway.Game;

/// <summary>
/// Gives presents for time spent in the game. Each step of a day waits longer than the one before, from the moment that gift was
/// taken; the last one repeats. Only the clock says whether a gift is due, and a wait that has begun ends on whatever day it may.
/// </summary>
public sealed class Online_Reward_Mananger
{
    public const string File_Name = "Online_Reward_Config";

    private const string StartKey = "OnlineRewardLast_Get_Time";
    private const string ReadyStepKey = "OnlineRewardReadyStep";
    private const int NoStep = -1;
    private const int SecondsPerMinute = 60;
    private const int DaysLookedBack = 60;

    /// <summary>The gifts taken on each day.</summary>
    private readonly DatedCount claims = new("OnlineRewardGet_Time");

    private readonly List<OnlineRewardData> rewardDatas = FileUtil.LoadRows<OnlineRewardData>(File_Name);
    private (int Claim, List<Item> Gift, List<Item> Double)? drawn;

    private Online_Reward_Mananger() => TakeOver();

    public static Online_Reward_Mananger instance => field ??= new Online_Reward_Mananger();

    /// <summary>False while the table is empty.</summary>
    public bool HasGifts => rewardDatas.Count > 0;

    public bool isCanGetFree => HasGifts && SecondsLeft == 0;

    /// <summary>A clock that was set back makes no wait longer than its full length, and a gift that was ready stays so.</summary>
    public int SecondsLeft
    {
        get
        {
            if (ReadyStep != NoStep)
            {
                return 0;
            }
            var wait = Step.time * SecondsPerMinute;
            var waited = (Clock.Now - Start).TotalSeconds;
            if (waited < 0)
            {
                GameHelper.setTimeByKey(StartKey, Clock.Now);
                return wait;
            }
            if (waited >= wait)
            {
                ReadyStep = NextStep;
            }
            return Math.Max(0, wait - (int)waited);
        }
    }

    /// <summary>The price of the larger gift.</summary>
    public int payDoubleID => Step.payDoubleID;

    /// <summary>What the next gift holds; it stays the same until it is taken.</summary>
    public IReadOnlyList<Item> Gift => Drawn.Gift;

    public IReadOnlyList<Item> DoubleGift => Drawn.Double;

    /// <summary>The step whose gift has been seen to wait for the player.</summary>
    private static int ReadyStep
    {
        get => PlayerUtils.GetInt(ReadyStepKey, NoStep);
        set => PlayerUtils.Save(ReadyStepKey, value);
    }

    /// <summary>From where the wait counts.</summary>
    private static DateTime Start => GameHelper.getTimeByKey(StartKey, Clock.Now);

    /// <summary>The one whose wait has begun, which may have been on another day.</summary>
    private int NextStep => ReadyStep is var ready and not NoStep ? ready : claims[DateOnly.FromDateTime(Start)];

    private OnlineRewardData Step => rewardDatas[Math.Min(NextStep, rewardDatas.Count - 1)];

    private (int Claim, List<Item> Gift, List<Item> Double) Drawn
    {
        get
        {
            if (drawn?.Claim != NextStep)
            {
                drawn = (NextStep, Step.getRewards(), Step.getDoubleRewards());
            }
            return drawn!.Value;
        }
    }

    /// <returns>What was given; nothing before the time.</returns>
    public IReadOnlyList<Item> TrueGetNormalReward()
    {
        if (!isCanGetFree)
        {
            return [];
        }

        using var together = Settings.Together();
        var gift = Gift;
        ReadyStep = NoStep;
        claims.Today++;
        GameHelper.setTimeByKey(StartKey, Clock.Now);
        return Give(gift);
    }

    /// <summary>Sells the larger gift, which needs no waiting, or offers the diamonds that are missing.</summary>
    public void TryGetDoubleReward(Action<IReadOnlyList<Item>> given)
    {
        using var together = Settings.Together();
        GameHelper.dealPay((int)ItemIDCustom.OnlineReward, payDoubleID, PayPosCustom.AUTO, paid =>
        {
            if (paid)
            {
                given(Give(DoubleGift));
            }
            else
            {
                ShortfallDialog.Show(ItemID.Diamond, PayConfigManager.getPayConfig(payDoubleID)?.priceInDiamond ?? 0);
            }
        });
    }

    /// <summary>Older versions saved each day under keys of its own. The last wait that they began goes on.</summary>
    private void TakeOver()
    {
        if (PlayerUtils.HasKey(StartKey))
        {
            return;
        }

        for (var day = Clock.Today; day > Clock.Today.AddDays(-DaysLookedBack); day = day.AddDays(-1))
        {
            if ($"OnlineReward{day:yyyyMMdd}Last_Get_Time" is var key && PlayerUtils.HasKey(key))
            {
                using var together = Settings.Together();
                var start = GameHelper.getTimeByKey(key, Clock.Now);
                GameHelper.setTimeByKey(StartKey, start);
                claims[DateOnly.FromDateTime(start)] = PlayerUtils.GetInt($"{day:yyyy-M-d} OnlineRewardGet_Time");
                return;
            }
        }
    }

    private static IReadOnlyList<Item> Give(IReadOnlyList<Item> items)
    {
        foreach (var item in items)
        {
            ItemManager.instance.AddItem(item.itemId, item.Count);
        }
        return items;
    }
}
