namespace Tumbleway.Game;

/// <summary>What a page of offers is about.</summary>
public enum PropConfigType
{
    Normal = 0,
    Model = 1,
    PropGift = 2,
    RoleGift = 3,
    PetGift = 4,
    RiderGift = 5,
}

/// <summary>Things that are offered together at a level: a row of "prop_page_config".</summary>
public sealed class PropPageConfig
{
    [RowId] public int id;
    public int levelId;

    /// <summary>Entries of item id and count, joined by "_" and parted by ",".</summary>
    public string message = "1_10,2_10,32_1";

    /// <summary>A <see cref="PropConfigType"/>.</summary>
    public int type;

    // For the screen that will show the page: whether it comes up by itself, its words, and whether the price applies.
    public int isPush;
    [Names<LangVersionItem>] public string desc = "";
    [Names<PayConfigItem>] public int payConfigItem;
    public int useConfigPrice = 1;

    public List<Item> items => field ??= RewardList.Parse(message, separator: ',', PropPageManager.ConfigName);
}
