namespace Tumbleway.Game;

/// <summary>Clears away the obstacles that its shape touches.</summary>
public sealed class Troublemaker : Component
{
    protected override void Activated() => Owner.Get<Shape>()?.Senses = true;

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag == Tags.Obstacle)
        {
            other.Owner.GetInParents<ObstacleComponent>()?.Remove();
        }
    }
}
