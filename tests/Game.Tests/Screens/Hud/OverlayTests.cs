namespace Tumbleway.Game.Tests;

public class OverlayTests : HudTest
{
    private const int Magnet = (int)TypeProp.Magnet;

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
        Hold(Magnet, 1);
        Run(0.5f);
        Overlay.setVisibleForGame(false);
        Play("key Escape; key Digit2");
        Assert.Equal((true, 1), (Master.IsGameRun, ItemManager.instance.GetItem(Magnet).Count));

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

    [Theory]
    [InlineData("press Boost")]
    [InlineData("key E")]
    public void AFullEnergyBarBuysOneSprint(string press)
    {
        StartEmptyRun();
        Run(2);
        var usual = MetresInASecond();
        DataController.instance.curCollectEnergyNum = Overlay.Energy.MaxCollectEnergy;
        Step(2);
        Play(press);

        Assert.Equal((0, false), (DataController.instance.curCollectEnergyNum, Overlay.Energy.FullEnergy.Active));
        Assert.True(MetresInASecond() > 1.2f * usual);
    }

    [Theory]
    [InlineData("press Magnet")]
    [InlineData("key Digit2")]
    public void APropIsUsedOnceWhileItLasts(string press)
    {
        StartEmptyRun();
        Hold(Magnet, 3);
        Play($"{press}; wait 0.5; {press}");

        Assert.Equal(2, ItemManager.instance.GetItem(Magnet).Count);
        Assert.True(Overlay.m_propUI.m_listButton[1].m_time > 0);
    }

    [Fact]
    public void APowerLeavesTheThumbWhileItRunsAndAnEmptyOneStaysAway()
    {
        StartEmptyRun();
        Hold(Magnet, 1);
        Run(0.5f);
        var button = Overlay.m_propUI.m_listButton[1];
        Assert.True(Height() < -Canvas.Height / 4);

        Play("press Magnet; wait 1");
        Assert.True(Height() > Canvas.Height / 4);
        Overlay.m_propUI.ClearProp(TypeProp.Magnet);
        Run(0.5f);
        Assert.DoesNotContain(PointerRouter.Pressable(), other => other.Owner == button.Owner);

        float Height() => button.Owner.Layout().CanvasBounds.Centre.Y;
    }

    /// <summary>Whoever presses the old place of a power must not find a shop there.</summary>
    [Fact]
    public void WhatIsCarriedKeepsItsSeatAndOneOfferHangsAboveIt()
    {
        StartServices();
        Unfolding.ShowAll();
        Hold((int)ItemID.Diamond, 300);
        Array.ForEach((TypeProp[])[TypeProp.Shield, TypeProp.Magnet, TypeProp.Clear], static power => Hold((int)power, 0));
        Hold((int)TypeProp.DoubleCoin, 1);
        StartEmptyRun();
        Run(1);
        var corner = PlaceOf(TypeProp.DoubleCoin);
        var offered = Assert.Single(Overlay.m_propUI.m_listButton, static button => button.Seating == Seating.Offer);
        Assert.True(PlaceOf((TypeProp)offered.m_itemID).Y > corner.Y);

        Hold((int)TypeProp.Clear, 1);
        Gameplay.EndGame();
        LTUIInterface.instance.GotoMenuScene(MenuTarget.HubAfterPause);
        RunUntil(() => UIMain.instance is { IsLive: true });
        StartEmptyRun();
        Run(1);
        Assert.Equal(corner, PlaceOf(TypeProp.DoubleCoin));
        Assert.True(PlaceOf(TypeProp.Clear).X > corner.X);

        static Vector2 PlaceOf(TypeProp power) =>
            Overlay.m_propUI.m_listButton.Find(button => button.m_itemID == (int)power)!.Owner.Layout().CanvasBounds.Centre;
    }

