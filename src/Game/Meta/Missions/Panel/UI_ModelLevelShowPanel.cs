namespace Tumbleway.Game;

/// <summary>One level before it is played: its goal, what each star takes and pays, and the way in.</summary>
public sealed class UI_ModelLevelShowPanel : Panel<UI_ModelLevelShowPanel>, ILineUp, IPreviewed
{
    public const string c_name = "ModelLevelShowPanel";

    /// <summary>The levels at whose start a hero may be offered.</summary>
    private const string HeroLevels = "4,6,8,12,15";

    private const int LastLessonLevel = 3;

    public Label m_tileLevel = null!;
    public Label Number = null!;
    public Label targetLabel = null!;
    public Image m_imageGoal = null!;

    /// <summary>One for each star.</summary>
    public List<StarGoal> Goals = [];

    /// <summary>What can be won where there are no stars; the first is the template of the row.</summary>
    public List<RewardItemUI> m_listRewardItemDropProbality = [];

    /// <summary>Stands over them.</summary>
    public Label m_textDrop = null!;

    [Names<LangVersionItem>] public string m_stringDropNormal = "";
    [Names<LangVersionItem>] public string m_stringDropSpecial = "";
    public UIRewardModelLevelVIP m_rewardVIP = null!;
    public Label m_textPhysical = null!;

    /// <summary>What the player has of it. A new one hears of stamina later, or when half of it is gone.</summary>
    public SceneObject Stamina = null!;

    public SceneObject m_objectPushHelper = null!;

    /// <summary>Shown as long as something can grow.</summary>
    public SceneObject UpgradeButton = null!;

    /// <summary>Points at the start button of the very first level.</summary>
    public SceneObject m_guid = null!;

    [Names<LangVersionItem>] public string m_stringStart1 = "";
    [Names<LangVersionItem>] public string m_stringStart2 = "";
    [Names<LangVersionItem>] public string m_stringStart3 = "";

    private static bool s_isShowRole;

    private int level;
    private CallBack_Void? m_callback;
    private bool canClickEnterGameButton;

    bool ILineUp.CanSetOff => m_callback is null && Levels.CheckCanGame(usePhysic: false, levelInfo.physicalConsumption) == EnterGameResult.Success;

    private static ModelLevelInterface Game => ModelLevelUIController.ModelLevelImpl;
    private static ModelLevelManager Levels => ModelLevelManager.instance;

    private ModelLevelMessage levelInfo => Levels.getModelLevelMessage(level)!;

    /// <summary>It is won or lost, without stars to try for.</summary>
    private bool IsAllOrNothing => levelInfo.isTurnBased || GameHelper.isSpecialLevel(level);

    private bool m_isPushRole => level > LastLessonLevel
        && GameHelper.GetStringParamNet("ModelLevelShowRole", HeroLevels).Split(',').Contains($"{level}");

    /// <param name="callback">Starts the level in place of the usual way, and charges for it.</param>
    public static void Show(int level, CallBack_Void? callback = null)
    {
        Levels.CurLevelID = level;
        GameHelper.ShowPanelPoor<UI_ModelLevelShowPanel>(c_name).init(level, callback);
    }

    /// <summary>After a win a hero may be offered, once.</summary>
    public static void setShowRole(bool isShow) => s_isShowRole = isShow;

    public void init(int level, CallBack_Void? callback)
    {
        (this.level, m_callback) = (level, callback);
        LevelMapUI.Current?.setStarVisible(false);
        m_guid.Active = level == 1 && ModelLevelCompleteManager.LevelsPassed == 0;
        Refresh();
        PhysicalSystem.ExplainCost(m_textPhysical);
    }

