using System.Diagnostics;

namespace Tumbleway.Game;

/// <summary>Keeps what a piece of work costs each time, in a fixed amount of memory however often it is done.</summary>
public sealed class CostMeter
{
    private const double BucketMs = 0.005;

    private readonly int[] buckets = new int[10_000];
    private double totalMs;

    public static long PeakMemoryMb => Process.GetCurrentProcess().PeakWorkingSet64 >> 20;

    public long Count { get; private set; }
    public double WorstMs { get; private set; }
    public long AllocatedBytes { get; private set; }
    public double MeanMs => Count == 0 ? 0 : totalMs / Count;
    public long AllocatedPer1000 => Count == 0 ? 0 : AllocatedBytes * 1000 / Count;

    /// <summary>Steps the world. The step counts only if it lies within a run: not in loading, menus or the way to them.</summary>
    public void StepWorld()
    {
        var wasRunning = Master.IsGameRun;
        var cost = CostOf(World.Step);
        if (wasRunning && Master.IsGameRun)
        {
            Note(cost);
        }
    }

    public void Measure(Action work) => Note(CostOf(work));

    /// <summary>The time that this share of all measurements stayed under.</summary>
    public double MsAt(double share)
    {
        var (bucket, counted) = (0, 0L);
        while (bucket < buckets.Length && counted < Count * share)
        {
            counted += buckets[bucket++];
        }
        return bucket * BucketMs;
    }

    private static (double Ms, long Bytes) CostOf(Action work)
    {
        var (allocatedBefore, start) = (GC.GetAllocatedBytesForCurrentThread(), ProcessorTime.Milliseconds);
        work();
        return (ProcessorTime.Milliseconds - start, GC.GetAllocatedBytesForCurrentThread() - allocatedBefore);
    }

    private void Note((double Ms, long Bytes) cost)
    {
        buckets[Math.Min((int)(cost.Ms / BucketMs), buckets.Length - 1)]++;
        WorstMs = Math.Max(WorstMs, cost.Ms);
        totalMs += cost.Ms;
        AllocatedBytes += cost.Bytes;
        Count++;
    }
}
