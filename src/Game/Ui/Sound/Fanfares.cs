namespace Tumbleway.Game;

/// <summary>
/// One fanfare at a time. Whatever else is won while it rings has a single note, each higher than the one before.
/// </summary>
internal sealed class Fanfares
{
    /// <summary>From the end of one to the beginning of the next.</summary>
    private const float BreathSeconds = 0.5f;

    /// <summary>After such a rest the notes begin at the lowest again.</summary>
    private const float RowEndsAfter = 3;

    private float restsUntil = float.NegativeInfinity;
    private int notes;

    public bool IsRinging => Clock.RealTime < restsUntil;

    public void Begin(float seconds)
    {
        notes = Clock.RealTime < restsUntil + RowEndsAfter ? notes : 0;
        restsUntil = MathF.Max(restsUntil, Clock.RealTime + seconds + BreathSeconds);
    }

    /// <returns>Which note takes the place of a fanfare that has to wait.</returns>
    public int NextNote() => notes++;
}
