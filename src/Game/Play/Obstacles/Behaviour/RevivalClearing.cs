namespace Tumbleway.Game;

/// <summary>Clears the road round a hero who gets up again.</summary>
public static class RevivalClearing
{
    /// <summary>Gives back the culprit, and all that hurts behind the hero and up to the distance ahead.</summary>
    public static void Clear(ObstacleComponent culprit, float distance)
    {
        RecycleObstalce(culprit);
        if (PlayerControl.Instance?.Owner is not { } hero)
        {
            return;
        }

        foreach (var obstacle in World.All<ObstacleComponent>())
        {
            if (obstacle is { IsLive: true, Owner.Tag: Tags.Obstacle } && obstacle.CanUseSkill()
                && hero.LeadOf(obstacle.Owner.Position) <= distance)
            {
                RecycleObstalce(obstacle);
            }
        }
    }

    /// <summary>An obstacle in a container takes everything else in that container with it.</summary>
    public static void RecycleObstalce(ObstacleComponent obstacle)
    {
        if (obstacle.Owner.Parent?.Get<ObstacleContainer>() is not { Owner: var container })
        {
            Train.Of(obstacle).ForEach(static part => part.ReturnToPool());
            return;
        }

        container.GetAllInChildren<PickupSpawn>(includeInactive: true)
            .ForEach(pickup => SpawnManager.Instance?.PutbackSpawnObject(pickup.Owner));
        container.GetAllInChildren<ObstacleComponent>(includeInactive: true).ForEach(carried => carried.ReturnToPool());
    }
}
