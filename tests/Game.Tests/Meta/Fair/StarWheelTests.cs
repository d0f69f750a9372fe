namespace Tumbleway.Game.Tests;

public class StarWheelTests : HubTest
{
    private const int Stall = UIBigWheelManager.StarWheelStall;
    private const int Ticket = 2007;
    private const int SnailHouse = 502;

    private static UIBigWheelManager Manager => UIBigWheelManager.instance;

    private static UIBigWheelMainPanel Panel => UIBigWheelMainPanel.SharedBigWheelMain()!;

    private static int Stars => Manager.StarsOf(Manager.bigWheelCfgId);

    [Fact]
    public void TheWheelRestsOnItsSlotFromEverySlotToEverySlot()
    {
        var motion = new WheelMotion();
        var slots = Enumerable.Range(0, WheelMotion.SlotCount);
        foreach (var to in from step in slots from start in slots select start * (step + 1) % WheelMotion.SlotCount)
        {
            List<float> way = [motion.Angle, .. motion.Turn(60, 0.2f, () => to)];
            Assert.InRange(way.Count, 2 * 60, 6 * 60);
            Assert.Equal(WheelMotion.RestOn(to), motion.Angle);

            // It never turns back, and its last step before it rests is a small one.
            var steps = way.Zip(way.Skip(1), (before, after) => after - before).SkipLast(1).ToList();
            Assert.All(steps, step => Assert.True(step >= 0));
            Assert.InRange(Maths.Repeat(way[^2] - way[^1] + 180, 360) - 180, -4, 4);
        }
    }

    [Fact]
    public void WhatTheSlotsGiveCanBeReadWhileTheWheelTurns()
    {
        OpenHub();
        UIBigWheelMainPanel.Show();
        Play("wait 1; press Start; wait 1.3");
        Assert.NotEqual(0, Panel.WheelsObj.LocalEuler.Z);
        Assert.All(Panel.WheelList, static slot => Assert.Equal(1, slot.numsprite.Owner.Up.Y, 0.001f));
    }

    [Fact]
    public void TheSlotsComeAsOftenAsTheTableSays()
    {
        StartServices();
        Manager.init(Stall, SnailHouse, 1);
        const int Draws = 100_000;
        var drawn = new int[WheelMotion.SlotCount];
        for (var i = 0; i < Draws; i++)
        {
            drawn[Manager.Draw()]++;
        }
        Assert.All(drawn.Index(), slot => Assert.Equal(slot.Index % 2 == 0 ? 13 : 12, 100f * slot.Item / Draws, 0.5f));
    }

    [Fact]
    public void ALuckyLettersPrizeHasItsWheelAfterAnEndlessRun()
    {
        OpenHub();
        foreach (var prize in CallsManager.instance.m_dicRedPaperItems.Values)
        {
            UIBigWheelMainPanel.Show((int)GameModel.Adventure, prize.rewardID, prize.rewardNumber);
            Assert.Equal((UIBigWheelMainPanel.Name, prize.rewardID, prize.rewardNumber),
                (TopPanel, Manager.Wheel!.rewarditem_id, Manager.RewardNums));
            GameHelper.HidePanelPoor(UIBigWheelMainPanel.Name, isDestroy: true);
        }
    }

    [Fact]
    public void TheFirstSpinIsFreeThenTicketsPayThenCoins()
    {
        StartServices();
        Manager.init(Stall, SnailHouse, 1);
        Assert.Equal(0, Manager.Price(isFree: true).Count);
        Assert.Equal(((int)ItemID.Coin, 200), (Manager.Price(isFree: false).itemId, Manager.Price(isFree: false).Count));
        ItemManager.instance.AddItem(Ticket, 1);
        Assert.Equal((Ticket, 1), (Manager.Price(isFree: false).itemId, Manager.Price(isFree: false).Count));
        Assert.True(Manager.Begin(3, Manager.Price(isFree: false)));
        Assert.Equal((0, (int)ItemID.Coin), (ItemManager.instance.GetItem(Ticket).Count, Manager.Price(isFree: false).itemId));
        Assert.Equal(0, Manager.Land()?.Result);

        Give(ItemID.Coin, -Coins + 199);
        Assert.False(Manager.Begin(2, Manager.Price(isFree: false)));
        Assert.Equal((199, null, 0), (Coins, Manager.Land(), Stars));
    }

