namespace Tumbleway.Game;

/// <summary>The overlay of a run: score, coins, hearts, energy and pause, and the gameplay's door to its other parts.</summary>
public sealed class GameRunUI : Panel<GameRunUI>, IPreviewed
{
    public const string c_name = "GameRunPanel";

    /// <summary>For <see cref="RefreshBloods"/>: as many hearts as the hero can have.</summary>
    public const int AllHearts = -1;

    private const int BannerPosition = 103;
    private const string FirstRunKey = "Game_run_ui_first";
    private const float SpeedUpSeconds = 3;

    private const float StandBackSeconds = 0.25f;

    /// <summary>More at once would hide where they go.</summary>
    private const int MostLootToOneGoal = 3;

    private const float TipsWidth = 400;

    private static readonly Vector3 OverHead = new(0, 2.9f, 0);

    // Tips stand between the powers that run and the way of the coins to their counter, below the word of the day.
    private static readonly Vector2 TipsOffset = new(-38, -20);

    public SceneObject NormalUI = null!;
    public SceneObject RaceUI = null!;
    public EnergyRing Energy = null!;
    public GameRunPropUI m_propUI = null!;
    public GameRunSkillUI m_skillUI = null!;
    public SceneObject m_objectUI = null!;
    public Label m_textScore = null!;
    public Label m_textCoins = null!;
    public UILevelStar m_bloods = null!;
    public UILevelStar m_PKbloods = null!;
    public SceneObject m_objectBlackBackground = null!;

    /// <summary>The run can be paused only while this is active.</summary>
    public SceneObject m_objectPause = null!;

    public SceneObject PauseBtn = null!;
    public List<SceneObject> m_listObjectOther = [];

    /// <summary>What leaves the picture to a hero who has fallen or arrived, or whom somebody stops for a talk.</summary>
    public List<Group> StandingBack = [];

    public Image m_iamgeRole = null!;
    public GameRunRelay m_gameRunRelay = null!;
    public SceneObject? m_objectParticle;
    public GameRunTipsUI Numbers = null!;
    public ChestCounter Chests = null!;
    public HelpRoleAssist Assist = null!;
    public PetRelay PetRelay = null!;
    public DistanceTip Delivery = null!;
    public SkateboardGauge Skateboard = null!;
    public RacePropButton RaceProp = null!;
    public RacePlace Place = null!;
    public BrokenHeart LostHeart = null!;
    public LootStream Loot = null!;
    public GameRunTargetUI Target = null!;
    public GameRunWordUI m_gameRunWordUI = null!;
    public Debuts Debuts = null!;
    public GameRunWingUI WingScore = null!;

    /// <summary>What flies to the counter for a coin: a coin would look like one to take.</summary>
    public Sprite? CoinGlitter;

    private readonly HeartRows hearts;
    private readonly CoinCounter coins;
    private readonly RunPause pause;
    private readonly UpgradesInRun upgrades;
    private GameModel m_type;
    private bool isNewRun = true;
    private bool isShownForGame = true;

    public GameRunUI() => (hearts, coins, pause, upgrades) = (new(this), new(this), new(this), new(this));

    /// <summary>Metres to the end of the road.</summary>
    public static int m_surplusDistance { get; set; }

    public static int SurplusDistance { get => m_surplusDistance; set => m_surplusDistance = value; }

    public static Game_EquipmentProperty s_equipmentProperty => field ??= new();

    public static bool s_isRunFirst { get => PlayerUtils.GetBool(FirstRunKey); set => PlayerUtils.Save(FirstRunKey, value); }

    /// <summary>A hero on trial has taken over.</summary>
    public bool isRelay { get; set; }

    public RoleAttr m_roleAttr => RoleManager.instance.getRoleAttr(GameDataManager.getCurrentRoleId())!;

    private Group whole => field ??= Owner.GetOrAdd<Group>();

    private static UIInterface? Gameplay => LTUIInterface.instance.mInf;
    private static ModelLevelMessage? m_levelMessage => ModelLevelManager.instance.getModelLevelMessage();

    public static void Show() => GameHelper.ShowPanelPoor<GameRunUI>(c_name).init();

    public static void Hide()
    {
        if (instance is { Exists: true })
        {
            GameHelper.HidePanelPoor(c_name);
            GameRunSend.Hide();
        }
    }

    /// <summary>Makes the overlay while the game loads, so that the first run finds it.</summary>
    public static void initBufferPool()
    {
        if (GameHelper.isFromLoading && instance is not { Exists: true })
        {
            GameHelper.ShowPanelPoor(c_name);
            Hide();
        }
    }

    /// <summary>A no to one thing that the road sells is a no to all, and for the whole day.</summary>
    public void EndOffers()
    {
        UnaskedOffers.NoteNo(UIGamePropBuy.c_name);
        UnaskedOffers.NoteNo(UIMechBuy.c_name);
        m_propUI.EndOffers();
        m_skillUI.EndOffers();
    }

