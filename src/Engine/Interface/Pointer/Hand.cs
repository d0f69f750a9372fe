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
    private readonly Dictionary<IClickHandler, ((Stake Stake, string) Taken, float Since, Stake Wait)> there = [];

    private bool isPressing;
    private float pressedAt;

    /// <summary>The latest press that came soon after another one.</summary>
    private float hammeredAt;

    private IClickHandler? latest;

    /// <summary>It went down on it while that slept, and is still there.</summary>
    private IClickHandler? held;

    /// <summary>See <see cref="Expect"/>.</summary>
    private IClickHandler? expected;

    /// <summary>A press on what sleeps has gone on until that was awake, and counts now.</summary>
    public bool HasInsisted => held is not null && SleepOf(held) == 0;

    internal bool IsHeld => held is not null;

    /// <summary>It has just pressed.</summary>
    internal bool IsBusy => isPressing && Clock.RealTime - pressedAt < Readiness.SecondsToLook;

    /// <summary>It has just pressed, but no button.</summary>
    internal bool IsMissing => isPressing && latest is not Button && Clock.RealTime - pressedAt < Readiness.SecondsToSee;

    internal List<Button> Sleepers => there.Count == 0 ? Nothing : there.Keys.OfType<Button>().ToList().FindAll(button => SleepOf(button) > 0);

    /// <summary>A press now is meant for it.</summary>
    public bool Counts(IClickHandler target) =>
        SleepOf(target) == 0 && (target == latest || !isPressing || Clock.RealTime - pressedAt >= Readiness.SecondsOfDouble);

    /// <summary>Must be told of every press. One on what sleeps will count if it goes on until that is awake.</summary>
    /// <returns>Whether it counts.</returns>
    public bool Press(IClickHandler? target)
    {
        var counts = target is null || Counts(target);
        List<IClickHandler> awake = [.. PointerRouter.Pressable().Where(reaches)];
        if (target is not null)
        {
            awake.Add(target);
        }
        awake.RemoveAll(button => SleepOf(button) > 0);
        awake.ForEach(meant => Note(meant, Stake.None));
        NoteBusy();
        (latest, held) = (target, target is null || awake.Contains(target) ? null : target);
        if (held is not null && MustRestFor(held))
        {
            Readiness.Hint?.Invoke();
        }
        return counts;
    }

    /// <summary>Must be told of what a press is about to do. Nobody has meant it twice, and more of the same waits until that was seen.</summary>
    public void Enjoy(IClickHandler target)
    {
        (held, expected) = (null, null);
        Readiness.Calm();
        Note(target, Stake.Sight);
    }

    /// <summary>It has asked for it before, and is back with what that lacked: seen is enough.</summary>
    public void Expect(IClickHandler target) => expected = target;

    public void LetGo() => held = null;

    /// <summary>It has moved: the next press is a new one.</summary>
    public void End()
    {
        (isPressing, held, latest, expected, hammeredAt) = (false, null, null, null, float.NegativeInfinity);
        there.Clear();
    }

    /// <summary>It presses, though not on anything.</summary>
    internal void NoteBusy()
    {
        hammeredAt = isPressing && Clock.RealTime - pressedAt < Readiness.SecondsOfCalm ? Clock.RealTime : hammeredAt;
        (isPressing, pressedAt) = (true, Clock.RealTime);
    }

    /// <summary>It was busy with something else until now.</summary>
    internal void Interrupt()
    {
        End();
        NoteBusy();
    }

    /// <summary>Whoever is still busy hasn't seen yet what has come.</summary>
    internal void Overlook() => there.Clear();

    internal void Forget(IClickHandler target) => there.Remove(target);

    /// <summary>It sleeps for as long as hands are busy, and tells how it wakes.</summary>
    internal static bool MustRestFor(IClickHandler target) => Readiness.Taken(target).Stake >= Stake.Game;

    /// <summary>The share of its sleep under this hand that is left.</summary>
    internal float SleepOf(IClickHandler target)
    {
        if (!reaches(target) || Readiness.Taken(target) is not { Stake: not Stake.None } taken)
        {
            return 0;
        }
        if (Readiness.IsVeiled?.Invoke() == true)
        {
            there.Remove(target);
            return isPressing || taken.Stake >= Stake.Offer ? 1 : 0;
        }
        if (!isPressing || (target is Button button && !PointerRouter.IsInSight(button)))
        {
            there.Remove(target);
            return 0;
        }
        if (!there.TryGetValue(target, out var known) || known.Taken != taken)
        {
            there[target] = known = (taken, Clock.RealTime, target == expected ? Stake.Sight : taken.Stake);
        }
        var (from, seconds) = known.Wait switch
        {
            Stake.None => (float.NegativeInfinity, 1),
            Stake.Offer => (MathF.Max(known.Since, hammeredAt), Readiness.SecondsOfRest),
            Stake.Sight when taken.Stake == Stake.Sight => (MathF.Min(known.Since, LookedAt(known.Since) - Readiness.SecondsToSee), Readiness.SecondsToSee),
            Stake.Sight => (known.Since, Readiness.SecondsToSee),
            Stake.Game => (MathF.Max(known.Since, pressedAt), Readiness.SecondsOfCalm),
            _ => (MathF.Max(known.Since, pressedAt), Readiness.SecondsOfRest),
        };
        var stayed = target == held ? (Clock.RealTime - pressedAt) / Readiness.SecondsToInsist : 0;
        return Math.Clamp((from + seconds - Clock.RealTime) / seconds, 0, MathF.Max(0, 1 - stayed));
    }

    /// <summary>When who doesn't press on has seen what came then.</summary>
    private float LookedAt(float since) => MathF.Max(since + Readiness.SecondsToLook, pressedAt + Readiness.SecondsBetweenLooks);

    private void Note(IClickHandler target, Stake wait)
    {
        // A purchase may be ticked off where the price was. The next one is still more of the same.
        if (Readiness.Taken(target) is { Stake: not Stake.None } taken)
        {
            there[target] = (taken, Clock.RealTime, wait);
        }
    }
}
