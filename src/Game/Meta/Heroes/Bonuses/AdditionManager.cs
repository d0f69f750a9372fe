namespace Tumbleway.Game;

/// <summary>Applies the bonuses that hold now: of the hero, the VIP level, the weapon, the pet and the wings.</summary>
public sealed class AdditionManager
{
    private const string Table = "additionCfg";
    private const int PresentVipLevel = -1;
    private const int SecondFormOnTrial = 2;

    // Refilled by every question, so that a run can ask in each step without allocating.
    private readonly AdditionCount scratch = new();
    private readonly List<int> additions = [];
    private Dictionary<int, AdditionItem> rows = [];

    private AdditionManager() => Load();

    public static AdditionManager instance => field ??= new AdditionManager();

    private AdditionCount Current => Collect(scratch, pet: true, vip: true, equipment: true);

    /// <summary>Gives the start-up a reason to ask for the instance, which loads the table.</summary>
    public void init()
    {
    }

    public void OnCfgUpgradeResult(string tableName)
    {
        if (tableName == Table)
        {
            Load();
        }
    }

    public AdditionItem? GetAddition(int id) => rows.GetValueOrDefault(id);

    /// <summary>Gives the present that a row names, unless the player has it.</summary>
    public void GivePresent(int rowId)
    {
        if (GetAddition(rowId) is { freeItemID: >= 0 and var present } && ItemManager.instance.GetItem(present).Count <= 0)
        {
            ItemManager.instance.AddItem(present, 1);
        }
    }

    /// <summary>What a collectable gives at a level, or else at its present one; null when it gives no bonuses.</summary>
    public AdditionItem? RowOf(IPayData? collectable, int? level = null) => collectable is IPropertyData bonuses
        ? GetAddition(bonuses.getPropertyDataByLevel(level ?? GameHelper.getLevel(collectable)))
        : null;

    /// <summary>The hero and the wings always count; ships and backpacks give nothing.</summary>
    public AdditionCount CalcCount(
        bool pet = true, bool ship = false, bool vip = true, bool equipment = true, bool backpack = false) =>
        Collect(new AdditionCount(), pet, vip, equipment);

    public AdditionCount CalcAdditionCount() => CalcCount(pet: false, vip: false, equipment: false);

    public float CalcScoreResult(float score) => Current[BonusKind.Score].Raise(score);

    public float CalcCoinResult(float coins) => Current[BonusKind.Coin].Raise(coins);

    public float CalcRewardResult(float reward) => Current[BonusKind.Reward].Raise(reward);

    public float CalcRewardNumicResult() => Current[BonusKind.Reward].Number;

    public float CalcRewardRateResulet() => Current[BonusKind.Reward].Rate;

    public float CalcDropAddResult(float drops) => Current[BonusKind.DropCount].Raise(drops);

    public int CalcDropResult(int drops) => (int)CalcDropAddResult(drops);

    /// <param name="percent">A probability from 0 to 100.</param>
    public float CalcDropPrababityResult(float percent) => percent + Bonus.Percent * Current[BonusKind.DropProbability].Rate;

    public float CalcPropTimeResult(float seconds) => Current[BonusKind.PropTime].Compound(seconds);

    public float CalcPropCDTimeResult(float seconds) => Current[BonusKind.PropCooldown].Shorten(seconds);

    public float CalcHitPropbality() => Current.hitAddRateValue;

    public float CalcCritAddResult() => Current.critAddRateValue;

    public float CalcLettryFreeResult() => Current[BonusKind.Lottery].Number;

    public float CalcPrivilegeResult() => Current[BonusKind.Privilege].Number;

    public int CalcLuckyResult() => Current.luckyAdd;

    public bool CalcAutoShoot() => Current.autoShoot;

    public int CalcFighting() => Current.fighting;

    public int CalcAttack() => (int)Current[BonusKind.Attack].Compound(0);

    public int CalcAttackDistance() => (int)Current[BonusKind.AttackDistance].Compound(0);

