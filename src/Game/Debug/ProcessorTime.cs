using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tumbleway.Game;

/// <summary>
/// How long the calling thread has worked, which other programs don't lengthen. Where the system can't tell that finely, the
/// clock on the wall stands in.
/// </summary>
public static class ProcessorTime
{
    private const int LinuxThreadClock = 3;

    public static double Milliseconds => OperatingSystem.IsLinux() && ReadClock(LinuxThreadClock, out var time) == 0
        ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
        : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int ReadClock(int clock, out Reading time);

    private readonly record struct Reading(nint Seconds, nint Nanoseconds);
}
