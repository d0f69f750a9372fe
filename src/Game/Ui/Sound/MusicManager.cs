namespace Tumbleway.Game;

/// <summary>
/// Plays every sound by key on three outputs (interface, music, voice) and keeps the sound switch.
/// The operations that name the keys stand in <see cref="InterfaceSounds"/>, <see cref="HeroSounds"/> and <see cref="RunSounds"/>.
/// </summary>
public sealed class MusicManager : Component
{
    private const string MuteKey = "MusicIsMute";
    private const string MenuMusic = "MenuBGM";
    private const string RunMusic = "BGM";
    private const string FairMusic = "FairBGM";
    private const string BossMusic = "specialBG";
    private const float MusicBusVolume = 0.7f;
    private const float VoiceRestSeconds = 3;
    private const float CoinStreakSeconds = 0.6f;

    /// <summary>Any closer, and the same clips add up until the output is overdriven.</summary>
    private const float ClipGapSeconds = 0.045f;

    public float AudioBGMFadeTime = 1;

    /// <summary>Set by the purchase screens, so that the pet screen skips its greeting once.</summary>
    public bool isUpgradeOrBuy;

    private readonly List<MusicSoursTime> m_listMusicTime = [];
    private readonly Dictionary<string, float> restsUntil = [];
    private readonly KeptRoutine crossFade;
    private string fadingTo = RunMusic;
    private SoundClip? gameBGM;
    public bool isBossFight { get; private set; }
    private int coinStreak;
    private float lastCoinTime = float.NegativeInfinity;
    private (SoundClip? Clip, float Time) latest;

    /// <summary>Where the run's music goes on after a flight, a pause or a revival.</summary>
    private float runMusicPosition;

    public MusicManager() => crossFade = new(this, FadeOutAndIn());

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

    /// <summary>Which clip of the run's music plays: each country has its own. A place without one leaves it as it was.</summary>
    public int Arrangement
    {
        get;
        set
        {
            if (value == field || value >= Table.CountOf(RunMusic))
            {
                return;
            }
            var isHeard = audioGame.IsClipPlaying && audioGame.Clip == getAudioClip(RunMusic);
            (field, runMusicPosition) = (value, 0);
            if (isHeard)
            {
                DoFadeToGameBGM();
            }
        }
    }

    public SoundSource audioUI => field ??= UIManager.instance.Owner.GetOrAdd<SoundSource>();
    public SoundSource audioGame => field ??= Owner.GetOrAdd<SoundSource>();
    public SoundSource audioDialog => field ??= Owner.Children[0].GetOrAdd<SoundSource>();
    public bool isFairBGM => audioGame.Clip is { } clip && clip == getAudioClip(FairMusic);
    public bool canPlayRoleSelect => CanPlay(PlayCDType.RoleSelect);
    public bool canPlayRoleUpGrade => CanPlay(PlayCDType.RoleUpGrade);
    public bool isStartDofadeAudio => crossFade.IsRunning;

    /// <summary>Coins have an output of their own, which no sound clears, so that a streak rings on.</summary>
    private SoundSource audioCoins => field ??= new SceneObject("Coins", Owner).Add<SoundSource>();

    private static bool PlaysEffects => isMusicOn && !GameHelper.s_isLowRAM;

    /// <summary>The saved switch, kept at hand because every coin asks for it.</summary>
    private bool isSoundOn { get; set; }

    public static SoundClip? getAudioClip([Names<SoundTable>] string key, int index = 0, bool isMondry = false) =>
        instance?.Table.Find(key, key == RunMusic ? instance.Arrangement : index, isMondry: isMondry);

    /// <param name="isClear">Stops what the output plays first.</param>
    public static void PlayOneShot(SoundSource? output, [Names<SoundTable>] string key, bool isClear = false, int index = 0, bool isMondry = false) =>
        PlayOver(output, getAudioClip(key, index, isMondry), isClear);

    public static void PlayOneShotUI([Names<SoundTable>] string key, bool isClear = false, int index = 0, bool isMondry = false) =>
        PlayOneShot(instance?.audioUI, key, isClear, index, isMondry);

