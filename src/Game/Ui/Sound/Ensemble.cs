namespace Tumbleway.Game;

/// <summary>
/// Fits each sound in with what is heard already. Nothing sounds twice at a moment, one fanfare rings at a time, panels fall silent beside
/// anything else, and the music steps back under a warning.
/// </summary>
internal sealed class Ensemble(SoundTable table)
{
    /// <summary>Any closer, and the same clips add up until the output is overdriven: so many seconds, or that share of a longer clip.</summary>
    public const float GapSeconds = 0.045f;
    private const float GapShare = 0.25f;

    private const string PrizeOnTop = "prizeOnTop";

    /// <summary>Sounds that come often vary in pitch by this share, in steps that never meet the same pitch twice running.</summary>
    private const float PitchRange = 0.03f;
    private const float PitchStep = 2 * PitchRange * 0.618f;

    /// <summary>By what the clip takes turns with: two of the same kind at once would be as loud as one clip twice.</summary>
    private readonly Dictionary<string, float> heardAt = [];

    private float latestPitch = 1;

    public MixingDesk Desk { get; } = new();
    public PanelSounds Panels { get; } = new();
    public Fanfares Fanfares { get; } = new();

    public float NextPitch() => 1 - PitchRange + (latestPitch = Maths.Repeat(latestPitch + PitchStep, 2 * PitchRange));

    /// <param name="isAlone">The output was cleared for it.</param>
    /// <returns>What is to be heard in its place, such as a note while a fanfare rings; null if it has just been heard.</returns>
    public SoundClip? Admit(SoundClip clip, bool isAlone)
    {
        var kind = table.KindOf(clip);
        var gap = MathF.Max(GapSeconds, clip.Length * GapShare);
        if (!isAlone && Clock.RealTime - heardAt.GetValueOrDefault(kind, float.NegativeInfinity) < gap)
        {
            return null;
        }
        heardAt[kind] = Clock.RealTime;
        if (table.WarningOf(clip) is { } warning)
        {
            Desk.Warn(warning);
        }
        Panels.GiveWay();
        return table.IsFanfare(clip) ? FanfareOrNote(clip) : clip;
    }

    private SoundClip? FanfareOrNote(SoundClip fanfare)
    {
        if (Fanfares.IsRinging)
        {
            return table.Find(PrizeOnTop, Fanfares.NextNote() % table.CountOf(PrizeOnTop));
        }
        Fanfares.Begin(fanfare.Length);
        return fanfare;
    }
}
