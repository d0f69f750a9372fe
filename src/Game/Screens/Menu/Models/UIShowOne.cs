namespace Tumbleway.Game;

/// <summary>Shows one of two promotions, drawn anew each time, of those that the player has come to know.</summary>
public sealed class UIShowOne : Component
{
    public SceneObject m_objectVIP = null!;
    public SceneObject m_objectWing = null!;

    protected override void Activated()
    {
        var (knowsClub, knowsWings) = (Unfolding.Has("VipClub"), Unfolding.Has("Wings"));
        m_objectVIP.Active = knowsClub && (!knowsWings || Chance.Happens(0.5f));
        m_objectWing.Active = knowsWings && !m_objectVIP.Active;
    }
}
