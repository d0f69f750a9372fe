namespace Tumbleway.Game;

/// <summary>
/// Decides when a run lays one kind of find on the road: every so often, and never a second one before the first has gone by.
/// </summary>
/// <param name="isWanted">Whether the player can use another one today.</param>
public sealed class BoardDrops(Func<bool> isWanted)
{
    private (float Min, float Max) interval;
    private int most;
    private float rate;
    private int count;
    private float untilNext;
    private bool isPaused;

    /// <summary>One is due, and no place on the road has taken it yet.</summary>
    public bool IsWaiting { get; private set; }

    public void Start((float Min, float Max) seconds, int mostInARun, float chance)
    {
        (interval, most, rate, count) = (seconds, mostInARun, chance, 0);
        (isPaused, IsWaiting) = (false, false);
        DrawInterval();
    }

    public void Update(float seconds)
    {
        if (!isPaused && (untilNext -= seconds) <= 0)
        {
            DrawInterval();
            isPaused = IsWaiting = CanDrop() && Chance.Happens(rate);
        }
    }

    public bool CanDrop() => count < most && isWanted();

    /// <summary>One is due at once, whatever the limits say.</summary>
    public void Hasten()
    {
        DrawInterval();
        isPaused = IsWaiting = true;
    }

    public void Take(bool counts)
    {
        IsWaiting = false;
        count += counts ? 1 : 0;
    }

    /// <summary>The last one was found or left behind.</summary>
    public void Release() => isPaused &= IsWaiting;

    private void DrawInterval() => untilNext = Chance.Range(interval.Min, interval.Max);
}
