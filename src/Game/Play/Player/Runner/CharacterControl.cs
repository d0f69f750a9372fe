namespace Tumbleway.Game;

/// <summary>
/// What makes an object a runner on the road: its speeds, its current way of moving and what it touches. The hero and the
/// computer's runners derive from it and fill the hooks.
/// </summary>
public class CharacterControl : Component
{
    public const string PlayerName = "Player";

    private const float StalledSpeed = 5;
    private const float FallbackSpeed = 10;
    private const float LongestWithoutBody = 5;
    private const float LongAcceleration = 1;

    public Character character = null!;
    public Running running = null!;
    public SplineRun splineRun = null!;
    public PathRun? pathRun;
    public ShipsControl? shipsContrl;
    public SwipeInfo swipe = new();

    public SceneObject? NewSpeedUpParticle;
    public SceneObject? NewSpeedUpParticleLong;
    public SceneObject? NewSpeedDownParicle;
    public SceneObject? speedUpParticle;
    public SceneObject? pipeEffect;

    /// <summary>The speed of this step, which eases towards <see cref="currentSpeed"/>.</summary>
    public float speed;

    /// <summary>The speed up to which lane changes take their usual time; above it they quicken by <see cref="speedRatio"/>.</summary>
    public float baseSpeed = 25;

    public float speedRatio = 1;
    public float maxShiftSpeedMultiple = 4;
    public float mechaSpeed;
    public float currentMechaSpeed;
    public float verticalSpeed;
    public float mechaEndVerticalSpeed;
    public float curVerticalSpeed;
    public float gravity;

    /// <summary>From the middle of one lane to the middle of the next.</summary>
    public float roadWidth = 3;

    /// <summary>A fall begins after <see cref="fallDelay"/> seconds without ground within this distance.</summary>
    public float fallDis = 5;
    public float fallDelay = 0.1f;

    /// <summary>Whether the streamer follows this runner from piece to piece.</summary>
    public bool changeCurGround;

    /// <summary>Steered freely instead of by lanes.</summary>
    public bool isBalanceShift;

    public bool isRowing;

    /// <summary>False while a skill has the swipes for itself.</summary>
    public bool isDirKey = true;

    public float weaponAttackForce;
    public float petCritRate;
    public int petId = -1;
    public bool isHavePet;
    public bool isPauseRuntimeAdd;

    /// <summary>The runner's number among the racers, and its place in the race.</summary>
    public int Player_NPC_id;
    public int curRank;

    /// <summary>Its number in a race with props: the hero has 0, the others 2 and up.</summary>
    public int rewardId;

    public DeathType deathType;

    [NotAuthored] public CharacterState characterState = null!;
    [NotAuthored] public PlayerModelController? characterModelCtrl;
    [NotAuthored] public Swipe? currentSwipe;

    /// <summary>The road shape that was last recognised as a path.</summary>
    [NotAuthored] public Shape? curCollider;

    /// <summary>The way of moving has just changed, and has no direction of its own yet.</summary>
    public bool changeCharacterState;

    private readonly RunnerContacts contacts;
    private Vector3 characterStateMoveDirect;
    private float preSpeed;
    private float fixErrorStep;

    public CharacterControl()
    {
        contacts = new RunnerContacts(this);
        BuffProps = new RunnerBuffProps(this);
    }

    /// <summary>The cruising speed.</summary>
    public float currentSpeed { get; set; }

    public bool isInit { get; private set; }
    public bool isStopRun { get; private set; }

    /// <summary>Standing on top of an obstacle.</summary>
    public bool isInRoof { get; private set; }

    public PlayerDate characterData { get; } = new();
    public RunnerBuffProps BuffProps { get; }
    public SceneObject trans => Owner;
    public CapsuleMover charCtrl => character.characterController;
    public SkillControl skillControl => field ??= Owner.GetOrAdd<SkillControl>();
    public PlayerFlags flags => PlayerFlags.instance ?? Owner.GetOrAdd<PlayerFlags>();
    public TutorialManager? tutorialManager => TutorialManager.instance;
    public AnimatorControl? HeroAnimation => characterModelCtrl.OrNull()?.aniControl;
    public float SkinWidth => charCtrl.Skin;

