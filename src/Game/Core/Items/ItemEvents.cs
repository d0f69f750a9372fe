namespace Tumbleway.Game;

/// <summary>The count of an item changed. The record is reused: copy what you need before you change another item.</summary>
public sealed class ItemCountChangeEvent() : GameEvent(ITEM_COUNT_CHAGE_EVENT_TAG)
{
    public const string ITEM_COUNT_CHAGE_EVENT_TAG = "ItemCountChangeEvent";

    public ItemID itemId;

    /// <summary>The change, negative when something was spent.</summary>
    public int nums;
    public bool needSendLog = true;

    public bool isConsume => nums < 0;
}

/// <summary>The level of an item changed. The record is reused.</summary>
public sealed class ItemUpgradeEvent() : GameEvent(ITEM_UPGRADE_EVENT_TAG)
{
    public const string ITEM_UPGRADE_EVENT_TAG = "ItemUpgradeEvent";

    public ItemID itemId;
}
