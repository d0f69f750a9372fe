using static Tumbleway.Engine.Wait;

namespace Tumbleway.Engine;

/// <summary>A running sequence that waits, or a delayed call, and the handle by which it is stopped.</summary>
public sealed class Routine : IAwaited
{
    private IEnumerator<Wait> steps;
    private Stack<IEnumerator<Wait>>? callers;
    private Wait wait;
    private long pausedInStep;

    internal Routine(Component owner, IEnumerator<Wait> steps, string name, bool isCall)
    {
        this.steps = steps;
        Owner = owner;
        Name = name;
        IsCall = isCall;
    }

    public string Name { get; }
    public bool IsDone { get; private set; }

    internal Component Owner { get; }

    /// <summary>Delayed calls outlast their object's deactivation; routines don't.</summary>
    internal bool IsCall { get; }

    internal bool IsAdvancing { get; private set; }

    public void Stop()
    {
        IsDone = true;
        Scheduler.Forget(this);
    }

    /// <summary>An iterator method's object hands itself out again once it was disposed, so this makes no new one.</summary>
    internal Routine Rewind(IEnumerable<Wait> source)
    {
        while (callers is { Count: > 0 })
        {
            steps = callers.Pop();
        }
        steps.Dispose();
        (steps, wait, IsDone) = (source.GetEnumerator(), Wait.Step, false);
        return this;
    }

    internal void ResumeIfDue()
    {
        if (pausedInStep < Clock.StepCount)
        {
            Advance();
        }
    }

    internal void Advance()
    {
        IsAdvancing = true;
        try
        {
            if (wait.IsOver)
            {
                RunToNextWait();
            }
        }
        catch (Exception failure)
        {
            Owner.ReportFailure(failure);
            Stop();
        }
        IsAdvancing = false;
    }

    private void RunToNextWait()
    {
        while (!IsDone)
        {
            if (!steps.MoveNext())
            {
                ReturnToCaller();
                continue;
            }

            wait = steps.Current;
            pausedInStep = Clock.StepCount;
            if (wait.Kind == WaitKind.Nested)
            {
                (callers ??= []).Push(steps);
                steps = (IEnumerator<Wait>)wait.Subject!;
            }
            else if (wait.Kind is not (WaitKind.Condition or WaitKind.Task) || !wait.IsOver)
            {
                return;
            }
        }
    }

    private void ReturnToCaller()
    {
        if (callers is { Count: > 0 })
        {
            steps = callers.Pop();
        }
        else
        {
            Stop();
        }
    }
}
