namespace Tumbleway.Game;

/// <summary>
/// The road streamer: keeps a short chain of pieces under the hero and adds the next when the end comes near. It holds the
/// road's settings and state; choosing, laying, sampling and relocating are the jobs of its collaborators.
/// </summary>
public sealed class GroundManager : OnlyOne<GroundManager>
{
    public const float StartSpeed = 15;
    public const float UsualLaneWidth = 3;

    /// <summary>The <see cref="mapRandomID"/> of the run's own sequencer.</summary>
    public const int OwnSequence = -1;

    private const string TransformationState = "变形"; // "transforming", a state of the hero's animation
    private const float TransformationLock = 0.15f;

    /// <summary>Lane width for each scene id, from 1.</summary>
    public float[] roadWidth = [];

    public float showNormalGroundDis = 180;
    public float hideNormalGroundDis = 10;
    public float showTurnBasedGroundDis = 180;
    public float hideTurnBasedGroundDis = 10;
    public float showRunAfterGroundDis = 180;
    public float hideRunAfterGroundDis = 180;
    public float showPKGroundDis = 160;
    public float hidePKGroundDis = 30;
    public float distancePerRoad = 360;
    public float roadOffset = 33;
    public float coinRotInterval = 0.1f;
    public float skyboxRotateSpeed = -0.2f;
    public float flyPropCreateDistance = 300;
    public float rainbowFlySpeed;
    public int rainbowFlyTime;
    public int firstCountryId;
    public int activityType;
    public Vector3 distort;
    public bool useDistortImmediate;
    public MapRandomManager? mapRandomManager;
    public MapRandom[] subMapRandoms = [];
    public MapRandom[] PKMapRandomPool = [];
    public MapRandom? PKMapRandom;
    public FlyRewardRoad? flyRewardRoad;
    public SceneObject? winCamera;

    /// <summary>Films a cut-in on the road.</summary>
    public PushItemCamera? pushCamera;
    public GameSpecialScene? m_speicalScene;

    // The prizes that lie on the road, if the run has any.
    public Invitation? invitation;
    public TelephoneFare? telephoneFare;
    public RewardItem? rewardItem;

    /// <summary>The sequencer that hands out the next piece.</summary>
    [NotAuthored] public MapRandom mapRandom = null!;

    [NotAuthored] public MapRandom startMapRandom = null!;
    [NotAuthored] public MapRandom? mapRandomLevelMode;

    /// <summary>The record of the piece being added, or added last. It is overwritten by the next: copy what must last.</summary>
    [NotAuthored] public MapConfig? mapConfig;

    [NotAuthored] public Ground? firstGround;
    [NotAuthored] public Ground? curGround;

    /// <summary>The piece added last.</summary>
    [NotAuthored] public Ground? nextMapGround;

    [NotAuthored] public Spline? spline;
    public int mapRandomID = OwnSequence;
    public int levelID;
    public int firstSceneID;
    public GroundType groundType;
    public BuildStyle settingBuildStyle;
    public BuildStyle PlayerTriggleBuildStyle;
    public bool isTutorial;

    /// <summary>The road of the first lesson lies there, with the hero's gear at its end.</summary>
    public bool isEquipRoad;

    /// <summary>No piece is added until <see cref="GoToNextScene"/>.</summary>
    public bool isToNextScene;

    public bool canCreateFlyProp = true;

    /// <summary>0 none, 1 the flight tutorial is due, 2 the mech tutorial.</summary>
    public int pushTutorialState;

    public Vector3 curFlyPropCreatePoint;

    /// <summary>How many metres later than usual a run's first rainbow comes, so that it isn't always the same place.</summary>
    public float firstRainbowDelay;

    public Vector3 curThroughPropCreatePoint;
    public List<Vector3> lastCollectItemCreatPos = [];
    public List<int> allCollectItemExistNum = [];

    private float transformationTime;

    public GroundManager()
    {
        Sequences = new RunSequences(this);
        Markers = new SequenceMarkers(this);
        Boss = new BossRoad(this);
        Chain = new RoadChain(this);
        Sampler = new RoadSampler(this);
        Distance = new DistanceLeft(this);
        TimeTravel = new TimeTravelRoad(this);
        Flight = new FlightRoad(this);
        Restarts = new RoadRestarts(this);
        Welcome = new WelcomeCoins(this);
    }

    public static GroundManager? Instance => instance ??= World.First<GroundManager>();

    public bool isSpeicalScene => m_speicalScene.OrNull() is not null;

    public RunSequences Sequences { get; }
    public SequenceMarkers Markers { get; }
    public BossRoad Boss { get; }
    public RoadChain Chain { get; }
    public RoadSampler Sampler { get; }
    public DistanceLeft Distance { get; }
    public TimeTravelRoad TimeTravel { get; }
    public FlightRoad Flight { get; }
    public RoadRestarts Restarts { get; }
    public WelcomeCoins Welcome { get; }

