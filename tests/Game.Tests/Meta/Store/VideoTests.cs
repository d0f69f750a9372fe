namespace Tumbleway.Game.Tests;

public class VideoTests : GameTest
{
    private readonly List<bool> answers = [];
    private readonly int coinsAtStart;

    public VideoTests()
    {
        StartServices();
        coinsAtStart = GameHelper.s_itemCoin.Count;
    }

    private int CoinsEarned => GameHelper.s_itemCoin.Count - coinsAtStart;

    [Fact]
    public void ACardWatchedToItsEndPaysEvenWhileTheGameStandsStill()
    {
        Clock.Scale = 0;
        Play();

        Run(4.5f);
        Assert.Empty(answers);
        Run(10);

        Assert.Equal([true], answers);
        Assert.Equal((100, 1), (CoinsEarned, DataController.instance.GetVIPByAdsCount));
    }

    [Theory]
    [InlineData("back key")]
    [InlineData("hidden")]
    [InlineData("destroyed")]
    public void ACardThatEndsEarlyAnswersNoOnce(string how)
    {
        Play();
        Run(1);

        if (how == "back key")
        {
            Input.FeedKeyStroke(Key.Escape);
        }
        else
        {
            UIManager.instance.HidePanel(VideoCard.c_name, isDestroy: how == "destroyed");
        }

        Run(10);
        Assert.Equal([false], answers);
        Assert.Equal(0, CoinsEarned);
    }

    [Fact]
    public void ASecondRequestIsRefusedAndTheFirstGoesOn()
    {
        Play();
        Play();
        Run(6);

        Assert.Equal([false, true], answers);
        Assert.Equal(100, CoinsEarned);
    }

    [Fact]
    public void APositionPaysOnlySoOftenADay()
    {
        Watch(UniversalVideoManager.DailyCurrencyVideos + 1);
        Assert.False(answers[^1]);

        Now = Now.AddDays(1);
        Watch(1);

        Assert.Equal(100 * (UniversalVideoManager.DailyCurrencyVideos + 1), CoinsEarned);
    }

    [Fact]
    public void APeriodWithoutVideosGivesItsFreeWatchesAtOnce()
    {
        var profile = DataController.instance;
        (profile.NoAdsEndTime, profile.FreeWatchADLimit, profile.IgnoreFreeWatchADLimit) = (Now.AddDays(3), 2, false);
        profile.FreeWatchADPosList = [CommonVideoType.CoinShortage];

        Play();
        Play();
        Play();
        UniversalVideoManager.ClearDailyADFree();
        Play();

        Assert.Equal([true, true, false, true], answers);
        Assert.Equal((300, 0), (CoinsEarned, profile.GetVIPByAdsCount));
    }

    [Fact]
    public void APositivePositionIsNoVideoAndGrantsNothing()
    {
        UniversalVideoManager.PlayVideo(3, (int)ItemID.Coin, 100, answers.Add);

        Assert.Equal((true, 0), (Assert.Single(answers), CoinsEarned));
    }

    private void Play() => UniversalVideoManager.PlayVideo(CommonVideoType.CoinShortage, (int)ItemID.Coin, 100, answers.Add);

    private void Watch(int videos)
    {
        for (var i = 0; i < videos; i++)
        {
            Play();
            Run(6);
        }
    }
}
