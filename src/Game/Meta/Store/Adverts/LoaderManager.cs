namespace Tumbleway.Game;

/// <summary>
/// Keeps a few adverts of each pool loaded, the most valuable first. A unit that fails rests for a moment, and after a few failures
/// until the reset.
/// </summary>
public static class LoaderManager
{
    private const int LoadTimeout = 60_000;
    private const int RetryPause = 60_000;
    private const int FailureRest = 30_000;
    private const int ResetInterval = 60_000;
    private const int SecondsPerMinute = 60;

    private static readonly HashSet<AdType> waitingPools = [];

    /// <summary>Kept, as it also fires in every run.</summary>
    private static readonly AdTimer resetTimer = new(ResetInterval, ResetRegularly);

    public static void startInit()
    {
        resetTimer.Start();
        LoadEvents.LoadResultEvent += OnLoaded;
        LoadEvents.CloseEvent += OnClosed;
        for (var pool = AdType.AD; pool <= AdType.FloatIcon; pool++)
        {
            startLoad(pool);
        }
    }

    /// <summary>Asks for the next units, if the pool needs any. If none can be loaded now, it tries again in a minute.</summary>
    public static void startLoad(AdType poolType)
    {
        if (!NeedCacheNext(poolType))
        {
            return;
        }

        var items = getNextLoadItems(poolType);
        if (items.Count == 0)
        {
            LogHelper.logI("当前没有可以缓存的广告版位， 本次请求终止[{0}]， 等1分钟之后进行重新尝试", poolType);
            RetryLater(poolType);
            return;
        }

        foreach (var item in items)
        {
            item.State = AdUnitState.Loading;
            item.Timeout = GHandler.WaitForMillSeconds(LoadTimeout, () =>
            {
                LogHelper.logI("[{0}, {1}, {2}] 加载超时， 尝试下一家加载", item.mAdPlat, item.mAdUnitType, item.mAdUnitID);
                loadResult(false, item);
                startLoad(poolType);
            });
        }
        PlatManager.CurrentPlat.LoadAd(poolType, items);
    }

    /// <summary>The most valuable unit that is loaded.</summary>
    public static AdDetail? getReadyAd(AdType poolType) =>
        PushDataManager.UnitsOf(poolType).Find(unit => unit.State == AdUnitState.Ready);

    /// <summary>Counts a play, and takes the unit out of the cache. A banner stays.</summary>
    public static void NotePlay(bool success, int position, AdDetail unit)
    {
        if (success)
        {
            VideoEvents.sendEventLogs(unit.mPoolType);
            AdHelper.AddAdPlayedTimesToDayAtPosition(position);
            AdHelper.AddPushItemAlreadyPlayTimesToday(unit);
        }
        if (unit.mPoolType != AdType.Banner && unit.State == AdUnitState.Ready)
        {
            unit.State = AdUnitState.Idle;
        }
        printStatus(unit.mPoolType);
    }

    /// <summary>Lets units that failed too often try again, unless their pool has something better.</summary>
    public static void ResetFailStatus()
    {
        var delay = DataHelper.GetInt("resetDelay", 5);
        if (delay < 1)
        {
            return;
        }

        foreach (var unit in PushDataManager.Units)
        {
            if (unit.LoadFailures > 0 && CachedIn(unit.mPoolType) == 0 && Clock.RealTime - unit.FailedAt >= delay * SecondsPerMinute)
            {
                (unit.LoadFailures, unit.State) = (0, AdUnitState.Idle);
            }
        }
    }

    /// <summary>Tells how each unit of a pool is doing, the most valuable first.</summary>
    private static void printStatus(AdType poolType)
    {
        if (!LogHelper.openLog)
        {
            return;
        }
        foreach (var unit in PushDataManager.UnitsOf(poolType))
        {
            LogHelper.logI("{0}: {1}", unit, unit.State switch
            {
                AdUnitState.Ready => "缓存成功",
                AdUnitState.Loading => "缓存中",
                _ => $"失败 {unit.LoadFailures}",
            });
        }
        if (getReadyAd(poolType) is null)
        {
            LogHelper.logI("广告池{0}没有加载好的广告位", poolType);
        }
    }

    private static void ResetRegularly()
    {
        ResetFailStatus();
        resetTimer.Start();
    }

    private static int CachedIn(AdType poolType) =>
        PushDataManager.UnitsOf(poolType).Count(unit => unit.State is AdUnitState.Ready or AdUnitState.Loading);

    private static bool NeedCacheNext(AdType poolType)
    {
        var wanted = poolType is AdType.Banner or AdType.OpenScreen ? 1 : Setting("readyCacheSize", poolType);
        return PushDataManager.UnitsOf(poolType).Count > 0 && CachedIn(poolType) < wanted;
    }

    private static List<AdDetail> getNextLoadItems(AdType poolType)
    {
        // A batch may go one over what is to be kept.
        var most = Math.Min(Setting("batchSize", poolType), Setting("readyCacheSize", poolType) + 1);
        return [.. PushDataManager.UnitsOf(poolType).Where(checkCanLoad).Take(Math.Max(1, most))];
    }

    private static bool checkCanLoad(AdDetail unit) =>
        unit.State == AdUnitState.Idle
        && unit.LoadFailures < Setting("retryTimes", unit.mPoolType)
        && (unit.mPoolType == AdType.Banner || AdHelper.isPushItemHasPlayTimeToday(unit));

    private static int Setting(string name, AdType poolType) => DataHelper.GetInt($"{name}_{(int)poolType}", 3);

    private static void OnLoaded(bool success, EventData answer)
    {
        var unit = PushDataManager.findAdDetail(answer.poolType, answer.channel, answer.unit);
        if (unit is not null)
        {
            unit.Timeout?.Stop();
            loadResult(success, unit);
            printStatus(unit.mPoolType);
            if (success && answer.poolType == AdType.Banner)
            {
                BannerController.onBannerLoaded();
            }
        }
        if (answer.poolType != AdType.OpenScreen)
        {
            startLoad(answer.poolType);
        }
    }

    private static void OnClosed(int position, EventData answer)
    {
        if (answer.poolType != AdType.OpenScreen)
        {
            startLoad(answer.poolType);
        }
    }

    /// <summary>A success that comes after its time is as good as any.</summary>
    private static void loadResult(bool success, AdDetail unit)
    {
        if (success)
        {
            (unit.State, unit.LoadFailures) = (AdHelper.isPushItemHasPlayTimeToday(unit) ? AdUnitState.Ready : AdUnitState.Idle, 0);
            return;
        }

        (unit.State, unit.FailedAt) = (AdUnitState.Failed, Clock.RealTime);
        unit.LoadFailures++;
        GHandler.WaitForMillSeconds(FailureRest, () =>
        {
            if (unit.State == AdUnitState.Failed)
            {
                unit.State = AdUnitState.Idle;
            }
        });
    }

    private static void RetryLater(AdType poolType)
    {
        if (waitingPools.Add(poolType))
        {
            GHandler.WaitForMillSeconds(RetryPause, () =>
            {
                waitingPools.Remove(poolType);
                startLoad(poolType);
            });
        }
    }
}