    /// <summary>Whether pieces are added as the hero comes near the end.</summary>
    public bool IsCheckNextRoad { get; set; }

    public SceneObject? FirstPlace => firstGround.OrNull()?.Owner;
    public bool HasRoad => curGround is { Owner.Active: true };
    public bool isTimeTravel => TimeTravel.IsUnderWay;
    public int SubMapcityID => TimeTravel.SequenceId;

    /// <summary>Nobody travels away from a boss, on from another country, or when a rainbow is about to take the hero.</summary>
    public bool MayTravel => !isTimeTravel && !BossManager.IsBossRoad && RainbowManger.instance is not { isInRainbow: true };

    public bool HasSubMap(int id) => id >= 0 && id < subMapRandoms.Length;

    public bool IsAssistShowed
    {
        get => PlayerUtils.GetBool(nameof(IsAssistShowed));
        set => PlayerUtils.Save(nameof(IsAssistShowed), value);
    }

    /// <summary>How near to the end of the road the hero comes before a piece is added.</summary>
    public float AddDistance => ForMode(showRunAfterGroundDis, showTurnBasedGroundDis, showPKGroundDis, showNormalGroundDis);

    /// <summary>How far past its end the hero is before a piece goes.</summary>
    public float HideDistance => ForMode(hideRunAfterGroundDis, hideTurnBasedGroundDis, hidePKGroundDis, hideNormalGroundDis);

    public float LaneWidthOf(int sceneId) => sceneId >= 1 && sceneId <= roadWidth.Length ? roadWidth[sceneId - 1] : UsualLaneWidth;

    public void InitEndlessModel() => Sequences.ChooseEndless();

    public void InitPKModel() => Sequences.ChooseRace();

    public void InitLevelModel(int level) => Sequences.ChooseLevel(level);

    /// <summary>Whether the run's scenery is placed piece by piece; only a mission level can ask for anything else.</summary>
    public bool IsBuildStatic() => GameControl.instance is not { isLevelMode: true } || Sequences.isBuildStatic;

    public void ChangeMapRandom(int roadID) => Sequences.SwitchToFork(roadID);

    public Dictionary<int, MapRandom>? GetMapRandomDict() => mapRandomManager?.GetMapRandomDict();

    /// <summary>Starts a fresh road: the scene's first piece and two more.</summary>
    public void Initialize(bool isTutorialRun)
    {
        Welcome.Clear();
        CurvedShaderManager.Instance?.InitCurved();
        Chain.HideAll();
        Flight.Forget();
        TimeTravel.Forget();
        (groundType, isTutorial, isEquipRoad, canCreateFlyProp, isToNextScene) = (GroundType.Normal, isTutorialRun, false, true, false);
        Sequences.Restart();
        pushTutorialState = isTutorialRun ? 0 : TutorialManager.instance?.InitPushTutorial() ?? 0;
        Markers.Restart();
        Distance.Restart();
        if (firstGround.OrNull() is not { } first)
        {
            return;
        }

        Chain.StartWith(first);
        (curFlyPropCreatePoint, firstRainbowDelay) = (first.endPos, Chance.Range(-1f, 1f) * flyPropCreateDistance);
        Sampler.Restart(first);
        AddNextRoad(true);
        AddNextRoad(true);
        if (PlayerControl.Instance is { } hero)
        {
            hero.SetMoveSpeed(StartSpeed);
            GetMoveDirection(hero.Owner.Position, true, hero);
        }
        firstSceneID = mapConfig?.sceneID ?? firstSceneID;
    }

    /// <summary>For a road that is in the picture as soon as it is laid.</summary>
    public void ShowSceneryAtOnce()
    {
        for (var piece = curGround; piece is not null; piece = piece.nextGround)
        {
            piece.Owner.Get<Obstacles>()?.ShowSceneryAtOnce();
        }
    }

    public bool IsAddNextRoad() =>
        PlayerControl.Instance is { } hero
            && Vector3.DistanceSquared(hero.Owner.Position, Chain.EndPosition) < AddDistance * AddDistance;

    /// <param name="isNextRoad">False lays the record at hand once more, instead of the sequencer's next.</param>
    public void AddNextRoad(bool isNextRoad)
    {
        if (Markers.ChoosePiece(isNextRoad) is { } choice && Chain.Load(choice) is { } piece)
        {
            Chain.Append(piece, choice.IsJoinedAtStart);
        }
    }

    /// <summary>Clears the road and, unless adding is suspended, lays the sequence's next piece.</summary>
    public void ReadyToNextScene()
    {
        RemoveAllRoad();
        if (!isToNextScene)
        {
            AddNextRoad(true);
        }
    }

    /// <summary>Lays the record at hand as the hero's piece, and lets adding go on.</summary>
    public void GoToNextScene()
    {
        AddNextRoad(false);
        (isToNextScene, curGround) = (false, nextMapGround);
    }

