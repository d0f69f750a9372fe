namespace Tumbleway.Game;

/// <summary>One way of moving along the road. A runner always has exactly one that is current.</summary>
public abstract class CharacterState : Component
{
    /// <summary>How quickly speed follows the mech's and a flight's own, per second.</summary>
    protected const float VehicleSpeedDamp = 5;

    private const float MostTiltChange = 10;

    /// <summary>The share of the screen's width from which a pointer steers with full force.</summary>
    private const float PointerReach = 0.15f;

    /// <summary>Scales the forward motion of all runners; it rises from 0 again after a revival.</summary>
    public static float speedMultiplier = 1;

    /// <summary>Metres a second sideways in a lane change, before the curves.</summary>
    public float shiftSpeed = 20;

    public bool canControl = true;

    /// <summary>How quickly the runner turns into the road's direction, per second.</summary>
    public float rotSpeed = 10;

    /// <summary>The camera setting of the acceleration or bounce under way.</summary>
    [NotAuthored] public CameraParameterRecorder? recorder;

    public CharacterControl playerCtrl => field ??= Owner.Require<CharacterControl>();
    public Character character => playerCtrl.character;
    public CapsuleMover characterController => character.characterController;

    /// <summary>Metres a second that the road really goes by.</summary>
    public virtual float GroundSpeed => playerCtrl.GetCurrentSpeed();

    /// <summary>-1 to 1 while the runner is steered freely.</summary>
    protected float curBalanceX { get; private set; }

    public virtual void Init() { }

    /// <summary>Once a step while the run is on.</summary>
    public virtual void Move() { }

    /// <summary>Once a step while the hero is out of hearts.</summary>
    public virtual void Dead() { }

    public virtual void MechaEndJump() { }

    public virtual void StartAcc(float accTime, CameraParameterRecorder? recorder, bool speedUp, bool isenergySpeed) { }

    public virtual void BounceToPosition(Vector3 start, Vector3 target, float speedX,
        float gravity, CameraParameterRecorder? recorder)
    { }

    /// <summary>Acts on a swipe. <see cref="HeroControls"/> has decided already whether the hero does.</summary>
    public virtual void HandleSwipe(SwipeDir swipeDir) { }

    public virtual bool canJump() => true;

    public virtual bool canRoll() => true;

    public virtual Vector3 GetMoveDirect() => Vector3.UnitZ;

    public virtual void StopAcc()
    {
        if (character.isAcc)
        {
            character.acceleratorTime = 0;
            character.isAcc = character.isEnergyAcc = false;
            RestoreCamera();
        }
    }

    public virtual void UpdateLate()
    {
        if (character.isRoll && (character.rollTime -= Clock.Delta) < 0)
        {
            character.isRoll = false;
        }
    }

    public virtual void UpdateSpeedMultiper(float target) =>
        speedMultiplier = Maths.Blend(speedMultiplier, character.isFly ? character.flySpeedMultiplier : target, Clock.Delta);

    internal void RestoreCamera()
    {
        recorder.OrNull()?.RestoreCameraParam();
        recorder = null;
    }

    /// <param name="side">-1 left, 1 right.</param>
    internal void AnnounceTurn(int side, bool isTurnBack)
    {
        if (side < 0)
        {
            playerCtrl.OnTurnLeft(isTurnBack);
        }
        else
        {
            playerCtrl.OnTurnRight(isTurnBack);
        }
    }

    protected void BeginAcc(float accTime, CameraParameterRecorder? view, bool speedUp)
    {
        // The view of a boost that is cut short would otherwise stay for good.
        if (view is null && !character.isBounce)
        {
            RestoreCamera();
        }
        recorder = view ?? recorder;
        (character.MaxAccTime, character.acceleratorTime) = (accTime, 0);
        (character.isAcc, character.isAccUp, character.isRoll) = (true, speedUp, false);
    }

    protected void CountAccTime(float dt)
    {
        if ((character.acceleratorTime += dt) > character.MaxAccTime)
        {
            StopAcc();
        }
    }

    protected void EaseSpeed(float goal, float share) => playerCtrl.speed = Maths.Blend(playerCtrl.speed, goal, share);

    /// <summary>Whether a wish to jump lifts the runner now. In the air it is remembered for the landing.</summary>
    protected bool WouldTakeOff()
    {
        character.isJumpDouble |= character.IsJump;
        return !character.IsJump && !character.isFall && (playerCtrl as PlayerControl)?.ChangeCarToMecha() != true;
    }

    /// <returns>Whether another jump was asked for in the air.</returns>
    internal bool EndJumpAndTakeQueued()
    {
        var isQueued = character.isJumpDouble;
        (character.IsJump, character.isJumpDouble) = (false, false);
        return isQueued;
    }

    protected void BeginJump(float takeOffSpeed)
    {
        playerCtrl.curVerticalSpeed = takeOffSpeed;
        (character.IsJump, character.isRoll, character.jumpTime) = (true, false, 0);
    }

    /// <returns>The jump's height above where it began.</returns>
    protected float AdvanceJump(float dt)
    {
        var time = character.jumpTime += dt;
        return playerCtrl.curVerticalSpeed * time - 0.5f * playerCtrl.gravity * time * time;
    }

    protected void BeginRoll()
    {
        (character.isRoll, character.rollTime) = (true, character.MaxRollTime);
        playerCtrl.OnRoll();
    }

    internal void EndFall()
    {
        if (character.isFall)
        {
            character.isFall = character.isJustEndFly = false;
            playerCtrl.OnFall();
        }
    }

    /// <summary>The left and right keys, or a held pointer that the runner makes for, stand in for tilting the device.</summary>
    protected void FollowTilt(float limit, float dt) =>
        curBalanceX = Maths.Blend(curBalanceX, Math.Clamp(Input.Horizontal + WayToPointer(), -limit, limit), dt * MostTiltChange);

    private float WayToPointer() => Input.IsPointerDown && CameraFollow.Instance?.cam is { } camera
        ? (Input.PointerPosition.X - camera.WorldToScreen(Owner.Position).X) / (Device.ScreenSize.X * PointerReach)
        : 0;
}
