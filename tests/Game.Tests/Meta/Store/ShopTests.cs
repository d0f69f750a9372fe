namespace Tumbleway.Game.Tests;

public class ShopTests : HubTest
{
    private const int SkateboardOfTheWeek = 7039;
    private const int Tokens = (int)ItemID.RideShard;

    private static DataController Profile => DataController.instance;
    private static StoreItemUI LargeGems => StoreUI.instance!.m_listStoreItem[1];
    private static int Diamonds => GameHelper.s_itemDiamond.Count;

    [Fact]
    public void FiveVideosBuyFiftyDiamondsAndASixthIsRefusedAfterARestartToo()
    {
        OpenHub();
        var before = Diamonds;
        Play("press Shop; press Store");
        for (var i = 0; i < 4; i++)
        {
            Play("press LargeGems/Watch; wait 6");
        }
        Assert.Equal(before, Diamonds);

        Play("press LargeGems/Watch; wait 6");
        Assert.Equal(before + 50, Diamonds);
        Assert.False(LargeGems.Watch.Interactable);

        Restart();
        OpenHub();
        StoreUI.Show();
        Run(0.5f);
        LargeGems.OnClickBuy();
        Run(7);
        Assert.Equal(before + 50, Diamonds);
    }

    /// <summary>What is given without a video doesn't ask for one either.</summary>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(7, false)]
    public void TheShopSpeaksOfVideosOnlyWhileTheyCome(int daysWithoutVideos, bool comes)
    {
        OpenHub();
        Unfolding.ShowAll();
        Profile.NoAdsEndTime = Now.AddDays(daysWithoutVideos);
        Hub.Refresh();
        Play("press Shop; wait 0.5");
        Assert.Equal(comes, World.All<ShopDoor>().Single().Owner.Child("Film")!.Active);

        Play("press Store; wait 0.5");
        Assert.Equal(comes, LargeGems.Watch.Toll == Toll.Film);
        var before = Diamonds;
        Play("press SmallGems/Watch; wait 0.5");
        Assert.Equal(comes ? before : before + 10, Diamonds);
        Assert.Equal(comes, Hub.Buttons.VideoBox.Require<Button>().Toll == Toll.Film);
    }

    [Fact]
    public void AFifthOfferLiesOnASecondPage()
    {
        const string Table = "data/shopCfg-vgp.xml";
        var rows = File.ReadAllText(Path.Combine(Content.Folder, Table));
        WriteContent(Table, rows.Replace("</ArrayOf", """
            <StoreItemModel><iconName>gift</iconName><count>7</count><discounts>true</discounts></StoreItemModel></ArrayOf
            """.Trim()));
        OpenHub();
        StoreUI.Show();
        Play("wait 0.5; press Next; wait 0.5");
        var card = StoreUI.instance!.m_listStoreItem[0];
        Assert.Equal(("+7", true, false), (card.Amount.Text, card.rlDiscount.Active, CanPress("LargeGems/Watch")));

        Play("press Next; wait 0.5");
        Assert.Equal(("+10", false, true), (card.Amount.Text, card.rlDiscount.Active, LargeGems.Owner.Active));
    }

    [Theory]
    [InlineData(26 * 60 * 60, "1 d")]
    [InlineData(90, "0:1:30")]
    [InlineData(-5, "0:0:0")]
    public void TheStallCountsTheDaysAndThenTheSeconds(int seconds, string text)
    {
        StartServices();
        Assert.Equal(text, ActiveUI.TimeLeft(TimeSpan.FromSeconds(seconds)));
    }

    [Fact]
    public void ThirtyVideosBringLumaAndAWeekThatEnds()
    {
        OpenHub(hero: Luma);
        Play("press Unlock; wait 0.5; press Other; wait 0.5");
        Assert.Equal((UIPackageNewSubScription.c_name, false), (TopPanel, Owns(Luma)));

        Profile.GetVIPByAdsCount = 29;
        Play("press Watch; wait 6; press Collect; press Hooray; wait 1");
        Assert.Equal((true, true, true), (Owns(Luma), Profile.userisVip, Profile.IsFreeAD));
        Assert.Equal((true, 0), (Profile.SkateBoardMgr!.GetData(SkateboardOfTheWeek)!.IsUnlock, Profile.GetVIPByAdsCount));
        Play("key Escape");
        Assert.Equal(UIMain.c_name, TopPanel);

        Now = Now.AddDays(-20);
        Run(1);
        Assert.Equal(Now.AddDays(7), Profile.VipEndTime);

        Now = Now.AddDays(7).AddMinutes(1);
        Run(1);
        Assert.Equal((true, false, false), (Owns(Luma), Profile.userisVip, Profile.IsFreeAD));
    }

