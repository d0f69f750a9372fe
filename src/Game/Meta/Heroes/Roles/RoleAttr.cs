namespace Tumbleway.Game;

/// <summary>A hero: a row of the table "roleAttrs". Lists in its texts hold one entry for each level.</summary>
public sealed class RoleAttr : CollectableRow, IPropertyData, IPayDataExtended, IComparable
{
    private const int SecondFormOffset = 10;
    private const string FreeUseKey = "roleFreeUseCount_";
    private const string BadSkillList = "解析技能信息出错";

    /// <summary>The free trials that a new player has.</summary>
    public int FreeUseCount;

    /// <summary>Is put together from pieces.</summary>
    public bool isUseFragment;

    [RowId]
    [Names<Item>] public int itemID;
    public RoleSkill roleSkill;
    [Names<Sprite>] public string iconName = "";
    [Names<Sprite>] public string relayName = "";
    [Names<Item>] public int equpmentID;
    [Names<SkillV2>] public int skillID = 11;
    [Names<Item>] public int mechID;
    [Names<PayConfigItem>] public int unlockPayConfigId;
    [Names<PayConfigItem>] public int unlockSkinPayConfigId;
    [Names<PayConfigItem>] public string quickUpgradePayConfigId = "";
    public string skinInfosStr = "";
    public int allStar = 1;

    /// <summary>The stages after the first.</summary>
    public int evolution = 1;

    /// <summary>The place on the carousel, from 1.</summary>
    public int showIndex;
    [Names<Sprite>] public string gradeSpriteName = "";
    [Names<Sprite>] public string smallLogo = "";
    [Names<Sprite>] public string bigImage = "";
    [Names<PayConfigItem>] public string upgradePayConfigIDs = "";
    [Names<LangVersionItem>] public string AdditionalDescription = "";
    public string skillInfoIdsStr = "";
    [Names<AdditionItem>] public string propertyInfosStr = "";
    public string prefabName = "";
    public List<int> skinIds = [];
    public List<int> skillInfoIds = [];
    public List<int> propertyInfos = [];

    /// <summary>Has already run in the relay of this run.</summary>
    public bool isRelay;
    public string bloods = "1,2,3,4,5";

    /// <summary>An index into <see cref="skinIds"/>.</summary>
    public int SelectedSkin;

    public override Item Iitem => ItemManager.instance.GetItem(itemID);

    public override string Grades => gradeSpriteName;

    public Item IitemExtended => ItemManager.instance.GetItem(itemID + SecondFormOffset);

    /// <summary>The free trials that are left.</summary>
    public int FreeUseCountRecord
    {
        get => PlayerUtils.GetInt(FreeUseKey + itemID);
        set => PlayerUtils.Save(FreeUseKey + itemID, value);
    }

    public bool isFreeUse => FreeUseCountRecord > 0;

    public IPayData? equipmentConfig => EquipmentManage.instance.getEquipmentByItemID(equpmentID);

    public MechConfig? mechConfig => MechManage.instance.getMechByItemId(mechID);

    public IPayData? wingConfig => WingManager.instance.WingOfRole(itemID);

    public void Init()
    {
        skinIds = NumberList.Parse<int>(skinInfosStr, "解析装扮信息出错");
        skillInfoIds = NumberList.Parse<int>(skillInfoIdsStr, BadSkillList);
        propertyInfos = NumberList.Parse<int>(propertyInfosStr, BadSkillList);
    }

    public int getIntFromString(string text, int position) => NumberList.IntAt(text, position);

    public int getBlood(int level) => getIntFromString(bloods, level - 1);

    public int getPropertyDataByLevel(int level) => propertyInfos.AtLevel(level);

    public int getPropertyInfoIDByLevel(int index) => propertyInfos.AtLevel(index + 1);

    public bool isGetExtened() => IitemExtended.Count > 0;

    public override int getPayConfigIDUnlock() => unlockPayConfigId;

    public int getPayConfigIDUnlockExtended() => unlockSkinPayConfigId;

    public override int getPayConfigIDUpgradeByLevel(int level) => getUpgradePayConfigID(level);

    public int getUpgradePayConfigID(int level) => getIntFromString(upgradePayConfigIDs, level - 1);

    public override int QuickPriceFrom(int level) => QuickPriceIn(quickUpgradePayConfigId, level);

    public int getMinLevelExtended() => 1;

    public override int getRebornMaxCount() => evolution;

    public override void dealSuccess(DealReason reason, int toLevel)
    {
        var items = ItemManager.instance;
        using var together = Settings.Together();
        switch (reason)
        {
            case DealReason.Unlock:
                RoleManager.instance.Newcomer = this;
                Unlock(toLevel);
                UIUnlocked.Welcome(Iitem);
                addFreeItem(toLevel);
                DataController.instance?.AchievementMgr?.UpdateAchieve(AchievementType.GetRole, 0, 1);
                break;
            case DealReason.Upgrade:
                GameHelper.ShowAlertTip("恭喜您升级成功");
                Grow(toLevel);
                DataController.instance?.AchievementMgr?.UpdateAchieve(AchievementType.RoleUpgrade, itemID, 1);
                break;
            case DealReason.QuickUpgrade:
                Grow(GameHelper.isRebornMax(this) ? toLevel : toLevel + 1);
                break;
            case DealReason.UnlockExtended:
                items.AddItem(IitemExtended.itemId, 1);
                items.UpgradeItemTo(IitemExtended.itemId, toLevel);
                GameHelper.dispatcherListenerLevel(itemID);
                GameHelper.ShowAlertTip("恭喜您进化成功");
                break;
        }
    }

    /// <summary>Gives the present that the bonus row of a level names, unless the player has it.</summary>
    public void addFreeItem(int level) => AdditionManager.instance.GivePresent(getPropertyDataByLevel(level));

    public int CompareTo(object? other) => other is RoleAttr role ? showIndex - role.showIndex : -1;

    private void Grow(int level)
    {
        RaiseTo(level);
        addFreeItem(level);
    }
}
