namespace Tumbleway.Game;

/// <summary>All heroes with their power-ups, the one the player chose, and who may take over in a relay.</summary>
public sealed class RoleManager : IManager
{
    public const int FirstRoleId = (int)ItemID.Role1;

    private const string RolesTable = "roleAttrs";
    private const string HelpersTable = "helpRoleAttrs";
    private const string PowerUpsTable = "rolePropAttrs";
    private const string BadRolesTable = "加载人物配置文件出错";
    private const string ChosenKey = "role_currents_id";
    private const string NewcomerKey = "role_newcomer_id";
    private const string TrialKey = "role_free_id";
    private const string TrialsHandedOutKey = "FirstLoadRoleAttr";
    private const int RelaysPerDay = 3;
    private const int RedPaperAbilityPerLevel = 5;

    /// <summary>Comes with the VIP offer and never takes over in a relay.</summary>
    private const int VipRoleId = (int)ItemID.Role2;

    /// <summary>Has a record for the levels in which it is the rival, but can be neither owned nor played.</summary>
    private const int RivalRoleId = 106;

    private static readonly int[] HeroIds = [.. Enumerable.Range(FirstRoleId, RivalRoleId - FirstRoleId + 1)];
    private static readonly TypeProp[] TimedPowerUps = Enum.GetValues<TypeProp>();

    private readonly DatedCount relays = new("RelayCount");

    private List<RoleAttr> roles = [];
    private List<int> helperIds = [];

    // A trial never outlives the start of the game in which it was granted.
    private RoleManager() => curFreeRoleID = 0;

    public static RoleManager instance => field ??= new RoleManager();

    public IReadOnlyList<RoleAttr> Roles => roles;

    public IReadOnlyList<IPayData> IData => roles;

    /// <summary>By the hero's item id, then by type.</summary>
    public Dictionary<int, Dictionary<TypeProp, RolePropAttr>> RolePropDic { get; private set; } = [];

    /// <summary>The item id of the chosen hero.</summary>
    public int curRoleID
    {
        get => SavedHero(ChosenKey) ?? FirstRoleId;
        set
        {
            Settings.SetInt(ChosenKey, value);
            if (value == Newcomer?.itemID)
            {
                Newcomer = null;
            }
        }
    }

    /// <summary>Who has joined last, until the player has chosen them for the first time.</summary>
    public RoleAttr? Newcomer
    {
        get => SavedHero(NewcomerKey) is { } id && getRoleAttrsByItemID(id) is { } role && role.isGet() ? role : null;
        set => Settings.SetInt(NewcomerKey, value?.itemID ?? 0);
    }

    public int ICurrentID
    {
        get => curRoleID;
        set => curRoleID = value;
    }

    /// <summary>The item id of the hero who is on trial, or 0.</summary>
    public int curFreeRoleID
    {
        get => SavedHero(TrialKey) ?? 0;
        set => Settings.SetInt(TrialKey, value);
    }

    private List<RoleAttr> Playable => roles.FindAll(role => role.itemID != RivalRoleId);

    public void Initialize()
    {
        LoadRoleAttrCfg();
        LoadHelpers();
        LoadPowerUps();
    }

    public void OnCfgUpdateResult(string tableName)
    {
        if (tableName == RolesTable)
        {
            LoadRoleAttrCfg();
        }
        else if (tableName == PowerUpsTable)
        {
            LoadPowerUps();
        }
    }

    public int getCurRoleItemID() => curRoleID;

    public void setCurRoleItemID(int itemID) => curRoleID = itemID;

    public bool hasFreeRoleID() => curFreeRoleID is >= FirstRoleId and <= (int)ItemID.Role5;

    /// <summary>The item id for a number that is either that id or an index from 0.</summary>
    public static int ItemIdOf(int idOrIndex) => idOrIndex < FirstRoleId ? idOrIndex + FirstRoleId : idOrIndex;

    /// <param name="id">An item id or an index from 0. One that no hero has is logged as an error.</param>
    public RoleAttr? getRoleAttr(int id)
    {
        var role = getRoleAttrsByItemID(ItemIdOf(id));
        if (role == null)
        {
            BriscoLog.Error("没有找到ID为 ： " + ItemIdOf(id) + " 的人物属性");
        }

        return role;
    }

    public RoleAttr? getRoleAttrsByItemID(int itemID) => roles.FindBy(itemID, static role => role.itemID);

    /// <param name="position">The place on the carousel, from 1.</param>
    public RoleAttr? getRoleAttrsByIndex(int position) => roles.FindBy(position, static role => role.showIndex);

    public RoleAttr? getRoleAttrsByEquipmentID(int equipmentID) => roles.FindBy(equipmentID, static role => role.equpmentID);

    public Item? getRolebyShowIndex(int position) => getRoleAttrsByIndex(position)?.Iitem;

    /// <summary>Every hero has every type; asking for anything else fails.</summary>
    public RolePropAttr GetRolePropAttrByRoleId(int roleID, TypeProp type) => RolePropDic[roleID][type];

    public int getRoleCount() => roles.Count;

