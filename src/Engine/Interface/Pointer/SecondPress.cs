namespace Tumbleway.Engine;

/// <summary>
/// A finger that taps on at one place means what was there when it began. What takes coins or time and has come under it since sleeps, half
/// faded, until the finger has rested or was elsewhere.
/// </summary>
public static class SecondPress
{
    /// <summary>Longer than the pause of a child who taps, watches what it brings, and taps on.</summary>
    private const float SecondsOfRest = 3.6f;

    /// <summary>So far beside a button the same finger may still hit it.</summary>
    private const float Reach = 40;

    /// <summary>What lay under the finger when it began, with what each then took.</summary>
    private static readonly List<(Button Button, (int Kind, string Purpose) Toll)> meant = [];

    private static Vector2 place;
    private static float latestAt;

    /// <summary>What a press on the button takes, and what for; null for nothing. The game sets it.</summary>
    public static Func<Button, (int Kind, string Purpose)?>? TollOf { get; set; }

    private static float RestLeft => latestAt + SecondsOfRest - Clock.RealTime;

    /// <summary>A press now would be one that was meant for something else.</summary>
    public static bool IsAsleep(Button button) =>
        RestLeft > 0 && IsUnderFinger(button) && TollOf?.Invoke(button) is { } toll && !meant.Contains((button, toll));

    /// <summary>How much of its sleep a button has before it, from 1 down to 0.</summary>
    internal static float SleepLeft(Button button) => IsAsleep(button) ? RestLeft / SecondsOfRest : 0;

    /// <summary>Must be asked about every press.</summary>
    internal static bool IsStray(IClickHandler? target, Vector2 point)
    {
        Follow(point);
        var isNew = RestLeft <= 0;
        (place, latestAt) = (point, Clock.RealTime);
        if (isNew)
        {
            NoteWhatIsThere();
        }
        return target is Button button && IsAsleep(button);
    }

    /// <summary>Whoever moves the pointer away and back has seen what is there.</summary>
    internal static void Follow(Vector2 pointer)
    {
        if (Vector2.Distance(pointer, place) > Reach)
        {
            latestAt = float.MinValue;
        }
    }

    internal static void Reset()
    {
        latestAt = float.MinValue;
        meant.Clear();
    }

    private static bool IsUnderFinger(Button button) => button.Layout.CanvasBounds.Grown(Reach).Contains(place);

    /// <summary>Nothing covers the part of it that is next to the finger.</summary>
    private static bool LiesOpen(Button button)
    {
        var bounds = button.Layout.CanvasBounds.Grown(-1);
        return HitTest.HandlerOf<IClickHandler>(HitTest.At(Vector2.Clamp(place, bounds.Min, bounds.Max))) == button;
    }

    private static void NoteWhatIsThere()
    {
        meant.Clear();
        foreach (var button in PointerRouter.Pressable())
        {
            if (IsUnderFinger(button) && LiesOpen(button) && TollOf?.Invoke(button) is { } toll)
            {
                meant.Add((button, toll));
            }
        }
    }
}
