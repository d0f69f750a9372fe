namespace Tumbleway.Game;

/// <summary>Carries a runner along a smooth curve; its lane is an offset from the curve, and a jump a height above it.</summary>
public sealed class SplineRun : CharacterState
{
    private const float ShiftDamp = 6;
    private const float InLane = 0.01f;
    private const float TiltLanes = 1.5f;
    private const float RivalEffectSeconds = 0.7f;

    private Spline spline = null!;
    private float curDistance;
    private Vector3 shiftPoint;

    /// <summary>The height at which the jump began, such as that of a roof or of a mech's seat.</summary>
    private float takeOffHeight;

    /// <summary>In lanes.</summary>
    private float shift;

    public SplineTrackInfo trackInfo { get; private set; }
    public Vector3 splinePosition => trackInfo.position;

    /// <summary>Above the curve.</summary>
    public float height { get; private set; }

    public override float GroundSpeed => playerCtrl.currentSpeed * speedMultiplier;

    public void Reset(Spline spline)
    {
        (this.spline, shift) = (spline, character.trackId);
        if (playerCtrl.IsPlayer())
        {
            MusicManager.PlayOneShotUI("guideLine");
        }
        spline.Init();
        EndFall();
        if (character.isFly)
        {
            playerCtrl.skillControl.EndFly();
        }
        curDistance = spline.GetDistanceByPosition(Owner.Position);
        trackInfo = spline.GetPointAtDistance(curDistance);
        height = Owner.Position.Y - splinePosition.Y;
        if (character.IsJump)
        {
            character.jumpTime = MathF.Max(0, character.jumpTime - Clock.Delta);
            takeOffHeight = MathF.Max(0, height - AdvanceJump(0));
        }
        Place(Clock.Delta);
        Log.d($"height:{height} jumpTime:{character.jumpTime}");
    }

    public override void Move()
    {
        if (character.isPlayFlyAni && playerCtrl is PlayerControl hero)
        {
            hero.running.WaitForTakeOff();
            if (character.isPlayFlyAni)
            {
                return;
            }
        }
        UpdateSpeedMultiper(1);
        Place(Clock.Delta);
        if (curDistance >= spline.lengthTotal)
        {
            GroundManager.instance?.ChangeCurGroundFromSpline(playerCtrl);
        }
        if (playerCtrl.IsPlayer())
        {
            this.CheckGroundPath(playerCtrl, ignoreShift: false);
        }
    }

    public override void Dead()
    {
        Sink(Clock.Delta);
        Owner.Position = shiftPoint + Owner.Up * height;
    }

    public override Vector3 GetMoveDirect() => spline.GetForward(curDistance, spline.lengthTotal);

    /// <summary>On a curve the speeds of an acceleration are absolute, and work through the multiplier.</summary>
    public override void UpdateSpeedMultiper(float target)
    {
        if (character.isFly)
        {
            speedMultiplier = ShareOfCruise(character.flySpeed);
        }
        else if (character is { isAcc: true, isBounce: false })
        {
            CountAccTime(Clock.Delta);
            EaseSpeed(character.isAccUp ? character.MaxSpeed : character.MinSpeed, character.AccSpeedDamp * Clock.Delta);
            speedMultiplier = ShareOfCruise(playerCtrl.speed);
        }
        else if (character.isChangeToMecha)
        {
            EaseSpeed(playerCtrl.currentMechaSpeed, VehicleSpeedDamp * Clock.Delta);
        }
        else if (playerCtrl.speed > playerCtrl.currentSpeed)
        {
            EaseSpeed(playerCtrl.currentSpeed, character.DecSpeedDamp * Clock.Delta);
            speedMultiplier = ShareOfCruise(playerCtrl.speed);
        }
        else
        {
            speedMultiplier = target;
        }
    }

