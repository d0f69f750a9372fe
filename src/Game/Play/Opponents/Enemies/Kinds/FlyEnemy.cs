namespace Tumbleway.Game;

/// <summary>An enemy in the air, which comes apart in a model of its own when it is beaten.</summary>
public sealed class FlyEnemy : EnemyBase
{
    public ClipPlayer? deadAni;

    protected override void Initialization(int actionType)
    {
        ani.Owner.Active = true;
        deadAni?.Owner.Active = false;
        EndEntrance();
    }

    protected internal override int InitAfterDead()
    {
        if (deadAni is not null)
        {
            ani.Owner.Active = false;
            deadAni.Owner.Active = true;
            deadAni.Restart();
        }
        return 0;
    }

    protected internal override bool UpdateAfterDead() => deadAni is null || !deadAni.IsPlaying();
}
