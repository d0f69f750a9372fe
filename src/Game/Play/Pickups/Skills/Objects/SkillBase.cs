namespace Tumbleway.Game;

/// <summary>Runs along the road for a time, knocks obstacles away, and then removes itself.</summary>
public abstract class SkillBase : MovementBehaviour
{
    public float moveSpeed;

    /// <summary>Where it starts, ahead of the hero; negative is behind.</summary>
    public float startDistance;

    public int trackId;

    private float curTime;

    public float Duration { get; set; }

    protected RoadRun Run { get; } = new();

    /// <summary>Follows the ground under itself, not the highest of the three lanes.</summary>
    protected virtual bool KeepsToOwnGround => false;

    protected virtual void Logic() { }

    protected virtual void OnSkillDestroy() => Owner.Destroy();

    protected void Initalization()
    {
        curTime = 0;
        Run.Begin(Owner, startDistance, trackId);
    }

    protected override void Activated() => Initalization();

    protected override void Step()
    {
        if (!SkillManager.IsInPlay)
        {
            return;
        }
        if (curTime < Duration)
        {
            curTime += Clock.Delta;
            Run.Advance(moveSpeed * Clock.Delta, KeepsToOwnGround);
        }
        if (curTime >= Duration || !Run.IsOnRoad)
        {
            OnSkillDestroy();
        }
        else
        {
            Logic();
        }
    }

    protected override void ContactBegan(Shape other) => SkillHits.Strike(other, Owner.Forward, Owner.Up, damage: null);
}
