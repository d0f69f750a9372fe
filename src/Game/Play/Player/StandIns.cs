/*
 * Moves the hero along the road's direction and gives other code the components it reads.
 * PlayerControl.Created publishes Instance and adds the parts; after that Step works while
 * Master.IsGameRun holds and a GroundManager exists, turning currentSpeed into a new position and
 * into DynamicData.RunDistance. Callers drive the hero through currentSpeed or SetMoveSpeed,
 * ResetPosition and Reset. Methods with an empty body change nothing, and those that return a
 * constant do so whatever the game's state.
 */
namespace Tumbleway.Game;

// A point that glides along the road, and the least of a hero that the run flow needs, until the real runner takes its place.

public enum SwipeDir { Up, Down, Left, Right, Middle, None }

/// <summary>
/// None comes first, so a fresh Character.turnInput means no turn. SwipeDir starts with Up instead,
/// so an unset SwipeDir reads as Up and a missing swipe has to be given as None.
/// </summary>
public enum TurnDir { None, Left, Right }

public enum AnimatorEventType { Mission_Failed = 16, Run = 21, Stand = 28 }

public enum ComboType { MeshRoom, Hit }

public sealed class Swipe;

public class CharacterControl : Component
{
    public int Player_NPC_id, driverId;
    public bool isPauseRuntimeAdd;
    public AnimatorControl? HeroAnimation => null;
    public float GetCurrentSpeed() => currentSpeed;
    public void Animate(AnimatorEventType action) { }
    /// <summary>
    /// Holds null until PlayerControl.Created has run, as do shipsContrl, characterData and
    /// running; using their members earlier throws.
    /// </summary>
    public Character character = null!;
    public ShipsControl shipsContrl = null!;
    public PlayerDate characterData = null!;
    public Running running = null!;
    public SplineRun splineRun = null!;
    public CharacterState characterState = null!;
    public PlayerModelController? characterModelCtrl;
    public SkillControl? skillControl;
    public Swipe? currentSwipe;
    public float speed, currentSpeed, weaponAttackForce, petCritRate;
    public float roadWidth = 3;

    public static void PlayEffect(SceneObject effect) { }

    /// <summary>
    /// Takes effect in the next Step without easing or limits: 0 halts the hero, and a negative
    /// value runs it backwards and lowers RunDistance.
    /// </summary>
    public void SetMoveSpeed(float moveSpeed) => currentSpeed = moveSpeed;

    public bool IsRuning() => true;

    public bool IsSplineRun() => false;
}

public sealed class PlayerControl : CharacterControl
{
    /// <summary>
    /// Static, so it outlives a hero. RunnerContacts writes the ground's height here, or -1 when
    /// its probe finds none.
    /// </summary>
    public static float ObstacleHeight;
    public static bool isOpenPlayerJumpTruck;
    public Action<float>? resurrectClearObstcleEvent;
    public float hitRelativeSpeed, hitFlyAngle, hitSpeed, hitAccerate, hitMinSpeed, hitHeight, hitGravity, hitTotalTime, hitRotateSpeed;
    public bool isFlySkillTutorial, isMechaSkillTutorial;
    public int mechaSkillTutorialState;
    public void SetMechaSkillTutorialTime() { }
    public void ForceEndMecha() { }
    public void OnDead(DeathType deathType) { }
    public void SetResurrectDistance(DeadTrigger trigger) { }
    public static PlayerControl? Instance;

    public EnemyTrackInfo? playerTrackInfo;
    public FlyBase? curFlyingObject;
    public SceneObject? bubbleEffect;
    public bool isOnRoad, isAutoResurrect;
    public int equipId, flyThroughBackState;
    public float isflyshowtime, groundspeed, lastFlyThroughTime, flyThroughGravity;

    /// <summary>
    /// Compares height only: a target 150 above or below counts at any distance along the road, and
    /// one at exactly 200 doesn't.
    /// </summary>
    public bool IsTransformInEffectiveRange(SceneObject target) => MathF.Abs(target.Position.Y - Owner.Position.Y) < 200;

    public void ResetPosition(Vector3 position) => Owner.Position = position;

    /// <summary>
    /// Puts the hero at the world's origin and clears its rotation, which ResetPosition leaves
    /// alone. Neither touches currentSpeed, so a running hero moves on from there.
    /// </summary>
    public void Reset() => Owner.SetPose(Vector3.Zero, Quaternion.Identity);

    public void PauseAnimator() { }

    public void ResumeAnimator() { }

    public void Resurrection(bool counts, bool asPlayer) => Master.GameState = GameState.Running;

    public bool PlayerRelay(bool flag) => false;

    protected override void Created()
    {
        // Comes first, so code that runs while the components are added already finds the hero.
        // The parts need two assignments: a tuple evaluates its left side first, so
        // character.healthy in the same one would meet a character that is still null.
        Instance = this;
        (character, shipsContrl, characterData) = (Owner.Add<Character>(), Owner.Add<ShipsControl>(), Owner.Add<PlayerDate>());
        (character.healthy, running) = (Owner.Add<Healthy>(), Owner.Add<Running>());
    }

    protected override void Step()
    {
        if (Master.IsGameRun && GroundManager.instance is { } road)
        {
            var sample = road.GetMoveDirection(Owner.Position, true, this);
            var heading = sample.direct.Normalized;
            // Keeps only the part of the offset from start that lies along the heading, which
            // takes out sideways drift. With start at zero, heading (0, 0, 1) and position (0.5,
            // 0, 12) this gives (0, 0, 12); at speed 30 and a step of 0.02 seconds the hero then
            // ends at 12.6 and RunDistance grows by 0.6.
            var onLine = sample.start + (Owner.Position - sample.start).Along(heading);
            Owner.SetPose(onLine + heading * currentSpeed * Clock.Delta, Rotations.Blend(Owner.Rotation, Rotations.Look(heading), 0.1f));
            DynamicData.RunDistance += currentSpeed * Clock.Delta;
        }
    }
}

