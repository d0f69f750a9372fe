namespace Tumbleway.Engine.Desktop;

/// <summary>Copies on the graphics card, made when first drawn and freed when they have not been drawn for a while.</summary>
internal sealed class GpuCache<TSource, TCopy>(Func<TSource, TCopy> make) : IDisposable
    where TSource : class
    where TCopy : IDisposable
{
    public const int FramesKept = 600;
    private const int FramesBetweenSweeps = 60;

    private readonly Dictionary<TSource, Entry> entries = new(ReferenceEqualityComparer.Instance);
    private int frame;

    public int Count => entries.Count;

    public TCopy Get(TSource source)
    {
        if (!entries.TryGetValue(source, out var entry))
        {
            entries[source] = entry = new(make(source));
        }

        entry.LastFrame = frame;
        return entry.Copy;
    }

    public void EndFrame()
    {
        if (++frame % FramesBetweenSweeps != 0)
        {
            return;
        }

        foreach (var (source, entry) in entries)
        {
            if (frame - entry.LastFrame > FramesKept)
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
        public int LastFrame { get; set; }
    }
}