    public int getUnlockRoleCount() => roles.Count(role => role.isGet());

    public bool isAllRoleGot() => Playable.TrueForAll(role => role.isGet());

    public int getAllStarCount() => roles.Count(role => role.allStar == 1);

    /// <summary>Any hero that the player lacks or, when there is none, any but the chosen one.</summary>
    public int getUnlockRoleID()
    {
        var lacking = Playable.FindAll(role => !role.isGet());
        var candidates = lacking.Count > 0 ? lacking : Playable.FindAll(role => role.itemID != curRoleID);
        return candidates.Count > 0 ? Chance.Pick(candidates).itemID : curRoleID;
    }

    public int getRedPaperAbility() => ItemManager.instance.GetItem(curRoleID).Level * RedPaperAbilityPerLevel;

    public RoleSkill PlayerResult(int index) => getRoleAttrsByIndex(index + 1)?.roleSkill ?? RoleSkill.None;

    /// <summary>Whether the hero of the run has learnt their skill.</summary>
    public bool isGetSkill() =>
        getRoleAttrsByIndex(GameDataManager.getCurrentRoleIndex() + 1) is { } role
        && SkillConfigManager.getSkill(role.skillID)?.isGet() == true;

    /// <summary>A helper other than the given hero; that hero itself when there is none.</summary>
    public int GetRandomHelpRoleId(int currentRoleID) =>
        helperIds.FindAll(id => id != currentRoleID) is [_, ..] others ? Chance.Pick(others) : currentRoleID;

    public bool isCanRelay() => relays.Today < RelaysPerDay;

    public void SetRelayCount() => relays.Today++;

    public void ResetRelayDefault() => roles.ForEach(role => role.isRelay = false);

    /// <summary>Who takes over from the hero of the run: an owned hero if one has not run yet, else any other.</summary>
    public RoleAttr? getNextShowRoleRelay()
    {
        getRoleAttrsByItemID(GameDataManager.getCurrentRoleId())?.isRelay = true;
        var waiting = Playable.FindAll(role => !role.isRelay && role.itemID != VipRoleId);
        return waiting.FindLast(role => role.isGet()) ?? waiting.LastOrDefault();
    }

    public RoleAttr? getNextShowRole() => getRoleAttrsByIndex((GameDataManager.getCurrentRoleId() + 1) % roles.Count + 1);

    /// <summary>Null unless what is saved is a hero that can be played.</summary>
    private static int? SavedHero(string key) => Settings.GetInt(key) is >= FirstRoleId and < RivalRoleId and var id ? id : null;

    private static bool HasEveryHero(List<RoleAttr> rows) =>
        rows.Select(role => role.itemID).Order().SequenceEqual(HeroIds)
        && rows.Select(role => role.showIndex).Order().SequenceEqual(Enumerable.Range(1, rows.Count));

    private static bool HasEveryPowerUp(List<RolePropAttr> rows) =>
        HeroIds.All(hero => TimedPowerUps.All(type => rows.Exists(row => row.RoleId == hero && row.PropTypeId == (int)type)));

    private List<T>? LoadRows<T>(string table, string complaint, Predicate<List<T>>? isUsable = null)
    {
        var rows = FileUtil.LoadRows(table, OnCfgUpdateResult, isUsable);
        if (rows.Count > 0)
        {
            return rows;
        }

        BriscoLog.Error(complaint);
        return null;
    }

    private void LoadRoleAttrCfg()
    {
        if (LoadRows<RoleAttr>(RolesTable, BadRolesTable, HasEveryHero) is { } rows)
        {
            using var table = Log.About(RolesTable);
            roles = rows;
            roles.ForEach(role => role.Init());
            LoadTrials();
        }
    }

    private void LoadTrials()
    {
        using var together = Settings.Together();
        var isFirstStart = PlayerUtils.GetInt(TrialsHandedOutKey) == 0;
        PlayerUtils.Save(TrialsHandedOutKey, 1);
        foreach (var role in roles)
        {
            if (isFirstStart)
            {
                role.FreeUseCountRecord = role.FreeUseCount;
            }

            role.FreeUseCount = role.FreeUseCountRecord;
        }
    }

    private void LoadHelpers()
    {
        if (LoadRows<HelpRoleAttr>(HelpersTable, "加载协助人物配置文件出错") is { } rows)
        {
            helperIds = [.. rows.Where(row => row.isRandom == 1).Select(row => row.roleId)];
        }
    }

    private void LoadPowerUps()
    {
        if (LoadRows<RolePropAttr>(PowerUpsTable, BadRolesTable, HasEveryPowerUp) is not { } rows)
        {
            return;
        }

        using var table = Log.About(PowerUpsTable);
        RolePropDic = [];
        foreach (var row in rows)
        {
            row.Init();
            RolePropDic.TryAdd(row.RoleId, []);
            if (!RolePropDic[row.RoleId].TryAdd((TypeProp)row.PropTypeId, row))
            {
                Log.Error($"{PowerUpsTable}: hero {row.RoleId} has type {row.PropTypeId} twice; item {row.ItemId} is left out.");
            }
        }
    }
}
