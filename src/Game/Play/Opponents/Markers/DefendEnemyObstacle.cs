namespace Tumbleway.Game;

/// <summary>A thing that rolls in during a defend stop, waits, and leaves again, unless it is bowled over.</summary>
public sealed class DefendEnemyObstacle : PlanMarker<DefendEnemyObstacleData>
{
    private enum State { None, Run, Wait, Exit, Hit }

    private const float PathSpacing = 0.5f;
    private const float StepsPerSecond = 60;

    public SceneObject? stopPoint;
    public SceneObject? exitPoint;
    public SceneObject? hitPoint;

    /// <summary>The axis about which it spins when it is hit.</summary>
    public SceneObject? rotCenter;

    public SceneObject[] runBezierPoints = [];
    public SceneObject[] exitBezierPoints = [];
    public SceneObject[] hitBezierPoints = [];
    public ClipPlayer? ani;

    /// <summary>The part that travels; the points of its ways stay behind.</summary>
    public SceneObject target = null!;

    public string runClip = "";
    public string standClip = "";
    public string flyClip = "";

    /// <summary>What is seen and heard where it is bowled over.</summary>
    public SceneObject? hitEffect;

    private readonly BezierUtil path = new();
    private DefendEnemyObstacleData record = new();
    private State curState;
    private Vector3 pre_pos;
    private Vector3 rotAxis;
    private float curTime;
    private float curRotSpeed;
    private float curRotAngle;
    private bool playedWaitSpecialAni;

    /// <summary>What it plays while it waits.</summary>
    public ClipState? waitSpecialAni => GetData()?.waitSpecialAniName is { Length: > 0 } clip ? ani?[clip] : null;

    /// <summary>A stop has started it.</summary>
    public bool isCreated { get; private set; }

    public bool IsWaiting => curState == State.Wait;
    public float appearTime => record.appearTime;

    public void Init()
    {
        record = GetData() ?? record;
        (curState, isCreated) = (State.None, false);
        target.ResetLocalPose();
        target.Active = false;
        hitEffect?.Active = false;
    }

    public void OnStart()
    {
        (isCreated, target.Active, pre_pos) = (true, true, Owner.Position);
        SetState(record.runSpeed > 0 ? State.Run : State.Wait);
    }

    /// <summary>Bowls it over, if it waits.</summary>
    public void OnHurt()
    {
        if (IsWaiting)
        {
            SetState(State.Hit);
        }
    }

    protected override void Step()
    {
        if (!Master.IsGameRun)
        {
            return;
        }
        switch (curState)
        {
            case State.Run:
                Follow(record.runSpeed);
                break;
            case State.Wait:
                Wait();
                break;
            case State.Exit:
                Follow(record.exitSpeed);
                break;
            case State.Hit:
                Follow(record.hitSpeed);
                Spin();
                break;
        }
    }

    private void SetState(State state)
    {
        (curState, curTime) = (state, 0);
        switch (state)
        {
            case State.Run:
                Play(runClip);
                Begin(target, runBezierPoints, stopPoint, _ => SetState(State.Wait));
                break;
            case State.Wait:
                playedWaitSpecialAni = false;
                Play(standClip);
                break;
            case State.Exit:
                Play(runClip);
                Begin(stopPoint, exitBezierPoints, exitPoint, _ => Leave());
                break;
            case State.Hit:
                Play(flyClip);
                if (hitEffect is not null)
                {
                    hitEffect.Active = true;
                    CharacterControl.PlayEffect(hitEffect);
                }
                (curRotAngle, curRotSpeed, rotAxis) = (0, record.rotSpeed, rotCenter?.Forward ?? Vector3.UnitX);
                Begin(stopPoint, hitBezierPoints, hitPoint, _ => EndHit());
                break;
        }
    }

    /// <summary>All points must be children of this one, as the walker measures their distance in their parent's space.</summary>
    private void Begin(SceneObject? from, SceneObject[] guides, SceneObject? to, OnBezierFinished ended)
    {
        path.Init([from ?? target, .. guides, to ?? target], PathSpacing);
        path.OnFinished(ended);
    }

    private void Play(string clip)
    {
        if (clip != "")
        {
            ani?.Play(clip, fade: 0.15f);
        }
    }

    private void Follow(float speed)
    {
        target.Position = path.GetPointAtDistance(speed * Clock.Delta);
        if (record.isChangeDir && (curState != State.Hit || !record.RotWhenHited)
            && (target.Position - pre_pos).Normalized is var way && way != Vector3.Zero)
        {
            target.Rotation = Rotations.Look(way);
        }
        pre_pos = target.Position;
    }

    private void Wait()
    {
        curTime += Clock.Delta;
        if (!playedWaitSpecialAni && curTime >= record.waitForAniTime && waitSpecialAni is { } special)
        {
            playedWaitSpecialAni = true;
            ani!.Restart(special.Name);
        }
        if (!record.dontExit && curTime >= record.waitTime)
        {
            SetState(State.Exit);
        }
    }

    private void Spin()
    {
        if (record.RotWhenHited && MathF.Abs(curRotAngle) < MathF.Abs(record.rotAngle))
        {
            curRotSpeed += record.rotAccSpeed * Clock.Delta;
            var turn = curRotSpeed * Clock.Delta * StepsPerSecond;
            curRotAngle += turn;
            target.Rotation = Rotations.AroundAxis(rotAxis, turn) * target.Rotation;
        }
    }

    private void EndHit()
    {
        curState = State.None;
        target.Active = record.hideAfterHitFin; // in the plans it means the contrary: true lets it lie there
    }

    private void Leave() => (curState, target.Active) = (State.None, false);
}
