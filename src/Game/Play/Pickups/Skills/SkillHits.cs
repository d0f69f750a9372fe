namespace Tumbleway.Game;

/// <summary>What a skill does to the obstacles and enemies that it reaches.</summary>
public static class SkillHits
{
    public static readonly LayerMask Targets = LayerMask.Of(Layer.Obstacle, Layer.Enemy);

    /// <summary>The obstacle that a shape belongs to, if a skill can move it.</summary>
    public static ObstacleComponent? ObstacleOf(Shape shape) =>
        shape.Owner.Tag == Tags.Obstacle && shape.Owner.GetInParents<ObstacleComponent>() is { } obstacle && obstacle.CanUseSkill()
            ? obstacle
            : null;

    /// <summary>Knocks an obstacle away, or hurts an enemy if there is any damage to deal.</summary>
    public static void Strike(Shape shape, Vector3 forward, Vector3 up, int? damage)
    {
        if (ObstacleOf(shape) is { } obstacle)
        {
            KnockAway(obstacle, forward, up);
        }
        else if (shape.Owner.Layer == Layer.Enemy && damage is { } points)
        {
            Hurt(shape.Owner, points);
        }
    }

    public static void KnockAway(ObstacleComponent obstacle, Vector3 forward, Vector3 up)
    {
        PlayerControl.Instance?.skillControl.CreatBoomParticle(obstacle.ObstacleTrans);
        obstacle.OnHitFly(forward, up);
        LevelTarget.Count(LevelType.GetObstacle, obstacle.obstacleID);
        SkillManager.Instance?.Pet.NoteCleared();
    }

    public static void Hurt(SceneObject victim, int damage)
    {
        if (victim.GetInParents<EnemyBase>() is { } enemy)
        {
            enemy.OnSkillHurt(damage, isLeft: Chance.Happens(0.5f));
        }
        else
        {
            victim.Send("OnHurt", (int)BossDamage.Against(victim, damage));
        }
    }
}
