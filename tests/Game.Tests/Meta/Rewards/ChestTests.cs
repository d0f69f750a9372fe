namespace Tumbleway.Game.Tests;

public class ChestTests : GameTest
{
    private static ChestBoxManager Chests => ChestBoxManager.instance;
    private static int Coins => GameHelper.s_itemCoin.Count;
    private static int Diamonds => GameHelper.s_itemDiamond.Count;

    [Fact]
    public void TheFirstChestHoldsFixedPrizesAndTheNextTakesItsPlace()
    {
        StartServices();
        Hold(chests: 2);
        var (coins, diamonds) = (Coins, Diamonds);

        var prizes = Chests.Open(Chests._BoxInGameList[0]);
        Assert.Equal([2, 1, 4022], prizes.Select(prize => prize.itemId));
        Assert.Equal((coins + 1000, diamonds + 10, 1), (Coins, Diamonds, ItemManager.instance.GetItem(4022).Count));

        Restart();
        StartServices();
        Assert.Equal([1, 2, 0], Chests._BoxInGameList.Select(slot => slot.boxid));
        Assert.Equal([BoxStatus.Locked, BoxStatus.Empty, BoxStatus.Empty], Chests._BoxInGameList.Select(slot => slot.boxStatus));
    }

    [Theory]
    [InlineData(2026)]
    [InlineData(2038)]
    [InlineData(2126)]
    public void AChestUnlocksInTenMinutesWhateverTheClockDoes(int year)
    {
        Now = new(year, 1, 20, 12, 0, 0);
        StartServices();
        Hold(chests: 1);
        var slot = Chests._BoxInGameList[0];
        slot.BeginUnlocking();
        Now = Now.AddMinutes(10);
        Assert.False(slot.IsReady);
        Now = Now.AddSeconds(1);
        Assert.True(slot.IsReady);

        Now = Now.AddDays(-3);
        Assert.Equal(600, slot.SecondsLeft);
        Now = Now.AddMinutes(11);
        Assert.True(slot.IsReady);
    }

    [Fact]
    public void AChestForSaleCostsItsPriceAndTheFreeOneComesEveryTwentyHours()
    {
        StartServices();
        Chests.Open(Chests._BoxInGameList[0]);
        var (bought, free) = (Chests.getChestBoxJackpotListBytye(BoxType.Diamonds)!, Chests.getChestBoxJackpotListBytye(BoxType.Free)!);
        ItemManager.instance.AddItem(ItemID.Diamond, 25 - Diamonds);

        var prizes = Chests.Open(bought)!;
        Assert.Equal(4, prizes.Count);
        Assert.Equal(5 + prizes.Where(prize => prize.itemId == (int)ItemID.Diamond).Sum(prize => prize.count), Diamonds);
        ItemManager.instance.AddItem(ItemID.Diamond, 19 - Diamonds);
        Assert.Null(Chests.Open(bought));

        free.NoteSeen();
        Assert.Null(Chests.Open(free));
        Now = Now.AddHours(20).AddSeconds(1);
        Assert.NotNull(Chests.Open(free));
        Assert.Null(Chests.Open(free));
    }

    [Fact]
    public void WhatWeightsLackToAHundredBringsDiamondsAndDamagedEntriesAreSkipped()
    {
        StartServices();
        Assert.Equal((1, 10), Drawn("2_5_0|what|2_5"));
        Assert.Equal((2, 5), Drawn("1_1_0|2_5_100"));
        Assert.Null(new ChestBoxJackpot().Draw());
        ExpectError("no list of numbers");

        static (int, int) Drawn(string content) =>
            new ChestBoxJackpot { jackpotContent = content }.Draw() is { } prize ? (prize.itemid, prize.itemcount) : default;
    }

    [Fact]
    public void AFullSetOfPiecesBecomesAHeroOnceAndFurtherPiecesBringCoins()
    {
        StartServices();
        var puzzle = PuzzleManger.instance.OfGift((int)ItemID.Role2)!;
        foreach (var piece in puzzle.groupItems)
        {
            Assert.False(puzzle.OnLoadAward());
            ItemManager.instance.AddItem(piece, 2);
        }

        Assert.Equal((true, false), (puzzle.OnLoadAward(), puzzle.OnLoadAward()));
        Assert.Equal((1, 1, 0), (puzzle.Iitem.Count, puzzle.Iitem.Level, ItemManager.instance.GetItem(puzzle.groupItems[0]).Count));
        Assert.DoesNotContain(puzzle, PuzzleManger.instance.UnacquiredPuzzleItemList(PuzzleType.role));
    }

    private static void Hold(int chests)
    {
        GameHelper.chestboxInGameCount = chests;
        Chests.refreshBoxinGame();
    }
}
