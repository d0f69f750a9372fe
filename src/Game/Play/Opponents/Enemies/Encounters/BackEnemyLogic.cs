namespace Tumbleway.Game;

/// <summary>
/// Reaches its marker just ahead of the hero and backs away from there, face to face. Then it rushes at the hero, flees to the side or
/// keeps backing.
/// </summary>
public sealed class BackEnemyLogic(EnemyBase enemy) : EnemyAttackBehaviour(enemy)
{
    private enum Stage { Near, Still, Attack, Exit }

    private readonly EnemyTrackInfo place = new();
    private EnemyControl marker = null!;
    private BackEnemyBaseData data = new();
    private readonly Excursion excursion = new();
    private Stage stage;
    private float backed;

    public void Init(EnemyControl marker, BackEnemyBaseData data)
    {
        (this.marker, this.data, stage) = (marker, data, Stage.Near);
        excursion.Begin(marker);
        (target, meetSpeed) = (marker.Owner.Position, data.meetSpeed);
        place.Clone(marker.enemyTrackIn!);
        SetPush(data.backDistance);
        speedMultiple = SpeedFor(moveType == MoveType.曲线移动
            ? CurveLength + Vector3.Distance(end, target)
            : Vector3.Distance(start, target));
        needCheckGound = moveType != MoveType.直线移动;
        ChangeTo(moveType == MoveType.直线移动 ? EnemyState.Run : EnemyState.Move);
    }

    public override void MoveStateLogic()
    {
        ApplyStateLogic(EnemySpeed);
        Enemy.Face(marker.needFaceToPlayer ? FacingHero : target - trans.Position);
    }

    public override void InitRunState()
    {
        (curState, stage, backed) = (EnemyState.Run, Stage.Near, 0);
        HeadForTarget();
        MakeUpOvershoot();
    }

    public override void RunStateLogic()
    {
        switch (stage)
        {
            case Stage.Near:
                RunToTarget();
                if (Vector3.Dot(moveDir, target - trans.Position) <= 0)
                {
                    (trans.Position, needCheckGound, stage) = (target, true, Stage.Still);
                    excursion.Restart();
                }
                break;
            case Stage.Still:
                BackAway();
                break;
            case Stage.Attack:
                RunToTarget();
                UpdateAttack(target, isChase: false);
                break;
            case Stage.Exit:
                trans.Position += moveDir * meetSpeed * Clock.Delta;
                Enemy.Face(moveDir);
                break;
        }
    }

    public override void InitHurtState(float hurtTime)
    {
        if (stage != Stage.Exit || curState == EnemyState.Move)
        {
            base.InitHurtState(hurtTime);
        }
    }

    public override void HurtStateLogic(bool isFinish)
    {
        if (stage != Stage.Exit || curState == EnemyState.Move || isFinish)
        {
            base.HurtStateLogic(isFinish);
        }
    }

    protected override void MoveStateFinished()
    {
        if (moveType == MoveType.抛物线)
        {
            speedMultiple = SpeedFor(Vector3.Distance(end, target));
        }
        ChangeTo(EnemyState.Run);
    }

    protected override void GoOnAfterHurt()
    {
        AimAtMeeting(GetCurrentMeetDistance());
        ChangeTo(EnemyState.Run);
        stage = Stage.Attack;
        ArmAttack();
    }

    private void BackAway()
    {
        var advance = Hero.GetCurrentSpeed() * Clock.Delta;
        backed += advance;
        MovementBehaviour.MoveForward(place, advance);
        if (place.curGround is null)
        {
            Enemy.Recycle();
            return;
        }
        trans.Rotation = Rotations.Look(-MovementBehaviour.GetDirectionLerp(place));
        trans.Position = place.GetCurrentPosition() - trans.Right * marker.trackShift + trans.Up * marker.trackHeight;
        trans.Position += excursion.Step(trans, trans);
        if (backed < data.backtotalDistance)
        {
            return;
        }
        switch (data.attackType)
        {
            case BackEnemyAttackType.冲向主角:
                stage = Stage.Attack;
                AimAtMeeting(GetCurrentMeetDistance());
                ArmAttack();
                HeadForTarget();
                break;
            case BackEnemyAttackType.逃跑:
                stage = Stage.Exit;
                var isToRight = marker.trackShift != 0 ? marker.trackShift > 0 : Chance.Happens(0.5f);
                moveDir = isToRight ? trans.Right : -trans.Right;
                break;
        }
    }

    /// <summary>It is at the marker when the hero is still the stop distance short of it.</summary>
    private float SpeedFor(float way) => marker.LeadOnHero - data.stopDistance is > 1 and var distance ? way / distance : way;
}
