namespace Tumbleway.Game;

/// <summary>The arena's lobby: the player's tier, the friends of whom one will be the rival, and the way to a duel.</summary>
public sealed class UITurnBasedArena : Panel<UITurnBasedArena>, IPreviewed
{
    public const string c_name = "UITurnbasedArena";

    public List<UITurnBasedArenaCard> m_listCard = [];
    public Slider m_sliderLevel = null!;
    public Label m_textprogress = null!;
    public Image m_imageInfo = null!;
    public Label m_textInfoName = null!;

    /// <summary>The goal: the badge that comes next, and its name.</summary>
    public Image Next = null!;
    public Label NextName = null!;

    public Label m_textNumber = null!;

    /// <summary>Seconds until others look on.</summary>
    public float m_FrefreshOnline = 5;

    public int m_numberMin = 20;
    public int m_numberMax = 60;

    public static void Show() => GameHelper.ShowPanelPoor<UITurnBasedArena>(c_name, UIManager.instance.GetTopPanelZ() + 1).Refresh();

    public void Refresh()
    {
        var info = TurnBasedData.s_levelInfo;
        GameHelper.SetSpriteCustom(m_imageInfo, info[0]);
        m_textInfoName.Text = GameHelper.GetStrByCHS(info[1]);
        Next.Owner.Parent!.Active = TurnBasedData.NextBadge is not null;
        GameHelper.SetSpriteCustom(Next, TurnBasedData.NextBadge);
        NextName.Text = GameHelper.GetStrByCHS(TurnBasedData.NextBadge ?? "");
        ShowProgress(m_sliderLevel, m_textprogress);
        foreach (var (card, (hero, region)) in m_listCard.Zip(TurnBasedData.DrawFriends(m_listCard.Count)))
        {
            card.Refresh(hero, region);
        }
        this.RefreshEvery(m_FrefreshOnline, RefreshOnline1);
    }

    public void OnClickStart()
    {
        OnClose();
        UITurnBasedVS.Show();
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => Refresh();

    /// <summary>How far it is to the next tier. The last one needs no bar.</summary>
    internal static void ShowProgress(Slider bar, Label text)
    {
        bar.Owner.Active = TurnBasedData.NextBadge is not null;
        (bar.Max, bar.Value) = (TurnBasedData.s_levelMax, TurnBasedData.WinsInTier);
        text.Text = $"{TurnBasedData.WinsInTier}/{TurnBasedData.s_levelMax}";
    }

    private void RefreshOnline1() => m_textNumber.Text = GameHelper.Format("ArenaAbout", Chance.Range(m_numberMin, m_numberMax));
}

/// <summary>A friend who is about in the arena.</summary>
public sealed class UITurnBasedArenaCard : Component
{
    public Image m_imageIcon = null!;
    public Label m_textName = null!;
    public Label m_textRegion = null!;

    public void Refresh(int hero, string region)
    {
        var friend = ItemManager.instance.GetItem(hero);
        GameHelper.SetSpriteCustom(m_imageIcon, friend.PictureIn(0));
        m_textName.Text = friend.LocalName();
        m_textRegion.Text = TurnBasedData.HouseOf(region);
    }
}
