namespace Tumbleway.Game;

public enum ScrollPosMode
{
    /// <summary>At the nearer edge of the window.</summary>
    ShowOnScreen,
    ShowOnScreenMiddle,
}

/// <summary>Moves a scroll view at once so that a child of its content shows.</summary>
public sealed class ScrollToElement : Component
{
    public ScrollView scrollRect = null!;
    public ScrollPosMode podMode;

    /// <summary>Scrolls even to a child that shows already.</summary>
    public bool isScrollInView;

    public int willIndex;

    public int preIndex { get; private set; }

    private LayoutRect content => scrollRect.Content!;
    private Rect Window => LayoutRect.BoxOf(content.Owner.Parent);

    public void ScrollToIndex() => ScrollToIndex(willIndex);

    public void ScrollToIndex(int index)
    {
        if (index < 0 || index >= content.Owner.Children.Count)
        {
            Log.Error("Index out of range!");
            return;
        }

        content.Owner.Get<LineUp>()?.Arrange();
        var target = content.Owner.Children[index];
        var isFront = true;
        if (!isScrollInView && IsRectVisible(target, out isFront))
        {
            return;
        }

        // The point of the child that comes to lie on the same point of the window.
        var point = podMode == ScrollPosMode.ShowOnScreenMiddle ? Anchor.Centre : isFront ? Anchor.TopLeft : Anchor.BottomRight;
        var way = BoxInWindow(target).At(point.Share()) - Window.At(point.Share());
        preIndex = index;
        scrollRect.JumpTo(scrollRect.Offset + way with { Y = -way.Y });
    }

    /// <param name="isFront">Whether what sticks out does so at the left or the top.</param>
    public bool IsRectVisible(SceneObject target, out bool isFront)
    {
        var (box, window) = (BoxInWindow(target), Window);
        isFront = scrollRect.Horizontal ? box.Min.X < window.Min.X : box.Max.Y > window.Max.Y;
        return !isFront && (scrollRect.Horizontal ? box.Max.X <= window.Max.X : box.Min.Y >= window.Min.Y);
    }

    private Rect BoxInWindow(SceneObject child)
    {
        var (box, offset) = (child.Layout().Rect, (content.Owner.LocalPosition + child.LocalPosition).XY);
        return new Rect(box.Min + offset, box.Max + offset);
    }
}
