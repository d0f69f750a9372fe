namespace Tumbleway.Game.Tests;

public class EndingTests : HudTest
{
    [Theory]
    [InlineData("press Decline; press Next")]
    [InlineData("key Escape; wait 0.1; key Escape")]
    [InlineData("until UIGameOver; wait 3; key Escape")]
    public void ARunIsPaidOnceAndTheNextOneAgain(string wayOut)
    {
        for (var run = 0; run < 2; run++)
        {
            StartEmptyRun();
            var (coins, diamonds) = (Coins, Diamonds);
            Win(coins: 40, diamonds: 2);
            Fall();
            var score = LTUIInterface.instance.GetPlayerRunScoreWithAdd();
            Play(wayOut);

            Assert.Equal((coins + 40, diamonds + 2), (Coins, Diamonds));
            Assert.True(DataController.instance.HighBestScore >= score && score > 0);
            Assert.False(IsShown(UIGameOver.c_name) || IsShown(UIResurrection.c_name) || Overlay.IsLive);
        }
    }

    [Theory]
    [InlineData("press Start", "swipe", "press Decline; press Answers/Next")]
    [InlineData("until UIMain; wait 1; key Enter", "key", "until UIResurrection; key Escape; wait 0.5; key Enter; wait 1; key Enter")]
    public void ANewPlayerLearnsTheGesturesFallsAndComesBackRicher(string start, string gesture, string wayOut)
    {
        Scenes.Load(GameSetup.FirstScene);
        Play(start);
        var coins = Coins;
        foreach (var direction in (string[])["Left", "Right", "Up", "Down"])
        {
            Play($"until Words; wait 0.5; {gesture} {direction}; wait 0.5");
        }
        RunUntil(() => !Gameplay.isInTurial());
        Assert.Equal(3, Overlay.m_bloods.GetBloodNumber());

        Play(wayOut + "; until UIMain");
        Assert.True(Coins > coins + 50);
    }

    [Fact]
    public void WhatWasFoundForTheSkateboardsStandsOnTheResult()
    {
        StartEmptyRun();
        var boards = DataController.instance.SkateBoardMgr!;
        boards.GameAddPiece(7001, 1);
        boards.GameAddPiece(7010, 1);
        boards.GameAddMat(SkateBoardManager.LvUpMaterial, 1);
        Fall();
        Play("press Decline; wait 6");
        var rows = UIGameOver.instance!.BoardRewards.skateBoardItems;
        Assert.Equal([(true, 2), (true, 1)], rows.Select(row => (row.Owner.Active, row.m_numberTemp)));
    }

    /// <summary>Nobody wants to see it again, whatever has closed it. A prize lies over it at first.</summary>
    [Theory]
    [InlineData("key Escape")]
    [InlineData("press Close")]
    public void BehindTheLeaderboardTheKeysStandAtTheWayOn(string close)
    {
        StartEmptyRun();
        PlayerUtils.Save("FreeDoubling", false);
        DataController.instance.NickName = "Zo";
        Fall();
        Play($"press Decline; press Rank; wait 2; key Escape; wait 1; {close}; wait 1.5; key Enter; wait 2");
        Assert.False(IsShown(UIRank.c_name) || IsShown(UIGameOver.c_name));
    }

    [Fact]
    public void ReopeningTheResultPaysNeitherTheRunNorItsDoublingAgain()
    {
        StartEmptyRun();
        var coins = Coins;
        PlayerUtils.Save("FreeDoubling", false);
        Win(coins: 40, diamonds: 0);
        Fall();
        Play("press Decline; press Double; wait 1; key Escape");
        Assert.Equal(coins + 40, Coins);

        Play("key Left; wait 0.1; key Right; wait 0.1; key Enter; wait 7");
        Assert.Equal(80, UIGameOver.instance!.m_textCoin.m_numberTemp);
        UIGameOver.Show();
        UIGameOver.instance.OnResult(true);
        Assert.False(UIGameOver.instance.videoButton.Active);
        ModelLevelUIController.ModelLevelImpl.OnGameOver(0);
        Assert.Equal(coins + 80, Coins);
    }

