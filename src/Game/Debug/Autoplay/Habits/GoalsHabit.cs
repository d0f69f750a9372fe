namespace Tumbleway.Game;

/// <summary>Takes every prize that waits, on both tabs.</summary>
public sealed class GoalsHabit() : Habit(UIAchievement.c_name)
{
    private static IAchievementManager Goals => DataController.instance.AchievementMgr!;

    public override string NextPress() => (Goals.DailyRedpoint > 0, Goals.AchievementRedpoint > 0, UIAchievement.instance!.curTaskType) switch
    {
        (true, _, UIAchievement.TaskType.Daily) or (_, true, UIAchievement.TaskType.Achievement) => "Take",
        (_, true, _) => "Achievements",
        (true, _, _) => "Daily",
        _ => "Close",
    };
}
