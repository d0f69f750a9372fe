namespace Tumbleway.Game;

/// <summary>Before a duel in the arena: three seconds, and then the cover is rubbed off the rival. The duel begins by itself.</summary>
public sealed class UITurnBasedVS : Panel<UITurnBasedVS>, IPreviewed
{
    public const string c_name = "UITurnBasedVS";

    private const int ArenaLevel = (int)TypeLevelSpecial.回合游戏VS;
    private const int CountFrom = 3;
    private const float LookSeconds = 2.5f;

    public SceneObject m_objectTime = null!;
    public Label m_textTime = null!;
    public HeroPortrait m_modelRole = null!;
    public Label m_textRoleName = null!;
    public Image m_imageRoleIcon = null!;

    /// <summary>The player's hero runs for the team that was registered; friends fight for themselves.</summary>
    public Label HeroName = null!;

    public HeroPortrait m_modelRoleVS = null!;
    public Label m_textRoleNameVS = null!;
    public Label m_textRoleRegionVS = null!;

    /// <summary>Who the rival is.</summary>
    public SceneObject Rival = null!;

    public SceneObject StartButton = null!;
    public ScratchReveal Scratch = null!;

    private bool m_isLock;

    public static void Show() => GameHelper.ShowPanelPoor<UITurnBasedVS>(c_name, UIManager.instance.GetTopPanelZ() + 1).init();

    public void init()
    {
        TurnBasedData.DrawRival();
        this.RestartRoutine(RefreshAnimation1());
    }

    /// <summary>Only once the rival can be seen.</summary>
    public void OnClose()
    {
        if (!m_isLock)
        {
            GameHelper.HidePanelPoor(c_name);
        }
    }

    public void OnClickStart()
    {
        if (m_isLock)
        {
            return;
        }
        m_isLock = true;
        GameHelper.HidePanelPoor(c_name);
        LevelMapUI.Hide();
        RunStart.NotePress(RoleManager.instance.ICurrentID);
        DuelStart.Enter(ArenaLevel, MenuTarget.Map);
    }

    void IPreviewed.Preview() => init();

    private static string NameOf(int hero) => ItemManager.instance.GetItem(hero).NameIn(0);

    private IEnumerator<Wait> RefreshAnimation1()
    {
        m_isLock = true;
        m_modelRole.Show(RoleManager.instance.ICurrentID);
        HeroName.Text = NameOf(RoleManager.instance.ICurrentID);
        m_textRoleName.Text = GameHelper.Format("ArenaTeam", RandomRankManager.instance.Read(TurnBasedData.s_name));
        GameHelper.SetSpriteCustom(m_imageRoleIcon, TurnBasedData.AvatarOf(TurnBasedData.s_stringBigImage));
        m_textRoleNameVS.Text = NameOf(TurnBasedData.s_itemIDVS);
        m_textRoleRegionVS.Text = TurnBasedData.ReadHome(TurnBasedData.s_regionVS);
        m_modelRoleVS.Show(TurnBasedData.s_itemIDVS);
        (Rival.Active, StartButton.Active, m_objectTime.Active) = (false, false, true);
        Scratch.Close();
        for (var left = CountFrom; left > 0; left--)
        {
            m_textTime.Text = $"{left}";
            m_objectTime.Get<Hop>()?.Play();
            MusicManager.PlayOneShotUI("tick");
            yield return Wait.Seconds(1);
        }

        m_objectTime.Active = false;
        yield return Wait.For(Scratch.Open());
        (Rival.Active, StartButton.Active, m_isLock) = (true, true, false);
        m_modelRoleVS.Play(RoleAni.Select);
        MusicManager.PlayOneShotUI("unlockChime");
        yield return Wait.Seconds(LookSeconds);
        OnClickStart();
    }
}
