namespace Tumbleway.Game.Tests;

public class GiftTests : HubTest
{
    private const int Zephyr = 1604;
    private const int CloudBoard = 7042;
    private const int LumaPiece = 1047;

    private static ItemListener CoinCounter =>
        Hub.Owner.GetAllInChildren<ItemListener>().Find(static counter => counter.m_itmeID == (ItemIDCustom)(int)ItemID.Coin)!;

    [Fact]
    public void OverEightDaysWithRestartsEachGiftComesOnce()
    {
        var (coins, diamonds) = (0, 0);
        for (var day = 0; day < 8; day++)
        {
            OpenHub();
            (coins, diamonds) = day == 0 ? (Coins, GameHelper.s_itemDiamond.Count) : (coins, diamonds);
            for (var attempt = 0; attempt < 2; attempt++)
            {
                SevenDayRewardUI.Show();
                if (SevenDayRewardUI.IsOpen)
                {
                    SevenDayRewardUI.instance!.OnClickGetReward();
                    Assert.NotEqual(SevenDayRewardUI.c_name, TopPanel);
                }
                DailyAdRewardUI.Show();
                DailyAdRewardUI.instance!.OnClickGetReward();
                Run(6);
                DailyAdRewardUI.instance.OnClose();
            }
            Now = Now.AddDays(1);
            Restart();
        }

        OpenHub();

        // The days from Wednesday to Sunday, and a new week's first three.
        Assert.Equal((coins + 1500 + 1500 + 1500, diamonds + 15 + 10 + 10), (Coins, GameHelper.s_itemDiamond.Count));
        Assert.Equal(
            (1, true), (ItemManager.instance.GetItem(Zephyr).Count, DataController.instance.SkateBoardMgr!.GetData(CloudBoard)!.IsUnlock));
        Assert.False(SevenDayRewardUI.IsOpen);
    }

    /// <summary>The first day has a gift, too, but nobody to be greeted again.</summary>
    [Fact]
    public void EachDayGreetsOnceAndTellsItsOwnGift()
    {
        List<string> told = [];
        for (var day = 0; day < 7; day++)
        {
            OpenHub();
            Run(2.5f);
            told.AddRange(UIManager.instance.Tips.Owner.GetAllInChildren<Label>().Select(static tip => tip.Text!.Replace('\n', ' ')));
            if (SevenDayRewardUI.IsOpen)
            {
                TakeTodaysGift();
            }
            UIMain.ShowAgain();
            Run(2.5f);
            Assert.DoesNotContain(
                UIManager.instance.Tips.Owner.GetAllInChildren<Label>(), static tip => tip.Text!.Contains("together", StringComparison.Ordinal));
            Now = Now.AddDays(day < 5 ? 1 : 7);
            Restart();
        }
        Assert.Equal(
            [
                "Gift 1 of 5 is ready!", "Day 2 together! Gift 2 of 5 is ready!", "Day 3 together! Gift 3 of 5 is ready!",
                "Day 4 together! Gift 4 of 5 is ready!", "Day 5 together! Zephyr is yours today!", "Day 6 together! Free egg! Luma: 10/100",
                "Hooray, you are back! Free egg! Luma: 10/100",
            ],
            told);
    }

    [Theory]
    [InlineData(false, "Zephyr")]
    [InlineData(true, "+400")]
    public void WhoHasTheLastDaysMechIsPromisedItsPrice(bool isMine, string promise)
    {
        OpenHub();
        if (isMine)
        {
            ItemManager.instance.AddItem(Zephyr, 1);
        }
        SevenDayRewardUI.Show();
        Assert.Equal(promise, SevenDayRewardUI.instance!.m_listSevenItemData[^1].m_labNum!.ShownText);
    }

    [Fact]
    public void TheWeeksSkateboardCanBeRiddenAtOnce()
    {
        OpenHub();
        DailyAdRewardUI.GetRewardCount = 4;
        DailyAdRewardUI.Show();
        DailyAdRewardUI.instance!.OnClickGetReward();
        Run(6);
        Assert.True(DataController.instance.SkateBoardMgr!.GetData(CloudBoard)!.IsUnlock);
    }

