namespace Tumbleway.Game;

/// <summary>What the configuration says: the parameters of the positions, and the pools with their units.</summary>
public static class PushDataManager
{
    private static readonly Dictionary<int, AdCoverParam> mConvertParams = [];
    private static readonly Dictionary<AdType, List<AdDetail>> mAdMap = [];
    private static readonly Dictionary<AdType, string> mPosControl = [];

    public static bool HasData => mAdMap.Count > 0;

    /// <summary>Those of all pools.</summary>
    public static List<AdDetail> Units { get; } = [];

    public static void addConvertItem(AdCoverParam param) => mConvertParams[param.position] = param;

    /// <summary>Of several rows for one pool, the last says which positions it serves.</summary>
    public static void addAdPoolDatas(AdType poolType, List<AdDetail> items, string posControl)
    {
        mAdMap[poolType] = [.. UnitsOf(poolType), .. items];
        mPosControl[poolType] = posControl;
        Units.AddRange(items);
    }

    /// <summary>The most valuable units first.</summary>
    public static void sort()
    {
        foreach (var (pool, units) in mAdMap)
        {
            units.Sort((one, other) => other.mAdUnitECPM.CompareTo(one.mAdUnitECPM));
            LogHelper.logI("广告池[{0}]的排序为： {1}", pool, string.Concat(units.Select(static unit => $"\n\t{unit}")));
        }
    }

    public static List<AdDetail> UnitsOf(AdType poolType) => mAdMap.GetValueOrDefault(poolType) ?? [];

    public static AdCoverParam? findConvertParam(int position) => mConvertParams.GetValueOrDefault(position);

    public static string getPosStr(AdType type) => mPosControl.GetValueOrDefault(type, "").Trim();

    public static AdDetail? findAdDetail(AdType poolType, string plat, string unit) =>
        UnitsOf(poolType).Find(item => item.mAdPlat == plat && item.mAdUnitID == unit);

    /// <summary>
    /// Whether the pool can still play today at the position. For adverts between two screens the last one that would pass no longer
    /// counts.
    /// </summary>
    public static bool checkCanPlayToday(int pos, AdType poolType)
    {
        var param = findConvertParam(pos);
        var isOpen = poolType != AdType.AD ? param is not { IsUsedUp: true }
            : param is not null && AdHelper.GetAdPlayedTimesToDayAtPosition(pos) < param.maxPlayTimeOneDay;
        return isOpen && UnitsOf(poolType).Exists(AdHelper.isPushItemHasPlayTimeToday);
    }
}
