namespace Tumbleway.Game;

/// <summary>
/// Reaches its marker just ahead of the hero and backs away from there, face to face. Then it rushes at the hero, flees to the side or
/// keeps backing.
/// </summary>
public sealed class BackEnemyLogic(EnemyBase enemy) : MarkerEncounter(enemy)
{
    private enum Stage { Near, Still, Attack, Exit }

    private readonly EnemyTrackInfo place = new();
    private BackEnemyBaseData data = new();
    private readonly Excursion excursion = new();
    private Stage stage;
    private float backed;

    public void Init(EnemyControl marker, BackEnemyBaseData data)
    {
        (this.data, stage) = (data, Stage.Near);
        excursion.Begin(marker);
        place.Clone(marker.enemyTrackIn!);
        HeadFor(marker, data.meetSpeed, data.backDistance, data.stopDistance);
        needCheckGound = moveType != MoveType.直线移动;
        SetOut();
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

    protected override void GoOnAfterHurt()
    {
        base.GoOnAfterHurt();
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
}
