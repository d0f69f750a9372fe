namespace Tumbleway.Game.Tests;

public class LevelProgressTests : GameTest
{
    private const int Apples = 1;

    private static ModelLevelManager Levels => ModelLevelManager.instance;
    private static int Passed => ModelLevelCompleteManager.LevelsPassed;

    [Theory]
    [InlineData("100#200#300", 0, 99, 100, 299, 300, 1000, "001233")]
    [InlineData("60#45#30", 0, 61, 60, 45, 31, 30, "001223")]
    [InlineData("1#1#2", 0, 1, 1, 2, 2, 3, "022333")]
    public void StarsAreCountedUpOrDown(string thresholds, int a, int b, int c, int d, int e, int f, string stars)
    {
        var level = new ModelLevelMessage { Star_Condition_Str = thresholds };
        Assert.Equal(stars, string.Concat(new[] { a, b, c, d, e, f }.Select(level.getResultStarNum)));
    }

    [Fact]
    public void EachStarPaysOnceWhetherTheLevelIsWonOrLost()
    {
        StartServices();
        (int Result, bool IsWon)[] ends = [(14, false), (14, false), (14, true), (25, true), (36, false), (36, true), (14, true)];
        Assert.Equal([(50, 0), (0, 0), (0, 1), (75, 1), (125, 1), (0, 1), (0, 1)], ends.Select(End));
        Assert.Equal(3, ModelLevelCompleteManager.instance.GetAllStarNumber());
        Restart();
        StartServices();
        Assert.Equal((3, 1), (ModelLevelCompleteManager.instance.GetStarNum(Apples), Passed));
    }

    [Fact]
    public void WhatAnOlderGameHasPaidIsNotPaidAgain()
    {
        StartServices();
        Levels.getModelLevelMessage(Apples)!.star = 2;
        Assert.Equal([(125, 0), (0, 1)], new[] { (36, false), (36, true) }.Select(End));
    }

    /// <summary>The rival's level pays pieces of Luma only as long as they are of use.</summary>
    [Fact]
    public void NobodyCollectsPiecesOfAHeroWhoIsThere()
    {
        StartServices();
        var rival = Levels.getModelLevelMessage((int)TypeLevelSpecial.特殊关卡)!;
        Assert.Equal([(2, 200), (1047, 10)], rival.getStarReward[^1].Select(static item => (item.itemId, item.Count)));
        ItemManager.instance.AddItem(ItemID.Role2, 1);
        Assert.Equal([2], rival.getStarReward[^1].Select(static item => item.itemId));
    }

    [Fact]
    public void ALevelWithoutARoadDoesNotEndTheJourney()
    {
        StartServices();
        var closed = Enumerable.Range(1, Levels.LastLevel).FirstOrDefault(level => Levels.FaultOf(level) is not null);
        for (var level = 1; level <= Levels.LastLevel; level = Passed + 1)
        {
            Assert.Null(Levels.FaultOf(level));
            Levels.CurLevelID = level;
            Assert.Equal(EnterGameResult.Success, Levels.CheckCanGame(usePhysic: false, costPhy: 0));
            Levels.CurLevelID = level + 1;
            Assert.Equal(EnterGameResult.Last_Level_Not_Complete, Levels.CheckCanGame(usePhysic: false, costPhy: 0));
            Levels.CurLevelID = level;
            ModelLevelCompleteManager.instance.UpdateMessage(1);
            Assert.True(Passed >= level);
        }
        Assert.True(closed == 0 || Passed > closed);
    }

    [Fact]
    public void ATaskCountsFromItsAcceptanceAndIsPaidOnce()
    {
        StartServices();
        var task = TaskManager.instance.getCurrentTask()[0];
        TaskManager.instance.SetTargetLevel(Apples, 3);
        Assert.False(task.isFinish);
        task.isStart = true;
        TaskManager.instance.SetTargetLevel(Apples, 2);
        Assert.False(task.isFinish);
        TaskManager.instance.SetTargetLevel(Apples, 3);
        Assert.True(task.isFinish);

        var owned = GameHelper.s_itemCoin.Count;
        task.getReward();
        Assert.Equal(
            (300, false, false), (GameHelper.s_itemCoin.Count - owned, task.isStart, TaskManager.instance.getCurrentTask().Contains(task)));
        task.isStart = true;
        Assert.False(task.isFinish);
    }

    [Fact]
    public void StarsOnTheMapCountForATaskOnce()
    {
        StartServices();
        Levels.getModelLevelMessage(Apples)!.star = 3;
        var task = TaskManager.instance.getCurrentTask()[0];
        task.AcceptIfDone();
        Assert.True(task.isFinish);
        task.getReward();
        task.AcceptIfDone();
        Assert.False(task.isStart);
        task.Accept();
        Assert.False(task.isFinish);
    }

    private static (int Coins, int Passed) End((int Result, bool IsWon) end)
    {
        Levels.CurLevelID = Apples;
        var owned = GameHelper.s_itemCoin.Count;
        Levels.gameOverAndGetReward(end.Result, isNormal: true, end.IsWon, isGetReward: true);
        return (GameHelper.s_itemCoin.Count - owned, Passed);
    }
}
