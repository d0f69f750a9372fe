namespace Tumbleway.Game;

/// <summary>
/// Reveals or hides what lies under a mask by growing its box along one axis. On a <see cref="WideLayer"/> it opens as much farther as that is wider.
/// </summary>
public sealed class UIMaskHide : Element
{
    public Axis m_type;
    public float m_start;
    public float m_final;
    public float m_delay;
    public float m_duration;

    /// <summary>Opens whenever it is shown.</summary>
    public bool m_auto;

    private float shown;

    public enum Axis
    {
        Horizontal,
        Vertical,
    }

    public Motion init(bool isForward)
    {
        var (from, to) = isForward ? (m_start, m_final) : (m_final, m_start);
        StopAt(from);
        return Tweens.Value(from, to, m_duration, SetSize).After(isForward ? m_delay : 0).Named(this);
    }

    public void initStart() => StopAt(m_start);

    public void initFinal() => StopAt(m_final);

    protected override void Activated()
    {
        Device.SightChanged += Refit;
        if (m_auto)
        {
            init(isForward: true);
        }
    }

    protected override void Deactivated()
    {
        Device.SightChanged -= Refit;
        if (m_auto)
        {
            initStart();
        }
    }

    private void StopAt(float size)
    {
        Tweens.Kill(this);
        SetSize(size);
    }

    private void Refit() => SetSize(shown);

    private void SetSize(float size)
    {
        shown = size;
        if (m_type == Axis.Horizontal)
        {
            var widening = Owner.Parent?.Get<WideLayer>() is null ? 1 : Canvas.WideArea.Size.X / Canvas.Width;
            Layout.Width = MathF.Max(1, size * widening);
        }
        else
        {
            Layout.Height = MathF.Max(1, size);
        }
    }
}
