namespace Tumbleway.Game;

/// <summary>A button of the overlay with a ring and seconds that run down while the run goes on.</summary>
public abstract class CountdownButton : Component
{
    public Image m_imageCD = null!;
    public Label? m_textCD;

    /// <summary>Covers the picture while the time runs.</summary>
    public SceneObject? Shade;

    /// <summary>The seconds that are left.</summary>
    public float m_time { get; protected set; }

    public abstract Seating Seating { get; }

    /// <summary>Where it belongs once its time has run out.</summary>
    public virtual Seating SeatingAfterwards => Seating;

    protected float FullTime { get; set; } = 1;

    protected void Count(float seconds)
    {
        m_time = FullTime = seconds;
        RefreshCountdown();
    }

    protected virtual void RefreshCountdown()
    {
        m_imageCD.FillAmount = m_time > 0 ? m_time / FullTime : 0;
        Shade?.Active = m_time > 0;
        if (m_time > 0)
        {
            m_textCD?.SetNumber((long)MathF.Ceiling(m_time));
        }
        else
        {
            m_textCD?.Text = "";
        }
    }

    protected override void Step()
    {
        if (m_time > 0 && LTUIInterface.instance.IsGameRunState())
        {
            m_time = MathF.Max(0, m_time - SkillManager.PlayedSeconds);
            RefreshCountdown();
            if (m_time == 0)
            {
                Owner.Get<Hop>()?.Play();
            }
        }
    }
}