    /// <summary>Also runs in the middle of a run, when the overlay comes back after a tutorial, a relay or a scene.</summary>
    public void init()
    {
        // A level's goal takes the score's place: one thing in the middle says what this run is about.
        m_textScore.Owner.Active = LevelModelManager.Instance is null;
        m_type = LevelModelManager.Instance is { IsTurnBased: true }
            ? GameModel.TurnBased
            : (GameModel)GameDataManager.GetCurrentGameMode();
        PauseBtn.Active = true;
        UniversalVideoManager.HideBanner();
        UniversalVideoManager.ShowBanner(BannerPosition, bottom: true);
        NormalUI.Active = m_type != GameModel.Race;
        RaceUI.Active = m_type == GameModel.Race;
        Place.Hide();
        setVisibleForGame(true);
        s_equipmentProperty.init();
        m_propUI.Show(isNewRun);
        if (isNewRun)
        {
            this.ShowTargetPanel(true);
            Debuts.Begin();
        }
        initUI();
        if (isNewRun)
        {
            m_skillUI.OfferMech();
        }
        isNewRun = false;
        hearts.Refresh();
        RefreshCollectCoin();
        GameHelper.SetSpriteCustom(m_iamgeRole, m_roleAttr.smallLogo);
        if (m_type != GameModel.Race)
        {
            GameRunSend.Show(true);
        }
        RefreshEnergyBar();
        DataController.instance.GameOverPanelHasFirstShow = true;
        Skateboard.InitSlideBtn();
    }

    public GameModel getType() => m_type;

    public float GetRoleAttrBlood() => m_roleAttr.getBlood(GameHelper.getLevel(m_roleAttr));

    public void Refresh() => RefreshBloods(AllHearts);

    public void RefreshBloods(int number) => hearts.Show(number);

    public void OnPlayerHurt(int tcurLife)
    {
        if (GameHelper.isTurnBased(ModelLevelManager.instance.CurLevelID))
        {
            GameRunTurnBased.instance.OrNull()?.ShowInfoPlayer(tcurLife);
        }
        else
        {
            hearts.Lose(tcurLife);
        }
    }

    public void RefreshCollectCoin() => coins.Refresh();

    public void OnclickSpeedUp()
    {
        if (LTUIInterface.instance.IsGameRunState())
        {
            Gameplay?.OnPlayerEnergySpeedUp(SpeedUpSeconds);
            DataController.instance.curCollectEnergyNum = 0;
            RefreshEnergyBar();
            MusicManager.instance.PlayAudioNew("Speedup");
        }
    }

    /// <summary>Calls back only if the run could be paused.</summary>
    public void Pause(CallBack_Void callback)
    {
        if (isVisibleForGame() && m_objectPause.Active && PauseBtn.Active && Gameplay?.PauseGame() == true)
        {
            RefreshScore();
            m_objectPause.Active = false;
            callback();
        }
    }

    public void PauseSimple(CallBack_Void callback)
    {
        if (LTUIInterface.instance.PauseGame())
        {
            callback();
        }
    }

    /// <summary>The pause button and the back key.</summary>
    public void OnClose()
    {
        if (m_gameRunRelay.Owner.Active)
        {
            m_gameRunRelay.Decline();
            return;
        }
        if (m_propUI.IsInLesson)
        {
            m_propUI.SetBackSibling();
            return;
        }
        if (Debuts.Keys.IsShown)
        {
            Debuts.Keys.End();
            return;
        }
        pause.OpenScreen();
    }

    public void SetPauseVisible(bool isCouldPause) => m_objectPause.Active = isCouldPause;

    public void HidePauseUI() => PauseBtn.Active = false;

    /// <summary>What the hero takes flies to its place in the overlay.</summary>
    /// <param name="tail">The copies that follow each piece.</param>
    public void Collect(Sprite? picture, SceneObject goal, float seconds, (float First, float Last) size, int pieces = 1, int tail = 0)
    {
        if (Loot.UnderWayTo(goal.Layout()) < MostLootToOneGoal && Camera.Main is { } camera && PlayerControl.Instance is { } hero)
        {
            var start = Canvas.FromScreen(camera.WorldToScreen(hero.Owner.Position + OverHead).XY);
            var flight = new PrizeFlight(picture, start, goal.Layout())
            {
                Seconds = seconds, SizeAtStart = size.First, SizeAtGoal = size.Last, Tail = tail,
            };
            Loot.Send(flight, pieces);
        }
    }

    /// <summary>The overlay leaves softly for a show, while it goes on counting.</summary>
    public void setVisibleForGame(bool isVisible)
    {
        isShownForGame = whole.Interactable = isVisible;
        m_objectParticle?.Active = isVisible;
    }

    /// <summary>The counters that follow an item, one a line.</summary>
    public string test() =>
        string.Join('\n', Owner.GetAllInChildren<ItemListener>(includeInactive: true).Select(static listener => listener.Owner.Path));

