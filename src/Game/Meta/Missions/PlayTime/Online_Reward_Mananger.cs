namespace Tumbleway.Game;

/// <summary>
/// Gives presents for time spent in the game. Each step of a day waits longer than the one before, from the moment that gift was
/// taken; the last one repeats. Only the clock says whether a gift is due.
/// </summary>
public sealed class Online_Reward_Mananger
{
    public const string File_Name = "Online_Reward_Config";

    private const string Online_Prefix = "OnlineReward";
    private const string Online_Get_Time = "Get_Time";
    private const string Online_Last_Get_Time = "Last_Get_Time";
    private const string ReadyStepKey = Online_Prefix + "ReadyStep";
    private const int NoStep = -1;
    private const int SecondsPerMinute = 60;

    private readonly List<OnlineRewardData> rewardDatas = FileUtil.LoadRows<OnlineRewardData>(File_Name);
    private (int Claim, List<Item> Gift, List<Item> Double)? drawn;

    private Online_Reward_Mananger() { }

    public static Online_Reward_Mananger instance => field ??= new Online_Reward_Mananger();

    /// <summary>False while the table is empty.</summary>
    public bool HasGifts => rewardDatas.Count > 0;

    public bool isCanGetFree => HasGifts && SecondsLeft == 0;

    /// <summary>A clock that was set back makes no wait longer than its full length, and a gift that was ready stays so overnight.</summary>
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
                GameHelper.setTimeByKey(StartKey(Clock.Now), Clock.Now);
                return wait;
            }
            if (waited >= wait)
            {
                ReadyStep = Claims;
            }
            return Math.Max(0, wait - (int)waited);
        }
    }

    /// <summary>The price of the larger gift.</summary>
    public int payDoubleID => Step.payDoubleID;

    /// <summary>What the next gift holds; it stays the same until it is taken.</summary>
    public IReadOnlyList<Item> Gift => Drawn.Gift;

    public IReadOnlyList<Item> DoubleGift => Drawn.Double;

    private static int Claims
    {
        get => GameHelper.getCountToday(Online_Prefix + Online_Get_Time);
        set => GameHelper.saveCountToday(Online_Prefix + Online_Get_Time, value);
    }

    /// <summary>The step whose gift has been seen to wait for the player.</summary>
    private static int ReadyStep
    {
        get => PlayerUtils.GetInt(ReadyStepKey, NoStep);
        set => PlayerUtils.Save(ReadyStepKey, value);
    }

    private static int NextStep => ReadyStep is var ready and not NoStep ? ready : Claims;

    /// <summary>From where the wait counts. One that is under way at midnight goes on.</summary>
    private DateTime Start
    {
        get
        {
            var (now, today) = (Clock.Now, StartKey(Clock.Now));
            if (!PlayerUtils.HasKey(today) && PlayerUtils.HasKey(StartKey(now.AddDays(-1)))
                && GameHelper.getTimeByKey(StartKey(now.AddDays(-1)), now) is var before
                && before.AddMinutes(rewardDatas.Max(step => step.time)) > now.Date)
            {
                GameHelper.setTimeByKey(today, before);
            }
            return GameHelper.getTimeByKey(today, now);
        }
    }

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

    /// <summary>Whoever was busy with a run as the wait ended, and leaves from there, finds the gift on another day, too.</summary>
    public void NoteReady() => _ = isCanGetFree;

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
        Claims++;
        GameHelper.setTimeByKey(StartKey(Clock.Now), Clock.Now);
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

    private static string StartKey(DateTime day) => $"{Online_Prefix}{day:yyyyMMdd}{Online_Last_Get_Time}";

    private static IReadOnlyList<Item> Give(IReadOnlyList<Item> items)
    {
        foreach (var item in items)
        {
            ItemManager.instance.AddItem(item.itemId, item.Count);
        }
        return items;
    }
}
