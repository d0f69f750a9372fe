namespace Tumbleway.Game.Tests;

public class HubTests : HubTest
{
    [Fact]
    public void NoRunStartsBehindAPanelThatOpensInTheSameStep()
    {
        OpenHub();
        UIPackageNewSubScription.Show();
        Hub.Owner.Require<RunStart>().OnClickStartGame();
        Run(2);
        Assert.Equal((true, false), (Hub.IsLive, Master.IsGameRun));

        Play("press Close; wait 1; press Start; wait 2");
        Assert.True(Master.IsGameRun);
    }

    [Fact]
    public void TheCameraFliesToTheChaseCameraWithoutAJumpAndTheHubComesBackAsItWas()
    {
        OpenHub();
        TakeTodaysGift();
        var hubView = Viewpoint.Of(Camera.Main!);
        Assert.False(Atmosphere.HasFog);

        Play("key Enter");
        var last = hubView;
        RunUntil(() =>
        {
            var view = Viewpoint.Of(Camera.Main!);
            AssertNear(last.Position, view.Position, tolerance: 0.35f);
            Assert.InRange(Rotations.Angle(last.Rotation, view.Rotation), 0, 2);
            last = view;
            return Master.IsGameRun;
        }, limit: 2);
        Assert.Equal((CameraFollow.Instance!.cam, true), (Camera.Main, Atmosphere.HasFog));
        Assert.Equal(1, DataController.instance.TotalEnterGameTimes);
        AssertNear(Hero.Owner.Forward, Hero.shipsContrl.Boat!.Forward);

        Play("wait 1; key Escape; press Home; wait 0.5; press No; until UIMain; wait 0.5");
        AssertNear(hubView.Position, Camera.Main!.Owner.Position);
        Assert.True(Hero.shipsContrl.Boat!.IsActiveInWorld);
        Assert.Equal((false, 0), (Atmosphere.HasFog, GameDataManager.GetCurrentGameMode()));
    }

    /// <summary>Whoever presses nothing but Enter leaves no gift behind among the others, and then sets off.</summary>
    [Fact]
    public void EnterAloneTakesTheGiftsAndThenRuns()
    {
        const int Most = 20;
        OpenHub();
        Assert.Contains(Gifts(), static door => door.HasNews);
        for (var presses = 0; presses < Most && !Master.IsGameRun; presses++)
        {
            Play("key Enter; wait 2");
        }
        Assert.True(Master.IsGameRun);
        Assert.DoesNotContain(Gifts(), static door => door.HasNews);

        static IEnumerable<HubDoor> Gifts() => Hub.Owner.GetAllInChildren<HubDoor>(includeInactive: true)
            .Where(static door => door.Place == HubPlace.Gifts && door.Owner.Active);
    }

    /// <summary>Behind a card lies its tray, and behind that the large button.</summary>
    [Theory]
    [InlineData("press Gifts; wait 0.5; press SuperGift; wait 1", "Decline", true)]
    [InlineData("press Chests; wait 1", "Leave", false)]
    public void WhoeverTapsOnWhereACardClosedFirstSeesTheHub(string way, string answer, bool isInTray)
    {
        OpenHub();
        ChestBoxManager.isFirstTutorialOpenBoxEnd = true;
        Play(way);
        var place = PointerRouter.PressPoint(PointerRouter.Pressable().Find(button => button.Owner.Name == answer)!)!.Value;
        for (var taps = 0; taps < 4; taps += TopPanel == UIMain.c_name ? 1 : 0)
        {
            PointerRouter.Tap(place);
            Run(0.4f);
        }
        Assert.Equal((UIMain.c_name, isInTray, false), (TopPanel, Hub.Buttons.IsCovered, Master.IsGameRun));

        // Then one has seen where one is. In a wide window the answer stood aside, and not where the large button is, or where the tray ends.
        Run(1.5f);
        var isOnTray = World.All<Card>().Exists(card => card.Owner.IsActiveInWorld && card.Owner.Layout().CanvasBounds.Contains(place));
        var isOverStart = PointerRouter.Pressable().Exists(button => button.Owner.Name == "Start" && button.Layout.CanvasBounds.Contains(place));
        PointerRouter.Tap(place);
        Run(3);
        Assert.Equal((isOnTray, isOverStart), (Hub.Buttons.IsCovered, Master.IsGameRun));
    }

