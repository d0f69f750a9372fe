namespace Tumbleway.Game;

/// <summary>
/// Puts a collectable together from fragments: a row of slots fills with those that the player holds. No screen holds it.
/// </summary>
public sealed class UIFragmentSynthesis : Component, IPreviewed
{
    private const int TestHero = 103;
    private const int TestPieces = 1044;

    private static readonly Colour Missing = new(0.8f, 0.8f, 0.8f);

    public List<RewardItemUI> m_listReward = [];
    public UIModelHelper? m_model;
    public ButtonPayConfig? m_button;
    [Names<LangVersionItem>] public string m_stringPay = "";
    [Names<LangVersionItem>] public string m_stringGet = "";

    private IPayData? m_data;
    private TypeButtonPay m_type;
    private PayConfigItem? m_payItem;

    private int StageEnd => GameHelper.getRebornLevel(m_data!);

    public void init(IPayData data, TypeButtonPay type)
    {
        (m_data, m_type) = (data, type);
        m_payItem = PayConfigManager.getPayConfig(type switch
        {
            TypeButtonPay.Unlock => data.getPayConfigIDUnlock(),
            TypeButtonPay.QuickUpgrade => data.getPayConfigIDQuickUpgrade(),
            TypeButtonPay.QuickReborn => data.getPayConfigIDQuickReborn(),
            TypeButtonPay.Upgrade or TypeButtonPay.Reborn => data.getPayConfigIDUpgradeByLevel(GameHelper.getLevel(data)),
            _ => Deal.NoPrice,
        });
        Refresh();
    }

    public void Refresh()
    {
        RefreshReward();
        m_model?.init(m_data?.Iitem);
        m_button?.init(m_payItem, IsWanted, m_stringPay, m_stringGet, m_type);
    }

    /// <summary>For trying it out: as many of Luma are taken away as there are pieces of her, and her price is shown.</summary>
    public void test()
    {
        ItemManager.instance.UseItem(TestHero, ItemManager.instance.GetItem(TestPieces).Count);
        init(RoleManager.instance.getRoleAttrsByItemID(TestHero)!, TypeButtonPay.Unlock);
    }

    public void OnItemUpgradeEvent(int itemId)
    {
        if (itemId == m_data?.Iitem.itemId)
        {
            Refresh();
        }
    }

    /// <summary>Spends the fragments. Too few change nothing.</summary>
    public void OnClickGet()
    {
        if (m_data is not { } data || m_payItem is not { HasFragments: true } price || m_type == TypeButtonPay.None || !IsWanted())
        {
            return;
        }

        using var together = Settings.Together();
        if (ItemManager.instance.UseItem(price.buyInFragmentId, price.priceInFragment))
        {
            var (reason, level) = m_type switch
            {
                TypeButtonPay.Unlock => (DealReason.Unlock, data.getMinLevel()),
                TypeButtonPay.QuickUpgrade => (DealReason.Upgrade, StageEnd),
                TypeButtonPay.QuickReborn => (DealReason.Upgrade, StageEnd + 1),
                _ => (DealReason.Upgrade, GameHelper.getLevel(data) + 1),
            };
            data.dealSuccess(reason, level);
        }
    }

    void IPreviewed.Preview() => init(RoleManager.instance.getRoleAttrsByIndex(2)!, TypeButtonPay.Unlock);

    protected override void Activated() => GameHelper.addListenerLevel(OnItemUpgradeEvent);

    protected override void Deactivated() => GameHelper.removeListenerLevel(OnItemUpgradeEvent);

    private bool IsWanted() => m_type switch
    {
        TypeButtonPay.Unlock => !m_data!.isGet(),
        TypeButtonPay.QuickReborn => !GameHelper.isRebornMax(m_data!),
        TypeButtonPay.None => true,
        _ => !GameHelper.isMaxLevel(m_data!),
    };

    /// <summary>Each slot stands for an equal share of the price.</summary>
    private void RefreshReward()
    {
        if (m_payItem is not { HasFragments: true } price || m_listReward.Count == 0)
        {
            return;
        }

        var share = (price.priceInFragment + m_listReward.Count - 1) / m_listReward.Count;
        var held = ItemManager.instance.GetItem(price.buyInFragmentId).Count;
        for (var i = 0; i < m_listReward.Count; i++)
        {
            var inSlot = Math.Clamp(held - i * share, 0, share);
            m_listReward[i].init(price.buyInFragmentId, inSlot, inSlot > 0 ? "X{0}" : "");
            m_listReward[i].Owner.GetAllInChildren<Image>().ForEach(image => image.Colour = inSlot > 0 ? Colour.White : Missing);
        }
    }
}
