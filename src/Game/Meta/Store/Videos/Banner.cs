namespace Tumbleway.Game;

/// <summary>Shows and hides the banner. Without one in the adverts' configuration nothing changes.</summary>
public static class Banner
{
    extension(UniversalVideoManager)
    {
        public static void ShowBanner(int pos, bool bottom = false) => QorvOfflineSDKAPI.ShowBanner(pos, Colour.Black.ToString(), bottom, isShown =>
        {
            if (isShown && bottom)
            {
                BottomBannerUI.Show();
            }
        });

        public static void HideBanner()
        {
            QorvOfflineSDKAPI.HideBanner();
            BottomBannerUI.Hide();
        }
    }
}
