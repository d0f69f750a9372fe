namespace Tumbleway.Game;

/// <summary>
/// A pet and how far it has grown. Its skill improves on two tracks: with the pet's own level it rests less, and the level of a second
/// item is how far, or how long, it reaches.
/// </summary>
public sealed class PetAttribute(PetConfig config) : Collectable, IPropertyData, ISteppedData
{
    private const int DurationItemOffset = 1000;
    private const string CounterKey = "pet_level_counts_";
    private const string Upgraded = "恭喜您升级成功";

    /// <summary>What a level cost before pets grew by tokens.</summary>
    private static readonly int[] OldPrices = [23, 24, 26, 27, 28, 29, 24, 25, 27, 28, 28, 29, 25, 26, 27, 28];

    public PetConfig m_Config { get; } = config;

    /// <summary>The stage of its menu model.</summary>
    public int m_EvoLevel { get; internal set; }

    public override Item Iitem => ItemManager.instance.GetItem(m_Config.m_PetId);

    public override string Grades => m_Config.gradeSpriteName;

    public override bool GrowsByTokens => true;

    /// <summary>Its level is how far the skill reaches.</summary>
    public Item DurationItem => ItemManager.instance.GetItem(m_Config.m_PetId + DurationItemOffset);

    public int DurationLevel => Math.Clamp(DurationItem.Level, 1, GetAllLevelCount());

    public SkillV2? Skill => SkillConfigManager.getSkill(m_Config.m_SkillId);

    /// <summary>What it does on the road, in a sentence.</summary>
    public string Deed => Skill?.Iitem.description ?? "";

    /// <summary>Whether the skill's reach is told in seconds, and not in metres.</summary>
    public bool IsTimed => Skill?.getDurationByLevel(1) > 0;

    /// <summary>The pet coins that unlock it; null for a pet that has only a price, and for one that is owned.</summary>
    public TokenPrice? UnlockTokens =>
        isGet() || m_Config.fragmentCount < 1 ? null : new(m_Config.fragmentItemId, m_Config.fragmentCount);

    /// <summary>The player could bring it home now.</summary>
    public bool IsWithinReach => UnlockTokens is { } tokens ? tokens.IsCovered : GameHelper.isUnlockDontPay(this);

    /// <summary>The player has the tokens for a step on one of its tracks.</summary>
    public bool CanImprove => RestTokens?.IsCovered == true || ReachTokens?.IsCovered == true;

    /// <summary>The next step to a shorter rest. At the end of a stage it makes the pet evolve, as diamonds do.</summary>
    public TokenPrice? RestTokens => Growth.Of(this).State is GrowthState.Growing or GrowthState.StageEnd
        ? TokensOf(getPayConfigIDUpgradeByLevel(GameHelper.getLevel(this)), m_Config.upGradeFragmentItemId)
        : null;

    /// <summary>The next step to a skill that reaches further.</summary>
    public TokenPrice? ReachTokens => isGet() && DurationLevel < GetAllLevelCount()
        ? TokensOf(getDuraPayConfigIDUpgradeByLevel(DurationLevel), m_Config.upDuraGradeFragmentItemId)
        : null;

    public override int getMinLevel() => m_Config.minLevel;

    public override int getMaxLevel() => m_Config.maxLevel;

    public override int getMaxLevelOffset() => -1;

    public override int getRebornMaxCount() => m_Config.maxEvolution;

    public int getRebornOffset() => 1;

    public override bool isQuickUpgradeAndQuickReborn() => true;

    public int getPropertyDataByLevel(int level) => getAdditionIDByLevel(level, 0);

    /// <param name="index">How many forms later; 0 is that of the level.</param>
    public int getAdditionIDByLevel(int level, int index) => m_Config.getPropertyInfoByLevel(level, index);

    public override int getPayConfigIDUnlock() => m_Config.unlockPayConfigId;

    public override int getPayConfigIDUpgradeByLevel(int level) => m_Config.getUpgradepayConfigIDByLevel(level);

    /// <param name="level">From 0.</param>
    public static int getOLDPayConfigIDUpgradeByLevel(int level) => OldPrices[Math.Clamp(level, 0, OldPrices.Length - 1)];

