namespace Tumbleway.Game;

/// <summary>Stands on every piece of a boss road and calls the boss, unless there is one already.</summary>
public sealed class BossSpawn : Component
{
    private const float Delay = 1;

    public int ID = 1;

    /// <summary>Seconds of the run.</summary>
    private float untilCall;

    protected override void Activated() => untilCall = Delay;

    protected override void Step()
    {
        if (untilCall > 0 && Master.IsGameRun && (untilCall -= Clock.Delta) <= 0 && BossManager.instance?.CreateBoss(ID) is { } boss)
        {
            boss.SetPose(Owner.Position, Owner.Rotation);
            boss.Active = true;
        }
    }
}
