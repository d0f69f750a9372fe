namespace Tumbleway.Game;

/// <summary>Remembers that a banner is wanted, and shows it once there is one.</summary>
public static class BannerController
{
    private static (int Position, string Colour, bool Bottom, Action<bool>? Callback)? request;

    public static void Request(int pos, string bgColor, bool bottom, Action<bool>? callback) => request = (pos, bgColor, bottom, callback);

    public static void onBannerLoaded()
    {
        if (request is var (position, colour, bottom, callback))
        {
            LAdsAPI.ShowBanner(position, colour, bottom, callback);
        }
    }

    public static void cancelReplaceLogic() => request = null;
}
