namespace Tumbleway.Game.Tests;

/// <summary>
/// Everything with a price, a limit or a wait: it is taken until it is refused, then again after a restart, and once more on the next day.
/// </summary>
public class OfferLimitTests : HubTest
{
    private const int MostTries = 40;
    private const int VideosOfAnOffer = 5;
    private const int Plenty = 100000;
    private const float VideoSeconds = 6;

    private static readonly Dictionary<string, Func<bool>> offers = new()
    {
        ["ten points of stamina"] = static () => Gains(ItemID.Physical, static () => Press(UI_ModelLeveBuyPhysicalPanel.Show, "Add")),
        ["endless stamina"] = static () => !PhysicalSystem.instance.isPermanent
            && Press(UI_ModelLeveBuyPhysicalPanel.Show, "Endless") && PhysicalSystem.instance.isPermanent,
        ["the club"] = static () => Gains(ItemID.VIP, static () => Press(static () => UIVIP.Show(), "Buy")),
        ["the club's gift"] = static () => Gains(ItemID.Coin, static () => Press(static () => UIVIP.Show(), "Collect")),
        ["the super gift"] = static () => Gains(ItemID.Diamond, static () => Press(SuperGiftPanel.Show, "Watch", VideoSeconds)),
        ["the surprise"] = static () => Press(static () => ADBoxUI.Show(), "Watch", VideoSeconds),
        ["10 diamonds"] = static () => TakeFromShop(ItemID.Diamond, 10),
        ["50 diamonds"] = static () => TakeFromShop(ItemID.Diamond, 50),
        ["1000 coins"] = static () => TakeFromShop(ItemID.Coin, 1000),
        ["5000 coins"] = static () => TakeFromShop(ItemID.Coin, 5000),
        ["the tap box"] = static () => Gains(ItemID.Coin, static () => OnMap<MapCollection>("TapBox").OnClickCollection()),
        ["the ship"] = static () => Gains(ItemID.Coin, static () => OnMap<ButtonShipUI>("Ship").onClickButton()),
        ["the timed gift"] = static () => Gains(ItemID.Coin, static () => OnMap<RewardTimeItemButton>("TimedGift").OnClickGetReward()),
        ["the play-time gift"] = static () => Gains(ItemID.Coin, static () => Press(Online_Reward_Panel.Show, "Open")),
        ["the spinner"] = static () => !LuckWheelManager.Instance.CheckTouchTimeLimit() && LuckWheelManager.Instance.Spin() >= 0,
        ["the free chest"] = static () =>
            ChestBoxManager.instance.Open(ChestBoxManager.instance.getChestBoxJackpotListBytye(BoxType.Free)!) is not null,
        ["the star wheel's free spin"] = SpinForNothing,
        ["a gift on the way"] = static () => Gains(ItemID.Diamond, OpenGift),
        ["Echo"] = VisitEcho,
    };

