namespace Tumbleway.Game.Tests;

public class CollectionTests : HubTest
{
    private const int TableRow = 10;

    private static CollectionScreen Screen => World.First<CollectionScreen>()!;
    private static CollectionBoard Board => Screen.Owner.Require<CollectionBoard>();
    private static int Diamonds => GameHelper.s_itemDiamond.Count;

    /// <summary>The screens that share one base, each with the presses from locked to the top and what the last form is called.</summary>
    [Theory]
    [InlineData("wings", 5, 18000, 150, "Rocket Fins")]
    [InlineData("throwers", 18, 23000, 100, "Comet Sling")]
    public void EachPressChargesWhatItShowedUntilTheTop(string family, int presses, int coins, int diamonds, string lastName)
    {
        OpenHub();
        Give(ItemID.Coin, coins - Coins);
        Give(ItemID.Diamond, diamonds - Diamonds);
        Open(family);
        Assert.True(Board.Lock.Owner.Active);

        for (var i = 0; i < presses; i++)
        {
            var (price, before) = (Board.Buy.m_labelPay!.Text, Coins + Diamonds);
            Buy();
            Play(i == 0 ? "press Hooray; wait 0.5" : "wait 1.5");
            Assert.Equal(price, $"{before - Coins - Diamonds}");
        }

        Assert.Equal((0, 0, true), (Coins, Diamonds, GameHelper.isMaxLevel(Screen.Shown)));
        Assert.Equal(("Top level", lastName), (Board.Buy.m_labelButton!.ShownText, Board.Name.ShownText));
        Play("press Buy; wait 0.5");
        Assert.False(CanPress("Quick"));
        Assert.True(GameHelper.isMaxLevel(Screen.Shown));
    }

    [Fact]
    public void WhoHasGoneToTheTopAtOnceIsOfferedThatNoMore()
    {
        OpenHub();
        Give(ItemID.Diamond, 500);
        var mech = MechManage.instance.Example!;
        ItemManager.instance.AddItem(mech.itemID, 1);
        UIMechSkillPush.Show(mech.index, null);
        Play("wait 1; press Quick; wait 1; press OK; wait 3");
        Assert.Equal((true, false), (GameHelper.isMaxLevel(mech), CanPress("Quick")));
    }

    [Fact]
    public void AnImpatientSecondPressBuysNoSecondStar()
    {
        OpenHub();
        Give(ItemID.Coin, 15000);
        Give(ItemID.Diamond, 150);
        Open("wings");
        Buy();
        Play("press Hooray; wait 4; press Buy; wait 0.2; press Buy; wait 0.5");
        Assert.Equal(2, GameHelper.getLevel(Screen.Shown));
    }

    [Fact]
    public void StrengthIsCountedOutInTimeWhateverWasShownBefore()
    {
        OpenHub();
        ItemManager.instance.AddItem((int)ItemIDCustom.Equip_Start, 1);
        ItemManager.instance.UpgradeItemTo((int)ItemIDCustom.Equip_Start, 10);
        ItemManager.instance.AddItem((int)ItemIDCustom.Equip_Start + 1, 1);
        ItemManager.instance.UpgradeItemTo((int)ItemIDCustom.Equip_Start + 1, 8);
        Open("throwers");
        Run(1);
        var strong = Board.Strength.m_numberTemp;
        foreach (var gained in (int[])[strong - 30, strong])
        {
            Board.StrengthGained.init(gained);
            Run(0.8f);
            Assert.Equal(gained, Board.StrengthGained.m_numberFighting.m_numberTemp);
        }

        Screen.OnClickNext();
        Run(0.8f);
        Assert.InRange(Board.Strength.m_numberTemp, 100, strong - 1);
        Assert.Equal(Board.Strength.m_number, Board.Strength.m_numberTemp);
    }

    [Fact]
    public void TheSecondFormCanBeLookedAtAndHadAtOnce()
    {
        OpenHub();
        ItemManager.instance.AddItem((int)ItemIDCustom.Equip_Start, 1);
        Give(ItemID.Diamond, 200 - Diamonds);
        Open("throwers");
        Assert.Equal(("Star Sling", true), (Board.Name.ShownText, CanPress("Quick")));

        Play("press Swap");
        Assert.Equal(("Comet Sling", "200", false), (Board.Name.ShownText, Board.Buy.m_labelPay!.Text, CanPress("Quick")));
        Play("press Buy; press Decline; wait 0.5");
        Assert.Equal((1, 200), (GameHelper.getLevel(Screen.Shown), Diamonds));
        Buy();
        Run(2);
        Assert.Equal((6, 0, false), (GameHelper.getLevel(Screen.Shown), Diamonds, CanPress("Swap")));
        Assert.Equal(("Comet Sling", true), (Board.Name.ShownText, CanPress("Quick")));

        Play("press Next; press Next; key Escape; wait 1");
        Assert.Equal((UIMain.c_name, Pip), (TopPanel, HeroOnStage));
    }

