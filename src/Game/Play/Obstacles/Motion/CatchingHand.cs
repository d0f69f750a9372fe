namespace Tumbleway.Game;

/// <summary>Stands on the part of a walking obstacle that grabs things, and tells it what it touches.</summary>
public sealed class CatchingHand : Component
{
    protected override void ContactBegan(Shape other) =>
        Owner.GetInParents<ObstacleComponent>()?.brokenLineAttribute.OnCatchItemTrigger(other);
}
