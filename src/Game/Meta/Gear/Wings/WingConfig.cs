namespace Tumbleway.Game;

/// <summary>A pair of wings: a row of "wingAttr". Its level is the number of its stars; lists hold one entry for each.</summary>
public sealed class WingConfig : CollectableRow, IPropertyData
{
    [RowId, Names<Item>]
    public int itemID = 1500;
    [Names<PayConfigItem>] public string quickUpgradePayConfigID = "";
    [Names<PayConfigItem>] public int unlockPayConfigID;
    [Names<PayConfigItem>] public string upgradePayConfigID = "1,1,1,1,1";

    /// <summary>The hero who wears them.</summary>
    [Names<RoleAttr>] public int roleID;
    [Names<Sprite>] public string GradeSprite = "";
    [Names<AdditionItem>] public string propertyID = "";

    public override Item Iitem => ItemManager.instance.GetItem(itemID);

    public override string Grades => GradeSprite;

    public RoleAttr? roleAttr => RoleManager.instance.getRoleAttrsByItemID(roleID);

    public int getPropertyDataByLevel(int level) => NumberList.IntAt(propertyID, level - 1);

    public override int getPayConfigIDUnlock() => unlockPayConfigID;

    public override int getPayConfigIDUpgradeByLevel(int level) => NumberList.IntAt(upgradePayConfigID, level - 1);

    public override int QuickPriceFrom(int level) => QuickPriceIn(quickUpgradePayConfigID, level);

    protected override void Welcome() => UIUnlocked.Show(Iitem, Iitem.UnlockedWords());
}
