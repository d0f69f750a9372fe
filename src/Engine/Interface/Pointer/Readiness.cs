namespace Tumbleway.Engine;

/// <summary>
/// Answers for mouse, finger and keys alike whether a press counts. Whoever presses on at one place means what was awake there. What has come since
/// and has a <see cref="Stake"/> sleeps, and is pale, until it was seen or the hand has rested. Whoever stays on it means it, too.
/// </summary>
/// <param name="reaches">The next press could be on it.</param>
public sealed class Readiness(Func<IClickHandler, bool> reaches)
{
    /// <summary>In which one sees what has come, or what one has just bought.</summary>
    public const float SecondsToSee = 2;

    /// <summary>Nobody who only taps stays on anything for so long.</summary>
    public const float SecondsToInsist = 0.8f;

    /// <summary>Longer than the pause of a child who taps, watches what it brings, and taps on.</summary>
    private const float SecondsOfRest = 3.5f;

    /// <summary>Longer than between two presses of somebody who plays.</summary>
    private const float SecondsOfCalm = 1;

    /// <summary>In which no other press follows but the second half of a double one.</summary>
    private const float SecondsOfDouble = 0.4f;

    /// <summary>For which one looks at least at what was won, or interrupts a game.</summary>
    private const float SecondsToLook = 1.2f;

    /// <summary>For which whoever plays on can keep a question asleep.</summary>
    private const float MostSecondsOfPlay = 3;

    private static float restsUntil;
    private static float restSeconds;
    private static Action? hurry;

    private static float startledAt;
    private static float keysRestUntil;
    private static Key[] askedKeys = [];

    /// <summary>What lies there and takes something: what that is, since when, and what is still to be waited for.</summary>
    private readonly Dictionary<IClickHandler, ((Stake, string) Taken, float Since, Stake Wait)> there = [];

    private bool isPressing;
    private float pressedAt;
    private IClickHandler? latest;

    /// <summary>The finger or key went down on it while it slept, and is still there.</summary>
    private IClickHandler? held;

    public static Readiness OfFinger { get; } = new(PointerRouter.IsUnderFinger);

    /// <summary>An arrow aims anew, as a finger does by moving.</summary>
    public static Readiness OfKeys { get; } = new(static target => target == Aim);

    /// <summary>What Enter would press.</summary>
    public static Button? Aim { get; set; }

    /// <summary>What a press takes, and what is had for it. The game sets it.</summary>
    public static Func<IClickHandler, (Stake Stake, string Purpose)>? TakenBy { get; set; }

    /// <summary>Something lies over everything and can be sent away by a tap anywhere. Nobody means a price behind it. The game sets it.</summary>
    public static Func<bool>? IsVeiled { get; set; }

    /// <summary>Somebody may want what sleeps and has a price. The game says how it wakes.</summary>
    public static Action? Hint { get; set; }

    /// <summary>Nothing can be pressed for a moment: see <see cref="Show"/>.</summary>
    public static bool IsResting => Clock.RealTime < restsUntil;

    /// <summary>No key does anything for a moment, arrows neither: see <see cref="Startle"/>.</summary>
    public static bool AreKeysResting => IsResting || Clock.RealTime < keysRestUntil;

    /// <summary>The latest press was one of a key.</summary>
    internal static bool IsByKeys { get; private set; }

    /// <summary>A press on what sleeps has gone on until that was awake, and counts now.</summary>
    public bool HasInsisted => held is not null && SleepHere(held) == 0;

