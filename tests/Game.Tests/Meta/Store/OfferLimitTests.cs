namespace Tumbleway.Game.Tests;

/// <summary>
/// Everything with a price, a limit or a wait: it is taken until it is refused, then again after a restart, and once more on the next day.
/// </summary>
public class OfferLimitTests : HubTest
{
    private const int MostTries = 40;
    private const int VideosOfAnOffer = 5;
    private const float VideoSeconds = 6;

    private static readonly Dictionary<string, Func<bool>> offers = new()
    {
        ["ten points of stamina"] = static () => Gains(ItemID.Physical, static () => Press(UI_ModelLeveBuyPhysicalPanel.Show, "Add")),
        ["endless stamina"] = static () => !PhysicalSystem.instance.isPermanent
            && Press(UI_ModelLeveBuyPhysicalPanel.Show, "Endless") && PhysicalSystem.instance.isPermanent,
        ["the club"] = static () => Gains(ItemID.VIP, static () => Press(static () => UIVIP.Show(), "Join")),
        ["the club's gift"] = static () => Gains(ItemID.Coin, static () => Press(static () => UIVIP.Show(), "Collect")),
        ["the heroes' pack"] = static () => Gains(ItemID.Role3, static () => Press(static () => UIPackageBasic.Show(OfferPanel.UIPackageRole), "Buy")),
        ["the super gift"] = static () => Gains(ItemID.Diamond, static () => Press(SuperGiftPanel.Show, "Watch", VideoSeconds)),
        ["10 diamonds"] = static () => TakeFromShop(ItemID.Diamond, 10),
        ["50 diamonds"] = static () => TakeFromShop(ItemID.Diamond, 50),
        ["1000 coins"] = static () => TakeFromShop(ItemID.Coin, 1000),
        ["5000 coins"] = static () => TakeFromShop(ItemID.Coin, 5000),
        ["the tap box"] = static () => Gains(ItemID.Coin, static () => Press(Template.Require("UI/Map/TapBox").Copy(UIManager.instance.UIRoot).Require<MapCollection>().OnClickCollection)),
        ["a gift on the way"] = static () => Gains(ItemID.Diamond, static () => Press(OpenGift)),
    };

    [Theory]
    [InlineData("ten points of stamina", 22, 4, 0, 0, 2)]
    [InlineData("endless stamina", 850, 1, 0, 0, 450)]
    [InlineData("the club", 1700, 1, 0, 0, 905)]
    [InlineData("the club's gift", 0, 1, 0, 1, 10)]
    [InlineData("the heroes' pack", 5000, 1, 0, 0, -1)]
    [InlineData("the super gift", 0, 1, 0, 1, 20)]
    [InlineData("10 diamonds", 0, 1, 0, 1, 20)]
    [InlineData("50 diamonds", 0, 1, 0, 1, 100)]
    [InlineData("1000 coins", 0, 1, 0, 1, 0)]
    [InlineData("5000 coins", 0, 1, 0, 1, 0)]
    [InlineData("the tap box", 0, 30, 0, 30, 0)]
    [InlineData("a gift on the way", 0, 1, 0, 0, 10)]
    public void ItHoldsItsPriceItsLimitAndItsDay(string offer, int diamonds, int today, int afterRestart, int tomorrow, int left)
    {
        OpenHub();
        Give(ItemID.Diamond, diamonds - GameHelper.s_itemDiamond.Count);
        ItemManager.instance.AddItem(ItemID.Physical, -90);
        ItemManager.instance.AddItem(ItemID.GameLevel, 4);
        if (offer == "the club's gift")
        {
            ItemManager.instance.AddItem(ItemID.VIP, 1);
        }
        var first = TakeAll(offers[offer]);

        Restart();
        OpenHub();
        var again = TakeAll(offers[offer]);

        Now = Now.AddDays(1);
        DataController.instance.UpdatePerDay();
        PhysicalSystem.instance.getPhysicalPoint();
        Assert.Equal((today, afterRestart, tomorrow), (first, again, TakeAll(offers[offer])));
        Assert.True(left < 0 || left == GameHelper.s_itemDiamond.Count, $"{GameHelper.s_itemDiamond.Count} diamonds are left");
    }

    private static int TakeAll(Func<bool> take)
    {
        var taken = 0;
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

    private static void Press(Action act) => act();

    /// <summary>Opens a panel and presses one of its buttons, if that can be pressed.</summary>
    private static bool Press(Action show, string button, float seconds = 0)
    {
        show();
        Run(1);
        var canPress = CanPress(button);
        if (canPress)
        {
            Play($"press {button}; wait {seconds + 1}");
        }
        GameHelper.HidePanelPoor(UIUnlocked.c_name);
        GameHelper.HidePanelPoor(UIUniversalView.c_name);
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

    private static void OpenGift()
    {
        var gift = Template.Require("UI/Map/Gift").Copy(UIManager.instance.UIRoot).Require<ModelLevelRewardButton>();
        gift.init(ModelLevelRewardManage.instance.getRewardByLevel(4), 4);
        gift.OnClickGet();
    }
}
