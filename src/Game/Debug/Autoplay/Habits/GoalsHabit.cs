namespace Tumbleway.Game;

/// <summary>Takes every prize that waits, on both tabs.</summary>
public sealed class GoalsHabit() : Habit(UIAchievement.c_name)
{
    private static IAchievementManager Goals => DataController.instance.AchievementMgr!;

    public override string NextPress() => (Goals.DailyRedpoint, Goals.AchievementRedpoint, UIAchievement.instance!.curTaskType) switch
    {
        (> 0, _, UIAchievement.TaskType.Daily) or (_, > 0, UIAchievement.TaskType.Achievement) => "Take",
        (_, > 0, _) => "Achievements",
        (> 0, _, _) => "Daily",
        _ => "Close",
    };
}
