namespace Tumbleway.Game;

/// <summary>Ordinary running: along the road's direction, under gravity, with jumps and rolls.</summary>
public sealed class Running : CharacterState
{
    private const string TakeOffState = "人变形";

    /// <summary>Degrees from the vertical: on a steeper climb a runner neither jumps nor falls.</summary>
    private const float SteepestClimb = 40;

    /// <summary>A slowing on a slow road must not stop the runner or push it backwards.</summary>
    private const float SlowestStumble = 6;

    private const float FlyHeightDamp = 2;
    private const float BounceTurnSpeed = 3;
    private const float EnergyEffectSeconds = 3;
    private const float BoostEffectSeconds = 0.7f;
    private const float TiltSpeed = 3;
    private const float TiltProbeHeight = 3;

    public readonly TrackInfo groundTrackInfo = new();
    public readonly TrackInfo curTrackInfo = new();

    /// <summary>The share of <see cref="CharacterState.shiftSpeed"/> by the squared way left, in lanes.</summary>
    public Curve shiftCurve = Curve.Constant(1);
    public Curve jumpShiftCurve = Curve.Constant(1);

    public float timeTravelGravity = 100;
    public float maxBalanceX = 0.8f;

    /// <summary>The runner looks for its own road piece instead of asking the streamer.</summary>
    public bool isSelfGround;

    public PlebRunState runState;
    public Vector3 groundMoveDirection = Vector3.UnitZ;

    /// <summary>The velocity of this step.</summary>
    public Vector3 moveDir;

    public float speedY;

    private readonly TrackInfo preTrackInfo = new();
    private readonly Footing footing;
    private bool hasPreviousSample;

    public Running()
    {
        footing = new Footing(this);
        Lanes = new LaneShift(this);
        Bounce = new BounceArc(this);
        Climb = new WallClimb(this);
    }

    public LaneShift Lanes { get; }
    public BounceArc Bounce { get; }
    public WallClimb Climb { get; }
    public Ground? selfGround { get; private set; }

    /// <summary>False once the runner has been in the air for a second.</summary>
    public bool isGrounded => footing.isGrounded;

    private static float Delta => Clock.Delta * GameControl.gameTimeScale;

    public static float GetGroundDistance(SceneObject[] nodes, int id) =>
        nodes.Length < 3 ? 0 : EnemyTrackInfo.LengthOf(nodes, id, id + 1);

    public void Reset()
    {
        speedY = 0;
        Lanes.Stop();
        SampleRoad();
    }

    /// <summary>Drops all that is left of the last run's motion, and its road: the next one may be held before it is sampled.</summary>
    public void Rest()
    {
        (speedY, hasPreviousSample, canControl, recorder) = (0, false, true, null);
        groundTrackInfo.Clone(new());
        groundMoveDirection = Vector3.UnitZ;
        footing.Forget();
        Lanes.Stop();
        Climb.End();
        Bounce.CatchUp(float.MaxValue);
    }

    public void SetRunState(PlebRunState runStateVal) => runState = runStateVal;

    public override Vector3 GetMoveDirect() => groundMoveDirection;

    public override void HandleSwipe(SwipeDir swipeDir)
    {
        switch (swipeDir)
        {
            case SwipeDir.Up:
                Jump();
                break;
            case SwipeDir.Down:
                Roll();
                break;
            case SwipeDir.Left:
                TurnLeft();
                character.SetTurnInput(TurnDir.Left);
                break;
            case SwipeDir.Right:
                TurnRight();
                character.SetTurnInput(TurnDir.Right);
                break;
        }
    }

    public void TurnLeft() => Lanes.Turn(-1);

    public void TurnRight() => Lanes.Turn(1);

    /// <summary>A rival's choice: from the middle to either side, and from there back.</summary>
    public void HandleSwipeAuto() => character.trackId = character.trackId == 0 ? MathUtils.RandomSign() : 0;

    public override bool canRoll() =>
        character is { isFly: false, isFlyReward: false, isBounce: false, isDriverTiger: false, isClimp: false, isAutoMove: false }
        && playerCtrl is { isRowing: false } and not PlayerControl { curFlyingObject: not null };

    public override bool canJump() => canRoll() && !character.HasRiderSkill;

    public void Jump()
    {
        if (character.isCanControl && canJump() && WouldTakeOff())
        {
            TakeOff(playerCtrl.verticalSpeed);
            playerCtrl.OnJump();
        }
    }

