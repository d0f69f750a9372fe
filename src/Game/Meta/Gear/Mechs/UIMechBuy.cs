namespace Tumbleway.Game;

/// <summary>Sells a mech in the middle of a run: in its pack where there is one with more in it, else alone.</summary>
public sealed class UIMechBuy : SkillPanel<UIMechBuy>
{
    public const string c_name = "UIMechBuy";

    private const int MechPack = 126;
    private const int PackSound = 6;

    /// <summary>What else is in the pack, apart from what the mech can do.</summary>
    public SceneObject Along = null!;
    public List<RewardItemUI> AlongParts = [];

    private MechConfig m_payData = null!;
    private bool m_autoClose;
    private CallBack_Void_B? m_callback;

    public override IPayData Offered => OfferedFor(m_payData);

    protected override (Deal? Main, Deal? Quick) Deals =>
        (m_payData.isGet() ? null : Deal.For(Offered, DealReason.Unlock), null);

    /// <param name="autoClose">Closes once the mech is bought.</param>
    /// <param name="callback">Called once, when the panel closes, with whether something was bought.</param>
    public static void Show(MechConfig mech, bool autoClose, CallBack_Void_B? callback) =>
        GameHelper.ShowPanelPoor<UIMechBuy>(c_name).init(mech, autoClose, callback);

    /// <summary>What the panel sells to who wants that mech: the mech alone, if the diamonds don't reach for the pack.</summary>
    public static IPayData OfferedFor(MechConfig mech) =>
        GameHelper.getDataByItemID(PackageManager.instance, MechPack) is PackageConfigUI pack && GameHelper.isUnlockDontPay(pack)
        && pack.listItemReward.Exists(part => part.itemId == mech.itemID) && !mech.isGet()
            ? pack
            : mech;

    public void init(MechConfig mech, bool autoClose, CallBack_Void_B? callback)
    {
        (m_payData, m_autoClose, m_callback) = (mech, autoClose, callback);
        MusicManager.instance?.PlayPackageOpen(PackSound);
        Board.OpenStage().initMech(mech.itemID);
        Open(() => Answer(wasBought: false));
    }

    public override void Refresh()
    {
        base.Refresh();
        Board.Describe(m_payData.Iitem, 0);
        Board.About.Text = m_payData.Skill?.Iitem.description ?? "";
        List<Item> others = [.. ((Offered as PackageConfigUI)?.listItemReward ?? []).Where(part => part.itemId != m_payData.itemID)];
        Along.Active = others.Count > 0;
        Board.Benefits.More = level => MechFacts.At(m_payData, level).Take(Along.Active ? 1 : 2);
        Board.Benefits.init(m_payData, GameHelper.getLevel(m_payData));
        AlongParts.Show(others);
        Board.Benefits.Around!.Height += Along.Active ? Along.Layout().Height : 0;
    }

    protected override void ShowExample() => IPreviewed.With(MechManage.instance.Example, mech => init(mech, false, null));

    protected override void OnPaid(Deal deal)
    {
        base.OnPaid(deal);
        if (m_autoClose)
        {
            Answer(wasBought: true);
            OnClose();
        }
    }

    private void Answer(bool wasBought)
    {
        (var callback, m_callback) = (m_callback, null);
        callback?.Invoke(wasBought);
    }
}
