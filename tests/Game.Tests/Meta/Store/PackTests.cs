namespace Tumbleway.Game.Tests;

public class PackTests : GameTest
{
    private const int Rumble = 1600;
    private const int RumblePack = 126;
    private const int Glim = 37;
    private const int VipTier = (int)ItemID.VIP;

    public PackTests() => StartServices();

    private static ItemManager Items => ItemManager.instance;

    [Fact]
    public void APackGivesItsContentsOnceAndIsOwnedByThem()
    {
        var pack = PackageManager.instance.getPackConfigByItemID(RumblePack)!;
        Items.AddItem(ItemID.Diamond, 200);
        var coins = GameHelper.s_itemCoin.Count;
        var badge = Template.Require("UI/Store/PackBadge").Copy(UIManager.instance.UIRoot);
        Assert.Equal("7", BadgeText());
        Assert.False(pack.isGet());

        GameHelper.dealPay(pack, DealReason.Unlock);

        Assert.Equal("6", BadgeText());
        Assert.True(pack.isGet());
        Assert.Equal((1, 1, coins + 2000), (Items.GetItem(Rumble).Count, Items.GetItem(Rumble).Level, GameHelper.s_itemCoin.Count));

        string BadgeText() => badge.GetInChildren<Label>()!.Text;
    }

    /// <summary>A bought pack's button goes, also where the button asks for another number than the panel sells.</summary>
    [Fact]
    public void EveryPackIsSoldWholeAndOnce()
    {
        foreach (var panel in Enum.GetValues<OfferPanel>())
        {
            var pack = PackageManager.instance.getPackConfigByItemID((int)panel)!;
            Items.AddItem(ItemID.Diamond, 1000);
            var before = pack.listItemReward.ConvertAll(part => Items.GetItem(part.itemId).Count);

            UIPackageBasic.Show(panel);
            UIPackageBasic.instance!.OnClickBuy();

            Assert.True(pack.isGet(), $"{panel} is still for sale");
            Assert.All(pack.listItemReward.Zip(before),
                part => Assert.Equal(part.Second + part.First.Count, Items.GetItem(part.First.itemId).Count));
            Assert.All(pack.listItemReward, part => Assert.True(Items.GetItem(part.itemId).Level >= part.Level));
        }
        Assert.All([122, 125, 126], button => Assert.True(PackageManager.instance.getPackConfigByItemID(button)!.isGet()));
    }

    /// <summary>The pack brings Pip's thrower grown, and shows it in that form.</summary>
    [Fact]
    public void WhatAPackBringsIsPresented()
    {
        const int Thrower = 850;
        Items.AddItem(ItemID.Diamond, 1000);
        UIPackageBasic.Show(OfferPanel.UIPackageWaistBand);

        UIPackageBasic.instance!.OnClickBuy();
        Assert.Equal(6, Items.GetItem(Thrower).Level);
        var show = World.All<UIUnlocked>().Single();
        Assert.Equal("Comet Sling", show.Name.ShownText);

        // What has no show of its own is told of afterwards.
        show.OnClose();
        Step();
        Assert.Equal(["Coins +2000", "Shield +5"], UIManager.instance.Prizes.Words);
    }

    [Fact]
    public void APictureOfAPackPalesWithThePurseAndGoesAfterANo()
    {
        Unfolding.ShowAll();
        Items.AddItem(ItemID.Diamond, 1000);
        var (door, picture) = (Show(), Show());
        picture.m_close = true;
        picture.OnClickPackage();
        UIPackageBasic.instance!.OnClose();
        Assert.Equal((true, false), (door.Owner.Active, picture.Owner.Active));

        Assert.False(door.Owner.Require<Button>().Toll == Toll.TooMuch);
        Items.AddItem(ItemID.Diamond, -GameHelper.s_itemDiamond.Count);
        Assert.True(door.Owner.Require<Button>().Toll == Toll.TooMuch);

        static UIPackageHelper Show() => Template.Require("UI/Store/PackButton").Copy(UIManager.instance.UIRoot).Require<UIPackageHelper>();
    }

