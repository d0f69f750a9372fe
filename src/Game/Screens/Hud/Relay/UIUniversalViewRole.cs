namespace Tumbleway.Game;

/// <summary>Offers to buy the hero who would take over in a relay.</summary>
public sealed class UIUniversalViewRole : AutoFitLanguage, IPreviewed
{
    public const string c_nameRole = "UIUniversalViewRole";

    private const int DepthAboveTop = 1000;

    public Label m_text = null!;
    public HeroPortrait Portrait = null!;
    public ButtonPayConfig Buy = null!;

    private RoleAttr m_payData = null!;
    private CallBack_Void? m_callback;

    public static UIUniversalViewRole? instanceRole { get; private set; }

    /// <param name="callBack">Runs when the offer is closed without a purchase.</param>
    public static void Show(RoleAttr role, CallBack_Void? callBack)
    {
        var view = GameHelper.ShowPanelPoor<UIUniversalViewRole>(c_nameRole, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        (view.m_payData, view.m_callback) = (role, callBack);
        var price = PayConfigManager.Describe(role.getPayConfigIDUnlock());
        view.m_text.Text = GameHelper.Format("KeyRelayBuyRole", role.Iitem.LocalName(), price);
        view.Portrait.Show(role.itemID);
        view.Buy.Offer(Deal.For(role, DealReason.Unlock), role);
    }

    public static void Hide() => GameHelper.HidePanelPoor(c_nameRole);

    /// <summary>The payment itself offers a currency that is short.</summary>
    public void OnClickOK() => GameHelper.dealPay(m_payData, DealReason.Unlock, OnPaid);

    /// <summary>The hero's jigsaw, which may be complete.</summary>
    public void OnClickShowPuzzle() =>
        LightPuzzleUI.Show(
            m_payData.itemID - RoleManager.FirstRoleId, PuzzleType.role, () => OnPaid(m_payData.isGet()), hideChangeBtn: true);

    public void OnClose()
    {
        Hide();
        m_callback?.Invoke();
    }

    void IPreviewed.Preview()
    {
        RunExample.Fill();
        Show(RoleManager.instance.getRoleAttr((int)ItemID.Role3)!, null);
    }

    protected override void Created()
    {
        base.Created();
        instanceRole = this;
    }

    private void OnPaid(bool wasPaid)
    {
        if (wasPaid)
        {
            Hide();
            GameRunUI.instance?.m_gameRunRelay.TakeOver(m_payData);
        }
    }
}
