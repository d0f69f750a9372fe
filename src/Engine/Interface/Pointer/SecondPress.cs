namespace Tumbleway.Engine;

/// <summary>
/// A finger that taps on at one place means what was there when it began. What has come under it since and has a <see cref="Stake"/> sleeps,
/// half faded, until the finger was elsewhere or has long been still.
/// </summary>
public static class SecondPress
{
    /// <summary>Longer than the pause of a child who taps, watches what it brings, and taps on.</summary>
    public const float SecondsOfRest = 4.5f;

    /// <summary>Nobody taps on after so long, so anything wakes.</summary>
    private const float LongestSleep = 12;

    /// <summary>So far beside a button the same finger may still hit it.</summary>
    private const float Reach = 40;

    /// <summary>Nobody looks at something new and goes there without moving the hand so much; two taps of a finger lie as far apart.</summary>
    private const float Stir = 10;

    /// <summary>How deep a button sleeps at least, so that one sees it.</summary>
    private const float LightSleep = 0.4f;

    /// <summary>What lay under the finger when it began.</summary>
    private static readonly List<Stake> meant = [];

    private static Vector2 place;
    private static float latestAt;

    /// <summary>How far the pointer has been from there since.</summary>
    private static float farthest = float.MaxValue;

    /// <summary>Null for what may be pressed by mistake. The game sets it.</summary>
    public static Func<IClickHandler, Stake?>? StakeOf { get; set; }

    private static float Rested => Clock.RealTime - latestAt;

    /// <summary>A press now would be one that was meant for something else.</summary>
    public static bool IsAsleep(IClickHandler target) => StakeAsleep(target) is not null;

    /// <summary>Something in there sleeps. A countdown waits for it, as nobody must lose anything because a press didn't count.</summary>
    public static bool HoldsUp(SceneObject part) => farthest <= Reach && part.GetAllInChildren<Button>().Exists(IsAsleep);

    /// <summary>For what one goes on to from another screen, whatever lay there.</summary>
    public static void Mean(IClickHandler? target)
    {
        if (target is not null && StakeOf?.Invoke(target) is { } stake && !meant.Contains(stake))
        {
            meant.Add(stake);
        }
    }

    /// <summary>How deep a button sleeps, from 1 down to 0.</summary>
    internal static float SleepOf(Button button) => StakeAsleep(button) switch
    {
        null => 0,
        { SleepsLightly: true } => LightSleep,
        _ => MathF.Max(1 - Rested / SecondsOfRest, LightSleep),
    };

    /// <summary>Must be asked about every press.</summary>
    internal static bool IsStray(IClickHandler? target, Vector2 point)
    {
        Follow(point);
        var isStray = target is not null && IsAsleep(target);
        var isNew = !TapsOn(lightly: false);
        (place, latestAt, farthest) = (point, Clock.RealTime, 0);
        if (isNew)
        {
            meant.Clear();
            PointerRouter.Pressable().FindAll(static button => IsUnderFinger(button) && LiesOpen(button)).ForEach(Mean);
        }
        if (!isStray)
        {
            Mean(target);
        }
        return isStray;
    }

    /// <summary>Whoever moves the pointer away and back has seen what is there.</summary>
    internal static void Follow(Vector2 pointer) => farthest = MathF.Max(farthest, Vector2.Distance(pointer, place));

    internal static void Reset()
    {
        farthest = float.MaxValue;
        meant.Clear();
    }

    private static Stake? StakeAsleep(IClickHandler target) =>
        farthest <= Reach && IsUnderFinger(target) && StakeOf?.Invoke(target) is { } stake && TapsOn(stake.SleepsLightly) && !meant.Contains(stake)
            ? stake
            : null;

    /// <summary>Whether the finger still goes on with what it began.</summary>
    private static bool TapsOn(bool lightly) => farthest <= (Rested, lightly) switch
    {
        ( < SecondsOfRest, false) => Reach,
        ( < SecondsOfRest, true) or ( < LongestSleep, false) => Stir,
        _ => -1,
    };

    private static bool IsUnderFinger(IClickHandler target) =>
        target is not Button button || button.Layout.CanvasBounds.Grown(Reach).Contains(place);

    /// <summary>Nothing covers the part of it that is next to the finger.</summary>
    private static bool LiesOpen(Button button)
    {
        var bounds = button.Layout.CanvasBounds.Grown(-1);
        return HitTest.HandlerOf<IClickHandler>(HitTest.At(Vector2.Clamp(place, bounds.Min, bounds.Max))) == button;
    }
}
