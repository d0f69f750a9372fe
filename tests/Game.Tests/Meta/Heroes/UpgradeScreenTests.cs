namespace Tumbleway.Game.Tests;

public class UpgradeScreenTests : HubTest
{
    private static UIRoleUpgrade Screen => UIRoleUpgrade.instance!;
    private static RolePropAttr Magnet => Roles.GetRolePropAttrByRoleId(Pip, TypeProp.Magnet);
    private static Label MagnetPrice => Screen.Owner.Descendant("Magnet")!.Child("Buy/Text")!.Require<Label>();

    [Fact]
    public void APowerUpCostsCoinsThenAVideoAndEndsAtItsTopLevel()
    {
        OpenHub();
        Give(ItemID.Coin, 2900);
        Play("press Upgrades");
        List<string> prices = [];
        for (var level = 1; level < 5; level++)
        {
            prices.Add(MagnetPrice.ShownText);
            Play("press Magnet/Buy; wait 3");
        }
        Assert.Equal(["600", "900", "1200", "1600"], prices);
        Assert.Equal((5, 600, "Watch"), (Magnet.CurLevel, Coins, MagnetPrice.ShownText));

        Play("press Magnet/Buy; wait 1; key Escape; wait 0.5");
        Assert.Equal((5, UIRoleUpgrade.c_name), (Magnet.CurLevel, TopPanel));

        Play("press Magnet/Buy; wait 7; press Magnet/Buy");
        Assert.Equal((6, 600, "Top level"), (Magnet.CurLevel, Coins, MagnetPrice.ShownText));
    }

    /// <summary>What was bought is ticked off first. Whoever then wants another level gets it.</summary>
    [Theory]
    [InlineData("Fly")]
    [InlineData("Shield")]
    [InlineData("DoubleCoin")]
    [InlineData("Magnet")]
    public void HastyTapsBuyOneLevel(string powerUp)
    {
        OpenHub();
        Give(ItemID.Coin, 9000 - Coins);
        Play("press Upgrades; wait 1");
        var price = Screen.Owner.Descendant(powerUp)!.Child("Buy")!.Layout().CanvasBounds.Centre;
        foreach (var left in new[] { 8400, 7500 })
        {
            for (var tap = 0; tap < 3; tap++)
            {
                PointerRouter.Tap(price);
                Run(0.25f);
            }
            Assert.Equal((UIRoleUpgrade.c_name, left), (TopPanel, Coins));
            Run(4);
        }
    }

    [Fact]
    public void AnotherHeroLearnsWithoutAQuestionAndAnExplanationStaysOnItsPage()
    {
        OpenHub();
        ItemManager.instance.AddItem(Bo, 1);
        Give(ItemID.Coin, 600 - Coins);
        Play("press Upgrades; wait 1; press Magnet/Well; wait 1.5");
        Assert.False(UIManager.instance.Tips.IsQuiet);
        Play("press Next; press Next; wait 0.5");
        Assert.Equal((Bo, true), (Screen.m_roleAttr.itemID, UIManager.instance.Tips.IsQuiet));

        Play("press Magnet/Buy; wait 0.5");
        Assert.Equal((2, 1, 0), (Roles.GetRolePropAttrByRoleId(Bo, TypeProp.Magnet).CurLevel, Magnet.CurLevel, Coins));
    }

    /// <summary>It sends the card away, and means nothing that lies in its dusk.</summary>
    [Fact]
    public void ATapBesideAPrizeBuysNothing()
    {
        OpenHub();
        Give(ItemID.Coin, 600 - Coins);
        Play("press Upgrades; wait 4");
        var price = MagnetPrice.Layout.CanvasBounds.Centre;
        UIManager.instance.Prizes.Show((int)ItemID.Diamond, 5);
        Run(1.5f);
        Assert.True(UIManager.instance.Prizes.IsShown);
        PointerRouter.Tap(price);
        Run(2);
        Assert.Equal((1, 600, false), (Magnet.CurLevel, Coins, UIManager.instance.Prizes.IsShown));

        PointerRouter.Tap(price + new Vector2(0, -400));
        PointerRouter.Tap(price);
        Run(0.5f);
        Assert.Equal((2, 0), (Magnet.CurLevel, Coins));
    }