    [Fact]
    public void WhoeverBoughtLumaKeepsHerAsSheIs()
    {
        OpenHub();
        ItemManager.instance.AddItem(Luma, 1);
        ItemManager.instance.UpgradeItemTo(Luma, 4);
        Profile.GetVIPByAdsCount = 30;
        UIPackageNewSubScription.Show();
        Run(0.5f);
        Play("press Collect; wait 1");

        Assert.Equal((1, 4, true), (ItemManager.instance.GetItem(Luma).Count, ItemManager.instance.GetItem(Luma).Level, Profile.userisVip));
    }

    [Theory]
    [InlineData(25 * 3600, "1 d 1 h")]
    [InlineData(2 * 3600 + 60, "2 h 1 min")]
    [InlineData(59 * 60 + 30, "59 min 30 s")]
    public void TheTimeLeftIsToldInTwoUnits(int seconds, string told)
    {
        StartServices();
        Assert.Equal(told, UIPackageNewSubScription.TimeLeft(TimeSpan.FromSeconds(seconds)));
    }

    [Fact]
    public void TheBotTakesAllThatWaitsAndThenRuns()
    {
        OpenHub();
        var bot = new Bot(new BotSettings());
        RunUntil(() =>
        {
            bot.Step();
            return Master.IsGameRun;
        }, limit: 200);

        Assert.Equal((false, true), (StoreUI.HasOffers(), SuperGiftPanel.IsTaken));
    }

    [Fact]
    public void TheInvitationComesAtEveryThirdVisitThreeTimesADay()
    {
        StartServices();
        var shown = 0;
        for (var visit = 1; visit <= 15; visit++)
        {
            ProfileValues.s_enterGameCount = visit;
            UIVideoView.Show();
            shown += UIManager.instance.GetPanel(UIVideoView.c_name) is { Active: true } ? 1 : 0;
            GameHelper.HidePanelPoor(UIVideoView.c_name);
        }

        Assert.Equal(3, shown);
    }

    [Fact]
    public void TheStallLeadsToTheGiftsWithTokensAndTheMapBackToTheHub()
    {
        OpenHub();
        SpeakSystem.instance.visit(SpeakSystemOffset.c_offsetUIMap);
        ActiveUI.Show();
        Play("wait 0.5; press Map; wait 2");
        Assert.Equal("MapSunnyStreet", TopPanel);
        Play("key Escape; wait 1");
        Assert.Equal(UIMain.c_name, TopPanel);
    }

    [Fact]
    public void TheStallStaysForWhoHasSpentAllTokens()
    {
        OpenHub();
        ModelLevelRewardManage.instance.getRewardByLevel(1)!.getReward();
        ItemManager.instance.AddItem(Tokens, -ItemManager.instance.GetItem(Tokens).Count);
        Play("wait 2; press Shop; wait 0.5");
        Assert.True(CanPress("Stall"));
    }

    [Fact]
    public void TheStallSwapsTokensAndTheSuperGiftComesOnceADay()
    {
        OpenHub();
        ItemManager.instance.AddItem(Tokens, 15);
        var (diamonds, shields) = (Diamonds, ItemManager.instance.GetItem(4).Count);
        ActiveUI.Show();
        Run(0.5f);
        Play("press Buy; wait 0.5");
        Assert.Equal((5, shields + 1), (ItemManager.instance.GetItem(Tokens).Count, ItemManager.instance.GetItem(4).Count));
        Play("press Buy; key Escape");
        Assert.Equal((5, UIMain.c_name), (ItemManager.instance.GetItem(Tokens).Count, TopPanel));

        Play("press Gifts; press SuperGift; press Watch; wait 6");
        Assert.Equal((diamonds + 10, shields + 4, true), (Diamonds, ItemManager.instance.GetItem(4).Count, SuperGiftPanel.IsTaken));
        Assert.False(CanPress("SuperGift"));
        Now = Now.AddDays(1);
        Assert.False(SuperGiftPanel.IsTaken);
    }
}