    /// <summary>As long as what is missing costs more by itself. Puddle is the cheapest of her pack, and Luma isn't sold at all.</summary>
    [Theory]
    [InlineData(OfferPanel.UIPackageRole, 103, true)]
    [InlineData(OfferPanel.UIPackageRole, 105, false)]
    [InlineData(OfferPanel.UIPackageCompanion, 1400, true)]
    [InlineData(OfferPanel.UIPackageCompanion, 1404, false)]
    [InlineData(OfferPanel.UIPackagePet, 33, true)]
    [InlineData(OfferPanel.UIPackagePet, 36, false)]
    [InlineData(OfferPanel.UIPackagePirelle, 32, true)]
    [InlineData(OfferPanel.UIPackagePirelle, 101, false)]
    [InlineData(OfferPanel.UIPackageWing, 1500, false)]
    [InlineData(OfferPanel.UIPackageWaistBand, 850, false)]
    public void APackIsForSaleToWhomItSavesSomething(OfferPanel panel, int owned, bool isForSale)
    {
        var pack = PackageManager.instance.getPackConfigByItemID((int)panel)!;
        Items.AddItem(ItemID.Diamond, 1000);
        Assert.False(pack.isGet());
        Items.AddItem(owned, 1);
        Assert.Equal(isForSale, !pack.isGet());
        var diamonds = GameHelper.s_itemDiamond.Count;
        UIPackageBasic.Show(panel);
        UIPackageBasic.instance!.OnClickBuy();
        Assert.Equal(isForSale, GameHelper.s_itemDiamond.Count < diamonds);
    }

    [Fact]
    public void APackTellsOnceWhetherItWasBought()
    {
        var answers = new List<bool>();
        UIPackageBasic.Show(OfferPanel.UIPackageWing, answers.Add);
        Items.AddItem(ItemID.Diamond, -GameHelper.s_itemDiamond.Count);
        UIPackageBasic.instance!.OnClickBuy();
        Assert.Empty(answers);

        UIPackageBasic.instance.OnClose();
        UIPackageBasic.instance.OnClose();
        Assert.Equal([false], answers);
    }

    [Theory]
    [InlineData("1500_1_1#99999_1_1#2_10_0")]
    [InlineData("1500_1_1#wings#2_10_0")]
    public void APackWithABadRowIsNotOffered(string contents)
    {
        WriteContent("data/PackageAttr.xml", $"""
            <ArrayOfPackageConfigUI>
              <PackageConfigUI><itemID>124</itemID><GiftItem>{contents}</GiftItem><unlockPayID>3124</unlockPayID></PackageConfigUI>
            </ArrayOfPackageConfigUI>
            """);
        PackageManager.instance.LoadConfig();
        TakeErrors();
        UIPackageBasic.Show(OfferPanel.UIPackageWing);
        Assert.Null(UIPackageBasic.instance);
    }

    [Fact]
    public void TheClubPaysOnceForEachDate()
    {
        Items.AddItem(ItemID.VIP, 1);
        UIVIP.Show();
        var coins = GameHelper.s_itemCoin.Count;
        UIVIP.s_instance!.OnClickButtonUnlock();
        UIVIP.s_instance.OnClickButtonUnlock();
        Assert.Equal(coins + 300, GameHelper.s_itemCoin.Count);
        Now = Now.AddDays(1);
        UIVIP.s_instance.OnClickButtonUnlock();
        Assert.Equal(coins + 600, GameHelper.s_itemCoin.Count);
    }

    [Fact]
    public void TheVipTierBringsItsPetTheDaysGiftAndABonus()
    {
        var tier = VIPManager.instance.getBuyMessage()!;
        Items.AddItem(ItemID.Diamond, 800);
        var coins = GameHelper.s_itemCoin.Count;
        var plain = AdditionManager.instance.CalcCoinResult(1000);

        GameHelper.dealPay(tier, DealReason.Unlock);

        Assert.Equal((true, 1, coins + 300), (VIPManager.isVip(), Items.GetItem(Glim).Count, GameHelper.s_itemCoin.Count));
        Assert.Equal(plain + 100, AdditionManager.instance.CalcCoinResult(1000), 0.01f);
        Assert.True(VIPManager.isTodayHasCollected(VipTier));
        Assert.Null(VIPManager.instance.getBuyMessage());

        Now = Now.AddDays(1);
        Assert.False(VIPManager.isTodayHasCollected(VipTier));
    }

    [Fact]
    public void NothingCostsMoney()
    {
        Assert.DoesNotContain(FileUtil.LoadRows<PayConfigItem>("pay_config"), price => price.HasMoney);
        Assert.DoesNotContain(FileUtil.LoadRows<LangVersionItem>("languageConfig"), row => Cells(row).Any(HasCurrencySign));

        static IEnumerable<string> Cells(LangVersionItem row) =>
            typeof(LangVersionItem).GetFields().Where(field => field.FieldType == typeof(string))
                .Select(field => (string?)field.GetValue(row) ?? "");

        static bool HasCurrencySign(string text) =>
            text.Any(letter => char.GetUnicodeCategory(letter) == System.Globalization.UnicodeCategory.CurrencySymbol);
    }

    [Fact]
    public void WhoSetsOffBeforeAWelcomeIsSeenRunsWithoutIt()
    {
        UIUnlocked.Welcome(Items.GetItem(Glim));
        GameRunUI.Show();
        Step();
        Assert.False(UIUnlocked.IsShown);
    }
}
