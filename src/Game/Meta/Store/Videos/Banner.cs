namespace Tumbleway.Game;

/// <summary>Shows and hides the banner. Without one in the adverts' configuration nothing changes.</summary>
public static class Banner
{
    private const float ScreenHeight = 1280;

    /// <summary>Of a banner that doesn't know its height.</summary>
    private const int UsualHeight = 150;

    extension(UniversalVideoManager)
    {
        public static void ShowBanner(int pos, bool bottom = false) => QorvOfflineSDKAPI.ShowBanner(
            pos, ColorToString(DataController.instance.BannerBGColor), bottom, isShown =>
            {
                if (isShown && bottom)
                {
                    BottomBannerUI.Show();
                }
                else
                {
                    BottomBannerUI.Hide();
                }
                SetBannerHeight(bottom);
            });

        /// <summary>Fits the picture to the banner that shows now.</summary>
        public static void SetBannerHeight(bool bottom) =>
            SetCameraH(QorvOfflineSDKAPI.HasBannerShow() ? 1 - Height / ScreenHeight : 1, bottom);

        public static void HideBanner()
        {
            QorvOfflineSDKAPI.HideBanner();
            BottomBannerUI.Hide();
            SetCameraH(1, bottom: false);
        }
    }

    /// <summary>Alpha first.</summary>
    private static string ColorToString(Colour colour) => colour.ToBytes() is var (r, g, b, a) ? $"0x{a:X2}{r:X2}{g:X2}{b:X2}" : "";

    private static int Height => QorvOfflineSDKAPI.GetBannerHeight() is > 0 and var known ? known : UsualHeight;

    /// <summary>The picture keeps the other end of the screen.</summary>
    private static void SetCameraH(float height, bool bottom) =>
        AdaptCameraRect.setCameraRect(new Vector4(0, bottom ? 1 - height : 0, 1, height));
}
