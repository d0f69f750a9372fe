namespace Tumbleway.Game.Tests;

/// <summary>What one takes by pressing Enter on and on, and what nobody buys by that.</summary>
public class EnterTests : HubTest
{
    /// <summary>Enter chooses no answer, but isn't ignored either: the arrows call until one is pressed.</summary>
    [Fact]
    public void EnterAtAQuestionShowsItsArrows()
    {
        GoToWings();
        Play("key Enter; wait 2.5; key Enter; wait 2.5; key Enter; wait 1");
        Assert.Equal((PriceQuestion.c_name, true), (TopPanel, Keys.TurnsBack.Owner.Active));
        Play("key Enter; wait 0.02");
        Assert.NotEqual(Flourish.None, Keys.TurnsBack.Owner.Require<Hop>().Flourish);
        Assert.All(KeyChoices.Answers(KeySpot.All()), static answer => Assert.NotEqual(Flourish.None, answer.Owner.Require<Hop>().Flourish));
        Play("wait 0.9");
        Assert.NotEqual(Flourish.None, Keys.TurnsBack.Owner.Require<Hop>().Flourish);
        Assert.Equal(PriceQuestion.c_name, TopPanel);
    }

    /// <summary>What Enter buys can become too dear or a film. The keys stay, but press nothing more, and an arrow leads on.</summary>
    [Theory]
    [InlineData(2300, 2)]
    [InlineData(4400, 4)]
    public void EnterStaysAtTheLastPurchase(int coins, int purchases)
    {
        GoToPowerUp("DoubleCoin/Buy", coins);
        for (var i = 0; i < purchases; i++)
        {
            Play("key Enter; wait 3");
        }
        var left = Coins;
        Play("key Enter; wait 1; key Enter; wait 1");
        Assert.Equal(
            (1 + purchases, left, UIRoleUpgrade.c_name), (Roles.GetRolePropAttrByRoleId(Pip, TypeProp.DoubleCoin).CurLevel, Coins, TopPanel));
        Assert.EndsWith("DoubleCoin/Buy", Keys.Focus!.Owner.Path);
        Assert.False(Keys.Enter.Owner.Active);
        Play("key Up");
        Assert.EndsWith("Shield/Buy", Keys.Focus!.Owner.Path);
    }

    /// <summary>Whoever looks at what is in a chest, and doesn't want it, can look again at once.</summary>
    [Fact]
    public void WhatOnlyShowsIsNeverHeldBack()
    {
        OpenHub();
        TakeTodaysGift();
        ChestBoxManager.isFirstTutorialOpenBoxEnd = true;
        GameHelper.chestboxInGameCount = 1;
        ChestBoxPanel.Show();
        Play("wait 1; key Z; wait 1");
        Assert.Equal("Unlock", Keys.Focus?.Owner.Name);
        GoByKeys($"{BoxType.Coins}/Buy");
        for (var look = 0; look < 3; look++)
        {
            Play("key Enter; wait 1");

            // Neither answer is the first.
            Assert.Equal((ChestCard.c_name, null), (TopPanel, Keys.Focus));
            GoByKeys("Decline");
            Play("key Enter; wait 0.8");
            Assert.Equal(ChestBoxPanel.c_name, TopPanel);
        }
    }

