namespace Tumbleway.Game.Tests;

public class MusicTests : GameTest
{
    private readonly SilentSound device = new();

    public MusicTests() => StartServices();

    private static MusicManager Music => MusicManager.instance;

    public override void Dispose()
    {
        device.Dispose();
        base.Dispose();
    }

    [Fact]
    public void MenuMusicIsNotReplacedByTheRunMusicDueAfterARevival()
    {
        Music.PlayResurrect();
        Music.PlayMenuBGM();
        Run(2);
        Assert.True(Music.isMenuBGM());
    }

    [Fact]
    public void EveryListedClipExists() => Assert.Equal("", string.Join('\n', Music.Table.Missing));

    [Fact]
    public void AHerosVoiceIsFoundByItemIdOrIndexAndWhatIsUnknownIsSilent()
    {
        Music.PlayRoleUnlock(103);
        Step();
        Music.PlayRoleUnlock(3);
        Music.PlayRoleUnlock(99);
        Music.PlaySpeak(-1);
        MusicManager.PlayOneShotUI("no such key");
        Assert.Equal([Name("unlock", 3), Name("unlock", 3)], device.Played);
    }

    [Fact]
    public void CoinsClimbInAStreakAndStartOverAfterAPause()
    {
        Music.PlayCoin();
        Run(0.2f);
        Music.PlayCoin();
        Run(1);
        Music.PlayCoin();
        Assert.Equal([Name("coin", 0), Name("coin", 1), Name("coin", 0)], device.Played);
    }

    [Fact]
    public void TheChosenHeroSpeaksAtMostOnceInThreeSeconds()
    {
        for (var second = 0; second < 4; second++)
        {
            Music.PlayerRoleSound(0);
            Run(1.01f + Clock.StepLength);
        }
        Assert.Equal(2, device.Played.Count);
    }

    [Fact]
    public void TheSwitchIsSavedAndMusicAskedForWhileOffStartsWhenItIsOn()
    {
        Music.Toogle();
        Restart();
        StartServices();
        Music.PlayMenuBGM();
        Music.PlayButtonClick();
        Assert.Empty(device.Played);

        Music.Toogle();
        Music.SetMenuBGMVolume(0.5f);
        Music.PlayMenuBGM();
        Assert.Equal([Name("MenuBGM")], device.Played);
        Assert.Equal(0.5f, device.Levels[0].Volume);
    }

    [Fact]
    public void ACrossFadeTakesASecondEachWayUnlessOtherMusicIsAskedFor()
    {
        Music.PlayBGM();
        Music.DoFadeToRainbowBGM();
        Run(1.5f);
        Assert.Equal(Name("RainbowBgm"), Music.audioGame.Clip!.Name);
        Assert.Equal(0.5f, Music.audioGame.Volume, tolerance: 0.05f);

        Music.DoFadeToGameBGM();
        Music.PlayMenuBGM();
        Run(3);
        Assert.True(Music.isMenuBGM());
    }

    [Fact]
    public void ATimedSoundRepeatsUntilItsTimeIsUp()
    {
        MusicManager.PlayOneShotByTime("coin", 0, MusicManager.getAudioClip("coin")!.Length * 2.5f);
        Run(10);
        Assert.Equal(3, device.Played.Count);
    }

    private static string Name(string key, int index = 0) => MusicManager.getAudioClip(key, index)!.Name;
}
