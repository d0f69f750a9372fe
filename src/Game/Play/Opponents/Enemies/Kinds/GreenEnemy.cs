namespace Tumbleway.Game;

/// <summary>An enemy on feet. It may unfold out of something that looked harmless.</summary>
public sealed class GreenEnemy : EnemyBase
{
    private const int Unfolds = 1;

    public string actionClip = "";

    /// <summary>Plays before the enemy shows itself.</summary>
    public SceneObject? actionEffect;

    public float actionDelay;

    private float curTime;
    private bool isUnfolding;

    public override bool IsHurtEnabled() => curState != EnemyState.Action;

    protected override void Initialization(int actionType)
    {
        actionEffect?.Active = false;
        ani.Owner.Active = true;
        if (actionType == Unfolds && actionClip != "")
        {
            HandleMessage(EnemyState.Action);
        }
        else
        {
            EndEntrance();
        }
    }

    protected override IEnumerable<(ClipPlayer Player, string Clip)> OwnClips() => [(ani, actionClip)];

    protected override bool InitGameState(EnemyState curState)
    {
        checkGround |= FallsIn(curState);
        if (curState != EnemyState.Action)
        {
            return false;
        }
        (curTime, isUnfolding) = (0, false);
        ani.Pose(actionClip, 0);
        Show(actionEffect);
        return true;
    }

    protected override bool UpdateGameState()
    {
        if (curState != EnemyState.Action)
        {
            return false;
        }
        if (!isUnfolding)
        {
            curTime += Clock.Delta;
            isUnfolding = curTime >= actionDelay && ani.Restart(actionClip);
        }
        else if (!ani.IsPlaying(actionClip))
        {
            EndEntrance();
        }
        return true;
    }
}
