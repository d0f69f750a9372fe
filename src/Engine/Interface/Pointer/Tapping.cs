namespace Tumbleway.Engine;

/// <summary>
/// Somebody presses again and again, with a finger at one place or with one key, and means what was there when it began. What has come there
/// since and has a <see cref="Stake"/> sleeps, and is pale, until hand or keys have moved or left it alone for a while. The next price of what has
/// just been bought wakes by itself, and soon. Whoever stays on what sleeps wakes it sooner.
/// </summary>
/// <param name="isThere">The next press would reach it.</param>
public sealed class Tapping(Func<IClickHandler, bool> isThere)
{
    /// <summary>Longer than the pause of a child who taps, watches what it brings, and taps on.</summary>
    public const float SecondsOfRest = 3.5f;

    /// <summary>In which one sees what one has bought, before the same button sells more of it.</summary>
    public const float SecondsToEnjoy = 2;

    /// <summary>In which one sees what has come.</summary>
    public const float SecondsToSee = 3;

    /// <summary>In which one sees where one has come to.</summary>
    public const float SecondsToArrive = 1.5f;

    /// <summary>Nobody who only taps stays on anything for so long.</summary>
    public const float SecondsToInsist = 0.8f;

    /// <summary>Who presses here and there with shorter pauses, and has for so long, doesn't look at what comes.</summary>
    private const float SecondsBetweenBlows = 0.35f;
    private const float SecondsOfHammering = 1.5f;

    private static float latestBlow;
    private static float hammersFrom;

    private readonly List<Stake> meant = [];

    /// <summary>What has come since. Nobody can have looked at it longer than it is there.</summary>
    private readonly List<Stake> newcomers = [];

    private bool isUnderWay;

    /// <summary>What was bought last. Its button has been in sight ever since, so the next price there was under the finger from the start.</summary>
    private Stake? had;

    private float hadAt;

    private float restsFrom;

    /// <summary>The finger or key went down on it while it slept, and is still there.</summary>
    private IClickHandler? held;

    private float heldFrom;

    /// <summary>A press on it hasn't counted, and <see cref="Hint"/> has told how one does.</summary>
    private Stake? hinted;

    public static Tapping ByFinger { get; } = new(PointerRouter.IsUnderFinger);

    /// <summary>An arrow aims anew, as a finger does by moving.</summary>
    public static Tapping ByKeys { get; } = new(static target => target == Aim);

    /// <summary>What Enter would press.</summary>
    public static Button? Aim { get; set; }

    /// <summary>Null for what may be pressed by mistake. The game sets it.</summary>
    public static Func<IClickHandler, Stake?>? StakeOf { get; set; }

    /// <summary>Something lies over everything and can be sent away by a tap anywhere. Nobody means a price behind it. The game sets it.</summary>
    public static Func<bool>? IsVeiled { get; set; }

    /// <summary>Somebody may want what sleeps and costs something. The game says how it wakes.</summary>
    public static Action? Hint { get; set; }

    /// <summary>As in a duel, where the next press goes to another button each time.</summary>
    public static bool IsHammering =>
        Clock.RealTime - latestBlow < SecondsBetweenBlows && latestBlow - hammersFrom > SecondsOfHammering;

    /// <summary>A press on what sleeps goes on.</summary>
    public bool IsHeld => held is not null;

    /// <summary>It has gone on until that was awake, and counts now.</summary>
    public bool HasInsisted => held is not null && !IsAsleep(held);

    /// <summary>The share of the rest after which everything there is meant.</summary>
    private float Rest => (Clock.RealTime - restsFrom) / SecondsOfRest;

    /// <summary>Whoever has come to another place meant nothing there, and may still tap on.</summary>
    public static void Arrive()
    {
        ByFinger.Forget();
        ByKeys.Forget();
    }

    /// <summary>Something in there sleeps. A countdown waits for it, as nobody must lose anything because a press didn't count.</summary>
    public static bool HoldsUp(SceneObject part) =>
        (ByFinger.isUnderWay || ByKeys.isUnderWay) && part.GetAllInChildren<Button>().Exists(static button => SleepOf(button) > 0);

    /// <summary>The share of its sleep that is left, from 1 down to 0.</summary>
    public static float SleepOf(IClickHandler target) => MathF.Max(ByFinger.DepthOf(target), ByKeys.DepthOf(target));

