namespace Tumbleway.Game;

/// <summary>The overlay of a run: score, coins, hearts, energy and pause, and the gameplay's door to its other parts.</summary>
public sealed class GameRunUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "GameRunPanel";

    /// <summary>For <see cref="RefreshBloods"/>: as many hearts as the hero can have.</summary>
    public const int AllHearts = -1;

    private const int BannerPosition = 103;
    private const string FirstRunKey = "Game_run_ui_first";
    private const float SpeedUpSeconds = 3;
    private const float CoinFlightSeconds = 0.5f;
    private const float FadeSeconds = 0.18f;

    private static readonly (float, float) CoinSizes = (72, 46);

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
    public BrokenHeart LostHeart = null!;
    public LootStream Loot = null!;
    public GameRunTargetUI Target = null!;
    public GameRunWordUI m_gameRunWordUI = null!;
    public Sprite? CoinPicture;
    public Sprite? DoubledCoinPicture;

    private GameModel m_type;
    private int hearts = AllHearts;
    private bool isNewRun = true;
    private int shownCoins;

    /// <summary>The run has been held since the window lost the player's attention.</summary>
    private bool waitsForPlayer;

    public static GameRunUI? instance { get; private set; }

    /// <summary>Metres to the end of the road.</summary>
    public static int m_surplusDistance { get; set; }

    public static int SurplusDistance { get => m_surplusDistance; set => m_surplusDistance = value; }

    public static Game_EquipmentProperty s_equipmentProperty => field ??= new();

    public static bool s_isRunFirst { get => PlayerUtils.GetBool(FirstRunKey); set => PlayerUtils.Save(FirstRunKey, value); }

    /// <summary>A hero on trial has taken over.</summary>
    public bool isRelay { get; set; }

    public RoleAttr m_roleAttr => RoleManager.instance.getRoleAttr(GameDataManager.getCurrentRoleId())!;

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

    /// <summary>Also runs in the middle of a run, when the overlay comes back after a tutorial, a relay or a scene.</summary>
    public void init()
    {
        m_type = LevelModelManager.Instance is { IsTurnBased: true }
            ? GameModel.TurnBased
            : (GameModel)GameDataManager.GetCurrentGameMode();
        PauseBtn.Active = true;
        UniversalVideoManager.HideBanner();
        UniversalVideoManager.ShowBanner(BannerPosition, bottom: true);
        NormalUI.Active = m_type != GameModel.Race;
        RaceUI.Active = m_type == GameModel.Race;
        setVisibleForGame(true);
        s_equipmentProperty.init();
        m_propUI.Show(isNewRun);
        if (isNewRun)
        {
            this.ShowTargetPanel(true);
        }
        isNewRun = false;
        initUI();
        RefreshBloods(hearts);
        RefreshCollectCoin();
        GameHelper.SetSpriteCustom(m_iamgeRole, m_roleAttr.smallLogo);
        if (m_type != GameModel.Race)
        {
            GameRunSend.Show(true);
        }
        FullEnergy.Active = false;
        energyBar.Owner.Active = true;
        RefreshEnergyBar();
        DataController.instance.GameOverPanelHasFirstShow = true;
        Skateboard.InitSlideBtn();
    }

    public GameModel getType() => m_type;

    public float GetRoleAttrBlood() => m_roleAttr.getBlood(GameHelper.getLevel(m_roleAttr));

    public void Refresh() => RefreshBloods(AllHearts);

    public void RefreshBloods(int number)
    {
        hearts = number;
        var most = GameDataManager.getVali(G_DataType.Health_Max);
        var filled = number == AllHearts ? most : number;
        ShowHearts(m_bloods, filled, most);
        ShowHearts(m_PKbloods, filled, most);
    }

    public void OnPlayerHurt(int tcurLife)
    {
        if (GameHelper.isTurnBased(ModelLevelManager.instance.CurLevelID))
        {
            GameRunTurnBased.instance.OrNull()?.ShowInfoPlayer(tcurLife);
        }
        else
        {
            var before = m_bloods.GetBloodNumber();
            RefreshBloods(Math.Max(0, tcurLife));
            if (m_bloods.GetBloodNumber() < before)
            {
                MusicManager.PlayOneShotUI("heartLost");
                LostHeart.Show();
            }
        }
    }

    public void RefreshCollectCoin() => m_textCoins.SetNumber(shownCoins = GameDataManager.getVali(G_DataType.Coin_Collection));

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
        if (isVisibleForGame() && m_objectPause.Active && Gameplay?.PauseGame() == true)
        {
            RefreshScore();
            m_objectPause.Active = false;
            callback();
        }
    }

    /// <summary>Lets the run go on once the panel that covered it has faded.</summary>
    /// <param name="resumed">Called then.</param>
    public static void ResumeAfterFade(bool withMusic, Action? resumed = null) => AfterFade(() =>
    {
        LTUIInterface.instance.ResumeGame(withMusic);
        resumed?.Invoke();
    });

    /// <summary>Calls back when a panel that has just been closed is out of sight.</summary>
    public static void AfterFade(Action action)
    {
        if (instance.OrNull() is { IsLive: true } overlay)
        {
            overlay.CallAfter(FadeSeconds, action);
        }
        else
        {
            action();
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
            m_gameRunRelay.GotoNoraml();
            return;
        }
        Pause(OpenPauseScreen);
    }

    public void SetPauseVisible(bool isCouldPause) => m_objectPause.Active = isCouldPause;

    public void HidePauseUI() => PauseBtn.Active = false;

    /// <summary>Hides the overlay for a cut scene while it goes on counting.</summary>
    public void setVisibleForGame(bool isVisible)
    {
        Owner.LocalScale = isVisible ? Vector3.One : Vector3.Zero;
        m_objectParticle?.Active = isVisible;
    }

    public bool isVisibleForGame() => Owner.LocalScale == Vector3.One;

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
        instance = this;
        GameEventDispatcher.addListener(G_StartGameEvent.EVT_TAG, OnRunStarts);
    }

    protected override void Destroyed() => GameEventDispatcher.removeListener(G_StartGameEvent.EVT_TAG, OnRunStarts);

    protected override void Activated()
    {
        isRelay = false;
        GameEventDispatcher.addListener(G_CollectionCoinEvent.Tag, OnCoinCollectEvent);
        GameEventDispatcher.addListener(ItemUpgradeEvent.ITEM_UPGRADE_EVENT_TAG, OnRoleUpgradeEvent);
    }

    protected override void Deactivated()
    {
        m_gameRunRelay.OnClose();
        GameEventDispatcher.removeListener(G_CollectionCoinEvent.Tag, OnCoinCollectEvent);
        GameEventDispatcher.removeListener(ItemUpgradeEvent.ITEM_UPGRADE_EVENT_TAG, OnRoleUpgradeEvent);
    }

    protected override void Step()
    {
        HoldWhilePlayerIsAway();
        RefreshScore();
        if (RaceUI.Active)
        {
            RefreshRace();
        }
        if (!FullEnergy.Active)
        {
            RefreshEnergyBar();
        }
    }

    // A window without focus goes on running, so the pause can't wait for the player's return.
    protected override void Paused() => HoldWhilePlayerIsAway();

    private static void OpenPauseScreen()
    {
        MusicManager.instance?.PauseBGM();
        PauseUI.Show();
    }

    /// <summary>A start, a show or a revival can't be held: the pause comes as soon as the run goes on.</summary>
    private void HoldWhilePlayerIsAway()
    {
        if (World.HasFocus)
        {
            waitsForPlayer = false;
        }
        else if (!waitsForPlayer)
        {
            Pause(() =>
            {
                waitsForPlayer = true;
                OpenPauseScreen();
            });
        }
    }

    private static void ShowHearts(UILevelStar row, int filled, int most)
    {
        var before = row.GetBloodNumber();
        row.init(filled, maxLevel: Math.Max(filled, most));
        for (var i = Math.Min(before, filled); i < Math.Max(before, filled); i++)
        {
            row.m_listBlood[i].Owner.Get<Hop>()?.Play();
        }
    }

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
        var length = MathF.Max(1, DataController.instance.CurPKRoadLength);
        PlayerIconSlider.Value = DynamicData.RunDistance / length;
        NPC1IconSlider.Value = (Gameplay?.GetNPC1RunDis() ?? 0) / length;
        NPC2IconSlider.Value = (Gameplay?.GetNPC2RunDis() ?? 0) / length;
    }

    private void RefreshEnergyBar()
    {
        energyBar.Value = (float)DataController.instance.curCollectEnergyNum / MaxCollectEnergy;
        FullEnergy.Active = energyBar.Value >= 1;
        energyBar.Owner.Active = !FullEnergy.Active;
    }

    private void OnRunStarts(object? sender, GameEvent evt) => (hearts, isNewRun) = (AllHearts, true);

    private void OnCoinCollectEvent(object? sender, GameEvent evt)
    {
        var before = shownCoins;
        RefreshCollectCoin();
        var counter = m_textCoins.Owner.Parent!;
        if (shownCoins > before)
        {
            var picture = Gameplay?.isDoubleCoin() == true ? DoubledCoinPicture : CoinPicture;
            Loot.Send(picture, counter, CoinFlightSeconds, CoinSizes, counter.Get<Hop>());
        }

        // Single coins come too thick for a number each.
        if (shownCoins - before > 1)
        {
            Numbers.ShowNumberFlying(shownCoins - before, new Vector3(Canvas.ToScreen(counter.Layout().CanvasBounds.At(new(1.2f, 0))), 0));
        }
        DataController.instance.AchievementMgr?.UpdateAchieve(AchievementType.CollectCoin, 0, 1);
    }

    private void OnRoleUpgradeEvent(object? sender, GameEvent evt)
    {
        var (itemId, role) = ((int)((ItemUpgradeEvent)evt).itemId, m_roleAttr);
        s_equipmentProperty.init();
        if (itemId == role.itemID)
        {
            GameDataManager.setVal(G_DataType.Health_Max, (int)GetRoleAttrBlood());
            Refresh();
        }

        var isHeroOrWing = itemId == role.itemID || itemId == role.wingConfig?.Iitem.itemId;
        if (isHeroOrWing)
        {
            RoleManager.instance.setCurRoleItemID(role.itemID);
        }
        // Small numbers are places among the pets to their registry, but coins and props here.
        if (PetManager.instance.getPetAttributeByItemID(itemId) is { } pet && pet.m_Config.m_PetId == itemId && pet.isGet())
        {
            PetManager.instance.ICurrentID = itemId;
            DataController.instance.SaveGameData(isFromPetPurchase: true);
            GameEventDispatcher.dispatcherEvent(this, new PetLevelUpEvent());
        }
        if (isHeroOrWing || itemId == role.equipmentConfig?.Iitem.itemId)
        {
            Game_EquipmentProperty.SaveAndAnnounce();
        }
        m_skillUI.RefreshButton(false);
    }
}
