namespace Tumbleway.Game;

/// <summary>
/// What leads an enemy through its encounter with the hero. It has the way onto the road, which is straight, a curve or an arc; the
/// kinds of encounter add what follows.
/// </summary>
public abstract class EnemyLogicBase(EnemyBase enemy)
{
    public float hp;

    /// <summary>Shown on the hit bar.</summary>
    public int level;

    /// <summary>Whether it may fall to the ground.</summary>
    public bool needCheckGound = true;

    /// <summary>A hit ends the way onto the road.</summary>
    public bool isHurtInterrupt = true;

    private BezierUtil? bezier;
    private OnBezierFinished? curveEnded;
    private float totalTime;
    private float curTime;
    private float startSpeed;
    private float accelerate;
    private bool isCurveEnd;

    public MoveType moveType { get; private set; }

    protected EnemyBase Enemy => enemy;
    protected SceneObject trans => enemy.Owner;
    protected Vector3 start { get; private set; }
    protected Vector3 end { get; private set; }
    protected Vector3 moveDir { get; set; }

    /// <summary>By how much the last step on the way overshot its end.</summary>
    protected float error_value { get; private set; }

    protected float CurveLength => bezier?.totalDistance ?? 0;

    /// <summary>The state that the encounter itself has entered last; being hurt doesn't count.</summary>
    protected EnemyState curState { get; set; }

    protected static PlayerControl Hero => PlayerControl.Instance!;

    /// <summary>Towards one who looks out of the picture: the hero, or the cart that is chased.</summary>
    protected static Vector3 FacingHero => HeroDistances.IsRunAfterLevel ? Hero.Owner.Forward : -Hero.Owner.Forward;

    /// <summary>On its way onto the road, from which no hit diverts it.</summary>
    protected bool IsUndiverted => !isHurtInterrupt && curState == EnemyState.Move;

    /// <summary>Makes it ready for the enemy's next life.</summary>
    public virtual void Forget() =>
        (curState, needCheckGound, curTime, error_value, isCurveEnd) = (EnemyState.None, true, 0, 0, false);

    public void InitMoveData(Vector3 start, Vector3 end) => (moveType, this.start, this.end) = (MoveType.直线移动, start, end);

    public void InitCurveData(BezierUtil path, Vector3 start, Vector3 end)
    {
        (moveType, bezier, this.start, this.end, isCurveEnd) = (MoveType.曲线移动, path, start, end, false);
        path.OnFinished(curveEnded ??= overshoot => (error_value, isCurveEnd) = (overshoot, true));
    }

    public void InitParabolaData(Vector3 start, Vector3 end, float upSpeed, float seconds) =>
        (moveType, this.start, this.end, startSpeed, totalTime, curTime) = (MoveType.抛物线, start, end, upSpeed, seconds, 0);

    public void InitMoveState()
    {
        curState = EnemyState.Move;
        if (moveType == MoveType.直线移动)
        {
            moveDir = (end - trans.Position).Normalized;
        }
        else if (moveType == MoveType.抛物线 && totalTime > 0)
        {
            accelerate = 2 * ((end - start).Y - startSpeed * totalTime) / (totalTime * totalTime);
        }
    }

    public abstract void MoveStateLogic();

    public abstract void InitRunState();

    public abstract void RunStateLogic();

    /// <param name="hurtTime">Seconds that the hurt clip lasts.</param>
    public abstract void InitHurtState(float hurtTime);

    /// <param name="isFinish">The hurt clip is over.</param>
    public abstract void HurtStateLogic(bool isFinish);

    protected abstract void MoveStateFinished();

    /// <summary>A step on the way onto the road. An arc takes its own time, whatever the speed.</summary>
    protected void ApplyStateLogic(float speed)
    {
        bool hasArrived;
        switch (moveType)
        {
            case MoveType.曲线移动:
                trans.Position = bezier!.GetPointAtDistance(Clock.Delta * speed);
                hasArrived = isCurveEnd;
                break;
            case MoveType.抛物线:
                curTime = MathF.Min(totalTime, curTime + Clock.Delta);
                hasArrived = curTime >= totalTime;
                var place = Vector3.Lerp(start, end, totalTime > 0 ? curTime / totalTime : 1);
                place.Y = start.Y + startSpeed * curTime + accelerate * curTime * curTime / 2;
                trans.Position = hasArrived ? end : place;
                break;
            default:
                trans.Position += moveDir * speed * Clock.Delta;
                var left = Vector3.Dot(moveDir, end - trans.Position);
                hasArrived = left <= 0;
                if (hasArrived)
                {
                    (error_value, trans.Position) = (-left, end);
                }
                break;
        }
        if (hasArrived)
        {
            MoveStateFinished();
        }
    }

    /// <summary>What a curve has overshot is made up for on the way that follows.</summary>
    protected void MakeUpOvershoot()
    {
        if (moveType == MoveType.曲线移动 && error_value > 0)
        {
            trans.Position += moveDir * error_value;
        }
        error_value = 0;
    }

    protected void ChangeTo(EnemyState state)
    {
        curState = state;
        enemy.HandleMessage(state);
    }
}
