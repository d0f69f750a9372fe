namespace Tumbleway.Engine.Desktop;

/// <summary>Copies on the graphics card, made when first drawn and freed when they have not been drawn for a while.</summary>
internal sealed class GpuCache<TSource, TCopy>(Func<TSource, TCopy> make, float secondsKept = 10) : IDisposable
    where TSource : class
    where TCopy : IDisposable
{
    private readonly Dictionary<TSource, Entry> entries = new(ReferenceEqualityComparer.Instance);

    public int Count => entries.Count;

    public TCopy Get(TSource source)
    {
        if (!entries.TryGetValue(source, out var entry))
        {
            entries[source] = entry = new(make(source));
        }

        entry.LastStep = Clock.StepCount;
        return entry.Copy;
    }

    public void EndFrame()
    {
        foreach (var (source, entry) in entries)
        {
            // The count starts anew when the world is reset, so it can be the smaller one.
            if (Math.Abs(Clock.StepCount - entry.LastStep) > secondsKept * Clock.StepsPerSecond)
            {
                entry.Copy.Dispose();
                entries.Remove(source);
            }
        }
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values)
        {
            entry.Copy.Dispose();
        }

        entries.Clear();
    }

    private sealed record Entry(TCopy Copy)
    {
        public long LastStep { get; set; }
    }
}
