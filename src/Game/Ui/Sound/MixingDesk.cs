namespace Tumbleway.Game;

/// <summary>
/// Makes room for what a child must hear: the music, and the coins that play along with it, step back under a warning or a speech.
/// Nothing is heard of a window that was left.
/// </summary>
internal sealed class MixingDesk
{
    private const float SecondsUnderWarning = 0.45f;
    private const float ShareUnderWarning = 0.6f;

    /// <summary>Among many enemies the music would go up and down without end: it makes room for the first of several blows.</summary>
    private const float SecondsBetweenSeveral = 3;

    private const float ShareUnderSpeech = 0.33f;

    /// <summary>A share a second. Making room is quick, coming back isn't noticed.</summary>
    private const float Down = 8;
    private const float Up = 1.2f;

    private readonly Dictionary<string, float> warnedAt = [];
    private float warnedUntil = float.NegativeInfinity;
    private float share = 1;

    /// <summary>Somebody speaks at length over the music.</summary>
    public bool IsSpeech { get; set; }

    /// <param name="warning">Its key.</param>
    public void Warn(string warning)
    {
        if (Clock.RealTime - warnedAt.GetValueOrDefault(warning, float.NegativeInfinity) >= SecondsBetweenSeveral)
        {
            warnedUntil = Clock.RealTime + SecondsUnderWarning;
        }
        warnedAt[warning] = Clock.RealTime;
    }

    public void Step()
    {
        Mixer.Muted = !World.HasFocus;
        var wanted = IsSpeech ? ShareUnderSpeech : Clock.RealTime < warnedUntil ? ShareUnderWarning : 1;
        if (share != wanted)
        {
            share = Maths.MoveTowards(share, wanted, (wanted < share ? Down : Up) * Clock.StepLength);
            Mixer.SetVolume(SoundBus.Music, share);
        }
    }
}
