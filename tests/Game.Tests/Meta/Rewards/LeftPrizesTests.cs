namespace Tumbleway.Game.Tests;

public class LeftPrizesTests : HubTest
{
    private const int ClubTier = 803;

    private static int Diamonds => GameHelper.s_itemDiamond.Count;

    /// <summary>A reached goal of 100 coins, a full word of 300, and the club's gift of 300 and 5 diamonds.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void WhatADayHasWonIsPaidAndShownOnceOnAnother(bool isClosedOvernight, bool isInMenu)
    {
        OpenHub();
        ItemManager.instance.AddItem(ClubTier, 1);
        var goals = DataController.instance.AchievementMgr!;
        var goal = goals.GetDailyList().First(static task => task.Reward.Id == (int)ItemID.Coin);
        goals.UpdateAchieve(goal.Type, goal.TargetModel, goal.TargetValue);
        FillWord();
        var won = (Coins + 100 + 300 + 300, Diamonds + 5);

        Play(isInMenu ? "press Upgrades; wait 1" : "wait 1");
        Now = Now.AddDays(3);
        if (isClosedOvernight)
        {
            Restart();
            OpenHub();
        }
        else if (isInMenu)
        {
            Play("wait 2; press Back");
        }
        Run(2);
        Assert.Equal((UILeftPrizes.c_name, won), (TopPanel, (Coins, Diamonds)));
        Assert.Equal(3, UILeftPrizes.instance!.Deeds.Count(static cell => cell.IsLive));
        Play("wait 1; key Enter; wait 1");
        Assert.Equal(UIMain.c_name, TopPanel);

        Restart();
        OpenHub();
        Assert.Equal((UIMain.c_name, won), (TopPanel, (Coins, Diamonds)));
    }

    /// <summary>In a run that was left, which has no result.</summary>
    [Fact]
    public void AFullWordIsPaidAtTheNextArrivalThoughAHandPointsElsewhere()
    {
        OpenMainScene(asNewPlayer: false);
        FillWord();
        var won = Coins + 300;

        OpenHub();
        Assert.Equal((WordRewardUI.c_name, won), (TopPanel, Coins));
        Play("wait 3; key Enter; wait 2");
        Assert.Equal((UIMain.c_name, won, true), (TopPanel, Coins, Hub.Guide._pointer.IsVisible));
    }

    private static void FillWord() =>
        WordTaskManger.instance.UpdateTaskData([.. WordTaskManger.instance.GetCurrentWordConfig()!.wordlist.Select(static _ => true)]);
}
