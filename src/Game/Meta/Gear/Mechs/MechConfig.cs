namespace Tumbleway.Game;

/// <summary>
/// The toy car of one hero that unfolds into a walking machine: a row of "mechAttr". Lists hold one entry for each level. What it
/// does on the road, and for how long, is its skill.
/// </summary>
public sealed class MechConfig : CollectableRow, IPropertyData, ISteppedData
{
    private const string BadSkillList = "解析技能信息出错";

    [RowId, Names<Item>]
    public int itemID = 1600;

    /// <summary>The hero's place among the heroes, from 1.</summary>
    public int index;

    [Names<SkillV2>] public int skillID = 100;

    /// <summary>It may be tried for one ride before it is owned.</summary>
    public bool isFreeUse;

    [Names<PayConfigItem>] public int unlockPayConfigId;
    [Names<PayConfigItem>] public string quickUpgradePayConfigId = "";
    [Names<PayConfigItem>] public string upgradePayConfigIDs = "";
    [Names<AdditionItem>] public string propertyInfo = "";

    /// <summary>Rows whose presents come with a level.</summary>
    [Names<AdditionItem>] public string propertyInfosStr = "";

    /// <summary>How many purchases lead from a level to the next.</summary>
    public string strUpgradeCount = "1,2,3,4,5";
    [Names<Sprite>] public string gradeSprite = "grade1";

    /// <summary>Whose mech it is.</summary>
    [Names<LangVersionItem>] public string heroName = "";

    public override Item Iitem => ItemManager.instance.GetItem(itemID);

    public override string Grades => gradeSprite;

    public SkillV2? Skill => SkillConfigManager.getSkill(skillID);

    public List<int> propertyInfos { get; private set; } = [];

    public List<int> upgradeCounts { get; private set; } = [];

    /// <summary>Counted like those of throwers, though so far each level takes one.</summary>
    public (int Made, int Needed) Steps => (
        EquipmentConfig.CountAt(itemID, GameHelper.getLevel(this)) - 1, upgradeCounts.AtLevel(GameHelper.getLevel(this)));

    public void init()
    {
        propertyInfos = NumberList.Parse<int>(propertyInfosStr, BadSkillList);
        upgradeCounts = NumberList.ParseStart(strUpgradeCount, "解析装备第二等级失败");
    }

    public int getPropertyInfoIDByLevel(int level) => propertyInfos.AtLevel(level);

    /// <summary>Gives the present of a level to who lacks it.</summary>
    public void addFreeItem(int level) => AdditionManager.instance.GivePresent(getPropertyInfoIDByLevel(level));

    public int getPropertyDataByLevel(int level) => NumberList.IntAt(propertyInfo, level - 1);

    public override int getPayConfigIDUnlock() => unlockPayConfigId;

    public override int getPayConfigIDUpgradeByLevel(int level) => NumberList.IntAt(upgradePayConfigIDs, level - 1);

    public override int QuickPriceFrom(int level) => QuickPriceIn(quickUpgradePayConfigId, level);

    public override int getPayConfigIDQuickReborn() => throw new NotSupportedException("A mech has no second form.");

    public override void dealSuccess(DealReason reason, int toLevel)
    {
        var name = Iitem.LocalName();
        switch (reason)
        {
            case DealReason.Unlock:
                Unlock(toLevel);
                UIUnlocked.Show(Iitem, GameHelper.Format("MechWon", name));
                break;
            case DealReason.Upgrade:
                RaiseTo(toLevel);
                GameHelper.ShowAlertTipStright(GameHelper.GetStrByCHS("恭喜成功升级 ") + name);
                break;
            case DealReason.QuickUpgrade:
                RaiseTo(toLevel);
                GameHelper.ShowAlertTipStright(GameHelper.GetStrByCHS("恭喜") + name + GameHelper.GetStrByCHS("成功升到满级！"));
                break;
        }
    }
}