    [Fact]
    public void TheHubTellsOfAGiftOnceAlsoAfterALevel()
    {
        OpenHub();
        Run(3);
        Assert.Contains(World.All<UIAlertItem>(), static tip => tip.IsNews);
        Play("press Map; wait 1");
        StartLevel(1);
        LTUIInterface.instance.GotoMenuScene(MenuTarget.HubAfterPause);
        RunUntil(static () => TopPanel == UIMain.c_name, limit: 20);
        Run(3);
        Assert.DoesNotContain(World.All<UIAlertItem>(), static tip => tip.IsNews);
    }

    [Fact]
    public void TheGiftBesideTheHeroAsksBeforeItsVideo()
    {
        OpenHub();
        Play("press VideoBox; wait 0.5");
        Assert.Equal(VideoBoxOffer.c_name, TopPanel);
        Play("press Decline; wait 0.5");
        Assert.Equal((UIMain.c_name, true), (TopPanel, CanPress("VideoBox")));
    }

    [Fact]
    public void TheHeroAnswersTouchesAndClownsWhenLeftAlone()
    {
        OpenHub();
        Play("wait 2; tap 360 700");
        Assert.Equal("人变飞机", HeroState);
        Play("wait 1.5; tap 360 700");
        Assert.Equal("飞机变人", HeroState);

        var touched = Clock.Time;
        RunUntil(() => HeroState is "Funny" or "Selfie", limit: 8.1f);
        Assert.True(Clock.Time - touched > 4.9f);
    }

    [Fact]
    public void WhatSitsRoundThePodiumAnswersATouch()
    {
        OpenHub();
        Play("wait 1; press Tiger; press Frog; press Duck; wait 0.1");
        Assert.True(PlayerControl.Instance!.shipsContrl.animalModelController!.m_TigerAnimator.IsIn("Stir"));
        Assert.All(World.All<Springy>(), static toy => Assert.NotEqual(1, toy.Owner.LocalScale.Y));
    }

    [Fact]
    public void TockStaysRunDownUntilHeWindsHimselfUp()
    {
        OpenHub(hero: Tock);
        RunUntil(() => HeroState == "RunDown", limit: 90);
        Run(4.9f);
        RunUntil(() => HeroState != "RunDown", limit: 5.2f);
        Assert.Equal("WindUp", HeroState);
    }

    [Fact]
    public void ControlsThatWaitForTheGreetingComeWithTimeOrADoubleTap()
    {
        OpenHub();
        Hub.Moods.showSelect = true;
        Play("key D; wait 0.8");
        Assert.False(CanPress("Start"));
        Run(0.3f);
        Assert.True(CanPress("Start"));

        Play("key D; tap 60 900; wait 0.25; tap 60 900");
        Assert.False(CanPress("Start"));
        Play("tap 60 900");
        Assert.True(CanPress("Start"));
    }

    [Fact]
    public void ANewPlayerHasNeitherUpgradesNorARace()
    {
        OpenHub(asNewPlayer: true);
        Hub.Owner.Require<RunStart>().OnclickStartPKRun();
        Run(1);
        Assert.Equal((UIMain.c_name, false, false), (TopPanel, CanPress("Upgrades"), Hub.Guide.isTutorialIng));
    }

    [Fact]
    public void TheSettingsSwitchTheSoundAndHoldTheCarousel()
    {
        OpenHub();
        Play("press Settings; press MusicSwitch; key Right");
        Assert.Equal((false, true, Pip), (MusicManager.isMusic, Hub.Buttons.MuteMusicFlag.Active, HeroOnStage));

        Play("press MusicSwitch; key Escape; wait 0.3");
        Assert.Equal((true, false, true), (MusicManager.isMusic, Hub.Buttons.MuteMusicFlag.Active, CanPress("Start")));
    }

    [Fact]
    public void TheSecondRunBringsOneChest()
    {
        OpenHub();
        DataController.instance.TotalEnterGameTimes = 2;
        Play("press Next; press Next");
        Assert.Equal(1, GameHelper.chestboxInGameCount);
    }

    [Fact]
    public void TheWayBackToTheCoverEndsBehindAFlash()
    {
        OpenHub();
        Gameplay.BackToCoverUI();
        Run(0.6f);
        var stage = SelectSceneControl.instance!;
        AssertNear(stage.backToCoverCameraPoint!.Position, stage.camera.Owner.Position);
        RunUntil(() => !stage.isSceneActive, limit: 0.5f);
        Assert.True(MusicManager.instance.isMenuBGM());
    }
}
