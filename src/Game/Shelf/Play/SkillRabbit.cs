/*
 * Flies in one of two ways, chosen by which Init was called: without a target it counts down a
 * distance, with one it homes. Either way reports when it is done, and Step then destroys the
 * object.
 */
namespace Tumbleway.Game;

/// <summary>
/// A small missile that flies straight for a distance, or homes on a target and knocks it away if it is an obstacle.
/// </summary>
public sealed class SkillRabbit : Component
{
    public float speed = 150;

    private Shape? target;
    private Vector3 targetPos;
    private Vector3 dir;
    private float distanceLeft;

    public void Init(Shape goal) => (target, targetPos) = (goal, goal.Bounds.Centre);

    public void Init(Vector3 direction, float distance) => (target, dir, distanceLeft) = (null, direction, distance);

    protected override void Step()
    {
        if (SkillManager.IsInPlay && (target is null ? FlyStraight() : HomeOn(target)))
        {
            Owner.Destroy();
        }
    }

    private bool FlyStraight()
    {
        Owner.Position += dir * speed * Clock.Delta;
        // At speed 150, a distance of 300 lasts 2 seconds; this holds only for a direction of
        // length 1.
        return (distanceLeft -= speed * Clock.Delta) <= 0;
    }

    private bool HomeOn(Shape goal)
    {
        // If the target is gone, the missile flies on to its last known centre and ends there
        // without a strike.
        targetPos = goal.IsLive ? goal.Bounds.Centre : targetPos;
        Owner.Position = Vectors.MoveTowards(Owner.Position, targetPos, speed * Clock.Delta);
        var hasArrived = Vector3.DistanceSquared(Owner.Position, targetPos) < 1;
        if (hasArrived && goal.IsLive && PlayerControl.Instance?.Owner is { } hero)
        {
            SkillHits.Strike(goal, hero.Forward, hero.Up, damage: null);
        }
        return hasArrived;
    }
}
