namespace Tumbleway.Game;

/// <summary>A pop-up that other screens open on top of themselves, to unlock or upgrade one collectable on the spot.</summary>
public sealed class UpgradeInGame : SkillPanel<UpgradeInGame>
{
    public const string Name = "UpgradeInGame";

    private const int Depth = 3000;
    private const int BannerPosition = 1;

    /// <summary>The step of the guide that shows the way out, once something has grown.</summary>
    private const int WayOut = 1;

    /// <summary>Leads a new player through a first upgrade.</summary>
    public GuidManager? m_guid;

    /// <summary>Shown at the top level: a hand that points at the mark.</summary>
    public SceneObject m_obejectFinger = null!;

    public SceneObject m_objectMax = null!;

    /// <summary>To the VIP club, while it has a tier to offer.</summary>
    public SceneObject Club = null!;

    private IPayData m_payData = null!;

    public override IPayData Offered => m_payData;

    public static void Show(IPayData payData, bool isGuid)
    {
        GameHelper.ShowPanelPoor<UpgradeInGame>(Name, Depth).init(payData, isGuid);
        UniversalVideoManager.ShowBanner(BannerPosition);
    }

    public void init(IPayData payData, bool isGuid)
    {
        m_payData = payData;
        if (isGuid)
        {
            m_guid?.ShowStep(0);
        }
        MusicManager.instance?.PlayEnger();
        Open(null);
    }

    public override void Refresh()
    {
        base.Refresh();
        var (stage, level, state) = (GameHelper.getRebornCount(m_payData), GameHelper.getLevel(m_payData), Growth.Of(m_payData).State);
        Board.Describe(m_payData.Iitem, stage);
        Board.Benefits.More = MechFacts.Of(m_payData);
        Board.Benefits.init(m_payData, level, state is GrowthState.Locked or GrowthState.Top ? UIProperty.NoComparison : Deals.Main!.Value.ReachedLevel);
        m_obejectFinger.Active = m_objectMax.Active = state == GrowthState.Top;
        Club.Active = VIPManager.instance.getBuyMessage() is not null && VIPManager.IsWithinReach;
        Board.ShowModel(m_payData.Iitem, m_payData.isGet() ? Math.Min(stage + 1, m_payData.getRebornMaxCount()) : 0);
    }

    public void OnClickVIP() => UIVIP.Show();

    public override void OnClose()
    {
        m_guid?.SetEnd();
        UniversalVideoManager.HideBanner();
        base.OnClose();
    }

    protected override void OnPaid(Deal deal)
    {
        base.OnPaid(deal);
        if (m_guid is { } guide && guide.isGuiding() && guide.isCurStep(WayOut))
        {
            guide.ShowNextStep();
        }
    }

    protected override void ShowExample() => init(RoleManager.instance.getRoleAttrsByIndex(1)!, false);
}
