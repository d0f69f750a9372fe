namespace Tumbleway.Engine;

/// <summary>
/// Many press twice, and the second press can meet what has just taken the place of something else. If that has a price, it listens only
/// when there was time to see it, and once the presses have rested.
/// </summary>
public static class SecondPress
{
    private const float SecondsToSee = 1.6f;
    private const float SecondsOfRest = 0.8f;

    /// <summary>So near to the one before, a press is at the same place.</summary>
    private const float Reach = 60;

    private static (IClickHandler? Target, (string Picture, string? Words)? Price) meant;
    private static float meantAt;
    private static Vector2 latest;
    private static float latestAt;

    /// <summary>What a press on the button takes, such as "coin", and what for; null for nothing. The game sets it.</summary>
    public static Func<Button, (string Picture, string? Words)?>? PriceOf { get; set; }

    /// <summary>Must be asked about every press.</summary>
    /// <param name="target">Null where a click would do nothing, as on a button that is locked for a moment.</param>
    internal static bool IsStray(IClickHandler? target, Vector2 point)
    {
        var (price, now) = (target is Button button ? PriceOf?.Invoke(button) : null, Clock.RealTime);
        var isStray = price is not null && (target, price) != meant && Vector2.Distance(point, latest) < Reach
            && (now < meantAt + SecondsToSee || now < latestAt + SecondsOfRest);
        (latest, latestAt) = (point, now);
        if (!isStray && target is not null)
        {
            (meant, meantAt) = ((target, price), now);
        }
        return isStray;
    }

    internal static void Reset() => (meant, meantAt, latestAt) = (default, float.MinValue, float.MinValue);
}
