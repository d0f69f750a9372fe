namespace Tumbleway.Game;

/// <summary>How long one power-up lasts for one hero, and what making it longer costs: a row of "rolePropAttrs".</summary>
public sealed class RolePropAttr : Collectable, IBenefitData
{
    /// <summary>The item whose level is the level of the power-up.</summary>
    [RowId]
    [Names<Item>] public int ItemId;
    [Names<Item>] public int RoleId;

    /// <summary>A <see cref="TypeProp"/>.</summary>
    public int PropTypeId;

    /// <summary>Seconds at level 1.</summary>
    [Between(3, 30)] public int BaseTime;
    public int MaxLevel;
    public int InitLevel;

    /// <summary>Seconds more for each level.</summary>
    [Between(0, 3)] public float AddTime;
    [Names<PayConfigItem>] public string UpgradePayConfigIds = "1;2;3";

    private List<int> priceIds = [];

    public override Item Iitem => ItemManager.instance.GetItem(ItemId);

    public override RoleAttr? Learner => RoleManager.instance.getRoleAttrsByItemID(RoleId);

    public int CurLevel => Iitem.Level;

    /// <summary>Seconds, with what the skateboard adds.</summary>
    public float CurDurTime => SecondsAt(CurLevel);

    private float SkateboardBonus =>
        DataController.instance?.SkateBoardMgr is { Active: true } boards ? boards.GetCurrentAttr((TypeProp)PropTypeId) : 0;

    public void Init()
    {
        priceIds = NumberList.Parse<int>(UpgradePayConfigIds, $"The power-up {ItemId} has a price that is no number", ';');
        CheckLevelRight();
    }

    public IEnumerable<Benefit> BenefitsAt(int level) => [new("clock", "BonusPropTime", GameHelper.Format("UpgradeSeconds", SecondsAt(level)))];

    public void CheckLevelRight()
    {
        var item = Iitem;
        if (item.Level < InitLevel)
        {
            item.Level = InitLevel;
            item.Save();
            BriscoLog.Log("修正角色属性等级-->attr:{0},等级 :{1}", item.name, item.Level);
        }
    }

    public override void dealSuccess(DealReason reason, int toLevel)
    {
        if (reason == DealReason.Upgrade)
        {
            RaiseTo(toLevel);
            DataController.instance?.AchievementMgr?.UpdateAchieve(AchievementType.RoleUpgrade, RoleId, 1);
        }
    }

    public override int getPayConfigIDUpgradeByLevel(int level) => priceIds.AtLevel(level);

    public override int getPayConfigIDUnlock() => 0;

    public override bool isQuickUpgradeAndQuickReborn() => true;

    public override bool isGet() => true;

    public override int getMaxLevel() => MaxLevel;

    private float SecondsAt(int level) => BaseTime + AddTime * (level - 1) + SkateboardBonus;
}