    [Theory]
    [InlineData("ten points of stamina", 22, 4, 0, 0, 2)]
    [InlineData("endless stamina", 850, 1, 0, 0, 450)]
    [InlineData("the club", 1700, 1, 0, 0, 905)]
    [InlineData("the club's gift", 0, 1, 0, 1, 10)]
    [InlineData("the super gift", 0, 1, 0, 1, 20)]
    [InlineData("the surprise", 0, 4, 0, 4, 20)]
    [InlineData("10 diamonds", 0, 1, 0, 1, 20)]
    [InlineData("50 diamonds", 0, 1, 0, 1, 100)]
    [InlineData("1000 coins", 0, 1, 0, 1, 0)]
    [InlineData("5000 coins", 0, 1, 0, 1, 0)]
    [InlineData("the tap box", 0, 30, 0, 30, 0)]
    [InlineData("the star wheel's free spin", 0, 1, 0, 0, 0)]
    [InlineData("a gift on the way", 0, 1, 0, 0, 10)]
    [InlineData("the ship", 0, 0, 0, 1, 0)]
    [InlineData("the timed gift", 0, 0, 0, 1, 0)]
    [InlineData("Echo", 0, 1, 0, 1, 0)]
    [InlineData("UIPackageRole", 1260, 1, 0, 0, 630)]
    [InlineData("UIPackageCompanion", 150, 1, 0, 0, 75)]
    [InlineData("UIPackageWing", 460, 1, 0, 0, 230)]
    [InlineData("UIPackageWaistBand", 420, 1, 0, 0, 210)]
    [InlineData("UIPackageCallControl", 700, 1, 0, 0, 350)]
    [InlineData("UIPackagePrivilege", 180, 1, 0, 0, 90)]
    [InlineData("UIPackageMech", 210, 1, 0, 0, 105)]
    [InlineData("UIPackageBastiron", 760, 1, 0, 0, 380)]
    [InlineData("UIPackagePirelle", 1050, 1, 0, 0, 525)]
    [InlineData("UIPackagePet", 640, 1, 0, 0, 320)]
    public void ItHoldsItsPriceItsLimitAndItsDay(string offer, int diamonds, int today, int afterRestart, int tomorrow, int left)
    {
        OpenHub();
        Give(ItemID.Diamond, diamonds - GameHelper.s_itemDiamond.Count);
        ItemManager.instance.AddItem(ItemID.Physical, -90);
        ItemManager.instance.AddItem(ItemID.GameLevel, UIMapManager.LevelsOfAMap);
        if (offer == "the club's gift")
        {
            ItemManager.instance.AddItem(ItemID.VIP, 1);
        }
        var first = TakeAll(offer);

        Restart();
        OpenHub();
        var again = TakeAll(offer);

        Now = Now.AddDays(1);
        DataController.instance.UpdatePerDay();
        PhysicalSystem.instance.getPhysicalPoint();
        Assert.Equal((today, afterRestart, tomorrow), (first, again, TakeAll(offer)));
        Assert.True(left == GameHelper.s_itemDiamond.Count, $"{GameHelper.s_itemDiamond.Count} diamonds are left");
    }

    [Fact]
    public void AGameThatStaysOpenOverNightHasItsNewDayWhenTheHubOpensAgain()
    {
        OpenHub();
        var profile = DataController.instance;
        profile.AchievementMgr!.GetDailyList().ForEach(goal => goal.Add(Plenty));
        Assert.Equal((10, 0), (TakeAll("the spinner"), TakeAll("the spinner")));
        profile.vipTodayResurrec = 0;
        Play("press Start; until GameRunPanel; wait 1");
        Now = Now.AddHours(16);
        Play("key Escape; press Home; wait 0.5; press No; until UIMain; wait 1");

        Assert.Equal((10, 1, 2), (TakeAll("the spinner"), profile.vipTodayResurrec, profile.LoginGameTimes));
        Assert.All(profile.AchievementMgr.GetDailyList(), goal => Assert.InRange(goal.Progress, 0, Plenty - 1));
    }

    /// <summary>Each date pays once, in whatever order they come. Who was on a wrong date finds the right one as it was.</summary>
    [Theory]
    [InlineData("the super gift", 1)]
    [InlineData("the spinner", 10)]
    [InlineData("the free chest", 1)]
    public void AClockThatIsSetToAndFroPaysOnceForEachDate(string offer, int aDay)
    {
        OpenHub();
        ChestBoxManager.instance._ChestBoxShowList.ForEach(box => box.NoteSeen());
        List<int> taken = [];
        foreach (var days in (int[])[1, 1, -1, 1, -1, 3, -3, 1])
        {
            Now = Now.AddDays(days);
            Restart();
            OpenHub();
            taken.Add(TakeAll(offer));
        }
        Assert.Equal([aDay, aDay, 0, 0, 0, aDay, 0, 0], taken);
    }

