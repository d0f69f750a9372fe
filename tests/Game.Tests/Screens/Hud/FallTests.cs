namespace Tumbleway.Game.Tests;

/// <summary>A fallen hero may get up again, or another one take over.</summary>
public class FallTests : HudTest
{
    [Fact]
    public void WithTheDaysVideosUsedUpAFallLeadsStraightToTheResult()
    {
        StartEmptyRun();
        Hold((int)ItemID.Diamond, 0);
        UseUpTheVideosOf(CommonVideoType.Revive);
        Overlay.ShowRelay(UIResurrection.Show);
        Assert.False(Overlay.m_gameRunRelay.IsLive);

        Assert.Equal((false, true), (IsShown(UIResurrection.c_name), IsShown(UIGameOver.c_name)));
    }

    [Fact]
    public void WithTheDaysVideosUsedUpAReviveCanBePaidFor()
    {
        StartEmptyRun();
        Hold((int)ItemID.Diamond, 21);
        UseUpTheVideosOf(CommonVideoType.Revive);
        Fall();

        // Enter never pays by itself, and hammered it doesn't give up.
        Play("wait 1.5; key Enter; wait 0.6; key Enter; wait 0.6");
        Assert.Equal((21, true), (Diamonds, IsShown(UIResurrection.c_name)));
        Play("press Pay; press OK; wait 1");

        Assert.Equal((1, true), (Diamonds, Master.IsGameRun));
    }

    [Fact]
    public void AVideoRevivesAndTheCountdownWaitsForIt()
    {
        StartEmptyRun();
        Fall();
        Play("wait 8; press Video; wait 6");

        Assert.True(Master.IsGameRun && Overlay.isVisibleForGame());
        Assert.False(IsShown(UIGameOver.c_name));
        Assert.Equal(Hero.character.healthy.HealthyValue, Overlay.m_bloods.GetBloodNumber());
    }

    /// <summary>An arrow chooses, also while the answers wake, but not one that still steers.</summary>
    [Theory]
    [InlineData("wait 0.9; key Right; wait 1.5; key Enter; wait 1; key Enter; wait 8", true)]
    [InlineData("wait 1.5; key Right; wait 1; key Enter; wait 1; key Enter; wait 8", true)]
    [InlineData("key Right; wait 2; key Enter; wait 2; key Enter; wait 1", false)]
    [InlineData("key Right; wait 2; key Enter; wait 5; key Enter; wait 8", true)]
    [InlineData("key Space; wait 0.7; key Right; wait 0.5; key Enter; wait 8", false)]
    public void AnArrowChoosesHowToGoOnAfterAFall(string keys, bool runs)
    {
        StartEmptyRun();
        Fall();
        Play(keys);

        Assert.Equal(runs, Master.IsGameRun);
    }

    /// <summary>A calm Enter says so, as the frame shows, but not to who has tried to choose another answer.</summary>
    [Theory]
    [InlineData("wait 1.3; key Enter; wait 1; key Enter", true)]
    [InlineData("key Right; wait 3.2; key Enter; wait 1.6; key Enter", true)]
    [InlineData("wait 3.2; key Space; wait 1.6; key Space", true)]
    [InlineData("wait 3.2; key Right; wait 4; key Enter; wait 1; key Escape; wait 2.8; key Enter", true)]
    [InlineData("wait 3.2; key Enter", false)]
    [InlineData("key Right; wait 3.2; key Left; wait 1.5; key Enter", false)]
    public void ACalmEnterEndsTheRunAfterAFall(string keys, bool isAsked)
    {
        StartEmptyRun();
        Play("key Up");
        Fall();
        Play($"{keys}; wait 0.5");
        Assert.Equal(isAsked, IsShown(UIResurrection.c_name));
    }

    /// <summary>Also if the key went down before it could be heard.</summary>
    [Fact]
    public void WhoStaysOnEnterAfterAFallIsHeard()
    {
        StartEmptyRun();
        RoleManager.instance.Roles.ToList().ForEach(static role => role.Iitem.Count = 1);
        Play("key Left; wait 0.5; key Right; wait 0.5");
        Fall(intoRelay: true);
        Run(1.6f);
        Input.FeedKey(Key.Enter, isDown: true);
        Run(1.2f);
        Input.FeedKey(Key.Enter, isDown: false);
        Run(0.1f);
        Assert.False(Overlay.m_gameRunRelay.IsLive);
    }

