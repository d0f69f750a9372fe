namespace Tumbleway.Game;

/// <summary>
/// An encounter in which the enemy goes for the hero. A hit knocks it back along the road; then it looks for another place ahead
/// where both can be at the same time, and strikes there.
/// </summary>
public abstract class EnemyAttackBehaviour(EnemyBase enemy) : EnemyLogicBase(enemy)
{
    /// <summary>How much nearer a chaser gets while its attack clip winds up.</summary>
    private const float ChaseReach = 4;

    /// <summary>For looking ahead from the hero's place.</summary>
    private static readonly EnemyTrackInfo Ahead = new();

    private string attackClip = "";
    private float attackKeyTime;
    private float attackReach;
    private float[] backDistance = [0, 0];
    private float push;
    private float pushTime;
    private float pushSpeed;

    /// <summary>The point that the enemy heads for.</summary>
    protected Vector3 target { get; set; }

    /// <summary>Its speed for each metre a second of the hero's.</summary>
    protected float speedMultiple { get; set; }

    protected float meetSpeed { get; set; }
    protected bool isAttack { get; private set; }
    protected float KeyTime => attackKeyTime;
    protected bool HasAttack => attackClip != "";
    protected float AttackProgress => Enemy.ani.IsPlaying(attackClip) ? Enemy.ani.Current!.Time : -1;
    protected float EnemySpeed => Hero.GetCurrentSpeed() * speedMultiple;

    /// <summary>Where a hit throws the enemy: away from the hero.</summary>
    protected virtual Vector3 PushDirection => Hero.Owner.Forward;

    public override void Forget()
    {
        base.Forget();
        (isAttack, speedMultiple, push, pushTime) = (false, 0, 0, 0);
        attackClip = Enemy.useFlyAnims && Enemy.Fly_AttackClip != "" ? Enemy.Fly_AttackClip : Enemy.attackClip;
        attackKeyTime = attackClip == "" ? 0 : Enemy.attackKeyFrame.GetKeyFrameTime(Enemy.ani[attackClip]?.Length ?? 0);
    }

    public override void InitHurtState(float hurtTime)
    {
        if (!IsUndiverted)
        {
            BeginPush(hurtTime);
            if (TurnsWhenHurt)
            {
                Enemy.Face(-PushDirection);
            }
        }
    }

    /// <summary>Whether a hit makes it look at the hero.</summary>
    protected virtual bool TurnsWhenHurt => true;

    /// <summary>Metres by which the present hit throws it back.</summary>
    protected float Push => push;

    public override void HurtStateLogic(bool isFinish)
    {
        if (IsUndiverted)
        {
            MoveStateLogic();
            if (isFinish && curState == EnemyState.Move)
            {
                ChangeTo(EnemyState.Move);
            }
        }
        else if (!isFinish)
        {
            trans.Position += PushDirection * PushStep();
        }
        else
        {
            GoOnAfterHurt();
        }
    }

    protected virtual void GoOnAfterHurt()
    {
        AimAtMeeting(GetCurrentMeetDistance());
        ChangeTo(EnemyState.Run);
    }

    protected void SetPush(float[] distances) => backDistance = distances is [_, _, ..] ? distances : [0, 0];

    protected void BeginPush(float seconds)
    {
        push = Chance.Range(backDistance[0], backDistance[1]) * KeyBlows.PushOf(Hero.Slash.Force);
        (pushTime, pushSpeed) = (seconds, seconds > 0 ? 2 * push / seconds : 0);
    }

    /// <returns>The metres of this step: the push slows down evenly, and ends with the hurt clip.</returns>
    protected float PushStep()
    {
        var step = MathF.Min(Clock.Delta, pushTime);
        if (step <= 0)
        {
            return 0;
        }
        var braking = pushSpeed / pushTime;
        var metres = pushSpeed * step - braking * step * step / 2;
        (pushSpeed, pushTime) = (pushSpeed - braking * step, pushTime - step);
        return metres;
    }

    /// <summary>Chooses the place of the next meeting; without one the enemy stays where it is.</summary>
    protected void AimAtMeeting(float distance)
    {
        (target, speedMultiple) = (Hero.Owner.Position, 0);
        if (distance > 0 && Hero.playerTrackInfo is { } place)
        {
            Ahead.Clone(place);
            target += MovementBehaviour.MoveForward(Ahead, distance);
            speedMultiple = Vector3.Distance(target, trans.Position) / distance;
        }
    }

    /// <summary>The distance that the hero still has to the place where an enemy that runs at <c>meetSpeed</c> can be, too.</summary>
    protected virtual float GetCurrentMeetDistance()
    {
        var heroSpeed = Hero.GetCurrentSpeed();
        var (distance, approach) = MeetingSearch.Find(trans.Position, heroSpeed > 0 ? meetSpeed / heroSpeed : 1);
        return approach <= LeastApproach ? distance : 0;
    }

    protected float LeastApproach => MathF.Cos(float.DegreesToRadians(Enemy.minMeetAngle));

    /// <summary>For an enemy that had its hands full until now.</summary>
    public void Rearm() => ArmAttack();

    /// <summary>Gets ready to strike at the meeting.</summary>
    protected void ArmAttack() => Arm(Enemy.attackDistance + EnemySpeed * attackKeyTime);

    /// <summary>Gets ready to strike while running at a speed of its own.</summary>
    protected void ArmAttack(float speed) => Arm(Enemy.attackDistance + speed * attackKeyTime);

    protected void ArmChasingAttack(float closingSpeed) => Arm(closingSpeed > 0
        ? (Hero.GetCurrentSpeed() + closingSpeed) * (attackKeyTime + ChaseReach / closingSpeed)
        : Enemy.attackDistance);

    /// <summary>Strikes once the enemy is near the point and still on the right side of the hero.</summary>
    protected void UpdateAttack(Vector3 point, bool isChase)
    {
        var lead = Hero.Owner.LeadOf(trans.Position);
        if (isAttack && Vector3.Distance(trans.Position, point) <= attackReach && (isChase ? lead <= 0 : lead >= 0))
        {
            Strike();
        }
    }

    protected void UpdateAttackTrack(float gap)
    {
        if (isAttack && gap <= attackReach)
        {
            Strike();
        }
    }

    protected void Strike(bool runsOn = true)
    {
        isAttack = false;
        Enemy.ani.Restart(attackClip);
        MusicManager.instance?.PlayEnemyBlow(Enemy.hurtSoundId);
        if (runsOn)
        {
            Enemy.ani.Queue(Enemy.runClip);
        }
    }

    protected bool IsInReach(Vector3 point) => isAttack && Vector3.Distance(trans.Position, point) <= attackReach;

    protected void RunToTarget() => trans.Position += moveDir * EnemySpeed * Clock.Delta;

    protected void HeadForTarget()
    {
        moveDir = (target - trans.Position).Normalized;
        Enemy.Face(moveDir);
    }

    private void Arm(float reach)
    {
        if (HasAttack && !isAttack)
        {
            (isAttack, attackReach) = (true, reach);
        }
    }
}
