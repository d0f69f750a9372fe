namespace Tumbleway.Engine;

/// <summary>Slides into place while it fades in. Rows of a list follow one another when they are staggered.</summary>
public sealed class RiseIn() : Entrance(seconds: 0.22f)
{
    private const int MostStaggered = 6;

    public Vector2 From { get; set; } = new(0, -24);

    /// <summary>Seconds of further delay for each sibling before it.</summary>
    public float Stagger { get; set; }

    protected override float StartDelay => Delay + Stagger * Math.Min(Owner.SiblingIndex, MostStaggered);

    protected override Flourish At(float progress)
    {
        var eased = Ease.OutCubic.At(progress);
        return new(From * (1 - eased), Alpha: eased);
    }
}
