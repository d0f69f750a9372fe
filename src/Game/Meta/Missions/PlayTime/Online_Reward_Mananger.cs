namespace Tumbleway.Game;

/// <summary>
/// Gives presents for time spent in the game. Each step of a day waits longer than the one before, from the moment that gift was
/// taken; the last one repeats. Only the clock says whether a gift is due, and a wait that has begun ends on whatever day it may.
/// </summary>
public sealed class Online_Reward_Mananger
{
    public const string File_Name = "Online_Reward_Config";

    private const string StartKey = "OnlineRewardLast_Get_Time";
    private const string ReadyKey = "OnlineRewardReady";
    private const int SecondsPerMinute = 60;

    /// <summary>The gifts taken on each day.</summary>
    private readonly DatedCount claims = new("OnlineRewardGet_Time");

    private readonly List<OnlineRewardData> rewardDatas = FileUtil.LoadRows<OnlineRewardData>(File_Name);
    private (int Claim, List<Item> Gift, List<Item> Double)? drawn;

    private Online_Reward_Mananger() { }

    public static Online_Reward_Mananger instance => field ??= new Online_Reward_Mananger();

    /// <summary>False while the table is empty.</summary>
    public bool HasGifts => rewardDatas.Count > 0;

    public bool isCanGetFree => HasGifts && SecondsLeft == 0;

    public int SecondsLeft => IsReady ? 0 : (int)Math.Clamp(Math.Ceiling((Start - Clock.Now).TotalSeconds) + Wait, 0, Wait);

    /// <summary>The price of the larger gift.</summary>
    public int payDoubleID => Step.payDoubleID;

    /// <summary>What the next gift holds; it stays the same until it is taken.</summary>
    public IReadOnlyList<Item> Gift => Drawn.Gift;

    public IReadOnlyList<Item> DoubleGift => Drawn.Double;

    /// <summary>The gift has been seen to wait for the player.</summary>
    private static bool IsReady
    {
        get => PlayerUtils.GetBool(ReadyKey);
        set => PlayerUtils.Save(ReadyKey, value);
    }

    /// <summary>From where the wait counts.</summary>
    private static DateTime Start => GameHelper.getTimeByKey(StartKey, Clock.Now);

    /// <summary>The one whose wait has begun, which may have been on another day.</summary>
    private int NextStep => claims[DateOnly.FromDateTime(Start)];

    private OnlineRewardData Step => rewardDatas[Math.Min(NextStep, rewardDatas.Count - 1)];

    private int Wait => Step.time * SecondsPerMinute;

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

    /// <summary>
    /// For whoever shows the wait: a clock that is set back makes none longer than its full length, and a gift that was ready stays so.
    /// </summary>
    /// <returns>The seconds that are left.</returns>
    public int Watch()
    {
        if (!IsReady && SecondsLeft == 0)
        {
            IsReady = true;
        }
        else if (!IsReady && Clock.Now < Start)
        {
            GameHelper.setTimeByKey(StartKey, Clock.Now);
        }
        return SecondsLeft;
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
        IsReady = false;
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

    private static IReadOnlyList<Item> Give(IReadOnlyList<Item> items)
    {
        foreach (var item in items)
        {
            ItemManager.instance.AddItem(item.itemId, item.Count);
        }
        return items;
    }
}
