namespace Tumbleway.Game;

/// <summary>Reports each fifth of the start-up bar once: one at a time, the highest first.</summary>
public sealed class LoadingMilestones
{
    private const int ScreenOpenedCode = 20032;
    private const int LoadingBeganCode = 21000;
    private const int NoticesSetCode = 20033;

    private readonly List<Milestone> ahead =
    [
        new(0.8f, "设置加载进度1 {0}", "loading60% -> 80%", 21004),
        new(0.6f, "设置加载进度2 {0}", "loading40% -> 60%", 21003),
        new(0.4f, "设置加载进度3 {0}", "loading20% -> 40%", 21002),
        new(0.2f, "设置加载进度4 {0}", "loading 0% -> 20%", 21001),
    ];

    public static void ReportStart() => Array.ForEach([ScreenOpenedCode, LoadingBeganCode, NoticesSetCode], ReportOnFirstStart);

    /// <returns>The share of the bar that was reported, if any.</returns>
    public float? Report(float progress)
    {
        if (ahead.Find(milestone => progress > milestone.Share) is not { } passed)
        {
            return null;
        }
        ahead.Remove(passed);
        BriscoLog.Log(passed.LogLine, progress);
        GameHelper.SendGPFirebaseLog(DebugLog.EventName, passed.PageId);
        ReportOnFirstStart(passed.GuideCode);
        return passed.Share;
    }

    private static void ReportOnFirstStart(int guideCode)
    {
        if (DataController.instance?.LoadingTimes == 1)
        {
            DataController.SendGuideLog(guideCode);
        }
    }

    private sealed record Milestone(float Share, string LogLine, string PageId, int GuideCode);
}
