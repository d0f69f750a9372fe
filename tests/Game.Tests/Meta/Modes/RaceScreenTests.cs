namespace Tumbleway.Game.Tests;

/// <summary>From the hub to the line, with all detours, and from the podium back.</summary>
public class RaceScreenTests : HubTest
{
    private const string ToTheLine = "press Play; wait 0.5; press Race; until PKRunStartPanel; wait 1";

    [Fact]
    public void WhoLooksAtTheBoardsOrLeavesTheSearchStillGetsToRace()
    {
        OpenHub();
        TutorialManager.instance!.EndTutorSlideGame();
        Give(ItemID.Diamond, 5 - GameHelper.s_itemDiamond.Count);
        DataController.instance.SkateBoardMgr!.Unlock(7042);
        Play(ToTheLine + "; press Boards; wait 1");
        Assert.Equal(UISkateboardUpgrade.c_name, TopPanel);
        Play("press Five; wait 0.5; press Equip; wait 0.5; key Escape; wait 1; press Start; wait 1");
        Assert.Equal((PKRunReady.c_name, 18f), (TopPanel, Hero.shipsContrl.PlayerSliderCtrl!.Dur));

        // A boost that was paid for stays, even after a way through the hub, and the second one costs diamonds.
        Play("press Board/Video; wait 7; press Energy/Price; wait 0.3; key Escape; wait 1");
        Assert.Equal(
            (PKRunStartPanel.c_name, 0, true, true), (TopPanel, GameHelper.s_itemDiamond.Count, RaceBoosts.HasEnergy, RaceBoosts.HasBoard));
        Play("key Escape; until UIMain; wait 1");
        while (TopPanel != UIMain.c_name)
        {
            Play("key Escape; wait 1");
        }
        Play(ToTheLine);
        Play("press Start; until GameRunPanel; wait 4");
        Assert.True(Master.IsGameRun && Hero.GetCurrentSpeed() > 10 && NPCManager.CurRunningNPCList.Count == 2);
        Assert.Equal(GameRunUI.instance!.Energy.MaxCollectEnergy, DataController.instance.curCollectEnergyNum);
        Assert.False(RaceBoosts.HasEnergy || RaceBoosts.HasBoard); // each is paid for one race
        Play("key B; wait 0.5");
        Assert.True(Gameplay.SkateboardIsUsing());
    }

    [Fact]
    public void WhoRunsForCoinsOnTheWayToARaceRunsTheRace()
    {
        OpenHub();
        TutorialManager.instance!.EndTutorSlideGame();
        Give(ItemID.Diamond, -GameHelper.s_itemDiamond.Count);
        Play(ToTheLine + "; press Boards; wait 1; press Two; wait 0.5; press Buy; wait 1; press Run; wait 2");
        Assert.Equal(PKRunReady.c_name, TopPanel);
    }

    [Fact]
    public void EscapeHoldsTheCountdownAndLeadsOnOrBack()
    {
        OpenHub();
        Play(ToTheLine + "; press Start; wait 1; key Enter");
        RunUntil(() => PKRunReady.instace!.CountDown.Owner.Active, limit: 20);
        Play("wait 0.2; key Escape; wait 6");
        Assert.Equal((PauseUI.c_name, false), (TopPanel, Master.IsGameRun));
        Play("key Enter; until GameRunPanel; wait 1.5; key Escape; wait 0.5");
        Assert.Equal((PauseUI.c_name, true), (TopPanel, CameraFollow.Instance!.cam.IsOn));

        // The race would be lost, so one is asked first. Before it begins there is nothing to lose.
        Play("press Home; wait 0.5; press Yes; wait 0.5");
        Assert.True(Master.IsGameRun);
        Play("key Escape; wait 0.5; press Home; wait 0.5; press No; until UIMain; wait 1; " + ToTheLine + "; press Start; wait 1; key Enter");
        RunUntil(() => PKRunReady.instace!.CountDown.Owner.Active, limit: 20);
        Play("key Escape; wait 0.5; press Home; wait 1");
        Assert.Equal(PKRunStartPanel.c_name, TopPanel);
    }

    [Fact]
    public void ABoostCountsThatIsPressedAsItLeaves()
    {
        OpenHub();
        Play(ToTheLine + "; press Start; wait 1");
        var lineUp = PKRunReady.instace!;
        RunUntil(() => lineUp.Ring.FillAmount < 0.01f, limit: 20);
        var place = Canvas.ToScreen(lineUp.Board.VideoBtn.Layout.CanvasBounds.Centre);
        Input.FeedPointer(place, isDown: true);
        Run(1);
        Input.FeedPointer(place, isDown: false);
        Run(7);
        Assert.True(RaceBoosts.HasBoard);
    }

    [Fact]
    public void ATapBesideTheBoostsDoesNotTakeThemAway()
    {
        OpenHub();
        Play(ToTheLine + "; press Start; wait 1");
        for (var tap = 0; tap < 10; tap++)
        {
            PointerRouter.Tap(new(0, 300));
            Run(0.6f);
        }
        Assert.True(PKRunReady.instace!.PropItemObj.Active);
        RunUntil(() => PKRunReady.instace.CountDown.Owner.Active, limit: 12);
    }

