namespace Tumbleway.Bench;

/// <summary>Tells of each promise whether it is kept.</summary>
internal sealed class Verdict(TextWriter output)
{
    /// <summary>So far none is broken.</summary>
    public bool IsKept { get; private set; } = true;

    /// <param name="promise">With the figure by which one sees it.</param>
    /// <param name="isNear">A near miss is told, and forgiven.</param>
    public void Tell(string promise, bool isKept, bool isNear = false)
    {
        IsKept &= isKept || isNear;
        output.WriteLine($"{(isKept ? "kept  " : isNear ? "nearly" : "BROKEN")}  {promise}");
    }
}
