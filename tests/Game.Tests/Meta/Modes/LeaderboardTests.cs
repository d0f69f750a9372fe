namespace Tumbleway.Game.Tests;

public class LeaderboardTests : HubTest
{
    private const int Nimba = 104;
    private const int GoldenSpool = 7043;

    private static DataController Profile => DataController.instance;
    private static GameRankManager Board => (GameRankManager)Profile.RankMgr!;
    private static int Diamonds => GameHelper.s_itemDiamond.Count;

    /// <summary>Each place is paid once, the next morning, also when the game is closed while the prizes show.</summary>
    [Theory]
    [InlineData(2001, 20, 100, 0)]
    [InlineData(9000, 11, 150, 0)]
    [InlineData(36000, 2, 300, 4)]
    [InlineData(50000, 1, 500, 7)]
    public void ThePlaceOfTheDayIsPaidOnceInTheMorning(int score, int place, int coins, int diamonds)
    {
        OpenTheBoard();
        Board.SubmitScore(score, "Heads/Pip", null);
        Board.SubmitScore(score - 1, "Heads/Pip", null);
        Assert.Equal((place, score), (Profile.CurMyRankIndex, (int)Board.MyRankData!.Score));
        var before = (Coins, Diamonds);
        Play("key Escape; wait 0.5; press Record; wait 0.5");
        Assert.Equal((UIRank.c_name, before), (TopPanel, (Coins, Diamonds)));

        Now = Now.Date.AddDays(1).AddHours(8.5);
        Play("key Escape; wait 0.5");
        UIMain.ShowAgain();
        if (place > 3)
        {
            TakeTodaysGift(); // to which the hand leads first, unless the prize is a friend or a board
        }
        before = (Coins, Diamonds);
        Run(1);
        Assert.Equal("Record", TutorialPointer.Target?.Name);
        Play("press Record; wait 0.5");
        Assert.Equal(UIRankPrizes.c_name, TopPanel);
        Restart();
        OpenTheBoard();

        Assert.Equal(UIRank.c_name, TopPanel);
        Assert.Equal((before.Item1 + coins, before.Item2 + diamonds), (Coins, Diamonds));
        Assert.Equal((place == 1, place <= 3), (Owns(Nimba), Profile.SkateBoardMgr!.GetData(GoldenSpool)!.IsUnlock));
        Assert.Equal((0, 21), (Profile.HighScoreWithRank, GameRankManager.GetMyRank(Board.RankDataList)));

        // Nobody is promised what they have.
        var promised = RankPrizes.Of(Board.GetRankRewardByRankNum(1)!).ConvertAll(static prize => prize.ItemId);
        Assert.Equal((place != 1, place > 3), (promised.Contains(Nimba), promised.Contains(GoldenSpool)));
    }

    /// <summary>Two mornings' prizes come together, and no run is swallowed by the day before.</summary>
    [Fact]
    public void WhoRunsBeforeLookingAtThePrizeKeepsItAndEntersTheNewDay()
    {
        OpenTheBoard();
        Board.SubmitScore(9000, "Heads/Pip", null);
        Now = Now.Date.AddDays(1).AddHours(8.5);
        Board.SubmitScore(2020, "Heads/Pip", null);
        Assert.Equal((20, 2020, 11), (Profile.CurMyRankIndex, (int)Board.MyRankData!.Score, RankPrizes.Place));

        Now = Now.AddDays(1);
        Board.SubmitScore(1, "Heads/Pip", null);
        var before = Coins;
        UIRank.instance!.Refresh();
        Assert.Equal((UIRankPrizes.c_name, before + 150 + 100, false), (TopPanel, Coins, RankPrizes.IsDue));
    }

    [Fact]
    public void TheToysKeepTheirScoresAsTheDaysGoBy()
    {
        OpenTheBoard();
        var before = Toys();
        for (var day = 0; day < 3; day++)
        {
            Now = Now.AddDays(1);
            UIRank.instance!.Refresh();
            Assert.Equal(before, Toys());
        }

        static List<(string Name, float Score)> Toys() =>
            [.. Board.RankDataList.Where(static entry => !entry.IsMy).Select(static entry => (entry.Name, entry.Score))];
    }