    [Fact]
    public void TheDaysGiftComesAgainOnTheSameDayOfTheNextMonth()
    {
        OpenHub();
        Play("press Gifts; wait 0.5; press SignIn; wait 0.5; press Collect; wait 0.5");
        Assert.False(SevenDayRewardUI.IsDue);
        Now = Now.AddMonths(1);
        Assert.True(SevenDayRewardUI.IsDue);
    }

    [Fact]
    public void ALateFirstClaimBringsAllOfTheSecondDaysGiftToo()
    {
        OpenHub();
        DataController.instance.LoginGameTimes = 3;
        var (coins, diamonds, pieces) = (Coins, GameHelper.s_itemDiamond.Count, ItemManager.instance.GetItem(LumaPiece).Count);
        var told = 0;
        SevenDayRewardUI.Show(() => told++);
        SevenDayRewardUI.instance!.OnClose();
        Assert.Equal(
            (coins + 500, diamonds + 5, pieces + 5), (Coins, GameHelper.s_itemDiamond.Count, ItemManager.instance.GetItem(LumaPiece).Count));
        Assert.Equal((1, UIMain.c_name), (told, TopPanel));
        Now = Now.AddDays(1);
        SevenDayRewardUI.Show();
        SevenDayRewardUI.instance!.OnClickGetReward();
        Assert.Equal(coins + 1500, Coins);
    }

    [Fact]
    public void WhoeverHasTheLastDaysMechGetsItsPrice()
    {
        OpenHub();
        Prizes.Give(Zephyr, 1);
        Settings.SetString("loginDay", MD5Code.Encode("-1_4_1"));
        var diamonds = GameHelper.s_itemDiamond.Count;
        SevenDayRewardUI.Show();
        SevenDayRewardUI.instance!.OnClickGetReward();
        Assert.Equal((diamonds + 400, 1), (GameHelper.s_itemDiamond.Count, ItemManager.instance.GetItem(Zephyr).Count));
    }

    [Fact]
    public void TheGiftBesideTheHeroIsSavedBeforeItIsTaken()
    {
        OpenHub();
        var before = Held();
        Play("press VideoBox; wait 0.5; press Watch; wait 5.4");
        var given = Held();
        Assert.NotEqual(before, given);
        Assert.Equal(ShowOpenBoxPanel.c_name, TopPanel);
        Play("wait 0.5; key Escape; wait 0.5");
        Assert.Equal((UIMain.c_name, given), (TopPanel, Held()));

        int Held() => ItemManager.instance.getItems().Values.Sum(item => item.Count);
    }

    [Fact]
    public void TheGiftBesideTheHeroWaitsForWhoLeavesItsVideo()
    {
        OpenHub();
        Play("press VideoBox; wait 0.5; press Watch; wait 2; key Escape; wait 0.5");
        Assert.Equal((UIMain.c_name, true), (TopPanel, CanPress("VideoBox")));
    }

    [Theory]
    [InlineData("")]
    [InlineData("what?")]
    [InlineData("7")]
    public void ADamagedCalendarBeginsAfresh(string saved)
    {
        StartServices();
        Settings.SetString("loginDay", saved);
        Assert.True(SevenDayRewardUI.IsDue);
    }

    /// <summary>Who watches its video may be surprised again the next day, and who has said no in a week.</summary>
    [Theory]
    [InlineData("press Watch; wait 12", 2, 30)]
    [InlineData("key Escape; wait 0.5", 2, 6)]
    public void ASurpriseMayComeOnceADayAfterTheThirdRun(string answer, int fewest, int most)
    {
        OpenHub();
        var profile = DataController.instance;
        var shown = 0;
        for (var day = 0; day < 40; day++)
        {
            profile.isGetGoldADBox = profile.isGetRoleADBox = profile.isGetPetADBox = profile.isGetDiamondADBox = true;
            for (profile.todayEnterGameTimes = 1; profile.todayEnterGameTimes < 8; profile.todayEnterGameTimes++)
            {
                HubOffers.ShowAutoWindow(isBackFromGame: true);
                if (TopPanel == ADBoxUI.c_name)
                {
                    Assert.Equal(3, profile.todayEnterGameTimes);
                    shown++;
                    Play($"wait 0.5; {answer}");
                    Assert.Equal(UIMain.c_name, TopPanel);
                }
            }
            Now = Now.AddDays(1);
        }

        Assert.InRange(shown, fewest, most);
    }

