namespace Tumbleway.Game;

/// <summary>The general question. A text that names coins or diamonds turns it into an offer to earn them by a video.</summary>
public sealed class UIUniversalView : Component, IPreviewed
{
    public const string c_name = "UIUniversalView";

    private const int DepthMargin = 1500;

    /// <summary>How much wider the OK button is while it stands alone.</summary>
    private const float LoneButtonWidth = 1.6f;

    /// <summary>How much narrower it is beside the way to the road.</summary>
    private const float VideoWidth = 1.04f;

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
    public SceneObject m_objectFingerOK = null!;
    public SceneObject m_objectFingerCancel = null!;
    public SceneObject m_freeButton = null!;

    /// <summary>Stands beside the video for missing coins: the road has them, too.</summary>
    public SceneObject RunButton = null!;

    private CallBack_Void_B? m_callback;
    private Action? m_action;
    private Shortfall? shortfall;

    /// <summary>0 if nobody told.</summary>
    private int missing;

    private bool isDownloadPage;
    private bool costs;

    private bool ShopHelps => shortfall?.IsClosedByShop(missing) == true;

    public static UIUniversalView? instance { get; private set; }
    public static PlayVideoDelegate? evtPlayVideo { get; set; }
    public static CallBack_Void? s_callbackMusic { get; set; }

    /// <summary>The last offer was one of diamonds.</summary>
    public static bool isDiamond { get; private set; }

    public bool OffersVideo => shortfall?.IsClosedByVideo(missing) == true;

    public bool isInsuffcientMoney => shortfall is not null;
    public bool isInsuffToken { get; private set; }

    /// <param name="cancel">Empty shows the free button. Only a shortfall of tokens and a question that costs show a button with this text.</param>
    /// <param name="callback">Hears the answer. An ordinary question stays open until its caller hides it.</param>
    /// <param name="action">Runs when an offer is closed.</param>
    /// <param name="missing">How much of the currency, which the dialog then tells.</param>
    /// <param name="costs">Yes pays what the text names.</param>
    public static void Show(
        [Names<LangVersionItem>] string? tile,
        [Names<LangVersionItem>] string info,
        string? spriteName,
        [Names<LangVersionItem>] string ok,
        [Names<LangVersionItem>] string? cancel,
        CallBack_Void_B? callback,
        bool fingerOK = false,
        bool fingerCancel = false,
        int depth = 0,
        [Names<LangVersionItem>] string? stringOther = null,
        Action? action = null,
        bool isDownloadP = false,
        int missing = 0,
        bool costs = false)
    {
        var view = GameHelper.ShowPanelPoor<UIUniversalView>(c_name, UIManager.instance.GetTopPanelZ() + DepthMargin);
        (view.m_callback, view.m_action, view.isDownloadPage) = (callback, action, isDownloadP);
        (view.missing, view.costs) = (missing, costs);
        (view.shortfall, view.isInsuffToken) = (Shortfall.NamedIn(info), Shortfall.NamesToken(info));
        isDiamond = view.shortfall is null ? isDiamond : view.shortfall == Shortfall.Diamonds;

        view.ShowTexts(tile, view.shortfall?.ComplaintOf(missing) ?? info, spriteName, stringOther);
        view.ShowButtons(view.shortfall?.Large.Key ?? ok, view.shortfall?.Small.Key ?? cancel ?? "");
        view.m_objectFingerOK.Active = fingerOK;
        view.m_objectFingerCancel.Active = fingerCancel;
        s_callbackMusic?.Invoke();
    }

    public static void Hide() => GameHelper.HidePanelPoor(c_name);

    public void OnClickOK()
    {
        if (isDownloadPage)
        {
            m_callback?.Invoke(true);
            Hide();
        }
        else if (isInsuffcientMoney && !OffersVideo)
        {
            OnClose();
            GameHelper.ShowStoreUI?.Invoke();
        }
        else if (shortfall is { } offer)
        {
            evtPlayVideo?.Invoke(offer.Large.Position, 0, 0, wasWatched =>
            {
                if (wasWatched)
                {
                    Reward(offer);
                }
            }, null);
        }
        else
        {
            m_callback?.Invoke(true);
        }
    }

    /// <summary>In a run the player is there already.</summary>
    public void OnClickRun()
    {
        OnClose();
        if (!Master.IsAway)
        {
            RunStart.LeaveForTheRoad();
        }
    }

    public void OncllickVideoBtn()
    {
        if (shortfall is { } offer)
        {
            evtPlayVideo?.Invoke(offer.Small.Position, (int)offer.Item, offer.Small.Count, CloseAfterVideo, null);
        }
        else
        {
            m_callback?.Invoke(false);
        }
    }

