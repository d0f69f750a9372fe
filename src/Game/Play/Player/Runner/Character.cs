namespace Tumbleway.Game;

/// <summary>A runner's lane, and the flags that say what it is doing and what has been done to it.</summary>
public sealed class Character : Component
{
    public CharacterControl playerCtrl = null!;
    public Healthy healthy = null!;

    /// <summary>-1 left, 0 middle, 1 right.</summary>
    public int trackId;

    /// <summary>The turn asked for last, even if it was refused.</summary>
    public TurnDir turnInput;

    /// <summary>The direction of the last lane change.</summary>
    public SwipeDir directInput;

    public bool isCanControl = true;
    public bool isCanShift = true;
    public bool isShiftMove;

    /// <summary>The last lane change had room; one without is shown as a knock.</summary>
    public bool isCanShiftMove;

    public bool isJumpDouble;
    public float jumpTime;
    public bool isRoll;
    public float rollTime;
    public float MaxRollTime = 1;
    public bool isFall;
    public bool isBounce;
    public bool isShot;
    public bool isClimp;

    /// <summary>An obstacle moves the runner; its own motion rests.</summary>
    public bool isAutoMove;

    public bool isCutscenes;
    public bool isTimeTravel;
    public bool isHaidi;

    public bool isAcc;
    public bool isEnergyAcc;

    /// <summary>False while the acceleration is a slowing.</summary>
    public bool isAccUp;

    public bool isSpeedUp;
    public float acceleratorTime;
    public float MaxAccTime = 0.6f;

    /// <summary>What an energy boost and a speed pad add to the cruising speed, and what a slowing takes from it.</summary>
    public float EnergySpeed = 10;
    public float MaxSpeed = 70;
    public float MinSpeed = 20;

    public float AccSpeedDamp = 5;
    public float DecSpeedDamp = 5;

    public bool isInvicinble;
    public bool isShield;
    public bool isMagnet;
    public float magnetDis = 25;
    public bool isGrowUp;
    public bool isMusic;
    public bool isSkillEquip;
    public bool isSnowing;
    public bool isTransform;
    public bool isChangeToMecha;

    public bool isRide;
    public bool isRideStop;
    public bool isDriverTiger;
    public bool isShipEat;
    public bool isShipFire;
    public bool IsSlider;
    public bool IsSlideDown;

    public bool isFly;
    public bool isFlyReward;
    public bool isRainbowFly;
    public bool canPlayAni;
    public bool canCreateRainbow;
    public bool isJustEndFly;

    /// <summary>The take-off animation is playing.</summary>
    public bool isPlayFlyAni;

    public float flyHeight;
    public float flySpeed;
    public float flySpeedMultiplier;

    public bool isJump;

    /// <summary>Setting it also tells the model, which lands when the jump ends.</summary>
    public bool IsJump
    {
        get => isJump;
        set
        {
            isJump = value;
            playerCtrl.HeroAnimation?.SetFall(value);
        }
    }

    public CapsuleMover characterController => field ??= Owner.Require<CapsuleMover>();
    public SkillControl skillCtrl => playerCtrl.skillControl;

    /// <summary>A ride's skill is in effect: no jumps, and obstacles fly away.</summary>
    public bool HasRiderSkill => isShipEat || isShipFire;

    public void ChangeTrack(int track)
    {
        trackId = Math.Clamp(trackId + track, -1, 1);
        directInput = track switch
        {
            -1 => SwipeDir.Left,
            1 => SwipeDir.Right,
            _ => directInput,
        };
    }

    public void SetTurnInput(TurnDir turnInput) => this.turnInput = turnInput;

    public void Reset()
    {
        isAutoMove = isBounce = isCutscenes = isJumpDouble = isTimeTravel = isHaidi = isFlyReward = isRideStop = false;
        isJump = isRoll = isFall = isShot = isShiftMove = isAcc = isEnergyAcc = isRainbowFly = false;
        isCanShift = isCanControl = true;
        trackId = 0;
    }

    /// <summary>The streamer's shared sample of the road; null without a streamer.</summary>
    public TrackInfo? GetMoveDirection(Vector3 position) =>
        GroundManager.instance?.GetMoveDirection(position, playerCtrl.changeCurGround, playerCtrl);

    public TrackInfo? GetMoveDirectionNPC(PlebControl pleb, Ground? ground, Vector3 position) =>
        GroundManager.instance?.GetMoveDirectionNPC(pleb, ground, position, playerCtrl.changeCurGround, playerCtrl);
}
