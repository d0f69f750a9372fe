namespace Tumbleway.Engine;

/// <summary>
/// Answers for mouse, finger and keys alike whether a press counts, and knows all the times for that. Whoever presses on at one place means what
/// was awake there (see <see cref="Hand"/>), and what comes to be looked at lets all rest for a moment.
/// </summary>
public static class Readiness
{
    /// <summary>In which one sees what has come, or what one has just bought.</summary>
    public const float SecondsToSee = 2;

    /// <summary>Nobody who only taps stays on anything for so long.</summary>
    public const float SecondsToInsist = 0.8f;

    /// <summary>Between the two taps that together ask for something, as for a ride on a skateboard.</summary>
    public const float SecondsOfDoubleTap = 0.2f;

    /// <summary>For which one looks at least at what was won, or interrupts a game.</summary>
    public const float SecondsToLook = 1.2f;

    /// <summary>Longer than the pause of a child who taps, watches what it brings, and taps on.</summary>
    public const float SecondsOfRest = 3.5f;

    /// <summary>Hardly anybody pauses for so long and still taps at a rhythm.</summary>
    private const float MostSecondsOfRhythm = 5.1f;

    /// <summary>By so much the pauses of a rhythm differ.</summary>
    private const float SecondsOffRhythm = 0.5f;

    /// <summary>Longer than between two presses of somebody who plays.</summary>
    public const float SecondsOfCalm = 1.4f;

    /// <summary>Who pauses for so long between two presses, as with one a second, looks at what came.</summary>
    internal const float SecondsBetweenLooks = 0.95f;

    /// <summary>In which no other press follows but the second half of a double one.</summary>
    internal const float SecondsOfDouble = 0.4f;

    /// <summary>For which whoever was interrupted can play on without a pause.</summary>
    private const float MostSecondsOfPlay = 10;

    private static float shownAt;
    private static float restsUntil;
    private static Action? hurry;
    private static Key[] askedKeys = [];

    public static Hand Finger { get; } = new(PointerRouter.IsUnderFinger);

    /// <summary>An arrow aims anew, as a finger does by moving.</summary>
    public static Hand Keys { get; } = new(static target => target == Aim);

    /// <summary>What Enter would press.</summary>
    public static Button? Aim { get; set; }

    /// <summary>What a press takes, and what is had for it. The game sets it.</summary>
    public static Func<IClickHandler, (Stake Stake, string? Purpose)>? TakenBy { get; set; }

    /// <summary>
    /// Something lies over everything and can be sent away by a tap anywhere. Nobody means what takes something behind it. The game sets it.
    /// </summary>
    public static Func<bool>? IsVeiled { get; set; }

    /// <summary>Nothing can be pressed for a moment: see <see cref="Show"/>.</summary>
    public static bool IsResting => AreKeysResting && askedKeys is [];

    /// <summary>The same for keys, arrows too, but not for those that a lesson asks for: see <see cref="Startle"/>.</summary>
    public static bool AreKeysResting => Clock.RealTime < restsUntil;

    /// <summary>All rest, but one sees already how they wake.</summary>
    public static bool AreAllWaking => IsResting && restsUntil - Clock.RealTime < SecondsToLook / 2;

    /// <summary>What sleeps under the hand that has pressed last.</summary>
    public static List<Button> Sleepers => (Finger.IsPressing ? Finger : Keys).Sleepers;

    /// <summary>Of those one that sleeps for as long as hands are busy, and tells how it wakes.</summary>
    public static Button? Sleeper => Sleepers.Find(static sleeper => Taken(sleeper).Stake >= Stake.Game);

    /// <summary>Somebody is at an offer that sleeps until hands rest, or taps and misses. No countdown takes anything away meanwhile.</summary>
    public static bool IsWanted => Sleepers.Exists(static sleeper => Taken(sleeper).Stake > Stake.Game) || Finger.IsMissing;

    /// <summary>Enter presses, and so does Space, the jump. Whoever stays on Enter means what slept when it went down.</summary>
    public static bool WasEnterPressed => Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space) || Keys.HasInsisted;

    /// <summary>Whoever still steers or strikes means the game, not what has come over it, until they pause or a press has counted.</summary>
    internal static float InterruptedUntil { get; set; }

    /// <summary>For what is there to be looked at: who was pressing when it came doesn't close it by that. No press prolongs it.</summary>
    /// <param name="after">Seconds until all of it is there.</param>
    /// <param name="hurry">Brings all of it at once: a press can't leave what it hasn't shown yet, but shows it sooner.</param>
    public static void Show(float after = 0, Action? hurry = null) =>
        (shownAt, restsUntil, Readiness.hurry, askedKeys) = (Clock.RealTime, Clock.RealTime + after + SecondsToLook, hurry, []);

    /// <summary>For what interrupts a game.</summary>
    /// <param name="asked">Keys that it asks for. They count at once, and so does a finger, as nobody was busy with those.</param>
    public static void Startle(params Key[] asked)
    {
        Show();
        (askedKeys, InterruptedUntil) = (asked, asked is [] ? Clock.RealTime + MostSecondsOfPlay : 0);
        Keys.End();
        Keys.NoteBusy();
    }

    /// <summary>The key does now what it says.</summary>
    public static bool Hears(Key key) => !AreKeysResting || Array.IndexOf(askedKeys, key) >= 0;

    /// <summary>The share of its sleep that is left, from 1 down to 0. What covers the screen doesn't show that all rest.</summary>
    public static float SleepOf(Button button)
    {
        var rest = IsResting && button.PressedScale < 1 ? MathF.Min(1, (restsUntil - Clock.RealTime) / SecondsToLook) : 0;
        return MathF.Max(rest, MathF.Max(Finger.SleepOf(button), Keys.SleepOf(button)));
    }

    /// <summary>It has gone, and is a new one when it comes back.</summary>
    public static void Forget(IClickHandler target)
    {
        Finger.Forget(target);
        Keys.Forget(target);
    }

    /// <summary>Who has paused for so long before doesn't rest by doing so again.</summary>
    internal static float SecondsOfRestAfter(float pause) =>
        pause > MostSecondsOfRhythm ? SecondsOfRest : MathF.Max(SecondsOfRest, pause + SecondsOffRhythm);

    internal static (Stake Stake, string? Purpose) Taken(IClickHandler target) => TakenBy?.Invoke(target) ?? default;

    internal static void Reset()
    {
        (restsUntil, hurry, Aim, InterruptedUntil) = (0, null, null, 0);
        Finger.End();
        Keys.End();
    }

    /// <summary>Must be called once a step.</summary>
    internal static void Step()
    {
        if (!Finger.IsBusy && !Keys.IsBusy)
        {
            InterruptedUntil = 0;
        }
        else if (Input.WasAnyPressed && Keys.IsPlaying)
        {
            Keys.NoteBusy();
        }
        if (IsResting && (WasEnterPressed || Input.WasPressed(Key.Escape)))
        {
            Hurry();
        }
    }

    /// <summary>Somebody has pressed while all rest. The second half of a double press hurries nothing.</summary>
    internal static void Hurry()
    {
        if (hurry is { } show && Clock.RealTime - shownAt > SecondsOfDouble)
        {
            (restsUntil, hurry) = (MathF.Min(restsUntil, Clock.RealTime + SecondsToLook), null);
            show();
        }
    }
}
