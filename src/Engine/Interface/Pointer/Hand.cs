namespace Tumbleway.Engine;

/// <summary>
/// A finger, or the keys. Whoever presses on with it means what was awake under it. What has come there since, and has a <see cref="Stake"/>,
/// sleeps until it was seen or the hand has rested. Whoever stays on it means it, too.
/// </summary>
/// <param name="reaches">The next press could be on it.</param>
public sealed class Hand(Func<IClickHandler, bool> reaches)
{
    private static readonly List<Button> Nothing = [];

    /// <summary>What lies there and takes something: what that is, since when, and what is still to be waited for.</summary>
    private readonly Dictionary<IClickHandler, ((Stake Stake, string?) Taken, float Since, Stake Wait)> there = [];

    /// <summary>Endlessly long ago for one that has moved since.</summary>
    private float pressedAt = float.NegativeInfinity;

    /// <summary>Between its last two presses. Who taps so calmly goes on so.</summary>
    private float pause;

    private bool isDouble;
    private IClickHandler? latest;

    /// <summary>It went down on it while that slept, and is still there.</summary>
    private IClickHandler? held;

    /// <summary>A press on what sleeps has gone on until that was awake, and counts now.</summary>
    public bool HasInsisted => held is not null && SleepOf(held) == 0;

    /// <summary>It still steers or strikes at what has been interrupted.</summary>
    public bool IsPlaying => Clock.RealTime < Readiness.InterruptedUntil && IsBusy;

    /// <summary>It has just pressed a second time, but no third, without seeing what the first does.</summary>
    public bool HasDoubled => isDouble && Clock.RealTime - pressedAt < Readiness.SecondsOfDouble;

    /// <summary>Was asked for before. Whoever still sends away what has made it possible only has to see that it is.</summary>
    public IClickHandler? Expected { get; set; }

    /// <summary>Slept when it was pressed last, and somebody may want it.</summary>
    public IClickHandler? Wished { get; private set; }

    internal bool IsPressing => pressedAt > float.NegativeInfinity;

    /// <summary>It has just pressed.</summary>
    internal bool IsBusy => Clock.RealTime - pressedAt < Readiness.SecondsToLook;

    /// <summary>It has just pressed, but no button.</summary>
    internal bool IsMissing => IsBusy && latest is not Button;

    internal List<Button> Sleepers => there.Count == 0 ? Nothing : there.Keys.OfType<Button>().ToList().FindAll(button => SleepOf(button) > 0);

    /// <summary>A press now is meant for it.</summary>
    public bool Counts(IClickHandler target) =>
        SleepOf(target) == 0 && (target == latest || Clock.RealTime - pressedAt >= Readiness.SecondsOfDouble);

    /// <summary>Must be told of every press. One on what sleeps will count if it goes on until that is awake.</summary>
    /// <returns>Whether it counts.</returns>
    public bool Press(IClickHandler? target)
    {
        var counts = target is null || Counts(target);
        var sleeper = target is null || SleepOf(target) == 0 ? null : target;
        var near = PointerRouter.Pressable().Append(target).OfType<IClickHandler>();
        near.Where(thing => reaches(thing) && SleepOf(thing) == 0).ToList().ForEach(meant => Note(meant, Stake.None));
        (latest, held, Wished, pause) = (target, sleeper, sleeper, Clock.RealTime - pressedAt);
        isDouble = !isDouble && pause < Readiness.SecondsOfDouble;
        NoteBusy();
        return counts;
    }

    /// <summary>Must be told of what a press is about to do. Nobody has meant it twice, and more of the same waits until that was seen.</summary>
    public void Enjoy(IClickHandler target)
    {
        (Readiness.InterruptedUntil, Wished) = (0, null);
        Note(target, Stake.Sight);
    }

    public void LetGo() => held = null;

    /// <summary>It goes elsewhere, and aims anew, unless it still plays.</summary>
    public void Move()
    {
        if (!IsPlaying)
        {
            End();
        }
    }

    /// <summary>The next press is a new one.</summary>
    public void End()
    {
        (pressedAt, latest, held) = (float.NegativeInfinity, null, null);
        there.Clear();
    }

    /// <summary>It presses, though not on anything.</summary>
    internal void NoteBusy() => pressedAt = Clock.RealTime;

    internal void Forget(IClickHandler target) => there.Remove(target);

    /// <summary>The share of its sleep under this hand that is left.</summary>
    internal float SleepOf(IClickHandler target)
    {
        if (!reaches(target) || Readiness.Taken(target) is not { Stake: not Stake.None } taken)
        {
            return 0;
        }
        var isVeiled = Readiness.IsVeiled?.Invoke() == true;
        if (isVeiled || !IsPressing || (target is Button button && !PointerRouter.IsInSight(button)))
        {
            there.Remove(target);
            return isVeiled && (IsPressing || taken.Stake >= Stake.Offer) ? 1 : 0;
        }
        if (!there.TryGetValue(target, out var known) || known.Taken != taken)
        {
            there[target] = known = (taken, Clock.RealTime, target == Expected ? Stake.Sight : taken.Stake);
        }
        var busy = MathF.Max(known.Since, pressedAt);
        var looked = MathF.Max(known.Since + Readiness.SecondsToLook, pressedAt + Readiness.SecondsBetweenLooks);
        var (from, seconds) = known.Wait switch
        {
            Stake.None => (float.NegativeInfinity, 1),
            Stake.Game => (busy, Readiness.SecondsOfCalm),
            Stake.Price => (busy, Readiness.SecondsOfRestAfter(pause)),
            Stake.Offer => (MathF.Max(known.Since, busy + Readiness.SecondsOfCalm - Readiness.SecondsOfRest), Readiness.SecondsOfRest),
            _ when taken.Stake == Stake.Sight => (MathF.Min(known.Since, looked - Readiness.SecondsToSee), Readiness.SecondsToSee),
            _ => (known.Since, Readiness.SecondsToSee),
        };
        var stayed = target == held ? (Clock.RealTime - pressedAt) / Readiness.SecondsToInsist : 0;
        return Math.Clamp((from + seconds - Clock.RealTime) / seconds, 0, MathF.Max(0, 1 - stayed));
    }

    private void Note(IClickHandler target, Stake wait)
    {
        // A purchase may be ticked off where the price was. The next one is still more of the same.
        if (Readiness.Taken(target) is { Stake: not Stake.None } taken)
        {
            there[target] = (taken, Clock.RealTime, wait);
        }
    }
}