    public int getDuraPayConfigIDUpgradeByLevel(int level) => NumberList.IntAt(m_Config.upgradeDuraPayConfigId, level - 1);

    public override int QuickFormPriceFrom(int level) => NumberList.IntAt(m_Config.quickEvolutionPayConfig, level - 1);

    public override int QuickPriceFrom(int level) => QuickPriceIn(m_Config.quickPayItemId, level);

    /// <summary>The top level of both tracks.</summary>
    public int GetAllLevelCount() => m_Config.upgradePayConfigId.AsSpan().Count(',') + 1;

    public int getFragmentCount() => m_Config.fragmentCount;

    /// <summary>The purchases at a level. They begin at 1 with each level, and both tracks share them.</summary>
    public int getUC(int level) => PlayerUtils.GetInt(CounterKey + m_Config.m_PetId + level, 1);

    public int getUC() => getUC(GameHelper.getLevel(this));

    public (int Made, int Needed) Steps => (getUC() - 1, m_Config.getUpgradeCount(GameHelper.getLevel(this)));

    public void setUC(int count) => PlayerUtils.Save(CounterKey + m_Config.m_PetId + GameHelper.getLevel(this), count);

    public string GetSkillDescription() => PetManager.instance.mInf.GetSkillName(m_Config.m_SkillId);

    public float GetSkillCD(int evoLevel) => PetManager.instance.mInf.GetSkillCDTime(m_Config.m_SkillId, evoLevel);

    public override void dealSuccess(DealReason reason, int toLevel)
    {
        switch (reason)
        {
            case DealReason.Unlock:
                Unlock(toLevel);

                // Whoever gets a friend wants to run with them.
                PetManager.instance.ICurrentID = Iitem.itemId;
                UIUnlocked.Welcome(Iitem, GameHelper.getRebornCount(this));
                break;
            case DealReason.Upgrade:
                var isStep = MakeStep(m_Config.getUpgradeCount(toLevel - 1));
                RaiseTo(isStep ? Iitem.Level : toLevel);
                AnnounceUpgrade();
                break;
            case DealReason.QuickUpgrade or DealReason.QuickReborn:
                var evolves = !GameHelper.isRebornMax(this);
                RaiseTo(evolves ? toLevel + 1 : toLevel);
                AnnounceUpgrade(evolves);
                break;
        }
    }

    /// <summary>Unlocks the pet with pet coins.</summary>
    public bool UnlockWithTokens() => UnlockTokens?.Pay(() => dealSuccess(DealReason.Unlock, 1)) == true;

    public bool ShortenRest() => RestTokens?.Pay(() => dealSuccess(DealReason.Upgrade, GameHelper.getLevel(this) + 1)) == true;

    public bool ExtendReach() => ReachTokens?.Pay(() =>
    {
        var isStep = MakeStep(m_Config.getUpgradeCount(DurationLevel - 1));
        ItemManager.instance.UpgradeItemTo(DurationItem.itemId, DurationLevel + (isStep ? 0 : 1));
        MusicManager.instance?.PlayUpgradePet(Iitem.itemId);
        AnnounceUpgrade();
    }) == true;

    /// <summary>The pet's own screen celebrates instead, and a level's card shows who has evolved.</summary>
    private static void AnnounceUpgrade(bool evolves = false)
    {
        var panel = UIManager.instance.GetTopPanel()?.TemplateName;
        if (panel != UIPet.c_name && !(evolves && panel == UI_ModelLevelShowPanel.c_name))
        {
            GameHelper.ShowAlertTip(Upgraded);
        }
    }

    /// <returns>False if the purchase completes the level.</returns>
    private bool MakeStep(int needed)
    {
        var made = getUC();
        if (made < needed)
        {
            setUC(made + 1);
        }
        return made < needed;
    }

    private static TokenPrice? TokensOf(int priceId, int itemId) =>
        PayConfigManager.getPayConfig(priceId) is { priceInDiamond: > 0 and var amount } ? new(itemId, amount) : null;
}
