namespace Tumbleway.Game;

/// <summary>
/// The player's profile: it wires the shell's hooks, starts the managers of the meta-game and grants the starting gifts.
/// Its refreshes stand in <see cref="ProfileCalendar"/>, what it does before a run in <see cref="RunPreparation"/>.
/// </summary>
public sealed class DataController : ProfileTuning
{
    public const int CurVerCode = 2;

    private const string VersionKey = "current_version";
    private const string RaceNameSetKey = "FirstSetPkRunNAme";

    /// <summary>"Runner", which is translated when it is shown.</summary>
    private const string RaceNamePrefix = "玩家";

    private const string RideShardsResetKey = "IsNewYear2022_lucky";
    private const string LevelDetailPanel = "ModelLevelShowPanel";
    private const int FirstRole = (int)ItemIDCustom.Role1;

    private static readonly (int Least, int Beyond) RaceNumbers = (10000, 99999);

    /// <summary>Besides the first hero: coins, diamonds and one of each starting power-up.</summary>
    private static readonly (int ItemId, int Count)[] StartingGifts = [(2, 2000), (1, 20), (3, 1), (4, 1), (5, 1)];

    private static readonly string[] MenuPanels =
    [
        "UIMain", "SelectModelUI", "UIPet", "StorePanel", LevelDetailPanel, "UIModelShow", "UIStrenthen", "UIPetSkill", "UIReady",
        "UITurnBased", "SevenDayReward", "PushPanel", "UIGameResult", "GamePausePanel", "TutorialPanel", "UIGameRunWhite",
        "GameRunPanel", "UIUniversalViewRole", UISpeak.c_name,
    ];

    /// <summary>The last three end runs.</summary>
    private static readonly string[] LastingPanels =
        [WhiteScreenUI.c_name, "UIVIP", UIUniversalView.c_name, UIShortfall.c_name, "UIMainBuyRole", GameRunSend.c_name, UIResurrection.c_name, UIGameOver.c_name];

    public static DataController instance { get; private set; } = null!;
    public static bool isQualityLow { get; set; }
    public static bool isActivityShow { get; private set; }

    /// <summary>Seconds of game time since the profile was created.</summary>
    public static float gameRunningTime { get; private set; }

    public static bool isFirstAppear { get; set; } = true;
    public static bool isAppearUnlock { get; set; }

    /// <summary>The random power-ups that this run has created while the box tutorial is unfinished.</summary>
    public static int EveryGameCreatBoxNum { get; set; }

    public static bool PackageisSucceed { get; set; }
    public static bool isFromGame { get; set; } = true;
    public static bool s_isShowWing { get; set; }

    public IAchievementManager? AchievementMgr { get; set; }
    public ISkateBoardManager? SkateBoardMgr { get; set; }
    public GameRankMgrInterface? RankMgr { get; set; }

    /// <summary>What the preview cameras of the menus draw into.</summary>
    public Texture? m_render { get; private set; }

    public Action? onEvent1 { get; set; }
    public Action? onEvent2 { get; set; }
    public Action? onEvent3 { get; set; }

    /// <summary>Metres from <see cref="curPropCreatePoint"/> to the next random power-up.</summary>
    public float curPropCreateDistance { get; set; }

    public Vector3 curPropCreatePoint { get; set; }
    public float CurPKRoadLength { get; set; }
    public bool NeedShowVIP { get; set; }
    public bool userisVip { get; set; }

    /// <summary>Returns to the menu since the launch.</summary>
    public int GameTimes { get; set; }

    public bool vipcanTodayResurrec
    {
        get => VIPManager.isVip() && vipTodayResurrec == 1;
        set => vipTodayResurrec = value ? 1 : 0;
    }

    /// <summary>
    /// Starts the managers. The order counts, as later ones read earlier ones. Each feature has its line here already:
    /// it fills in the manager.
    /// </summary>
    public void initData()
    {
        AdditionManager.instance.init();
        PayConfigManager.Initialize();
        PetManager.SharedPetManager.Initialize(new PetInfImpl());
        SkillConfigManager.Initialize();
        PropPageManager.Init();
        RoleManager.instance.Initialize();
        EquipmentManage.instance.Initialize();
        ModelLevelManager.instance.Initialize();
        TaskManager.instance.Initialize();
        ModelLevelUIController.ModelLevelImpl = new LevelModelInterface();
        VIPManager.instance.mInf = new VIPInfImp();
        GameHelper.initManager(VIPManager.instance);
        PushManager.Initialize();
        LevelGiftManager.Initialize();
        PrivilegeManage.instance.Initialize();
        SpeakSystem.instance.Initialize();
        PackageManager.instance.init1();
        BossSystem.instance.initLog();
        GameHelper.initManager(MechManage.instance);
        RewardTimeManager.instance.initDebug();
        ModelLevelRewardManage.instance.initLog();
        GameHelper.initManager(WingManager.instance);
        BackpackManager.Initialize();
        CompanionManager.Initialize();
        WordTaskManger.instance.initData();
        ChestBoxManager.instance.initData();
        PuzzleManger.instance.initData();
        LuckWheelManager.Instance.initData();
        BoxPuzzleManger.instance.initData();
        initItemCount();
        TurnBasedData.initFile();
        RandomRankManager.instance.InitData();
    }

    /// <summary>Grants the starting gifts, all or none, to a player who doesn't own the first hero.</summary>
    public void initItemCount()
    {
        var items = ItemManager.instance;
        if (items.GetItem(FirstRole).Count > 0)
        {
            return;
        }

        using var together = Settings.Together();
        PetRefund.NoteNewPlayer();
        items.AddOnly(FirstRole);
        items.RaiseItemTo(FirstRole, 1);
        foreach (var (itemId, count) in StartingGifts)
        {
            items.AddItem(itemId, count);
        }
    }

