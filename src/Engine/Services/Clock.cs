namespace Tumbleway.Engine;

/// <summary>Game time, which only steps advance, and the calendar.</summary>
public static class Clock
{
    public const int StepsPerSecond = 60;
    public const float StepLength = 1f / StepsPerSecond;

    /// <summary>Keeps rounding from making a wait of whole steps one step longer.</summary>
    private const double Tolerance = 1e-4;

    /// <summary>Changes the time that a step sees, never the number of steps.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>While nobody plays: the window makes up for the time of a stalled frame, so that a wait is no longer for it.</summary>
    public static bool CatchesUp { get; set; }

    /// <summary>Seconds of game time in this step.</summary>
    public static float Delta { get; private set; } = StepLength;

    public static long StepCount { get; private set; }

    /// <summary>The pictures that the window has drawn; on a slow machine fewer than the steps.</summary>
    public static long FrameCount { get; set; }

    /// <summary>Seconds of game time since the start.</summary>
    public static float Time => (float)PreciseTime;

    public static double PreciseTime { get; private set; }

    /// <summary>Seconds since the start, whatever the scale.</summary>
    public static float RealTime => (float)((double)StepCount / StepsPerSecond);

    /// <summary>Where the local date and time come from.</summary>
    public static Func<DateTime> Calendar { get; set; } = () => DateTime.Now;

    public static DateTime Now => Calendar();

    /// <summary>The local date. A day ends at midnight.</summary>
    public static DateOnly Today => DateOnly.FromDateTime(Now);

    /// <summary>The game time in so many seconds; now, if they are negative or no number.</summary>
    internal static double After(float seconds) => PreciseTime + (seconds > 0 ? seconds : 0);

    internal static bool HasReached(double time) => PreciseTime + Tolerance >= time;

    internal static void Advance()
    {
        StepCount++;
        Delta = StepLength * Scale;
        PreciseTime += (double)Scale / StepsPerSecond;
    }

    internal static void Reset() => (Scale, Delta, StepCount, PreciseTime, CatchesUp) = (1, StepLength, 0, 0, false);
}