    /// <summary>The button of the free spin comes back with a price.</summary>
    [Fact]
    public void WhoTapsOnAfterTheFreeSpinGivesNoTicket()
    {
        OpenHub();
        UIBigWheelMainPanel.Show();
        Run(1.5f);
        ItemManager.instance.AddItem(Ticket, 3);
        var place = PointerRouter.PressPoint(Panel.StartButtonObj)!.Value;
        for (var tap = 0; tap < 14; tap++)
        {
            PointerRouter.Tap(place);
            Run(1);
        }
        Assert.Equal((false, true, 3), (Manager.IsFreeSpinLeft, Panel.StartButtonObj.Owner.Active, ItemManager.instance.GetItem(Ticket).Count));

        Play("press Back; wait 1");
        UIBigWheelMainPanel.Show();
        Play("wait 1.5; press HintOK; press Start");
        Assert.Equal(2, ItemManager.instance.GetItem(Ticket).Count);
    }

    /// <param name="way">Who has gone to the button with the keys stays there, while it is free.</param>
    [Theory]
    [InlineData("")]
    [InlineData("key Up; wait 0.2; key Down; wait 0.2; ")]
    public void EnterPressedOnAfterTheFreeSpinGivesNoTicket(string way)
    {
        OpenHub();
        UIBigWheelMainPanel.Show();
        Run(1.5f);
        ItemManager.instance.AddItem(Ticket, 3);
        Play(way + string.Concat(Enumerable.Repeat("key Enter; wait 0.7; ", 14)));
        Assert.Equal((false, 3), (Manager.IsFreeSpinLeft, ItemManager.instance.GetItem(Ticket).Count));
    }

    [Fact]
    public void FiveStarsWinWhatLiesInTheMiddleOnce()
    {
        OpenHub();
        Play("key Escape; wait 1.5; press StarWheel; wait 1.3");
        Manager.init(Stall, SnailHouse, 1);
        foreach (var expected in new[] { 2, 4, 0 })
        {
            Panel.DoBigWheelStartClick(2, CostItem: false);
            Play("key Enter; press Back; key Escape");
            RunUntil(() => Panel.bigWheelState is BigWheelState.Wheelend, limit: 8);
            Assert.Equal(expected, Stars);
            Run(2.2f);
        }
        Assert.Equal((UIUnlocked.c_name, 1, 2000), (TopPanel, ItemManager.instance.GetItem(SnailHouse).Count, Coins));

        Play("wait 2; key Enter; wait 2");
        Assert.NotEqual(SnailHouse, Manager.Wheel!.rewarditem_id);
        Play("key Escape; wait 0.6");
        Assert.Equal(SelectModelUI.c_name, TopPanel);
    }

    /// <summary>Nobody gives coins to have something that is used up in place of something to keep.</summary>
    [Fact]
    public void AnExchangeBringsWhatItsButtonShows()
    {
        OpenHub();
        UIBigWheelMainPanel.Show(Stall, SnailHouse, 1);
        Run(1.5f);
        for (var coins = Coins - 50; coins >= 1800; coins -= 50)
        {
            var shown = Panel.Other.Sprite;
            Play("press Refresh; press OK; wait 1.5");
            Assert.Equal((coins, shown, true), (Coins, Panel.m_RewardInfo.RewardItem.Sprite, Manager.Wheel!.IsSingle));
        }

        Manager.curcompetition_version_bigwheelconfigList.FindAll(static wheel => wheel.IsSingle && wheel != Manager.Wheel)
            .ForEach(static wheel => ItemManager.instance.AddItem(wheel.rewarditem_id, 1));
        GameHelper.HidePanelPoor(UIBigWheelMainPanel.Name, isDestroy: true);
        UIBigWheelMainPanel.Show(Stall, Manager.Wheel!.rewarditem_id, 1);
        Run(1.5f);
        Assert.False(CanPress("Refresh"));
    }

    [Fact]
    public void ASpinThatIsCutOffLandsOnceWhenTheGameStartsAgain()
    {
        OpenHub();
        Manager.init(Stall, SnailHouse, 1);
        Assert.True(Manager.Begin(2, Manager.Price(isFree: false)));
        foreach (var _ in Enumerable.Range(0, 2))
        {
            Restart();
            OpenHub();
            Manager.init(Stall, SnailHouse, 1);
            Assert.Equal((1800, 2), (Coins, Stars));
        }
    }

