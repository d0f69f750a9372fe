namespace Tumbleway.Game.Tests;

public class OverlayTests : HudTest
{
    [Fact]
    public void WhatWasWonIsToldOnceAnInstructionHasBeenRead()
    {
        StartEmptyRun();
        GameHelper.ShowGain((int)ItemID.Coin, 5);
        Run(0.1f);
        UIManager.instance.ShowPanel(PanelNames.TutorialPanel);
        TutorialManager.instance!.ShowTutorialTip("Swipe!", 1);
        GameHelper.ShowGain((int)ItemID.Diamond, 1);
        Run(0.8f);
        Assert.Empty(Told());
        Run(0.8f);
        var first = Assert.Single(Told());
        RunUntil(() => Told() is [var next] && next != first, 4);

        static List<UIAlertItem> Told() => World.All<UIAlertItem>().FindAll(static tip => !tip.IsLeaving);
    }

    [Fact]
    public void WhoSteersByKeysKeepsNoNewsOverTheRoad()
    {
        StartEmptyRun();
        UIManager.instance.Tips.ShowNews("Pulls in treasure.", "");
        for (var second = 0; second < 8; second++)
        {
            Play("key Left; wait 0.4; key Right; wait 0.4");
        }
        Assert.Empty(World.All<UIAlertItem>());
    }

    [Fact]
    public void ASkillIsPresentedOnceTheNewsBeforeItHaveBeenRead()
    {
        StartEmptyRun();
        UIManager.instance.Tips.ShowNews("Your thrower! It is for duels.", "");
        Run(1);
        var news = Assert.Single(World.All<UIAlertItem>());
        Overlay.m_skillUI.showSkill([]);
        RunUntil(() => Overlay.m_skillUI.m_animatorSkill!.Active, limit: 4);
        Assert.False(news.Exists);
    }

    [Fact]
    public void APetPeeksInAndOutAgain()
    {
        StartEmptyRun();
        var (peeks, home) = (0, Overlay.PetRelay.Owner.LocalPosition);
        Overlay.PetRelay.game_showPetRelay(() => peeks++);
        Run(0.6f);
        Assert.True(peeks == 1 && Overlay.PetRelay.Owner.LocalPosition.X < home.X);
        Run(0.6f);
        AssertNear(home, Overlay.PetRelay.Owner.LocalPosition, 0.1f);
    }

    [Fact]
    public void CountersFollowTheRunAndLostHeartsStayLostWhenTheOverlayComesBack()
    {
        StartEmptyRun();
        GameDataManager.addVal(G_DataType.Coin_Collection, 7);
        Overlay.OnPlayerHurt(1);
        GameRunUI.Hide();
        GameRunUI.Show();
        Gameplay.PauseGame();
        Step();

        Assert.Equal("7", Overlay.m_textCoins.Text);
        Assert.Equal($"{(int)DynamicData.RunScore}", Overlay.m_textScore.Text);
        Assert.Equal((1, 3), (Overlay.m_bloods.GetBloodNumber(), Overlay.m_bloods.GetBloodCount()));
    }

    [Theory]
    [InlineData("press Pause", "press Continue")]
    [InlineData("key Escape", "key Escape")]
    [InlineData("key P", "key P")]
    [InlineData("key P", "key Enter")]
    [InlineData("key Escape", "key Space")]
    public void APauseHoldsTheRunAndItsCountdowns(string pause, string resume)
    {
        StartEmptyRun();
        Overlay.m_propUI.UseProp(TypeProp.Shield, 5);
        Play(pause);
        var shield = Overlay.m_propUI.m_listButton[0];
        var before = (DynamicData.RunDistance, shield.m_time);
        Run(1);
        Assert.True(IsShown(PauseUI.c_name));
        Assert.Equal(before, (DynamicData.RunDistance, shield.m_time));

        Play(resume);
        Assert.True(Master.IsGameRun);
        Assert.False(IsShown(PauseUI.c_name));
    }

    [Theory]
    [InlineData("press Sound")]
    [InlineData("key Up; wait 0.3; key Enter")]
    public void SoundIsTurnedOffAndOnInAPauseAndTheTuneGoesOnWhereItWas(string turn)
    {
        using var sound = new SilentSound();
        StartEmptyRun();
        Play($"wait 3; key Escape; wait 0.5; {turn}; wait 0.5");
        Assert.False(MusicManager.isMusicOn);
        var place = MusicManager.instance.audioGame.Position;

        Play($"{turn}; wait 0.5; press Continue; wait 0.5");
        Assert.True(MusicManager.isMusicOn && MusicManager.instance.audioGame.IsClipPlaying);
        Assert.InRange(MusicManager.instance.audioGame.Position, place, place + 1);
    }

