namespace Tumbleway.Game;

/// <summary>
/// One fanfare at a time. Whatever else is won while it rings has a single note, each higher than the one before.
/// </summary>
internal sealed class Fanfares
{
    /// <summary>From the end of one to the beginning of the next.</summary>
    private const float BreathSeconds = 0.5f;

    private float restsUntil = float.NegativeInfinity;
    private int notes;

    public void Begin(float seconds) => (restsUntil, notes) = (MathF.Max(restsUntil, Clock.RealTime + seconds + BreathSeconds), 0);

    /// <returns>Which note takes the place of the fanfare that is due; null if that may ring.</returns>
    public int? NextNote() => Clock.RealTime < restsUntil ? notes++ : null;
}
