namespace Tumbleway.Game;

/// <summary>An enemy on feet. It may unfold out of something that looked harmless.</summary>
public sealed class GreenEnemy : EnemyBase
{
    private const int Unfolds = 1;

    public string actionClip = "";

    /// <summary>Plays before the enemy shows itself.</summary>
    public SceneObject? actionEffect;

    public float actionDelay;

    /// <summary>With it the enemy isn't there at first, and fades in during its clip.</summary>
    public Material? actionMaterial;

    private const string Alpha = "_Alpha";

    private MeshRenderer? moveRenderer;
    private Material? usual;
    private Material? fading;
    private float curTime;
    private bool isUnfolding;

    public override bool IsHurtEnabled() => curState != EnemyState.Action;

    protected override void Initialization(int actionType)
    {
        actionEffect?.Active = false;
        ani.Owner.Active = true;
        FadeIn(1);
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
        ani.Owner.Active = actionMaterial is null;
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
            if (curTime >= actionDelay)
            {
                ani.Owner.Active = true;
                isUnfolding = ani.Restart(actionClip);
                FadeIn(0);
            }
        }
        else if (ani.IsPlaying(actionClip))
        {
            FadeIn(ani.Current!.Time / ani.Current.Length);
        }
        else
        {
            FadeIn(1);
            EndEntrance();
        }
        return true;
    }

    protected override void Created()
    {
        base.Created();
        moveRenderer = actionMaterial is null ? null : ani.Owner.GetAllInChildren<MeshRenderer>(includeInactive: true).FirstOrDefault();
        (usual, fading) = (moveRenderer?.Material, actionMaterial?.Copy());
    }

    /// <param name="share">1 gives it back what it is made of.</param>
    private void FadeIn(float share)
    {
        if (fading is not null && moveRenderer is not null)
        {
            fading.SetNumber(Alpha, share);
            moveRenderer.Material = share < 1 ? fading : usual!;
        }
    }
}