    [Theory]
    [InlineData(8, UIMain.c_name, "wait 0.5", UIMain.c_name)]
    [InlineData(9, UIPackageNewSubScription.c_name, "press Watch; wait 6; key Escape", DailyAdRewardUI.c_name)]
    [InlineData(9, UIPackageNewSubScription.c_name, "key Escape", UIMain.c_name)]
    public void AfterAVideoTheVipWeekOpensForWhoeverHasComeThatFarAndThenTheDailyGiftIfThatWasTaken(
        int games, string first, string answer, string second)
    {
        OpenHub();
        FreeTheHand();
        Unfolding.Step = games;
        DataController.instance.TotalEnterGameTimes = 0;
        DataController.instance.NeedShowVIP = true;
        Arrive(isUIGameover: false);
        Assert.Equal(UIMain.c_name, TopPanel);
        Arrive(isUIGameover: true);
        Assert.Equal(first, TopPanel);
        Play($"wait 2; {answer}; wait 0.5");
        Assert.Equal(UIMain.c_name, TopPanel);
        Arrive(isUIGameover: true);
        Assert.Equal(second, TopPanel);
    }

    [Fact]
    public void WhoHasPlansInTheHubFindsNoOfferBeforeTheNextArrival()
    {
        OpenHub();
        FreeTheHand();
        Unfolding.Step = 9;
        DataController.instance.NeedShowVIP = true;
        Arrive(isUIGameover: true, seconds: 1);
        Play("press Gifts; wait 1; key Escape; wait 3");
        Assert.Equal(UIMain.c_name, TopPanel);
        Arrive(isUIGameover: true);
        Assert.Equal(UIPackageNewSubScription.c_name, TopPanel);
    }

    /// <summary>Whatever it was that the player didn't want.</summary>
    [Theory]
    [InlineData("press VideoBox; wait 0.5; press Decline; wait 0.5")]
    [InlineData("press VideoBox; wait 0.5; key Escape; wait 0.5")]
    public void OnADayWithANoNothingIsOfferedUnasked(string refusal)
    {
        OpenHub();
        FreeTheHand();
        Unfolding.Step = 9;
        DataController.instance.NeedShowVIP = true;
        Play("wait 3; " + refusal);
        Arrive(isUIGameover: true);
        Assert.Equal(UIMain.c_name, TopPanel);
        Now = Now.AddDays(1);
        TakeTodaysGift();
        Arrive(isUIGameover: true);
        Assert.Equal(UIPackageNewSubScription.c_name, TopPanel);
    }

    [Theory]
    [InlineData("press Decline; wait 0.5", UIMain.c_name)]
    [InlineData("press Watch; wait 6; key Escape; wait 0.5", UIPackageNewSubScription.c_name)]
    public void AfterANoTheVipWeekNeverOpensByItselfAgain(string answer, string aWeekLater)
    {
        OpenHub();
        FreeTheHand();
        Unfolding.Step = 9;
        OfferAfterAVideo();
        Play($"wait 2; {answer}");
        Assert.Equal(UIMain.c_name, TopPanel);

        Now = Now.AddDays(7);
        PlayerUtils.Save("DailyGiftNext", false);
        OfferAfterAVideo();
        Assert.Equal(aWeekLater, TopPanel);

        static void OfferAfterAVideo()
        {
            DataController.instance.NeedShowVIP = true;
            HubOffers.ShowAutoWindow(isBackFromGame: true);
        }
    }

