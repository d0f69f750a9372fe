namespace Tumbleway.Bench;

/// <summary>How long the frames of a run take at one level of quality, and how much longer the slowest ones do.</summary>
public sealed record FrameFigures(QualityLevel Level)
{
    public Figure Median { get; } = new($"median frame, {Level} quality (ms)", 2);
    public Figure Spread { get; } = new($"99 frames of 100, {Level} quality (times the median)", 0.1);
    public Figure Worst { get; } = new($"worst frame, {Level} quality (ms)", 10);

    public IEnumerable<Figure> All => [Median, Spread, Worst];
}
