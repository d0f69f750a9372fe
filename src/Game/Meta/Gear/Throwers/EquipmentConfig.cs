namespace Tumbleway.Game;

/// <summary>A hero's toy thrower: a row of "equipmentattrs". Lists hold one entry for each level of all its forms.</summary>
public sealed class EquipmentConfig : CollectableRow, IPropertyData, ISteppedData
{
    private const string CounterKey = "equipment_level_counts_";
    private const string Strengthened = "恭喜您强化成功";

    [RowId, Names<Item>]
    public int equipmentID;
    [Names<PayConfigItem>] public int unlockPayConfigId;
    [Names<PayConfigItem>] public string quickUpgradePayConfigId = "";
    [Names<PayConfigItem>] public string quickEvolutionPayConfigId = "";

    /// <summary>The badge of each form.</summary>
    [Names<Sprite>] public string gradeSprite = "grade1";

    /// <summary>How many purchases lead from a level to the next.</summary>
    public string strUpgradeCount = "1,2,3,4,5";
    [Names<PayConfigItem>] public string upgradePayConfigID = "";
    [Names<AdditionItem>] public string propertyInfo = "";
    [Names<SkillV2>] public int skillID;
    [Names<SkillV2>] public int skillIDEvolution;
    public string strBulletType = "1,2,3,4,5";
    public string strBulletNumber = "1,2,3,4,5,1,2,3,4,5";

    /// <summary>The place on the screen, from 1.</summary>
    public int index;

    /// <summary>The forms after the first.</summary>
    public int maxEvolution;

    private List<int> bulletTypes = [];
    private List<int> bulletNumbers = [];

    public List<int> upgradeCounts { get; private set; } = [];

    public int itemID => equipmentID;

    public override Item Iitem => ItemManager.instance.GetItem(equipmentID);

    public override string Grades => gradeSprite;

    public RoleAttr? roleAttr => RoleManager.instance.getRoleAttrsByEquipmentID(equipmentID);

    public int bulletType => bulletTypes.AtLevel(GameHelper.getLevel(this));

    public int bulletNumber => bulletNumbers.AtLevel(GameHelper.getLevel(this));

    public (int Made, int Needed) Steps => (UpgradeCount - 1, upgradeCounts.AtLevel(GameHelper.getLevel(this)));

    /// <summary>Begins at 1 with each level.</summary>
    internal int UpgradeCount
    {
        get => CountAt(equipmentID, GameHelper.getLevel(this));
        set => PlayerUtils.Save(CounterKey + equipmentID + GameHelper.getLevel(this), value);
    }

    public static int CountAt(int equipmentID, int level) => PlayerUtils.GetInt(CounterKey + equipmentID + level, 1);

    public void init()
    {
        upgradeCounts = NumberList.ParseStart(strUpgradeCount, "解析装备第二等级失败");
        bulletTypes = NumberList.ParseStart(strBulletType, "解析子弹类型失败");
        bulletNumbers = NumberList.ParseStart(strBulletNumber, "解析子弹数量失败");
    }

    public override int getRebornMaxCount() => maxEvolution;

    public int getPropertyDataByLevel(int level) => NumberList.IntAt(propertyInfo, level - 1);

    public override int getPayConfigIDUnlock() => unlockPayConfigId;

    public override int getPayConfigIDUpgradeByLevel(int level) => getUpgradePayConfigID(level);

    public int getUpgradePayConfigID(int level) => NumberList.IntAt(upgradePayConfigID, level - 1);

    public override int QuickPriceFrom(int level) => QuickPriceIn(quickUpgradePayConfigId, level);

    public override int QuickFormPriceFrom(int level) => QuickPriceIn(quickEvolutionPayConfigId, level);

    public override bool isQuickUpgradeAndQuickReborn() => true;

    public override void dealSuccess(DealReason reason, int toLevel)
    {
        switch (reason)
        {
            case DealReason.Unlock:
                Unlock(toLevel);
                UIUnlocked.Welcome(Iitem, GameHelper.getRebornCount(this));
                break;
            case DealReason.Upgrade:
                if (Steps is var (made, needed) && made + 1 < needed)
                {
                    UpgradeCount++;
                }
                else
                {
                    RaiseTo(toLevel);
                }
                if (UIManager.instance.GetTopPanel()?.TemplateName?.Contains(EquipmentUI.Name) != true)
                {
                    GameHelper.ShowAlertTip(Strengthened);
                }
                break;
            case DealReason.QuickUpgrade or DealReason.QuickReborn:
                var isLastForm = GameHelper.isRebornMax(this);
                Unlock(isLastForm ? toLevel : toLevel + 1);
                GameHelper.ShowAlertTip(Strengthened);
                break;
        }
    }
}