    /// <summary>The price of a second form includes the first.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatHasEvolvedInAnotherPanelStandsThereInItsNewForm(bool isMine)
    {
        OpenHub();
        ItemManager.instance.AddItem((int)ItemIDCustom.Equip_Start, isMine ? 1 : 0);
        Give(ItemID.Diamond, 200 - Diamonds);
        Open("throwers");
        Play("press GreatTrick; wait 1; press Buy; press OK; wait 0.5; key Escape; wait 2");
        Assert.Equal((1, 0, "Comet Sling"), (GameHelper.getRebornCount(Screen.Shown), Diamonds, Board.Name.ShownText));
        var stand = UIModelShow.instance!.m_model0.getModel()!;
        Assert.Equal((false, true), (stand.Descendant("level_1")!.Active, stand.Descendant("level_2")!.Active));
    }

    [Theory]
    [InlineData("wings", 6)]
    [InlineData("throwers", 6)]
    public void PagingLeadsRoundByArrowAndKeysAndSwipeAndClosingLeadsBack(string family, int count)
    {
        OpenHub();
        var closed = 0;
        Open(family, () => closed++);
        var first = Screen.Shown;
        Play("press Previous");
        var last = Screen.Shown;
        Assert.NotSame(first, last);
        Play("key Right");
        Assert.Same(first, Screen.Shown);
        for (var i = 0; i < count; i++)
        {
            Play("press Next");
        }
        Assert.Same(first, Screen.Shown);
        Play("key Escape; wait 0.5; key Escape");
        Assert.Equal(1, closed);
    }

    [Fact]
    public void WhatATableGetsWrongIsNamedOnceAndPagedOver()
    {
        var rows = File.ReadAllText(Path.Combine(Content.Folder, "data/wingAttr.xml"));
        var last = rows.IndexOf("<itemID>1505", StringComparison.Ordinal);
        rows = (rows[..last] + rows[last..].Replace("2310,2311,2312,2313", "2310,2311,2312,9999"))
            .Replace("<roleID>101</roleID>", "<roleID>199</roleID>")
            .Replace("<roleID>102</roleID><GradeSprite>grade1</GradeSprite><unlockPayConfigID>2300",
                "<roleID>102</roleID><unlockPayConfigID>9999");
        WriteContent("data/wingAttr.xml", rows);
        OpenHub();
        Assert.Equal([1500, 1503, 1504], WingManager.instance.IData.Select(wings => wings.Iitem.itemId));
        ExpectError("leaves out item 1501, which has not a hero in roleAttrs");
        ExpectError("leaves out item 1502, which has not all its prices in pay_config");
        ExpectError("leaves out item 1505, which has not all its prices in pay_config");
        Open("wings");
        Play("press Next");
        Assert.Equal(1503, Screen.Shown.Iitem.itemId);
    }

