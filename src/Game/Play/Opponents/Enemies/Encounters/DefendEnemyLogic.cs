namespace Tumbleway.Game;

/// <summary>
/// One of the waves at a defend stop. It comes in and rushes at the hero, follows a curve, or stands; then it strikes again and again,
/// and each blow counts only at the key frame of its clip.
/// </summary>
public sealed class DefendEnemyLogic(EnemyBase enemy) : EnemyAttackBehaviour(enemy)
{
    /// <summary>Who has lost a crown dodges from one side of the road to the other: metres from its middle, and swings a second.</summary>
    private const float DodgeWidth = 3;
    private const float DodgesPerSecond = 0.7f;
    private const float DodgeSpeed = 9;

    private EnemyControl marker = null!;
    private DefendEnemyBaseData? data;
    private BezierUtil? runBezier;
    private Vector3 pre_pos;
    private float waitAfterShowTimer;
    private float sinceBlow;
    private float dodging;

    /// <summary>It has begun to strike.</summary>
    private bool isAttackState;

    /// <summary>The blow under way has yet to land.</summary>
    private bool isHurt;

    /// <summary>It has struck the hero, and stays where it is.</summary>
    private bool isEnemyStop;

    public bool CheckEnemyData => data is not null;
    public bool isHitObstacale => data is { isHitObstacle: true };
    public bool IsSkillProtected => data is { isSkillProtected: true };

    private Vector3 HeroPlace => Hero.Owner.Position;
    private string StandClip => Enemy.standClip.FirstOrDefault() ?? Enemy.runClip;

    public void Init(EnemyControl marker, DefendEnemyBaseData data)
    {
        (this.marker, this.data, pre_pos) = (marker, data, trans.Position);
        (runBezier, isAttackState, isHurt, isEnemyStop) = (null, false, false, false);
        SetPush(data.backDistance);
        if (data.moveType == DefendEnemyMoveType.曲线移动不攻击)
        {
            runBezier = marker.GetRunBezier();
            runBezier.OnFinished(_ => Enemy.Recycle());
        }
        if (!data.openMoveType)
        {
            StartRun();
            return;
        }
        waitAfterShowTimer = data.waitAfterShow ? data.waitAfterShowTime : 0;
        ChangeTo(data.waitAfterShow ? EnemyState.WaitAfterShow : EnemyState.Move);
    }

    /// <summary>Until its entrance is over, it has no part in the fight.</summary>
    public override void Forget()
    {
        base.Forget();
        data = null;
    }

    public void WaitAfterShowStateLogic()
    {
        if (marker.needFaceToPlayer)
        {
            Enemy.Face(FacingHero);
        }
        if ((waitAfterShowTimer -= Clock.Delta) <= 0)
        {
            ChangeTo(EnemyState.Move);
        }
    }

    public override void MoveStateLogic()
    {
        ApplyStateLogic(data!.moveSpeed);
        FaceWay();
    }

    public override void InitRunState()
    {
        curState = EnemyState.Run;
        if (runBezier is null)
        {
            (sinceBlow, isEnemyStop) = (0, false);
            moveDir = (HeroPlace - trans.Position).Flat.Normalized;
            Enemy.Face(moveDir);
            ArmAttack(data!.moveSpeed);
        }
    }

    public override void RunStateLogic()
    {
        if (runBezier is not null)
        {
            trans.Position = runBezier.GetPointAtDistance(data!.moveSpeed * Clock.Delta);
            FaceWay();
            return;
        }
        if (Enemy is MouseEnemy { isShowMouse: false })
        {
            RollOn();
            return;
        }
        if (!isEnemyStop && Vector3.Distance(trans.Position, HeroPlace) > Enemy.attackDistance)
        {
            RollOn();
        }
        trans.Position += Hero.Owner.Right * ElbowRoom.StepFor(Enemy).X;
        if (HasAttack)
        {
            Fight();
        }
    }

    public override void InitHurtState(float hurtTime)
    {
        if (!IsUndiverted)
        {
            (runBezier, isAttackState, isHurt) = (null, false, false);
        }
        base.InitHurtState(hurtTime);
    }

    public override void HurtStateLogic(bool isFinish)
    {
        base.HurtStateLogic(isFinish);
        Dodge();
    }

    protected override void MoveStateFinished() => StartRun();

    protected override void GoOnAfterHurt() => ChangeTo(EnemyState.Run);

    private void StartRun()
    {
        Enemy.Face(FacingHero);
        if (data!.moveType == DefendEnemyMoveType.静止)
        {
            Enemy.ani.Play(StandClip);
            curState = EnemyState.None;
            Enemy.ClearState();
        }
        else
        {
            ChangeTo(EnemyState.Run);
        }
    }

    private void RollOn()
    {
        trans.Position += moveDir * data!.moveSpeed * Clock.Delta;
        Dodge();
    }

    private void Dodge()
    {
        if (Enemy.HasLostCrown)
        {
            dodging += Clock.Delta * DodgesPerSecond;
            var aside = Vector3.Dot(trans.Position - HeroPlace, Hero.Owner.Right);
            var goal = DodgeWidth * MathF.Sin(MathF.Tau * dodging);
            trans.Position += Hero.Owner.Right * (Maths.MoveTowards(aside, goal, DodgeSpeed * Clock.Delta) - aside);
        }
    }

    private void Fight()
    {
        if (!isAttackState)
        {
            if (IsInReach(HeroPlace))
            {
                (isAttackState, isHurt) = (true, true);
                Strike(runsOn: false);
            }
        }
        else if (isHurt && AttackProgress >= KeyTime)
        {
            (isHurt, isEnemyStop) = (false, true);
            Enemy.AttackPlayer();
        }
        else if (!Enemy.ani.IsPlaying())
        {
            Enemy.ani.Play(StandClip);
        }
        else if (AttackProgress < 0 && (sinceBlow += Clock.Delta) >= data!.attackFrequency)
        {
            (isHurt, sinceBlow) = (true, 0);
            Strike(runsOn: false);
        }
    }

    private void FaceWay()
    {
        Enemy.Face(marker.needFaceToPlayer ? FacingHero : trans.Position - pre_pos);
        pre_pos = trans.Position;
    }
}
