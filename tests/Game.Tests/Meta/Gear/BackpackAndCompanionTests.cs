namespace Tumbleway.Game.Tests;

/// <summary>The backpacks and the companions, who bring nothing but joy.</summary>
public class BackpackAndCompanionTests : HubTest
{
    private const int Baker = 1400;
    private const int Postie = 1401;
    private const int Nobody = -1;
    private const int Ember = 34;

    private static CompanionManager Companions => CompanionManager.instance;

    private static Item ShownItem => UIModelShow.instance!.m_model0.m_item!;

    [Fact]
    public void WhereGearFillsAWideWindowATipCoversNothingToPress()
    {
        OpenHub();
        Device.SightWidth = WideSight;
        Play("press Gear; wait 0.5; press Companions; wait 1");
        GameHelper.ShowAlertTip("Moss the Gardener joins your team!");
        Run(2);
        var tip = UIManager.instance.Tips.Owner.Children[^1].Layout().CanvasBounds;
        Assert.Empty(PointerRouter.Pressable().Where(button => button.Layout.CanvasBounds.Overlaps(tip)).Select(static button => button.Owner.Name));
    }

    [Fact]
    public void HeroesCarryTheNewBackpackOrAnOlderOneThatIsPutOnAgain()
    {
        OpenHub();
        Give(ItemID.Coin, 5000);
        Play("press Gear; wait 0.5; press Backpacks; wait 0.6");
        if (ShownItem.tag == ModelFamily.Package)
        {
            Play("press Next; wait 0.3");
        }
        var first = ShownItem.itemId;
        Buy();
        Run(2);
        Assert.Equal(first, BackpackManager.instance.ICurrentID);
        BackpackManager.instance.ICurrentID = first + 1;
        Play("press Next; press Previous; press Carry; wait 0.3; key Escape; wait 0.6; key Escape; wait 0.3");
        Assert.Equal((first, UIMain.c_name), (BackpackManager.instance.ICurrentID, TopPanel));

        var hero = World.First<PlayerModelController>()!;
        Assert.Equal(first, Worn()?.Item);
        hero.SetFlyBagShow(true);
        Assert.Null(Worn());
        hero.SetFlyBagShow(false);
        ItemManager.instance.UpgradeItemTo(first, 3);
        Assert.Equal(3, Worn()!.Owner.Children.Count(star => star.Active));

        var other = BackpackManager.instance.getNotBuyList()[0];
        ItemManager.instance.AddItem(other, 1);
        Play("press Start; wait 3");
        hero = World.First<PlayerModelController>()!;
        Assert.Equal((other, 1), (Worn()!.Item, Worn()!.Owner.Children.Count(star => star.Active)));

        LevelStars? Worn() => hero.Owner.GetInChildren<LevelStars>();
    }

    [Fact]
    public void AChestBehindTheLastBackpackHoldsAPackThatThePlayerLacks()
    {
        OpenHub();
        UIMain.Hide();
        UIBackpack.Show(null);
        while (ShownItem.tag != ModelFamily.Package)
        {
            Play("press Next; wait 0.3");
        }
        Play("press Buy; wait 1; press Buy; wait 1");
        Assert.Equal(UIPackageBasic.c_name, TopPanel);
        Play("key Escape; wait 0.5");
        Assert.True(UIModelShow.instance!.m_model0.Owner.Require<ModelView>().Stage.Descendant("Box")!.LocalScale.Y > 0.9f,
            "The chest stands there as large as before.");
        Play("press Next; wait 0.3");
        Assert.Equal((int)ItemIDCustom.Backpack, ShownItem.itemId);
    }

    /// <summary>Who has most of the friends in a pack is offered it no more.</summary>
    [Fact]
    public void WithoutAPackToOfferThereIsNoChest()
    {
        OpenHub();
        UIMain.Hide();
        int[] offered = [120, 122, 124, 125, 126, 128, 135];
        foreach (var pack in offered)
        {
            ItemManager.instance.AddItem(pack, 1);
            PackageManager.instance.getPackConfigByItemID(pack)!.listItemReward.FindAll(static part => part.itemId != Ember).ForEach(
                static part => ItemManager.instance.AddItem(part.itemId, 1));
        }
        Assert.False(UIHelper.HasPacks);
        UIBackpack.Show(null);
        for (var page = 0; page <= BackpackManager.instance.IData.Count; page++)
        {
            Assert.Equal(ModelFamily.Backpack, ShownItem.tag);
            Play("press Next; wait 0.3");
        }
    }

