namespace Tumbleway.Game;

/// <summary>Reveals or hides what lies under a mask by growing its box along one axis.</summary>
public sealed class UIMaskHide : Element
{
    public Axis m_type;
    public float m_start;
    public float m_final;
    public float m_delay;
    public float m_duration;

    /// <summary>Opens whenever it is shown.</summary>
    public bool m_auto;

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
        if (m_auto)
        {
            init(isForward: true);
        }
    }

    protected override void Deactivated()
    {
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

    private void SetSize(float size)
    {
        if (m_type == Axis.Horizontal)
        {
            Layout.Width = MathF.Max(1, size);
        }
        else
        {
            Layout.Height = MathF.Max(1, size);
        }
    }
}
