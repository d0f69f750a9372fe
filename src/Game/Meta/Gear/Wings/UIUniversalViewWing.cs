namespace Tumbleway.Game;

/// <summary>Offers the hero whom a pair of wings is made for, and shows both.</summary>
public sealed class UIUniversalViewWing : AutoFitLanguage, IPreviewed
{
    public const string c_nameWing = "UIUniversalViewWing";

    public ButtonPayConfig m_button = null!;
    public Label m_text = null!;

    /// <summary>The name of the wings.</summary>
    public Label Title = null!;

    /// <summary>The wings on their hero.</summary>
    public UIModelHelper Model = null!;

    public Turntable Turntable = null!;
    public string m_stringFormat = "";

    private CallBack_Void_B? m_callback;

    public static UIUniversalViewWing? instanceWing { get; private set; }

    /// <param name="depth">Above the top panel; -1 for the ground.</param>
    public static void Show(IPayData data, CallBack_Void_B? callback, int depth) => GameHelper
        .ShowPanelPoor<UIUniversalViewWing>(c_nameWing, depth == -1 ? 0 : UIManager.instance.GetTopPanelZ() + depth)
        .init(data, callback);

    public static void Hide() => GameHelper.HidePanelPoor(c_nameWing);

    public void init(IPayData data, CallBack_Void_B? callback)
    {
        m_callback = callback;
        m_text.Text = GameHelper.Format(m_stringFormat, data.Iitem.LocalName());
        var shown = (data as RoleAttr)?.wingConfig?.Iitem ?? data.Iitem;
        Title.Text = shown.NameIn(0);
        Model.init(shown);
        Turntable.Present(isWornBehind: true);
        m_button.Offer(Deal.For(data, DealReason.Unlock), data);
    }

    public void OnClickOK() => m_callback?.Invoke(true);

    public void OnClose() => m_callback?.Invoke(false);

    void IPreviewed.Preview() => init(RoleManager.instance.getRoleAttr((int)ItemID.Role3)!, null);

    protected override void Created()
    {
        base.Created();
        instanceWing = this;
    }
}