    [Fact]
    public void AfterThePrizesComesAShowForEachThingThatIsWonForGood()
    {
        OpenTheBoard();
        Board.SubmitScore(60000, "Heads/Pip", null);
        Now = Now.Date.AddDays(1).AddHours(8.5);
        Play("key Escape; wait 0.5");

        // No form stands before a prize.
        PlayerUtils.Save("isChangeName", false);
        Play("press Record; wait 1.5; key Enter");
        RunUntil(() => TopPanel == UIUnlocked.c_name, limit: 6);
        Play("wait 2; key Enter; wait 2; key Enter; wait 0.5");
        Assert.Equal(UIChangeNameP.c_name, TopPanel);
        Play("key Enter; wait 0.5");
        Assert.Equal((UIRank.c_name, true), (TopPanel, UIChangeNameP.IsNamed));
        Play("key Escape; wait 0.5");
        Assert.Equal((UIMain.c_name, Pip, true), (TopPanel, HeroOnStage, RoleManager.instance.getRoleAttrsByItemID(Nimba)!.isGet()));
    }

    [Fact]
    public void WhoHasNoScoreSeesTheBestFirstAndEnterShowsThePrizesOnce()
    {
        OpenTheBoard();
        var board = UIRank.instance!;
        Assert.Equal(board.RankScrollRect.Layout.CanvasBounds.Max.Y, board.transItemFather.Children[0].Layout().CanvasBounds.Max.Y, 1f);
        Play("key Z; wait 1; key Enter; wait 1");
        Assert.Equal(UIRankRegular.c_name, TopPanel);
        Play("key Enter; wait 2; key Enter; wait 1");
        Assert.Equal(UIMain.c_name, TopPanel);
    }

    [Fact]
    public void WhoHasNoScoreGoesForARunFromTheBoard()
    {
        OpenTheBoard();
        Play("key Z; wait 1; press Run");
        RunUntil(static () => Master.IsGameRun, limit: 10);
    }

    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("[{\"Name\":\"Bolino\",\"Sco")]
    [InlineData("{\"IsMy\":true}")]
    public void ADamagedBoardIsMadeAnewAndKeepsTheDaysBest(string saved)
    {
        OpenTheBoard();
        Board.SubmitScore(7000, "Heads/Pip", null);
        Profile.GameRankData = saved;
        Profile.NextRankRefresh = ProfileValues.IsoText(Now.AddYears(1));
        UIRank.instance!.Refresh();
        if (saved.EndsWith("Sco"))
        {
            ExpectError("排行榜数据解析失败");
        }

        Assert.Equal(
            (21, 7000, 12), (Board.RankDataList.Count, (int)Board.MyRankData!.Score, GameRankManager.GetMyRank(Board.RankDataList)));
        Assert.InRange(ProfileValues.ReadTime(Profile.NextRankRefresh)!.Value, Now, Now.AddDays(1));
    }

    [Fact]
    public void EveryLanguageReadsTheToysNamesInItsOwnLetters()
    {
        StartServices();
        var names = RandomRankManager.instance.randoms.ToList();
        Assert.InRange(names.Distinct().Count(), 634, int.MaxValue);
        Device.Language = "ru";
        Restart();
        StartServices();
        Assert.Equal("Болино", RandomRankManager.instance.Read("Bolino"));
        Assert.All(names, name => Assert.True(RandomRankManager.instance.Read(name)[0] > 'z'));
        Assert.Equal("Anna", RandomRankManager.instance.Read("Anna"));
    }

    private static void OpenTheBoard()
    {
        OpenHub();
        PlayerUtils.Save("isChangeName", true);
        Profile.HighBestScore = 100;
        Hub.Refresh();
        Play("press Record; wait 0.5");
    }
}
