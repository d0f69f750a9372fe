namespace Tumbleway.Game.Tests;

/// <summary>Mission levels from the loading panel to their end.</summary>
public class LevelTests : RunTest
{
    private const int Apples = 1;
    private const int Joyride = 14;
    private const int AgainstTheClock = 7;
    private const int Chase = 6;
    private const int AnyToy = 2;
    private const int ManyBarrels = 18;
    private const int Captain = 24;
    private const int LevelWithGate = 46;

    private static LevelModelManager Rules => LevelModelManager.Instance!;

    [Fact]
    public void ALevelIsWonAtItsLineAndPaysOnce()
    {
        StartLevel(Joyride);
        GameDataManager.addVal(G_DataType.Coin_Collection, 7);
        var owned = GameHelper.s_itemCoin.Count;
        RunToTheLine();
        RunUntil(() => UIGameResult.instance is { IsLive: true });

        Assert.Equal(new LevelOutcome(Joyride, IsWon: true, Result: 3), LevelEnding.Latest);
        var paid = GameHelper.s_itemCoin.Count;
        Assert.True(paid > owned);
        Rules.End(isWon: false);
        Assert.Equal((true, paid), (LevelEnding.Latest!.IsWon, GameHelper.s_itemCoin.Count));

        UIGameResult.instance!.OnClose();
        RunUntil(() => LevelMapUI.Current is not null);
        Assert.Equal("Main", Scenes.Current);
        StartRun();
        Assert.Equal((0, 0), (GameDataManager.getVali(G_DataType.Coin_Collection), (int)DynamicData.RunDistance));
    }

    [Fact]
    public void AChaseCrossesItsLineOnce()
    {
        StartLevel(Chase);
        RunToTheLine(along: 0);
        RunUntil(() => Rules.isComplete);
        var line = GameOver.Ahead!;
        Assert.True(Hero.Owner.LeadOf(line.Position) <= 0);
        RunUntil(() =>
        {
            Assert.True(Hero.Owner.LeadOf(line.Position) <= 0);
            return UIGameResult.instance is { IsLive: true };
        });
    }

    [Fact]
    public void ALevelKnowsItsCountryAndHasTheRoadBehindItsGateReady()
    {
        const int TunnelHome = 127;
        StartLevel(LevelWithGate);
        Assert.Equal((5, "Clouds", "Biscuit"), (RunSequences.Country, Road.Sequences.SkyOf(5), Road.Sequences.SkyOf(3)));
        Assert.True(AssetManager.instance!.Pieces.Count(1, TunnelHome) > 0);
    }

    [Fact]
    public void TooFewApplesLoseAtTheLineButKeepTheirCount()
    {
        StartLevel(Apples);
        Rules.AddLevelTargetProgress();
        RunToTheLine();
        RunUntil(() => Rules.isComplete);
        Rules.AddLevelTargetProgress();
        RunUntil(() => GameRetreatPanel.instance is { IsLive: true });
        Assert.Equal(new LevelOutcome(Apples, IsWon: false, Result: 1), LevelEnding.Latest);
    }

    [Theory]
    [InlineData(Apples, 20, -3)]
    [InlineData(Apples, 15, -1)] // whoever plays on the first map keeps what wins the level
    [InlineData(Apples, 6, 0)]
    [InlineData(AgainstTheClock, 20, 3)]
    [InlineData(Captain, 20, 3)]
    [InlineData(ManyBarrels, 20, -3)]
    [InlineData(ManyBarrels, 2, 0)] // never more than a third
    [InlineData(AnyToy, 20, 0)]
    public void ABumpTakesALittleOfWhatTheLevelCounts(int level, int count, int difference)
    {
        StartLevel(level);
        GameDataManager.setVal(G_DataType.Collect_Item, count);
        DynamicData.RunTime = count;
        GameEventDispatcher.dispatcherEvent(Hero, new CharacterGetHurtEvent(1));
        Assert.Equal(count + difference, Rules.Count.ResultIfWon);
    }

    [Fact]
    public void AGreenArrowWinsTimeBackWhereTimeCounts()
    {
        StartLevel(AgainstTheClock);
        DynamicData.RunTime = 20;
        LevelTarget.Count(LevelType.RunDistance, Rules.targetID);
        Assert.Equal(19, Rules.Count.ResultIfWon);
    }

    [Fact]
    public void TheClockStopsWhereNothingOfTheWayIsLeft()
    {
        StartLevel(AgainstTheClock);
        (DynamicData.RunTime, DynamicData.RunDistance) = (20, Rules.distanceLimit);
        Run(2);
        Assert.Equal(20, Rules.Count.ResultIfWon);
    }

    [Fact]
    public void WhoRunsOutOfTimeStopsAndMayTryAgainWithAFreshClock()
    {
        StartLevel(AgainstTheClock);
        DynamicData.RunTime = Rules.timeLimit;
        RunUntil(() => GameRetreatPanel.instance is { IsLive: true });
        Assert.Equal((false, 0), (LevelEnding.Latest!.IsWon, LevelEnding.Latest.Result));
        Assert.Equal(
            ModelLevelManager.instance.getModelLevelMessage(AgainstTheClock)!.minNumber, (int)GameRetreatPanel.instance!.m_slider.Max);

        GameHelper.HidePanelPoor(GameRetreatPanel.Name);
        Gameplay.OnClickRetreat();
        Run(2);
        Assert.True(Master.IsGameRun && DynamicData.RunTime < 3);
        Assert.True(Hero.GetCurrentSpeed() > 10 && CameraFollow.Instance!.cam.Owner.IsActiveInWorld);
    }

