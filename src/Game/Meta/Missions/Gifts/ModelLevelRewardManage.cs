namespace Tumbleway.Game;

/// <summary>A gift that waits on the way behind a level: a row of "ModelLevelRewardAttrs".</summary>
public sealed class ModelLevelReward
{
    [RowId] public int LevelID;

    /// <summary>"2_500#1_20" is 500 of item 2 and 20 of item 1.</summary>
    public string RewardItem = "2_500#1_20";

    public IReadOnlyList<Item> listItem =>
        RewardList.Parse(RewardItem, separator: '#', ModelLevelRewardManage.c_path).ConvertAll(Prizes.Worth);

    /// <summary>The player has taken it.</summary>
    public bool isGet
    {
        get => PlayerUtils.GetBool("Model_level_Reward__" + LevelID);
        set => PlayerUtils.Save("Model_level_Reward__" + LevelID, value);
    }

    public void getReward()
    {
        using var together = Settings.Together();
        var gift = listItem;
        isGet = true;
        foreach (var item in gift)
        {
            ItemManager.instance.AddItem(item.itemId, item.Count);
        }
        GameHelper.ShowGains(gift);
    }
}

/// <summary>The gifts along the journey.</summary>
public sealed class ModelLevelRewardManage
{
    public const string c_path = "ModelLevelRewardAttrs";

    private List<ModelLevelReward> rewards = [];

    private ModelLevelRewardManage() => init();

    public static ModelLevelRewardManage instance => field ??= new();

    /// <summary>One can be taken now.</summary>
    public bool HasGift => HasGiftAmong(1, int.MaxValue);

    /// <summary>One that lies behind one of these levels can be taken now.</summary>
    public bool HasGiftAmong(int firstLevel, int lastLevel) => rewards.Exists(gift =>
        !gift.isGet && gift.LevelID >= firstLevel && gift.LevelID <= Math.Min(lastLevel, ModelLevelCompleteManager.LevelsPassed));

    /// <summary>One with this item was taken.</summary>
    public bool HasGiven(int itemId) => rewards.Exists(gift => gift.isGet && gift.listItem.Any(item => item.itemId == itemId));

    public void init() => rewards = FileUtil.LoadRows<ModelLevelReward>(c_path, _ => init());

    /// <summary>Loads the table.</summary>
    public void initLog() { }

    /// <summary>The next gift from a level on; null behind the last.</summary>
    public ModelLevelReward? getRewardByLevel(int level) => rewards.Find(gift => gift.LevelID >= level);
}
