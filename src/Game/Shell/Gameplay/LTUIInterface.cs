namespace Tumbleway.Game;

/// <summary>The door between the menus and the gameplay: scene changes, pausing, relays and the figures of a run.</summary>
public sealed class LTUIInterface : Component
{
    public const string GameSceneName = "Level";
    public const int MenuSide = 1;
    public const int GameSide = 2;

    /// <summary>Stands for the level of a run without one.</summary>
    internal const int EndlessLevel = -1;

    private const float LoadingPatience = 60;
    private const int RoleMaxLevel = 5;
    private const string MuteKey = "NewIsMute";

    private int loadScene = MenuSide;

    public static LTUIInterface instance { get; private set; } = null!;

    /// <summary>Null until the gameplay has started and installed itself.</summary>
    public UIInterface? mInf { get; private set; }

    public int SelectRoleId { get; private set; }

    public bool IsTestPet { get; set; }

    public bool IsPre1000 { get; set; } = true;

    public int DisCheck { get; set; } = 1;

    public int AcquriedToyCardDistance { get; set; } = -1;

    public bool IsMute
    {
        get => PlayerUtils.GetBool(MuteKey);
        set => PlayerUtils.Save(MuteKey, value);
    }

    private static GameRunUI? Hud => GameRunUI.instance.OrNull();

    private static GameRunUI? ShownHud => Hud is { Owner.Active: true } hud ? hud : null;

    private bool IsLoading => this.IsRoutineRunning(nameof(LoadGameScene)) || this.IsRoutineRunning(nameof(LoadMenus));

    /// <summary>Pauses a run while a payment is asked for.</summary>
    public static void OnPayEvent(bool isReq)
    {
        if (isReq && instance.IsGameRunState())
        {
            instance.SaveGameStateAndPause();
        }
    }

    public void SetUIInterface(UIInterface inf) => mInf = inf;

    /// <summary>Loads the game scene for an endless run. Like every scene change, it is ignored while a scene loads.</summary>
    public void GotoGameScene()
    {
        if (!IsLoading)
        {
            DataController.instance.SaveGameData(false, false, false);
            ModelLevelManager.instance.CurLevelID = 0; // one may have been looked at and not played
            GameDataManager.setVal(G_DataType.Game_Level, EndlessLevel);
            this.StartRoutine(LoadGameScene());
        }
    }

    /// <summary>Plays a mission level. One that can't be played is reported, and the player stays in the menus.</summary>
    public bool GoToLevel(int id)
    {
        if (IsLoading)
        {
            return false;
        }
        if (ModelLevelManager.instance.FaultOf(id) is { } fault)
        {
            Log.Error(fault);
            return false;
        }
        ModelLevelManager.instance.CurLevelID = id;
        GameDataManager.setVal(G_DataType.Game_Level, id);
        GameDataManager.SetGameMode((int)GameModel.Adventure);
        GoToLevelModelScene();
        return true;
    }

    public void GoToLevelModelScene()
    {
        if (!IsLoading)
        {
            DataController.instance.SaveGameData(false, false, false);
            this.StartRoutine(LoadGameScene());
        }
    }

    /// <summary>Opens a menu over the main scene. Only from a mission level must that be loaded first.</summary>
    public void GotoMenuScene(MenuTarget target, bool PlayBGM = true)
    {
        if (IsLoading)
        {
            return;
        }

        DataController.instance.GameTimes++;
        loadScene = MenuSide;
        Clock.Scale = 1;
        ModelLevelManager.instance.CurLevelID = 0;
        GameDataManager.setVal(G_DataType.Game_Level, GameDataManager.NoLevel);
        GameRunUI.Hide();
        UISpeak.Hide();
        GameOverUI.Hide();
        GameHelper.HidePanelPoor(PanelNames.TutorialPanel);
        if (Scenes.Current == GameSceneName)
        {
            this.StartRoutine(LoadMenus(target, PlayBGM));
            return;
        }
        Open(target);
        this.RestartRoutine(ChangeToMenuMusic(PlayBGM));
    }

    public void GotoMenuScene(int menu_map_activity_select, bool PlayBGM = true) =>
        GotoMenuScene((MenuTarget)menu_map_activity_select, PlayBGM);

    /// <summary><see cref="MenuSide"/> or <see cref="GameSide"/>: where the last scene change led.</summary>
    public int getLoadScene() => loadScene;

