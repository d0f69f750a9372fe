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

    /// <summary>For which one looks at least at what was won, or interrupts a game.</summary>
    public const float SecondsToLook = 1.2f;

    /// <summary>Longer than the pause of a child who taps, watches what it brings, and taps on.</summary>
    internal const float SecondsOfRest = 3.5f;

    /// <summary>Longer than between two presses of somebody who plays.</summary>
    internal const float SecondsOfCalm = 1.4f;

    /// <summary>Who pauses for so long between two presses, as with one a second, looks at what came.</summary>
    internal const float SecondsBetweenLooks = 0.95f;

    /// <summary>In which no other press follows but the second half of a double one.</summary>
    internal const float SecondsOfDouble = 0.4f;

    /// <summary>For which whoever plays on can keep a question asleep.</summary>
    private const float MostSecondsOfPlay = 3;

    private static float restsUntil;
    private static float restSeconds;
    private static Action? hurry;

    private static float startledAt = float.NegativeInfinity;

    /// <summary>Until then whoever was startled may still be steering or striking. Each key prolongs it.</summary>
    private static float playsUntil;

    private static Key[] askedKeys = [];

    public static Hand Finger { get; } = new(PointerRouter.IsUnderFinger);

    /// <summary>An arrow aims anew, as a finger does by moving.</summary>
    public static Hand Keys { get; } = new(static target => target == Aim);

    /// <summary>What Enter would press.</summary>
    public static Button? Aim { get; set; }

    /// <summary>What a press takes, and what is had for it. The game sets it.</summary>
    public static Func<IClickHandler, (Stake Stake, string Purpose)>? TakenBy { get; set; }

    /// <summary>
    /// Something lies over everything and can be sent away by a tap anywhere. Nobody means what takes something behind it. The game sets it.
    /// </summary>
    public static Func<bool>? IsVeiled { get; set; }

    /// <summary>Somebody may want what sleeps until hands rest. The game says how it wakes.</summary>
    public static Action? Hint { get; set; }

    /// <summary>Nothing can be pressed for a moment: see <see cref="Show"/>.</summary>
    public static bool IsResting => Clock.RealTime < restsUntil;

    /// <summary>No key does anything for a moment, arrows neither: see <see cref="Startle"/>.</summary>
    public static bool AreKeysResting => IsResting || Clock.RealTime < KeysRestUntil;

    /// <summary>What sleeps under the hand that has pressed last.</summary>
    public static List<Button> Sleepers => Latest.Sleepers;

    /// <summary>Of those one that tells how it wakes.</summary>
    public static Button? Sleeper => Sleepers is { Count: > 0 } sleepers ? sleepers.Find(Hand.MustRestFor) : null;

    /// <summary>Somebody is at an offer that sleeps until hands rest, or taps and misses. No countdown takes anything away meanwhile.</summary>
    public static bool IsWanted => Sleepers.Exists(static sleeper => Taken(sleeper).Stake > Stake.Game) || Finger.IsMissing;

    /// <summary>Enter presses, and so does Space, the jump. Whoever stays on Enter means what slept when it went down.</summary>
    public static bool WasEnterPressed => Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space) || Keys.HasInsisted;

    /// <summary>An arrow is still one of the game that was interrupted, as the player hasn't paused since.</summary>
    public static bool IsSteering => Clock.RealTime < playsUntil;

    private static float KeysRestUntil => MathF.Min(startledAt + MostSecondsOfPlay, playsUntil);

    private static Hand Latest => IsByKeys ? Keys : Finger;

    /// <summary>The latest press was one of a key.</summary>
    internal static bool IsByKeys { get; private set; }

    /// <summary>For what is there to be looked at: who was pressing when it came doesn't close it by that. No press prolongs it.</summary>
    /// <param name="after">Seconds until all of it is there.</param>
    /// <param name="hurry">Brings all of it at once: a press can't leave what it hasn't shown yet, but shows it sooner.</param>
    public static void Show(float after = 0, Action? hurry = null)
    {
        (restSeconds, Readiness.hurry) = (after + SecondsToLook, hurry);
        restsUntil = Clock.RealTime + restSeconds;
    }

    /// <summary>For what interrupts a game. Whoever still steers or strikes hasn't seen it yet.</summary>
    /// <param name="asked">Keys that it asks for. They count at once, and so does a finger, as nobody was busy with those.</param>
    public static void Startle(params Key[] asked)
    {
        if (asked is [])
        {
            Show();
        }
        (startledAt, playsUntil, askedKeys) = (Clock.RealTime, Clock.RealTime + SecondsToLook, asked);
        Keys.Interrupt();
    }

    /// <summary>The key does now what it says.</summary>
    public static bool Hears(Key key) => !AreKeysResting || (!IsResting && Array.IndexOf(askedKeys, key) >= 0);

    /// <summary>Must be told of an arrow. It aims anew, unless the player still steers what has been interrupted.</summary>
    public static void AimKeys()
    {
        if (IsSteering)
        {
            Keys.NoteBusy();
        }
        else
        {
            Keys.End();
        }
    }

    /// <summary>Must be told when the finger goes elsewhere. It aims anew, unless it still strikes here and there at what has been interrupted.</summary>
    internal static void AimFinger()
    {
        if (askedKeys is not [] || Clock.RealTime > startledAt + MostSecondsOfPlay || !Finger.IsBusy)
        {
            Finger.End();
        }
    }

    /// <summary>Must be told when a press has counted: nobody is startled any more.</summary>
    internal static void Calm() => startledAt = playsUntil = float.NegativeInfinity;

    /// <summary>The share of its sleep that is left, from 1 down to 0. What covers the screen doesn't show that all rest.</summary>
    public static float SleepOf(Button button)
    {
        var rest = IsResting ? (restsUntil - Clock.RealTime) / restSeconds
            : IsByKeys && askedKeys is [] ? Math.Clamp((KeysRestUntil - Clock.RealTime) / SecondsToLook, 0, 1) : 0;
        return MathF.Max(button.PressedScale < 1 ? rest : 0, MathF.Max(Finger.SleepOf(button), Keys.SleepOf(button)));
    }

    /// <summary>It has gone, and is a new one when it comes back.</summary>
    public static void Forget(IClickHandler target)
    {
        Finger.Forget(target);
        Keys.Forget(target);
    }

    internal static (Stake Stake, string Purpose) Taken(IClickHandler target) => TakenBy?.Invoke(target) ?? default;

    internal static void Reset()
    {
        (restsUntil, startledAt, playsUntil, hurry, IsByKeys, Aim) = (0, float.NegativeInfinity, 0, null, false, null);
        Finger.End();
        Keys.End();
    }

    /// <summary>Must be called once a step.</summary>
    internal static void Step()
    {
        IsByKeys = !Input.WasPointerPressed && (IsByKeys || Input.WasAnyPressed);
        var wereKeysResting = Clock.RealTime < KeysRestUntil;
        if (Input.WasAnyPressed && IsSteering)
        {
            playsUntil = MathF.Max(playsUntil, Clock.RealTime + SecondsOfCalm);
            if (wereKeysResting)
            {
                Keys.Interrupt();
            }
        }
        if (wereKeysResting)
        {
            Keys.Overlook();
        }
        if (IsResting && (WasEnterPressed || Input.WasPressed(Key.Escape)))
        {
            Hurry();
        }
    }

    /// <summary>Somebody has pressed while all rest. The second half of a double press hurries nothing.</summary>
    internal static void Hurry()
    {
        if (hurry is { } show && restsUntil - Clock.RealTime < restSeconds - SecondsOfDouble)
        {
            hurry = null;
            if (restsUntil > Clock.RealTime + SecondsToLook)
            {
                Show();
            }
            show();
        }
    }
}
