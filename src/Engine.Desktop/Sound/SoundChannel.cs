namespace Tumbleway.Engine.Desktop;

/// <summary>Plays one clip, one playing at a time, and is used again when that has ended.</summary>
internal abstract class SoundChannel(SoundClip clip, bool loops) : IDisposable
{
    private SoundLevel level;
    private float heard;
    private bool paused;

    public SoundClip Clip => clip;

    public bool Loops => loops;

    /// <summary>The number of the latest playing.</summary>
    public int Number { get; private set; }

    public bool IsIdle => !paused && !IsSounding;

    protected abstract bool IsSounding { get; }

    public void Start(int number, SoundLevel startLevel, float from)
    {
        Number = number;
        Adjust(startLevel);
        Begin(from);
    }

    public void Adjust(SoundLevel newLevel)
    {
        level = newLevel;
        heard = Mixer.Heard(level);
        Apply(heard, level.Pitch);
    }

    public void SetPaused(bool pause)
    {
        if (!IsIdle && paused != pause)
        {
            paused = pause;
            Hold(pause);
        }
    }

    public void Stop()
    {
        // The library ignores a stop while paused.
        SetPaused(false);
        End();
    }

    public virtual void Update()
    {
        if (heard != Mixer.Heard(level))
        {
            Adjust(level);
        }
    }

    public abstract void Dispose();

    protected abstract void Begin(float from);

    protected abstract void Apply(float volume, float pitch);

    protected abstract void Hold(bool hold);

    protected abstract void End();
}
