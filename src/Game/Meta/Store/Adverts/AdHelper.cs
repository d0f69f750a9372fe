namespace Tumbleway.Game;

/// <summary>Gets the adverts' configuration, reads it, and counts what was played on a day.</summary>
public static class AdHelper
{
    private const string CacheKey = "ad_config_cache_pre";
    private const int MostRequests = 3;
    private const int RetryPause = 30_000;

    private static int mAdReloadTimes;

    public static int GetAdPlayedTimesToDayAtPosition(int position) => PlaysAt(position).Today;

    public static void AddAdPlayedTimesToDayAtPosition(int position) => PlaysAt(position).Today++;

    public static int GetPushItemAlreadyPlayTimesToday(AdDetail item) => PlaysOf(item).Today;

    public static void AddPushItemAlreadyPlayTimesToday(AdDetail item) => PlaysOf(item).Today++;

    public static bool isPushItemHasPlayTimeToday(AdDetail item) => GetPushItemAlreadyPlayTimesToday(item) < item.mAdUnitLimit;

    /// <summary>Asks at most three times in a run of the program.</summary>
    public static void LoadADConfig()
    {
        if (mAdReloadTimes < MostRequests)
        {
            mAdReloadTimes++;
            PlatManager.CurrentPlat.GetAdConfig(Receive);
        }
    }

    /// <summary>Fills the pools and starts to load them. A line with a mistake is left out.</summary>
    public static void ParseADConfig(Dictionary<string, object?> config)
    {
        foreach (var site in config.optArray("coverParam") ?? [])
        {
            var fields = site as Dictionary<string, object?>;
            if (int.TryParse(fields.optString("site", ""), out var position))
            {
                PushDataManager.addConvertItem(new AdCoverParam(position, fields.optInt("rate", 0), fields.optInt("limit", 0)));
            }
        }

        DataHelper.SetInt("resetDelay", config.optInt("resetDelay", 5));
        if (config.optArray("data") is not [_, ..] pools)
        {
            return;
        }

        foreach (var pool in pools.OfType<Dictionary<string, object?>>())
        {
            ParsePool(pool);
        }
        PushDataManager.sort();
        LoaderManager.startInit();
    }

    private static DatedCount PlaysAt(int position) => new($"position_{position}");

    private static DatedCount PlaysOf(AdDetail item) => new($"pushitem_{item.mAdUnitType}_{item.mAdAppID}_{item.mAdUnitID}");

    /// <summary>The fresh text counts if it is sound; otherwise the last sound one, and then the platform's own.</summary>
    private static void Receive(string text)
    {
        var fresh = JsonHelper.ParseToJson(text);
        if (fresh is not null)
        {
            Settings.SetString(CacheKey, text);
        }

        if ((fresh ?? JsonHelper.ParseToJson(Settings.GetString(CacheKey))
            ?? JsonHelper.ParseToJson(PlatManager.CurrentPlat.GetDefaultAdConfig())) is not { } config)
        {
            LogHelper.logI("没有获取到广告控制参数， 间隔30秒重新请求");
            GHandler.WaitForMillSeconds(RetryPause, LoadADConfig);
            return;
        }

        if (config.optInt("status", 0) != 1)
        {
            return;
        }

        ParseADConfig(config);
    }

    private static void ParsePool(Dictionary<string, object?> pool)
    {
        var type = (AdType)pool.optInt("pool_type", (int)AdType.Null);
        if (type == AdType.Null || pool.optArray("ad_detail") is not { } lines)
        {
            LogHelper.logI("广告类型下发错误[{0}]", type);
            return;
        }

        DataHelper.SetInt($"retryTimes_{(int)type}", pool.optInt("retryTimes", 3));
        DataHelper.SetInt($"batchSize_{(int)type}", pool.optInt("batchSize", 3));
        DataHelper.SetInt($"readyCacheSize_{(int)type}", pool.optInt("cacheSize", 3));

        List<AdDetail> units = [];
        foreach (var (index, line) in lines.Index())
        {
            if (line is not string { Length: > 0 } text)
            {
                LogHelper.logI("广告详情为空: {0}", index);
            }
            else if (AdDetail.Parse(text, type) is not { } unit)
            {
                continue;
            }
            else if (!PlatManager.CurrentPlat.HasAdType(unit.mAdPlat, unit.mAdUnitType))
            {
                LogHelper.logI("没有实现的广告： [{0}, {1}]", unit.mAdPlat, unit.mAdUnitType);
            }
            else if (!isPushItemHasPlayTimeToday(unit))
            {
                LogHelper.logI("{0}   ==>已经没有播放的次数了, 不添加到缓存池", unit);
            }
            else
            {
                units.Add(unit);
            }
        }
        PushDataManager.addAdPoolDatas(type, units, pool.optString("pos_control", ""));
    }
}
