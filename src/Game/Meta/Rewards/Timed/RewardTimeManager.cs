namespace Tumbleway.Game;

/// <summary>Rows of gifts that come by the clock, over and over. All buttons of a row show the same gift.</summary>
public sealed class RewardTimeManager
{
    public const string c_path = "RewardTimeAttr";
    private const string StepKey = "RwardTimeItem_";
    private const string TimeKey = "reward_timeItemButton";

    private ILookup<int, RewardTimeItem> steps = Array.Empty<RewardTimeItem>().ToLookup(step => step.version);
    private CallBack_Void? m_callback;

    private RewardTimeManager() => init();

    public static RewardTimeManager instance => field ??= new RewardTimeManager();

    public void initDebug() => BriscoLog.Log("RewardTimeSystem: initSuccess");

    public void addListener(CallBack_Void callback) => m_callback += callback;

    public void removeListener(CallBack_Void callback) => m_callback -= callback;

    public bool Has(int version) => steps.Contains(version);

    public RewardTimeItem getRewardTimeItemByVersion(int version) =>
        steps[version].ElementAtOrDefault(StepOf(version)) ?? steps[version].First();

    /// <summary>When the gift can be taken. The first look starts its time, and no clock that is set back makes it longer.</summary>
    public DateTime getDateTimeByVersion(int version)
    {
        var latest = Clock.Now.AddSeconds(getRewardTimeItemByVersion(version).time);
        if (GameHelper.getTimeByKey(TimeKey + version, latest) is var due && due <= latest)
        {
            return due;
        }
        GameHelper.setTimeByKey(TimeKey + version, latest);
        return latest;
    }

    /// <summary>Gives the gift that is due and begins to wait for the next one.</summary>
    /// <returns>What was given; nothing before the time.</returns>
    public IReadOnlyList<Item> Take(int version)
    {
        if (Clock.Now < getDateTimeByVersion(version))
        {
            return [];
        }

        var gift = getRewardTimeItemByVersion(version).rewardItems;
        using (Settings.Together())
        {
            gift.ForEach(item => Prizes.Give(item.itemId, item.Count));
            AddRewardTimeItemByVersion(version);
        }
        m_callback?.Invoke();
        return gift;
    }

    private static int StepOf(int version) => PlayerUtils.GetInt(StepKey + version);

    private void AddRewardTimeItemByVersion(int version)
    {
        PlayerUtils.Save(StepKey + version, (StepOf(version) + 1) % steps[version].Count());
        GameHelper.setTimeByKey(TimeKey + version, Clock.Now.AddSeconds(getRewardTimeItemByVersion(version).time));
    }

    private void init() => steps = FileUtil.LoadRows<RewardTimeItem>(c_path, _ => init()).ToLookup(step => step.version);
}