    /// <summary>It ends no run, and keeps nobody from the next one.</summary>
    [Theory]
    [InlineData(Key.Space, 0.28f)]
    [InlineData(Key.Space, 0.7f)]
    [InlineData(Key.Enter, 0.15f)]
    [InlineData(Key.Enter, 0.6f)]
    public void WhoHammersAKeyAfterAFallIsAskedInPeaceAndThenGetsOn(Key key, float pause)
    {
        StartEmptyRun();
        Fall();
        Hammer(8);
        Assert.True(IsShown(UIResurrection.c_name));
        Hammer(14);
        Assert.False(IsShown(UIResurrection.c_name) || IsShown(UIGameOver.c_name));

        void Hammer(float seconds)
        {
            for (var time = 0f; time < seconds; time += pause)
            {
                Input.FeedKeyStroke(key);
                Run(pause);
            }
        }
    }

    /// <summary>An arrow among hammered keys moves the frame, but Enter takes no answer: the question is left to its clock.</summary>
    [Theory]
    [InlineData(Key.Up, Key.Enter, 0.4f)]
    [InlineData(Key.Right, Key.Enter, 0.4f)]
    [InlineData(Key.Left, Key.Enter, 0.2f)]
    [InlineData(Key.Left, Key.Space, 0.4f)]
    [InlineData(Key.Left, Key.Enter, 1)]
    public void WhoStillSteersAndJumpsAfterAFallNeitherGivesUpNorBeginsAVideo(Key arrow, Key press, float pause)
    {
        StartEmptyRun();
        Fall();
        for (var time = 0f; time < 8; time += 2 * pause)
        {
            Input.FeedKeyStroke(arrow);
            Run(pause);
            Input.FeedKeyStroke(press);
            Run(pause);
        }
        Assert.Equal((true, false), (IsShown(UIResurrection.c_name), IsShown(VideoCard.c_name)));
    }

    /// <summary>Nobody who has panicked must wait until the keys are heard again: the clock runs.</summary>
    [Fact]
    public void AnArrowMovesTheFrameAtOnceThoughKeysWereHammered()
    {
        StartEmptyRun();
        Fall();
        for (var time = 0f; time < 4; time += 0.4f)
        {
            Input.FeedKeyStroke(Key.Space);
            Run(0.4f);
        }
        Input.FeedKeyStroke(Key.Right);
        Run(0.1f);
        Assert.True(World.First<KeyboardControl>()!.Focus is { IsAnswer: true });
    }

    /// <summary>The offer sleeps under a finger that went on tapping after the fall. One that begins between the answers misses both.</summary>
    [Theory]
    [InlineData(165, 0.3f, true)]
    [InlineData(165, 3, true)]
    [InlineData(0, 0.65f, true)]
    [InlineData(0, 3, true)]
    [InlineData(0, 0.65f, false)]
    public void NobodyLosesARunByTappingOnAtOrBesideTheOffer(float x, float pause, bool beganSooner)
    {
        StartEmptyRun();
        var place = new Vector2(x, -518);
        if (beganSooner)
        {
            PointerRouter.Tap(place);
        }
        Fall();
        Run(beganSooner ? 0 : 2);
        for (var time = 0f; time < 15; time += pause)
        {
            PointerRouter.Tap(place);
            Run(pause);
        }
        Assert.Equal((true, false), (IsShown(UIResurrection.c_name), IsShown(VideoCard.c_name)));

        PointerRouter.Tap(new(0, 300));
        Play("press Video; wait 6");
        Assert.True(Master.IsGameRun);
    }

    [Theory]
    [InlineData(39, "press Pay", 39, 2, false)]
    [InlineData(40, "press Pay; press OK", 0, 3, true)]
    public void AVipsReviveGetsDearerOnlyWhenItWasPaid(int diamonds, string answer, int left, int revives, bool runs)
    {
        StartEmptyRun();
        (DataController.instance.VipEndTime, DataController.instance.AfterGetVIPReviveCount) = (Now.AddDays(1), 2);
        Hold((int)ItemID.Diamond, diamonds);
        Fall();
        Play($"{answer}; wait 12");

        Assert.Equal((left, revives, runs), (Diamonds, DataController.instance.AfterGetVIPReviveCount, Master.IsGameRun));
        Assert.False(IsShown(UIGameOver.c_name));
    }

