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
        Assert.True(badge.Child("Count")!.Active);
        Assert.False(pack.isGet());

        GameHelper.dealPay(pack, DealReason.Unlock);

        Assert.False(badge.Child("Count")!.Active);
        Assert.True(pack.isGet());
        Assert.Equal((1, 1, coins + 2000), (Items.GetItem(Rumble).Count, Items.GetItem(Rumble).Level, GameHelper.s_itemCoin.Count));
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
            typeof(LangVersionItem).GetFields().Where(field => field.FieldType == typeof(string)).Select(field => (string?)field.GetValue(row) ?? "");

        static bool HasCurrencySign(string text) =>
            text.Any(letter => char.GetUnicodeCategory(letter) == System.Globalization.UnicodeCategory.CurrencySymbol);
    }
}
