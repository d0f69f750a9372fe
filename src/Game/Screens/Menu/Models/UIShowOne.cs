namespace Tumbleway.Game;

/// <summary>Shows one of two promotions, drawn anew each time, of those that are of use to the player.</summary>
public sealed class UIShowOne : Component
{
    public SceneObject m_objectVIP = null!;
    public SceneObject m_objectWing = null!;

    protected override void Activated()
    {
        var (canJoin, knowsWings) = (VIPManager.IsWithinReach, Unfolding.Has("Wings"));
        m_objectVIP.Active = canJoin && (!knowsWings || Chance.Happens(0.5f));
        m_objectWing.Active = knowsWings && !m_objectVIP.Active;
    }
}
