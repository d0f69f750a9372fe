namespace Tumbleway.Game;

/// <summary>Comes towards the hero, and times it so that both reach the marker at once.</summary>
public sealed class MeetEnemyLogic(EnemyBase enemy) : EnemyAttackBehaviour(enemy)
{
    private EnemyControl marker = null!;

    public void Init(EnemyControl marker, MeetEnemyBaseData data)
    {
        (this.marker, target, meetSpeed) = (marker, marker.Owner.Position, data.meetSpeed);
        SetPush(data.backDistance);
        speedMultiple = SpeedFor(moveType == MoveType.曲线移动
            ? CurveLength + Vector3.Distance(end, target)
            : Vector3.Distance(start, target));
        ChangeTo(moveType == MoveType.直线移动 ? EnemyState.Run : EnemyState.Move);
    }

    public override void MoveStateLogic()
    {
        ApplyStateLogic(EnemySpeed);
        Enemy.Face(marker.needFaceToPlayer ? FacingHero : target - trans.Position);
    }

    public override void InitRunState()
    {
        curState = EnemyState.Run;
        HeadForTarget();
        MakeUpOvershoot();
        ArmAttack();
    }

    public override void RunStateLogic()
    {
        RunToTarget();
        var toHero = (Hero.Owner.Position - trans.Position).Flat;
        if (Enemy.LookPlayer && Vector3.Dot(toHero, moveDir) > 0)
        {
            Enemy.Face(toHero);
        }
        UpdateAttack(target, isChase: false);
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
    }

    /// <summary>The way takes as long as the hero needs to the marker.</summary>
    private float SpeedFor(float way) => marker.LeadOnHero is > 1 and var distance ? way / distance : way;
}
