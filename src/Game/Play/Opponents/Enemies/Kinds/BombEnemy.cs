namespace Tumbleway.Game;

/// <summary>An enemy full of air: when it is beaten it goes off in one of two ways.</summary>
public sealed class BombEnemy : EnemyBase
{
    public ClipPlayer dead1Ani = null!;
    public ClipPlayer dead2Ani = null!;
    public SceneObject? bombEffect;

    /// <summary>When, in each of the two, the effect goes off.</summary>
    public AnimationKeyFrame bomb1KeyFrame = new();
    public AnimationKeyFrame bomb2KeyFrame = new();

    private ClipPlayer? curDeadAni;
    private float untilBomb;
    private float bombEffectTime;
    private float longestParticle;
    private bool showBombEffect;

    protected override void Created()
    {
        base.Created();
        var emitters = bombEffect?.GetAllInChildren<ParticleEmitter>(includeInactive: true) ?? [];
        longestParticle = emitters.Select(emitter => emitter.TotalDuration).DefaultIfEmpty().Max();
    }

    protected override void Initialization(int actionType)
    {
        ani.Owner.Active = true;
        dead1Ani.Owner.Active = dead2Ani.Owner.Active = false;
        bombEffect?.Active = false;
        EndEntrance();
    }

    protected override bool InitGameState(EnemyState curState)
    {
        checkGround |= FallsIn(curState);
        return false;
    }

    protected internal override int InitAfterDead()
    {
        var which = Chance.Range(0, 2);
        (curDeadAni, var key) = which == 0 ? (dead1Ani, bomb1KeyFrame) : (dead2Ani, bomb2KeyFrame);
        ani.Owner.Active = false;
        curDeadAni.Owner.Active = true;
        curDeadAni.Restart();
        (untilBomb, showBombEffect) = (key.GetKeyFrameTime(curDeadAni.Current?.Length ?? 0), false);
        return which;
    }

    protected internal override bool UpdateAfterDead()
    {
        if (!showBombEffect && (untilBomb -= Clock.Delta) <= 0)
        {
            showBombEffect = true;
            Show(bombEffect);
            bombEffectTime = longestParticle;
        }
        else if (showBombEffect && (bombEffectTime -= Clock.Delta) <= 0)
        {
            bombEffect?.Active = false;
        }
        return showBombEffect && bombEffectTime <= 0 && curDeadAni?.IsPlaying() != true;
    }
}
