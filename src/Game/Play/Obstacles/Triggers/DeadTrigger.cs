namespace Tumbleway.Game;

/// <summary>A pit: the hero who falls in is out of hearts at once, and gets up again at a place that the pit names.</summary>
public sealed class DeadTrigger : Component
{
    /// <summary>In the pit's own axes, whatever its scale.</summary>
    public Vector3 resurrectPosition;

    public Vector3 GetResurrectPosition() => Owner.Position + Owner.Rotation * resurrectPosition;

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag != Tags.Player)
        {
            return;
        }

        GameEventDispatcher.dispatcherEvent(this, new CharacterGetDeathEvent(DeathType.Fall));
        if (PlayerControl.Instance is { } hero)
        {
            hero.character.healthy.HealthyValue = 0;
            LTUIInterface.instance?.OnPlayerHurt(0);
            hero.OnDead(DeathType.Fall);
            hero.SetResurrectDistance(this);
        }
    }
}
