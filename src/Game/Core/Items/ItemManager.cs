namespace Tumbleway.Game;

/// <summary>All items with their counts and levels, and the only place where those change: saved first, then announced.</summary>
public sealed class ItemManager : Component
{
    private const string LoadTimesKey = "item_config_load_times";

    private readonly Dictionary<string, List<Item>> itemsByTag = [];
    private readonly ItemCountChangeEvent mItemCountChangeEvent = new();
    private readonly ItemUpgradeEvent mItemUpgradeEvent = new();

    public static ItemManager instance { get; private set; } = null!;

    /// <summary>By item id, in table order.</summary>
    public Dictionary<int, Item> ItemDic { get; } = [];

    protected override void Created()
    {
        Owner.SurvivesSceneLoads = true;
        if (instance is { Exists: true })
        {
            return;
        }

        instance = this;
        foreach (var item in FileUtil.LoadRows<Item>("items", isUsable: HasEssentials))
        {
            item.Init();
            ItemDic.Add(item.itemId, item);
            if (!string.IsNullOrEmpty(item.tag))
            {
                itemsByTag.TryAdd(item.tag, []);
                itemsByTag[item.tag].Add(item);
            }
        }
    }

    /// <summary>For an unknown id, a detached record with count 0 and level 0.</summary>
    public Item GetItem(int itemId) => ItemDic.GetValueOrDefault(itemId) ?? new Item(itemId);

    public Item GetItem(ItemID itemId) => GetItem((int)itemId);

    public Dictionary<int, Item> getItems() => ItemDic;

    public List<Item>? getItemsByTag(string tag) => itemsByTag.GetValueOrDefault(tag);

    /// <summary>A negative number takes away without a check and can leave a negative count.</summary>
    public void AddItem(int itemId, int num) => DealAddItem(itemId, num, sendLog: true);

    public void AddItem(ItemID itemId, int num) => AddItem((int)itemId, num);

    public bool UseItem(int itemId, int num) => Spend(itemId, num, sendLog: true);

    public bool UseItem(ItemID itemId, int num) => UseItem((int)itemId, num);

    public bool UseItemWithoutLog(int itemId, int num) => Spend(itemId, num, sendLog: false);

    public bool UseItemWithoutLog(ItemID itemId, int num) => UseItemWithoutLog((int)itemId, num);

    /// <summary>Spends the count of every listed item, or nothing when one is short.</summary>
    public bool UseItems(IEnumerable<Item> items)
    {
        var costs = items.AggregateBy(item => item.itemId, 0L, (sum, item) => sum + item.Count).ToList();
        if (costs.Any(cost => GetItem(cost.Key).Count < cost.Value))
        {
            return false;
        }

        using var together = Settings.Together();
        foreach (var (itemId, count) in costs)
        {
            AddItem(itemId, (int)-count);
        }

        return true;
    }

    /// <summary>For what is owned once or not at all. Whatever the count was, it is 1 now.</summary>
    public void AddOnly(int itemId)
    {
        if (FindToChange(itemId) is { } item)
        {
            ChangeCount(item, 1, int.CreateSaturating(1L - item.Count), sendLog: true);
        }
    }

    public void DealAddItem(int itemId, int num, bool sendLog)
    {
        if (FindToChange(itemId) is { } item)
        {
            ChangeCount(item, int.CreateSaturating((long)item.Count + num), num, sendLog);
        }
    }

    public void DealAddItem(ItemID itemId, int num, bool sendLog) => DealAddItem((int)itemId, num, sendLog);

    /// <param name="level">How many levels to add.</param>
    public void UpgradeItem(int itemId, int level = 1)
    {
        if (FindToChange(itemId) is not { } item)
        {
            return;
        }

        item.Level += level;
        item.Save();
        mItemUpgradeEvent.itemId = (ItemID)itemId;
        GameEventDispatcher.dispatcherEvent(null, mItemUpgradeEvent);
    }

    public void UpgradeItem(ItemID itemId, int level = 1) => UpgradeItem((int)itemId, level);

    public void UpgradeItemTo(int itemId, int levelTo) => UpgradeItem(itemId, levelTo - GetItem(itemId).Level);

    public void UpgradeItemTo(ItemID itemId, int levelTo) => UpgradeItemTo((int)itemId, levelTo);

    /// <summary>For gifts that come at a level: an item that has more keeps it.</summary>
    public void RaiseItemTo(int itemId, int level) => UpgradeItemTo(itemId, Math.Max(level, GetItem(itemId).Level));

    /// <summary>A detached copy, as reward and price lists hold them; changing it saves nothing.</summary>
    public Item CloneItem(int itemId, int level, int count)
    {
        var source = GetItem(itemId);
        return new Item(itemId)
        {
            name = source.name,
            spriteName = source.spriteName,
            description = source.description,
            price = source.price,
            quality = source.quality,
            tag = source.tag,
            Level = level,
            Count = count,
        };
    }

    public Item CloneItem(ItemID itemId, int level, int count) => CloneItem((int)itemId, level, count);

    public Item CloneItem(int itemId, int count) => CloneItem(itemId, 0, count);

    public Item CloneItem(ItemID itemId, int count) => CloneItem((int)itemId, count);

    /// <summary>"id_count_level," for every owned item.</summary>
    public string GetItemDataString() =>
        string.Concat(ItemDic.Values.Where(item => item.Count > 0).Select(item => $"{item.itemId}_{item.Count}_{item.Level},"));

    public bool IsFristLoadItemConfig() => PlayerUtils.GetInt(LoadTimesKey) < 1;

    public void AddItemConfigLoadTimes() => PlayerUtils.Save(LoadTimesKey, PlayerUtils.GetInt(LoadTimesKey) + 1);

    private static bool HasEssentials(List<Item> rows) =>
        Array.TrueForAll([ItemID.Diamond, ItemID.Coin, ItemID.Role1], id => rows.Exists(item => item.itemId == (int)id));

    private bool Spend(int itemId, int num, bool sendLog)
    {
        if (GetItem(itemId).Count < num)
        {
            return false;
        }

        DealAddItem(itemId, -num, sendLog);
        return true;
    }

    private void ChangeCount(Item item, int count, int difference, bool sendLog)
    {
        // What listeners save because of it belongs to the same change.
        using var together = Settings.Together();
        item.Count = count;
        item.Save();
        mItemCountChangeEvent.itemId = (ItemID)item.itemId;
        mItemCountChangeEvent.nums = difference;
        mItemCountChangeEvent.needSendLog = sendLog;
        GameEventDispatcher.dispatcherEvent(null, mItemCountChangeEvent);
    }

    private Item? FindToChange(int itemId)
    {
        if (!ItemDic.TryGetValue(itemId, out var item))
        {
            Log.w("Don't have item with id :" + itemId);
        }

        return item;
    }
}
