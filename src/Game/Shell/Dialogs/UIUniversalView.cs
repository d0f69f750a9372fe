namespace Tumbleway.Game;

/// <summary>The general question.</summary>
public sealed class UIUniversalView : Component, IPreviewed
{
    public const string c_name = "UIUniversalView";

    private const int DepthMargin = 1500;

    /// <summary>How much wider the OK button is while it stands alone.</summary>
    private const float LoneButtonWidth = 1.6f;

    public Label m_labelTitle = null!;
    public Image m_spriteItem = null!;
    public Label m_labelInfoItem = null!;
    public Label m_labelInfo = null!;
    public Label m_textInfoOther = null!;
    public Label m_labelOK = null!;
    public Label m_labelCancel = null!;
    public Button m_buttonOK = null!;
    public Button m_buttonCancel = null!;

    /// <summary>Where the two buttons stand when both show; alone, OK stands between them.</summary>
    public SceneObject m_vec3OK = null!;

    public SceneObject m_vec3Cancel = null!;
    public SceneObject m_freeButton = null!;

    private CallBack_Void_B? m_callback;

    public static UIUniversalView? instance { get; private set; }
    public static CallBack_Void? s_callbackMusic { get; set; }

    public bool isInsuffToken { get; private set; }

    /// <summary>
    /// Reads from the text what it is about: one that names coins or diamonds tells of a lack of them. Whoever knows that calls <see cref="Ask"/>,
    /// or <see cref="UIShortfall"/> by its name.
    /// </summary>
    public static void Show(
        [Names<LangVersionItem>] string? tile,
        [Names<LangVersionItem>] string info,
        string? spriteName,
        [Names<LangVersionItem>] string ok,
        [Names<LangVersionItem>] string? cancel,
        CallBack_Void_B? callback,
        [Names<LangVersionItem>] string? stringOther = null)
    {
        if (Shortfall.NamedIn(info) is { } shortfall)
        {
            UIShortfall.Show(shortfall, picture: spriteName, about: stringOther);
        }
        else
        {
            Ask(tile, info, spriteName, ok, cancel, callback, stringOther, Shortfall.NamesToken(info));
        }
    }

    /// <param name="cancel">Empty shows the free button. Only a shortfall of tokens shows a button with this text.</param>
    /// <param name="callback">Hears the answer. An ordinary question stays open until its caller hides it.</param>
    public static void Ask(
        [Names<LangVersionItem>] string? title,
        [Names<LangVersionItem>] string info,
        string? spriteName,
        [Names<LangVersionItem>] string ok,
        [Names<LangVersionItem>] string? cancel,
        CallBack_Void_B? callback,
        [Names<LangVersionItem>] string? extra = null,
        bool lacksTokens = false)
    {
        var view = GameHelper.ShowPanelPoor<UIUniversalView>(c_name, UIManager.instance.GetTopPanelZ() + DepthMargin);
        (view.m_callback, view.isInsuffToken) = (callback, lacksTokens);
        view.ShowTexts(title, info, spriteName, extra);
        view.ShowButtons(ok, cancel ?? "");
        s_callbackMusic?.Invoke();
    }

    public static void Hide() => GameHelper.HidePanelPoor(c_name);

    public void OnClickOK() => m_callback?.Invoke(true);

    public void OncllickVideoBtn() => m_callback?.Invoke(false);

    public void OnClose()
    {
        if (isInsuffToken)
        {
            Hide();
        }
        else
        {
            // With nobody to hear the answer, nobody would hide it either.
            (m_callback ?? (_ => Hide()))(false);
        }
    }

    void IPreviewed.Preview() => Ask("", "GameIsOpen", "Heads/Pip", "", "KeyCancel", null);

    protected override void Created() => instance = this;

    private void ShowTexts(string? title, string info, string? spriteName, string? extra)
    {
        var hasPicture = !string.IsNullOrEmpty(spriteName);
        GameHelper.SetSpriteCustom(m_spriteItem, spriteName);
        m_labelInfoItem.Owner.Parent!.Active = hasPicture;
        m_labelInfo.Owner.Parent!.Active = !hasPicture;
        m_labelInfoItem.Text = m_labelInfo.Text = info;
        m_labelTitle.Text = string.IsNullOrEmpty(title) ? "KeyTips" : title;
        m_textInfoOther.Text = extra ?? "";
    }

    private void ShowButtons(string ok, string cancel)
    {
        (m_labelOK.Text, m_labelCancel.Text) = (ok == "" ? "KeyOK" : ok, cancel == "" ? "KeyCancel" : cancel);
        m_freeButton.Active = cancel == "";
        m_freeButton.Require<Button>().OfferVideo(isOpen: true, "ShopWatch");
        m_buttonOK.Layout.Width = m_buttonCancel.Layout.Width * (isInsuffToken ? 1 : LoneButtonWidth);
        m_buttonCancel.Owner.Active = isInsuffToken;
        m_buttonCancel.Owner.LocalPosition = m_vec3Cancel.LocalPosition;
        m_buttonOK.Owner.LocalPosition = Vector3.Lerp(m_vec3OK.LocalPosition, m_vec3Cancel.LocalPosition, isInsuffToken ? 0 : 0.5f);
    }
}
