namespace Tumbleway.Game;

/// <summary>What the hub says to a player who comes back on another day: how many days it has been, and what the day asks for.</summary>
public static class DayGreeting
{
    private const string GreetedDayKey = "HubGreetedDay";

    /// <summary>One of the tasks that are still to be done today. Yesterday's were others.</summary>
    public static (string Words, string Picture)? Task
    {
        get
        {
            var tasks = DataController.instance.AchievementMgr!.GetDailyList().FindAll(static task => !task.CheckTouch);
            return Unfolding.Has("Goals") && tasks.Count > 0 && tasks[Days % tasks.Count] is var task
                ? ($"{GameHelper.GetStrByKey("HubNewToday")}\n{task.Words}", task.Icon)
                : null;
        }
    }

    private static int Days => DataController.instance.LoginGameTimes;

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
