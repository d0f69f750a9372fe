namespace Tumbleway.Game.Tests;

/// <summary>The mission levels as a new player finds them: from the hub over the map into a level, and on.</summary>
public class JourneyTests : HubTest
{
    private const string Street = "MapSunnyStreet";
    private const string Harbour = "MapWindyHarbour";
    private const int Enough = 32;

    private static int Passed => ModelLevelCompleteManager.LevelsPassed;
    private static int Stamina => PhysicalSystem.instance.getPhysicalPoint();
    private static ModelLevelMessage First => ModelLevelManager.instance.getModelLevelMessage(1)!;

    [Fact]
    public void AStarIsEarnedBetteredAndPaidOnceAndThePinHopsOn()
    {
        OpenHub();
        DataController.instance.HighBestScore = 100000; // no level's score is celebrated
        Play("press Map; wait 2; key Escape; wait 0.5; key Escape; wait 0.5");
        Assert.Equal((Street, 100), (TopPanel, Stamina));

        var lent = SkillConfigManager.getSkill(Roles.getRoleAttr(Pip)!.skillID)!;
        lent.isTryUse = true;
        Play("press Onward; wait 0.5; press Start");
        FinishLevel(apples: 3);
        Assert.Equal((GameRetreatPanel.Name, false), (TopPanel, CanPress("Retreat")));
        Play("wait 0.5; key Enter; wait 2");
        Assert.Equal((UIGameResult.c_name, 0, 95), (TopPanel, Passed, Stamina));

        Assert.True(lent.isTryUse);
        Play("wait 3; key Enter");
        Assert.False(lent.isTryUse);
        FinishLevel(apples: 14);
        Assert.Equal((UIGameResult.c_name, 1, 1, 90), (TopPanel, Passed, First.star, Stamina));

        // Nobody who presses on misses the star.
        Run(0.4f);
        Input.FeedKeyStroke(Key.Enter);
        Run(0.1f);
        Assert.Equal((UIGameResult.c_name, false), (TopPanel, CanPress("Map")));
        Play("wait 1; press Again");
        var owned = Coins;
        FinishLevel(apples: Enough);
        Assert.Equal(3, First.star);
        Assert.InRange(Coins - owned, 75 + 125, 75 + 125 + 49);

        Play("wait 1; press Again");
        FinishLevel(apples: 14);
        Assert.Equal(3, First.star);

        Play($"wait 1; press Map; until {Street}; wait 3");
        Assert.Equal((Street, 0), (TopPanel, ModelLevelManager.instance.CurLevelID));
        Play("press Onward; wait 0.5");
        Assert.Equal((UI_ModelLevelShowPanel.c_name, 2), (TopPanel, ModelLevelManager.instance.CurLevelID));
    }

    [Theory]
    [InlineData(Enough, 1, false)]
    [InlineData(Enough, 1, true)]
    [InlineData(0, 0, false)]
    [InlineData(0, 0, true)]
    public void WhoseGameEndsBeforeTheResultKeepsWhatTheLevelHasWon(int apples, int passed, bool isKilled)
    {
        OpenHub();
        Play("press Map; wait 2; key Escape; wait 0.5; key Escape; wait 0.5; press Onward; wait 0.5; press Start");
        var owned = Coins;
        ReachTheLine(apples);
        GameDataManager.setVal(G_DataType.Coin_Collection, 40);
        RunUntil(() => LevelModelManager.Instance!.Outcome is not null);
        Run(apples > 0 ? 1 : 10);
        if (!isKilled)
        {
            RunSettlement.SettleCutOff();
            RunSettlement.SettleCutOff();
        }
        Restart();
        OpenHub();
        Assert.Equal((passed, 3 * passed), (Passed, First.star));
        Assert.InRange(Coins - owned, 40 + 75 * passed, 89 + 400 * passed);
    }

    /// <summary>The closed map is still kept, but not the country that stood behind it.</summary>
    [Fact]
    public void WhoeverLeavesALevelAtOnceFindsTheMapAgain()
    {
        OpenHub();
        Play("press Map; wait 2; key Escape; wait 0.5; key Escape; wait 0.5; press Onward; wait 0.5; press Start");
        RunUntil(static () => Scenes.Current != "Main");
        LTUIInterface.instance.GotoMenuScene(MenuTarget.Map);
        RunUntil(static () => TopPanel == Street, limit: 5);
        Assert.NotNull(World.First<MapCountry>());
    }

