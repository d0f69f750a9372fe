namespace Tumbleway.Game;

/// <summary>Asks whether to buy a hero. It only reports the answer; the opener charges and hides it.</summary>
public sealed class UIMainBuyRole : Panel<UIMainBuyRole>, IPreviewed
{
    public const string c_name = "UIMainBuyRole";

    private const int ExampleHero = 102;

    public HeroPortrait Portrait = null!;
    public Label Name = null!;
    public Label m_textItemDescription = null!;
    public Label m_textDescription = null!;
    public Label m_buyBtnDesc = null!;
    public Button BuyButton = null!;

    /// <summary>Leads to the club, if that brings this hero.</summary>
    public SceneObject ClubButton = null!;

    private CallBack_Void_B? m_callback;

    public static void Show(RoleAttr role, string description, CallBack_Void_B? callback) =>
        GameHelper.ShowPanelPoor<UIMainBuyRole>(c_name).init(role, description, callback);

    public static void Hide() => GameHelper.HidePanelPoor(c_name);

    /// <summary>The question that names a hero's price.</summary>
    public static string PriceText(RoleAttr role) => PayConfigManager.getPayConfig(role.getPayConfigIDUnlock()) switch
    {
        { Currency: var (currency, amount) } =>
            GameHelper.Format("KeyRoleUBT", amount, GameHelper.GetStrByCHS(ItemManager.instance.GetItem(currency).name)),
        var price => GameHelper.GetStrByKey(EarnedHero.Of(role)?.Lead ?? price?.desc ?? ""),
    };

    public void OnClickOK() => m_callback?.Invoke(true);

    public void OnClose() => m_callback?.Invoke(false);

    public void OnClickVIP()
    {
        m_callback?.Invoke(false);
        UIVIP.Show();
    }

    void IPreviewed.Preview()
    {
        var role = RoleManager.instance.getRoleAttr(ExampleHero)!;
        init(role, PriceText(role), null);
    }

    private void init(RoleAttr role, string description, CallBack_Void_B? callback)
    {
        m_callback = callback;
        Portrait.Show(role.itemID);
        ClubButton.Active = Unfolding.Has("VipClub") && VIPManager.instance.IData.OfType<VipMessage>().Any(tier => !tier.isGet() && tier.bindItemId == role.itemID);
        Name.Text = role.Iitem.name;
        m_textItemDescription.Text = role.Iitem.description;
        m_textDescription.Text = description;

        BuyButton.Owner.Active = !ClubButton.Active;
        BuyButton.ShowPrice(PayConfigManager.getPayConfig(role.getPayConfigIDUnlock()));
        if (EarnedHero.Of(role) is { } earned)
        {
            m_buyBtnDesc.Text = earned.Title;
        }
    }
}
