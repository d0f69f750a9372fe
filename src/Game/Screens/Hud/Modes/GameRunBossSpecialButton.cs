namespace Tumbleway.Game;

/// <summary>A button that has to be tapped in time. Only its first answer counts.</summary>
public sealed class GameRunBossSpecialButton : Component
{
    public Slider m_sliderTime = null!;

    /// <summary>Seconds to tap it.</summary>
    public float m_time = 1.5f;

    /// <summary>What a tap deals.</summary>
    public int m_hurt = 50;

    private Action<bool, int>? m_callback;
    private float m_timeSelf;

    public void SetActive(bool isActive) => Owner.Active = isActive;

    public void init(Action<bool, int> callback)
    {
        (m_callback, m_timeSelf) = (callback, m_time);
        m_sliderTime.Max = m_time;
        SetActive(true);
    }

    public void OnClickNext() => OnEnd(m_timeSelf > 0);

    public void OnEnd(bool isFinish)
    {
        var callback = m_callback;
        m_callback = null;
        callback?.Invoke(isFinish, m_hurt);
    }

    protected override void Step()
    {
        m_timeSelf = MathF.Max(0, m_timeSelf - Clock.Delta);
        m_sliderTime.Value = m_timeSelf;
        if (m_timeSelf == 0)
        {
            OnEnd(false);
        }
    }
}