    /// <summary>0 to 1; 0 while there is no gameplay yet.</summary>
    public float GetGameLoadProgress() => mInf?.getLoadAssetPercent() ?? 0;

    public float GetLevelLoadProgress() => GetGameLoadProgress();

    public bool IsRowing() => Scenes.Current != "Menu";

    public bool PauseGame() => mInf?.PauseGame() ?? false;

    public void ResumeGame(bool isResumeMusic)
    {
        Hud?.SetPauseVisible(true);
        ResumeGameSimple(isResumeMusic);
    }

    public void ResumeGameSimple(bool isResumeMusic)
    {
        if (isResumeMusic)
        {
            MusicManager.instance?.PlayBGM();
        }

        mInf?.ResumeGame();
    }

    public void SaveGameStateAndPause() => mInf?.SaveGameStateAndPause();

    public void ReverseGameState() => mInf?.ReverseGameState();

    public bool IsGameRunState() => mInf?.IsGameRunState() ?? false;

    public bool IsGamePause() => mInf?.IsGamePause() ?? false;

    /// <summary>What it costs, and who pays, is told by <see cref="Revives"/>.</summary>
    public void PlayerResurrection()
    {
        if (!GameHelper.isTurnBased(ModelLevelManager.instance.CurLevelID))
        {
            PushUI.Hide(false);
            GameOverUI.Hide();
            Hud?.setVisibleForGame(true);
            Hud?.m_propUI?.ShowProp();
        }

        mInf?.Resurrection();
    }

    /// <summary>The coins of the run, whichever item is asked for.</summary>
    public int GetPlayerSingleRoundCurrency(ItemID type = ItemID.Coin) => GameDataManager.getVali(G_DataType.Coin_Collection);

    public int GetPlayerSingleRoundCurrencyWithAdd(ItemID type = ItemID.Coin) =>
        (int)AdditionManager.instance.CalcCoinResult(GetPlayerSingleRoundCurrency(type));

    public int GetPlayerSingleRoundCurrencyAdd(ItemID type = ItemID.Coin) =>
        GetPlayerSingleRoundCurrencyWithAdd(type) - GetPlayerSingleRoundCurrency(type);

    public int GetPlayerRunScore() => (int)DynamicData.RunScore;

    public int GetPlayerRunScoreWithAdd() => (int)AdditionManager.instance.CalcScoreResult(DynamicData.RunScore);

    public int GetPlayerRunScoreAdd() => GetPlayerRunScoreWithAdd() - GetPlayerRunScore();

    /// <summary>Whole seconds.</summary>
    public int GetRuntime() => (int)DynamicData.RunTime;

    public string GetPlayerRunTime()
    {
        var time = TimeSpan.FromSeconds(GetRuntime());
        return $"{(int)time.TotalHours:d2}:{time.Minutes:d2}:{time.Seconds:d2}";
    }

    public int GetPlayerDebris() => GameDataManager.getVali(G_DataType.Box);

    public int GetItemTotalCount() => ItemManager.instance.getItemsByTag("card")?.Sum(card => card.Count) ?? 0;

    public int GetNextCardDistance() => Chance.Range(ItemDropMgr.CardMinDistance, ItemDropMgr.CardMaxDistance);

    public void OnPlayerHurt(int health) => Hud?.OnPlayerHurt(health);

    public void SetEnemyPosition(Vector3 enemyPosition, int distance) => Hud?.ShowTargetEnemy(enemyPosition, distance);

    public void CreateClickItem(Vector3 createPosition, int id, float lifeTime)
    {
        if (ShownHud is { } hud && Camera.Main is { } camera)
        {
            hud.CreateClick(new Vector3(Canvas.FromScreen(camera.WorldToScreen(createPosition).XY), 0), id, lifeTime);
        }
    }

    public void TapClickItem(int id) => ShownHud?.ClickTheItem(id);

    public void ShowBlankView(float time) => Hud?.ShowBlankView(time);

    public void HidePropInGameRun() => Hud?.HideProp(true);

    public void UsePrivilege() => Hud?.RefreshCollectCoin();

    public int GetTopDepth() => (int)MathF.Abs(UIManager.instance.GetTopPanel()?.LocalPosition.Z ?? 0);

    public int GetRoleMaxLevel() => RoleMaxLevel;

