namespace Tumbleway.Game;

/// <summary>What the hub says to a player who comes back on another day: how many days it has been, and what the day brings.</summary>
public static class DayGreeting
{
    private const string GreetedDayKey = "HubGreetedDay";

    /// <summary>What else is new: the prize for yesterday's place, or one of the tasks that are still to be done. Yesterday's were others.</summary>
    public static (string Words, string Picture)? News
    {
        get
        {
            if (RankPrizes.IsDue)
            {
                return ($"{GameHelper.Format("HubRankPlace", Profile.CurMyRankIndex)}\n{GameHelper.GetStrByKey("HubRankPrize")}", "trophy");
            }
            var tasks = Profile.AchievementMgr!.GetDailyList().FindAll(static task => !task.CheckTouch);
            return Unfolding.Has("Goals") && tasks.Count > 0 && tasks[Days % tasks.Count] is var task
                ? ($"{GameHelper.GetStrByKey("HubNewToday")}\n{task.Words}", task.Icon)
                : null;
        }
    }

    private static DataController Profile => DataController.instance;

    private static int Days => Profile.LoginGameTimes;

    /// <summary>Null on the first day, and once the day's greeting was said.</summary>
    public static string? Take()
    {
        if (Days <= 1 || PlayerUtils.GetInt(GreetedDayKey) == Days)
        {
            return null;
        }
        PlayerUtils.Save(GreetedDayKey, Days);
        return GameHelper.Format("HubDayCount", Days);
    }
}
