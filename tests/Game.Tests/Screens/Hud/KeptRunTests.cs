namespace Tumbleway.Game.Tests;

/// <summary>A crash, a kill or an empty battery ends the program without a word.</summary>
public class KeptRunTests : HubTest
{
    [Fact]
    public void ARunThatBreaksOffCostsHalfAMinuteAndIsPaidOnceWithAFriendlyWord()
    {
        OpenHub();
        var coins = Coins;
        Play("press Start; until GameRunPanel; wait 1; key Escape");
        GameDataManager.setVal(G_DataType.Coin_Collection, 40);
        DynamicData.RunScore = 5000;
        Run(31);
        GameDataManager.setVal(G_DataType.Coin_Collection, 50);
        Assert.Equal(coins, Coins);

        Restart();
        OpenHub();
        Assert.Equal((UIKeptRun.c_name, coins + 40), (TopPanel, Coins));
        Assert.InRange(DataController.instance.HighBestScore, 5000, 10_000);
        Play("wait 1; key Enter; wait 1");
        Assert.Equal(UIMain.c_name, TopPanel);

        Restart();
        OpenHub();
        Assert.Equal((UIMain.c_name, coins + 40), (TopPanel, Coins));
    }

    [Fact]
    public void AWordThatItSpelledIsPaidWithIt()
    {
        OpenHub();
        var won = Coins + 40 + 300;
        Play("press Start; until GameRunPanel; wait 1; key Escape");
        GameDataManager.setVal(G_DataType.Coin_Collection, 40);
        WordTaskManger.instance.UpdateTaskData([.. WordTaskManger.instance.GetCurrentWordConfig()!.wordlist.Select(static _ => true)]);
        Run(31);

        for (var start = 0; start < 2; start++)
        {
            Restart();
            OpenHub();
            Assert.Equal((start == 0 ? UILeftPrizes.c_name : UIMain.c_name, won), (TopPanel, Coins));
        }
    }

    /// <summary>The chest of a boss, and what a toy of the town leaves.</summary>
    [Fact]
    public void APrizeThatWasAnnouncedIsNotedAtOnce()
    {
        OpenHub();
        var coins = Coins;
        Play("press Start; until GameRunPanel; wait 1; key Escape");
        BossPrize.Give();
        Assert.Contains("_100_", PlayerUtils.GetString("runWinnings"));
        GameRunUI.instance!.Owner.GetInChildren<GameRunTurnBased>(includeInactive: true)!.addEnemyDieDrop((int)TypeEnemyTurnBasedDrop.金币, 100);

        Restart();
        OpenHub();
        Assert.Equal((UIKeptRun.c_name, coins + 200), (TopPanel, Coins));
    }
}
