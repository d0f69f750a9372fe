namespace Tumbleway.Game;

/// <summary>
/// Plays every sound by key, and keeps the sound switch. What heroes and pets say has an output of its own, so that a new word ends
/// the one before and nothing else; the interface's sounds always ring out.
/// The operations that name the keys stand in <see cref="InterfaceSounds"/>, <see cref="HeroSounds"/> and <see cref="RunSounds"/>.
/// Which tune a run has is for <see cref="Run"/>.
/// </summary>
public sealed class MusicManager : Component
{
    private const string MuteKey = "MusicIsMute";
    internal const string MenuMusic = "MenuBGM";
    private const string FairMusic = "FairBGM";
    private const float CoinStreakSeconds = 0.6f;

    /// <summary>No prize's fanfare rings into the first notes of a run's ending.</summary>
    private const float EndingBeginsSeconds = 0.5f;

    public float AudioBGMFadeTime = 1;

    /// <summary>Set by the purchase screens, so that the pet screen skips its greeting once.</summary>
    public bool isUpgradeOrBuy;

    private readonly List<MusicSoursTime> m_listMusicTime = [];
    private readonly Dictionary<string, float> restsUntil = [];

    private readonly TunePlayer tunes;
    private readonly CoinMelody coinMelody = new();
    private Ensemble ensemble = null!;
    private float lastCoinTime = float.NegativeInfinity;

    /// <summary>After each run the menus have the next of their tunes.</summary>
    private int menuTune;

    public MusicManager()
    {
        tunes = new(this);
        Run = new(this, tunes);
    }

    public static MusicManager instance { get; private set; } = null!;

    public static bool isMusic
    {
        get => PlayerUtils.GetInt(MuteKey) == 0;
        set
        {
            PlayerUtils.Save(MuteKey, !value);
            instance?.isSoundOn = value;
        }
    }

    public static bool isMusicOn => instance is { isSoundOn: true };

    public SoundTable Table { get; private set; } = null!;

    public SoundSource audioUI => field ??= UIManager.instance.Owner.GetOrAdd<SoundSource>();
    public SoundSource audioGame => field ??= Owner.GetOrAdd<SoundSource>();
    public SoundSource audioDialog => field ??= Owner.Children[0].GetOrAdd<SoundSource>();
    public bool isFairBGM => audioGame.Clip is { } clip && clip == getAudioClip(FairMusic);
    public bool isStartDofadeAudio => tunes.IsFading;

    /// <summary>Heroes, pets and bosses. The spoken lines of screens have <see cref="audioDialog"/>.</summary>
    public SoundSource audioVoice => field ??= AddOutput("Speakers", SoundBus.Voices);

    internal RunTune Run { get; }

    /// <summary>Coins play along with the music, and are as loud as it is let be.</summary>
    private SoundSource audioCoins => field ??= AddOutput("Coins", SoundBus.Music);

    /// <summary>What the music has just now.</summary>
    private int? Chord => audioGame.IsClipPlaying && !audioGame.Mute ? Table.ChordsOf(audioGame.Clip)?.At(audioGame.Position) : null;

    private static bool PlaysEffects => isMusicOn && !GameHelper.s_isLowRAM;

    /// <summary>The saved switch, kept at hand because every coin asks for it.</summary>
    private bool isSoundOn { get; set; }

    public static SoundClip? getAudioClip([Names<SoundTable>] string key, int index = 0, bool isMondry = false) =>
        instance?.Table.Find(key, key == RunTune.OfRoad ? instance.Run.Arrangement : key == MenuMusic ? instance.menuTune : index, isMondry: isMondry);

    /// <param name="isClear">Stops what the output plays first.</param>
    public static void PlayOneShot(SoundSource? output, [Names<SoundTable>] string key, bool isClear = false, int index = 0, bool isMondry = false) =>
        PlayOver(output, getAudioClip(key, index, isMondry), isClear);

    public static void PlayOneShotUI([Names<SoundTable>] string key, int index = 0, bool isMondry = false) =>
        PlayOneShot(instance?.audioUI, key, isClear: false, index, isMondry);

    /// <summary>For tunes that end by themselves: they have the music's loudness, and go when other music comes.</summary>
    public static void PlayOneShotGame([Names<SoundTable>] string key, bool isClear = false, int index = 0) =>
        PlayOneShot(instance?.audioGame, key, isClear, index);

    /// <summary>What a hero, a pet or a boss says. Nobody says a thing twice in quite the same way.</summary>
    /// <param name="isClear">Interrupts whoever speaks.</param>
    public static void PlayVoice([Names<SoundTable>] string key, int index, bool isClear = false) =>
        PlayOver(instance?.audioVoice, getAudioClip(key, index), isClear, instance?.ensemble.NextPitch() ?? 1);

