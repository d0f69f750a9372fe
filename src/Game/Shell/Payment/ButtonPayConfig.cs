namespace Tumbleway.Game;

/// <summary>What a price button does; it decides the words for a price of nothing.</summary>
public enum TypeButtonPay
{
    None,
    Unlock,
    Upgrade,
    Reborn,
    QuickUpgrade,
    QuickReborn,
}

/// <summary>Shows a price on a button, each of whose parts may be absent. The screen's click handler does the paying.</summary>
public sealed class ButtonPayConfig : Component, IPreviewed
{
    public const string CoinSprite = "UI_goldcoinshadow";
    public const string DiamondSprite = "UI_diamond";

    public Label? m_labelButton;
    public List<Label> m_labelBtnCopy = [];
    public SceneObject? m_objectPay;

    /// <summary>The currency; without this image it stands before the amount, outlined like it.</summary>
    public Image? m_spritePay;

    public Label? m_labelPay;
    public SceneObject? m_objectNumber;
    public Label? m_labelNumber;
    public SceneObject? m_objectFragment;
    public Image? m_spriteFragment;
    public Label? m_labelFragment;

    /// <summary>How much of its height the button's label gives up while a price shows below it.</summary>
    public float roomForPrice;

    /// <summary>The size of the label while it has the button to itself; 0 leaves it as it is.</summary>
    public float sizeAlone;

    /// <summary>
    /// The pieces are spent again and again, as tokens are: their price reads like any other, "2", and "1/2" while some are missing. Otherwise
    /// they are gathered for one thing, and who has enough sees "2/2".
    /// </summary>
    public bool IsInTokens;

    /// <summary>It takes the coins and the pieces. Otherwise who has the pieces is asked for nothing else.</summary>
    public bool TakesBoth;

    [Names<LangVersionItem>] public string m_stringFreeUnlock = "免费解锁";
    [Names<LangVersionItem>] public string m_stringFreeReborn = "免费进化";
    [Names<LangVersionItem>] public string m_stringFreeQuickReborn = "免费一键进化";
    [Names<LangVersionItem>] public string m_stringFreeUpgrade = "免费升级";
    [Names<LangVersionItem>] public string m_stringFreeQuickUpgrade = "免费一键升级";

    private CallBack_Bool_V? m_callback;
    private string m_stringPrice = "";
    private string m_stringPriceNot = "";
    private TypeButtonPay m_type;
    private int m_number;
    private bool isTopReached;
    private Vector4? labelMargins;
    private float? labelSize;

    public static bool s_isGlobalOpen => false;
    public static int s_typeShowSpecialText => 0;
    public static bool s_isBuyWing => !s_isGlobalOpen;
    public static bool s_isBuyQuickUpgrade => !s_isGlobalOpen;

    public PayConfigItem? m_payConfig { get; private set; }

    public bool m_isFirstTime => m_callback is null;

    private Tick? Tick => field ??= Owner.GetInParents<Button>()?.Tick;

    public void init(
        int priceId,
        CallBack_Bool_V? callbackPrice,
        string stringPrice,
        string stringPriceNot = "",
        TypeButtonPay type = default,
        int number = 0) =>
        init(PayConfigManager.getPayConfig(priceId), callbackPrice, stringPrice, stringPriceNot, type, number);

    /// <param name="callbackPrice">Asked at every refresh whether the price shows.</param>
    /// <param name="stringPriceNot">Shows instead of the price; empty hides the button.</param>
    /// <param name="number">The count on the badge.</param>
    public void init(
        PayConfigItem? price,
        CallBack_Bool_V? callbackPrice,
        string stringPrice,
        string stringPriceNot = "",
        TypeButtonPay type = default,
        int number = 0)
    {
        (m_payConfig, m_callback, m_stringPrice, m_stringPriceNot) = (price, callbackPrice, stringPrice, stringPriceNot);
        (m_type, m_number, isTopReached) = (type, number, false);
        Refresh();
    }

    /// <summary>There is nothing left to buy. Who has all of it may be proud.</summary>
    public void ShowTopLevel()
    {
        (m_payConfig, m_callback, m_stringPriceNot, m_number, isTopReached) = (null, static () => false, ButtonLooks.TopLevel, 0, true);
        Refresh();
    }

    /// <summary>Hides the button until it has something to sell again, also from a <see cref="Tick"/> that is about to end.</summary>
    public void Withdraw()
    {
        m_callback = null;
        Owner.Active = false;
    }

    /// <summary>Shows what another button shows.</summary>
    public void init(ButtonPayConfig other)
    {
        init(other.m_payConfig, other.m_callback, other.m_stringPrice, other.m_stringPriceNot, other.m_type, other.m_number);
        if (other.isTopReached)
        {
            ShowTopLevel();
        }
        Owner.Active = other.Owner.Active;
    }

    /// <inheritdoc cref="Tick"/>
    public void TickOff()
    {
        m_objectPay?.Active = false;
        m_objectFragment?.Active = false;
        m_objectNumber?.Active = false;
        MakeRoomBelowLabel(0);
        Tick?.Show(() =>
        {
            Owner.GetInParents<Button>()?.Words.Icon = null;
            Refresh();
        });
        MusicManager.PlayOneShotUI("count");
    }

    /// <inheritdoc cref="Tick.End"/>
    public void OfferNext() => Tick?.End();

