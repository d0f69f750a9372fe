namespace Tumbleway.Game;

/// <summary>A box that starts the obstacle above it, once each time it is shown.</summary>
public sealed class ActiveTrigger : Component
{
    protected override void Activated() => Owner.Get<Shape>()?.IsOn = true;

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag == Tags.Player)
        {
            Owner.Get<Shape>()?.IsOn = false;
            Owner.Parent?.Get<ObstacleComponent>()?.ActiveTriggerResult();
        }
    }
}
