namespace Tumbleway.Game.Tests;

public class RecordTests : HubTest
{
    [Theory]
    [InlineData(0, "wait 0.1", "UIGameOver", 0)]
    [InlineData(100, "key Escape; wait 0.5; key Escape", "UIMain", 200)]
    [InlineData(100, "until Get; wait 0.5; press Get; wait 2", "UIGameOver", 200)]
    [InlineData(100, "until Get; wait 0.5; key Enter; wait 2", "UIGameOver", 200)]
    [InlineData(100, "until Get; wait 0.5; press Video; wait 7; press Get; wait 2", "UIGameOver", 600)]
    [InlineData(9000, "wait 0.1", "UIGameOver", 0)]
    public void ANewBestScoreIsShownAndPaysOnceFromTheSecondRunOn(int best, string answer, string leadsTo, int prize)
    {
        OpenHub();
        DataController.instance.HighBestScore = best;
        Play("press Start; until GameRunPanel; wait 1");
        DynamicData.RunScore = 5000;
        UIGameOver.Show();
        Step();
        Assert.Equal(prize > 0 ? UIHighScore.c_name : UIGameOver.c_name, TopPanel);

        var before = Coins;
        Play(answer + "; wait 0.5");
        Assert.Equal((before + prize, false), (Coins, World.Find("HighScoreScene")?.Active ?? false));
        Assert.Equal(leadsTo, TopPanel);
    }

    [Fact]
    public void ANewBestScoreOfALevelHasItsShowTooAndLeadsToTheLevelsResult()
    {
        OpenMainScene();
        DataController.instance.HighBestScore = 100;
        StartLevel(1);
        DynamicData.RunScore = 5000;
        LevelModelManager.Instance!.End(isWon: true);
        Step();
        Assert.Equal(UIHighScore.c_name, TopPanel);
        Play("key Escape; wait 1");
        Assert.Equal(UIGameResult.c_name, TopPanel);
    }

    [Fact]
    public void AScoreIsCountedOutInASecondWhateverWasShownBefore()
    {
        OpenHub();
        DataController.instance.HighBestScore = 100;
        foreach (var score in (int[])[15000, 15100])
        {
            Play("press Start; until GameRunPanel; wait 1");
            DynamicData.RunScore = score;
            UIGameOver.Show();
            Run(1.5f);
            Assert.Equal(score, UIHighScore.instance!.TxtHighScore.m_numberTemp);
            Play("key Escape; wait 0.5; key Escape; wait 0.5");
        }

        foreach (var score in (int[])[5000, 4900])
        {
            DynamicData.RunScore = score;
            var result = GameSetup.PreviewPanel("UI/UIGameResult").Require<UIGameResult>();
            Run(1.5f);
            Assert.Equal(result.m_textScore.m_number, result.m_textScore.m_numberTemp);
        }
    }

    /// <summary>Whether the game was closed over the show, or earlier, while it asked about a second try.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APrizeThatWasNotTakenWaitsInTheHub(bool wasShown)
    {
        OpenHub();
        DataController.instance.HighBestScore = 100;
        Play("press Start; until GameRunPanel; wait 1");
        DynamicData.RunScore = 5000;
        (wasShown ? (Action)UIGameOver.Show : RunSettlement.SettleCutOff)();
        var before = Coins;
        foreach (var panel in (string[])[UILeftPrizes.c_name, UIMain.c_name])
        {
            Restart();
            OpenHub();
            Assert.Equal((panel, before + 200), (TopPanel, Coins));
        }
    }
}