    /// <summary>Runners move while the run is on, and on to the finish of a level that is won.</summary>
    protected static bool IsRoadLive => Master.GameState is GameState.Running or GameState.LevelComplete;

    /// <summary>Starts every particle effect at or below an object afresh.</summary>
    public static void PlayEffect(SceneObject effect)
    {
        if (effect.Get<ParticleEmitter>() is { } emitter)
        {
            emitter.Restart();
            return;
        }
        foreach (var child in effect.Children)
        {
            PlayEffect(child);
        }
    }

    public virtual void Init()
    {
        isInit = true;
        isInRoof = false;
        running.Init();
        splineRun.Init();
        pathRun?.Init();
        characterState = running;
    }

    public virtual void HandleSwipe(SwipeDir dir) => HandleControl(dir);

    public virtual void HandleControl(SwipeDir swipeDir) => characterState.HandleSwipe(swipeDir);

    public virtual void onGotBuffProp(BuffPropInfo prop) => BuffProps.Take(prop);

    public virtual void OnResurrect() => contacts.ForgetLastObstacle();

    public virtual bool IsPleb() => false;

    public virtual void UpdateLate() { }

    public virtual void changeTargetTrackId(int trackId) { }

    public virtual void MoveToTargetTrack(int targetTrackId, float turnSpeed) { }

    public virtual void OnFlyOver() { }

    public virtual void OnJump() { }

    public virtual void OnRoll() { }

    /// <param name="isTurnBack">The runner was in the outermost lane already.</param>
    public virtual void OnTurnLeft(bool isTurnBack) { }

    public virtual void OnTurnRight(bool isTurnBack) { }

    public virtual void OnStartAcc() { }

    /// <param name="id">0 or 1: which way the runner comes down.</param>
    public virtual void OnBounceJump(int id) { }

    /// <summary>The landing after a bounce or a second in the air.</summary>
    public virtual void OnGround() { }

    /// <summary>Every landing, however short the time in the air was.</summary>
    public virtual void OnTouchDown() { }

    /// <summary>A hit that the runner survives.</summary>
    public virtual void OnHurt() { }

    public virtual void OnPkHurt() { }

    /// <summary>When a fall starts, and again when it ends.</summary>
    public virtual void OnFall() { }

    public virtual void OnDead(DeathType deathType) { }

    public virtual void OnDestroyObstacle(bool isHurt, bool isEffect, int trackId) { }

    public bool IsPlayer() => Owner.Name == PlayerName;

    public bool IsRuning() => characterState == running;

    public bool IsSplineRun() => characterState == splineRun;

    public bool IsPathRun() => pathRun is not null && characterState == pathRun;

    public float GetCurrentSpeed() => speed * CharacterState.speedMultiplier;

    public virtual float GetCurrentGravity() => gravity;

    /// <summary>Sets the cruising speed; a stopped runner takes it up when it runs on.</summary>
    public void SetMoveSpeed(float speed)
    {
        if (isStopRun)
        {
            preSpeed = speed;
        }
        else
        {
            currentSpeed = speed;
        }
    }

    public void StopRun()
    {
        if (!isStopRun)
        {
            (preSpeed, currentSpeed, isStopRun) = (currentSpeed, 0, true);
        }
    }

    /// <summary>Stops without slowing down first.</summary>
    public void StopRunTurnBased()
    {
        StopRun();
        speed = 0;
    }

    public void ResetRun()
    {
        if (isStopRun)
        {
            (currentSpeed, isStopRun) = (preSpeed, false);
        }
    }

    public void SetCharacterState(CharacterState state) => characterState = state;