    public static void PlayOneShotGame([Names<SoundTable>] string key, bool isClear = false, int index = 0) =>
        PlayOneShot(instance?.audioGame, key, isClear, index);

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
    public static void PlayBackgroundMusic(SoundSource output, [Names<SoundTable>] string key, bool isLoop, bool isForse, float from = 0)
    {
        if (getAudioClip(key) is not { } clip)
        {
            return;
        }
        (output.Clip, output.Loop) = (clip, isLoop);
        if (isMusicOn && (isForse || !output.IsClipPlaying))
        {
            output.Stop();
            output.Volume = 1;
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

    /// <summary>Coins in quick succession climb through the key's clips and stay on the last.</summary>
    public void PlayCoin()
    {
        var gap = Clock.RealTime - lastCoinTime;
        if (gap < ClipGapSeconds)
        {
            return;
        }
        (coinStreak, lastCoinTime) = (gap < CoinStreakSeconds ? coinStreak + 1 : 0, Clock.RealTime);
        PlayOneShot(audioCoins, "coin", index: Math.Min(coinStreak, Table.CountOf("coin") - 1));
    }

    public void PlayMenuBGM() => PlayMusic(MenuMusic, isForced: false);

    public void PlayFairBGM() => PlayMusic(FairMusic);

    public void PlaySpecialBGM() => PlayMusic(BossMusic);

    /// <summary>The music of the run, or of the boss who holds it up.</summary>
    public void PlayBGM() => PlayMusic(isBossFight ? BossMusic : RunMusic);

    public void PlayBGM1() => PlayBGM();

    public void PlayBGM2() => PlayMusic("BGM2");

    public void PreLoadGameBGM() => gameBGM = getAudioClip(RunMusic);

    /// <summary>Starts the run's music from its beginning.</summary>
    public void PlayGameBGM()
    {
        isBossFight = false;
        if (gameBGM is not null)
        {
            audioGame.Stop();
            runMusicPosition = 0;
            PlayBGM();
        }
    }

    public void DoFadeToRainbowBGM() => CrossFade("RainbowBgm");

    public void DoFadeToGameBGM() => CrossFade(isBossFight ? BossMusic : RunMusic);

    /// <param name="isOn">Until it is off, the boss's tune is that of the run.</param>
    public void SetBossFight(bool isOn)
    {
        if (isBossFight != isOn)
        {
            isBossFight = isOn;
            DoFadeToGameBGM();
        }
    }

    /// <summary>The run has ended, and with it the fight.</summary>
    public void ForgetBossFight() => isBossFight = false;

    public bool isMenuBGM() => audioGame.Clip is { } clip && clip == getAudioClip(MenuMusic);

    public void SetMenuBGMVolume(float volume)
    {
        if (isSoundOn && isMenuBGM())
        {
            audioGame.Volume = volume;
        }
    }

    /// <summary>Names the clips that no key plays.</summary>
    public void TestFindNotUse() => Table.Unused.ToList().ForEach(path => Log.Error($"无用文件: {path}"));

    public void PauseBGM() => audioGame.Pause();

    public void StopBGM() => audioGame.Stop();

    public void StopUIAudio() => audioUI.Stop();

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

    /// <summary>Starts the assigned music from its beginning; nothing while the switch is off.</summary>
    public void TurnVolumeOn()
    {
        if (isSoundOn)
        {
            SetAudible(true);
            audioGame.Play();
        }
    }

    public void TurnVolumeOff()
    {
        SetAudible(false);
        StopdDialogAudio();
        m_listMusicTime.ForEach(output => output.Stop());
    }

    /// <summary>Takes the game's music and voices away while something else is to be heard. They go on unheard.</summary>
    public void Hush(bool isHushed)
    {
        Mixer.SetVolume(SoundBus.Music, isHushed ? 0 : MusicBusVolume);
        Mixer.SetVolume(SoundBus.Voices, isHushed ? 0 : 1);
    }

    /// <summary>Lets a voice rest, so that quick presses don't make it stutter.</summary>
    public void SetCanPlay(PlayCDType voice) => Rest(voice.ToString(), VoiceRestSeconds);

    /// <summary>For sounds that would nag: their players name a rest and keep to it.</summary>
    public void Rest(string name, float seconds) => restsUntil[name] = Clock.Time + seconds;

    public bool IsResting(string name) => Clock.Time < restsUntil.GetValueOrDefault(name);

    protected override void Created()
    {
        instance = this;
        Owner.Root.SurvivesSceneLoads = true;
        Table = new SoundTable();
        isSoundOn = isMusic;
        Mixer.SetVolume(SoundBus.Music, MusicBusVolume);
        Button.PlaySound = key => PlayOneShotUI(key);
    }

    protected override void Started()
    {
        BriscoLog.Log($"MusicManager Initialize isMusic :{isMusic}");
        if (!isSoundOn)
        {
            TurnVolumeOff();
        }
    }

    protected override void Destroyed() => instance = null!;

    private static void PlayOver(SoundSource? output, SoundClip? clip, bool isClear)
    {
        if (!PlaysEffects)
        {
            return;
        }
        if (isClear)
        {
            output?.Stop();
        }
        else if (clip == instance.latest.Clip && Clock.RealTime - instance.latest.Time < ClipGapSeconds)
        {
            return;
        }
        instance.latest = (clip, Clock.RealTime);
        output?.PlayOnce(clip);
    }

    private bool CanPlay(PlayCDType voice) => !IsResting(voice.ToString());

    /// <summary>Music that is asked for by name wins over a cross-fade under way, and over the music due after a revival.</summary>
    private void PlayMusic(string key, bool isForced = true)
    {
        crossFade.Stop();
        this.CancelCall(nameof(PlayBGM));
        StartMusic(key, isForced);
    }

    private void StartMusic(string key, bool isForced)
    {
        if (audioGame.Clip is { } heard && heard == getAudioClip(RunMusic))
        {
            runMusicPosition = audioGame.Position;
        }
        PlayBackgroundMusic(audioGame, key, isLoop: true, isForced, from: key == RunMusic ? runMusicPosition : 0);
    }

    private void SetAudible(bool isAudible)
    {
        audioUI.Mute = audioGame.Mute = !isAudible;
        audioUI.Volume = audioGame.Volume = isAudible ? 1 : 0;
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

    private void CrossFade(string key)
    {
        fadingTo = key;
        crossFade.Restart();
    }

    private IEnumerable<Wait> FadeOutAndIn()
    {
        var volume = audioGame.Volume;
        for (var time = 0f; Fade(volume, 0, time); time += Clock.Delta)
        {
            yield return Wait.Step;
        }
        StartMusic(fadingTo, isForced: true);
        for (var time = 0f; Fade(0, 1, time); time += Clock.Delta)
        {
            yield return Wait.Step;
        }
    }

    /// <returns>Whether the fade goes on.</returns>
    private bool Fade(float from, float to, float time)
    {
        var goesOn = time < AudioBGMFadeTime;
        audioGame.Volume = goesOn ? Maths.Blend(from, to, time / AudioBGMFadeTime) : to;
        return goesOn;
    }
}
