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

    /// <summary>For so long the energy shows itself after it has grown.</summary>
    private const float EnergySeconds = 2.5f;

    // When it is full, its picture flies from the ring to the button that comes.
    private const float ChargeFlightSeconds = 0.6f;
    private const float SizeInRing = 60;
    private const float SizeOnButton = 92;
    private const float ShowingAlpha = 0.1f;

    private const float StandBackSeconds = 0.25f;

    /// <summary>More at once would hide where they go.</summary>
    private const int MostLootToOneGoal = 3;

    private const float TipsWidth = 400;

    /// <summary>From one head to the next on the bar of a race, as a share of it.</summary>
    private const float HeadsApart = 0.14f;

    private static readonly Vector3 OverHead = new(0, 2.9f, 0);

    // Tips stand between the powers that run and the way of the coins to their counter, below the word of the day.
    private static readonly Vector2 TipsOffset = new(-38, -20);

    public SceneObject NormalUI = null!;
    public SceneObject RaceUI = null!;
    public Slider PlayerIconSlider = null!;
    public Slider NPC1IconSlider = null!;
    public Slider NPC2IconSlider = null!;

    public int MaxCollectEnergy = 20;
    public SceneObject FullEnergy = null!;
    public Slider energyBar = null!;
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

    /// <summary>What leaves the picture to a hero who has fallen or arrived.</summary>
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
    private float energyShownUntil;

    public GameRunUI() => (hearts, coins, pause, upgrades) = (new(this), new(this), new(this), new(this));

    /// <summary>Metres to the end of the road.</summary>
    public static int m_surplusDistance { get; set; }

    public static int SurplusDistance { get => m_surplusDistance; set => m_surplusDistance = value; }

    public static Game_EquipmentProperty s_equipmentProperty => field ??= new();

    public static bool s_isRunFirst { get => PlayerUtils.GetBool(FirstRunKey); set => PlayerUtils.Save(FirstRunKey, value); }

    /// <summary>A hero on trial has taken over.</summary>
    public bool isRelay { get; set; }

    public RoleAttr m_roleAttr => RoleManager.instance.getRoleAttr(GameDataManager.getCurrentRoleId())!;

    /// <summary>Before a boss the eye is lower, and the hero stands where else the rings of what fills up come.</summary>
    public static bool HasRoomForRings => !BossManager.IsBossInSight;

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
        ShowRival(NPC1IconSlider, 1);
        ShowRival(NPC2IconSlider, 2);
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
        if (RaceUI.Active)
        {
            RefreshRace();
        }
        else if (LevelModelManager.Instance is { type: LevelType.BuffPropMatch })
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

    private static void ShowRival(Slider way, int racer) => GameHelper.SetSpriteCustom(
        way.Handle!.Owner.Get<Image>(),
        RoleManager.instance.getRoleAttrsByIndex((NPCManager.GetNpcByID(racer)?.npcModelId ?? 0) + 1)?.smallLogo);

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

    private void RefreshRace()
    {
        var way = Math.Clamp(DynamicData.RunDistance / MathF.Max(1, DataController.instance.CurPKRoadLength), 0, 1);
        var (first, second) = (Gameplay?.GetNPCLead(1) ?? 0, Gameplay?.GetNPCLead(2) ?? 0);
        var (firstPlace, secondPlace) = (PlacesBefore(first, second), PlacesBefore(second, first));

        // A few metres decide a race and would not show on a bar of the whole road, so the heads stand in their order, side by side. At the
        // start the last of them is where the bar begins, halfway the hero is in the middle, and at the finish the first is at the flag.
        var start = HeadsApart * Math.Max(0, -Math.Min(firstPlace, secondPlace));
        var finish = 1 - HeadsApart * Math.Max(0, Math.Max(firstPlace, secondPlace));
        var hero = way < 0.5f ? float.Lerp(start, 0.5f, 2 * way) : float.Lerp(0.5f, finish, 2 * way - 1);
        PlayerIconSlider.Value = hero;
        NPC1IconSlider.Value = hero + HeadsApart * firstPlace;
        NPC2IconSlider.Value = hero + HeadsApart * secondPlace;
        Place.Show(Gameplay?.GetRacePlace() ?? 1);

        static int PlacesBefore(float metres, float others) =>
            Math.Sign(metres) * (metres * others > 0 && MathF.Abs(metres) > MathF.Abs(others) ? 2 : 1);
    }

    private void RefreshEnergyBar()
    {
        var energy = MathF.Min(1, (float)DataController.instance.curCollectEnergyNum / MaxCollectEnergy);
        if (energy > energyBar.Value)
        {
            energyShownUntil = Clock.Time + EnergySeconds;
            energyBar.Owner.Get<Hop>()?.Play();
        }
        energyBar.Value = energy;
        FullEnergy.Active = energy >= 1 && Gameplay?.isFly() != true;

        // A new player's button may have to wait for its turn.
        var hasButton = FullEnergy.Active && FullEnergy.Get<Group>() is { Alpha: > ShowingAlpha };
        if (hasButton && energyBar.Owner.Active)
        {
            Loot.Send(new PrizeFlight(FullEnergy.Get<Debut>()?.Sign, energyBar.Owner.Layout().CanvasBounds.Centre, FullEnergy.Layout())
            {
                Seconds = ChargeFlightSeconds, SizeAtStart = SizeInRing, SizeAtGoal = SizeOnButton,
            });
        }
        energyBar.Owner.Active = !hasButton && Clock.Time < energyShownUntil && HasRoomForRings;
    }

    private void StandBack()
    {
        var isOver = Master.GameState is GameState.Die or GameState.LevelComplete;
        var boss = GameRunBossUI.instance is { IsThere: true } shown ? shown : null;
        foreach (var group in StandingBack)
        {
            var leaves = isOver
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
