namespace Tumbleway.Engine;

/// <summary>The objects and components that wait to be destroyed at the end of a step.</summary>
internal static class Destruction
{
    private static readonly PriorityQueue<object, double> Waiting = new();

    public static void Schedule(object doomed, float delay) => Waiting.Enqueue(doomed, Clock.After(delay));

    public static void Run()
    {
        while (Waiting.TryPeek(out var doomed, out var due) && Clock.HasReached(due))
        {
            Waiting.Dequeue();
            (doomed as SceneObject)?.DestroyNow();
            (doomed as Component)?.RemoveNow();
        }
    }

    public static void Clear() => Waiting.Clear();
}
