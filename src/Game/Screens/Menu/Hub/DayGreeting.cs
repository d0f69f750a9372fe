namespace Tumbleway.Game;

/// <summary>What the hub says to a player who comes back on another day: how many days it has been, and what the day brings.</summary>
public static class DayGreeting
{
    private const string GreetedDayKey = "HubGreetedDay";
    private const string SeenDateKey = "HubSeenDate";

    /// <summary>So many days later a player has been away.</summary>
    private const int LongAway = 4;

    /// <summary>The prize for the last place on the leaderboard, while it waits there.</summary>
    public static (string Words, string Picture)? RankPrize => RankPrizes.IsDue
        ? ($"{GameHelper.Format("HubRankPlace", RankPrizes.Place)}\n{GameHelper.GetStrByKey("HubRankPrize")}", "trophy")
        : null;

    /// <summary>One of the day's tasks that are still to be done, and where they stand.</summary>
    public static (string Words, string Picture)? News
    {
        get
        {
            var tasks = Profile.AchievementMgr!.GetDailyList().FindAll(static task => !task.CheckTouch);
            return Unfolding.Has("Goals") && tasks.Count > 0 && tasks[Days % tasks.Count] is var task
                ? ($"{GameHelper.GetStrByKey("HubGoalToday")}\n{task.Words}", task.Icon)
                : null;
        }
    }

    private static DataController Profile => DataController.instance;

    private static int Days => Profile.LoginGameTimes;

    /// <summary>Null on the first day, and once the day's greeting was said.</summary>
    public static string? Take()
    {
        var (today, seen) = (Clock.Today.DayNumber, PlayerUtils.GetInt(SeenDateKey));
        if (seen != today)
        {
            PlayerUtils.Save(SeenDateKey, today);
        }
        if (Days <= 1 || PlayerUtils.GetInt(GreetedDayKey) == Days)
        {
            return null;
        }
        PlayerUtils.Save(GreetedDayKey, Days);
        return seen > 0 && today - seen >= LongAway ? GameHelper.GetStrByKey("HubBackAgain") : GameHelper.Format("HubDayCount", Days);
    }
}
