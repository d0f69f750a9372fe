namespace Tumbleway.Game;

/// <summary>A timed ability of a hero, pet or mech: a row of "skillConfig". Its lists hold one entry a level.</summary>
public sealed class SkillV2 : CollectableRow
{
    private const int PetSkillOffset = 10;
    private const int MechSkillOffset = 19;
    private const int PetDurationItemOffset = 1000;
    private const string BadList = "解析技能信息出错";

    [RowId]
    public int skillID = 1;
    [Names<Item>] public int itemID = 5001;

    /// <summary>The id under which a run knows the skill.</summary>
    public int gameSkillID = 1;
    public SkillTypeV2 skillTypeV2;
    public int skillType;
    [Names<PayConfigItem>] public int unlockPayConfigId;
    [Names<PayConfigItem>] public string quickUpgradePayConfigId = "";
    [Names<PayConfigItem>] public string upgradePayConfigIDs = "";

    /// <summary>The cooldown of a skill whose type has no levels.</summary>
    public float cdTs = 10;
    [Names<LangVersionItem>] public string skillName = "";
    [Between(20, 120, Trend.NeverRises)] public string cdTimeStr = "";
    [Between(3, 30, Trend.NeverFalls)] public string durationStr = "";
    [Between(1, 12, Trend.NeverFalls)] public string countStr = "";
    [Between(40, 300, Trend.NeverFalls)] public string distanceStr = "";
    public string fightingStr = "";
    public string hurtStr = "";

    private List<float> cooldowns = [];
    private List<float> durations = [];
    private List<float> distances = [];
    private List<float> strengths = [];
    private List<float> damages = [];
    private List<int> counts = [];
    private float currentCooldown = 10;
    private float currentDuration = 2;
    private bool hasBonuses;

    public override Item Iitem => ItemManager.instance.GetItem(itemID);

    public override RoleAttr? Learner => RoleManager.instance.Roles.FirstOrDefault(role => role.skillID == skillID);

    /// <summary>Seconds, at the level of what the skill belongs to; after <see cref="add_count"/>, with the bonuses.</summary>
    public float cdTime => hasBonuses ? currentCooldown : CooldownAhead(0);

    public float nextcdTime => CooldownAhead(skillTypeV2 == SkillTypeV2.PetSkill ? 1 : 0);

    /// <summary>Seconds, at <see cref="getThisLevel"/>; after <see cref="add_count"/>, with the bonuses.</summary>
    public float duration => hasBonuses ? currentDuration : getDurationByLevel(getThisLevel());

    public float distance { get; private set; } = 50;

    public int count { get; private set; } = 8;

    public float fighting { get; private set; } = 10;

    public float hurt { get; private set; } = 10;

    /// <summary>Whether the free trial is used up.</summary>
    public bool isTryUse
    {
        get => PlayerUtils.GetBool(TriedKey);
        set => PlayerUtils.Save(TriedKey, value);
    }

    private string TriedKey => field ??= $"isTryUse{itemID}";

    private IPayData? Bearer => skillTypeV2 switch
    {
        SkillTypeV2.PetSkill => PetManager.SharedPetManager.getPetAttributeByIndex(skillID - PetSkillOffset),
        SkillTypeV2.Mech => MechManage.instance.getMechByIndex(skillID - MechSkillOffset),
        SkillTypeV2.Fly => this,
        _ => null,
    };

    public void Init()
    {
        skillTypeV2 = (SkillTypeV2)skillType;
        cooldowns = NumberList.Parse<float>(cdTimeStr, BadList);
        durations = NumberList.Parse<float>(durationStr, BadList);
        distances = NumberList.Parse<float>(distanceStr, BadList);
        strengths = NumberList.Parse<float>(fightingStr, BadList);
        damages = NumberList.Parse<float>(hurtStr, BadList);
        counts = NumberList.Parse<int>(countStr, BadList);
    }

    public void initByLevel(int level)
    {
        // A pet's rest follows the pet itself, and only the reach its own level.
        currentCooldown = skillTypeV2 == SkillTypeV2.PetSkill ? CooldownAhead(0) : getCDTimeByLevel(level);
        currentDuration = getDurationByLevel(level);
        distance = getDistanceByLevel(level);
        count = counts.AtLevel(level);
        fighting = strengths.AtLevel(level);
        hurt = damages.AtLevel(level);
        hasBonuses = false;
    }

    public float getCDTimeByLevel(int level) => cooldowns.AtLevel(level);

    public float getDurationByLevel(int level) => durations.AtLevel(level);

    public float getDistanceByLevel(int level) => distances.AtLevel(level);

    /// <summary>The level that decides the duration. A pet has an item of its own for it.</summary>
    public int getThisLevel() => skillTypeV2 == SkillTypeV2.PetSkill && Bearer is { } pet
        ? ItemManager.instance.GetItem(pet.Iitem.itemId + PetDurationItemOffset).Level
        : GameHelper.getLevel(Bearer ?? this);

    /// <summary>Applies bonuses to the values that <see cref="initByLevel"/> has set.</summary>
    public void add_count(AdditionCount bonuses)
    {
        currentCooldown = bonuses[BonusKind.SkillCooldown].Shorten(currentCooldown);
        currentDuration = bonuses[BonusKind.SkillDuration].Raise(currentDuration);
        foreach (var special in bonuses.listSkillSpecial)
        {
            if (NumberList.Parse<float>(special) is [var skillItem, var seconds] && skillItem == itemID)
            {
                currentDuration += seconds;
            }
        }

        hasBonuses = true;
    }

    public SkillV2 Clone() => (SkillV2)MemberwiseClone();

    public override void dealSuccess(DealReason reason, int toLevel)
    {
        switch (reason)
        {
            case DealReason.Unlock:
                Unlock(toLevel);
                GameHelper.ShowAlertTipStright(Iitem.UnlockedWords());
                break;
            case DealReason.Upgrade:
                RaiseTo(toLevel);
                GameHelper.ShowAlertTip("恭喜您升级成功");
                break;
            case DealReason.QuickUpgrade:
                RaiseTo(toLevel);
                GameHelper.ShowAlertTip("恭喜您一键升级成功");
                break;
        }
    }

    public override int getPayConfigIDUnlock() => unlockPayConfigId;

    public override int getPayConfigIDUpgradeByLevel(int level) => getUpgradePayConfigID(level);

    public int getUpgradePayConfigID(int level) => NumberList.IntAt(upgradePayConfigIDs, level - 1);

    public override int QuickPriceFrom(int level) => QuickPriceIn(quickUpgradePayConfigId, level);

    private float CooldownAhead(int levels) => Bearer is { } bearer ? getCDTimeByLevel(GameHelper.getLevel(bearer) + levels) : cdTs;
}