public sealed class Character : Component
{
    /// <summary>
    /// IsJump and isJump are two separate fields, so setting one leaves the other as it was;
    /// RunnerContacts reads IsJump.
    /// </summary>
    public bool isEnergyAcc, isRide, isDriverTiger, isSpeedUp, isCanShift, isAutoMove, IsJump, isJump, isJumpDouble, isRoll, isFall, isJustEndFly;
    public Healthy healthy = null!;
    public TurnDir turnInput;
    /// <summary>
    /// Starts at 0, the only track from which BalanceChanger lets a hero join.
    /// </summary>
    public int trackId;
    public bool isFly, isFlyReward, isRainbowFly, canPlayAni, isCanControl, isTimeTravel, isShiftMove, canCreateRainbow;
    public bool isTransform, isChangeToMecha;
}

public class CharacterState : Component
{
    public void StartAcc(float accTime, CameraParameterRecorder? recorder, bool speedUp, bool isenergySpeed) { }
    public void CheckGroundPath(CharacterControl playerCtrl, bool ignoreShift) { }
    public void ResetTrackId(Vector3 point) { }
    public static float speedMultiplier = 1;
    public bool canControl;

    public void HandleSwipe(SwipeDir direction) { }

    public int GetPathId(CharacterControl control, Shape shape) => -1;
}

public sealed class Running : CharacterState;

public sealed class SplineRun : CharacterState
{
    public SplineTrackInfo trackInfo { get; } = new();
}

public sealed class PlayerDate : Component
{
    public readonly ObstacleDebuffInfo debuffInfo = new();
    public void onGotComboObj(ComboType type) { }
    public void onStartGame() { }
}

public sealed class Healthy : Component
{
    public bool isInvincible;
    public int HealthyValue = 1;

    public void initHealthy() { }

    public void Resurrection() { }
}

public sealed class ShipsControl : Component
{
    public SceneObject? Boat, PetContainerTurnBased;
    public int playerId;

    /// <summary>
    /// Runs the callback before it returns, so what the caller writes after Init comes later than
    /// the callback's work.
    /// </summary>
    public void Init(Action? callback, int value) => callback?.Invoke();
    public void createPlayer() { }
    public void createPet(bool isFromUI, Vector3 scale) { }
    public void createMech(bool isForse) { }
    public void createAnimal() { }
    public void DestoryPet() { }
    public void DestoryMech() { }
    public void EndMecha() { }
    public void RestChangePlayerAnimatorControl() { }
    public void UpgradeRoleInGame() { }
    public void UpdateRunAfterTransform() { }
    public void showShadow() { }
    public void hideShadow() { }
    public void SetshadowMaterial(float strength) { }
}

public sealed class PlayerModelController : Component
{
    public AnimatorControl aniControl = null!;

    public void OnAnimatorEvent(AnimatorEventType type, int parameter) { }
    public void PlayUIOpenningEffect(bool isOn, float time) { }
    public void ShowPoliceLightEffect(bool isShow) { }
    public void SetPlayer4FunnyAin(bool isOn, CallBack_Void? ended) { }
    public void PlayRoleIdle() { }
    public void PlayUpgradeAnima() { }
    public void PlayWacky() { }
    public void PlayerSelectedAin() { }
    public void PlayerFunnyAin() { }
    public void ShowShadow(bool isShow) { }
    public void HideFlyBagInUI(bool isShow) { }
    public void SetFlyBagShow(bool isShow) { }
    public void SetPlayerModelNormalScale() { }
    public void ResetPlayerModelScale() { }
}

public sealed class AnimatorControl : Component
{
    public StateMachinePlayer? animator;

    public bool IsUISelect() => false;
    public float nowTime() => 0;
    public void Play(string state) { }
    public void SetTrigger(string name) { }
    public void SetInteger(string name, int value) { }
    public void SetBool(string name, bool value) { }
    public void UpdateAnimator(float seconds) { }
    public void PlayStand() { }
    public void playSelectRoleAni(int weaponId) { }
    public void PlayRoleOpenStand(int weaponId) { }
}

public sealed class DistortControl : Component
{
    public List<Renderer> distortRenderers = [];
}

public sealed class CameraFollow : Component
{
    public void ShowWaterEffect() { }
    public static CameraFollow? Instance;

    /// <summary>
    /// Can still be null when Instance is set, so check both; RunnerInput turns a drag into
    /// SwipeDir.None while either is missing.
    /// </summary>
    public Camera cam = null!;
    public SceneObject? AccParticle;
    public Vector3 InitCameraPos;

    public void Reset() { }
    public void EnableCamera() { }
    public void DisableCamera() { }
    public void ResetSlopeLerp() { }
    public void AdjustCameraPos() { }
    public void SetCameraState(int sceneID, float delay) { }

    protected override void Created() => Instance = this;
}

public sealed class ObstacleDebuffInfo
{
    public void HitDebuff(ObstacleComponentDebuffVO debuff) { }
}

public sealed class CurvedShaderManager : Component
{
    public static CurvedShaderManager? Instance;
    public void SetCurved(ObstacleComponentCurvedVO curve) { }
}

public sealed class ShakeCameraTrigger : Component
{
    public float shakeTime, shakeIntensity;
}
