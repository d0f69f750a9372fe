namespace Tumbleway.Engine;

/// <summary>What a routine waits for before it goes on: <c>yield return Wait.Seconds(2);</c></summary>
public readonly struct Wait
{
    private Wait(WaitKind kind, double due = 0, object? subject = null)
    {
        Kind = kind;
        Due = due;
        Subject = subject;
    }

    internal enum WaitKind
    {
        Step,
        Time,
        RealTime,
        Condition,
        Task,
        Nested,
    }

    public static Wait Step => default;

    internal WaitKind Kind { get; }
    internal object? Subject { get; }
    private double Due { get; }

    internal bool IsOver => Kind switch
    {
        WaitKind.Time => Clock.HasReached(Due),
        WaitKind.RealTime => Clock.StepCount >= Due,
        WaitKind.Condition => Clock.StepCount >= Due || ((Func<bool>)Subject!)(),
        WaitKind.Task => ((IAwaited)Subject!).IsDone,
        _ => true,
    };

    /// <summary>Seconds of game time, counted from this call; at least one step.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.Time, Clock.After(seconds));

    /// <summary>Seconds that the time scale doesn't touch.</summary>
    public static Wait RealSeconds(float seconds) => new(WaitKind.RealTime, StepAfter(seconds));

    /// <summary>
    /// Until the condition holds or <paramref name="limit"/> real seconds have passed; no wait if it holds already.
    /// </summary>
    public static Wait Until(Func<bool> condition, float limit = float.PositiveInfinity) =>
        new(WaitKind.Condition, StepAfter(limit), condition);

    /// <summary>Until another routine or a load has ended; no wait if it has.</summary>
    public static Wait For(IAwaited task) => new(WaitKind.Task, subject: task);

    /// <summary>Runs the steps as a part of this routine.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(WaitKind.Nested, subject: steps);

    private static double StepAfter(float seconds) => Clock.StepCount + Math.Round(seconds * Clock.StepsPerSecond);
}
