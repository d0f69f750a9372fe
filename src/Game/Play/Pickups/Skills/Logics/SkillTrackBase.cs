namespace Tumbleway.Game;

/// <summary>A logic that aims at something in front of the camera, and at another target than the objects before it.</summary>
public abstract class SkillTrackBase : SkillLogicBase
{
    /// <summary>What is nearer than this in the hero's lane can't wait.</summary>
    private const float SecondsToDodge = 1.5f;

    /// <summary>What the hero has passed by then is in nobody's way.</summary>
    private const float SecondsToHit = 0.5f;

    /// <summary>So much further it reaches along the hero's lane than to all sides.</summary>
    private const float ReachInLane = 1.5f;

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
    /// Takes the first free target: what the hero is about to run into, then pushing enemies, other opponents, and obstacles, those of
    /// the hero's lane before the rest; of each the nearest. When all are taken, all are free again.
    /// </summary>
    protected void FindTarget(PlayerControl hero, float angleRange)
    {
        var eye = CameraFollow.Instance?.cam.Owner ?? hero.Owner;
        var leastCosine = MathF.Max(0, MathF.Cos(float.DegreesToRadians(angleRange / 2)));
        var lane = OwnLane.TargetsAhead(hero, distance * ReachInLane);
        var candidates = Probe.InSphere(hero.Owner.Position, distance, Near, SkillHits.Targets)
            .Where(shape => IsInSight(shape) && !IsSoonPassed(shape))
            .Union(lane)
            .Where(shape => VictimOf(shape) is not null)
            .OrderBy(RankOf)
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
            var victim = VictimOf(target)!;
            oldList.Add(victim.Owner);
            (victim as ObstacleComponent)?.AwaitSkill();
        }

        bool IsInSight(Shape shape) => Vector3.Dot((shape.Owner.Position - eye.Position).Normalized, eye.Forward) > leastCosine;

        bool IsSoonPassed(Shape shape) => shape.Owner.Layer == Layer.Obstacle && !isRunAfterLevel
            && hero.Owner.LeadOf(shape.Owner.Position) < hero.currentSpeed * SecondsToHit;

        int RankOf(Shape shape) => VictimOf(shape) switch
        {
            _ when lane.Contains(shape) && shape.Owner.IsReachedWithin(SecondsToDodge) => 0,
            EnemyBase { IsPushEnemy: true } => 1,
            ObstacleComponent => lane.Contains(shape) ? 3 : 4,
            _ => 2,
        };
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