    /// <summary>There are several prizes, so one start after which the right one came by luck would show nothing.</summary>
    [Fact]
    public void StarsThatWerePaidForWaitUnderTheirPrizeAtEveryStart()
    {
        OpenHub();
        Manager.init(Stall, SnailHouse, 1);
        Manager.Begin(2, Manager.Price(isFree: false));
        Manager.Land();
        for (var start = 0; start < 6; start++)
        {
            Restart();
            OpenHub();
            UIBigWheelMainPanel.Show();
            Assert.Equal((SnailHouse, 2, 2), (Manager.Wheel!.rewarditem_id, Stars, Manager.curlevel));
            Assert.Equal([true, true, false, false, false], Enumerable.Range(0, 5).Select(star => Panel.fivestarObj.LightOf(star).Active));
        }

        ItemManager.instance.AddItem(SnailHouse, 1);
        UIBigWheelMainPanel.Show();
        Assert.NotEqual(SnailHouse, Manager.Wheel!.rewarditem_id);
    }

    [Fact]
    public void TheCardAboutTicketsComesOnceWithTheFirstTicket()
    {
        OpenHub();
        Assert.False(HasCard());
        ItemManager.instance.AddItem(Ticket, 1);
        Assert.True(HasCard());
        Play("press HintOK");

        Restart();
        OpenHub();
        Assert.False(HasCard());

        static bool HasCard()
        {
            GameHelper.HidePanelPoor(UIBigWheelMainPanel.Name, isDestroy: true);
            UIBigWheelMainPanel.Show();
            Run(1.5f);
            return Panel.m_BigWheelHintPanel.HintPanelObj.Active;
        }
    }

    [Fact]
    public void ASpinOnAWheelWhoseTableIsDamagedLandsOnceThatIsMended()
    {
        OpenHub();
        Manager.init(Stall, SnailHouse, 1);
        Assert.True(Manager.Begin(2, null));
        var sound = File.ReadAllText(Content.FindFile("data/BigWheelConfigList", ".xml")!);

        Restart();
        WriteContent("data/BigWheelConfigList.xml", sound.Replace("1,0,2,0,1,0,1,1", "1,-1"));
        OpenHub();
        Assert.False(Manager.IsOpen(Stall));
        ExpectError("stays in the shed");

        Restart();
        WriteContent("data/BigWheelConfigList.xml", sound);
        OpenHub();
        Manager.init(Stall, SnailHouse, 1);
        Assert.Equal(2, Stars);
    }

    /// <summary>The stall is opened from the title, before the hub could hand the prize over.</summary>
    [Fact]
    public void AfterAWinThatWasCutOffTheStallOpensWithAnotherPrize()
    {
        OpenHub();
        Manager.init(Stall, SnailHouse, 1);
        PlayerUtils.Save($"BigWheelManager.{Manager.bigWheelCfgId}", Manager.curlevel = 3);
        Manager.Begin(2, null);

        Restart();
        OpenMainScene();
        UIBigWheelMainPanel.Show(Stall, SnailHouse, 1);
        Run(1.5f);
        Assert.Equal((1, BigWheelState.Wheelstart), (ItemManager.instance.GetItem(SnailHouse).Count, Panel.bigWheelState));
        Assert.NotEqual(SnailHouse, Manager.Wheel!.rewarditem_id);
        Assert.True(Panel.StartButtonObj.Owner.IsActiveInWorld);
    }

    [Fact]
    public void WithoutConfirmationTheLastStarIsPassedBy()
    {
        StartServices();
        Manager.init(Stall, SnailHouse, 1);
        Manager.Wheel!.fromserver = "Y";
        PlayerUtils.Save($"BigWheelManager.{Manager.bigWheelCfgId}", Manager.curlevel = 4);
        Manager.Begin(4, null);
        Assert.Equal(new WheelLanding(0, 4, null), Manager.Land());
    }

    [Fact]
    public void AWheelWithABrokenTableStaysAway()
    {
        StartServices();
        Manager.bigWheelConfigList.ForEach(wheel => wheel.results = "1,2");
        Assert.False(Manager.IsOpen(Stall));
        ExpectError("stays in the shed");
    }
}