    [Fact]
    public void TheHubOffersAnUpgradeOnceTheCoinsAreThereAndNoFirstFriendWaitsForThem()
    {
        OpenHub();
        Give(ItemID.Coin, 10000);
        Hub.Refresh();
        Assert.False(IsCalling());
        ItemManager.instance.AddItem(Bo, 1);
        Hub.Refresh();
        Assert.True(IsCalling());

        foreach (var kind in UIPropertyRole.Kinds)
        {
            Roles.GetRolePropAttrByRoleId(Pip, kind).Iitem.Level = 5;
        }
        Hub.Refresh();
        Assert.False(IsCalling());

        static bool IsCalling() => Hub.Owner.Descendant("Upgrades")!.GetInChildren<UpgradesDoor>()!.Owner.Child("Bargain")!.Active;
    }

    /// <summary>While the power-ups are put away, the hero's card takes their place and no more, wherever the window has that.</summary>
    [Theory]
    [InlineData(false, "press Closer")]
    [InlineData(true, "key Escape")]
    public void AHeroComesCloserWithinTheFrame(bool isWide, string back)
    {
        OpenHub();
        Device.SightWidth = isWide ? WideSight : Canvas.Width;
        Play("press Upgrades; wait 1");
        var panel = Screen.HeroCard.Owner.Parent!.Layout();
        var (frame, card) = (panel.CanvasBounds, Screen.HeroCard.CanvasBounds);

        Play("press Closer; wait 1");
        var close = Screen.HeroCard.CanvasBounds;
        Assert.Equal(frame.Size, panel.CanvasBounds.Size);
        Assert.True(close.Width * close.Height > 2 * card.Width * card.Height);
        Assert.Equal(frame, frame.With(close));
        Play("press Select; wait 1");
        Assert.Equal(close, Screen.HeroCard.CanvasBounds);

        Play($"{back}; wait 1");
        Assert.Equal(card, Screen.HeroCard.CanvasBounds);
    }

    [Fact]
    public void ACompleteHeroLeadsToWhatCanStillGrow()
    {
        OpenHub();
        Give(ItemID.Coin, 20_000);
        Unfolding.ShowAll();
        foreach (var kind in UIPropertyRole.Kinds)
        {
            Roles.GetRolePropAttrByRoleId(Pip, kind).Iitem.Level = 6;
        }
        Play("press Upgrades; wait 1; press Wish; wait 0.5");
        Assert.Equal(UIStrenthen.c_name, TopPanel);

        Play("key Escape; wait 0.5");
        ItemManager.instance.AddItem(Bo, 1);
        Give(ItemID.Coin, 700 - Coins);
        Give(ItemID.Diamond, -GameHelper.s_itemDiamond.Count);
        Play("press Back; wait 1; press Upgrades; wait 1; press Learner; wait 0.5");
        Assert.Equal(Bo, Screen.m_roleAttr.itemID);
    }

    [Fact]
    public void AHeroIsBoughtAndChosenByKeysAlone()
    {
        OpenHub();
        Give(ItemID.Coin, 400);
        GoByKeys("Upgrades");
        Play("key Enter; wait 0.5");
        var pip = Screen.Portrait.m_playerModel;

        Play("key Right; wait 0.1; key Right");
        Assert.False(CanPress("Buy"));
        Play("key Up; wait 0.1; key Enter; wait 1; key Up; wait 0.1; key Enter; wait 2; key Enter; wait 0.5");
        Assert.Equal((true, 0, true), (Owns(Bo), Coins, CanPress("Buy")));

        GoByKeys("Next");
        Play("key Left; wait 0.1; key Left");
        Assert.Same(pip, Screen.Portrait.m_playerModel);
        Assert.Equal(Bo, Roles.ICurrentID);
        Play("key Enter; wait 0.3; key Escape");
        Assert.Equal((UIMain.c_name, Pip), (TopPanel, HeroOnStage));
    }

    [Fact]
    public void TheHandLeadsToTheFirstFriendAndThenToTheCheapestUpgradeOnce()
    {
        OpenHub();
        TakeTodaysGift();
        Give(ItemID.Coin, 2000 - Coins);
        DataController.instance.TotalEnterGameTimes = 1;
        Hub.Guide.OnRefreshTutorial();
        Assert.False(Hub.Guide._pointer.IsVisible);
        Give(ItemID.Coin, 3000 - Coins);
        Hub.Guide.OnRefreshTutorial();
        Play("wait 3; press Next; wait 1; press Next; wait 1; press Unlock; press Hooray; wait 1; press Next; wait 1");
        Assert.Equal("Upgrades", TutorialPointer.Target?.Name);

        Play("press Upgrades");
        Assert.Equal((Roles.ICurrentID, true), (Screen.m_roleAttr.itemID, Screen._pointer.IsVisible));
        Play("press DoubleCoin/Buy; wait 1; press Back; wait 0.6");
        Assert.Equal((0, UIMain.c_name, false), (Coins, TopPanel, Hub.Guide._pointer.IsVisible));
    }
}
