namespace Tumbleway.Game;

/// <summary>The panel that covers a change of scene, with the level's number, a tip and a bar. The gameplay hides it.</summary>
public sealed class LoadGameSceneUI : Component
{
    private const string FreePrivilegeKey = "game_layer_free_privilege_";
    private const string ChineseDigits = "一二三四五六七八九";

    // The bar crawls by itself, fast at first, in shares a second; it never gets full.
    private const float FastSpeed = 0.4f;
    private const float SlowSpeed = 0.2f;
    private const float SlowFrom = 0.8f;
    private const float MostShown = 0.99f;

    /// <summary>The way home is short. Until the bar would be here there is only the sky.</summary>
    private const float LongFrom = 0.6f;

    /// <summary>Nobody reads anything on the way home, nor sees behind the panel how the game stutters.</summary>
    private const int Haste = 8;

    /// <summary>One for each level; the last serves duels and the other special ones.</summary>
    [Names<LangVersionItem>] public List<string> m_stringTips = [];

    [Names<LangVersionItem>] public string m_stringTitleFormat = "{0}";
    public Slider progressBar = null!;
    public Label m_labelTips = null!;
    public Label m_textTitle = null!;
    public Label m_number = null!;
    public SceneObject m_turnBased = null!;

    /// <summary>What keeps company while it takes long.</summary>
    public List<SceneObject> Company = [];

    /// <summary>Shown before an ordinary mission level only.</summary>
    public List<SceneObject> m_objectToGame = [];

    /// <summary>Where <see cref="ShowPet"/> puts its pet, and how large.</summary>
    public SceneObject? petPoint;
    public float petScale = 1;

    private float uptime;
    private SceneObject? petModel;
    private int petItemId;

    public static LoadGameSceneUI? instance { get; private set; }

    /// <summary>How many times more a step may load than in a run or at the start.</summary>
    public static int LoadingHaste => instance.OrNull() is { Owner.Active: true } && !LeadsToGame ? Haste : 1;

    public float Progress => Maths.Clamp01(uptime);
    public int m_ILevel => Math.Max(1, Level);

    private static int Level => ModelLevelManager.instance.CurLevelID;
    private static GameModelHelper? PetLoader => GameModelHelper.getGameModelHelperByItemIDStart(ItemIDCustom.Pet);

    private static bool LeadsToGame => LTUIInterface.instance.getLoadScene() == LTUIInterface.GameSide;

    /// <summary>From 1 to 99: 23 is 二十三.</summary>
    public static string ChineseNumeral(int number)
    {
        var (tens, units) = Math.DivRem(number, 10);
        return (tens > 1 ? Digit(tens) : "") + (tens > 0 ? "十" : "") + Digit(units);

        static string Digit(int digit) => digit is >= 1 and <= 9 ? ChineseDigits[digit - 1].ToString() : "";
    }

    /// <summary>Lets any one of the pets keep the player company until the panel is hidden.</summary>
    public void ShowPet()
    {
        DropPet();
        if (PetLoader is not { } loader || loader.getCount() == 0)
        {
            return;
        }
        petItemId = (int)ItemIDCustom.Pet + Chance.Range(0, loader.getCount());
        petModel = loader.loadModle(petItemId).modelObj;
        petModel?.SetParent(petPoint ?? Owner, keepWorldPose: false);
        petModel?.SetLocalPose(Vector3.Zero, Quaternion.Identity, new Vector3(petScale));
        BriscoMonoUtil.SetLayer(petModel, Layer.UI);
    }

    protected override void Created() => instance = this;

    protected override void Activated()
    {
        PlayerUtils.Save(FreePrivilegeKey + GameDataManager.getVali(G_DataType.Game_Level), 0);
        MusicManager.StopGame();
        m_objectToGame.ForEach(part => part.Active = LeadsToGame && Level < ModelLevelManager.FirstSpecialLevel);
        m_turnBased.Active = LeadsToGame && GameHelper.isTurnBased(Level);
        m_labelTips.Text = m_stringTips[Math.Min(m_stringTips.Count, m_ILevel) - 1];

        var isChinese = languageManager.instance.IsChinese || GameHelper.judgeLanType(Language.ChineseTraditional);
        m_textTitle.Text = GameHelper.Format(m_stringTitleFormat, isChinese && m_ILevel < 100 ? ChineseNumeral(m_ILevel) : m_ILevel);
        uptime = 0;
        ShowProgress(0);
        this.StartRoutine(PreparePanels());
    }

    protected override void Step()
    {
        ShowProgress(MathF.Min(MathF.Max(uptime, LeadsToGame ? LTUIInterface.instance.GetLevelLoadProgress() : 0), MostShown));
        uptime += Clock.StepLength * (uptime < SlowFrom ? FastSpeed : SlowSpeed);
    }

    protected override void Deactivated() => DropPet();

    private static IEnumerator<Wait> PreparePanels()
    {
        yield return Wait.Step;
        GameHelper.initPoor(UIManager.instance, LeadsToGame ? PanelPool.GameGroup : PanelPool.MenuGroup);
        if (!LeadsToGame)
        {
            GameDataManager.setVal(G_DataType.Game_Level, GameDataManager.NoLevel);
        }
    }

    private void DropPet()
    {
        if (petModel is { Exists: true })
        {
            PetLoader?.DestroyObject(petModel, petItemId, isUse: false);
        }
        petModel = null;
    }

    private void ShowProgress(float share)
    {
        progressBar.Value = share;
        m_number.SetNumber((int)(share * 100), suffix: "%");
        Company.ForEach(part => part.Active = LeadsToGame || share > LongFrom);
    }
}
