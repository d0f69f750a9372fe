namespace Tumbleway.Engine;

/// <summary>
/// A routine that a run starts again and again: made once, it runs from the top each time without allocating.
/// Its method takes what differs between two starts from fields.
/// </summary>
public sealed class KeptRoutine
{
    private readonly IEnumerable<Wait> steps;
    private readonly Routine kept;
    private Routine current;

    public KeptRoutine(Component owner, IEnumerable<Wait> steps)
    {
        this.steps = steps;
        current = kept = new Routine(owner, steps.GetEnumerator(), Scheduler.MethodName(steps), isCall: false);
        kept.Stop();
        owner.OwnRoutines ??= new List<Routine>(capacity: 4);
    }

    public bool IsRunning => !current.IsDone;

    /// <summary>Like any routine it runs up to its first wait at once, and ends when its object is deactivated.</summary>
    public void Restart()
    {
        Stop();

        // Steps that start themselves anew are still on the stack, and can't be rewound.
        current = kept.IsAdvancing ? new Routine(kept.Owner, steps.GetEnumerator(), kept.Name, isCall: false) : kept.Rewind(steps);
        Scheduler.Start(current);
    }

    public void Stop() => current.Stop();
}
