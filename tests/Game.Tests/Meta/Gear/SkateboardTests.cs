namespace Tumbleway.Game.Tests;

public class SkateboardTests : GameTest
{
    private const int Star = 7038;
    private const int Biscuit = 7039;
    private const int Parts = 7037;

    private static DataController Profile => DataController.instance;
    private static ISkateBoardManager Boards => Profile.SkateBoardMgr!;

    [Theory]
    [InlineData("", 7038, 1)]
    [InlineData("7038_3;7040_1", 7038, 3)]
    [InlineData("7038_99;what;7040;_;7041_-2", 7038, 5)]
    [InlineData("7040_2", 7038, 1)]
    [InlineData("7038_0", 7038, 1)]
    [InlineData("7777_4;7040_2;7040_3", 7040, 2)]
    public void SavedLevelsAreReadHoweverDamagedAndTheFirstBoardIsAlwaysThere(string saved, int board, int level)
    {
        Settings.SetString("skateboardSave", saved);
        Settings.SetInt("SelectedSkateBoard", 7041);
        StartServices();
        Assert.Equal(level, Boards.GetData(board)!.Level);
        Assert.True(Boards.GetData(Star)!.IsUnlock);
        Assert.Equal(Star, Profile.CurrentSkateBoard);
        Assert.False(Boards.GetData(7041)!.IsUnlock);
    }

    [Fact]
    public void ABoardGrowsForItsPriceAndIsThereAfterARestart()
    {
        StartServices();
        var board = (SkateBoardUIData)Boards.GetData(Biscuit)!;
        Assert.Equal((0, 0, 1.1f), (board.Level, board.SkillLevel, board.Attrs.ScoreRate));
        ItemManager.instance.AddItem(ItemID.Diamond, 100);
        Buy(board, DealReason.Unlock, board.getPayConfigIDUnlock(), expected: true);
        Buy(board, DealReason.Upgrade, board.getPayConfigIDUpgradeByLevel(1), expected: false);
        ItemManager.instance.AddItem(Parts, 80);
        ItemManager.instance.AddItem(ItemID.Coin, 3500);
        while (!board.IsLevelMax)
        {
            Buy(board, DealReason.Upgrade, board.getPayConfigIDUpgradeByLevel(1), expected: true);
        }
        Boards.LevelUp(Biscuit);
        Boards.SetCurrent(Biscuit);
        Assert.Equal((5, 0, 2), (board.Level, ItemManager.instance.GetItem(Parts).Count, Boards.GetCurSkateboardCount()));

        Restart();
        StartServices();
        Assert.Equal((5, 1.4f, 3),
            (Boards.GetData(Biscuit)!.Level, Boards.GetCurrentAttr(SkateBoardAttr.ScoreRate), Boards.GetCurrentAttr(TypeProp.Magnet)));
    }

    [Fact]
    public void ARunHandsOutPiecesAndPartsWithinItsLimits()
    {
        StartServices();
        (Profile.GameGotPieceRate, Profile.GameGotMatRate) = (1, 1);
        Assert.Equal((1, 5), Finds());
        Assert.Equal((1, 5), Finds());
        Assert.Equal((0, 0), Finds());
        Assert.Equal(10, ItemManager.instance.GetItem(Parts).Count);

        Boards.GameReborn();
        Assert.True(Boards.GameTryCreatePiece(out var piece, out var isReborn) && isReborn && Boards.IsSkateboardPiece(piece));
        Now = Now.AddDays(1);
        Boards.GameReborn();
        Assert.Equal((1, 5), Finds());
        Boards.DoubleGameGot();
        Assert.Equal(20, ItemManager.instance.GetItem(Parts).Count);
    }

    [Fact]
    public void WhoHasEveryPieceFindsOnlyParts()
    {
        StartServices();
        foreach (var piece in Boards.LockSkateBoardUIDatas().SelectMany(board => board.Pieces))
        {
            Assert.True(Boards.RandomPieceAndMaterialWithoutProbability(out var drawn));
            Boards.RebornAddPiece(drawn);
        }
        Assert.False(Boards.CheckHaveLackPiece());
        Assert.False(Boards.RandomPieceAndMaterialWithoutProbability(out var last));
        Assert.Equal(Parts, last);
        Assert.True(Boards.CkeckSkateBoardCollectFull(Boards.GetData(Biscuit)!) && Boards.HaveNewPiece(Biscuit));
        Profile.GameGotPieceRate = 1;
        Assert.Equal(0, Finds().Pieces);
    }

    [Fact]
    public void VideosGivePiecesAndPartsInTurn()
    {
        StartServices();
        Profile.isGPSpecialVersion = true;
        List<bool> arePieces = [];
        for (var i = 0; i < 3; i++)
        {
            Boards.WatchADGetPiece(-4, Biscuit, id => arePieces.Add(Boards.GetData(Biscuit)!.Pieces.Contains(id)), null);
        }
        Assert.Equal([true, false, true], arePieces);

        // In the club there are three a day.
        Profile.userisVip = true;
        for (var day = 0; day < 2; day++)
        {
            var (found, refused) = (0, 0);
            for (var film = 0; film < 5; film++)
            {
                Boards.WatchADGetPiece(-4, Biscuit, _ => found++, _ => refused++);
            }
            Assert.Equal((3, 2), (found, refused));
            Now = Now.AddDays(1);
        }
    }

    private static void Buy(SkateBoardUIData board, DealReason reason, int price, bool expected)
    {
        bool? answer = null;
        GameHelper.dealPay(board, reason, price, 1, paid => answer = paid);
        Assert.Equal(expected, answer);
    }

    /// <summary>Runs for ten minutes on a road that takes up whatever is due at once.</summary>
    private static (int Pieces, int Parts) Finds()
    {
        Boards.GameStart(showUI: true);
        for (var second = 0; second < 600; second++)
        {
            Boards.GameUpdate(1);
            if (Boards.GameTryCreatePiece(out var id, out _))
            {
                Boards.GameReset();
                if (id == Parts)
                {
                    Boards.GameAddMat(id, 1);
                }
                else
                {
                    Boards.GameAddPiece(id, 1);
                }
            }
        }
        var finds = Boards.GetGameGots();
        var parts = finds.GetValueOrDefault(Parts);
        return (finds.Values.Sum() - parts, parts);
    }
}
