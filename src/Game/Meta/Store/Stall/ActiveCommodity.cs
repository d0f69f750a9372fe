namespace Tumbleway.Game;

/// <summary>Something that the stall sells: a row of "ActiveCommodityConfig".</summary>
public sealed class ActiveCommodity
{
    [RowId] public int Index;
    [Names<Item>] public int ItemIndex;
    [Names<Sprite>] public string SpriteName = "";
    [Names<LangVersionItem>] public string ItemName = "";

    /// <summary>The item that is paid with.</summary>
    [Names<Item>] public int PayType;

    public int Price;

    /// <summary>How many the player gets.</summary>
    public int Count = 1;

    public bool IsDisposable;

    /// <summary>1 for the upper shelf, 2 for the lower one. Nothing else is shown.</summary>
    public int ShowAreaIndex = 1;

    public bool IsAffordable => ItemManager.instance.GetItem(PayType).Count >= Price;
}
