namespace Tumbleway.Game;

/// <summary>
/// The one entry to rewarded videos, which are local cards with a tip. The game shows no interstitials and no banner.
/// </summary>
public static class UniversalVideoManager
{
    public const string FREE_AD_COUNT = "freeADCount_";

    /// <summary>How often a day one position plays a video.</summary>
    public const int DailyVideos = 20;

    /// <summary>The same for the positions that pay in coins or diamonds, so that waiting never beats playing.</summary>
    public const int DailyCurrencyVideos = 2;

    private const string WatchedKey = "videosWatched";
    private const int FirstShortfallPosition = -24;
    private const int LastShortfallPosition = -27;

    private static DataController Profile => DataController.instance;

    /// <summary>Answers exactly once: true when the reward is earned. An item id above 0 is then granted here.</summary>
    public static void PlayVideo(int pos, int itemId, int itemCount, CallBack_Void_B? callBack, CallBack_Void? adCall = null)
    {
        if (pos >= 1)
        {
            callBack?.Invoke(true);
        }
        else if (Profile.isGPSpecialVersion)
        {
            Grant(itemId, itemCount, withTip: true);
            callBack?.Invoke(true);
        }
        else if (Profile.IsFreeAD && (HasFreeWatch(pos) || !Profile.IgnoreFreeWatchADLimit))
        {
            var granted = GrantWithoutVideo(pos, itemId, itemCount);
            callBack?.Invoke(granted);
        }
        else
        {
            StartPlayVideo(pos, itemId, itemCount, callBack);
        }
    }

    public static void PlayVideo(CommonVideoType pos, int itemId, int itemCount, CallBack_Void_B? callBack) =>
        PlayVideo((int)pos, itemId, itemCount, callBack);

    public static void StartPlayVideo(int pos, int itemId, int itemCount, CallBack_Void_B? callBack)
    {
        if (!isAdsOpen(pos))
        {
            if (pos <= 0)
            {
                GameHelper.ShowAlertTipWithKey("KeyUIAlterT28");
            }

            callBack?.Invoke(false);
            return;
        }

        VideoCard.Show(watched =>
        {
            if (watched)
            {
                Reward(pos, itemId, itemCount);
            }

            callBack?.Invoke(watched);
        });
    }

    /// <summary>Whether a video button may be offered at the position.</summary>
    public static bool isAdsOpen(int AdsPos) =>
        AdsPos <= 0 && GameHelper.getCountToday(WatchedKey + AdsPos) < (PaysCurrency(AdsPos) ? DailyCurrencyVideos : DailyVideos);

    public static void PlayInterstitialVideo(int pos)
    {
    }

    public static void ShowBanner(int pos, bool bottom = false, bool isAdaptUI = false, CallBack_Void_B? callback = null)
    {
    }

    public static void HideBanner()
    {
    }

    public static bool IsVip() => Profile.userisVip;

    public static bool IsContainFreeLimit(int pos) => Profile.FreeWatchADPosList.Contains((CommonVideoType)pos);

    public static int GetADPosFreeCount(int pos) => Settings.GetInt(FREE_AD_COUNT + pos);

    public static void SetADPosFreeCount(int pos, int count) => Settings.SetInt(FREE_AD_COUNT + pos, count);

    /// <summary>Whether free watches are left today; the count is how many were used.</summary>
    public static bool CheckADPosFreeLimit(int pos, out int count) => (count = GetADPosFreeCount(pos)) < Profile.FreeWatchADLimit;

    public static void ClearDailyADFree() => Profile.FreeWatchADPosList.ForEach(pos => SetADPosFreeCount((int)pos, 0));

    /// <summary>Counts a video for the achievement and towards the VIP period that videos earn.</summary>
    public static void AddAdsCount(int pos)
    {
        if (pos >= 0 || (Profile.IsFreeAD && !IsVip()))
        {
            return;
        }

        if (!Profile.IsFreeAD && !IsShop(pos))
        {
            Profile.GetVIPByAdsCount++;
        }

        Profile.AchievementMgr?.UpdateAchieve(AchievementType.WatchAD, 0, 1);
    }

    private static bool IsShop(int pos) => (CommonVideoType)pos is <= CommonVideoType.Shop1 and >= CommonVideoType.Shop4;

    private static bool PaysCurrency(int pos) =>
        IsShop(pos)
        || pos is <= FirstShortfallPosition and >= LastShortfallPosition
        || (CommonVideoType)pos is CommonVideoType.CoinShortage or CommonVideoType.DiamondShortage;

    private static bool HasFreeWatch(int pos) => !IsContainFreeLimit(pos) || CheckADPosFreeLimit(pos, out _);

    private static bool GrantWithoutVideo(int pos, int itemId, int itemCount)
    {
        if (!HasFreeWatch(pos))
        {
            GameHelper.ShowAlertTipWithKey("KeyUIAlterT26");
            return false;
        }

        using var together = Settings.Together();
        Grant(itemId, itemCount, withTip: false);
        AddAdsCount(pos);
        if (IsContainFreeLimit(pos))
        {
            SetADPosFreeCount(pos, GetADPosFreeCount(pos) + 1);
        }

        return true;
    }

    private static void Reward(int pos, int itemId, int itemCount)
    {
        using var together = Settings.Together();
        GameHelper.saveCountToday(WatchedKey + pos, GameHelper.getCountToday(WatchedKey + pos) + 1);
        Grant(itemId, itemCount, withTip: true);
        AddAdsCount(pos);
        Profile.NeedShowVIP |= pos < (int)CommonVideoType.VipOffer && !IsVip();
    }

    private static void Grant(int itemId, int count, bool withTip)
    {
        if (itemId < 1 || count == 0)
        {
            return;
        }

        ItemManager.instance.AddItem(itemId, count);
        if (withTip)
        {
            var name = GameHelper.GetStrByCHS(ItemManager.instance.GetItem(itemId).name);
            GameHelper.ShowAlertTipStright(GameHelper.Format("KeyGetItem1", name, count));
        }
    }
}
