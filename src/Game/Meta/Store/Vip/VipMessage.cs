namespace Tumbleway.Game;

/// <summary>One tier of the VIP club: a row of "VipCfg". Owning its item means owning the tier.</summary>
public sealed class VipMessage : Collectable
{
    private const int MaxLevel = 3;

    [RowId, Names<Item>]
    public int itemID;

    /// <summary>Given with the tier, and once a day afterwards: entries of item id and count, joined by "_" and parted by ",".</summary>
    public string rewards = "1_2";

    /// <summary>The bonuses of every run. Their description lists what the tier brings.</summary>
    [Names<AdditionItem>] public int additionId = 1;

    /// <summary>A hero, pet or thrower that comes with the tier, at least at this level.</summary>
    [Names<Item>] public int bindItemId = 100;

    public int bindItemLevel = 1;
    [Names<PayConfigItem>] public int unlock;

    public override Item Iitem => ItemManager.instance.GetItem(itemID);

    public override int getPayConfigIDUnlock() => unlock;

    public override int getMaxLevel() => MaxLevel;

    // A tier is only ever unlocked.
    public List<Item> getRewards() => RewardList.Parse(rewards, separator: ',', VIPManager.Table);

    /// <summary>Gives the tier, what is bound to it, and the first day's rewards.</summary>
    public override void dealSuccess(DealReason reason, int toLevel)
    {
        if (reason != DealReason.Unlock)
        {
            BriscoLog.Error("VIP 支付失败! ");
            return;
        }

        var items = ItemManager.instance;
        var bound = items.GetItem(bindItemId);
        var isNewFriend = bound.Count < 1;
        items.AddItem(bindItemId, isNewFriend ? 1 : 0);
        items.RaiseItemTo(bindItemId, bindItemLevel);

        var welcome = GameHelper.Format("KeyVIPGetTips", Iitem.LocalName());
        var tip = welcome;
        foreach (var reward in getRewards())
        {
            items.AddItem(reward.itemId, reward.Count);
            tip += $"\n{reward.LocalName()} × {reward.Count}";
        }
        VIPManager.setTodayHasCollected(itemID, true);
        items.AddItem(itemID, 1);
        if (isNewFriend)
        {
            TakeAlong(bindItemId);
            UIUnlocked.Show(bound, welcome);
            GameHelper.ShowGains(getRewards());
        }
        else
        {
            GameHelper.Celebrate(tip, "crown");
        }
    }

    /// <summary>The club says that its pet runs along.</summary>
    private static void TakeAlong(int itemId)
    {
        if (PetManager.instance.getPetAttributeByItemID(itemId) is not null)
        {
            PetManager.instance.ICurrentID = itemId;
        }
    }
}
