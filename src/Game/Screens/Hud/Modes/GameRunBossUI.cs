namespace Tumbleway.Game;

/// <summary>
/// A boss's bar over the run, the call that announces the boss, and a finger that points at a weak spot. The bosses of a run and what they
/// have given are noted here, too.
/// </summary>
public sealed class GameRunBossUI : Component, IPreviewed
{
    public const int BossPlaces = 4;

    [Names<Sprite>] private const string EndlessBoss = "Goals/Clatter";

    private static readonly Vector2 TopMiddle = new(0.5f, 1);
    private static readonly Vector2 GoalPlace = new(59, -66);

    // What stands at the height of a boss's cap is in the middle of a portrait window, and steps aside in a wide one.
    private static readonly Vector2 TopAside = new(0.2f, 1);
    private static readonly Vector2 LowerPlace = new(233, -156);

    // Of the advice. Below a boss it leaves the face free of one who waves.
    private static readonly Vector2 AboveBoss = new(216, -252);
    private static readonly Vector2 BelowBoss = new(0, -620);

    /// <summary>Above the boss powers run out at one side, and coins are counted at the other.</summary>
    private const float WidthAbove = 440;
    private const float WidthBelow = 680;

    public static GameRunBossUI? instance;

    public Slider m_sliderBoss = null!;
    public Label m_textBossBlood = null!;

    /// <summary>It is announced, or fought.</summary>
    public bool IsThere => m_sliderBoss.Owner.Active || m_animatorTips.Active;

    /// <summary>The boss is what the level is about, and the bar takes the goal's place.</summary>
    public bool IsGoal { get; private set; }

    /// <summary>Whose bar it is; the endless road has one boss.</summary>
    public Image Face = null!;

    /// <summary>Shakes with each hit.</summary>
    public SceneObject m_objectBossShake = null!;
    public Vector3 m_strength = new(14, 8, 0);
    public int m_vibrato = 10;
    public float m_randomness = 90;
    public float m_Fduration = 0.4f;

    public SceneObject m_animatorTips = null!;

    /// <summary>The boss's number in an endless run.</summary>
    public Label m_textWave = null!;
    public SceneObject m_objectBossFinger = null!;

    /// <summary>What to do about the boss, for a moment and where one looks anyway.</summary>
    public Label Advice = null!;
    public float adviceSeconds = 2.8f;

    private float adviceLeft;
    private CallBack_Void? m_callback;
    private Motion? m_tweenShake;

    /// <summary>For each boss that was reached, the counts by item id.</summary>
    public static List<Dictionary<int, int>> s_bossCount { get; } = [];

    /// <summary>How many bosses were beaten; after the last place they begin again at the first.</summary>
    public static int s_bossIndex { get; set; }

    /// <summary>Counts a beaten boss, and what it gave.</summary>
    public static void NoteBeaten(Dictionary<int, int> prizes)
    {
        var place = s_bossIndex++ % BossPlaces;
        if (s_bossCount.ElementAtOrDefault(place) is not { } sums)
        {
            s_bossCount.Add(sums = []);
        }
        foreach (var (itemId, count) in prizes)
        {
            sums[itemId] = sums.GetValueOrDefault(itemId) + count;
        }
    }

    private static bool IsEndless => GameDataManager.getVali(G_DataType.Game_Level) < 0;

    public void Show(int maxBlood)
    {
        m_animatorTips.Active = false;
        ShowBossFinger(false, default);
        m_sliderBoss.Max = m_sliderBoss.Value = maxBlood;
        var level = LevelModelManager.Instance is { } rules ? ModelLevelManager.instance.getModelLevelMessage(rules.levelID) : null;
        GameHelper.SetSpriteCustom(Face, level is { IsBoss: true } ? level.iconSpriteName : EndlessBoss);
        IsGoal = level is { IsBoss: true, HasCount: false };
        Place(m_objectBossShake.Parent!, IsGoal ? TopMiddle : TopAside, IsGoal ? GoalPlace : LowerPlace);
        RefreshBlood(maxBlood);
    }

    public void RefreshBlood(int blood)
    {
        m_tweenShake?.Kill();
        m_objectBossShake.LocalPosition = Vector3.Zero;
        m_textBossBlood.SetNumber(blood, suffix: "/" + (int)m_sliderBoss.Max);
        m_sliderBoss.Owner.Active = blood >= 1;
        if (blood >= 1)
        {
            m_sliderBoss.Value = blood;
            m_tweenShake = Tweens.ShakePosition(m_objectBossShake, m_Fduration, m_strength, m_vibrato, m_randomness);
        }
    }

    /// <param name="callback">Is called when the boss has been announced.</param>
    public void ShowBossTips(CallBack_Void? callback)
    {
        ShowBossFinger(false, default);
        (m_callback, m_sliderBoss.Owner.Active, m_animatorTips.Active) = (callback, false, false);
        m_textWave.Text = IsEndless && s_bossIndex > 0 ? $"× {s_bossIndex + 1}" : "";
        m_animatorTips.Active = true;
        MusicManager.instance?.PlayBossTips();
    }

    /// <summary>The announcement has left the screen.</summary>
    public void HideBossTips()
    {
        m_animatorTips.Active = false;
        var callback = m_callback;
        m_callback = null;
        callback?.Invoke();
    }

    public void Advise([Names<LangVersionItem>] string text, bool isFarewell = false)
    {
        Advice.Text = text;
        var box = Advice.Owner.Parent!;
        Place(box, isFarewell ? TopMiddle : TopAside, isFarewell ? BelowBoss : AboveBoss);
        box.Layout().Width = isFarewell ? WidthBelow : WidthAbove;
        (box.Active, adviceLeft) = (true, adviceSeconds);
    }

    public bool IsAdvising => Advice.Owner.Parent!.Active;

    public void HideAdvice() => Advice.Owner.Parent!.Active = false;

    /// <param name="place">A point of the screen.</param>
    public void ShowBossFinger(bool isShow, Vector2 place)
    {
        m_objectBossFinger.Active = isShow;
        m_objectBossFinger.LocalPosition = new Vector3(Canvas.FromScreen(place), 0);
    }

    public void Hide()
    {
        ShowBossFinger(false, default);
        HideAdvice();
        m_sliderBoss.Owner.Active = m_animatorTips.Active = false;
    }

    void IPreviewed.Preview()
    {
        Show(8000);
        RefreshBlood(5200);
        ShowBossFinger(true, Canvas.Size / 2);
        Advise("RunKickGreens");
    }

    private static void Place(SceneObject box, Vector2 anchor, Vector2 at)
    {
        var layout = box.Layout();
        (layout.AnchorMin, layout.AnchorMax, layout.At) = (anchor, anchor, at);
    }

    protected override void Step()
    {
        // At the line another call takes its place.
        if (Master.GameState == GameState.LevelComplete || (adviceLeft > 0 && Master.IsGameRun && (adviceLeft -= Clock.Delta) <= 0))
        {
            HideAdvice();
        }
    }

    protected override void Activated() => instance = this;

    protected override void Deactivated()
    {
        instance = instance == this ? null : instance;
        Hide();
    }
}
