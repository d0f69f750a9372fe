namespace Tumbleway.Game;

/// <summary>
/// The controller of a gameplay scene: starts the loading, leads each run from the menu into the running state, and closes it.
/// </summary>
public sealed class GameControl : Component
{
    /// <summary>The country shown when content is scarce, and in a player's first race.</summary>
    public const int FallbackCountry = 4;

    public const string SkyFolder = "Materials/Skies/";

    private const string PlayTimesKey = "elvlplaytimes";
    private const string DistanceReachedKey = "elvldis";
    private const float RunShadowStrength = 0.5f;

    public static GameControl? instance;

    /// <summary>The gameplay's own time multiplier, for slow motion; the interface doesn't feel it.</summary>
    public static float gameTimeScale = 1;

    public bool isLevelMode;

    /// <summary>The hero's index and the level when the scene is opened on its own.</summary>
    public int playerId;

    public int levelId;
    public int countryId;
    public int timeTravelId;
    public float startMultiple = 1;
    public float curvatureX;
    public float curvatureY;
    public Vector3 newPetScale;
    public SceneObject? fishPrefab;
    public SceneObject? m_cameraTemp;

    public Material defaultSkybox => Material.Require(Atmosphere.DaySky);
    public int CountryID => ShownCountry(countryId);
    public TutorialManager? tutorialManager => TutorialManager.instance;
    public GroundManager? groundManger => GroundManager.instance;
    public PlayerControl? playerControl => PlayerControl.Instance;
    public ShipsControl? shipsControl => playerControl?.shipsContrl;

    public int EndlessLevelPlayTimes
    {
        get => Settings.GetInt(PlayTimesKey);
        set => Settings.SetInt(PlayTimesKey, value);
    }

    public bool EndlessLevelDistanceReached
    {
        get => Settings.GetInt(DistanceReachedKey) == 1;
        set => Settings.SetInt(DistanceReachedKey, value ? 1 : 0);
    }

    private bool IsTutorialRun => tutorialManager is { isTutorial: true };

    /// <summary>The sky of that name, or the usual one.</summary>
    public static Material LoadSky(string? name) => Material.Load(SkyFolder + name) ?? Material.Require(Atmosphere.DaySky);

    public static int ShownCountry(int country) => RunSequences.OnlyCountry ?? (QualityManager.IsReduced ? FallbackCountry : country);

    public void InitEndless() => groundManger?.InitEndlessModel();

    public void InitPKRun() => groundManger?.InitPKModel();

    /// <param name="share">Below 1 while the flight from the hub eases the bend in.</param>
    public void InitCurvature(float share = 1)
    {
        if (share == 1)
        {
            BriscoLog.Log("[Curvature] init");
        }
        Bend(curvatureX * share, curvatureY * share);
    }

    public void SetLoadCameraShow(bool isVisiable) => m_cameraTemp?.Active = isVisiable;

    public void SetPetShow(bool isShow) => shipsControl?.PetContainerTurnBased?.Active = isShow;

    /// <summary>Called by the cover scene when the menu's camera has reached the road.</summary>
    public void StartLoadGame() => StartGame();

    public void StartGame()
    {
        BriscoLog.Log("开始游戏 ======");

        // What the menus have let go would otherwise be cleared away in the middle of the run.
        GC.Collect(generation: 1, GCCollectionMode.Forced, blocking: true);
        ResetSomeValue();
        DataController.PackageisSucceed = false;
        gameTimeScale = 1;
        if (GameHelper.isFromLoading)
        {
            DataController.instance.curCollectEnergyNum = 0;
            DataController.instance.GameEnterTimes++;
        }
        DataController.instance?.initGameData();
        playerControl?.characterData.onStartGame();
        if (isLevelMode)
        {
            return;
        }

        GameDataManager.ResetInGame();
        shipsControl?.EndMecha();
        if (GameHelper.isFromLoading)
        {
            shipsControl?.Boat?.SetLayerOfTree(Layer.Player);
        }
        else
        {
            shipsControl?.DestoryMech();
            SelectSceneControl.instance?.ShowSelectScene(false, default);
            Atmosphere.HasFog = true;
            InitCurvature();
        }
        CameraFollow.Instance?.cam.IsOn = true;
        OnSpawnLoaded();
    }

