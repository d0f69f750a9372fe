namespace Tumbleway.Game;

/// <summary>Comes up from behind, keeps a gap to the hero for a while, and then catches up to strike.</summary>
public sealed class RunAfterEnemyLogic(EnemyBase enemy) : EnemyAttackBehaviour(enemy)
{
    private enum Stage { Chase, Still, Catch, AfterHurt }

    /// <summary>One that has overtaken the hero by so much is out of the game.</summary>
    private const float GoneAhead = 60;

    private readonly EnemyTrackInfo place = new();
    private EnemyControl marker = null!;
    private RunAfterEnemyBaseData data = new();
    private readonly Excursion excursion = new();
    private Stage stage;
    private Vector3 pre_pos;

    /// <summary>From its point on the road: to the right, up and forwards.</summary>
    private Vector3 offset;
    private Vector3 offsetBeforeCatch;

    /// <summary>By how much it has made room for others, likewise.</summary>
    private Vector3 yielded;

    private float approachSpeed;
    private float stillTime;
    private float catchDistance;
    private float caught;
    private bool isBackTrack;

    /// <summary>The way from the enemy to the hero along the road.</summary>
    private float Gap => Hero.playerTrackInfo is { } hero && hero.IsJoinedWith(place) ? hero - place : 0;

    protected override Vector3 PushDirection => -Hero.Owner.Forward;

    public void Init(EnemyControl marker, RunAfterEnemyBaseData data)
    {
        (this.marker, this.data, pre_pos, stage, isBackTrack, yielded) = (marker, data, trans.Position, Stage.Chase, false, Vector3.Zero);
        excursion.Begin(marker);
        (meetSpeed, approachSpeed, offset) = (data.meetSpeed, data.runSpeed, new(marker.trackShift, marker.trackHeight, 0));
        place.Clone(marker.enemyTrackIn!);
        SetPush(data.backDistance);
        ChangeTo(EnemyState.Move);
    }

    public override void MoveStateLogic()
    {
        ApplyStateLogic(data.moveSpeed);
        Enemy.Face(marker.needFaceToPlayer ? Hero.Owner.Forward : trans.Position - pre_pos);
        pre_pos = trans.Position;
    }

    public override void InitRunState()
    {
        curState = EnemyState.Run;
        if (stage == Stage.Chase)
        {
            stillTime = 0;
            approachSpeed = MathF.CopySign(data.runSpeed, Gap > data.stillDistance ? 1 : -1);
        }
    }

    public override void RunStateLogic()
    {
        if (Hero.Owner.LeadOf(trans.Position) > GoneAhead)
        {
            Enemy.Recycle();
            return;
        }
        switch (stage)
        {
            case Stage.Chase:
                Advance(Hero.GetCurrentSpeed() + approachSpeed);
                if (approachSpeed > 0 ? Gap <= data.stillDistance : Gap >= data.stillDistance)
                {
                    stage = Stage.Still;
                    excursion.Restart();
                }
                break;
            case Stage.Still:
                Advance(Hero.GetCurrentSpeed());
                trans.Position += excursion.Step(trans, marker.end);
                if ((stillTime += Clock.Delta) >= data.stillDuration)
                {
                    CatchUp(alongRoad: data.isHurtAlongTrack);
                    ArmChasingAttack(meetSpeed);
                }
                break;
            case Stage.Catch:
                SlideToRoadLine();
                Advance(Hero.GetCurrentSpeed() + meetSpeed);
                UpdateAttackTrack(Gap);
                break;
            case Stage.AfterHurt:
                RunToTarget();
                UpdateAttack(target, isChase: true);
                break;
        }
    }

    public override void InitHurtState(float hurtTime)
    {
        if (IsUndiverted)
        {
            return;
        }
        isBackTrack = data.isHurtAlongTrack && curState == EnemyState.Run && stage != Stage.AfterHurt;
        BeginPush(hurtTime);
        if (!isBackTrack)
        {
            Enemy.Face(Hero.Owner.Forward);
        }
    }

    public override void HurtStateLogic(bool isFinish)
    {
        if (isBackTrack && !isFinish)
        {
            MovementBehaviour.MoveBack(place, PushStep());
            PutOnRoad();
        }
        else
        {
            base.HurtStateLogic(isFinish);
        }
    }

    protected override void MoveStateFinished()
    {
        stage = Stage.Chase;
        ChangeTo(EnemyState.Run);
    }

    protected override void GoOnAfterHurt()
    {
        CatchUp(isBackTrack);
        ChangeTo(EnemyState.Run);
        ArmAttack();
    }

    /// <summary>It runs as fast as the hero, and its own speed comes on top.</summary>
    protected override float GetCurrentMeetDistance()
    {
        var heroSpeed = Hero.GetCurrentSpeed();
        var (distance, approach) = MeetingSearch.Find(trans.Position, heroSpeed > 0 ? meetSpeed / heroSpeed + 1 : 1);
        return approach >= LeastApproach ? distance : 0;
    }

    private void CatchUp(bool alongRoad)
    {
        if (!alongRoad)
        {
            stage = Stage.AfterHurt;
            AimAtMeeting(GetCurrentMeetDistance());
            moveDir = (target - trans.Position).Flat.Normalized;
            return;
        }
        // Whoever had to make room comes back for the blow, or would miss the hero.
        offset += yielded;
        (stage, caught, offsetBeforeCatch, yielded) = (Stage.Catch, 0, offset, Vector3.Zero);
        var gap = Gap;
        catchDistance = gap > 0 && meetSpeed > 0 ? gap + gap / meetSpeed * Hero.GetCurrentSpeed() : 0;
    }

    private void SlideToRoadLine()
    {
        if (catchDistance > 0)
        {
            caught = MathF.Min(catchDistance, caught + (Hero.GetCurrentSpeed() + meetSpeed) * Clock.Delta);
            offset = offsetBeforeCatch * (1 - caught / catchDistance);
        }
    }

    private void Advance(float speed)
    {
        MovementBehaviour.MoveForward(place, speed * Clock.Delta);
        PutOnRoad();
    }

    /// <summary>Whoever is pressed to the edge of the road falls back instead.</summary>
    private void GiveWay()
    {
        var step = ElbowRoom.StepFor(Enemy);
        var aside = offset.X + yielded.X + step.X;
        var kept = Math.Clamp(aside, -ElbowRoom.Edge, ElbowRoom.Edge);
        yielded += new Vector3(step.X + kept - aside, step.Y, -MathF.Min(MathF.Abs(aside - kept), MathF.Abs(step.X)));
    }

    private void PutOnRoad()
    {
        if (place.curGround is null)
        {
            Enemy.Recycle();
            return;
        }
        trans.Rotation = MovementBehaviour.GetQuaternionLerp(place);
        GiveWay();
        var way = offset + yielded;
        trans.Position = place.GetCurrentPosition() + trans.Right * way.X + trans.Up * way.Y + trans.Forward * way.Z;
    }
}