    /// <summary>For what is heard again and again: each time it is a little higher or lower.</summary>
    public static void PlayVaried([Names<SoundTable>] string key, int index = 0, float volume = 1, float pitch = 1) =>
        PlayOver(instance?.audioUI, getAudioClip(key, index), isClear: false, pitch * (instance?.ensemble.NextPitch() ?? 1), volume);

    /// <summary>For what has a sound and an output of its own. Several that wake side by side are heard once.</summary>
    public static void PlayFrom(SoundSource? output, SoundClip? clip) => PlayOver(output, clip, isClear: false);

    /// <summary>Repeats a clip for some seconds on an output of its own.</summary>
    public static void PlayOneShotByTime([Names<SoundTable>] string key, int index, float time)
    {
        if (PlaysEffects && time > 0 && getAudioClip(key, index) is { } clip)
        {
            instance.FreeTimedOutput().Repeat(clip, time);
        }
    }

    /// <summary>While sound is off the clip is only assigned, and plays when sound is turned on.</summary>
    /// <param name="isForse">Starts the clip anew even if it plays already.</param>
    /// <param name="from">The seconds of the clip that are left out.</param>
    public static void PlayBackgroundMusic(
        SoundSource output, [Names<SoundTable>] string key, bool isLoop, bool isForse, float from = 0, float volume = 1)
    {
        if (getAudioClip(key) is not { } clip)
        {
            return;
        }
        (output.Clip, output.Loop) = (clip, isLoop);
        if (isMusicOn && (isForse || !output.IsClipPlaying))
        {
            output.Stop();
            output.Volume = volume;
            output.Play(from);
        }
    }

    public static void PauseGame() => instance?.PauseBGM();

    public static void StopGame() => instance?.StopBGM();

    public static void StopUI() => instance?.StopUIAudio();

    public SoundClip? GetAudioClipNew([Names<SoundTable>] string key, int index = 0, bool isCommon = false) => Table.Find(key, index, isCommon);

    /// <summary>Plays the spoken line of a screen or an event.</summary>
    public void PlayAudioNew([Names<SoundTable>] string audioKey, bool isClear = true, int index = 0, bool isStopUI = false, bool isCommon = false)
    {
        if (isStopUI)
        {
            StopUIAudio();
        }
        PlayOneShotNew(audioDialog, audioKey, isClear, index, isCommon);
    }

    public void PlayOneShotNew(SoundSource output, [Names<SoundTable>] string key, bool isClear, int index, bool isCommon) =>
        PlayOver(output, GetAudioClipNew(key, index, isCommon), isClear);

    /// <summary>Coins in quick succession play a melody on the chords of the music.</summary>
    public void PlayCoin()
    {
        var gap = Clock.RealTime - lastCoinTime;
        if (gap >= Ensemble.GapSeconds)
        {
            lastCoinTime = Clock.RealTime;
            PlayOneShot(audioCoins, "coin", index: coinMelody.Next(Chord, isNew: gap >= CoinStreakSeconds));
        }
    }

    /// <summary>One of the <see cref="ClimbingNotes"/>.</summary>
    public void PlayNote([Names<SoundTable>] string key, int index) =>
        PlayOver(audioUI, getAudioClip(key, index), isClear: false, ClimbingNotes.PitchIn(Chord, index));

    public void PlayMenuBGM() => tunes.Play(MenuMusic);

    public void PlayFairBGM() => tunes.Play(FairMusic);

    public void PlaySpecialBGM() => Run.BidFarewell();

    /// <summary>The music that the run has just now.</summary>
    public void PlayBGM() => tunes.Play(Run.Key);

    public void PlayBGM1() => PlayBGM();

    public void PlayBGM2() => tunes.Play("BGM2");

    public void PreLoadGameBGM() => getAudioClip(RunTune.OfRoad);

    /// <summary>Starts the run's music from its beginning.</summary>
    public void PlayGameBGM()
    {
        menuTune = (menuTune + 1) % Math.Max(1, Table.CountOf(MenuMusic));
        Run.Renew();
        PlayBGM();
    }

    public void DoFadeToRainbowBGM() => Run.TakeOff();

    public void DoFadeToGameBGM() => Run.Land();

    /// <summary>The run is over: a tune that ends by itself, after which the menu's comes in. A prize that was just won rings out first.</summary>
    public void PlayEnding([Names<SoundTable>] string key)
    {
        PauseBGM();
        tunes.Plan(this.StartRoutine(Ending(key)));
    }

    public bool isMenuBGM() => audioGame.Clip is { } clip && clip == getAudioClip(MenuMusic);

