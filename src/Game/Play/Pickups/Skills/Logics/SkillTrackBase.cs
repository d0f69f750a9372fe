namespace Tumbleway.Game;

/// <summary>A logic that aims at something in front of the camera, and at another target than the objects before it.</summary>
public abstract class SkillTrackBase : SkillLogicBase
{
    private static readonly List<Shape> Near = [];

    private List<SceneObject> oldList = [];

    protected Shape? target { get; set; }

    public void ShareTargets(List<SceneObject> taken) => oldList = taken;

    public override void DoAttack(Shape other) { }

    /// <summary>What stands behind a shape, if a skill can still harm it.</summary>
    protected static Component? VictimOf(Shape shape)
    {
        if (!shape.IsLive)
        {
            return null;
        }
        if (shape.Owner.Layer == Layer.Obstacle)
        {
            return SkillHits.ObstacleOf(shape);
        }
        return shape.Owner.GetInParents<ISkillTarget>() is { IsAlive: true } opponent ? opponent as Component : null;
    }

    /// <summary>
    /// Takes the nearest free target: pushing enemies first, obstacles last. When all are taken, all are free again.
    /// </summary>
    protected void FindTarget(PlayerControl hero, float angleRange)
    {
        var eye = CameraFollow.Instance?.cam.Owner ?? hero.Owner;
        var leastCosine = MathF.Max(0, MathF.Cos(float.DegreesToRadians(angleRange / 2)));
        var candidates = Probe.InSphere(hero.Owner.Position, distance, Near, SkillHits.Targets)
            .Where(shape => Vector3.Dot((shape.Owner.Position - eye.Position).Normalized, eye.Forward) > leastCosine)
            .Where(shape => VictimOf(shape) is not null)
            .OrderBy(shape => VictimOf(shape) switch { EnemyBase { IsPushEnemy: true } => 0, ObstacleComponent => 2, _ => 1 })
            .ThenBy(shape => Vector3.DistanceSquared(shape.Owner.Position, hero.Owner.Position))
            .ToList();
        target = candidates.Find(shape => !oldList.Contains(VictimOf(shape)!.Owner));
        if (target is null)
        {
            oldList.Clear();
            target = candidates.FirstOrDefault();
        }
        if (target is not null)
        {
            oldList.Add(VictimOf(target)!.Owner);
        }
    }

    protected void RecycleTarget(Component victim)
    {
        if (victim is ObstacleComponent obstacle)
        {
            SkillHits.KnockAway(obstacle, Self.Forward, Self.Up);
        }
        else
        {
            SkillHits.Hurt(victim.Owner, GetAttackPoint());
        }
    }
}
