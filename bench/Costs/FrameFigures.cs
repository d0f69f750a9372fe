namespace Tumbleway.Bench;

/// <summary>How long the frames of a run take at one level of quality, and how evenly they come.</summary>
public sealed record FrameFigures(QualityLevel Level)
{
    /// <summary>Only the low level is meant for machines without a graphics card, on which these are measured.</summary>
    private const double EvenEnough = 1.3;

    public Figure Median { get; } = new($"median frame, {Level} quality (ms)", 2);
    public Figure Spread { get; } = new(
        $"99 frames of 100, {Level} quality (times the median)", 0.1, Level == QualityLevel.Low ? EvenEnough : null);
    public Figure Worst { get; } = new($"worst frame, {Level} quality (ms)", 10);

    public IEnumerable<Figure> All => [Median, Spread, Worst];
}