    /// <summary>A press now would be one that was meant for something else.</summary>
    public bool IsAsleep(IClickHandler target) => DepthOf(target) > 0;

    /// <summary>Must be told of every press.</summary>
    /// <returns>Whether it counts.</returns>
    public bool Press(IClickHandler? target)
    {
        var counts = target is null || !IsAsleep(target);
        if (!isUnderWay || Rest >= 1)
        {
            End();
            if (IsVeiled?.Invoke() != true)
            {
                PointerRouter.Pressable().FindAll(button => isThere(button) && StakeOf?.Invoke(button)?.WakesAt is null).ForEach(Mean);
            }
        }
        (isUnderWay, restsFrom) = (true, Clock.RealTime);
        if (counts && target is not null)
        {
            Mean(target);
        }
        return counts;
    }

    /// <summary>Must be told of a press that doesn't count. It will, if it goes on until the target is awake.</summary>
    public void Hold(IClickHandler target)
    {
        (held, heldFrom) = (target, Clock.RealTime);
        if (StakeOf?.Invoke(target) is { Which: not null } stake && stake != hinted)
        {
            hinted = stake;
            Hint?.Invoke();
        }
    }

    public void LetGo() => held = null;

    /// <summary>Must be told of what a press is about to do. Nobody has meant it twice.</summary>
    public void Enjoy(IClickHandler target)
    {
        (restsFrom, held) = (Clock.RealTime, null);
        if (StakeOf?.Invoke(target) is { Which: not null } stake)
        {
            meant.Remove(stake);
            (had, hadAt) = (stake, Clock.RealTime);
        }
    }

    /// <summary>Hand or keys have moved.</summary>
    public void End()
    {
        (isUnderWay, held) = (false, null);
        Forget();
    }

    /// <summary>Must be told of every press of a finger, wherever it goes.</summary>
    internal static void NoteBlow()
    {
        hammersFrom = Clock.RealTime - latestBlow is >= 0 and < SecondsBetweenBlows ? hammersFrom : Clock.RealTime;
        latestBlow = Clock.RealTime;
    }

    internal static void ForgetBlows() => latestBlow = hammersFrom = 0;

    /// <summary>Must be called once a step. Behind whatever has covered it a price is a new one.</summary>
    internal void Step()
    {
        if (had is { Which: { } button } && (IsVeiled?.Invoke() == true || !PointerRouter.IsInSight(button)))
        {
            (had, hinted) = (null, null);
        }
    }

    private float DepthOf(IClickHandler target)
    {
        if (IsVeiled?.Invoke() == true && isThere(target) && StakeOf?.Invoke(target) is { WakesAt: null })
        {
            return 1;
        }
        if (!(isUnderWay || IsHammering) || !isThere(target) || StakeOf?.Invoke(target) is not { } stake || meant.Contains(stake))
        {
            return 0;
        }
        if (!isUnderWay && stake.WakesAt is null)
        {
            // A finger that comes from elsewhere means this, unless it hammers and can't have seen it yet.
            return 0;
        }
        var awake = target == held ? MathF.Min(1, (Clock.RealTime - heldFrom) / SecondsToInsist) : 0;
        if (had is { } bought && (bought.Which, bought.Kind) == (stake.Which, stake.Kind))
        {
            return Math.Clamp((hadAt + SecondsToEnjoy - Clock.RealTime) / SecondsToEnjoy, 0, 1 - awake);
        }
        if (stake.WakesAt is { } time)
        {
            // After such a pause a press is a new one.
            return Rest >= 1 ? 0 : Math.Clamp((time - Clock.RealTime) / SecondsToSee, 0, 1 - awake);
        }
        if (!newcomers.Contains(stake))
        {
            newcomers.Add(stake);
            restsFrom = Clock.RealTime;
        }
        return MathF.Max(0, 1 - MathF.Max(Rest, awake));
    }

    private void Forget()
    {
        (had, hinted) = (null, null);
        meant.Clear();
        newcomers.Clear();
    }

    private void Mean(IClickHandler target)
    {
        if (StakeOf?.Invoke(target) is { } stake && !meant.Contains(stake))
        {
            meant.Add(stake);
        }
    }
}
