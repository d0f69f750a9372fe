namespace Tumbleway.Game.Tests;

public class LevelOfferTests : HubTest
{
    private const int Sling = (int)ItemIDCustom.Equip_Start;

    /// <summary>It helps in duels, so a new player isn't offered one before there are any, nor what is too dear.</summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void AThrowerIsOfferedOnceThereAreDuels(int games, bool isOffered)
    {
        OpenHub();
        Unfolding.Step = games;
        ItemManager.instance.AddItem(ItemID.GameLevel, 1);
        PetManager.instance.IData.ToList().ForEach(static pet => ItemManager.instance.AddItem(pet.Iitem.itemId, 1));

        UI_ModelLevelShowPanel.Show(1);
        Run(1);
        Assert.Equal((false, true), (CanPress("Buy"), CanPress("Start")));

        Give(ItemID.Diamond, 10000);
        Give(ItemID.Coin, 100000);
        UI_ModelLevelShowPanel.Show(1);
        Run(1);
        Assert.True(CanPress("Buy"));
        Assert.Equal(isOffered, World.First<ModelLevelPushHelper>()!.m_model.m_item?.tag == ModelFamily.Equipment);
    }

    /// <summary>Whoever presses twice wanted one thing, not also the next offer.</summary>
    [Fact]
    public void TwoQuickPressesBuyOneThing()
    {
        OpenHub();
        ItemManager.instance.AddItem((int)ItemIDCustom.GameLevel, 1);
        List<IPayData> pets = [.. PetManager.instance.IData];
        pets.ForEach(static pet => ItemManager.instance.AddItem(pet.Iitem.itemId, 1));
        ItemManager.instance.AddItem((int)ItemIDCustom.Wing, 1);
        ItemManager.instance.AddItem(Sling, 1);
        ItemManager.instance.UpgradeItemTo(Sling, 10);
        Give(ItemID.Diamond, 10000);
        Give(ItemID.Coin, 100000);

        UI_ModelLevelShowPanel.Show(1);
        Play("wait 1; press Buy; press OK; wait 0.2");
        Assert.Single(pets, static pet => pet.Iitem.Level > 1);
        Assert.Equal((UIUnlocked.c_name, true), (TopPanel, UIManager.instance.Tips.IsQuiet)); // in its new form, and that says it all
        Play("wait 3; press Hooray; wait 1");
        Assert.False(CanPress("Buy"));
        Assert.True(CanPress("Start"));
    }

    [Fact]
    public void ANearMissOfTheStartLeavesTheCardOpen()
    {
        OpenHub();
        UI_ModelLevelShowPanel.Show(1);
        Run(1);
        var card = TopPanel;
        var start = PointerRouter.Pressable().Find(static button => button.Owner.Name == "Start")!.Layout.CanvasBounds;
        PointerRouter.Tap(start.Centre with { Y = start.Max.Y + 15 });
        Run(1);
        Assert.Equal(card, TopPanel);

        PointerRouter.Tap(new(0, Canvas.Height / 2 - 15));
        Run(1);
        Assert.NotEqual(card, TopPanel);
    }

    /// <summary>The hero has a price of their own, so that the start stays a start.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AHeroWhoCanBeAffordedIsAskedAboutBesideTheStart(bool isWanted)
    {
        OpenHub();
        ItemManager.instance.AddItem((int)ItemIDCustom.GameLevel, 3);
        var bo = Roles.getRoleAttr(Bo)!;
        Give(ItemID.Coin, 3000 - Coins);

        UI_ModelLevelShowPanel.setShowRole(true);
        UI_ModelLevelShowPanel.Show(4);
        Play("wait 1");
        Assert.Equal(Toll.Run, World.First<ModelLevelPushHelper>()!.m_buttonStart.Toll);
        Play("press Offer/Buy; wait 1");
        Assert.Equal(UIMainBuyRole.c_name, TopPanel);
        Play(isWanted ? "press Buy; wait 1" : "key Escape; wait 1");
        Assert.Equal((isWanted, isWanted ? 600 : 3000), (bo.isGet(), Coins));
    }

    /// <summary>"Play" lies where a new friend was greeted with "Hooray!", and takes stamina: it must have been in sight first.</summary>
    [Fact]
    public void WhoGreetsAFriendTwiceDoesNotBeginTheLevel()
    {
        OpenHub();
        UI_ModelLevelShowPanel.Show(1);
        Run(4);
        UIUnlocked.Welcome(Roles.getRoleAttr(Bo)!.Iitem);
        Run(4);
        var place = PointerRouter.PressPoint(World.First<ModelLevelPushHelper>()!.m_buttonStart) ?? new(0, -518);
        for (var tap = 0; tap < 3; tap++)
        {
            PointerRouter.Tap(place);
            Run(0.9f);
        }
        Assert.Equal(UI_ModelLevelShowPanel.c_name, TopPanel);
        Run(1.5f);
        PointerRouter.Tap(place);
        Run(0.5f);
        Assert.NotEqual(UI_ModelLevelShowPanel.c_name, TopPanel);
    }

    /// <summary>Without the stamina for it an endless run is the way to more.</summary>
    [Theory]
    [InlineData(100, 2)]
    [InlineData(-100, 0)]
    public void WhoRunsForDiamondsOutOfALevelsCardPlaysThatLevel(int stamina, int level)
    {
        OpenHub();
        ItemManager.instance.AddItem(ItemID.GameLevel, 1);
        ItemManager.instance.AddItem(ItemID.Physical, stamina);
        UI_ModelLevelShowPanel.Show(2);
        Run(1);
        ShortfallDialog.Show(ItemID.Diamond, GameHelper.s_itemDiamond.Count + 1);
        Play("wait 1; press Run; wait 4");
        Assert.Equal((level, false), (ModelLevelManager.instance.CurLevelID, UIMain.instance.OrNull()?.IsLive == true));
    }

    /// <summary>A child who leafs on to Bo and presses "Play" wants to run with Bo, also afterwards.</summary>
    [Fact]
    public void TheHeroWhoIsShownRunsTheLevel()
    {
        OpenHub();
        ItemManager.instance.AddItem((int)ItemIDCustom.GameLevel, 3);
        ItemManager.instance.AddItem(Bo, 1);
        Give(ItemID.Coin, 30_000);

        UI_ModelLevelShowPanel.setShowRole(true);
        UI_ModelLevelShowPanel.Show(4);
        var offer = World.First<ModelLevelPushHelper>()!;
        Play("wait 1; press Offer/Buy; wait 1; key Escape; wait 1");
        for (var page = 0; page < HeroCarousel.Count && offer.m_textItemName.Text != Roles.getRoleAttr(Bo)!.Iitem.name; page++)
        {
            Play("press Next; wait 0.3");
        }
        Play("press Start; wait 1");
        Assert.Equal((Bo, Bo), (Roles.ICurrentID, GameDataManager.getCurrentRoleId()));

        RunUntil(static () => Master.IsGameRun);
        LTUIInterface.instance.GotoMenuScene(MenuTarget.HubAfterPause);
        RunUntil(static () => Hub.IsLive);
        Assert.Equal((Bo, Bo), (Roles.ICurrentID, HeroOnStage));
    }
}
