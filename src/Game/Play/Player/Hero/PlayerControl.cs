namespace Tumbleway.Game;

/// <summary>
/// The player's runner. Each step it lets the current way of moving move it and keeps its place on the road; the controls,
/// counting, dying and reviving, and what is seen and heard around it are the jobs of its collaborators.
/// </summary>
public sealed class PlayerControl : CharacterControl
{
    private const float ForcedTurnSeconds = 0.2f;

    /// <summary>Roads lie further apart than this, one above the other.</summary>
    private const float EffectiveHeight = 200;

    /// <summary>The height of the ground just ahead at the last contact, or -1.</summary>
    public static float ObstacleHeight;

    /// <summary>Lets the next tall obstacle lift the hero onto its top, once.</summary>
    public static bool isOpenPlayerJumpTruck;

    private static PlayerControl? instance;

    /// <summary>Carries the models.</summary>
    public SceneObject container = null!;

    public SceneObject? runSmoke;
    public SceneObject? LandingEffect;
    public SceneObject? LandingSplash;
    public SceneObject? BumpEffect;
    public Template? DestyorObsEffectPrefab;
    public SceneObject? bubbleEffect;
    public SceneObject? FlyTrail;
    public SceneObject? YiJiBiShaObj;
    public SceneObject? YiJiBiShaEffectObj;
    public SceneObject? m_objectMech;
    public SceneObject? m_objectMechEffect;
    public CameraParameterRecorder? FlyCameraParam;
    public RainbowFly? rainbowFly;
    public ShuttleFly? shuttleFly;

    /// <summary>The view of a ride in a mech.</summary>
    public CameraParameterRecorder? mechaCameraParam;

    /// <summary>How far ahead obstacles are cleared during a flight, at its end, and at a revival.</summary>
    public int RaycastLength;
    public int EndFlyClearDis;
    public float clearObstacleDistance = 100;

    /// <summary>The reaction time that moving obstacles allow for.</summary>
    public float respondTime = 0.5f;

    public float shuttleFlytime = 10;
    public float isflyshowtime;

    public MechaBlow Blow = new();

    /// <summary>Where a collected coin sparkles, upright and in a roll.</summary>
    public Vector3 coinEffectPos = new(0, 1.7f, 0.8f);
    public Vector3 rollCoinEffectPos = new(0, 0.7f, 0.8f);

    public bool EnableInput = true;
    public bool IfDie;
    public bool isAutoResurrect;

    /// <summary>A road trigger carries the hero along its curve.</summary>
    public bool isRoadSpline;

    public bool isDefendEnemyStop;
    public bool isPushCameraPlaying;
    public bool isFlySkillTutorial;
    public bool isMechaSkillTutorial;
    public int mechaSkillTutorialState;
    public int equipId;
    public float flyAddCoins;
    public float flyAddScores;

    /// <summary>The landing after a flight: 0 none, 1 waiting for the ground, 2 waiting on it, 3 done.</summary>
    public int flyThroughBackState;

    /// <summary>The speed to run on with after that landing, and the seconds until the chase camera takes over.</summary>
    public float groundspeed;
    public float lastFlyThroughTime;

    /// <summary>The pull on the way down to that landing.</summary>
    public float flyThroughGravity;

    [NotAuthored] public FlyBase? curFlyingObject;

    /// <summary>Left by the obstacle that ended the run, and called with a distance at the revival.</summary>
    [NotAuthored] public Action<float>? resurrectClearObstcleEvent;

    private PlebControl? m_plebControl;
    private float? usualShiftSpeed;

    public PlayerControl()
    {
        Controls = new HeroControls(this);
        Tally = new RunTally(this);
        Fate = new HeroFate(this);
        Road = new HeroOnRoad(this);
        Flight = new HeroFlight(this);
        Acts = new HeroActs(this);
        Effects = new HeroEffects(this);
        Slash = new HeroSlash(this);
        Ways = new WaysOfMoving(this);
        Mecha = new MechaRide(this);
    }

    public static PlayerControl? Instance => instance.OrNull();

    /// <summary>The hero always has one; racers and rivals don't.</summary>
    public new ShipsControl shipsContrl => base.shipsContrl!;

