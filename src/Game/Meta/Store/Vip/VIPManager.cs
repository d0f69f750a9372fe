namespace Tumbleway.Game;

/// <summary>
/// The registry of the VIP club's tiers, which are bought for good. The VIP week that videos earn is another thing: see
/// <see cref="UIPackageNewSubScription"/>.
/// </summary>
public sealed class VIPManager : IManager
{
    public const string Table = "VipCfg";

    private List<VipMessage> messages = [];

    private VIPManager() => LoadCfg();

    public static VIPManager instance => field ??= new VIPManager();

    public VIPInf? mInf { get; set; }
    public IReadOnlyList<IPayData> IData => messages;
    public int ICurrentID { get; set; } = IManager.NoneChosen;
    public IEnumerable<VipMessage> OwnedTiers => messages.Where(tier => tier.isGet());

    /// <summary>
    /// Other screens show the club to its members and to who can pay for it. Everybody else finds it behind its own door.
    /// </summary>
    public static bool IsWithinReach => isVip() || (Unfolding.Has("VipClub") && instance.messages.Exists(GameHelper.isUnlockDontPay));

    private static string Today => TextOf(Clock.Today);

    public static bool isVip() => getVipLevel() > 0;

    public static int getVipLevel() => ItemManager.instance?.GetItem(ItemID.VIP).Count ?? 0;

    /// <summary>Whether the day's reward of a tier was collected.</summary>
    public static bool isTodayHasCollected(int tierItemID) => PlayerUtils.GetInt(CollectedKey(tierItemID, Today)) > 0;

    public static void setTodayHasCollected(int tierItemID, bool isCollection) =>
        PlayerUtils.Save(CollectedKey(tierItemID, Today), isCollection ? 1 : 0);

    public static void AddResurrectd() => PlayerUtils.Save(Today, PlayerUtils.GetInt(Today) + 1);

    /// <summary>The tier of a level, counted from 1 in the order of the table. Below 0 asks for the player's own, or the first.</summary>
    public VipMessage? getMessage(int level) => messages.ElementAtOrDefault((level < 0 ? Math.Max(1, getVipLevel()) : level) - 1);

    public bool hasNextLevel() => getVipLevel() < messages.Count;

    /// <summary>A tier that can still be bought.</summary>
    public VipMessage? getBuyMessage() =>
        messages.FindAll(tier => !tier.isGet()) is [_, ..] open ? Chance.Pick(open) : null;

    public void LoadCfg()
    {
        if (FileUtil.LoadRows<VipMessage>(Table, OnCfgUpdateResult) is [_, ..] tiers)
        {
            messages = tiers;
        }
    }

    public void OnCfgUpdateResult(string tableName) => LoadCfg();

    /// <summary>A member who was there on that day, and didn't collect its gift, gets it all the same.</summary>
    public void EndDay(DateOnly day)
    {
        foreach (var (tier, key) in OwnedTiers.Select(tier => (tier, CollectedKey(tier.itemID, TextOf(day)))))
        {
            if (PlayerUtils.GetInt(key) == 0)
            {
                PlayerUtils.Save(key, 1);
                LeftPrizes.Promise("crown", tier.getRewards());
            }
        }
    }

    private static string CollectedKey(int tierItemID, string day) => $"collection_vip_reward_{day}_{tierItemID}";

    private static string TextOf(DateOnly day) => $"{day:yyyy_M_d}";
}
