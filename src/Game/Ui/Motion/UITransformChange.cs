namespace Tumbleway.Game;

/// <summary>Grows its box while it is held, and snaps back when it is let go.</summary>
public sealed class UITransformChange : Element, IPressHandler
{
    public Vector2 m_vec2SizeChange;
    public float m_speed = 1;

    private Vector2 m_vec2Size;
    private bool m_isPoint;

    public void PointerPressed(PointerEvent pointer) => m_isPoint = true;

    public void PointerReleased(PointerEvent pointer) => m_isPoint = false;

    protected override void Created() => m_vec2Size = Layout.Size;

    protected override void Deactivated() => m_isPoint = false;

    protected override void Step() =>
        Layout.Size = m_isPoint ? Vector2.Lerp(Layout.Size, m_vec2SizeChange, Maths.Clamp01(Clock.Delta * m_speed)) : m_vec2Size;
}
