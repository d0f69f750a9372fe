namespace Tumbleway.Game;

/// <summary>An animal that carries the hero: a row of "riderAttrCfg". Nothing sells or shows any.</summary>
public sealed class Rider : IItemData
{
    [RowId, Names<Item>]
    public int itemId = (int)ItemID.Rider_Start;
    [Names<PayConfigItem>] public int unlockPayItemId;
    [Names<PayConfigItem>] public int quickPayItemId;
    [Names<Sprite>] public string gradeSpriteName = "grade1";
    [Names<Sprite>] public string smallLogo = "paw";
    [Names<SkillV2>] public int skillId;
    public int maxLevel = 5;
    public int minLevel = 1;

    /// <summary>How many purchases lead from a level to the next.</summary>
    public string strUpgradeCount = "1,2,3,4,5";
    [Names<PayConfigItem>] public string upgradePayConfigId = "";
    [Names<AdditionItem>] public string additionId = "";

    /// <summary>The levels in which it is ridden.</summary>
    public string riderLevelIdStrs = "";

    /// <summary>Rows of the bonuses, <see cref="maxLevel"/> for each property.</summary>
    [Names<AdditionItem>] public string propertyInfosStr = "";
    [Names<LangVersionItem>] public string desc = "";
    public bool useable = true;
    public bool off;

    public Item Iitem => ItemManager.instance.GetItem(itemId);

    public List<int> riderLevelIds => field ??= NumberList.Parse<int>(riderLevelIdStrs);

    /// <param name="index">The property, from 0.</param>
    public int getPropertyInfosIDByLevel(int level, int index) => NumberList.IntAt(propertyInfosStr, level + index * maxLevel);

    public int getUpgradePayConfigIDByLevel(int level) => NumberList.IntAt(upgradePayConfigId, level - 1);

    /// <summary>Unlike prices, bonuses are counted from level 0.</summary>
    public int getAddtionIDByLevel(int level) => NumberList.IntAt(additionId, level);
}
