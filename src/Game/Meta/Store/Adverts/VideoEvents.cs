/*
 * Keeps lifetime counts of successful plays in DataHelper's map, called by LoaderManager.NotePlay.
 * Saving is left to DataHelper.
 */
namespace Tumbleway.Game;

/// <summary>Counts what was ever played.</summary>
public static class VideoEvents
{
    private const int SecondsPerDay = 86_400;
    private const int LikedAfter = 2;

    /// <summary>Until midnight after the start, as each start notes its date.</summary>
    public static bool isFirstDay => (Clock.Now - LAdsAPI.FirstInitTime).TotalSeconds <= SecondsPerDay;

    public static void sendEventLogs(AdType type)
    {
        if (type is not (AdType.AD or AdType.Video))
        {
            return;
        }

        // The order matters: Add runs only for a video on the first day, so later ones don't raise
        // this count. The third gives 3 > 2 and sets the mark.
        if (type == AdType.Video && isFirstDay && Add("video_success_times__") > LikedAfter)
        {
            DataHelper.SetInt("__VideoLike__Send__", 1);
        }
        Add(type == AdType.Video ? "VideoSuccessCount" : "ScreenSuccessCount");
    }

    private static int Add(string key)
    {
        var count = DataHelper.GetInt(key, 0) + 1;
        DataHelper.SetInt(key, count);
        return count;
    }
}
