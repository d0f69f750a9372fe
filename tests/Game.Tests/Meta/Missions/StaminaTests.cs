namespace Tumbleway.Game.Tests;

public class StaminaTests : HubTest
{
    private static PhysicalSystem Stamina => PhysicalSystem.instance;
    private static ModelLevelManager Levels => ModelLevelManager.instance;

    [Fact]
    public void APointComesBackEveryFiveMinutesAlsoWhileTheGameIsClosed()
    {
        StartServices();
        Assert.Equal((100, 300), (Stamina.getPhysicalPoint(), Stamina.getPhysicalRecoverRemainTime()));
        Now = Now.AddHours(1);
        Levels.CurLevelID = 1;
        Assert.Equal(EnterGameResult.Success, Levels.CheckCanGame(usePhysic: true, costPhy: 5));

        var left = new List<(int, string)>();
        foreach (var seconds in (int[])[10, 289, 1, 301, -3600, 0, 299])
        {
            Now = Now.AddSeconds(seconds);
            left.Add((Stamina.getPhysicalPoint(), Stamina.TimeToNextPoint));
        }
        Assert.Equal([(95, "4:50"), (95, "0:01"), (96, "5:00"), (97, "4:59"), (97, "4:59"), (97, "4:59"), (98, "5:00")], left);

        Restart();
        Now = Now.AddSeconds(400);
        StartServices();
        Assert.Equal((99, "3:20"), (Stamina.getPhysicalPoint(), Stamina.TimeToNextPoint));
        Now = Now.AddDays(1);
        Assert.Equal(100, Stamina.getPhysicalPoint());
    }

    [Fact]
    public void WhatALevelHasCostIsStillMissingAfterARestart()
    {
        StartServices();
        for (var look = 0; look < 100; look++)
        {
            // The map asks all the time, so that no point is ever due, and nothing is saved.
            Now = Now.AddMinutes(4);
            Assert.Equal(100, Stamina.getPhysicalPoint());
        }
        Assert.True(Stamina.costPhysicalPoint(20));
        Restart();
        StartServices();
        Assert.Equal(80, Stamina.getPhysicalPoint());
    }

    [Fact]
    public void WhatWasBoughtStaysAndTimeAddsNothingToIt()
    {
        StartServices();
        ItemManager.instance.AddItem(ItemID.Physical, -5);
        Assert.True(Stamina.buyPhysicalByPoint(10));
        Now = Now.AddDays(1);
        Assert.Equal(105, Stamina.getPhysicalPoint());
        Assert.True(Stamina.costPhysicalPoint(10));
        Now = Now.AddDays(1);
        Assert.Equal(100, Stamina.getPhysicalPoint());
    }

    [Fact]
    public void ATiredPlayerIsNotChargedAndCanBuyMore()
    {
        StartServices();
        ItemManager.instance.AddItem(ItemID.Physical, -97);
        UI_ModelLevelShowPanel.Show(1);
        var start = UI_ModelLevelShowPanel.instance!.Owner.Child("Start")!.Require<Button>();
        Assert.True(start.Toll == Toll.TooMuch);
        Play("press Start; wait 0.5");
        Assert.Equal((UI_ModelLeveBuyPhysicalPanel.c_name, 3), (TopPanel, Stamina.getPhysicalPoint()));
        Assert.Contains("10:00", UIManager.instance.GetTopPanel()!.Descendant("Hint")!.Require<Label>().ShownText, StringComparison.Ordinal);

        Play("press Add; wait 0.3");
        Assert.Equal((13, 15, false), (Stamina.getPhysicalPoint(), GameHelper.s_itemDiamond.Count, start.Toll == Toll.TooMuch));
        Play("press Endless; wait 0.5");
        Assert.Equal((UIShortfall.c_name, false), (TopPanel, Stamina.isPermanent));
        Give(ItemID.Diamond, 400);
        Play("key Escape; wait 0.5; press Endless; press OK; wait 0.5");
        Assert.Equal((UI_ModelLevelShowPanel.c_name, true, 100), (TopPanel, Stamina.isPermanent, Stamina.getPhysicalPoint()));
    }

    [Fact]
    public void WhoRestsOnTheResultCanTryAgain()
    {
        StartServices();
        ItemManager.instance.AddItem(ItemID.Physical, -97);
        var result = GameSetup.PreviewPanel("UI/UIGameResult").Require<UIGameResult>();
        Assert.True(result.AgainButton.Toll == Toll.TooMuch);
        Stamina.buyPhysicalByPoint(10);
        Assert.False(result.AgainButton.Toll == Toll.TooMuch);

        // Who has just played a level needn't have won the one before it.
        const int Chase = 22;
        LevelEnding.ShowExample(new LevelOutcome(Chase, IsWon: false, Result: 0));
        result.init(new GameOverMessage(Levels.getModelLevelMessage(Chase)!, starNumber: 0, bestStarNum: 0, IsWon: false));
        result.OnClickRestart();
        Assert.Equal((Chase, 8), (Levels.CurLevelID, Stamina.getPhysicalPoint()));
        Assert.False(result.IsLive);
    }

    /// <summary>Who has won three levels sees a price in keys for the first time, on the last one's result.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void WhatKeysAreForIsToldOnceAndBeforeAnyCanBeSpent(int passed, bool isTold)
    {
        const string Words = "A level takes a few keys. They come back by themselves.";
        OpenHub();
        (Unfolding.Step, DataController.instance.HighBestScore, Levels.CurLevelID) = (5, 100000, 1);
        ItemManager.instance.AddItem(ItemID.GameLevel, passed);
        LevelEnding.ShowExample(new LevelOutcome(LevelID: 1, IsWon: true, Result: 14));
        UIGameResult.Show();
        RunUntil(static () => CanPress("Again"));
        var tip = World.All<UIAlertItem>().Find(static tip => tip.Says(Words));
        Assert.Equal(isTold, tip is not null);
        Assert.NotEqual(true, tip?.Owner.Layout().CanvasBounds.Overlaps(UIGameResult.instance!.Cost.Owner.Layout().CanvasBounds));

        Run(8);
        UI_ModelLevelShowPanel.Show(1);
        Run(1);
        Assert.DoesNotContain(World.All<UIAlertItem>(), static tip => tip.Says(Words));
    }

    [Fact]
    public void ABrokenClockCountsAsAFirstStart()
    {
        StartServices();
        ItemManager.instance.AddItem(ItemID.Physical, -50);
        PlayerUtils.Save("Physical_LastChangeTime", "yesterday");
        Restart();
        StartServices();
        Assert.Equal(100, Stamina.getPhysicalPoint());
    }
}
