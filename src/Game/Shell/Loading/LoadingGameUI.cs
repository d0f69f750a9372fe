namespace Tumbleway.Game;

/// <summary>
/// The title screen with its bar: starts the profile's managers, loads the main scene and its assets, and opens the hub.
/// </summary>
public sealed class LoadingGameUI : Component, IPreviewed
{
    public const string c_name = "Loading";
    public const string MainScene = "Main";

    /// <summary>The share of the bar that follows the screen's own steps; the rest follows the gameplay's assets.</summary>
    private const float OwnShare = 0.3f;

    private const float ProgressBeforeProfile = 0.2f;
    private const float LeastShownProgress = 0.05f;
    private const float MenuMusicVolume = 0.95f;
    private const int EndlessMode = 1;

    public Slider slider = null!;
    public Label m_textProgress = null!;

    /// <summary>The label with the game's version, which is shown to Chinese players only.</summary>
    public Label? VersionObj;

    /// <summary>Seconds before the profile starts, in which the screen gets drawn.</summary>
    public float secondsBeforeProfile = 0.2f;

    /// <summary>The least seconds from there on.</summary>
    public float secondsAfterProfile = 5;

    /// <summary>Seconds after which the game starts without the assets that are still missing.</summary>
    public float patience = 60;

    private readonly LoadingMilestones milestones = new();
    private readonly ContentHold panels = new();
    private float progress;

    /// <summary>From 0 to 1.</summary>
    public float ShownProgress => float.Lerp(AssetProgress, progress, OwnShare);

    private static float AssetProgress => LTUIInterface.instance?.GetGameLoadProgress() ?? 0;

    public static void Show() => GameHelper.ShowPanelPoor(c_name);

    void IPreviewed.Preview() => (progress, secondsBeforeProfile) = (1, float.PositiveInfinity);

    protected override void Activated() => Clock.CatchesUp = true;

    protected override void Started()
    {
        VersionObj?.Text = $"v{typeof(LoadingGameUI).Assembly.GetName().Version?.ToString(fieldCount: 3)}";
        VersionObj?.Owner.Active = languageManager.instance is { IsChinese: true };
        LoadingMilestones.ReportStart();
        this.StartRoutine(Load());
    }

    protected override void Step()
    {
        milestones.Report(ShownProgress);
        slider.Value = MathF.Max(ShownProgress, LeastShownProgress);
        m_textProgress.SetNumber((int)(ShownProgress * 100), suffix: "%");

        // The main scene opens panels of its own while it loads.
        Owner.SiblingIndex = int.MaxValue;
    }

    protected override void Deactivated() => Clock.CatchesUp = false;

    protected override void Destroyed() => Rehearsal.End();

    private static void OpenHub()
    {
        ProfileValues.s_firstGame = true;

        // Until the pointer is used, a frame shows what Enter would press.
        KeyboardControl.IsInUse = !KeyHabit.IsByPointer;
        GameDataManager.SetGameMode(EndlessMode);
        UIMain.Show(isShowUnlock: true, index: -1, RoleAni.Select, isSkipAnim: true, isUIGameover: false, openRankUI: false);
        LTUIInterface.instance.mInf?.InitNormalGround();
        PackagePushManage.Show(TypePos.CoverToHub);
    }

    private static void StartMusic(MusicManager music)
    {
        music.FollowSwitch();
        music.PlayLoadingEnd();
        music.SetMenuBGMVolume(MenuMusicVolume);
        music.PlayMenuBGM();
        music.PreLoadGameBGM();
    }

    private IEnumerator<Wait> Load()
    {
        yield return Wait.Step;
        yield return Wait.For(Advance(ProgressBeforeProfile, secondsBeforeProfile));
        if (DataController.instance is not { } profile)
        {
            Log.Error("DataController.instance  is NULL ");
            World.Quit();
            yield break;
        }

        profile.initData();
        GameDataManager.setVal(G_DataType.Game_Level, GameDataManager.NoLevel);
        ScenesPreview.initPoor();
        foreach (var loader in GameModelHelper.getDictionary().Values)
        {
            loader.InitModels();
        }
        this.StartRoutine(RehearsePanels());
        MusicManager.instance.StartRoutine(MusicManager.instance.Table.FindAll());
        Rehearsal.AddMaterials();
        var scene = Scenes.LoadLater(MainScene);
        yield return Wait.For(Advance(1, secondsAfterProfile));
        yield return Wait.For(scene);

        GameHelper.initPoor(UIManager.instance, PanelPool.MenuGroup);
        yield return Wait.Until(() => AssetProgress >= 1 || !scene.Succeeded, patience);
        if (AssetProgress < 1)
        {
            Log.Error($"Only {AssetProgress:P0} of the game's assets could be loaded; the game starts without the rest.");
        }

        Log.Guard(OpenHub, Owner);
        StartMusic(MusicManager.instance);
        profile.RankMgr?.SendLoadingFinish();
        Leave();
    }

    /// <summary>The picture outlasts the screen's work by the time it takes to fade.</summary>
    private void Leave()
    {
        RemoveLater();
        Owner.Active = false;
        Owner.Destroy(delay: Owner.Require<FadeAway>().Seconds);
    }

    /// <summary>
    /// Reads one of the panels that are kept ready a step, and has its pictures made while the player waits anyway.
    /// There isn't room for all, so the lessons, which a new player sees first, come before the rest.
    /// </summary>
    private IEnumerator<Wait> RehearsePanels()
    {
        foreach (var path in UIManager.PanelPaths.Where(path => PanelPool.IsPooled(Path.GetFileName(path)))
            .OrderByDescending(path => TutorialManager.HasLessonsLeft && Path.GetFileName(path) == PanelNames.TutorialPanel))
        {
            if (panels.Load<Template>(path) is { } panel)
            {
                Rehearsal.Add(panel.Root);
            }
            yield return Wait.Step;
        }
    }

    private IEnumerator<Wait> Advance(float goal, float seconds)
    {
        var start = progress;
        for (var time = 0f; time < seconds; time += Clock.StepLength)
        {
            progress = float.Lerp(start, goal, time / seconds);
            yield return Wait.Step;
        }
        progress = goal;
    }
}