    /// <summary>What is sold unasked sleeps for two seconds behind a purchase. Who stays on Enter buys one more.</summary>
    [Fact]
    public void NoPressAtARhythmOfASecondStaysInVain()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Diamond, 100);
        ItemManager.instance.AddItem(ItemID.Physical, -100);
        UI_ModelLeveBuyPhysicalPanel.Show();
        Play("key Z; wait 1");
        GoByKeys("Add");
        Play("key Enter; wait 1; key Enter; wait 1");
        var points = Points();
        Play("key Enter; wait 1; key Enter; wait 1; key Enter; wait 1; key Enter; wait 1; key Enter; wait 1; key Enter; wait 1");
        Assert.Equal((10, 40), (points, Points()));

        Input.FeedKey(Key.Enter, isDown: true);
        Run(6);
        Input.FeedKey(Key.Enter, isDown: false);
        Run(1);
        Assert.Equal(50, Points());

        static int Points() => PhysicalSystem.instance.getPhysicalPoint();
    }

    /// <summary>However hastily one presses behind a refusal.</summary>
    [Fact]
    public void APriceThatIsAskedForNeverSleeps()
    {
        GoToWings();
        Play("key Enter; wait 0.3; key Enter; wait 0.3; key Enter; wait 0.3; key Down; wait 0.2; key Enter; wait 1; key Enter; wait 0.3");
        Assert.Equal((PriceQuestion.c_name, false), (TopPanel, UIWing.instance!.wingConfig!.isGet()));
    }

    /// <summary>Whoever has come to look at a friend sees the card first, and then the first press counts.</summary>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(1.5f)]
    [InlineData(3)]
    public void EnterRunsOnFromAFriendsCardOnceThatWasSeen(float pause)
    {
        OpenHub();
        GoByKeys("Next");
        Play("key Right; wait 0.5; key Enter; wait 0.6");
        Assert.Equal(UIMainFragment.c_name, TopPanel);
        var shownAt = Clock.RealTime - 0.8f;
        while (Clock.RealTime < shownAt + 6 && TopPanel == UIMainFragment.c_name)
        {
            Run(pause);
            Input.FeedKeyStroke(Key.Enter);
            Run(0.1f);
        }
        Assert.InRange(Clock.RealTime - shownAt, Readiness.SecondsToLook, Readiness.SecondsToSee + 0.3f + pause);
    }

    /// <summary>Whoever has opened a card that sells one thing stands at its price, and doesn't close it by pressing on.</summary>
    [Theory]
    [InlineData(0.3f, false)]
    [InlineData(1, false)]
    [InlineData(4, true)]
    public void OnlyACalmEnterBuysWhatACardSells(float pause, bool buys)
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 9000);
        var pet = PetManager.instance.IData[0];
        UIPet.Show(null, 1);
        Play("key Z; wait 1");
        GoByKeys("Skill");
        for (var end = Clock.RealTime + 9; Clock.RealTime < end && !pet.isGet();)
        {
            Input.FeedKeyStroke(Key.Enter);
            Run(pause);
        }
        Assert.Equal(buys, pet.isGet());
        if (!buys)
        {
            Assert.Equal((UIPetSkill.c_name, "Buy"), (TopPanel, Keys.Focus?.Owner.Name));

            // Whoever stays on it means it.
            Input.FeedKey(Key.Enter, isDown: true);
            Run(1);
            Input.FeedKey(Key.Enter, isDown: false);
            Run(0.1f);
            Assert.True(pet.isGet());
        }
    }

    [Theory]
    [InlineData(5000, "Press and hold!")]
    [InlineData(600, "Not enough: Coins")]
    public void APriceThatSleepsTellsWhy(int coins, string why)
    {
        GoToPowerUp("Fly/Buy", coins);
        Play("key Enter; wait 1.4; key Enter; wait 0.3");
        var words = World.First<SleepSign>()!.Words;
        Assert.Equal((true, why), (words.Active, words.GetInChildren<Label>()!.ShownText));
    }

    /// <summary>Also while the purchase is ticked off, and the next price hasn't come yet.</summary>
    [Fact]
    public void TheKeysStayAtAPriceThatIsPressedTwice()
    {
        GoToPowerUp("Fly/Buy", 5000);
        Play("key Enter; wait 0.3; key Enter; wait 2");
        Assert.EndsWith("Fly/Buy", Keys.Focus!.Owner.Path);
        Assert.Equal(2, Roles.GetRolePropAttrByRoleId(Pip, TypeProp.Fly).CurLevel);
    }

    /// <summary>Whoever goes on pressing behind a new thing still sees that one.</summary>
    [Fact]
    public void EnterTurnsNoPageBehindAPurchase()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 20000);
        var thrower = (EquipmentConfig)EquipmentManage.instance.IData[2];
        EquipmentUI.Show(null, thrower);
        Play("key Z; wait 1");
        GoByKeys("Buy");
        Play("key Enter; until UIUnlocked; wait 4; key Enter; wait 1; key Enter; wait 1");
        Assert.Equal((true, EquipmentUI.Name, thrower), (thrower.isGet(), TopPanel, EquipmentUI.instance!.m_equipmentConfig));
    }

    /// <summary>Enter takes what one has turned to, and turns to nothing else.</summary>
    [Fact]
    public void EnterMeansWhatOneHasTurnedTo()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 9000);
        UIPet.Show(null, 1);
        Play("key Z; wait 1; key Enter; wait 0.3");
        var pet = UIPet.instance!;
        Assert.Equal((1, "Buy"), (pet.m_index, Keys.Focus?.Owner.Name));
        Play("wait 4; key Enter; until UIUnlocked; wait 4; key Enter; wait 2");
        Assert.Equal((1, true), (pet.m_index, PetManager.instance.IData[0].isGet()));

        PetManager.instance.ICurrentID = 0;
        pet.init(null, 1);
        GoByKeys("Next");
        Play("key Right; wait 0.5; key Left; wait 0.5; key Enter; wait 0.5");
        Assert.Equal(("Next", true), (Keys.Focus?.Owner.Name, pet.m_isCarry));
    }

    /// <summary>Who has just won a friend came for that, and pays for nothing more by pressing on, however calmly.</summary>
    [Fact]
    public void BehindANewFriendTheKeysStandAtWhatLeadsOn()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 5000);
        Give(ItemID.Diamond, 100);
        var pet = PetManager.instance.IData[0];
        UIStrenthen.Show(pet, PayPosCustom.AUTO, null);
        Play("key Z; wait 1");
        GoByKeys("Buy");
        Play("key Enter; until UIUnlocked; wait 4; key Enter; wait 4");
        Assert.Equal((true, UIStrenthen.c_name, Toll.On), (pet.isGet(), TopPanel, Keys.Focus?.Toll));
    }

    /// <summary>"OK" has come in the place of the refusal, and Enter means that.</summary>
    [Fact]
    public void EnterBuysOneStepOnACardAndThenSaysOk()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 5000);
        var pip = Roles.getRoleAttrsByIndex(1)!;
        UpgradeInGame.Show(pip, isGuid: false);
        Play("key Z; wait 1");
        GoByKeys("Buy");
        var level = GameHelper.getLevel(pip);
        Play("wait 4; key Enter; wait 3; key Enter; wait 1");
        Assert.Equal((level + 1, false), (GameHelper.getLevel(pip), TopPanel == UpgradeInGame.Name));
    }

    /// <summary>Whoever goes on pressing Enter behind a purchase neither leaves the screen nor starts a race.</summary>
    [Fact]
    public void EnterStaysAtTheBoardThatWasUpgraded()
    {
        OpenHub();
        GameDataManager.SetGameMode((int)GameModel.Race);
        Give(ItemID.Coin, 5000);
        ItemManager.instance.AddItem(SkateBoardManager.LvUpMaterial, 3);
        UISkateboardUpgrade.Show();
        Play("key Z; wait 3");
        GoByKeys("Buy");
        var coins = Coins;
        Play("wait 1; key Enter; wait 2");
        Assert.True(Coins < coins);
        for (var press = 0; press < 8; press++)
        {
            Play("key Enter; wait 1");
            Assert.Equal((UISkateboardUpgrade.c_name, "Buy"), (TopPanel, Keys.Focus?.Owner.Name));
        }
    }

    /// <summary>Whoever has come by the missing coins stands at what they were for, and gets it without a rest, but not by sending them away.</summary>
    [Theory]
    [InlineData(0.4f, 4, 1)]
    [InlineData(1.2f, 4, 2)]
    public void BehindMissingCoinsWaitsWhatTheyWereFor(float pause, int presses, int level)
    {
        GoToPowerUp("Fly/Buy", 10);
        Play("key Enter; wait 1");
        Assert.Equal(UIShortfall.c_name, TopPanel);
        Play("key Right; wait 0.3; key Enter; wait 6");
        for (var press = 0; press < presses; press++)
        {
            Play($"key Enter; wait {pause:0.0}");
        }
        Assert.Equal(level, Roles.GetRolePropAttrByRoleId(Pip, TypeProp.Fly).CurLevel);
    }

    /// <summary>A prize for five videos is still to be had after the first.</summary>
    [Fact]
    public void TheKeysStayWhereMoreVideosAreAskedFor()
    {
        OpenHub();
        StoreUI.Show();
        Play("wait 1; key Up; wait 0.5");
        while (Words() != "0/5")
        {
            Play("key Right; wait 0.5");
        }
        Play("key Enter; wait 8");
        Assert.Equal("1/5", Words());

        static string? Words() => World.First<KeyboardControl>()!.Focus?.Owner.GetInChildren<Label>()?.ShownText;
    }

    /// <summary>Who is at the fair wants to play, and tickets and coins are for that: the keys stay at the wheel, and never come to its help.</summary>
    [Fact]
    public void AfterTheFreeSpinOnlyACalmEnterGivesATicket()
    {
        OpenHub();
        TakeTodaysGift();
        UIBigWheelMainPanel.Show();
        Run(2);
        var ticket = ItemManager.instance.GetItem(UIBigWheelManager.instance.freeitemidList[^1]);
        ticket.Count = 5;
        for (var press = 0; press < 10; press++)
        {
            Play("key Enter; wait 1");
            Assert.NotEqual("HintButton", Keys.Focus?.Owner.Name);
        }
        Assert.Equal((5, false), (ticket.Count, UIBigWheelManager.instance.IsFreeSpinLeft));
        ticket.Count = 1;
        Play("wait 4; key Enter; wait 12");
        Assert.Equal((UIBigWheelMainPanel.Name, 0, "Start"), (TopPanel, ticket.Count, Keys.Focus?.Owner.Name));
    }

    /// <summary>What was free takes a price now: the keys leave it, and no patience of Enter buys anything.</summary>
    [Fact]
    public void EnterTakesTheFreeEggAndBuysNone()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Diamond, 100);
        var diamonds = ItemManager.instance.GetItem((int)ItemID.Diamond).Count;
        OpenEggUI.Show(OpenEggParam.Luma, -1);
        Play("key Z; wait 1; key Enter; wait 0.5; key Enter; wait 4");
        Assert.Equal((EggRewardUI.c_name, "Next"), (TopPanel, Keys.Focus?.Owner.Name));
        Play("key Enter; wait 4");
        Assert.Equal((OpenEggUI.c_name, true), (TopPanel, Keys.Focus is { } place && KeyChoices.IsFree(place)));
        Play("key Enter; wait 4; key Enter; wait 4");
        Assert.True(ItemManager.instance.GetItem((int)ItemID.Diamond).Count >= diamonds);
    }

    [Fact]
    public void EnterLeavesTheGoalsOnlyWithEveryPrize()
    {
        const int Most = 150;
        OpenHub();
        TakeTodaysGift();
        var goals = DataController.instance.AchievementMgr!;
        foreach (var type in Enum.GetValues<AchievementType>())
        {
            goals.UpdateAchieve(type, 0, 1000);
        }
        UIAchievement.Show();
        Play("key Z; wait 1");
        var presses = 0;
        for (; presses < Most && UIAchievement.instance!.Owner.Active; presses++)
        {
            Play("key Enter; wait 1");
        }
        Assert.Equal((0, 0), (goals.DailyRedpoint, goals.AchievementRedpoint));
        Assert.InRange(presses, 8, Most - 1);

        // Who has taken them all by pressing on begins no run by that.
        for (var press = 0; press < 8; press++)
        {
            Play("key Enter; wait 0.9");
        }
        Assert.Equal((UIMain.c_name, "Start"), (TopPanel, Keys.Focus?.Owner.Name));
        Play("wait 1; key Enter; wait 1");
        Assert.NotEqual(UIMain.c_name, TopPanel);
    }

    /// <summary>It is the jump. Whoever tries it is shown the key that counts.</summary>
    [Fact]
    public void SpaceAtAPriceCallsForEnter()
    {
        GoToPowerUp("Fly/Buy", 5000);
        Play("wait 4; key Space; wait 0.02");
        Assert.Equal((5000, true), (Coins, Keys.Enter.Owner.Active));
        Assert.NotEqual(Flourish.None, Keys.Enter.Owner.Require<Hop>().Flourish);
    }

    /// <summary>Tokens are spent as little as coins by who taps on, and are for what the keys stand at there.</summary>
    [Fact]
    public void OnlyACalmEnterSwapsTokens()
    {
        OpenHub();
        TakeTodaysGift();
        var tokens = ItemManager.instance.GetItem(ActiveUI.LoadGoods()[0].PayType);
        tokens.Count = 20;
        Play("key Z; wait 1");
        ActiveUI.Show();
        for (var press = 0; press < 10; press++)
        {
            Play("key Enter; wait 0.8");
        }
        Assert.Equal((ActiveUI.c_name, 20), (TopPanel, tokens.Count));
        Play("wait 4; key Enter; wait 1");
        Assert.Equal(10, tokens.Count);
    }

    /// <summary>They cost many diamonds, so they are asked for.</summary>
    private void GoToWings()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Diamond, 500);
        UIWing.Show((int)ItemIDCustom.Wing, null);
        Play("key Z; wait 1");
        GoByKeys("Buy");
    }
}