    /// <summary>The hit points of a hero, by item id or index, at their present level.</summary>
    public int getRoleBlood(int roleID) =>
        RoleManager.instance.getRoleAttr(roleID) is { } role ? role.getBlood(GameHelper.getLevel(role)) : 0;

    public void UnlockRole(int roleId, bool sendLog = false)
    {
        var itemId = RoleManager.ItemIdOf(roleId);
        ItemManager.instance.AddItem(itemId, 1);
        if (ItemManager.instance.GetItem(itemId).Level < 1)
        {
            ItemManager.instance.UpgradeItemTo(itemId, 1);
        }

        UIManager.instance.GetPanel(PanelNames.ExchangePanel)?.Send("SetData");
    }

    public void SelectRole(int roleId) => SelectRoleId = roleId;

    /// <summary>Lets the hero with this index take over the run.</summary>
    public void StartRelay(int id)
    {
        DataController.instance.SetHeroID(id);
        DataController.s_isShowWing = RoleManager.instance.getRoleAttr(RoleManager.ItemIdOf(id))?.wingConfig?.isGet() ?? false;
        ResetRoleView(id);
        mInf?.CreatRole();
        mInf?.ChangeAnimatorControl();
        mInf?.Resurrection();
    }

    /// <summary>Gives the run the hit points, and the overlay the buttons and the picture, of the hero with this index.</summary>
    public void ResetRoleView(int id)
    {
        if (RoleManager.instance.getRoleAttrsByIndex(id + 1) is not { } role)
        {
            return;
        }

        GameDataManager.setVal(G_DataType.Health_Max, getRoleBlood(role.itemID));
        Hud?.m_skillUI?.RefreshButton(true);
        Hud?.Refresh();
        if (Hud?.m_iamgeRole is { } picture)
        {
            GameHelper.SetSpriteCustom(picture, role);
        }
    }

    protected override void Created()
    {
        instance = this;
        Owner.Root.SurvivesSceneLoads = true;
        GameDataManager.Initialize();
        Log.Guard(QorvOfflineSDKAPI.InitSDK, "the adverts");
    }

    private static IEnumerator<Wait> ChangeToMenuMusic(bool plays)
    {
        yield return Wait.Step;
        if (plays)
        {
            MusicManager.instance?.PlayMenuBGM();
        }
        else
        {
            MusicManager.instance?.PauseBGM();
        }
    }

    private IEnumerator<Wait> LoadGameScene()
    {
        loadScene = GameSide;
        GameHelper.ShowPanelPoor(PanelNames.LoadGameScene);

        // The panel is drawn once before the load holds everything up.
        yield return Wait.Step;
        var load = Scenes.LoadLater(GameSceneName);
        yield return Wait.For(load);
        if (!load.Succeeded)
        {
            loadScene = MenuSide;
            GameHelper.HidePanelPoor(PanelNames.LoadGameScene);
        }
    }

    private IEnumerator<Wait> LoadMenus(MenuTarget target, bool playsMusic)
    {
        GameHelper.ShowPanelPoor(PanelNames.LoadGameScene);
        yield return Wait.Step;
        yield return Wait.For(Scenes.LoadLater(LoadingGameUI.MainScene));
        yield return Wait.Until(() => GetGameLoadProgress() >= 1, LoadingPatience);
        Open(target);
        GameHelper.HidePanelPoor(PanelNames.LoadGameScene);
        this.RestartRoutine(ChangeToMenuMusic(playsMusic));
    }

    private void Open(MenuTarget target)
    {
        UIMain.ForgetFriend();
        switch (target)
        {
            case MenuTarget.HubAfterResult or MenuTarget.HubAfterPause:
                var afterResult = target != MenuTarget.HubAfterPause;
                UIMain.Show(true, -1, RoleAni.Select, true, afterResult, false);
                mInf?.InitNormalGround();
                PackagePushManage.Show(afterResult ? TypePos.ResultToHub : TypePos.PauseToHub);
                break;
            case MenuTarget.Map:
                GameDataManager.SetGameMode((int)GameModel.None);
                mInf?.ShowSelectScene(true, CameraType.Hero);
                mInf?.InitNormalGround();
                UIMapManager.instance.ShowMap();
                break;
            case MenuTarget.Activity:
                UIActivity.Show();
                break;
            case MenuTarget.Title:
                SelectModelUI.Show();
                break;
        }
    }
}