    public override void MechaEndJump()
    {
        TakeOff(playerCtrl.mechaEndVerticalSpeed);
        playerCtrl.HeroAnimation?.playJumpWithJumpId(1);
    }

    /// <summary>In the air it is a dive.</summary>
    public void Roll()
    {
        if (canRoll() && (playerCtrl as PlayerControl)?.ChangeMechaToCar() != true)
        {
            speedY -= 2 * playerCtrl.verticalSpeed;
            BeginRoll();
        }
    }

    public override void StartAcc(float accTime, CameraParameterRecorder? recorder, bool speedUp, bool isenergySpeed)
    {
        if (DataController.isPkMode)
        {
            playerCtrl.ShowNewSpeedParticle(speedUp, isenergySpeed ? EnergyEffectSeconds : BoostEffectSeconds);
        }
        playerCtrl.speed = playerCtrl.currentSpeed;
        character.isEnergyAcc = isenergySpeed;
        BeginAcc(accTime, recorder, speedUp);
    }

    public override void BounceToPosition(Vector3 start, Vector3 target, float speedX,
        float gravity, CameraParameterRecorder? recorder)
    {
        this.recorder = recorder ?? this.recorder;
        Bounce.Start(start, target, speedX, gravity);
    }

    public override void Move()
    {
        var isPlayer = playerCtrl.IsPlayer();
        if (isPlayer && character.isAutoMove)
        {
            // The camera centres on the road, so that has to be known under a hero who is carried, too.
            SampleRoad();
            TakeRoadDirection();
            this.CheckGroundPath(playerCtrl, ignoreShift: false);
            return;
        }

        var dt = Delta;
        UpdateSpeed(dt);
        UpdateSpeedMultiper(1);
        MoveForward(dt);
        if (isPlayer)
        {
            this.CheckGroundPath(playerCtrl, ignoreShift: false);
        }
        NoteProgress();
        if (character.isCanShift)
        {
            Lanes.CheckTrack(dt);
        }
        Climb.UpdateClimpWall(dt);
    }

    public override void Dead() => characterController.Move(-Vector3.UnitY * playerCtrl.verticalSpeed * Delta);

    public override void UpdateLate()
    {
        footing.Step(Delta);
        Bounce.CatchUp(Delta);
        base.UpdateLate();
    }

    /// <summary>How far the runner came along the road in the last step.</summary>
    public float GetDeltaDistance()
    {
        if (!hasPreviousSample || GroundManager.instance?.curGround is not { } piece)
        {
            return 0;
        }
        var advance = WayTo(piece.trackNode, curTrackInfo);
        return curTrackInfo.id >= preTrackInfo.id || piece.preGround is not { trackNode: var left }
            ? advance - WayTo(piece.trackNode, preTrackInfo)
            : advance + EnemyTrackInfo.LengthOf(left, 0, left.Length) - WayTo(left, preTrackInfo);
    }

    internal void SampleRoad()
    {
        if (character.GetMoveDirection(Owner.Position) is { } sample)
        {
            groundTrackInfo.Clone(sample);
        }
    }

    /// <summary>Where on the road the runner is now.</summary>
    internal void NoteProgress()
    {
        var sample = playerCtrl is PlebControl pleb
            ? character.GetMoveDirectionNPC(pleb, selfGround, Owner.Position)
            : character.GetMoveDirection(Owner.Position);
        if (sample is not null)
        {
            preTrackInfo.Clone(hasPreviousSample ? curTrackInfo : sample);
            curTrackInfo.Clone(sample);
            hasPreviousSample = true;
        }
    }

    private static float WayTo(SceneObject[] nodes, TrackInfo sample) =>
        EnemyTrackInfo.LengthOf(nodes, 0, sample.id) + GetGroundDistance(nodes, sample.id) * sample.percent;

    private void TakeOff(float takeOffSpeed)
    {
        speedY = takeOffSpeed;
        footing.NoteTakeOff();
        BeginJump(takeOffSpeed);
    }

