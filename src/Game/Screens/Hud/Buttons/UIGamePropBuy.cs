namespace Tumbleway.Game;

/// <summary>Sells a few of a prop in the middle of a run.</summary>
public sealed class UIGamePropBuy : Panel<UIGamePropBuy>, IPreviewed
{
    public const string c_name = "UIGamePropBuy";
    public const int PackSize = 5;

    /// <summary>With fewer diamonds the button only offers more of them.</summary>
    public const int LeastDiamonds = 50;

    public Image m_imageItem = null!;

    /// <summary>How many a pack has.</summary>
    public Label Count = null!;

    public Label m_textName = null!;
    public Label m_textDescription = null!;
    public ButtonPayConfig m_button = null!;
    [Names<LangVersionItem>] public string m_stringUnlock = "KEYbuy";

    private Item m_item = null!;
    private CallBack_Void_B? m_callback;

    /// <param name="callback">Hears whether the prop was bought.</param>
    public static void Show(Item prop, CallBack_Void_B? callback) => GameHelper.ShowPanelPoor<UIGamePropBuy>(c_name).init(prop, callback);

    public void init(Item prop, CallBack_Void_B? callback)
    {
        (m_item, m_callback) = (prop, callback);
        (m_textName.Text, m_textDescription.Text) = (prop.name, prop.description);
        GameHelper.SetSpriteCustom(m_imageItem, prop.spriteName);
        Count.SetNumber(PackSize, prefix: "+");
        m_button.init(prop.price, static () => true, m_stringUnlock);
    }

    public void OnClickBuy()
    {
        if (GameHelper.s_itemDiamond.Count < LeastDiamonds)
        {
            GameHelper.CostNullCallback((int)ItemID.Diamond, LeastDiamonds);
            return;
        }
        GameHelper.dealPay(m_item.itemId, m_item.price, PayPosCustom.AUTO, OnPaid, PackSize);
    }

    public void OnClose() => Close(wasBought: false);

    void IPreviewed.Preview()
    {
        RunExample.Fill();
        init(ItemManager.instance.GetItem((int)TypeProp.Magnet), null);
    }

    private void OnPaid(bool wasPaid)
    {
        if (wasPaid)
        {
            ItemManager.instance.AddItem(m_item.itemId, PackSize);
            Close(wasBought: true);
        }
    }

    private void Close(bool wasBought)
    {
        GameHelper.HidePanelPoor(c_name);
        m_callback?.Invoke(wasBought);
    }
}
