namespace Tumbleway.Game;

/// <summary>
/// The game's one entry to adverts: the cards that earn a reward, those that may come between two screens, and the banner. How often a
/// position pays in a day stands in the adverts' configuration. It holds for the gifts of a period without adverts too, which use up no video.
/// </summary>
public static class UniversalVideoManager
{
    public const string FREE_AD_COUNT = "freeADCount_";

    /// <summary>How many rewards videos have earned since the game started.</summary>
    public static int Earned { get; private set; }

    /// <summary>For some days the player gets at once what others get for a video.</summary>
    public static bool IsSparingVideos => Profile.IsFreeAD;

    /// <summary>In those days some positions still ask for a video when their free watches of the day are used up.</summary>
    public static bool IsSparingVideoAt(int pos) => IsSparingVideos && (HasFreeWatch(pos) || !Profile.IgnoreFreeWatchADLimit);

    private static DataController Profile => DataController.instance;

    /// <summary>Answers exactly once: true when the reward is earned. An item id above 0 is then granted here.</summary>
    public static void PlayVideo(int pos, int itemId, int itemCount, CallBack_Void_B? callBack, CallBack_Void? adCall = null)
    {
        if (pos >= 1)
        {
            Answer(true);
        }
        else if (Profile.isGPSpecialVersion)
        {
            Grant(itemId, itemCount, withTip: true);
            Answer(true);
        }
        else if (IsSparingVideoAt(pos))
        {
            var granted = GrantWithoutVideo(pos, itemId, itemCount);
            Answer(granted);
        }
        else
        {
            StartPlayVideo(pos, itemId, itemCount, Answer);
        }

        void Answer(bool isEarned)
        {
            Earned += isEarned ? 1 : 0;
            callBack?.Invoke(isEarned);
        }
    }

    public static void PlayVideo(CommonVideoType pos, int itemId, int itemCount, CallBack_Void_B? callBack) =>
        PlayVideo((int)pos, itemId, itemCount, callBack);

    /// <summary>The game falls silent while an advert is on the screen. One that is refused is not heard of at all.</summary>
    public static void StartPlayVideo(int pos, int itemId, int itemCount, CallBack_Void_B? callBack)
    {
        var (isOver, isSilent) = (false, false);
        QorvOfflineSDKAPI.ShowAdAndVideo(pos, (success, _, code, _) =>
        {
            isOver = true;
            if (isSilent)
            {
                MusicManager.instance?.Hush(false);
            }
            if (success)
            {
                Reward(pos, itemId, itemCount);
            }
            else if (pos <= 0)
            {
                GameHelper.ShowRefusal(code == AdPlayResultCode.DailyLimit ? "KeyUIAlterT28" : "keyVideoPlayFailed");
            }

            callBack?.Invoke(success);
        });
        if (!isOver)
        {
            isSilent = true;
            MusicManager.instance?.Hush(true);
        }
    }

    /// <summary>Whether a video button may be offered at the position. Not when its videos, or gifts, of the day are used up.</summary>
    public static bool isAdsOpen(int AdsPos) =>
        AdsPos <= 0 && (IsSparingVideoAt(AdsPos) ? HasGift(AdsPos) : QorvOfflineSDKAPI.checkCanDisplayVideoEnter(AdsPos));

    public static bool isAdsOpen(CommonVideoType pos) => isAdsOpen((int)pos);

    /// <summary>An advert between two screens, if there is one for it and the last was long enough ago.</summary>
    public static void PlayInterstitialVideo(InterstitialVideoType pos)
    {
        // A clock that was set back must not keep them away for longer than the interval.
        if (Math.Abs((Clock.Now - Profile.LastPlayInterstitialTime).TotalSeconds) >= Profile.InterstitialInterval)
        {
            StartPlayVideo((int)pos, 0, 0, null);
        }
    }

    public static bool IsVip() => Profile.userisVip;

    public static bool IsContainFreeLimit(int pos) => Profile.FreeWatchADPosList.Contains((CommonVideoType)pos);

    public static int GetADPosFreeCount(int pos) => GameHelper.getCountToday(FREE_AD_COUNT + pos);

    public static void SetADPosFreeCount(int pos, int count) => GameHelper.saveCountToday(FREE_AD_COUNT + pos, count);

    /// <summary>Whether free watches are left today; the count is how many were used.</summary>
    public static bool CheckADPosFreeLimit(int pos, out int count) => (count = GetADPosFreeCount(pos)) < Profile.FreeWatchADLimit;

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

    private static bool HasFreeWatch(int pos) => !IsContainFreeLimit(pos) || CheckADPosFreeLimit(pos, out _);

    private static bool HasGift(int pos) =>
        HasFreeWatch(pos) && (PushDataManager.findConvertParam(pos) is not { PaysADay: var limit } || GetADPosFreeCount(pos) < limit);

    private static bool GrantWithoutVideo(int pos, int itemId, int itemCount)
    {
        if (!HasGift(pos))
        {
            GameHelper.ShowRefusal("KeyUIAlterT26");
            return false;
        }

        using var together = Settings.Together();
        SetADPosFreeCount(pos, GetADPosFreeCount(pos) + 1);
        Grant(itemId, itemCount, withTip: false);
        AddAdsCount(pos);
        return true;
    }

    private static void Reward(int pos, int itemId, int itemCount)
    {
        using var together = Settings.Together();
        Grant(itemId, itemCount, withTip: true);
        AddAdsCount(pos);
        if (pos > 0)
        {
            Profile.LastPlayInterstitialTime = Clock.Now;
        }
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
            GameHelper.ShowGain(itemId, count);
        }
    }
}