    /// <summary>The intro is over: the hero runs.</summary>
    public void StartGameRun()
    {
        BriscoLog.Log("GameContrl__StartGame");
        Master.Begin(GameState.Running);
        shipsControl?.SetshadowMaterial(RunShadowStrength);
        PlayerFlags.instance?.Init();
        if (!IsTutorialRun)
        {
            PlayerFlags.instance?.PlayGameNum += 1;
            RandomMissionManager.instance?.Initialize();
        }
        BossManager.instance?.Init();
        LevelModelManager.Instance?.InitLevelType();
        SkillManager.Instance?.Initialize();
        ItemDropMgr.LevelInit();
        if (GameHelper.isFromLoading && playerControl is { } hero)
        {
            UseInbornSkill(hero);
            if (!DataController.isPkMode && groundManger is { startMapRandom.firstMetres: 0 } road)
            {
                road.Welcome.Lay();
            }
        }
    }

    public void ShowGameUI() => RunScreens.Show(this);

    /// <summary>Restarts a mission level from its back point.</summary>
    public void ResetGame()
    {
        if (groundManger is not { } road || playerControl is not { } hero)
        {
            return;
        }
        hero.Ways.Forget();
        BossManager.instance?.Init();
        road.Reset();
        if (road.curGround?.EndPoint is { } place)
        {
            hero.ResetPosition(place.Position);
            hero.Owner.Rotation = place.Rotation;
        }
        hero.character.trackId = 0;
        hero.character.healthy.Owner.Active = true;
        hero.character.healthy.Resurrection();
        Master.Begin(GameState.Running);
        LevelModelManager.Instance?.Initialize();
        LevelModelManager.Instance?.InitLevelType();
        hero.characterModelCtrl?.OnAnimatorEvent(AnimatorEventType.Run, 0);
        SpawnManager.instance?.ClearMusicItem();
        road.winCamera.OrNull()?.Get<WinCamera>()?.Leave();
        CameraFollow.Instance?.Owner.Active = true;
        GameRunUI.instance.OrNull()?.setVisibleForGame(true);
        hero.ResetRun();
        // The finish line has closed them for its show.
        hero.skillControl.isFlyClosed = false;
        SkillManager.Instance?.canUseSkill = true;
        hero.character.isCanControl = true;
        hero.characterState?.canControl = true;
        shipsControl?.SetshadowMaterial(0);
    }

    public void EndPkRunGame() => this.RestartRoutine(RaceEnding.Play());

    /// <summary>Closes a run and clears the road.</summary>
    public void ExitGame()
    {
        BriscoLog.Log("[Curvature] reset");
        Bend(0, 0);
        SendRunLog();
        if (!DataController.isPkMode && GameRunSkillUI.IsFreeToRun)
        {
            EndSkillTrial();
        }
        this.StopAllRoutines();
        GameOpenning.instance?.Abort();
        tutorialManager?.hideCurTutorialTip();
        SkillManager.Instance?.Reset();
        RainbowManger.instance?.Reset();
        playerControl?.Reset();
        CameraFollow.Instance?.Reset();
        BossManager.instance?.Clear();
        groundManger?.RemoveAllRoadWinthDisJug();
        groundManger?.PlayerTriggleBuildStyle = BuildStyle.普通;
        SpawnManager.instance?.Pools.ReturnAllLent();
        Master.Begin(GameState.Start);
        Atmosphere.Sky = defaultSkybox;
        shipsControl?.SetshadowMaterial(0);
    }

    /// <summary>
    /// A skill that was lent for a video lasts one run that has its button, also for a hero who is relieved before the end.
    /// </summary>
    internal static void EndSkillTrial()
    {
        if (GameHelper.isFromLoading && RoleManager.instance.getRoleAttrsByItemID(GameDataManager.getCurrentRoleId()) is { } role
            && SkillConfigManager.getSkill(role.skillID) is { isTryUse: true } lent)
        {
            lent.isTryUse = false;
        }
    }

