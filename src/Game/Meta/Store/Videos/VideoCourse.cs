namespace Tumbleway.Game;

/// <summary>A prize that takes several videos. Each of them tells which it is, and at its end how many are still to come.</summary>
public static class VideoCourse
{
    /// <summary>The one that is about to play, and how many there are.</summary>
    public static (int Number, int Needed)? Running { get; private set; }

    public static string Words(int needed) => needed == 1 ? GameHelper.GetStrByKey("VideosOne") : GameHelper.Format("VideosAll", needed);

    public static string Words(int watched, int needed) => GameHelper.Format("VideosMany", needed, Math.Min(watched, needed));

    public static void Play(CommonVideoType position, int number, int needed, CallBack_Void_B answer)
    {
        Running = (number, needed);
        UniversalVideoManager.PlayVideo(position, 0, 0, wasWatched =>
        {
            Running = null;
            answer(wasWatched);
            if (wasWatched && number < needed)
            {
                GameHelper.ShowAlertTip(GameHelper.Format("VIPPlayAdsSuccessTip", needed - number));
            }
        });
    }
}