    [Fact]
    public void TheWinterParcelComesOnce()
    {
        Now = new DateTime(2026, 12, 24, 12, 0, 0);
        OpenHub();
        DataController.instance.TotalEnterGameTimes = 1;
        var diamonds = GameHelper.s_itemDiamond.Count;
        HubOffers.ShowAutoWindow(isBackFromGame: false);
        Play("wait 0.5; key Escape; wait 0.5");
        Assert.Equal(ShowOpenBoxPanel.c_name, TopPanel);
        Play("key Escape; wait 0.5");
        HubOffers.ShowAutoWindow(isBackFromGame: false);
        Assert.Equal((UIMain.c_name, diamonds + 20), (TopPanel, GameHelper.s_itemDiamond.Count));
    }

    /// <summary>Its panel was left before the prize could fly.</summary>
    [Fact]
    public void APromiseThatWasLeftDoesNotSpoilTheNextGift()
    {
        OpenHub();
        Play("press Upgrades; wait 0.5");
        UIManager.instance.Prizes.Await((int)ItemID.Coin, 100);
        Play("key Escape; wait 0.5");

        Give(ItemID.Coin, 100);
        UIManager.instance.Prizes.Send((int)ItemID.Coin, 100, Hub.Owner.Layout());
        Assert.Equal(Coins - 100, CoinCounter.m_labelNumber!.PassingNumber);
    }

    /// <summary>As after a run, whose coins are in the purse of the screen before its result.</summary>
    [Fact]
    public void WhatWasSeenInThePurseIsNotTakenBack()
    {
        OpenHub();
        Give(ItemID.Coin, 100);
        Run(3);
        UIManager.instance.Prizes.Send((int)ItemID.Coin, 100, Hub.Owner.Layout());
        Assert.Equal(Coins, CoinCounter.m_labelNumber!.PassingNumber ?? Coins);
    }

    /// <summary>It has come in over a panel that closes then.</summary>
    [Theory]
    [InlineData((int)ItemID.Coin, false)]
    [InlineData(LumaPiece, true)]
    public void ACounterAtTheTopStandsNeitherBesideItsTwinNorOverAButton(int won, bool stays)
    {
        OpenHub();
        Play("press Settings; wait 0.5");
        Give((ItemID)won, 5);
        UIManager.instance.Prizes.Send(won, 5, Hub.Owner.Layout());
        Run(1.5f);
        Play("key Escape; wait 0.5");
        var counter = UIManager.instance.Prizes.Counter.Owner;
        Assert.Equal(stays, counter.IsActiveInWorld);
        Assert.DoesNotContain(PointerRouter.Pressable(), button => stays && button.Layout.CanvasBounds.Overlaps(counter.Layout().CanvasBounds));
    }

    /// <summary>Whether the next gift comes while the last one still flies, while it is counted, or after that.</summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.3f)]
    [InlineData(3)]
    public void NoCounterFallsAsGiftsComeOneAfterTheOther(float pause)
    {
        OpenHub();
        var counter = CoinCounter;
        long shown = Coins;
        for (var gift = 0; gift < 3; gift++)
        {
            Give(ItemID.Coin, 100);
            UIManager.instance.Prizes.Send((int)ItemID.Coin, 100, Hub.Owner.Layout());
            Watch(pause);
        }
        Watch(4);
        Assert.Equal(Coins, shown);

        void Watch(float seconds)
        {
            for (var end = Clock.RealTime + seconds; Clock.RealTime < end; Step())
            {
                var now = counter.m_labelNumber!.PassingNumber ?? Coins;
                Assert.InRange(now, shown, Coins);
                shown = now;
            }
        }
    }

    /// <summary>And looks round.</summary>
    private void Arrive(bool isUIGameover, float seconds = 2.5f)
    {
        UIMain.Show(isShowUnlock: true, UIMain.ChosenHero, RoleAni.Select, isSkipAnim: false, isUIGameover, openRankUI: false);
        Run(seconds);
    }
}
