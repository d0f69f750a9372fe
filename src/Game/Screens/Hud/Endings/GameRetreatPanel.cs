namespace Tumbleway.Game;

/// <summary>
/// Shows how near a lost level was to its first star. Who has a free retreat left in this level may take it: the last stretch
/// begins anew.
/// </summary>
public sealed class GameRetreatPanel : Component, IPreviewed
{
    public const string Name = PanelNames.RetreatPanel;

    private const float CountSeconds = 2;

    /// <summary>The white flash takes this long to cover the picture.</summary>
    private const float FlashSeconds = 1;

    public Image m_imageIcon = null!;
    public Label m_textInfo = null!;
    public Slider m_slider = null!;
    public SceneObject m_buttonRetreat = null!;
    public HeroPortrait Hero = null!;

    private bool isLeaving;

    public static GameRetreatPanel? instance { get; private set; }

    private static int Level => LevelEnding.Latest!.LevelID;

    /// <summary>The free retreats used in this level.</summary>
    private static int m_privilegeFreeUseCount
    {
        get => PlayerUtils.GetInt("game_layer_free_privilege_" + Level);
        set => PlayerUtils.Save("game_layer_free_privilege_" + Level, value);
    }

    /// <summary>Who has lost may run the last stretch once more.</summary>
    internal static bool HasRetreat => m_privilegeFreeUseCount < (int)AdditionManager.instance.CalcPrivilegeResult();

    public static void Show() => GameHelper.ShowPanelPoor<GameRetreatPanel>(Name).init();

    public void init()
    {
        isLeaving = false;
        Hero.Show(GameDataManager.getCurrentRoleId());
        var level = ModelLevelManager.instance.getModelLevelMessage(Level)!;
        GameHelper.SetSpriteCustom(m_imageIcon, level.iconSpriteName);
        m_buttonRetreat.Active = HasRetreat;
        var (reached, needed) = LevelEnding.NearTo(level, star: 1);
        m_slider.Owner.Active = level.HasCount; // a place in a race isn't collected
        m_slider.Max = Math.Max(1, needed);
        this.RestartRoutine(CountUp(reached));
        MusicManager.instance.PlayAudioNew("UIResurrection");
    }

    public void OnClickRetreat()
    {
        if (!isLeaving && HasRetreat)
        {
            isLeaving = true;
            m_privilegeFreeUseCount++;
            WhiteScreenUI.Show(Retreat, FlashSeconds);
        }
    }

    public void OnClickClose()
    {
        if (!isLeaving)
        {
            isLeaving = true;
            GameHelper.HidePanelPoor(Name);
            UIGameResult.Show();
        }
    }

    public void OnClose() => OnClickClose();

    void IPreviewed.Preview()
    {
        ModelLevelManager.instance.CurLevelID = 1;
        LevelEnding.ShowExample(new(1, IsWon: false, Result: 9));
        init();
        m_buttonRetreat.Active = true;
    }

    protected override void Created() => instance = this;

    private static void Retreat()
    {
        GameHelper.HidePanelPoor(Name);
        LTUIInterface.instance.mInf?.OnClickRetreat();
        GameRunUI.Show();
        GameRunUI.instance!.Target.GoOn();
    }

    private IEnumerator<Wait> CountUp(int result)
    {
        for (var time = 0f; time < CountSeconds; time += Clock.Delta)
        {
            ShowCount((int)(result * Math.Min(1, time / CountSeconds)));
            yield return Wait.Step;
        }
        ShowCount(result);
    }

    private void ShowCount(int count)
    {
        m_slider.Value = count;
        m_textInfo.Text = $"{count}/{m_slider.Max}";
    }
}
