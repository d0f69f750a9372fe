namespace Tumbleway.Engine;

/// <summary>
/// A wide window opens its object like a book: what stands above the fold lies at the left of what stands below it, so that both can be
/// larger. For cards nearly as high as the canvas (see <see cref="CardLayer"/>), and for whole screens with a <see cref="ScreenLayer"/>.
/// </summary>
public sealed class Fold : Element
{
    /// <summary>What lies on a card keeps so much from its lower edge.</summary>
    private const float Foot = 40;

    /// <summary>What hangs less deep by so much than all else stays at the upper edge, as titles do.</summary>
    private const float Rim = 32;

    private (Vector2 Closed, Vector2? Opened, int Things) laid;

    /// <summary>Units below the upper edge.</summary>
    public float At { get; set; }

    /// <summary>So much below the upper edge is the title's.</summary>
    public float Head { get; set; } = 72;

    public bool IsOpen => Layout.Opened is not null;

    internal Vector2 LeastSize => new(2 * Layout.Width - Foot, MathF.Max(At + Foot, Layout.Height - At + Head));

    /// <param name="opened">The size to which it opens; null closes it.</param>
    internal void Lay(Vector2? opened)
    {
        var now = (Layout.Size, opened, Owner.Children.Count);
        if (laid != now)
        {
            laid = now;
            Layout.Opened = opened;
            foreach (var child in Owner.Children)
            {
                if (child.Get<LayoutRect>() is { } layout)
                {
                    layout.Page = opened is null ? null : PageOf(layout);
                }
            }
        }
    }

    /// <summary>
    /// Lets a thing lie as if nothing were open, and that so that the half with it is in the middle of its side. What hangs below the card
    /// steps out to its side, which leaves the middle to the way on.
    /// </summary>
    private Rect? PageOf(LayoutRect layout)
    {
        var (box, size) = (Layout.Rect, laid.Closed);
        var closed = Rect.Around(new(box.Centre.X, box.Max.Y - size.Y / 2), size);
        layout.Page = closed;
        var middle = layout.Owner.LocalPosition.AsVector2() + layout.Rect.Centre;
        var depth = closed.Max.Y - middle.Y;
        var aside = (box.Width - size.X) / 2;
        return depth > size.Y ? closed.Moved(new(MathF.Sign(middle.X - closed.Centre.X) * size.X / 2, size.Y - box.Height)) // below the card
            : depth <= Head - Rim || layout.HeightDelta is null ? layout.AnchorMin.X < layout.AnchorMax.X ? closed : null
            : depth < At ? closed.Moved(new(-aside, (At + Foot - box.Height) / 2))
            : closed.Moved(new(aside, At - Head - (box.Height - Head - (size.Y - At)) / 2));
    }
}
