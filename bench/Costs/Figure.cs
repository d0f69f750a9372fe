namespace Tumbleway.Bench;

/// <summary>Something that is measured, and the limit that the game promises to keep.</summary>
/// <param name="Noise">A change smaller than this means nothing.</param>
public sealed record Figure(string Name, double Noise, double? Limit = null, bool MoreIsBetter = false)
{
    /// <summary>Times differ by this share between two measurements of the same build.</summary>
    private const double Tolerance = 0.25;

    public static readonly Figure Step = new("step, 99th percentile (ms)", 0.1, 1.5);
    public static readonly Figure WorstStep = new("worst step, first uses included (ms)", 2, 8);
    public static readonly Figure Speed = new("headless speed (times real time)", 0, 100, MoreIsBetter: true);
    public static readonly Figure Allocation = new("allocation in ten warm minutes (bytes)", 0, 10 * 50 * 1024);
    public static readonly Figure FirstUses = new("allocation in the first hour, first uses included (KB)", 20);
    public static readonly Figure RichStep = new("step with all gear and in levels, 99th percentile (ms)", 0.1, 1.5);
    public static readonly Figure RichWorstStep = new("worst step there (ms)", 2, 8);
    public static readonly Figure RichMemory = new("memory after a tour through all screens, headless (MB)", 0, 400);
    public static readonly Figure CoinSteps = new("stepping 300 coins (ms)", 0.02, 0.2);
    public static readonly Figure CoinFrames = new("drawing 300 coins (ms)", 0.1, 1);
    public static readonly Figure Frame = new("frame without the driver, 99th percentile (ms)", 0.5);
    public static readonly Figure DrawCalls = new("most draw calls in a frame", 0, 200);
    public static readonly Figure Triangles = new("most triangles in a frame", 0);
    public static readonly Figure FrameRate = new("frames a second", 0, 30, MoreIsBetter: true);
    public static readonly Figure LowFrameRate = new("a minute at Low quality, frames a second", 0, 59.5, MoreIsBetter: true);
    public static readonly Figure LowFrames = new("a minute at Low quality, 99 of 100 frames within (ms)", 1, 20);
    public static readonly Figure LowEvenness = new("a minute at Low quality, 99 of 100 frames within (times the median)", 0.05, 1.3);
    public static readonly Figure LowWork = new("a minute at Low quality, processor time a frame, all threads (ms)", 4, 56);
    public static readonly Figure PortraitWork = new("a portrait picture at Low quality, processor time, all threads (ms)", 4);
    public static readonly Figure WideShare = new("a wide picture at Low quality, processor time (times the portrait one's)", 0.05, 1.25);
    public static readonly Figure Tables = new("reading all tables for the first time (ms)", 20, 150);
    public static readonly Figure SegmentReading = new("reading the largest segment (ms)", 0.1, 1);
    public static readonly Figure SegmentBuilding = new("reading and building the dearest piece (ms)", 1, 8);
    public static readonly Figure Start = new("start, beyond the loading bar's least time (s)", 0.3, 2);
    public static readonly Figure HeadlessMemory = new("memory, headless (MB)", 0, 400);
    public static readonly Figure WindowMemory = new("memory, in the window with sound (MB)", 0, 400);
    public static readonly Figure SilentWindowMemory = new("memory, in the window without a sound device (MB)", 0, 400);
    public static readonly Figure ContentSize = new("content (MB)", 0, 80);

    public static readonly FrameFigures[] AtEachQuality = [.. Enum.GetValues<QualityLevel>().Select(level => new FrameFigures(level))];

    public static readonly Figure[] All =
    [
        Step, WorstStep, Speed, Allocation, FirstUses, RichStep, RichWorstStep, RichMemory, CoinSteps, CoinFrames, Frame,
        DrawCalls, Triangles, FrameRate, LowFrameRate, LowFrames, LowEvenness, LowWork, PortraitWork, WideShare,
        .. AtEachQuality.SelectMany(figures => figures.All), Tables,
        SegmentReading, SegmentBuilding, Start, HeadlessMemory, WindowMemory, SilentWindowMemory, ContentSize,
    ];

    public bool Breaks(double value) => MoreIsBetter ? value < Limit : value > Limit;

    public bool IsWorse(double value, double before) =>
        (MoreIsBetter ? before - value : value - before) > Math.Max(Noise, before * Tolerance);
}
