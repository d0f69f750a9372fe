namespace Tumbleway.Engine.Tests;

public class RoutineTests : EngineTest
{
    private readonly Diary owner;
    private readonly List<long> steps = [];

    public RoutineTests() => owner = new SceneObject().Add<Diary>();

    [Fact]
    public void EachWaitTakesItsTime()
    {
        owner.StartRoutine(Waits());
        Step(200);
        Assert.Equal([0, 1, 31, 91, 101, 161], steps);

        IEnumerator<Wait> Waits()
        {
            foreach (var wait in new Func<Wait>[]
            {
                () => Wait.Step,
                () => Wait.Seconds(0.5f),
                () => Wait.For(Second()),
                () => Wait.Until(() => Clock.StepCount > 100),
                () => Wait.Until(() => false, limit: 1),
            })
            {
                Mark();
                yield return wait();
            }
            Mark();
        }
    }

    [Fact]
    public void TheTimeScaleStretchesSecondsButNotSteps()
    {
        Clock.Scale = 0.5f;
        owner.CallAfter(1, Mark);
        Step(200);
        Assert.Equal([120], steps);
    }

    [Fact]
    public void RoutinesEndWithTheObjectButNotTheComponentWhileCallsOutlastBoth()
    {
        var routine = owner.StartRoutine(Second());
        owner.CallEvery(1, Mark, firstAfter: 1);
        owner.IsOn = false;
        Assert.True(owner.IsRoutineRunning(nameof(Second)));

        owner.Owner.Active = false;
        Assert.True(routine.IsDone);
        Run(2.5f);
        owner.CancelCall(nameof(Mark));
        Run(2);
        Assert.Equal([60, 120], steps);
    }

    [Fact]
    public void AKeptRoutineRunsFromTheTopEachTimeWithoutAllocating()
    {
        var routine = new KeptRoutine(owner, MarkTwice());
        Assert.False(routine.IsRunning);
        routine.Restart();
        Step(30);
        routine.Restart();
        Step(100);
        Assert.Equal([0, 30, 90], steps);
        Assert.False(routine.IsRunning);

        var before = GC.GetAllocatedBytesForCurrentThread();
        routine.Restart();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        owner.Owner.Active = false;
        Assert.False(routine.IsRunning);

        IEnumerable<Wait> MarkTwice()
        {
            Mark();
            yield return Wait.Seconds(1);
            Mark();
        }
    }

    [Fact]
    public void AKeptRoutineThatRestartsItselfRunsOnlyOnce()
    {
        KeptRoutine routine = null!;
        routine = new KeptRoutine(owner, BeginAgain());
        routine.Restart();
        Step(400);
        Assert.Equal([0, 60, 120, 240], steps);

        IEnumerable<Wait> BeginAgain()
        {
            Mark();
            yield return Wait.Seconds(1);
            if (steps.Count < 3)
            {
                routine.Restart();
            }
            yield return Wait.Seconds(1);
            Mark();
        }
    }

    private static IEnumerator<Wait> Second()
    {
        yield return Wait.Seconds(1);
    }

    private void Mark() => steps.Add(Clock.StepCount);
}
