namespace Tumbleway.Game;

/// <summary>Tells now and then how a duel between two of the toys has ended.</summary>
public sealed class UITurnBasedTips : Component
{
    private const float Interval = 6;

    public Label m_textTips = null!;
    public Hop m_animation = null!;

    private float next;

    public void OnRestart()
    {
        next = Interval;
        m_animation.Play();
        var (one, other) = (TurnBasedData.s_stringRandomDefaultName, TurnBasedData.s_stringRandomDefaultName);
        m_textTips.Text = GameHelper.Format(
            Chance.Happens(0.5f) ? "ArenaTipWon" : "ArenaTipLost", RandomRankManager.instance.Read(one),
            RandomRankManager.instance.Read(other));
    }

    protected override void Activated() => OnRestart();

    protected override void Step()
    {
        if ((next -= Clock.Delta) <= 0)
        {
            OnRestart();
        }
    }
}