    /// <summary>
    /// What comes by the clock is refused until its last second, also to a game that was closed meanwhile, and then comes once.
    /// </summary>
    [Theory]
    [InlineData("the tap box", 59 * 60, 30)]
    [InlineData("the ship", 150, 1)]
    [InlineData("the timed gift", 180, 1)]
    [InlineData("the play-time gift", 180, 1)]
    [InlineData("Echo", 30 * 60, 1)]
    public void ItComesAfterItsWait(string offer, int seconds, int times)
    {
        OpenHub();
        ItemManager.instance.AddItem(ItemID.GameLevel, UIMapManager.LevelsOfAMap);
        TakeAll(offer);
        Now = Now.AddSeconds(seconds - 1);
        Assert.Equal(0, TakeAll(offer));

        Restart();
        OpenHub();
        Assert.Equal(0, TakeAll(offer));
        Now = Now.AddSeconds(1);
        Assert.Equal(times, TakeAll(offer));
    }

    private static int TakeAll(string offer)
    {
        var taken = 0;
        var take = offers.GetValueOrDefault(offer) ?? (() => BuyPack(Enum.Parse<OfferPanel>(offer)));
        while (taken < MostTries && take())
        {
            taken++;
        }
        return taken;
    }

    private static bool Gains(ItemID item, Action take)
    {
        var before = ItemManager.instance.GetItem(item).Count;
        take();
        return ItemManager.instance.GetItem(item).Count > before;
    }

    /// <summary>Opens a panel and presses one of its buttons, if that can be pressed.</summary>
    private static bool Press(Action show, string button, float seconds = 0)
    {
        show();
        Run(1);
        var canPress = CanPress(button);
        if (canPress)
        {
            Buy(button);
            Run(seconds + 1);
        }
        GameHelper.HidePanelPoor(UIUnlocked.c_name);
        GameHelper.HidePanelPoor(UIShortfall.c_name);
        return canPress;
    }

    private static bool TakeFromShop(ItemID item, int count)
    {
        GameHelper.HidePanelPoor(StoreUI.c_name);
        StoreUI.Show();
        Run(0.5f);
        var card = StoreUI.instance!.m_listStoreItem[VideoOffer.All.FindIndex(offer => offer.Item == item && offer.Count == count)];
        for (var video = 0; video < VideosOfAnOffer; video++)
        {
            var canWatch = card.Watch.Interactable;
            if (Gains(item, () =>
                {
                    card.OnClickBuy();
                    Run(canWatch ? VideoSeconds : 0.2f);
                }))
            {
                return true;
            }
        }
        return false;
    }

    private static bool BuyPack(OfferPanel pack)
    {
        var owned = GameHelper.s_itemDiamond.Count;
        Press(() => UIPackageBasic.Show(pack), "Buy");
        return GameHelper.s_itemDiamond.Count < owned;
    }

    private static bool SpinForNothing()
    {
        UIBigWheelMainPanel.Show();
        Run(3);
        var owned = ItemManager.instance.GetItemDataString();
        Play((CanPress("HintOK") ? "press HintOK; wait 0.5; " : "") + "press Start; wait 14");
        GameHelper.HidePanelPoor(UIBigWheelMainPanel.Name, isDestroy: true);
        return ItemManager.instance.GetItemDataString() == owned;
    }

    private static T OnMap<T>(string name) where T : Component =>
        Template.Require($"UI/Map/{name}").Copy(UIManager.instance.UIRoot).Require<T>();

    /// <summary>Starts the special level, if its way is open.</summary>
    private static bool VisitEcho()
    {
        var way = OnMap<MapItemUISpecial>("Special");
        way.init();
        way.OnClickStartGame();
        var isOpen = TopPanel == UI_ModelLevelShowPanel.c_name;
        if (isOpen)
        {
            Play("wait 1; press Start; wait 1");
        }
        return isOpen;
    }

    private static void OpenGift()
    {
        var gift = OnMap<ModelLevelRewardButton>("Gift");
        gift.init(ModelLevelRewardManage.instance.getRewardByLevel(4), 4);
        gift.OnClickGet();
    }
}
