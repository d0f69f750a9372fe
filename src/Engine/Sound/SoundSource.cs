namespace Tumbleway.Engine;

/// <summary>Plays a clip of its own and, over it, any number of clips once. It falls silent with its object.</summary>
public sealed class SoundSource : Component
{
    private const float LowestPitch = 0.01f;

    public SoundBus Bus;
    public bool Loop;
    public bool PlaysOnActivation;

    private readonly List<Playing> oneShots = new(capacity: 16);
    private (SoundClip? Clip, long Step) lastShot;
    private Playing? own;
    private float? pausedAt;

    /// <summary>Giving it another clip stops the one that plays.</summary>
    [Authored]
    public SoundClip? Clip
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                StopClip();
            }
        }
    }

    [Authored]
    public float Volume { get; set => Change(ref field, Maths.Clamp01(value)); } = 1;

    /// <summary>Also the speed; a sound keeps the length that it had when it began.</summary>
    [Authored]
    public float Pitch { get; set => Change(ref field, MathF.Max(LowestPitch, value)); } = 1;

    [Authored]
    public bool Mute { get; set => Change(ref field, value); }

    /// <summary>Whether its own clip plays; not while paused.</summary>
    public bool IsClipPlaying => pausedAt is null && own?.EndsAt > Clock.RealTime;

    /// <summary>Whether its own clip or a one-shot plays.</summary>
    public bool IsPlaying => IsClipPlaying || oneShots.Exists(static shot => shot.EndsAt > Clock.RealTime);

    /// <summary>How many seconds of its own clip have been heard; 0 when it is stopped. A loop counts from its latest start.</summary>
    public float Position => own is { } playing && Clip is { } clip
        ? Maths.Repeat(((pausedAt ?? Clock.RealTime) - playing.BeganAt) * Pitch, clip.Length)
        : 0;

    /// <summary>Plays its own clip.</summary>
    /// <param name="from">A <see cref="Position"/> at which to begin.</param>
    public void Play(float from = 0)
    {
        StopClip();
        if (Clip is not null && IsLive)
        {
            own = Begin(Clip, volume: 1, pitch: 1, Loop, from);
        }
    }

    /// <summary>A clip that is asked for twice in a row within one step plays once; twice it would only be louder.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1, float pitch = 1)
    {
        if (clip is not null && IsLive && (oneShots.Count == 0 || lastShot != (clip, Clock.StepCount)))
        {
            lastShot = (clip, Clock.StepCount);
            oneShots.RemoveAll(static shot => shot.EndsAt <= Clock.RealTime);
            oneShots.Add(Begin(clip, volume, pitch, loop: false));
        }
    }

    /// <summary>Holds its own clip; one-shots ring out.</summary>
    public void Pause()
    {
        if (IsClipPlaying && own is { } playing)
        {
            pausedAt = Clock.RealTime;
            Mixer.Device?.SetPaused(playing.Number, true);
        }
    }

    public void Resume()
    {
        if (pausedAt is { } since && own is { } playing)
        {
            pausedAt = null;
            var pause = Clock.RealTime - since;
            own = playing with { BeganAt = playing.BeganAt + pause, EndsAt = playing.EndsAt + pause };
            Mixer.Device?.SetPaused(playing.Number, false);
        }
    }

    /// <summary>Stops its own clip and all one-shots.</summary>
    public void Stop()
    {
        StopClip();
        oneShots.ForEach(static shot => Mixer.Device?.Stop(shot.Number));
        oneShots.Clear();
    }

    protected override void Activated()
    {
        if (PlaysOnActivation)
        {
            Play();
        }
    }

    protected override void Deactivated() => Stop();

    private Playing Begin(SoundClip clip, float volume, float pitch, bool loop, float from = 0)
    {
        var beganAt = Clock.RealTime - from / (Pitch * pitch);
        var endsAt = loop ? float.PositiveInfinity : beganAt + clip.Length / (Pitch * pitch);
        return new Playing(Mixer.Device?.Play(clip, Level(volume, pitch), loop, from) ?? 0, beganAt, endsAt, volume, pitch);
    }

    private void StopClip()
    {
        if (own is { } playing)
        {
            Mixer.Device?.Stop(playing.Number);
        }
        (own, pausedAt) = (null, null);
    }

    private SoundLevel Level(float volume, float pitch) => new(Bus, Mute ? 0 : Volume * volume, Pitch * pitch);

    private void Change<T>(ref T setting, T value)
    {
        setting = value;
        if (own is { } playing)
        {
            Adjust(playing);
        }
        foreach (var shot in oneShots)
        {
            Adjust(shot);
        }
    }

    private void Adjust(Playing playing) => Mixer.Device?.Adjust(playing.Number, Level(playing.Volume, playing.Pitch));

    private readonly record struct Playing(int Number, float BeganAt, float EndsAt, float Volume, float Pitch);
}