    public override void StartAcc(float accTime, CameraParameterRecorder? recorder, bool speedUp, bool isenergySpeed)
    {
        Log.e($"是否加速=={speedUp}");
        if (speedUp)
        {
            playerCtrl.showSpeedupParticle(playerCtrl.IsPlayer() ? accTime : RivalEffectSeconds);
        }
        BeginAcc(accTime, recorder, speedUp);
    }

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
            case SwipeDir.Left or SwipeDir.Right when !character.isAutoMove:
                Turn(swipeDir == SwipeDir.Left ? -1 : 1);
                break;
        }
    }

    public override bool canJump() =>
        !playerCtrl.isRowing && character is { isFly: false, isBounce: false, isDriverTiger: false, isRide: false, isClimp: false };

    public override bool canRoll() => canJump() && !character.isRoll;

    public void Jump()
    {
        if (character.isCanControl && canJump() && WouldTakeOff())
        {
            TakeOff(playerCtrl.verticalSpeed, height);
            playerCtrl.OnJump();
        }
    }

    public void Roll()
    {
        if (canRoll() && (playerCtrl as PlayerControl)?.ChangeMechaToCar() != true)
        {
            BeginRoll();
        }
    }

    public override void MechaEndJump()
    {
        TakeOff(playerCtrl.mechaEndVerticalSpeed, MathF.Max(0, Vector3.Dot(Owner.Position - shiftPoint, Owner.Up)));
        playerCtrl.HeroAnimation?.playJumpWithJumpId(1);
    }

    private void TakeOff(float takeOffSpeed, float from)
    {
        takeOffHeight = from;
        BeginJump(takeOffSpeed);
    }

    private float ShareOfCruise(float speed) => playerCtrl.currentSpeed == 0 ? 1 : speed / playerCtrl.currentSpeed;

    private void Turn(int side)
    {
        var path = this.GetTurnChangePathState(playerCtrl, isLeft: side < 0);
        if (path == PathTurn.Refused)
        {
            return;
        }
        character.isJumpDouble = false;
        character.isCanShiftMove = character.trackId != side;
        AnnounceTurn(side, isTurnBack: character.trackId == side);
        if (path == PathTurn.SamePath)
        {
            character.ChangeTrack(side);
        }
        character.SetTurnInput(side < 0 ? TurnDir.Left : TurnDir.Right);
        character.isShiftMove = true;
    }

    private void Place(float dt)
    {
        curDistance += dt * GroundSpeed;
        UpdateHeight(dt);
        trackInfo = spline.GetPointAtDistance(curDistance);
        shiftPoint = splinePosition + Owner.Right * playerCtrl.roadWidth * LanesAside(dt);
        if (height <= 0)
        {
            Land();
        }
        Owner.Position = shiftPoint + Owner.Up * height;
        Owner.Rotation = Rotations.Blend(Owner.Rotation, spline.GetQuaternionAtDistance(curDistance), rotSpeed * dt);
    }

    private void UpdateHeight(float dt)
    {
        if (character.isRoll)
        {
            Sink(dt);
            character.isJumpDouble &= height > 0;
        }
        else if (character.IsJump)
        {
            height = takeOffHeight + AdvanceJump(dt);
            if (height <= 0)
            {
                playerCtrl.OnGround();
            }
        }
        else if (character.isFly)
        {
            height = character.flyHeight;
        }
        else if (character.isFlyReward)
        {
            // The reward flight holds the hero up itself, until it drops it from there.
            height = MathF.Max(0, Owner.Position.Y - splinePosition.Y);
        }
        else
        {
            Sink(dt);
        }
    }

    private void Sink(float dt) => height = MathF.Max(0, height - playerCtrl.gravity * dt);

    private float LanesAside(float dt)
    {
        shift = Maths.Blend(shift, character.trackId, dt * ShiftDamp * playerCtrl.speedRatio);
        if (character.isShiftMove && MathF.Abs(shift - character.trackId) < InLane)
        {
            (shift, character.isShiftMove) = (character.trackId, false);
        }
        if (!playerCtrl.isBalanceShift)
        {
            return shift;
        }
        FollowTilt(1, dt);
        return TiltLanes * curBalanceX;
    }

    private void Land()
    {
        height = 0;
        if (character.IsJump)
        {
            playerCtrl.OnTouchDown();
            if (EndJumpAndTakeQueued())
            {
                Jump();
            }
        }
        character.isBounce = character.isFly = false;
    }
}
