namespace Tumbleway.Game;

/// <summary>Shows for a moment how the team's strength has changed: what it was, and by how much it rose or fell.</summary>
public sealed class CompanionUpDown : Component
{
    public Label m_numberBase = null!;

    /// <summary>The difference, behind the sign of a rise or a fall.</summary>
    public Label m_numberAdd = null!;

    public TweenPlayer m_animator = null!;

    public void init(int before, int difference)
    {
        Owner.Active = true;
        m_numberBase.SetNumber(before);
        m_numberAdd.SetNumber(difference);
        m_animator.Restart();
        this.CancelCall(nameof(Hide));
        this.CallAfter(m_animator.Delay + m_animator.Duration, Hide);
    }

    private void Hide() => Owner.Active = false;
}
