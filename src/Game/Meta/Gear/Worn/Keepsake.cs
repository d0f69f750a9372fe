namespace Tumbleway.Game;

/// <summary>Something to wear that is there to be looked at, such as a backpack or a hat. One of each kind is worn at a time.</summary>
public abstract class Keepsake : IPayData
{
    /// <summary>Its page, from 1.</summary>
    public int index;

    [RowId, Names<Item>]
    public int itemID;
    public int minLevel = 1;
    public int maxLevel = 5;
    [Names<PayConfigItem>] public int unlockPayConfigID;
    [Names<PayConfigItem>] public string upgradePayConfigID = "";
    [Names<PayConfigItem>] public int quickUpgradePayConfigId;
    [Names<Sprite>] public string gradeSprite = "medal";

    public Item Iitem => ItemManager.instance.GetItem(itemID);

    public bool isGet() => Iitem.Count > 0;

    public int getMinLevel() => minLevel;

    public int getMaxLevel() => maxLevel;

    public int getMaxLevelOffset() => 0;

    public int getRebornMaxCount() => 0;

    public int getPayConfigIDUnlock() => unlockPayConfigID;

    public int getPayConfigIDUpgradeByLevel(int level) => NumberList.IntAt(upgradePayConfigID, level - 1);

    public int getPayConfigIDQuickUpgrade() => quickUpgradePayConfigId;

    public int getPayConfigIDQuickReborn() => 0;

    public bool isQuickUpgradeAndQuickReborn() => false;

    public virtual void dealSuccess(DealReason reason, int toLevel)
    {
        if (reason == DealReason.Unlock)
        {
            ItemManager.instance.AddItem(itemID, 1 - Iitem.Count);
            GameHelper.ShowAlertTipStright(GameHelper.GetStrByCHS("恭喜您解锁 ") + GameHelper.GetStrByCHS(Iitem.name));
        }
        if (reason is DealReason.Unlock or DealReason.Upgrade or DealReason.QuickUpgrade)
        {
            ItemManager.instance.UpgradeItemTo(itemID, toLevel);
        }
    }
}