    public void Refresh()
    {
        if (m_callback is null || Tick is { IsShown: true })
        {
            return;
        }

        var isForSale = m_callback();
        var (price, words) = isForSale ? Wording(m_payConfig) : (null, m_stringPriceNot);
        RefreshPay(price is var (currency, _) ? SpriteOf(currency) : "", $"{price?.Amount}", words);
        if (Owner.Active)
        {
            ShowToll(price, words, isForSale);
        }
        if (isForSale && m_payConfig is { buyInFragmentId: > 0 } pieces)
        {
            var fragment = ItemManager.instance.GetItem(pieces.buyInFragmentId);
            var needed = pieces.priceInFragment;
            var progress = IsInTokens && fragment.Count >= needed ? $"{needed}" : GameHelper.Reached(fragment.Count, needed);
            RefreshFragment(progress, fragment.spriteName, isShow: true);
        }
        else
        {
            RefreshFragment("", "", isShow: false);
        }
        RefreshNumber(m_number);
    }

    /// <summary>Without words the button is hidden.</summary>
    public void RefreshPay(string icon, string amount, string words)
    {
        Owner.Active = words != "";
        if (Owner.Active)
        {
            var showsPrice = icon != "" || amount != "";
            m_objectPay?.Active = showsPrice;
            GameHelper.SetSpriteCustom(m_spritePay, icon);
            m_labelPay?.Text = amount;
            m_labelPay?.Icon = m_spritePay is null ? Sprite.Find(icon) : null;
            switchButtonText(m_labelButton, words);
            MakeRoomBelowLabel(showsPrice ? roomForPrice : 0);
        }
    }

    public void RefreshFragment(string label, string spriteName, bool isShow)
    {
        m_objectFragment?.Active = isShow && Owner.Active;
        m_labelFragment?.Text = label;
        GameHelper.SetSpriteCustom(m_spriteFragment, spriteName);
    }

    public void RefreshNumber(int number)
    {
        m_labelNumber?.SetNumber(number);
        m_objectNumber?.Active = number >= 1 && Owner.Active;
    }

    /// <summary>The label translates the words by itself; translated before, they might be the source text of another row.</summary>
    public void switchButtonText(Label? label, string text)
    {
        var isAwakening = s_isBuyWing && text.Contains('觉') && text.Contains('醒');
        var words = isAwakening ? GameHelper.Format("KeyBuyAwakening", GameHelper.GetValueByChs(text)) : text;
        label?.Text = words;
        m_labelBtnCopy.ForEach(copy => copy.Text = words);
    }

    void IPreviewed.Preview() => init(new PayConfigItem { priceInCoin = 1200 }, () => true, WordConfigUI.BTN_CONTENT_BUY, number: 3);

    private static string SpriteOf(ItemID currency) => currency == ItemID.Coin ? CoinSprite : DiamondSprite;

    /// <summary>The colours of <see cref="ButtonLooks.ShowPrice"/>.</summary>
    private void ShowToll((ItemID Currency, int Amount)? price, string words, bool isForSale)
    {
        var (face, button) = (Owner.Get<Button>(), Owner.GetInParents<Button>());
        face?.BecomeBadge(isTopReached);
        if (price is var (currency, amount))
        {
            face?.SetRamp(ButtonLooks.PriceRamp(currency, amount));
            button?.Tell(currency, amount, words, paints: face is not null);
            if (TakesBoth && m_payConfig is { HasFragments: true } both && !GameHelper.isFragmentEnough(both))
            {
                button?.ShowToll(Toll.TooMuch);
            }
            return;
        }
        var (toll, ramp) = isTopReached ? (Toll.TooMuch, "yellow")
            : !isForSale ? (Toll.Free, "teal")
            : m_payConfig is null ? (Toll.Free, "grey")
            : GameHelper.isOnlyFragment(m_payConfig) && !GameHelper.isFragmentEnough(m_payConfig) ? (Toll.TooMuch, "mist")
            : (Toll.On, "green");
        face?.SetRamp(ramp);
        if (toll == Toll.On && m_payConfig is { HasFragments: true } pieces)
        {
            button?.Tell((ItemID)pieces.buyInFragmentId, pieces.priceInFragment, words);
        }
        else
        {
            button?.Tell(toll, words);
        }
    }

    private ((ItemID Currency, int Amount)? Price, string Words) Wording(PayConfigItem? price) => price switch
    {
        null => (null, m_stringPrice),
        _ when !TakesBoth && GameHelper.isFragmentEnough(price) => (null, m_stringPrice),
        { priceInCoin: >= 1 } => ((ItemID.Coin, price.priceInCoin), m_stringPrice),
        { priceInDiamond: >= 1 } => ((ItemID.Diamond, price.priceInDiamond), m_stringPrice),
        _ when price.priceInMoney > 0 || GameHelper.isOnlyFragment(price) => (null, m_stringPrice),
        _ => m_type switch
        {
            TypeButtonPay.Unlock => (null, m_stringFreeUnlock),
            TypeButtonPay.Upgrade => (null, m_stringFreeUpgrade),
            TypeButtonPay.Reborn => (null, m_stringFreeReborn),
            TypeButtonPay.QuickUpgrade => (null, m_stringFreeQuickUpgrade),
            TypeButtonPay.QuickReborn => (null, m_stringFreeQuickReborn),
            _ => ((ItemID.Coin, 0), m_stringPrice),
        },
    };

    private void MakeRoomBelowLabel(float room)
    {
        if (m_labelButton is { Layout: var box } label)
        {
            labelSize ??= label.FontSize;
            label.FontSize = room == 0 && sizeAlone > 0 ? sizeAlone : labelSize.Value;
            box.Margins = (labelMargins ??= box.Margins) + Vector4.UnitW * room;
        }
    }
}
