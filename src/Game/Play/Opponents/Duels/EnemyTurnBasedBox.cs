namespace Tumbleway.Game;

/// <summary>A chest that shows what is in it, and opens when it is beaten.</summary>
public sealed class EnemyTurnBasedBox : EnemyTurnBased
{
    /// <summary>From further away it would seem to stand over the head of whoever comes before.</summary>
    private const float SignDistance = 60;

    /// <summary>By what it drops: energy, coins, diamonds.</summary>
    public SceneObject[] Signs = [];

    /// <summary>Lets the sign be seen from afar, and hides it in the chest when the duel begins.</summary>
    public ClipPlayer Showcase = null!;

    /// <summary>The chest as it opens. Hidden until then.</summary>
    public ClipPlayer m_animator = null!;

    public override void initData(EnemyTurnBasedControlData data)
    {
        base.initData(data);
        foreach (var (index, sign) in Signs.Index())
        {
            sign.Active = index + 1 == data.deadDropType;
        }
        Showcase.Pose(Showcase.DefaultClip, 0);
    }

    public override void SetState(State state)
    {
        base.SetState(state);
        if (state == State.Attack)
        {
            Showcase.Restart();
        }
    }

    protected override void Step()
    {
        base.Step();
        Showcase.Owner.Active = PlayerControl.Instance?.Owner.IsNear(Owner.Position, SignDistance) == true;
    }

    protected override void initDataForNext()
    {
        base.initDataForNext();
        m_animator.Owner.Active = false;
        Figure.Body.Active = true;
    }

    protected override void SetAnimation(string[] clips)
    {
        base.SetAnimation(clips);
        if (clips == animationDead)
        {
            Figure.Body.Active = false;
            m_animator.Owner.Active = true;
            m_animator.Restart();
        }
    }
}
