namespace Tumbleway.Game;

/// <summary>A hopping enemy that may spin in, and staggers to the side on which it is hit.</summary>
public sealed class FireEnemy : EnemyBase
{
    private const int SpinsIn = 1;

    public string actionClip = "";
    public string leftHurtClip = "";
    public string rightHurtClip = "";

    /// <summary>Plays while it hovers.</summary>
    public string flyClip = "";

    /// <summary>A new hit breaks off the stagger of the one before.</summary>
    public bool isHurtBreak;

    public SceneObject? hurtHitEffect;
    public SceneObject? deadBombEffect;

    /// <summary>When in the death clip its effect goes off.</summary>
    public AnimationKeyFrame deadBombKeyFrame = new();

    /// <summary>It bursts instead of fading.</summary>
    public bool isParticleDead;

    private string staggerClip = "";
    private bool isDeadBomb;

    public bool needCheckGround { get; private set; }

    private string LeftHurt => useFlyAnims && Fly_leftHurtClip != "" ? Fly_leftHurtClip : leftHurtClip;
    private string RightHurt => useFlyAnims && Fly_rightHurtClip != "" ? Fly_rightHurtClip : rightHurtClip;
    private bool IsStaggering => staggerClip != "" && ani.IsPlaying(staggerClip);

    public override bool IsHurtEnabled() => curState != EnemyState.Action;

    protected override void Initialization(int actionType)
    {
        (isDeadBomb, staggerClip, needCheckGround) = (false, "", ChecksGround);
        ani.Owner.Active = true;
        deadBombEffect?.Active = false;
        hurtHitEffect?.Active = false;
        if (actionType == SpinsIn && actionClip != "")
        {
            HandleMessage(EnemyState.Action);
        }
        else
        {
            EndEntrance();
        }
    }

    protected override IEnumerable<(ClipPlayer Player, string Clip)> OwnClips() =>
        [(ani, actionClip), (ani, leftHurtClip), (ani, rightHurtClip), (ani, flyClip)];

    protected override bool InitGameState(EnemyState curState)
    {
        checkGround |= needCheckGround && curState is EnemyState.Dead or EnemyState.Hurt or EnemyState.Run;
        switch (curState)
        {
            case EnemyState.Action:
                ani.Restart(actionClip);
                return true;
            case EnemyState.Hurt when LeftHurt != "":
                Stagger();
                return true;
            case EnemyState.Run when !needCheckGround && flyClip != "":
                enemyLogic.InitRunState();
                if (!PlayStandStatic())
                {
                    ani.Play(flyClip, fade: 0.15f);
                }
                return true;
            default:
                return false;
        }
    }

    protected override bool UpdateGameState()
    {
        switch (curState)
        {
            case EnemyState.Action:
                if (!ani.IsPlaying(actionClip))
                {
                    EndEntrance();
                }
                return true;
            case EnemyState.Hurt when staggerClip != "":
                enemyLogic.HurtStateLogic(!IsStaggering);
                return true;
            default:
                return false;
        }
    }

    protected internal override void UpdateDeadTime(float curDeadTime, float totalDeadTime)
    {
        if (!isDeadBomb && !isParticleDead && curDeadTime >= deadBombKeyFrame.GetKeyFrameTime(totalDeadTime))
        {
            isDeadBomb = true;
            Show(deadBombEffect);
        }
    }

    protected internal override int InitAfterDead()
    {
        if (!isParticleDead)
        {
            return 0;
        }
        Show(deadBombEffect);
        ani.Owner.Active = false;
        return -1;
    }

    protected internal override bool UpdateAfterDead() =>
        !isParticleDead || deadBombEffect?.GetInChildren<ParticleEmitter>() is not { IsAlive: true };

    private void Stagger()
    {
        Show(hurtHitEffect);
        if (isHurtBreak)
        {
            ani.Stop();
        }
        if (!IsStaggering)
        {
            staggerClip = isHurtDirLeft ? LeftHurt : RightHurt;
            ani.Restart(staggerClip);
            enemyLogic.InitHurtState(ani[staggerClip]?.Length ?? 0);
        }
    }
}