    private void UpdateSpeed(float dt)
    {
        if (character.isPlayFlyAni)
        {
            WaitForTakeOff();
        }
        else if (character.isBounce)
        {
            playerCtrl.speed = Bounce.Speed;
        }
        else if (character.isAcc)
        {
            CountAccTime(dt);
            var cruise = playerCtrl.currentSpeed;
            var goal = character.isAccUp
                ? cruise + (character.isEnergyAcc ? character.EnergySpeed : character.MaxSpeed)
                : MathF.Max(cruise - character.MinSpeed, MathF.Min(cruise, SlowestStumble));
            EaseSpeed(goal, character.AccSpeedDamp * dt);
        }
        else if (character.isFly || character.isChangeToMecha)
        {
            EaseSpeed(character.isFly ? character.flySpeed : playerCtrl.currentMechaSpeed, VehicleSpeedDamp * dt);
        }
        else
        {
            EaseSpeed(playerCtrl.currentSpeed, character.DecSpeedDamp * dt);
        }
    }

    internal void WaitForTakeOff()
    {
        playerCtrl.speed = 0;
        if (playerCtrl.HeroAnimation?.IsInState(TakeOffState) == true)
        {
            return;
        }
        character.isPlayFlyAni = false;
        if (CameraFollow.Instance is { } camera)
        {
            camera.preFlyTargetPos = camera.target.Position;
            camera.AccParticle?.Active = true;
        }
    }

    private void MoveForward(float dt)
    {
        if (playerCtrl.tutorialManager is { IsTutorial: true, isEnableInput: true, curGesture: Gesture.Right })
        {
            speedY = 0;
            return;
        }
        selfGround = null;
        if (character.isCutscenes)
        {
            return;
        }
        if (character.isBounce)
        {
            // The lanes pull at a flying runner, too, so they must keep bending with the road.
            FindRoad();
            TakeRoadDirection();
            Bounce.Advance(dt);
            TurnTowards(Bounce.Direction, BounceTurnSpeed * dt);
            return;
        }

        if (character.isShot)
        {
            moveDir = (Bounce.Target - Owner.Position).Normalized * Bounce.Speed;
            characterController.Move(moveDir * dt);
        }
        else if (FindRoad())
        {
            FollowRoad(dt);
        }
        var heading = Vectors.Blend(groundTrackInfo.direct.Flat.Normalized,
            groundTrackInfo.nextDirect.Flat.Normalized, groundTrackInfo.percent);
        TurnTowards(heading, rotSpeed * dt);
        if (playerCtrl.IsPlayer())
        {
            GroundManager.instance?.CheckSplineState(groundTrackInfo.id);
        }
    }

    private bool FindRoad()
    {
        if (isSelfGround)
        {
            selfGround = OwnGroundSearch.Find(Owner, runState, groundTrackInfo);
            return selfGround is not null;
        }
        SampleRoad();
        return true;
    }

    private void TakeRoadDirection()
    {
        if (groundTrackInfo.direct != Vector3.Zero)
        {
            groundMoveDirection = DataController.isPkMode ? Vector3.UnitZ : groundTrackInfo.direct.Normalized;
        }
    }

    private void FollowRoad(float dt)
    {
        TakeRoadDirection();
        moveDir = groundMoveDirection * playerCtrl.GetCurrentSpeed();
        speedY -= character.isTimeTravel ? timeTravelGravity * dt : 0;
        if (!character.isClimp && moveDir != Vector3.Zero && Vectors.Angle(Vector3.UnitY, moveDir) >= SteepestClimb)
        {
            moveDir.Y += speedY;
        }

        var sideways = playerCtrl.isBalanceShift ? TiltStep(dt) : Lanes.PendingStep;
        var holdsGround = speedY <= 0 && !character.isFly;
        characterController.Move(moveDir * dt + sideways + FlyHeightStep(dt), holdsGround);
    }

    private Vector3 FlyHeightStep(float dt) => character.isFly
        ? Owner.Up * (groundTrackInfo.start.Y - Owner.Position.Y + Owner.Up.Y * character.flyHeight) * dt * FlyHeightDamp
        : Vector3.Zero;

    private Vector3 TiltStep(float dt)
    {
        FollowTilt(maxBalanceX, dt);
        var step = Owner.Right * playerCtrl.roadWidth * curBalanceX * dt * TiltSpeed;
        var isWalled =
            Probe.Ray(Owner.Position + Owner.Up * TiltProbeHeight, Owner.Right * MathF.Sign(curBalanceX), out _, 1, Layer.Ground);
        return isWalled ? Vector3.Zero : step;
    }

    private void TurnTowards(Vector3 heading, float share)
    {
        if (heading != Vector3.Zero)
        {
            Owner.Rotation = Rotations.Blend(Owner.Rotation, Rotations.Look(heading), share);
        }
    }
}