    public void RemoveNextGround() => Chain.RemoveAhead();

    public void RemoveAllRoad() => Chain.RemoveAll();

    /// <summary>Hides the whole road at once and stops adding.</summary>
    public void RemoveAllRoadWinthDisJug()
    {
        IsCheckNextRoad = false;
        Welcome.Clear();
        Flight.Forget();
        Chain.HideAll();
        flyRewardRoad?.RemoveAllRoad();
    }

    public void ResetNextMapByChangeTrack() => Chain.RejoinNext();

    /// <summary>A runner's sample of the road. It is shared: copy what must outlast the next call.</summary>
    public TrackInfo? GetMoveDirection(Vector3 position, bool changeCurGround, CharacterControl control) =>
        control is NPCControl or PlebControl
            ? Sampler.SampleRacer(position, control)
            : Sampler.SampleHero(position, changeCurGround, control);

    public TrackInfo GetMoveDirectionNPC(
        PlebControl pleb, Ground? own, Vector3 position, bool changeCurGround, CharacterControl control) =>
        Sampler.SampleRival(pleb, own, position, changeCurGround, control);

    public TrackInfo GetLastTrackInfo() => Sampler.HeroSample;

    public void ChangeCurGround(Ground piece, bool changeCurGround)
    {
        if (changeCurGround)
        {
            Sampler.Enter(piece, PlayerControl.Instance);
        }
    }

    public void ChangeCharaterState(int waypointIndex) => Sampler.ChooseRunningState(waypointIndex);

    public void CheckSplineState(int waypointIndex) => Sampler.TryEnterSpline(waypointIndex);

    public void ChangeCurGroundFromSpline(CharacterControl control) => Sampler.LeaveSpline(control);

    public float LastRoadDistance() => Distance.Left;

    public float GetPkMapDistance() => distancePerRoad * Sequences.RacePieces;

    public void ShowGameRunDistanceUI() => Distance.Show();

    public void HideGameRunDistanceUI() => Distance.Hide();

    public void UpdateEndlessLevelDistance() => Sequences.NoteDistance();

    public void ChangeSkyBox(int countryID) => Sequences.ShowSkyOf(countryID);

    /// <summary>Lays the road anew from its back point.</summary>
    public void Reset() => Restarts.FromBackPoint();

    public void SetLoopNextTime(int type) => Restarts.WithLoop((SpecialKind)type);

    public void EnterRainbowRoad(bool isEnter) => Restarts.SwitchRainbow(isEnter);

    public void TimeTravelStart(int subMapRandomID, Vector3 nextPos, Quaternion nextRot, TimeTravelExitType exitType) =>
        TimeTravel.Start(subMapRandomID, nextPos, nextRot, exitType);

    public void TimeTravelExit(Vector3 nextPos, Quaternion nextRot) => TimeTravel.Exit(nextPos, nextRot);

    /// <returns>False while another flight is under way.</returns>
    public bool EnterFlyScene(FlyThroughBase flight, Action? onFlyStart) => Flight.Enter(flight, onFlyStart);

    public void ExitFlyScene(FlyThroughBase flight, Action? onFlyFinished) => Flight.Exit(flight, onFlyFinished);

    public void DestroyFlyScene(FlyThroughBase flight) => Flight.Land(flight);

    public void HideItemPush() => FlightRoad.ShowSkillsAndTips(false);

    public void ShowSpeicalScene(CallBack_Void callback) => m_speicalScene.OrNull()?.Show(callback);

    protected override void Created()
    {
        base.Created();
        GameDataManager.Initialize();
        startMapRandom = mapRandom = Owner.Require<MapRandom>();
        var grounds = World.Find("Grounds");
        grounds?.GetInChildren<RoadModelGenerator>()?.CreateRoadModel();
        firstGround = grounds?.GetInChildren<Ground>();
    }

    protected override void Step()
    {
        if (PlayerControl.Instance is not { } hero)
        {
            return;
        }
        UnlockAnimationInRainbowFlight(hero);
        if (IsCheckNextRoad && !isToNextScene && Chain.HasRoomAhead && IsAddNextRoad()
            && hero.IsTransformInEffectiveRange(curGround!.Owner))
        {
            AddNextRoad(true);
        }
        TimeTravel.WatchEntrance(hero);
    }

    private static float ForMode(float chase, float duel, float race, float usual) => LevelModelManager.Instance switch
    {
        { IsRunAfterLevel: true } => chase,
        { IsTurnBased: true } => duel,
        _ => DataController.isPkMode ? race : usual,
    };

    private void UnlockAnimationInRainbowFlight(PlayerControl hero)
    {
        if (hero.character.isRainbowFly && hero.characterModelCtrl?.aniControl?.animator?.State.Name == TransformationState
            && (transformationTime += Clock.Delta) >= TransformationLock)
        {
            hero.character.canPlayAni = true;
            transformationTime = 0;
        }
    }
}
