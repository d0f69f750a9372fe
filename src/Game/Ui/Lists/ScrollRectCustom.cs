namespace Tumbleway.Game;

/// <summary>A scroll view for unsteady fingers: a short drag still presses the button on which it began.</summary>
public sealed class ScrollRectCustom : ScrollView
{
    private const float ClickShareOfHeight = 0.1f;

    public float m_pointScreenMove => GameHelper.s_rect.Y * ClickShareOfHeight;

    public override void DragEnded(PointerEvent pointer)
    {
        base.DragEnded(pointer);
        if (pointer.Travel.Length() < m_pointScreenMove)
        {
            // The content has followed the pointer, so the button lies under its end or, at the list's ends, its start.
            (ButtonAt(pointer.Position) ?? ButtonAt(pointer.PressPosition))?.Press();
        }
    }

    private Button? ButtonAt(Vector2 point) =>
        Owner.GetAllInChildren<Button>().FindLast(button => button.Layout.CanvasBounds.Contains(point));
}
