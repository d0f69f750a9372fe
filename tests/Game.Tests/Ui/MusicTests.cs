using System.Text.RegularExpressions;

namespace Tumbleway.Game.Tests;

public class MusicTests : GameTest
{
    private static readonly Regex SoundCall = new(@"\b(?:PlayOneShot\w*|PlayAudioNew|PlayFor|PlayMusic|CrossFade|Announce)\((.*)");
    private static readonly Regex Literal = new(@"""(\w+)""(?! \+)");
    private static readonly Regex KeyInTemplate = new(@"(?:\b(?:taken)?[sS]ound|<(?:SoundCue|ToyCall) key|<MusicHelper m_key)=""(\w+)""");
    private static readonly Regex ClipInTemplate = new(@"""(Audios/[\w/]+)""");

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
    public void EveryKeyThatCodeOrTemplatesAskForIsListed()
    {
        var inCode = Matches(Path.Combine(Content.Folder, "..", "src", "Game"), "*.cs", SoundCall)
            .SelectMany(arguments => Literal.Matches(arguments).Select(literal => literal.Groups[1].Value));
        var keys = inCode.Concat(Matches(Content.Folder, "*.xml", KeyInTemplate)).Concat(Enum.GetNames<RunType>()).ToHashSet();

        Assert.Superset(new HashSet<string> { "coin", "wade", "shieldBreak", "tramBell", "diamond" }, keys);
        Assert.Equal("", string.Join(' ', keys.Where(key => Music.Table.CountOf(key) == 0)));
    }

    [Fact]
    public void EveryClipHasAKeyOrATemplateThatPlaysIt() =>
        Assert.Equal("", string.Join(' ', Music.Table.Unused.Except(Matches(Content.Folder, "*.xml", ClipInTemplate))));

    [Fact]
    public void SoundsThatClearTheirOutputCutNeitherMusicNorCoins()
    {
        Music.PlayBGM();
        Music.PlayCoin();
        Music.PlayHighScore();
        Music.PlayAudioNew("Speedup", isStopUI: true);
        Assert.Equal([Name("BGM"), Name("coin"), Name("Speedup")], device.Levels.Keys.Order().Select(number => device.Played[number]));
    }

    [Fact]
    public void AHerosVoiceIsFoundByItemIdOrIndexAndWhatIsUnknownIsSilentAndToldOnce()
    {
        Music.PlayRoleUnlock(103);
        Step();
        Music.PlayRoleUnlock(3);
        Music.PlaySpeak(-1);
        for (var time = 0; time < 2; time++)
        {
            Music.PlayRoleUnlock(99);
            MusicManager.PlayOneShotUI("no such key");
        }
        Assert.Equal([Name("unlock", 3), Name("unlock", 3)], device.Played);
        Assert.Equal(2, TakeErrors().Length);
    }

    [Fact]
    public void CoinsClimbInAStreakWithoutPilingUpAndStartOverAfterAPause()
    {
        Music.PlayCoin();
        Run(0.2f);
        Music.PlayCoin();
        Step();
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
    public void TheRunsMusicGoesOnAfterAFlightAndAPauseButBeginsANewRunAnew()
    {
        Music.PreLoadGameBGM();
        Music.PlayGameBGM();
        Run(20);
        Music.DoFadeToRainbowBGM();
        Run(10);
        Music.DoFadeToGameBGM();
        Run(9);
        Music.PauseBGM();
        Run(5);
        Music.PlayBGM();
        Music.PlayGameBGM();

        Assert.Equal([Name("BGM"), Name("RainbowBgm"), Name("BGM"), Name("BGM"), Name("BGM")], device.Played);
        Assert.Equal([0, 0, 21, 29, 0], device.Starts.Select(seconds => (int)MathF.Round(seconds)));
    }

    [Fact]
    public void AGateLeadsToTheOtherCountrysMusic()
    {
        Music.PlayBGM();
        var home = Name("BGM");
        Music.Arrangement = 2;
        Run(3);
        Assert.Equal([home, Name("BGM")], device.Played);
        Assert.NotEqual(home, Name("BGM"));
    }

    [Fact]
    public void MusicGoesOnAfterAPauseInAPlaceThatHasNoneOfItsOwn()
    {
        Music.Arrangement = 2;
        Music.PlayBGM();
        Music.Arrangement = Music.Table.CountOf("BGM");
        Music.PauseBGM();
        Music.PlayBGM();
        Assert.True(Music.audioGame.IsClipPlaying);
        Assert.Equal([Name("BGM"), Name("BGM")], device.Played);
    }

    [Fact]
    public void ATimedSoundRepeatsUntilItsTimeIsUp()
    {
        MusicManager.PlayOneShotByTime("coin", 0, MusicManager.getAudioClip("coin")!.Length * 2.5f);
        Run(10);
        Assert.Equal(3, device.Played.Count);
    }

    private static IEnumerable<string> Matches(string folder, string files, Regex pattern) =>
        from file in Directory.EnumerateFiles(folder, files, SearchOption.AllDirectories)
        from Match match in pattern.Matches(File.ReadAllText(file))
        select match.Groups[1].Value;

    private static string Name(string key, int index = 0) => MusicManager.getAudioClip(key, index)!.Name;
}
