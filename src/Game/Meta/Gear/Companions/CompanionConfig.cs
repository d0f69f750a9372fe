namespace Tumbleway.Game;

/// <summary>A companion from the town: a row of "CompanionAttr".</summary>
public sealed class CompanionConfig : IPayData, IPropertyData
{
    /// <summary>Its page, from 1.</summary>
    public int index;

    [RowId, Names<Item>]
    public int itemID = 1;

    /// <summary>What the companion is good at.</summary>
    public int skillID;
    public int maxLevel = 5;
    public int minLevel = 1;
    [Names<PayConfigItem>] public int unlockPayID = 1;
    [Names<PayConfigItem>] public string upgradePayID = "";
    [Names<PayConfigItem>] public int quickPayID = 5;

    public Item Iitem => ItemManager.instance.GetItem(itemID);

    public bool isGet() => Iitem.Count > 0;

    public int getMinLevel() => minLevel;

    public int getMaxLevel() => maxLevel;

    public int getMaxLevelOffset() => 0;

    public int getRebornMaxCount() => 0;

    /// <summary>All companions share one row.</summary>
    public int getPropertyDataByLevel(int level) => AdditionItem.NotSet;

    public int getPayConfigIDUnlock() => unlockPayID;

    public int getPayConfigIDUpgradeByLevel(int level) => NumberList.IntAt(upgradePayID, level - 1);

    public int getPayConfigIDQuickUpgrade() => quickPayID;

    public int getPayConfigIDQuickReborn() => 0;

    public bool isQuickUpgradeAndQuickReborn() => false;

    public void dealSuccess(DealReason reason, int toLevel)
    {
        switch (reason)
        {
            case DealReason.Unlock:
                ItemManager.instance.AddItem(itemID, 1 - Iitem.Count);
                ItemManager.instance.UpgradeItemTo(itemID, toLevel);
                GameHelper.ShowAlertTipStright(GameHelper.GetStrByCHS("恭喜您解锁 ") + GameHelper.GetStrByCHS(Iitem.name));
                break;
            case DealReason.Upgrade or DealReason.QuickUpgrade:
                ItemManager.instance.UpgradeItemTo(itemID, toLevel);
                break;
            default:
                Log.Error("支付失败");
                break;
        }
    }
}
