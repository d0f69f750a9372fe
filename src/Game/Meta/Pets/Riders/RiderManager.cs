namespace Tumbleway.Game;

/// <summary>The registry of ride animals, and the one that the player has chosen.</summary>
public sealed class RiderManager
{
    private const string Table = "riderAttrCfg";
    private const string ChosenKey = "equip_rider";
    private const string CounterKey = "rider_upgrade_count_";
    private const int FirstId = (int)ItemID.Rider_Start;

    /// <summary>Reused for every change.</summary>
    private readonly OnRiderEquipChangeEvent mOnEquipChangeEvent = new(IManager.NoneChosen, IManager.NoneChosen);

    private Dictionary<int, Rider> riders = [];

    private RiderManager() => OnCfgUpdate(Table);

    public static RiderManager instance => field ??= new RiderManager();

    public int RiderCount => riders.Count;

    /// <summary>An item id; -1 is none.</summary>
    public int curRiderId
    {
        get => PlayerUtils.GetInt(ChosenKey, IManager.NoneChosen);
        set
        {
            if (value != curRiderId)
            {
                (mOnEquipChangeEvent.curEquipId, mOnEquipChangeEvent.preEquipId) = (value, curRiderId);
                PlayerUtils.Save(ChosenKey, value);
                GameEventDispatcher.dispatcherEvent(OnRiderEquipChangeEvent.EVT_TAG, mOnEquipChangeEvent);
            }
        }
    }

    /// <summary>-1 without a rider, and for one that is unknown.</summary>
    public int curRiderSkillID => getRider(curRiderId)?.skillId ?? -1;

    /// <param name="riderId">Or an index from 0.</param>
    public Rider? getRider(int riderId) => riders.GetValueOrDefault(riderId is >= 0 and < FirstId ? riderId + FirstId : riderId);

    public bool isAllRiderGot() => riders.Values.All(static rider => rider.Iitem.Count > 0);

    public void UnLockAllRider()
    {
        using var together = Settings.Together();
        foreach (var rider in riders.Values.Where(static rider => rider.Iitem.Count < 1))
        {
            ItemManager.instance.AddItem(rider.itemId, 1);
            ItemManager.instance.RaiseItemTo(rider.itemId, rider.minLevel);
        }
    }

    /// <summary>Whether the price of any of them could be paid, also of one that is owned.</summary>
    public bool isBuyVailable() => riders.Values.Any(static rider => PayConfigManager.getPayConfig(rider.unlockPayItemId) switch
    {
        null => false,
        var price when GameHelper.isFragmentEnough(price) => true,
        { priceInCoin: >= 1 } price => GameHelper.isEnoughCoin(price),
        { priceInDiamond: >= 1 } price => GameHelper.isEnoughDiamond(price),
        var price => price is { HasMoney: false, HasFragments: false },
    });

    public int getRiderUpgradeCount(int riderId) => PlayerUtils.GetInt(CounterOf(riderId), 1);

    public void setRiderUpgradeCount(int riderId, int count) => PlayerUtils.Save(CounterOf(riderId), count);

    public void OnCfgUpdate(string tableName)
    {
        if (tableName == Table)
        {
            riders = FileUtil.LoadRows<Rider>(Table, OnCfgUpdate).ToDictionary(static rider => rider.itemId);
        }
    }

    private static string CounterOf(int riderId)
    {
        var item = ItemManager.instance.GetItem(riderId);
        return $"{CounterKey}{riderId}{item.Count}{item.Level}";
    }
}
