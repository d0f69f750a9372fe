namespace Tumbleway.Bench;

/// <summary>Tells of each promise whether it is kept, and by which figure one sees it.</summary>
internal sealed class Verdict(TextWriter output)
{
    /// <summary>So far all are.</summary>
    public bool IsKept { get; private set; } = true;

    public void Tell(string promise, double figure, bool isKept, string format = "P0")
    {
        IsKept &= isKept;
        output.WriteLine($"{(isKept ? "kept  " : "BROKEN")} {promise}: {figure.ToString(format)}");
    }
}
