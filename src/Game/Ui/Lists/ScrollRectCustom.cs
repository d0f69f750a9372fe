namespace Tumbleway.Game;

/// <summary>A scroll view for unsteady fingers: a short drag still presses the button on which it began.</summary>
public sealed class ScrollRectCustom : ScrollView
{
    private const float ClickShareOfHeight = 0.1f;

    private Button? pressed;

    public float m_pointScreenMove => GameHelper.s_rect.Y * ClickShareOfHeight;

    public override void DragBegan(PointerEvent pointer)
    {
        base.DragBegan(pointer);
        pressed = HitTest.HandlerOf<Button>(HitTest.At(pointer.PressPosition));
    }

    public override void DragEnded(PointerEvent pointer)
    {
        base.DragEnded(pointer);
        if (pointer.Travel.Length() < m_pointScreenMove)
        {
            pressed?.Press();
        }
    }
}