    [Fact]
    public void TheScoreOfAFlightGoesOnAfterAPauseAndAFullWord()
    {
        StartEmptyRun();
        Hero.skillControl.StartFly(8, FlightKind.Skill);
        Run(3);
        var score = Overlay.WingScore.m_textScore;
        Play("key P; wait 0.5");
        var before = int.Parse(score.Text);
        Play("key Enter");
        Assert.True(score.IsLive && before > 50 && int.Parse(score.Text) >= before, $"{before} became {score.Text}");

        Overlay.m_gameRunWordUI.MissionSucess();
        Run(0.6f);
        Assert.False(score.IsLive); // the cheer stands there
        Run(3);
        Assert.True(score.IsLive && int.Parse(score.Text) >= before);
    }

    [Fact]
    public void LosingTheFocusPausesButOnAHiddenOverlayNothingCanBePressed()
    {
        StartEmptyRun();
        Hold((int)TypeProp.Magnet, 1);
        Run(0.5f);
        Overlay.setVisibleForGame(false);
        Play("key Escape; key Digit2");
        Assert.Equal((true, 1), (Master.IsGameRun, ItemManager.instance.GetItem((int)TypeProp.Magnet).Count));

        Overlay.setVisibleForGame(true);
        World.SetFocus(false);
        Assert.True(IsShown(PauseUI.c_name));
    }

    [Fact]
    public void WhoeverLeavesDuringAShowFindsTheRunPausedAfterIt()
    {
        StartEmptyRun();
        Master.SaveAndPause();
        World.SetFocus(false);
        Master.Restore();
        Step(2);
        Assert.True(IsShown(PauseUI.c_name));

        Play("press Continue; wait 1");
        Assert.True(Master.IsGameRun);
    }

    [Fact]
    public void TheFirstHelperIsRememberedAndEveryCallerHearsBack()
    {
        StartEmptyRun();
        List<int> helpers = [];
        var first = Overlay.GetHelpRoleIndex();
        Overlay.RandomHelpRole(helpers.Add);
        Run(1);
        var second = Overlay.GetHelpRoleIndex();
        Overlay.RandomHelpRole(helpers.Add);
        Run(2);

        Assert.Equal([first, second], helpers);
        Assert.Equal(first, Overlay.curGameFirstHelpRoleIndex);
    }

    [Fact]
    public void TheOverlayAllocatesNothingWhileItCounts()
    {
        StartServices();
        RunExample.Fill();
        GameRunUI.Show();
        Master.SetState(GameState.Running);
        Count();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Count();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 500);

        static void Count()
        {
            for (var step = 0; step < 200; step++)
            {
                DynamicData.RunScore += 3;
                GameDataManager.addVal(G_DataType.Coin_Collection, step % 10 == 0 ? 2 : 0);
                Step();
            }
        }
    }

    [Fact]
    public void TheChestCounterComesAndGoes()
    {
        StartEmptyRun();
        var counter = Overlay.Chests.DTBoxShow.Owner.Layout();
        GameHelper.chestboxInGameCount = 2;
        Overlay.ShowBoxProgress(true);
        Overlay.RefreshBox();
        Run(1);
        Assert.Equal("2/3", Overlay.Chests.BoxNum.Text);
        Assert.True(Canvas.WideArea.Contains(counter.CanvasBounds.Centre));

        Run(2);
        Assert.False(Canvas.WideArea.Contains(counter.CanvasBounds.Centre));
    }

    [Theory]
    [InlineData(Canvas.Width, WideSight)]
    [InlineData(WideSight, Canvas.Width)]
    public void WhatPeeksInLeavesThePictureAlsoWhenTheWindowChangesItsShape(float before, float after)
    {
        Device.SightWidth = before;
        StartEmptyRun();
        SceneObject[] guests = [Overlay.Chests.DTBoxShow.Owner, Overlay.Assist.Owner];
        Overlay.ShowBoxProgress(true);
        Overlay.Assist.RandomHelpRole(null);
        Run(0.25f);
        Device.SightWidth = after;
        Run(0.3f);
        Assert.All(guests, static guest => Assert.True(IsInPicture(guest)));
        Run(3);
        Assert.All(guests, static guest => Assert.False(IsInPicture(guest)));

        static bool IsInPicture(SceneObject guest) => Canvas.WideArea.Contains(guest.Layout().CanvasBounds.Centre);
    }

    /// <summary>Also by more bolts than it takes, and before the button's lesson.</summary>
    [Fact]
    public void AFullEnergyRingGivesWayToItsButton()
    {
        StartEmptyRun();
        Unfolding.Step = 0;
        DataController.instance.curCollectEnergyNum = Overlay.Energy.MaxCollectEnergy + 1;
        Run(3);
        Assert.Equal((false, true), (Overlay.Energy.energyBar.Owner.Active, Overlay.Energy.FullEnergy.Active));

        // Whoever presses it before its line has come reads that now.
        Play("key E; wait 0.3");
        Assert.Contains(World.All<UIAlertItem>(), static tip => tip.Says("Run faster! Watch the road ahead."));
    }

    [Fact]
    public void APieceOfSkyKeepsUpWithTheHero()
    {
        StartEmptyRun();
        var sky = new SceneObject("Sky").Add<SkyboxCtrl>();
        Run(1);
        AssertNear(Hero.Owner.Position, sky.Owner.Position);
    }
}
