namespace Tumbleway.Game.Tests;

/// <summary>Offers that work, though nothing opens them.</summary>
public class OfferTests : HubTest
{
    private static DataController Profile => DataController.instance;
    private static ItemManager Items => ItemManager.instance;

    /// <summary>Free first, then the club's, then for a video, and when that was closed early for diamonds.</summary>
    [Fact]
    public void AFallenHeroIsOfferedAnotherGo()
    {
        FallWithOffers();
        Assert.Equal(PushUI.c_name, TopPanel);
        Play("press Continue; wait 3");
        Assert.True(Master.IsGameRun);

        Items.AddItem(ItemID.VIP, 1);
        Fall();
        Play("press Continue; wait 3");
        Assert.Equal((true, false), (Master.IsGameRun, Profile.vipcanTodayResurrec));

        Fall();
        Play("press Continue; until UIVideoCard; wait 1; key Escape; wait 1");
        Assert.Equal((PushUI.c_name, false), (TopPanel, PushUI.isHasVideoResurrct));

        var diamonds = GameHelper.s_itemDiamond.Count;
        Items.AddItem(ItemID.Diamond, 20);
        Play("press Continue; press OK; wait 3");
        Assert.Equal((true, diamonds), (Master.IsGameRun, GameHelper.s_itemDiamond.Count));
    }

    [Fact]
    public void TheOffersOfAFallenHeroCanBeDeclined()
    {
        FallWithOffers();
        Play("key Escape; wait 1");
        Assert.Equal(UIGameOver.c_name, TopPanel);
    }

    [Fact]
    public void ANoticeForTheLevelComesBeforeTheGeneralOne()
    {
        WriteContent("data/pushNoticeCfg.xml", """
            <ArrayOfPushNotice>
              <PushNotice><id>1</id><itemId>31</itemId><message>any</message></PushNotice>
              <PushNotice><id>2</id><itemId>31</itemId><level>2</level><message>second</message></PushNotice>
            </ArrayOfPushNotice>
            """);
        StartServices();
        Assert.Equal(["second", "any", ""], [Of(31, 2), Of(31, 5), Of(32, 2)]);

        static string Of(int item, int level) => PushManager.getPushNotice(PushTypes.Random, item, level).message;
    }

    /// <summary>The text of pushes: kind, place, chance, most.</summary>
    [Fact]
    public void APackOpensByItselfOnlyWhereAndAsOftenAsItIsTold()
    {
        StartServices();
        PackagePushManage.Show(TypePos.ResultToHub);
        Assert.Null(UIPackageBasic.instance);

        PackagePushManage.s_stringPush = "1_9_100,3_9_100_1,6_8_100_1";
        PackagePushManage.Show(TypePos.HubToCover);
        Assert.Null(UIPackageBasic.instance);
        var closed = 0;
        PackagePushManage.Show(TypePos.ResultToHub, () => closed++);
        UIPackageBasic.instance!.OnClose();
        PackagePushManage.Show(TypePos.ResultToHub);
        Assert.Equal((1, false), (closed, UIPackageBasic.instance.IsLive));

        // The club's offer comes again and again.
        for (var time = 0; time < 2; time++)
        {
            PackagePushManage.Show(TypePos.ReviveToResult, () => closed++);
            UIVIP.s_instance!.OnClose();
        }
        Assert.Equal(3, closed);
    }

    [Fact]
    public void APageOfItsLevelIsOfferedFirstAndAPriceTheLackOfWhichGivesNothing()
    {
        StartServices();
        Assert.Equal((2, 2), (PropPageManager.getRandomPropConfig(5)!.id, PropPageManager.getPropConfig(2)!.items.Count));
        PetManager.instance.IData.ToList().ForEach(pet => Items.AddItem(pet.Iitem.itemId, 1));
        Assert.Equal(1, PropPageManager.getRandomPropConfig(5)!.id);

        var price = new PayConfigItem { priceInCoin = GameHelper.s_itemCoin.Count };
        var shields = Items.GetItem(4).Count;
        PayItemManager.dealPay(price, 4, 5);
        PayItemManager.dealPay(price, 4, 5);
        Assert.Equal((shields + 5, 0), (Items.GetItem(4).Count, GameHelper.s_itemCoin.Count));
    }

    [Fact]
    public void TheGiftForANetworkIsGivenOnce()
    {
        StartServices();
        UINetworkLink.Show();
        Assert.Null(UINetworkLink.instance);

        var panel = GameHelper.ShowPanelPoor<UINetworkLink>(UINetworkLink.c_name);
        var coins = GameHelper.s_itemCoin.Count;
        panel.OnClickGet();
        GameHelper.ShowPanelPoor<UINetworkLink>(UINetworkLink.c_name).OnClickGet();
        Assert.Equal(coins + 100, GameHelper.s_itemCoin.Count);
    }

    [Fact]
    public void ARefundWaitsForAYesAndIsPaidOnce()
    {
        OpenHub();
        PlayerUtils.Save("NewVersionPet", 0);
        Items.AddItem(31, 1);
        var (owed, coins) = (PetRefund.Sum().Coins, GameHelper.s_itemCoin.Count);
        PetRefund.Offer();
        Restart();
        OpenHub();
        for (var title = 0; title < 2; title++)
        {
            PetRefund.Offer();
            CompensationPetUI.instance?.OnClose();
        }
        Assert.True(owed > 0);
        Assert.Equal((coins + owed, 1), (GameHelper.s_itemCoin.Count, Items.GetItem(31).Count));
    }

    private static void FallWithOffers()
    {
        OpenHub();
        Profile.isNoCharge = true;
        while (RoleManager.instance.isCanRelay())
        {
            RoleManager.instance.SetRelayCount();
        }
        Play("press Start; until GameRunPanel; wait 4");
        Fall();
    }

    private static void Fall()
    {
        Hero.character.healthy.SetDead(default);
        RunUntil(() => TopPanel == PushUI.c_name);
        Run(0.5f);
    }
}
