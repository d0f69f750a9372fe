namespace Tumbleway.Game.Tests;

public class SkateboardScreenTests : HubTest
{
    private const int Star = 7038;
    private const int Biscuit = 7039;
    private const int Parts = 7037;

    private static UISkateboardUpgrade Screen => UISkateboardUpgrade.instance!;
    private static ISkateBoardManager Boards => DataController.instance.SkateBoardMgr!;

    [Fact]
    public void TheHandLeadsFromTheFirstRideToTheFirstUpgrade()
    {
        OpenHub();
        Play("press Gear; wait 0.5; press Boards; wait 0.5");
        Assert.Equal(UIMain.c_name, TopPanel);

        TutorialManager.instance!.EndTutorSlideGame();
        ItemManager.instance.AddItem(Parts, 3);
        UIMain.Hide();
        UIMain.Show(false, 1, RoleAni.Select, true, false, false);
        Run(0.5f);
        Assert.True(Hub.Guide.isTutorialIng);
        Play("press Gear; wait 0.5; press Boards; wait 0.5");
        Assert.Equal(UISkateboardUpgrade.c_name, TopPanel);
        Assert.True(Screen._pointer.IsVisible);
        var coins = Coins;
        Play("press Buy; wait 1.5");
        Assert.Equal((2, 0, 300), (Boards.GetData(Star)!.Level, ItemManager.instance.GetItem(Parts).Count, coins - Coins));
        Assert.False(Screen._pointer.IsVisible);
        Play("key Escape; wait 0.5");
        Assert.Equal((UIMain.c_name, false), (TopPanel, Hub.Guide.isTutorialIng && UISkateboardUpgrade.IsGuideDue()));
    }

    [Fact]
    public void EachLevelCostsWhatTheButtonShows()
    {
        OpenHub();
        Give(ItemID.Coin, 50000);
        ItemManager.instance.AddItem(Parts, 1000);
        UIMain.Hide();
        UISkateboardUpgrade.Show();
        Play("wait 0.5");
        for (var level = 2; level <= 4; level++)
        {
            var (price, coins) = (Screen.btn_Buy.m_labelPay!.Text, Coins);
            Buy();
            Assert.Equal((level, price), (Boards.GetData(Star)!.Level, $"{coins - Coins}"));
            Run(4);
        }
    }

    [Fact]
    public void AnotherBoardIsBoughtOrPutTogetherAndRidden()
    {
        OpenHub();
        UIMain.Hide();
        UISkateboardUpgrade.Show();
        Play("wait 0.5; press Two; wait 0.3");
        Assert.False(CanPress("Equip") || CanPress("Assemble"));
        var pieces = Boards.GetData(Biscuit)!.Pieces;
        pieces.ForEach(Boards.RebornAddPiece);
        Play("press One; press Two; wait 0.3");
        Assert.Equal(("9/9", true), (Screen.pieceCount.Text, Boards.HaveNewPiece(Biscuit)));
        Play("press Assemble; wait 0.5");
        Assert.Equal((false, false), (Boards.HaveNewPiece(Biscuit), Boards.GetData(Biscuit)!.IsUnlock));
        Play("wait 2; press Done; wait 0.5");
        Assert.Equal(Biscuit, DataController.instance.CurrentSkateBoard);

        Play("key D; wait 0.1");
        Assert.Equal(20, GameHelper.s_itemDiamond.Count);
        Device.HasDeveloperTools = true;
        Play("key D; wait 0.1");
        Assert.Equal(1020, GameHelper.s_itemDiamond.Count);
        Play("press Three; wait 0.3; press Buy; press OK; wait 2; press Hooray; wait 0.5");
        Assert.Equal(7040, DataController.instance.CurrentSkateBoard);
        Play("press Four; wait 0.3; press Five; wait 0.3; press Six; wait 0.3");
        Assert.True(Boards.GetData(7040)!.IsUnlock);
        Assert.False(CanPress("Buy"));
    }
}