    [Fact]
    public void ANewPlayerMeetsOneNewThingAVisit()
    {
        OpenHub();
        Unfolding.Step = 2;
        List<int> met = [];
        for (; Passed < 14; ItemManager.instance.AddItem(ItemID.GameLevel, 1))
        {
            UIMapManager.instance.ShowMap();
            var map = LevelMapUI.Current!;
            met.Add(map.Sights.Count(static sight => sight.Active));
            Assert.Equal(map.m_mapInfo.index > 0, map.m_buttonLeft.Owner.Active);
            LevelMapUI.Hide();
        }
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 12], met);
    }

    /// <summary>Its road goes on above, and who pulls a little only sees more of that.</summary>
    [Fact]
    public void APulledMapGivesWayAndTurnsToTheNextCountry()
    {
        OpenHub();
        ItemManager.instance.AddItem(ItemID.GameLevel, 7);
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap + 7);
        Unfolding.ShowAll();
        UIMapManager.instance.ShowMap(0);
        Run(1);
        Assert.Equal(Street, TopPanel);
        var level = LevelMapUI.Current!.m_listMapButton[3].Owner;
        Input.FeedPointer(new(360, 700), isDown: true);
        Step(2);
        Input.FeedPointer(new(360, 600), isDown: true);
        Step(2);
        Assert.InRange(Offset(), -60, -20);
        Input.FeedPointer(new(360, 600), isDown: false);
        Run(1.5f);
        Assert.Equal((Street, 0), (TopPanel, Offset()));

        Play("drag 360 900 360 500; wait 1");
        Assert.Equal(Harbour, TopPanel);
        Play("drag 360 500 360 900; wait 1");
        Assert.Equal(Street, TopPanel);

        float Offset() => ((IFlourish)level.Require<MapSight>()).Flourish.Offset.Y;
    }

    [Fact]
    public void NewThingsOnTheMapAreToldOnce()
    {
        OpenHub();
        Unfolding.Step = 12;
        ItemManager.instance.AddItem(ItemID.GameLevel, 4);
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap + 4);
        Assert.Equal("MapGifts", Unfolding.LatestOnMap?.Door);
        Play("press Map; wait 4");
        Assert.Equal((Street, false), (TopPanel, UIManager.instance.Tips.IsQuiet));
        Assert.Null(Unfolding.LatestOnMap);
    }

    [Theory]
    [InlineData(8, UIMain.c_name)]
    [InlineData(9, UIPackageNewSubScription.c_name)]
    public void LumaTellsOfTheVipWeekOnlyOnceItIsThere(int games, string opened)
    {
        OpenHub();
        Unfolding.Step = games;
        EarnedHero.Of(Roles.getRoleAttr((int)ItemID.Role2)!)!.Show(null);
        Assert.Equal(opened, TopPanel);
    }

    [Fact]
    public void TheHarbourAdvertisesWingsAndThenAMech()
    {
        OpenHub();
        ItemManager.instance.AddItem(ItemID.GameLevel, 9);
        ModelLevelManager.instance.getModelLevelMessage(9)!.isGetExtra = true;
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap + 9);
        Play("press Map; wait 4; press Advert/Button; wait 0.5");
        Assert.Equal(UIWing.c_name, TopPanel);
        Give(ItemID.Coin, 50000);
        Give(ItemID.Diamond, 500);
        Play("press Buy; press OK; wait 1; press Hooray; wait 0.5; key Escape; wait 1");
        Assert.Equal(Harbour, TopPanel);
        Play("press Advert/Button; wait 0.5");
        Assert.Equal(UIMechSkillPush.c_name, TopPanel);
        Play("key Escape; wait 1");
        Assert.Equal(Harbour, TopPanel);

        ItemManager.instance.UpgradeItemTo((int)ItemIDCustom.Mech, 5);
        Play("press Previous; wait 1; press Next; wait 1");
        Assert.False(CanPress("Button"));
        RoleManager.instance.ICurrentID = Bo;
        Play("press Previous; wait 1; press Next; wait 1");
        Assert.True(CanPress("Button"));
    }

    [Fact]
    public void TheFirstBossLeadsToTheHarbourAndAnEndlessRunKnowsNothingOfIt()
    {
        OpenHub();
        ItemManager.instance.AddItem(ItemID.GameLevel, 8);
        Play("press Map; wait 4");
        for (var tap = 0; TopPanel == UISpeak.c_name && tap < 5; tap++)
        {
            Play("key Escape; wait 0.5");
        }
        if (TopPanel == UIMapExtraInfo.c_name)
        {
            Play("press Take; wait 1; key Escape; wait 0.5; key Escape; wait 0.5");
            Assert.True(ModelLevelManager.instance.getModelLevelMessage(9)!.isGetExtra);
        }
        Assert.Equal((Harbour, true), (TopPanel, LevelMapUI.Current!.GiftBefore.Active));

        Play("key A; wait 1");
        Assert.Equal((Street, false), (TopPanel, LevelMapUI.Current.GiftBefore.Active));
        var diamonds = GameHelper.s_itemDiamond.Count;
        Play("press Gifts/First; wait 0.5; press Gifts/First; wait 0.5; press Gifts/Second; wait 0.5");
        Assert.Equal(diamonds + 30, GameHelper.s_itemDiamond.Count);
        Play("key D; wait 1");
        Assert.Equal((Harbour, false), (TopPanel, LevelMapUI.Current!.GiftBefore.Active));

        Play("key Escape; wait 1; press Start; until GameRunPanel; wait 1");
        Hero.character.healthy.SetDead(default);
        RunUntil(() => UIResurrection.instance is { IsLive: true });
        Play("press Decline; wait 1");
        Assert.Equal(UIGameOver.c_name, TopPanel);
    }

    [Fact]
    public void WhoHurriesPastTheMapsGreetingStillGetsWhatWaitsThere()
    {
        OpenHub();
        ItemManager.instance.AddItem(ItemID.GameLevel, 8);
        Play("press Map; wait 0.3; press Onward; wait 0.3; press Start; wait 0.3");
        Assert.False(ModelLevelManager.instance.getModelLevelMessage(9)!.isGetExtra);

        // The map keeps it until there is time to look at it.
        Gameplay.EndGame();
        ItemManager.instance.AddItem(ItemID.GameLevel, 1);
        OpenHub();
        Play("press Map; until UIMapExtraInfo; wait 1; press Take; wait 1");
        Assert.True(ModelLevelManager.instance.getModelLevelMessage(9)!.isGetExtra);
    }

    [Fact]
    public void WhatWaitsOnTheMapWaitsForWhoLooksAtSomethingElse()
    {
        OpenHub();
        ItemManager.instance.AddItem(ItemID.GameLevel, 8);
        Play("press Map; wait 0.3; press Arena; wait 6");
        Assert.Equal(UITurnBasedRegistered.c_name, TopPanel);
        Play("key Escape; wait 1");
        Assert.Equal(UIMapExtraInfo.c_name, TopPanel);
    }

    [Fact]
    public void ATaskIsAcceptedAndHandedInOnTheMap()
    {
        OpenHub();
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap);
        Play("press Map; wait 1; press Tasks; wait 0.5; press Go; wait 0.3");
        Assert.False(CanPress("HandIn"));
        Play("press Go; wait 0.5");
        Assert.Equal(UI_ModelLevelShowPanel.c_name, TopPanel);
        Play("key Escape; wait 0.5");
        TaskManager.instance.SetTargetLevel(1, 3);
        var owned = Coins;
        Play("wait 1");
        Assert.True(LevelMapUI.Current!.TaskDone.Active);
        Play("press Tasks; wait 0.5; press HandIn; wait 0.5; key Escape; wait 1");
        Assert.Equal((Street, owned + 300, false), (TopPanel, Coins, LevelMapUI.Current.TaskDone.Active));
    }

    /// <summary>The next one stands in its place, and nobody has read that yet.</summary>
    [Theory]
    [InlineData(false, 0.7f, false)]
    [InlineData(false, 2, false)]
    [InlineData(false, 5, true)]
    [InlineData(true, 0.7f, false)]
    [InlineData(true, 5, true)]
    public void WhoPressesOnAfterHandingATaskInTakesOnNoOther(bool byKeys, float pause, bool isTaken)
    {
        OpenHub();
        var task = TaskManager.instance.getCurrentTask()[0];
        task.isStart = true;
        TaskManager.instance.SetTargetLevel(1, 3);
        UITask.Show();
        Play("key Z; wait 2");
        var place = UITask.instance!.m_objectFinish.Layout().CanvasBounds.Centre;
        Press();
        Run(pause);
        Press();
        Run(0.1f);
        Assert.Equal((false, isTaken), (task.isStart, UITask.instance.Task.isStart));

        void Press()
        {
            if (byKeys)
            {
                Input.FeedKeyStroke(Key.Enter);
            }
            else
            {
                PointerRouter.Tap(place);
            }
        }
    }

    /// <summary>"Play level 2 for 2 stars and meet 15 of these toys": there they are.</summary>
    [Fact]
    public void ATaskLeadsToItsLevelAsLongAsItCountsToysThere()
    {
        OpenHub();
        ItemManager.instance.AddItem(ItemID.GameLevel, 2);
        var task = TaskManager.instance.getCurrentTask()[2];
        task.isStart = true;
        TaskManager.instance.SetTargetLevel(2, 3);
        Assert.Equal((2, false), (task.OpenLevel, task.isFinish));
        for (var toy = 0; toy < 15; toy++)
        {
            TaskManager.instance.SetTargetEnemy(1);
        }
        Assert.Equal((null, true), (task.OpenLevel, task.isFinish));
    }

    [Fact]
    public void ATaskThatIsDoneCallsFromBehindTheOneThatShows()
    {
        OpenHub();
        var tasks = TaskManager.instance.getCurrentTask();
        tasks[0].isStart = tasks[1].isStart = true;
        for (var toy = 0; toy < 10; toy++)
        {
            TaskManager.instance.SetTargetEnemy(1);
        }
        UITask.Show();
        Assert.True(UITask.instance!.OtherDone.Active);
        Play("wait 0.5; press Next; wait 0.5; press HandIn; wait 0.5");
        Assert.Equal((tasks[0], false), (UITask.instance.Task, UITask.instance.OtherDone.Active));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void RightTurnsToTheNextTask(bool isWide)
    {
        OpenHub();
        Device.SightWidth = isWide ? WideSight : Canvas.Width;
        UITask.Show();
        Play("key Z; wait 1; key Right; wait 0.5");
        Assert.Equal(TaskManager.instance.getCurrentTask()[1], UITask.instance!.Task);
    }

    /// <summary>And leads nowhere else.</summary>
    [Fact]
    public void EnterOnAClosedLevelsCardTellsWhatOpensIt()
    {
        OpenHub();
        UI_ModelLevelShowPanel.Show(5);
        KeyboardControl.IsInUse = true;
        Play("wait 2; key Enter; wait 0.5");
        Assert.Equal((UI_ModelLevelShowPanel.c_name, "First finish the level before it!"),
            (TopPanel, World.First<UIAlertItem>()?.Owner.GetInChildren<Label>()!.ShownText));
    }

    /// <summary>The first star of a boss is for all who arrive.</summary>
    [Theory]
    [InlineData(12, 1)]
    [InlineData(24, 2)]
    public void EachStarTellsWhichResultItTakes(int level, int firstThatAsks)
    {
        OpenHub();
        UI_ModelLevelShowPanel.Show(level);
        var thresholds = ModelLevelManager.instance.getModelLevelMessage(level)!.getStarCondition();
        Assert.Equal(
            thresholds.Select((threshold, index) => index + 1 < firstThatAsks ? "" : $"{threshold}"),
            UI_ModelLevelShowPanel.instance!.Goals.Select(static goal => goal.Threshold.Text));
    }

    /// <summary>From the way on Right leads to the next country, not to a level beside it.</summary>
    [Fact]
    public void TheKeysReachTheArrowThatTurnsTheMapAndDontReturnToIt()
    {
        OpenHub();
        Device.SightWidth = WideSight;
        ItemManager.instance.AddItem(ItemID.GameLevel, 7);
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap + 7);
        UIMapManager.instance.ShowMap(0);
        Run(1);
        LevelMapUI.Current!.Sights.ForEach(static sight => sight.Active = sight.Name == "Next"); // as on the first days
        GoByKeys("Onward");
        Play("key Right; wait 0.5; key Enter; wait 2");
        Assert.Equal(Harbour, TopPanel);
        Play("key Escape; wait 2");
        UIMapManager.instance.ShowMap(0);
        Play("wait 1");
        Assert.Equal((Street, "First"), (TopPanel, Keys.Focus?.Owner.Name)); // a gift
    }

    /// <summary>Whoever opens it again wants to play.</summary>
    [Fact]
    public void TheKeysDontReturnToTheCrossThatClosedACard()
    {
        OpenHub();
        UI_ModelLevelShowPanel.Show(1);
        Play("wait 1; press Close; wait 1; key Z; wait 1");
        UI_ModelLevelShowPanel.Show(1);
        Play("wait 1");
        Assert.Equal("Start", Keys.Focus?.Owner.Name);
    }

    /// <summary>Bo has four hearts, and each that is lost costs a star.</summary>
    [Fact]
    public void WhoHasMoreHeartsIsToldToKeepMore()
    {
        OpenHub();
        ItemManager.instance.AddItem(Bo, 1);
        RoleManager.instance.ICurrentID = Bo;
        UI_ModelLevelShowPanel.Show(6);
        Assert.Equal(["1", "3", "4"], Thresholds());

        ItemManager.instance.UpgradeItemTo(Bo, 5);
        Assert.Equal(["1", "4", "5"], Thresholds());

        static IEnumerable<string> Thresholds() => UI_ModelLevelShowPanel.instance!.Goals.Select(static goal => goal.Threshold.Text);
    }

    [Theory]
    [InlineData(9, 0)]
    [InlineData(503, 2)]
    [InlineData(600, 2)]
    public void WhereNoStarsCanBeWonThePanelShowsWhatCan(int level, int things)
    {
        OpenHub();
        UI_ModelLevelShowPanel.Show(level);
        var panel = UI_ModelLevelShowPanel.instance!;
        var shown = panel.m_listRewardItemDropProbality.FindAll(static cell => cell.Owner.IsActiveInWorld);
        Assert.Equal((things, things == 0), (shown.Count, panel.Goals[0].Owner.IsActiveInWorld));
        var frame = panel.Owner.Child("Panel")!.Layout().CanvasBounds;
        Assert.All(shown, cell => Assert.True(frame.Contains(cell.Owner.Layout().CanvasBounds.Centre)));
    }

    [Fact]
    public void ADuelWaitsOnItsMapAndOneThatWasOnlyLookedAtLeavesNothingBehind()
    {
        OpenHub();
        ItemManager.instance.AddItem(ItemID.GameLevel, 9);
        ModelLevelManager.instance.getModelLevelMessage(9)!.isGetExtra = true;
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap + 9);
        Play("press Map; wait 2; press Duel; wait 0.5");
        Assert.Equal((UI_ModelLevelShowPanel.c_name, 503), (TopPanel, ModelLevelManager.instance.CurLevelID));
        Play("key Escape; wait 0.5; key Escape; wait 1; press Start; until GameRunPanel; wait 1");
        Hero.character.healthy.SetDead(default);
        RunUntil(() => UIResurrection.instance is { IsLive: true });
        Play("press Decline; wait 1; press Next; wait 3; press Map; wait 2; press Duel; wait 0.5; press Start; wait 1; key Escape; wait 0.5; press Duel; wait 0.5; press Start; wait 1; press Start");

        RunUntil(() => Master.IsGameRun, limit: 60);
        Assert.Equal((503, GameModel.TurnBased), (LevelModelManager.Instance!.levelID, (GameModel)GameDataManager.GetCurrentGameMode()));
        GameOverTurnBased.Show(isSuccess: true);
        RunUntil(() => GameOverTurnBased.instance is { IsLive: true });
        Play($"press Next; until {Harbour}; wait 1");
        Assert.True(ModelLevelManager.instance.isTurnBasedOver(TypeLevelSpecial.回合游戏503));
        Assert.Equal(9, Passed);
    }

    [Fact]
    public void AMemberOfTheClubMayRunTheLastStretchOfALevelOnceMoreAndStillWin()
    {
        OpenHub();
        ItemManager.instance.AddItem(ItemID.VIP, 1);
        Play("press Map; wait 2; key Escape; wait 0.5; key Escape; wait 0.5; press Onward; wait 0.5; press Start");
        FinishLevel(apples: 3);
        Play("wait 0.5; press Retreat; wait 3");
        Assert.Equal(
            (true, "0/14"), (GameRunUI.instance!.Target.m_objectTop.IsActiveInWorld, GameRunUI.instance.Target.m_textTargetTop.Text));
        FinishLevel(apples: 14);
        Assert.Equal((UIGameResult.c_name, 1, 1), (TopPanel, Passed, First.star));

        Play("wait 1; press Again");
        FinishLevel(apples: 3);
        Play("wait 0.5; press Retreat; wait 3");
        FinishLevel(apples: 3);
        Assert.Equal((GameRetreatPanel.Name, false), (TopPanel, CanPress("Retreat")));
    }

    private static void FinishLevel(int apples)
    {
        ReachTheLine(apples);
        RunUntil(() => UIGameResult.instance is { IsLive: true } || GameRetreatPanel.instance is { IsLive: true });
        Run(0.5f);
    }

    private static void ReachTheLine(int apples)
    {
        RunUntil(() => Master.IsGameRun || UISpeak.instance is { IsLive: true });
        while (!Master.IsGameRun)
        {
            UISpeak.instance.OrNull()?.OnClickNextStep();
            Step();
        }
        GameDataManager.setVal(G_DataType.Collect_Item, apples);
        RunToTheLine();
    }
}