    public bool isVisibleForGame() => isShownForGame;

    public void setObjectUI(bool isActive) => m_objectUI.Active = m_objectPause.Active = isActive;

    public void HideAllUI()
    {
        m_skillUI.Hide();
        m_propUI.Hide();
        setObjectUI(false);
    }

    public void HideAllUIExcludeTarget() => HideAllUI();

    void IPreviewed.Preview()
    {
        RunExample.Fill();
        init();
        OnPlayerHurt(2);
        m_propUI.UseProp(TypeProp.Shield, 6);
    }

    protected override void Created()
    {
        base.Created();
        GameEventDispatcher.addListener(G_StartGameEvent.EVT_TAG, OnRunStarts);
        DataController.instance.onEvent2 = () => m_skillUI.m_buttonSkillMech?.OnClickSkill();
        DataController.instance.onEvent3 = m_skillUI.m_buttonSkill.OnClickSkill;
    }

    protected override void Destroyed() => GameEventDispatcher.removeListener(G_StartGameEvent.EVT_TAG, OnRunStarts);

    protected override void Activated()
    {
        isRelay = false;
        UIManager.instance.Tips.Place(TipsOffset, TipsWidth, takesTurns: true);
        GameEventDispatcher.addListener(G_CollectionCoinEvent.Tag, OnCoinCollectEvent);
        GameEventDispatcher.addListener(ItemUpgradeEvent.ITEM_UPGRADE_EVENT_TAG, OnRoleUpgradeEvent);
    }

    protected override void Deactivated()
    {
        m_gameRunRelay.OnClose();
        UIManager.instance.OrNull()?.Tips.Place(Vector2.Zero, UIAlertItem.MostWidth);
        GameEventDispatcher.removeListener(G_CollectionCoinEvent.Tag, OnCoinCollectEvent);
        GameEventDispatcher.removeListener(ItemUpgradeEvent.ITEM_UPGRADE_EVENT_TAG, OnRoleUpgradeEvent);
    }

    protected override void Step()
    {
        pause.HoldWhilePlayerIsAway();
        RefreshScore();
        if (RaceUI.Active || LevelModelManager.Instance is { type: LevelType.BuffPropMatch })
        {
            Place.Show(Gameplay?.GetRacePlace() ?? 1);
        }
        if (Master.GameState != GameState.Pause)
        {
            WingScore.Follow(
                m_textScore.Owner.Active && Master.IsGameRun && Gameplay?.isFly() == true, isCovered: m_gameRunWordUI.IsTelling);
        }
        RefreshEnergyBar();
        StandBack();
        whole.Alpha = Faded(whole, leaves: !isShownForGame);
        Owner.LocalScale = whole.Alpha > 0 ? Vector3.One : Vector3.Zero;
    }

    // A window without focus goes on running, so the pause can't wait for the player's return.
    protected override void Paused() => pause.HoldWhilePlayerIsAway();

    private static float Faded(Group group, bool leaves) =>
        Math.Clamp(group.Alpha + Clock.StepLength / (leaves ? -StandBackSeconds : StandBackSeconds), 0, 1);

    private void initUI()
    {
        if (m_type is not (GameModel.Adventure or GameModel.Classic or GameModel.Boss or GameModel.Race))
        {
            HideAllUI();
            SetPauseVisible(m_type == GameModel.TurnBased);
            return;
        }

        setObjectUI(true);
        m_listObjectOther.ForEach(widget => widget.Active = true);
        if (m_type == GameModel.Boss)
        {
            m_propUI.Hide();
        }
        if (m_type is GameModel.Boss or GameModel.Race || m_levelMessage is { isFish: true })
        {
            m_skillUI.Hide();
        }
        else
        {
            m_skillUI.Show();
        }
    }

    private void RefreshScore() => m_textScore.SetNumber(LTUIInterface.instance.GetPlayerRunScore());

    private void RefreshEnergyBar() => Energy.Refresh(Loot);

    private void StandBack()
    {
        var isInTheWay = Master.GameState is GameState.Die or GameState.LevelComplete || UISpeak.HoldsHero;
        var boss = GameRunBossUI.instance is { IsThere: true } shown ? shown : null;
        foreach (var group in StandingBack)
        {
            var leaves = isInTheWay
                || (boss is not null && (group.Owner == m_gameRunWordUI.Owner || (boss.IsGoal && group.Owner == Target.Goal)));
            group.Alpha = Faded(group, leaves);
        }
    }

    private void OnRunStarts(object? sender, GameEvent evt)
    {
        isNewRun = true;
        hearts.FillAtNextStart();
    }

    private void OnCoinCollectEvent(object? sender, GameEvent evt) => coins.Collect();

    private void OnRoleUpgradeEvent(object? sender, GameEvent evt) => upgrades.Apply((int)((ItemUpgradeEvent)evt).itemId);
}
