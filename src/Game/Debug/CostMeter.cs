using System.Diagnostics;

namespace Tumbleway.Game;

/// <summary>Steps the world and keeps what the steps cost, in a fixed amount of memory however long it goes on.</summary>
public sealed class CostMeter
{
    private const double BucketMs = 0.005;

    private readonly int[] buckets = new int[4000];
    private long allocatedBytes;

    public long Steps { get; private set; }
    public double WorstStepMs { get; private set; }
    public long AllocatedPer1000Steps => Steps == 0 ? 0 : allocatedBytes * 1000 / Steps;

    public static long PeakMemoryMb => Process.GetCurrentProcess().PeakWorkingSet64 >> 20;

    public void Step()
    {
        var (allocatedBefore, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
        World.Step();
        var milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;

        allocatedBytes += GC.GetAllocatedBytesForCurrentThread() - allocatedBefore;
        buckets[Math.Min((int)(milliseconds / BucketMs), buckets.Length - 1)]++;
        WorstStepMs = Math.Max(WorstStepMs, milliseconds);
        Steps++;
    }

    /// <summary>The time that this share of all steps stayed under.</summary>
    public double StepMsAt(double share)
    {
        var (bucket, counted) = (0, 0L);
        while (bucket < buckets.Length && counted < Steps * share)
        {
            counted += buckets[bucket++];
        }
        return bucket * BucketMs;
    }
}
