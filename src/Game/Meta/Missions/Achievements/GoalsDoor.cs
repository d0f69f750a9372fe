namespace Tumbleway.Game;

/// <summary>To the achievements and today's tasks.</summary>
public sealed class GoalsDoor : HubDoor
{
    public override bool HasNews => Goals.DailyRedpoint + Goals.AchievementRedpoint > 0;

    private static IAchievementManager Goals => DataController.instance.AchievementMgr!;

    public void OnClickAchievement() => UIAchievement.Show();

    protected override void Activated() => Goals.finishAchievementEvent += RefreshBtn;

    protected override void Deactivated() => Goals.finishAchievementEvent -= RefreshBtn;

    private static void RefreshBtn(int id) => UIMain.instance!.Buttons.Redraw();
}
