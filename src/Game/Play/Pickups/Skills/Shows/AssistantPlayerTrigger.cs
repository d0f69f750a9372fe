namespace Tumbleway.Game;

/// <summary>Clears what a helper runs into: an obstacle, or all of the container that it belongs to.</summary>
public sealed class AssistantPlayerTrigger : Component
{
    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag != Tags.Obstacle || other.Owner.GetInParents<ObstacleComponent>() is not { } obstacle
            || !obstacle.CanUseSkill())
        {
            return;
        }
        if (obstacle.Owner.GetInParents<ObstacleContainer>() is { } container)
        {
            container.Owner.GetAllInChildren<ObstacleComponent>(includeInactive: true).ForEach(Break);
        }
        else
        {
            Break(obstacle);
        }
    }

    private static void Break(ObstacleComponent obstacle)
    {
        PlayerControl.Instance?.skillControl.CreatBoomParticle(obstacle.Owner);
        obstacle.Flight.Vanish();
    }
}
