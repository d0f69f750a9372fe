namespace Tumbleway.Game;

/// <summary>Shows one of two promotions, drawn anew each time.</summary>
public sealed class UIShowOne : Component
{
    public SceneObject m_objectVIP = null!;
    public SceneObject m_objectWing = null!;

    protected override void Activated()
    {
        m_objectVIP.Active = Chance.Happens(0.5f);
        m_objectWing.Active = !m_objectVIP.Active;
    }
}