    /// <summary>Moves with what one sees of the hero, also on a wall beside the lane.</summary>
    public SceneObject SeenAt => character.isClimp ? shipsContrl.Owner : Owner;

    /// <summary>The hero's place on the chain of road pieces; null before the run.</summary>
    public EnemyTrackInfo? playerTrackInfo => Road.Place;

    public Game_EquipmentProperty equipProperty => GameRunUI.s_equipmentProperty;
    public bool isPipeRun => Road.IsInPipe;
    public int m_hurtPleb { get; private set; }
    public Vector3 m_offsetPleb { get; private set; }
    public bool m_isSlide => m_plebControl is { isSlide: true };
    public bool m_isToturailPause => PlebManager.Instance?.tutorial is { isPause: true };

    internal HeroControls Controls { get; }
    internal RunTally Tally { get; }
    internal HeroFate Fate { get; }
    internal HeroOnRoad Road { get; }
    internal HeroFlight Flight { get; }
    internal HeroActs Acts { get; }
    internal HeroEffects Effects { get; }
    internal MechaRide Mecha { get; }
    public HeroSlash Slash { get; }
    public WaysOfMoving Ways { get; }

    public override void Init()
    {
        base.Init();
        Tally.Restart();
        this.HideShows();
        Road.TellShaders();
    }

    /// <summary>Makes the hero ready for another run, at its place among the menus.</summary>
    public void Reset()
    {
        Mecha.Forget();
        Ways.Forget();
        shipsContrl.Reset();
        skillControl.Reset();
        Controls.Forget();
        Flight.Abandon();
        Fate.Forget();
        Road.Forget();
        Effects.HideAll();
        ResetRun();
        character.Reset();
        running.Rest();
        SetCharacterState(running);
        (speed, flyAddCoins, flyAddScores) = (0, 0, 0);
        isFlySkillTutorial = isMechaSkillTutorial = isRoadSpline = false;

        ResetPosition(SelectSceneControl.instance?.PlayerStartPos ?? Vector3.Zero);
        Owner.Rotation = container.LocalRotation = Quaternion.Identity;
        Road.TellShaders();
    }

    /// <summary>Moves the hero without counting the way or touching anything on it.</summary>
    public void ResetPosition(Vector3 pos)
    {
        charCtrl.Relocate(pos);
        Tally.ForgetPlace();
    }

    /// <summary>For cues of clips: the hero is thrown against the screen.</summary>
    public void characterMoveToCamera() => Effects.PushAtCamera();

    public void characterMoveOutCamera() => Effects.PullBack();

    /// <summary>Binds the rival that the hero is dealing with, what that costs it, and where the hero is beside it.</summary>
    public void SetPleb(PlebControl rival, int hurtPleb, Vector3 offset) =>
        (m_plebControl, m_hurtPleb, m_offsetPleb) = (rival, hurtPleb, offset);

    /// <summary>A blow at somebody, with the thrower if there is one.</summary>
    public void PlayAttack() =>
        Animate(AnimatorEventType.Attack, characterModelCtrl.OrNull()?.Owner.Get<WornGear>() is { HasThrower: true } ? 1 : 0);

    public void SetPlebControl(PlebControl? control) => m_plebControl = control;

    public void OnResumePlebTutorial(SwipeDir answer) => PlebManager.Instance?.tutorial?.OnResume(answer);

    public bool IsPetFollowPlayer() => shipsContrl.Pet is not null;

    /// <summary>Whether something is on the hero's level of road, and not on one far above or below.</summary>
    public bool IsTransformInEffectiveRange(SceneObject target) => MathF.Abs(target.Position.Y - Owner.Position.Y) < EffectiveHeight;

    public override void HandleSwipe(SwipeDir dir)
    {
        if (Controls.Admits(dir))
        {
            HandleControl(dir);
        }
    }

    public override void onGotBuffProp(BuffPropInfo prop)
    {
        base.onGotBuffProp(prop);
        GameRunUI.instance?.SetPropInfo(CharacterManager.Instance?.getPropSpriteName(prop.type) ?? "");
    }

    public override float GetCurrentGravity() => Flight.Gravity ?? gravity;

    public override void changeTargetTrackId(int trackId) => character.trackId = trackId;

