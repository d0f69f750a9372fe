using System.Globalization;

namespace Tumbleway.Game;

/// <summary>The adverts, by kind.</summary>
public static class LAdsAPI
{
    private const string FirstInitKey = "firstEnterGameTime";

    public static DateTime FirstInitTime
    {
        get => DateTime.TryParse(Settings.GetString(FirstInitKey), out var day) ? day : Clock.Now;
        set => Settings.SetString(FirstInitKey, value.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
    }

    public static void InitSDK()
    {
        FirstInitTime = Clock.Now;
        __InternalHelper.init();
    }

    /// <summary>Below 0 lie the positions of videos. Position 0 gives rewards too, from the other pool.</summary>
    public static void ShowAd(int position, Action<bool, AdStatus> callback) => __InternalHelper.showAd(
        position, position < 0 ? AdType.Video : AdType.AD, bottom: false, bgColor: "",
        (success, _, _, status) => callback(success, status));

    /// <summary>If none is loaded yet, the banner comes as soon as one is.</summary>
    public static AdStatus ShowBanner(int position, string bgColor_argb, bool bottom, Action<bool>? callback)
    {
        BannerController.Request(position, bgColor_argb, bottom, callback);
        return __InternalHelper.showAd(position, AdType.Banner, bottom, bgColor_argb, (success, _, _, _) => callback?.Invoke(success));
    }

    public static void HideBanner()
    {
        BannerController.cancelReplaceLogic();
        PlatManager.CurrentPlat.HideBanner();
    }

    public static bool hasReadyAd(int position, AdType poolType) => __InternalHelper.getNextPlayAd(position, poolType) is not null;

    /// <summary>Whether a button may offer an advert there.</summary>
    public static bool checkCanShowEnter(AdType type, int pos) =>
        PushDataManager.checkCanPlayToday(pos, type) && __InternalHelper.checkCanShowAdEnter(type, pos);
}