    public void ResetSomeValue()
    {
        if (groundManger is { } road)
        {
            road.lastCollectItemCreatPos = road.lastCollectItemCreatPos.ConvertAll(_ => Vector3.Zero);
            road.allCollectItemExistNum = road.allCollectItemExistNum.ConvertAll(_ => 0);
        }
    }

    protected override void Created()
    {
        instance = this;
        GameDataManager.Initialize();
        if (!GameHelper.isFromLoading)
        {
            GameDataManager.setVal(G_DataType.Role_Id, playerId + (int)ItemID.Role1);
        }
        Atmosphere.Sky = defaultSkybox;
    }

    protected override void Started()
    {
        LTUIInterface.instance?.SetUIInterface(new VessaUIGameInterface());
        tutorialManager?.Init();
        if (isLevelMode)
        {
            GameDataManager.ResetInGame();
            LevelModelManager.Instance?.Initialize();
            groundManger?.InitLevelModel(LevelModelManager.Instance?.levelID ?? levelId);
            fishPrefab?.Active = LevelModelManager.Instance is { IsFishLevel: true };
        }
        else
        {
            InitEndless();
        }
        RunScreens.ShowTutorialPanel();
        Master.Begin(GameState.Start);
        CharacterState.speedMultiplier = startMultiple;
        AssetManager.instance?.LoadAsset(table => SpawnManager.instance?.Init(table, isLevelMode ? StartLevel : null));
    }

    protected override void Destroyed()
    {
        Bend(0, 0);
        instance = instance == this ? null : instance;
    }

    private static void Bend(float sideways, float upwards)
    {
        Material.Globals.SetNumber("_CurvatureX", sideways);
        Material.Globals.SetNumber("_CurvatureY", upwards);
    }

    private static void SendRunLog()
    {
        if (LTUIInterface.instance is { } facade)
        {
            var (city, success) = DataController.isPkMode ? (-1, -1) : (1, DataController.PackageisSucceed ? 1 : 0);
            var hero = GameDataManager.getCurrentRoleIndex() + 1;
            DataController.SendLevelLog(facade.GetPlayerRunScoreWithAdd(), facade.GetRuntime(), city, success, hero);
        }
    }

    private static void UseInbornSkill(PlayerControl hero)
    {
        var skill = RoleManager.instance.PlayerResult(hero.shipsContrl.playerId);
        hero.isAutoResurrect = skill == RoleSkill.FreeRevive;
        if (skill == RoleSkill.Shield)
        {
            SkillManager.Instance?.UseProp(TypeProp.Shield, VessaUIGameInterface.DurationOf(TypeProp.Shield));
        }
    }

    private void StartLevel()
    {
        StartGame();
        Atmosphere.HasFog = true;
        InitCurvature();
        MusicManager.instance?.PlayGameBGM();
        OnSpawnLoaded();
    }

    private void OnSpawnLoaded()
    {
        if (groundManger is { } road)
        {
            road.IsCheckNextRoad = true;

            // The menus lay the endless road behind the hub; nobody does for a race, a level or a scene opened on its own.
            if (DataController.isPkMode || !road.HasRoad)
            {
                road.Initialize(IsTutorialRun);
                road.ShowSceneryAtOnce();
            }
        }
        if (playerControl is { } hero)
        {
            hero.shipsContrl.Init(OnPlayerCreated, -1);
            hero.character.healthy.initHealthy();
        }
    }

    private void OnPlayerCreated()
    {
        BriscoLog.Log("onPlayerCreateCallback.");
        GameOpenning.instance?.StartCG();
        if (GameHelper.isFromLoading && playerControl is { } hero)
        {
            UIManager.instance.HidePanel(PanelNames.LoadGameScene);
            HeroUpgrades.ReadAttack(hero);
        }
    }
}
