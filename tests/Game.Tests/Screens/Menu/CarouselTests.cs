namespace Tumbleway.Game.Tests;

/// <summary>Friends stand side by side on the stage of the hub: one looks at them, meets them, and sets off with one.</summary>
public class CarouselTests : HubTest
{
    [Theory]
    [InlineData("press Next", "press Previous")]
    [InlineData("key Right", "key Left")]
    [InlineData("swipe Left", "swipe Right")]
    public void TheCarouselGoesRoundSixHeroesWithoutChoosingOne(string forward, string back)
    {
        OpenHub();
        List<int> seen = [];
        GoByKeys("Next");
        foreach (var command in Enumerable.Repeat(forward, 6).Concat([back, back]))
        {
            Play(command + "; wait 0.3");
            seen.Add(HeroOnStage);
            Assert.Equal(HeroOnStage, UIMain.s_roleItemID);
        }
        Assert.Equal([101, 102, 103, 104, 105, 100, 105, 104], seen);
        Assert.Equal((Pip, ShowActions.SelectedState), (Roles.ICurrentID, HeroState));
    }

    /// <summary>The large button says what it does, and Enter means the hero at whom the player looks.</summary>
    [Fact]
    public void WhoeverTurnsToALockedHeroMeetsThem()
    {
        OpenHub();
        GoByKeys("Next");
        Play("key Right; wait 0.5");
        Assert.Equal("Meet Luma", Hub.Carousel.StartButton.Owner.GetInChildren<Label>()!.ShownText);

        // The way on names who runs. The second half of a double press doesn't set off with somebody else.
        Play("key Enter; wait 0.6; key Enter; wait 3");
        Assert.Equal(
            (UIMainFragment.c_name, UIMainFragment.instance!.RunButton, false), (TopPanel, Keys.Focus, Master.IsGameRun));
    }

    /// <summary>Not even before the first run.</summary>
    [Fact]
    public void WhoGreetsANewFriendAndPressesOnSeesThemInTheHub()
    {
        OpenHub(asNewPlayer: true);
        Give(ItemID.Coin, 5000);
        Play("key Right; wait 2; key Right; wait 2; key Enter; wait 2; key Right; wait 0.5; key Enter; wait 2.5; key Enter; wait 0.5; key Enter; wait 0.5; key Enter");
        Assert.Equal((UIMain.c_name, Bo, false), (TopPanel, HeroOnStage, Master.IsGameRun));
        Play("wait 2; key Enter; wait 1");
        Assert.NotEqual(UIMain.c_name, TopPanel);
    }

    /// <summary>The way to a locked friend leads past others, who aren't meant.</summary>
    [Theory]
    [InlineData("press Next; wait 0.5; press Next; wait 0.5; press Next; wait 0.5; press Start; wait 1; press Close", Tock, Pip)]
    [InlineData("press Next; wait 0.5; press Next; wait 0.5; press Next; wait 0.5; key Escape; wait 1.5; press Play", Pip, Pip)]
    [InlineData("press Next; wait 0.5; press Next; wait 0.5; key Escape; wait 1.5; press Play", Bo, Bo)]
    public void WhoeverOnlyLooksAtAFriendKeepsTheHeroWithWhomTheyCame(string look, int shown, int chosen)
    {
        OpenHub();
        ItemManager.instance.AddItem(Bo, 1);
        UIMain.Show(false, 1, RoleAni.Select, true, false, false);
        RoleManager.instance.ICurrentID = Pip;
        UIMain.ShowAgain();
        Play(look + "; wait 1");
        Assert.Equal((UIMain.c_name, shown, chosen), (TopPanel, HeroOnStage, Roles.ICurrentID));
    }

    [Fact]
    public void WhoeverComesBackFromAScreenStillSeesTheFriendAtWhomTheyLooked()
    {
        OpenHub();
        Unfolding.ShowAll();
        Hub.Refresh();
        Play("press Next; wait 0.5; press Gear; wait 0.5; press Backpacks; wait 1; key Escape; wait 1; key Escape; wait 0.5");
        Assert.Equal((UIMain.c_name, Luma, Pip), (TopPanel, HeroOnStage, Roles.ICurrentID));
    }

    /// <summary>The power-ups are one's own hero's, and after a run the stage is, too.</summary>
    [Fact]
    public void AFriendAtWhomOneOnlyLookedIsForgottenAfterARun()
    {
        OpenHub();
        Unfolding.ShowAll();
        Hub.Refresh();
        Play("press Next; wait 0.5; press Upgrades; wait 1");
        Assert.Equal(Pip, World.First<UIRoleUpgrade>()!.m_roleAttr.itemID);
        Play("key Escape; wait 1");
        Assert.Equal(Luma, HeroOnStage);

        Play("press Map; wait 1");
        StartLevel(1);
        LTUIInterface.instance.GotoMenuScene(MenuTarget.Map);
        RunUntil(static () => TopPanel != UIMain.c_name && !Master.IsAway, limit: 20);
        UIMain.ShowAgain();
        Run(1);
        Assert.Equal(Pip, HeroOnStage);
    }