    /// <summary>So that nothing is half paid when the game is killed.</summary>
    [Fact]
    public void PriceCounterAndLevelAreSavedAsOneChange()
    {
        using var journal = SettingsJournal.Open(Device.DataFolder);
        Settings.Store = journal;
        StartServices();
        Give(ItemID.Coin, 50000);
        var thrower = EquipmentManage.instance.getEquipmentByIndex(1)!;
        for (var purchase = 0; purchase < 4; purchase++)
        {
            var before = SavedChanges();
            GameHelper.dealPay(thrower, Growth.Of(thrower).Next!.Value);
            Assert.Equal(before + 1, SavedChanges());
        }
        Assert.Equal((2, (1, 2)), (GameHelper.getLevel(thrower), thrower.Steps));

        // Growing into another form, in a step or at once, and unlocking what is made for it.
        Give(ItemID.Diamond, 2000);
        ItemManager.instance.UpgradeItemTo(thrower.equipmentID, 5);
        var second = EquipmentManage.instance.getEquipmentByIndex(2)!;
        ItemManager.instance.AddItem(second.equipmentID, 1);
        var grown = PetManager.instance.getPetAttributeByIndex(1)!;
        ItemManager.instance.AddItem(grown.Iitem.itemId, 1);
        ItemManager.instance.UpgradeItemTo(grown.Iitem.itemId, 5);
        foreach (var (data, deal) in new (IPayData, Deal)[]
        {
            (thrower, Growth.Of(thrower).Next!.Value), (second, Growth.Of(second).Quick!.Value), (grown, Growth.Of(grown).Next!.Value),
        })
        {
            var beforeEvolution = SavedChanges();
            GameHelper.dealPay(data, deal);
            Assert.Equal((1, beforeEvolution + 1), (GameHelper.getRebornCount(data), SavedChanges()));
        }

        var board = (SkateBoardUIData)DataController.instance.SkateBoardMgr!.GetData(7039)!;
        var beforeBoard = SavedChanges();
        GameHelper.dealPay(board, DealReason.Unlock, null);
        Assert.Equal((true, beforeBoard + 1), (board.IsUnlock, SavedChanges()));

        Give(ItemID.Suipian1, 20);
        Give(ItemID.Suipian2, 20);
        Give(ItemID.Suipian3, 20);
        var pet = PetManager.instance.getPetAttributeByIndex(2)!;
        foreach (var buy in new[] { pet.UnlockWithTokens, pet.ShortenRest, pet.ExtendReach })
        {
            var beforeTokens = SavedChanges();
            Assert.Equal((true, beforeTokens + 1), (buy(), SavedChanges()));
        }

        static int SavedChanges()
        {
            using var file = new FileStream(
                Path.Combine(Device.DataFolder, SettingsJournal.FileName), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            return new StreamReader(file).ReadToEnd().Count(letter => letter == '\n');
        }
    }

    [Fact]
    public void ASavedLevelBeyondTheTopReadsAsTheTop()
    {
        StartServices();
        var wings = WingManager.instance.WingOfRole(Pip)!;
        ItemManager.instance.AddItem(wings.itemID, 1);
        ItemManager.instance.UpgradeItemTo(wings.itemID, TableRow);
        Assert.Equal((5, GrowthState.Top), (GameHelper.getLevel(wings), Growth.Of(wings).State));
    }

    [Fact]
    public void AThrowerWithoutItsHeroOffersTheHero()
    {
        OpenHub();
        Open("throwers");
        Assert.False(CanPress("HeroOffer"));
        var thrower = EquipmentManage.instance.getEquipmentByIndex(4)!;
        ItemManager.instance.AddItem(thrower.equipmentID, 1);
        Give(ItemID.Coin, 25000);
        Play("press Next; press HeroOffer; wait 1; press Buy; wait 2");
        Assert.True(thrower.roleAttr!.isGet());
        Assert.False(CanPress("HeroOffer"));
    }

    [Fact]
    public void AtTheStartOfARunTheHeroIsOfferedToo()
    {
        OpenHub();
        ItemManager.instance.AddItem(EquipmentManage.instance.getEquipmentByIndex(4)!.equipmentID, 1);
        Play("press Start; until GameRunPanel; wait 1.5; press HeroOffer; wait 0.5");
        Assert.NotEqual(GameRunUI.c_name, TopPanel);

        var distance = DynamicData.RunDistance;
        Play("wait 1; key Escape; wait 2");
        Assert.True(DynamicData.RunDistance > distance);
        Run(6);
        Assert.False(CanPress("HeroOffer"));
    }

    /// <summary>Slots for equal shares of the price: 10 fragments on 3 slots.</summary>
    [Fact]
    public void FragmentsFillTheSlotsInTurn()
    {
        OpenHub();
        var role = RoleManager.instance.getRoleAttrsByIndex(3)!;
        var price = PayConfigManager.getPayConfig(role.getPayConfigIDUnlock())!;
        (price.buyInFragmentId, price.priceInFragment) = ((int)ItemID.Coin, 10);
        var panel = Template.Parse("""
            <Object><UIFragmentSynthesis m_listReward="A, B, C" />
              <Use template="UI/Kit/Reward" name="A" /><Use template="UI/Kit/Reward" name="B" />
              <Use template="UI/Kit/Reward" name="C" />
            </Object>
            """).Copy(UIManager.instance.UIRoot).Get<UIFragmentSynthesis>()!;
        Give(ItemID.Coin, 5 - Coins);
        panel.init(role, TypeButtonPay.Unlock);
        Assert.Equal(["X4", "X1", ""], panel.m_listReward.Select(slot => slot.m_labNum!.ShownText));
        panel.OnClickGet();
        Assert.Equal((5, false), (Coins, role.isGet()));
        Give(ItemID.Coin, 6);
        panel.OnClickGet();
        Assert.Equal((1, true), (Coins, role.isGet()));
    }

    private static void Open(string family, CallBack_Void? closed = null)
    {
        UIMain.Hide();
        if (family == "wings")
        {
            UIWing.Show((int)ItemIDCustom.Wing, closed);
        }
        else
        {
            EquipmentUI.Show(closed, null);
        }
        Run(0.5f);
    }
}
