namespace Tumbleway.Engine;

/// <summary>A handle that covers a share of its track: the seen part of a list, or the time that is left.</summary>
public sealed class ScrollBar : Element
{
    public LayoutRect? Handle { get; set; }

    public bool Vertical { get; set; }

    /// <summary>The handle's share of the track.</summary>
    [Authored]
    public float Size { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    /// <summary>0 at the left or bottom, 1 at the other end.</summary>
    [Authored]
    public float Value { get; set => field = Math.Clamp(value, 0, 1); }

    protected internal override void LateStep()
    {
        if (Handle is null)
        {
            return;
        }
        var start = Value * (1 - Size);
        Handle.AnchorMin = Vertical ? new Vector2(0, start) : new Vector2(start, 0);
        Handle.AnchorMax = Vertical ? new Vector2(1, start + Size) : new Vector2(start + Size, 1);
        Handle.SizeDelta = Vector2.Zero;
    }
}
