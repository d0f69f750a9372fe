namespace Tumbleway.Game.Tests;

public class SpinnerTests : HubTest
{
    private const float LongestSpin = 12;

    private static LuckWheelManager Wheel => LuckWheelManager.Instance;

    private static LuckWheelUI Panel => UIManager.instance.GetPanel(LuckWheelUI.c_name)!.Require<LuckWheelUI>();

    [Fact]
    public void TheHandRestsOnWhatIsPaidFromEverySlotToEverySlot()
    {
        StartServices();
        LuckWheelUI.Show();
        var slots = Enumerable.Range(0, LuckWheelManager.SectorCount);
        foreach (var to in from step in slots from start in slots select (start * (step + 1)) % LuckWheelManager.SectorCount)
        {
            Fix(to);
            var before = CountOf(to);
            Spin();
            var hand = (int)(Panel.objNeedle.LocalEuler.Z / 36);
            Assert.Equal((to, before + Wheel.luckWheelCfgList[to].itemNum), (hand, CountOf(to)));
            DataController.instance.TodayLottertTimes = 0;
        }
    }

    [Fact]
    public void TheOddsAreTheOnesThatAreShown()
    {
        StartServices();
        LuckWheelUI.Show();
        const int Draws = 100_000;
        var drawn = new int[LuckWheelManager.SectorCount];
        for (var i = 0; i < Draws; i++)
        {
            drawn[Chance.WeightedIndex(Wheel.luckWheelCfgList, sector => sector.itemWeight)]++;
        }
        Assert.Equal(1000, Wheel.WeightSum);
        foreach (var (slot, count) in drawn.Index())
        {
            var shown = float.Parse(Panel.Odds[slot].Text.TrimEnd('%'), System.Globalization.CultureInfo.InvariantCulture);
            Assert.Equal(shown, 100f * count / Draws, 0.06f + shown / 20);
        }
    }

    [Fact]
    public void ASpinThatIsCutOffIsPaidOnceWhenTheGameStartsAgain()
    {
        OpenHub();
        Play("press Gifts; wait 0.5; press LuckWheel; wait 0.5");
        Fix(3);
        ((IPreviewed)Panel).Preview();
        Run(1);
        Assert.Equal(2000, Coins);

        foreach (var _ in Enumerable.Range(0, 2))
        {
            Restart();
            OpenHub();
            Assert.Equal((2300, 1), (Coins, DataController.instance.TodayLottertTimes));
        }
    }

    [Fact]
    public void ImpatientPressesNeitherLeaveNorPayTwice()
    {
        OpenHub();
        DataController.instance.NoAdsEndTime = Clock.Now.AddDays(2);
        Play("press Gifts; wait 0.5; press LuckWheel; wait 0.5");
        Fix(0);
        Play("press Spin");
        while (Coins == 2000)
        {
            PointerRouter.Tap(Panel.niddleButton.Layout.CanvasBounds.Centre);
            Run(0.1f);
            Input.FeedKeyStroke(Key.Escape);
            Run(0.1f);
        }
        Assert.Equal((LuckWheelUI.c_name, 2050, 1), (TopPanel, Coins, DataController.instance.TodayLottertTimes));

        DataController.instance.TodayLottertTimes = LuckWheelManager.LuckWheelTimeLimit;
        Play("press Spin; key Escape; wait 0.5");
        Assert.Equal(UIMain.c_name, TopPanel);

        Now = Now.AddDays(1);
        DataController.instance.UpdatePerDay();
        Play("press LuckWheel; wait 0.5; press Spin");
        Assert.Equal(1, DataController.instance.TodayLottertTimes);
    }

