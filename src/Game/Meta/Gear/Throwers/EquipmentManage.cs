namespace Tumbleway.Game;

/// <summary>The registry of throwers, in the order of their screen. A hero has one, so none is ever chosen here.</summary>
public sealed class EquipmentManage : IManager
{
    private const string Table = "equipmentattrs";
    private const string Duels = "Duels";
    private const int FirstId = (int)ItemIDCustom.Equip_Start;
    private const int FullLevel = 5;

    private List<EquipmentConfig> throwers = [];

    public static EquipmentManage instance { get; } = new();

    /// <summary>They help in duels alone. Before the player has found those, nothing offers one.</summary>
    public static bool AreOfUse => Unfolding.Has(Duels);

    /// <summary>Until they are of use.</summary>
    public static int GamesToGo => Math.Max(0, Unfolding.GamesFor(Duels) - Unfolding.Step);

    public IReadOnlyList<IPayData> IData => throwers;

    public int ICurrentID
    {
        get => IManager.NoneChosen;
        set { }
    }

    /// <summary>A thrower that waits for its hero to be bought, drawn anew each time.</summary>
    public EquipmentConfig? unlockToRole =>
        throwers.FindAll(thrower => thrower.isGet() && thrower.roleAttr?.isGet() == false) is [_, ..] waiting ? Chance.Pick(waiting) : null;

    private IEnumerable<EquipmentConfig> Lacking => throwers.Where(thrower => !thrower.isGet());

    /// <summary>The template of a thrower, with a part for each form.</summary>
    public static string ModelPath(int itemID) => $"Weapon/Thrower_{itemID - FirstId + 1}";

    public void Initialize()
    {
        loadEquipmentAttrs();
        ModelButton.Families[this] = Duels;
    }

    public void loadEquipmentAttrs()
    {
        throwers = CollectableTable.Load<EquipmentConfig>(Table, ModelFamily.Equipment, OnCfgUpdateResult, LackOf);
        throwers.Sort((a, b) => a.index - b.index);
        using var table = Log.About(Table);
        throwers.ForEach(thrower => thrower.init());
    }

    public void OnCfgUpdateResult(string tableName)
    {
        if (tableName == Table)
        {
            loadEquipmentAttrs();
        }
    }

    public int getEquipmentCount() => throwers.Count;

    public EquipmentConfig? getEquipmentByItemID(int itemID) => throwers.FindBy(itemID, static thrower => thrower.equipmentID);

    public EquipmentConfig? getEquipmentByIndex(int index) => throwers.Find(thrower => thrower.index == index);

    public int getEquipmentUpgradeCount(int equipmentID, int level) => EquipmentConfig.CountAt(equipmentID, level);

    public void setEquipmentUpgardeCount(int equipmentID, int count) => getEquipmentByItemID(equipmentID)?.UpgradeCount = count;

    /// <summary>One that the player lacks, else one that can grow, else the first.</summary>
    public int getCurEquipmentForShow()
    {
        var candidates = Lacking.ToList();
        candidates = candidates.Count > 0 ? candidates : throwers.FindAll(thrower => thrower.Iitem.Level < FullLevel);
        return candidates.Count > 0 ? Chance.Pick(candidates).equipmentID : FirstId;
    }

    public List<int> getNotBuyList() => [.. Lacking.Select(thrower => thrower.equipmentID)];

    public bool isBuyVailable() => throwers.Exists(GameHelper.isUnlockDontPay);

    public bool isUpgradeVailable(EquipmentConfig thrower) =>
        thrower.Iitem.Level < thrower.maxLevel && GameHelper.isUpgradeDontPay(thrower);

    public bool isAllEquip() => !Lacking.Any();

    public bool isAllMaxLevel() => throwers.TrueForAll(thrower => thrower.Iitem.Level >= FullLevel);

    public int getEquipmentOrder(int itemID) => itemID - FirstId;

    /// <summary>Both are 0 for an id that is no thrower.</summary>
    public (int Type, int Number) BulletsOf(int itemID) =>
        getEquipmentByItemID(itemID) is { } thrower ? (thrower.bulletType, thrower.bulletNumber) : (0, 0);

    private static string? LackOf(EquipmentConfig thrower) =>
        thrower.roleAttr is null ? "a hero in roleAttrs"
        : SkillConfigManager.getSkill(thrower.skillID) is null || SkillConfigManager.getSkill(thrower.skillIDEvolution) is null
            ? "its skills in skillConfig"
        : Content.FindFile(ModelPath(thrower.equipmentID), ".xml") is null ? "a model"
        : null;
}
