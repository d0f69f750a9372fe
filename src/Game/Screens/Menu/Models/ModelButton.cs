namespace Tumbleway.Game;

/// <summary>
/// Advertises a collectable that the player can use and pay for now, each day another one. With none it hides.
/// </summary>
public sealed class ModelButton : Component
{
    public Image? m_imageIcon;
    public Label? m_textDescription;
    public Label? m_textName;
    public Label? m_textButton;

    /// <summary>What a press on the way there will cost.</summary>
    public Label? Price;

    /// <summary>The button's face, in the colour of that price.</summary>
    public Image? Face;

    [Names<LangVersionItem>] public string m_stringUnlock = "";
    [Names<LangVersionItem>] public string m_stringUpgrade = "";
    [Names<LangVersionItem>] public string m_stringUpgradeMax = "";

    /// <summary>
    /// The registries that it draws from, each with the door that the player must have found to make use of it. Those of weapons, pets and
    /// backpacks add themselves.
    /// </summary>
    public static Dictionary<IManager, string> Families { get; } = [];

    public IPayData? m_data { get; private set; }

    public void Refresh()
    {
        if (m_data is { } record)
        {
            var form = GameHelper.getRebornCount(record);
            GameHelper.SetSpriteCustom(m_imageIcon, record.Iitem.PictureIn(form));
            m_textDescription?.Text = record.Iitem.AboutIn(form);
            m_textName?.Text = record.Iitem.NameIn(form);
            m_textButton?.Text = !record.isGet() ? m_stringUnlock : IsComplete(record) ? m_stringUpgradeMax : m_stringUpgrade;
            ShowPrice(PayConfigManager.getPayConfig(Growth.Of(record).Next?.PriceId ?? Deal.NoPrice));
        }
    }

    /// <summary>One card follows: the question about a dear thing shows it already.</summary>
    public void OnClickUnlockRebornUpgrade()
    {
        if (m_data is not { } record)
        {
            return;
        }
        if (Growth.Of(record).Next is { } deal && Takes.IsDear(PayConfigManager.getPayConfig(deal.PriceId)?.Currency))
        {
            GameHelper.AskAndPay(record, deal, facts: MechFacts.Of(record));
        }
        else
        {
            UIStrenthen.Show(record, PayPosCustom.AUTO, null);
        }
    }

    protected override void Activated()
    {
        GameHelper.addListenerLevel(OnLevelChanged);
        GameHelper.addListenerCount(OnCountChanged);
        Draw();
    }

    protected override void Deactivated()
    {
        GameHelper.removeListenerLevel(OnLevelChanged);
        GameHelper.removeListenerCount(OnCountChanged);
    }

    private static bool IsWithinReach(IPayData record) =>
        record.isGet() ? GameHelper.isUpgradeDontPay(record) : GameHelper.isUnlockDontPay(record);

    private static bool IsComplete(IPayData record) => record.isGet() && GameHelper.isMaxLevel(record);

    private void ShowPrice(PayConfigItem? price)
    {
        if (price?.Currency is var (currency, amount))
        {
            var ramp = ButtonLooks.PriceRamp(currency, amount);
            Price?.SetPrice(currency, amount);
            Face?.Ramp = ramp;
            Price?.Ramp = ramp;
            m_textButton?.Ramp = ramp;
        }
    }

    private void OnLevelChanged(int itemId)
    {
        if (itemId == m_data?.Iitem.itemId)
        {
            Draw();
        }
    }

    /// <summary>What was spent elsewhere may have been its price.</summary>
    private void OnCountChanged(int itemId)
    {
        if ((ItemID)itemId is ItemID.Coin or ItemID.Diamond && m_data is { } record && !IsWithinReach(record))
        {
            Draw();
        }
    }

    private void Draw()
    {
        m_data = DayDraw.Pick(Families.Where(static family => Unfolding.Has(family.Value)).SelectMany(static family => family.Key.IData)
            .Where(static record => record is not EquipmentConfig thrower || thrower.roleAttr?.itemID == RoleManager.instance.ICurrentID)
            .Where(IsWithinReach));
        Owner.Active = m_data is not null;
        Refresh();
    }
}