    public void initRender() => m_render ??= Texture.OffScreen(_renderWidth, _renderHeight);

    /// <summary>Clears what is left of an earlier run.</summary>
    public void initGameData()
    {
        GameRunBossUI.s_bossCount.Clear();
        GameRunBossUI.s_bossIndex = 0;
        GameFishContinueUI.s_time = 0;
        GameRunEquipmentUI.s_isShowStrenthID = -1;
        GameHelper.isCoverShow = false;
        AfterGetVIPReviveCount = 0;
    }

    public void ItemChargeAction(int itemId, int count)
    {
        if ((ItemID)itemId is (ItemID.Coin or ItemID.Diamond) and var currency)
        {
            var achievement = currency == ItemID.Coin ? AchievementType.ConsumeCoin : AchievementType.ConsumeDiamond;
            AchievementMgr?.UpdateAchieve(achievement, 0, count);
        }
    }

    /// <summary>
    /// A board that comes as an item can be ridden. In the menus, a first pet or a weapon becomes the player's choice. A new hero
    /// doesn't: whoever stands on the stage runs.
    /// </summary>
    public void OnItmeAdded(int itemId)
    {
        if (ItemManager.instance.GetItem(itemId) is { tag: "skateboard", Count: > 0 })
        {
            SkateBoardMgr?.Unlock(itemId);
        }
        if (!GameHelper.isPoorState(UIManager.instance, PanelPool.MenuGroup))
        {
            return;
        }
        switch (ItemManager.instance.GetItem(itemId).tag)
        {
            case "pet" when PetManager.SharedPetManager.m_OnBoatPetId < 0 && HasModel(ItemIDCustom.Pet, itemId):
                PetManager.SharedPetManager.m_OnBoatPetId = itemId;
                GameDataManager.setVal(G_DataType.Pet_ID, itemId - (int)ItemIDCustom.Pet);
                break;
            case "equipment" when this.CurrentRole?.equpmentID == itemId:
                this.SaveGameData();
                break;
        }
    }

    /// <summary>Pauses a run that is under way while a notice of a network error shows.</summary>
    public void TarnellManager_OnNetErrorShowEvent(bool isShown)
    {
        if (isShown && LTUIInterface.instance.IsGameRunState())
        {
            LTUIInterface.instance.PauseGame();
            MusicManager.PauseGame();
            PauseUI.Show();
        }
    }

    public void RefreshFlag() => this.judgeNewSubscribe();

    public void initPoorUI()
    {
        GameHelper.addPoor(UIManager.instance, PanelPool.MenuGroup, MenuPanels);
        GameHelper.addPoor(UIManager.instance, PanelPool.GameGroup, []);
        GameHelper.addPoorDontClear(UIManager.instance, LastingPanels);
    }

    public void ShowAlertTip(string text) => GameHelper.ShowAlertTip(text);

    public void ShowPanel(string panelName, int depth) => GameHelper.ShowPanelPoor(panelName, depth);

    public SceneObject? getPanel(string panelName) => UIManager.instance.GetPanel(panelName);

    internal static bool HasModel(ItemIDCustom family, int itemId) =>
        GameModelHelper.getGameModelHelperByItemIDStart(family)?.HasModel(itemId) ?? false;

    protected override void Created()
    {
        instance = this;
        Owner.Root.SurvivesSceneLoads = true;
        WireHooks();
        AchievementMgr = AchievementManager.Create();
        SkateBoardMgr = SkateBoardManager.Create();
        MarkInstallation();
        initPoorUI();
        this.UpdatePerDay();
        isActivityShow = ProfileCalendar.IsNowBetween(activityStartTime, activityEndTime);
        RankMgr = GameRankManager.Create();
        this.CheckWeeklyRefresh();
    }

    protected override void Started()
    {
        if (!PlayerUtils.GetBool(RideShardsResetKey))
        {
            PlayerUtils.Save(RideShardsResetKey, true);
            ItemManager.instance.AddItem((int)ItemIDCustom.RideShard, -ItemManager.instance.GetItem((int)ItemIDCustom.RideShard).Count);
        }
        GameHelper.initLOG();
        GameDataManager.Initialize();
        curPropCreateDistance = Chance.Range(minPropCreateDistance, maxPropCreateDistance);
        RefreshFlag();
    }

    protected override void Step()
    {
        gameRunningTime += Clock.Delta;
        if (Clock.StepCount % Clock.StepsPerSecond == 0)
        {
            this.judgeNewSubscribe();
        }
    }

    protected override void Destroyed() => GameHelper.removeListenerCount(OnItmeAdded);

    private static void MarkInstallation()
    {
        if (!PlayerUtils.GetBool(RaceNameSetKey))
        {
            GameHelper.PKPlayerName = RaceNamePrefix + Chance.Range(RaceNumbers.Least, RaceNumbers.Beyond);
            PlayerUtils.Save(RaceNameSetKey, true);
        }
        if (PlayerUtils.GetInt(VersionKey) != CurVerCode)
        {
            PlayerUtils.Save(VersionKey, CurVerCode);
        }
    }

    private void WireHooks()
    {
        GameHelper.ItemCharge += ItemChargeAction;
        GameHelper.evtSendUseLog += DataController.SendUseLog;
        GameHelper.evtIsHasADS += UniversalVideoManager.isAdsOpen;
        GameHelper.evtPlayVideo += UniversalVideoManager.PlayVideo;
        GameHelper.ShowStoreUI += StoreUI.Show;
        GameHelper.addListenerCount(OnItmeAdded);
        UIShortfall.evtPlayVideo += UniversalVideoManager.PlayVideo;
        UIUniversalView.s_callbackMusic = () => MusicManager.instance?.PlayUniversalView();
    }
}