    [Theory]
    [InlineData("flight")]
    [InlineData("sky road")]
    [InlineData("giant")]
    [InlineData("skateboard")]
    [InlineData("toy car")]
    [InlineData("mech")]
    public void WhoComesToTheLineBySkillIsPutDownAndFinishes(string skill)
    {
        StartLevel(Joyride);
        if (skill is "toy car" or "mech")
        {
            Assert.Equal(IRunPowers.Ok, Hero.StartChangeToMecha(60));
            RunUntil(() => !Hero.Mecha.IsEntering);
            Hero.Mecha.Fold(toCar: skill == "toy car");
            Assert.True(Hero.ISMechaState);
        }
        RunToTheLine(along: 2);
        switch (skill)
        {
            case "flight":
                Hero.skillControl.StartFly(60, FlightKind.Skill);
                break;
            case "sky road":
                Road.flyRewardRoad!.StartFly(60);
                break;
            case "skateboard":
                Hero.shipsContrl.PlayerSliderCtrl!.StartSlide();
                Assert.True(Hero.character.IsSlider);
                break;
            case "giant":
                Hero.skillControl.GrowUp(60);
                break;
        }
        RunUntil(() => Master.GameState == GameState.LevelComplete);
        Assert.True(Hero.character is { isFly: false, isFlyReward: false, isGrowUp: false, IsSlider: false, isChangeToMecha: false });
        Assert.Equal("PlayerContainer", Hero.characterModelCtrl!.Owner.Parent!.Name);
        var begin = Clock.Time;
        RunUntil(() => UIGameResult.instance is { IsLive: true });
        Assert.True(Clock.Time - begin > 4, "The hero has time for a dance.");
        Assert.True(LevelEnding.Latest!.IsWon);
    }

    [Fact]
    public void ARunOfASetLengthStopsTheHeroWhenItsTimeIsUp()
    {
        StartRun();
        var clock = new SceneObject("Clock").Add<EndlessLevelManager>(clock => clock.totalTime = DynamicData.RunTime + 1);
        Run(0.5f);
        Assert.True(clock is { IsGameOver: false, lastTime: > 0.3f } && !Hero.isStopRun);
        Run(1);
        Assert.True(clock is { IsGameOver: true, lastTime: 0 } && Hero.isStopRun);
    }

    [Fact]
    public void AFallThatIsNotRevivedEndsTheLevelAndNotAnEndlessRun()
    {
        StartLevel(Joyride);
        Hero.character.healthy.SetDead(default);
        RunUntil(() => UIResurrection.instance is { IsLive: true });
        UIResurrection.instance!.OnClose();
        Assert.Equal(new LevelOutcome(Joyride, IsWon: false, Result: 0), LevelEnding.Latest);
    }

    [Fact]
    public void ALevelThatCannotBePlayedIsNamedAndLeavesThePlayerWhereTheyAre()
    {
        StartServices();
        Assert.False(LTUIInterface.instance.GoToLevel(999));
        ExpectError("There is no level 999.");
        WriteContent("Road/Levels/Level1.xml", "<Object><MapRandom /></Object>");
        Assert.False(LTUIInterface.instance.GoToLevel(Apples));
        ExpectError("has no finish line");
    }

    [Fact]
    public void TheFirstPictureOfALevelHasItsSceneryAlready()
    {
        Assert.True(GameSetup.StartLevel(Joyride));
        RunUntil(() => GroundManager.instance is { HasRoad: true });
        AssertHasItsScenery(Road.curGround!.nextGround!);
    }

    [Fact]
    public void WhoWentAwayDuringTheStoryFindsTheRunPaused()
    {
        Assert.True(GameSetup.StartLevel(Chase));
        RunUntil(() => UISpeak.instance is { IsLive: true });
        Run(50);
        Assert.True(UISpeak.instance!.IsLive);
        Run(15);
        Assert.False(UISpeak.instance.OrNull() is { IsLive: true });
        Assert.Equal((GameState.Pause, true), (Master.GameState, PauseUI.instance is { Owner.IsActiveInWorld: true }));
    }

    /// <summary>An intro leaves hero and camera anywhere, and the story is told before anybody runs.</summary>
    [Fact]
    public void AChaseIsHeardToBeginAndItsStoryIsToldWithTheHeroInThePicture()
    {
        using var sound = new SilentSound();
        Assert.True(GameSetup.StartLevel(Chase));
        RunUntil(() => Master.GameState == GameState.Pause);
        string[] intro = ["whistled_tune", "gate_opens", "gate_shuts"];
        Assert.Equal(intro, sound.Played.Intersect(intro));
        Run(1);
        var view = OffsetOfCamera();
        UISpeak.instance!.OnClickNextStep();
        RunUntil(() => Master.IsGameRun);
        Run(1);
        Assert.InRange(Vector3.Distance(view, OffsetOfCamera()), 0, 1);

        // Who tries again knows both.
        sound.Played.Clear();
        Assert.True(GameSetup.StartLevel(Chase));
        RunUntil(() => Master.IsGameRun);
        Run(1);
        Assert.Empty(sound.Played.Intersect(intro));

        static Vector3 OffsetOfCamera() => CameraFollow.Instance!.Owner.Position - Hero.Owner.Position;
    }

    [Fact]
    public void WhereThePointerSlashesNobodyRidesASkateboard()
    {
        StartLevel(TutorialManager.EnemyTutorialLevel);
        Assert.False(GameRunUI.instance!.Skateboard.Owner.Active);
        Hero.shipsContrl.PlayerSliderCtrl!.UpdateSliderTime();
        RunUntil(() => Hero.shipsContrl.PlayerSliderCtrl.IsChangeTimeDone);
        Assert.False(Hero.shipsContrl.PlayerSliderCtrl.CanChangCoinToSliderEnergy(9));
    }
}
