namespace Tumbleway.Game;

/// <summary>Hears whether an advert was seen to its end.</summary>
/// <param name="unit">Null for a refusal.</param>
public delegate void ShowCallback(bool success, float price, AdDetail? unit, AdStatus status);

/// <summary>
/// Decides whether an advert is shown, and remembers who asked until the platform tells what came of it. Everyone who asks is
/// answered once.
/// </summary>
public static class __InternalHelper
{
    private const float PlayingSeconds = 3;

    /// <summary>Milliseconds after which an advert that says nothing counts as failed.</summary>
    private const int Patience = 12_000;

    private const int Percent = 100;

    private static readonly Dictionary<AdDetail, ShowCallback> callMap = [];
    private static readonly Dictionary<string, int> PosMap = [];

    /// <summary>Until when a pool counts as playing, in seconds of <see cref="Clock.RealTime"/>.</summary>
    private static readonly Dictionary<AdType, float> playStatusMap = [];

    /// <summary>The last number that was drawn for an advert between screens.</summary>
    private static int drawn;

    public static void init()
    {
        LoadEvents.PlayResultEvent += OnPlayResult;
        LoadEvents.CloseEvent += (_, answer) => playStatusMap.Remove(answer.poolType);
        new SceneObject(LoadEvents.ObjectName).Add<LoadEvents>();
        PlatManager.CurrentPlat.setEventObjName(LoadEvents.ObjectName);
        AdHelper.LoadADConfig();
    }

    public static AdStatus showAd(int position, AdType poolType, bool bottom, string bgColor, ShowCallback? callback)
    {
        if (poolType == AdType.Video)
        {
            PlatManager.CurrentPlat.SendFirebaseLog("video_button_click", $"{position}");
        }
        if (Refusal(position, poolType) is { } refusal)
        {
            var param = PushDataManager.findConvertParam(position);
            LogHelper.logI(
                "位置{0}: {1}, 次数 {2}/{3}, 概率 {4}/{5}",
                position, refusal, AdHelper.GetAdPlayedTimesToDayAtPosition(position), param?.maxPlayTimeOneDay, drawn, param?.mPushRate);
            callback?.Invoke(false, 0, null, refusal);
            return refusal;
        }

        var unit = LoaderManager.getReadyAd(poolType)!;
        Answer(unit, success: false, price: 0);
        callMap[unit] = callback ?? ((_, _, _, _) => { });
        PosMap[KeyOf(unit.mAdPlat, unit.mAdUnitID)] = position;
        (unit.bottom, unit.bgColor) = (bottom, bgColor);
        playStatusMap[poolType] = Clock.RealTime + PlayingSeconds;
        GiveUpLater(unit, callMap[unit]);
        PlatManager.CurrentPlat.ShowAd(position, poolType, unit);
        return AdStatus.PLAYING;
    }

    /// <summary>What a request would show now, the draw apart.</summary>
    public static AdDetail? getNextPlayAd(int position, AdType poolType) =>
        poolType == AdType.AD && PushDataManager.findConvertParam(position) is null or { IsUsedUp: true }
            ? null : LoaderManager.getReadyAd(poolType);

    /// <summary>Whether the pool serves the position, by its list of positions.</summary>
    public static bool checkCanShowAdEnter(AdType type, int pos) => PushDataManager.getPosStr(type) switch
    {
        "" or "all" => true,
        "none" => false,
        var list => list.Split(',').Any(entry => (int.TryParse(entry, out var served) ? served : 0) == pos),
    };

    /// <summary>Where a unit was last asked for.</summary>
    public static int getPos(string plat, string unit) => PosMap.GetValueOrDefault(KeyOf(plat, unit));

    private static string KeyOf(string plat, string unit) => $"{plat}_{unit}";

    private static AdStatus? Refusal(int position, AdType poolType)
    {
        var param = PushDataManager.findConvertParam(position);
        return !PushDataManager.HasData ? AdStatus.NO_CONFIG
            : Clock.RealTime < playStatusMap.GetValueOrDefault(poolType) ? AdStatus.PLAYING
            : param is { IsUsedUp: true } ? AdStatus.PALY_TIMES_LIMIT
            : poolType == AdType.AD && param is null ? AdStatus.NO_ADVANCE
            : poolType == AdType.AD && (drawn = Random.Shared.Next(1, Percent + 1)) > param!.mPushRate ? AdStatus.RATE_SKIP
            : LoaderManager.getReadyAd(poolType) is null ? AdStatus.NO_READY
            : null;
    }

    private static void OnPlayResult(bool success, int position, EventData answer)
    {
        // Counted and saved first: whoever hears of it may look at what is left of the day, or go on with a run.
        if (PushDataManager.findAdDetail(answer.poolType, answer.channel, answer.unit) is { } unit && callMap.ContainsKey(unit))
        {
            LoaderManager.NotePlay(success, position, unit);
            DataHelper.SaveOutsideARun();
            Answer(unit, success, answer.price);
        }
    }

    private static void Answer(AdDetail unit, bool success, float price)
    {
        if (callMap.Remove(unit, out var waiting))
        {
            waiting(success, price, unit, success ? AdStatus.READY : AdStatus.ERROR);
        }
    }

    private static void GiveUpLater(AdDetail unit, ShowCallback waiting) => GHandler.WaitForMillSeconds(Patience, () =>
    {
        if (callMap.GetValueOrDefault(unit) == waiting)
        {
            LoaderManager.NotePlay(success: false, 0, unit);
            Answer(unit, success: false, price: 0);
            LoaderManager.startLoad(unit.mPoolType);
        }
    });
}