    /// <summary>In the days without videos it asks for none to the last spin.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(-1, true)]
    public void AVideoBeginsOnlyBehindItsSign(int daysWithout, bool asksForVideo)
    {
        OpenHub();
        DataController.instance.NoAdsEndTime = Clock.Now.AddDays(daysWithout);
        DataController.instance.TodayLottertTimes = LuckWheelManager.LuckWheelTimeLimit - 1;
        UniversalVideoManager.SetADPosFreeCount((int)CommonVideoType.LuckyWheel, LuckWheelManager.LuckWheelTimeLimit - 1);
        Play("press Gifts; wait 0.5; press LuckWheel; wait 0.5");
        Assert.Equal(asksForVideo, Panel.niddleButton.Toll == Toll.Film);
        Play("press Spin; wait 0.5");
        Assert.Equal(asksForVideo ? VideoCard.c_name : LuckWheelUI.c_name, TopPanel);
    }

    /// <summary>For the stalls that ask for one.</summary>
    [Fact]
    public void ATicketFromTheDialIsKept()
    {
        OpenHub();
        DataController.instance.NoAdsEndTime = Clock.Now.AddDays(-1);
        var ticket = ItemManager.instance.GetItem((int)ItemIDCustom.PhoneCredit);
        ticket.Count = 1;
        LuckWheelUI.Show();
        Run(1);
        Assert.Equal(Toll.Film, Panel.niddleButton.Toll);
        Fix(0);
        Wheel.luckWheelCfgList[0].itemID = ticket.itemId;
        Wheel.luckWheelCfgList[0].itemNum = 1;
        ((IPreviewed)Panel).Preview();
        RunUntil(() => ticket.Count == 2, LongestSpin);
        Play("wait 5; press Dial; wait 0.5");
        Assert.Equal((Toll.Film, 2, 1), (Panel.niddleButton.Toll, ticket.Count, DataController.instance.TodayLottertTimes));
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Enter)]
    [InlineData(Key.Space)]
    public void AKeyHurriesASpinAndEscapeLeavesItsPrizeToFlyHome(Key key)
    {
        OpenHub();
        DataController.instance.NoAdsEndTime = Clock.Now.AddDays(2);
        Play("press Gifts; wait 0.5; press LuckWheel; wait 0.5");
        Fix(0);
        Play("press Spin; wait 0.6");
        Input.FeedKeyStroke(key);
        RunUntil(() => Coins != 2000, 2);
        Play("wait 0.3; key Escape; wait 0.5");
        Assert.Equal((UIMain.c_name, 2050), (TopPanel, Coins));
    }

    [Theory]
    [InlineData(103, 0)]
    [InlineData(36, 10)]
    public void WhoeverIsAtHomeAlreadySendsDiamonds(int prize, int diamonds)
    {
        OpenHub();
        if (diamonds > 0)
        {
            Prizes.Give(prize, 1);
        }
        var before = ItemManager.instance.GetItem(ItemID.Diamond).Count;
        FairPrize.Give(prize, 1);
        Assert.Equal(
            (1, before + diamonds), (ItemManager.instance.GetItem(prize).Count, ItemManager.instance.GetItem(ItemID.Diamond).Count));
    }

    [Fact]
    public void WhoHasAllPiecesOfTheBoardsWinsParts()
    {
        StartServices();
        var boards = DataController.instance.SkateBoardMgr!;
        boards.GetDataList().ForEach(board => boards.Unlock(board.Id));
        Assert.Equal(SkateBoardManager.LvUpMaterial, FairPrize.Give(7044, 1).itemId);
        Assert.Equal(1, ItemManager.instance.GetItem(SkateBoardManager.LvUpMaterial).Count);
    }

    private static void Fix(int slot)
    {
        foreach (var (index, sector) in Wheel.luckWheelCfgList.Index())
        {
            (sector.itemID, sector.itemNum, sector.itemWeight) = ((int)ItemID.Coin, 50 + 10 * index, index == slot ? 1 : 0);
        }
        Wheel.luckWheelCfgList[3].itemNum = 300;
        Wheel.luckWheelCfgList[0].itemNum = 50;
    }

    private static int CountOf(int slot) => ItemManager.instance.GetItem(Wheel.luckWheelCfgList[slot].itemID).Count;

    private static void Spin()
    {
        ((IPreviewed)Panel).Preview();
        var before = Coins;
        RunUntil(() => Coins != before, LongestSpin);
    }
}
