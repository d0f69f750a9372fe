namespace Tumbleway.Game;

/// <summary>
/// Plays the game's tunes, one at a time. Each has its loudness here, goes on where another broke it off, and gives way to the next
/// at once or in a fade.
/// </summary>
internal sealed class TunePlayer
{
    /// <summary>For a tune that comes in by itself.</summary>
    public const float SoftSeconds = 2;

    private readonly MusicManager music;
    private readonly KeptRoutine fade;
    private readonly List<Routine> plans = [];
    private readonly Dictionary<SoundClip, float> leftAt = [];

    private string? heard;
    private (string Key, float Out, float In, float Share) next;
    private float menuVolume = 1;

    /// <summary>The run waits, and its tune with it.</summary>
    private bool isHeld;

    public TunePlayer(MusicManager music)
    {
        this.music = music;
        fade = new(music, FadeOutAndIn());
    }

    public bool IsFading => fade.IsRunning;

    /// <summary>What the tune that was asked for last is to sound like, once it has faded in.</summary>
    public float Volume => heard is null ? 1 : VolumeOf(heard);

    private SoundSource Output => music.audioGame;

    public bool Hears(string key) => Output.IsClipPlaying && Output.Clip == MusicManager.getAudioClip(key);

    /// <summary>The menu's tune stays in the background, however it comes to be played.</summary>
    public void SetMenuVolume(float volume)
    {
        menuVolume = volume;
        if (heard == MusicManager.MenuMusic && !IsFading && !Output.Mute)
        {
            Output.Volume = Volume;
        }
    }

    /// <summary>Something that is to change the tune later, unless another is asked for until then.</summary>
    public void Plan(Routine change) => plans.Add(change);

    public void CancelPlans()
    {
        plans.ForEach(static plan => plan.Stop());
        plans.Clear();
    }

    /// <summary>Plays a tune in full. One that plays already goes on, and one that is coming in does so.</summary>
    public void Play(string key)
    {
        CancelPlans();
        if (IsFading && next.Key == key && next.Share == 1 && Hears(key))
        {
            return;
        }
        fade.Stop();
        isHeld = false;
        if (Hears(key))
        {
            SetVolume(VolumeOf(key));
        }
        else
        {
            Start(key, VolumeOf(key));
        }
    }

    /// <summary>Lets a tune take the place of the one that plays. If it is the same, it only comes back to its loudness.</summary>
    public void FadeTo(string key, float outSeconds, float inSeconds)
    {
        CancelPlans();
        BringIn(key, outSeconds, inSeconds);
    }

    /// <summary>The same for a plan that has come due: all others stand.</summary>
    /// <param name="share">Of its loudness.</param>
    public void BringIn(string key, float outSeconds, float inSeconds, float share = 1)
    {
        next = (key, outSeconds, inSeconds, share);
        isHeld = false;
        fade.Restart();
    }

    public void Pause()
    {
        CancelPlans();
        fade.Stop();
        isHeld = true;
        Output.Pause();
    }

    /// <summary>The sound is on again: what was asked for meanwhile is heard. A run that waits does so in silence.</summary>
    public void GoOn()
    {
        if (!isHeld && !Output.IsClipPlaying)
        {
            Output.Play();
        }
    }

    public void Stop()
    {
        CancelPlans();
        fade.Stop();
        Remember();
        Output.Stop();
    }

    /// <summary>The next time it begins at its beginning.</summary>
    public void Rewind(string key)
    {
        if (MusicManager.getAudioClip(key) is { } clip)
        {
            if (Output.Clip == clip)
            {
                Output.Stop();
            }
            leftAt.Remove(clip);
        }
    }

    private float VolumeOf(string key) => key == MusicManager.MenuMusic ? menuVolume : 1;

    private void Start(string key, float volume)
    {
        Remember();
        if (MusicManager.getAudioClip(key) is { } clip)
        {
            heard = key;
            MusicManager.PlayBackgroundMusic(Output, key, isLoop: true, isForse: true, leftAt.GetValueOrDefault(clip), volume);
        }
    }

    private void Remember()
    {
        if (Output is { Clip: { } clip, Position: > 0 and var position })
        {
            leftAt[clip] = position;
        }
    }

    private void SetVolume(float volume)
    {
        if (!Output.Mute)
        {
            Output.Volume = volume;
        }
    }

    private IEnumerable<Wait> FadeOutAndIn()
    {
        var from = Output.Volume;
        if (!Hears(next.Key))
        {
            var seconds = Output.IsClipPlaying ? next.Out : 0;
            for (var time = 0f; time < seconds; time += Clock.Delta)
            {
                SetVolume(Maths.Blend(from, 0, time / seconds));
                yield return Wait.Step;
            }
            from = next.In > 0 ? 0 : VolumeOf(next.Key);
            Start(next.Key, from);
        }
        var to = next.Share * VolumeOf(next.Key);
        for (var time = 0f; time < next.In; time += Clock.Delta)
        {
            SetVolume(Maths.Blend(from, to, time / next.In));
            yield return Wait.Step;
        }
        SetVolume(to);
    }
}
