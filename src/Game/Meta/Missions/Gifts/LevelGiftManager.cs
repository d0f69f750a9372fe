namespace Tumbleway.Game;

/// <summary>A gift for one step of the way through a level.</summary>
public sealed class LevelGiftItem
{
    [RowId] public int id;
    public int level = 1;
    [Names<Sprite>] public string spriteName = "";
    public int count = 10;
    [Names<Item>] public int rewardItemId = (int)ItemID.Diamond;
    public int rewardCount = 1;
    public int size;
    [Names<LangVersionItem>] public string showName = "";
}

/// <summary>The gifts of each level, in the order of the table.</summary>
public static class LevelGiftManager
{
    private const string CfgName = "levelGiftCfg";

    private static ILookup<int, LevelGiftItem> rewardItems = Array.Empty<LevelGiftItem>().ToLookup(gift => gift.level);

    public static void Initialize() => LoadCfg();

    public static void OnCfgUpgradeResult(string tableName)
    {
        if (tableName == CfgName)
        {
            LoadCfg();
        }
    }

    /// <summary>Empty for a level without gifts.</summary>
    public static IReadOnlyList<LevelGiftItem> getRewardItems(int level) => [.. rewardItems[level]];

    /// <param name="progressStep">From 1.</param>
    public static LevelGiftItem? getRewardItem(int level, int progressStep) => rewardItems[level].ElementAtOrDefault(progressStep - 1);

    /// <summary>A table that arrives empty leaves the gifts as they are.</summary>
    private static void LoadCfg()
    {
        if (FileUtil.LoadRows<LevelGiftItem>(CfgName, OnCfgUpgradeResult) is [_, ..] gifts)
        {
            rewardItems = gifts.ToLookup(gift => gift.level);
        }
    }
}