    [Fact]
    public void ACardOffersTheNextStepAndTheNextFormBesideIt()
    {
        OpenHub();
        Give(ItemID.Diamond, 2000);
        var thrower = EquipmentManage.instance.IData[0];
        ItemManager.instance.AddItem(thrower.Iitem.itemId, 1);
        UIStrenthen.Show(thrower, PayPosCustom.AUTO, null);
        Run(0.5f);
        var card = UIStrenthen.instance!.Owner;
        foreach (var (now, next, form) in new[] { ("10", "20", 0), ("120", "140", 1) })
        {
            var power = card.Require<SkillBoard>().Benefits.Rows[0];
            Assert.Equal((now, next, form), (power.Now.Text, power.Next.Text, card.Require<SkillBoard>().Model.m_rebornCount));
            Play("press Quick; press OK; wait 2");
        }
    }

    [Fact]
    public void CompanionsTakeSeatsAndMoveUp()
    {
        OpenHub();
        Give(ItemID.Coin, 30000);
        Play("press Gear; wait 0.5; press Companions; wait 0.6; press Seat2; wait 0.5; press OK; wait 1");
        var first = Companions.ICurrentIDs[0];
        Assert.True(Companions.getCompanionByItemID(first)!.isGet());
        Assert.Equal(100, Companions.getCurrentFighting());

        Play("press Next; wait 0.3; press Buy; wait 2; press Next; wait 0.3; press Buy; wait 2");
        Assert.Equal(300, Companions.getCurrentFighting());
        Play("press Seat1; wait 0.3; press Carry; wait 0.3");
        ItemManager.instance.AddItem(first, 1); // from a pack with somebody new, who rests goes on resting
        Assert.DoesNotContain(first, Companions.ICurrentIDs);
        Assert.Equal(Nobody, Companions.ICurrentIDs[2]);
    }

    [Fact]
    public void AnUpgradeMakesTheTeamAsStrongAsTheCardHasSaid()
    {
        OpenHub();
        Give(ItemID.Coin, 30000);
        ItemManager.instance.AddItem(Baker, 1);
        Companions.setCurrentItemID(Baker);
        UIMain.Hide();
        UICompanionMain.Show(null);
        Play("press Seat1; wait 0.5");
        var strength = World.First<CollectionBoard>()!.Benefits.Rows[0];
        while (strength.Next.Owner.Active)
        {
            var (before, told) = (Companions.getCurrentFighting(), int.Parse(strength.Next.Text));
            Buy();
            Play("wait 2");
            Assert.True(told > before);
            Assert.Equal(told, Companions.getCurrentFighting());
        }
        Assert.Equal(5, ItemManager.instance.GetItem(Baker).Level);
    }

    /// <summary>Behind an unlock the same button sells a level.</summary>
    [Fact]
    public void ADoublePressOnUnlockBuysNoLevel()
    {
        OpenHub();
        Give(ItemID.Coin, 30000);
        UICompanionMain.Show(null);
        Play("wait 1");
        var place = PointerRouter.PressPoint(PointerRouter.Pressable().Find(static button => button.Owner.Name == "Buy")!)!.Value;
        PointerRouter.Tap(place);
        Play("wait 0.3");
        PointerRouter.Tap(place);
        Play("wait 2");
        Assert.Equal(1, Companions.IData.Single(static companion => companion.isGet()).Iitem.Level);
    }

    [Fact]
    public void TheChooserSeatsAndRestsThem()
    {
        OpenHub();
        Give(ItemID.Coin, 5000);
        UICompanion.Show(null);
        Play("wait 0.5; press One; press Seat1; wait 0.3; press One; wait 0.5; press OK; wait 0.5");
        Assert.Equal([Baker, Nobody, Nobody], Companions.ICurrentIDs);
        Play("press Seat1; wait 0.5; key Enter; wait 0.5");
        Assert.Equal([Nobody, Nobody, Nobody], Companions.ICurrentIDs);
    }

    [Fact]
    public void HatsCanBeBoughtToo()
    {
        StartServices();
        var hats = HatManager.instance;
        Assert.Equal([400, 401], hats.getNotBuyList());
        Assert.True(hats.isBuyVailable() && !hats.isBuySomeThing());
        GameHelper.dealPay(hats.IData[0], DealReason.Unlock);
        Assert.Equal([401], hats.getNotBuyList());
        Assert.True(hats.isUpgradeVailable(hats.ByItemID(400)!) && hats.isBuySomeThing());
    }

    [Fact]
    public void WhoIsUnknownLeavesTheSeat()
    {
        StartServices();
        foreach (var (seat, id) in new[] { 7777, Postie, Baker }.Index())
        {
            PlayerUtils.Save($"companion_itemID_{seat}", id);
        }
        Assert.Equal([Postie, Baker, Nobody], Companions.ICurrentIDs);
        Assert.False(Companions.setCurrentItemID(Baker));
        Companions.setCurrentItemID(1402);
        Companions.setCurrentItemID(1403);
        Assert.Equal([Postie, Baker, 1403], Companions.ICurrentIDs);
    }
}
