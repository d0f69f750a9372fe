namespace Tumbleway.Game.Tests;

public class VideoTests : GameTest
{
    private const CommonVideoType Position = CommonVideoType.Revive;

    /// <summary>How often a day the position pays.</summary>
    private const int VideosADay = 3;

    private readonly List<bool> answers = [];
    private readonly int coinsAtStart;

    public VideoTests()
    {
        StartServices();
        Run(1);
        coinsAtStart = GameHelper.s_itemCoin.Count;
    }

    private int CoinsEarned => GameHelper.s_itemCoin.Count - coinsAtStart;

    [Fact]
    public void ACardWatchedToItsEndPaysEvenWhileTheGameStandsStill()
    {
        Clock.Scale = 0;
        Play();
        Run(1);
        Assert.InRange(Mixer.Heard(new SoundLevel { Bus = SoundBus.Music, Volume = 1 }), 0.1f, 0.5f);

        Run(3.5f);
        Assert.Empty(answers);
        Run(10);

        Assert.Equal([true], answers);
        Assert.Equal((100, 1), (CoinsEarned, DataController.instance.GetVIPByAdsCount));
        Assert.Equal(1, Mixer.Heard(new SoundLevel { Bus = SoundBus.Music, Volume = 1 }));
    }

    [Theory]
    [InlineData("back key")]
    [InlineData("hidden")]
    [InlineData("destroyed")]
    public void ACardThatEndsEarlyAnswersNoOnceAndItsHostFallsSilent(string how)
    {
        using var sound = new SilentSound();
        Play();
        Run(1);
        var line = sound.Played.FindIndex(clip => clip.EndsWith("_talk3"));
        Assert.Contains(line, sound.Levels);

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
        Assert.DoesNotContain(line, sound.Levels);
        Assert.Equal(1, Mixer.Heard(new SoundLevel { Bus = SoundBus.Music, Volume = 1 }));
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

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APositionPaysOnlySoOftenADayWithAndWithoutVideos(bool isFreeOfAdverts)
    {
        DataController.instance.NoAdsEndTime = isFreeOfAdverts ? Now.AddDays(7) : Now.AddDays(-1);

        Watch(VideosADay + 1);
        Assert.False(answers[^1]);
        Assert.False(UniversalVideoManager.isAdsOpen(Position));

        Now = Now.AddDays(1);
        DataController.instance.UpdatePerDay();
        Watch(1);

        Assert.Equal(100 * (VideosADay + 1), CoinsEarned);
    }

    [Fact]
    public void TheDaysCountOutlivesARestartButAKillDuringACardCountsNothing()
    {
        Watch(VideosADay - 1);
        Play();
        Run(2);
        Restart();
        StartServices();
        Run(1);

        Watch(2);

        Assert.Equal([true, false], answers[^2..]);
        Assert.Equal(100 * VideosADay, CoinsEarned);
    }

    [Fact]
    public void APeriodWithoutVideosGivesItsFreeWatchesAtOnce()
    {
        var profile = DataController.instance;
        (profile.NoAdsEndTime, profile.FreeWatchADLimit, profile.IgnoreFreeWatchADLimit) = (Now.AddDays(3), 1, false);
        profile.FreeWatchADPosList = [Position];

        Play();
        Play();
        Now = Now.AddDays(1);
        Play();

        Assert.Equal([true, false, true], answers);
        Assert.Equal((200, 0), (CoinsEarned, profile.GetVIPByAdsCount));
    }

    [Fact]
    public void APositivePositionIsNoVideoAndGrantsNothing()
    {
        UniversalVideoManager.PlayVideo(3, (int)ItemID.Coin, 100, answers.Add);

        Assert.Equal((true, 0), (Assert.Single(answers), CoinsEarned));
    }

    private void Play() => UniversalVideoManager.PlayVideo(Position, (int)ItemID.Coin, 100, answers.Add);

    private void Watch(int videos)
    {
        for (var i = 0; i < videos; i++)
        {
            Play();
            Run(6);
        }
    }
}
