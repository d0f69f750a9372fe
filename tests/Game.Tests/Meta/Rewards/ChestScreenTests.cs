namespace Tumbleway.Game.Tests;

public class ChestScreenTests : HubTest
{
    [Fact]
    public void AFoundChestIsOpenedAndItsCardsCountWhateverOnePresses()
    {
        OpenHub();
        FreeTheHand();
        GameHelper.chestboxInGameCount = 2;
        Hub.Refresh();
        var coins = Coins;
        Play("press Chests; wait 0.5; press First/Unlock; wait 0.5");
        Assert.Equal((ShowOpenBoxPanel.c_name, coins + 1000), (TopPanel, Coins));

        Play("key Escape; wait 0.5");
        Assert.Equal((ChestBoxPanel.c_name, coins + 1000, 1), (TopPanel, Coins, GameHelper.chestboxInGameCount));

        Play("press First/Unlock; wait 0.5");
        Now = Now.AddMinutes(11);
        Play("wait 1.1; press First/Open; wait 25");
        Assert.Equal((ChestBoxPanel.c_name, 0), (TopPanel, GameHelper.chestboxInGameCount));
        Play("key Escape; wait 0.5");
        Assert.Equal((UIMain.c_name, false), (TopPanel, Hub.Guide.isTutorialIng));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheHandTapsOnTheFirstChestsButton(bool isWide)
    {
        OpenHub();
        Device.SightWidth = isWide ? WideSight : Canvas.Width;
        GameHelper.chestboxInGameCount = 1;
        ChestBoxPanel.Show();
        Run(1);
        var chests = ChestBoxPanel.instance!;
        Assert.True(chests.Hand.IsActiveInWorld);
        Assert.Contains(
            PointerRouter.Pressable(),
            button => button.Owner.Parent == chests.boxInGame[0].Owner && button.Layout.CanvasBounds.Contains(chests.Hand.Layout().CanvasBounds.Centre));
    }

    [Fact]
    public void WhoPressesTheGiftThatStillWaitsIsOfferedNoOtherChest()
    {
        OpenHub();
        ChestBoxManager.isFirstTutorialOpenBoxEnd = true;
        ChestBoxPanel.Show();
        var gift = ChestBoxPanel.instance!.Offers.Find(static offer => offer.Owner.Name == $"{BoxType.Free}")!;
        gift.OnclickChargeGet();
        Run(1);
        GameHelper.HidePanelPoor(ShowOpenBoxPanel.c_name);
        Run(5);
        Assert.True(gift.timeBg.Active);

        PointerRouter.Tap(gift.Owner.Child("Chest")!.Layout().CanvasBounds.Centre);
        Run(1);
        Assert.Equal(ChestBoxPanel.c_name, TopPanel);
    }

    /// <summary>And each prize is still seen.</summary>
    [Fact]
    public void QuickTapsGetThroughTheWholeShow()
    {
        OpenHub();
        ShowOpenBoxPanel.Show([new((int)ItemID.Coin, 5), new((int)ItemID.Diamond, 1)], null);
        var taps = 0;
        for (; taps < 60 && TopPanel == ShowOpenBoxPanel.c_name; taps++)
        {
            ShowOpenBoxPanel.instance!.OnClickOpenBox();
            Run(0.1f);
        }
        Assert.Equal(UIMain.c_name, TopPanel);
        Assert.InRange(taps * 0.1f, 2 * Readiness.SecondsToLook, 4);
    }

    [Fact]
    public void WhoTapsUntilAllIsOutOpensNothingBehindIt()
    {
        OpenHub();
        GameHelper.chestboxInGameCount = 1;
        Hub.Refresh();
        Run(1);
        var door = PointerRouter.PressPoint(PointerRouter.Pressable().Find(static button => button.Owner.Name == "Chests")!)!.Value;
        ShowOpenBoxPanel.Show([new((int)ItemID.Coin, 5), new((int)ItemID.Diamond, 1)], null);
        Run(2);
        for (int tap = 0, after = 0; tap < 20 && after < 2; tap++)
        {
            PointerRouter.Tap(door);
            Run(0.45f);
            after += TopPanel == ShowOpenBoxPanel.c_name ? 0 : 1;
        }
        Assert.Equal(UIMain.c_name, TopPanel);
    }

    /// <param name="rhythm">Seconds from one tap to the next.</param>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(2.3f)]
    public void WhoPressesOnAfterTheLastPrizeBuysNoChestAndBeginsNoFilm(float rhythm)
    {
        OpenHub();
        ChestBoxManager.isFirstTutorialOpenBoxEnd = true;
        GameHelper.chestboxInGameCount = 1;
        ItemManager.instance.AddItem(ItemID.Coin, 5000);
        ChestBoxPanel.Show();
        var found = ChestBoxPanel.instance!.boxInGame[0];
        found.OnClickOpenBoxBtn();
        Run(0.5f);
        var forCoins = ChestBoxPanel.instance.Offers.Find(static offer => offer.Owner.Name == $"{BoxType.Coins}")!;
        var coins = Coins;
        foreach (var price in new[] { found.BtnVieoGetReward, forCoins.BtnChargeGetBtn })
        {
            var place = PointerRouter.PressPoint(price)!.Value;
            ShowOpenBoxPanel.Show([new((int)ItemID.Diamond, 1)], ChestBoxPanel.instance.Refresh);
            for (var seconds = 0f; seconds < 15; seconds += rhythm)
            {
                PointerRouter.Tap(place);
                Run(rhythm);
            }
            Assert.Equal((false, coins), (UIManager.instance.GetPanel(VideoCard.c_name) is { Active: true }, Coins));
        }
        ChestCard.instance.OrNull()?.OnClose();
        Run(0.5f);

        // Who has looked, and wants it, presses anywhere on its card.
        Run(5);
        PointerRouter.Tap(forCoins.Owner.Child("Name")!.Layout().CanvasBounds.Centre);
        Assert.Equal((ChestCard.c_name, coins), (TopPanel, Coins));
    }

    [Fact]
    public void APressOnWhatAChestMayHoldTellsWhatItIs()
    {
        OpenHub();
        ChestCard.Show(ChestBoxManager.instance.getChestBoxJackpotListBytye(BoxType.Coins)!);
        Run(1);
        var token = ChestCard.instance!.Rows.SelectMany(static row => row.Things).First(static thing => thing.Reward?.itemId == (int)ItemID.Suipian2);
        PointerRouter.Tap(token.Owner.Layout().CanvasBounds.Centre);
        Run(0.5f);
        Assert.Equal(ChestCard.c_name, TopPanel);
        Assert.Contains(World.All<UIAlertItem>(), static tip => tip.Words.StartsWith("Time Coins: "));
    }

    /// <summary>The card has a row for each prize, and the prize is in it, with no less and no more than it says.</summary>
    [Theory]
    [InlineData(BoxType.Coins)]
    [InlineData(BoxType.Diamonds)]
    public void WhatComesOutOfABoughtChestWasShownBefore(BoxType type)
    {
        OpenHub();
        ChestBoxManager.isFirstTutorialOpenBoxEnd = true;
        var chests = ChestBoxManager.instance;
        var box = chests.getChestBoxJackpotListBytye(type)!;
        Give(box.Currency, 200 * box.boxPrice);
        chests.Open(box); // The first chest of all holds other things.
        ChestBoxPanel.Show();
        Play($"wait 0.5; press {type}/Buy; wait 0.5");
        var shown = ChestCard.instance!.Rows.Where(static row => row.Owner.Active)
            .Select(static row => row.Things.Where(static thing => thing.Owner.Active)
                .ToDictionary(static thing => thing.m_icon!.Sprite!, static thing => Numbers(thing.m_labNum!.Text)))
            .ToList();
        for (var opened = 0; opened < 100; opened++)
        {
            var prizes = chests.Open(box)!;
            Assert.Equal(shown.Count, prizes.Count);
            Assert.All(prizes.Zip(shown), static draw =>
            {
                var counts = draw.Second[Sprite.Find(ItemManager.instance.GetItem(draw.First.itemId).spriteName)!];
                Assert.InRange(draw.First.count, counts[0], counts[^1]);
            });
        }

        Buy("Answers/Buy");
        Run(0.5f);
        Assert.Equal(ShowOpenBoxPanel.c_name, TopPanel);

        static int[] Numbers(string amount) => [.. amount.TrimStart('+').Split('–').Select(int.Parse)];
    }

    [Fact]
    public void AKillDuringTheShowNeitherLosesNorRepeats()
    {
        OpenHub();
        GameHelper.chestboxInGameCount = 1;
        Hub.Refresh();
        var coins = Coins;
        Play("press Chests; wait 0.5; press First/Unlock; wait 1");
        Restart();
        OpenHub();
        Assert.Equal((coins + 1000, 0, 1), (Coins, GameHelper.chestboxInGameCount, ItemManager.instance.GetItem(4022).Count));
        Assert.All(ChestBoxManager.instance._BoxInGameList, slot => Assert.Equal(BoxStatus.Empty, slot.boxStatus));
    }

    [Fact]
    public void AVideoOpensAFoundChestOrBringsOneThatOpensAtOnce()
    {
        OpenHub();
        ChestBoxManager.isFirstTutorialOpenBoxEnd = true;
        GameHelper.chestboxInGameCount = 1;
        ChestBoxPanel.Show();
        Run(0.5f);
        Play("press First/Unlock; wait 2; press Third/Add; wait 6; press Second/Open; wait 0.5");
        Assert.Equal((ShowOpenBoxPanel.c_name, 1), (TopPanel, GameHelper.chestboxInGameCount));

        Play("key Escape; wait 3; press First/Now; wait 6");
        Assert.Equal((ShowOpenBoxPanel.c_name, 0), (TopPanel, GameHelper.chestboxInGameCount));
    }
}