    [Fact]
    public void AFriendWhoIsWonWaitsUntilTheyAreChosen()
    {
        OpenHub();
        TakeTodaysGift();
        Prizes.Give(Bo, 1);
        Play("press Hooray; wait 1");
        Assert.Equal((true, Pip, Pip), (Owns(Bo), HeroOnStage, Roles.ICurrentID));

        UIMain.ShowAgain();
        Run(3);
        Assert.Equal((Pip, Hub.Carousel.NextButton), (HeroOnStage, TutorialPointer.Target));
        World.First<UIAlertItem>()!.Owner.Require<Button>().Press();
        Run(1);
        Assert.Equal((Bo, Bo, null), (HeroOnStage, Roles.ICurrentID, Roles.Newcomer));
    }

    [Fact]
    public void ALockedHeroIsOfferedInsteadOfRunning()
    {
        OpenHub(hero: Bo);
        Play("press Start");
        Assert.Equal("Get this hero for 2400 Coins?", UIMainBuyRole.instance!.m_textDescription.ShownText);

        Play("press Buy; wait 0.5");
        Assert.Equal((UIShortfall.c_name, false, 2000), (TopPanel, Owns(Bo), Coins));

        Play("key Escape; wait 0.5");
        var card = UIMainBuyRole.instance;
        Assert.Equal((true, true), (card.Savings.Owner.Active, card.BuyButton.Toll == Toll.TooMuch));
        Give(ItemID.Coin, 400);
        Assert.Equal((false, false), (card.Savings.Owner.Active, card.BuyButton.Toll == Toll.TooMuch));

        Play("key Escape; wait 0.5");
        Assert.Equal((UIMain.c_name, Bo, Pip, 0), (TopPanel, HeroOnStage, Roles.ICurrentID, DataController.instance.TotalEnterGameTimes));
    }

    [Theory]
    [InlineData("press Unlock")]
    [InlineData("key Enter; wait 0.5; key Right; key Enter")]
    public void AHeroIsPaidOnceAndThenRuns(string buy)
    {
        OpenHub(hero: Bo);
        TakeTodaysGift();
        Give(ItemID.Coin, 3000 - Coins);
        Play($"wait 3; {buy}; press Hooray; wait 0.5");
        Assert.Equal((true, 600, "LevelUp", false), (Owns(Bo), Coins, HeroState, CanPress("Unlock")));

        Play("press Start; until GameRunPanel");
        Assert.Equal((Bo, Bo), (HeroOnStage, Roles.ICurrentID));
    }

    [Fact]
    public void StartingAnotherLockedHeroTurnsToTheOneOnTrial()
    {
        OpenHub(hero: Bo);
        Hub.Owner.Require<HeroSale>().OnResult(true);
        Play("press Next; press Start; wait 2");
        Assert.Equal((UIMain.c_name, Bo, 0), (TopPanel, HeroOnStage, Roles.getRoleAttr(Bo)!.FreeUseCountRecord));

        Play("press Start; until GameRunPanel");
        Assert.Equal((Bo, false), (HeroOnStage, Owns(Bo)));
    }

    [Theory]
    [InlineData("Map")]
    [InlineData("Race")]
    [InlineData("Ready")]
    public void ALockedHeroOnShowChangesNothingBehindOtherDoors(string door)
    {
        OpenHub(hero: Luma);
        Play($"press {(door == "Map" ? "" : "Play; wait 0.5; press ")}{door}; wait 2");
        Assert.Equal((false, false, Pip), (TopPanel == UIMain.c_name, TopPanel == UIMainBuyRole.c_name, GameDataManager.getCurrentRoleId()));
    }

    /// <summary>It leads past those who can't come yet, and leaves the price to the player.</summary>
    [Fact]
    public void TheHandLeadsToTheFirstFriendAtOnceAndThenRests()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 3000 - Coins);
        UIMain.ShowAgain();
        Run(1);
        Assert.Equal(Hub.Carousel.NextButton, TutorialPointer.Target);

        Play("press Next; wait 1");
        Assert.Equal((Luma, Hub.Carousel.NextButton), (HeroOnStage, TutorialPointer.Target));
        Play("press Next; wait 1");
        Assert.Equal((Bo, null), (HeroOnStage, TutorialPointer.Target));

        // Who has passed it by three times doesn't want to go there.
        Play("press Previous; wait 1; press Previous; wait 1");
        for (var arrival = 0; arrival < 4; arrival++)
        {
            UIMain.ShowAgain();
            Run(1);
        }
        Assert.Equal(Pip, HeroOnStage);
        Assert.NotEqual(Hub.Carousel.NextButton, TutorialPointer.Target);
    }

    [Theory]
    [InlineData("press Close")]
    [InlineData("press Run; until GameRunPanel; wait 1")]
    public void WhoLetsTheFirstFriendBeIsNotPointedThereAgainThatDay(string no)
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 3000 - Coins);
        Play($"press Next; wait 1; press Next; wait 1; press Start; wait 1; {no}; wait 1");
        Assert.Null(TutorialPointer.Target);

        Restart();
        OpenHub();
        Run(1);
        Assert.Null(TutorialPointer.Target);

        Now = Now.AddDays(1);
        TakeTodaysGift();
        UIMain.ShowAgain();
        Run(1);
        Assert.Equal(Hub.Carousel.NextButton, TutorialPointer.Target);
    }
}