    [Theory]
    [InlineData(50, "key Right; wait 0.1; key Enter; wait 0.5; key Up; wait 0.1; key Enter", 0, 4)]
    [InlineData(50, "key Enter", 50, 0)] // diamonds are only paid where the hand was moved to them
    [InlineData(49, "press Buy; wait 0.2; key Escape; wait 0.2; key Escape", 49, 0)]
    public void AMissingPropIsOfferedAndTheRunGoesOn(int diamonds, string answer, int diamondsLeft, int propsLeft)
    {
        StartEmptyRun();
        Hold(Magnet, 0);
        Hold((int)ItemID.Diamond, diamonds);
        Overlay.m_propUI.m_listButton[1].OnClickProp();
        Step();
        Assert.False(Master.IsGameRun);

        Play(answer);
        Assert.Equal((diamondsLeft, propsLeft, true), (Diamonds, ItemManager.instance.GetItem(Magnet).Count, Master.IsGameRun));
    }

    [Fact]
    public void EveryKeyIsReadWholeHoweverManyPowersThereAre()
    {
        StartEmptyRun();
        foreach (var power in Overlay.m_propUI.m_listButton)
        {
            Hold(power.m_itemID, 2);
        }
        Hold((int)ItemIDCustom.Mech, 1);
        Overlay.m_skillUI.RefreshButton(true);
        Input.FeedKeyStroke(Key.Up);
        Run(2);

        var buttons = PointerRouter.Pressable();
        var caps = Overlay.Owner.GetAllInChildren<KeyCap>().FindAll(static cap => cap.Owner.Require<Group>().Alpha > 0 && PartOf(cap) is { Interactable: true });
        Assert.True(caps.Count >= 5, $"{caps.Count}");
        foreach (var cap in caps)
        {
            var place = cap.Owner.Layout().CanvasBounds;
            Assert.DoesNotContain(buttons, button => !cap.Owner.IsWithin(button.Owner) && button.Layout.CanvasBounds.Overlaps(place));
        }

        static Group? PartOf(KeyCap cap) => cap.Owner.Parent!.GetInParents<Group>();
    }

    /// <summary>Whoever presses the key of a power in full run wants the power, not a shop.</summary>
    [Fact]
    public void TheKeyOfAnEmptyPowerOpensNoShop()
    {
        StartServices();
        Unfolding.ShowAll();
        Hold((int)TypeProp.Shield, 1);
        Hold(Magnet, 0);
        Hold((int)ItemID.Diamond, 300);
        StartEmptyRun();
        Run(1);
        Play("key Digit2; wait 0.5");
        Assert.True(Master.IsGameRun);
        Play("press Magnet; wait 0.5");
        Assert.True(IsShown(UIGamePropBuy.c_name));
        Play("key Escape; wait 1");

        // A no to one power is a no to all that a run sells.
        var empty = Overlay.m_propUI.m_listButton.FindAll(static button => button.m_item.Count == 0);
        Assert.NotEmpty(empty);
        Assert.All(empty, static button => Assert.Equal(Seating.None, button.Seating));
        Assert.False(Overlay.m_skillUI.m_buttonSkillMech!.IsPromised);
        Hold(Magnet, 1);
        Play("wait 0.5; key Digit2; wait 0.5");
        Assert.True(Overlay.m_propUI.m_listButton[1].m_time > 0);
    }

    [Fact]
    public void WhoRefusesTheMechIsOfferedNoPowerThatRunsOutEither()
    {
        StartServices();
        Unfolding.ShowAll();
        Hold(Magnet, 0);
        Hold((int)ItemID.Diamond, 300);
        StartEmptyRun();
        Run(6);
        Overlay.m_skillUI.m_buttonSkillMech!.OnClickSkill();
        Play("wait 0.5");
        Assert.True(IsShown(UIMechBuy.c_name));
        Play("key Escape; wait 1");
        Overlay.m_propUI.UseProp(TypeProp.Magnet, 0.5f);
        Run(1);
        Assert.Equal(Seating.None, Overlay.m_propUI.m_listButton[1].Seating);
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

    /// <summary>More bolts than it takes don't keep it there while its button waits for the lesson.</summary>
    [Fact]
    public void TheEnergyRingLeavesWhenItIsFull()
    {
        StartEmptyRun();
        Unfolding.Step = 0;
        DataController.instance.curCollectEnergyNum = Overlay.Energy.MaxCollectEnergy + 1;
        Run(0.2f);
        Assert.True(Overlay.Energy.energyBar.Owner.Active);
        Run(3);
        Assert.False(Overlay.Energy.energyBar.Owner.Active);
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