    public void OnClose()
    {
        if (isInsuffToken)
        {
            Hide();
        }
        else if (isDownloadPage)
        {
            Hide();
            m_callback?.Invoke(false);
        }
        else if (isInsuffcientMoney)
        {
            m_action?.Invoke();
            Hide();
        }
        else
        {
            // With nobody to hear the answer, nobody would hide it either.
            (m_callback ?? (_ => Hide()))(false);
        }
    }

    void IPreviewed.Preview() => Show("", Shortfall.Coins.Complaint, "", "", "", null);

    protected override void Created() => instance = this;

    /// <summary>The notice comes last, so that it rises clear of the headline that shows then.</summary>
    private void Reward(Shortfall offer)
    {
        ItemManager.instance.AddItem((int)offer.Item, offer.Large.Count);
        CloseAfterVideo(wasWatched: true);
        GameHelper.ShowGain((int)offer.Item, offer.Large.Count);
    }

    private void ShowTexts(string? title, string info, string? spriteName, string? extra)
    {
        if (shortfall is not null && string.IsNullOrEmpty(spriteName))
        {
            spriteName = ItemManager.instance.GetItem((int)shortfall.Item).spriteName;
        }
        var hasPicture = !string.IsNullOrEmpty(spriteName);
        GameHelper.SetSpriteCustom(m_spriteItem, spriteName);
        m_labelInfoItem.Owner.Parent!.Active = hasPicture;
        m_labelInfo.Owner.Parent!.Active = !hasPicture;
        m_labelInfoItem.Text = m_labelInfo.Text = info;
        m_labelTitle.Text = shortfall is not null ? "ShortfallTitle" : string.IsNullOrEmpty(title) ? "KeyTips" : title;
        m_textInfoOther.Text = extra ?? "";
    }

    private void ShowButtons(string ok, string cancel)
    {
        (m_labelOK.Text, m_labelCancel.Text) = (ok == "" ? "KeyOK" : ok, cancel == "" ? "KeyCancel" : cancel);
        m_freeButton.Active = cancel == "";
        m_labelOK.Icon = shortfall is { Large.Position: var position } ? Sprite.Find(FilmSign.PictureAt((CommonVideoType)position)) : null;
        m_buttonOK.ShowToll(
            shortfall is { Large.Position: var film } ? FilmSign.TollAt((CommonVideoType)film) : costs ? Toll.Price : Toll.On,
            isInsuffcientMoney ? "purple" : "green");
        ShowVideos();
        var hasCancel = isInsuffToken || costs;
        m_buttonOK.Layout.Width = m_buttonCancel.Layout.Width * (hasCancel ? 1 : isInsuffcientMoney ? VideoWidth : LoneButtonWidth);
        m_buttonCancel.Owner.Active = hasCancel;
        m_buttonCancel.Owner.LocalPosition = m_vec3Cancel.LocalPosition;
        m_buttonOK.Owner.LocalPosition = Vector3.Lerp(
            m_vec3OK.LocalPosition, m_vec3Cancel.LocalPosition, hasCancel || isInsuffcientMoney ? 0 : 0.5f);
        ShowWayToRoad();
    }

    /// <summary>It stands beside the video or the shop, or alone where neither has enough today.</summary>
    private void ShowWayToRoad()
    {
        var isAlone = !OffersVideo && !ShopHelps;
        RunButton.Active = isInsuffcientMoney;
        m_buttonOK.Owner.Active = !isInsuffcientMoney || !isAlone;
        (RunButton.Require<Button>().IsMain, m_buttonOK.IsMain) = (isInsuffcientMoney, !isInsuffcientMoney);
        RunButton.GetInChildren<Label>()!.Text = !Master.IsAway ? "ShortfallRun" : isAlone ? "KeyOK" : "RunNoThanks";
        RunButton.Layout().Width = m_buttonCancel.Layout.Width * (isAlone ? LoneButtonWidth : VideoWidth);
        RunButton.LocalPosition = Vector3.Lerp(m_vec3Cancel.LocalPosition, m_vec3OK.LocalPosition, isAlone ? 0.5f : 0);
    }

    private void CloseAfterVideo(bool wasWatched)
    {
        if (wasWatched && Owner.Active)
        {
            OnClose();
        }
    }

    /// <summary>Where one video isn't enough, the shop may have more.</summary>
    private void ShowVideos()
    {
        var isOpen = !isInsuffcientMoney || OffersVideo;
        m_freeButton.Require<Button>().OfferVideo(isOpen, "ShopWatch");
        if (!isOpen)
        {
            m_buttonOK.Dress(Toll.Free, "HubShop", "shop", "yellow");
        }
    }
}