    public int CalcAttackSpeed() => (int)Current[BonusKind.AttackSpeed].Compound(0);

    /// <summary>Without the VIP's revives, which are counted by the day.</summary>
    public int CalcResurrection() => (int)Collect(scratch, pet: true, vip: false, equipment: true)[BonusKind.Resurrection].Number;

    public float GetBossHurtAddionResult(float damage) => Current[BonusKind.BossDamage].Raise(damage);

    /// <summary>A copy of the skill at a level, with the bonuses applied; null when there is no such skill.</summary>
    public SkillV2? CalcSKillAddition(int skillID, int level)
    {
        var skill = SkillConfigManager.getSkill(skillID)?.Clone();
        skill?.initByLevel(level);
        skill?.add_count(Current);
        return skill;
    }

    /// <summary>The coins times the chosen hero's coin bonus as it is written, at their level or one stage further.</summary>
    public float getCoinMultiple(float coins)
    {
        if (RoleManager.instance.getRoleAttr(RoleManager.instance.curRoleID) is not { } role)
        {
            return coins;
        }

        var level = GameHelper.getLevel(role);
        var multiple = CoinBonusAt(level) != 0 ? CoinBonusAt(level) : CoinBonusAt(level + role.maxLevel);
        return multiple != 0 ? coins * multiple : coins;

        float CoinBonusAt(int wanted) => wanted <= role.propertyInfos.Count ? RowOf(role, wanted)?.coinAddValue ?? 0 : 0;
    }

    /// <summary>Replaces the rows that <see cref="CalcAdditions()"/> sums.</summary>
    public void Reset(IEnumerable<int>? ids)
    {
        additions.Clear();
        additions.AddRange(ids ?? []);
    }

    public void AddAdition(int id) => additions.Add(id);

    public AdditionCount CalcAdditions() => CalcAdditions(additions.Select(GetAddition));

    public AdditionCount CalcAdditions(IEnumerable<AdditionItem?> items)
    {
        var sum = new AdditionCount();
        foreach (var item in items)
        {
            sum.Add(item);
        }

        return sum;
    }

    private AdditionCount Collect(AdditionCount sum, bool pet, bool vip, bool equipment)
    {
        var role = RoleManager.instance.getRoleAttrsByItemID(GameDataManager.getCurrentRoleId());
        sum.Clear();
        sum.Add(RowOf(role));
        sum.Add(vip ? VipRow() : null);
        sum.Add(equipment ? WeaponRow() : null);
        sum.Add(pet ? RowOf(PetManager.SharedPetManager.getPetAttributeByItemID(GameDataManager.getCurrentPetId())) : null);
        sum.Add(DataController.s_isShowWing ? RowOf(role?.wingConfig) : null);
        return sum;
    }

    private AdditionItem? VipRow() =>
        VIPManager.isVip() && VIPManager.instance.getMessage(PresentVipLevel) is { } tier ? GetAddition(tier.additionId) : null;

    /// <summary>A weapon that is tried out in a run in its second form gives the bonuses of that form's first level.</summary>
    private AdditionItem? WeaponRow()
    {
        var weapon = EquipmentManage.instance.getEquipmentByItemID(GameDataManager.getVali(G_DataType.Weapon_Id));
        var triesSecondForm = GameRunEquipmentUI.s_isShowStrenthID == SecondFormOnTrial
            && GameHelper.isPoorState(UIManager.instance, PanelPool.GameGroup);
        return weapon != null && triesSecondForm && GameHelper.getRebornCount(weapon) == 0
            ? RowOf(weapon, weapon.getMaxLevel() + 1)
            : RowOf(weapon);
    }

    private void Load()
    {
        if (FileUtil.LoadRows<AdditionItem>(Table, OnCfgUpgradeResult, FileUtil.HasRows) is [_, ..] table)
        {
            table.ForEach(row => row.Init());
            rows = table.ToDictionary(row => row.id);
        }
    }
}
