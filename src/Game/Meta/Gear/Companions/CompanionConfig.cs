namespace Tumbleway.Game;

/// <summary>A companion from the town: a row of "CompanionAttr".</summary>
public sealed class CompanionConfig : CollectableRow, IPropertyData
{
    /// <summary>Its page, from 1.</summary>
    public int index;

    [RowId, Names<Item>]
    public int itemID = 1;

    /// <summary>What the companion is good at.</summary>
    public int skillID;
    [Names<PayConfigItem>] public int unlockPayID = 1;
    [Names<PayConfigItem>] public string upgradePayID = "";
    [Names<PayConfigItem>] public string quickPayID = "5";

    /// <summary>The stars of each level; the level itself without a list.</summary>
    public string starNumber = "";

    /// <summary>For the seats.</summary>
    [Names<Sprite>] public string headIcon = "";

    /// <summary>The bonus row of each level; all levels share one without a list.</summary>
    [Names<AdditionItem>] public string property = "";

    public override Item Iitem => ItemManager.instance.GetItem(itemID);

    public int getStarNumberByLevel(int level) => starNumber.Length == 0 ? level : NumberList.IntAt(starNumber, level - 1);

    public int getPropertyDataByLevel(int level) =>
        property.Length == 0 ? AdditionItem.NotSet : NumberList.IntAt(property, level - 1);

    public override int getPayConfigIDUnlock() => unlockPayID;

    public override int getPayConfigIDUpgradeByLevel(int level) => NumberList.IntAt(upgradePayID, level - 1);

    public override int QuickPriceFrom(int level) => QuickPriceIn(quickPayID, level);

    protected override void Welcome() => GameHelper.ShowAlertTipStright(GameHelper.Format("KeyUIAlterT5", Iitem.LocalName()));
}
