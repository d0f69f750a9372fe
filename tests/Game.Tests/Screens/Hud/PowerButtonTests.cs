namespace Tumbleway.Game.Tests;

/// <summary>The buttons of what helps in a run, and the offers that hang above them.</summary>
public class PowerButtonTests : HudTest
{
    private const int Magnet = (int)TypeProp.Magnet;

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

    /// <summary>What sweeps the road is no help to who flies high above it.</summary>
    [Theory]
    [InlineData(TypeProp.Clear, "key Digit4", false)]
    [InlineData(TypeProp.Shield, "key Digit1", false)]
    [InlineData(TypeProp.Magnet, "key Digit2", true)]
    public void OnARainbowOnlyWhatHelpsThereIsUsedUp(TypeProp prop, string press, bool isOfUse)
    {
        StartEmptyRun();
        Hold((int)prop, 1);
        FlyRewardRoad.Lift(Hero);
        RunUntil(() => Hero.character.isFlyReward, limit: 5);
        Play($"wait 0.5; {press}; wait 0.5");
        Assert.Equal(isOfUse ? 0 : 1, ItemManager.instance.GetItem((int)prop).Count);
    }

    /// <summary>Where each slash pops a toy anyway, twice the force is worth nothing.</summary>
    [Theory]
    [InlineData(6, false)]
    [InlineData(10, true)]
    public void TwiceTheForceIsOnlyUsedUpWhereSomebodyTakesMoreThanOneSlash(int level, bool isOfUse)
    {
        StartLevel(level);
        var button = Overlay.m_propUI.m_listButton.Find(static button => button.m_itemID == (int)TypeProp.Double)!;
        button.Owner.Require<Debut>().End();
        Hold(button.m_itemID, 1);
        RunUntil(static () => World.All<EnemyBase>().Count > 0, limit: 30);
        Play("wait 1; key Digit5; wait 0.5");
        Assert.Equal((isOfUse, isOfUse ? 0 : 1), (button.m_time > 0, button.m_item.Count));
    }

    /// <summary>The buttons come only behind the lessons, in which the hero's own bubble may have burst.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void TheClockOfAnInbornBubbleIsThatOfTheBubble(float secondsLeft)
    {
        StartEmptyRun();
        var bubble = Hero.skillControl.Shield;
        bubble.Clear();
        if (secondsLeft > 0)
        {
            bubble.Start(secondsLeft);
        }
        Overlay.m_propUI.Show();
        Assert.Equal(secondsLeft, Overlay.m_propUI.m_listButton.Find(static button => button.m_itemID == (int)TypeProp.Shield)!.m_time, 0.1f);
    }

    /// <summary>A thumb finds it in the next run where it was in the last, also behind a bubble that the hero is born with.</summary>
    [Fact]
    public void AShieldKeepsItsCornerFromRunToRun()
    {
        const int DoubleCoins = 6;
        StartEmptyRun();
        Overlay.m_propUI.m_listButton.ForEach(static button => button.m_item.Count = 0);
        Run(1);
        Hold((int)TypeProp.Shield, 1);
        Run(1);
        Assert.Equal(0, SeatsLeftOf("Shield"));

        Hold(DoubleCoins, 1);
        Hero.skillControl.Shield.Start(2);
        Overlay.m_propUI.Show();
        GameEventDispatcher.dispatcherEvent(this, new G_StartGameEvent());
        Run(4);
        Assert.Equal((0, 1), (SeatsLeftOf("Shield"), SeatsLeftOf("DoubleCoins")));

        static int SeatsLeftOf(string name)
        {
            var at = Place(name);
            return Overlay.m_propUI.m_listButton.Count(button => button.Seating == Seating.Thumb && Place(button.Owner.Name) < at);
        }

        static float Place(string name) => Overlay.m_propUI.m_listButton.Find(button => button.Owner.Name == name)!.Owner.Layout().At.X;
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
}
