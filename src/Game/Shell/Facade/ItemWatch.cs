namespace Tumbleway.Game;

/// <summary>The facade's view of the items: simple listeners for counts and levels, each held once, and a few short cuts.</summary>
public static class ItemWatch
{
    private static CallBack_Void_I? s_callbackItemLevel;
    private static CallBack_Void_I? s_callbackItemCount;
    private static Callback_V_III? s_callbackUpgrade;
    private static bool m_isListener;

    extension(GameHelper)
    {
        public static Item s_itemDiamond => ItemManager.instance.GetItem(ItemID.Diamond);
        public static Item s_itemCoin => ItemManager.instance.GetItem(ItemID.Coin);

        public static void addListenerCount(CallBack_Void_I listener)
        {
            ListenToTheBus();
            s_callbackItemCount = s_callbackItemCount - listener + listener;
        }

        public static void addListenerLevel(CallBack_Void_I listener)
        {
            ListenToTheBus();
            s_callbackItemLevel = s_callbackItemLevel - listener + listener;
        }

        /// <summary>Hears of levels that were paid for.</summary>
        public static void addListenerLevelChange(Callback_V_III listener) =>
            s_callbackUpgrade = s_callbackUpgrade - listener + listener;

        public static void removeListenerCount(CallBack_Void_I listener) => s_callbackItemCount -= listener;

        public static void removeListenerLevel(CallBack_Void_I listener) => s_callbackItemLevel -= listener;

        public static void removeListenerLevelChange(Callback_V_III listener) => s_callbackUpgrade -= listener;

        public static void dispatherListenerCount(int itemId) => s_callbackItemCount?.Invoke(itemId);

        public static void dispatcherListenerLevel(int itemId) => s_callbackItemLevel?.Invoke(itemId);

        public static void RaiseLevelChange(int itemId, int oldLevel, int newLevel) =>
            s_callbackUpgrade?.Invoke(itemId, oldLevel, newLevel);

        /// <summary>Keeps a label showing the item's count.</summary>
        public static void addItemListener(ItemIDCustom itemId, Label label) =>
            label.Owner.GetOrAdd<ItemListener>().init(itemId, label);

        public static void addItemListener(ItemID itemId, Label label) => GameHelper.addItemListener((ItemIDCustom)itemId, label);

        public static void addItemListener(int itemId, Label label) => GameHelper.addItemListener((ItemIDCustom)itemId, label);

        /// <summary>Adds the whole count when fewer than that are held.</summary>
        public static void AddItemTo(ItemManager items, int itemId, int count)
        {
            if (items.GetItem(itemId).Count < count)
            {
                items.AddItem(itemId, count);
            }
        }

        public static int getItemCountByTag(string tag) => ItemManager.instance.getItemsByTag(tag)?.Count ?? 0;
    }

    private static void ListenToTheBus()
    {
        if (!m_isListener)
        {
            m_isListener = true;
            GameEventDispatcher.addListener(
                ItemUpgradeEvent.ITEM_UPGRADE_EVENT_TAG,
                (_, upgrade) => GameHelper.dispatcherListenerLevel((int)((ItemUpgradeEvent)upgrade).itemId));
            GameEventDispatcher.addListener(
                ItemCountChangeEvent.ITEM_COUNT_CHAGE_EVENT_TAG, (_, change) => OnCountChanged((ItemCountChangeEvent)change));
        }
    }

    private static void OnCountChanged(ItemCountChangeEvent change)
    {
        var (itemId, difference) = ((int)change.itemId, change.nums);
        if (difference < 0 && (ItemID)itemId is ItemID.Coin or ItemID.Diamond)
        {
            GameHelper.ItemCharge?.Invoke(itemId, -difference);
        }
        GameHelper.dispatherListenerCount(itemId);
    }
}
