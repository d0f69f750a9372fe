namespace Tumbleway.Game;

/// <summary>The arena's sign-up: a made-up name, and one of three portraits.</summary>
public sealed class UITurnBasedRegistered : Panel<UITurnBasedRegistered>, IPreviewed
{
    public const string c_name = "UITurnBasedRegistered";

    public Label m_inputFieldName = null!;
    public Hop NameHop = null!;

    /// <summary>Who will lead the team.</summary>
    public HeroPortrait Captain = null!;
    public List<UITurnBasedRegisteredCard> m_listCard = [];

    private int m_index;
    private string m_stringName = "";

    /// <summary>Who is signed up goes on to the arena.</summary>
    public static void Show()
    {
        if (TurnBasedData.s_isRegistered)
        {
            UITurnBasedArena.Show();
        }
        else
        {
            GameHelper.ShowPanelPoor<UITurnBasedRegistered>(c_name, UIManager.instance.GetTopPanelZ() + 1).init();
        }
    }

    public void init()
    {
        m_index = 0;
        Captain.Show(RoleManager.instance.ICurrentID);
        OnClickRandomName();
    }

    public void OnClickRandomName()
    {
        m_stringName = TurnBasedData.s_stringRandomDefaultName;
        NameHop.Play();
        Refresh();
    }

    public void OnClickPrevious() => OnSelectIndex((m_index + m_listCard.Count - 1) % m_listCard.Count);

    public void OnClickNext() => OnSelectIndex((m_index + 1) % m_listCard.Count);

    public void OnSelectIndex(int index)
    {
        m_index = index;
        Refresh();
    }

    public void OnClickRegistered()
    {
        using (Settings.Together())
        {
            (TurnBasedData.s_name, TurnBasedData.s_stringBigImage) = (m_stringName, $"{m_index + 1}");
        }
        OnClose();
        UITurnBasedArena.Show();
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => init();

    protected override void Created()
    {
        base.Created();
        GameHelper.addTouchListener(this, OnClickPrevious, OnClickNext);
    }

    private void Refresh()
    {
        m_inputFieldName.Text = RandomRankManager.instance.Read(m_stringName);
        foreach (var (index, card) in m_listCard.Index())
        {
            card.init(index == m_index, index);
        }
    }
}

/// <summary>A portrait to choose.</summary>
public sealed class UITurnBasedRegisteredCard : Component
{
    private const float Chosen = 1.18f;

    public Image m_imageRole = null!;
    public SceneObject Mark = null!;

    /// <summary>Who it is; only the chosen one tells.</summary>
    public Label m_textName = null!;

    /// <summary>The captions of all portraits.</summary>
    public List<string> m_listStringName = [];

    private int m_index;

    public void init(bool isSelect, int index)
    {
        m_index = index;
        GameHelper.SetSpriteCustom(m_imageRole, TurnBasedData.s_stringDefaultIcon[index]);
        Mark.Active = m_textName.Owner.Active = isSelect;
        m_textName.Text = m_listStringName[index];
        Owner.LocalScale = new Vector3(isSelect ? Chosen : 1);
    }

    public void OnClickSelect() => UITurnBasedRegistered.instance?.OnSelectIndex(m_index);
}
