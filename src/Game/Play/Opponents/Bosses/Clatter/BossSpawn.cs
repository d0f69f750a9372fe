namespace Tumbleway.Game;

/// <summary>Stands on every piece of a boss road and calls the boss, unless there is one already.</summary>
public sealed class BossSpawn : Component
{
    private const float Delay = 1;

    public int ID = 1;

    protected override void Activated() => this.CallAfter(Delay, Call);

    protected override void Deactivated() => this.CancelAllCalls();

    private void Call()
    {
        if (Master.IsGameRun && BossManager.instance?.CreateBoss(ID) is { } boss)
        {
            boss.SetPose(Owner.Position, Owner.Rotation);
            boss.Active = true;
        }
    }
}
