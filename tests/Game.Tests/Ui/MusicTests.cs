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
    public void AVoiceInterruptsVoicesAndNothingElse()
    {
        Music.PlayBGM();
        Music.PlayerTransformToMecha();
        Music.PlayHurt();
        Music.PlayerRiderByMecha(0);
        MusicManager.StopUI();
        Assert.Equal([Name("BGM"), Name("playerTransformToMecha")], StillPlaying);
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

    [Theory]
    [InlineData("Oh!", "speak")]
    [InlineData("哈欠！大家再睡五分钟", "speakMore")]
    [InlineData("The toys have woken up, and roll all over the road!", "speakLong")]
    public void WhoHasMuchToSayTalksLonger(string text, string key)
    {
        Music.PlaySpeak(7, text);
        Assert.Equal([Name(key, 7)], device.Played);
    }

    [Fact]
    public void CoinsClimbTheChordOfTheMusicWithoutPilingUpAndStartOverAfterAPause()
    {
        Music.PlayBGM();
        Music.PlayCoin();
        Run(0.2f);
        Music.PlayCoin();
        Step();
        Music.PlayCoin();
        Run(1);
        Music.PlayCoin();
        Assert.Equal([Name("BGM"), Name("coin", 0), Name("coin", 5), Name("coin", 0)], device.Played);
    }

    [Fact]
    public void ALongStreakOfCoinsGoesUpAndDownOnNotesOfTheChord()
    {
        const int GMajor = 1 << 7 | 1 << 11 | 1 << 2;
        var melody = new CoinMelody();
        var notes = Enumerable.Range(0, 14).Select(coin => melody.Next(GMajor, isNew: coin == 0));
        Assert.Equal([2, 5, 10, 14, 17, 22, 17, 14, 17, 22, 17, 14, 17, 22], notes);
    }

    [Theory]
    [InlineData("")]
    [InlineData("0.5\n")]
    [InlineData("0.5 0 x\n")]
    public void DamagedChordsAreNamedAndLeftOut(string chords)
    {
        const string Tune = "Audios/Music/run";
        WriteContent($"{Tune}.ogg", File.ReadAllBytes(SoundClip.Load(Tune)!.File));
        WriteContent($"{Tune}.chords", chords);
        Assert.Null(TuneChords.Of(SoundClip.Load(Tune)!));
        ExpectError("run.chords");
    }

    [Fact]
    public void NotesThatClimbMoveOntoAChordThatWouldRub()
    {
        const int AMajor = 1 << 9 | 1 << 1 | 1 << 4;
        const int FMajor = 1 << 5 | 1 << 9 | 1 << 0;
        Assert.Equal([-1, 0, 0, 0, -1], Moves(AMajor));
        Assert.Equal([0, 1, 0, 1, 0], Moves(FMajor));

        static IEnumerable<int> Moves(int chord) =>
            Enumerable.Range(0, 5).Select(index => (int)MathF.Round(12 * MathF.Log2(ClimbingNotes.PitchIn(chord, index))));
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
        Assert.Equal([Name("MenuBGM")], device.Played);
    }

    [Fact]
    public void SoundThatIsTurnedOffAndOnInAPauseComesBackWithTheRunWhereItWas()
    {
        Music.PlayBGM();
        Run(5);
        Music.PauseBGM();
        Music.Toogle();
        Music.Toogle();
        Assert.False(Music.audioGame.IsClipPlaying);
        Music.PlayBGM();
        Assert.Equal([0, 5], device.Starts.Select(seconds => (int)MathF.Round(seconds)));
    }

    [Fact]
    public void PrizesThatComeTogetherHaveOneFanfare()
    {
        MusicManager.PlayOneShotUI("getRewardClip");
        MusicManager.PlayOneShotUI("goalReward");
        Assert.Single(device.Played);
    }

    [Fact]
    public void WhatElseIsWonWhileAFanfareRingsClimbsNoteByNote()
    {
        foreach (var prize in (string[])["goalReward", "upgradeChime", "getRewardClip"])
        {
            MusicManager.PlayOneShotUI(prize);
            Run(0.5f);
        }
        Run(1);
        MusicManager.PlayOneShotUI("unlockChime");
        Assert.Equal(["reward1", Name("prizeOnTop", 0), Name("prizeOnTop", 1), "unlock"], device.Played);
    }

    [Fact]
    public void SleepersWhoWakeSideBySideAreHeardOnce()
    {
        for (var sleeper = 0; sleeper < 3; sleeper++)
        {
            MusicManager.PlayFrom(new SceneObject("Sleeper").Add<SoundSource>(), SoundClip.Load("Audios/Effects/wake"));
            Step(2);
        }
        Assert.Single(device.Played);
    }

    [Fact]
    public void ARollingSnowballIsHeardNeitherInAPauseNorWithTheSoundOff()
    {
        Master.Begin(GameState.Running);
        var ball = Template.Require("Effects/Vessels/Snowball").Copy(Vector3.Zero, Quaternion.Identity).Require<SoundSource>();
        Assert.True(Hears(GameState.Running));
        Assert.False(Hears(GameState.Pause));
        Assert.True(Hears(GameState.Running));
        Music.Toogle();
        Assert.False(Hears(GameState.Running));

        bool Hears(GameState state)
        {
            Master.SetState(state);
            Step(2);
            return ball is { IsClipPlaying: true, Mute: false };
        }
    }

    [Fact]
    public void TheMenusMusicKeepsItsVolumeHoweverItComesBack()
    {
        Music.SetMenuBGMVolume(0.5f);
        Music.PlayMenuBGM();
        Music.PlayFairBGM();
        Music.PlayMenuBGM();
        Assert.Equal([Name("MenuBGM"), Name("FairBGM"), Name("MenuBGM")], device.Played);
        Assert.Equal([0.5f], device.Levels.Values.Select(level => level.Volume));
    }

    [Fact]
    public void MusicThatIsPausedOrStoppedStaysSilentWhateverWasToFollow()
    {
        Action[] silences = [Music.PauseBGM, Music.StopBGM];
        foreach (var silence in silences)
        {
            Music.PlayBGM();
            Music.DoFadeToRainbowBGM();
            Step();
            silence();
            Run(3);
            Assert.False(Music.audioGame.IsClipPlaying);
        }
    }

    [Fact]
    public void AFightsMusicGoesOnWhenAFlightEndsInIt()
    {
        Music.PlayGameBGM();
        Music.Run.BeginFight();
        Run(5);
        Music.DoFadeToGameBGM();
        Run(3);
        Assert.Equal([Name("BGM"), Name("bossBG")], device.Played);
        Assert.Equal(1, Music.audioGame.Volume);
    }

    [Fact]
    public void AFarewellHasOneTuneWhateverIsAskedForUntilTheRunEnds()
    {
        Music.Run.BeginFight();
        Run(3);
        Music.PlaySpecialBGM();
        Run(1);
        Music.PlaySpecialBGM();
        Music.PauseBGM();
        Music.PlayBGM();
        Music.Run.ForgetFight();
        Music.PlayBGM();
        Assert.Equal([Name("bossBG"), Name("specialBG"), Name("specialBG"), Name("BGM")], device.Played);
    }

    [Fact]
    public void AfterAResultTheMenusMusicComesInSoftly()
    {
        Music.PlayBGM();
        Music.PlayEnding("gameoverClip");
        Run(MusicManager.getAudioClip("gameoverClip")!.Length + 0.5f);
        Assert.True(Music.isMenuBGM());
        Assert.InRange(Music.audioGame.Volume, 0.05f, 0.5f);
    }

    [Fact]
    public void APrizesFanfareRingsOutBeforeTheTuneOfTheResult()
    {
        Music.PlayBGM();
        MusicManager.PlayOneShotUI("goalReward");
        Music.PlayEnding("gameoverClip");
        Run(1);
        Assert.Equal([Name("BGM"), "reward1"], device.Played);
        Run(1);
        Assert.Equal("result", device.Played[^1]);
    }

    [Fact]
    public void ACrossFadeTakesASecondEachWayUnlessOtherMusicIsAskedFor()
    {
        Music.PlayBGM();
        Music.Run.BeginFight();
        Run(1.5f);
        Assert.Equal(Name("bossBG"), Music.audioGame.Clip!.Name);
        Assert.Equal(0.5f, Music.audioGame.Volume, tolerance: 0.05f);

        Music.Run.EndFight(winsLevel: false);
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
        Assert.Equal([0, 0, 20, 28, 0], device.Starts.Select(seconds => (int)MathF.Round(seconds)));
    }

    [Fact]
    public void AGateLeadsToTheOtherCountrysMusic()
    {
        Music.PlayBGM();
        var home = Name("BGM");
        Music.Run.Arrangement = 2;
        Run(3);
        Assert.Equal([home, Name("BGM")], device.Played);
        Assert.NotEqual(home, Name("BGM"));
    }

    [Fact]
    public void ARunInAnotherCountryDoesNotBeginWithTheLastOnesTune()
    {
        Music.Run.Arrangement = 2;
        Music.PlayGameBGM();
        Run(5);
        Music.Run.Arrangement = 1;
        Run(5);
        Music.PlayGameBGM();
        Music.Run.Arrangement = 2;
        Step();
        Assert.Equal((Name("BGM"), 0, 1), (Music.audioGame.Clip!.Name, device.Starts[^1], Music.audioGame.Volume));
    }

    [Fact]
    public void MusicAndCoinsMakeRoomForAWarningAndASpeechAndNothingIsHeardOfAWindowThatWasLeft()
    {
        Music.PlayBGM();
        Music.PlayCoin();
        MusicManager.PlayVoice("bossWindsUp", 0);
        Run(0.2f);
        Assert.Equal([0.6f, 0.6f, 1], Heard());
        Run(1);
        Assert.Equal([1, 1, 1], Heard());

        Music.Hush(true);
        Run(1);
        Assert.InRange(Heard()[0], 0.2f, 0.5f);
        World.SetFocus(false);
        Step();
        Assert.Equal([0, 0, 0], Heard());

        float[] Heard() => [.. device.Levels.Values.Select(Mixer.Heard)];
    }

    [Fact]
    public void MusicGoesOnAfterAPauseInAPlaceThatHasNoneOfItsOwn()
    {
        Music.Run.Arrangement = 2;
        Music.PlayBGM();
        Music.Run.Arrangement = Music.Table.CountOf("BGM");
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

    private IEnumerable<string> StillPlaying => device.Levels.Keys.Order().Select(number => device.Played[number]);

    private static string Name(string key, int index = 0) => MusicManager.getAudioClip(key, index)!.Name;
}