    [Theory]
    [InlineData("press Pause; press Home", "press No")]
    [InlineData("key Escape; wait 0.1; key Left; wait 0.1; key Enter", "key Left; wait 0.1; key Enter")]
    [InlineData("key Escape; wait 0.1; key Tab; wait 0.1; key Space", "key Tab; wait 0.1; key Space")]
    public void LeavingFromThePauseIsAskedForAndKeepsWhatWasCollected(string wayOut, string leave)
    {
        StartEmptyRun();
        var (coins, diamonds) = (Coins, Diamonds);
        Win(coins: 25, diamonds: 1);
        Play(wayOut + "; wait 0.5");
        Assert.True(IsShown(ExitUI.c_name));
        Play("key Escape; wait 0.5");
        Assert.True(Master.IsGameRun);

        Play(wayOut + "; wait 0.5; " + leave);
        Assert.Equal((coins + 25, diamonds + 1), (Coins, Diamonds));
        Assert.False(Overlay.IsLive || IsShown(PauseUI.c_name) || Master.IsGameRun);
    }

    [Fact]
    public void ADoubleClickOnTheWayHomeDoesNotAnswerTheQuestionBehindIt()
    {
        StartEmptyRun();
        Play("key Escape; wait 1.5");
        var home = Canvas.ToScreen(PointerRouter.PressPoint(PointerRouter.Pressable().Find(static button => button.Owner.Name == "Home")!)!.Value);
        var tapsHome = $"tap {home.X:0} {home.Y:0}";
        Play($"{tapsHome}; wait 0.25; {tapsHome}; wait 0.5; {tapsHome}; wait 0.5");
        Assert.True(IsShown(ExitUI.c_name) && Overlay.IsLive);
        Assert.Equal("Wait a moment!", World.First<SleepSign>()!.Words.GetInChildren<Label>()!.ShownText);

        Play($"wait 3.5; {tapsHome}; wait 1");
        Assert.False(IsShown(ExitUI.c_name) || Overlay.IsLive);
    }

    [Fact]
    public void OnlyTheFirstDoublingIsHadWithoutAVideo()
    {
        foreach (var paid in (int[])[80, 40])
        {
            StartEmptyRun();
            var coins = Coins;
            Win(coins: 40, diamonds: 0);
            Fall();
            Play("press Decline; press Double; wait 1");
            Assert.Equal((coins + paid, paid == 40), (Coins, IsShown(VideoCard.c_name)));
            Play("key Escape");
        }
    }

    /// <summary>As soon as one can have seen how many there are.</summary>
    [Fact]
    public void CoinsThatAreDoubledAtOnceAllFlyToThePurse()
    {
        StartEmptyRun();
        var coins = Coins;
        Win(coins: 40, diamonds: 0);
        Fall();
        Play("press Decline; press Double; wait 0.3");
        Assert.Equal(coins + 80, Coins);
        var purse = UIManager.instance.Prizes.Owner.GetAllInChildren<ItemListener>().Single();
        Assert.InRange(purse.m_labelNumber!.PassingNumber!.Value, coins, coins + 40);
        Play("wait 4");
        Assert.Equal(80, UIGameOver.instance!.m_textCoin.m_numberTemp);
    }

    [Fact]
    public void WithTheDaysDoublingUsedUpTheResultHasNoButtonForIt()
    {
        foreach (var isUsedUp in (bool[])[false, true])
        {
            StartEmptyRun();
            PlayerUtils.Save("FreeDoubling", false);
            Win(coins: 40, diamonds: 0);
            if (isUsedUp)
            {
                UseUpTheVideosOf(CommonVideoType.DoubleReward);
            }
            Fall();
            Play("press Decline; wait 1");
            Assert.Equal(!isUsedUp, UIGameOver.instance!.videoButton.Active);
            Play("key Escape; until UIMain");
        }
    }

    /// <summary>The countdown ends under a finger that taps where the result has its way on.</summary>
    [Fact]
    public void WhoTapsAsTheResultComesSeesIt()
    {
        StartEmptyRun();
        Fall();
        Play("until UIGameOver");
        for (var tap = 0; tap < 4; tap++)
        {
            PointerRouter.Tap(new(0, -520));
            Run(0.3f);
        }
        Assert.True(IsShown(UIGameOver.c_name));
        Run(1);
        PointerRouter.Tap(new(0, -520));
        Run(1);
        Assert.False(IsShown(UIGameOver.c_name));
    }

    private static void Win(int coins, int diamonds)
    {
        GameDataManager.setVal(G_DataType.Coin_Collection, coins);
        GameDataManager.setVal(G_DataType.Diamond_Collectdion, diamonds);
    }
}