    public void Refresh()
    {
        canClickEnterGameButton = true;
        m_tileLevel.Text = levelInfo.titleInfo;
        Number.SetNumber(level);
        Number.Owner.Parent!.Active = Levels.IsNormalLevel;
        targetLabel.Text = levelInfo.DescribeGoal();
        GameHelper.SetSpriteCustom(m_imageGoal, levelInfo.iconSpriteName);
        foreach (var (index, goal) in Goals.Index())
        {
            goal.init(levelInfo, index + 1);
            goal.Owner.Active = !IsAllOrNothing;
        }
        RefreshDrops();
        m_rewardVIP.init(levelInfo);
        GrowthOffer.Dress(UpgradeButton);
        Stamina.Active = PhysicalSystem.instance.IsKnown;
        PhysicalSystem.instance.ShowCost(m_textPhysical, m_callback is null ? levelInfo.physicalConsumption : 0);
        Game.modelLevelPushHlper(m_objectPushHelper, s_isShowRole && m_isPushRole, StartCaption(), OnClickStartGame);
    }

    public void OnClickStartGame()
    {
        if (!canClickEnterGameButton)
        {
            return;
        }
        if (m_callback is { } start)
        {
            canClickEnterGameButton = false;
            OnClose();
            start();
            return;
        }

        // Nothing is charged for a level that can't begin.
        if (Levels.FaultOf(level) is { } fault)
        {
            Log.Error(fault);
            GameHelper.ShowRefusal("LevelRepairs");
            return;
        }
        switch (Levels.CheckCanGame(usePhysic: true, levelInfo.physicalConsumption))
        {
            case EnterGameResult.Success:
                canClickEnterGameButton = false;
                RunStart.NotePress(RoleManager.instance.ICurrentID);
                LevelMapUI.Hide();
                OnClose();
                EnterLevel(level);
                break;
            case EnterGameResult.Last_Level_Not_Complete:
                GameHelper.ShowRefusal("该关卡尚未开启!");
                break;
            case EnterGameResult.Lock_Physical:
                UI_ModelLeveBuyPhysicalPanel.Show();
                GameHelper.ShowRefusal("体力不足，无法进入关卡！");
                break;
            case EnterGameResult.Lock_Star:
                GameHelper.ShowRefusal("已获得星星数不足，无法开启本关卡！");
                break;
        }
    }

    /// <summary>Hands a level of the journey to the gameplay.</summary>
    public static void EnterLevel(int level)
    {
        GameDataManager.setVal(G_DataType.Game_Level, level);
        Levels.CurLevelID = level;
        GameDataManager.SetGameMode((int)GameModel.Adventure);
        Game.EnterModelLevel();
    }

    public void ShowUpgrade() => Game.ShowUpgradeAll();

    public void OnClose()
    {
        s_isShowRole &= !m_isPushRole;
        m_callback = null;
        GameHelper.HidePanelPoor(c_name);
        Game.StopUIAudio();
        LevelMapUI.Current?.setStarVisible(true);
    }

    void IPreviewed.Preview() => Show(1);

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnItemCount);
        GameHelper.addListenerLevel(OnItemLevel);
    }

    protected override void Deactivated()
    {
        GameHelper.removeListenerCount(OnItemCount);
        GameHelper.removeListenerLevel(OnItemLevel);
    }

    private void OnItemCount(int itemId)
    {
        if (itemId == (int)ItemID.VIP)
        {
            Refresh();
        }
    }

    /// <summary>A hero who has grown may set out with more hearts.</summary>
    private void OnItemLevel(int itemId) => Refresh();

    private string StartCaption() => !Levels.IsNormalLevel ? m_stringStart2
        : (level - 1).CompareTo(ModelLevelCompleteManager.LevelsPassed) switch
        {
            < 0 => m_stringStart1,
            0 => m_stringStart2,
            _ => m_stringStart3,
        };

    /// <summary>A duel may bring each of its things, and Echo gives all of his.</summary>
    private void RefreshDrops()
    {
        const int Sure = 100;
        var isSure = GameHelper.isSpecialLevel(level);
        var found = isSure
            ? [.. levelInfo.getStarReward.SelectMany(static star => star).Select(static item => new DropItem(item, Sure, ""))]
            : levelInfo.getDropItemIDs();
        m_listRewardItemDropProbality.Show(found.Select(static drop => drop.item), [.. found.Select(static drop => drop.background)]);
        m_textDrop.Text = isSure ? m_stringDropSpecial : m_stringDropNormal;
        m_textDrop.Owner.Parent!.Active = found.Count > 0;
    }
}