    public void SetCharacterState(CharacterStateChangeEvent change) => characterState = change.characterStateType switch
    {
        CharacterStateType.Running => running,
        CharacterStateType.SplineRun => splineRun,
        CharacterStateType.PathRun => pathRun ?? characterState,
        _ => characterState,
    };

    public void ResetPathRun(PlebObstacle plebObs)
    {
        pathRun?.Reset(plebObs);
        characterState = pathRun ?? characterState;
    }

    public void ResetRunning()
    {
        running.Reset();
        Log.d("ResetRunning ");
        characterState = running;
    }

    /// <summary>The direction of the current way of moving, or the last one there was.</summary>
    public Vector3 GetMoveDirect()
    {
        if (!changeCharacterState && characterState.GetMoveDirect() is var direction && direction.Normalized != Vector3.Zero)
        {
            characterStateMoveDirect = direction;
        }
        changeCharacterState = false;
        return characterStateMoveDirect;
    }

    /// <summary>Plays an action on the runner's model, if it has one.</summary>
    public void Animate(AnimatorEventType action, int param = 0) => characterModelCtrl.OrNull()?.OnAnimatorEvent(action, param);

    public void showSpeedupParticle(float dur) => this.RestartRoutine(ShowSpeedEffect(speedUpParticle, dur));

    public void ShowSpeedUpParticle(bool isActive) => speedUpParticle?.Active = isActive;

    public void ShowNewSpeedParticle(bool isAcc, float dur)
    {
        var effect = !isAcc ? NewSpeedDownParicle : dur >= LongAcceleration ? NewSpeedUpParticleLong : NewSpeedUpParticle;
        this.RestartRoutine(ShowSpeedEffect(effect, dur));
    }

    public void StopSpeedParticle()
    {
        this.StopRoutine(nameof(ShowSpeedEffect));
        HideSpeedEffects();
    }

    protected override void Created()
    {
        characterData.init(this);
        characterState = running;
    }

    protected override void Started() => Init();

    protected override void LateStep()
    {
        if (!IsRoadLive)
        {
            return;
        }
        contacts.Step();
        BuffProps.Step();
        UpdateLate();
        if (Master.IsGameRun && (tutorialManager is not { IsTutorial: true } || DataController.isPkMode))
        {
            ErrorFix();
        }
    }

    protected override void ContactBegan(Shape other) => contacts.Begin(other);

    protected override void ContactEnded(Shape other) => contacts.End(other);

    protected override void TouchedSolid(Hit hit) =>
        isInRoof = charCtrl.IsGrounded && hit.Owner.GetInParents<ObstacleComponent>() is not null;

    /// <summary>Gets a runner going again whom some effect has left without a body or without speed.</summary>
    private void ErrorFix()
    {
        fixErrorStep = charCtrl.IsOn ? 0 : fixErrorStep + Clock.Delta;
        if (fixErrorStep >= LongestWithoutBody)
        {
            fixErrorStep = 0;
            BuffProps.hitedOver();
        }
        var isInLesson = IsPlayer() && TutorialManager.instance is { HoldsHero: true };
        if (!isStopRun && !isInLesson && currentSpeed < StalledSpeed && (IsPlayer() || GameHelper.isFromLoading || DataController.isPkMode))
        {
            currentSpeed = DataController.instance?.PLAYER_NPC_InitSpeed ?? FallbackSpeed;
        }
    }

    private IEnumerator<Wait> ShowSpeedEffect(SceneObject? effect, float seconds)
    {
        HideSpeedEffects();
        if (effect is not null)
        {
            effect.Active = true;
            PlayEffect(effect);
            yield return Wait.Seconds(seconds);
            effect.Active = false;
        }
    }

    private void HideSpeedEffects()
    {
        speedUpParticle?.Active = false;
        NewSpeedUpParticle?.Active = false;
        NewSpeedUpParticleLong?.Active = false;
        NewSpeedDownParicle?.Active = false;
    }
}