    [Fact]
    public void WhoPressesOnAgainAndAgainDoesNotHoldUpTheRace()
    {
        OpenHub();
        Play(ToTheLine);
        RaceBoosts.TakeEnergy();
        RaceBoosts.TakeBoard();
        Play("press Start; wait 1; key Down; wait 0.2");
        RunUntil(() =>
        {
            if (Clock.StepCount % 60 == 0)
            {
                Input.FeedKeyStroke(Key.Enter);
            }
            return PKRunReady.instace!.CountDown.Owner.Active;
        }, limit: 20);
    }

    [Fact]
    public void TheQuickestBotHasThePatienceForTheLineUp()
    {
        OpenHub();
        Play(ToTheLine);
        var bot = new Bot(BotSettings.Expert);
        RunUntil(() =>
        {
            bot.Step();
            return Master.IsGameRun;
        }, limit: 60);
        Assert.True(DataController.isPkMode);
    }

    [Fact]
    public void TheCameraFliesFromTheLineUpBehindTheHeroWithoutAJump()
    {
        OpenHub();
        Play(ToTheLine + "; press Start; wait 1");
        RunUntil(() => PKRunOpening.instance!.ismove, limit: 20);
        var last = Camera.Main!.Owner.Position;
        RunUntil(() =>
        {
            var next = Camera.Main!.Owner.Position;
            AssertNear(last, next, tolerance: 1.5f);
            last = next;
            return CameraFollow.Instance!.cam.IsOn;
        }, limit: 2);
    }

    [Fact]
    public void TheLineUpLooksTheSameOnASecondVisitAndNoneCountsAsAGame()
    {
        OpenHub();
        Play(ToTheLine);
        var (view, games) = (Camera.Main!.Owner.Rotation, Unfolding.Step);
        Play("key Escape; until UIMain; wait 1; " + ToTheLine);
        Assert.Equal((1, games), (MathF.Abs(Quaternion.Dot(view, Camera.Main!.Owner.Rotation)), Unfolding.Step), (expected, found) =>
            MathF.Abs(expected.Item1 - found.Item1) < 0.001f && expected.Item2 == found.Item2);
    }

    [Fact]
    public void BackFromTheLineLeadsToTheHubAndOn()
    {
        OpenHub();
        Play(ToTheLine + "; key Escape; until UIMain; wait 1; press Start; until GameRunPanel; wait 2");
        Assert.True(Master.IsGameRun && DynamicData.RunDistance > 10 && !DataController.isPkMode);
    }

    [Theory]
    [InlineData(1, 90, 3, 1)]
    [InlineData(2, 60, 2, 0)]
    [InlineData(3, 45, 1, 0)]
    public void APlaceIsPaidOnceAlsoWhenTheGameIsClosedBeforeThePodium(int place, int prize, int cups, int wins)
    {
        OpenHub();
        var coins = Coins;
        List<int> order = [2, 4];
        order.Insert(place - 1, 0);
        PKGameOver.GivePrize(place);
        Assert.Equal(wins, DataController.instance.AchievementMgr!.GetAchieveList().Find(goal => goal.Desc == "GoalRaces")!.Progress);
        Restart();
        OpenHub();
        Assert.Equal((coins + prize, cups), (Coins, PKGameOver.PKTotalScore));

        PKGameOver.GivePrize(place);
        PKGameOver.Show(order, place, ["Bolino", "Tazumi", "Bolino"], [75, 75.1f, 75.2f]);

        // The second half of a double press must not start a run, nor lead on to the title.
        Play("wait 1; press Next");
        Input.FeedKeyStroke(Key.Enter);
        Step(3);
        Input.FeedKeyStroke(Key.Escape);
        Run(2);
        Assert.Equal((UIMain.c_name, coins + 2 * prize), (TopPanel, Coins));
    }

    /// <summary>Whoever still taps as the podium comes sees who has won, and what a video doubles.</summary>
    [Fact]
    public void WhoTapsAsThePodiumComesSeesIt()
    {
        OpenHub();
        PKGameOver.Show([0, 2, 4], 1, ["Bolino", "Tazumi", "Bolino"], [75, 75.1f, 75.2f]);
        for (var tap = 0; tap < 4; tap++)
        {
            PointerRouter.Tap(new(0, -536));
            Input.FeedKeyStroke(Key.Enter);
            Run(0.4f);
        }
        Assert.True(PKGameOver.instance!.Answers.Active);
        Run(2);
        PointerRouter.Tap(new(0, -536));
        Run(0.1f);
        Assert.False(PKGameOver.instance.Answers.Active);
    }

    [Fact]
    public void ARaceThatWasGivenUpPaysNoPrizeAndLeadsHome()
    {
        OpenHub();
        var coins = Coins;
        PKGameOver.Show([], 0, [], []);
        Run(1);
        Assert.Equal((UIMain.c_name, coins, 0), (TopPanel, Coins, PKGameOver.PKTotalScore));
    }

    [Theory]
    [InlineData(75.05f, "01:15.050")]
    [InlineData(75.5f, "01:15.500")]
    [InlineData(3605.25f, "00:05.250")]
    [InlineData(59.9999f, "01:00.000")]
    public void TimesHaveThreeDigitsBehindThePoint(float seconds, string text) => Assert.Equal(text, PKGameOver.sec_to_hms(seconds));
}
