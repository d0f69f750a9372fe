namespace Tumbleway.Game;

/// <summary>Sells ten points of stamina, or stamina for good.</summary>
public sealed class UI_ModelLeveBuyPhysicalPanel : AutoFitLanguage, IPreviewed
{
    public const string c_name = "ModelLevelBuyPhysicalPanel";

    private const int TenPointsPriceId = 42;
    private const int PermanentPriceId = 43;
    private const int PointsAdded = 10;

    public Label m_textInfo = null!;

    /// <summary>When a level can be played again; how it comes back, for who has enough.</summary>
    public Label Hint = null!;
    public Slider Filled = null!;
    public ButtonPayConfig m_buttonAdd = null!;
    public ButtonPayConfig m_buttonEndless = null!;

    /// <summary>For players who haven't joined the club yet.</summary>
    public SceneObject ClubButton = null!;

    [Names<LangVersionItem>] public string m_stringAdd = "";
    [Names<LangVersionItem>] public string m_stringEndless = "";
    [Names<LangVersionItem>] public string m_stringEndlessPermanent = "";

    private static PhysicalSystem Stamina => PhysicalSystem.instance;

    public static void Show() => GameHelper.ShowPanelPoor<UI_ModelLeveBuyPhysicalPanel>(c_name).Refresh();

    public void Refresh()
    {
        this.RestartRoutine(RefreshInfo1());
        m_buttonAdd.init(TenPointsPriceId, () => !Stamina.isPermanent, m_stringAdd, m_stringEndlessPermanent);
        if (!Stamina.isPermanent)
        {
            m_buttonAdd.m_labelButton!.Text = GameHelper.Format(m_stringAdd, PointsAdded);
        }
        m_buttonEndless.init(PermanentPriceId, () => !Stamina.isPermanent, m_stringEndless, m_stringEndlessPermanent);
        ClubButton.Active = !VIPManager.isVip() && VIPManager.IsWithinReach;
    }

    public void OnClickBuyPhysical()
    {
        if (Stamina.getPhysicalPoint() >= Stamina.getPhysicalLimit())
        {
            GameHelper.ShowRefusal("体力已满，无需购买体力！");
            return;
        }
        Buy(TenPointsPriceId, () =>
        {
            Stamina.buyPhysicalByPoint(PointsAdded);
            var (currency, amount) = PayConfigManager.getPayConfig(TenPointsPriceId)!.Currency!.Value;
            GameHelper.Celebrate(
                GameHelper.Format("StaminaPaid", amount, GameHelper.GetStrByCHS(ItemManager.instance.GetItem(currency).name), PointsAdded),
                "stamina");
            this.RestartRoutine(RefreshInfo1());
        });
    }

    public void OnClickBuyPermanentPhysical()
    {
        if (Stamina.isPermanent)
        {
            GameHelper.ShowRefusal("你已拥有无限体力,无需购买!");
            return;
        }
        PriceQuestion.AskAbout(m_stringEndless, "stamina", PayConfigManager.getPayConfig(PermanentPriceId)?.Currency, isWanted =>
        {
            if (isWanted)
            {
                Buy(PermanentPriceId, () =>
                {
                    Stamina.buyPermanent();
                    OnClose();
                    GameHelper.ShowAlertTip("恭喜！已经购买了永久体力！");
                });
            }
        });
    }

    public void OnClickVIP() => ModelLevelUIController.ModelLevelImpl.ShowVIP(PayPosCustom.VipScreen, -1, -1);

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => Refresh();

    protected override void Activated() => GameHelper.addListenerCount(OnItemCount);

    protected override void Deactivated() => GameHelper.removeListenerCount(OnItemCount);

    /// <summary>Price and purchase are saved as one. What is missing is offered for videos.</summary>
    private static void Buy(int priceId, Action grant)
    {
        if (PayConfigManager.getPayConfig(priceId) is not { Currency: var (currency, amount) })
        {
            return;
        }

        using var together = Settings.Together();
        if (ItemManager.instance.UseItem(currency, amount))
        {
            grant();
        }
        else
        {
            ShortfallDialog.Show(currency, amount);
        }
    }

    private void OnItemCount(int itemId)
    {
        if (itemId == (int)ItemID.VIP)
        {
            Refresh();
        }
    }

    private IEnumerator<Wait> RefreshInfo1()
    {
        var level = ModelLevelManager.instance.getModelLevelMessage(ModelLevelManager.instance.CurLevelID);
        while (!Stamina.isPermanent)
        {
            Hint.Text = level is { physicalConsumption: var cost } && !Stamina.Has(cost)
                ? GameHelper.Format("StaminaSoon", Stamina.TimeUntil(cost))
                : "StaminaHint";
            m_textInfo.Text = $"{Stamina.getPhysicalPoint()}/{Stamina.getPhysicalLimit()}";
            Filled.Value = (float)Stamina.getPhysicalPoint() / Stamina.getPhysicalLimit();
            yield return Wait.RealSeconds(1);
        }
        (m_textInfo.Text, Filled.Value) = ("无限体力", 1);
    }
}
