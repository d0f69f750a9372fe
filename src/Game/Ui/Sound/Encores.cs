namespace Tumbleway.Game;

/// <summary>
/// For what a screen does by itself, again and again: it is heard at the beginning and once more after a rest, and from then on only seen.
/// Each choice of the player begins the show anew, with encores of its own.
/// </summary>
internal sealed class Encores
{
    private const int Most = 2;
    private const float RestSeconds = 20;

    private int heard;
    private float restsUntil = float.NegativeInfinity;

    /// <summary>To be asked once for each round.</summary>
    public bool IsNextHeard()
    {
        if (heard == Most || Clock.Time < restsUntil)
        {
            return false;
        }
        (heard, restsUntil) = (heard + 1, Clock.Time + RestSeconds);
        return true;
    }
}
