namespace Tumbleway.Game;

/// <summary>The registry of mechs, one for each hero, and the one that may be tried for a ride without owning it.</summary>
public sealed class MechManage : IManager
{
    private const string Table = "mechAttr";
    private const string CurrentKey = "machCurrentID";
    private const string TrialKey = "mech_free_id";
    private const string TriedMechKey = "mech_free_ids";

    private List<MechConfig> mechs = [];

    private MechManage() => initData();

    public static MechManage instance => field ??= new MechManage();

    /// <summary>Whether a trial is on. It lasts for one ride, whenever that is.</summary>
    public static bool s_FreeMech
    {
        get => Settings.GetInt(TrialKey) == 1;
        set => Settings.SetInt(TrialKey, value ? 1 : 0);
    }

    /// <summary>The item that is on trial, while one is.</summary>
    public static int curFreeMechID
    {
        get => Settings.GetInt(TriedMechKey);
        set => Settings.SetInt(TriedMechKey, value);
    }

    public IReadOnlyList<IPayData> IData => mechs;

    /// <summary>The mech that comes when the hero who runs calls.</summary>
    public MechConfig? Ride => RoleManager.instance.getRoleAttrsByItemID(GameDataManager.getCurrentRoleId()) is { } hero ? RideOf(hero) : null;

    public int ICurrentID
    {
        get => PlayerUtils.GetInt(CurrentKey, (int)ItemIDCustom.Mech);
        set => PlayerUtils.Save(CurrentKey, value);
    }

    public void initData()
    {
        mechs = CollectableTable.Load<MechConfig>(
            Table, ModelFamily.Mech, OnCfgUpdateResult, mech => mech.Skill is null ? "its skill in skillConfig" : null);
        using var table = Log.About(Table);
        mechs.ForEach(mech => mech.init());
        if (getMechByItemId(curFreeMechID) is null)
        {
            EndTrial();
        }
    }

    public void OnCfgUpdateResult(string tableName) => initData();

    /// <summary>For a look at a screen by itself; null if the tables are damaged.</summary>
    public MechConfig? Example => mechs.FirstOrDefault();

    public int getMechCount() => mechs.Count;

    /// <param name="index">From 1.</param>
    public MechConfig? getMechByIndex(int index) => mechs.FindBy(index, static mech => mech.index);

    public MechConfig? getMechByItemId(int itemID) => mechs.FindBy(itemID, static mech => mech.itemID);

    /// <summary>Lends a mech for one ride.</summary>
    public static void StartTrial(MechConfig mech)
    {
        using var together = Settings.Together();
        (curFreeMechID, s_FreeMech) = (mech.itemID, true);
    }

    public static void EndTrial()
    {
        if (s_FreeMech)
        {
            s_FreeMech = false;
        }
    }

    public static bool isFreeUse(int itemID) => s_FreeMech && itemID == curFreeMechID;

    /// <summary>Whether the mech that comes when the hero calls is a borrowed one.</summary>
    public static bool IsRideLent => s_FreeMech && instance.Ride is { } ride && isFreeUse(ride.itemID) && !ride.isGet();

    /// <summary>Friends share: a hero whose own mech isn't there calls one that the player has.</summary>
    public MechConfig? RideOf(RoleAttr hero) => hero.mechConfig is not { } own || own.isGet() || isFreeUse(own.itemID)
        ? hero.mechConfig
        : mechs.FindLast(static mech => mech.isGet()) ?? own;

    /// <summary>Whether the hero who runs has a mech to call.</summary>
    public bool isSkillGet() => Ride?.isGet() ?? false;
}
