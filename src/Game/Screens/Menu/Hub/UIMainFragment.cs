namespace Tumbleway.Game;

/// <summary>Puts a hero together from pieces, and shows where the missing ones are won.</summary>
public sealed class UIMainFragment : Panel<UIMainFragment>, IPreviewed
{
    public const string c_name = "UIMainFragment";

    public HeroPortrait Hero = null!;
    public Label Name = null!;
    public Slider Pieces = null!;
    public Label PiecesText = null!;
    public Button m_buttonBuy = null!;

    /// <summary>Leads to the road, where the next pieces lie, until all are there.</summary>
    public Button RunButton = null!;

    /// <summary>The other way to the same hero, once the player has found it.</summary>
    public SceneObject Other = null!;

    /// <summary>Where pieces lie. Each is called like the hub's door to that screen, and shows once the player has found it.</summary>
    public List<SceneObject> Ways = [];

    public SceneObject Sheet = null!;

    /// <summary>The sheet's, without any of them and with some.</summary>
    public Vector2 Heights;

    /// <summary>The rival, who gives pieces away when he is beaten. It stays away as long as he does.</summary>
    public MapItemUISpecial Rival = null!;

    private RoleAttr m_payData = null!;
    private Action? whenWon;

    private PayConfigItem Price => PayConfigManager.getPayConfig(m_payData.getPayConfigIDUnlock())!;

    /// <param name="won">Called if the hero has joined by the time the card closes.</param>
    public static void Show(RoleAttr role, Action? won = null) =>
        GameHelper.ShowPanelPoor<UIMainFragment>(c_name, UIManager.instance.GetTopPanelZ() + 1).init(role, won);

    public void init(RoleAttr role, Action? won)
    {
        (m_payData, whenWon) = (role, won);
        Hero.Show(role.itemID);
        Name.Text = role.Iitem.name;
        Refresh();
    }

    public void Refresh()
    {
        var held = ItemManager.instance.GetItem(Price.buyInFragmentId).Count;
        (Pieces.Max, Pieces.Value) = (Price.priceInFragment, Math.Min(held, Price.priceInFragment));
        PiecesText.Text = GameHelper.Reached(held, Price.priceInFragment);
        m_buttonBuy.Owner.Active = GameHelper.isFragmentEnough(Price);
        RunButton.Owner.Active = !m_buttonBuy.Owner.Active;
        RunButton.Dress(Toll.Run, GameHelper.Format("HubRunWith", HeroSale.OwnHero.Iitem.LocalName()), "play");
        Other.Active = EarnedHero.Of(m_payData)?.IsFound == true;
        Ways.ForEach(static way => way.Active = Unfolding.Has(way.Name));
        Sheet.Layout().Height = Ways.Exists(static way => way.Active) ? Heights.Y : Heights.X;
        Rival.init();
    }

    public void OnClickBuy()
    {
        if (!m_payData.isGet())
        {
            GameHelper.dealPay(m_payData, DealReason.Unlock, null);
        }
    }

    public void OnClickRun() => RunStart.LeaveForTheRoad();

    public void OnClickChests() => ChestBoxPanel.Show();

    public void OnClickGoals() => UIAchievement.Show();

    public void OnClickPlayTime() => Online_Reward_Panel.Show();

    public void OnClickEggs() => OpenEggUI.Show(OpenEggParam.Luma, -1);

    public void OnClickOther()
    {
        OnClose();
        EarnedHero.Of(m_payData)?.Show(null);
    }

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        (var callback, whenWon) = (whenWon, null);
        if (m_payData.isGet())
        {
            callback?.Invoke();
        }
    }

    void IPreviewed.Preview()
    {
        Unfolding.ShowAll();
        init(RoleManager.instance.getRoleAttr((int)ItemID.Role2)!, null);
    }

    protected override void Activated()
    {
        GameHelper.addListenerLevel(OnLevel);
        GameHelper.addListenerCount(OnCount);
    }

    protected override void Deactivated()
    {
        GameHelper.removeListenerLevel(OnLevel);
        GameHelper.removeListenerCount(OnCount);
    }

    private void OnCount(int itemId)
    {
        if (itemId == Price.buyInFragmentId && !m_payData.isGet())
        {
            Refresh();
        }
    }

    private void OnLevel(int itemId)
    {
        if (m_payData?.isGet() == true)
        {
            OnClose();
        }
    }
}
