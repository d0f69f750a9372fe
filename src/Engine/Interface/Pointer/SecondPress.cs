namespace Tumbleway.Engine;

/// <summary>
/// A finger that taps on at one place means what was there when it began. If something that takes coins or time has come under it since, that
/// sleeps, and shows it, until the finger has rested or was elsewhere.
/// </summary>
public static class SecondPress
{
    /// <summary>Longer than from one tap of a child who waits for more to the next.</summary>
    private const float SecondsOfRest = 2.6f;

    /// <summary>So far beside a button the same finger may still hit it.</summary>
    private const float Reach = 30;

    private static (IClickHandler? Target, object? Toll) meant;
    private static Vector2 place;
    private static float latestAt;

    /// <summary>What a press on the button takes, and what for; null for nothing. The game sets it.</summary>
    public static Func<Button, object?>? TollOf { get; set; }

    private static bool IsTappingOn => Clock.RealTime < latestAt + SecondsOfRest;

    /// <summary>A press now would be one that was meant for something else.</summary>
    public static bool IsAsleep(Button button) => IsTappingOn && button.Layout.CanvasBounds.Grown(Reach).Contains(place)
        && TollOf?.Invoke(button) is { } toll && !(meant.Target == button && toll.Equals(meant.Toll));

    /// <summary>Must be asked about every press.</summary>
    /// <param name="target">Null where a click would do nothing, as on a button that is locked for a moment.</param>
    internal static bool IsStray(IClickHandler? target, Vector2 point)
    {
        var isStray = target is Button button && IsAsleep(button);
        (place, latestAt) = (point, Clock.RealTime);
        if (!isStray && target is not null)
        {
            meant = (target, target is Button pressed ? TollOf?.Invoke(pressed) : null);
        }
        return isStray;
    }

    /// <summary>Whoever moves the pointer away and back has seen what is there.</summary>
    internal static void Follow(Vector2 pointer)
    {
        if (IsTappingOn && Vector2.Distance(pointer, place) > Reach)
        {
            latestAt = float.MinValue;
        }
    }

    internal static void Reset() => (meant, latestAt) = (default, float.MinValue);
}