    [Fact]
    public void WhatAVipPaidForRevivesInOneRunDoesNotCountInTheNextLevel()
    {
        OpenMainScene();
        (DataController.instance.VipEndTime, DataController.instance.AfterGetVIPReviveCount) = (Now.AddDays(1), 2);
        StartLevel(1);
        Fall();

        Assert.True(UIResurrection.instance!.commonVideoBtn.Active);
        Assert.False(UIResurrection.instance.ConsumeDiamonds.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFallSpeaksOfTheSkateboardOnlyWhereOneIsReady(bool isReady)
    {
        StartEmptyRun();
        var board = Hero.shipsContrl.PlayerSliderCtrl!;
        board.AddEnergy(board.ActivieEnergy - (isReady ? 0 : 1));
        Fall();
        Assert.Equal(isReady, UIResurrection.instance!.reviveDesc.Active);
    }

    [Theory]
    [InlineData(true, "key Enter", true)]
    [InlineData(false, "press Try; wait 6", false)]
    [InlineData(false, "press Buy; press Yes", true)]
    public void ASecondHeroTakesOver(bool isOwned, string answer, bool isOwnedAfter)
    {
        const int Mica = 105;
        StartEmptyRun();
        var lent = SkillConfigManager.getSkill(Overlay.m_roleAttr.skillID)!;
        lent.isTryUse = true;
        Hold(Mica, isOwned ? 1 : 0);
        Hold((int)ItemID.Diamond, 1000);
        Fall(intoRelay: true);
        Assert.Equal(!isOwned, Overlay.m_gameRunRelay.HurryButton.Active);
        var distance = DynamicData.RunDistance;
        Play(answer + "; wait 2");

        Assert.Equal((Mica, isOwnedAfter), (GameDataManager.getCurrentRoleId(), ItemManager.instance.GetItem(Mica).Count > 0));
        Assert.True(Master.IsGameRun && DynamicData.RunDistance > distance + 10);
        Assert.Equal((3, 3), (Hero.character.healthy.HealthyValue, Overlay.m_bloods.GetBloodNumber()));

        Play("key Escape; press Home; wait 0.5; press No");
        Assert.Equal((0, RoleManager.FirstRoleId), (RoleManager.instance.curFreeRoleID, RoleManager.instance.curRoleID));
        Assert.False(lent.isTryUse);
    }

    [Fact]
    public void ANewHeroStandsThereAtOnceAndSetsOffWhenTheOfferHasFaded()
    {
        const int Mica = 105;
        StartEmptyRun();
        Hold((int)ItemID.Diamond, 1000);
        Fall(intoRelay: true);
        Play("press Buy");
        UIUniversalViewRole.instanceRole!.OnClickOK();
        Assert.Equal((1, Mica), (ItemManager.instance.GetItem(Mica).Count, GameDataManager.getCurrentRoleId()));

        var distance = DynamicData.RunDistance;
        Run(0.2f);
        Assert.InRange(DynamicData.RunDistance - distance, 0, 0.5f);
    }

    [Theory]
    [InlineData("wait 8.1")]
    [InlineData("wait 5; press Hurry; wait 0.1; press Hurry; wait 1")]
    [InlineData("wait 3; key Enter; wait 1; key Left; wait 1.5; key Enter; wait 0.1")]
    [InlineData("key Escape; wait 0.1")]
    [InlineData("press Buy; wait 10; press No; wait 11.2")]
    [InlineData("press Try; wait 1; key Escape; wait 8.1")]
    public void ARelayThatIsNotTakenLeadsToTheRevive(string answer)
    {
        StartEmptyRun();
        Hold((int)ItemID.Diamond, 1000);
        Fall(intoRelay: true);
        Play(answer);

        Assert.True(IsShown(UIResurrection.c_name));
        Assert.False(Overlay.m_gameRunRelay.IsLive);
    }

    /// <summary>Enter has just let a friend run on for nothing. Beside a price it refuses nobody whom no arrow has chosen.</summary>
    [Fact]
    public void EnterAloneSendsNoHelperAway()
    {
        StartEmptyRun();
        Fall(intoRelay: true);
        Play("wait 2; key Enter; wait 2; key Enter; wait 2");
        Assert.True(Overlay.m_gameRunRelay.IsLive);
    }

    [Fact]
    public void WhoTapsOnAfterTheFallSeesWhoWouldTakeOver()
    {
        StartEmptyRun();
        Fall(intoRelay: true);
        for (var tap = 0; tap < 15; tap++)
        {
            PointerRouter.Tap(new(-160, -506));
            Run(0.4f);
        }
        Assert.True(Overlay.m_gameRunRelay.IsLive);
        Play("wait 1.5; press Answers/Decline");
        Assert.True(IsShown(UIResurrection.c_name));
    }

    [Fact]
    public void TheBotTriesAnotherHeroAsItsOneVideoOfARun()
    {
        var bot = new Bot(BotSettings.Expert);
        void PlayUntil(Func<bool> isReached) => RunUntil(() =>
        {
            bot.Step();
            return isReached();
        }, limit: 10);

        StartEmptyRun();
        Fall(intoRelay: true);
        PlayUntil(() => Master.IsGameRun);
        Assert.NotEqual(0, RoleManager.instance.curFreeRoleID);

        Run(2);
        Fall(intoRelay: true);
        PlayUntil(() => IsShown(UIGameOver.c_name) || Master.IsGameRun);
        Assert.True(IsShown(UIGameOver.c_name));
    }
}