    public override void MoveToTargetTrack(int targetTrackId, float turnSpeed)
    {
        Log.d($"MoveToTargetTrack:{targetTrackId}, {character.trackId}");
        if (targetTrackId != character.trackId)
        {
            character.trackId = targetTrackId;
            this.RestartRoutine(doMoveToTargetTrack(turnSpeed));
        }
    }

    public override void OnJump() => Acts.Jump();

    public override void OnRoll() => Acts.Roll();

    public override void OnTurnLeft(bool isTurnBack) => Acts.Lean(AnimatorEventType.Turn_Left, isTurnBack);

    public override void OnTurnRight(bool isTurnBack) => Acts.Lean(AnimatorEventType.Turn_Right, isTurnBack);

    public override void OnBounceJump(int id) => Acts.Bounce(id);

    public override void OnTouchDown() => Effects.ShowLanding();

    public override void OnGround() => Acts.Land();

    public override void OnFall() => Acts.Fall();

    public override void OnHurt() => Acts.Stumble();

    public override void OnPkHurt() => Acts.TakeBlow();

    public override void OnDead(DeathType deathType)
    {
        this.ForceEndMecha();
        skillControl.Tiger.End();
        this.deathType = deathType;
        Ways.Leave();
        tutorialManager?.hideCurTutorialTip();
        Acts.Die();
        character.healthy.ResetFlash();
        shipsContrl.Pet.OrNull()?.Active = false;
    }

    public override void OnResurrect()
    {
        base.OnResurrect();
        Log.w("OnResurrect");
        characterMoveOutCamera();
        Animate(AnimatorEventType.Resurrection, character.healthy.HealthyValue);
    }

    public override void OnDestroyObstacle(bool isHurt, bool isEffect, int trackId)
    {
        if (!isHurt)
        {
            characterData.onGotComboObj(ComboType.Track);
        }
        if (isEffect && !QualityManager.isLow)
        {
            Effects.ShowCrash();
        }
    }

    public override void UpdateLate()
    {
        if (!m_isSlide)
        {
            characterState.UpdateLate();
        }
    }

    protected override void Created()
    {
        base.Created();
        instance = this;
    }

    protected override void Deactivated() => StopSpeedParticle();

    protected override void Step()
    {
        if (Master.GameState != GameState.Pause)
        {
            HeroAnimation?.Speed = GameControl.gameTimeScale;
        }
        curFlyingObject?.Update();
        Controls.ReadDeveloperKeys();
        if (UISpeak.HoldsHero)
        {
            Controls.Overhear();
        }

        if (!IsRoadLive || !m_isSlide)
        {
            Live();
        }
    }

    private void Live()
    {
        if (IsRoadLive)
        {
            Run();
        }
        else if (Master.GameState == GameState.Die)
        {
            characterState.Dead();
            Fate.WaitOutDeath();
        }
        Effects.Step(IsRoadLive);
        Road.CheckUnderGround();
        if (character.isFly)
        {
            this.DestroyObstacles(Owner, RaycastLength, oneTrack: false, showEffect: true);
        }
    }

    private void Run()
    {
        Controls.Read();
        if (isRoadSpline)
        {
            // A flight may begin where the line lets go, and needs to know over which road.
            running.NoteProgress();
        }
        else
        {
            characterState.Move();
        }
        Road.Follow();
        speedRatio = Math.Clamp(speed / baseSpeed, 1, maxShiftSpeedMultiple);
        HeroAnimation?.SetPace(characterState.GroundSpeed, speedRatio);
        Tally.Step();
        GameHelper.CountCoverTime();
        this.UpdateCharacterData();
        Mecha.Step();
        Ways.Step();
        Flight.WatchLanding();
        if (!isRoadSpline)
        {
            Fate.fixOutRoad();
        }
        shipsContrl.UpdateShadowMaterial(Owner.Right);
        Road.TellShaders();
        shipsContrl.PlayerSliderCtrl?.UpdateSliderTime();
    }

    private IEnumerator<Wait> doMoveToTargetTrack(float turnSpeed)
    {
        usualShiftSpeed ??= running.shiftSpeed;
        running.shiftSpeed = turnSpeed;
        yield return Wait.Seconds(ForcedTurnSeconds);
        (running.shiftSpeed, usualShiftSpeed) = (usualShiftSpeed.Value, null);
    }
}
