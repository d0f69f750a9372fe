namespace Tumbleway.Game;

/// <summary>A pair of wings: a row of "wingAttr". Its level is the number of its stars; lists hold one entry for each.</summary>
public sealed class WingConfig : IPayData, IPropertyData
{
    [RowId, Names<Item>]
    public int itemID = 1500;
    public int minLevel = 1;
    public int maxLevel = 5;
    [Names<PayConfigItem>] public int quickUpgradePayConfigID;
    [Names<PayConfigItem>] public int unlockPayConfigID;
    [Names<PayConfigItem>] public string upgradePayConfigID = "1,1,1,1,1";

    /// <summary>The hero who wears them.</summary>
    [Names<RoleAttr>] public int roleID;
    [Names<Sprite>] public string GradeSprite = "";
    [Names<AdditionItem>] public string propertyID = "";

    public Item Iitem => ItemManager.instance.GetItem(itemID);

    public RoleAttr? roleAttr => RoleManager.instance.getRoleAttrsByItemID(roleID);

    public bool isGet() => Iitem.Count > 0;

    public int getMinLevel() => minLevel;

    public int getMaxLevel() => maxLevel;

    public int getMaxLevelOffset() => 0;

    public int getRebornMaxCount() => 0;

    public int getPropertyDataByLevel(int level) => NumberList.IntAt(propertyID, level - 1);

    public int getPayConfigIDUnlock() => unlockPayConfigID;

    public int getPayConfigIDUpgradeByLevel(int level) => NumberList.IntAt(upgradePayConfigID, level - 1);

    public int getPayConfigIDQuickUpgrade() => quickUpgradePayConfigID;

    public int getPayConfigIDQuickReborn() => 0;

    public bool isQuickUpgradeAndQuickReborn() => false;

    public void dealSuccess(DealReason reason, int toLevel)
    {
        switch (reason)
        {
            case DealReason.Unlock:
                GameHelper.AddItemTo(ItemManager.instance, itemID, 1);
                ItemManager.instance.UpgradeItemTo(itemID, toLevel);
                UIUnlocked.Show(Iitem, GameHelper.GetStrByCHS("恭喜您解锁 ") + GameHelper.GetStrByCHS(Iitem.name));
                break;
            case DealReason.Upgrade or DealReason.QuickUpgrade:
                ItemManager.instance.UpgradeItemTo(itemID, toLevel);
                break;
        }
    }
}