    internal bool IsHeld => held is not null;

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
        (startledAt, keysRestUntil, askedKeys) = (Clock.RealTime, Clock.RealTime + SecondsToLook, asked);
        OfKeys.End();
        (OfKeys.isPressing, OfKeys.pressedAt) = (true, Clock.RealTime);
    }

    /// <summary>The key does now what it says.</summary>
    public static bool Hears(Key key) => !AreKeysResting || (!IsResting && Array.IndexOf(askedKeys, key) >= 0);

    /// <summary>The share of its sleep that is left, from 1 down to 0. What covers the screen doesn't show that all rest.</summary>
    public static float SleepOf(Button button)
    {
        var rest = IsResting ? (restsUntil - Clock.RealTime) / restSeconds
            : IsByKeys && askedKeys is [] ? Math.Clamp((keysRestUntil - Clock.RealTime) / SecondsToLook, 0, 1) : 0;
        return MathF.Max(button.PressedScale < 1 ? rest : 0, SleepUnderHands(button));
    }

    /// <summary>Something in there sleeps that a countdown must not take away. What only ends the game can wait for that.</summary>
    public static bool HoldsUp(SceneObject part) => (OfFinger.isPressing || OfKeys.isPressing)
        && part.GetAllInChildren<Button>().Exists(static button => SleepUnderHands(button) > 0 && Taken(button).Stake != Stake.Game);

    /// <summary>A press now is meant for it.</summary>
    public bool Counts(IClickHandler target) =>
        SleepHere(target) == 0 && (target == latest || !isPressing || Clock.RealTime - pressedAt >= SecondsOfDouble);

    /// <summary>Must be told of every press. One on what sleeps will count if it goes on until that is awake.</summary>
    /// <returns>Whether it counts.</returns>
    public bool Press(IClickHandler? target)
    {
        held = null;
        var counts = target is null || Counts(target);
        List<IClickHandler> awake = [.. PointerRouter.Pressable().Where(reaches)];
        if (target is not null)
        {
            awake.Add(target);
        }
        awake.RemoveAll(button => SleepHere(button) > 0);
        awake.ForEach(meant => Note(meant, Stake.None));
        (isPressing, pressedAt, latest, held) = (true, Clock.RealTime, target, target is null || awake.Contains(target) ? null : target);
        if (held is not null && Taken(held).Stake == Stake.Price)
        {
            Hint?.Invoke();
        }
        return counts;
    }

    /// <summary>Must be told of what a press is about to do. Nobody has meant it twice, and more of the same waits until that was seen.</summary>
    public void Enjoy(IClickHandler target)
    {
        held = null;
        Note(target, Stake.Sight);
    }

    public void LetGo() => held = null;

    /// <summary>Hand or keys have moved: the next press is a new one.</summary>
    public void End()
    {
        (isPressing, held, latest) = (false, null, null);
        there.Clear();
    }

    internal static void Reset()
    {
        (restsUntil, keysRestUntil, hurry, IsByKeys, Aim) = (0, 0, null, false, null);
        OfFinger.End();
        OfKeys.End();
    }

    /// <summary>Must be called once a step.</summary>
    internal static void Step()
    {
        IsByKeys = !Input.WasPointerPressed && (IsByKeys || Input.WasAnyPressed);
        if (Clock.RealTime < keysRestUntil && Input.WasAnyPressed)
        {
            keysRestUntil = MathF.Min(startledAt + MostSecondsOfPlay, MathF.Max(keysRestUntil, Clock.RealTime + SecondsOfCalm));
        }
        if (IsResting && (Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space)))
        {
            Hurry();
        }
    }

    /// <summary>Somebody has pressed while all rest.</summary>
    internal static void Hurry()
    {
        if (hurry is { } show)
        {
            hurry = null;
            if (restsUntil > Clock.RealTime + SecondsToLook)
            {
                Show();
            }
            show();
        }
    }

    /// <summary>It has gone, and is a new one when it comes back.</summary>
    internal static void Forget(IClickHandler target)
    {
        OfFinger.there.Remove(target);
        OfKeys.there.Remove(target);
    }

    private static float SleepUnderHands(Button button) => MathF.Max(OfFinger.SleepHere(button), OfKeys.SleepHere(button));

    private static (Stake Stake, string Purpose) Taken(IClickHandler target) => TakenBy?.Invoke(target) ?? default;

    private void Note(IClickHandler target, Stake wait)
    {
        // A purchase may be ticked off where the price was. The next one is still more of the same.
        if (Taken(target) is { Stake: not Stake.None } taken)
        {
            there[target] = (taken, Clock.RealTime, wait);
        }
    }

    /// <summary>The share of its sleep under this hand that is left.</summary>
    internal float SleepHere(IClickHandler target)
    {
        var isVeiled = IsVeiled?.Invoke() == true;
        if (!(isPressing || isVeiled) || !reaches(target) || Taken(target) is not { Stake: not Stake.None } taken)
        {
            return 0;
        }
        if (isVeiled || (target is Button button && !PointerRouter.IsInSight(button)))
        {
            there.Remove(target);
            return isVeiled && taken.Stake == Stake.Price ? 1 : 0;
        }
        if (!there.TryGetValue(target, out var known) || known.Taken != taken)
        {
            there[target] = known = (taken, Clock.RealTime, taken.Stake);
        }
        var (from, seconds) = known.Wait switch
        {
            Stake.None => (float.NegativeInfinity, 1),
            Stake.Sight => (known.Since, SecondsToSee),
            Stake.Game => (MathF.Max(known.Since, pressedAt), SecondsOfCalm),
            _ => (MathF.Max(known.Since, pressedAt), SecondsOfRest),
        };
        var stayed = target == held ? (Clock.RealTime - pressedAt) / SecondsToInsist : 0;
        return Math.Clamp((from + seconds - Clock.RealTime) / seconds, 0, MathF.Max(0, 1 - stayed));
    }
}
