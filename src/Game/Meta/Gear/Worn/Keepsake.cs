namespace Tumbleway.Game;

/// <summary>Something to wear that is there to be looked at, such as a backpack or a hat. One of each kind is worn at a time.</summary>
public abstract class Keepsake : CollectableRow
{
    /// <summary>Its page, from 1.</summary>
    public int index;

    [RowId, Names<Item>]
    public int itemID;
    [Names<PayConfigItem>] public int unlockPayConfigID;
    [Names<PayConfigItem>] public string upgradePayConfigID = "";
    [Names<PayConfigItem>] public string quickUpgradePayConfigId = "";
    [Names<Sprite>] public string gradeSprite = "grade1";

    public override Item Iitem => ItemManager.instance.GetItem(itemID);

    public override string Grades => gradeSprite;

    public override int getPayConfigIDUnlock() => unlockPayConfigID;

    public override int getPayConfigIDUpgradeByLevel(int level) => NumberList.IntAt(upgradePayConfigID, level - 1);

    public override int QuickPriceFrom(int level) => QuickPriceIn(quickUpgradePayConfigId, level);

    protected override void Welcome() => GameHelper.ShowAlertTipStright(Iitem.UnlockedWords());
}