    public void SetMenuBGMVolume(float volume) => tunes.SetMenuVolume(volume);

    /// <summary>Names the clips that no key plays.</summary>
    public void TestFindNotUse() => Table.Unused.ToList().ForEach(path => Log.Error($"无用文件: {path}"));

    public void PauseBGM() => tunes.Pause();

    public void StopBGM() => tunes.Stop();

    /// <summary>Whoever speaks falls silent. Sounds of the interface are short, and ring out.</summary>
    public void StopUIAudio() => audioVoice.Stop();

    public void StopdDialogAudio() => audioDialog.Stop();

    /// <summary>Flips the saved sound switch.</summary>
    public void Toogle()
    {
        isMusic = !isMusic;
        FollowSwitch();
    }

    public void FollowSwitch()
    {
        if (isSoundOn)
        {
            TurnVolumeOn();
        }
        else
        {
            TurnVolumeOff();
        }
    }

    /// <summary>The music goes on; nothing while the switch is off.</summary>
    public void TurnVolumeOn()
    {
        if (isSoundOn)
        {
            SetAudible(true);
            tunes.GoOn();
        }
    }

    public void TurnVolumeOff()
    {
        SetAudible(false);
        StopdDialogAudio();
        StopUIAudio();
        m_listMusicTime.ForEach(output => output.Stop());
    }

    /// <summary>Turns the music down to a background while somebody speaks.</summary>
    public void Hush(bool isHushed) => ensemble.Desk.IsSpeech = isHushed;

    /// <summary>For sounds that would nag: their players name a rest and keep to it.</summary>
    public void Rest(string name, float seconds) => restsUntil[name] = Clock.Time + seconds;

    public bool IsResting(string name) => Clock.Time < restsUntil.GetValueOrDefault(name);

    protected override void Created()
    {
        instance = this;
        Owner.Root.SurvivesSceneLoads = true;
        Table = new SoundTable();
        ensemble = new(Table);
        isSoundOn = isMusic;
        Button.PlaySound = PlayForInterface;
    }

    protected override void Started()
    {
        BriscoLog.Log($"MusicManager Initialize isMusic :{isMusic}");
        if (!isSoundOn)
        {
            TurnVolumeOff();
        }
    }

    protected override void Step()
    {
        ensemble.Desk.Step();
        if (ensemble.Panels.Next() is { } key)
        {
            PlayOneShotUI(key);
        }
    }

    protected override void Destroyed() => (instance, Button.PlaySound) = (null!, null);

    private static void PlayOver(SoundSource? output, SoundClip? clip, bool isClear, float pitch = 1, float volume = 1)
    {
        if (!PlaysEffects)
        {
            return;
        }
        if (isClear)
        {
            output?.Stop();
        }
        if (clip is not null && instance.ensemble.Admit(clip, isAlone: isClear) is { } heard)
        {
            output?.PlayOnce(heard, volume, pitch);
        }
    }

    /// <summary>What buttons and templates ask for. A click alone leaves room for the panel that it opens.</summary>
    private void PlayForInterface(string key)
    {
        if (PanelSounds.Has(key))
        {
            ensemble.Panels.Ask(key);
        }
        else if (key == InterfaceSounds.Click)
        {
            audioUI.PlayOnce(PlaysEffects ? getAudioClip(key) : null, pitch: ensemble.NextPitch());
        }
        else if (!IsResting(key))
        {
            PlayOneShotUI(key);
        }
    }

    private IEnumerator<Wait> Ending(string key)
    {
        while (ensemble.Fanfares.IsRinging)
        {
            yield return Wait.Step;
        }
        audioGame.Volume = isSoundOn ? 1 : 0;
        PlayOneShotGame(key, isClear: true);
        ensemble.Fanfares.Begin(EndingBeginsSeconds);
        yield return Wait.Seconds(getAudioClip(key)?.Length ?? 0);
        tunes.BringIn(MenuMusic, 0, TunePlayer.SoftSeconds);
    }

    private void SetAudible(bool isAudible)
    {
        audioUI.Mute = audioGame.Mute = !isAudible;
        (audioUI.Volume, audioGame.Volume) = isAudible ? (1, tunes.Volume) : (0, 0);
    }

    private SoundSource AddOutput(string name, SoundBus bus)
    {
        var output = new SceneObject(name, Owner).Add<SoundSource>();
        output.Bus = bus;
        return output;
    }

    private MusicSoursTime FreeTimedOutput()
    {
        if (m_listMusicTime.Find(output => !output.IsBusy) is not { } free)
        {
            free = new SceneObject(nameof(MusicSoursTime), Owner).Add<MusicSoursTime>();
            m_listMusicTime.Add(free);
        }
        return free;
    }
}
