namespace Tumbleway.Engine;

/// <summary>Starts, stops and resumes the routines and delayed calls of components.</summary>
public static class Scheduler
{
    private static readonly Roster<Routine> Running = new();
    private static readonly Dictionary<Type, string> MethodNames = [];

    public static int Count => Running.Count;

    extension(Component owner)
    {
        /// <summary>
        /// Runs the steps up to their first wait, and the rest as the waits end. The routine bears the name of its method.
        /// It ends when its object is deactivated, and on an inactive object it doesn't start.
        /// </summary>
        public Routine StartRoutine(IEnumerator<Wait> steps, string? name = null) =>
            Start(new Routine(owner, steps, name ?? MethodName(steps), isCall: false));

        /// <summary>Stops the routines of the same method first.</summary>
        public Routine RestartRoutine(IEnumerator<Wait> steps)
        {
            owner.StopRoutine(MethodName(steps));
            return owner.StartRoutine(steps);
        }

        /// <summary>Calls at once and then after each interval, until the object is deactivated. For what shows the time.</summary>
        public Routine RefreshEvery(float interval, Action refresh)
        {
            owner.StopRoutine(refresh.Method.Name);
            return owner.StartRoutine(Refreshes(refresh, interval), refresh.Method.Name);
        }

        public void StopRoutine(string name) => Stop(owner, name, calls: false);

        public void StopAllRoutines() => Stop(owner, null, calls: false);

        public bool IsRoutineRunning(string name) => Find(owner, name, calls: false) is not null;

        /// <summary>
        /// Calls after seconds of game time, even if the object is inactive by then. The call bears the method's name.
        /// </summary>
        public Routine CallAfter(float seconds, Action action) => owner.CallEvery(0, action, firstAfter: seconds);

        public Routine CallEvery(float interval, Action action, float firstAfter = 0) =>
            Start(new Routine(owner, Calls(action, firstAfter, interval), action.Method.Name, isCall: true));

        public void CancelCall(string name) => Stop(owner, name, calls: true);

        public void CancelAllCalls() => Stop(owner, null, calls: true);

        public bool IsCallPending(string name) => Find(owner, name, calls: true) is not null;
    }

    internal static void Resume()
    {
        foreach (var routine in Running)
        {
            routine.ResumeIfDue();
        }
    }

    internal static void StopAll(Component owner, bool callsToo)
    {
        owner.StopAllRoutines();
        if (callsToo)
        {
            owner.CancelAllCalls();
        }
    }

    internal static void Forget(Routine routine)
    {
        Running.Remove(routine);
        routine.Owner.OwnRoutines?.Remove(routine);
    }

    internal static Routine Start(Routine routine)
    {
        if (!routine.Owner.Exists || !(routine.IsCall || routine.Owner.Owner.IsActiveInWorld))
        {
            routine.Stop();
            return routine;
        }
        (routine.Owner.OwnRoutines ??= []).Add(routine);
        Running.Add(routine);
        routine.Advance();
        return routine;
    }

    // The compiler calls the class behind an iterator method "<Method>d__7".
    internal static string MethodName(object steps)
    {
        var type = steps.GetType();
        if (!MethodNames.TryGetValue(type, out var name))
        {
            MethodNames[type] = name = type.Name.Split(['<', '>'], StringSplitOptions.RemoveEmptyEntries)[0];
        }
        return name;
    }

    private static IEnumerator<Wait> Calls(Action action, float firstAfter, float interval)
    {
        yield return Wait.Seconds(firstAfter);
        action();
        while (interval > 0)
        {
            yield return Wait.Seconds(interval);
            action();
        }
    }

    private static IEnumerator<Wait> Refreshes(Action refresh, float interval)
    {
        while (true)
        {
            refresh();
            yield return Wait.Seconds(interval);
        }
    }

    private static void Stop(Component owner, string? name, bool calls)
    {
        while (Find(owner, name, calls) is { } routine)
        {
            routine.Stop();
        }
    }

    private static Routine? Find(Component owner, string? name, bool calls)
    {
        for (var i = 0; i < owner.OwnRoutines?.Count; i++)
        {
            var routine = owner.OwnRoutines[i];
            if (routine.IsCall == calls && (name is null || routine.Name == name))
            {
                return routine;
            }
        }
        return null;
    }
}
