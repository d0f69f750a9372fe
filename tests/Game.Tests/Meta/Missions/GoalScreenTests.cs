namespace Tumbleway.Game.Tests;

public class GoalScreenTests : HubTest
{
    private static IAchievementManager Goals => DataController.instance.AchievementMgr!;

    [Theory]
    [InlineData("press Goals; wait 0.5; press Take; wait 0.3", "press Close")]
    [InlineData("press Goals; wait 0.5; press AchievementRow; wait 0.3", "press Close")]
    [InlineData("press Goals; wait 0.5; key Enter; wait 0.3", "key Escape")]
    public void TheRedPointLeadsToAPrizeThatIsPaidOnce(string take, string close)
    {
        OpenHub();
        Assert.False(IsCalling());

        var task = Goals.GetDailyList().First(task => task.Reward.Id == (int)ItemID.Coin);
        Goals.UpdateAchieve(task.Type, task.TargetModel, task.TargetValue);
        Assert.True(IsCalling());

        var before = Coins;
        Play(take);
        Assert.Equal((before + 100, true), (Coins, task.Got));
        Play(close + "; wait 0.5");
        Assert.Equal((UIMain.c_name, 0, Goals.AchievementRedpoint > 0), (TopPanel, Goals.DailyRedpoint, IsCalling()));
    }

    [Fact]
    public void WhoOpensATabByKeysTakesItsPrizesWithEnter()
    {
        OpenHub();
        foreach (var goal in (AchievementUIData[])[Goals.GetDailyList()[0], Goals.GetAchieveList()[0]])
        {
            Goals.UpdateAchieve(goal.Type, goal.TargetModel, goal.TargetValue);
        }
        var waiting = Goals.AchievementRedpoint;
        Play("press Goals; wait 0.5");
        GoByKeys("Achievements");
        Play("key Enter; wait 0.5");
        Assert.Equal(UIAchievement.TaskType.Achievement, UIAchievement.instance!.curTaskType);
        Play("key Enter; wait 0.3");
        Assert.Equal((UIAchievement.c_name, waiting - 1), (TopPanel, Goals.AchievementRedpoint));
    }

    [Fact]
    public void WhatIsDoneInTheMenusIsSavedAtOnceAfterARunToo()
    {
        OpenHub();
        Play("press Start; until GameRunPanel; wait 3; key Escape; wait 0.3; press Home; wait 0.5; press No; wait 1");
        Assert.Matches("101_[1-9]", Settings.GetString("achieves"));
        Give(ItemID.Coin, 5000);
        Play("press Upgrades; wait 0.5; press DoubleCoin/Buy; wait 0.5");
        Assert.Contains("108_1_0", Settings.GetString("achieves"));
    }

    private static bool IsCalling() => World.Find("Goals")!.Child("RedPoint")!.Active;
}
