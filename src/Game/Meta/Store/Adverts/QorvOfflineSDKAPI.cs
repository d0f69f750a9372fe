/*
 * Stands between the game and the adverts: requests go on to LAdsAPI or straight to the current
 * platform, and the inner statuses come back as the few codes the game knows. InitSDK is to be
 * called once, as each call subscribes the listeners again and adds another receiver to the scene.
 */
namespace Tumbleway.Game;

/// <summary>Hears what came of an advert.</summary>
public delegate void AdPlayCallback(bool result, PushType type, AdPlayResultCode code, int time);

/// <summary>All that the game knows of adverts.</summary>
public static class QorvOfflineSDKAPI
{
    public static void InitSDK()
    {
        LogHelper.logI("Init Ads Module");
        LAdsAPI.InitSDK();
    }

    public static void OpenPrivacyPage() => HyperlinkText.OpenPrivacyPolicy();

    public static void OpenUserServerPage() => HyperlinkText.OpenUserTerms();

    /// <summary>A refusal is answered within the call.</summary>
    public static void ShowAdAndVideo(int position, AdPlayCallback? callback)
    {
        LogHelper.logI("ShowAdAndVideo >>> {0}", position);
        // The sign of the position picks the pool: -1 plays a video, 0 or 3 an advert of the AD
        // pool. The time is always given as 0.
        LAdsAPI.ShowAd(position, (success, status) =>
            callback?.Invoke(success, position < 0 ? PushType.Video : PushType.AD, CodeOf(success, status), 0));
    }

    /// <param name="bgColor_argb">As "0xFF000000".</param>
    public static void ShowBanner(int position, string bgColor_argb, bool bottom, Action<bool>? callback)
    {
        LogHelper.logI("ShowBanner>>>{0}", position);
        LAdsAPI.ShowBanner(position, bgColor_argb, bottom, callback);
    }

    public static void HideBanner() => LAdsAPI.HideBanner();

    /// <summary>In units of the canvas.</summary>
    public static int GetBannerHeight() => PlatManager.CurrentPlat.GetBannerHeight();

    public static bool HasBannerShow() => PlatManager.CurrentPlat.IsBannerShown();

    /// <summary>
    /// Answers within the call. The 0 has no effect, as the position matters only for the AD pool.
    /// </summary>
    public static void isVideoReady(Action<bool>? callback) => callback?.Invoke(LAdsAPI.hasReadyAd(0, AdType.Video));

    public static bool checkCanDisplayVideoEnter(int position) => LAdsAPI.checkCanShowEnter(AdType.Video, position);

    /// <summary>
    /// Only a used-up position gives DailyLimit; a lost draw, an empty pool or a failed play all
    /// end as Unknown.
    /// </summary>
    private static AdPlayResultCode CodeOf(bool success, AdStatus status) => success ? AdPlayResultCode.Success
        : status == AdStatus.PALY_TIMES_LIMIT ? AdPlayResultCode.DailyLimit : AdPlayResultCode.Unknown;
}
