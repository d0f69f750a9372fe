namespace Tumbleway.Game;

/// <summary>
/// Asks whether to buy a hero, and beside it lets one run on without. It only reports the answer; the opener charges and hides it.
/// </summary>
public sealed class UIMainBuyRole : Panel<UIMainBuyRole>, IPreviewed
{
    public const string c_name = "UIMainBuyRole";

    private const int ExampleHero = 102;

    public HeroPortrait Portrait = null!;
    public Label Name = null!;
    public Label m_textItemDescription = null!;
    public Label m_textDescription = null!;

    /// <summary>What the player has of a price that is too high yet. There is no question then.</summary>
    public Slider Savings = null!;

    public Button BuyButton = null!;

    /// <summary>What the player was about to do: run, with a hero of their own.</summary>
    public Button RunButton = null!;

    /// <summary>Leads to the club, if that brings this hero.</summary>
    public SceneObject ClubButton = null!;

    private RoleAttr? offered;
    private CallBack_Void_B? m_callback;
    private Action? m_runOn;

    public static void Show(RoleAttr role, string description, CallBack_Void_B? callback, Action runOn) =>
        GameHelper.ShowPanelPoor<UIMainBuyRole>(c_name).init(role, description, callback, runOn);

    public static void Hide() => GameHelper.HidePanelPoor(c_name);

    /// <summary>The question that names a hero's price.</summary>
    public static string PriceText(RoleAttr role) => PayConfigManager.getPayConfig(role.getPayConfigIDUnlock()) switch
    {
        { Currency: var (currency, amount) } =>
            GameHelper.Format("KeyRoleUBT", amount, GameHelper.GetStrByCHS(ItemManager.instance.GetItem(currency).name)),
        var price => GameHelper.GetStrByKey(EarnedHero.Of(role)?.Lead ?? price?.desc ?? ""),
    };

    public void OnClickOK() => m_callback?.Invoke(true);

    public void OnClickRun() => m_runOn?.Invoke();

    public void OnClose() => m_callback?.Invoke(false);

    public void OnClickVIP()
    {
        m_callback?.Invoke(false);
        UIVIP.Show();
    }

    void IPreviewed.Preview()
    {
        var role = RoleManager.instance.getRoleAttr(ExampleHero)!;
        init(role, PriceText(role), null, null);
    }

    protected override void Activated() => GameHelper.addListenerCount(OnCount);

    protected override void Deactivated() => GameHelper.removeListenerCount(OnCount);

    private void init(RoleAttr role, string description, CallBack_Void_B? callback, Action? runOn)
    {
        (offered, m_callback, m_runOn) = (role, callback, runOn);
        Portrait.Show(role.itemID);
        ClubButton.Active = VIPManager.IsWithinReach
            && VIPManager.instance.IData.OfType<VipMessage>().Any(tier => !tier.isGet() && tier.bindItemId == role.itemID);
        Name.Text = role.Iitem.name;
        m_textItemDescription.Text = role.Iitem.description;
        m_textDescription.Text = description;
        RunButton.Dress(Toll.Run, GameHelper.Format("HubRunWith", HeroSale.OwnHero.Iitem.LocalName()));
        ShowPrice(role);
    }

    /// <summary>The price may come within reach while the card is open.</summary>
    private void OnCount(int itemId)
    {
        if ((ItemID)itemId is ItemID.Coin or ItemID.Diamond && offered?.isGet() == false)
        {
            ShowPrice(offered);
        }
    }

    private void ShowPrice(RoleAttr role)
    {
        var (earned, price) = (EarnedHero.Of(role), PayConfigManager.getPayConfig(role.getPayConfigIDUnlock()));
        Savings.Owner.Active = earned is null && !GameHelper.isUnlockDontPay(role) && price?.Currency is not null;
        m_textDescription.Owner.Active = !Savings.Owner.Active;
        BuyButton.Owner.Active = !ClubButton.Active && (!Savings.Owner.Active || ShowSavings(price!.Currency!.Value));
        BuyButton.ShowPrice(price);
        if (earned is { IsFound: true })
        {
            BuyButton.Dress(Toll.Wish, earned.Title);
        }
        BuyButton.IsMain = BuyButton.IsAnswer = RunButton.IsAnswer = BuyButton.Owner.Active && GameHelper.isUnlockDontPay(role);
        RunButton.IsMain = !BuyButton.IsMain;
    }

    /// <returns>Whether what is missing could be had today.</returns>
    private bool ShowSavings((ItemID Currency, int Amount) price)
    {
        var held = Purse.Held(price.Currency);
        (Savings.Max, Savings.Value) = (price.Amount, held);
        Savings.Owner.Child("Text")!.Require<Label>().Text = GameHelper.Reached(held, price.Amount);
        Savings.Owner.Child("Icon")!.Require<Image>().Sprite = Sprite.Find(ButtonLooks.SignOf(price.Currency));
        var (shortfall, missing) = (Shortfall.Of(price.Currency), price.Amount - held);
        return shortfall.IsClosedByVideo(missing) || shortfall.IsClosedByShop(missing);
    }
}
