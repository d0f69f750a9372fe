namespace Tumbleway.Engine;

/// <summary>How one clip of a <see cref="ClipPlayer"/> is played.</summary>
public sealed class ClipState(Clip clip)
{
    public Clip Clip => clip;
    public string Name => clip.Name;
    public float Length => clip.Length;

    /// <summary>Negative plays backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds; goes on growing while the clip loops.</summary>
    public float Time { get; set; }

    public WrapMode Wrap { get; set; }

    /// <summary><see cref="Time"/> in lengths of the clip.</summary>
    public float Progress
    {
        get => Time / Length;
        set => Time = value * Length;
    }

    internal float Weight { get; set; }
    internal float FadeSeconds { get; set; }
}
