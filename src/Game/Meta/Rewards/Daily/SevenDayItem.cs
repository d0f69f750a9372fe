namespace Tumbleway.Game;

/// <summary>What one day of a calendar of gifts brings. A count of 0 stands for nothing.</summary>
[Inline]
public sealed class SevenDayItem
{
    [Names<Item>] public int itemID;
    public int Count = 1;

    public Item Iitem => ItemManager.instance.CloneItem(itemID, Count);
}
